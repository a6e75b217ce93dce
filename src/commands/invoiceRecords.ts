// Invoices of an order's goods. Amounts are in yuan, times in milliseconds.
import type { OrderSource, OrderUserType } from './orderRecords'
import type { AttachmentRecord, DecimalValue } from './records'

interface InvoicedOrder {
  orderCode: string
  orderType: OrderSource
  createTime: number | null
  /** The buyer, then the seller. */
  companyName: string | null
  mobile: string | null
  resourceCompanyName: string | null
  resourceMobile: string | null
  taxRate: DecimalValue | null
  remark: string | null
}

/** What was settled, and is now invoiced. */
export interface InvoicedGoods {
  breed: string
  spec: string
  deliveryCity?: string | null
  baseCinderRetention: string | null
  unqualifiedMaterialType: string | null
  signNum: DecimalValue | null
  signNumUnit: string | null
  signWeight: DecimalValue | null
  signWeightUnit: string | null
  settleWeight: DecimalValue | null
  weightUnit: string | null
  settlePrice: DecimalValue | null
  settleAmount: DecimalValue | null
}

/** The tax rate is a fraction. */
export interface OrderToInvoice extends InvoicedOrder {
  orderSettlementItemAOList: InvoicedGoods[]
}

export interface StoredInvoice {
  invoiceId: number
  invoiceNo: string
  invoiceCode: string | null
  invoiceNum: DecimalValue
  /** Read with as many decimals as the server writes. */
  invoiceAmount: string
  /** Milliseconds, or the text in which it was sent. */
  invoiceTime: number | string | null
  remark?: string | null
  startTime?: number | null
  attachmentIds: DecimalValue | null
  sysAttachment?: AttachmentRecord | null
}

export interface OrderToReinvoice extends OrderToInvoice {
  invoiceInfos: StoredInvoice[]
}

/** An invoice as it was entered, with the one picture of it. */
export interface InvoiceEntry extends Partial<Omit<StoredInvoice, 'invoiceTime'>> {
  invoiceNo: string
  invoiceCode: string
  invoiceNum: string
  invoiceAmount: string
  /** YYYY-MM-DD HH:mm:ss */
  invoiceTime: string
  orderId: number
  orderCode: string
  startTime: number
}

export interface InvoiceBatch {
  invoiceNum: number
  invoiceAmount: number
  orderCode: string
  orderId: number
  orderUserType: OrderUserType
  /** 1 when these are the last. */
  complete: 0 | 1
  items: InvoiceEntry[]
}

/** For the buyer, who checks what the seller issued. The tax rate is in per cent. */
export interface InvoicesToCheck extends InvoicedOrder {
  settleVOS:
    | {
        breed: string
        spec: string
        deliveryCity: string | null
        transportNum: DecimalValue | null
        numUnit: string | null
        transportWeight: DecimalValue | null
        weightUnit: string | null
        weight: DecimalValue | null
        price: DecimalValue | null
        amount: DecimalValue | null
      }[]
    | null
  invoiceInfos: StoredInvoice[]
  sysAttachments: AttachmentRecord[]
}

export interface InvoiceRow {
  id: number
  invoiceId: number
  orderCode: string
  receiverCustomer: string | null
  resourceCompanyName: string | null
  orderTypeStr: string | null
  invoiceTime: number | null
  invoiceCode: string | null
  invoiceNo: string
  invoiceAmount: DecimalValue | null
  statusStr: string | null
  /** "Y" when the invoice's document can be had. */
  showViewBtn: string | null
  sysAttachmentList: AttachmentRecord[]
}

export interface InvoiceSearch {
  orderCode: string
  rangeTime: string[] | ''
  /** YYYY-MM-DD */
  beginTime: string
  endTime: string
  receiverCustomer: string
  resourceCompanyName: string
  invoiceNo: string
  invoiceCode: string
  orderTypeList: OrderSource[]
  statusList: number[]
  userType: OrderUserType
  pageNo: number
  pageSize: number
}

/** What an order still has to be paid past the accounts, for either side. */
export interface OfflinePayInfo {
  orderCode: string
  orderType: OrderSource
  companyName: string | null
  resourceCompanyName: string | null
  payAmount: DecimalValue | null
  paidAmount: DecimalValue | null
  waitPayAmount: DecimalValue | null
  receivableAmount: DecimalValue | null
  receivedAmount: DecimalValue | null
  waitReceiveAmount: DecimalValue | null
  bankCardNo: string | null
}

export interface OfflinePayment {
  amount: string
  receiveAccount: string
  payMethod: string
  /** ISO 8601, in UTC. */
  receiveTime: string
  orderId: string
  orderUserType: OrderUserType
  attachmentIds: string
}
