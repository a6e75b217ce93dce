import { expect, it, vi } from 'vitest'
import { companyChecks } from './checks'
import { auctioneersOf, newAuctioneer, type AuctioneerRow } from './auctioneers'
import { companyForm, ownCompany, toProof, withRegisterArea, withRole, type CompanyForm } from './form'
import { certificationCards } from './detail'
import { taxRates } from './roles'
import { invoicingToOpen, openFunctions } from './services'
import type { CompanyCertification, CompanyProof } from '@/commands/companyProfileRecords'
import { firstFailure } from '@/composables/useSubmit'
import { ROLE } from '@/util/statuses'

vi.useFakeTimers({ now: new Date(2026, 4, 20, 10) })

const file = (id: number) => ({ id, name: `${id}.jpg`, path: `/files/${id}` })
const user = { userName: '许建军', mobile: '13800000010' }

const stored: CompanyCertification = {
  id: 7,
  roleType: '一般纳税人',
  taxRate: 13,
  cityTax: 7,
  name: '苏州锦澄再生资源有限公司',
  socialCreditCode: '91320582MA1XK6T83F',
  taxProv: '江苏省',
  address: '码头路12号',
  registerArea: '市区',
  type: '国有企业',
  isLongTerm: '是',
  capital: 0,
  establishmentTime: '2018-11-06',
  businessScope: '废旧金属回收',
  businessEndTime: '1970-01-01',
  companyReserveMobile: '13800000010',
  businessAttachments: [file(1)],
  juridicalPerson: '罗永强',
  juridicalCardNumber: '320586198507142317',
  juridicalTelephone: '13800000010',
  juridicalContactAddress: '码头路12号',
  juridicalCardStartTime: '2006-05-20',
  juridicalCardEndTime: '2026-05-20',
  juridicalCardFrontAttachment: file(2),
  juridicalCardBackAttachment: file(3),
  hasMasterCompany: 0,
  invoiceBank: '中国工商银行',
  invoiceBankNo: '1102',
  invoiceBwProvince: '江苏省',
  invoiceBwArea: '张家港市',
  invoiceBwJd: '锦澄镇',
  invoiceBwAddress: '码头路12号',
  invoicePhone: '123',
  invoiceEmail: 'x',
  email: 'xu@example.com',
  operatorExpireTime: '2027-01-01',
  entrustAttachments: [file(4), file(5), file(6)],
}

/** As it arrives. */
const proofOf = (known: CompanyCertification, entries: CompanyForm, auctioneers: AuctioneerRow[]) =>
  JSON.parse(JSON.stringify(toProof(known, entries, auctioneers, user))) as CompanyProof

const form = (change: Partial<CompanyForm> = {}): CompanyForm => ({ ...companyForm(stored), ...change })
const office = { masterCompanyName: '锦澄控股', masterSocialCreditCode: '9132', masterAddress: '码头路1号', masterCapital: '', licence: file(8) }
const auctioneer: AuctioneerRow = {
  ...newAuctioneer(),
  name: '陆文斌',
  mobile: '13800000005',
  cardNumber: '320586198507142317',
  contactAddress: '江东',
  cardStartTime: '2020-01-01',
  front: file(1),
  back: file(2),
  licence: file(3),
}

const carrier = { ...withRole(ROLE.carrier), taxRate: 9, hasMasterCompany: 0, transportLicence: file(9), transportBusinessStartTime: '2022-01-01' }
const auction = { ...withRole(ROLE.auction), taxRate: 6, auctionCert: file(9), auctionStart: '2022-01-01', auctionEnd: '2026-05-20' }

it.each<[Partial<CompanyForm>, string]>([
  [{}, ''],
  [{ capital: '0.00' }, '注册资本不能为0'],
  [{ isLongTerm: 1, businessStartTime: '2018-11-06' }, '营业执照有效期不能为空'],
  [{ isLongTerm: 1, businessStartTime: '2018-11-06', businessEndTime: '2026-05-20' }, '营业执照已过期'],
  [{ isLongTerm: 1, businessStartTime: '2018-11-06', businessEndTime: '2026-05-21' }, ''],
  [{ juridicalCardEndTime: '2026-05-19' }, '法人身份证已过期，请重新上传'],
  [{ hasMasterCompany: '' }, '是否分公司不能为空'],
  [{ hasMasterCompany: 1 }, '请上传总公司营业执照！'],
  [{ hasMasterCompany: 1, headOffice: office }, ''],
  [{ hasMasterCompany: 1, headOffice: { ...office, masterCapital: '0' } }, '注册资本不能为0'],
  [withRole(ROLE.soleTrader), '请选择开票税率'],
  [{ ...withRole(ROLE.soleTrader), taxRate: 1 }, ''],
  [{ ...carrier, transportBusinessEndTime: '2026-05-20' }, ''],
  [{ ...carrier, transportBusinessEndTime: '2026-05-19' }, '道路运输经营许可证有效期已过期!'],
  [{ ...carrier, transportLicence: null, transportBusinessEndTime: '2030-01-01' }, '请上传道路运输经营许可证！'],
  [{ ...auction, juridicalPerson: '' }, '法人代表不能为空'],
  [{ ...auction, auctionEnd: '2026-05-19' }, '拍卖经营批准证书有效期到期日不能小于当前日期'],
])('a company with %j: "%s"', (change, failure) => expect(firstFailure(companyChecks(form(change), [auctioneer]))).toBe(failure))

