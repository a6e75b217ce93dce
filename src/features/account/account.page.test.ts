/*
 * Plays the ways in and out of an account through the real pages: login, registration, a new
 * number or password, portrait and logout. Each test starts an app of its own, signed in when
 * `startApp` gets a number and at the login otherwise, and finds fields and buttons by their
 * labels. Some reach into the server's modules to change a member or to see what was stored;
 * others lose or replace a reply to see what the user is told.
 */
import { expect, test } from 'vitest'
import { nextTick } from 'vue'
import { startApp, type App } from '../../../tests/memory'

/**
 * Expects the login page to be open with its box not yet ticked, as a second tap would take the
 * tick away.
 */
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
  // The tabs depend on the role, whose answer may come after the page, hence the repeated look.
  await app.until(() => expect(app.text('nav')).toBe(tabs.join(' ')))
})

test('a carrier whose role was asked for in vain gets his tab with the next page', async () => {
  const app = await startApp()
  // Set before the login, because the role is asked for as soon as the session has started.
  app.lose('company_detail_no_auth')
  await app.logIn('13800000004')
  await app.sees('网络错误')
  // Without a role the other tabs are there all the same, and one of them is the way on.
  expect(app.text('nav')).not.toContain('物流需求')
  await app.tap('资源商城')
  await app.until(() => expect(app.text('nav')).toContain('物流需求'))
})

test('a wrong password shows the words of the server, the right one opens the app', async () => {
  const app = await startApp()
  await logIn(app, '13800000001', 'Wrong2026')
  await app.sees('账号或密码错误')
  // The password alone is typed again: the number and the ticked box outlast a refused login.
  await app.fill('登录密码', 'Fegang2026')
  await app.tap('登录')
  await app.shows('pages/Home/index')
})

test.each([
  [2, 'pages/Home/PersonAuth'],
  // Such as people of the platform itself.
  [9, 'pages/Home/index'],
] as const)('who has registered as %d, and is not certified, begins at %s', async (kind, page) => {
  const app = await startApp()
  const { findMember } = await import('../../../server/members')
  // The member is changed on the server before he logs in, since the reply to the login decides
  // the page. 9 is no kind that owes a certification, so `owedCertification` gives none and
  // `firstTab` leads home.
  Object.assign(findMember('13800000008')!, { registerProveType: kind })
  await logIn(app, '13800000008', 'Fegang2026')
  await app.shows(page)
})

test('a driver moves to another number, and sets a new password under it; his tasks go with him', async () => {
  const mobile = '13922223333'
  const app = await startApp('13800000009')
  await app.open('pages/Home/UpdatePhone')
  await app.fill('新手机号', mobile)
  // The second argument says which of the two buttons is meant. The code for the old number is
  // still empty, and so the new number is refused one.
  await app.tap('获取验证码', '新手机号')
  await app.sees('验证码错误或已失效')
  await app.fill('验证码', await app.smsCode('验证码'))
  await app.fill('新手机号的验证码', await app.smsCode())
  await app.tap('提交')
  await app.shows('pages/Login/index')

  // Wherever he goes from here, the number goes along.
  for (const page of ['注册', '登录', '验证码登录', '密码登录']) await app.tap(page)
  // Nothing was typed on these four pages; the number was handed from one to the next.
  expect(app.value('手机号码')).toBe(mobile)
  await app.tap('忘记密码')
  await app.fill('手机验证码', await app.smsCode())
  await app.fill('新密码', 'Third2026')
  await app.tap('提交')
  await app.shows('pages/Login/index')
  await logIn(app, mobile, 'Third2026')
  await app.shows('pages/driverPage/waitTransport/index')
  // The two tasks belong to the member, not to the number he had when he got them.
  await app.until(() => expect(app.rows()).toHaveLength(2))
})

