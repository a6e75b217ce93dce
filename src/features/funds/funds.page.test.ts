import { expect, test } from 'vitest'
import { startApp, type App } from '../../../tests/memory'
import type { Account } from '../../../server/bank'
import type { FundsAccountInfo } from '@/commands/fundsRecords'
import { timestampToString } from '@/util/dates'

const [buyer, seller, person] = ['13800000001', '13800000002', '13800000007']
const shop = 'pages/sellerCenter/shopManage'

const yuan = (text: string | undefined) => Number((text ?? '').replace(/[^\d.]/g, ''))

/** What stands behind a label. */
const shown = (app: App, label: string) => yuan(new RegExp(`${label}：\\s*(￥?[\\d,.]+)`).exec(app.text())?.[1])

/** Every page that names a sum of a company's accounts names the same one, and the movements add up to it. */
async function agree(app: App, companyId: number) {
  const { accountOf, movementsOf } = await import('../../../server/bank')
  const [trading, income] = [accountOf({ userId: 0, companyId }), accountOf({ userId: 0, companyId }, 1)]
  const held = ({ purses }: Account) => purses.faith + purses.bond + purses.balance + purses.cash
  const reads = async (sum: number) => app.until(() => expect(shown(app, '账户可用余额')).toBe(sum))

  await app.open(`${shop}/accountInfo`)
  await reads(trading.purses.usable)
  expect(shown(app, '冻结金额')).toBeCloseTo(held(trading), 2)
  const parts = ['诚信金冻结', '履约金冻结', '尾款冻结', '提现冻结'].map((label) => shown(app, label))
  expect(parts.reduce((sum, part) => sum + part)).toBeCloseTo(held(trading), 2)
  if (income) {
    await app.tap('专属收入账户')
    await reads(income.purses.usable)
    expect(shown(app, '冻结金额')).toBeCloseTo(held(income), 2)
    await app.open(`${shop}/withdraw`, { type: 1 })
    await reads(income.purses.usable)
    await app.open(`${shop}/accountPay`)
    await reads(trading.purses.usable)
  }
  if (companyId === 101) {
    await app.open(`${shop}/moneyCollect`)
    await reads(trading.purses.usable)
  }
  for (const account of [trading, income]) {
    if (!account) continue
    const moved = movementsOf(account).map(({ amount, from, to }) => (to?.account === account ? amount : 0) - (from?.account === account ? amount : 0))
    expect(moved.reduce((sum, part) => sum + part, 0)).toBeCloseTo(account.purses.usable + held(account), 2)
  }
  const { accounts } = await import('../../../server/bank')
  return accounts.reduce((sum, account) => sum + account.purses.usable + held(account), 0).toFixed(2)
}

test('money is swept, goes to a new income account and from there to the bank: once each, and every page agrees at every step', async () => {
  const app = await startApp(buyer)
  const { accountOf } = await import('../../../server/bank')
  const trading = accountOf({ userId: 0, companyId: 101 })
  const office = accountOf({ userId: 0, companyId: 106 })
  const [usable, offices] = [trading.purses.usable, office.purses.usable]
  const all = await agree(app, 101)

  await app.open(`${shop}/accountInfo`)
  await app.tap('资金归集')
  await app.fill('资金归集金额', '1000.29')
  await app.sees('资金归集金额大写：壹仟元贰角玖分')
  await app.fill('短信验证码', await app.smsCode())
  await app.tap('提交')
  await app.doubleTap('确定')
  await app.sees('资金归集发起成功，可稍后至交易明细中查看。')
  await app.tap('确定')
  await app.shows(`${shop}/accountInfo`)
  await app.until(() => expect(office.purses.usable - offices).toBeCloseTo(1000.29, 2))
  expect(await agree(app, 101)).toBe(all)

  await app.open(`${shop}/accountInfo`)
  await app.tap('专属收入账户')
  await app.tap('开通账户')
  await app.tap('确定')
  await app.fill('银行账户', '6222021102000018860')
  await app.tap('提交')
  await app.sees('银行名称不能为空！')
  await app.choose('银行名称：', '中国工商银行')
  await app.fill('分支行行号', '102305000015')
  await app.fill('预留手机号', buyer)
  await app.tap('提交')
  await app.sees('专属账户开通成功')
  await app.shows(`${shop}/accountInfo`)
  await app.sees('账户注销')
  const income = accountOf({ userId: 0, companyId: 101 }, 1)!
  expect(await agree(app, 101)).toBe(all)

  await app.open(`${shop}/accountInfo`)
  await app.tap('资金结转')
  for (const [sum, fault] of [
    ['-1', '结转金额请保留13位正整数,2位小数'],
    ['0', '结转金额不能为0'],
    ['12345678901234', '结转金额请保留13位正整数,2位小数'],
  ] as const) {
    await app.fill('结转金额', sum)
    await app.sees(fault)
  }
  await app.fill('结转金额', '2000.58')
  await app.doubleTap('提交')
  await app.sees('资金结转提交成功，请等待银行处理结果或稍后在交易明细中查询')
  await app.tap('关闭')
  await app.sees('资金结转成功')
  app.back()
  await app.shows(`${shop}/accountInfo`)
  expect(income.purses.usable).toBe(2000.58)
  expect(await agree(app, 101)).toBe(all)

  await app.open(`${shop}/accountInfo`)
  await app.tap('专属收入账户')
  await app.tap('提现')
  await app.fill('提现金额', '2000.59')
  await app.fill('短信验证码', await app.smsCode())
  await app.tap('提交')
  await app.sees('提现金额不能大于账户可用余额!')
  await app.fill('提现金额', '0.29')
  await app.tap('提交')
  await app.doubleTap('确定')
  await app.sees('提现指令已发出，请等待银行处理结果或稍后在交易明细中查询')
  expect(income.purses).toMatchObject({ usable: 2000.29, cash: 0.29 })
  await app.shows(`${shop}/accountInfo`)
  await app.until(() => expect(income.purses.cash).toBe(0))
  expect(await agree(app, 101)).toBe((Number(all) - 0.29).toFixed(2))

  expect(usable - trading.purses.usable).toBeCloseTo(3000.87, 2)
  for (const command of ['cash_sweep', 'same_name_account_funds_transfer', 'draw_cash_bank']) {
    expect(app.sent.filter((sent) => sent === command)).toHaveLength(1)
  }
})

