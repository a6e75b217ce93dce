// What the custodian bank holds of the companies, and their applications to open an account or to change that.
import type { CompanyBankAccount, CompanyBankApplication } from '../src/commands/companyAccountRecords'
import type { AccountKind } from '../src/commands/fundsRecords'
import { BANK_RECORD } from '../src/util/statuses'
import { companies, type Member } from './accounts'
import { accountOf, type Account } from './bank'
import { certificationOf } from './companySeeds'
import { filesOf } from './files'
import { Refusal } from './handler'
import { sendTo } from './inbox'
import { paper } from './papers'
import { nextId } from './records'

/** What the bank takes to look at an application. */
const REVIEW_TIME = 15_000

/**
 * The four fields left out are worked out from the accounts by bankRecordOf on each read, so a
 * stored record can't contradict the account.
 */
type Told = Omit<CompanyBankAccount, 'bankOpenStatus' | 'incomeBankOpenStatus' | 'bankUserId' | 'incomeBankUserId'>

const told = new Map<number, Told>()
/**
 * Holds the account objects themselves, so the trading and the income account of one company can
 * be under review side by side. It needs accountOf to hand out the same object for the same
 * account.
 */
const underReview = new Set<Account>()

/**
 * Cuts an address into province, city, area and the rest: 江苏省苏州市张家港市锦澄镇码头路12号 gives 江苏省, 苏州市, 张家港市
 * and 锦澄镇码头路12号. Without a match the four parts become empty strings in firstRecord.
 */
const addressPattern = /^(.+?省)(.+?市)(.+?[市区县])(.*)$/

/** What the platform knows of a certified company; who has an account has answered the bank's own questions, too. */
function firstRecord(member: Member): Told {
  // bankRecordOf has ruled out a null companyId before it calls this; the company itself must be
  // in the list, as its fields are read without a check.
  const company = companies.find(({ id }) => id === member.companyId)!
  const account = accountOf(member)
  const certification = certificationOf(company)
  const person = member.name ?? member.userName
  const number = member.cardNumber ?? ''
  const [, province = '', city = '', area = '', street = ''] = addressPattern.exec(company.address) ?? []
  // Spreads the address over four keys: at('magstreet') gives magstreetProvince, magstreetCity,
  // magstreetArea and, for the street, plain magstreet.
  const at = (prefix: string) => ({ [`${prefix}Province`]: province, [`${prefix}City`]: city, [`${prefix}Area`]: area, [prefix]: street })
  const front = paper(
    '居民身份证',
    [
      ['姓名', person],
      ['公民身份号码', number],
    ],
    '公安局',
  )
  const back = paper('居民身份证国徽面', [['有效期限', '2019.05.20-2039.05.20']], '公安局')
  const photos = { cardFrontAttachment: front, cardBackAttachment: back }
  // Read once, when the record is first made. Without a bank user the answers to the bank's
  // questions stay out of the record, both lists are empty and the branch fields are null.
  const isOpen = account.bankUserId !== null
  return {
    name: company.name,
    socialCreditCode: company.socialCreditCode,
    roleType: company.roleType,
    ...at('address'),
    companyReserveMobile: member.mobile,
    email: null,
    juridicalPerson: certification.juridicalPerson ?? '',
    juridicalTelephone: certification.juridicalTelephone ?? '',
    juridicalCardNumber: certification.juridicalCardNumber ?? '',
    juridicalCardStartTime: certification.juridicalCardStartTime ?? '',
    juridicalCardEndTime: certification.juridicalCardEndTime ?? '',
    operator: person,
    operatorMobile: member.mobile,
    businessAttachments: [
      paper(
        '营业执照',
        [
          ['名称', company.name],
          ['信用代码', company.socialCreditCode],
        ],
        '市场监督管理局',
      ),
    ],
    juridicalCardFrontAttachment: certification.juridicalCardFrontAttachment ?? null,
    juridicalCardBackAttachment: certification.juridicalCardBackAttachment ?? null,
    transportBusinessLicenseAttach: null,
    entrustAttachments: [
      paper(
        '授权委托书',
        [
          ['委托单位', company.name],
          ['受托人', person],
        ],
        company.name,
      ),
    ],
    ...(isOpen && {
      ...at('magstreet'),
      ...at('juridicalContactAddress'),
      ...at('opmagstreet'),
      jyzuzhxs: '150',
      xwqybzhi: '0',
      tradetype: 'F',
      industrycode: 'F5191',
      teshjjlx: '00',
      xiaoshgm: '3',
      shangsbz: '0',
      postcode: '215100',
      duigkhlx: '1',
    }),
    shareholderslist: isOpen ? [{ id: nextId(), sharecardtype: '1', shareholdername: person, shareidnbr: number, shareratio: 60, ...photos }] : [],
    beneflist: isOpen
      ? [{ id: nextId(), benefname: person, benefidnbr: number, benefsyr: '3', shareHolderCardNo: number, province, city, area, benefstreet: street, ...photos }]
      : [],
    companyBankNo: account.bankCardNo,
    bankName: account.bankName,
    companyBankCode: isOpen ? '313146000019' : null,
    branchBankName: isOpen ? '总行营业部' : null,
    subBranchBankName: isOpen ? '新开路支行' : null,
    branchBankNo: isOpen ? '313146000027' : null,
    reserveMobile: account.reserveMobile,
    province: isOpen ? province : null,
    city: isOpen ? city : null,
    incomeBankNo: null,
    incomeBankName: null,
    incomeBankCode: null,
    incomeSubBranchBankNo: null,
  }
}

