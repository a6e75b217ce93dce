import { expect, test } from 'vitest'
import { photo, startApp, type App } from '../../../tests/memory'
import type { Transport } from '../../../server/freight'
import { CARRIER } from '@/util/statuses'

type Vehicle = Transport['vehicles'][number]

const [shipper, carrier, driver] = ['13800000001', '13800000004', '13800000009'] as const

const list = 'pages/myLogistics/quotationIndex'

async function takeFromList(app: App, step: string, quoteCode: string) {
  await app.open(list)
  await app.tap('筛选')
  await app.fill('报价单号：', quoteCode)
  await app.tap('查询')
  await app.until(() => expect(app.rows()).toHaveLength(1))
  await app.tap(step)
}

/** The shipper confirms the transport, and the carrier goes on to settle it. */
async function settleWhatCame(app: App, { quoteId: id, billCode }: Transport) {
  await app.open('pages/waybill/index')
  await app.tap('确认运输完成', billCode!)
  await app.tap('确认运输完成')
  await app.tap('确定')
  await app.shows('pages/waybill/detail')
  await app.logIn(carrier)
  await app.open('pages/waybill/settle', { id, type: 0 })
}

test.each([
  ['shipper', shipper, 'pages/waybill/index', 'query_dlvy_bill_detail', { code: 500, mess: '暂无运单信息' }],
  ['carrier', carrier, list, 'query_dlvy_quote_detail', { code: 200, data: null }],
] as const)('the %s uploads a contract that both have signed on paper, also where he is told nothing else', async (_, who, from, question, reply) => {
  const app = await startApp(who)
  const { unsigned: transport } = (await import('../../../server/freight/seeds')).seededTransports
  await app.open(from, { tabIndex: 2 })
  app.disturb(question, reply)
  await app.tap('上传合同', transport.billCode!)
  await app.shows('pages/managementLogistics/contractUpload')
  await app.tap('提交')
  await app.sees('请上传盖有买卖双方合同章及经办人个人签的交易合同')
  await app.pick('上传合同', photo('第一页'), photo('第二页'), photo('第三页'))
  const others = [...transport.files]

  const mend = app.disturb('upload_dlvy_contract_attachment', { code: 500, mess: '运单已锁定' })
  await app.tap('提交')
  await app.sees('运单已锁定')
  await app.until(() => expect(transport.files).toEqual(others))
  mend()
  // What arrived without a reply is not sent again.
  app.lose(who === shipper ? 'upload_bill_attachmentids' : 'upload_quote_attachmentids')
  await app.tap('提交')
  await app.sees('网络错误')
  await app.doubleTap('提交')
  await app.sees('提交成功')
  await app.shows(from)
  expect(transport).toMatchObject({
    status: 53,
    contract: [{ name: '第一页.jpg' }],
    files: [...others, { name: '第二页.jpg' }, { name: '第三页.jpg' }],
  })
})

test('a dispatch is taken back, and another one sent back: nobody drives', async () => {
  const app = await startApp(carrier)
  const { trucksNamed: transport } = (await import('../../../server/freight/seeds')).seededTransports
  const [before, { quoteCode }] = [transport.vehicles.filter(({ state }) => state !== 'sent').length, transport]
  await takeFromList(app, '撤回', quoteCode)
  await app.sees('是否确认撤销该派车?')
  await app.tap('确定')
  await app.sees('派车作废成功!')
  await app.until(() => expect(app.rows()[0]).toContain('待派车'))
  expect(transport).toMatchObject({ status: 53, vehicles: { length: before } })

  const [{ dispatch }, { actFor }] = await Promise.all([import('../../../server/freight/moves'), import('../../../server/freight')])
  dispatch(actFor(transport, CARRIER), [{ vehicleNo: '苏B00001', driver: '李大勇', phone: driver, vehicleColour: '2', vehicleId: null, carType: 3, cardNumber: '' }])
  await app.logIn(shipper)
  await app.open('pages/myLogistics/carConfirm', { id: transport.quoteId })
  await app.tap('驳回')
  await app.tap('取消')
  expect(app.sent).not.toContain('confirm_dlvy_quote_car')
  await app.tap('驳回')
  await app.tap('确定')
  await app.sees('派车信息驳回成功')
  expect(transport).toMatchObject({ status: 53, vehicles: { length: before } })
})

test('trucks that could not be had are offered once the connection is back', async () => {
  const app = await startApp(carrier)
  // The server may count its types of trucks from 0.
  app.disturb('query_car_type', { code: 200, data: { 0: '4.2米高栏' } })
  document.dispatchEvent(new Event('visibilitychange'))
  const { vehicles } = await import('../../../server/registry')
  vehicles.find(({ vehicleNo }) => vehicleNo === '苏B8Y173')!.carType = 0
  const connect = app.disturb('page_dlvy_vehicle_info')
  const { noTrucks } = (await import('../../../server/freight/seeds')).seededTransports
  await app.open('pages/managementLogistics/logisticsInfoSubmit', { id: noTrucks.quoteId })
  await app.tap('新增明细')
  await app.tap('请选择', '车牌号：')
  await app.sees('加载失败，请重新打开')
  await app.tap('取消')
  connect()
  await app.choose('车牌号：', '苏B8Y173')
  await app.sees('车型： 4.2米高栏')
})

