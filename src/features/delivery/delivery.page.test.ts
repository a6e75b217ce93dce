import { expect, test } from 'vitest'
import { BILL } from '@/util/statuses'
import { startApp, type App } from '../../../tests/memory'

const ZHOU = '13800000001'
const SHEN = '13800000002'

const ticket = new File(['磅单'], '磅单.jpg', { type: 'image/jpeg' })

/** With the first of its bills that nobody has signed for. */
async function find(name: 'mixedGoods' | 'onTheWay' | 'pickUpBooked') {
  const { [name]: order } = (await import('../../../server/order/seeds')).seededOrders
  return { order, bill: order.bills.find(({ deliveryStatus }) => deliveryStatus === BILL.open)! }
}

/** Where a buyer applies for a pick-up. */
async function openRequest() {
  const app = await startApp(ZHOU)
  const { order } = await find('mixedGoods')
  await app.open('pages/market/DeliveryRequest', { id: order.orderId, orderUserType: 0 })
  return { app, order }
}

/** From the list of those that waybills offer. */
async function takeFirstTruck(app: App) {
  await app.until(() => expect(app.rows()).not.toHaveLength(0))
  const [, waybill = '', plate = ''] = /(YD\d+) 车牌号： (\S+)/.exec(app.rows()[0]!)!
  await app.tap(waybill, plate)
  await app.tap('加入')
  return { waybill, plate }
}

/** The seller's figures stand on the page of who signs, too. */
async function weigh(app: App, tare: string, gross: string, near?: string): Promise<void> {
  await app.fill('皮重：', tare, near)
  await app.fill('毛重：', gross, near)
}

test('a buyer applies for one line, with his own truck and one of two drivers with the same name', async () => {
  const { app, order } = await openRequest()
  await app.tap('申请提货')
  await app.sees('请选择一条未申请物资明细！')

  await app.tap('选择物资1')
  await app.tap('选择物资1')
  // It keeps what its vehicles carried.
  await app.sees('本次申请重量： 0.0000吨')
  await app.tap('选择物资2')
  await app.tap('选择车牌号')
  await app.tap('苏E8K356')
  await app.tap('选择司机姓名')
  const { drivers } = await import('../../../server/registry')
  const [, second] = drivers.filter(({ owner, driver }) => owner === 101 && driver === '张伟')
  await app.tap('张伟', second!.phone)
  await app.fill('申请重量：', '12.5')
  await app.choose('提货时间：', '时间')
  await app.doubleTap('申请提货')
  await app.tap('确定')
  await app.shows('pages/buyerCenter/pickUpManage/index')

  const { deliveryCity, transportCity, id } = order.lines[1]!
  expect(order.bills).toMatchObject([
    {
      deliveryStatus: 0,
      side: 0,
      lines: [{ orderItemId: id, weight: 12.5, weightBack: '是' }],
      vehicles: [{ vehicleNo: '苏E8K356', vehicleColour: '1', driver: '张伟', idCard: second!.idCard, startAddress: deliveryCity, endAddress: transportCity }],
    },
  ])
})

test('trucks of a waybill come once, with their papers; only what the carrier left open can be chosen, and is judged', async () => {
  const { app } = await openRequest()
  const { transports } = await import('../../../server/freight')
  for (const vehicle of transports.flatMap(({ vehicles }) => vehicles)) Object.assign(vehicle, { cardNumber: 'H01234567', phone: '+852 5123 4567' })
  await app.tap('选择运单')
  const { waybill, plate } = await takeFirstTruck(app)
  await app.shows('pages/market/DeliveryRequest')
  // It comes below the row that stood there.
  expect(app.text('.row-cards')).toContain(`车牌号2 车牌号： ${plate}`)
  await app.tap('选择物资1')
  await app.tap('申请提货')
  await app.sees('请输入车牌号')
  expect(app.text()).not.toMatch(/请输入正确/)
  await app.tap('新增车牌号')
  expect(app.sent.filter((command) => command === 'page_dlvy_vehicle_info')).toHaveLength(2)

  await app.tap('选择运单')
  await app.until(() => expect(app.rows()).not.toHaveLength(0))
  await expect(app.tap(waybill, plate)).rejects.toThrow()

  // A ticked type outlasts 重置 and the page.
  const all = app.rows().length
  const showsSome = () => app.until(() => expect(app.rows().length % all).toBeGreaterThan(0))
  await app.tap('筛选')
  await app.tap('13米平板')
  await app.tap('重置')
  await showsSome()
  await app.back()
  await app.tap('选择运单')
  await showsSome()
})

