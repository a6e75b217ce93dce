import { expect, test } from 'vitest'
import { startApp } from '../../../tests/memory'
import { RESOURCE_TYPE } from '@/commands/marketRecords'

const pages = 'pages/sellerCenter/shopManage'

test('a seller books a supply at what the shop pays now, once for two taps', async () => {
  const app = await startApp('13800000002')
  await app.open(`${pages}/detail`, { id: 501 })
  await app.tap('收货价格表')
  await app.tap('预约供货', '明细2')
  await app.shows(`${pages}/bookSupply`)
  await app.sees('￥ 2,415.00')
  await app.tap('预约供货')
  await app.sees('请选择联系方式')

  await app.fill('联系方式', '13800000001')
  await app.choose('搜索', '13800000001(周建国)')
  await app.fill('联系方式', '138')
  await app.sees('已选择：13800000001(周建国)')
  await app.fill('预约重量', '32.51239')
  expect(app.value('预约重量')).toBe('32.5123')
  await app.fill('预约重量', '32.5')
  await app.choose('选择卖家料场', '瑞丰汾湖料场')
  await app.pick('上传图片', new File([new Uint8Array(6e6)], '1.png', { type: 'image/png' }))
  await app.sees('￥78,487.50')
  const { orders } = await import('../../../server/orders')
  const before = orders.length
  const { receiptPrices } = await import('../../../server/shops')
  const mend = app.disturb('query_receipt_price', { code: 200, data: null })
  await app.tap('预约供货')
  await app.sees('系统异常')
  mend()
  const reconnect = app.disturb('save_delivery_contract')
  await app.tap('预约供货')
  await app.sees('网络错误')
  reconnect()
  await app.tap('预约供货')
  await app.sees('可能已经成功')
  receiptPrices.filter(({ companyId }) => companyId === 101)[1]!.maxPrice = 2500
  await app.tap('再次提交')
  await app.sees('内容已变更：销售单价 2445.00。')
  await app.tap('确定')
  await app.sees('￥79,462.50')
  await app.doubleTap('预约供货')
  await app.doubleTap('再次提交')
  await app.sees('预约供货成功')
  await app.shows(`${pages}/detail`)

  expect(orders.length).toBe(before + 1)
  expect(orders[0]).toMatchObject({
    orderType: 4,
    orderStatus: 2,
    taxRate: 1,
    parties: [{ userId: 1 }, { userId: 2 }],
    files: [[{ size: 6e6 }]],
    lines: [{ weight: 32.5, price: 2445, num: null, sellerMaterialName: '瑞丰汾湖料场', buyerMaterialName: '恒澄熔炼车间' }],
  })
})

test('a person agrees to the invoices of each supply, and names the company that he supplies through', async () => {
  const app = await startApp('13800000007')
  await app.open(`${pages}/detail`, { id: 515 })
  await app.tap('收货价格表')
  const mend = app.disturb('list_simple_proxy_user')
  await app.tap('预约供货', '明细1')
  await app.fill('联系方式', '13800001150')
  await app.choose('搜索', '13800001150(潘小琴)')
  await app.fill('预约重量', '8')
  await app.fill('卖家料场', '自家场地')
  await app.fill('发货地', '浏澄村')
  await app.tap('预约供货')
  await app.sees('请选择我的客户')
  await app.tap('请选择我的客户')
  await app.sees('加载失败，请重新打开')
  await app.tap('取消')
  mend()
  await app.choose('请选择我的客户', '金坛区老周废钢经营部')
  await app.sees('税率： 3%')
  await app.tap('搜索', '客户联系人')
  await app.fill('客户联系人', '13800000003')
  await app.tap('搜索', '客户联系人')
  await app.tap('13800000003(周长根)')
  await app.tap('预约供货')
  await app.sees('同意并继续(5)')
  const { receiptPrices } = await import('../../../server/shops')
  const { id } = await app.shows(`${pages}/bookSupply`)
  Object.assign(
    receiptPrices.find((price) => price.id === Number(id))!,
    { minPrice: 999, maxPrice: 999 },
  )
  await app.tap('同意并继续')
  await app.sees('内容已变更：销售单价 999.00。')
  await app.tap('确定')
  await app.tap('预约供货')
  await app.doubleTap('同意并继续')
  await app.shows(`${pages}/detail`)

  const { orders } = await import('../../../server/orders')
  expect(orders[1]).not.toMatchObject({ parties: [{ userId: 1150 }, {}] })
  expect(orders[0]).toMatchObject({ taxRate: 3, supplier: { userId: 7 }, parties: [{ userId: 1150 }, { companyId: 103 }] })
})

