// A company's application to the custodian bank, from the record that was loaded to what is sent.
import { toHolder, toOwner, type Holder, type Owner } from './people'
import { capitalOf, idOf, type Photo } from '../licence'
import type { CompanyAccountFacts, CompanyBankAccount, CompanyBankApplication } from '@/commands/companyAccountRecords'
import type { AccountKind } from '@/commands/fundsRecords'
import type { BusinessLicence } from '@/commands/recognition'
import { cardPhotos, companyCards } from '@/features/funds/holder'
import { paperDay } from '@/util/dates'
import { photoFact, type Fact } from '@/util/facts'
import { eachField, fieldsOf, textsOf } from '@/util/fields'

const bankFields = ['companyBankNo', 'bankName', 'companyBankCode', 'branchBankName', 'subBranchBankName', 'branchBankNo'] as const

type BankFields = Record<(typeof bankFields)[number], string>

/** What only a licence tells. */
type LicenceFacts = Pick<CompanyBankAccount, 'businessScope' | 'capital' | 'establishmentTime'>

export interface AccountForm extends CompanyAccountFacts, LicenceFacts {
  /** The account that is applied for. */
  bank: BankFields
  licence: Photo
  front: Photo
  back: Photo
  /** Where the account was opened: the names of province and city. */
  bankRegion: string[]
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

/** All that the form shows of it. */
export const accountCards = (record: Partial<CompanyBankAccount>, kind: AccountKind): Fact[][] => [
  ...companyCards(record, kind, {}).flatMap(({ blocks }) => blocks),
  [
    photoFact('营业执照：', record.businessAttachments?.[0]),
    ...cardPhotos('法人身份证：', record.juridicalCardFrontAttachment, record.juridicalCardBackAttachment),
  ],
]

const incomeFields = (record: Partial<CompanyBankAccount>): Partial<BankFields> => ({
  companyBankNo: record.incomeBankNo ?? '',
  bankName: record.incomeBankName ?? '',
  companyBankCode: record.incomeBankCode ?? '',
  branchBankNo: record.incomeSubBranchBankNo ?? '',
})

export function accountForm(record: Partial<CompanyBankAccount>, kind: AccountKind): AccountForm {
  return {
    ...textsOf(fieldsOf(blankFacts), record),
    bank: { ...textsOf(bankFields, record), ...(kind === 1 && incomeFields(record)) },
    juridicalCardStartTime: paperDay(record.juridicalCardStartTime),
    juridicalCardEndTime: paperDay(record.juridicalCardEndTime),
    licence: record.businessAttachments?.[0] ?? null,
    front: record.juridicalCardFrontAttachment ?? null,
    back: record.juridicalCardBackAttachment ?? null,
    bankRegion: record.province ? [record.province, record.city ?? ''] : [],
    businessScope: record.businessScope,
    capital: record.capital,
    establishmentTime: record.establishmentTime,
  }
}

/** What its licence says of a company, or nothing once the photo is taken away. */
export const withLicence = (licence: Partial<BusinessLicence>): Partial<AccountForm> => ({
  name: licence.name ?? '',
  socialCreditCode: licence.socialCreditCode ?? '',
  address: licence.address ?? '',
  businessScope: licence.businessScope ?? '',
  capital: capitalOf(licence.capital),
  establishmentTime: paperDay(licence.establishmentTime),
})

const regions = ['address', 'magstreet', 'juridicalContactAddress', 'opmagstreet'] as const
export type RegionPrefix = (typeof regions)[number]

export const accountRegionText = (form: CompanyAccountFacts, prefix: RegionPrefix): string =>
  form[`${prefix}Province`] + form[`${prefix}City`] + form[`${prefix}Area`]

export type CodedField = 'jyzuzhxs' | 'xwqybzhi' | 'tradetype' | 'industrycode' | 'teshjjlx' | 'xiaoshgm' | 'shangsbz' | 'duigkhlx'

/** What the coded fields show: the empty text where a code has no name, or its list has not come. */
export type CodeLabels = Record<CodedField, string>

/** The form with its lists, as it is checked and sent. */
export interface Whole {
  /** As it was loaded. */
  record: Partial<CompanyBankAccount>
  form: AccountForm
  labels: CodeLabels
  holders: readonly Holder[]
  owners: readonly Owner[]
  kind: AccountKind
  code: string
}

interface Sent extends Whole {
  smsid: string
  /** Whoever sends it becomes the one who acts for the company at the bank. */
  user: { userName?: string; mobile?: string }
}

/** The server reads the record as a whole: what it sent, and what the form shows for it, go along. */
export function toApplication({ record, form, labels, holders, owners, kind, code, smsid, user }: Sent): CompanyBankApplication {
  const { licence, front, back, bank, bankRegion, ...facts } = form
  const { entrustAttachments: letters = [], ...known } = record
  const [province, city] = bankRegion
  return {
    ...known,
    // They stand in a record of their own.
    ...eachField([...bankFields, 'reserveMobile'], () => undefined),
    ...facts,
    ...Object.fromEntries(regions.map((prefix) => [`${prefix}Name`, accountRegionText(form, prefix)])),
    ...Object.fromEntries(fieldsOf(labels).map((field) => [`${field}Name`, labels[field]])),
    companyBankCodeName: bank.bankName,
    entrustAttachmentName: letters[0]?.name ?? '',
    agree: true,
    bankType: kind,
    businessAttachmentIds: idOf(licence),
    juridicalCardFrontAttachmentId: idOf(front),
    juridicalCardBackAttachmentId: idOf(back),
    entrustAttachmentIds: letters.map(({ id }) => id).join(','),
    transportBusinessLicense: idOf(record.transportBusinessLicenseAttach),
    sysCompanyBankInfoDTO: { ...bank, reserveMobile: user.mobile ?? '', ...(province !== undefined && { province, city }) },
    operator: user.userName ?? '',
    operatorMobile: user.mobile ?? '',
    smsid,
    verifyCode: code,
    shareholderslist: holders.map(toHolder),
    beneflist: owners.map(toOwner),
  }
}