test('trucks that were named before a reload go out with their drivers’ identity numbers', async () => {
  const app = await startApp(carrier)
  const { noTrucks: transport } = (await import('../../../server/freight/seeds')).seededTransports
  await app.open('pages/managementLogistics/logisticsInfoSubmit', { id: transport.quoteId })
  await app.tap('新增明细')
  await app.choose('车牌号：', '苏B8Y173')
  await app.choose('司机姓名：', '李大勇')
  const number = app.value('司机身份证号：')

  const reloaded = await startApp(carrier, app.reload())
  await reloaded.sees('已恢复刚才填写的内容')
  await reloaded.until(() => expect(reloaded.value('司机身份证号：')).toBe(number))
  await reloaded.tap('提交')
  await reloaded.sees('运单派车成功')
  const { noTrucks: dispatched } = (await import('../../../server/freight/seeds')).seededTransports
  expect(dispatched.vehicles.at(-1)).toMatchObject({ driver: '李大勇', cardNumber: number })
})

test('the shipper sends a receipt back, the carrier mends it, and the transport is done', async () => {
  const app = await startApp(carrier)
  const { underWay: transport } = (await import('../../../server/freight/seeds')).seededTransports
  const { quoteId, quoteCode, billId } = transport
  const [first, second, third] = transport.vehicles.map(({ mission }) => mission!)

  await takeFromList(app, '回单上传', quoteCode)
  await app.tap('明细3')
  await app.type('发货磅单净重：', '0', third!.vehicleNo)
  await app.sees('发货磅单净重不能为0')
  await app.fill('发货磅单净重：', '31.5', third!.vehicleNo)
  await app.fill('收货磅单净重：', '31.44', third!.vehicleNo)
  const letGo = app.hold('attachment')
  await app.pick(['上传图片', third!.vehicleNo], new File([new ArrayBuffer(6e6)], '磅单.png', { type: 'image/png' }))
  app.back()
  await app.tap('继续填写')
  letGo()
  await app.until(() => expect(app.text()).not.toContain('上传中'))
  const mend = app.disturb('save_dlvy_receipt_info')
  await app.tap('提交')
  await app.sees('网络错误')
  mend()
  await app.tap('提交')
  await app.sees('回单上传成功')
  await app.shows(list)
  expect(third).toMatchObject({ stage: 2, deliveryWeight: 31.5, transportWeight: 31.44, startTime: null, sysAttachment: [{ size: 6e6 }] })
  expect(first!.sysAttachment).toHaveLength(2)

  await app.logIn(shipper)
  await app.open('pages/myLogistics/receiptConfirm', { id: quoteId })
  await app.tap('驳回')
  await app.sees('请至少勾选一条回单明细！')
  await app.tap(`明细2 车牌号：${second!.vehicleNo}`)
  await app.tap(`明细3 车牌号：${third!.vehicleNo}`)
  // It is on its way again.
  third!.stage = 0
  await app.tap('驳回')
  await app.tap('确定')
  await app.sees('内容已变更')
  await app.tap('确定')
  await app.tap('驳回')
  // What another driver reports meanwhile stops nothing.
  third!.transportWeight = 31.45
  await app.tap('确定')
  await app.sees('回单驳回成功')
  expect(transport.vehicles.map(({ isReject }) => isReject)).toEqual([0, 1, 0])
  third!.stage = 2

  await app.logIn(carrier)
  await takeFromList(app, '回单上传', quoteCode)
  await app.sees('需求方已驳回，请核对后重新提交')
  await app.fill('收货磅单扣渣：', '150', second!.vehicleNo)
  await app.tap('提交')
  await app.sees('收货磅单扣渣不能大于收货磅单净重')
  await app.fill('收货磅单扣渣：', '0.15', second!.vehicleNo)
  await app.tap('提交')
  await app.sees('回单上传成功')
  expect(second).toMatchObject({ transportCinderWeight: 0.15 })

  await app.logIn(shipper)
  await app.open('pages/myLogistics/receiptConfirm', { id: quoteId })
  await app.tap('确认运输完成')
  await app.sees('是否确认运输完成？')
  await app.tap('确定')
  expect(await app.shows('pages/waybill/detail')).toMatchObject({ id: String(billId), type: '1', quoteCode })
  expect(transport.status).toBe(3)
})

