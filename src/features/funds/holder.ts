// What the bank knows of who holds an account, in cards.
import { maskedCard } from './accounts'
import type { PersonBankAccount } from '@/commands/certificationRecords'
import type { BankDictionary, CompanyBankAccount } from '@/commands/companyAccountRecords'
import type { AccountHolder, AccountKind } from '@/commands/fundsRecords'
import type { AttachmentRecord } from '@/commands/records'
import { benefsyrList, duigkhlxTypes, teshjjlxTypes, xiaoshgmTypes } from '@/util/codeTables'
import { formatDateShow } from '@/util/dates'
import { codeFact, fact, pair, photoFact, type Fact, type TitledCard } from '@/util/facts'
import { getLabelName, optionList } from '@/util/lookup'
import { BANK_RECORD } from '@/util/statuses'

/**
 * Bank fields may be missing, null or empty, and the helpers below take all three without a check
 * by the caller.
 */
type Text = string | null | undefined

/** By the bank's codes; a list that has not come leaves its labels empty. */
export interface BankNames {
  /**
   * Only a person's card looks up jobs; categories and industries serve persons and companies
   * alike.
   */
  jobs?: BankDictionary
  categories?: BankDictionary
  industries?: BankDictionary
  /**
   * Only the company card reads this one, for the label of 经营组织形式.
   */
  investments?: BankDictionary
}

/**
 * Each account has a status of its own: kind 1 goes by incomeBankOpenStatus, the other by
 * bankOpenStatus, so one may be under review while the other is not.
 */
export const isUnderReview = (holder: AccountHolder, kind: AccountKind): boolean =>
  (kind === 1 ? holder.incomeBankOpenStatus : holder.bankOpenStatus) === BANK_RECORD.underReview

/**
 * The marker follows the name without a space, and stands alone if the name is missing.
 */
const nameFact = (name: Text, holder: AccountHolder, kind: AccountKind): Fact =>
  fact('账户名称：', joined(name, isUnderReview(holder, kind) ? '(变更审核中)' : ''))

/**
 * Looks the label up by code and hands the code on beside it, so a list that has not come costs
 * the label but not the code.
 */
const named = (label: string, code: Text, names: BankDictionary | undefined): Fact =>
  fact(label, names?.[code ?? ''], { blank: true, code })

/**
 * Puts nothing between the parts and turns null or undefined into empty text: '江苏省', null, '工业园区'
 * give '江苏省工业园区'. Callers above this line are fine, as they run only after the module has loaded.
 */
const joined = (...parts: Text[]): string => parts.map((part) => part ?? '').join('')

/**
 * A start without a readable end counts as open-ended: '2020-01-01' and null give '2020-01-01 至
 * 长期'. Without a start only the end is shown, and 长期 is never claimed. The start is put in as it
 * came; only the end is formatted.
 */
export const validity = (start: Text, end: Text): string => (start ? `${start} 至 ${formatDateShow(end) || '长期'}` : formatDateShow(end))

/**
 * Three outcomes: no code gives empty text, '0' gives 否, and any other code gives 是, not just '1'.
 */
export const yesOrNo = (code: Text): string => (code ? (code === '0' ? '否' : '是') : '')

export const headingFact = (label: string): Fact => fact(label, '', { heading: true })

/**
 * Returns one flat list, heading first, so that callers can spread it in among their other facts.
 */
export const cardPhotos = (
  label: string,
  front: AttachmentRecord | null | undefined,
  back: AttachmentRecord | null | undefined,
): Fact[] => [headingFact(label), ...pair(photoFact('身份证人像面', front), photoFact('身份证国徽面', back))]

/** Where a person lives, and what he does. */
export const livingFacts = (person: PersonBankAccount, names: BankNames): Fact[] => [
  fact('联系地址：', joined(person.province, person.city, person.area, person.contactAddress)),
  named('职业：', person.job, names.jobs),
  named('行业类别：', person.industrycategory, names.categories),
  named('所属行业：', person.industrycode, names.industries),
  fact('工作单位：', person.workunit),
  fact('单位地址：', person.workaddress),
  fact('单位电话：', person.worktelephone),
  fact('邮编：', person.zipcode),
  fact('邮箱：', person.mailbox),
]

/**
 * Stands apart from the basic facts because personCards gives it a card of its own.
 */
export const bankCardFacts = (person: PersonBankAccount): Fact[] => [
  fact('银行卡：', person.bankCardNo),
  fact('所属银行：', person.bankName),
  fact('预留手机号：', person.reserveMobile),
]

/**
 * The kind decides only whether the name carries the review marker; the account ID and bank card
 * come from the same fields for both kinds.
 */
export const personCards = (person: PersonBankAccount, kind: AccountKind, names: BankNames): TitledCard[] => [
  {
    title: '基本信息',
    blocks: [
      [
        nameFact(person.name, person, kind),
        fact('账户ID：', person.bankUserId),
        fact('证件编码：', person.cardNumber),
        fact('证件有效期：', validity(person.cardStartTime, person.cardEndTime)),
        ...livingFacts(person, names),
      ],
    ],
  },
  { title: '账户信息', blocks: [bankCardFacts(person)] },
]

/**
 * Lists only '1'; shareholder() supplies the label for the other codes.
 */
const shareholderTypes = optionList(['个人', '1'])

/**
 * Makes one block for one shareholder; companyCards maps the list through it. Type '1' brings both
 * sides of an identity card, '0' a business licence. A further code would still be labelled 企业 but
 * bring no photo, and without a type the label stays empty too.
 */
