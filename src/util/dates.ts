import dayjs from 'dayjs'
import type { NumberLike } from './filters'

function show(milliseconds: number, format: string): string {
  const time = dayjs(milliseconds)
  return time.isValid() ? time.format(format) : '-'
}

/** The server sends 0 for a time that is not set. */
export const timestampToString = (value: NumberLike, format = 'YYYY-MM-DD'): string =>
  show(Number(value) || NaN, format)

/** The start of the day, as forms compare days; none for a time that is not set. */
export const dayOf = (time: string | number | null | undefined): number | null => (time ? dayjs(time).startOf('day').valueOf() : null)

export const formatMulDate = (time: NumberLike): string => show(Number(time), 'YYYYMMDD')

/** The server sends 1970-01-01 for an end date that is not set. */
export const formatDateShow = (text: string | null | undefined): string => (text === '1970-01-01' ? '' : (text ?? ''))

/** A range of days as the lists of bills, receipts and settlements ask for it. */
export function daysText(days: readonly [number, number] | null): { rangeTime: string[] | ''; beginTime: string; endTime: string } {
  const [beginTime = '', endTime = ''] = days?.map((day) => timestampToString(day)) ?? []
  return { rangeTime: days ? [beginTime, endTime] : '', beginTime, endTime }
}
