import { expect, test } from 'vitest'
import { startApp } from '../../../tests/memory'

const evidence = () => new File(['evidence'], 'weighbridge.jpg', { type: 'image/jpeg' })

test('a breach names its kind, its reason and evidence, and leads out of the list that it began on', async () => {
  const app = await startApp('13800000002')
  const { orders } = await import('../../../server/orders')
  const order = orders.find(({ orderStatus, orderType, parties }) => orderStatus === 3 && orderType === 0 && parties[1].userId === 2)!
  await app.open('pages/sellerCenter/orderManage/index', { orderUserType: 1, tabIndex: 3 })
  await app.until(() => (app.scrollToEnd(), expect(app.text()).toContain(order.orderCode)))
  await app.tap('发起违约', order.orderCode)
  await app.shows('pages/sellerCenter/breach')

  await app.tap('提交')
  for (const fault of ['请选择违约类型', '请输入1-500字', '请上传图片证据']) await app.sees(fault)
  await app.choose('请选择违约类型', '未按合同约定付款')
  await app.fill('违约原因', '货款逾期 12 天')
  await app.pick('上传图片', evidence())
  await app.tap('提交')
  await app.sees('发起违约成功')
  await app.shows('pages/Home/index')
  expect(order).toMatchObject({ orderStatus: 7, breach: { side: 1, reason: '货款逾期 12 天' } })
})

test('a complaint shows whom it is about, and leads to the order', async () => {
  const app = await startApp('13800000001')
  const { orders } = await import('../../../server/orders')
  const { orderId } = orders.find(({ parties }) => parties[0].userId === 1)!
  const about = { orderUserType: 0, id: orderId, companyName: '常州瑞丰废旧物资有限公司', orderCode: 'DD1' }
  await app.open('pages/sellerCenter/orderManage/components/complain', about)
  await app.sees('常州瑞丰废旧物资有限公司')
  await app.fill('投诉内容', '少发一车')
  await app.tap('提交')
  await app.sees('请上传图片证据')
  await app.pick('上传图片', evidence())
  await app.tap('提交')
  await app.sees('投诉提交成功')
  expect(await app.shows('pages/sellerCenter/orderManage/detail')).toEqual({ id: String(orderId), orderUserType: '0' })
})
