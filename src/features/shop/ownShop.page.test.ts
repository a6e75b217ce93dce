import { expect, test } from 'vitest'
import { startApp } from '../../../tests/memory'

const pages = 'pages/sellerCenter/shopManage'

test('a shop changes what it pays: price and hand price follow each other, rows come and go', async () => {
  const app = await startApp('13800000001')
  await app.open(`${pages}/index`)
  await app.tap('维护收货价格')
  await app.shows(`${pages}/maintainPriceDetail`)
  await app.tap('编辑')
  await app.shows(`${pages}/maintainPrice`)
  const { receiptPrices } = await import('../../../server/shops')
  const own = () => receiptPrices.filter(({ companyId }) => companyId === 101)
  const [first, second, third] = own()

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
  expect(own().at(-1)).toMatchObject({ breed: third!.breed, minPrice: third!.minPrice, transportCity: '二号门' })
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
  await app.pick('上传图片', new File(['a'], '门头.png', { type: 'image/png' }))
  await app.pick('上传二维码', new File(['b'], '二维码.png', { type: 'image/png' }))
  await app.fill('主营品种', '中废、轻薄料')
  await app.tap('关注需审核')
  await app.fill('增值税', '100.5')
  await app.sees('增值税不能超过100')
  await app.fill('增值税', '.5')
  await app.tap('确认')
  await app.tap('确定')
  await app.sees('修改成功')

  const { taxConfig, ...shop } = findShop(503)
  expect(shop).toMatchObject({ introduction: '现款现结\n上门装车', businessScope: '中废、轻薄料', attentionOption: 1, attachment: { size: 1 }, qrAttachment: { size: 1 } })
  expect(JSON.parse(taxConfig!)).toEqual({
    payment: { addTax: 0.5, personalTax: 0.5, vatSurcharge: 5 },
    withholding: { addTax: 1, personalTax: 0.5, vatSurcharge: 5 },
  })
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
