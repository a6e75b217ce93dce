import { expect, test } from 'vitest'
import { open, openApp } from './app'
import { entryPage, pagePaths } from '../src/shell/pageTable'
import { isTabPath } from '../src/shell/tabBar'

const app = openApp()

test('every page opens by its address and leaves the console clean', async () => {
  const phone = await app.phone('13800000001')
  // The login pages let a user with a session pass.
  for (const path of pagePaths.filter((page) => page !== entryPage && page !== 'pages/Login/VfLogin')) {
    await open(phone, path, '?id=1&orderUserType=0')
    await phone.locator(`[data-page="${path}"] .page-body > *`).first().waitFor({ state: 'attached' })
    // A tab closes the pages above it, whatever they ask.
    if (!isTabPath(path)) await open(phone, 'pages/Home/index')
  }
})

test('pages look the same after a picture was looked at', async () => {
  const phone = await app.phone('13800000004')
  await open(phone, 'pages/carManage/index')
  await phone.getByText('点此展开数据').first().click()
  const picture = phone.getByRole('button', { name: /^查看/ }).first()
  // From here on a tap needn't scroll.
  await picture.scrollIntoViewIfNeeded()
  const places = () => phone.locator('.page:visible *').evaluateAll((parts) => parts.map((part) => JSON.stringify(part.getBoundingClientRect())))
  const before = await places()
  await picture.click()
  await phone.locator('.van-image-preview__close-icon').click()
  await phone.locator('.van-image-preview').waitFor({ state: 'hidden' })
  expect(await places()).toEqual(before)
})

test('what a card unfolds shows, also when its head is above the screen', async () => {
  const phone = await app.phone('13800000004')
  await open(phone, 'pages/carManage/index')
  const toggle = phone.getByRole('button', { name: '点此展开数据' }).nth(1)
  await toggle.evaluate((it) => it.scrollIntoView({ block: 'start' }))
  const place = () =>
    phone
      .locator('.fold-toggle')
      .nth(1)
      .evaluate((it) => it.getBoundingClientRect().top)
  const before = await place()
  await toggle.click()
  await phone.getByText('点此收起数据').waitFor()
  // Its facts take the place where it was.
  expect(await place()).toBeGreaterThan(before + 100)
})

test('what is wrong far down a long form comes into view', async () => {
  const phone = await app.phone('13800000001')
  await phone.route('**/platform/api', async (route) => {
    if (route.request().postDataJSON().command !== 'query_receipt_price') return route.continue()
    const body = await (await route.fetch()).json()
    const [row] = body.data.data
    body.data.data = Array.from({ length: 60 }, (_, at) => ({ ...row, id: at + 1, spec: at === 50 ? '' : row.spec }))
    return route.fulfill({ json: body })
  })
  await open(phone, 'pages/sellerCenter/shopManage/maintainPrice', '?shopId=501')
  await phone.getByRole('button', { name: '提交', exact: true }).click()
  const fault = phone.getByText('请输入规格')
  await fault.waitFor({ state: 'attached' })
  const place = await fault.evaluate((it) => new Promise((resolve) => requestAnimationFrame(() => resolve(it.getBoundingClientRect().top))))
  expect(place).toBeGreaterThan(100)
  expect(place).toBeLessThan(700)
})

test('a sum that is too wide for a small screen fills its line, also where nothing moves', async () => {
  const phone = await app.phone('13800000001')
  await phone.emulateMedia({ reducedMotion: 'reduce' })
  await phone.setViewportSize({ width: 320, height: 640 })
  await open(phone, 'pages/sellerCenter/shopManage/accountInfo')
  const sum = phone.locator('.account-figures strong')
  await expect.poll(() => sum.evaluate((it) => it.style.fontSize)).toMatch(/^2\d\./)
})
