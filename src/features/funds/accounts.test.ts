import { expect, test } from 'vitest'
import { buttonsOf, linksOf, maskedCard, maskedMobile, stepRequest, tabsOf, viewOf, type AccountTab } from './accounts'
import { validity, yesOrNo } from './holder'
import { sweepFault, transferFault, withdrawalFault } from './sums'
import type { FundsAccountInfo } from '@/commands/fundsRecords'
import { CERTIFIED } from '@/util/statuses'

const person = { proveType: CERTIFIED.asPerson, bankUserId: 'LF7', bankCardNo: '6222' } as FundsAccountInfo
const company = { proveType: CERTIFIED.asCompany, bankUserId: 'LF1', bankCardNo: '6222' } as FundsAccountInfo
const earner = { ...company, incomeBankUserId: 'LF2', incomeBankNo: '6229', hasMasterCompany: 1 } as FundsAccountInfo
const none = { bankUserId: null, bankCardNo: null }

test.each<[who: string, info: FundsAccountInfo, isPerson: boolean, tab: AccountTab, links: string, buttons: string]>([
  ['a person with a card', person, true, 'trading', '账户详情 查询卡号 交易明细 解绑银行卡', '账户注销 提现'],
  ['a person without a card', { ...person, bankCardNo: null }, true, 'trading', '账户详情 交易明细 绑定银行卡', ''],
  ['one whom the bank does not know as certified', { ...person, bankCardNo: null, proveType: CERTIFIED.no }, true, 'trading', '账户详情 交易明细', '账户注销 提现'],
  ['a company', company, false, 'trading', '账户详情 查询卡号 交易明细', '账户注销 提现'],
  ['a company that is not certified', { ...company, proveType: CERTIFIED.asPerson }, false, 'trading', '账户详情 查询卡号 交易明细', ''],
  ['an income account to come', company, false, 'income', '账户详情 交易明细', '开通账户'],
  ['an account that only takes money in', earner, false, 'trading', '账户详情 查询卡号 交易明细 资金结转 资金归集', '账户注销'],
  ['an income account', earner, false, 'income', '账户详情 查询卡号 交易明细', '账户注销 提现'],
  ['red packets', earner, false, 'packets', '账户详情 交易明细', ''],
])('%s', (_, info, isPerson, tab, links, buttons) => {
  expect(linksOf(info, tab, isPerson).join(' ')).toBe(links)
  expect(buttonsOf(info, tab, isPerson).join(' ')).toBe(buttons)
})

test('who has no account can open one, and sees no other', () => {
  expect(buttonsOf({ ...person, ...none }, 'trading', true)).toEqual(['开通账户'])
  expect(buttonsOf({ ...company, ...none }, 'trading', false)).toEqual(['开通账户'])
  expect(tabsOf({ ...company, ...none }, false, '一般纳税人')).toEqual(['trading'])
  expect(tabsOf(earner, true, '个体工商户')).toEqual(['trading'])
  expect(tabsOf(company, false, '物流供应商')).toEqual(['trading', 'income'])
  expect(tabsOf(company, false, '个体工商户')).toEqual(['trading', 'income', 'packets'])
})

test('what is held adds up without a cent lost, and what the bank leaves out counts as 0', () => {
  const view = viewOf('trading', company, { usableamount: '1234.5', bzjamount: 0.1, lyjamount: 0.2, ctmount: null })
  expect(view.figures?.usable).toBe('￥1,234.50')
  expect(view.figures?.rest.map(({ text }) => text)).toEqual(['￥0.30元', '0.10元', '0.20元', '0.00元', '0.00元'])
  expect(viewOf('trading', company).figures).toBeUndefined()
  expect(viewOf('packets', company, {}, { accountId: 0 }).empty).toBe('暂无数据')
})

const elsewhere = { bank: '中国工商银行', usable: 2_000_000 }
const own = { bank: '廊坊银行新开路支行', usable: 2_000_000 }
test.each([
  [withdrawalFault('', own), '请输入提现金额'],
  [withdrawalFault('0.00', own), '提现金额不能为0'],
  [withdrawalFault('1.234', own), '金额最多保留两位小数'],
  [withdrawalFault('1000000', elsewhere), ''],
  [withdrawalFault('1000000.01', elsewhere), '单笔提现金额不能大于100万'],
  [withdrawalFault('2000000', own), ''],
  [withdrawalFault('2000000.01', own), '提现金额不能大于账户可用余额'],
  [sweepFault('500.01', '500'), '资金归集金额不能大于可用余额'],
  [transferFault('12345678901234', 9), '结转金额请保留13位正整数,2位小数'],
  [transferFault('0.00', 9), '结转金额不能为0'],
  [transferFault('9.01', 9), '结转金额超出账户可用余额'],
  [transferFault('9', '9.00'), ''],
  [transferFault('9', undefined), ''],
])('a sum that leaves an account: %s', (fault, expected) => expect(fault).toBe(expected))

test('numbers are masked, days and codes are told in words', () => {
  expect(['6222021102000018860', '62220211', ''].map(maskedCard)).toEqual(['(6222 **** **** 8860)', '(62220211)', ''])
  expect(maskedMobile('13812345678')).toBe('(138****5678)')
  expect(['', '1970-01-01'].map((end) => validity('2018-04-12', end))).toEqual(['2018-04-12 至 长期', '2018-04-12 至 长期'])
  expect([validity('', '2038-04-12'), validity(null, null)]).toEqual(['2038-04-12', ''])
  expect(['0', '1', '', null].map(yesOrNo)).toEqual(['否', '是', '', ''])
})

test('the end of an account is confirmed on the phone that belongs to it', () => {
  const info = { ...earner, reserveMobile: '13800000001', incomeReserveMobile: '13800000002' }
  const user = { bankUserId: 'LF1', cardNumber: '3204', userName: '沈丽华' }
  expect(stepRequest('账户注销', 'income', info, user, '313')).toMatchObject({ transtype: 860013, bankUserId: 'LF2', userphone: '13800000002', bankcode: '313' })
  expect(stepRequest('账户注销', 'trading', info, user, null)).toMatchObject({ transtype: 860013, bankUserId: 'LF1', userphone: '13800000001' })
  expect(stepRequest('解绑银行卡', 'trading', info, {}, null)).toMatchObject({ transtype: 800007, bankUserId: 'LF1', cardnbr: '6222' })
})
