// How people prove who they are, and what the custodian bank wants to know of them.
import type { AccountHolder } from './fundsRecords'
import type { AttachmentRecord } from './records'

/** What a person enters about himself; days are texts as YYYY-MM-DD. */
interface PersonEntries {
  name: string
  cardNumber: string
  cardStartTime: string | null
  /** Some cards have no last day. */
  cardEndTime: string | null
  contactAddress: string
}

/** Where he lives, by the names of the e-invoice service. A city is missing where the district lies right below the province. */
interface PersonRegion {
  bwProvince: string
  provinceCode: string
  bwCity: string
  bwArea: string
  bwJd: string
  bwJdCode: string
}

interface PersonPhotos {
  cardFrontAttachment: AttachmentRecord | null
  cardBackAttachment: AttachmentRecord | null
  cardFaceAttachment: AttachmentRecord | null
}

interface PersonPhotoIds {
  cardFrontAttachmentId: number | string
  cardBackAttachmentId: number | string
  cardFaceAttachmentId: number | string
}

/** How far his account at the bank is. */
interface BankAccountState {
  /** 0 and 9 not prepared, 1 in work, 2 prepared, 3 failed. */
  preOpenStatus: number | null
  /** 1 when he has an account. */
  isLfUpdate: number | null
  bankUserId: string | null
}

/** A person's certification; one who has none yet has all fields empty. */
export type PersonCertification = Partial<
  { [Field in keyof PersonEntries]: PersonEntries[Field] | null } & { [Field in keyof PersonRegion]: string | null } & PersonPhotos &
    BankAccountState
> & {
  id?: number
  /** He is certified: what he sends now is a change. */
  isUpdate?: boolean | number | string | null
}

interface BankEntries {
  bankCardNo: string
  bankName: string
  bankCode: string
  /** The number that the bank knows for the card. */
  reserveMobile: string
  /** Codes of the bank, with what they are called. */
  job: string
  jobName: string
  industrycategory: string
  industrycategoryName: string
  industrycode: string
  industrycodeName: string
  province: string
  city: string
  area: string
  /** The three in one text. */
  address: string
  workunit: string
  workaddress: string
  worktelephone: string
  zipcode: string
  mailbox: string
}

export type PersonBankAccount = AccountHolder & PersonCertification & Partial<{ [Field in keyof BankEntries]: BankEntries[Field] | null }>

export interface PersonProof extends PersonEntries, PersonRegion, PersonPhotoIds {
  mobile: string
  /** The code of the carrier's check, and the check that sent it. */
  authCode: string
  flowId: string
}

export interface PersonBankApplication extends PersonEntries, BankEntries, PersonPhotoIds {
  mobile?: string
  /** The bank's code, and the request that sent it. */
  verifyCode?: string
  smsid?: string
  /** Empty where an account is opened. */
  authCode?: ''
  flowId?: ''
}

/** An application for a certification, a change of it, or of an account at the bank. */
export interface CertificationApplication {
  id?: number
  authType: string
  /** "审批通过" once it is approved. */
  approvalStatus: string
  /** A day, with its time or without. */
  proveStartTime: string | null
  /** Why it was refused. */
  approvalOpinion: string | null
  /** Its status 2 is refused. */
  summaryInfo: { creator: string | null; approvalStatus: number | null } | null
}
