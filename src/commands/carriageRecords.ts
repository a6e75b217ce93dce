// What a carrier reports of a transport, and what the shipper says to it.
import type { FreightTerms, VehicleToDispatch, WaybillReceipt } from './freightRecords'
import type { AttachmentRecord, DecimalValue } from './records'
import type { PageAsked } from './registryRecords'
import type { LogisticsInvoice, WaybillSettlementItem } from './waybillRecords'

export interface Dispatch {
  /** The quote. */
  id: number
  vehicleDTOList: VehicleToDispatch[]
}

/** In words, unlike other answers. */
export interface DispatchAnswer {
  id: number
  status: '通过' | '驳回'
}

type Reported = 'deliveryWeight' | 'transportWeight' | 'transportCinderWeight'

/** A receipt goes back with what was entered; the empty text stands for what is not known yet. */
export interface ReceiptToSave extends Omit<WaybillReceipt, Reported | 'startTime' | 'endTime'>, Record<Reported, string> {
  startTime: number | ''
  endTime: number | ''
}

export interface ReceiptReport {
  quoteId: number
  dlvyReceiptInfoListDTOList: ReceiptToSave[]
}

/** A settled transport, as its carrier invoices it or settles it anew. */
export interface SettledTransport extends FreightTerms {
  /** The settlement. */
  id: number
  quoteId: number
  billId: number | null
  billCode: string | null
  /** The shipper: the second where the first is missing. */
  companyName: string | null
  billCompanyName: string | null
  orderCode: string | null
  dlvySettleItemList: WaybillSettlementItem[]
  settleAttachmentList: AttachmentRecord[]
  dlvyInvoiceInfos: LogisticsInvoice[]
}

/** An invoice as it was entered, with the one picture of it. One that stands already goes back with all that came with it. */
export interface FreightInvoiceEntry extends Partial<
  Omit<LogisticsInvoice, 'invoiceNo' | 'invoiceCode' | 'invoiceNum' | 'invoiceAmount' | 'invoiceTime'>
> {
  invoiceNo: string
  invoiceCode: string
  invoiceNum: string
  invoiceAmount: string
  invoiceTime: number
  quoteId: number
  orderCode: string | null
  attachmentIds: DecimalValue | null
}

export interface FreightInvoiceBatch {
  quoteId: number
  invoiceNum: number
  invoiceAmount: number
  /** 1 when these are the last. */
  complete: 0 | 1
  items: FreightInvoiceEntry[]
}

export interface FreightInvoiceChange {
  billId: number | null
  quoteId: number
  /** What is not among them is deleted. */
  dlvyInvoiceInfos: FreightInvoiceEntry[]
}

export interface FreightInvoiceRow extends LogisticsInvoice {
  billCode: string | null
  billCompanyName: string | null
  quoteCompanyName: string | null
}

/** The empty text filters nothing. */
export interface FreightInvoiceSearch extends PageAsked {
  /** 1 what the user's company has issued, 0 what it has received. */
  type: 0 | 1
  billCodeLike: string
  invoiceNoLike: string
  invoiceCodeLike: string
  quoteCompanyNameLike: string
  billCompanyNameLike: string
  /** Bounds of days in ms; null for none. */
  invoiceTimeBegin: number | null
  invoiceTimeEnd: number | null
}
