// Pick-up bills and delivery bookings, what was shipped on them, and the receipts of what arrived. Times are in milliseconds.
import type { Forfeits, OrderSource, OrderUserType } from './orderRecords'
import type { AttachmentRecord, DecimalValue } from './records'
import type { PageAsked } from './registryRecords'
import type { BillStatus, OrderStatus } from '@/util/statuses'

/** A line of goods, wherever it stands on its way. */
export interface Goods {
  breed: string
  spec: string
  baseCinderRetention: string | null
  unqualifiedMaterialType: string | null
  deliveryCity: string | null
  transportCity: string | null
  numUnit: string | null
  /** "台" and "辆" are weighed on no weighbridge. */
  weightUnit: string | null
}

/** The two sides of an order, the buyer first. */
export interface Traders {
  companyName: string
  mobile: string
  resourceCompanyName: string
  resourceMobile: string
}

// A new bill

/** An order, and what of it is on no bill yet. */
export interface DeliveryApplyOrder extends Traders {
  id: number
  orderCode: string
  orderType: OrderSource
  deliveryType: 0 | 1
  createTime: number | null
  remark: string | null
  orderDeliveryApplyItemVOS: DeliveryApplyItem[]
}

export interface DeliveryApplyItem extends Goods {
  /** The order's line. */
  id: number
  sellerMaterialName: string | null
  buyerMaterialName: string | null
  /** The yard at the end where the goods wait. */
  materialName: string | null
  num: number | null
  weight: number | null
  waitApplyNum: number | null
  waitApplyWeight: number | null
  amt: number | null
}

export interface DeliveryToSave {
  deliveryNum: number
  deliveryWeight: number
  orderId: number
  applyTime: number
  attachmentIds: string
  itemDTOList: DeliveryItemToSave[]
  vehicleInfoDTOS: VehicleToBook[]
}

interface DeliveryItemToSave {
  orderId: number
  orderItemId: number
  breed: string
  spec: string
  num: DecimalValue
  /** With 4 decimals. */
  weight: string
  numUnit: string | null
  weightUnit: string | null
  amt: number
  price: 0
  /** ISO 8601, unlike the bill's own. */
  applyTime: string
  /** "是" or "否"; empty for an order that the buyer entered by hand. */
  weightBack?: string
}

/** What is known of a vehicle and its driver from a registry or a waybill goes with it. */
interface VehicleToBook {
  orderId: number
  orderCode: string
  orderType: OrderSource
  vehicleNo: string
  vehicleColour: string
  driver: string
  phone: string
  idCard: string
  sellerMaterialName: string
  startAddress: string
  buyerMaterialName: string
  endAddress: string
  deliveryTime: number
  num?: string
  weight?: string
  numUnit?: string | null
  weightUnit?: string | null
  /** The waybill's vehicle that comes. */
  dlvyVehicleId?: number
}

// A bill

export interface DeliveryBill {
  id: number
  deliveryNo: string
  orderId: number
  orderCode: string
  orderType: OrderSource
  orderTypeStr: string
  /** 0 the buyer collects, 1 the seller delivers. */
  deliveryType: 0 | 1
  deliveryTypeStr: string
  /** 0 nothing signed for yet, 1 a part, 2 all, 3 void, 4 to be confirmed. */
  deliveryStatus: BillStatus
  applyTime: number | null
  orderBuyerCompanyName: string
  orderSellerCompanyName: string
  /** The plates in one text. */
  vehicleNos: string
  remark: string | null
  /** The order's; 1 locks it. */
  lockStatus: number
  orderStatus: OrderStatus
  /** Only "Y" allows. */
  showCancelBtn: string | null
  showSignBtn: string | null
  showSendGoodsBtn: string | null
  showEditSendGoodsBtn: string | null
  deliveryItemList: DeliveryBillItem[]
  vehicleInfoList: DeliveryVehicle[]
  sysAttachmentList: AttachmentRecord[]
}

