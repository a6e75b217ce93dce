// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { dishFacts } from './facts'
import { hallDishFacts } from './hallFacts'
import { purchase, sale } from './sides'
import type { AuctionDish, AuctionSession } from '@/commands/auctionRecords'

/**
 * Each case spreads its own values over this dish, so it names only what differs. The name has
 * seven letters, so that a mask leaves AB and FG and visibly drops the middle.
 */
const dish = { startPrice: 2580, priceRange: 15, companyName: 'ABCDEFG', resourceCompanyName: null, transactionPrice: 2700.5 } as AuctionDish

// The sessions are partial: a flag that is left out is not 1, which is why the first case reads
// everything in the open.
test.each<[what: string, session: Partial<AuctionSession>, dish: Partial<AuctionDish>, facts: Record<string, string>]>([
  ['all that is public', {}, {}, { 起拍价: '￥2,580.00', 加价幅度: '￥15.00', 中标会员: 'ABCDEFG', 成交价: '￥2,700.50' }],
  ['nothing that is secret', { publicityStartPrice: 1, publicityWinBidMemeber: 1, publicityBidPrice: 1 }, {}, { 起拍价: '-', 中标会员: 'AB****FG', 成交价: '***' }],
  [
    'what is missing',
    { publicityBidPrice: 1 },
    { priceRange: null, companyName: null, transactionPrice: null },
    { 加价幅度: '￥-', 中标会员: '暂无', 成交价: '暂无', 评估价: '-' },
  ],
])('a bidder reads %s', (_, session, more, facts) => {
  // Labels lose their colon and an (元) before it, so that 评估价(元)： is found as 评估价. Facts that a
  // case does not name are not compared.
  const shown = hallDishFacts(sale, session as AuctionSession, { ...dish, ...more }).map(({ label, text }) => [label.replace(/(\(元\))?：$/, ''), text])
  expect(Object.fromEntries(shown)).toMatchObject(facts)
})

test('who sells to a buyer reads where to, and who won it from him', () => {
  // Both company names are set here: a purchase has to read resourceCompanyName, so 瑞丰 is expected
  // and not ABCDEFG.
  const labels = hallDishFacts(purchase, {} as AuctionSession, { ...dish, transportCity: '苏州', resourceCompanyName: '瑞丰' }).map(({ label, text }) => label + text)
  expect(labels).toEqual(expect.arrayContaining(['收货地：苏州', '减价幅度：￥15.00', '中标会员：瑞丰']))
  expect(labels.join()).not.toMatch(/评估|危废/)
})

test('a tax rate that the platform has not set yet is missing like any other fact', () => {
  const rate = dishFacts(sale, { ...dish, taxRate: null }).find(({ label }) => label === '开票税率：')
  // The row has to stay, with an empty text. If it were gone, this would be undefined and fail.
  expect(rate?.text).toBe('')
})
