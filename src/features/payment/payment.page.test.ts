import { expect, test } from 'vitest'
import { paymentDue } from './due'
import { SEEDED } from '../../../server/auction/seeded'
import { startApp, type App } from '../../../tests/memory'
import type { OrderUserType } from '@/commands/orderRecords'
import { give } from '@/shell/stack'
import type { Order } from '../../../server/orders'

const [buyer, seller] = ['13800000001', '13800000002']
const shop = 'pages/sellerCenter/shopManage'

/** The money on all accounts and what the platform has earned; and whether accounts, orders, transports and auctions hold the same. */
async function allMoney() {
  const [{ accounts }, { orders }, { transports }, { sessions }] = await Promise.all([
    import('../../../server/bank'),
    import('../../../server/orders'),
    import('../../../server/freight'),
    import('../../../server/auctions'),
  ])
  const payments = [...orders, ...transports, ...sessions].flatMap((trade) => trade.payments).filter(({ way }) => way === 'bank')
  const total = (amounts: number[]) => amounts.reduce((sum, amount) => sum + amount, 0).toFixed(2)
  const amounts = (kinds: string[]) => payments.filter(({ kind, state }) => state === 'held' && kinds.includes(kind)).map(({ amount }) => amount)
  expect(total(accounts.map(({ purses }) => purses.balance))).toBe(total(amounts(['goods', 'fee'])))
  expect(total(accounts.map(({ purses }) => purses.bond))).toBe(total(amounts(['bond'])))
  const earned = payments.filter(({ kind, state }) => kind === 'fee' && state === 'paid').map(({ amount }) => amount)
  return total([...accounts.flatMap(({ purses }) => Object.values(purses)), ...earned])
}

async function confirmAll(app: App, order: Order, side: OrderUserType) {
  await app.open(`${shop}/paymentConfirm`, { id: order.orderId, type: side })
  await app.tap('确认支付')
  await app.sees('请至少勾选一条明细!')
  await app.tap('全选')
  await app.fill('短信验证码', await app.smsCode())
  await app.tap('确认支付')
  await app.tap('确定')
  await app.sees('操作成功')
}

test('a balance is deposited and released, the seller pays his fee, the order ends, and no cent is made or lost', async () => {
  const app = await startApp(buyer)
  const { partlyPaid: order } = (await import('../../../server/order/seeds')).seededOrders
  const before = await allMoney()
  await app.open(`${shop}/balancePayment`, { code: order.orderCode, type: 0 })
  await app.fill('交易金额', '999999999')
  await app.sees('交易金额不能大于订单待付金额')
  const { amountDue, amountPaid } = await import('../../../server/order/figures')
  await app.fill('交易金额', (amountDue(order) - amountPaid(order)).toFixed(2))
  await app.tap('提交')
  await app.doubleTap('确定')
  await app.sees('尾款缴纳指令已发出，请等待银行处理结果或稍后在交易明细中查询')
  await app.tap('关闭')

  await app.until(() => expect(amountDue(order)).toBe(amountPaid(order)))
  expect(app.sent.filter((command) => command === 'cost_retainage_amount_bank')).toHaveLength(1)
  expect(await allMoney()).toBe(before)

  await app.logIn(seller)
  await confirmAll(app, order, 1)
  expect(order.orderStatus).toBe(8)
  expect(await allMoney()).toBe(before)

  await app.logIn(buyer)
  await confirmAll(app, order, 0)
  expect(order.orderStatus).toBe(10)
  expect(order.payments.filter(({ state }) => state === 'held')).toEqual([])
  expect(await allMoney()).toBe(before)
})

/** A bond that the buyer owes, on the page where he pays it. */
async function openBond(app: App, ...others: string[]) {
  const { toSeller: order } = (await import('../../../server/order/seeds')).seededOrders
  const { actFor } = await import('../../../server/orders')
  const { bondDue } = await import('../../../server/order/payments')
  const owed = () => bondDue(actFor(order, 0))
  await app.open(`${shop}/performancePayment`, {}, give(paymentDue, { amt: Math.round(owed() * 100), resourceCodeList: [order.orderCode, ...others] }))
  return { owed, code: order.orderCode }
}