test('an employee registers for his company, reads that it has to take him in, and has his menus once it has', async () => {
  const mobile = '13922224444'
  const app = await startApp()
  const { giveMenus } = await import('../../../server/menus')
  await app.tap('注册')
  await app.fill('手机号码', mobile)
  await app.fill('手机验证码', await app.smsCode())
  for (const label of ['设置密码', '确认密码']) await app.fill(label, 'Third2026')
  await app.tap('企业员工')
  await app.fill('公司名称', '恒澄')
  // The search starts with the Enter key and not with a button, so the key press is sent by hand.
  document.querySelector('input[type=search]')!.dispatchEvent(new KeyboardEvent('keypress', { key: 'Enter' }))
  await app.sees('取消')
  await app.tap('确认')
  await app.tap('我已阅读并同意遵守')
  await app.tap('立即注册')
  await app.shows('pages/Login/index')
  await logIn(app, mobile, 'Third2026')
  // Registering as an employee spares him the company's certification, but his own is still owed.
  await app.shows('pages/Home/PersonAuth')
  await app.open('pages/Home/My')
  await app.sees('您还不是苏州恒澄金属再生有限公司的员工')
  giveMenus(new URLSearchParams({ mobile, buyerCenter: '我的订单' }))
  // The page is left and entered again, since the menus given meanwhile show up when it is next
  // shown.
  await app.tap('首页')
  await app.tap('我的')
  await app.sees('买家中心')
})

test('who has registered, though the reply got lost, is sent to the login', async () => {
  const app = await startApp()
  await app.tap('注册')
  await app.fill('手机号码', '13922225555')
  await app.fill('手机验证码', await app.smsCode())
  for (const label of ['设置密码', '确认密码']) await app.fill(label, 'Third2026')
  await app.tap('个人')
  await app.tap('我已阅读并同意遵守')
  // The server does register him; it is the reply that gets lost. The second try therefore meets a
  // number already in use, and the message must not call that a plain failure.
  app.lose('user_register')
  await app.tap('立即注册')
  await app.sees('网络错误')
  await app.tap('立即注册')
  await app.sees('可能已经成功。请登录核对。')
})

test('who agrees ticks the box, though the platform has no article for it', async () => {
  const app = await startApp()
  // A successful reply without data: the agreement opens with no text, and agreeing has to work
  // even so.
  app.disturb('query_article_channel_detail', { code: 200 })
  await app.tap('《用户协议》')
  await app.tap('同意并继续')
  await app.shows('pages/Login/index')
  await app.until(() => expect(document.querySelector('[role=checkbox][aria-checked=true]')).not.toBeNull())
})

test('a new portrait counts once its picture is stored, and a logout leaves nothing behind', async () => {
  const app = await startApp('13800000002')
  const { findMember } = await import('../../../server/members')
  const picture = new File(['<svg xmlns="http://www.w3.org/2000/svg"/>'], '头像.svg', { type: 'image/svg+xml' })
  await app.open('pages/Home/Setting')
  await app.pick('修改头像', picture)
  await app.sees('更换头像成功!')
  // The server's own record is read, as the page could show the picture without its having been
  // stored.
  expect(findMember('13800000002')?.portraitUrl).toMatch(/^\/files\/\d+\//)

  await app.tap('退出登录')
  await app.tap('确定')
  await app.shows('pages/Login/index')
  // Counts every key, so anything new that is kept in the storage has to be cleared by the logout
  // as well.
  expect(localStorage).toHaveLength(0)
})

test('a piece beside the gap passes nobody and brings a new puzzle', async () => {
  const app = await startApp()
  const picture = () => document.querySelector<HTMLImageElement>('.verify-check img')?.src
  await app.tap('验证码登录')
  await app.fill('手机号码', '13800000001')
  await app.tap('获取验证码')
  await app.until(() => expect(picture()).toBeDefined())
  const first = picture()
  const block = document.querySelector('.verify-check .block')
  // Pressed and let go without a move, the piece stays at its start and so misses the gap.
  for (const type of ['pointerdown', 'pointerup']) block?.dispatchEvent(new PointerEvent(type, { bubbles: true }))
  await app.sees('滑动超时，验证失败，加快速度试一下吧!')
  await app.until(() => expect(picture()).not.toBe(first))
  await app.tap('关闭')
  // Closing the puzzle must leave the button ready for another request.
  await app.tap('获取验证码')
})

test('a late tap on a popup whose page has been left covers no other page', async () => {
  const app = await startApp('13800000001')
  await app.open('pages/Home/UpdatePwd')
  await app.tap('获取验证码')
  const another = () => document.querySelector<HTMLElement>('[aria-label=换一张]')
  await app.until(() => expect(another()).not.toBeNull())
  // Kept from before the way back, because the late tap has to hit this very element when its page
  // is gone.
  const button = another()
  // The first step back closes the popup, the second one leaves the page while it fades.
  for (const _ of [1, 2]) {
    app.back()
    await nextTick()
  }
  button?.click()
  await app.pass(500)
  // Works as the check: the tab can be tapped when no popup lies over it.
  await app.tap('采购中心')
})
