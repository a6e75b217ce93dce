import { expect, test } from 'vitest'
import { photo, startApp } from '../../../tests/memory'

const accounts = { 1: '13800000001', 2: '13800000004' } as const

test.each([1, 2] as const)('side %i reads every part of a transport', async (type) => {
  const app = await startApp(accounts[type])
  const { quoteId, billId, billCode, quoteCode, settlements } = (await import('../../../server/freight/seeds')).seededTransports.done
  await app.open('pages/waybill/detail', { id: type === 1 ? billId : quoteId, type, quoteCode, current: 4 })
  await app.sees(settlements[0]!.settleCode)
  const parts: [tab: string, shown: string][] = [
    ['基本信息', billCode!],
    ['派车信息', '派车任务单号：'],
    ['回单信息', '收货磅单净重：'],
    ['监控信息', '发起会员：'],
    [type === 1 ? '付款信息' : '收款信息', `待${type === 1 ? '付' : '收'}运费金额： 0.00元`],
    ['发票信息', '价税合计金额：'],
    ['变更记录', '暂无数据'],
    ['附件信息', '交易合同'],
    ['操作日志', '发起结算'],
  ]
  for (const [tab, shown] of parts) {
    await app.tap(tab)
    await app.sees(shown)
  }
  expect(app.text()).not.toContain('加载失败')
})

test('a carrier takes a vehicle off that has not left yet, and complains about the shipper', async () => {
  const app = await startApp(accounts[2])
  const { partlyLeft: transport } = (await import('../../../server/freight/seeds')).seededTransports
  const { vehicleNo } = transport.vehicles.find(({ mission }) => !mission?.stage)!
  await app.open('pages/waybill/detail', { id: transport.quoteId, type: 2, quoteCode: transport.quoteCode, current: 1 })
  await app.tap(`删除${vehicleNo}`)
  await app.tap('确定')
  await app.sees('删除成功')
  await app.lacks(vehicleNo)

  await app.tap('基本信息')
  await app.tap('投诉')
  await app.sees(transport.billCode!)
  await app.tap('提交')
  await app.sees('请上传图片证据')
  await app.pick('上传图片', photo('证据'))
  await app.fill('投诉内容：', '到场后等了六个小时才卸货')
  await app.tap('提交')
  await app.sees('投诉提交成功')
  await app.shows('pages/waybill/detail')
  expect(transport.log[0]).toMatchObject({ businessName: '投诉' })
})