test('a refused payment is refused, though another command has lost its reply meanwhile', async () => {
  const app = await startApp(buyer)
  await openBond(app)
  const { accounts } = await import('../../../server/bank')
  accounts.forEach(({ purses }) => (purses.usable = 0))
  const letGo = app.hold('cost_performance_amount_bank')
  await app.tap('提交')
  await app.tap('确定')
  await app.until(() => expect(app.sent).toContain('cost_performance_amount_bank'))
  app.disturb('company_detail_no_auth')
  const { useAppStore } = await import('../../store')
  await useAppStore().getCompanyInfo()
  letGo()
  await app.sees('缴纳失败')
  await app.sees('余额不足')
  app.back()
  await app.sees('离开后将无法在订单中补缴履约金')
})

test.each([
  ['a refusal says why', 'cost_performance_amount_bank', { code: 500, mess: '账户已冻结' }, ['缴纳失败', '账户已冻结'], '重新发起'],
  ['a lost reply is no failure', 'cost_performance_amount_bank', null, ['结果待确认', '查看交易明细'], undefined],
  ['the bank says why', 'get_payment_flow_result', { code: 200, data: { status: 3, result: '账户可用余额不足' } }, ['缴纳失败', '账户可用余额不足'], '重新发起'],
  ['a bank that says nothing leaves the way back', 'get_payment_flow_result', { code: 200, data: { status: 0 } }, ['指令已发出', '关闭'], undefined],
] as const)('%s', async (_, command, reply, told, again) => {
  const app = await startApp(buyer)
  const { owed } = await openBond(app)
  const letGo = app.disturb(command, reply)
  await app.tap('提交')
  await app.tap('确定')
  for (const text of told) await app.sees(text)
  expect(document.querySelector('.foot-bar')).toBeNull()
  letGo()
  if (!again) return
  await app.tap(again)
  await app.tap('提交')
  await app.tap('确定')
  await app.sees('缴纳成功')
  expect(owed()).toBe(0)
})

async function logInAgain(app: App, mobile: string) {
  await app.fill('手机号码', mobile)
  await app.fill('登录密码', 'Fegang2026')
  await app.tap('我已阅读并同意遵守')
  await app.tap('登录')
}

test('whose session has expired when he pays comes back to the payment after his login, and pays once', async () => {
  const app = await startApp(buyer)
  const { owed } = await openBond(app)
  const renewed = app.disturb('cost_performance_amount_bank', { code: 401 })
  await app.tap('提交')
  await app.tap('确定')
  await app.shows('pages/Login/index')
  renewed()
  await logInAgain(app, buyer)
  await app.shows(`${shop}/performancePayment`)
  await app.tap('提交')
  await app.sees('是否确认提交信息?')
  await app.tap('确定')
  await app.sees('缴纳成功')
  expect(owed()).toBe(0)
})

test('whose session has expired when he looks for a bond without a reply can still pay it after his login', async () => {
  const app = await startApp(buyer)
  await openBond(app)
  app.disturb('cost_performance_amount_bank')
  await app.tap('提交')
  await app.tap('确定')
  await app.sees('结果待确认')
  app.disturb('page_user_bank_flow', { code: 401 })
  await app.tap('查看交易明细')
  await app.shows('pages/Login/index')
  await logInAgain(app, buyer)
  await app.shows(`${shop}/performancePayment`)
  await app.sees('重新发起')
})

