import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { openApp } from './app'
import { logIn } from './browser.mjs'
import { getSmsCode } from './smsCode'

const app = openApp()

const open = (phone: Page, address: string) => phone.evaluate((hash) => (location.hash = hash), address)
const field = (phone: Page, label: string) => phone.locator('.page:visible').getByLabel(label, { exact: true })
const tap = (phone: Page, name: string) => phone.getByRole('button', { name, exact: true }).click()

const onLoginPage = (phone: Page) => phone.getByPlaceholder('请输入登录密码').waitFor()

test('an account from its registration to its cancellation', async () => {
  const mobile = '13911112222'
  const phone = await app.phone()

  await tap(phone, '注册')
  await field(phone, '手机号码').fill(`+86 ${mobile}`)
  await field(phone, '手机验证码').fill(await getSmsCode(phone))
  await field(phone, '设置密码').fill('First2026')
  await field(phone, '确认密码').fill('First2026')
  await phone.getByRole('checkbox').click()
  await tap(phone, '立即注册')
  await phone.getByText('请选择注册认证类型').waitFor()
  await phone.getByRole('radio', { name: '个人' }).click()
  await tap(phone, '立即注册')
  await phone.getByText('注册成功!').waitFor()
  await onLoginPage(phone)
  await expect.poll(() => field(phone, '手机号码').inputValue()).toBe(mobile)

  await tap(phone, '验证码登录')
  await field(phone, '验证码').fill(await getSmsCode(phone))
  await phone.getByRole('checkbox').click()
  await tap(phone, '登录')
  // A new account still has to certify itself.
  await expect.poll(() => phone.url()).toContain('pages/Home/PersonAuth')

  await open(phone, '/pages/Home/UpdatePwd')
  await field(phone, '验证码').fill(await getSmsCode(phone))
  await field(phone, '设置密码').fill('Second2026')
  await field(phone, '确认密码').fill('Second2026')
  await tap(phone, '提交')
  await onLoginPage(phone)
  await logIn(phone, mobile, 'Second2026')

  await open(phone, '/pages/Login/unsubscribe')
  await tap(phone, '确定注销账户')
  await tap(phone, '立即注销')
  await phone.getByText('请输入验证码').last().waitFor()
  await phone.getByPlaceholder('请输入验证码').fill(await getSmsCode(phone))
  await tap(phone, '立即注销')
  await tap(phone, '确定')
  await phone.getByText('注销成功!').waitFor()
  await tap(phone, '确定')
  await onLoginPage(phone)
  expect(await field(phone, '手机号码').inputValue()).toBe('')

  await field(phone, '手机号码').fill(mobile)
  await field(phone, '登录密码').fill('Second2026')
  await phone.getByRole('checkbox').click()
  await tap(phone, '登录')
  await phone.getByText('账号或密码错误').waitFor()
})

test('a user moves to another number, and sets a new password under it', async () => {
  const mobile = '13922223333'
  const phone = await app.phone('13800000007')
  const codeButtons = phone.locator('.code-button')

  await open(phone, '/pages/Home/UpdatePhone')
  await field(phone, '新手机号').fill(mobile)
  await codeButtons.last().click()
  await phone.getByText('验证码错误或已失效').waitFor()
  await field(phone, '验证码').fill(await getSmsCode(phone, codeButtons.first()))
  const newCode = await getSmsCode(phone, codeButtons.last())
  await field(phone, '新手机号的验证码').focus()
  // The keyboard takes the lower half and must leave the button in view.
  await phone.setViewportSize({ width: 390, height: 460 })
  const button = phone.getByRole('button', { name: '提交' })
  await expect.poll(() => button.evaluate((it) => it.getBoundingClientRect().bottom)).toBeLessThan(460)
  await field(phone, '新手机号的验证码').fill(newCode)
  await button.click()
  await onLoginPage(phone)

  await field(phone, '手机号码').fill(mobile)
  await tap(phone, '忘记密码')
  await field(phone, '手机验证码').fill(await getSmsCode(phone))
  await field(phone, '新密码').fill('Third2026')
  await tap(phone, '提交')
  await onLoginPage(phone)
  await logIn(phone, mobile, 'Third2026')
})

test('a piece beside the gap passes nobody and brings a new puzzle', async () => {
  const phone = await app.phone()
  await tap(phone, '验证码登录')
  await field(phone, '手机号码').fill('13800000001')
  await tap(phone, '获取验证码')
  const picture = phone.locator('.verify-check img').first()
  const first = await picture.getAttribute('src')
  await phone.getByText('加载中').waitFor({ state: 'hidden' })
  await phone.locator('.verify-check .block').click()
  await phone.getByText('滑动超时，验证失败，加快速度试一下吧!').waitFor()
  await expect.poll(() => picture.getAttribute('src'), { timeout: 5000 }).not.toBe(first)
  await tap(phone, '关闭')
  await expect.poll(() => phone.getByRole('button', { name: '获取验证码' }).isEnabled()).toBe(true)
})