function shareholder(holder: NonNullable<CompanyBankAccount['shareholderslist']>[number]): Fact[] {
  const { sharecardtype: type, businessAttachment: licence } = holder
  return [
    fact('股东类型：', type && (getLabelName(type, shareholderTypes) || '企业')),
    ...(type === '1' ? cardPhotos('股东身份证：', holder.cardFrontAttachment, holder.cardBackAttachment) : []),
    ...(type === '0' ? [photoFact('股东营业执照：', licence)] : []),
    fact('股东名称：', holder.shareholdername),
    fact('股东证件号码：', holder.shareidnbr),
    fact('持股比例：', `${holder.shareratio ?? ''}%`),
  ]
}

/**
 * The two kinds fill different fields and differ in rows: three for kind 1, six for the other.
 */
function bankFacts(company: Partial<CompanyBankAccount>, kind: AccountKind): Fact[] {
  // The text shown is the masked number, while the number as it came goes along as `code`.
  const masked = (number: Text) => fact('银行账户：', maskedCard(number), { copy: '', code: number })
  if (kind === 1) {
    return [masked(company.incomeBankNo), fact('银行名称：', company.incomeBankName), fact('分支行行号：', company.incomeSubBranchBankNo)]
  }
  // An empty bankName falls back to the branch's name, which then stands in two rows. The location
  // needs a province: a city alone shows nothing.
  return [
    masked(company.companyBankNo),
    fact('银行名称：', company.bankName || company.branchBankName),
    fact('分行名称：', company.branchBankName),
    fact('支行名称：', company.subBranchBankName),
    fact('分支行行号：', company.branchBankNo),
    fact('开户行所在地：', company.province ? joined(company.province, company.city) : ''),
  ]
}

/**
 * Builds six cards in a fixed order, whatever is known of the company. The kind chooses the
 * account ID, the review marker and the rows of the bank card; the rest is the same for both
 * accounts.
 */
export function companyCards(company: Partial<CompanyBankAccount>, kind: AccountKind, names: BankNames): TitledCard[] {
  // An empty company, as before the first answer, gives no lists; the defaults then leave those
  // two cards without blocks. The shareholders are used twice: for their own card, and to find the
  // name behind each beneficiary's shareHolderCardNo, where the last of several with the same
  // number wins.
  const { shareholderslist: holders = [], beneflist: owners = [] } = company
  return [
    {
      title: '基本信息',
      blocks: [
        [
          nameFact(company.name, company, kind),
          fact('账户ID：', kind === 1 ? company.incomeBankUserId : company.bankUserId),
          fact('社会统一信用代码：', company.socialCreditCode),
          fact('注册地址：', joined(company.addressProvince, company.addressCity, company.addressArea, company.address)),
          fact('企业联系电话：', company.companyReserveMobile),
          named('经营组织形式：', company.jyzuzhxs, names.investments),
          fact('经营地址：', joined(company.magstreetProvince, company.magstreetCity, company.magstreetArea, company.magstreet)),
          fact('是否小微企业：', yesOrNo(company.xwqybzhi), { blank: true }),
          named('行业类别：', company.tradetype, names.categories),
          named('所属行业：', company.industrycode, names.industries),
          codeFact('特殊经济区类型：', company.teshjjlx, teshjjlxTypes),
          codeFact('年销售规模：', company.xiaoshgm, xiaoshgmTypes),
          fact('是否上市公司：', yesOrNo(company.shangsbz), { blank: true }),
          fact('企业邮政编码：', company.postcode),
          codeFact('对公客户类型：', company.duigkhlx, duigkhlxTypes),
        ],
      ],
    },
    {
      title: '法人信息',
      blocks: [
        [
          fact('法人代表：', company.juridicalPerson),
          fact('法人联系方式：', company.juridicalTelephone),
          fact('法人证件编码：', company.juridicalCardNumber),
          fact('法人证件有效期：', validity(company.juridicalCardStartTime, company.juridicalCardEndTime)),
          fact(
            '法人联系地址：',
            joined(
              company.juridicalContactAddressProvince,
              company.juridicalContactAddressCity,
              company.juridicalContactAddressArea,
              company.juridicalContactAddress,
            ),
          ),
        ],
      ],
    },
    { title: '控股股东信息', blocks: holders.map(shareholder) },
    {
      title: '受益人信息',
      blocks: owners.map((owner) => [
        ...cardPhotos('受益人身份证：', owner.cardFrontAttachment, owner.cardBackAttachment),
        fact('受益人姓名：', owner.benefname),
        fact('受益人证件号码：', owner.benefidnbr),
        codeFact('受益所有人：', owner.benefsyr, benefsyrList),
        fact('隶属股东：', holders.findLast(({ shareidnbr }) => shareidnbr === owner.shareHolderCardNo)?.shareholdername),
        fact('受益人所在地区：', joined(owner.province, owner.city, owner.area)),
        fact('受益人详细地址：', owner.benefstreet),
      ]),
    },
    { title: '账户信息', blocks: [bankFacts(company, kind)] },
    {
      title: '经办人信息',
      blocks: [
        [
          fact('经办人：', company.operator),
          fact(
            '经办人联系地址：',
            joined(company.opmagstreetProvince, company.opmagstreetCity, company.opmagstreetArea, company.opmagstreet),
          ),
          fact('经办人手机号：', company.operatorMobile),
        ],
      ],
    },
  ]
}