test('a balance is paid in parts, each on a page that begins with its form', async () => {
  const app = await startApp(buyer)
  const { amountDue, amountPaid } = await import('../../../server/order/figures')
  const { unpaid: order } = (await import('../../../server/order/seeds')).seededOrders
  const due = () => (amountDue(order) - amountPaid(order)).toFixed(2)
  const open = (page: 'balancePayment' | 'balancePay') => app.open(`${shop}/${page}`, { code: order.orderCode, type: 0 })
  const all = due()
  await open('balancePayment')
  await app.fill('交易金额', '.5')
  await app.tap('提交')
  await app.tap('确定')
  await app.sees('缴纳成功')
  await app.sees('交易金额： 0.50元')
  app.back()

  for (const page of ['balancePayment', 'balancePay'] as const) {
    await open(page)
    await app.sees('提交')
    // The other page adds the fee.
    const rest = Number(app.value('交易金额')) - (Number(all) - 0.5)
    expect(rest).toBeGreaterThan(-0.005)
    await app.fill('交易金额', '5.')
    expect(app.value('交易金额')).toBe('5.00')
    await app.pass(60_000)
    expect(app.text()).not.toContain('成功')
  }
})

test('who never saw how a payment ended is asked once before he pays again for any of its codes', async () => {
  const app = await startApp(buyer)
  const { unpaid: order } = (await import('../../../server/order/seeds')).seededOrders
  const open = () => app.open(`${shop}/balancePayment`, { code: order.orderCode, type: 0 })
  const sent = () => app.sent.filter((command) => command === 'cost_retainage_amount_bank')
  async function pay() {
    await app.fill('交易金额', '1.5')
    await app.tap('提交')
  }
  app.lose('cost_retainage_amount_bank')
  await open()
  await pay()
  await app.tap('确定')
  await app.sees('结果待确认')
  await app.sees(`关联单号： ${order.orderCode} 交易金额： 1.50元`)
  await app.logIn(buyer)
  expect(JSON.parse(localStorage.getItem('sent')!)).toEqual({ [`1 ${order.orderCode}`]: { time: expect.any(Number), amount: '1.50' } })

  await open()
  await pay()
  await app.sees('已提交1.50元，未看到结果，可能已经成功。请先到交易明细中核对。是否确认提交信息?')
  expect(sent()).toHaveLength(1)
  const mend = app.disturb('cost_retainage_amount_bank', { code: 500, mess: '账户已冻结' })
  await app.tap('再次提交')
  await app.sees('缴纳失败')
  mend()

  // The refusal says nothing of the first one.
  await open()
  await pay()
  await app.sees('未看到结果')
  await app.tap('再次提交')
  await app.sees('缴纳成功')
  await open()
  await pay()
  await app.sees('是否确认提交信息?')
  expect(app.text()).not.toContain('未看到结果')
  expect(sent()).toHaveLength(3)
})

test('who looks for a payment without a reply still finds its sum on his return', async () => {
  const app = await startApp(buyer)
  const { unpaid: order } = (await import('../../../server/order/seeds')).seededOrders
  const { amountDue, amountPaid } = await import('../../../server/order/figures')
  await app.open(`${shop}/balancePayment`, { code: order.orderCode, type: 0 })
  const sum = `交易金额： ${(amountDue(order) - amountPaid(order)).toLocaleString()}`
  app.lose('cost_retainage_amount_bank')
  await app.tap('提交')
  await app.tap('确定')
  await app.sees(sum)
  await app.tap('查看交易明细')
  await app.until(() => expect(amountPaid(order)).toBe(amountDue(order)))
  app.back()
  await app.shows(`${shop}/balancePayment`)
  await app.pass(1000)
  expect(app.text()).toContain(sum)
})

test.each(['balancePayment', 'balancePay'] as const)('who pays the same order as a colleague is told so before he pays: %s', async (page) => {
  const app = await startApp(buyer)
  const { unpaid: order } = (await import('../../../server/order/seeds')).seededOrders
  await app.open(`${shop}/${page}`, { code: order.orderCode, type: 0 })
  await app.fill('交易金额', '400')
  if (page === 'balancePay') await app.fill('短信验证码', await app.smsCode())
  const [{ actFor }, { payGoods }] = await Promise.all([import('../../../server/orders'), import('../../../server/order/payments')])
  payGoods(actFor(order, 0), 400, { state: 'held' })
  await app.tap('提交')
  await app.tap('确定')
  await app.sees('内容已变更：订单待付金额')
  expect(app.sent.filter((command) => command.startsWith('cost_'))).toEqual([])
})

