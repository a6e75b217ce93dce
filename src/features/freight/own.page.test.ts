/*
 * Drives the freight pages through the app that startApp opens, and checks each outcome on screen
 * and mostly on the server's transport objects too. The tests follow a waybill from an empty form
 * to the carrier's acceptance, the choice of the carrier's person, acceptance against a bond, and
 * a refused change of vehicles. Each test starts its own app and imports server data only after
 * that. The objects it takes from there are live, so one reference shows the state before and
 * after a step.
 */
import { expect, test } from 'vitest'
import { startApp } from '../../../tests/memory'

/**
 * The first waybill below expects these phones to belong to users 1 and 4.
 */
const [shipper, carrier] = ['13800000001', '13800000004'] as const

test('a shipper writes a waybill for a carrier of his choice, who accepts it', async () => {
  const app = await startApp(shipper)
  const { transports } = await import('../../../server/freight')
  await app.open('pages/waybill/index')
  await app.tap('执行中')
  await app.tap('新增')
  await app.shows('pages/waybill/addWaybill')
  await app.tap('提交')
  await app.sees('请选择物流商')

  // Choosing the company also fills in its person: the phone shows without another tap.
  await app.choose('物流商：', '无锡畅达货运有限公司')
  await app.sees('13800000004')
  await app.choose('用车时间：', '时间')
  await app.fill('货物名称：', '重废')
  await app.fill('收货联系人：', '钱师傅')
  await app.fill('收货联系方式：', '13962178304')
  await app.choose('结算方式：', '以收货磅单')
  await app.choose('竞价方式：', '按单价')
  await app.choose('品名：', '重型折旧废钢')
  await app.fill('规格：', '厚度≥6mm')
  await app.choose('需求车型：', '9.6米高栏')
  await app.fill('运输重量：', '32')
  await app.fill('可供运力：', '0.3')
  await app.fill('运输单价：', '0.75')
  // 0.3 × 0.75 is 0.225, halfway between two cents, and must show as 0.23. A product that falls a
  // hair short in binary would give 0.22.
  expect(app.value('金额：')).toBe('0.23')
  await app.fill('可供运力：', '32')
  await app.fill('运输单价：', '38')
  // Going to one sum and back must keep the 1200000 typed, although 32 × 38 would be 1216.
  // Switching alone does not recalculate.
  await app.choose('竞价方式：', '按总价')
  await app.fill('金额：', '1200000')
  await app.choose('竞价方式：', '按单价')
  expect(app.value('金额：')).toBe('1200000')
  expect(app.text()).not.toContain('金额请保留')
  // The field already holds 32, so it goes to 30 first to make a real change. Only then does the
  // amount follow the figures again: 32 × 38 = 1216.00.
  await app.fill('可供运力：', '30')
  await app.fill('可供运力：', '32')
  expect(app.value('金额：')).toBe('1216.00')
  for (const [end, place] of [
    ['起始地：', '恒澄胥口堆场'],
    ['目的地：', '浦澄集装箱堆场'],
  ] as const) {
    // The position is not available here, so the notice has to be closed before the search can be
    // reached. The first 确定 closes it, the last one takes the place found.
    await app.tap('请输入', end)
    await app.sees('无法获取您的位置')
    await app.tap('确定')
    await app.tap('搜索地点')
    await app.fill('请输入搜索内容', place)
    await app.tap('搜索')
    await app.tap(place)
    await app.tap('确定')
    await app.shows('pages/waybill/addWaybill')
  }
  await app.tap('提交')
  await app.sees('提交成功')
  await app.shows('pages/waybill/index')
  // Relies on the newest waybill standing first in the list.
  const bill = transports[0]!
  // The rows may arrive after the page itself, hence the retry.
  await app.until(() => expect(app.rows()[0]).toContain(bill.billCode))
  // Written without a demand, and with the typed figures stored as numbers.
  expect(bill).toMatchObject({ status: 21, demand: null, parties: [{ userId: 1 }, { userId: 4 }], items: [{ quotePrice: 38, quoteAmount: 1216 }] })

  await app.logIn(carrier)
  await app.open('pages/waybill/confirm', { id: bill.quoteId })
  await app.sees(bill.billCode!)
  await app.tap('通过')
  await app.sees('是否确认通过该运单')
  await app.tap('确定')
  await app.shows('pages/myLogistics/quotationIndex')
  expect(bill.status).toBe(51)
})

