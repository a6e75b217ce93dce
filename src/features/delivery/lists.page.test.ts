import { expect, test } from 'vitest'
import { BILL, ORDER } from '@/util/statuses'
import { yuan } from '../../util/facts'
import { startApp } from '../../../tests/memory'

const [buyer, seller] = ['13800000001', '13800000002']

test('a buyer unfolds the goods of a pick-up bill and takes it back; the seller sees that', async () => {
  const app = await startApp(buyer)
  const { orders } = await import('../../../server/orders')
  const isHis = (bill: (typeof orders)[number]['bills'][number]) => bill.deliveryStatus === BILL.open && bill.side === 0
  const order = orders.find(
    ({ lockStatus, orderStatus, parties, bills }) =>
      !lockStatus && orderStatus === ORDER.unshipped && parties[0].companyId === 101 && parties[1].companyId === 102 && bills.some(isHis),
  )!
  const bill = order.bills.find(isHis)!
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
  const { orders } = await import('../../../server/orders')
  const isOpen = ({ side, deliveryStatus, lines }: (typeof orders)[number]['bills'][number]) => side === 1 && deliveryStatus === BILL.open && !lines[0]!.shipment
  const bill = orders.flatMap(({ lockStatus, parties, bills }) => (!lockStatus && parties[1].companyId === 102 ? bills : [])).find(isOpen)!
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
  const { orders } = await import('../../../server/orders')
  const order = orders.find(({ parties, settlements, receipts }) => parties[0].companyId === 101 && settlements.length > 0 && receipts.length > 0)!
  await app.tap('筛选')
  await app.fill('订单编号', order.orderCode)
  await app.tap('查询')
  await app.until(() => expect(app.rows()).toHaveLength(order.receipts.length))
  await app.tap('签收详情')
  await app.tap(order.settlements[0]!.settlementNo)
  await app.shows('pages/buyerCenter/settlementMange/detail')
  const sum = order.settlements[0]!.lines.reduce((total, { settleAmount }) => total + Number(settleAmount), 0)
  await app.sees(`结算总金额： ${yuan(sum)}`)
})
