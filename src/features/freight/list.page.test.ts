import { expect, test } from 'vitest'
import { startApp } from '../../../tests/memory'

const list = 'pages/waybill/index'

test('a shipper withdraws a waybill of his own, and finds it among those that failed', async () => {
  const app = await startApp('13800000001')
  await app.open(list, { tabIndex: 1 })
  await app.sees('创建待确认')
  const { written: bill } = (await import('../../../server/freight/seeds')).seededTransports
  await app.tap('撤销', bill.billCode!)
  await app.tap('确定')
  await app.sees('撤销成功')
  await app.until(() => expect(app.rows().join()).not.toContain(bill.billCode))
  expect(bill.status).toBe(99)

  await app.tap('交易失败')
  await app.tap('筛选')
  await app.fill('运单单号：', bill.billCode!)
  await app.tap('查询')
  await app.until(() => expect(app.rows()).toEqual([expect.stringMatching(`${bill.billCode}.*已作废`)]))
  await app.sees('自建运单')
})

test('a shipper writes a waybill once the server lets him', async () => {
  const app = await startApp('13800000001')
  await app.open(list)
  await app.tap('新增')
  await app.shows('pages/waybill/addWaybill')
  app.back()
  await app.shows(list)
  app.disturb('create_bill_check', { code: 500, mess: '贵公司尚未认证' })
  await app.tap('新增')
  await app.sees('贵公司尚未认证')
  await app.shows(list)
})

test.each([
  ['13800000001', list, '运单单号：', 'billCode'],
  ['13800000004', 'pages/myLogistics/quotationIndex', '报价单号：', 'quoteCode'],
] as const)('%s finds what waits for the shipper under all transports', async (mobile, page, label, code) => {
  const app = await startApp(mobile)
  await app.open(page)
  const { trucksChanged: transport } = (await import('../../../server/freight/seeds')).seededTransports
  for (const [status, state] of [
    [55, '派车变更中'],
    [57, '回单待确认'],
  ] as const) {
    Object.assign(transport, { status })
    await app.tap('筛选')
    await app.fill(label, transport[code]!)
    await app.tap('查询')
    await app.until(() => expect(app.rows()).toEqual([expect.stringMatching(`${transport[code]}.*${state}`)]))
  }
})