test('a truck that was not loaded and one that brought only slag hold nothing back', async () => {
  const app = await startApp(carrier)
  const { underWay: transport } = (await import('../../../server/freight/seeds')).seededTransports
  const [slag, full, empty] = transport.vehicles as [Vehicle, Vehicle, Vehicle]
  transport.terms.settleType = 3
  Object.assign(slag.mission!, { transportWeight: 31.5, transportCinderWeight: 31.5 })
  // Its driver comes from Hong Kong.
  empty.cardNumber = 'H60123456'
  for (const stage of [1, 2] as const) {
    empty.mission!.stage = stage
    await takeFromList(app, '回单上传', transport.quoteCode)
    await app.tap('提交')
    await app.sees('回单上传成功')
    expect(empty.mission).toMatchObject({ stage, deliveryWeight: 0, transportWeight: 0 })
  }

  await app.logIn(shipper)
  await settleWhatCame(app, transport)
  await app.sees(full.vehicleNo)
  for (const { vehicleNo } of [slag, empty]) expect(app.text()).not.toContain(vehicleNo)
})

test.each([56, 57] as const)('at %i a shipper ends a transport of which one truck never came: the others are settled', async (status) => {
  const app = await startApp(shipper)
  const { underWay: transport } = (await import('../../../server/freight/seeds')).seededTransports
  const [first, ...others] = transport.vehicles.map(({ mission }) => mission!)
  Object.assign(first!, { stage: 1, transportWeight: 0 })
  for (const mission of others) Object.assign(mission, { stage: 2, deliveryWeight: 31.5, transportWeight: 31.44 })
  Object.assign(transport, { status })
  await settleWhatCame(app, transport)
  await app.sees(others[1]!.vehicleNo)
  expect(app.text()).not.toContain(first!.vehicleNo)
})

test('a carrier invoices the freight, changes an invoice, and the shipper finds it', async () => {
  const app = await startApp(carrier)
  const { paidAhead: transport } = (await import('../../../server/freight/seeds')).seededTransports
  const { quoteCode, billCode } = transport
  const fill = async (invoiceNo: string, amount: string) => {
    await app.fill('发票号码：', invoiceNo)
    await app.fill('发票代码：', '032002400311')
    await app.fill('数量：', '1.5')
    await app.fill('发票金额：', amount)
  }

  // Not every server repeats in its reply what it was asked for.
  const { settledTransport } = await import('../../../server/freight/views')
  const whole = app.disturb('query_dlvy_settle_detail', { code: 200, data: { ...settledTransport(transport), quoteId: undefined as never } })
  await takeFromList(app, '开票', quoteCode)
  await app.shows('pages/myLogistics/quotationTicket')
  await app.tap('确认开票')
  await app.sees('至少有一条发票明细！')
  await app.pick('上传发票', photo('发票'))
  await app.tap('确认开票')
  for (const fault of ['请输入发票号码', '请输入发票代码', '请输入发票数量', '请输入发票金额']) await app.sees(fault)
  await fill('24320000000000000077', '1200')
  await app.tap('确认开票')
  await app.sees('是否确认开票？')
  await app.tap('确定')
  await app.sees('开票成功')
  await app.shows('pages/waybill/detail')
  await app.tap('操作日志')
  await app.sees('操作类型： 运单开票')
  expect(transport).toMatchObject({ status: 5, invoices: [{ invoiceNum: 1.5, invoiceAmount: 1200, orderCode: billCode }] })
  const { id } = transport.invoices[0]!
  whole()

  await takeFromList(app, '修改发票', quoteCode)
  await app.shows('pages/myLogistics/quotationTicketModify')
  await app.until(() => expect(app.value('发票金额：')).toBe('1200.00'))
  await app.fill('发票金额：', '1250')
  await app.tap('提交')
  await app.sees('是否确认修改发票？')
  await app.tap('确定')
  await app.sees('开票修改成功')
  expect(transport.invoices).toMatchObject([{ id, invoiceAmount: 1250, sysAttachment: {} }])

  // Who is told nothing of the settlement can't change what stands, but say that no more invoices come.
  app.disturb('query_dlvy_settle_detail', { code: 500, mess: '暂无结算信息' })
  await takeFromList(app, '修改发票', quoteCode)
  await app.sees('加载失败，点击重试')
  await takeFromList(app, '开票', quoteCode)
  await app.tap('开票并完成')
  await app.tap('确定')
  await app.sees('开票成功')
  expect(transport.status).not.toBe(5)

  await app.logIn(shipper)
  await app.open('pages/myLogistics/logisticsInvoiceIndex')
  await app.tap('筛选')
  await app.fill('开票单位', '畅达')
  await app.fill('运单号', billCode!)
  await app.tap('查询')
  await app.until(() => expect(app.rows()).toEqual([expect.stringMatching(/开票单位： 无锡畅达货运有限公司.*1,250\.00元.*1\.5000/)]))
})
