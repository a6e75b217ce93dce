import { expect, test } from 'vitest'
import { arrive, openApp } from './app'

const app = openApp()

test('a list keeps its place while the buyer looks elsewhere, and a tap calls the seller', async () => {
  const phone = await app.phone('13800000001')
  const devTools = await phone.context().newCDPSession(phone)
  const called: string[] = []
  await devTools.send('Page.enable')
  devTools.on('Page.frameRequestedNavigation', ({ url }) => called.push(url))

  const tab = (name: string) => phone.locator('.tab-bar').getByText(name).click()
  const list = phone.locator('[data-page="pages/Shop/index"] .page-body')
  const place = () => list.evaluate((body) => body.scrollTop)
  // The mall asks for what lies in the user's city, and asks anew when it learns that late.
  await phone.getByRole('button', { name: '苏州市' }).waitFor()
  await tab('资源商城')
  await phone.locator('.resource-card:visible').nth(9).waitFor()
  await list.evaluate((body) => (body.scrollTop = 1500))
  await phone.locator('.resource-card:visible').nth(10).waitFor()
  const before = await place()
  await tab('采购中心')
  await phone.getByRole('button', { name: '立即供货' }).first().waitFor()
  await tab('资源商城')
  await arrive(phone, 'pages/Shop/index')
  await phone.waitForLoadState('networkidle')
  expect(await place()).toBe(before)

  await phone.locator('.resource-card:visible').first().click()
  // Last of all: the browser asks then which program makes calls, and takes no more taps.
  const number = phone.getByText(/^1380000\d{4}$/).last()
  await number.click()
  await expect.poll(() => called).toEqual([`tel:${await number.innerText()}`])
})
