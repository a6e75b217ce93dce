/*
 * Opens the personal tab in the running app and checks that rows wait only for the data they
 * depend on, and that a missing phone number is made up for.
 */
import { expect, test } from 'vitest'
import { startApp } from '../../../tests/memory'

test('the personal tab shows each row as soon as its own data is there', async () => {
  const app = await startApp('13800000001')
  // Both replies are held, so each can be let go alone: rights bring the rows, counters only the
  // numbers.
  const giveRights = app.hold('tree_qor_user_web_menu_app')
  const giveCounters = app.hold('query_sum_num_Info')
  await app.open('pages/Home/My')
  await app.sees('设置')
  expect(app.text()).not.toContain('我的消息')

  giveRights()
  await app.sees('我的消息')
  await app.sees('待收货')
  giveCounters()
  await app.until(() => expect(app.text()).toMatch(/全部 \d/))
  await app.tap('我的消息')
  expect(await app.shows('pages/Home/MsgList')).toEqual({ orderUserType: '0' })
})

test('who was told no number of his own at the login finds his menus all the same', async () => {
  const app = await startApp('13800000001')
  const { writeUser, readUser } = await import('@/store/session')
  // The number is taken out of the stored user only.
  writeUser({ ...readUser(), mobile: undefined })
  await app.open('pages/Home/My')
  await app.sees('买家中心')
  await app.until(() => expect(readUser().mobile).toBe('13800000001'))
})