test('a truck of a waybill comes back from a reload with its driver’s number', async () => {
  const { app: before } = await openRequest()
  await before.tap('选择运单')
  const { plate } = await takeFirstTruck(before)
  await before.shows('pages/market/DeliveryRequest')
  await before.tap('删除车牌号1')
  const number = before.value('司机身份证号：')

  const app = await startApp(ZHOU, before.reload())
  await app.sees('已恢复刚才填写的内容')
  expect([app.value('车牌号：'), app.value('司机身份证号：')]).toEqual([plate, number])
})

test('a pick-up comes back from a reload with its goods still chosen, and goes to the yard that its user has named', async () => {
  const { app: before } = await openRequest()
  await before.tap('选择物资1')
  await before.tap('选择车牌号')
  await before.tap('苏E8K356')
  await before.tap('选择司机姓名')
  await before.tap('张伟')
  await before.fill('申请重量：', '12.5')
  await before.choose('提货时间：', '时间')
  await before.choose('选择买家料场', '恒澄太仓码头')

  // The phone may close the app while a truck is being entered for it, too.
  await before.tap('录入车辆')
  await before.fill('车牌号', '苏E9K999')
  const truck = await startApp(ZHOU, before.reload())
  await truck.sees('已恢复刚才填写的内容')
  expect(truck.value('车牌号')).toBe('苏E9K999')
  const app = await startApp(ZHOU, truck.reload())
  await app.sees('已恢复刚才填写的内容')
  await app.back()
  await app.tap('离开')
  await app.sees('已恢复刚才填写的内容')
  await app.tap('申请提货')
  await app.tap('确定')
  await app.sees('申请提货成功')
  expect(app.bodies.save_delivery).toContain('"buyerMaterialName":"恒澄太仓码头"')
})

test('a form comes back though the phone closed the app behind its picker; what was picked for it is asked for again', async () => {
  const { app: before } = await openRequest()
  await before.fill('车牌号：', '苏E99999')
  await before.tap('选择运单')
  await before.until(() => expect(before.rows()).not.toHaveLength(0))

  const app = await startApp(ZHOU, before.reload())
  await takeFirstTruck(app)
  await app.sees('请重新选择')
  await app.sees('已恢复刚才填写的内容')
  expect(app.value('车牌号：')).toBe('苏E99999')
})

test('a seller ships: the weight follows the scale, and the bill takes it', async () => {
  const app = await startApp(SHEN)
  const { order, bill } = await find('pickUpBooked')
  await app.open('pages/sellerCenter/deliverManage/deiveryGoods', { id: bill.deliveryId, orderUserType: 1, type: 'add' })
  await weigh(app, '15.2', '12')
  expect(app.value('发货重量：')).toBe('-3.2000')
  await app.choose('起始运输时间：', '下一步')
  await app.tap('发货')
  await app.sees('重量请保留6位正整数,4位小数')
  await app.fill('毛重：', '45.7')
  const mend = app.disturb('delivery_send_goods_submit')
  await app.tap('发货')
  await app.tap('确定')
  await app.sees('网络错误')
  mend()
  await app.tap('发货')
  await app.tap('再次提交')
  await app.sees('操作成功')
  expect(order.orderStatus).toBe(31)
  expect(bill.lines).toMatchObject([{ shipment: { tareWeight: 15.2, grossWeight: 45.7, weight: 30.5 } }])
})

test('what was weighed outlasts a lost connection, and is signed for once', async () => {
  const app = await startApp(ZHOU)
  const { order, bill } = await find('onTheWay')
  const before = order.receipts.length
  bill.lines[0]!.num = 120
  await app.open('pages/market/SignForOrder', { id: bill.deliveryId, orderUserType: 0 })
  // As many as were booked can be typed again.
  for (const [typed, stays] of [
    ['121', '99'],
    ['120', '120'],
  ] as const) {
    await app.fill('签收数量：', typed)
    expect(app.value('签收数量：')).toBe(stays)
  }
  await app.tap('签收')
  await app.sees('签收重量需大于0')
  await weigh(app, '12.25', '30.5', '扣罚金额')
  await app.fill('扣渣：', '0.3')
  expect(app.value('签收重量：')).toBe('17.9500')
  await app.tap('签收')
  await app.sees('附件信息不能为空')
  await app.pick('上传图片', ticket)
  await app.choose('送达时间：', '下一步')

  const mend = app.disturb('save_transport')
  await app.tap('签收')
  await app.tap('确定')
  await app.sees('网络错误')
  mend()
  await app.doubleTap('签收')
  await app.tap('再次提交')
  await app.shows('pages/buyerCenter/pickUpManage/index')
  expect(order.receipts.slice(before)).toMatchObject([{ lines: [{ weight: 17.95, cinderWeight: 0.3, type: 0 }], files: [{}] }])
  expect(bill.deliveryStatus).toBe(2)
})

