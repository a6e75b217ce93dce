// Orders, as the server sends them to both sides. Amounts are in yuan, times in milliseconds.
import type { AttachmentRecord, DecimalValue } from './records'
import type { sourceEnum } from '@/util/orderTables'
import type { BillStatus, BUYER, OrderStatus, SELLER } from '@/util/statuses'

/** Who reads an order. */
export type OrderUserType = typeof BUYER | typeof SELLER

export type OrderSource = (typeof sourceEnum)[keyof typeof sourceEnum]

/** What the server allows the user to do with an order now. */
export type OrderButtonFlag =
  | 'showConfirm'
  | 'showDelivery'
  | 'showDeliveryCompute'
  | 'showSettleBth'
  | 'showInvoice'
  | 'showEditInvoice'
  | 'showUploadQualityCheck'
  | 'showClose'
  | 'showStartPay'
  | 'showStartPaySeller'
  | 'showPayConfirm'
  | 'showPayConfirmSeller'
  | 'showBlockPayBack'
  | 'showMountedBreach'
  | 'showRevokeBreach'
  | 'showRevokeOrder'
  | 'showOrderUploadRevoke'
  | 'showOrderUploadConfirm'

/** Only "Y" allows. */
export type OrderButtonFlags = Partial<Record<OrderButtonFlag, string | null>>

/** An order in the lists. */
export interface OrderRecord extends OrderButtonFlags {
  orderId: number
  orderCode: string
  orderType: OrderSource
  orderStatus: OrderStatus
  /** 1 and 2 lock the order against changes. */
  lockStatus: number
  createTime: number
  orderBuyerCompanyName: string
  orderSellerCompanyName: string
  /** Tons. */
  orderWeight: number
  /** The goods' amount. */
  sumAmt: number
  /** To be paid in all, and paid so far. */
  orderAmount?: DecimalValue | null
  payAmount?: DecimalValue | null
  /** 0 the buyer collects, 1 the seller delivers. */
  deliveryType: 0 | 1
  /** At 1 the order is not invoiced from the list. */
  invoiceType: number
  /** 0 not invoiced, 1 the rest is paid at once, 2 the buyer checks the invoice. */
  invoiceStatus: number
  /** 1 when the buyer invoices and withholds the tax. */
  invoiceReverseFlag: 0 | 1
  /** 1 when payment may start before the settlement. */
  businessProcessType: number
  /** The seller's user; negative when an order entered by hand names a seller without an account. */
  resourceUserId: number
  /** The user's own company on the order. */
  ownCompanyId: number
  /** The company that entered the settlement; 0 without one, null for a natural person, who has none. */
  settleCompanyId: number | null
  contractAttachmentId: number | null
}

/** An order in full. */
export interface OrderAO {
  orderCode: string
  createTime: number
  orderType: OrderSource
  orderStatus: OrderStatus
  /** The buyer, then the seller. */
  companyName: string
  mobile: string
  resourceCompanyName: string
  resourceMobile: string
  buyerCompanySysAttachment: AttachmentRecord | null
  sellerCompanySysAttachment: AttachmentRecord | null
  deliveryType: 0 | 1
  /** Percent. */
  taxRate: number
  remark: string | null
  auctionSessionCode: string | null
  auctionSessionId: number | null
  weight: number
  sumAmt: number
  orderItemAOList: OrderItem[]
  contractAttachmentList: AttachmentRecord[]
  qualityCheckAttachList: AttachmentRecord[]
}

/** A line of goods. */
export interface OrderItem {
  id: number
  breed: string
  spec: string
  baseCinderRetention: string | null
  unqualifiedMaterialType: string | null
  deliveryEndTime: number | null
  transportEndTime: number | null
  sellerMaterialName: string | null
  deliveryCity: string | null
  buyerMaterialName: string | null
  transportCity: string | null
  num: number | null
  numUnit: string | null
  weight: number
  weightUnit: string
  price: number
  amount: number
}

/** One page of the user's orders on one side. */
export interface OrderSearch {
  orderUserType: OrderUserType
  orderCode: string
  orderBuyerCompanyName: string
  orderSellerCompanyName: string
  /** The starts of the first and of the last day; the last one counts whole. */
  beginTime: number | null
  endTime: number | null
  /** The same days as YYYY-MM-DD; empty without a range. */
  rangeTime: string[]
  /** Empty: from every source. */
  orderTypeList: OrderSource[]
  orderStatusList: OrderStatus[]
  pageNo: number
  pageSize: number
}

