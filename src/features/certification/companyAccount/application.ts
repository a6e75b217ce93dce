// A company's application to the custodian bank, from the record that was loaded to what is sent.
import { capitalOf } from '../company/form'
import { legalCardChecks } from '../legalPerson'
import type {
  Beneficiary,
  CardPhotos,
  CompanyAccountFacts,
  CompanyBankAccount,
  CompanyBankApplication,
  ControllingShareholder,
} from '@/commands/companyAccountRecords'
import type { AccountKind } from '@/commands/fundsRecords'
import type { AttachmentRecord } from '@/commands/records'
import type { BusinessLicence } from '@/commands/recognition'
import type { Check } from '@/composables/useSubmit'
import { paperDay } from '@/util/dates'
import { bigAdd } from '@/util/numbers'
import { isIdCard, isMobile } from '@/util/pcValidate'

type Photo = AttachmentRecord | null

export interface Holder extends ControllingShareholder {
  front: Photo
  back: Photo
  licence: Photo
}

export interface Owner extends Beneficiary {
  front: Photo
  back: Photo
}

const bankFields = ['companyBankNo', 'bankName', 'companyBankCode', 'branchBankName', 'subBranchBankName', 'branchBankNo'] as const

/** The account that is applied for. */
type BankFields = Record<(typeof bankFields)[number], string>

export interface AccountForm extends CompanyAccountFacts, BankFields {
  licence: Photo
  front: Photo
  back: Photo
  /** Where the account was opened: the names of province and city. */
  bankRegion: string[]
  /** What was loaded, with what a new licence says of the company. */
  record: Partial<CompanyBankAccount>
}

const blankFacts: CompanyAccountFacts = {
  name: '',
  socialCreditCode: '',
  addressProvince: '',
  addressCity: '',
  addressArea: '',
  address: '',
  companyReserveMobile: '',
  jyzuzhxs: '',
  magstreetProvince: '',
  magstreetCity: '',
  magstreetArea: '',
  magstreet: '',
  xwqybzhi: '',
  tradetype: '',
  industrycode: '',
  teshjjlx: '',
  xiaoshgm: '',
  shangsbz: '',
  postcode: '',
  duigkhlx: '',
  juridicalPerson: '',
  juridicalTelephone: '',
  juridicalCardNumber: '',
  juridicalCardStartTime: '',
  juridicalCardEndTime: '',
  juridicalContactAddressProvince: '',
  juridicalContactAddressCity: '',
  juridicalContactAddressArea: '',
  juridicalContactAddress: '',
  opmagstreetProvince: '',
  opmagstreetCity: '',
  opmagstreetArea: '',
  opmagstreet: '',
}

const textsOf = <Field extends string>(fields: readonly Field[], record: Partial<Record<Field, string | null>>): Record<Field, string> =>
  Object.fromEntries(fields.map((field) => [field, record[field] ?? ''])) as Record<Field, string>

const incomeFields = (record: Partial<CompanyBankAccount>): Partial<BankFields> => ({
  companyBankNo: record.incomeBankNo ?? '',
  bankName: record.incomeBankName ?? '',
  companyBankCode: record.incomeBankCode ?? '',
  branchBankNo: record.incomeSubBranchBankNo ?? '',
})

/** A person has no company to tell of: his form stays blank. */
export function accountForm(loaded: CompanyBankAccount | null, kind: AccountKind): AccountForm {
  const record: Partial<CompanyBankAccount> = !loaded || loaded.roleType === '个人' ? {} : loaded
  return {
    ...textsOf(Object.keys(blankFacts) as (keyof CompanyAccountFacts)[], record),
    ...textsOf(bankFields, record),
    ...(kind === 1 && incomeFields(record)),
    juridicalCardStartTime: paperDay(record.juridicalCardStartTime),
    juridicalCardEndTime: paperDay(record.juridicalCardEndTime),
    licence: record.businessAttachments?.[0] ?? null,
    front: record.juridicalCardFrontAttachment ?? null,
    back: record.juridicalCardBackAttachment ?? null,
    bankRegion: record.province ? [record.province, record.city ?? ''] : [],
    record,
  }
}