test('a paid bond is due no more, and an order that is made on top of it has a bond of its own', async () => {
  const app = await startApp(buyer)
  await openBond(app)
  await app.tap('提交')
  await app.tap('确定')
  await app.sees('缴纳成功')
  // As after a reload.
  await app.open(`${shop}/performancePayment`)
  await app.sees('暂无待付款项')
  const { exchangePage, openPage, topPage } = await import('@/shell/stack')
  await openPage('pages/Home/Setting')
  void exchangePage(topPage.value!, { path: `${shop}/performancePayment`, query: {} }, [give(paymentDue, { amt: 4200, resourceCodeList: ['DD2'] })])
  await app.sees('42.00元')
  await app.sees('DD2')
})

test('nothing leads back to a bond: who got no reply may pay it again, and is asked for each order that it was for', async () => {
  const app = await startApp(buyer)
  const { owed, code } = await openBond(app, 'DD1')
  const mend = app.disturb('cost_performance_amount_bank')
  await app.tap('提交')
  await app.tap('确定')
  await app.sees('结果待确认')
  mend()
  app.back()
  await app.tap('继续缴纳')
  await app.tap('重新发起')
  await app.tap('提交')
  await app.sees('未看到结果')
  await app.tap('取消')
  await app.lacks('未看到结果')
  app.back()
  await app.tap('离开')
  await app.open(`${shop}/performancePayment`, {}, give(paymentDue, { amt: Math.round(owed() * 100), resourceCodeList: [code] }))
  await app.tap('提交')
  await app.sees('未看到结果')
  await app.tap('取消')
  await app.open(`${shop}/balancePayment`, { code, type: 0 })
  await app.fill('交易金额', '1.5')
  await app.tap('提交')
  await app.sees('是否确认提交信息?')
  expect(app.text()).not.toContain('未看到结果')
})

test('a bond that was paid without a reply has not failed, though its second payment is refused', async () => {
  const app = await startApp(buyer)
  const { owed } = await openBond(app)
  async function payAgain() {
    await app.tap('重新发起')
    await app.tap('提交')
    await app.sees('未看到结果')
    await app.tap('再次提交')
  }
  app.lose('cost_performance_amount_bank')
  await app.tap('提交')
  await app.tap('确定')
  await app.sees('结果待确认')
  // The bank's no to the second one doesn't end the first.
  const mend = app.disturb('get_payment_flow_result', { code: 200, data: { status: 3, result: '账户可用余额不足' } })
  await payAgain()
  await app.sees('结果待确认 账户可用余额不足')
  mend()
  await app.until(() => expect(owed()).toBe(0))
  await payAgain()
  await app.sees('结果待确认 履约金已缴纳或金额有误')
})

test('only the ticked payments are released, and nothing is confirmed where a colleague has done that meanwhile', async () => {
  const app = await startApp(buyer)
  const { confirmable } = await import('../../../server/order/payments')
  const { balanceHeld: order } = (await import('../../../server/order/seeds')).seededOrders
  // It was paid in three parts.
  const [{ payment }] = confirmable(order, 0) as [ReturnType<typeof confirmable>[0]]
  payment.amount /= 3
  const second = { ...payment, paymentId: 998, flowNo: 'SECOND' }
  const third = { ...payment, paymentId: 999, flowNo: 'THIRD' }
  order.payments.push(second, third)
  await app.open(`${shop}/paymentConfirm`, { id: order.orderId, type: 0 })
  await app.tap(third.flowNo)
  await app.fill('短信验证码', await app.smsCode())
  third.state = 'paid'
  await app.tap('确认支付')
  await app.tap('确定')
  await app.sees('内容已变更')
  await app.tap('确定')
  await app.tap('确认支付')
  await app.sees('请至少勾选一条明细!')
  await app.tap(payment.flowNo)
  await app.tap('确认支付')
  await app.tap('确定')
  await app.sees('操作成功')
  expect(confirmable(order, 0).map((open) => open.payment)).toEqual([second])
})

