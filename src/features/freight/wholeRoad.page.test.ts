import { expect, test } from 'vitest'
import { photo, startApp } from '../../../tests/memory'

const accounts = { shipper: '13800000001', carrier: '13800000004', driver: '13800000009' } as const
const lists = { shipper: 'pages/waybill/index', carrier: 'pages/myLogistics/quotationIndex' } as const

test('a load goes all the way from the contract to the last cent, and both sides see the same', async () => {
  const app = await startApp(accounts.carrier)
  const { unsigned: transport } = (await import('../../../server/freight/seeds')).seededTransports
  const { quoteCode, billCode, quoteId, billId } = transport

  /** The side finds its next step in its own list and takes it. */
  async function next(side: keyof typeof lists, step: string) {
    await app.logIn(accounts[side])
    await app.open(lists[side])
    await app.tap(step, side === 'shipper' ? billCode! : quoteCode)
  }
  async function confirmed(step: string, told: string) {
    await app.tap(step)
    await app.tap('确定')
    await app.sees(told)
  }

  await next('carrier', '签署合同')
  await app.tap('发起电子签章')
  await confirmed('提交', '发起成功')
  expect(transport.status).toBe(52)
  const { flows, sign } = await import('../../../server/esign/flows')
  for (const signer of flows[0]!.signers) sign(flows[0]!, signer)

  await next('carrier', '派车')
  await app.tap('提交')
  await app.sees('至少添加一条派车信息！')
  await app.tap('新增明细')
  await app.tap('提交')
  await app.sees('请选择车牌号')
  await app.choose('车牌号：', '苏B8Y173')
  await app.choose('司机姓名：', '李大勇')
  await app.doubleTap('提交')
  await app.sees('运单派车成功')
  await app.shows(lists.carrier)
  expect(app.sent.filter((name) => name === 'save_dlvy_quote_car')).toHaveLength(1)

  await next('shipper', '派车确认')
  await app.sees('苏B8Y173')
  await confirmed('通过', '派车信息确认成功')

  await app.logIn(accounts.driver)
  await app.tap('开始运输', billCode!)
  await app.fill('发货磅单净重', '31.5')
  await app.choose('开始运输时间：', '下一步')
  await app.pick('上传发货磅单', photo('发货磅单'))
  await app.tap('开始运输')
  await app.sees('开始运输成功')
  await app.open('pages/driverPage/inTransit/index')
  await app.tap('运输完成', billCode!)
  await app.fill('收货磅单净重', '31.46')
  await app.choose('送达时间：', '下一步')
  await app.pick('上传收发货磅单', photo('收货磅单'))
  await app.tap('运输完成')
  await app.shows('pages/driverPage/inTransit/index')

  await next('carrier', '回单上传')
  await app.sees('收货磅单净重： 31.4600')
  await next('shipper', '确认运输完成')
  await app.sees('31.4600吨')
  await confirmed('确认运输完成', '确认运输完成成功')
  await app.shows('pages/waybill/detail')

  // 31.5 t at 37 yuan by the ticket from where it was loaded, and what the truck was paid for waiting.
  await next('carrier', '发起结算')
  await app.fill('押车费：', '34.5')
  await app.tap('提交')
  await app.sees('结算成功')
  await next('shipper', '结算确认')
  await app.tap('通过')
  await app.fill('请输入内容', '同意')
  await app.tap('确定')
  await app.sees('结算确认成功')

  await next('carrier', '开票')
  await app.pick('上传发票', photo('发票'))
  await app.fill('发票号码：', '24320000000000000077')
  await app.fill('发票代码：', '032002400311')
  await app.fill('数量：', '1')
  await app.fill('发票金额：', '1200')
  await confirmed('开票并完成', '开票成功')
  await next('shipper', '付款')
  await app.sees('1,201.20元')
  await app.fill('短信验证码', await app.smsCode())
  await confirmed('提交', '支付成功')
  expect(transport.status).toBe(10)

  for (const [side, type, id, paid] of [
    ['shipper', 1, billId, '已付'],
    ['carrier', 2, quoteId, '已收'],
  ] as const) {
    await app.logIn(accounts[side])
    await app.open('pages/waybill/detail', { id, type, quoteCode, current: 3 })
    await app.sees(`${paid}运费金额： 1200.00元`)
    await app.tap('结算信息')
    await app.sees('结算总金额： 1200.00元')
    await app.tap('回单信息')
    await app.sees('31.4600吨')
  }
})