test('lesser kinds go out of a load, however dear, and are corrected later with the load as it was', async () => {
  const app = await startApp(ZHOU)
  const { order, bill } = await find('onTheWay')
  order.lines[0]!.price = 150_000
  await app.open('pages/market/SignForOrder', { id: bill.deliveryId, orderUserType: 0 })
  await weigh(app, '15', '40', '扣罚金额')
  await app.tap('不合格料型')
  await app.fill('规格：', '油污料', '不合格料型明细1')
  await app.fill('签收重量：', '3', '不合格料型明细1')
  await app.fill('单价：', '150000', '合格料型明细表')
  await app.sees('22.0000')
  await app.pick('上传图片', ticket)
  await app.choose('送达时间：', '下一步')
  await app.tap('签收')
  await app.tap('确定')
  await app.shows('pages/buyerCenter/pickUpManage/index')
  const receipt = order.receipts.at(-1)!
  expect(receipt.lines).toMatchObject([
    { weight: 22, type: 0, price: 150_000 },
    { weight: 3, type: 1, deductionType: 4, spec: '油污料' },
  ])

  await app.open('pages/market/UpdateSignForOrder', { id: receipt.transportId, orderUserType: 0 })
  await app.fill('签收重量：', '5', '扣罚种类')
  await app.sees('签收重量： 20.0000 吨')
  await app.fill('单价：', '1800', '扣罚种类')
  await app.tap('确认')
  await app.tap('确定')
  await app.sees('修改成功')
  expect(receipt.lines).toMatchObject([
    { weight: 20, grossWeight: 40 },
    { weight: 5, price: 1800, deductionType: 4 },
  ])
})

test('all goods of a bill are signed for, the first of them divided, in whatever order the server lists them by then', async () => {
  const app = await startApp(ZHOU)
  const { bill } = await find('onTheWay')
  const [first] = bill.lines
  bill.lines.push({ ...first!, id: 999 })
  await app.open('pages/market/SignForOrder', { id: bill.deliveryId, orderUserType: 0 })
  await weigh(app, '12', '40', '物资主表2')
  await app.tap('拆分明细')
  await weigh(app, '15', '40', '物资子表1')
  await app.pick('上传图片', ticket)
  await app.choose('送达时间：', '下一步')
  bill.lines.reverse()
  await app.tap('签收')
  await app.tap('确定')
  await app.sees('签收成功')
  const { items } = (JSON.parse(app.bodies.save_transport!) as { data: { items: { deliveryItemId: number; weight: number }[] } }).data
  expect(items.map(({ deliveryItemId, weight }) => [deliveryItemId, Number(weight)])).toEqual([
    [first!.id, 25],
    [999, 28],
  ])
})

test('any weight can be booked of a line of which the server does not tell what is left', async () => {
  const app = await startApp(SHEN)
  app.disturb('query_order_deliver_apply', { code: 200, data: { orderCode: 'DD1', orderDeliveryApplyItemVOS: [{ id: 1 }] } as never })
  await app.open('pages/market/BookDelivery', { id: 1, orderUserType: 1 })
  await app.fill('本次预约重量：', '5')
  expect(app.value('本次预约重量：')).toBe('5')
})

test('a seller books one truck; more than is left of the line is not booked', async () => {
  const app = await startApp(SHEN)
  const { order } = await find('mixedGoods')
  order.lines[1]!.weight = 0
  await app.open('pages/market/BookDelivery', { id: order.orderId, orderUserType: 1 })
  await app.fill('本次预约重量：', '5', '物资2')
  expect(app.value('本次预约重量：', '物资2')).toBe('')
  await app.tap('选择物资1')
  await app.fill('本次预约重量：', '999')
  expect(app.value('本次预约重量：')).toBe('37.2000')
  await app.fill('车牌号：', '苏d9f262')
  await app.choose('车牌号颜色：', '黄色')
  await app.fill('司机姓名：', '马德福')
  await app.fill('联系方式：', '0512-6612345')
  await app.fill('司机身份证号：', '32051019780412301X')
  await app.fill('买家料场：', '恒澄熔炼车间')
  await app.choose('送货时间：', '时间')
  await app.tap('预约送货')
  await app.tap('确定')
  await app.shows('pages/sellerCenter/pickUpManage/index')
  expect(order.bills).toMatchObject([{ side: 1, lines: [{ weight: 37.2 }], vehicles: [{ vehicleNo: '苏d9f262', sellerMaterialName: '瑞丰汾湖料场' }] }])
})
