// A company's member account at the custodian bank: what the bank holds of the company, and the application that opens an
// account or changes that. The server names roles, company types and yes or no by their labels; the bank has codes of its own.
import type { AccountKind } from './fundsRecords'
import type { AttachmentRecord, DecimalValue } from './records'

/** Of what the bank asks of the company itself, all but its papers; the form changes these. */
export interface CompanyAccountFacts {
  name: string
  socialCreditCode: string
  /** The registered place, and so for the other three: the names of its province, city and county, and the rest of it. */
  addressProvince: string
  addressCity: string
  addressArea: string
  address: string
  companyReserveMobile: string
  /** 经营组织形式, by the investment types. */
  jyzuzhxs: string
  magstreetProvince: string
  magstreetCity: string
  magstreetArea: string
  magstreet: string
  /** 是否小微企业 */
  xwqybzhi: string
  /** 行业类别 */
  tradetype: string
  /** 所属行业, one of its `tradetype`. */
  industrycode: string
  /** 特殊经济区类型 */
  teshjjlx: string
  /** 年销售规模 */
  xiaoshgm: string
  /** 是否上市公司 */
  shangsbz: string
  postcode: string
  /** 对公客户类型 */
  duigkhlx: string
  juridicalPerson: string
  juridicalTelephone: string
  juridicalCardNumber: string
  juridicalCardStartTime: string
  juridicalCardEndTime: string
  juridicalContactAddressProvince: string
  juridicalContactAddressCity: string
  juridicalContactAddressArea: string
  juridicalContactAddress: string
  /** Who applies, and where he lives. */
  opmagstreetProvince: string
  opmagstreetCity: string
  opmagstreetArea: string
  opmagstreet: string
}

export interface CardPhotos {
  cardFrontAttachment?: AttachmentRecord | null
  cardFrontAttachmentId?: number | '' | null
  cardBackAttachment?: AttachmentRecord | null
  cardBackAttachmentId?: number | '' | null
}

/** Who holds a quarter of the company or more. */
export interface ControllingShareholder {
  /** Null until it has been stored. */
  id: number | null
  /** "1" a person, with an identity card, "0" a company, with a licence. */
  sharecardtype: string
  shareholdername: string
  shareidnbr: string
  /** Percent. */
  shareratio: DecimalValue
}

/** Whose benefit the company serves in the end. */
export interface Beneficiary {
  id: number | null
  benefname: string
  benefidnbr: string
  /** A code of `benefsyrList`. */
  benefsyr: string
  /** The number of the shareholder to whom he belongs. */
  shareHolderCardNo: string
  province: string
  city: string
  area: string
  benefstreet: string
}

/** All of it is null until the company has been asked for it. */
export interface CompanyBankAccount extends Partial<Record<keyof CompanyAccountFacts, string | null>> {
  roleType: string | null
  operator: string | null
  operatorMobile: string | null
  email: string | null
  capital?: string | number | null
  establishmentTime?: string | null
  businessScope?: string | null
  businessStartTime?: string | null
  businessEndTime?: string | null
  businessAttachments: AttachmentRecord[]
  juridicalCardFrontAttachment: AttachmentRecord | null
  juridicalCardBackAttachment: AttachmentRecord | null
  transportBusinessLicenseAttach: AttachmentRecord | null
  entrustAttachments: AttachmentRecord[]
  shareholderslist: (ControllingShareholder &
    CardPhotos & { businessAttachment?: AttachmentRecord | null; businessAttachmentId?: number | '' | null })[]
  beneflist: (Beneficiary & CardPhotos)[]
  /** 0 none, 3 under review. */
  bankOpenStatus: number | null
  incomeBankOpenStatus: number | null
  /** The trading account. */
  bankUserId: string | null
  companyBankNo: string | null
  bankName: string | null
  companyBankCode: string | null
  branchBankName: string | null
  subBranchBankName: string | null
  branchBankNo: string | null
  reserveMobile: string | null
  /** Where it was opened. */
  province: string | null
  city: string | null
  /** The income account. */
  incomeBankUserId: string | null
  incomeBankNo: string | null
  incomeBankName: string | null
  incomeBankCode: string | null
  incomeSubBranchBankNo: string | null
}

/** Everything else that was read goes along as it came. */
export interface CompanyBankApplication extends CompanyAccountFacts {
  companyBankCodeName: string
  entrustAttachmentName: string
  bankType: AccountKind
  agree: true
  operator: string
  operatorMobile: string
  smsid: string
  verifyCode: string
  businessAttachmentIds: number | ''
  juridicalCardFrontAttachmentId: number | ''
  juridicalCardBackAttachmentId: number | ''
  /** Joined by ",". */
  entrustAttachmentIds: string
  transportBusinessLicense: number | ''
  sysCompanyBankInfoDTO: {
    bankName: string
    companyBankCode: string
    companyBankNo: string
    branchBankName: string
    subBranchBankName: string
    branchBankNo: string
    reserveMobile: string
    province?: string
    city?: string
  }
  shareholderslist: (ControllingShareholder & {
    cardFrontAttachmentId?: number | ''
    cardBackAttachmentId?: number | ''
    businessAttachmentId?: number | ''
  })[]
  beneflist: (Beneficiary & { cardFrontAttachmentId: number | ''; cardBackAttachmentId: number | '' })[]
}

/** From code to name. */
export type BankDictionary = Record<string, string> | null

/** Confirms by a code alone what the bank has been told already. */
export interface CompanyBankProof {
  smsid: string
  verifyCode: string
}
