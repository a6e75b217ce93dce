// A company as it certifies itself on the platform. Replies name roles, company types and yes or no by their labels; what is
// sent has their numbers.
import type { AttachmentRecord, DecimalValue } from './records'

/** What is entered as it is sent. Days are texts as YYYY-MM-DD. */
export interface CompanyEntries {
  name: string
  socialCreditCode: string
  /** The province that taxes the company. */
  taxProv: string
  address: string
  registerArea: string
  establishmentTime: string
  businessScope: string
  businessStartTime: string
  businessEndTime: string
  companyReserveMobile: string
  transportBusinessStartTime: string
  transportBusinessEndTime: string
  juridicalPerson: string
  juridicalCardNumber: string
  juridicalTelephone: string
  juridicalContactAddress: string
  juridicalCardStartTime: string
  juridicalCardEndTime: string
  invoiceBank: string
  invoiceBankNo: string
  invoicePhone: string
  invoiceEmail: string
  /** Of who acts for the company, and how long he may. */
  email: string
  operatorExpireTime: string
}

/** Where invoices are made out to, by the names of the e-invoice service. */
interface InvoiceAddress {
  invoiceBwProvince: string
  invoiceBwCity: string
  invoiceBwArea: string
  invoiceBwJd: string
  invoiceBwJdCode: string
  invoiceBwAddress: string
}

interface AuctioneerEntries {
  name: string
  mobile: string
  cardNumber: string
  contactAddress: string
}

export interface Auctioneer extends AuctioneerEntries {
  id: number
  companyId: number
  cardStartTime: string | null
  cardEndTime: string | null
  cardFrontAttachment: AttachmentRecord | null
  cardBackAttachment: AttachmentRecord | null
  auctioneerLicenseAttachments: AttachmentRecord[]
}

interface HeadOfficeEntries {
  masterCompanyName: string
  masterSocialCreditCode: string
  masterAddress: string
}

export interface HeadOffice extends HeadOfficeEntries {
  /** 万元 */
  masterCapital: DecimalValue | null
  masterBusinessAttachments: AttachmentRecord[]
}

export interface CompanyBank {
  province: string | null
  city: string | null
  branchBankName: string | null
  branchBankNo: string | null
  subBranchBankName: string | null
  companyBankNo: string | null
  companyBankCode: string | null
  reserveMobile: string | null
}

type Sent<Entries> = { [Field in keyof Entries]?: Entries[Field] | null }

/** The certification as it stands, or as an application has it. */
export interface CompanyCertification extends Sent<CompanyEntries>, Sent<InvoiceAddress> {
  /** Absent while the company has none. */
  id?: number | null
  /** "个人" where there is no company. */
  roleType: string
  /** Percent. */
  taxRate?: number | null
  cityTax?: number | null
  type?: string | null
  isLongTerm?: string | null
  /** 万元; 0 where it was not given. */
  capital?: DecimalValue | null
  businessAttachments?: AttachmentRecord[] | null
  transportBusinessLicenseAttach?: AttachmentRecord | null
  auctionApprovalCertAttachments?: AttachmentRecord[] | null
  auctionApprovalCertStartTime?: string | number | null
  auctionApprovalCertEndTime?: string | number | null
  auctioneerDTO?: Auctioneer[] | null
  juridicalCardFrontAttachment?: AttachmentRecord | null
  juridicalCardBackAttachment?: AttachmentRecord | null
  /** 1 for a branch. */
  hasMasterCompany?: number | null
  masterCompanyInfo?: HeadOffice | null
  entrustAttachments?: AttachmentRecord[] | null
  sysCompanyBankInfoDTO?: CompanyBank | null
}

/** The user's company, with how far its accounts and services are. */
export interface CompanyProfile extends CompanyCertification {
  /** "审批通过" once the certification is approved. */
  approvalStatus?: string | null
  bankUserId?: string | null
  /** The account at the bank: 2 opened, 3 a change of it under review; with 1 and 3 the company must stay. */
  bankOpenStatus?: number | null
  /** The account of the management backend: 1 and 4 under review, 2 opened. */
  applyStatus?: number | null
  applyUserName?: string | null
  applyPhone?: string | null
  applyTime?: number | null
  expireTime?: number | null
  /** Invoicing through the platform, in words; "暂未开通" without it. */
  baiWangStatus?: string | null
  /** "Y" when it can be applied for. */
  showOpenBaiWang?: string | null
  /** What it can do already: 1 forward, 2 reverse, 3 both. */
  baiWangInvoiceType?: number | null
  operatorMobile?: string | null
}

export interface CompanyProof extends Omit<CompanyEntries, 'transportBusinessStartTime' | 'transportBusinessEndTime'>, InvoiceAddress {
  agree: true
  roleType: number
  taxRate: number
  cityTax: number
  type: number
  /** 0 for a licence without an end. */
  isLongTerm: number
  /** 万元 */
  capital: number
  provinceCode: string
  businessAttachmentIds: number | ''
  juridicalCardFrontAttachmentId: number | ''
  juridicalCardBackAttachmentId: number | ''
  operator: string
  operatorMobile: string
  /** Joined by ",". */
  entrustAttachmentIds: string
  sysCompanyBankInfoDTO: Omit<{ [Field in keyof CompanyBank]: string }, 'province' | 'city'> & { province?: string; city?: string }
  smsid: ''
  verifyCode: ''
  /** Of companies that can be a branch. */
  hasMasterCompany?: number
  masterCompanyInfo?: HeadOfficeEntries & { masterCapital: number; masterBusinessAttachmentIds: number | ''; masterBusinessPic: string }
  transportBusinessLicense: number | ''
  transportBusinessStartTime?: string
  transportBusinessEndTime?: string
  /** Of auction companies; milliseconds. */
  auctionApprovalCert?: number | ''
  auctionApprovalCertStartTime?: number
  auctionApprovalCertEndTime?: number
  auctioneerDTO: (AuctioneerEntries & {
    id: number | ''
    companyId: number | ''
    /** Milliseconds; 0 for a card without an end. */
    cardStartTime: number
    cardEndTime: number
    cardFrontAttachmentId: number | ''
    cardBackAttachmentId: number | ''
    auctioneerLicenseIds: number | ''
  })[]
}

export interface BackendApplication extends Pick<CompanyProfile, 'id' | 'name'> {
  toBeCompanyName: CompanyProfile['name']
  applyUserName: string
  applyPhone: string
  applyUserId: number | undefined
  code: string
  toBeAuthCode: ''
  type: 9
}
