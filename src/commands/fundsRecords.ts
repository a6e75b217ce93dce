// The accounts that a member keeps at the custodian bank: for trading, for income, and for red packets.
import type { AttachmentRecord, DecimalValue } from './records'
import type { Certified } from '@/util/statuses'

/** 0 the trading account, 1 the dedicated income account. */
export type AccountKind = 0 | 1

/** Whoever has an account: a company, or a person. */
export interface AccountHolder {
  bankUserId?: string | null
  sysCompanyBankInfoDTO?: { companyBankCode: string | null } | null
  /** Of the trading account and of the income account: 3 while the bank looks at a change. */
  bankOpenStatus?: number | null
  incomeBankOpenStatus?: number | null
}

/** Whose the accounts are, and the cards that they pay out to. */
export interface FundsAccountInfo {
  name: string
  /** The holder: 0 not certified, 1 a certified person, 2 a certified company. */
  proveType: Certified
  /** Absent until the account has been opened, and so for the income account. */
  bankUserId: string | null
  bankName: string | null
  bankCardNo: string | null
  reserveMobile: string | null
  incomeBankUserId: string | null
  incomeBankName: string | null
  incomeBankNo: string | null
  incomeBankCardNo: string | null
  incomeReserveMobile: string | null
  /** 1 when the company has a head office, to which it can sweep its money. */
  hasMasterCompany: 0 | 1
}

/** The money of both accounts, in yuan: what can be used, and what is held for what. */
export interface FundsAccountAmount {
  name: string
  /** Two ids of the same account. */
  bankUserId: string | null
  meruserid: string | null
  bankCardNo: string | null
  reserveMobile: string | null
  usableamount: DecimalValue | null
  /** 诚信金 */
  bzjamount: DecimalValue | null
  /** 履约金 */
  lyjamount: DecimalValue | null
  /** 尾款 */
  wkamount: DecimalValue | null
  /** 提现 */
  ctmount: DecimalValue | null
  incomeUsableamount: DecimalValue | null
  incomeBzjamount: DecimalValue | null
  incomeLyjamount: DecimalValue | null
  incomeWkamount: DecimalValue | null
  incomeCtmount: DecimalValue | null
  /** The shop's faith deposit: due in all, paid, and still to pay. */
  shopDeposit: number
  costShopDeposit: number
  waitShopDeposit: number
}

/** The full number of the card, once a code has been given for it. */
export interface BankCardInfo {
  name: string
  bankCardNo: string | null
  bankName: string | null
  incomeBankNo: string | null
  incomeBankName: string | null
}

/** The head office, and its account. */
export interface MasterAccountInfo {
  masterCompanyId: number
  masterCompanyName: string
  masterSocialCreditCode: string
  masterAddress: string
  /** 万元 */
  masterCapital: DecimalValue | null
  masterBankUserId: string
}

export interface CashSweep {
  /** Fen. */
  transamt: number
  smsid: string
  verifyCode: string
  payeruserid: string
  payeeuserid: string
  masterCompanyId: number
  masterCompanyName: string
}

export interface Withdrawal {
  /** Fen. */
  amount: number
  smsid: string
  verifyCode: string
  platType: 1
}

export interface CardBinding {
  verifyCode: string
  reserveMobile: string
  smsid: string
  bankCardNo: string
  bankName: string
  bankCode: string
}

export interface IncomeAccountOpening {
  incomeBankNo: string
  incomeBankName: string
  incomeBankCode: string
  incomeSubBranchBankNo: string
  incomeReserveMobile: string
}

/** One movement on an account. */
export interface AccountFlow {
  transtypeStr: string
  custorderid: string
  relationCode: string | null
  ordertime: number
  /** Yuan. */
  transamt: DecimalValue
  tradeName: string | null
  sysAttachmentList: AttachmentRecord[]
}

export interface AccountFlowSearch {
  /** Of `TRANSTYPE_LIST`; 0 for all. */
  transtype: number
  transtypeName: string
  /** Milliseconds, from the first second of a day to the last of another. */
  startTime: number
  endTime: number
  platType: 1
  bankType: AccountKind
  pageNo: number
  pageSize: number
}

export interface RedPacketAccount {
  /** 0 or absent: none. */
  accountId: number | string | null
  companyName: string
  reserveMobile: string | null
  redPacketBalance: DecimalValue | null
  /** Given out to the account in all. */
  redPacketAmount: DecimalValue | null
  usedRedPacketAmount: DecimalValue | null
}

export interface RedPacketFlow {
  packetCode: string
  flowTypeStr: string
  amount: DecimalValue
  distributeTimeStr: string
  creator: string | null
  creatorMobile: string | null
  relationCode: string | null
  redPacketRatioStr: string | null
  /** What the account held after it. */
  redPacketBalance: DecimalValue | null
  tradeAttachmentList: AttachmentRecord[]
}

export interface RedPacketSearch {
  relationCode: string
  distributeTimeBegin?: number
  distributeTimeEnd?: number
  /** 0 given out, 1 paid with; all without one. */
  flowTypeList: (0 | 1)[]
  pageNo: number
  pageSize: number
}

export interface RedPacketTotals {
  amountTotal: DecimalValue | null
  amountUsedTotal: DecimalValue | null
}
