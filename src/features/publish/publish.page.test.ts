import { expect, test } from 'vitest'
import { startApp, type App } from '../../../tests/memory'
import { today, todayText } from '@/util/dates'

/** Large ones, too. */
const picture = (name: string) => new File([new Uint8Array(6e6)], name, { type: 'image/jpeg' })

async function fillRow(app: App, row: string, fields: Record<string, string>): Promise<void> {
  for (const [name, value] of Object.entries(fields)) await app.fill(name, value, row)
}

test('a tap that comes before the fields sends nothing', async () => {
  const app = await startApp('13800000002')
  const thumb = new MutationObserver(() => {
    const button = document.querySelector<HTMLElement>('.checked-form [type=submit]')
    if (button) thumb.disconnect()
    button?.click()
  })
  thumb.observe(document.body, { childList: true, subtree: true })
  await app.open('pages/sellerCenter/publishResource/add')
  await app.sees('交货方式')
  expect(app.sent).not.toContain('resource_save')
})

test('a seller publishes two lots, the second copied from the first', async () => {
  const app = await startApp('13800000002')
  await app.open('pages/sellerCenter/publishResource/index')
  await app.tap('新增')
  await app.shows('pages/sellerCenter/publishResource/add')
  await app.tap('确认')
  await app.sees('请添加图片')

  await app.choose('请选择品种', '重型折旧废钢')
  await app.choose('选择卖家料场', '瑞丰武进料场')
  await app.fill('上架数量', '1.5')
  await app.sees('请输入6位正整数')
  await app.fill('上架数量', '')
  await fillRow(app, '明细1', { 规格: '厚度≥10mm', 上架重量: '30', 销售单价: '2480', 最少交易量: '31', 最大交易量: '30' })
  await app.sees('请输入不大于30的值')
  // What a field says of another one goes when that one changes.
  await app.fill('上架重量', '50')
  await app.fill('最大交易量', '50')
  await app.lacks('请输入不大于')
  await app.choose('请选择交货截止日期')
  await app.choose('请选择验货截止日期')
  await app.pick('上传图片', picture('a.jpg'), new File([new ArrayBuffer(6e6)], 'b.png', { type: 'image/png' }))
  await app.tap('复制明细1')
  await fillRow(app, '明细2', { 上架重量: '12.5', 最少交易量: '1', 最大交易量: '12.5' })
  await app.sees('重量: 62.5000')
  await app.tap('确认')
  await app.sees('新增成功')
  await app.shows('pages/sellerCenter/publishResource/index')
  await app.sees('买家可见的资源在“已上架”中')

  const { resources } = await import('../../../server/market')
  const [second, first] = resources
  await app.tap('已上架')
  await app.until(() => expect(app.rows()[0]).toContain(second!.resourceCode))
  const lot = {
    userId: 2,
    type: 0,
    status: 1,
    breed: '重型折旧废钢',
    sellerMaterialName: '瑞丰武进料场',
    taxRate: 13,
    startTime: todayText(),
    deliveryEndTime: today(),
    attachments: [{}, {}],
  }
  expect([first, second]).toMatchObject([
    { ...lot, weight: '50' },
    { ...lot, weight: '12.5' },
  ])
})

test('saved goods are not created again when only their deposit could not be asked for', async () => {
  const app = await startApp('13800000001')
  const { expired } = (await import('../../../server/publishing')).seededResources.demand
  Object.assign(expired, { weight: 400, lockWeight: 50, maxTradeWeight: 400, num: '0', numUnit: '不限量', numNull: null })
  await app.open('pages/buyerCenter/publishPurchase/index', { activeTab: 3 })
  await app.tap('重新发布', expired.resourceCode)
  await app.shows('pages/buyerCenter/publishPurchase/add')
  // The form stays open overnight.
  await app.pass(24 * 3_600_000)
  // The old deadlines have passed.
  await app.tap('确认')
  await app.sees('所选日期需大于等于发布日期')
  await app.choose(expired.endTime)
  await app.choose(expired.endTime)
  await app.lacks('取消')

  const { resources } = await import('../../../server/market')
  const count = resources.length
  const connect = app.disturb('resource_save')
  await app.tap('确认')
  await app.sees('网络错误')
  connect()
  const reconnect = app.disturb('get_resource_faith_amount')
  await app.tap('确认')
  await app.sees('请先到“未发布”和“已发布”中核对')
  await app.tap('再次提交')
  await app.sees('诚信金查询失败')
  reconnect()
  await app.tap('确认')
  await app.shows('pages/sellerCenter/shopManage/goodsCreditpayment')
  expect(resources).toHaveLength(count + 1)
  expect(resources[0]).toMatchObject({ status: 0, breed: expired.breed, numNull: 1, weight: '400.0000', startTime: todayText() })
  app.back()
  await app.shows('pages/buyerCenter/publishPurchase/index')
})

test('a listing that goes on sale by its change is news to nobody who asks for its deposit again', async () => {
  const app = await startApp('13800000002')
  const { draft: record } = (await import('../../../server/publishing')).seededResources.listing
  // The server may write pieces with decimals, and deliveries with a code of its own.
  Object.assign(record, { startTime: todayText(), num: '4.0000', numUnit: '车', numNull: null, deliveryType: 2 })
  await app.open('pages/sellerCenter/publishResource/index')
  await app.tap('修改资源', record.resourceCode)
  await app.fill('销售单价', '2555.5')
  const reconnect = app.disturb('get_resource_faith_amount')
  await app.tap('确认')
  await app.sees('诚信金查询失败')
  reconnect()
  await app.tap('确认')
  await app.shows('pages/sellerCenter/shopManage/goodsCreditpayment')
})

