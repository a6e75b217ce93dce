// Who people and companies are at the outside e-signature service, and the contracts that are signed there.
import type { AttachmentRecord } from './records'

export interface SignAccount {
  /** Whether the service knows who it is. */
  status: boolean | number | null
  /** Keys the seals. */
  accountId: string | null
}

interface PersonSignAccount extends SignAccount {
  userName: string | null
  mobile: string | null
  userCardid: string | null
}

interface CompanySignAccount extends SignAccount {
  companyName: string | null
  taxCode: string | null
}

export interface AuthBaseInfo {
  userSignVO?: PersonSignAccount | null
  companySignVO?: CompanySignAccount | null
}

/** Whose authorisation has lapsed and can be renewed. */
export interface AuthExpiry {
  psnExpire: boolean
  orgExpire: boolean
}

export interface SealPicture {
  sealId: string
  sealName: string
  defaultSealFlag: boolean | number | null
  sealStatus: boolean | number | null
  sealImageDownloadUrl: string
  sealCreateTime: number | null
}

/** Lists of the service come wrapped once more. */
export interface SignList<Row> {
  data: Row[]
}

export interface AuthRequest {
  name: string
  mobile: string
  /** 0 and the empty text for a person. */
  companyId: number | null
  companyName: string
  /** Renews a lapsed authorisation. */
  reAuth?: 'Y'
}

/** A business document and the kind of contract that is made of it. */
export interface TemplateQuery {
  buzId: string
  templeteType: number | ''
}

export interface TemplateItem {
  columnName: string
  columnDesc: string
  columnValue?: string | null
  /** Only 1 shows. */
  visible: number | string | null
}

/** Its values come as they are to be read. */
export interface FilledTemplate {
  id: number
  groupSet?: {
    titleGroup?: TemplateItem[] | null
    contenTableGroup?: {
      tableMap?: {
        item?: { columnNameList?: TemplateItem[] | null; columnValueList?: Record<string, string | null>[] | null } | null
      } | null
    } | null
    tailGroup?: TemplateItem[] | null
  } | null
}

export interface ContractPreview {
  image: Pick<AttachmentRecord, 'path'>[]
  pdf: Pick<AttachmentRecord, 'id' | 'name' | 'path'>[]
}

export interface TemplateSearch {
  templeteType: number | ''
  pageSize: number
  pageNum: number
  excludeSys: boolean
  customType?: string
}

export interface ContractTemplate {
  id: number
  templeteName: string | null
  /** The platform's own. */
  sysTemplete: boolean | number | null
}

/** The kind of document at the service: 2 an auction, 1 a transport, 30 an agreement on invoices, the empty text an order. */
export type ContractType = string

/** What signs for the user's side. */
export interface SignUseInfo {
  /** It goes back as it came, and so do both ids of the user. */
  sealType: unknown
  /** The companies that the user may sign for. */
  list: OwnSignCompany[]
  userId: unknown
  senderId: unknown
  senderName: string
  mobile: string
  ownCompanyName: string | null
  contractUserName: string | null
  contractUserMobile: string | null
}

interface OwnSignCompany {
  companyId: number
  companyName: string
  accountId: string
}

/** What signs for the other side. */
export interface SignerContract {
  /** 1 a company, 0 a person. */
  signerType: 0 | 1
  signerName: string | null
  userName: string | null
  mobile: string | null
  contractUserName: string | null
  contractMobile: string | null
}

/** A party that signs. */
export interface SignUserDTO {
  /** 1 who starts it, 2 the other side, 3 and 4 the contact persons of both. */
  type: 1 | 2 | 3 | 4
  /** 1 a company, 0 a person. */
  signerType: 0 | 1
  signName: string
  /** A mobile number or an e-mail address. */
  signPhone: string
  signCompany: string
}

export interface ContractFile {
  id: number
  pdfName: string
  pdfUrl: string
}

export interface ElectronSignForm {
  templateId: number
  relationCode: string
  contractName: string
  senderId: unknown
  senderName: string
  userId: unknown
  userPhone: string
  companyId: number | '' | null
  companyName: string
  ownCompanyId: string
  ownCompanyName: string
  signType: 0 | 2
  sealType: unknown
  signerType?: 0
  signStartTime: null
  signEndTime: null
  signEndTimeString: ''
  signUserDTOS: SignUserDTO[]
  ccObjectList: never[]
  fileList: never[]
  annexInfo: never[]
  pdf: ContractFile | Record<string, never>
}

/** A contract that has been sent out to be signed. */
export interface SignFlowRecord {
  id: number
  /** Its id at the service. */
  flowId: string
  /** 0 being signed, 1 signed by all, 2 withdrawn, 3 expired, 4 refused. */
  status: number
  senderId: number
  sender: string
  ownCompanyName: string
  templateName: string
  /** The number of the business document. */
  relationCode: string
  createTime: number
  /** 0 without a deadline. */
  signEndTime: number
  signFirstName: string
  signFirstPhone: string
  signFirstCompany: string
  signSecondName: string | null
  signSecondContactModel: string | null
  signSecondCompany: string | null
}

export interface SignFlowQuery {
  /** 1 those that the user sent, 0 all of the company. */
  tab: 0 | 1
  pageNum: number
  pageSize: number
  senderCompanyId?: number
  senderCompany?: string
  launchDateArray?: string[]
  beginTime?: string
  endTime?: string
  relationCode?: string
  sender?: string
  signer?: string
  templateName?: string
  signerCompany?: string
  status?: number
}

export interface SignerOption {
  signName: string
  signContractModel: string
}

/** What is done with a contract that is being signed: one form for all. */
export interface SealActionForm {
  id: number
  flowId: string
  templateName: string
  sender: string
  revokeReason: string
  /** YYYY-MM-DD, the empty text without a deadline. */
  delayDate: string
  /** The end of that day. */
  signFlowExpireTime: number | null
  /** The signer whose address is asked for. */
  contactModel: string
}
