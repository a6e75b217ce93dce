/*
 * Checks that a session acts for the user it belongs to, whatever arrives late or happens in
 * another tab. Replies are held back with `app.hold` and let go once the user has moved on.
 * Another tab is played by writing to `localStorage`, with or without the `storage` event that
 * would bring the news of it.
 */
import { expect, test } from 'vitest'
import { SEEDED } from '../../../server/auction/seeded'
import { startApp, type App } from '../../../tests/memory'

/**
 * Stops short of the login button, so that a test can hold the reply first.
 */
async function enter(app: App, phone = '13800000001'): Promise<void> {
  await app.fill('手机号码', phone)
  await app.fill('登录密码', 'Fegang2026')
  await app.tap('我已阅读并同意遵守')
}

test('a login that answers late leads nowhere once the user has gone on', async () => {
  const app = await startApp()
  await enter(app)
  const answer = app.hold('user_login')
  await app.tap('登录')
  // Leaving before the request is out would test nothing.
  await app.until(() => expect(app.sent).toContain('user_login'))
  await app.tap('注册')
  await app.shows('pages/Register/index')
  answer()
  await app.pass(1000)
  await app.shows('pages/Register/index')
  const { readToken } = await import('@/store/session')
  // `login` returns before `startSession` when its page is no longer on top, so no token is
  // stored.
  expect(readToken()).toBe('')
})

test.each([
  ['logged out', {}],
  ['logged somebody else in', { flagId: '3', token: 'T', userInfo: '{"userId":3}' }],
])('a page acts for nobody but the user it was opened for: another tab has %s', async (_, session) => {
  const app = await startApp('13800000001')
  // Clears first, so that no key of the old session survives beside the new ones.
  const switchSession = () => (localStorage.clear(), Object.assign(localStorage, session))
  await app.open('pages/storeManage/add')
  await app.fill('料场名称', '沙坪')
  switchSession()
  // A browser sends this event to the other tabs, not to the one that writes, so it is sent by
  // hand.
  dispatchEvent(new StorageEvent('storage'))
  await app.shows('pages/Login/index')
  await enter(app)
  await app.tap('登录')
  await app.shows('pages/storeManage/add')
  expect(app.value('料场名称')).toBe('沙坪')

  // A tap can come before the news of it.
  const [dish] = (await import('../../../server/auctions')).findSession(SEEDED.runningSale).dishes
  await app.open('pages/AuctionCenter/dishDetail', { id: SEEDED.runningSale, dishId: dish!.id, type: 0 })
  // Once a price stands in the field, a tap would really send a bid.
  await app.until(() => expect(app.value('出价')).toMatch(/\d/))
  switchSession()
  // Emptied so that the check below sees just what the tap sends. This time no event has told the
  // page of the change.
  app.sent.length = 0
  await app.tap('确认出价')
  await app.shows('pages/Login/index')
  expect(app.sent).toEqual([])
  // What was entered is kept by the user's id.
  const { readUser } = await import('@/store/session')
  expect(readUser()).toEqual({})
})

test('what one user has begun does not go on for the next who logs in', async () => {
  const app = await startApp('13800000001')
  await app.open('pages/Home/Setting')
  const answer = app.hold('update_logout_status')
  await app.tap('退出登录')
  await app.tap('确定')
  await app.until(() => expect(app.sent).toContain('update_logout_status'))
  // On a dead line it takes a minute, and he may close the app before.
  expect(localStorage.getItem('token')).toBeNull()
  dispatchEvent(new StorageEvent('storage'))
  await app.shows('pages/Login/index')
  await enter(app, '13800000002')
  await app.tap('登录')
  await app.shows('pages/Home/index')
  // The answer to the first user's logout arrives in the second one's session, and must not end
  // it.
  answer()
  await app.pass(1000)
  await app.shows('pages/Home/index')
  const { readUser } = await import('@/store/session')
  expect(readUser().userId).toBe(2)

  // Nor does it end another tab's session.
  await app.open('pages/Home/Setting')
  await app.tap('退出登录')
  // The other tab logs in between the tap and its confirmation, so the logout finds a token that
  // is not its own.
  Object.assign(localStorage, { flagId: '3', token: 'T' })
  await app.tap('确定')
  await app.shows('pages/Login/index')
  await app.pass(1000)
  expect(localStorage.getItem('token')).toBe('T')
})
