/*
 * Plays whole account stories on the app's pages through Playwright: registration, login and
 * cancellation, a session that lasts or is lost, and a new portrait. The steps of a test build on
 * each other, so their order matters: the account that is registered first is the one that logs in
 * and is cancelled later. Waiting for a page or a message between steps keeps the next step from
 * running too early.
 */
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { arrive, open, openApp } from './app'
import { logIn } from './browser.mjs'
import { getSmsCode } from './smsCode'

const app = openApp()

/**
 * The exact label keeps 验证码 from also finding 手机验证码. Hidden fields are left out because Playwright
 * refuses to act on a locator that matches several elements.
 */
const field = (phone: Page, label: string) => phone.getByLabel(label, { exact: true }).locator('visible=true')
const tap = (phone: Page, name: string) => phone.getByRole('button', { name, exact: true }).click()

test('an account from its registration to its cancellation', async () => {
  const mobile = '13911112222'
  const phone = await app.phone()

  await tap(phone, '注册')
  // Typed with its country prefix on purpose: the login page is later expected to show the bare
  // number.
  await field(phone, '手机号码').fill(`+86 ${mobile}`)
  await field(phone, '手机验证码').fill(await getSmsCode(phone))
  await field(phone, '设置密码').fill('First2026')
  await phone.getByRole('checkbox').click()
  await field(phone, '确认密码').focus()
  // The keyboard takes the lower half and must leave the button in view.
  await phone.setViewportSize({ width: 390, height: 460 })
  const button = phone.getByRole('button', { name: '立即注册' })
  // Polled, as the layout may need a moment after the resize; 460 is the height of the reduced
  // window.
  await expect.poll(() => button.evaluate((it) => it.getBoundingClientRect().bottom)).toBeLessThan(460)
  await field(phone, '确认密码').fill('First2026')
  await button.click()
  await phone.setViewportSize({ width: 390, height: 844 })
  await phone.getByRole('radio', { name: '个人' }).click()
  await tap(phone, '立即注册')
  await phone.getByText('注册成功!').waitFor()
  await arrive(phone, 'pages/Login/index')
  expect(await field(phone, '手机号码').inputValue()).toBe(mobile)

  await tap(phone, '验证码登录')
  await field(phone, '验证码').fill(await getSmsCode(phone))
  await phone.getByRole('checkbox').click()
  await tap(phone, '登录')
  // A new account still has to certify itself.
  await arrive(phone, 'pages/Home/PersonAuth')

  await open(phone, 'pages/Login/unsubscribe')
  await tap(phone, '确定注销账户')
  await field(phone, '短信验证码：').fill(await getSmsCode(phone))
  await tap(phone, '立即注销')
  await tap(phone, '确定')
  await phone.getByText('注销成功!').waitFor()
  await tap(phone, '确定')
  await arrive(phone, 'pages/Login/index')
  // After the cancellation the number is no longer filled in, as it was after the registration.
  expect(await field(phone, '手机号码').inputValue()).toBe('')
})

test('a session lasts over a reload, and a lost one leads to the login page', async () => {
  const phone = await app.phone('13800000001')
  await open(phone, 'pages/market/CreateContract', '?id=5')
  await phone.reload()
  await arrive(phone, 'pages/market/CreateContract')
  expect(phone.url()).toContain('?id=5')

  // In one step: what the page still asks would bring the login before the reload.
  await phone.evaluate(() => {
    // The timer lets `evaluate` return before the reload destroys the context that it runs in.
    setTimeout(() => {
      localStorage.setItem('token', 'stale')
      location.reload()
    })
  })
  await phone.getByText('登录过期，请重新登录').waitFor()
  await arrive(phone, 'pages/Login/index')
  // A refused token ends the session, but the number stays filled in for the next login.
  expect(await field(phone, '手机号码').inputValue()).toBe('13800000001')

  // With the storage emptied, asking for the settings page ends at the login, which then leads to
  // the home page and not back to the settings.
  await phone.evaluate(() => localStorage.clear())
  await phone.goto(`${app.address()}#/pages/Home/Setting`)
  await arrive(phone, 'pages/Login/index')
  await logIn(phone, '13800000001')
  await arrive(phone, 'pages/Home/index')
})

test('the portrait comes from the album', async () => {
  const phone = await app.phone('13800000002')
  await open(phone, 'pages/Home/My')
  await phone.getByText('设置').click()
  // The wait for the file chooser has to start before the click, or its event could be missed.
  const [album] = await Promise.all([phone.waitForEvent('filechooser'), phone.getByText('修改头像').click()])
  const drawing = Buffer.from('<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"/>')
  await album.setFiles({ name: '头像.svg', mimeType: 'image/svg+xml', buffer: drawing })
  await phone.getByText('更换头像成功!').waitFor()
  await phone.getByRole('button', { name: '返回' }).click()
  // The new portrait counts as shown once the image's address contains `/files/`.
  await phone.locator('.user-portrait[src*="/files/"]').waitFor()
})
