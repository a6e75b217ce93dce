import { expect, it } from 'vitest'
import { asItCame, DAY, dayOf, formatDateShow, formatMulDate, paperDay, serverTime, timestampToString } from './dates'

const time = new Date(2024, 2, 5, 9, 8, 7).getTime()
/** A day as the server keeps it: elsewhere, that may lie in the day before. */
const midnight = Date.parse('2024-03-05T00:00+08:00')

it.each([
  [time, undefined, '2024-03-05'],
  [String(time), 'YYYY-MM-DD HH:mm:ss', '2024-03-05 09:08:07'],
  [time, 'YYYY年MM月DD日', '2024年03月05日'],
  [midnight, undefined, '2024-03-05'],
  [midnight + DAY - 1000, undefined, '2024-03-05'],
  // In summer time.
  [Date.parse('1988-07-01T00:00+09:00'), undefined, '1988-07-01'],
  [serverTime(time), 'YYYY-MM-DD HH:mm:ss', '2024-03-05 09:08:07'],
  ['2024-03-05', undefined, '2024-03-05'],
  [0, undefined, '-'],
  ['0', undefined, '-'],
  ['', undefined, '-'],
  [null, undefined, '-'],
  [undefined, undefined, '-'],
  ['昨天', undefined, '-'],
  [1e17, undefined, '-'],
])('timestampToString(%j, %j) is %s', (value, format, text) => expect(timestampToString(value, format)).toBe(text))

it('sends a day back as it came, unless another one was chosen', () => {
  const [evening, next] = [midnight + DAY - 1000, midnight + DAY]
  expect([dayOf(evening), dayOf('2024-03-05'), dayOf('2024-03-06')]).toEqual([midnight, midnight, next])
  expect([asItCame(midnight, evening), asItCame(next, evening), asItCame(next, null), asItCame(null, evening)]).toEqual([evening, next, next, null])
})

it('writes a day as eight digits', () => expect(formatMulDate(time)).toBe('20240305'))

it.each([
  ['1970-01-01', ''],
  [null, ''],
  ['2030-12-31', '2030-12-31'],
])('formatDateShow(%j) is "%s"', (date, text) => expect(formatDateShow(date)).toBe(text))

it.each([
  ['2019-05-20', '2019-05-20'],
  ['2019.5.2', '2019-05-02'],
  ['20190520', '2019-05-20'],
  ['2019年05月20日', '2019-05-20'],
  ['2019-05-20 00:00:00', '2019-05-20'],
  [time, '2024-03-05'],
  ['2019-02-30', ''],
  ['长期', ''],
  ['1970-01-01', ''],
  [0, ''],
  [null, ''],
])('paperDay(%j) is "%s"', (day, text) => expect(paperDay(day)).toBe(text))
