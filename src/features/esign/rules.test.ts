/*
 * Checks the rules of signing on plain values, without pages or a server: who signs and how he is
 * reached, what the contract is called, what is sent, and what can be done with it afterwards. The
 * records of the two sides are shared by the tests, and the parties that signParties makes of them
 * also go into signForm. Template types appear as bare codes, so a changed code shows up here.
 */
import { expect, test, vi } from 'vitest'
import { contractName, signForm } from './contract'
import { delayDays, flowActions } from './flows'
import { contactFault, signParties } from './parties'
import type { SignerContract, SignFlowRecord } from '@/commands/esignRecords'
import { timestampToString } from '@/util/dates'

/**
 * The list knows company 101 only; a user of company 102 therefore finds no match in
 * signingCompany.
 */
const own = {
  senderId: 'PSN1',
  senderName: '周建国',
  mobile: '13800000001',
  ownCompanyName: '恒澄',
  contractUserName: '钱小敏',
  contractUserMobile: '13800000006',
  sealType: 1,
  userId: 1,
  list: [{ companyId: 101, companyName: '恒澄', accountId: 'ORG101' }],
}
/**
 * The contact person is filled in for a private seller too, so his absence among the parties is
 * due to signerType and not to missing data.
 */
const other = (signerType: 0 | 1): SignerContract => ({
  signerType,
  signerName: '瑞丰',
  userName: '沈丽华',
  mobile: '13800000002',
  contractUserName: '赵有田',
  contractMobile: '13800000112',
})

// Read 1企周建国/恒澄 as type 1, signing as a company (signerType 1), then name and company; 个 stands
// for signerType 0.
test.each<[what: string, templeteType: number, signerType: 0 | 1, parties: string]>([
  ['a purchase from a company', 1, 1, '1企周建国/恒澄 2企沈丽华/瑞丰 3个钱小敏/恒澄 4个赵有田/瑞丰'],
  ['a sale to a person', 2, 0, '1企周建国/恒澄 2个沈丽华/瑞丰 3个钱小敏/恒澄'],
  ['a transport', 20, 1, '1企周建国/恒澄 2企沈丽华/瑞丰 3个钱小敏/恒澄 4个赵有田/瑞丰'],
  ['an auction', 23, 1, '1企周建国/恒澄 2企沈丽华/瑞丰'],
  ['an agreement on invoices', 30, 1, '1个周建国/恒澄'],
])('who signs %s', (_, templeteType, signerType, expected) => {
  const parties = signParties(templeteType, own, other(signerType))
  expect(parties.map(({ type, signerType, signName, signCompany }) => `${type}${signerType ? '企' : '个'}${signName}/${signCompany}`).join(' ')).toBe(expected)
})

// The first mail address has exactly 20 characters and passes, since only more than 20 is too
// long. The one with 31 is refused when typed and accepted when it was not. Digits after the dot,
// as in shen.2026, do not fit the pattern.
test.each([
  ['13800000001', ''],
  ['1380000000', '手机号码的格式错误'],
  ['shen.li@rui-feng.com', ''],
  ['shen.lihua@ruifeng-steel.com.cn', '邮箱最多20位，请改用较短的邮箱或手机号'],
  ['shen.lihua@ruifeng-steel.com.cn', '', false],
  ['shen.2026@ruifeng-steel.com.cn', '邮箱的格式错误'],
  ['shen@ruifeng', '邮箱的格式错误'],
] as [contact: string, fault: string, isTyped?: boolean][])('a signer is reached at %s', (contact, fault, isTyped = true) => expect(contactFault(contact, isTyped)).toBe(fault))

// In a replacement string $& would insert the matched text and give 恒澄系统模板. The function in
// contractName keeps the company's name literal.
test.each<[string | null, boolean, templeteType: number, company: string, name: string]>([
  ['废钢采购合同', true, 1, '', '废钢采购合同-系统模板'],
  ['瑞丰销售合同', false, 2, '', '瑞丰销售合同'],
  ['反向开票协议', true, 30, '恒澄$&', '反向开票协议-恒澄$&'],
  [null, true, 1, '', ''],
])('a contract made with %s', (templeteName, sysTemplete, templeteType, company, name) =>
  expect(contractName({ id: 1, templeteName, sysTemplete }, templeteType, company)).toBe(name),
)

test('a person starts an agreement in his own name, a company any other contract in that of the company', () => {
  const params = { contractName: '', templeteId: 3, buzId: '7', contractType: '', pdf: undefined, relationCode: 'DD7' }
  const start = (templeteType: number, customerId: number | null) =>
    signForm({ ...params, templeteType }, '合同', own, { customerId, companyName: null }, signParties(templeteType, own, other(1)))
  // The seal type is 0 although the sender's record says 1, because an agreement signed alone
  // ignores it.
  expect(start(30, null)).toMatchObject({ companyId: null, companyName: '', ownCompanyId: '', signType: 0, sealType: 0, signerType: 0 })
  expect(start(1, 101)).toMatchObject({ companyId: 101, companyName: '恒澄', ownCompanyId: 'ORG101', signType: 2, sealType: 1 })
  // toMatchObject overlooks extra keys, so the absence of signerType needs a check of its own.
  expect(start(1, 101)).not.toHaveProperty('signerType')
  // The service does not know the user's company.
  expect(start(1, 102)).toMatchObject({ companyId: '', companyName: '', ownCompanyId: '', ownCompanyName: '' })
})

const flow = {
  senderId: 1,
  signFirstName: '周建国',
  signFirstPhone: '13800000001',
  signSecondName: '沈丽华',
  signSecondContactModel: '13800000002',
} as SignFlowRecord
/**
 * The sender has no phone here: his rights rest on userId, those of the signer on phone and name
 * together.
 */
const [sender, signer] = [{ userId: 1 }, { userId: 2, mobile: '13800000002', userName: '沈丽华' }]

test.each([
  ['who sent it, while it is being signed', 0, sender, '延期 催签 撤回 签署链接 预览'],
  ['who signs it, while it is being signed', 0, signer, '签署链接 预览'],
  ['a colleague with the same number', 0, { ...signer, userName: '陆文斌' }, '预览'],
  ['who sent it, once all have signed', 1, sender, '预览 下载'],
  ['who signed it', 1, signer, '预览 下载'],
  ['who sent it, once it is withdrawn', 2, sender, '预览'],
])('what a contract offers to %s', (_, status, user, actions) => expect(flowActions({ ...flow, status }, user).join(' ')).toBe(actions))

// Counted from 23 December 2026, eleven months on is 23 November 2027, so the range ends on the
// 30th. A deadline of 10 February 2028 lies past that, and the range then runs from the 11th to
// the end of that same month.
test.each([
  ['without a deadline', '', '2026-12-24', '2027-11-30'],
  ['with one that has passed', '2026-12-01T23:59:59+08:00', '2026-12-24', '2027-11-30'],
  ['with one to come', '2027-01-04T23:59:59+08:00', '2027-01-05', '2027-11-30'],
  ['with one beyond the months that are offered', '2028-02-10T00:00+08:00', '2028-02-11', '2028-02-29'],
])('the days to which a contract %s can be extended', (_, deadline, first, last) => {
  vi.useFakeTimers({ now: new Date('2026-12-23T15:00+08:00') })
  const days = delayDays(deadline ? Date.parse(deadline) : 0)
  // The real clock returns before the check, so a failing row leaves no fake time behind for the
  // next.
  vi.useRealTimers()
  expect([days.first, days.last].map((time) => timestampToString(time))).toEqual([first, last])
})
