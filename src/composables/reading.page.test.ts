import { expect, test } from 'vitest'
import { ORDER } from '@/util/statuses'
import { startApp } from '../../tests/memory'

const [buyer, seller, carrier] = ['13800000001', '13800000002', '13800000004'] as const

const findOrders = async () => (await import('../../server/order/seeds')).seededOrders
const findTransports = async () => (await import('../../server/freight/seeds')).seededTransports

/** Who decides, where, and what the other side does while he reads. */
const cases = {
  async settledFreight() {
    const { billId, settlements } = (await findTransports()).settlementSent
    const [line] = settlements.at(-1)!.lines
    return [buyer, 'pages/waybill/settleConfirm', { id: billId }, () => (line!.settleAmount = 24000)] as const
  },
  /** Another change, of the same figures. */
  async changedFreight() {
    const { billId, settlements } = (await findTransports()).settlementChanged
    return [buyer, 'pages/waybill/settleUpdateConfirm', { id: billId }, () => (settlements[0]!.changes[0]!.id += 1)] as const
  },
  async dispatch() {
    const { quoteId, vehicles } = (await findTransports()).trucksNamed
    const sent = vehicles.find(({ state }) => state === 'sent')!
    return [buyer, 'pages/myLogistics/carConfirm', { id: quoteId }, () => (sent.vehicleNo = '苏B9M051')] as const
  },
  async settledGoods() {
    const order = (await findOrders()).settledByBuyer
    const { side, lines } = order.settlements.at(-1)!
    const query = { id: order.orderId, orderUserType: 1 - side }
    return [[seller, buyer][side]!, 'pages/sellerCenter/settlementMange/settleConfirm', query, () => (lines[0]!.settlePrice = 1)] as const
  },
  async contract() {
    const order = (await findOrders()).contractSent
    const { side } = order.contract!
    const query = { id: order.orderId, orderUserType: 1 - side }
    // A further page stands among the order's files.
    return [[seller, buyer][side]!, 'pages/sellerCenter/orderManage/contractConfirm', query, () => order.files.push([order.contract!.file])] as const
  },
}

test.each([
  ['settledFreight', 'confirm_dlvy_settle', '通过', '金额', '结算确认成功'],
  ['changedFreight', 'settle_dlvy_bill_update_confirm', '通过', '变更申请', '变更确认成功'],
  ['dispatch', 'confirm_dlvy_quote_car', '通过', '车牌号', '派车信息确认成功'],
  ['settledGoods', 'settlement_order_confirm', '通过', '结算单价', '结算确认成功'],
  ['contract', 'upload_order_contract_confirm', '同意', '合同其余页', '合同确认成功'],
] as const)('%s that changed while it was read is shown anew before anything is agreed to', async (of, command, agree, named, done) => {
  const app = await startApp()
  const [account, page, query, change] = await cases[of]()
  await app.logIn(account)
  await app.open(page, query)

  const decide = async () => {
    await app.tap(agree)
    await app.until(() => expect(app.text('[role=alertdialog], .reason-sheet')).not.toBe(''))
    if (app.text().includes('合同单价不一致')) await app.tap('确定')
    if (/settle\w*Confirm$/.test(page)) await app.fill('请输入内容', '同意')
    await app.doubleTap('确定')
  }
  await app.sees(agree)
  change()
  await decide()
  await app.sees('内容已变更')
  expect(app.text('[role=alertdialog]')).toContain(named)
  expect(app.sent).not.toContain(command)
  await app.tap('确定')

  await decide()
  await app.sees(done)
  expect(app.sent.filter((sent) => sent === command)).toHaveLength(1)
})

test('who goes back while the record is asked for has decided nothing', async () => {
  const app = await startApp(buyer)
  const [, page, query] = await cases.settledFreight()
  await app.open(page, query)
  await app.tap('驳回')
  await app.fill('请输入内容', '金额不对')
  const letGo = app.hold('query_dlvy_settle_confirm')
  await app.tap('确定')
  app.back()
  letGo()
  await app.until(() => expect(app.text()).not.toContain('加载中'))
  await app.pass(1000)
  expect(app.sent).not.toContain('confirm_dlvy_settle')
  await app.tap('驳回')
  await app.sees('金额不对')
})

test('while the record can’t be had once more, nothing is decided, and nothing is said of it', async () => {
  const app = await startApp(buyer)
  const [, page, query] = await cases.dispatch()
  await app.open(page, query)
  for (const [reply, told] of [
    [null, '网络错误'],
    [{ code: 403, mess: '没有操作权限' }, '未分配此权限'],
  ] as const) {
    await app.tap('驳回')
    const mend = app.disturb('query_dlvy_quote_detail', reply)
    await app.tap('确定')
    await app.sees(told)
    await app.pass(3000)
    mend()
  }
  expect(app.text()).not.toContain('状态已变更')
  expect(app.sent).not.toContain('confirm_dlvy_quote_car')
})

