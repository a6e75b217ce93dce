import { expect, test } from 'vitest'
import { firstOffer, offerFault, stepOffer } from './offers'

const open = { bidType: 0, publicityStartPrice: 0 } as const
const sealed = { ...open, bidType: 1 } as const
const secret = { publicityStartPrice: 1 } as const
const dish = { startPrice: 2580, priceRange: 0.1 }

test.each([
  ['2600.2', 1, open, '2600.3'],
  ['2600.2', -1, open, '2600.1'],
  ['0.05', -1, open, '0'],
  ['', 1, open, '2580'],
  ['', 1, { ...open, ...secret }, '0.1'],
] as const)('from "%s" by %i', (text, direction, session, next) => expect(stepOffer(text, direction, session, dish)).toBe(next))

test.each([
  ['100', open, ''],
  ['100.12', open, ''],
  ['100.120', open, ''],
  ['100.123', open, '出价最多2位小数'],
  ['0', open, '请输入出价'],
  ['', open, '请输入出价'],
  ['2580.01', open, ''],
  ['2580', sealed, ''],
  ['2580.01', sealed, '出价不能高于起拍价'],
  ['2580.01', { ...sealed, ...secret }, ''],
] as const)('"%s" can be bid or not', (text, session, fault) => expect(offerFault(text, session, dish)).toBe(fault))

test('begins with the price that has to be beaten', () => {
  expect([undefined, null, 0, '2610.5'].map((curPrice) => firstOffer(curPrice === undefined ? curPrice : { curPrice, recordList: null }))).toEqual(['', '', '', '2610.5'])
})
