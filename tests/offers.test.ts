import { expect, test } from 'vitest'
import type { Page } from 'playwright-core'
import { openApp } from './app'

const app = openApp()

/** The commands whose names match, in the order in which they are sent. */
function watchCommands(phone: Page, names: RegExp): string[] {
  const sent: string[] = []
  phone.on('request', (request) => {
    const name = /"command":"(\w+)"/.exec(request.postData() ?? '')?.[1]
    if (name && names.test(name)) sent.push(name)
  })
  return sent
}

test('a buyer buys at once: the order stands, its weight is taken, and a large one leads to the bond', async () => {
  const phone = await app.phone('13800000001')
  const tab = (name: string) => phone.locator('.tab-bar').getByText(name)
  const waiting = phone.getByRole('button', { name: '待确认' })
  const card = phone.locator('.resource-card:visible', { hasText: '苏州运河边再生资源有限公司' }).first()
  const order = async (weight: number) => {
    await card.getByRole('button', { name: '立即购买' }).click()
    await phone.getByLabel('重量：').fill(String(weight))
    await phone.getByRole('button', { name: '选择买家料场' }).dblclick()
    await phone.getByRole('button', { name: '恒澄胥口堆场' }).click()
    expect(await phone.getByLabel('收货地：').inputValue()).toBe('江苏省苏州市吴中区胥口镇茅澄路215号3号门')
    await phone.getByRole('button', { name: '立即下单' }).click()
    await phone.getByRole('button', { name: '确定' }).dblclick()
  }

  await tab('我的').click()
  await expect.poll(() => waiting.innerText()).toMatch(/\d/)
  const before = Number.parseInt(await waiting.innerText())
  await tab('资源商城').click()
  const [stock = ''] = /[\d.]+(?=吨)/.exec(await card.innerText()) ?? []
  await order(10)
  await phone.getByText('提交成功').waitFor()
  await tab('我的').click()
  await expect.poll(() => waiting.innerText()).toContain(String(before + 1))

  await tab('资源商城').click()
  await order(Number(stock))
  await phone.getByText(`剩余可交易量为${Number(stock) - 10}吨`).waitFor()
  await phone.getByLabel('重量：').fill(String(Number(stock) - 10))
  await phone.getByRole('button', { name: '立即下单' }).click()
  await phone.getByRole('button', { name: '确定' }).click()
  await expect.poll(() => phone.url()).toContain('performancePayment?from=ImmediateOrder')
  await phone.goBack()
  await card.waitFor()
})

test('a natural person supplies against a demand once the consent has been read', async () => {
  const phone = await app.phone('13800000007')
  const sent = watchCommands(phone, /submit|check_(immediate|reverse)/)
  await phone.getByRole('button', { name: '采购中心' }).click()
  await phone.locator('.resource-card', { hasText: '苏州恒澄金属再生有限公司' }).first().getByRole('button', { name: '立即供货' }).click()
  await phone.getByLabel('供货重量：').fill('12.5')
  await phone.getByRole('button', { name: '提交报价' }).click()
  await phone.getByText('请输入发货地').waitFor()
  await phone.getByLabel('卖家料场：').fill('自家场地')
  await phone.getByLabel('发货地：').fill('太仓市浏澄村12组')
  await phone.getByRole('button', { name: '提交报价' }).click()
  await phone.getByRole('button', { name: '确定' }).click()
  await phone.getByText('反向开票和代办税费同意证明').waitFor()
  expect(sent).toEqual(['check_reverse_invoice', 'check_reverse_invoice'])
  await phone.getByRole('button', { name: '同意并继续', exact: true }).click()
  await phone.getByText('提交成功').waitFor()
  expect(sent.slice(2)).toEqual(['check_immediate_supply', 'resource_submit'])
  await phone.locator('.resource-card:visible').first().waitFor()
})
