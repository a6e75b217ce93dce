/*
 * Follows an application to the bank from a loaded record through its form and lists to the checks
 * and to what is sent. One valid record serves all tests: `application` copies it, builds form,
 * shareholders and owners from the copy, and lets each case change a single thing. The checks are
 * judged by their first message, where the empty text means that nothing failed. The rest looks at
 * the finished application for both kinds of account, and at what a form begins with when little
 * is stored.
 */
import { expect, it, test } from 'vitest'
import { accountForm, toApplication, type AccountForm } from './application'
import { accountChecks } from './checks'
import { ownCompany } from '../company/form'
import { holdersOf, ownersOf, type Holder, type Owner } from './people'
import type { CompanyBankAccount } from '@/commands/companyAccountRecords'
import { firstFailure } from '@/composables/useSubmit'
import { timestampToString } from '@/util/dates'

const photo = (id: number) => ({ id, name: `${id}.jpg`, path: `/${id}` })
/**
 * The bare prefix is the street, the other three keys are the region; joined, the region reads
 * 江苏省苏州市吴中区, without 1号.
 */
const region = (prefix: string) => ({ [`${prefix}Province`]: '江苏省', [`${prefix}City`]: '苏州市', [`${prefix}Area`]: '吴中区', [prefix]: '1号' })
/**
 * Shared by the legal person, the shareholder and the owner. The owner's `shareHolderCardNo` has
 * to match a shareholder's number, which is what one case below breaks.
 */
const idNumber = '320586198507142317'

/**
 * Passes all checks unchanged, even with a card that ends on 1970-01-01. The shareholder's front
 * photo has no id of its own, only `cardFrontAttachmentId` beside it, and 2 must still be sent.
 */
const stored = {
  name: '恒澄',
  socialCreditCode: '913205',
  roleType: '一般纳税人',
  ...region('address'),
  ...region('magstreet'),
  ...region('juridicalContactAddress'),
  ...region('opmagstreet'),
  companyReserveMobile: '13800000001',
  jyzuzhxs: '150',
  xwqybzhi: '0',
  tradetype: 'F',
  industrycode: 'F51',
  teshjjlx: '00',
  xiaoshgm: '3',
  shangsbz: '0',
  duigkhlx: '20',
  postcode: '215100',
  juridicalPerson: '周建国',
  juridicalTelephone: '13800000001',
  juridicalCardNumber: idNumber,
  juridicalCardStartTime: '2019-05-20',
  juridicalCardEndTime: '1970-01-01',
  businessAttachments: [photo(1)],
  juridicalCardFrontAttachment: photo(2),
  juridicalCardBackAttachment: photo(3),
  entrustAttachments: [],
  shareholderslist: [
    {
      id: 7,
      sharecardtype: '1',
      shareholdername: '周建国',
      shareidnbr: idNumber,
      shareratio: 60,
      cardFrontAttachment: { path: '/2' },
      cardFrontAttachmentId: 2,
      cardBackAttachment: photo(3),
    },
  ],
  beneflist: [
    {
      id: 8,
      benefname: '周建国',
      benefidnbr: idNumber,
      benefsyr: '3',
      shareHolderCardNo: idNumber,
      province: '江苏省',
      city: '苏州市',
      area: '吴中区',
      benefstreet: '1号',
      cardFrontAttachment: photo(2),
      cardBackAttachment: photo(3),
    },
  ],
  companyBankNo: '6222',
  bankName: '江苏银行',
  companyBankCode: '313',
  branchBankName: '苏州分行',
  subBranchBankName: '园区支行',
  branchBankNo: '3133',
  province: '江苏省',
  city: '苏州市',
  incomeBankNo: '8888',
  incomeBankName: '招商银行',
  incomeBankCode: '308',
  incomeSubBranchBankNo: '3088',
  operatorMobile: '13900000001',
} as unknown as CompanyBankAccount

const labels = { jyzuzhxs: '有限', xwqybzhi: '否', tradetype: '批发', industrycode: '批发', teshjjlx: '一般', xiaoshgm: '多', shangsbz: '否', duigkhlx: '境外组织' }

/**
 * `change` alters the built parts in place and its result is ignored, so a case can be a bare
 * assignment or a `push`.
 */
function application(change: (form: AccountForm, holders: Holder[], owners: Owner[]) => unknown = () => {}, kind: 0 | 1 = 0, code = '123456') {
  // A fresh copy each time keeps the changes of one case out of `stored` and so out of the next.
  const record = structuredClone(stored)
  const [form, holders, owners] = [accountForm(record, kind), holdersOf(record), ownersOf(record)]
  change(form, holders, owners)
  return { record, form, labels, holders, owners, kind, code }
}

