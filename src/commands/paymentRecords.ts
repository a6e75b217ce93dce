// Payments through the member accounts at the custodian bank. Bank instructions carry fen, what pages load is in yuan.
import type { OrderUserType } from './orderRecords'
import type { DecimalValue } from './records'

/** What is to be paid for new orders, listings or waybills. */
export interface PaymentPageInfo {
  /** Fen; a payment is due when it is above 0. */
  amt: number | null
  resourceCodeList: string[]
  /** For several waybills: what each one asks for. */
  resourceCodeDTOList?: { amt: number; resourceCodeList: string[] }[]
}

/** How a bank instruction stands. */
export interface PaymentFlowResult {
  /** 1 in work, 2 done, 3 failed. */
  status: number
  /** Why it failed. */
  result?: string | null
  businessCode?: string | null
  relationCode?: string | null
  finishTime?: number | null
  /** The account's. */
  name?: string | null
  businessType?: number | null
  /** Fen. */
  transamt?: DecimalValue | null
  /** Yuan; counts where the bank names no sum. */
  costAmount?: DecimalValue | null
}

/** As the server gives it, and as it wants it back. */
export type InstructionId = unknown

/** The bank has taken an instruction; its result is asked for by this id. */
export interface BankInstruction {
  orderId: InstructionId
}

/** Asks the bank for an SMS code for one operation. */
export interface BankSmsRequest {
  bankUserId: string | null
  transtype: number
  /** The account's reserved mobile. */
  userphone: string | null
  cardnbr?: string
  idnumber?: string
  username?: string
  bankcode?: string
}

interface BondShare {
  transamt: number
  /** Codes joined with ",". */
  relationCode: string
  performanceType: 1
  performanceBusinessType: 0 | 1
}

export type BondPayment = (BondShare & { jumpType: string }) | { transamt: number; lfCostBankBalanceReqList: BondShare[] }

/** What an auction asks of who signs up for it, or holds it. */
export interface AuctionDepositPayment {
  performanceType: 1
  transamt: number
  /** The session's code. */
  relationCode: string
}

export interface GoodsFaithPayment {
  resourceCodeList: string[]
  /** Fen. */
  amt: number
  smsid: ''
  verifyCode: ''
  /** 1 for transport. */
  type: 0 | 1
}

export interface ShopFaithPayment {
  businessType: 1
  bankBusinessType: 2014
  transamt: number
  smsid: ''
  verifyCode: ''
}

/** What an order still asks of the buyer, and what he has. */
export interface RetainageInfo {
  name: string
  meruserid: string | null
  payAmount: DecimalValue
  payedAmount: DecimalValue
  waitPayAmount: DecimalValue | null
  usableamount: DecimalValue
}

export interface RetainageDeposit {
  transamt: number
  relationCode: string
  retainageType: 1
  retainageBusinessType: 0
}

/** 1 from the balance, 3 from red packets. */
export type RetainageType = 1 | 3

/** What either side still has to pay for an order, or for a waybill. */
export interface RetainagePayInfo {
  name: string
  bankUserId: string | null
  usableamount?: DecimalValue | null
  reserveMobile: string | null
  operator: string | null
  payAmount: DecimalValue | null
  payedAmount: DecimalValue | null
  waitPayAmount: DecimalValue | null
  payAmountSeller: DecimalValue | null
  payedAmountSeller: DecimalValue | null
  waitPayAmountSeller: DecimalValue | null
  /** The goods' money, or the freight. */
  goodsAmount: DecimalValue | null
  buyerServiceFeeAmount: DecimalValue | null
  sellerServiceFeeAmount: DecimalValue | null
  /** Of the red packets, for this order. */
  availableAmount?: DecimalValue | null
  /** 1 locks the way of paying. */
  canRedPacketPay: number | null
}

export interface RetainagePayment {
  transamt: number
  relationCode: string
  retainageType: RetainageType
  /** 1 for a waybill. */
  retainageBusinessType: 0 | 1
  verifyCode: string
  smsid: string
}

/** A payment that waits to be released to the other side. */
export interface PayConfirmItem {
  applyId: number
  orderid: string
  relationCode: string
  /** 3 bond, 4 balance. */
  feeType: number
  amount: DecimalValue | null
  /** 1 from the balance, 2 paid in for it. */
  payType: number
  confirmAmount: DecimalValue | null
  buyServiceFee?: DecimalValue
  sellerServiceFee?: DecimalValue
}

export interface PayConfirmInfo {
  orderId: number
  payeruserid: string | null
  reserveMobile: string | null
  sellerName: string | null
  sellerMeruserid: string | null
  confirmItemVOList: PayConfirmItem[]
}

export interface PayConfirmFeeInfo {
  confirmAmountTotal: DecimalValue
  buyerServiceFeeTotal: DecimalValue
  sellerServiceFeeTotal: DecimalValue
  /** Goes back with the confirmation as it is. */
  paymentInfos: unknown[]
  confirmItemVOList: { applyId: number; buyServiceFee: DecimalValue; sellerServiceFee: DecimalValue }[]
}

/** The checked rows as the server reads them. */
export type CheckedPayment = PayConfirmItem & { checked: true; attachments: [] }

export interface PaymentConfirmation {
  orderId: number
  smsid: string
  verifyCode: string
  confirmItemVOList: CheckedPayment[]
  paymentInfos: unknown[]
  /** 1 for a waybill. */
  payBusinessType: 0 | 1
}

/** What an order has to give back. */
export interface RefundPayInfo {
  orderId: number
  relationCode: string
  companyName: string
  resourceCompanyName: string
  orderType: number
  orderAmount: DecimalValue | null
  receiveAmount: DecimalValue | null
  refundAmount: DecimalValue | null
  bankCardNo: string | null
  name: string
  bankUserId: string | null
  reserveMobile: string | null
  usableamount: DecimalValue | null
}

/** A refund made past the accounts. */
export interface RefundRecord {
  orderId: number
  orderUserType: OrderUserType
  /** Yuan, as typed. */
  amount: string
  payMethod: string
  receiveAccount: string
  /** YYYY-MM-DD HH:mm:ss */
  receiveTime: string
  attachmentIds: string
  attachments: unknown[]
}
