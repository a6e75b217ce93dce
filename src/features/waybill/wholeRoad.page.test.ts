/*
 * Drives one transport from the carrier's approval to the shipper's payment, through the pages
 * that shipper, carrier and driver use, and then compares the figures both sides are shown. Each
 * step takes up the state that the step before has left, so the order is fixed and a failure stops
 * all that follows. The test holds on to the server's own record of the transport, and waits on it
 * where no message on screen tells that a step is done.
 */
import { expect, test } from 'vitest'
import { startApp } from '../../../tests/memory'
import type { PagePath } from '@/shell/pageTable'

const accounts = { shipper: '13800000001', carrier: '13800000004', driver: '13800000009' } as const
const lists = { shipper: 'pages/waybill/index', carrier: 'pages/myLogistics/quotationIndex' } as const
const photo = (name: string) => new File([name], `${name}.jpg`, { type: 'image/jpeg' })

test('a load goes all the way from the waybill to the last cent, and both sides see the same', async () => {
  const app = await startApp(accounts.carrier)
  // These are live records: what the app's commands change shows in `bill` later, as its mission's
  // stage and its status.
  const [{ transports }, { vehicles }] = await Promise.all([import('../../../server/freight'), import('../../../server/registry')])
  const bill = transports.find(({ status, parties }) => status === 21 && parties[0].userId === 1)!
  const truck = vehicles.find(({ owner, carHeadPhoto }) => owner === 104 && carHeadPhoto)!

  /** The side finds its next step in its own list and takes it. */
  async function next(side: keyof typeof lists, step: string, page: PagePath) {
    await app.logIn(accounts[side])
    await app.open(lists[side])
    // The same transport goes by its bill code in the shipper's list and by its quote code in the
    // carrier's.
    await app.tap(step, side === 'shipper' ? bill.billCode! : bill.quoteCode)
    await app.shows(page)
  }
  async function confirmed(step: string, told: string) {
    await app.tap(step)
    await app.tap('确定')
    // Waiting for the message matters: the next step may log in as somebody else, who needs the
    // result.
    await app.sees(told)
  }

  await next('carrier', '确认', 'pages/waybill/confirm')
  await confirmed('通过', '运单通过')
  await next('shipper', '上传合同', 'pages/managementLogistics/contractUpload')
  await app.pick('上传合同', photo('合同'))
  await app.tap('提交')
  await app.sees('提交成功')
  await next('carrier', '派车', 'pages/managementLogistics/logisticsInfoSubmit')
  await app.tap('添加车辆')
  await app.choose('车牌号：', truck.vehicleNo)
  await app.choose('司机姓名：', '李大勇')
  await app.tap('提交')
  await app.sees('运单派车成功')
  await next('shipper', '派车确认', 'pages/myLogistics/carConfirm')
  await confirmed('通过', '派车信息确认成功')

  await app.logIn(accounts.driver)
  await app.tap('开始运输', bill.billCode!)
  await app.fill('发货磅单净重', '31.5')
  await app.tap('现在')
  await app.pick('上传发货磅单', photo('发货磅单'))
  await app.tap('开始运输')
  await app.sees('开始运输成功')
  await app.open('pages/driverPage/inTransit/index')
  await app.tap('运输完成', bill.billCode!)
  // Less than the 31.5 that were loaded, so the tickets can be told apart: by this one the
  // settlement would come to 31.4 × 30 + 55 = 997.00.
  await app.fill('收货磅单净重', '31.4')
  await app.tap('现在')
  await app.pick('上传收发货磅单', photo('收货磅单'))
  await app.tap('运输完成')
  await app.until(() => expect(bill.vehicles[0]!.mission!.stage).toBe(2))

  await next('shipper', '确认运输完成', 'pages/myLogistics/receiptConfirm')
  await app.tap('确认运输完成')
  await app.tap('确定')
  await app.shows('pages/waybill/detail')
  await next('carrier', '发起结算', 'pages/waybill/settle')
  await app.fill('押车费：', '55')
  await app.tap('提交')
  await app.sees('结算成功')
  await next('shipper', '结算确认', 'pages/waybill/settleConfirm')
  // Not through `confirmed`, because the prompt takes a text before it is agreed to.
  await app.tap('通过')
  await app.fill('请输入内容', '同意')
  await app.tap('确定')
  await app.sees('结算确认成功')
  // By the ticket from where it was loaded: 31.5 t at 30 yuan, and 55 for waiting.
  const freight = '1000.00'

  await next('carrier', '开票', 'pages/myLogistics/quotationTicket')
  await app.pick('上传发票', photo('发票'))
  await app.fill('发票号码：', '25322000000067586746')
  await app.fill('发票代码：', '032002400311')
  await app.fill('数量：', '31.5')
  await app.fill('发票金额：', freight)
  await confirmed('开票并完成', '开票成功')
  await next('shipper', '付款', 'pages/sellerCenter/shopManage/balancePay')
  // The payment page asks for 1.00 more than the invoiced 1000.00.
  await app.sees('1,001.00')
  await app.fill('短信验证码', await app.smsCode())
  await confirmed('提交', '支付成功')
  await app.until(() => expect(bill.status).toBe(10))

  // Type 1 goes with the bill's id and the shipper, type 2 with the quote's id and the carrier.
  for (const [type, id] of [[1, bill.billId], [2, bill.quoteId]] as const) {
    await app.logIn(accounts[type === 1 ? 'shipper' : 'carrier'])
    await app.open('pages/waybill/detail', { id, type, quoteCode: bill.quoteCode, current: 3 })
    await app.sees(`${type === 1 ? '已付' : '已收'}运费金额： ${freight}元`)
    await app.tap('回单信息')
    await app.sees('31.4000吨')
    await app.tap('结算信息')
    await app.sees(`结算总金额： ${freight}元`)
  }
})
