// A company as the form certifies it: what it begins with, and what is sent.
import { branchOptions, canBeBranch, cityTaxOf, ROLE } from './roles'
import type { CompanyCertification, CompanyEntries, CompanyProof } from '@/commands/companyProfileRecords'
import type { AttachmentRecord } from '@/commands/records'
import type { Division } from '../division'
import { bwProvinceCode } from '@/util/bwProvinces'
import { COMPANY_TYPE_OPTIONS, CONFIRM_TYPE_OPTIONS, ROLE_TYPE_OPTIONS_ALL } from '@/util/codeTables'
import { asItCame, dayOf, paperDay } from '@/util/dates'
import { eachField, fieldsOf } from '@/util/fields'
import { getLabelName, getLabelValue } from '@/util/lookup'

type Photo = AttachmentRecord | null

export interface AuctioneerRow {
  id: number | ''
  companyId: number | ''
  name: string
  mobile: string
  cardNumber: string
  contactAddress: string
  cardStartTime: string
  cardEndTime: string
  front: Photo
  back: Photo
  licence: Photo
}

export interface HeadOfficeForm {
  masterCompanyName: string
  masterSocialCreditCode: string
  masterAddress: string
  masterCapital: string
  licence: Photo
}

/** A number that nobody has chosen yet is the empty text. */
type Chosen = number | ''

export interface CompanyForm extends CompanyEntries {
  roleType: Chosen
  taxRate: Chosen
  cityTax: Chosen
  type: Chosen
  /** 1 has an end. */
  isLongTerm: Chosen
  hasMasterCompany: Chosen
  capital: string
  licence: Photo
  transportLicence: Photo
  auctionCert: Photo
  auctionStart: string
  auctionEnd: string
  front: Photo
  back: Photo
  headOffice: HeadOfficeForm
  invoice: Division
  /** The letter of authorisation. */
  letters: AttachmentRecord[]
}

const blank: CompanyEntries = {
  name: '',
  socialCreditCode: '',
  taxProv: '',
  address: '',
  registerArea: '',
  establishmentTime: '',
  businessScope: '',
  businessStartTime: '',
  businessEndTime: '',
  companyReserveMobile: '',
  transportBusinessStartTime: '',
  transportBusinessEndTime: '',
  juridicalPerson: '',
  juridicalCardNumber: '',
  juridicalTelephone: '',
  juridicalContactAddress: '',
  juridicalCardStartTime: '',
  juridicalCardEndTime: '',
  invoiceBank: '',
  invoiceBankNo: '',
  invoicePhone: '',
  invoiceEmail: '',
  email: '',
  operatorExpireTime: '',
}

const fields = fieldsOf(blank)

const textOf = (field: keyof CompanyEntries, value: string | null | undefined) => (field.endsWith('Time') ? paperDay(value) : (value ?? ''))

/** A capital of 0 was not given, one below it not read. */
export const capitalOf = (capital: number | string | null | undefined): string => (Number(capital) > 0 ? String(capital) : '')

export const newHeadOffice = (): HeadOfficeForm => ({
  masterCompanyName: '',
  masterSocialCreditCode: '',
  masterAddress: '',
  masterCapital: '',
  licence: null,
})

export const newAuctioneer = (): AuctioneerRow => ({
  id: '',
  companyId: '',
  name: '',
  mobile: '',
  cardNumber: '',
  contactAddress: '',
  cardStartTime: '',
  cardEndTime: '',
  front: null,
  back: null,
  licence: null,
})

/** A person without a company begins with a blank form. */
export const ownCompany = <Company extends CompanyCertification>(stored: Company | null | undefined): Partial<Company> =>
  stored && stored.roleType !== '个人' ? stored : {}

