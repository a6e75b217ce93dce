/*
 * Checks how quantities, units, trade limits and tax rates read as text. Most cases turn on the
 * unit 不限量, which takes the place of a figure, and on fields that are null. The limits are read by
 * position from the list that limitsOf returns.
 */
import { expect, it } from 'vitest'
import { rateText, withPercentRate } from './rates'
import { priceUnit, quantityText } from './resource'
import { limitsOf } from './terms'

// numNull hides the pieces together with the slash, and so do a number and unit that are both
// null. Where the unit is 不限量, the 0 beside it is not shown.
it.each([
  [{ num: 4, numUnit: '车', numNull: null, weight: 126.5, weightUnit: '吨' }, '4车/126.5000吨'],
  [{ num: null, numUnit: null, numNull: 1, weight: '12.5', weightUnit: '吨' }, '12.5000吨'],
  [{ num: '0', numUnit: '不限量', numNull: null, weight: '0', weightUnit: '不限量' }, '不限量/不限量'],
  [{ num: '0', numUnit: '不限量', numNull: null, weight: 300, weightUnit: '吨' }, '不限量/300.0000吨'],
  [{ num: null, numUnit: null, numNull: null, weight: 30, weightUnit: '吨' }, '30.0000吨'],
] as const)('a quantity shows pieces and weight as far as the record has them', (record, text) => {
  expect(quantityText(record)).toBe(text)
})

// The quantity's own unit comes first, and the unit of one trade stands in for 不限量. With neither,
// 元 stands without a slash.
it.each([
  ['吨', '吨', '元/吨'],
  ['辆', null, '元/辆'],
  ['不限量', '吨', '元/吨'],
  ['不限量', null, '元'],
])('a quantity in %s, traded in %s, is priced in %s', (weightUnit, minTradeWeightUnit, unit) => {
  expect(priceUnit({ weightUnit, minTradeWeightUnit })).toBe(unit)
})

// The last column passes the quantity's unit in place of the trade's, so a minimum of 10 then
// reads 不限量.
it.each([
  ['吨', '吨', 0, '0吨', '0吨'],
  ['不限量', '吨', 10, '10吨', '不限量'],
  ['不限量', '不限量', 10, '不限量', '不限量'],
  ['吨', null, '2.5', '2.5吨', '2.5吨'],
])('of a quantity in %s, traded in %s, at least %s at a time reads %s, and %s in its own unit', (weightUnit, minTradeWeightUnit, minTradeWeight, text, own) => {
  const record = { weightUnit, minTradeWeightUnit, minTradeWeight } as Parameters<typeof limitsOf>[0]
  expect([limitsOf(record)[0]![1], limitsOf(record, String, weightUnit)[0]![1]]).toEqual([text, own])
})

// The timestamp is midnight of the 26th at UTC+8, but still the 25th in UTC.
it.each([1798214400000, '2026-12-26', '2026-12-26 00:00:00', null])('a last day that is sent as %s is that day', (deliveryEndTime) => {
  expect(limitsOf({ deliveryEndTime } as Parameters<typeof limitsOf>[0])[2]![1]).toBe(deliveryEndTime ? '2026-12-26' : '-')
})

// 0.07 × 100 is slightly above 7 in floating point, so the rate has to be rounded. A rate of 0 is
// a rate, and not left empty.
it.each([
  [0.03, '3%'],
  ['0.13', '13%'],
  [0.07, '7%'],
  [0, '0%'],
])('a rate that is sent as %s reads %s', (taxRate, text) => {
  expect(rateText(withPercentRate({ taxRate }).taxRate)).toBe(text)
})