test('an owner changes the price of what is on sale, and takes it off', async () => {
  const app = await startApp('13800000002')
  await app.open('pages/sellerCenter/publishResource/index', { activeTab: 1 })
  const { onMarket: record } = (await import('../../../server/publishing')).seededResources.listing
  // Most of it is sold, and nobody could publish the rest like that.
  Object.assign(record, { weight: 3, lockWeight: 97, maxTradeWeight: 100, spec: '', sellerMaterialName: null, transportEndTime: null, attachments: [] })
  await app.tap('修改资源', record.resourceCode)
  await expect(app.fill('规格', '废铜')).rejects.toThrow('An enabled')
  await app.fill('销售单价', '')
  await app.tap('确认')
  await app.sees('请输入单价')
  await app.fill('销售单价', '2555.5')
  app.back()
  await app.tap('继续填写')
  await app.tap('确认')
  await app.sees('修改成功')
  expect(record.price).toBe('2555.5')
  expect(app.bodies.resource_update).not.toContain('"-"')

  await app.tap('下架', record.resourceCode)
  await app.tap('确定')
  await app.sees('下架成功')
  await app.tap('未上架')
  await app.tap(`勾选${record.breed}`, record.resourceCode)
  const mend = app.disturb('resource_delete', { code: 500, mess: '服务繁忙' })
  await app.tap('批量删除')
  await app.tap('确定')
  await app.sees('服务繁忙')
  mend()
  await app.pass(100)
  await app.tap('批量删除')
  await app.tap('确定')
  await app.sees('删除成功')
  expect((await import('../../../server/market')).resources).not.toContain(record)
})

test('what a record comes without is not sent with its new price, and a unit goes along with a figure that is entered', async () => {
  const app = await startApp('13800000002')
  const { onMarket, draft } = (await import('../../../server/publishing')).seededResources.listing
  const sent = () => (JSON.parse(app.bodies.resource_update!) as { data: object }).data
  app.disturb('resource_detail', { code: 200, data: { id: onMarket.id, status: 1, price: 2480, breed: '生铁' } as never })
  await app.open('pages/sellerCenter/publishResource/add', { id: onMarket.id, onlyPrice: 1 })
  await app.fill('销售单价', '2555.5')
  await app.tap('确认')
  await app.sees('修改成功')
  expect(sent()).toEqual({ type: 0, item: [{ id: onMarket.id, status: 1, price: '2555.5', breed: '生铁' }] })

  const { num: _, numUnit: __, numNull: ___, baseCinderRetention: ____, ...told } = draft
  app.disturb('resource_detail', { code: 200, data: told as never })
  await app.open('pages/sellerCenter/publishResource/add', { id: draft.id, onlyPrice: 2 })
  await app.fill('上架数量', '4')
  await app.tap('确认')
  await app.sees('修改成功')
  expect(sent()).toMatchObject({ item: [{ num: '4', numUnit: '车' }] })
  expect(sent()).not.toHaveProperty('item.0.baseCinderRetention')
})

test('what is on sale does not show under another tab that did not come', async () => {
  const app = await startApp('13800000002')
  await app.open('pages/sellerCenter/publishResource/index', { activeTab: 1 })
  await app.until(() => expect(app.rows()).toHaveLength(10))
  const reconnect = app.disturb('resource_list')
  await app.tap('已失效')
  await app.sees('加载失败')
  expect(app.rows()).toHaveLength(0)
  reconnect()
  await app.tap('加载失败，点击重试')
  await app.sees('批量重新上架')
})

test('of a draft that a colleague publishes meanwhile only the price still changes, and the page says so', async () => {
  const app = await startApp('13800000002')
  const { draft } = (await import('../../../server/publishing')).seededResources.listing
  const { weight } = draft
  await app.open('pages/sellerCenter/publishResource/add', { id: draft.id, onlyPrice: 2 })
  await app.fill('上架重量', '800')
  await app.fill('销售单价', '2999')
  draft.status = 1
  await app.tap('确认')
  await app.sees('内容已变更：状态 已上架。')
  await app.tap('确定')
  expect(Number(app.value('上架重量'))).toBe(Number(weight))
  await app.tap('确认')
  await app.sees('修改成功')
  expect(draft).toMatchObject({ weight, price: '2999' })
})

test('goods are published as they stand on their cards', async () => {
  const app = await startApp('13800000002')
  const { draft } = (await import('../../../server/publishing')).seededResources.listing
  // Larger lots want a deposit.
  draft.weight = 150
  await app.open('pages/sellerCenter/publishResource/index')
  await app.tap(`勾选${draft.breed}`, draft.resourceCode)
  await app.tap('批量上架')
  // The list comes anew below the question.
  Object.assign(draft, { price: 2999, minTradeWeight: 20, remark: '现货' })
  document.dispatchEvent(new Event('visibilitychange'))
  await app.pass(1000)
  await app.tap('确定')
  await app.sees('内容已变更：价格 2,999.00元/吨、最少交易量 20吨、备注 现货。')
  await app.tap('确定')
  await app.sees('2,999.00')
  expect(draft.status).toBe(0)
  // What is only typed asks for nothing yet.
  await app.tap('筛选')
  await app.fill('品名', '不锈钢')
  await app.tap('关闭')
  await app.tap('批量上架')
  await app.tap('确定')
  await app.sees('上架成功')
  expect(draft.status).toBe(1)
})