export function companyForm(stored: Partial<CompanyCertification>): CompanyForm {
  const office = stored.masterCompanyInfo
  return {
    ...eachField(fields, (field) => textOf(field, stored[field])),
    roleType: getLabelValue(stored.roleType, ROLE_TYPE_OPTIONS_ALL),
    taxRate: stored.taxRate ?? '',
    cityTax: stored.cityTax ?? '',
    type: getLabelValue(stored.type, COMPANY_TYPE_OPTIONS),
    isLongTerm: getLabelValue(stored.isLongTerm, CONFIRM_TYPE_OPTIONS),
    hasMasterCompany: stored.hasMasterCompany ?? '',
    capital: capitalOf(stored.capital),
    licence: stored.businessAttachments?.[0] ?? null,
    transportLicence: stored.transportBusinessLicenseAttach ?? null,
    auctionCert: stored.auctionApprovalCertAttachments?.[0] ?? null,
    auctionStart: paperDay(stored.auctionApprovalCertStartTime),
    auctionEnd: paperDay(stored.auctionApprovalCertEndTime),
    front: stored.juridicalCardFrontAttachment ?? null,
    back: stored.juridicalCardBackAttachment ?? null,
    headOffice: {
      ...newHeadOffice(),
      ...office,
      masterCapital: capitalOf(office?.masterCapital),
      licence: office?.masterBusinessAttachments?.[0] ?? null,
    },
    invoice: {
      province: stored.invoiceBwProvince ?? '',
      provinceCode: bwProvinceCode(stored.invoiceBwProvince),
      city: stored.invoiceBwCity ?? '',
      area: stored.invoiceBwArea ?? '',
      street: stored.invoiceBwJd ?? '',
      streetCode: stored.invoiceBwJdCode ?? '',
      address: stored.invoiceBwAddress ?? '',
    },
    letters: stored.entrustAttachments ?? [],
  }
}

/** An auction company has one auctioneer at least. */
export function auctioneersOf({ roleType, auctioneerDTO }: Partial<CompanyCertification>): AuctioneerRow[] {
  if (roleType !== '拍卖企业' || !auctioneerDTO?.length) return [newAuctioneer()]
  return auctioneerDTO.map(
    ({ cardFrontAttachment, cardBackAttachment, auctioneerLicenseAttachments, cardStartTime, cardEndTime, ...auctioneer }) => ({
      ...auctioneer,
      cardStartTime: paperDay(cardStartTime),
      cardEndTime: paperDay(cardEndTime),
      front: cardFrontAttachment,
      back: cardBackAttachment,
      licence: auctioneerLicenseAttachments[0] ?? null,
    }),
  )
}

/** What was asked of one role is nothing to another. */
export const withRole = (roleType: number): Partial<CompanyForm> => ({
  roleType,
  taxRate: '',
  transportLicence: null,
  auctionCert: null,
  auctionStart: '',
  auctionEnd: '',
  hasMasterCompany: '',
})

export const withArea = (registerArea: string): Partial<CompanyForm> => ({ registerArea, cityTax: cityTaxOf(registerArea) })

const idOf = (photo: Photo) => photo?.id ?? ''
const timeOf = (day: string, stored?: string | number | null) => asItCame(dayOf(day), stored) ?? 0
export const percent = (rate: Chosen) => (rate === '' ? '' : `${rate}%`)

/** Only companies of one role send them. */
const ofRoles = ['transportBusinessStartTime', 'transportBusinessEndTime', 'auctionApprovalCertStartTime', 'auctionApprovalCertEndTime', 'auctionApprovalCert'] as const

const without = <Record extends object, Field extends string>(record: Record, gone: readonly Field[]) =>
  Object.fromEntries(Object.entries(record).filter(([field]) => !gone.includes(field as Field))) as Omit<Record, Field>

