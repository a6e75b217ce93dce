// The shipper's side of a transport, and what both sides keep with it.
import type { FreightTerms, QuoteVehicle, StoredPhoto, TermsToSave, TransportDetail, TransportRow, WaybillReceipt } from './freightRecords'
import type { SubType } from './monitoringRecords'
import type { AttachmentRecord, DecimalValue } from './records'
import type { PageAsked } from './registryRecords'

export interface WaybillRow extends TransportRow {
  /** The carrier's side of it. */
  quoteId: number
  quoteCompanyName: string | null
}

export type Waybill = TransportDetail

/** A carrier whom the shipper can write a waybill for, with the person there who usually takes it. */
export interface OwnCarrier {
  carrierCompanyId: number
  carrierCompanyName: string
  carrierUserId: number | null
  carrierUserName: string | null
  carrierUserPhone: string | null
}

export interface OwnCarrierSearch {
  nameExact: string
  /** Companies that may carry. */
  roleTypeList: [0, 5]
  exact: 1
}

/** A waybill as the shipper writes it himself. It is nobody else's to see, and takes no quotes. */
export interface BillToSave extends TermsToSave {
  quoteCompanyId: number | ''
  quoteCompanyName: string
  quoteUserId: number | ''
  quoteUserName: string
  proxyUserPhone: string
  endTime: null
  publishDate: null
  isSpecify: 1
  isSpecifyName: '否'
  specifyCompanyIds: ''
  carTypeName: string
  itemList: [BillItemToSave]
}

interface BillItemToSave {
  breed: string
  spec: string
  weight: string
  carType: number
  transportCapacity: string
  quotePrice: string
  quoteAmount: string
  attachments: StoredPhoto[]
  attachmentIds: string
  weightUnit: '吨'
}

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
  vehicleColour: string | null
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
  settleAttachmentList: AttachmentRecord[]
}

/** The settlement of one vehicle as the carrier enters it, with all that was listed for it. */
export interface SettlementLineToSave extends Partial<
  Omit<WaybillSettlementItem, 'id' | 'settleWeight' | 'settlePrice' | 'settleAmount' | 'depositFare'>
> {
  id: ''
  /** The dispatched vehicle, spelled so, or the line that is changed. */
  vechicleId?: number
  settleItemId?: number
  keyId: string
  vehicleColourName: string
  /** Texts as they were listed or typed, numbers where they followed from other figures. */
  settleWeight: string | number
  settlePrice: string | number
  settleAmount: string
  depositFare: string
}

export interface SettlementToSave {
  quoteId: number
  /** The vouchers' ids, joined by ",". */
  attachmentIds: string
  itemList: SettlementLineToSave[]
}

/** What the shipper reads above what he has to decide on. */
interface ToConfirm extends FreightTerms {
  billCode: string | null
  quoteCompanyName: string | null
}

interface SettledLines {
  dlvySettleItemList: WaybillSettlementItem[]
}

export interface SettlementToConfirm extends ToConfirm, SettledLines {}

export interface SettlementChangeToConfirm extends ToConfirm {
  settleUpdateId: number
  beforeItem: SettledLines | null
  afterItem: SettledLines | null
}

/** Passes or rejects what the other side has sent. */
export interface Verdict {
  status: 0 | 1
  approvalOpinion: string
}

/** A freight invoice that the carrier has issued. */
export interface LogisticsInvoice {
  id: number
  /** Its document is asked for by it. */
  invoiceId: number
  invoiceNo: string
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
  sysAttachmentList: AttachmentRecord[]
  /** Who entered it. */
  creator: string | null
  /** "Y" when its document can be had. */
  showViewBtn: string | null
}

// The parts of a transport's page, the same for both sides

export interface DispatchedVehicle extends QuoteVehicle {
  /** Whether it is monitored, in the server's words, and for whom. */
  suiTanWatch: string | null
  suiTanWatchType: number | null
  /** The order of goods that it drives for; only the shipper's to know. */
  orderCode?: string | null
}

export interface ReceiptGroup {
  dlvyReceiptInfoVOList: WaybillReceipt[]
}

