import { expect, it } from 'vitest'
import { followHand, followPrices, getCalcPrice, newReceiptPrice, priceFaults, receiptPriceFacts, receiptPriceToChange, type ReceiptPriceEntries } from './receiptPrices'
import type { ReceiptPriceRow } from '@/commands/shopRecords'

const usual = { addTax: 1, personalTax: 0.5, vatSurcharge: 5 }
const row = (fields: Partial<ReceiptPriceEntries>) => ({ ...newReceiptPrice(), ...fields })
const pricesOf = ({ minPrice, maxPrice, minHomePrice, maxHomePrice }: ReceiptPriceEntries) => [minPrice, maxPrice, minHomePrice, maxHomePrice]

it.each([
  [1, '1000', '', ['1000', '', '984.65', '']],
  [13, '1000', '500', ['1000', '500', '1000.00', '500.00']],
  [null, '0', '500.5', ['0', '500.5', '', '500.50']],
])('at a rate of %s the hand prices follow the prices %s and %s', (taxRate, minPrice, maxPrice, prices) => {
  const changed = row({ taxRate, minPrice, maxPrice, maxHomePrice: '1' })
  followPrices(changed, usual)
  expect(pricesOf(changed)).toEqual(prices)
})

it('the hand prices of a saved row stay until its owner changes a price', () => {
  const saved = { minPrice: 100.08, maxPrice: 0, minHomePrice: 79.15, maxHomePrice: 0, taxRate: 1 } as ReceiptPriceRow
  expect(pricesOf(receiptPriceToChange(saved))).toEqual(['100.08', '', '79.15', ''])
})

it('only the price of the same end follows a hand price, and none leaves its box', () => {
  const changed = row({ taxRate: 1, minPrice: '90.00', maxPrice: '120.00', minHomePrice: '98.47', maxHomePrice: '999999' })
  followHand(changed, 'min', usual)
  expect(pricesOf(changed)).toEqual(['100.00', '120.00', '98.47', '999999'])
  followHand(changed, 'max', usual)
  expect(changed.maxPrice).toBe('999999.99')
})

const mixedUp = '最大值需大于最小值'

it.each([
  ['', '', ['请输入含税单价最小值', '', '请输入到手价最小值', '请输入到手价最大值']],
  ['', '200', ['', '', '', '']],
  ['200', '', ['', '', '', '']],
  ['200', '200.00', ['', '', '', '']],
  ['1000', '200', ['', mixedUp, '', mixedUp]],
])('prices from "%s" to "%s" say this', (min, max, faults) => {
  const checked = row({ minPrice: min, maxPrice: max, minHomePrice: min, maxHomePrice: max })
  expect(Object.values(priceFaults).map((fault) => fault(checked))).toEqual(faults)
})

it.each([
  ['200', 250.5, '225.25'],
  [1, 1.01, '1.005'],
  [0, 240, '240.00'],
  [240, 0, '240.00'],
])('a supply between %s and %s is reckoned at %s', (minPrice, maxPrice, price) => {
  expect(getCalcPrice({ minPrice, maxPrice })).toBe(price)
})

it.each([
  [200, 250.5, '200.00 - 250.50', '200.00 - 250.50元/吨'],
  [0, 240, ' - 240.00', '240.00元/吨'],
])('prices from %s to %s read "%s" to the owner, "%s" to others', (minPrice, maxPrice, own, others) => {
  const saved = { minPrice, maxPrice, unit: '元/吨' } as ReceiptPriceRow
  expect([true, false].map((isOwn) => receiptPriceFacts(saved, isOwn).find(({ label }) => label === '含税单价：')?.text)).toEqual([own, others])
})
