import { expect, test } from 'vitest'
import type { Page } from 'playwright-core'
import { arrive, openApp } from './app'

const app = openApp()

const topOf = (phone: Page, text: string) => phone.getByRole('heading', { name: text }).evaluate((head) => head.getBoundingClientRect().top)

test('a banner opens a web page, whose own steps back come before that of the app', async () => {
  const phone = await app.phone('13800000001')
  await phone.locator('.banner-carousel img').first().click()
  const web = phone.frameLocator('iframe')
  // The second visit takes the place that the first one left in the browser's history.
  for (let visit = 1; visit <= 2; visit++) {
    await web.getByText('查看活动细则').click()
    await web.getByText('以钢厂地磅的净重结算').waitFor()
    await phone.getByRole('button', { name: '返回' }).click()
    await web.getByText('查看活动细则').waitFor()
  }
  await phone.getByRole('button', { name: '返回' }).click()
  await arrive(phone, 'pages/Home/index')
})

test('a card that turns away takes no tap meant for the one before, and nothing turns once the user has touched it', async () => {
  const phone = await app.phone('13800000002')
  await phone.clock.install()
  await phone.reload()
  const carousel = phone.locator('.hot-section', { hasText: '热门拍卖' }).locator('.home-carousel')
  const place = () => carousel.locator('.van-swipe__track').evaluate((track) => track.style.transform)
  await carousel.locator('.hot-card').first().waitFor()

  const before = await place()
  // The clock stands: however slow the machine, the card has just turned.
  await phone.clock.pauseAt((await phone.evaluate(() => Date.now())) + 5500)
  await phone.clock.runFor(100)
  const turned = await place()
  expect(turned).not.toBe(before)
  await carousel.click({ position: { x: 60, y: 60 } })
  await phone.clock.runFor(6000)
  expect(await place()).toBe(turned)
  await phone.clock.resume()
  expect(phone.url()).toContain('pages/Home/index')
  // The browser moves the card by a clock of its own, which may still run.
  await carousel.locator('.van-swipe-item').nth(1).locator('.hot-card').first().click()
  await arrive(phone, 'pages/AuctionCenter/auctionDetail')
})

test('replies that come late move nothing that is being read', async () => {
  const phone = await app.phone('13800000002')
  let release = () => {}
  const held = new Promise<void>((resolve) => (release = resolve))
  await phone.route('**/platform/api', async (route) => {
    const body = route.request().postData() ?? ''
    if (/"(query_ad|company_expire_message)"/.test(body)) await held
    if (body.includes('"query_ad"')) await route.fulfill({ json: { code: 200, mess: '', data: [] } })
    else await route.continue()
  })
  await phone.clock.install()
  await phone.reload()
  await phone.locator('.platform-data').getByText('386.5').waitFor()
  // Long enough on view to be read.
  await phone.clock.fastForward(700)
  const before = await topOf(phone, '平台数据')
  release()
  await phone.locator('.licence').waitFor({ state: 'attached' })
  await expect.poll(() => phone.locator('.banner-carousel').count()).toBe(0)
  expect(await topOf(phone, '平台数据')).toBe(before)
})
