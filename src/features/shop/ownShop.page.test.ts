import { expect, test } from 'vitest'
import { startApp, type App } from '../../../tests/memory'
import type { ShopInfo } from '@/commands/shopRecords'

const pages = 'pages/sellerCenter/shopManage'

/** What the server says of a company that has stored nothing yet. */
const refused = { code: 500, mess: '暂无相关信息', data: null }
const nothing = { code: 200, mess: '', data: null }

test('a shop changes what it pays: price and hand price follow each other, rows come and go', async () => {
  const app = await startApp('13800000001')
  const { receiptPrices } = await import('../../../server/shops')
  const own = () => receiptPrices.filter(({ companyId }) => companyId === 101)
  const [first, second, third] = own()
  // None of it is offered any more.
  const stored = Object.assign(third!, { unit: '元/件', taxRate: 6, deliveryType: 2 })
  await app.open(`${pages}/index`)
  await app.tap('维护收货价格')
  await app.shows(`${pages}/maintainPriceDetail`)
  await app.tap('编辑')
  await app.shows(`${pages}/maintainPrice`)

  await app.fill('最低', '2000', '明细2')
  await app.until(() => expect(app.text()).toContain('1969.31'))
  await app.tap('批量删除')
  await app.sees('请勾选一个明细!')
  await app.tap('勾选明细1')
  await app.tap('批量删除')
  await app.tap('复制明细2')
  await app.fill('收货地：', '', '明细5')
  await app.tap('提交')
  await app.sees('收货地不能为空')
  await app.fill('收货地：', '二号门', '明细5')
  await app.tap('提交')
  await app.sees('维护成功')
  await app.shows(`${pages}/maintainPriceDetail`)
  await app.sees('二号门')

  expect(own().map(({ id }) => id)).not.toContain(first!.id)
  expect(own()).toHaveLength(5)
  expect(second).toMatchObject({ minPrice: 2000, minHomePrice: 1969.31, maxPrice: 2440 })
  expect(own().at(-1)).toMatchObject({ breed: stored.breed, minPrice: stored.minPrice, unit: '元/件', taxRate: 6, deliveryType: 2, transportCity: '二号门' })
})

test('goods keep their names when the others do not come; who opens the empty list gets them later', async () => {
  const app = await startApp('13800000001')
  const reconnect = app.disturb('query_breed_list')
  await app.open(`${pages}/maintainPrice`, { shopId: 501 })
  await app.sees('品名： 重型折旧废钢')
  expect(app.text()).not.toContain('请选择品名')
  reconnect()
  await app.choose('重型折旧废钢', '生铁')
  await app.tap('提交')
  await app.sees('维护成功')
  const { receiptPrices } = await import('../../../server/shops')
  expect(receiptPrices.find(({ companyId }) => companyId === 101)).toMatchObject({ breed: '生铁' })
})

test('a carrier adds a route to its prices', async () => {
  const app = await startApp('13800000004')
  await app.open(`${pages}/index`)
  await app.tap('维护运输价格')
  await app.tap('新增明细')
  await app.tap('提交')
  await app.sees('请输入运输单价')
  await app.choose('请选择始发地', '江苏省', '苏州市', '吴中区', '确定')
  await app.choose('请选择目的地', '浙江省', '嘉兴市', '海盐县', '确定')
  await app.choose('请选择车型', '13米平板')
  await app.fill('运输单价：', '61.5', '明细5')
  await app.tap('勾选明细1')
  await app.tap('批量删除')
  await app.tap('提交')
  await app.sees('维护成功')
  await app.shows(`${pages}/index`)

  const { transportPrices } = await import('../../../server/shops')
  expect(transportPrices).toHaveLength(4)
  expect(transportPrices.at(-1)).toMatchObject({ startAddress: '江苏省-苏州市-吴中区', endAddress: '浙江省-嘉兴市-海盐县', carType: 3, price: '61.5' })
})

test('a shop introduces itself anew, with its picture and its taxes', async () => {
  const app = await startApp('13800000003')
  const { findShop } = await import('../../../server/shops')
  findShop(503).introduction = '现款现结\n上门装车'
  await app.open(`${pages}/info`)
  await app.tap('确认')
  await app.sees('请上传店铺图片')
  await app.pick('上传图片', new File([new Uint8Array(6e6)], '门头.png', { type: 'image/png' }))
  await app.pick('上传二维码', new File([new Uint8Array(7e6)], '二维码.png', { type: 'image/png' }))
  await app.fill('主营品种', '中废、轻薄料')
  await app.tap('关注需审核')
  await app.fill('增值税', '100.5')
  await app.sees('增值税不能超过100')
  await app.fill('增值税', '.5')
  await app.tap('确认')
  await app.tap('确定')
  await app.sees('修改成功')

  const { taxConfig, ...shop } = findShop(503)
  expect(shop).toMatchObject({ introduction: '现款现结\n上门装车', businessScope: '中废、轻薄料', attentionOption: 1, attachment: { size: 6e6 }, qrAttachment: { size: 7e6 } })
  expect(JSON.parse(taxConfig!)).toEqual({
    payment: { addTax: 0.5, personalTax: 0.5, vatSurcharge: 5 },
    withholding: { addTax: 1, personalTax: 0.5, vatSurcharge: 5 },
  })
})

