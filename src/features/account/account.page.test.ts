import { expect, test } from 'vitest'
import { startApp } from '../../../tests/memory'

type App = Awaited<ReturnType<typeof startApp>>

async function logIn(app: App, mobile: string, password: string): Promise<void> {
  await app.fill('手机号码', mobile)
  await app.fill('登录密码', password)
  await app.tap('我已阅读并同意遵守')
  await app.tap('登录')
}

test.each([
  ['13800000001', ['首页', '资源商城', '采购中心', '竞价中心', '我的']],
  ['13800000003', ['首页', '资源商城', '采购中心', '竞价中心', '我的']],
  ['13800000004', ['首页', '资源商城', '采购中心', '物流需求', '我的']],
  ['13800000005', ['首页', '资源商城', '采购中心', '竞价中心', '我的']],
  ['13800000007', ['首页', '资源商城', '采购中心', '我的']],
  ['13800000009', ['待运输', '运输中', '已完成', '我的']],
])('%s sees the tabs of its role', async (mobile, tabs) => {
  const app = await startApp(mobile)
  await app.until(() => expect(app.text('nav')).toBe(tabs.join(' ')))
})

test('a wrong password shows the words of the server, the right one opens the app', async () => {
  const app = await startApp()
  await logIn(app, '13800000001', 'Wrong2026')
  await app.sees('账号或密码错误')
  await app.fill('登录密码', 'Fegang2026')
  await app.tap('登录')
  await app.shows('pages/Home/index')
})

test('a user moves to another number, and sets a new password under it', async () => {
  const mobile = '13922223333'
  const app = await startApp('13800000007')
  await app.open('pages/Home/UpdatePhone')
  await app.fill('新手机号', mobile)
  await app.tap('获取验证码', '新手机号')
  await app.sees('验证码错误或已失效')
  await app.fill('验证码', await app.smsCode('验证码'))
  await app.fill('新手机号的验证码', await app.smsCode())
  await app.tap('提交')
  await app.shows('pages/Login/index')

  await app.fill('手机号码', mobile)
  await app.tap('忘记密码')
  await app.fill('手机验证码', await app.smsCode())
  await app.fill('新密码', 'Third2026')
  await app.tap('提交')
  await app.shows('pages/Login/index')
  await logIn(app, mobile, 'Third2026')
  await app.shows('pages/Home/index')
})

test('a new portrait counts once its picture is stored, and a logout leaves nothing behind', async () => {
  const app = await startApp('13800000002')
  const { findMember } = await import('../../../server/members')
  const picture = new File(['<svg xmlns="http://www.w3.org/2000/svg"/>'], '头像.svg', { type: 'image/svg+xml' })
  await app.open('pages/Home/Setting')
  await app.pick('修改头像', picture)
  await app.sees('更换头像成功!')
  expect(findMember('13800000002')?.portraitUrl).toMatch(/^\/files\/\d+\//)

  await app.tap('退出登录')
  await app.tap('确定')
  await app.shows('pages/Login/index')
  expect(localStorage).toHaveLength(0)
})