test('a carrier’s quote goes where he read that the load goes; what he typed stays', async () => {
  const app = await startApp(carrier)
  const { forSome: demand } = (await import('../../server/freight/seeds')).seededDemands
  await app.open('pages/managementLogistics/quote', { id: demand.id })
  await app.fill('可供运力：', '10')
  await app.fill('运输单价：', '1')
  demand.terms.endAddress = '河北省沧州市'
  await app.tap('提交')
  await app.sees('内容已变更：目的地')
  await app.tap('确定')
  await app.sees('河北省沧州市')
  expect(app.sent).not.toContain('save_dlvy_quote')
  expect(app.value('运输单价：')).toBe('1.00')
  await app.tap('提交')
  await app.sees('需求单报价成功')
})

test('nothing is bought at another price than the one that was read', async () => {
  const app = await startApp(buyer)
  const { findResource } = await import('../../server/market')
  const listing = findResource(1004)
  const { price } = listing

  await app.open('pages/market/ImmediateOrder', { id: listing.id })
  await app.fill('重量', '12.5')
  await app.choose('选择买家料场', '恒澄胥口堆场')
  listing.price = Number(price) + 100
  await app.tap('立即下单')
  await app.tap('确定')
  await app.sees('内容已变更：价格')
  await app.tap('确定')
  expect(app.value('重量')).toBe('12.5')

  await app.open('pages/ShopCenter/resourceDetail', { id: listing.id, type: 2 })
  await app.tap('加入购物车')
  await app.sees('加入购物车成功')
  await app.open('pages/market/Cart')
  await app.fill('重量', '12.5')
  await app.tap(listing.companyName)
  await app.tap('去下单')
  await app.shows('pages/market/ConfirmOrder')
  listing.price = price
  await app.tap('确认开单')
  await app.tap('确定')
  await app.sees('内容已变更：价格')
  await app.tap('确定')
  expect(app.sent).not.toContain('resource_submit')
  expect(app.sent).not.toContain('shopping_cart_submit')
  await app.tap('确认开单')
  await app.tap('确定')
  await app.until(() => expect(app.sent).toContain('shopping_cart_submit'))
})

test('a button that the server refuses in a list goes', async () => {
  const app = await startApp(buyer)
  const { toSeller: order } = await findOrders()
  await app.open('pages/sellerCenter/orderManage/index', { orderUserType: 0, tabIndex: 0 })
  await app.sees(order.orderCode)
  order.orderStatus = ORDER.unsigned
  await app.tap('撤销', order.orderCode)
  await app.tap('确定')
  await app.sees('订单状态已变更，请刷新后重试')
  await app.until(() => expect(app.rows().find((row) => row.includes(order.orderCode))).not.toMatch(/撤销$|撤销 /))
})

test('what was done without a reply shows as done, in a list and on a page', async () => {
  const app = await startApp(buyer)
  const { toSeller: order } = await findOrders()
  await app.open('pages/sellerCenter/orderManage/index', { orderUserType: 0, tabIndex: 0 })
  app.lose('refuse_order')
  await app.tap('撤销', order.orderCode)
  await app.tap('确定')
  await app.sees('网络错误')
  await app.until(() => expect(app.rows().find((row) => row.includes(order.orderCode)) ?? '').not.toMatch(/撤销$|撤销 /))

  await app.logIn(seller)
  await app.open('pages/sellerCenter/shopManage/detail', { id: 506 })
  app.lose('shop_info_follow')
  await app.tap('关注店铺')
  await app.sees('关注审核中')
})

test('a reply that was lost at one card says nothing about the next one', async () => {
  const app = await startApp(buyer)
  const { toSeller: first, toBuyer: second } = await findOrders()
  first.orderStatus = second.orderStatus = ORDER.toSeller
  await app.open('pages/sellerCenter/orderManage/index', { orderUserType: 0, tabIndex: 0 })
  app.lose('refuse_order')
  await app.tap('撤销', first.orderCode)
  await app.tap('确定')
  await app.sees('网络错误')
  await app.pass(3000)
  second.orderStatus = ORDER.unsigned
  await app.tap('撤销', second.orderCode)
  await app.tap('确定')
  await app.sees('订单状态已变更')
  expect(app.text()).not.toContain('可能已经成功')
})

test('whatever its status, what a message leads to can be decided, and again after the server has refused it', async () => {
  const app = await startApp(buyer)
  const [{ unshipped, done }, { noTrucks }] = await Promise.all([findOrders(), findTransports()])
  const decided = [
    ['pages/sellerCenter/orderManage/orderConfirm', unshipped.orderId, '买家订单确认', '订单状态已变更'],
    ['pages/sellerCenter/orderManage/contractConfirm', unshipped.orderId, '同意', '订单状态已变更'],
    ['pages/market/OrderInvoiceCheck', done.orderId, '确认', '没有待验的发票'],
    ['pages/myLogistics/carConfirm', noTrucks.quoteId, '通过', '运单状态已变更'],
  ] as const
  for (const [page, id, button, refusal] of decided) {
    await app.open(page, { id, orderUserType: 0 })
    await app.tap(button)
    await app.tap('确定')
    await app.sees(refusal)
    await app.pass(3000)
    expect(app.text()).toContain(button)
  }
})