test('a person has his card shown, exchanges it for another one and ends his account', async () => {
  const app = await startApp(person)
  const { accountOf } = await import('../../../server/bank')
  const account = accountOf({ userId: 7, companyId: null })
  await app.open(`${shop}/accountInfo`)
  await app.tap('查询卡号')
  await app.fill('短信验证码', '123')
  await app.tap('确定')
  await app.sees('短信验证码格式不准确')
  await app.fill('短信验证码', await app.smsCode())
  await app.tap('确定')
  await app.sees(`卡号： ${account.bankCardNo}`)
  await app.tap('取消')

  await app.tap('解绑银行卡')
  await app.fill('短信验证码', await app.smsCode())
  await app.tap('确定')
  await app.sees('是否确认解绑银行卡?')
  await app.tap('确定')
  await app.sees('解绑银行卡成功!')
  await app.tap('绑定银行卡')
  await app.shows(`${shop}/bindBankNo`)
  await app.fill('银行卡号', '6217-0012')
  await app.tap('提交')
  await app.sees('银行卡号不正确')
  await app.fill('银行卡号', '6217 0012 1000 4567 890')
  await app.sees('中国建设银行')
  await app.fill('验证码', await app.smsCode())
  await app.tap('提交')
  await app.tap('确定')
  await app.sees('绑定银行卡成功!')
  await app.shows(`${shop}/accountInfo`)
  await app.sees('中国建设银行 (6217 **** **** 7890)')

  // What lies on the account would be lost.
  await app.tap('账户注销')
  await app.sees('手机号：(138****0007)')
  await app.fill('短信验证码', await app.smsCode())
  await app.tap('确定')
  await app.sees('账户内还有资金，请全部提现后再注销')
  account.purses.usable = 0
  await app.fill('短信验证码', await app.smsCode())
  await app.tap('确定')
  await app.sees('注销成功！')
  await app.shows('pages/Login/index')
  expect(account.bankUserId).toBeNull()
})

test.each([
  ['a refused withdrawal says why', 'withdraw', 'draw_cash_bank', { code: 500, mess: '账户已冻结' }, ['提现失败', '账户已冻结']],
  ['whether a withdrawal without a reply was made, the movements tell', 'withdraw', 'draw_cash_bank', null, ['结果待确认', '查看交易明细']],
  ['a refused transfer can be tried again', 'accountPay', 'same_name_account_funds_transfer', { code: 500, mess: '账户已冻结' }, ['账户已冻结', '提交']],
  ['a transfer that fails says why', 'accountPay', 'get_payment_flow_result', { code: 200, data: { status: 3, result: '账户已冻结' } }, ['资金结转失败', '账户已冻结']],
] as const)('%s', async (_, page, command, reply, told) => {
  const app = await startApp(seller)
  await app.open(`${shop}/${page}`, { type: 1 })
  await app.fill(page === 'withdraw' ? '提现金额' : '结转金额', '1')
  if (page === 'withdraw') await app.fill('短信验证码', await app.smsCode())
  app.disturb(command, reply)
  await app.tap('提交')
  if (page === 'withdraw') await app.tap('确定')
  for (const text of told) await app.sees(text)
})

