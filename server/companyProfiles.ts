// How companies have certified themselves, and which of the platform's services they have.
import type { Auctioneer, CompanyCertification, CompanyProfile, CompanyProof } from '../src/commands/companyProfileRecords'
import type { AttachmentRecord } from '../src/commands/records'
import { COMPANY_TYPE_OPTIONS, CONFIRM_TYPE_OPTIONS, ROLE_TYPE_OPTIONS_ALL } from '../src/util/codeTables'
import { getLabelName } from '../src/util/lookup'
import { BANK_ACCOUNT, BANK_RECORD, CERTIFIED } from '../src/util/statuses'
import { companies, roleOf, type Member } from './accounts'
import { accountOf } from './bank'
import { applications, decide, file, isUnderReview } from './certifications'
import { bankRecordOf } from './companyAccounts'
import { certificationOf, certified } from './companySeeds'
import { filesOf, noPhoto } from './files'
import { Refusal } from './handler'
import { sendTo } from './inbox'
import { findMember, members } from './members'
import { at, DAY, HOUR, nextId, now } from './records'
import { openShop, shops } from './shops'

/** By application. */
const applied = new Map<number, CompanyCertification>()

type Services = Pick<CompanyProfile, 'applyStatus' | 'applyUserName' | 'applyPhone' | 'applyTime' | 'expireTime' | 'baiWangStatus' | 'baiWangInvoiceType'>

/**
 * By company id. The times hang on now() at load, so company 101 starts out 190 days into a term
 * of 365.
 */
const services = new Map<number, Services>([
  [
    101,
    {
      applyStatus: 2,
      applyUserName: '周建国',
      applyPhone: '13800000001',
      applyTime: now() - 190 * DAY,
      expireTime: now() + 175 * DAY,
      baiWangStatus: '已开通正向开票',
      baiWangInvoiceType: 1,
    },
  ],
  [104, { applyStatus: 1 }],
  [105, { applyStatus: 3, baiWangStatus: '已开通正向开票', baiWangInvoiceType: 3 }],
])

export function servicesOf(companyId: number): Services {
  // A company met for the first time gets an entry of its own, stored so that what a caller
  // changes in the returned object lasts.
  const known = services.get(companyId) ?? { applyStatus: 0 }
  services.set(companyId, known)
  return known
}

function bankStatusOf(member: Member): number {
  const record = bankRecordOf(member)
  const isUnderReview = record?.bankOpenStatus === BANK_RECORD.underReview
  // A bankUserId together with a review means a change to an open account; a review without one
  // means a first opening.
  return record?.bankUserId ? (isUnderReview ? BANK_ACCOUNT.changing : BANK_ACCOUNT.open) : isUnderReview ? BANK_ACCOUNT.opening : BANK_ACCOUNT.none
}

/** Who has no certified company is a person. */
export function profileOf(member: Member): CompanyProfile {
  const company = companies.find(({ id }) => id === member.companyId)
  if (!company) return { roleType: '个人' }
  const owned = servicesOf(company.id)
  const { bankUserId, reserveMobile } = accountOf(member)
  // Later spreads win: the services lie over the certification, and its bank details give way to
  // blanks with just the reserve mobile. operatorMobile is that of the first member found in the
  // company, who need not be the one asking. As seeded, showOpenBaiWang is N for company 105
  // through invoice type 3, and Y for 101, whose status holds no 审核.
  return {
    ...certificationOf(company),
    approvalStatus: '审批通过',
    bankUserId,
    bankOpenStatus: bankStatusOf(member),
    operatorMobile: members.find(({ companyId }) => companyId === company.id)?.mobile,
    sysCompanyBankInfoDTO: { ...noBank, reserveMobile },
    ...owned,
    baiWangStatus: owned.baiWangStatus ?? '暂未开通',
    showOpenBaiWang: owned.baiWangStatus?.includes('审核') || owned.baiWangInvoiceType === 3 ? 'N' : 'Y',
  }
}

const noBank = { province: null, city: null, branchBankName: null, branchBankNo: null, subBranchBankName: null, companyBankNo: null, companyBankCode: null }

const fileOf = (id: number | ''): AttachmentRecord | null => filesOf(id)[0] ?? null