function statusOf(account?: Account): number {
  if (!account) return BANK_RECORD.none
  // Review goes before open: an account with a bankUserId whose change is being looked at counts
  // as under review, and bankStatusOf tells the two cases apart by that id.
  return underReview.has(account) ? BANK_RECORD.underReview : account.bankUserId ? BANK_RECORD.open : BANK_RECORD.none
}

/** Null for who has no company. */
export function bankRecordOf(member: Member): CompanyBankAccount | null {
  const { companyId } = member
  if (companyId === null) return null
  const record = told.get(companyId) ?? firstRecord(member)
  // The record is kept because firstRecord draws new ids for shareholders and owners; made anew on
  // each read, they would change under the client.
  told.set(companyId, record)
  // The income account may be missing; the record's own income fields then stand. The spreads come
  // before the ids and statuses, so what the accounts say wins.
  const [trading, income] = [accountOf(member), accountOf(member, 1)]
  return {
    ...record,
    ...(income && {
      incomeBankNo: income.bankCardNo,
      incomeBankName: income.bankName,
      incomeBankCode: income.bankCode ?? null,
      incomeSubBranchBankNo: income.branchNo ?? null,
    }),
    bankUserId: trading.bankUserId,
    incomeBankUserId: income?.bankUserId ?? null,
    bankOpenStatus: statusOf(trading),
    incomeBankOpenStatus: statusOf(income),
  }
}

const fileOf = (id: number | '' | undefined) => filesOf(id ?? '')[0] ?? null

/** The record as the bank keeps it once it has agreed. */
function agreed(application: CompanyBankApplication, before: Told): Told {
  // The parts taken out of facts need another shape. The rest lies over the earlier record, and
  // fields the application leaves out keep their old value.
  const { bankType, sysCompanyBankInfoDTO: bank, shareholderslist, beneflist, ...facts } = application
  // For bankType 0 the bank's fields go in under their own names; otherwise they are renamed to
  // the income fields, so that they don't overwrite the trading account's.
  return {
    ...before,
    ...facts,
    businessAttachments: filesOf(application.businessAttachmentIds),
    juridicalCardFrontAttachment: fileOf(application.juridicalCardFrontAttachmentId),
    juridicalCardBackAttachment: fileOf(application.juridicalCardBackAttachmentId),
    shareholderslist: shareholderslist.map((holder) => ({
      ...holder,
      id: holder.id ?? nextId(),
      cardFrontAttachment: fileOf(holder.cardFrontAttachmentId),
      cardBackAttachment: fileOf(holder.cardBackAttachmentId),
      businessAttachment: fileOf(holder.businessAttachmentId),
    })),
    beneflist: beneflist.map((owner) => ({
      ...owner,
      id: owner.id ?? nextId(),
      cardFrontAttachment: fileOf(owner.cardFrontAttachmentId),
      cardBackAttachment: fileOf(owner.cardBackAttachmentId),
    })),
    ...(bankType === 0
      ? bank
      : { incomeBankNo: bank.companyBankNo, incomeBankName: bank.bankName, incomeBankCode: bank.companyBankCode, incomeSubBranchBankNo: bank.branchBankNo }),
  }
}

/** The bank looks at it for a moment and agrees. */
function review(member: Member, account: Account, agree: () => void): void {
  if (underReview.has(account)) throw new Refusal('账户资料审核中，请勿重复提交')
  underReview.add(account)
  // The timer and underReview live in memory alone, so a restart drops a waiting review together
  // with its mark.
  setTimeout(() => {
    // Must be read before bankUserId is filled in below, or a first opening would be announced as
    // a change.
    const isNew = account.bankUserId === null
    agree()
    // An account that has an id keeps it; otherwise company 101 gets LF000101.
    account.bankUserId ??= `LF${String(member.companyId).padStart(6, '0')}`
    underReview.delete(account)
    sendTo(member.userId, { msgType: isNew ? '资金账户开通成功' : '资金账户变更成功', jumpType: 'NONE', orderType: -1 })
  }, REVIEW_TIME)
}

export function applyFor(application: CompanyBankApplication, member: Member): void {
  const account = accountOf(member, application.bankType as AccountKind)
  const before = bankRecordOf(member)
  if (!account || !before) throw new Refusal('请先完成企业认证')
  review(member, account, () => {
    const { companyBankNo, bankName, companyBankCode: bankCode, branchBankNo: branchNo } = application.sysCompanyBankInfoDTO
    told.set(member.companyId!, agreed(application, before))
    // The account takes the same bank details under its own names, since bankRecordOf reads the
    // income fields from the income account and not from the stored record.
    Object.assign(account, { bankName, bankCode, branchNo, bankCardNo: companyBankNo, reserveMobile: application.operatorMobile })
  })
}

/** With a code alone the company stands by what the bank knows of it. */
export function confirmAccount(member: Member): void {
  const account = accountOf(member)
  if (!account.bankCardNo) throw new Refusal('请先填写企业账户资料')
  // Nothing to store: review alone fills in a missing bankUserId and sends the news.
  review(member, account, () => {})
}
