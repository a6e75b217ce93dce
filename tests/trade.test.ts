/*
 * Plays whole deals from the search to the closing notice: a purchase at once and through the
 * cart, an offer against a demand, and an order on a bad network. The small helpers tab, tap and
 * fill find controls by the words a user reads. Each arrive waits for the page that the app should
 * open by itself, before the next step touches it.
 */
import { expect, test } from 'vitest'
import type { Page, Route } from 'playwright-core'
import { arrive, open, openApp } from './app'

const app = openApp()

const tab = (phone: Page, name: string) => phone.locator('.tab-bar').getByText(name).click()
/**
 * Hidden controls with the same name are passed over, and of several visible ones the first is
 * taken. In fill there is no such choice: two visible fields with one label make it fail.
 */
const tap = (phone: Page, name: string) => phone.getByRole('button', { name, exact: true }).locator('visible=true').first().click()
const fill = (phone: Page, label: string, text: string) => phone.getByLabel(label).locator('visible=true').fill(text)

test('a buyer finds scrap, buys a part of it at once and the rest through the cart', async () => {
  const phone = await app.phone('13800000001')
  await tab(phone, '资源商城')
  await phone.getByRole('searchbox').locator('visible=true').fill('重型')
  await phone.getByRole('searchbox').locator('visible=true').press('Enter')
  const cards = phone.locator('.resource-card:visible')
  await expect.poll(async () => (await cards.allTextContents()).every((text) => text.includes('重型'))).toBe(true)

  // A locator, not an element: it is looked up anew at each use, so it still serves after the
  // order has led away and back.
  const card = cards.filter({ hasText: '苏州运河边再生资源有限公司' }).first()
  await card.getByRole('button', { name: '立即购买' }).click()
  await fill(phone, '重量：', '10')
  // Two quick taps must open one list only. With two open, the next line would match two buttons
  // and fail.
  await phone.getByRole('button', { name: '选择买家料场' }).dblclick()
  await phone.getByRole('button', { name: '恒澄胥口堆场' }).click()
  await tap(phone, '立即下单')
  await phone.getByRole('button', { name: '确定' }).dblclick()
  await phone.getByText('提交成功').waitFor()
  await arrive(phone, 'pages/Shop/index')

  await card.getByRole('button', { name: '加入购物车' }).click()
  await phone.getByText('加入购物车成功').waitFor()
  await tap(phone, '购物车')
  await arrive(phone, 'pages/market/Cart')
  await phone.locator('.seller').getByRole('checkbox').first().click()
  await phone.getByPlaceholder('重量').fill('10')
  await tap(phone, '去下单')
  await arrive(phone, 'pages/market/ConfirmOrder')
  await tap(phone, '确认开单')
  await tap(phone, '确定')
  await phone.getByText('下单成功,即将返回首页...').waitFor()
  await arrive(phone, 'pages/Home/index')
})

test('a natural person offers goods against a demand once the consent has been read', async () => {
  const phone = await app.phone('13800000007')
  await tab(phone, '采购中心')
  await phone.locator('.resource-card', { hasText: '苏州恒澄金属再生有限公司' }).first().getByRole('button', { name: '立即供货' }).click()
  await fill(phone, '供货重量：', '12.5')
  await fill(phone, '卖家料场：', '自家场地')
  await fill(phone, '发货地：', '太仓市浏澄村12组')
  await tap(phone, '提交报价')
  await tap(phone, '确定')
  // The consent comes up after the confirmation, and the offer is through only when it has been
  // given.
  await tap(phone, '同意并继续')
  await phone.getByText('提交成功').waitFor()
  await arrive(phone, 'pages/ShopCenter/index')
})

test('an order arrives once: neither late, when the app has given it up, nor again, when its reply is lost', async () => {
  const phone = await app.phone('13800000001')
  // Has to come before the page is opened, so that the app's timers run on the clock that the test
  // moves.
  await phone.clock.install()
  await open(phone, 'pages/market/ImmediateOrder', '?id=1002')
  await fill(phone, '重量：', '12.5')
  await phone.getByRole('button', { name: '选择买家料场' }).click()
  await phone.getByRole('button', { name: '恒澄胥口堆场' }).click()
  const answerAgain = app.loseReplies()
  // Catches the request with the x-connection header and keeps it unanswered, while others go on.
  // The promise hands over its route, so the test can release it later.
  const onItsWay = new Promise<Route>((hold) => phone.route('**/platform/api', (route) => ('x-connection' in route.request().headers() ? hold(route) : route.continue())))
  const order = async () => {
    await tap(phone, '立即下单')
    await phone.getByRole('alertdialog').getByRole('button').last().click()
  }
  await order()
  const late = await onItsWay
  // Lets the app's patience run out without a real minute of waiting.
  await phone.clock.fastForward(60_000)
  await phone.getByText('网络错误').waitFor()
  // Only now does the first order travel on, after the app has reported a network error. The route
  // is then removed, or the second order would be held as well.
  await late.continue()
  await phone.unroute('**/platform/api')

  // Gives the first error notice time to go, as the wait below looks for the same words.
  await phone.clock.fastForward(5000)
  await order()
  await phone.getByText('网络错误').waitFor()
  expect(answerAgain()).toBe(1)
  // Exactly one complaint is due, the one about the lost reply. splice also takes it out of the
  // list, which is left empty.
  expect(phone.complaints.splice(0)).toEqual([expect.stringContaining('ERR_EMPTY_RESPONSE')])
})