test.each([
  ['person', 'is refused', '13800000011', { code: 500, mess: '暂无账户信息' }, 'pages/Home/PersonAuth', '下一步'],
  ['person', 'has no data', '13800000011', { code: 200, data: null }, 'pages/Home/PersonAuth', '下一步'],
  ['company', 'tells nothing', seller, { code: 200, data: {} as FundsAccountInfo }, 'pages/Home/BusinessAuthSet', '社会统一信用代码'],
] as const)('a certified %s opens the first account, also where the question for it %s', async (_who, _how, as, reply, page, form) => {
  const app = await startApp(as)
  const [{ accountOf }, { findMember }, { HANDLE_LOGIN }] = await Promise.all([import('../../../server/bank'), import('../../../server/members'), import('@/store')])
  accountOf(findMember(as)!).bankUserId = null
  HANDLE_LOGIN({ bankUserId: null })
  app.disturb('get_bank_account_info', reply)
  await app.open(`${shop}/accountInfo`)
  await app.sees('暂未开通')
  await app.tap('开通账户')
  await app.shows(page)
  await app.sees(form)
})

test.each([
  ['his session', person, { code: 200, data: null }],
  ['his session', person, { code: 500, mess: '系统繁忙' }],
  ['what is told of him', person, { code: 500, mess: '系统繁忙' }],
  ['what is told of his company', seller, { code: 200, data: {} as FundsAccountInfo }],
])('who has an account by %s is offered no other one when the question for it brings nothing', async (by, as, reply) => {
  const app = await startApp(as)
  const { HANDLE_LOGIN } = await import('@/store')
  if (by !== 'his session') HANDLE_LOGIN({ bankUserId: null })
  const letGo = app.disturb('get_bank_account_info', reply)
  await app.open(`${shop}/accountInfo`)
  await app.sees('加载失败，点击重试')
  expect(app.text()).not.toContain('开通账户')
  letGo()
  await app.tap('加载失败，点击重试')
  await app.sees('账户注销')
})

test('a balance that may have changed says so', async () => {
  const app = await startApp(seller)
  await app.open(`${shop}/accountInfo`)
  await app.tap('交易明细')
  await app.shows(`${shop}/accountList`)
  const letGo = app.disturb('get_account_amount_bank')
  app.back()
  await app.sees('余额更新失败，点击重试')
  letGo()
  await app.tap('余额更新失败，点击重试')
  await app.lacks('余额更新失败')
})

test('movements are found by their kind and their days, and those of red packets add up', async () => {
  const app = await startApp(buyer)
  await app.open(`${shop}/accountList`)
  await app.until(() => expect(app.rows()).toHaveLength(10))
  await app.tap('筛选')
  await app.choose('交易类型', '网银充值')
  await app.tap('查询')
  await app.until(() => expect(app.rows().map((row) => /网银充值.*?([\d,.]+)/.exec(row)?.[1])).toEqual(['1,200,000.00', '3,000,000.00', '4,500,000.00', '6,800,000.00']))

  // The last half year is asked for, and the calendar begins with its end.
  await app.tap('筛选')
  await app.tap(/[\d-]+ 至 ([\d-]+)/.exec(app.text())![0])
  await app.sees(timestampToString(Date.now(), 'YYYY年M月'))

  await app.open(`${shop}/redPacketAccountList`)
  await app.sees('红包分发金额： 788.80元')
  await app.tap('筛选')
  await app.tap('红包支付')
  await app.tap('查询')
  await app.sees('未找到结果')
  await app.sees('红包分发金额： 0.00元')
})

test('the result of one transfer does not hide that the reply to the next was lost', async () => {
  const app = await startApp(seller)
  await app.open(`${shop}/accountPay`)
  await app.fill('结转金额', '100')
  await app.tap('提交')
  await app.tap('关闭')
  app.disturb('same_name_account_funds_transfer', null)
  await app.fill('结转金额', '50')
  await app.tap('提交')
  await app.tap('再次提交')
  await app.sees('结果待确认')
  await app.pass(60_000)
  await app.shows(`${shop}/accountPay`)
  await app.sees('结果待确认')
})

test('who thinks better of another transfer still hears of the first', async () => {
  const app = await startApp(seller)
  await app.open(`${shop}/accountPay`)
  await app.fill('结转金额', '100')
  await app.tap('提交')
  await app.tap('关闭')
  await app.tap('提交')
  await app.sees('已提交100.00元，未看到结果')
  await app.pass(60_000)
  await app.tap('取消')
  await app.sees('资金结转成功')
})

