/*
 * Plays the invoice and payment pages through the started app, logged in as seller or buyer by
 * phone number. Most tests act on the page and then look at the seeded order objects, which the
 * server changes in place, so an expectation on `order` shows what a request did. The longest test
 * takes one order through invoicing, rejection, correction and acceptance, and each step needs
 * those before it. Two tests use `disturb` to prescribe a server answer.
 */
import { expect, test, vi } from 'vitest'
import { startApp } from '../../../tests/memory'
import type { Invoice } from '../../../server/orders'
import { serverTime } from '@/util/dates'

const [buyer, seller] = ['13800000001', '13800000002']
const picture = (name: string, size = 9) => new File([new Uint8Array(size)], name, { type: 'image/jpeg' })

test('a seller photographs his invoices, the buyer sends them back, and accepts them as the seller has corrected them', async () => {
  const app = await startApp(seller)
  const { overpaid: order } = (await import('../../../server/order/seeds')).seededOrders
  await app.open('pages/market/OrderInvoice', { id: order.orderId, orderUserType: 1 })
  const mend = app.disturb('attachment')
  const comesIntoView = vi.spyOn(Element.prototype, 'scrollIntoView')
  // Exactly 5 MB is already too large, since only sizes below the limit pass. So one picture is
  // uploaded, and fails while `attachment` is disturbed; the notice about the skipped one comes
  // only when the upload and its retry are over.
  await app.pick('上传发票', picture('发票一.jpg'), picture('大图.jpg', 5 * 1024 * 1024))
  await app.sees('1张图片上传失败')
  mend()
  await app.tap('重新上传')
  await app.sees('部分附件大小超过5M,已跳过')
  await app.until(() => expect(comesIntoView.mock.contexts).toEqual([document.querySelector('.invoice-rows > .card')]))
  await app.tap('开票完成')
  // The code is missing from these faults because it may stay empty.
  for (const fault of ['请输入发票号码', '请输入数量', '请输入发票金额']) await app.sees(fault)
  // Each entry breaks one rule: a number with a decimal point, a code equal to zero, five decimals
  // where four are allowed, and fourteen digits before the point where thirteen are.
  const faults: [field: string, typed: string, fault: string][] = [
    ['发票号码', '12.5', '请保留20位正整数'],
    ['发票代码', '0.0', '不能输入0'],
    ['数量', '1.23456', '请保留6位正整数,4位小数'],
    ['发票金额', '12345678901234', '金额请保留13位正整数,2位小数'],
  ]
  for (const [field, typed] of faults) await app.fill(field, typed)
  await app.tap('开票完成')
  for (const [, , fault] of faults) await app.sees(fault)
  await app.fill('发票号码', '25322000000067586746')
  await app.fill('发票代码', '')
  await app.fill('数量', '30.5')
  await app.fill('发票金额', '66000')
  await app.sees('￥66,000.00')
  await app.fill('备注', '第一车')
  await app.tap('开票完成')
  await app.tap('确定')
  await app.sees('开票成功')
  await app.shows('pages/sellerCenter/orderManage/detail')
  // Two pictures were picked but one invoice is stored: the skipped picture never became a row.
  expect([order.orderStatus, order.invoices.length]).toEqual([6, 1])

  await app.logIn(buyer)
  await app.open('pages/market/OrderInvoiceCheck', { id: order.orderId, orderUserType: 0 })
  await app.sees('25322000000067586746')
  await app.sees('发票金额： 66000.00')
  // The seller wrote an amount of his own.
  await app.sees('比结算总金额')
  await app.tap('驳回')
  await app.fill('原因', '金额与结算单不符')
  await app.tap('确定')
  await app.sees('驳回成功')
  expect(order.orderStatus).toBe(5)

  await app.logIn(seller)
  await app.open('pages/Home/MsgList')
  await app.sees('驳回原因 ： 金额与结算单不符')
  // As it came from elsewhere, it goes back.
  const [invoice] = order.invoices as [Invoice]
  const { invoiceTime } = invoice
  // Neither value would pass the rules for a new invoice, which want digits only. The form for
  // correcting must accept them as stored and send them back unchanged, and the time has to
  // survive the way from the server's form to milliseconds and back.
  Object.assign(invoice, { invoiceNo: '2024.7', invoiceCode: 'E-320', invoiceTime: serverTime(invoiceTime) })
  await app.open('pages/market/OrderInvoiceModify', { id: order.orderId, orderUserType: 1 })
  await app.sees('第一车')
  await app.fill('发票金额', '66100')
  await app.tap('提交')
  // Changes the settlement while the question is open. The confirmation then reports the new
  // amount instead of storing, so the seller has to submit and confirm once more.
  order.settlements.at(-1)!.lines[0]!.settleAmount = 66_100
  await app.tap('确定')
  await app.sees('内容已变更：结算金额 66,100.00。')
  await app.tap('确定')
  await app.tap('提交')
  await app.tap('确定')
  await app.sees('修改发票成功')
  expect(order.invoices).toMatchObject([{ invoiceNo: '2024.7', invoiceCode: 'E-320', invoiceAmount: 66_100, remark: '第一车', invoiceTime }])
  await app.logIn(buyer)
  await app.open('pages/market/OrderInvoiceCheck', { id: order.orderId, orderUserType: 0 })
  await app.tap('确认')
  await app.tap('确定')
  await app.sees('验票成功')
  expect([8, 10]).toContain(order.orderStatus)
})