/** What its licence says of a company, or nothing once the photo is taken away. */
export function withLicence(form: AccountForm, licence: Partial<BusinessLicence>): Partial<AccountForm> {
  const { name = '', socialCreditCode = '', address = '', businessScope = '' } = licence
  const read = { businessScope, capital: capitalOf(licence.capital), establishmentTime: paperDay(licence.establishmentTime) }
  return { name, socialCreditCode, address: address.slice(0, 30), record: { ...form.record, ...read } }
}

export const newHolder = (): Holder => ({
  id: null,
  sharecardtype: '',
  shareholdername: '',
  shareidnbr: '',
  shareratio: '',
  front: null,
  back: null,
  licence: null,
})

export const newOwner = (): Owner => ({
  id: null,
  benefname: '',
  benefidnbr: '',
  benefsyr: '',
  shareHolderCardNo: '',
  province: '',
  city: '',
  area: '',
  benefstreet: '',
  front: null,
  back: null,
})

const ownerTexts = ['benefname', 'benefidnbr', 'benefsyr', 'shareHolderCardNo', 'province', 'city', 'area', 'benefstreet'] as const

/** In rows the file's id stands beside it. */
const photoOf = (file: Photo | undefined, id: number | '' | null | undefined): Photo => (file ? { ...file, id: id || file.id } : null)

const cardOf = (row: CardPhotos) => ({
  front: photoOf(row.cardFrontAttachment, row.cardFrontAttachmentId),
  back: photoOf(row.cardBackAttachment, row.cardBackAttachmentId),
})

/** A company without stored rows begins with a blank one. */
export const holdersOf = ({ record }: AccountForm): Holder[] =>
  record.shareholderslist?.length
    ? record.shareholderslist.map((stored) => ({
        id: stored.id,
        ...textsOf(['sharecardtype', 'shareholdername', 'shareidnbr'], stored),
        shareratio: stored.shareratio ?? '',
        ...cardOf(stored),
        licence: photoOf(stored.businessAttachment, stored.businessAttachmentId),
      }))
    : [newHolder()]

export const ownersOf = ({ record }: AccountForm): Owner[] =>
  record.beneflist?.length
    ? record.beneflist.map((stored) => ({
        id: stored.id,
        ...textsOf(ownerTexts, stored),
        ...cardOf(stored),
      }))
    : [newOwner()]

const regions = ['address', 'magstreet', 'juridicalContactAddress', 'opmagstreet'] as const
export type RegionPrefix = (typeof regions)[number]

export const regionText = (form: CompanyAccountFacts, prefix: RegionPrefix): string =>
  form[`${prefix}Province`] + form[`${prefix}City`] + form[`${prefix}Area`]

export type CodedField = 'jyzuzhxs' | 'xwqybzhi' | 'tradetype' | 'industrycode' | 'teshjjlx' | 'xiaoshgm' | 'shangsbz' | 'duigkhlx'

/** What the coded fields show: the empty text where a code has no name, or its list has not come. */
export type CodeLabels = Record<CodedField, string>

// Checks

interface Whole {
  form: AccountForm
  labels: CodeLabels
  holders: readonly Holder[]
  owners: readonly Owner[]
  kind: AccountKind
  code: string
}

const share = ({ shareratio }: Holder): number => Number(shareratio)

const isBlank = (text: string | number | null): boolean => String(text ?? '').trim() === ''

