/*
 * Runs the app against the server in memory and follows the lists of what a company takes part in,
 * as a buyer and as a seller sees them. Each test starts an app, opens a page by its path and
 * works it by the words on the screen. The server's sessions are imported only after the app has
 * started; the tests read them for what to expect, change them directly, or replace a command's
 * answer.
 */
import { expect, test } from 'vitest'
import { SEEDED } from '../../../server/auction/seeded'
import { startApp } from '../../../tests/memory'
import type { AuctionCompeteRow } from '@/commands/auctionHallRecords'
import { SALE } from '@/util/statuses'

test('from an order its buyer comes to what he won in that session, and from there to all that he won', async () => {
  const app = await startApp('13800000001')
  const { sessions } = await import('../../../server/auctions')
  const won = sessions.filter(({ auctionSessionType, dishes }) => auctionSessionType === SALE && dishes.some(({ winner }) => winner?.bidder.userId === 1))
  // With a single session won, the reset below would change nothing and prove nothing.
  expect(won.length).toBeGreaterThan(1)
  const [{ auctionSessionCode, terms }] = won as [(typeof won)[0]]
  await app.open('pages/buyerCenter/auctionManage/index', { tab: 'third', auctionSessionCode })
  await app.sees(terms.auctionSessionName)
  expect(app.rows()).toHaveLength(1)
  await app.tap('筛选')
  await app.until(() => expect(app.value('场次编号')).toBe(auctionSessionCode))
  await app.tap('重置')
  await app.until(() => expect(app.rows()).toHaveLength(won.length))

  // The other tabs list other things: they begin anew.
  await app.tap('已报名')
  // Leaving the tab and coming back brings the session of the opening query into force again,
  // although the filter had been reset.
  await app.sees('报名状态：')
  await app.tap('已中标')
  await app.until(() => expect(app.rows()).toHaveLength(1))
})

test('a seller follows a session no more, once the server has heard it', async () => {
  const app = await startApp('13800000002')
  const session = (await import('../../../server/auctions')).sessions.find(({ id }) => id === SEEDED.runningPurchase)!
  // Followed by user 2 on the server itself, so the list has its one row without a tap.
  session.stars.add(2)
  await app.open('pages/sellerCenter/biddingManage/index', { tab: 'five' })
  // The command fails until `mended` is called. Until then the row has to stay.
  const mended = app.disturb('auction_session_un_star')
  await app.tap('取消关注')
  await app.tap('确定')
  await app.sees('网络错误')
  await app.sees(session.terms.auctionSessionName)
  mended()
  await app.tap('查看')
  expect(await app.shows('pages/AuctionCenter/auctionDetail')).toEqual({ id: String(SEEDED.runningPurchase), type: '1' })
  app.back()
  await app.tap('取消关注')
  await app.doubleTap('确定')
  await app.sees('已取消关注')
  await app.sees('暂无数据')
  expect(session.stars.size).toBe(0)
})

test('a company that was turned down twice and has signed up again finds all three', async () => {
  const app = await startApp('13800000001')
  const signUp = { auctionSessionId: 7, dishCode: '01', auctionSessionName: '清库' } as AuctionCompeteRow
  // The rows agree in session and dish and differ only in state and opinion, so a list that told
  // its rows apart by session and dish would lose some.
  const list = [
    { ...signUp, status: 3, approvalOpinion: '执照已过期' },
    { ...signUp, status: 3, approvalOpinion: '执照看不清' },
    { ...signUp, status: 1 },
  ]
  app.disturb('page_auction_compete_sign_up', { code: 200, data: { list, isLastPage: true } })
  await app.open('pages/buyerCenter/auctionManage/index')
  await app.sees('已驳回')
  expect(app.rows()).toHaveLength(3)
})
