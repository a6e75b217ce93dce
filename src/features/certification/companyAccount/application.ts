// A company's application to the custodian bank, from the record that was loaded to what is sent.
import { capitalOf } from '../company/form'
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
import { paperDay } from '@/util/dates'
import { fieldsOf, textsOf } from '@/util/fields'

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
export type BankFields = Record<(typeof bankFields)[number], string>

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
    ...textsOf(fieldsOf(blankFacts), record),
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
  return { name, socialCreditCode, address, record: { ...form.record, ...read } }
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
        ...textsOf(['shareholdername', 'shareidnbr'], stored),
        sharecardtype: stored.sharecardtype === '1' ? '1' : '0',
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

/** The form with its lists, as it is checked and sent. */
export interface Whole {
  form: AccountForm
  labels: CodeLabels
  holders: readonly Holder[]
  owners: readonly Owner[]
  kind: AccountKind
  code: string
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
