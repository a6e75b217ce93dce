// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { AUCTION_TABLIST_OPTION, blankFilter, competeFacts, isNarrowed, toCompeteSearch, type CompeteFilter } from './compete'
import { purchase, sale, type AuctionSide } from './sides'
import type { AuctionCompeteRow } from '@/commands/auctionHallRecords'

/**
 * Taken by position: the tabs' order in the list matters here.
 */
const [signedUp, running, won, lost, followed] = AUCTION_TABLIST_OPTION

const day = Date.parse('2026-03-05T00:00+08:00')
/**
 * Every text is filled in, so a field that a tab doesn't show would turn up in its search if it
 * weren't left out. `ends` stays null to show that an open range is sent as empty strings.
 */
const filled: CompeteFilter = {
  auctionSessionName: '名称',
  auctionSessionCode: '场次',
  dishName: '盘名',
  dishCode: '盘号',
  resourceCompanyName: '委托',
  auctionCompanyName: '拍卖',
  begins: [day, day],
  ends: null,
  wins: [day, day],
  statuses: [0, 2],
  isSignUp: 0,
  isBidPrice: null,
}
/**
 * A range of one day reaches to its last second: 86,399,000 ms is a day less one second.
 */
const begins = { beginTimeStart: day, beginTimeEnd: day + 86_399_000, endTimeStart: '', endTimeEnd: '' }
const wins = { winTimeStart: day, winTimeEnd: day + 86_399_000 }

// States 0 and 2 are ticked throughout, and each tab keeps those that it has chips for, in the
// order of its chips: [2] for sign-ups to a sale, [2, 0] under way, [0] among the lost. Where
// there are no chips there is no `statusList`. For follows, a chosen 0 stays 0 while null becomes
// an empty string.
test.each<[string, AuctionSide, (typeof AUCTION_TABLIST_OPTION)[number], object]>([
  ['signed up, sold', sale, signedUp, { auctionSessionName: '名称', auctionSessionCode: '场次', resourceCompanyName: '委托', auctionCompanyName: '拍卖', statusList: [2] }],
  ['signed up, bought', purchase, signedUp, { auctionSessionName: '名称', auctionSessionCode: '场次', resourceCompanyName: '委托', auctionSessionType: 1 }],
  [
    'under way, sold',
    sale,
    running,
    { auctionSessionCode: '场次', dishName: '盘名', dishCode: '盘号', resourceCompanyName: '委托', auctionCompanyName: '拍卖', statusList: [2, 0], tab: '0' },
  ],
  ['won, sold', sale, won, { auctionSessionCode: '场次', dishName: '盘名', dishCode: '盘号', resourceCompanyName: '委托', auctionCompanyName: '拍卖', ...wins, tab: '1' }],
  [
    'lost, bought',
    purchase,
    lost,
    { auctionSessionName: '名称', auctionSessionCode: '场次', dishCode: '盘号', resourceCompanyName: '委托', auctionSessionType: 1, statusList: [0], tab: '2' },
  ],
  [
    'followed, bought',
    purchase,
    followed,
    { auctionSessionName: '名称', auctionSessionCode: '场次', resourceCompanyName: '委托', auctionSessionType: 1, isSignUp: 0, isBidPrice: '' },
  ],
])('a tab asks only for what it shows: %s', (_, side, tab, asked) => {
  expect(toCompeteSearch(side, tab, filled)).toEqual({ ...begins, ...asked })
})

test('before a chip is tapped, only what is bought is asked for by its states', () => {
  // One row for each side, one column for each tab. Tabs without chips give undefined on both
  // sides.
  const statuses = [sale, purchase].map((side) => AUCTION_TABLIST_OPTION.map((tab) => toCompeteSearch(side, tab, blankFilter).statusList))
  expect(statuses).toEqual([
    [undefined, undefined, undefined, undefined, undefined],
    [undefined, [1, 2, 0, 4, 5], undefined, [1, 0], undefined],
  ])
})

// The third case ticks all the chips of 进行中 in another order, which is how that tab began, so it
// stays dark. 已报名 begins with none ticked and lights up. The company lights all five, since each
// tab can be searched by it.
test.each<[string, Partial<CompeteFilter>, string]>([
  ['nothing', {}, ''],
  ['a chip of sign-ups', { statuses: [2] }, '已报名 进行中'],
  ['the chips as they began, tapped twice', { statuses: [0, 2, 1] }, '已报名'],
  ['whether it bids', { isBidPrice: 1 }, '已关注'],
  ['when it won', { wins: [day, day] }, '已中标'],
  ['a company', { resourceCompanyName: '瑞丰' }, '已报名 进行中 已中标 未中标 已关注'],
])('the funnel is lit where it filters: %s', (_, entries, lit) => {
  const tabs = AUCTION_TABLIST_OPTION.filter((tab) => isNarrowed(sale, tab, { ...blankFilter, ...entries }))
  expect(tabs.map(({ label }) => label).join(' ')).toBe(lit)
})

test('each side has its own words, and the state of a bid its own colour', () => {
  const row = { status: 3, companyName: '采购方', resourceCompanyName: '委托方', deliveryCity: '发', transportCity: '收', estimatePrice: 0 } as AuctionCompeteRow
  // Gives a fact's text and tone as one string, and undefined where the side has no such fact at
  // all. That differs from '-', which stands for a fact without a value.
  const read = (side: AuctionSide, ...labels: string[]) => {
    const facts = competeFacts(side, won, row)
    return labels.map((label) => facts.find((fact) => fact.label === label)).map((fact) => fact && [fact.text, fact.tone].join(' ').trim())
  }
  // An estimate of 0 is read as none and gives '-', while a missing offer is shown as 0.00.
  expect(read(sale, '委托公司：', '拍卖公司：', '发货地：', '评估价(元)：', '出价(元)：', '竞拍订单号：', '竞价状态：')).toEqual([
    '委托方',
    '-',
    '发',
    '-',
    '0.00',
    '-',
    '竞价成功 plain',
  ])
  expect(read(purchase, '委托公司：', '拍卖公司：', '收货地：', '评估价(元)：', '中标订单号：', '竞价状态：')).toEqual([
    '采购方',
    undefined,
    '收',
    undefined,
    '-',
    '竞价成功 danger',
  ])
})
