import { expect, test } from 'vitest'
import { startApp } from '../../../tests/memory'

const [yard, baler, wharf] = ['苏州运河边再生资源有限公司', '常州瑞丰废旧物资有限公司', '唐山冀澄炉料有限公司'] as const

test('goods of two sellers become orders and leave the cart; what another buyer took meanwhile, or the seller deleted, cannot be bought', async () => {
  const app = await startApp('13800000001')
  const { findMember } = await import('../../../server/members')
  const { findResource, orderFrom, resources } = await import('../../../server/market')
  const { orders } = await import('../../../server/orders')
  const order = async () => {
    await app.tap('去下单')
    await app.shows('pages/market/ConfirmOrder')
    await app.tap('确认开单')
    await app.tap('确定')
  }

  for (const id of [1010, 1002, 1004, 1007]) {
    await app.open('pages/ShopCenter/resourceDetail', { id, type: 2 })
    await app.tap('加入购物车')
    await app.sees('加入购物车成功')
  }
  orderFrom(findResource(1002), findMember('13800000003')!, { weight: 40 })
  const deleted = findResource(1010)
  deleted.status = 0
  resources.splice(resources.indexOf(deleted), 1)
  const before = orders.length

  await app.open('pages/market/Cart')
  await app.sees('购物车(4)')
  await expect(app.tap(yard)).rejects.toThrow('An enabled')

  await app.tap(baler)
  await app.sees('重量不能为空!')
  expect(app.text('.entries > :has([placeholder=重量])')).toContain('重量不能为空!')
  await app.fill('重量', '12.5', baler)
  await app.tap(wharf)
  await app.fill('重量', '50', wharf)
  await app.tap('去下单')
  await app.sees('请勾选卖方名称、税率、提货方式相同的物资明细!')
  await app.tap(baler)

  // 50 tons of heavy scrap ask for a bond; back from its page, the cart is without them, and the rest is as it was left.
  await order()
  expect(await app.shows('pages/sellerCenter/shopManage/performancePayment')).toEqual({ from: 'cart' })
  await app.sees('账户可用余额')
  app.back()
  await app.tap('离开')
  await app.sees('购物车(3)')
  expect(app.value('重量', baler)).toBe('12.5')

  await app.tap(baler)
  await order()
  await app.sees('下单成功,即将返回首页...')
  await app.shows('pages/Home/index')
  expect(orders.length - before).toBe(2)

  await app.open('pages/market/Cart')
  await app.tap('清空失效资源')
  await app.sees('购物车(0)')
})

test('the cart is not ordered again unasked when the reply was lost; a bond of "0" is none', async () => {
  const app = await startApp('13800000001')
  await app.open('pages/ShopCenter/resourceDetail', { id: 1004, type: 2 })
  await app.tap('加入购物车')
  await app.sees('加入购物车成功')
  await app.open('pages/market/Cart')
  await app.tap(baler)
  await app.fill('重量', '12.5')
  await app.tap('去下单')
  const mend = app.disturb('shopping_cart_submit')
  await app.tap('确认开单')
  await app.tap('确定')
  await app.sees('网络错误')
  mend()
  app.disturb('shopping_cart_submit', { code: 200, data: { amt: '0' as unknown as number, resourceCodeList: [] } })
  await app.tap('确认开单')
  await app.tap('再次提交')
  await app.sees('下单成功')
  await app.shows('pages/Home/index')
})

test('a number of pieces that others have bought meanwhile can be taken back, and the weight is ordered without', async () => {
  const app = await startApp('13800000006')
  const { findMember } = await import('../../../server/members')
  const { orderFrom, resources } = await import('../../../server/market')
  await app.open('pages/market/Cart')
  await app.fill('数量', '2', baler)
  await app.fill('重量', '12.5', baler)
  await app.tap(baler)
  const baled = resources.find(({ companyId, num }) => companyId === 102 && num)!
  orderFrom(baled, findMember('13800000003')!, { weight: 10, num: baled.num })
  await app.tap('去下单')
  await app.shows('pages/market/ConfirmOrder')
  app.back()
  await app.sees('最大数量不能超过0')
  await app.fill('数量', '', baler)
  await app.tap('去下单')
  await app.shows('pages/market/ConfirmOrder')
})
