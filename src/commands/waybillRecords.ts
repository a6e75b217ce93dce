// The shipper's side of a transport, and what both sides keep with it.
import type { QuoteVehicle, TransportDetail, TransportRow } from './freightRecords'
import type { AttachmentRecord, DecimalValue } from './records'
import type { PageAsked } from './registryRecords'

export interface WaybillRow extends TransportRow {
  /** The carrier's side of it. */
  quoteId: number
  quoteCompanyName: string | null
}

export type Waybill = TransportDetail

/** A vehicle that a carrier sends on a waybill, among those of all waybills. */
export interface WaybillVehicle extends Omit<QuoteVehicle, 'vehicleColour'> {
  /** The waybill's number. */
  billCode: string
  vehicleColor: string | null
  startAddress: string | null
  endAddress: string | null
}

/** The empty text filters nothing. */
export interface WaybillVehicleSearch extends PageAsked {
  billCode: string
  vehicleNoLike: string
  startAddress: string
  endAddress: string
  carTypeList: number[]
  dlvyBillStatusList: number[]
}

/** What is settled for one vehicle. */
export interface WaybillSettlementItem {
  id: number
  vehicleNo: string | null
  vehicleColour: DecimalValue | null
  driver: string | null
  phone: string | null
  /** The driver's identity number. */
  cardNumber: string | null
  /** Tons. */
  settleWeight: DecimalValue | null
  weightUnit: string | null
  /** By the contract, in yuan a ton; the empty text for none. */
  quotePrice: DecimalValue | null
  quoteAmount: DecimalValue | null
  settlePrice: DecimalValue | null
  settleAmount: DecimalValue | null
  /** What the truck was paid for waiting. */
  depositFare: DecimalValue | null
  /** With it, a ton and in all. */
  settleTotalPrice: DecimalValue | null
  settleTotalAmount: DecimalValue | null
  settleAttachmentList: AttachmentRecord[] | null
}

/** A freight invoice that the carrier has issued. */
export interface LogisticsInvoice {
  id: number
  /** Its document is asked for by it. */
  invoiceId: number
  invoiceNo: string | null
  invoiceCode: string | null
  invoiceNum: DecimalValue | null
  /** Yuan. */
  invoiceAmount: DecimalValue | null
  invoiceTime: number | null
  remark: string | null
  quoteId: number
  orderCode: string | null
  attachmentIds: DecimalValue | null
  sysAttachment: AttachmentRecord | null
  sysAttachmentList: AttachmentRecord[] | null
  /** Who entered it. */
  creator: string | null
  /** "Y" when its document can be had. */
  showViewBtn: string | null
}