test('who got no reply to a confirmation is told so before he confirms again', async () => {
  const app = await startApp(buyer)
  const { partlyPaid: order } = (await import('../../../server/order/seeds')).seededOrders
  async function confirm() {
    await app.open(`${shop}/paymentConfirm`, { id: order.orderId })
    await app.tap('全选')
    await app.fill('短信验证码', await app.smsCode())
    await app.tap('确认支付')
  }
  app.disturb('pay_amount_bank_confirm')
  app.disturb('performance_part_pay_confirm')
  await confirm()
  await app.tap('确定')
  await app.sees('结果待确认')
  app.back()
  await confirm()
  await app.sees('可能已经成功。请先到交易明细中核对，是否确认提交信息?')
})

test('what is released is what was read', async () => {
  const app = await startApp(buyer)
  const { partlyPaid: order } = (await import('../../../server/order/seeds')).seededOrders
  await app.open(`${shop}/paymentConfirm`, { id: order.orderId })
  await app.tap('全选')
  await app.fill('短信验证码', await app.smsCode())
  const mend = app.disturb('get_pay_confirm_fee_info', {
    code: 200,
    data: { confirmAmountTotal: 9000, buyerServiceFeeTotal: 9, sellerServiceFeeTotal: 18, paymentInfos: [], confirmItemVOList: [] },
  })
  await app.tap('确认支付')
  await app.tap('确定')
  await app.sees('内容已变更')
  await app.tap('确定')
  await app.sees('服务费： 9.00元')
  mend()
  // The seller has opened another account.
  const { accountOf } = await import('../../../server/bank')
  Object.assign(accountOf(order.parties[1]), { bankUserId: 'LF999' })
  await app.tap('确认支付')
  await app.tap('确定')
  await app.sees('内容已变更：卖方账户ID LF999')
  await app.tap('确定')
  // Both sides have agreed on another settlement meanwhile.
  for (const line of order.settlements.flatMap(({ lines }) => lines)) Object.assign(line, { settlementPayment: 1 })
  await app.tap('确认支付')
  await app.tap('确定')
  await app.sees('内容已变更')
  expect(app.sent.filter((command) => command.endsWith('_confirm'))).toEqual([])
})

test('money that came to a card is entered for no other one than the screen tells', async () => {
  const app = await startApp(seller)
  const { soldByHand: order } = (await import('../../../server/order/seeds')).seededOrders
  await app.open('pages/market/OrderPayment', { id: order.orderId, type: 1 })
  await app.fill('金额', '1000.5')
  await app.choose('请选择付款方式', '网银')
  const { accountOf } = await import('../../../server/bank')
  Object.assign(accountOf({ userId: 0, companyId: 102 }), { bankCardNo: '6217001210004567890' })
  await app.tap('发起收款')
  await app.tap('确定')
  await app.sees('内容已变更：收款账户。')
  expect(app.sent).not.toContain('save_order_receive')
})

test('a transfer on its way leaves its user alone while he has to log in, and is told afterwards', async () => {
  const app = await startApp(seller)
  const renewed = app.disturb('get_payment_flow_result', { code: 401 })
  await app.open(`${shop}/accountPay`)
  await app.fill('结转金额', '3')
  await app.tap('提交')
  await app.tap('关闭')
  await app.shows('pages/Login/index')
  renewed()
  await app.tap('忘记密码')
  await app.shows('pages/Login/ForgetPwd')
  await app.pass(60_000)
  await app.shows('pages/Login/ForgetPwd')
  app.back()
  await logInAgain(app, seller)
  await app.sees('资金结转成功')
})

test('a deposit that is accepted without a word is paid', async () => {
  const app = await startApp(seller)
  await app.open(`${shop}/goodsCreditpayment`, {}, give(paymentDue, { amt: 500, resourceCodeList: ['ZY1'] }))
  app.disturb('cost_goods_faith_bank_account', { code: 200 })
  await app.tap('提交')
  await app.tap('确定')
  await app.sees('缴纳成功')
  await app.sees('5.00元')
})