test('invoices leave nothing where the server tells of nothing that was settled', async () => {
  const app = await startApp(buyer)
  const invoice = { invoiceId: 1, invoiceNo: '1', invoiceNum: 1, invoiceAmount: '66000.00' }
  // With `settleVOS` null the settled sum is 0, so gapText gives the empty text rather than
  // calling the whole 66000 a surplus.
  app.disturb('check_invoice', { code: 200, data: { orderCode: 'DD1', invoiceInfos: [invoice], settleVOS: null } as never })
  await app.open('pages/market/OrderInvoiceCheck', { id: 1, orderUserType: 0 })
  await app.sees('￥66,000.00')
  expect(app.text()).not.toContain('比结算总金额')
})

test('the last batch of an order may be empty, no other one', async () => {
  const app = await startApp(seller)
  const { overpaid: order } = (await import('../../../server/order/seeds')).seededOrders
  await app.open('pages/market/OrderInvoice', { id: order.orderId, orderUserType: 1 })
  // The two buttons differ here: 确认开票 insists on at least one invoice, while 开票完成 closes the
  // order's invoicing and accepts none.
  await app.tap('确认开票')
  await app.sees('至少含有一条开票数据！')
  await app.tap('开票完成')
  await app.tap('确定')
  await app.sees('开票成功')
  expect([order.orderStatus, order.invoices]).toEqual([6, []])
})

test('money that moved past the accounts is registered up to what is due', async () => {
  const app = await startApp(seller)
  const { soldByHand: order } = (await import('../../../server/order/seeds')).seededOrders
  const { amountReceived } = await import('../../../server/order/figures')
  // Taken beforehand because only the difference counts; the order may have received money
  // already.
  const before = amountReceived(order)
  await app.open('pages/market/OrderPayment', { id: order.orderId, type: 1 })
  await app.sees('待收款金额：')
  await app.fill('金额', '1000.5')
  await app.tap('发起收款')
  await app.sees('请选择付款方式')
  await app.choose('请选择付款方式', '现金')
  await app.tap('发起收款')
  await app.sees('是否确认发起收款？')
  await app.tap('确定')
  await app.sees('收款成功')
  // The quotes matter: the id has to travel as text, not as a JSON number.
  expect(app.bodies.save_order_receive).toContain(`"orderId":"${order.orderId}"`)
  await app.shows('pages/sellerCenter/orderManage/index')
  expect(amountReceived(order) - before).toBeCloseTo(1000.5)
})

test('what is due can be registered as it is proposed, however many decimals the server has', async () => {
  const app = await startApp(buyer)
  app.disturb('order_pay', { code: 200, data: { orderCode: 'DD1', orderType: 2, waitPayAmount: 66123.456 } as never })
  await app.open('pages/market/OrderPayment', { id: 1, type: 0 })
  await app.choose('请选择付款方式', '现金')
  await app.fill('金额', '70000')
  // The typed 70000 is cut to what is due, rounded to cents: 66123.456 becomes 66123.46. That is
  // slightly more than the server's own figure, yet submitting it must still lead to the question.
  expect(app.value('金额')).toBe('66123.46')
  await app.tap('发起付款')
  await app.sees('是否确认发起付款？')
})

test('the invoices of a side are found by their number', async () => {
  const app = await startApp(buyer)
  await app.open('pages/buyerCenter/invoiceManage/index')
  // More than one row is needed at first, or the single row at the end would not show that the
  // search narrowed anything.
  await app.until(() => expect(app.rows().length).toBeGreaterThan(1))
  const [, number = ''] = /发票号码： (\d+)/.exec(app.rows()[0]!) ?? []
  await app.tap('筛选')
  await app.fill('发票号码', number)
  await app.tap('查询')
  await app.until(() => expect(app.rows()).toHaveLength(1))
})
