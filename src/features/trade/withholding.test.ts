import { expect, it } from 'vitest'
import { calcHandPrice, calcPriceFromHand, readTaxConfig, tableHandPrice, tablePriceFromHand, taxesOf } from './withholding'
import { toFixed } from '@/util/numbers'

const usual = { addTax: 1, personalTax: 0.5, vatSurcharge: 5 }

it.each([
  ['1000', '984.65', '1000.00'],
  ['100', '98.47', '100.00'],
  ['2000', '1969.31', '2000.00'],
  ['393.9', '387.86', '393.91', '387.85'],
  ['474.7', '467.42', '474.71', '467.41'],
])('of a price of %s the seller keeps %s, which belongs to %s', (price, hand, back, inTable = hand) => {
  expect([toFixed(calcHandPrice(price, usual)), toFixed(calcPriceFromHand(hand, usual))]).toEqual([hand, back])
  expect([toFixed(tableHandPrice(price, usual)), toFixed(tablePriceFromHand(hand, usual))]).toEqual([inTable, back])
})

it.each([
  ['41.41', 0.21, 40.77],
  ['108.07', 0.54, 106.41],
  ['306.03', 1.52, 301.33],
  // More is withheld than is paid over.
  ['505', 2.5, 486.75, { totalTaxPaid: 18.25, unTotalTaxPaid: 7.75 }, '{"withholding":{"addTax":3}}'],
])('of %s an income tax of %s is withheld, and %s is left to pay', (amount, incomeTaxPaid, settlementPayment, more: object = {}, rates = '') => {
  expect(taxesOf(amount, readTaxConfig(rates))).toMatchObject({ incomeTaxPaid, settlementPayment, ...more })
})

it('keeps nothing back without taxes', () => {
  expect(calcHandPrice('735.5', { addTax: 0, personalTax: 0, vatSurcharge: 5 })).toBe(735.5)
})

it.each([
  [null, usual, usual],
  ['{"payment"', usual, usual],
  ['null', usual, usual],
  ['{"payment":null,"withholding":{"addTax":"3","personalTax":0,"vatSurcharge":12}}', usual, { addTax: '3', personalTax: 0, vatSurcharge: 12 }],
])('a shop with %s has these rates', (text, payment, withholding) => {
  expect(readTaxConfig(text)).toEqual({ payment, withholding })
})