/** What the bill names of a line, and what the seller shipped of it by his weighbridge. */
export interface ShippedLine extends Goods {
  id: number
  num: number | null
  weight: number | null
  deliverNum: number | null
  tareWeight: number | null
  grossWeight: number | null
  deliverWeight: number | null
}

export interface DeliveryBillItem extends ShippedLine {
  orderItemId: number
  sellerMaterialName: string | null
  buyerMaterialName: string | null
  /** "是" or "否". */
  weightBack: string | null
  /** Signed for so far. */
  transportNum: number | null
  transportWeight: number | null
}

/** A vehicle of a bill or a receipt, with its driver. */
export interface DeliveryVehicle {
  id: number
  /** The plate, or "无车牌". */
  vehicleNo: string
  /** By its code, or "-". */
  vehicleColour: string | null
  driver: string | null
  phone: string | null
  idCard: string | null
  sellerMaterialName: string | null
  startAddress: string | null
  buyerMaterialName: string | null
  endAddress: string | null
  /** When it is to come. */
  deliveryTime: number | null
  startTime: number | null
  endTime: number | null
  /** Comes from a waybill: another vehicle cannot take its place. */
  isUsed?: boolean | null
  fromBill?: boolean | null
}

interface Ranged {
  /** The days YYYY-MM-DD that were picked, and each by itself; empty without a range. */
  rangeTime: string[] | ''
  beginTime: string
  endTime: string
}

export interface DeliverySearch extends PageAsked, Ranged {
  orderUserType: OrderUserType
  deliveryNo: string
  orderCode: string
  orderSellerCompanyName: string
  orderBuyerCompanyName: string
  /** Empty: all. */
  orderTypeList: number[]
  deliveryStatusList: BillStatus[]
}

// The shipment

export interface BillHead extends Traders {
  orderCode: string
  orderType: OrderSource
  deliveryNo: string
  applyTime: number | null
  vehicleNos: string
  vehicleInfoList: DeliveryVehicle[]
}

/** A bill as the seller ships on it. */
export interface ShipmentInfo extends BillHead {
  deliveryItemList: DeliveryBillItem[]
}

type ShippedFigure = 'deliverNum' | 'tareWeight' | 'grossWeight' | 'deliverWeight'

/** With whatever else came of the line; what was left empty is 0. */
export type ShippedLineToSave<Line extends ShippedLine = ShippedLine> = Omit<Line, ShippedFigure> & Record<ShippedFigure, number>

/** With whatever else came of the vehicle; a time that was left empty is the empty text. */
export type DeliveryVehicleToSave = Omit<DeliveryVehicle, 'startTime' | 'endTime'> & Record<'startTime' | 'endTime', number | ''>

export interface ShipmentToSave {
  /** The bill. */
  id: number
  orderUserType: OrderUserType
  vehicleInfoList: DeliveryVehicleToSave[]
  deliveryItemList: ShippedLineToSave[]
}

// Receipts

/** What of a bill is still to be signed for. */
export interface SignApplyInfo extends BillHead, Pricing {
  orderId: number
  deliveryType: 0 | 1
  unSignApplyItemVOList: SignApplyItem[]
  deliveryItemVOS: ShippedLine[]
}

/** Tells whether goods have a price by weight. */
interface Pricing {
  orderType: OrderSource
  orderWeight: number | null
  /** 1 when an auction offered the goods at a total price. */
  dishType: number | null
}

interface BilledLine extends Goods {
  /** On the bill. */
  deliveryNum: number | null
  deliveryWeight: number | null
  price: number | null
  /** 1 too long, 2 too thin, 3 sealed, 4 of a lesser kind. */
  deductionType: number | null
  deductionTypeStr: string | null
}

export interface SignApplyItem extends BilledLine, Partial<Forfeits> {
  /** The bill's line. */
  id: number
  tareWeight?: number | null
  grossWeight?: number | null
  cinderWeight?: number | null
  weight?: number | null
}

