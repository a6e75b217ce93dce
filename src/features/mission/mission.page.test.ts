import { expect, test } from 'vitest'
import { photo, startApp } from '../../../tests/memory'

test('a driver starts a load, delivers it and corrects it', async () => {
  const app = await startApp('13800000009')
  const { missions } = await import('../../../server/missions')
  const load = missions.find(({ stage, phone }) => stage === 0 && phone === '13800000009')!
  await app.until(() => expect(app.rows()).toHaveLength(2))

  await app.tap('开始运输', load.billCode)
  await app.shows('pages/driverPage/waitTransport/startTransport')
  await app.tap('开始运输')
  for (const fault of ['请上传发货磅单', '请选择开始运输时间', '请填写发货磅单净重']) await app.sees(fault)
  await app.fill('发货磅单净重', '0')
  await app.sees('重量不能为0')
  await app.fill('发货磅单净重', '32。36')
  await app.choose('开始运输时间：', '下一步')
  await app.pick('上传发货磅单', photo('装货'))
  await app.until(() => expect(app.text()).not.toMatch('请上传发货磅单'))
  await app.doubleTap('开始运输')
  await app.sees('开始运输成功')
  expect(document.querySelector('.notice .app-icon')).not.toBeNull()
  await app.shows('pages/driverPage/waitTransport/index')
  await app.until(() => expect(app.rows()).toHaveLength(1))
  expect(app.sent.filter((name) => name === 'start_mission')).toHaveLength(1)
  expect(load).toMatchObject({ stage: 1, deliveryWeight: 32.36, sysAttachment: [{}] })
  const [loaded] = load.sysAttachment!

  await app.open('pages/driverPage/inTransit/index')
  await app.tap('运输完成', load.billCode)
  await app.until(() => expect(app.value('发货磅单净重')).toBe('32.3600'))
  await app.fill('收货磅单净重', '32.30001')
  await app.sees('重量请保留7位正整数,4位小数')
  await app.fill('收货磅单净重', '32.3')
  await app.choose('送达时间：', '下一步')
  await app.pick('上传收发货磅单', photo('卸货'))
  await app.tap('运输完成')
  await app.shows('pages/driverPage/inTransit/index')
  expect(load).toMatchObject({ stage: 2, transportWeight: 32.3, transportCinderWeight: 0, sysAttachment: [loaded, {}] })
  const [, unloaded] = load.sysAttachment!

  await app.open('pages/driverPage/transportCompleted/index')
  await app.tap('修改运输数据', load.billCode)
  await app.tap(`删除${loaded!.name}`)
  await app.fill('收货磅单扣渣', '120')
  await app.sees('收货磅单扣渣不能大于收货磅单净重')
  await app.fill('收货磅单扣渣', '0.12')
  await app.tap('提交')
  await app.sees('修改完成')
  await app.shows('pages/driverPage/transportCompleted/index')
  await app.until(() => expect(app.rows()[0]).toMatch(/32\.3000吨.*0\.1200吨/))
  expect(load).toMatchObject({ transportWeight: 32.3, sysAttachment: [unloaded] })
})

test('a driver whose start arrived without a reply learns so at his next tap', async () => {
  const app = await startApp('13800000009')
  await app.tap('开始运输')
  await app.shows('pages/driverPage/waitTransport/startTransport')
  await app.fill('发货磅单净重', '30.1')
  await app.choose('开始运输时间：', '下一步')
  await app.pick('上传发货磅单', photo('装货'))
  app.lose('start_mission')
  await app.tap('开始运输')
  await app.sees('网络错误')
  await app.tap('开始运输')
  await app.sees('上次提交未收到结果，可能已经成功。内容已变更：开始运输时间')
})

test('a start that never arrived is sent again, also where the carrier had entered all of it', async () => {
  const app = await startApp('13800000009')
  const { missions } = await import('../../../server/missions')
  const { storeFile } = await import('../../../server/files')
  const load = missions.find(({ stage, phone }) => stage === 0 && phone === '13800000009')!
  Object.assign(load, { startTime: Date.now() - 3_600_000, deliveryWeight: 30.1, sysAttachment: [storeFile('磅单.jpg', 'image/jpeg', '')] })
  await app.tap('开始运输', load.billCode)
  await app.until(() => expect(app.value('发货磅单净重')).toBe('30.1000'))
  const mend = app.disturb('start_mission')
  await app.tap('开始运输')
  await app.sees('网络错误')
  mend()
  await app.tap('开始运输')
  await app.sees('开始运输成功')
  expect(load.stage).toBe(1)
})

test.each([
  ['no number of its own', { id: undefined as never }],
  ['a delivery before it starts', { endTime: Date.parse('2026-01-01') }],
])('a driver whom nobody has loaded starts a task of which the server tells %s', async (_, told) => {
  const app = await startApp('13800000009')
  const { missions } = await import('../../../server/missions')
  const load = missions.find(({ stage, phone }) => stage === 0 && phone === '13800000009')!
  app.disturb('mission_detail', { code: 200, data: { ...load, ...told } })
  await app.tap('开始运输', load.billCode)
  await app.fill('发货磅单净重', '0.0')
  await app.choose('开始运输时间：', '下一步')
  await app.pick('上传发货磅单', photo('装货'))
  await app.tap('开始运输')
  await app.sees('开始运输成功')
  expect(load).toMatchObject({ stage: 1, deliveryWeight: 0 })
})

test('a task that does not come can be asked for again', async () => {
  const app = await startApp('13800000009')
  const mend = app.disturb('mission_detail')
  await app.tap('开始运输')
  await app.sees('加载失败')
  expect(app.text('.van-button')).toBe('')
  mend()
  await app.tap('加载失败，点击重试')
  await app.sees('发货磅单净重')
})

test('a filter holds until it is reset', async () => {
  const app = await startApp('13800000009')
  await app.open('pages/driverPage/transportCompleted/index')
  await app.until(() => expect(app.rows()).toHaveLength(10))
  app.scrollToEnd()
  await app.until(() => expect(app.rows()).toHaveLength(13))
  expect(app.rows()[12]).not.toContain('修改运输数据')

  await app.tap('筛选')
  await app.fill('承运商', '顺澄')
  await app.tap('查询')
  await app.until(() => expect(app.rows()).toHaveLength(3))
  await app.open('pages/driverPage/inTransit/index')
  await app.until(() => expect(app.rows()).toHaveLength(1))
  await app.open('pages/driverPage/transportCompleted/index')
  await app.pass(1000)
  expect(app.rows()).toHaveLength(3)
  await app.tap('筛选')
  await app.tap('重置')
  await app.until(() => expect(app.rows()).toHaveLength(10))
})
