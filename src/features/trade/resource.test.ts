import { expect, it } from 'vitest'
import { percentOfFraction, quantityText } from './resource'

it.each([
  [{ num: 4, numUnit: '车', numNull: null, weight: 126.5, weightUnit: '吨' }, '4车/126.5000吨'],
  [{ num: null, numUnit: null, numNull: 1, weight: '12.5', weightUnit: '吨' }, '12.5000吨'],
  [{ num: '0', numUnit: '不限量', numNull: null, weight: '0', weightUnit: '不限量' }, '不限量/不限量'],
  [{ num: '0', numUnit: '不限量', numNull: null, weight: 300, weightUnit: '吨' }, '不限量/300.0000吨'],
  [{ num: null, numUnit: null, numNull: null, weight: 30, weightUnit: '吨' }, '30.0000吨'],
] as const)('a quantity shows pieces and weight as far as the record has them', (record, text) => {
  expect(quantityText(record)).toBe(text)
})

it('turns the fraction of the public search into the percent of every other reader', () => {
  expect([0.03, '0.13', 0.07, 0.01, 0].map(percentOfFraction)).toEqual([3, 13, 7, 1, 0])
})
