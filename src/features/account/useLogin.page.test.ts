import { expect, test } from 'vitest'
import { startApp } from '../../../tests/memory'

test('a login that answers late leads nowhere once the user has gone on', async () => {
  const app = await startApp()
  await app.fill('手机号码', '13800000001')
  await app.fill('登录密码', 'Fegang2026')
  await app.tap('我已阅读并同意遵守')
  const answer = app.hold('user_login')
  await app.tap('登录')
  await app.until(() => expect(app.sent).toContain('user_login'))
  await app.tap('注册')
  await app.shows('pages/Register/index')
  answer()
  await app.pass(1000)
  await app.shows('pages/Register/index')
  const { readToken } = await import('@/store/session')
  expect(readToken()).toBe('')
})
