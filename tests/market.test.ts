import { expect, test } from 'vitest'
import type { Page } from 'playwright-core'
import { openApp } from './app'

const app = openApp()

const cards = (phone: Page) => phone.locator('.resource-card:visible')
const choose = async (phone: Page, filter: string, entry: string) => {
  await phone.locator('.filters:visible').getByRole('button', { name: filter }).click()
  await phone.locator('.choice-sheet:visible').getByRole('button', { name: entry, exact: true }).click()
}

test('a buyer finds scrap by name, city and price, calls the seller and fills the cart', async () => {
  const phone = await app.phone('13800000001')
  const devTools = await phone.context().newCDPSession(phone)
  const called: string[] = []
  await devTools.send('Page.enable')
  devTools.on('Page.frameRequestedNavigation', ({ url }) => called.push(url))

  await phone.getByRole('button', { name: '资源商城' }).click()
  await phone.getByRole('button', { name: '苏州市' }).waitFor()
  await phone.getByRole('searchbox').locator('visible=true').fill('重型')
  await phone.getByRole('searchbox').locator('visible=true').press('Enter')
  await choose(phone, '苏州市', '唐山市')
  await phone.getByRole('button', { name: '价格' }).click()
  await expect.poll(async () => (await cards(phone).allTextContents()).every((text) => /重型.*唐山市/.test(text))).toBe(true)
  await expect
    .poll(async () => {
      const prices = (await cards(phone).locator('.price b').allTextContents()).map((text) => Number(text.replace(',', '')))
      return prices.length >= 10 && prices.every((price, index) => price >= (prices[index - 1] ?? 0))
    })
    .toBe(true)

  const card = cards(phone).first()
  await card.getByRole('button', { name: '加入购物车' }).click()
  await phone.getByText('加入购物车成功').waitFor()
  await expect.poll(() => phone.getByRole('button', { name: '购物车', exact: true }).locator('visible=true').innerText()).toBe('1')

  await card.click()
  await phone.getByRole('heading', { name: '资源详情' }).waitFor()
  await phone.getByText('卖家信息').waitFor()

  // Last of all: the browser asks then which program makes calls, and takes no more taps.
  await phone.getByText('13800001080').click()
  await expect.poll(() => called).toEqual(['tel:13800001080'])
})

test('a keyword follows the search to the other market, and the lists keep their place', async () => {
  const phone = await app.phone('13800000001')
  const place = () => phone.locator('.page:visible .page-body').evaluate((body) => body.scrollTop)
  await phone.getByRole('button', { name: '资源商城' }).click()
  await cards(phone).first().waitFor()
  await phone.getByRole('button', { name: '商品', exact: true }).click()
  await phone.locator('.choice-sheet:visible').getByRole('button', { name: '求购' }).click()
  await phone.getByRole('searchbox').locator('visible=true').fill('重型')
  await phone.getByRole('button', { name: '搜索', exact: true }).locator('visible=true').click()
  await phone.getByRole('button', { name: '立即供货' }).first().waitFor()
  expect(await cards(phone).locator('h3').allTextContents()).toContain('重型折旧废钢')
  expect(new Set(await cards(phone).locator('h3').allTextContents()).size).toBe(1)

  await phone.getByRole('button', { name: '资源商城' }).click()
  await expect.poll(() => phone.getByRole('searchbox').locator('visible=true').inputValue()).toBe('重型')
  await expect.poll(async () => new Set(await cards(phone).locator('h3').allTextContents()).size).toBe(1)
  await phone.locator('.page:visible .page-body').evaluate((body) => (body.scrollTop = 1500))
  await expect.poll(() => cards(phone).count()).toBeGreaterThan(10)
  const before = await place()
  await phone.getByRole('button', { name: '采购中心' }).click()
  await phone.getByRole('button', { name: '资源商城' }).click()
  await phone.waitForLoadState('networkidle')
  expect(await place()).toBe(before)
})

test.each([
  ['苏州恒澄金属再生有限公司', 'signed', /resourceSubmit\?id=\d+&type=list/],
  ['苏州沙澄特钢有限公司', 'being signed', null],
  ['苏州运河边再生资源有限公司', 'none', /contractManage\/index\?templeteType=30&buzId=\d+&contractType=30&companyName=.+&buzNo=FXKP/],
])('a natural person supplies %s as far as the agreement allows: %s', async (buyer, state, leadsTo) => {
  const phone = await app.phone('13800000007')
  await phone.getByRole('button', { name: '采购中心' }).click()
  await phone.locator('.resource-card', { hasText: buyer }).first().getByRole('button', { name: '立即供货' }).click()
  if (!leadsTo) return phone.getByText('存在签署中的同意反向开票协议，请签署后再执行此操作。').waitFor()
  if (state === 'none') await phone.getByRole('button', { name: '去签署' }).click()
  await expect.poll(() => phone.url()).toMatch(leadsTo)
})
