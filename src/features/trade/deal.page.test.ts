import { expect, test } from 'vitest'
import { startApp } from '../../../tests/memory'

test('a buyer buys a part of a listing', async () => {
  const app = await startApp('13800000001')
  await app.open('pages/market/ImmediateOrder', { id: 1002 })
  await app.fill('重量', '12.5')
  await app.choose('选择买家料场', '恒澄胥口堆场')
  await app.tap('立即下单')
  await app.tap('确定')
  await app.sees('提交成功')
  await app.shows('pages/Home/index')

  const { orders } = await import('../../../server/orders')
  expect(orders[0]).toMatchObject({ parties: [{ userId: 1 }, {}], lines: [{ resourceId: 1002, weight: 12.5 }] })
})
