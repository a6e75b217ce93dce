/*
 * Walks a breach and a complaint from the order to the server and back, once for each side. The
 * server's own order is checked beside the page, and a double tap or a broken connection is put in
 * the way of sending.
 */
import { expect, test } from 'vitest'
import { startApp } from '../../../tests/memory'

const accounts = ['13800000001', '13800000002'] as const
const evidence = () => new File(['evidence'], 'weighbridge.jpg', { type: 'image/jpeg' })

test.each([0, 1] as const)('a breach that side %i declares names its kind, its reason and evidence, and leads out of the list', async (side) => {
  const app = await startApp(accounts[side])
  const { mixedGoods: order } = (await import('../../../server/order/seeds')).seededOrders
  await app.open('pages/sellerCenter/orderManage/index', { orderUserType: side, tabIndex: 3 })
  // Each try scrolls to the end again before it looks, since the order may stand further down the
  // list.
  await app.until(() => (app.scrollToEnd(), expect(app.text()).toContain(order.orderCode)))
  await app.tap('发起违约', order.orderCode)
  await app.shows('pages/sellerCenter/breach')

  // An empty form names all three faults at once.
  await app.tap('提交')
  for (const fault of ['请选择违约类型', '请输入1-500字', '请上传图片证据']) await app.sees(fault)
  await app.choose('请选择违约类型', '提供虚假信息')
  await app.fill('违约原因', '磅单与实物不符')
  await app.pick('上传图片', evidence())
  // Going back from a filled form asks first; the entries must survive the choice to stay.
  app.back()
  await app.tap('继续填写')
  const mend = app.disturb('mounted_order_breach')
  await app.tap('提交')
  await app.sees('网络错误')
  mend()
  // After the network error the page asks before it sends again.
  await app.doubleTap('提交')
  await app.tap('再次提交')
  await app.sees('发起违约成功')
  await app.shows('pages/Home/index')
  expect(order).toMatchObject({ orderStatus: 7, breach: { side, reason: '磅单与实物不符', files: [{}] } })

  await app.open('pages/sellerCenter/orderManage/index', { orderUserType: side, tabIndex: 3 })
  await app.until(() => (app.scrollToEnd(), expect(app.text()).toContain(order.orderCode)))
  await app.tap('撤销违约', order.orderCode)
  await app.tap('确定')
  await app.sees('撤销违约成功')
  // Revoking the breach takes the order from status 7 back to 3.
  expect(order.orderStatus).toBe(3)
})

test.each([
  [0, '常州瑞丰废旧物资有限公司'],
  [1, '苏州恒澄金属再生有限公司'],
] as const)('side %i complains of %s from the order, and comes back to it', async (side, company) => {
  const app = await startApp(accounts[side])
  const { toSeller: order } = (await import('../../../server/order/seeds')).seededOrders
  await app.open('pages/sellerCenter/orderManage/detail', { id: order.orderId, orderUserType: side })
  await app.tap('投诉')
  await app.shows('pages/sellerCenter/orderManage/components/complain')
  await app.sees(company)
  await app.fill('投诉内容', '少发一车')
  await app.tap('提交')
  await app.sees('请上传图片证据')
  await app.pick('上传图片', evidence())
  // The reply is held back while the server has already logged the complaint, so the user leaves
  // the page before he hears of it. The success must still be told, on the order he came from.
  const letGo = app.hold('save_complainant_records')
  await app.doubleTap('提交')
  await app.until(() => expect(order.log[0]).toMatchObject({ businessName: '投诉' }))
  app.back()
  letGo()
  await app.sees('投诉提交成功')
  expect(await app.shows('pages/sellerCenter/orderManage/detail')).toEqual({ id: String(order.orderId), orderUserType: String(side) })
  // The double tap sent one complaint.
  expect(app.sent.filter((command) => command === 'save_complainant_records')).toHaveLength(1)
})