/** What the form shows for its numbers. */
const labelsOf = ({ taxRate, cityTax, type, isLongTerm, hasMasterCompany, letters }: CompanyForm) => ({
  taxName: percent(taxRate),
  cityTaxName: percent(cityTax),
  typeName: getLabelName(type, COMPANY_TYPE_OPTIONS),
  isLongTermName: getLabelName(isLongTerm, CONFIRM_TYPE_OPTIONS),
  hasMasterCompanyName: getLabelName(hasMasterCompany, branchOptions),
  entrustAttachmentName: letters[0]?.name ?? '',
})

/** The server takes the record as a whole: what it sent and the form does not show goes back with it. */
export function toProof(
  stored: Partial<CompanyCertification>,
  form: CompanyForm,
  auctioneers: readonly AuctioneerRow[],
  user: { userName?: string; mobile?: string },
): CompanyProof {
  const { sysCompanyBankInfoDTO: bank, ...rest } = stored
  const kept = without(rest, ['entrustAttachments', 'masterCompanyInfo', 'hasMasterCompany', ...ofRoles])
  const { transportBusinessStartTime, transportBusinessEndTime, ...entries } = eachField(fields, (field) => form[field])
  const { licence, ...office } = form.headOffice
  const { invoice } = form
  return {
    ...kept,
    ...entries,
    ...labelsOf(form),
    agree: true,
    roleType: Number(form.roleType),
    taxRate: Number(form.taxRate),
    cityTax: Number(form.cityTax),
    type: Number(form.type),
    isLongTerm: Number(form.isLongTerm),
    capital: Number(form.capital),
    businessAttachmentIds: idOf(form.licence),
    juridicalCardFrontAttachmentId: idOf(form.front),
    juridicalCardBackAttachmentId: idOf(form.back),
    invoiceBwProvince: invoice.province,
    provinceCode: invoice.provinceCode,
    invoiceBwCity: invoice.city,
    invoiceBwArea: invoice.area,
    invoiceBwJd: invoice.street,
    invoiceBwJdCode: invoice.streetCode,
    invoiceBwAddress: invoice.address,
    operator: user.userName ?? '',
    operatorMobile: user.mobile ?? '',
    entrustAttachmentIds: form.letters.map(({ id }) => id).join(','),
    sysCompanyBankInfoDTO: {
      branchBankName: bank?.branchBankName ?? '',
      branchBankNo: bank?.branchBankNo ?? '',
      companyBankNo: bank?.companyBankNo ?? '',
      subBranchBankName: bank?.subBranchBankName ?? '',
      companyBankCode: bank?.companyBankCode ?? '',
      reserveMobile: user.mobile ?? '',
      ...(bank?.province && { province: bank.province, city: bank.city ?? '' }),
    },
    smsid: '',
    verifyCode: '',
    ...(canBeBranch(form.roleType) && { hasMasterCompany: Number(form.hasMasterCompany) }),
    ...(form.hasMasterCompany === 1 && {
      masterCompanyInfo: { ...office, masterCapital: Number(office.masterCapital), masterBusinessAttachmentIds: idOf(licence), masterBusinessPic: licence?.path ?? '' },
    }),
    transportBusinessLicense: idOf(form.transportLicence),
    ...(form.roleType === ROLE.carrier && { transportBusinessStartTime, transportBusinessEndTime }),
    ...(form.roleType === ROLE.auction && {
      auctionApprovalCert: idOf(form.auctionCert),
      auctionApprovalCertStartTime: timeOf(form.auctionStart, stored.auctionApprovalCertStartTime),
      auctionApprovalCertEndTime: timeOf(form.auctionEnd, stored.auctionApprovalCertEndTime),
    }),
    auctioneerDTO: auctioneers.map(({ front, back, licence, cardStartTime, cardEndTime, ...auctioneer }) => ({
      ...auctioneer,
      cardStartTime: timeOf(cardStartTime),
      cardEndTime: timeOf(cardEndTime),
      cardFrontAttachmentId: idOf(front),
      cardBackAttachmentId: idOf(back),
      auctioneerLicenseIds: idOf(licence),
    })),
  }
}
