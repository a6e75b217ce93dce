/*
 * Checks the sums and messages of the form for an order entered by hand, and where its
 * counterparty ends up in the contract. The fields hold text, so linked values go in and come out
 * as strings, the results with two decimals, while totals and tax rates are numbers.
 */
import { expect, test } from 'vitest'
import { linkedFields, manualTotals, newManualRow, manualRowRules, startingTaxRate, toContract } from './manual'
import { MEMBER } from '@/util/statuses'

// The first column names the field just left, which decides what is overwritten. A new weight
// recalculates the amount even over an old 7: 2.5 × 100 = 250.00. Without a price it works back
// from the amount: 600 / 3 = 200.00. A new amount changes the price instead: 300 / 2.5 = 120.00.
// Where a needed value is empty, nothing follows.
test.each<[changed: 'weight' | 'price' | 'amount', weight: string, price: string, amount: string, object]>([
  ['weight', '2.5', '100', '', { amount: '250.00' }],
  ['weight', '2.5', '100', '7', { amount: '250.00' }],
  ['weight', '3', '', '600', { price: '200.00' }],
  ['weight', '0.15', '1.5', '', { amount: '0.22' }],
  ['price', '3', '33.33', '100.00', { amount: '99.99' }],
  ['price', '2.5', '120', '250.00', { amount: '300.00' }],
  ['price', '2.5', '', '250.00', {}],
  ['amount', '2.5', '100', '300', { price: '120.00' }],
  ['amount', '', '100', '300', {}],
  ['amount', '2.5', '100', '', {}],
])('a new %s in %s × %s = %s gives %j', (changed, weight, price, amount, follows) => expect(linkedFields(changed, { weight, price, amount })).toEqual(follows))

// Only the count may stay empty; the other three ask for a value first. An amount may have 13
// digits before the point where a price has six, so 1234567 is refused as a price.
test.each<[keyof typeof manualRowRules, text: string, fault: string]>([
  ['num', '', ''],
  ['num', '0', '数量不能为0'],
  ['num', '1234567', '最多为6位正整数'],
  ['weight', '', '请输入重量'],
  ['weight', '0', '重量不能为0'],
  ['weight', '0.0', ''],
  ['weight', '1.23456', '重量请保留6位正整数,4位小数'],
  ['price', '', '请输入单价'],
  ['price', '1234567', '金额请保留6位正整数,2位小数'],
  ['price', '0.00', '金额不能为0'],
  ['amount', '', '请输入金额'],
  ['amount', '1234567890123.45', ''],
  ['amount', '12345678901234', '金额请保留13位正整数,2位小数'],
])('%s "%s": %s', (field, text, fault) => expect(manualRowRules[field](text)).toBe(fault))

test('weights are added whatever their units, and what is empty counts as 0', () => {
  // 1 吨 and 500 公斤 give 501, and the untouched third row adds nothing. 0.1 and 0.2 must give
  // exactly 0.3, which plain floating-point addition misses.
  const rows = [{ ...newManualRow(), weight: '1', amount: '0.1' }, { ...newManualRow(), weight: '500', weightUnit: '公斤', num: '2', amount: '0.2' }, newManualRow()]
  expect(manualTotals(rows)).toEqual({ sumNum: 2, weight: 501, sumAmt: 0.3 })
})

test('a seller sells at his own rate, a natural person and a buyer begin with 3 per cent', () => {
  // The user's rate is a percentage and the result a fraction: 13 becomes 0.13. A missing rate
  // falls back to 3, thus 0.03.
  expect(startingTaxRate(1, { registerProveType: MEMBER.manager, taxRate: 13 })).toBe(0.13)
  expect(startingTaxRate(1, { registerProveType: MEMBER.manager, taxRate: null })).toBe(0.03)
  expect(startingTaxRate(1, { registerProveType: MEMBER.person, taxRate: 13 })).toBe(0.03)
  expect(startingTaxRate(0, { registerProveType: MEMBER.manager, taxRate: 13 })).toBe(0.03)
})

test('only the counterparty is named', () => {
  // The time carries 999 milliseconds, which the expected format drops. Its pattern accepts any
  // offset, so the test does not depend on the time zone it runs in.
  const order = { name: '唐山钢厂', phone: '13800000009', createTime: 1766444400999, deliveryType: 1, taxRate: 0.03, remark: '', rows: [] } as const
  // `as const` makes rows a readonly tuple, which the parameter's mutable array does not accept,
  // so a fresh array is passed in its place.
  expect(toContract({ ...order, rows: [] }, 0, '1,2')).toMatchObject({
    resourceCompany: '唐山钢厂',
    resourceMobile: '13800000009',
    companyName: '',
    mobile: '',
    attachmentIds: '1,2',
    createTime: expect.stringMatching(/^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d[+-]\d\d:\d\d$/),
  })
  expect(toContract({ ...order, rows: [] }, 1, '')).toMatchObject({ resourceCompany: '', companyName: '唐山钢厂', mobile: '13800000009' })
})