test.each([
  ['may not see the account', { code: 403, mess: '无权限' }],
  ['is told nothing of the account', { code: 200, data: null }],
])('who %s pays his bond, and a deposit, by the sum that is due', async (_, reply) => {
  const app = await startApp(seller)
  const { sessions } = await import('../../../server/auctions')
  const { initiatorDeposit } = await import('../../../server/auction/course')
  const session = sessions.find(({ id }) => id === SEEDED.draftSale)!
  app.disturb('get_account_amount_bank', reply)
  async function pay(sum: number) {
    await app.sees(`交易金额： ${sum.toLocaleString(undefined, { minimumFractionDigits: 2 })}元`)
    expect(app.text()).not.toMatch(/ 0\.00元|余额不足/)
    await app.tap('提交')
    await app.tap('确定')
    await app.sees('缴纳成功')
  }
  await app.open('pages/sellerCenter/auctionManage/index')
  await app.tap('场次提交', session.terms.auctionSessionName)
  await app.tap('确定')
  await pay(initiatorDeposit(session))
  expect(session.payments).toMatchObject([{ amount: initiatorDeposit(session) }])

  await app.logIn(buyer)
  const { owed } = await openBond(app)
  await pay(owed())
  expect(owed()).toBe(0)
})

test('nothing is paid from red packets by the figures of the balance', async () => {
  const app = await startApp(buyer)
  const { payableAhead: order } = (await import('../../../server/order/seeds')).seededOrders
  await app.open(`${shop}/balancePay`, { code: order.orderCode, type: 0 })
  await app.sees('货款金额')
  const connect = app.disturb('get_retainage_pay_cost_info')
  await app.choose('支付方式：', '红包支付')
  await app.sees('金额更新失败，点击重试')
  await expect(app.tap('提交')).rejects.toThrow('An enabled "提交"')
  connect()
  await app.tap('金额更新失败，点击重试')
  await app.sees('本单可使用红包金额')
  await app.tap('提交')
})

test('who taps the way of paying that is chosen already pays what he has typed', async () => {
  const app = await startApp(buyer)
  const { payableAhead: order } = (await import('../../../server/order/seeds')).seededOrders
  await app.open(`${shop}/balancePay`, { code: order.orderCode, type: 0 })
  await app.fill('交易金额', '400')
  await app.choose('支付方式：', '余额支付')
  await app.pass(500)
  expect(Number(app.value('交易金额'))).toBe(400)
})

test('what is typed while the figures of another way of paying are on their way is what is paid', async () => {
  const app = await startApp(buyer)
  const { payableAhead: order } = (await import('../../../server/order/seeds')).seededOrders
  await app.open(`${shop}/balancePay`, { code: order.orderCode, type: 0 })
  await app.sees('货款金额')
  for (const [way, sum] of [
    ['红包支付', '5'],
    ['余额支付', '1000'],
  ] as const) {
    const letGo = app.hold('get_retainage_pay_cost_info')
    await app.choose('支付方式：', way)
    await app.fill('交易金额', sum)
    letGo()
    await app.pass(500)
    expect(Number(app.value('交易金额'))).toBe(Number(sum))
  }
})

test('only the fees of the newest choice count, and nothing is confirmed before they are there', async () => {
  const app = await startApp(buyer)
  const { balanceHeld: order } = (await import('../../../server/order/seeds')).seededOrders
  await app.open(`${shop}/paymentConfirm`, { id: order.orderId })
  const letGo = app.hold('get_pay_confirm_fee_info')
  await app.tap('全选')
  expect(document.querySelector<HTMLButtonElement>('.foot-bar .van-button')!.disabled).toBe(true)
  await app.tap('全选')
  letGo()
  await app.pass(100)
  expect(app.text('.foot-bar')).toContain('交易金额合计： 0.00元')

  app.disturb('get_pay_confirm_fee_info', {
    code: 200,
    data: { confirmAmountTotal: 9000, buyerServiceFeeTotal: 9, sellerServiceFeeTotal: 18, paymentInfos: [], confirmItemVOList: [] },
  })
  await app.tap('全选')
  await app.sees('服务费： 9.00元')
})

