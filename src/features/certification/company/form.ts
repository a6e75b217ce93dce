// A company as the form certifies it: what it begins with, and what is sent.
import { toAuctioneer, type AuctioneerRow } from './auctioneers'
import { headOfficeForm, toHeadOffice, type HeadOfficeForm } from './headOffice'
import { branchOptions, canBeBranch, cityTaxOf } from './roles'
import { readDivision, type Division } from '../division'
import { capitalOf, idOf, type Photo } from '../licence'
import type { UserInfo } from '@/commands/accountRecords'
import type { CompanyBank, CompanyCertification, CompanyEntries, CompanyProof } from '@/commands/companyProfileRecords'
import type { AttachmentRecord } from '@/commands/records'
import { rateText } from '@/features/trade/rates'
import { COMPANY_TYPE_OPTIONS, CONFIRM_TYPE_OPTIONS, ROLE_TYPE_OPTIONS_ALL } from '@/util/codeTables'
import { asItCame, dayOf, paperDay } from '@/util/dates'
import { eachField, fieldsOf, textsOf } from '@/util/fields'
import { photoOf } from '@/util/files'
import { getLabelName, getLabelValue } from '@/util/lookup'
import { CERTIFIED, ROLE } from '@/util/statuses'

/** A number that nobody has chosen yet is the empty text. */
type Chosen = number | ''

/**
 * The state between `companyForm`, which fills it from the stored record, and `toProof`, which
 * turns it into what is sent. Choices may be the empty text while the form is open, but
 * `Number('')` is 0, so they have to be made before `toProof` runs.
 */
export interface CompanyForm extends CompanyEntries {
  roleType: Chosen
  /**
   * Depends on the role, so `withRole` empties it whenever another role is chosen.
   */
  taxRate: Chosen
  /**
   * Follows the registered area: `withRegisterArea` sets both together.
   */
  cityTax: Chosen
  type: Chosen
  /** 1 has an end. */
  isLongTerm: Chosen
  /**
   * 1 is a branch, 0 is not. Without a stored answer it begins as 0 if a role is stored and as the
   * empty text if not. `toProof` sends the head office only when this is exactly 1.
   */
  hasMasterCompany: Chosen
  /**
   * Text while it is edited; `toProof` makes it a number.
   */
  capital: string
  /**
   * The photos here are whole records or null, and only their ids are sent.
   */
  licence: Photo
  transportLicence: Photo
  auctionCert: Photo
  /**
   * The two auction days stand outside `CompanyEntries` because they do not go back as plain text:
   * `timeOf` converts them together with the stored value.
   */
  auctionStart: string
  auctionEnd: string
  front: Photo
  back: Photo
  /**
   * Filled even for a company that is no branch, so the fields exist as soon as somebody answers
   * yes.
   */
  headOffice: HeadOfficeForm
  /**
   * One value in the form, spread over the separate `invoiceBw…` names and `provinceCode` when it
   * is sent.
   */
  invoice: Division
  /** The letter of authorisation. */
  letters: AttachmentRecord[]
}

/**
 * Only the keys matter. `fields` is taken from them, and both `companyForm` and `toProof` go
 * through that list, so a key added here is loaded and sent without further code.
 */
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

/**
 * The name of a field decides: `businessEndTime` or `operatorExpireTime` goes through `paperDay`,
 * while `taxProv` stays as it is, with null and undefined as the empty text. A new field whose
 * name ends in `Time` is therefore treated as a day.
 */
const textOf = (field: keyof CompanyEntries, value: string | null | undefined) => (field.endsWith('Time') ? paperDay(value) : (value ?? ''))

/** A person without a company begins with a blank form. */
export const ownCompany = <Company extends { roleType: string | null }>(stored: Company | null | undefined): Partial<Company> =>
  stored && stored.roleType !== '个人' ? stored : {}

/** What the pages begin with until a company is certified. From then on they wait for its record: an empty form would make a new one. */
export const newCompany = ({ proveType }: Partial<UserInfo>) => (proveType === CERTIFIED.asCompany ? undefined : {})

/**
 * Every part of the record may be missing, so an empty object gives a form to start from. Stored
 * names of role, type and long-term become the numbers that the choices use. Of the attachment
 * lists only the first entry becomes a photo; the letters are kept as a list.
 */
