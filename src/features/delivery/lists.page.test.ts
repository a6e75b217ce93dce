import { expect, test } from 'vitest'
import { BILL } from '@/util/statuses'
import { startApp } from '../../../tests/memory'

const [buyer, seller] = ['13800000001', '13800000002']

test('a buyer unfolds the goods of a pick-up bill and takes it back; the seller sees that', async () => {
  const app = await startApp(buyer)
  const { pickUpBooked: order } = (await import('../../../server/order/seeds')).seededOrders
  const bill = order.bills[0]!
  await app.open('pages/buyerCenter/pickUpManage/index', { orderUserType: 0 })
  await app.tap('点此展开数据', bill.deliveryNo)
  await app.sees(order.lines[0]!.spec)
  const letGo = app.disturb('cancel_delivery')
  for (const told of ['网络错误', '作废成功']) {
    await app.tap('作废', bill.deliveryNo)
    await app.doubleTap('确定')
    await app.sees(told)
    letGo()
  }
  await app.until(() => expect(app.rows().find((row) => row.includes(bill.deliveryNo))).toContain('已作废'))

  await app.logIn(seller)
  await app.open('pages/sellerCenter/pickUpManage/index', { orderUserType: 1 })
  await app.tap('提单详情', bill.deliveryNo)
  await app.shows('pages/sellerCenter/pickUpManage/detail')
  await app.sees(bill.deliveryNo)
})

test('who takes a bill back while a colleague ships on it is told first', async () => {
  const app = await startApp('13800000012')
  const { deliveryBooked } = (await import('../../../server/order/seeds')).seededOrders
  const bill = deliveryBooked.bills.find(({ deliveryStatus }) => deliveryStatus === BILL.open)!
  await app.open('pages/sellerCenter/pickUpManage/index', { orderUserType: 1 })
  await app.tap('作废', bill.deliveryNo)
  await app.sees('是否作废该提单？')
  bill.lines[0]!.shipment = { num: 1, tareWeight: 15, grossWeight: 49.55, weight: 34.55 }
  await app.tap('确定')
  await app.sees('内容已变更：发货重量 34.5500吨')
  expect(bill.deliveryStatus).toBe(0)
})

test('a settled receipt leads to its settlement; the filter asks for signed and voided ones by itself', async () => {
  const app = await startApp(buyer)
  await app.open('pages/buyerCenter/signManage/index', { orderUserType: 0 })
  const { settledByBuyer: order } = (await import('../../../server/order/seeds')).seededOrders
  await app.tap('筛选')
  await app.fill('订单编号', order.orderCode)
  await app.tap('查询')
  await app.until(() => expect(app.rows()).toHaveLength(order.receipts.length))
  await app.tap('签收详情')
  const { settlementNo } = order.settlements[0]!
  await app.tap(settlementNo)
  await app.shows('pages/buyerCenter/settlementMange/detail')
  await app.sees(`结算编号： ${settlementNo}`)
})
