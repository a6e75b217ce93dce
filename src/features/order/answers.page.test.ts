import { expect, test } from 'vitest'
import { startApp } from '../../../tests/memory'

const [buyer, seller] = ['13800000001', '13800000002']

/** The newest order between the two that stands where the test begins. */
async function findOrder(orderStatus: number, orderType: number) {
  const { orders } = await import('../../../server/orders')
  return orders.find((order) => order.orderStatus === orderStatus && order.orderType === orderType && order.parties[0].userId === 1 && order.parties[1].userId === 2)!
}

test('one side photographs the contract, the other agrees, and the order goes on', async () => {
  const app = await startApp(buyer)
  const order = await findOrder(32, 0)
  await app.open('pages/sellerCenter/orderManage/contractUpload', { id: order.orderId, orderUserType: 0 })
  await app.tap('提交')
  await app.sees('请上传合同信息！')
  await app.pick('上传合同', new File(['1'], '第一页.png'), new File(['2'], '第二页.png'))
  await app.until(() => expect(app.text()).toContain('2/10'))
  await app.tap('提交')
  await app.sees('提交成功')
  await app.until(() => expect(order.orderStatus).toBe(34))

  await app.open('pages/sellerCenter/orderManage/detail', { id: order.orderId, orderUserType: 0, tabIndex: 5 })
  await app.sees('其他凭证')
  await app.sees('交易合同')

  await app.logIn(seller)
  await app.open('pages/sellerCenter/orderManage/contractConfirm', { id: order.orderId, orderUserType: 1 })
  await app.tap('同意')
  await app.sees('是否确认同意买家上传的合同信息?')
  await app.tap('确定')
  await app.shows('pages/sellerCenter/orderManage/index')
  expect(order.orderStatus).toBe(3)
})

test.each([
  ['买家订单确认', '订单确认成功', 32, 'pages/sellerCenter/shopManage/performancePayment'],
  ['买家订单拒绝', '订单已拒绝', 99, 'pages/sellerCenter/orderManage/detail'],
] as const)('a large order ends its confirmation by "%s": %s', async (answer, told, status, page) => {
  const app = await startApp(buyer)
  const order = await findOrder(2, 1)
  await app.open('pages/sellerCenter/orderManage/orderConfirm', { id: order.orderId, orderUserType: 0 })
  await app.tap(answer)
  await app.tap('确定')
  await app.sees(told)
  await app.shows(page)
  expect(order.orderStatus).toBe(status)
})

test('a seller enters an order by hand and finds it as he wrote it', async () => {
  const app = await startApp(seller)
  await app.open('pages/market/CreateContract', { orderUserType: 1 })
  await app.fill('买家名称', '宜兴建华铸造厂')
  await app.fill('联系方式', '13912345678')
  await app.choose('请选择品名', '重型折旧废钢')
  await app.fill('规格', '厚≥6mm')
  await app.choose('选择卖家料场', '瑞丰汾湖料场')
  await app.fill('买家料场', '熔炼一车间')
  await app.fill('收货地', '宜兴市工业路3号')
  await app.fill('重量', '2.5')
  await app.fill('销售单价', '2100')
  expect(app.value('销售金额')).toBe('5250.00')
  await app.tap('确认')
  await app.tap('确定')
  await app.shows('pages/sellerCenter/orderManage/detail')
  await app.sees('宜兴建华铸造厂')
  await app.sees('5,250.00元')
})
