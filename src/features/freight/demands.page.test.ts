import { expect, test } from 'vitest'
import { startApp } from '../../../tests/memory'

const [shipper, carrier] = ['13800000001', '13800000004']

async function findDemand(shipperId: number, breed: string, status: number) {
  const { demands } = await import('../../../server/freight')
  return demands.find((demand) => demand.shipper.companyId === shipperId && demand.item.breed === breed && demand.status === status)!
}

test('a shipper writes a demand for one carrier, and changes it', async () => {
  const app = await startApp(shipper)
  await app.open('pages/myLogistics/add')
  expect(app.value('发货联系方式：')).toBe(shipper)
  await app.tap('提交')
  await app.sees('请选择用车时间')
  await app.choose('用车时间：', '下一步')
  await app.choose('截至日期：')
  await app.fill('货物名称：', '废钢')
  await app.choose('发货料场', '恒澄胥口堆场')
  await app.choose('收货料场', '恒澄熔炼车间')
  await app.fill('收货联系人：', '钱师傅')
  await app.fill('收货联系方式：', '13962178304')
  await app.choose('结算方式：', '以收货磅单')
  await app.choose('竞价方式：', '按一口价')
  await app.choose('发布日期：')
  await app.choose('定向物流需求：', '是')
  await app.choose('会员名称：', '无锡畅达货运有限公司', '取消')
  await app.choose('品名：', '钢屑')
  await app.fill('规格：', '炉料')
  await app.fill('运输重量：', '2')
  await app.fill('拦标价：', '2000.01')
  await app.choose('需求车型：', '9.6米高栏')
  await app.tap('提交')
  await app.sees('拦标价超出正常水平，是否确认提交？')
  await app.tap('确定')
  await app.sees('物流需求提交成功')
  await app.shows('pages/myLogistics/index')
  const demand = await findDemand(101, '钢屑', 0)
  expect(demand).toMatchObject({ carriers: [104], terms: { startCity: '苏州市', competeType: 1 }, item: { price: 2000.01 } })

  await app.tap('修改', demand.demandCode)
  await app.sees('修改物流需求')
  await app.fill('拦标价：', '800')
  await app.tap('提交')
  await app.sees('物流需求提交成功')
  expect(demand).toMatchObject({ status: 0, carriers: [104], item: { price: 800, weight: 2 } })
})

test('a shipper publishes a small demand at once, a large one against a deposit, and withdraws one', async () => {
  const app = await startApp(shipper)
  const [small, large] = [await findDemand(101, '剪切料', 0), await findDemand(101, '拆船板', 0)]
  await app.open('pages/myLogistics/index', { tabIndex: 1 })
  await app.until(() => expect(app.rows()).toHaveLength(2))
  await app.tap('发布', small.demandCode)
  await app.sees('是否确认发布该物流需求?')
  await app.tap('确定')
  await app.sees('物流需求发布成功!')
  await app.until(() => expect(app.rows()).toHaveLength(1))
  expect(small.status).toBe(1)

  await app.tap('待报价')
  await app.tap('撤销', small.demandCode)
  await app.sees('是否确认撤销该物流需求?')
  await app.tap('确定')
  await app.sees('需求单作废成功！')
  await app.until(() => expect(app.text()).not.toContain(small.demandCode))
  expect(small.status).toBe(99)

  await app.tap('待发布')
  await app.tap('发布', large.demandCode)
  await app.tap('确定')
  await app.shows('pages/sellerCenter/shopManage/goodsCreditpayment')
  expect(large.status).toBe(0)
})

test('a carrier finds a demand in the market, quotes with a vehicle, and the shipper accepts it', async () => {
  const app = await startApp(carrier)
  const [demand, forOthers] = [await findDemand(101, '破碎料', 1), await findDemand(101, '中废', 1)]
  forOthers.carriers = [116]
  await app.open('pages/managementLogistics/index')
  await app.tap('立即报价', forOthers.item.breed!)
  await app.sees('该场次为定向场次，仅定向会员可参与报价')
  await app.tap('立即报价', demand.item.breed!)
  await app.shows('pages/managementLogistics/quote')
  await app.tap('提交')
  await app.sees('请输入可供运力')
  await app.fill('可供运力', '40')
  await app.fill('运输单价', '33.5')
  await app.sees('1340.00')
  await app.tap('添加车辆')
  await app.tap('提交')
  await app.sees('请选择车牌号')
  const { vehicles, drivers } = await import('../../../server/registry')
  const truck = vehicles.find(({ owner, carHeadPhoto }) => owner === 104 && carHeadPhoto)!
  const man = drivers.find(({ owner, driverLicensePhoto }) => owner === 104 && driverLicensePhoto)!
  await app.choose('车牌号：', truck.vehicleNo)
  await app.choose('司机姓名：', man.driver)
  await app.tap('提交')
  await app.sees('报价高于需求方拦标价，是否确认提交?')
  await app.tap('确定')
  await app.sees('需求单报价成功')
  await app.shows('pages/myLogistics/quotationIndex')
  expect(demand.status).toBe(2)

  await app.logIn(shipper)
  await app.open('pages/myLogistics/index', { tabIndex: 3 })
  await app.tap('确认', demand.demandCode)
  await app.shows('pages/myLogistics/confirm')
  await app.tap('通过')
  await app.sees('请至少勾选一条报价信息！')
  await app.tap('展开')
  await app.tap(`选择${truck.vehicleNo}`)
  await app.sees('本次确认运力： 40.0000吨')
  await app.tap('通过')
  await app.sees('是否确认通过报价?')
  await app.tap('确定')
  await app.sees('请输入1-200字')
  await app.fill('请输入内容', '价格合适')
  await app.tap('确定')
  await app.sees('报价确认成功')
  await app.shows('pages/myLogistics/index')

  const { transports } = await import('../../../server/freight')
  expect(transports.find((transport) => transport.demand === demand)).toMatchObject({
    status: 51,
    vehicles: [{ vehicleNo: truck.vehicleNo, driver: man.driver, carHeadPhoto: truck.carHeadPhoto }],
  })
  expect(demand.status).toBe(1)
})

test('a shipper reads quotes beside his demand and ends it without accepting one', async () => {
  const app = await startApp(shipper)
  const demand = await findDemand(101, '拆船板', 2)
  await app.open('pages/myLogistics/detail', { id: demand.id })
  await app.tap('报价信息')
  await app.sees('报价方数： 1')
  expect(app.text()).not.toContain('运输金额')
  await app.tap('展开')
  await app.sees('车牌号：')
  await app.tap('报价确认信息')
  await app.sees('确认报价方数： 0')
  await app.tap('报价信息')
  await app.sees('车牌号：')

  await app.open('pages/myLogistics/confirm', { id: demand.id })
  await app.tap('通过并完成')
  await app.sees('操作后不再支持报价确认,是否确认完成？')
  await app.fill('请输入内容', '改走水路')
  await app.tap('确定')
  await app.sees('报价确认成功')
  expect(demand.status).toBe(3)
})