const noPicture = { id: 0, name: '', path: '' }
const bare = { id: 503, attachment: noPicture, qrAttachment: noPicture } as ShopInfo

test.each([refused, nothing, { ...nothing, data: {} as ShopInfo }, { ...nothing, data: bare }])('a company of whose shop nothing is stored yet fills it in: %j', async (reply) => {
  const app = await startApp('13800000003')
  app.disturb('shop_info_detail', reply)
  await app.open(`${pages}/index`)
  await app.sees('维护收货价格')
  expect(document.querySelector('.my-shop img')).toBeNull()
  await app.tap('完善信息')
  await app.fill('主营品种', '中废、轻薄料')
  await app.pick('上传图片', new File(['a'], '门头.png', { type: 'image/png' }))
  await app.pick('上传二维码', new File(['b'], '二维码.png', { type: 'image/png' }))
  await app.tap('不可关注')
  await app.tap('确认')
  await app.tap('确定')
  await app.sees('修改成功')
  await app.shows(`${pages}/index`)
  const { findShop } = await import('../../../server/shops')
  expect(findShop(503)).toMatchObject({ businessScope: '中废、轻薄料', attentionOption: 2, attachment: { name: '门头.png' }, taxConfig: expect.stringContaining('0.5') })
})

test('of a shop that turns up right before it is sent, what the user has not touched stays', async () => {
  const app = await startApp('13800000001')
  const { findShop } = await import('../../../server/shops')
  const { attachment: _, ...before } = structuredClone(findShop(501))
  const answer = app.disturb('shop_info_detail', refused)
  await app.open(`${pages}/info`)
  await app.pick('上传图片', new File(['a'], '新门头.png', { type: 'image/png' }))
  await app.pick('上传二维码', new File(['b'], '二维码.png', { type: 'image/png' }))
  await app.tap('关注需审核')
  answer()
  await app.tap('确认')
  await app.tap('确定')
  await app.sees('内容已变更：')
  await app.tap('确定')
  await app.tap('确认')
  await app.tap('确定')
  await app.sees('修改成功')
  expect(findShop(501)).toMatchObject({ ...before, attachment: { name: '新门头.png' }, qrAttachment: { name: '二维码.png' } })
})

test('what is stored of a shop stays, though no reply repeats its id', async () => {
  const app = await startApp('13800000001')
  const { findShop } = await import('../../../server/shops')
  const { id: _, ...before } = structuredClone(findShop(501))
  app.disturb('shop_info_detail', { code: 200, data: before as never })
  await app.open(`${pages}/info`)
  await app.fill('主营地区', '苏南')
  await app.tap('确认')
  await app.tap('确定')
  await app.sees('修改成功')
  expect(findShop(501)).toMatchObject({ ...before, coverage: '苏南' })
})

const change = (app: App) => app.tap('删除明细1')

test.each([
  ['info', '13800000001', 'shop_info_detail', 'shop_info_perfect', (app: App) => app.fill('主营地区', '苏南')],
  ['maintainPrice', '13800000001', 'query_receipt_price', 'receipt_price_submit', change],
  ['transPrice', '13800000004', 'query_transportation_price', 'transportation_price_submit', change],
] as const)('%s: what is stored and what is typed survive a no, and an answer without data, right before it is sent', async (page, as, question, command, change) => {
  const app = await startApp(as)
  const send = async () => {
    await app.tap(page === 'info' ? '确认' : '提交')
    if (page === 'info') await app.tap('确定')
  }
  await app.open(`${pages}/${page}`, { shopId: page === 'transPrice' ? 504 : 501 })
  await change(app)
  app.disturb(question, refused)
  await send()
  await app.sees('暂无相关信息')
  await app.lacks('暂无相关信息')
  for (const reply of [nothing, { ...nothing, data: {} as never }]) {
    const answer = app.disturb(question, reply)
    await send()
    await app.sees('系统异常')
    await app.lacks('系统异常')
    answer()
  }
  expect(app.sent).not.toContain(command)
  await send()
  await app.sees(page === 'info' ? '修改成功' : '维护成功')
})

