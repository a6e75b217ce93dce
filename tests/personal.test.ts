import { expect, test } from 'vitest'
import { openApp } from './app'

const app = openApp()

test('an administrator sees what waits, switches centres and decides a request', async () => {
  const phone = await app.phone('13800000001')
  await phone.locator('.tab-bar').getByText('我的').click()
  const waiting = phone.getByRole('button', { name: '待确认' })
  await expect.poll(() => waiting.innerText()).toMatch(/\d/)
  const asBuyer = await waiting.innerText()

  await phone.getByRole('tab', { name: '卖家中心' }).click()
  await expect.poll(() => waiting.innerText()).not.toBe(asBuyer)
  await waiting.click()
  await expect.poll(() => phone.url()).toContain('orderManage/index?tabIndex=1&orderUserType=1')
  await phone.goBack()

  await phone.getByRole('button', { name: '审核列表' }).click()
  const request = phone.locator('article', { hasText: '少发重型废钢 11 吨' })
  await request.getByRole('button', { name: '通过' }).click()
  await phone.getByText('是否通过审核？').waitFor()
  await phone.getByRole('button', { name: '确定' }).click()
  await phone.getByText('审批成功').waitFor()
  await expect.poll(() => request.count()).toBe(0)
  await phone.getByRole('tab', { name: '已审核' }).click()
  await request.getByText('审批通过').waitFor()
})

test('an uncertified person sees little, and may not open the company certification', async () => {
  const phone = await app.phone('13800000008')
  await phone.goto(`${app.address()}#/pages/Home/My`)
  await phone.getByText('企业认证').click()
  await phone.getByText('该会员没有操作权限!').waitFor()
  expect(await phone.getByRole('tab').count()).toBe(0)
  expect(await phone.getByText('我的订单').count()).toBe(0)
})

test('a profile that comes after the logout writes nothing', async () => {
  const phone = await app.phone('13800000001')
  let release = () => {}
  const held = new Promise<void>((resolve) => (release = resolve))
  await phone.route('**/platform/api', async (route) => {
    if (route.request().postData()?.includes('"user_detail"')) await held
    await route.continue()
  })
  const asked = phone.waitForRequest((request) => request.postData()?.includes('"user_detail"') ?? false)
  await phone.locator('.tab-bar').getByText('我的').click()
  const reply = (await asked).response()
  await phone.evaluate(() => localStorage.clear())
  release()
  await (await reply)?.finished()
  await phone.getByText('周建国').waitFor()
  expect(await phone.evaluate(() => localStorage.getItem('userInfo'))).toBeNull()
})