/** Phones send the midnight of the day where they are. */
const dayText = (time: number) => (time ? new Date(time + 8 * HOUR).toISOString().slice(0, 10) : null)

/**
 * Card days go through dayText: midnight of 2 August 2016 at UTC+8 is 16:00 UTC on the day before,
 * and the added 8 hours bring back 2016-08-02. A time of 0 becomes null.
 */
const auctioneerOf = (row: CompanyProof['auctioneerDTO'][number], companyId: number): Auctioneer => ({
  id: row.id || nextId(),
  companyId,
  name: row.name,
  mobile: row.mobile,
  cardNumber: row.cardNumber,
  contactAddress: row.contactAddress,
  cardStartTime: dayText(row.cardStartTime),
  cardEndTime: dayText(row.cardEndTime),
  cardFrontAttachment: fileOf(row.cardFrontAttachmentId),
  cardBackAttachment: fileOf(row.cardBackAttachmentId),
  auctioneerLicenseAttachments: filesOf(row.auctioneerLicenseIds),
})

/** Replies name by their labels what is sent as numbers, and hold the files instead of their ids. */
function recordOf({ masterCompanyInfo: office, sysCompanyBankInfoDTO: bank, ...proof }: CompanyProof, companyId: number): CompanyCertification {
  const roleType = getLabelName(proof.roleType, ROLE_TYPE_OPTIONS_ALL)
  // The proof is spread first, so that labels and files replace what was sent under the same name;
  // ids under names of their own stay in the record beside the files.
  return {
    ...proof,
    roleType,
    type: getLabelName(proof.type, COMPANY_TYPE_OPTIONS),
    isLongTerm: getLabelName(proof.isLongTerm, CONFIRM_TYPE_OPTIONS),
    businessAttachments: filesOf(proof.businessAttachmentIds),
    transportBusinessLicenseAttach: fileOf(proof.transportBusinessLicense),
    auctionApprovalCertAttachments: filesOf(proof.auctionApprovalCert ?? ''),
    juridicalCardFrontAttachment: fileOf(proof.juridicalCardFrontAttachmentId),
    juridicalCardBackAttachment: fileOf(proof.juridicalCardBackAttachmentId),
    entrustAttachments: filesOf(proof.entrustAttachmentIds),
    sysCompanyBankInfoDTO: { ...noBank, ...bank },
    masterCompanyInfo: office ? { ...office, masterBusinessAttachments: filesOf(office.masterBusinessAttachmentIds) } : null,
    auctioneerDTO: roleType === '拍卖企业' ? proof.auctioneerDTO.map((row) => auctioneerOf(row, companyId)) : null,
  }
}

/** The company becomes what its certification says, and its people with it. */
function approve(record: CompanyCertification, companyId: number, member: Member): void {
  const facts = {
    name: record.name ?? '',
    socialCreditCode: record.socialCreditCode ?? '',
    address: record.address ?? '',
    taxRate: record.taxRate ?? 0,
    roleType: record.roleType,
  }
  let company = companies.find(({ id }) => id === companyId)
  if (company) Object.assign(company, facts)
  else {
    company = { id: companyId, shopId: companyId, openSuiTan: 0, ...facts }
    companies.push(company)
    const certification = { proveType: CERTIFIED.asCompany, proveTypeStr: '企业认证', businessPermission: '企业认证' }
    // The member needs the companyId before the loop over members below, which would otherwise
    // pass them by.
    Object.assign(member, { ...certification, companyId, customerId: companyId, shopId: companyId })
    shops.push(openShop(company, shops.length))
  }
  // From here on certificationOf returns this record instead of the earlier one. recordOf sets no
  // id, so it is added here.
  certified.set(companyId, { ...record, id: companyId })
  const { name: companyName, taxRate } = company
  for (const person of members) if (person.companyId === companyId) Object.assign(person, { companyName, taxRate })
  const shop = shops.find((one) => one.companyId === companyId)
  if (shop) Object.assign(shop, { companyName, taxRate, roleType: roleOf(company) })
}

/**
 * The null check matters: without it a person with no company would count everyone else with none
 * as a colleague.
 */
