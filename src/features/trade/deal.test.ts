/*
 * Checks the rules behind the deal form without any page: what the messages under weight and
 * number say, how the amount is rounded, and which fields of the record a deal overwrites. Tables
 * of cases run against one base record, of which each case changes only the fields that matter to
 * it.
 */
import { expect, it } from 'vitest'
import { dealAmount, needsYard, newEntries, numFault, toDeal, tradedWeightFault } from './deal'
import type { ResourceRecord } from '@/commands/marketRecords'

/**
 * By default 126.5吨 are left, 10 to 100 may be traded at a time, and there are 4 pieces. The given
 * fields come last and win.
 */
const record = (fields: Partial<ResourceRecord>) =>
  ({ weight: 126.5, weightUnit: '吨', minTradeWeight: 10, maxTradeWeight: '100', minTradeWeightUnit: '吨', num: 4, numUnit: '车', ...fields }) as ResourceRecord

/**
 * The unit lifts the limit, not the 0. The limits of a single trade, 10 and 100, stay in force
 * unless a case changes them.
 */
const unlimited = { weight: '0', weightUnit: '不限量', num: '0', numUnit: '不限量' }
const withoutLimits = { ...unlimited, minTradeWeight: 0, maxTradeWeight: 0 }

// The first fault wins, in the order form, rest, minimum, maximum: 126.6 breaks both 126.5 and
// 100, and the rest is named. A locked weight is not subtracted here, so 30 of 30 passes with 20
// locked.
it.each<[string, Partial<ResourceRecord>, string]>([
  ['', {}, '请输入供货重量'],
  ['0.0', {}, '重量不能为0'],
  ['1234567', {}, '重量请保留6位正整数,4位小数'],
  ['12.34567', {}, '重量请保留6位正整数,4位小数'],
  ['12.', {}, '重量请保留6位正整数,4位小数'],
  ['.5', { minTradeWeight: '0.5' }, ''],
  ['126.6', {}, '重量不能超过126.5'],
  ['30', { weight: '30.0000', lockWeight: 20 }, ''],
  ['31', { weight: '30.0000', lockWeight: 20 }, '重量不能超过30.0000'],
  ['31', { weight: null as never }, ''],
  ['9.9999', {}, '重量不能小于10'],
  ['100.0001', {}, '重量不能大于100'],
  ['100', {}, ''],
  ['50', unlimited, ''],
  ['101', unlimited, '重量不能大于100'],
  ['999999', withoutLimits, ''],
  ['9', { ...unlimited, maxTradeWeight: 0 }, '重量不能小于10'],
  ['500', { ...unlimited, maxTradeWeight: 0 }, ''],
  ['101', { ...unlimited, minTradeWeight: 0 }, '重量不能大于100'],
])('weight "%s" of %j: %s', (text, fields, fault) => expect(tradedWeightFault(text, record(fields), '请输入供货重量')).toBe(fault))

// The number may be left empty. The limit of six digits holds even where the quantity is
// unlimited, and locked pieces are not subtracted.
it.each<[string, Partial<ResourceRecord>, string]>([
  ['', {}, ''],
  ['0', {}, ''],
  ['5', {}, '最大数量不能超过4'],
  ['1.5', {}, '最多为6位正整数'],
  ['4', { lockNum: 3 }, ''],
  ['1234567', unlimited, '最多为6位正整数'],
  ['999999', unlimited, ''],
  ['5', { num: null, numUnit: null }, ''],
])('number "%s" of %j: %s', (text, fields, fault) => expect(numFault(text, record(fields))).toBe(fault))

// The products are rounded as decimals: 2.675 becomes 2.68, where binary floating point would fall
// to 2.67. An empty weight counts as 0.
it.each([
  ['2.675', '1.00', 2.68],
  ['12.5', 100.01, 1250.13],
  ['2.5', 1000.125, 2500.31],
  ['', 2480, 0],
])('weight %s at %s yuan comes to %s', (weight, price, amount) => expect(dealAmount(weight, record({ price }))).toBe(amount))

it('sends the record as it was read, with what the user entered in the fields of his own side', () => {
  const entered = { weight: '12.5', num: '', numUnit: '件', yard: '老周料场', place: '金坛区尧塘镇' }
  const read = record({
    ...unlimited,
    id: 5,
    price: 2000,
    sellerMaterialName: '旧料场',
    deliveryCity: ['江苏省', '苏州市'],
    buyerMaterialName: '熔炼车间',
    transportCity: '临澄路8号',
  })
  // The amount is 12.5 × 2000. The record's weight unit stays unlimited, so the unit of the trade
  // comes from its minimum.
  const common = { id: 5, weight: '12.5', num: '', numUnit: '件', weightUnit: '不限量', currentWeightUnit: '吨', amount: 25000, maxTradeWeight: '100' }
  expect(toDeal('supply', read, entered)).toMatchObject({
    ...common,
    orderUserType: null,
    sellerMaterialName: '老周料场',
    deliveryCity: '金坛区尧塘镇',
    buyerMaterialName: '熔炼车间',
    transportCity: '临澄路8号',
  })
  // The same entries now land in the buyer's fields, and the seller's stay as they were read.
  expect(toDeal('purchase', read, entered)).toMatchObject({
    ...common,
    orderUserType: 1,
    sellerMaterialName: '旧料场',
    deliveryCity: ['江苏省', '苏州市'],
    buyerMaterialName: '老周料场',
    transportCity: '金坛区尧塘镇',
  })
  // A supplier's yard starts empty although the record names one; only a buyer's is taken over.
  // The place comes as a list and is joined to one text.
  expect(newEntries('supply', read)).toEqual({ weight: '', num: '', numUnit: '件', yard: '', place: '江苏省/苏州市' })
  expect(newEntries('purchase', read)).toMatchObject({ yard: '熔炼车间', place: '临澄路8号' })
})

it('asks a seller for the yard only where the buyer collects', () => {
  // Type 0 means that the buyer collects, so the seller must name the yard; with type 1 he need
  // not. A buyer always must.
  expect([0, 1].map((deliveryType) => needsYard('supply', record({ deliveryType: deliveryType as 0 | 1 })))).toEqual([true, false])
  expect(needsYard('purchase', record({ deliveryType: 1 }))).toBe(true)
})
