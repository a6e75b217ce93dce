// The app is hidden and shown again in the midst of something: nothing is lost, and nothing goes out unseen.
import { expect, onTestFinished, test, vi } from 'vitest'
import { startApp } from '../../tests/memory'
import { paymentDue } from '@/features/payment/due'
import { give } from '@/shell/stack'

const buyer = '13800000001'
const shop = 'pages/sellerCenter/shopManage'
const comeBack = () => void document.dispatchEvent(new Event('visibilitychange'))

test('a form whose app the phone closes while its question is open comes back', async () => {
  const app = await startApp(buyer)
  await app.open('pages/market/ImmediateOrder', { id: 1002 })
  await app.fill('重量', '12.5')
  await app.choose('选择买家料场', '恒澄胥口堆场')
  await app.tap('立即下单')
  await app.sees('确定')
  const anew = await startApp(buyer, app.reload())
  await anew.sees('已恢复刚才填写的内容')
  expect(anew.value('重量')).toBe('12.5')
})

test('a form below the payment that it led to does not come back, to be sent and paid again', async () => {
  const app = await startApp(buyer)
  await app.open('pages/market/ImmediateOrder', { id: 1002 })
  await app.fill('重量', '12.5')
  await app.open('pages/onLineMonitor/subscriptionsPayment', {}, give(paymentDue, { amt: 10_000, resourceCodeList: ['ZY1'] }))
  app.reload()
  expect(sessionStorage.getItem('draft') ?? '').toBe('')
})

test.each(['loaded anew', 'put away and closed'])('a price that was being typed comes back with its own sum after the app was %s', async (how) => {
  const carrier = '13800000004'
  const before = await startApp(carrier)
  const { quoteId } = (await import('../../server/freight/seeds')).seededTransports.lumpSum
  await before.open('pages/waybill/settle', { id: quoteId, type: 0 })
  await before.type('运输单价：', '40')
  const pages = [...(await import('./stack')).stackAddresses.value]
  if (how === 'loaded anew') before.reload()
  else {
    const look = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden')
    comeBack()
    look.mockRestore()
  }
  const app = await startApp(carrier, pages)
  await app.sees('已恢复刚才填写的内容')
  expect(app.value('金额：')).toBe('1293.60')
})

test.each(['fill', 'type'] as const)('a new bank card comes back from a reload with its bank, its field left or not: %s', async (enter) => {
  const person = '13800000007'
  const before = await startApp(person)
  await before.open(`${shop}/bindBankNo`)
  await before[enter]('银行卡号', '6217001210004567890')
  if (enter === 'fill') await before.sees('中国建设银行')
  const app = await startApp(person, before.reload())
  await app.sees('已恢复刚才填写的内容')
  await app.sees('中国建设银行')
})

test('entries outlast a second reload that comes before their record', async () => {
  const app = await startApp(buyer)
  await app.open('pages/sellerCenter/shopManage/maintainPrice', { shopId: 501 })
  await app.fill('最高', '2999', '明细1')
  const second = await startApp(buyer, app.reload())
  second.hold('query_receipt_price')
  await second.pass(1000)
  const third = await startApp(buyer, second.reload())
  await third.sees('已恢复刚才填写的内容')
  expect(third.value('最高', '明细1')).toBe('2999.00')
})

test('what was left below another page comes into none that is opened later', async () => {
  const before = await startApp(buyer)
  await before.open('pages/market/CreateContract')
  await before.fill('重量', '10')
  await before.open('pages/storeManage/add')
  await before.fill('料场名称', '二号场')
  const app = await startApp(buyer, before.reload())
  await app.sees('已恢复刚才填写的内容')
  await app.logIn(buyer)
  await app.open('pages/market/CreateContract')
  await app.pass(1000)
  expect(app.value('重量')).toBe('')
})

test('whose session has expired when the app starts again finds his entries after the login', async () => {
  const before = await startApp(buyer)
  await before.open('pages/sellerCenter/shopManage/maintainPrice', { shopId: 501 })
  await before.fill('最高', '2999', '明细1')
  const app = await startApp(buyer, before.reload())
  const renewed = app.disturb('query_receipt_price', { code: 401 })
  await app.shows('pages/Login/index')
  renewed()
  await app.fill('手机号码', buyer)
  await app.fill('登录密码', 'Fegang2026')
  await app.tap('我已阅读并同意遵守')
  await app.tap('登录')
  await app.tap('加载失败，点击重试')
  await app.sees('已恢复刚才填写的内容')
  expect(app.value('最高', '明细1')).toBe('2999.00')
})