test('what the bank has done counts, though its reply never arrived', async () => {
  const app = await startApp(person)
  const { accountOf } = await import('../../../server/bank')
  const account = accountOf({ userId: 7, companyId: null })
  await app.open(`${shop}/accountInfo`)
  await app.tap('解绑银行卡')
  await app.fill('短信验证码', await app.smsCode())
  app.lose('personal_un_bind_bank_card')
  await app.tap('确定')
  await app.sees('是否确认解绑银行卡?')
  await app.tap('确定')
  await app.sees('解绑银行卡成功!')

  await app.tap('绑定银行卡')
  await app.fill('银行卡号', '6217001210004567890')
  await app.sees('中国建设银行')
  await app.fill('验证码', await app.smsCode())
  app.lose('personal_bind_bank_card')
  await app.tap('提交')
  await app.tap('确定')
  await app.sees('绑定银行卡成功!')

  account.purses.usable = 0
  await app.tap('账户注销')
  await app.fill('短信验证码', await app.smsCode())
  app.lose('certify_cancel')
  await app.tap('确定')
  await app.sees('注销成功！')
  await app.shows('pages/Login/index')
})

test('who may have an account is offered no other one while neither question for it brings anything', async () => {
  const app = await startApp(person)
  const { HANDLE_LOGIN } = await import('@/store')
  HANDLE_LOGIN({ bankUserId: null })
  app.disturb('get_bank_account_info', { code: 500, mess: '系统繁忙' })
  app.disturb('personal_bank_detail')
  await app.open(`${shop}/accountInfo`)
  await app.sees('加载失败，点击重试')
})

test.each([
  ['账户注销', 'certify_cancel'],
  ['解绑银行卡', 'personal_un_bind_bank_card'],
] as const)('%s: a wrong code ends nothing, though the server tells nothing of the account then', async (step, command) => {
  const app = await startApp(person)
  const { HANDLE_LOGIN } = await import('@/store')
  HANDLE_LOGIN({ bankUserId: null })
  await app.open(`${shop}/accountInfo`)
  await app.tap(step)
  await app.smsCode()
  await app.fill('短信验证码', '000000')
  app.disturb('get_bank_account_info', { code: 200, data: {} as FundsAccountInfo })
  await app.tap('确定')
  if (step === '解绑银行卡') await app.tap('确定')
  await app.until(() => expect(app.sent).toContain(command))
  await app.pass(3000)
  expect(app.value('短信验证码')).toBe('000000')
})

test('a code is good for the end of an account, though its dialog was closed meanwhile', async () => {
  const app = await startApp(person)
  const { accountOf } = await import('../../../server/bank')
  accountOf({ userId: 7, companyId: null }).purses.usable = 0
  await app.open(`${shop}/accountInfo`)
  await app.tap('账户注销')
  const code = await app.smsCode()
  await app.tap('取消')
  await app.tap('账户注销')
  await app.fill('短信验证码', code)
  await app.tap('确定')
  await app.sees('注销成功！')
})

test('money is drawn to no other card than the one on the screen', async () => {
  const app = await startApp(buyer)
  await app.open(`${shop}/withdraw`, { type: 0 })
  await app.fill('提现金额', '1000')
  await app.fill('短信验证码', await app.smsCode())
  const { accountOf } = await import('../../../server/bank')
  Object.assign(accountOf({ userId: 0, companyId: 101 }), { bankCardNo: '6217001210004567890' })
  await app.tap('提交')
  await app.tap('确定')
  await app.sees('内容已变更：绑定银行账户/银行卡号。')
  expect(app.sent).not.toContain('draw_cash_bank')
  await app.tap('确定')
  await app.sees('(6217 **** **** 7890)')
  await app.tap('提交')
  await app.tap('确定')
  await app.until(() => expect(app.sent).toContain('draw_cash_bank'))
})

test('who closed the app while money was on its way is asked before he sends more from that account, and nobody else is', async () => {
  const app = await startApp(seller)
  async function draw(type: 0 | 1, amount: string) {
    await app.open(`${shop}/withdraw`, { type })
    await app.fill('提现金额', amount)
    await app.fill('短信验证码', await app.smsCode())
    await app.tap('提交')
  }
  await draw(1, '0.29')
  const letGo = app.hold('draw_cash_bank')
  await app.tap('确定')
  await app.until(() => expect(app.sent).toContain('draw_cash_bank'))
  await app.logIn(buyer)
  letGo()
  await draw(0, '5.')
  await app.sees('是否确认提交信息?')
  expect(app.text()).not.toContain('未看到结果')

  await app.logIn(seller)
  await draw(0, '1')
  await app.sees('是否确认提交信息?')
  expect(app.text()).not.toContain('未看到结果')
  await app.tap('取消')
  await draw(1, '.5')
  expect(app.value('提现金额')).toBe('0.50')
  await app.sees('已提交0.29元，未看到结果')
})