test('prices that were being changed before a reload come back, though the server refuses to tell them', async () => {
  const app = await startApp('13800000004')
  await app.open(`${pages}/transPrice`, { shopId: 504 })
  await app.fill('运输单价：', '77.7', '明细2')
  const reloaded = await startApp('13800000004', app.reload())
  const answer = reloaded.disturb('query_transportation_price', refused)
  await reloaded.sees('已恢复刚才填写的内容')
  await reloaded.until(() => expect(reloaded.value('运输单价：', '明细2')).toBe('77.7'))
  answer()
  await reloaded.tap('提交')
  await reloaded.sees('内容已变更')
  await reloaded.tap('确定')
  await reloaded.tap('提交')
  await reloaded.sees('维护成功')
  const { transportPrices } = await import('../../../server/shops')
  expect(transportPrices.map(({ price }) => Number(price))).toEqual([46, 77.7, 52, 41])
})

test.each(['maintainPrice', 'transPrice'] as const)('%s: without a shop there are no prices to enter', async (page) => {
  const app = await startApp('13800000004')
  await app.open(`${pages}/${page}`)
  await app.sees('暂无数据')
})

const firstPrices = {
  async carrier(app: App) {
    await app.choose('请选择始发地', '江苏省', '苏州市', '吴中区', '确定')
    await app.choose('请选择目的地', '浙江省', '嘉兴市', '海盐县', '确定')
    await app.choose('请选择车型', '13米平板')
    await app.fill('运输单价：', '61.5')
  },
  async trader(app: App) {
    await app.tap('编辑')
    await app.choose('请选择品名', '生铁')
    await app.fill('规格：', '面包铁')
    await app.choose('请选择交货方式', '送到')
    await app.choose('选择买家料场', '恒澄太仓码头')
    await app.choose('请选择税率', '1%')
    await app.fill('最低', '2000')
  },
}

test.each([
  ['carrier', '13800000004', '维护运输价格', 'query_transportation_price', 'transportation_price_submit', { carType: 3, price: '61.5' }],
  ['trader', '13800000001', '维护收货价格', 'query_receipt_price', 'receipt_price_submit', { breed: '生铁', minHomePrice: 1969.31 }],
] as const)('a %s who is told of no prices stores his first; those that turn up stay, and none is there twice', async (who, as, button, question, command, price) => {
  const app = await startApp(as)
  const { receiptPrices, transportPrices } = await import('../../../server/shops')
  const table = who === 'carrier' ? transportPrices : receiptPrices
  const ids = () => table.map(({ id }) => id)
  const before = ids()
  const answer = app.disturb(question, refused)
  await app.open(`${pages}/index`)
  await app.tap(button)
  await firstPrices[who](app)
  app.lose(command)
  await app.tap('提交')
  await app.sees('网络错误')
  await app.lacks('网络错误')
  expect(table.at(-1)).toMatchObject(price)
  const after = ids()
  expect(after.slice(0, -1)).toEqual(before)

  answer()
  await app.tap('提交')
  await app.sees('可能已经成功')
  await app.tap('确定')
  await app.tap('提交')
  await app.sees('维护成功')
  expect(ids()).toEqual(after)
})

test('a company that may not see whom it follows still sees its own shop', async () => {
  const app = await startApp('13800000001')
  app.disturb('shop_info_my_follow', { code: 403, mess: '您的公司未分配此权限给您' })
  await app.open(`${pages}/index`)
  await app.sees('维护收货价格')
  await app.sees('已缴纳店铺诚信金')
})

test('a company stops following a shop, and gets its deposit back once it has approved that', async () => {
  const app = await startApp('13800000002')
  const { accountOf } = await import('../../../server/bank')
  const { purses } = accountOf({ userId: 2, companyId: 102 })
  const before = { ...purses }
  await app.open(`${pages}/index`)
  await app.tap('申请诚信金解冻')
  await app.tap('确定')
  await app.sees('申请成功')
  await app.lacks('申请诚信金解冻')
  await app.tap('取关苏州恒澄金属再生有限公司')
  await app.tap('确定')
  await app.sees('关注的店铺（1个）')

  await app.open('pages/Home/auditStarShop')
  await app.tap('通过')
  await app.tap('确定')
  await app.sees('审批成功')
  expect([before.faith - purses.faith, purses.usable - before.usable]).toEqual([5000, 5000])
  await app.open('pages/Home/MsgList')
  await app.sees('解冻金额： 5000.00元')
})