test.each([
  ['goes out', 'does not come back, to be made again', '提交成功'],
  ['is refused', 'comes back', '资源已下架'],
])('an order that %s after its user has put the phone away %s', async (_, then, words) => {
  const app = await startApp(buyer)
  if (then === 'comes back') app.disturb('resource_submit', { code: 500, mess: words })
  await app.open('pages/market/ImmediateOrder', { id: 1002 })
  await app.fill('重量', '12.5')
  await app.choose('选择买家料场', '恒澄胥口堆场')
  await app.tap('立即下单')
  const answer = app.hold('resource_detail')
  await app.tap('确定')
  await app.sees('加载中')
  const look = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden')
  onTestFinished(() => look.mockRestore())
  comeBack()
  expect(sessionStorage.getItem('draft')).toContain('12.5')
  answer()
  await app.sees(words)
  if (then === 'comes back') expect(sessionStorage.getItem('draft')).toContain('12.5')
  else expect(sessionStorage.getItem('draft')).toBe('')
})

test('money is swept to nobody whom the user has not read, though the reply to his return comes late', async () => {
  const app = await startApp(buyer)
  await app.open(`${shop}/moneyCollect`)
  await app.fill('资金归集金额', '1000.29')
  await app.fill('短信验证码', await app.smsCode())
  const { accountOf } = await import('../../server/bank')
  const office = accountOf({ userId: 0, companyId: 106 })
  Object.assign(office, { bankUserId: 'LF999' })
  const letGo = app.hold('get_master_bank_account_info')
  comeBack()
  await app.tap('提交')
  await app.sees('不可撤回')
  letGo()
  await app.pass(500)
  await app.tap('确定')
  await app.sees('内容已变更')
  expect(app.sent).not.toContain('cash_sweep')
})

test.each([
  ['balancePayment', 'get_retainage_pay_info'],
  ['balancePay', 'get_retainage_pay_cost_info'],
] as const)('%s: no other sum is paid than the one on the screen, though the reply to a return comes late', async (page, figures) => {
  const app = await startApp(buyer)
  const { unpaid: order } = (await import('../../server/order/seeds')).seededOrders
  await app.open(`${shop}/${page}`, { code: order.orderCode, type: 0 })
  if (page === 'balancePay') await app.fill('短信验证码', await app.smsCode())
  await app.until(() => expect(app.value('交易金额')).not.toBe(''))
  const [{ actFor }, { payGoods }] = await Promise.all([import('../../server/orders'), import('../../server/order/payments')])
  payGoods(actFor(order, 0), 400, { state: 'held' })
  const letGo = app.hold(figures)
  comeBack()
  await app.tap('提交')
  await app.sees('是否确认')
  letGo()
  await app.pass(500)
  await app.tap('确定')
  await app.sees('内容已变更：订单待付金额')
  expect(app.sent.filter((command) => command.startsWith('cost_'))).toEqual([])
  await app.tap('确定')

  // What is on its way stays on the screen.
  await app.fill('交易金额', '12.34')
  const pay = page === 'balancePay' ? 'cost_retainage_pay_amount_bank' : 'cost_retainage_amount_bank'
  const answer = app.hold(pay)
  app.lose(pay)
  await app.tap('提交')
  await app.tap('确定')
  await app.until(() => expect(app.sent).toContain(pay))
  comeBack()
  answer()
  await app.sees('结果待确认')
  expect(app.text()).toContain('交易金额： 12.34元')
})

test('who comes back to the app while his payment, or his goods, are looked at once more sends nothing that he has not read', async () => {
  const app = await startApp(buyer)
  const { unpaid: order } = (await import('../../server/order/seeds')).seededOrders
  await app.open(`${shop}/balancePayment`, { code: order.orderCode, type: 0 })
  await app.fill('交易金额', '400')
  const [{ actFor }, { payGoods }] = await Promise.all([import('../../server/orders'), import('../../server/order/payments')])
  payGoods(actFor(order, 0), 400, { state: 'held' })
  await app.tap('提交')
  await confirmAndComeBack('get_retainage_pay_info')
  await app.sees('内容已变更：订单待付金额')
  expect(app.sent).not.toContain('cost_retainage_amount_bank')
  await app.tap('确定')

  await app.logIn('13800000002')
  const { draft } = (await import('../../server/publishing')).seededResources.listing
  await app.open('pages/sellerCenter/publishResource/index')
  await app.tap(`勾选${draft.breed}`, draft.resourceCode)
  draft.price = '2999'
  await app.tap('批量上架')
  await confirmAndComeBack('resource_list')
  await app.sees('内容已变更：价格 2,999.00元/吨')
  expect(app.sent).not.toContain('resource_up')

  /** The reply to the look comes first, then that to the return. */
  async function confirmAndComeBack(question: Parameters<typeof app.hold>[0]) {
    const look = app.hold(question)
    await app.tap('确定')
    await app.pass(100)
    const letGo = app.hold(question)
    comeBack()
    await app.pass(100)
    look()
    await app.pass(500)
    letGo()
  }
})