test("a carrier's usual person stands as who quotes, though the server tells no phone of his", async () => {
  const app = await startApp(shipper)
  // Replaces the server's answer, so that the carrier's usual person has a name and no phone.
  app.disturb('list_my_carrier', {
    code: 200,
    data: [{ carrierCompanyId: 104, carrierCompanyName: '无锡畅达货运有限公司', carrierUserId: 4, carrierUserName: '顾海涛', carrierUserPhone: null }],
  })
  await app.open('pages/waybill/addWaybill')
  await app.choose('物流商：', '无锡畅达货运有限公司')
  await app.sees('报价人： 顾海涛')
  await app.tap('提交')
  await app.sees('请选择用车时间')
  // The error about the time is already on screen, so the form has been checked and the person has
  // passed, phone or not.
  expect(app.text('.van-field__error-message')).not.toContain('请选择报价人')
})

test("a carrier's people can be chosen from after a refusal, and after a reload", async () => {
  const app = await startApp(shipper)
  // disturb returns the function that lifts the disturbance.
  const mend = app.disturb('user_page', { code: 500, mess: '系统繁忙' })
  await app.open('pages/waybill/addWaybill')
  await app.choose('物流商：', '无锡畅达货运有限公司')
  await app.sees('系统繁忙')
  mend()
  await app.tap('13800000004')
  await app.tap('13800000004(顾海涛)')

  // The second app starts from what the first one leaves on a reload. The chosen person must still
  // stand there, and his list must open without choosing the company again.
  const anew = await startApp(shipper, app.reload())
  await anew.tap('13800000004')
  await anew.sees('13800000004(顾海涛)')
})

test('a carrier accepts a large waybill against a bond, and finds it in his list once that is paid', async () => {
  const app = await startApp(carrier)
  const { written: bill } = (await import('../../../server/freight/seeds')).seededTransports
  // Raises the sum before the page reads it. The bond asked for below is 1,500, which is 5% of
  // 30,000.
  bill.items[0]!.quoteAmount = 30_000
  await app.open('pages/waybill/confirm', { id: bill.quoteId })
  await app.tap('通过')
  await app.tap('确定')
  await app.shows('pages/sellerCenter/shopManage/performancePayment')
  await app.sees('1,500.00')
  await app.tap('提交')
  await app.tap('确定')
  await app.sees('缴纳成功')
  // Going back from the payment must lead to the list, not to the confirmation that has already
  // been given.
  app.back()
  await app.shows('pages/myLogistics/quotationIndex')
  expect(bill.payments).toMatchObject([{ kind: 'bond', side: 1, amount: 1500, state: 'held' }])
})

test('a shipper sends a change of vehicles back: the load goes on with those that he knows', async () => {
  const app = await startApp(shipper)
  const { trucksChanged: transport } = (await import('../../../server/freight/seeds')).seededTransports
  // Taken before the refusal. toContain compares objects by identity, so the same vehicle must
  // still be on the transport afterwards.
  const [gone] = transport.vehicles
  await app.open('pages/waybill/quoteChangeConfirm', { id: transport.quoteId })
  await app.sees(transport.newVehicles!.at(-1)!.vehicleNo)
  await app.sees('换下')
  await app.tap('驳回')
  await app.tap('确定')
  await app.sees('派车变更驳回成功')
  expect(transport).toMatchObject({ status: 56, newVehicles: null })
  expect(transport.vehicles).toContain(gone)

  // His message still leads there: nobody is swapped any more.
  await app.open('pages/waybill/quoteChangeConfirm', { id: transport.quoteId })
  await app.sees(gone!.vehicleNo)
  await app.lacks('换下')
})
