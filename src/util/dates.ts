import dayjs from 'dayjs'
import type { NumberLike } from './filters'

export const DAY = 86_400_000

/** The server's clock stands in China, wherever the phone is. */
const AHEAD = 8 * 3_600_000

/** Until 1991 China had summer time, which only the calendar of the system knows. It takes long to load. */
const SUMMERS_ENDED = Date.UTC(1992, 0)
let calendar: Intl.DateTimeFormat | undefined

function chinaDay(milliseconds: number): string {
  if (milliseconds > SUMMERS_ENDED) return serverTime(milliseconds).slice(0, 10)
  calendar ??= new Intl.DateTimeFormat('en-US', { timeZone: 'Asia/Shanghai', year: 'numeric', month: '2-digit', day: '2-digit' })
  return calendar.format(milliseconds)
}

/** Days are those of China, the hours are the phone's. */
function show(milliseconds: number, format: string): string {
  const time = dayjs(milliseconds)
  if (!time.isValid()) return '-'
  return (format.includes('H') ? time : dayjs(chinaDay(milliseconds))).format(format)
}

const midnight = (day: string): number => Date.parse(`${day}T00:00+08:00`)

/** Reads a time that may come as the text "YYYY-MM-DD HH:mm:ss", or as a mere day. */
export const momentOf = (time: number | string | null): number | null =>
  typeof time === 'string' ? Date.parse(`${time.replace(' ', 'T')}+08:00`) || midnight(time) || null : time

/** The server sends 0 for a time that is not set. */
export const timestampToString = (value: NumberLike, format = 'YYYY-MM-DD'): string =>
  show(Number(value) || momentOf(value ?? null) || NaN, format)

/** To the second. */
export const secondText = (time: NumberLike): string => timestampToString(time, 'YYYY-MM-DD HH:mm:ss')

/** The same by the server's clock. */
export const serverTime = (time: number): string => new Date(time + AHEAD).toISOString().slice(0, 19).replace('T', ' ')

/** The day's midnight in China, as the server keeps it and forms compare days; none for a time that is not set. */
export const dayOf = (time: string | number | null | undefined): number | null =>
  time ? midnight(typeof time === 'number' ? timestampToString(time) : dayjs(time).format('YYYY-MM-DD')) : null

export const today = (): number => midnight(todayText())

/** A form may stand open over midnight: what was chosen as today is today when it is sent. */
export const notPast = (day: number | null): number | null => day && Math.max(day, today())

/** The kit's pickers know the phone's days alone. */
export const toPicker = (day: number): Date => dayjs(timestampToString(day)).toDate()
export const fromPicker = (day: Date): number => midnight(dayjs(day).format('YYYY-MM-DD'))

/** A day that its user has left as it was goes back to the server as it came from there. */
export const asItCame = (day: number | null, stored: string | number | null | undefined): number | null =>
  typeof stored === 'number' && dayOf(stored) === dayOf(day) ? stored : day

export const formatMulDate = (time: NumberLike): string => show(Number(time), 'YYYYMMDD')

/** The server sends 1970-01-01 for an end date that is not set. */
export const formatDateShow = (text: string | null | undefined): string => (text === '1970-01-01' ? '' : (text ?? ''))

/**
 * A day of somebody's papers, read from a photo or sent by the server, as YYYY-MM-DD. What is no day, such as "长期" for a
 * paper without an end, is the empty text, and so is 1970-01-01.
 */
export function paperDay(day: NumberLike): string {
  const text = typeof day === 'number' ? timestampToString(day) : (day ?? '')
  const [, year, month = '', date = ''] = /^(\d{4})\D?(\d{1,2})\D?(\d{1,2})(?!\d)/.exec(text.trim()) ?? []
  const found = `${year}-${month.padStart(2, '0')}-${date.padStart(2, '0')}`
  return year && dayjs(found).format('YYYY-MM-DD') === found ? formatDateShow(found) : ''
}

/** The same as it shows: what is no day stays as it is. */
export const dayText = (day: string | null | undefined): string => paperDay(day) || (day ?? '')

const isDay = (text: string | null, fits: (day: string) => boolean): boolean => paperDay(text) !== '' && fits(paperDay(text))
export const todayText = (): string => timestampToString(Date.now())

/** Some papers have no last day. */
export const endsBefore = (start: string | null, end: string | null): boolean => isDay(end, (day) => paperDay(start) > day)

/** Papers are good for their last day, too. */
export const isPast = (end: string | null): boolean => isDay(end, (day) => day < todayText())

/** The first midnight of its last day has come. */
export const hasLastDay = (end: string | null): boolean => isDay(end, (day) => day <= todayText())

/** The last second of a day. */
export const dayEnd = (day: number): number => dayOf(day)! + DAY - 1000

/** A range of days as the lists of bills, receipts and settlements ask for it. */
export function daysText(days: readonly [number, number] | null): { rangeTime: string[] | ''; beginTime: string; endTime: string } {
  const [beginTime = '', endTime = ''] = days?.map((day) => timestampToString(day)) ?? []
  return { rangeTime: days ? [beginTime, endTime] : '', beginTime, endTime }
}

/** From the start of the first day to the last second of the last one; `unset` twice for no range. */
export const wholeDays = <None extends '' | null | undefined>(
  days: readonly [number, number] | null,
  unset: None,
): [from: number | None, to: number | None] => (days ? [dayOf(days[0])!, dayEnd(days[1])] : [unset, unset])