const colleagues = (member: Member) => members.filter(({ userId, companyId }) => userId === member.userId || (companyId !== null && companyId === member.companyId))

/** The newest of the company's own. */
const applicationOf = (member: Member) => applications.find(({ id, userId }) => applied.has(id) && colleagues(member).some((one) => one.userId === userId))

/** Whether a certification may be sent now, and the one that was sent last. */
export function stateOf(member: Member): { result: boolean; id: number | null } {
  const last = applicationOf(member)
  // Someone who has sent nothing may send, and gets the company's id in place of an application's,
  // or null without a company.
  return { result: !last || !isUnderReview(last), id: last?.id ?? member.companyId }
}

export function appliedBy(member: Member, id: number): CompanyCertification | null {
  const application = applications.find((one) => one.id === id)
  // An application of someone outside the company gives null just like an unknown id, and so does
  // one of another kind, which has no entry in applied.
  return application && colleagues(member).some(({ userId }) => userId === application.userId) ? (applied.get(id) ?? null) : null
}

export function certify(proof: CompanyProof, member: Member): void {
  if (member.proveType === CERTIFIED.no) throw new Refusal('请先完成个人认证')
  if (!stateOf(member).result) throw new Refusal('企业认证处于审核中，请勿重复提交')
  if (!proof.businessAttachmentIds || !proof.entrustAttachmentIds) throw new Refusal('请上传营业执照和授权委托书')
  // The member's own company is left out, so that a change can be sent with an unchanged credit
  // code.
  if (companies.some(({ id, socialCreditCode }) => id !== member.companyId && socialCreditCode === proof.socialCreditCode)) {
    throw new Refusal('该企业已由其他账号认证')
  }
  // Read before approve sets member.companyId; asked in the callback, a first certification would
  // be announced as a change.
  const isChange = member.companyId !== null
  // A new company's id is drawn now, since the auctioneers in the record carry it and approve
  // enters the company under the same one.
  const companyId = member.companyId ?? nextId()
  const record = recordOf(proof, companyId)
  const { id } = file(isChange ? '企业认证变更' : '企业认证', member, () => {
    approve(record, companyId, member)
    sendTo(member.userId, { msgType: isChange ? '企业认证变更审批通过' : '企业认证审批通过', jumpType: 'NONE', orderType: -1 })
  })
  // Needs the id that file gives out. Without this entry applicationOf would pass the application
  // over, and a second could be sent during the review.
  applied.set(id, record)
}

/** The company is a member no more; its people remain as persons. */
export function cancelMembership(member: Member): void {
  // The list is complete before the loop starts, so clearing the member's own companyId doesn't
  // lose the others. Company, shop and certification stay where they are.
  for (const person of colleagues(member)) {
    Object.assign(person, { companyId: null, customerId: null, companyName: null, shopId: null, proveType: CERTIFIED.asPerson, proveTypeStr: '个人认证', businessPermission: null })
  }
}

// The dealer's change lies with the reviewers; the manager's first try came back.
function seedApplication(mobile: string, authType: string, days: number, record: Partial<CompanyCertification>, refusal = ''): void {
  const application = at(Date.now() - days * DAY, () => file(authType, findMember(mobile)!))
  // With a refusal text the application is decided as 2, refused; without one it gets 0 and still
  // waits for the reviewers.
  decide(application, refusal ? 2 : 0, refusal)
  applied.set(application.id, { roleType: '一般纳税人', ...record })
}
seedApplication('13800000003', '企业认证变更', 1, certificationOf(companies.find(({ id }) => id === 103)!))
seedApplication(
  '13800000010',
  '企业认证',
  3,
  {
    name: '苏州锦澄再生资源有限公司',
    socialCreditCode: '91320582MA1XK6T83F',
    address: '江苏省苏州市张家港市锦澄镇码头路12号',
    taxRate: 13,
    taxProv: '江苏省',
    registerArea: '县城、镇',
    cityTax: 5,
    type: '私营企业',
    isLongTerm: '是',
    capital: 500,
    businessAttachments: [noPhoto],
    juridicalCardFrontAttachment: noPhoto,
    juridicalCardBackAttachment: noPhoto,
  },
  '营业执照照片未加盖公章，请重新上传',
)