test('the company that a person supplies through still shows after a reload', async () => {
  const before = await startApp('13800000007')
  await before.open(`${pages}/detail`, { id: 515 })
  await before.tap('收货价格表')
  await before.tap('预约供货', '明细1')
  await before.choose('请选择我的客户', '金坛区老周废钢经营部')
  await before.sees('客户联系人')
  const app = await startApp('13800000007', before.reload())
  await app.sees('金坛区老周废钢经营部')
})

test('a company that still has to sign invoices for nobody; who has left the form is asked nothing', async () => {
  const app = await startApp('13800000007')
  await app.open(`${pages}/detail`, { id: 501 })
  await app.tap('收货价格表')
  await app.tap('预约供货', '明细1')
  await app.tap('请选择我的公司')
  await app.tap('廊坊永澄物资回收有限公司')
  await app.sees('存在签署中的同意反向开票协议')
  await app.sees('税率： 13%')

  const letGo = app.hold('check_reverse_invoice')
  await app.tap('请选择我的公司')
  await app.tap('金坛区老周废钢经营部')
  await app.until(() => expect(app.text()).toContain('税率： 3%'))
  app.back()
  await app.tap('离开')
  await app.shows(`${pages}/detail`)
  letGo()
  await app.pass(500)
  expect(app.text()).not.toContain('是否去签署')
})

test('whom a shop does not know yet waits until it has decided', async () => {
  const app = await startApp('13800000002')
  await app.open(`${pages}/detail`, { id: 506 })
  await app.tap('收货价格表')
  await app.sees('关注店铺后可预约供货')
  await app.tap('关注店铺')
  await app.sees('关注审核中')
  expect(app.text()).not.toContain('预约供货')

  await app.logIn('13800001060')
  await app.open('pages/Home/auditStarShop')
  await app.tap('通过')
  await app.tap('确定')
  await app.sees('审批成功')

  await app.logIn('13800000002')
  await app.open(`${pages}/detail`, { id: 506 })
  await app.tap('取消关注')
  await app.sees('是否确认取关苏州沙澄特钢有限公司店铺？')
  await app.tap('确定')
  await app.sees('关注店铺')
})

test('of what is put into the cart together, each is judged by itself', async () => {
  const app = await startApp('13800000001')
  await app.open(`${pages}/detail`, { id: 507 })
  await app.until(() => expect(app.rows()).toHaveLength(10))
  for (const row of app.rows()) expect(row).toContain('可供数量：')
  await app.tap('加入购物车')
  await app.sees('至少勾选一项')

  const { resources } = await import('../../../server/market')
  const [gone, ...others] = resources.filter(({ companyId, type, status }) => companyId === 107 && type === RESOURCE_TYPE.listing && status === 1).slice(0, 3)
  gone!.status = 0
  const boxes = [...document.querySelectorAll<HTMLElement>('.paged-row [role=checkbox]')]
  boxes.slice(0, 3).forEach((box) => box.click())
  await app.tap('加入购物车')
  await app.sees('该资源已下架')
  const { useSaleStore } = await import('../../store')
  await app.until(() => expect(useSaleStore().cartNum).toBe(others.length))
  expect(app.text()).not.toContain('加入购物车成功')
  expect(document.querySelector('[aria-checked=true]')).toBeNull()
})
