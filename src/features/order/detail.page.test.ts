/*
 * Drives the order's detail page through an app in memory. Each test opens the page at a tab by
 * `tabIndex`, acts as one account, and then looks at the page, at the commands sent or at the
 * seeded order itself. The seeded order has to be the object that the server changes, since its
 * files are read again after each upload.
 */
import { expect, test } from 'vitest'
import { startApp } from '../../../tests/memory'

const detail = 'pages/sellerCenter/orderManage/detail'
const photo = () => new File(['x'], 'x.png')

// The first word stands under the basic information; the other two are tabs whose names depend on
// the side, and are tapped below.
test.each([
  [0, '13800000001', ['卖家名称：', '签收信息', '付款信息']],
  [1, '13800000002', ['买家名称：', '发货信息', '收款信息']],
] as const)('side %i reads every part of an order, each anew', async (side, account, words) => {
  const app = await startApp(account)
  const { done: order } = (await import('../../../server/order/seeds')).seededOrders
  await app.open(detail, { id: order.orderId, orderUserType: side, tabIndex: 8 })
  await app.sees('提交订单')
  await app.tap('基本信息')
  for (const word of words) await app.sees(word)
  for (const [tab, text] of [
    [words[1], '提货单号：'],
    [words[2], '履约金金额（元）：'],
    ['结算信息', '结算单号：'],
    ['发票信息', '发票号码：'],
    ['附件信息', '签收凭证'],
    ['物流信息', '起始运输时间：'],
    ['变更记录', '暂无数据'],
  ] as const) {
    await app.tap(tab)
    await app.sees(text)
  }
  // The loop has opened this tab once already. Opening it again must ask the server again, hence
  // two queries.
  await app.tap('结算信息')
  await app.sees('结算单号：')
  expect(app.sent.filter((command) => command === 'query_settlement_detail')).toHaveLength(2)
})

test('photos that the order refused go along with the next ones, and can be taken away', async () => {
  const app = await startApp('13800000001')
  const { unshipped: order } = (await import('../../../server/order/seeds')).seededOrders
  await app.open(detail, { id: order.orderId, orderUserType: 0, tabIndex: 5 })
  // The order refuses the photo until `accept` is called. The refused one then joins the next two,
  // which makes one group of three.
  const accept = app.disturb('order_upload_files', { code: 500, mess: '服务繁忙' })
  await app.pick('上传附件', photo())
  await app.until(() => expect(app.sent).toContain('order_upload_files'))
  accept()
  await app.pick('上传附件', photo(), photo())
  await app.until(() => expect(order.files).toMatchObject([[{}, {}, {}]]))
  // Those whose reply was lost are there, and go along with nothing.
  app.lose('order_upload_files')
  // Here the server keeps the photo but its reply is lost. The page must show it as a second group
  // before the next pick; that pick then adds a group of one, not two.
  await app.pick('上传附件', photo())
  await app.until(() => expect(order.files).toHaveLength(2))
  await app.until(() => expect(app.text().match(/其他凭证/g)).toHaveLength(2))
  await app.pick('上传附件', photo())
  await app.until(() => expect(order.files.map(({ length }) => length)).toEqual([3, 1, 1]))
  await app.sees('其他凭证')
  await app.tap(`删除${order.files[0]![0]!.name}`)
  await app.tap('确定')
  await app.sees('删除成功')
  // One photo of the three is gone, the group remains.
  expect(order.files[0]).toHaveLength(2)
})

test('a buyer takes back what he has put up for an order', async () => {
  const app = await startApp('13800000001')
  const { balanceHeld: order } = (await import('../../../server/order/seeds')).seededOrders
  await app.open(detail, { id: order.orderId, orderUserType: 0, tabIndex: 2 })
  await app.tap('取消缴纳')
  await app.tap('确定')
  await app.sees('取消缴纳成功')
  await app.lacks('取消缴纳')
})

// The page underneath was loaded before the payment, so it must have caught up on return.
test('who comes back from releasing the payments of an order is offered no more to release', async () => {
  const app = await startApp('13800000001')
  const { balanceHeld: order } = (await import('../../../server/order/seeds')).seededOrders
  await app.open(detail, { id: order.orderId, orderUserType: 0, tabIndex: 2 })
  await app.tap('支付确认')
  await app.tap('全选')
  await app.fill('短信验证码', await app.smsCode())
  await app.tap('确认支付')
  await app.tap('确定')
  await app.shows(detail)
  await app.lacks('支付确认')
})