/** Yuan; rates in per cent. The shipper pays what the carrier receives, and each his own service fee. */
export interface WaybillPaymentInfo {
  payAmount?: DecimalValue | null
  paidAmount?: DecimalValue | null
  waitPayAmount?: DecimalValue | null
  receivableAmount?: DecimalValue | null
  receivedAmount?: DecimalValue | null
  waitReceivableAmount?: DecimalValue | null
  billServiceDiscountRate?: DecimalValue | null
  buyerPayServiceAmount?: DecimalValue | null
  buyerPaidServiceFeeAmount?: DecimalValue | null
  buyerWaitPayServiceAmount?: DecimalValue | null
  quoteServiceDiscountRate?: DecimalValue | null
  sellerPayServiceAmount?: DecimalValue | null
  sellerPaidServiceFeeAmount?: DecimalValue | null
  sellerWaitPayServiceFeeAmount?: DecimalValue | null
  /** The bonds of shipper and carrier. */
  performanceBillAmount?: DecimalValue | null
  performanceQuoteAmount?: DecimalValue | null
  /** 1 the shipper has paid his, 2 the carrier, 3 both. */
  performanceStatus?: number | null
  /** What moved, and what is held: the shipper's, then the carrier's. */
  itemList?: WaybillPaymentItem[] | null
  depositItemList?: WaybillPaymentItem[] | null
  receiveItemList?: WaybillPaymentItem[] | null
  receiveDepositItemList?: WaybillPaymentItem[] | null
}

export interface WaybillPaymentItem {
  id: number
  creator: string | null
  receiveTime: number | null
  companyName: string | null
  /** 0 received, 1 paid, 2 frozen, 3 released. */
  paymentType: number | null
  feeType: number | null
  amount: DecimalValue | null
  sysAttachmentList: AttachmentRecord[]
}

export interface WaybillSettlement {
  id: number
  settleCode: string | null
  /** 0 waits for the shipper, 1 agreed, 3 rejected, 4 with a change that waits for him, 9 void. */
  status: number | null
  settleTime: number | null
  settleWeight: DecimalValue | null
  /** Before what the trucks were paid for waiting, that, and both. */
  settleAmount: DecimalValue | null
  depositFare: DecimalValue | null
  settleTotalAmount: DecimalValue | null
  dlvySettleItemList: WaybillSettlementItem[]
}

/** What is to be invoiced, what has been, and the invoices. */
export interface WaybillInvoices {
  settleWeight: DecimalValue | null
  settleAmount: DecimalValue | null
  sumInvoiceNum: DecimalValue | null
  sumInvoiceAmount: DecimalValue | null
  itemList: LogisticsInvoice[]
}

export interface WaybillSettlementChange {
  id: number
  settleCode: string | null
  /** In the server's words. */
  statusStr: string | null
  updateTime: number | null
  beforeSettleWeightSum: DecimalValue | null
  beforeSettleAmountSum: DecimalValue | null
  afterSettleWeightSum: DecimalValue | null
  afterSettleAmountSum: DecimalValue | null
  dlvySettleUpdateItemVOList: { beforeDlvySettleItem: WaybillSettlementItem | null; afterDlvySettleItem: WaybillSettlementItem | null }[]
}

export interface WaybillFiles {
  /** What the sides added. */
  otherAttachList: AttachmentRecord[]
  contractAttach: AttachmentRecord[]
  dlvyAttachList: AttachmentRecord[]
  /** Spelled so. */
  invoceAttachList: AttachmentRecord[]
  payAttachList: AttachmentRecord[]
  settleAttachList: AttachmentRecord[]
}

/** The monitoring of one vehicle for one side. */
export interface VehicleWatchTask {
  id: number
  taskCode: string | null
  /** Who ordered it. */
  companyName: string | null
  creator: string | null
  /** The dispatched vehicle. */
  quoteVehicleId: number
  vehicleNo: string | null
  vehicleColor: string
  carType: number | null
  /** 0 before the way, 1 on it, 2 after it. */
  pushStatus: number | null
  createTime: number | null
  /** For whom. */
  watchCompanyName: string | null
  subType: SubType | null
  /** The fee order that paid for it. */
  subOrderCode: string | null
}