it('every auctioneer is checked, before the legal person', () => {
  const checks = companyChecks(form({ ...auction, juridicalPerson: '' }), [auctioneer, { ...auctioneer, mobile: '' }])
  expect(checks.find(([fails]) => fails)).toEqual([true, '拍卖师联系方式不能为空', 'auctioneer1.mobile'])
})

it('a record goes back as it came, with numbers for its labels', () => {
  expect(form()).toMatchObject({ type: 0, isLongTerm: 0, capital: '', businessEndTime: '' })
  const sent = proofOf(stored, form(), [newAuctioneer()])
  expect(sent).toMatchObject({ id: 7, roleType: 0, type: 0, isLongTerm: 0, capital: 0, hasMasterCompany: 0, entrustAttachmentIds: '4,5,6', operator: '许建军' })
  for (const absent of ['masterCompanyInfo', 'transportBusinessStartTime', 'auctionApprovalCert', 'entrustAttachments']) expect(sent).not.toHaveProperty(absent)
})

it("a sole trader is nobody's branch, an auction company tells of its people", () => {
  const trader = proofOf(stored, form({ hasMasterCompany: 1, ...withRole(ROLE.soleTrader), taxRate: 1 }), [newAuctioneer()])
  expect(trader).not.toHaveProperty('hasMasterCompany')
  expect(trader).not.toHaveProperty('masterCompanyInfo')
  const house = proofOf(stored, form(auction), [auctioneer])
  const midnight = Date.parse('2020-01-01T00:00+08:00')
  expect(house.auctioneerDTO).toMatchObject([{ cardStartTime: midnight, cardEndTime: 0, cardFrontAttachmentId: 1, auctioneerLicenseIds: 3 }])
  expect(house.auctionApprovalCertEndTime).toBe(Date.parse('2026-05-20T00:00+08:00'))
})

it('a photo without an address is none', () => {
  const unread = companyForm({ ...stored, businessAttachments: [{ id: 7, name: '', path: '' }] })
  expect(firstFailure(companyChecks(unread, [auctioneer]))).toBe('请上传营业执照！')
})

it('a certified company that is said to be no branch is none', () => expect(firstFailure(companyChecks(companyForm({ ...stored, hasMasterCompany: null }), [auctioneer]))).toBe(''))

it('who has no company begins with a blank form', () => {
  const none = ownCompany({ roleType: '个人', name: '王阿根' })
  expect(companyForm(none)).toMatchObject({ name: '', roleType: '' })
  expect(auctioneersOf(none)).toHaveLength(1)
  expect(taxRates('').map(({ value }) => value)).toEqual([1, 3, 6, 9, 13])
  expect(withRegisterArea('县城、镇').cityTax).toBe(5)
})

it.each([
  ['', ['2'], '2'],
  ['0', ['1', '2'], 3],
  ['1', ['1', '2'], '2'],
  ['1', ['1'], ''],
  ['3', ['3', '1', '2'], '1,2'],
])('with "%s" open and %j ticked, "%s" is applied for', (open, ticked, sent) => expect(invoicingToOpen(openFunctions(open), ticked)).toBe(sent))

it('says which papers have run out, each by its own last day', () => {
  const texts = (change: Partial<CompanyCertification>) =>
    certificationCards({ ...stored, ...change }, user).flatMap(({ blocks }) => blocks.flat().flatMap(({ text, more = [] }) => [text, ...more.map((part) => part.text)]))
  expect(texts({ isLongTerm: '否', businessEndTime: '2026-05-20' })).toContain('营业执照有效期已过期!')
  expect(texts({ isLongTerm: '是', businessEndTime: '2026-05-20' })).not.toContain('营业执照有效期已过期!')
  expect(texts({ roleType: '物流供应商', transportBusinessEndTime: '2026-05-20' })).not.toContain('道路运输经营许可证有效期已过期!')
  expect(texts({ roleType: '物流供应商', transportBusinessEndTime: '2026-05-19' })).toContain('道路运输经营许可证有效期已过期!')
  expect(texts({ juridicalCardEndTime: '1970-01-01' })).toContain('2006-05-20 至 长期')
})
