/*
 * Checks what a session decides: the tabs that each listed user gets, the answer to a failed
 * login, and where the app leads when the session is kept, refused or gone. A phone opened with a
 * number starts logged in, one opened without starts at the login form.
 */
import { expect, test } from 'vitest'
import { openApp } from './app'

const app = openApp()

test.each([
  ['13800000001', ['首页', '资源商城', '采购中心', '竞价中心', '我的']],
  ['13800000003', ['首页', '资源商城', '采购中心', '竞价中心', '我的']],
  ['13800000004', ['首页', '资源商城', '采购中心', '物流需求', '我的']],
  ['13800000005', ['首页', '资源商城', '采购中心', '竞价中心', '我的']],
  ['13800000007', ['首页', '资源商城', '采购中心', '我的']],
  ['13800000009', ['待运输', '运输中', '已完成', '我的']],
])('%s sees the tabs of its role', async (mobile, tabs) => {
  const phone = await app.phone(mobile)
  // allInnerTexts does not wait and gives an empty list before the bar is drawn, hence the poll.
  // The order of the tabs counts, too.
  await expect.poll(() => phone.locator('.tab-bar button').allInnerTexts()).toEqual(tabs)
})

test('a wrong password shows the words of the server', async () => {
  const phone = await app.phone()
  await phone.getByPlaceholder('请输入手机号码').fill('13800000001')
  await phone.getByPlaceholder('请输入登录密码').fill('Wrong2026')
  await phone.getByRole('checkbox').click()
  await phone.getByRole('button', { name: '登录', exact: true }).click()
  await phone.getByText('账号或密码错误').waitFor()
})

test('a reload keeps the page, a lost session leads to the login page', async () => {
  const phone = await app.phone('13800000001')
  await phone.goto(`${app.address()}#/pages/market/CreateContract?id=5`)
  await phone.reload()
  await phone.getByRole('heading', { name: '新建合同' }).waitFor()
  expect(phone.url()).toContain('#/pages/market/CreateContract?id=5')

  await phone.evaluate(() => localStorage.setItem('token', 'stale'))
  // Only the part after # changes, which loads no new document. The reload after it makes the app
  // start with the stale token.
  await phone.goto(`${app.address()}#/pages/Home/My`)
  await phone.reload()
  await phone.getByText('登录过期，请重新登录').waitFor()
  // The number outlives the lost session and stands in the form again.
  await expect.poll(() => phone.getByPlaceholder('请输入手机号码').inputValue()).toBe('13800000001')

  await phone.evaluate(() => localStorage.clear())
  await phone.goto(`${app.address()}#/pages/Home/Setting`)
  await phone.getByRole('button', { name: '登录', exact: true }).waitFor()
})