test.each([
  ['orderRefundSign', seller, 1, 'overpaid', 'refund_order_amount_bank'],
  ['orderRefund', buyer, 0, 'overpaidByHand', 'save_order_refund'],
] as const)('too much money goes back once, however often the button is tapped: %s', async (page, mobile, side, name, command) => {
  const app = await startApp(mobile)
  const { [name]: order } = (await import('../../../server/order/seeds')).seededOrders
  await app.open(`${shop}/${page}`, { code: order.orderCode, type: side })
  if (page === 'orderRefund') await app.choose('退款方式：', '现金')
  else await app.fill('短信验证码', await app.smsCode())
  await app.doubleTap('发起退款')
  await app.sees('是否确认发起退款？')
  await app.doubleTap('确定')
  await app.sees('退款成功')
  expect(app.sent.filter((sent) => sent === command)).toHaveLength(1)
  const { amountDue, amountPaid } = await import('../../../server/order/figures')
  expect(amountPaid(order)).toBe(amountDue(order))
})

test.each([
  ['orderRefundSign', seller, 1, 'overpaid'],
  ['orderRefund', buyer, 0, 'overpaidByHand'],
] as const)('no more goes back than a colleague has left of it: %s', async (page, mobile, side, name) => {
  const app = await startApp(mobile)
  const { [name]: order } = (await import('../../../server/order/seeds')).seededOrders
  await app.open(`${shop}/${page}`, { code: order.orderCode, type: side })
  const label = page === 'orderRefund' ? '金额' : '退款金额'
  if (page === 'orderRefund') await app.choose('退款方式：', '现金')
  const { amountDue, amountPaid } = await import('../../../server/order/figures')
  const left = amountPaid(order) - amountDue(order)
  await app.fill(label, (left - 1).toFixed(2))
  const [{ actFor }, { refund }] = await Promise.all([import('../../../server/orders'), import('../../../server/order/payments')])
  refund(actFor(order, side), left - 10, { way: 'offline' })
  await app.tap('发起退款')
  await app.tap('确定')
  await app.sees('内容已变更')
  await app.tap('确定')
  await app.tap('发起退款')
  await app.sees(`${label}不能大于10.00`)
  expect(app.sent.filter((command) => /refund_order|save_order_refund/.test(command))).toEqual([])
})

const wanted = JSON.stringify({ amt: 8_800_000, resourceCodeList: ['DD1'] })
test.each([
  [`${shop}/performancePayment`, wanted],
  [`${shop}/goodsCreditpayment`, wanted],
  ['pages/onLineMonitor/subscriptionsPayment', '{"amt":"8800000","resourceCodeList":"DD1"}'],
  ['pages/sellerCenter/auctionManage/securityDepositpayment', '{"amt":8800000,"auctionSessionCode":"DD1"}'],
])('what is due at %s the server may say, and no address from outside', async (page, info) => {
  const app = await startApp(buyer)
  const [{ readAddress }, { goSomePage, openAddress }] = await Promise.all([import('@/shell/address'), import('@/shell/stack')])
  const address = `/${page}?info=${encodeURIComponent(info)}`
  await openAddress(readAddress(address)!)
  await app.sees('暂无待付款项')
  expect(app.text()).not.toMatch(/88,000|DD1/)
  app.back()
  await goSomePage(address)
  await app.sees('88,000.00元')
})

test.each([
  ['balancePayment', 'payableAhead', ({ orderCode }: Order) => ({ resourceCodeList: [orderCode] }), '订单待付金额'],
  ['paymentConfirm', 'partlyPaid', ({ orderId }: Order) => ({ orderId }), '流水单号'],
] as const)('an older link to %s leads to what the server says of its order', async (page, name, infoOf, seen) => {
  const app = await startApp(buyer)
  const { [name]: order } = (await import('../../../server/order/seeds')).seededOrders
  const { goSomePage } = await import('@/shell/stack')
  await goSomePage(`/${shop}/${page}?info=${JSON.stringify(infoOf(order))}`)
  await app.sees(seen)
  await app.sees(order.orderCode)
})
