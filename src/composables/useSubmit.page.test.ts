import { expect, onTestFinished, test } from 'vitest'
import { startApp } from '../../tests/memory'

async function orderScrap(fault: 'hold' | 'disturb' = 'hold') {
  const app = await startApp('13800000001')
  const { orders } = await import('../../server/orders')
  const before = orders.length
  async function fill() {
    await app.open('pages/market/ImmediateOrder', { id: 1002 })
    await app.fill('重量', '12.5')
    await app.choose('选择买家料场', '恒澄胥口堆场')
    await app.tap('立即下单')
  }
  await fill()
  const letGo = app[fault]('resource_submit')
  await app.tap('确定')
  await app.until(() => expect(app.sent).toContain('resource_submit'))
  return { app, fill, letGo, made: () => orders.length - before }
}

test('a form whose order is on its way is not left, and orders once', async () => {
  const { app, letGo, made } = await orderScrap()
  app.back()
  await app.shows('pages/market/ImmediateOrder')
  letGo()
  await app.sees('提交成功')
  await app.shows('pages/Home/index')
  expect(made()).toBe(1)
})

test('an order whose reply was lost is sent again only by whoever wants it twice, also when its page is opened anew', async () => {
  const { app, fill, letGo, made } = await orderScrap('disturb')
  letGo()
  await app.tap('立即下单')
  await app.sees('可能已经成功。请先到列表中核对，是否确认提交?')
  await app.tap('取消')
  await app.pass(100)
  app.back()
  await app.tap('离开')
  await app.shows('pages/Home/index')
  await fill()
  await app.sees('可能已经成功')
  expect(made()).toBe(0)
  await app.tap('再次提交')
  await app.sees('提交成功')
  expect(made()).toBe(1)
  await fill()
  await app.sees('是否确认提交?')
  expect(app.text()).not.toContain('可能已经成功')
})

test('an order goes out though the phone has no room to remember it', async () => {
  const { setItem } = localStorage
  const store = (value: typeof setItem) => Object.defineProperty(localStorage, 'setItem', { value, configurable: true })
  onTestFinished(() => void store(setItem))
  store(() => {
    throw new DOMException('Full', 'QuotaExceededError')
  })
  const { app, letGo, made } = await orderScrap()
  await app.sees('手机存储空间不足')
  letGo()
  await app.tap('确定')
  await app.shows('pages/Home/index')
  expect(made()).toBe(1)
})

test('a form that has ended closes below what was opened meanwhile', async () => {
  const { app, letGo } = await orderScrap()
  letGo()
  await app.sees('提交成功')
  await app.open('pages/Home/MsgList')
  await app.until(() => expect(document.querySelector('[data-page="pages/market/ImmediateOrder"]')).toBeNull())
  await app.shows('pages/Home/MsgList')
  app.back()
  await app.shows('pages/Home/index')
})
