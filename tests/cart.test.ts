import { expect, test } from 'vitest'
import type { Page } from 'playwright-core'
import { openApp } from './app'

const app = openApp()

const open = (phone: Page, path: string) => phone.goto(`${app.address()}#/pages/${path}`)
const press = (phone: Page, name: string) => phone.getByRole('button', { name, exact: true }).locator('visible=true').click()
const seller = (phone: Page, name: string) => phone.locator('.seller', { hasText: name })

async function fillCart(phone: Page, listings: number[]): Promise<void> {
  for (const id of listings) {
    await open(phone, `ShopCenter/resourceDetail?id=${id}&type=2`)
    await press(phone, '加入购物车')
    await phone.getByText('加入购物车成功').waitFor()
  }
  await open(phone, 'market/Cart')
  await phone.getByRole('heading', { name: `购物车(${listings.length})` }).waitFor()
}

async function order(phone: Page, from: string, weight: string): Promise<void> {
  const goods = seller(phone, from)
  await goods.getByRole('checkbox', { name: from }).click()
  await goods.getByPlaceholder('重量').fill(weight)
  await press(phone, '去下单')
  await phone.getByRole('heading', { name: '确认订单' }).waitFor()
  await press(phone, '确认开单')
  await press(phone, '确定')
}

test('goods of two sellers become orders and leave the cart; what another buyer took meanwhile cannot be bought', async () => {
  const [phone, rival] = await Promise.all([app.phone('13800000001'), app.phone('13800000003')])
  const waiting = phone.getByRole('button', { name: '待确认' })
  await phone.locator('.tab-bar').getByText('我的').click()
  await expect.poll(() => waiting.innerText()).toMatch(/\d/)
  const before = Number.parseInt(await waiting.innerText())

  await fillCart(phone, [1002, 1004, 1007])

  await fillCart(rival, [1002])
  await order(rival, '苏州运河边再生资源有限公司', '40')
  await rival.getByText('下单成功,即将返回首页...').waitFor()

  await open(phone, 'Home/index')
  await open(phone, 'market/Cart')
  const gone = seller(phone, '苏州运河边再生资源有限公司')
  await gone.getByText('已售完，不能购买').waitFor()
  expect(await gone.getByRole('checkbox', { disabled: true }).count()).toBe(2)

  const [baler, wharf] = ['常州瑞丰废旧物资有限公司', '唐山冀澄炉料有限公司'] as const
  await seller(phone, baler).getByRole('checkbox', { name: baler }).click()
  await seller(phone, baler).getByText('重量不能为空!').waitFor()
  await seller(phone, baler).getByPlaceholder('重量').fill('12.5')
  await seller(phone, wharf).getByRole('checkbox', { name: wharf }).click()
  await seller(phone, wharf).getByPlaceholder('重量').fill('50')
  await press(phone, '去下单')
  await phone.getByText('请勾选卖方名称、税率、提货方式相同的物资明细!').waitFor()
  await seller(phone, baler).getByRole('checkbox', { name: baler }).click()
  await seller(phone, wharf).getByRole('checkbox', { name: wharf }).click()

  // 50 tons of heavy scrap ask for a bond; back from its page, the cart is without them, and the rest is as it was left.
  await order(phone, wharf, '50')
  await expect.poll(() => phone.url()).toMatch(/performancePayment\?from=cart$/)
  await phone.goBack()
  await phone.getByRole('heading', { name: '购物车(2)' }).waitFor()
  expect(await seller(phone, baler).getByPlaceholder('重量').inputValue()).toBe('12.5')

  await order(phone, baler, '12.5')
  await phone.locator('.tab-bar').getByText('我的').click()
  await expect.poll(() => waiting.innerText()).toContain(String(before + 2))

  await open(phone, 'market/Cart')
  await press(phone, '清空失效资源')
  await phone.getByRole('heading', { name: '购物车(0)' }).waitFor()
})
