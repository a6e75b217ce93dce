import { expect, it } from 'vitest'
import { bookedNumFault, bookingTerms, invoicer, proxyTerms, suppliedRate } from './booking'
import { rateFault } from './info'
import { transportPriceFault } from './transportPrices'
import type { ReceiptPriceRow, ShopInfo } from '@/commands/shopRecords'

it.each([
  ['999.99', ''],
  ['.5', ''],
  ['', '请输入运输单价'],
  ['1000', '运输单价请保留3位正整数,2位小数'],
  ['12.345', '运输单价请保留3位正整数,2位小数'],
  ['12.', '运输单价请保留3位正整数,2位小数'],
  ['0.00', '运输单价不能为0'],
])('a transport price of "%s": %s', (text, fault) => expect(transportPriceFault(text)).toBe(fault))

it.each([
  ['100', ''],
  ['0', ''],
  ['.5', ''],
  ['', '增值税不能为空'],
  ['100.5', '增值税不能超过100'],
  ['1000', '增值税请保留3位正整数,2位小数'],
  ['1.234', '增值税请保留3位正整数,2位小数'],
  ['-1', '增值税请保留3位正整数,2位小数'],
])('a tax of "%s" per cent: %s', (text, fault) => expect(rateFault(text, '增值税')).toBe(fault))

it.each([
  ['', ''],
  ['0', '数量不能为0'],
  ['1234567', '数量保留6位正整数'],
])('a booked number of "%s": %s', (text, fault) => expect(bookedNumFault(text)).toBe(fault))

it.each([
  [13, { word: '公司', required: false }],
  [3, { word: '客户', required: false }],
  [0, { word: '客户', required: true }],
  [6, undefined],
])('to a buyer at %s per cent a person supplies through %j', (rate, terms) => expect(proxyTerms(rate)).toEqual(terms))

it('reckons with a company in between only where there is one', () => {
  const proxy = { companyId: 103, companyName: '老周' }
  const shop = { companyId: 101, companyName: '恒澄', taxRate: 13 } as ShopInfo
  const large = bookingTerms(shop, { taxRate: 1, minPrice: 2400, maxPrice: 2430, deliveryType: 1, unit: '元/吨' } as ReceiptPriceRow)
  expect([suppliedRate(large, undefined), suppliedRate(large, proxy), large.price, large.deliveryTypeName]).toEqual([1, 3, '2415.00', '送到'])
  expect(invoicer(large, proxy)).toEqual({ ...proxy, taxRate: 1 })
  expect(invoicer({ ...large, buyerRate: 3 }, proxy)).toEqual({ companyId: 101, companyName: '恒澄', taxRate: 1 })
  expect(invoicer({ ...large, companyId: '1843726459018273645' }, undefined)).toMatchObject({ companyId: '1843726459018273645' })
})
