/*
 * Puts the bid box through its rules: the first price in it, a step up or down, what refuses a bid
 * and what merely asks about it. The cases share one dish and three sessions, which differ in
 * whether bids are sealed and whether the start price is secret.
 */
import { expect, test } from 'vitest'
import { firstOffer, offerDoubt, offerFault, stepOffer } from './offers'

const open = { bidType: 0, publicityStartPrice: 0 } as const
const sealed = { ...open, bidType: 1 } as const
const secret = { ...open, publicityStartPrice: 1 } as const
const dish = { startPrice: 2580, priceRange: 0.1 }

const at = (curPrice: number | null) => ({ curPrice, recordList: null })

// 0.05 less a step of 0.1 stops at 0. An empty box takes the standing price in either direction,
// and stays empty where that price is secret or no live prices have come.
test.each([
  ['2600.2', 1, at(2600), open, '2600.3'],
  ['2600.2', -1, at(2600), open, '2600.1'],
  ['0.05', -1, at(2600), open, '0'],
  ['', 1, at(2600), open, '2600'],
  ['', 1, at(null), open, '2580'],
  ['', -1, at(null), secret, ''],
  ['', -1, undefined, open, ''],
] as const)('from "%s" by %i, where %j stands', (text, direction, live, session, next) => expect(stepOffer(text, direction, live, session, dish)).toBe(next))

// 0.0000001 is above 0 but rounds to 0.00, so it fails on its decimals. In the last case bidType
// is set again because secret brings its own 0; the bid passes, since a fault would tell something
// of the secret price.
test.each([
  ['100', open, ''],
  ['100.12', open, ''],
  ['100.120', open, ''],
  ['100.123', open, '出价最多2位小数'],
  ['0.0000001', open, '出价最多2位小数'],
  ['0', open, '请输入出价'],
  ['', open, '请输入出价'],
  ['2580.01', open, ''],
  ['2580', sealed, ''],
  ['2580.01', sealed, '出价不能高于起拍价'],
  ['2580.01', { ...sealed, ...secret, bidType: 1 }, ''],
] as const)('"%s" can be bid or not', (text, session, fault) => expect(offerFault(text, session, dish)).toBe(fault))

// No question is asked between half and twice the standing price: for 3485 that is 1742.5 to 6970,
// so 3500 passes. A sealed session measures by the start price, although 2400 has been bid.
test.each([
  ['35000', at(3485), open, '当前价3,485.00'],
  ['350', at(3485), open, '当前价3,485.00'],
  ['3500', at(3485), open, ''],
  ['258', at(null), open, '起拍价2,580.00'],
  ['258', at(2400), sealed, '起拍价2,580.00'],
  ['10', at(null), secret, ''],
] as const)('a bid of %s is asked about where %j stands', (text, live, session, price) =>
  expect(offerDoubt(text, live, session, dish)).toBe(price && `出价与${price}元相差较大，是否继续出价？`),
)

test('begins with the price that has to be beaten', () => {
  expect([undefined, at(null), at(0), at(2610.5)].map(firstOffer)).toEqual(['', '', '', '2610.5'])
})