export function companyForm(stored: Partial<CompanyCertification>): CompanyForm {
  return {
    ...eachField(fields, (field) => textOf(field, stored[field])),
    roleType: getLabelValue(stored.roleType, ROLE_TYPE_OPTIONS_ALL),
    taxRate: stored.taxRate ?? '',
    cityTax: stored.cityTax ?? '',
    type: getLabelValue(stored.type, COMPANY_TYPE_OPTIONS),
    isLongTerm: getLabelValue(stored.isLongTerm, CONFIRM_TYPE_OPTIONS),
    hasMasterCompany: stored.hasMasterCompany ?? (stored.roleType ? 0 : ''),
    capital: capitalOf(stored.capital),
    licence: photoOf(stored.businessAttachments?.[0]),
    transportLicence: photoOf(stored.transportBusinessLicenseAttach),
    auctionCert: photoOf(stored.auctionApprovalCertAttachments?.[0]),
    auctionStart: paperDay(stored.auctionApprovalCertStartTime),
    auctionEnd: paperDay(stored.auctionApprovalCertEndTime),
    front: photoOf(stored.juridicalCardFrontAttachment),
    back: photoOf(stored.juridicalCardBackAttachment),
    headOffice: headOfficeForm(stored.masterCompanyInfo),
    invoice: readDivision({
      province: stored.invoiceBwProvince,
      city: stored.invoiceBwCity,
      area: stored.invoiceBwArea,
      street: stored.invoiceBwJd,
      streetCode: stored.invoiceBwJdCode,
      address: stored.invoiceBwAddress,
    }),
    letters: stored.entrustAttachments ?? [],
  }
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

/**
 * A partial form to be merged, so that area and rate cannot drift apart: 市区 gives 7, 县城、镇 gives 5,
 * and an area that is not in the table gives 1.
 */
export const withRegisterArea = (registerArea: string): Partial<CompanyForm> => ({ registerArea, cityTax: cityTaxOf(registerArea) })

/**
 * The stored value goes along so that `asItCame` can take its form into account; where that yields
 * null or undefined, 0 is sent.
 */
const timeOf = (day: string, stored?: string | number | null) => asItCame(dayOf(day), stored) ?? 0

/** What the form shows for its numbers. */
const labelsOf = ({ taxRate, cityTax, type, isLongTerm, hasMasterCompany, letters }: CompanyForm) => ({
  taxName: rateText(taxRate),
  cityTaxName: rateText(cityTax),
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
  // The stored letters are taken out so that their records do not travel with `known`. What is
  // sent comes from the form instead: letters with the ids 4 and 9 become "4,9", and the first one
  // gives the name.
  const { entrustAttachments: _letters, ...known } = stored
  const { invoice } = form
  // The form has no fields for this bank record, so its texts are carried over from what was
  // stored. Province and city go along only if a province is stored, and the reserve mobile is
  // always that of the user.
  const bank: Partial<CompanyBank> = stored.sysCompanyBankInfoDTO ?? {}
  // Judged by the role in the form, not the stored one: after a change of role, the days and the
  // auction certificate of the former role are sent as undefined.
  const [isCarrier, isAuctionCompany] = [form.roleType === ROLE.carrier, form.roleType === ROLE.auction]
  // The order counts. Stored values come first, the form's entries and labels overwrite them, and
  // the explicit keys overwrite both. An explicit undefined also replaces a stored value, and JSON
  // then leaves the key out; with `known` further down, old values would win.
  return {
    ...known,
    ...eachField(fields, (field) => form[field]),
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
      ...textsOf(['branchBankName', 'branchBankNo', 'companyBankNo', 'subBranchBankName', 'companyBankCode'], bank),
      reserveMobile: user.mobile ?? '',
      ...(bank.province && { province: bank.province, city: bank.city ?? '' }),
    },
    smsid: '',
    verifyCode: '',
    hasMasterCompany: canBeBranch(form.roleType) ? Number(form.hasMasterCompany) : undefined,
    masterCompanyInfo: form.hasMasterCompany === 1 ? toHeadOffice(form.headOffice) : undefined,
    transportBusinessLicense: idOf(form.transportLicence),
    transportBusinessStartTime: isCarrier ? form.transportBusinessStartTime : undefined,
    transportBusinessEndTime: isCarrier ? form.transportBusinessEndTime : undefined,
    auctionApprovalCert: isAuctionCompany ? idOf(form.auctionCert) : undefined,
    auctionApprovalCertStartTime: isAuctionCompany ? timeOf(form.auctionStart, stored.auctionApprovalCertStartTime) : undefined,
    auctionApprovalCertEndTime: isAuctionCompany ? timeOf(form.auctionEnd, stored.auctionApprovalCertEndTime) : undefined,
    auctioneerDTO: auctioneers.map(toAuctioneer),
  }
}