/** Asks for one order as one side reads it. */
export interface OrderQuery {
  orderId: number
  orderUserType: OrderUserType
}

/** Acts on an order for one side. */
export interface OrderAction {
  id: number
  orderUserType: OrderUserType
}

/** What a confirmed order asks of the user. */
export interface OrderConfirmed {
  /** The order's code. */
  column1: string
  /** The bond due, in fen. */
  column2: number | null
}

/** An order's pick-up bills, and what came of them. */
export interface OrderDeliveryDetail {
  /** Applied for in all. */
  orderTransportWeight: number | null
  /** Shipped as the seller reads it, signed for as the buyer does. */
  orderSignWeight: number | null
  orderDeliveryList: OrderDelivery[]
}

export interface OrderDelivery {
  deliveryNo: string
  deliveryStatus: BillStatus
  orderDeliveryItemList: OrderDeliveryItem[]
}

export interface OrderDeliveryItem extends Forfeits {
  breed: string
  spec: string
  deliveryCity: string | null
  transportCity: string | null
  baseCinderRetention: string | null
  unqualifiedMaterialType: string | null
  /** Applied for. */
  deliveryNum: number | null
  deliveryWeight: number | null
  /** Shipped or signed for. */
  num: number | null
  weight: number | null
  numUnit: string | null
  weightUnit: string
  tareWeight: number | null
  grossWeight: number | null
  cinderWeight: number | null
  price: number | null
}

/** Taken off for material that is too long, too thin, sealed, or bad otherwise. */
export interface Forfeits {
  oveForfeit: number | null
  thiForfeit: number | null
  obtForfeit: number | null
  othForfeit: number | null
}

/** An order's money. */
export interface OrderReceiveApplyDetail {
  buyerAccount: {
    payGoodsAmount: number | null
    paidFinalAmount: number | null
    payServiceFeeAmount: number | null
    paidServiceFeeAmount: number | null
  } | null
  sellerAccount: {
    receivableGoodsAmount: number | null
    receivedFinalAmount: number | null
    payServiceFeeAmount: number | null
    paidServiceFeeAmount: number | null
  } | null
  /** Percent. */
  buyerServiceDiscountRate: number | null
  sellerServiceDiscountRate: number | null
  /** The buyer's bond, and the seller's. */
  performanceAmount: number | null
  performanceSellerAmount: number | null
  /** Who has paid his bond: 1 the buyer, 2 the seller, 3 both. */
  performanceStatus: number | null
  /** "Y" when the side may confirm a payment. */
  showPayConfirm: string | null
  showPayConfirmSeller: string | null
  /** What moved of the goods' money. */
  buyerPaymentItemList: OrderPaymentItem[]
  sellerPaymentItemList: OrderPaymentItem[]
  /** What is held for the order. */
  buyerDepositItemList: OrderPaymentItem[]
  sellerDepositItemList: OrderPaymentItem[]
}

export interface OrderPaymentItem {
  paymentId: number
  creator: string
  receiveTime: number | null
  /** 0 received, 1 paid, 2 frozen, 3 released. */
  paymentType: number
  feeType: number
  amount: number
  sysAttachmentList: AttachmentRecord[]
  /** "Y" while a deposit can be withdrawn. */
  showPayCancel: string | null
}

export interface OrderSettlementDetail {
  orderSettleWeight: number | null
  orderSettleAmount: number | null
  /** 1 when the buyer invoices and withholds the tax. */
  invoiceReverseFlag: number | null
  /** A fraction. */
  taxRate: DecimalValue | null
  orderSettleAOList: SettlementSheet[]
}

export interface SettlementSheet {
  settlementNo: string
  /** 0 waits for the other side, 2 is void. */
  status: number
  orderSettlementItemAOList: SettlementItem[]
}

export interface SettlementItem extends Forfeits, WithheldTaxes {
  breed: string
  spec: string
  baseCinderRetention: string | null
  unqualifiedMaterialType: string | null
  carNum: string | null
  tareWeight: number | null
  grossWeight: number | null
  cinderWeight: number | null
  weightUnit: string
  settleWeight: number
  settlePrice: number
  settleAmount: number
}

/** How the taxes of a natural person's sale are settled by the company that buys. */
export interface WithheldTaxes {
  /** What reaches the seller. */
  handAmount: number | null
  exclusiveTaxAmount: number | null
  /** Withheld: value-added tax, income tax, surtaxes, all. */
  vatPaid: number | null
  incomeTaxPaid: number | null
  surTaxPaid: number | null
  totalTaxPaid: number | null
  /** The same, paid over in the seller's name. */
  unVatPaid: number | null
  unIncomeTaxPaid: number | null
  unSurTaxPaid: number | null
  unTotalTaxPaid: number | null
  /** The goods' money after the taxes. */
  settlementPayment: number | null
}