/**
 * One day in milliseconds back. The case with today's date shows that a card still counts on its
 * last day.
 */
const yesterday = timestampToString(Date.now() - 86_400_000)
/**
 * A shareholder that is a company has a licence instead of card photos; share and licence are
 * added by each case.
 */
const company = { id: null, sharecardtype: '0', shareholdername: '控股', shareidnbr: '91', front: null, back: null }

// The stored shareholder has 60. Adding 50 makes 110 and breaks the limit of 100; adding 30 makes
// 90, so only the missing licence is left to report. An undefined change falls back to the
// default, which does nothing.
it.each<[string, Parameters<typeof application>[0]]>([
  ['', undefined],
  ['社会统一信用代码不能更改', (form) => (form.socialCreditCode = '914')],
  ['企业联系电话格式不正确', (form) => (form.companyReserveMobile = '1380000')],
  ['法人身份证失效日期不能小于生效日期', (form) => (form.juridicalCardEndTime = '2019-05-19')],
  ['法人身份证已过期，请重新上传', (form) => (form.juridicalCardEndTime = yesterday)],
  ['', (form) => (form.juridicalCardEndTime = timestampToString(Date.now()))],
  ['', (_, [holder]) => (holder!.shareratio = 25)],
  ['持股比例不得小于25%', (_, [holder]) => (holder!.shareratio = 24.99)],
  ['持股比例不得小于25%', (_, [holder]) => (holder!.shareratio = '六成')],
  ['持股比例之和不得大于100%', (_, holders) => holders.push({ ...company, shareratio: 50, licence: photo(4) })],
  ['请上传股东营业执照', (_, holders) => holders.push({ ...company, shareratio: 30, licence: null })],
  // His shareholder has another number now.
  ['隶属股东不能为空', (_, [holder]) => (holder!.shareidnbr = '320586198507142318')],
  ['', (_, __, [owner]) => (owner!.province = '')],
  ['请选择开户行所在地', (form) => (form.bankRegion = [])],
])('an application says "%s"', (message, change) => expect(firstFailure(accountChecks(application(change)))).toBe(message))

// Kind 1 accepts the empty region that the table above sees refused for kind 0. The array only
// fits two changes into one expression.
it('asks for no branches where income goes', () =>
  expect(firstFailure(accountChecks(application((form) => [Object.assign(form.bank, { branchBankName: '', subBranchBankName: '' }), (form.bankRegion = [])], 1)))).toBe(''))

test('what is sent names files by their ids, and the account that it is for', () => {
  const sent = (whole: ReturnType<typeof application>) => toApplication({ ...whole, smsid: '9', user: { userName: '钱小敏', mobile: '13700000001' } })
  // `toMatchObject` ignores further keys, but the lists must have exactly these lengths.
  expect(sent(application((_, holders) => holders.push({ ...company, shareratio: 30, licence: photo(4) })))).toMatchObject({
    bankType: 0,
    addressName: '江苏省苏州市吴中区',
    duigkhlxName: '境外组织',
    businessAttachmentIds: 1,
    entrustAttachmentIds: '',
    sysCompanyBankInfoDTO: { companyBankNo: '6222', companyBankCode: '313', reserveMobile: '13700000001', province: '江苏省', city: '苏州市' },
    operator: '钱小敏',
    verifyCode: '123456',
    shareholderslist: [
      { id: 7, cardFrontAttachmentId: 2, cardBackAttachmentId: 3 },
      { id: null, businessAttachmentId: 4 },
    ],
    beneflist: [{ id: 8, cardFrontAttachmentId: 2 }],
  })

  const income = sent(application((form) => (form.bankRegion = []), 1))
  // `toApplication` sets the key to undefined, and only the trip through JSON removes it as
  // sending would.
  expect(JSON.parse(JSON.stringify(income))).not.toHaveProperty('companyBankNo')
  expect(income.sysCompanyBankInfoDTO).toMatchObject({ companyBankNo: '8888', bankName: '招商银行', branchBankNo: '3088' })
  // The record does have a province, but the emptied region of the form decides.
  expect(income.sysCompanyBankInfoDTO).not.toHaveProperty('province')
})

test('a company without stored shareholders begins with one blank row of each; a person with a blank form', () => {
  const none = { ...stored, shareholderslist: [], beneflist: [] }
  expect([holdersOf(none).length, ownersOf(none).length]).toEqual([1, 1])
  // `ownCompany` gives an empty object for 个人, so the stored name does not reach the form.
  expect(accountForm(ownCompany({ ...stored, roleType: '个人' }), 0).name).toBe('')
})
