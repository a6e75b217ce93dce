// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { dishFacts, auctionOfferFacts, sessionFacts } from './facts'
import { purchase, sale, statusOf } from './sides'
import { competeStatuses, liveStatuses, readStatus } from './statuses'
import { depositState, signUpMark } from './tables'
import type { AuctionBid, AuctionDish, AuctionSession } from '@/commands/auctionRecords'

test.each([
  [0, 1, '-'],
  ['0.00', 1, '-'],
  ['', 1, '-'],
  [null, 0, '未缴纳'],
  [500, 0, '未缴纳'],
  [500, '1', '已缴纳'],
  [500, 2, '已退回'],
  [500, 3, '-'],
  [500, null, '-'],
])('of a deposit of %j with the code %j the initiator reads %s', (deposit, code, text) => {
  expect(depositState({ deposit, hasDeposit: code as number | null })).toBe(text)
})

test('each side has its own words for where a session stands', () => {
  const labels = (status: unknown) => [sale, purchase].map((side) => statusOf(side, status).label)
  expect([41, 42, 81, '3', 7].map(labels)).toEqual([
    ['提交待拍卖公司审核', ''],
    ['待签署', ''],
    ['', '待评定'],
    ['', ''],
    ['', ''],
  ])
  expect([31, 99].map((status) => readStatus(liveStatuses, status).label)).toEqual(['', ''])
  expect([5, 81, 99].map((status) => readStatus(competeStatuses, status).label)).toEqual(['', '', ''])
  expect([1, 4, '1'].map((status) => signUpMark({ status: status as number }).text)).toEqual(['待审核', '', ''])
})

const read = (facts: { label: string; text: string; copy?: string }[], label: string) => {
  const found = facts.find((fact) => fact.label === label)
  return found && [found.text, found.copy ?? found.text]
}

test('what is missing, and what is nothing, each have their own text and copy', () => {
  const session = { status: 3, isSpecify: 0, auctionSaleServiceFeeEntrust: 0, auctionSaleServiceFeeBuyer: 0.5, previewTimeBegin: 1 } as unknown as AuctionSession
  const facts = sessionFacts(sale, session)
  expect(['状态：', '发布时间：', '定向场次：', '公开起拍价：', '委托方服务费：', '买受方服务费：', '预展时间：'].map((label) => read(facts, label))).toEqual([
    ['进行中', '3'],
    ['', '-'],
    ['是', '是'],
    ['否', '否'],
    ['-', '0'],
    ['0.5%', '0.5'],
    ['', ''],
  ])
  const dish = { weight: 0, estimatePrice: 0, startPrice: null, priceRange: null } as AuctionDish
  const amounts = (side: typeof sale | typeof purchase) => ['重量：', '评估价(元)：', '起拍价(元)：', `${side.step}(元)：`].map((label) => read(dishFacts(side, dish), label))
  expect(amounts(sale)).toEqual([
    ['-', ''],
    ['-', '0.00'],
    ['0.00', '0.00'],
    ['0.00', '0.00'],
  ])
  expect(amounts(purchase)).toEqual([['-', ''], undefined, ['0.00', '0.00'], ['-', '0.00']])
})

test.each([
  [2, '是', '是'],
  [3, '否', '待评定'],
  [4, '否', '未公开'],
  [1, '否', ''],
])('a bid of state %j has won: %s for what is sold, "%s" for what is bought', (isWin, sold, bought) => {
  const won = (side: typeof sale | typeof purchase) => read(auctionOfferFacts(side, { isWin } as AuctionBid), '是否中标：')?.[0]
  expect([won(sale), won(purchase)]).toEqual([sold, bought])
})