export interface OrderInvoiceDetail {
  sumInvoiceNum: number | null
  sumInvoiceAmount: number | null
  orderInvoiceDetailList: GoodsInvoice[]
}

export interface GoodsInvoice {
  invoiceId: number
  invoiceNo: string
  invoiceCode: string | null
  invoiceTime: number | null
  invoiceNum: number | null
  /** Read with as many decimals as the server writes. */
  invoiceAmount: string | null
  status: number
  /** "Y" when the invoice's document can be had. */
  showViewBtn: string | null
  sysAttachmentList: AttachmentRecord[]
}

/** Every file of an order, by where it came from. */
export interface OrderAttachDetail {
  /** What the two sides added, a list for each time. */
  orderAttachList: AttachmentRecord[][]
  deliveryAttachList?: AttachmentRecord[] | null
  transportAttachList?: AttachmentRecord[] | null
  invoceAttachList?: AttachmentRecord[] | null
  receiveAttachList?: AttachmentRecord[] | null
  settleAttachList?: AttachmentRecord[] | null
  contractAttachment?: AttachmentRecord[] | null
  qualityCheckAttachList?: AttachmentRecord[] | null
  breachAttachList?: AttachmentRecord[] | null
  bankAttachList?: AttachmentRecord[] | null
}

/** A vehicle that a pick-up bill or a delivery booking of the order names. */
export interface OrderVehicleRecord {
  id: number
  orderCode: string
  deliveryNo: string
  vehicleNo: string
  vehicleColour: string | null
  startAddress: string | null
  endAddress: string | null
  startTime: number | null
  endTime: number | null
}

/** A change that one side asked for in a settlement. */
export interface OrderChangeRecord {
  settlementNo: string
  /** 0 waits for the other side, 2 was rejected. */
  status: number
  orderChangesItemList: OrderChangeItem[]
}

export interface OrderChangeItem {
  deliveryCity: string | null
  breed: string
  spec: string
  baseCinderRetention: string | null
  unqualifiedMaterialType: string | null
  weight: number
  weightUnit: string
  price: number
  amount: number
  breedChange: string
  specChange: string
  baseCinderRetentionChange: string | null
  unqualifiedMaterialTypeChange: string | null
  weightChange: number
  weightUnitChange: string
  priceChange: number
  amountChange: number
}

/** Who did what to an order, an auction or a waybill. */
export interface OperationLogEntry {
  userName: string
  lastAccess: number | null
  businessName: string
  result: string
}

/** An order entered by hand. The user's own side goes without name and number. */
export interface ManualOrderContract {
  /** ISO 8601 to the second, with the offset. */
  createTime: string
  attachmentIds: string
  itemList: ManualOrderItem[]
  remark: string
  /** The seller, then the buyer. */
  resourceCompany: string
  resourceMobile: string
  companyName: string
  mobile: string
  /** A fraction. */
  taxRate: number
  deliveryType: 0 | 1
  sumAmt: number
  weight: number
  sumNum: number
}

/** The new order's code and id. */
export interface OrderCreated {
  code: string
  buzId: number
}

/** A line of goods, every value as it was typed. */
export type ManualOrderItem = Record<
  | 'breed'
  | 'spec'
  | 'baseCinderRetention'
  | 'unqualifiedMaterialType'
  | 'sellerMaterialName'
  | 'deliveryCity'
  | 'buyerMaterialName'
  | 'transportCity'
  | 'num'
  | 'numUnit'
  | 'weight'
  | 'weightUnit'
  | 'price'
  | 'amount',
  string
>

/** A complaint against the other side of an order or a waybill. */
export interface Complaint {
  businessId: number
  /** 0 an order, 1 a waybill. */
  businessType: 0 | 1
  /** The user's side: of a waybill 0 the shipper, 1 the carrier. */
  webType: 0 | 1
  complainantContent: string
  attachmentIds: string
}

/** Says that the other side broke the deal. */
export interface BreachDeclaration {
  breachReson: string
  breachType: number
  attachIds: string
}

/** How many orders of one side stand where, and how many pick-ups wait for the buyer. */
export interface OrderCounters {
  totalNum: number
  waitNum: number
  unsignedNum: number
  exeNum: number
  settleNum: number
  waitInvoice: number
  completeNum: number
  failNum: number
  waitDeliveryNum: number
}