/** A receipt. The seller reads it as what he shipped. */
export interface TransportRecord extends Pricing {
  id: number
  transportNo: string
  deliveryNo: string
  orderId: number
  orderCode: string
  orderTypeStr: string
  orderStatus: OrderStatus
  /** The order's; 1 locks it. */
  lockStatus: number
  transportStatusStr: string
  orderBuyerCompanyName: string
  orderSellerCompanyName: string
  /** The buyer's, then the seller's. */
  mobile: string
  resourceMobile: string
  vehicleNos: string
  /** All that was signed for. */
  weight: number | null
  weightUnit: string | null
  createTime: number | null
  remark: string | null
  /** Only "Y" allows. */
  showEditBtn: string | null
  showCancelBtn: string | null
  transportItemList: TransportItem[]
  deliveryItemVOS: ShippedLine[]
  vehicleInfoList: DeliveryVehicle[]
  sysAttachmentList: AttachmentRecord[]
}

/** A line as it was signed for. */
export interface TransportItem extends BilledLine, Forfeits {
  id: number
  /** 1: goods of a lesser kind that were taken out of the line before them. */
  type: 0 | 1 | null
  num: number | null
  tareWeight: number | null
  grossWeight: number | null
  cinderWeight: number | null
  /** Net. */
  weight: number | null
  /** A number with "JSD" in it names a settlement sheet. */
  settlementNo: string | null
  settlementId: number | null
}

/** A line's figures as the form holds them: numbers, or texts that may be empty. */
type SignedFigures = Record<'num' | 'tareWeight' | 'grossWeight' | 'cinderWeight' | 'weight' | 'price' | keyof Forfeits, DecimalValue>

interface SignedItem extends SignedFigures {
  breed: string
  spec: string
  deductionType: number | '' | null
}

/** Another line than those with a type is the one that lesser kinds were taken out of. */
export interface TransportItemToSave extends SignedItem {
  deliveryItemId: number
  type?: 0 | 1
  sendTime: number
}

interface ReceiptToSave {
  orderUserType: OrderUserType
  num: number
  weight: number
  attachmentIds: string
  vehicleInfoDTOs: DeliveryVehicleToSave[]
  deliveryItemVOS: ShippedLineToSave[]
}

export interface TransportToSave extends ReceiptToSave, Record<keyof Forfeits, number> {
  deliveryId: number
  /** 1: nothing more will come on this bill. */
  complete: 0 | 1
  signTime: number
  tareWeight: number
  grossWeight: number
  cinderWeight: number
  remark: string
  items: TransportItemToSave[]
}

export interface TransportToChange extends ReceiptToSave {
  transportId: number
  items: (SignedItem & { transportItemId: number; type?: 0 | 1 | null })[]
}

export interface TransportSearch extends PageAsked, Ranged {
  orderUserType: OrderUserType
  deliveryNo: string
  orderCode: string
  transportNo: string
  orderSellerCompanyName: string
  orderBuyerCompanyName: string
  beginTimeTransport: string
  endTimeTransport: string
  /** Only the buyer's: `rangeTime` of the days on which the goods were signed for. */
  signRangTime?: string[] | ''
  /** Empty: all. */
  orderTypeList: number[]
  /** 2 signed, 3 void. */
  transportStatusList: number[]
}

/** Where the vehicles of receipts are or were. */
export interface VehicleSearch extends PageAsked {
  userType: 1
  orderCode: string
  transportNo: string
  vehicleNo: string
  rangeTime: number[]
  begBeginTime: number | ''
  begEndTime: number | ''
  arrivalTime: number[]
  endBeginTime: number | ''
  endEndTime: number | ''
}

export interface VehicleTrip {
  orderCode: string
  transportNo: string
  vehicleNo: string
  vehicleColor: string | null
  startAddress: string | null
  endAddress: string | null
  startTime: number | null
  endTime: number | null
}
