/*
 * Follows messages from the inbox and checks the unread count on the tab, the page each one opens,
 * and how the list reacts to filtering and marking all as read.
 */
import { expect, test } from 'vitest'
import { startApp } from '../../../tests/memory'

test('messages are marked read, followed to their page and kept in place', async () => {
  const app = await startApp('13800000001')
  const unread = () => Number(/未读 (\d*)/.exec(app.text('[role=tab]'))?.[1])
  await app.open('pages/Home/MsgList')
  await app.until(() => expect(unread()).toBeGreaterThan(3))
  const before = unread()

  await app.tap('运单已派车待我确认')
  expect(await app.shows('pages/myLogistics/carConfirm')).toEqual({ type: 'audit', id: expect.stringMatching(/^\d+$/) })
  app.back()
  await app.until(() => expect(unread()).toBe(before - 1))

  await app.tap('竞价场次即将开始')
  await app.shows('pages/buyerCenter/biddingManage/auctionDetail')
  app.back()
  // The server refuses this one, so the user stays in the inbox, but it counts as read all the
  // same.
  await app.tap('卖家已撤销订单')
  await app.sees('该订单已撤销，无法查看')
  await app.shows('pages/Home/MsgList')

  // The rows stay where they are until the next load.
  await app.tap('未读')
  // Three messages were tapped by now, and one load brings ten rows at most.
  await app.until(() => expect(app.rows()).toHaveLength(Math.min(10, before - 3)))
  await app.tap('全标已读')
  await app.until(() => expect(unread()).toBe(0))
  for (const row of app.rows()) expect(row).toContain('已读')
  await app.tap('未读')
  await app.sees('未找到结果')
})