test('a shop’s deposit is paid as the screen tells it, though its sum has changed below the question', async () => {
  const app = await startApp('13800000003')
  await app.open(`${shop}/shopCreditpayment`)
  await app.sees('3,000.00元')
  await app.tap('提交')
  await app.sees('是否确认')
  const { findMember } = await import('../../server/members')
  const { payDeposit } = await import('../../server/shops')
  payDeposit(findMember('13800000003')!, 1000)
  comeBack()
  await app.sees('2,000.00元')
  await app.tap('确定')
  await app.sees('内容已变更：交易金额 2,000.00元')
  expect(app.sent).not.toContain('cost_shop_faith_bank_account')
  await app.tap('确定')
  await app.tap('提交')
  await app.tap('确定')
  await app.sees('缴纳成功')
})

test('a contract goes to the phones that its sender has read', async () => {
  const app = await startApp(buyer)
  const { unsigned: order } = (await import('../../server/order/seeds')).seededOrders
  await app.open('pages/contractManage/index', { templeteType: 1, buzId: order.orderId, buzNo: order.orderCode })
  await app.tap('发起电子签章')
  await app.shows('pages/contractManage/sign')
  await app.until(() => expect(app.value('签署人联系方式', order.parties[1].name)).toBe('13800000002'))
  await app.pass(1000)
  Object.assign(order.parties[1], { mobile: '13999999999' })
  const letGo = app.hold('e_sign_info_signer_contract')
  comeBack()
  await app.tap('提交')
  await app.sees('可签署份数')
  letGo()
  await app.pass(500)
  await app.tap('确定')
  await app.sees('内容已变更：签署人联系方式')
  expect(app.sent).not.toContain('e_sign_info_start_sign')
})

test('trucks stay ticked, however often their user looks at another app', async () => {
  const app = await startApp(buyer)
  const page = 'pages/market/indexSelectBill'
  await app.open(page)
  await app.tap('筛选')
  await app.tap('自卸车')
  await app.tap('13米半挂高栏')
  await app.tap('查询')
  await app.pass(500)
  const ticks = () => document.querySelectorAll(`[data-page="${page}"] [aria-checked=true]`).length
  document.querySelector<HTMLElement>(`[data-page="${page}"] .tick-box`)!.click()
  await app.until(() => expect(ticks()).toBe(1))
  for (let times = 0; times < 2; times += 1) {
    comeBack()
    await app.pass(1500)
  }
  expect(ticks()).toBe(1)
})

test('a seller who comes back to his orders finds the new one', async () => {
  const app = await startApp('13800000002')
  await app.open('pages/sellerCenter/orderManage/index', { orderUserType: 1 })
  await app.until(() => expect(app.rows().length).toBeGreaterThan(0))
  const { orders } = await import('../../server/orders')
  const { unpaid } = (await import('../../server/order/seeds')).seededOrders
  orders.unshift({ ...unpaid, orderId: 999_123, orderCode: 'DD-NEW', createTime: Date.now() } as typeof unpaid)
  comeBack()
  await app.sees('DD-NEW')
})

test('who never read what a colleague has changed is told when his prices come back', async () => {
  const change = async () => {
    const { receiptPrices } = await import('../../server/shops')
    receiptPrices.filter(({ companyId }) => companyId === 101)[1]!.minPrice = 2111
  }
  const app = await startApp(buyer)
  await app.open('pages/sellerCenter/shopManage/maintainPrice', { shopId: 501 })
  await app.fill('最高', '2999', '明细1')
  await change()
  const answer = app.hold('query_receipt_price')
  await app.tap('提交')
  await app.pass(100)
  const look = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden')
  onTestFinished(() => look.mockRestore())
  document.dispatchEvent(new Event('visibilitychange'))
  answer()
  await app.sees('内容已变更')
  expect(app.sent).not.toContain('receipt_price_submit')

  // The phone closes the app, and no event tells of it.
  const pages = (await import('./stack')).stackAddresses.value
  look.mockRestore()
  const anew = await startApp(buyer, pages)
  await change()
  await anew.sees('已恢复刚才填写的内容')
  expect(anew.text()).toContain('内容已变更')
})
