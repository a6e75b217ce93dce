// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { applyHallMessage, canBid, countdownTarget, countdownText, hasNews, maskName, shownPrice, type DishPrices } from './hall'
import { readHallMessage } from '@/commands/auction'
import type { AuctionHallMessage } from '@/commands/auctionHallRecords'
import type { AuctionSession } from '@/commands/auctionRecords'

test('counts down to the beginning, then to the end as bids have moved it', () => {
  const times = { beginTime: 100, realEndTime: 200 }
  const targets = [2, 3, 5, 8, 10].map((status) => countdownTarget({ status, ...times }))
  expect(targets).toEqual([100, 200, null, null, null])
})

test.each([
  [0, '00时 00分 00秒'],
  [1, '00时 00分 01秒'],
  [59_999, '00时 01分 00秒'],
  [86_399_000, '23时 59分 59秒'],
  [86_400_000, '01天 00时 00分 00秒'],
  [90_061_000, '01天 01时 01分 01秒'],
])('%i ms read %s', (rest, text) => expect(countdownText(rest)).toBe(text))

test('only an object is a message', () => {
  expect(['pong', '', 'null', '3', '[]'].map(readHallMessage)).toEqual([null, null, null, null, null])
  expect(readHallMessage('{"end":"1"}')).toEqual({ end: 1 })
})

const bid = { auctionCompanyCode: 'A1', offerTime: 1, offerPrice: 110, statusStr: '领先' }
const start = { status: 3, realEndTime: 200, bidPriceCount: 1 }

test.each<[what: string, message: AuctionHallMessage, session: object, prices: DishPrices]>([
  ['its session', { auctionSessionId: 1, status: 5, realEndTime: 300 }, { ...start, status: 5, realEndTime: 300 }, { 7: { curPrice: 100, recordList: [] } }],
  ['another session', { auctionSessionId: 2, status: 5, realEndTime: 300 }, start, { 7: { curPrice: 100, recordList: [] } }],
  ['its dish', { dishId: 7, curPrice: 110, recordList: [bid] }, start, { 7: { curPrice: 110, recordList: [bid] } }],
  ['a dish not heard of before', { dishId: 8, curPrice: 90 }, start, { 7: { curPrice: 100, recordList: [] }, 8: { curPrice: 90, recordList: null } }],
  ['a dish not heard of before, without a price', { dishId: 8, recordList: [] }, start, { 7: { curPrice: 100, recordList: [] } }],
  ['a dish of another session', { dishId: 9, curPrice: 90 }, start, { 7: { curPrice: 100, recordList: [] } }],
  ['both', { auctionSessionId: 1, bidPriceCount: 2, dishId: 7, curPrice: 110 }, { ...start, bidPriceCount: 2 }, { 7: { curPrice: 110, recordList: [] } }],
])('a message tells of %s', (_, message, changed, expected) => {
  const session = { id: 1, ...start, auctionDishList: [{ id: 7 }, { id: 8 }] } as AuctionSession
  const prices: DishPrices = { 7: { curPrice: 100, recordList: [] } }
  applyHallMessage(message, session, prices)
  expect(session).toMatchObject(changed)
  expect(prices).toEqual(expected)
})

test.each([
  ['what was bid last', {}, 2600, '当前价：2,600.00'],
  ['the start price where nobody has bid', {}, null, '当前价：2,500.00'],
  ['no secret start price', { publicityStartPrice: 1 }, 0, '当前价：-'],
  ['no price that is not known', {}, undefined, '当前价：--'],
  ['the start price where bids are secret', { bidType: 1 }, 2600, '起拍价：2,500.00'],
  ['nothing where both are', { bidType: 1, publicityStartPrice: 1 }, 2600, '起拍价：-'],
] as const)('shows %s', (_, rules, curPrice, shown) => {
  const live = curPrice === undefined ? undefined : { curPrice, recordList: null }
  const { label, text } = shownPrice({ bidType: 0, publicityStartPrice: 0, ...rules }, { startPrice: 2500 }, live)
  expect(label + text).toBe(shown)
})

test('a masked name keeps its ends', () => {
  expect(maskName('ABCDEFG')).toBe('AB****FG')
})

test.each([
  ['before it begins', 2, 'no bid, no news'],
  ['while it runs', 3, 'bid, news'],
  ['in a pause', 5, 'no bid, news'],
  ['once the hall has said that it is over', 8, 'no bid, news'],
  ['while a change is under review', 21, 'no bid, news'],
  ['while its buyer chooses', 81, 'no bid, news'],
  ['once it has ended', 10, 'no bid, no news'],
  ['without a deal', 9, 'no bid, no news'],
])('%s', (_, status, expected) => expect(`${canBid({ status }) ? 'bid' : 'no bid'}, ${hasNews({ status }) ? 'news' : 'no news'}`).toBe(expected))