/** Stops at the row's own fault; `at` names its fields. */
const holderChecks = (holder: Holder, at: string): Check[] => [
  [!['0', '1'].includes(holder.sharecardtype), '股东类型不能为空', `${at}sharecardtype`],
  [holder.sharecardtype === '1' && !(holder.front && holder.back), '请上传股东身份证照片正反面', `${at}photos`],
  [holder.sharecardtype === '0' && !holder.licence, '请上传股东营业执照', `${at}photos`],
  [isBlank(holder.shareholdername), '股东名称不能为空', `${at}shareholdername`],
  [isBlank(holder.shareidnbr), '股东证件证件号码不能为空', `${at}shareidnbr`],
  [isBlank(holder.shareratio), '持股比例不能为空', `${at}shareratio`],
  [!(share(holder) >= 25), '持股比例不得小于25%', `${at}shareratio`],
  [share(holder) > 100, '持股比例不得大于100%', `${at}shareratio`],
]

/** Of the shareholder to whom the beneficiary belongs; none once that one has gone or has another number. */
export const holderOf = ({ shareHolderCardNo }: Owner, holders: readonly Holder[]): Holder | undefined =>
  holders.find(({ shareidnbr }) => shareidnbr !== '' && shareidnbr === shareHolderCardNo)

const ownerChecks = (owner: Owner, holders: readonly Holder[], at: string): Check[] => [
  [!owner.front || !owner.back, '请上传受益人身份证照片正反面', `${at}photos`],
  [isBlank(owner.benefname), '受益人名称不能为空', `${at}benefname`],
  [isBlank(owner.benefidnbr), '受益人证件号码不能为空', `${at}benefidnbr`],
  [!holderOf(owner, holders), '隶属股东不能为空', `${at}shareHolderCardNo`],
  [!owner.benefsyr, '受益所有人不能为空', `${at}benefsyr`],
  [!owner.province, '受益人所属地区不能为空', `${at}region`],
  [isBlank(owner.benefstreet), '受益人详细地址不能为空', `${at}benefstreet`],
]

export const holderKey = (index: number): string => `holder${index}.`
export const ownerKey = (index: number): string => `owner${index}.`

export function accountChecks({ form, labels, holders, owners, kind, code }: Whole): Check[] {
  const isTrading = kind === 0
  const filled = (field: keyof CompanyAccountFacts | keyof BankFields, name: string): Check => [isBlank(form[field]), `${name}不能为空`, field]
  const coded = (field: CodedField, name: string): Check => [!labels[field], `${name}不能为空`, field]
  const placed = (prefix: RegionPrefix, name: string): Check => [!regionText(form, prefix), `${name}不能为空`, `${prefix}Area`]
  return [
    [!form.licence, '请上传营业执照！', 'licence'],
    filled('name', '单位名称'),
    filled('socialCreditCode', '社会统一信用代码'),
    placed('address', '注册所在地区'),
    filled('address', '注册详细地址'),
    [form.socialCreditCode !== form.record.socialCreditCode, '社会统一信用代码不能更改', 'socialCreditCode'],
    filled('companyReserveMobile', '企业联系电话'),
    [!isMobile(form.companyReserveMobile), '企业联系电话格式不正确', 'companyReserveMobile'],
    coded('jyzuzhxs', '经营组织形式'),
    placed('magstreet', '经营所在地区'),
    filled('magstreet', '经营详细地址'),
    coded('xwqybzhi', '是否小微企业'),
    coded('industrycode', '所属行业'),
    coded('teshjjlx', '特殊经济区类型'),
    coded('xiaoshgm', '年销售规模'),
    coded('shangsbz', '是否上市公司'),
    filled('postcode', '企业邮政编码'),
    coded('duigkhlx', '对公客户类型'),
    filled('juridicalPerson', '法人代表'),
    filled('juridicalCardNumber', '法人证件编码'),
    coded('tradetype', '行业类别'),
    [!isIdCard(form.juridicalCardNumber), '法人证件编码不正确', 'juridicalCardNumber'],
    filled('juridicalTelephone', '法人联系方式'),
    [!isMobile(form.juridicalTelephone), '法人联系方式不正确', 'juridicalTelephone'],
    placed('juridicalContactAddress', '法人所在地区'),
    filled('juridicalContactAddress', '法人详细地址'),
    ...legalCardChecks(form),
    filled('companyBankNo', '银行账户'),
    [!form.companyBankCode, '银行名称不能为空', 'bankName'],
    [isTrading && isBlank(form.branchBankName), '分行名称不能为空', 'branchBankName'],
    [isTrading && isBlank(form.subBranchBankName), '支行名称不能为空', 'subBranchBankName'],
    filled('branchBankNo', '分支行行号'),
    placed('opmagstreet', '经办人所在地区'),
    filled('opmagstreet', '经办人详细地址'),
    ...holders.flatMap((holder, index) => holderChecks(holder, holderKey(index))),
    [holders.reduce((sum, holder) => bigAdd(sum, share(holder) || 0), 0) > 100, '持股比例之和不得大于100%', `${holderKey(holders.length - 1)}shareratio`],
    ...owners.flatMap((owner, index) => ownerChecks(owner, holders, ownerKey(index))),
    [isTrading && !form.bankRegion.length, '请选择开户行所在地', 'bankRegion'],
    [!code, '验证码不能为空', 'code'],
    [code.length < 6, '验证码不正确', 'code'],
  ]
}

// What is sent

const idOf = (photo: Photo | undefined): number | '' => photo?.id ?? ''

interface Sent extends Omit<Whole, 'labels'> {
  labels: CodeLabels
  smsid: string
  /** Whoever sends it becomes the one who acts for the company at the bank. */
  user: { userName?: string; mobile?: string }
}

/** The server reads the record as a whole: what it sent, and what the form shows for it, go along. */
export function toApplication({ form, labels, holders, owners, kind, code, smsid, user }: Sent): CompanyBankApplication {
  const { record, licence, front, back, bankRegion, ...entries } = form
  const { entrustAttachments, shareholderslist: _holders, beneflist: _owners, reserveMobile: _mobile, ...rest } = record
  const { companyBankNo, bankName, companyBankCode, branchBankName, subBranchBankName, branchBankNo, ...facts } = entries
  for (const field of bankFields) delete rest[field]
  const [province, city] = bankRegion
  return {
    ...rest,
    ...facts,
    ...Object.fromEntries(regions.map((prefix) => [`${prefix}Name`, regionText(form, prefix)])),
    ...Object.fromEntries(Object.entries(labels).map(([field, label]) => [`${field}Name`, label])),
    companyBankCodeName: bankName,
    entrustAttachmentName: entrustAttachments?.[0]?.name ?? '',
    agree: true,
    bankType: kind,
    businessAttachmentIds: idOf(licence),
    juridicalCardFrontAttachmentId: idOf(front),
    juridicalCardBackAttachmentId: idOf(back),
    entrustAttachmentIds: (entrustAttachments ?? []).map(({ id }) => id).join(','),
    transportBusinessLicense: idOf(record.transportBusinessLicenseAttach),
    sysCompanyBankInfoDTO: {
      companyBankNo,
      bankName,
      companyBankCode,
      branchBankName,
      subBranchBankName,
      branchBankNo,
      reserveMobile: user.mobile ?? '',
      ...(province !== undefined && { province, city }),
    },
    operator: user.userName ?? '',
    operatorMobile: user.mobile ?? '',
    smsid,
    verifyCode: code,
    shareholderslist: holders.map(({ front, back, licence, id, sharecardtype, shareholdername, shareidnbr, shareratio }) => ({
      id,
      sharecardtype,
      shareholdername,
      shareidnbr,
      shareratio,
      ...(sharecardtype === '1'
        ? { cardFrontAttachmentId: idOf(front), cardBackAttachmentId: idOf(back) }
        : { businessAttachmentId: idOf(licence) }),
    })),
    beneflist: owners.map(({ front, back, ...owner }) => ({ ...owner, cardFrontAttachmentId: idOf(front), cardBackAttachmentId: idOf(back) })),
  }
}
