// What shippers want moved, and what carriers ask for it.
import type { AttachmentRecord, DecimalValue, RecordPage } from './records'
import type { DriverPhoto, PageAsked, PhotoFiles, VehiclePhoto } from './registryRecords'
import type { DemandStatus, TransportStatus } from '@/util/statuses'

/** The names of a start or of an end. */
type Ends<End extends 'start' | 'end'> = Record<`${End}${'Province' | 'City' | 'County'}`, string>

/** How a load is to be moved. Demand, quote and waybill all carry it. Times are 0 or missing where there are none. */
export interface FreightTerms {
  goodsName: string
  /** When the vehicles are wanted. */
  deliveryTime: number | null
  /** The last day for quotes. */
  endTime: number | null
  startAddress: string
  endAddress: string
  /** How many vehicles. */
  num: DecimalValue | null
  deliveryPerson: string
  deliveryPhone: string
  receivePerson: string
  receivePhone: string
  /** Of `SETTLE_TYPE_OPTIONS`. */
  settleType: number | null
  /** What the goods are worth, in yuan. */
  amount: DecimalValue | null
  carRemark: string
  remark: string | null
  /** 0 a price a ton, 1 one sum for all. */
  competeType: number | null
  /** 0 by road, 1 by water, 2 by rail. */
  transportType: number | null
  /** Who wrote the demand or the waybill; settlements do not tell it. */
  demandPerson?: string | null
  sysAttachmentList: AttachmentRecord[]
}

/** Goods to be moved. Weights in tons. */
export interface FreightItem {
  id: number
  breed: string
  spec: string
  weight: DecimalValue | null
  /** What nobody has been asked to carry yet. */
  waitWeight: DecimalValue | null
  /** The most that the shipper wants to pay: a ton, or for all. */
  price: DecimalValue | null
  /** By how many per cent a quote may exceed it. */
  maxPriceRate: DecimalValue | null
  carType: number | null
  /** Tons that a carrier offers; normally none before he has quoted. */
  transportCapacity?: DecimalValue | null
  sysAttachmentList: AttachmentRecord[]
}

/** Goods, and what a carrier asks for moving them. */
export interface LogisticsQuoteItem extends FreightItem {
  demandItemId: number | null
  transportCapacity: DecimalValue | null
  /** Yuan a ton; none where the sum is one for all. */
  quotePrice: DecimalValue | null
  quoteAmount: DecimalValue | null
}

/** The papers that a carrier shows of a vehicle and its driver. */
export type DispatchPhoto =
  | Extract<VehiclePhoto, 'carHeadPhoto' | 'drivingLicensePhoto' | 'roadTransport'>
  | Extract<DriverPhoto, 'driverLicensePhoto' | 'idCardEmblemPhoto' | 'idCardPersonPhoto' | 'roadTransportPermitPhoto'>

/** A vehicle with its driver. */
interface Crew {
  vehicleNo: string
  driver: string
  phone: string
  /** The driver's identity number. */
  cardNumber: string | null
  carType: number | null
}

/** As the carrier sends it: photos by the ids of their stored files. */
export interface VehicleToDispatch extends Crew, Partial<Record<DispatchPhoto, string>> {
  vehicleColour: string
  /** The vehicle of his registry. */
  vehicleId: number | null
}

export interface QuoteVehicle extends Crew, PhotoFiles<DispatchPhoto> {
  id: number
  vehicleColour: string | null
}

// Demands

/** A carrier who may quote on a directed demand. */
export interface DemandSpecifyCompany {
  companyId: DecimalValue
  companyName: string
  address: string | null
  /** Whom to ask for. */
  operator: string | null
  operatorId?: DecimalValue | null
  operatorMobile?: string | null
  businessScope: string | null
}

export interface LogisticsDemand extends FreightTerms {
  deliveryTime: number
  id: number
  demandCode: string
  /** Of `LOGISTICS_DEMAND_STATUS_OPTIONS`. */
  status: DemandStatus
  /** The shipper. */
  companyName: string
  publishDate: number | null
  /** 0 the shipper's own, 1 under the platform's name. */
  businessType: number | null
  /** 0 only for the carriers that it names, 1 for all. */
  isSpecify: number
  /** Their ids, joined by ",". */
  specifyCompanyIds: string | null
  breed: string
  weight: DecimalValue
  weightUnit: string
  /** What nobody has been asked to carry yet. */
  waitWeight: DecimalValue
  price: DecimalValue | null
  /** Tons that carriers have offered, and those that were accepted. */
  transportCapacity: DecimalValue | null
  confirmTransportCapacity: DecimalValue | null
  /** How many carriers have quoted. */
  quoteNums: number | null
  /** 1 when the user may quote. */
  hasButton: number
  /** Pictures of the goods. */
  attachments: AttachmentRecord[]
}

/** Both ends of the way, with the yards and the region codes. */
export interface DemandPlaces extends Partial<Ends<'start'> & Ends<'end'>> {
  startCode?: string
  endCode?: string
  deliveryMaterialName?: string | null
  transportMaterialName?: string | null
}

/** Quotes on a demand, with what they come to. */
export interface DemandQuoteGroup {
  dlvyQuoteVOList: DemandQuote[]
  /** How many carriers. */
  quoteNum: number | null
  transportCapacity: DecimalValue | null
}

/** A quote as its demand lists it. */
export interface DemandQuote {
  id: number
  quoteCode: string
  quoteCompanyName: string
  /** Of `WAYBILL_STATUS_OPTIONS`. */
  status: TransportStatus | null
  transportCapacity: DecimalValue | null
  vehicleSize: number | null
  itemList: LogisticsQuoteItem[]
  vehicleList: QuoteVehicle[]
}

/** The groups come where they are asked for. */
export interface DemandDetail
  extends
    Omit<LogisticsDemand, 'specifyCompanyIds' | 'breed' | 'weightUnit' | 'waitWeight' | 'price' | 'hasButton' | 'attachments'>,
    DemandPlaces {
  itemList: FreightItem[]
  specifyCompanyList: DemandSpecifyCompany[]
  dlvyDemandQuote?: DemandQuoteGroup | null
  dlvyDemandQuoteWait?: DemandQuoteGroup | null
  dlvyDemandQuoteConfirm?: DemandQuoteGroup | null
}

/** How a load is to be moved, as forms send it. Figures go as they were typed; codes with their labels. */
export interface TermsToSave extends DemandPlaces {
  deliveryTime: number
  goodsName: string
  startAddress: string
  endAddress: string
  num: string
  deliveryPerson: string
  deliveryPhone: string
  receivePerson: string
  receivePhone: string
  settleType: number
  settleTypeName: string
  amount: string
  carRemark: string
  competeType: number
  competeTypeName: string
  transportType: number
  transportTypeName: string
  remark: string
  attachments: StoredPhoto[]
  /** The files' ids, joined by ",". */
  attachmentIds: string
}

export interface DemandToSave extends TermsToSave {
  businessType: number
  businessTypeName: string
  endTime: number
  publishDate: number
  isSpecify: number
  isSpecifyName: string
  carTypeName: string
  memberList: DemandSpecifyCompany[]
  specifyCompanyIds: string
  itemList: [DemandItemToSave]
}

interface DemandItemToSave {
  breed: string
  spec: string
  weight: string
  price: string
  maxPriceRate: string
  carType: number
  attachments: StoredPhoto[]
  attachmentIds: string
  weightUnit: '吨'
}

/** A stored file as a form lists it. */
export interface StoredPhoto {
  id: number
  url: string
}

/** What a carrier asks for moving a demand's goods: its lines go back with his figures. */
export interface QuoteToSave {
  demandId: number
  itemList: QuoteItemToSave[]
  vehicleDTOList: VehicleToDispatch[]
}

export interface QuoteItemToSave extends Omit<LogisticsQuoteItem, 'id' | 'demandItemId'> {
  id: ''
  demandItemId: number
}

/** One answer of the shipper to several quotes. */
export interface QuoteDecision {
  /** 1 accepts them, 0 rejects them. */
  status: 0 | 1
  demandId: string
  /** 1 ends the demand: no quote is accepted after it. */
  isEnd: 0 | 1
  quoteList: { quoteId: number; dlvyVehicleInfoIdList: number[] }[]
  approvalOpinion: string
}

/** Bounds of days in ms; null for none. */
type DayBounds<Day extends string> = Record<`${Day}Begin` | `${Day}End`, number | null>

/** The empty text filters nothing. */
export interface DemandSearch extends PageAsked, DayBounds<'publishDate' | 'endTime'> {
  demandCodeLike: string
  statusList: DemandStatus[]
  businessTypeList: number[]
  type: 0
  billCodeLike: ''
  quoteCompanyNameLike: ''
  publishDate: []
  endTime: []
}

/** What is missing filters nothing. */
export interface FreightMarketFilter extends Partial<Ends<'start'> & Ends<'end'>> {
  breed?: string
  waitWeightStart?: number | null
  waitWeightEnd?: number | null
  competeType?: number
  priceStart?: number | null
  priceEnd?: number | null
  carRemark?: string
}

// What both sides follow from the quote on

/** "Y" offers the action. */
export type TransportFlag =
  | 'showMountedBreach'
  | 'showRevokeBreach'
  | 'showSign'
  | 'showClose'
  | 'showFinish'
  | 'showRevokeFinish'
  | 'showPayBtn'
  | 'showPayConfirm'
  | 'showEditInvoice'
  | 'showConfirmBill'
  | 'showComplainantBtn'

type TransportFlags = Partial<Record<TransportFlag, string | null>>

/** A row in either side's list. */
export interface TransportRow extends TransportFlags {
  id: number
  /** Of `WAYBILL_STATUS_OPTIONS`. */
  status: TransportStatus
  /** "1" when the shipper wrote the waybill himself. */
  isBillCreate: string
  demandCode: string | null
  billCode: string | null
  quoteCode: string
  transportCapacity: DecimalValue | null
  vehicleSize: number | null
  settleWeight: DecimalValue | null
  weightUnit: string
  settleAmount: DecimalValue | null
  createTime: number | null
  endTime: number | null
  startAddress: string | null
  endAddress: string | null
  /** 1 locks it: it can only be read. */
  lockStatus: number | null
}

/** What both sides' details carry. */
export interface TransportDetail extends FreightTerms {
  id: number
  billCode: string | null
  demandCode: string | null
  /** The carrier. */
  quoteCompanyName: string | null
  /** The shipper: the second where the first is missing. */
  companyName: string | null
  billCompanyName: string | null
  quotePerson: string | null
  itemList: LogisticsQuoteItem[]
}

interface TransportSearch extends PageAsked, DayBounds<'createTime' | 'endTime'> {
  billCodeLike: string
  quoteCompanyNameLike: string
  statusList: TransportStatus[]
  /** Missing until the user has chosen. */
  isBillCreateList?: string[]
  type: 0
  createTime: []
  endTime: []
}

export type WaybillSearch = TransportSearch

export interface QuoteSearch extends TransportSearch {
  quoteCodeLike: string
  billCompanyNameLike: string
}

/** The lists of both sides hold their rows one level deeper than others. */
export interface TransportPage<Row> {
  pageInfo: RecordPage<Row> | null
}

// The carrier's side

export interface QuoteRow extends TransportRow {
  billId: number | null
  billCompanyName: string | null
  /** At 1 the invoice goes past the platform. */
  invoiceType: number | null
  invoiceAmount: DecimalValue | null
  payAmount: DecimalValue | null
  /** 1 when the settlement may be changed. */
  showSettleUpdate: number | null
}

/** A dispatched vehicle that has brought its load, with what the contract says. */
export interface VehicleToSettle extends Crew {
  /** The dispatched vehicle. */
  id: number
  vehicleColour: string | null
  quotePrice: DecimalValue | null
  settleWeight: DecimalValue | null
  settleAmount: DecimalValue | null
  depositFare: DecimalValue | null
  weightUnit: string | null
}

export interface LogisticsQuote extends TransportDetail, Pick<TransportFlags, 'showComplainantBtn'> {
  quoteCode: string
  billId: number | null
  vehicleList: QuoteVehicle[]
  /** Of the dispatch that the shipper has to confirm. */
  waitConfirmVehicleList: QuoteVehicle[]
  /** All vehicles, as a change that he has to confirm would leave them. */
  newVehicleList: QuoteVehicle[]
  receiptVehicleList: WaybillReceipt[]
  settleVehicleList: VehicleToSettle[]
}

/** What the weighbridges said of a vehicle's load. Weights in tons; 0 for what has not been reported. */
export interface WaybillReceipt {
  id: number
  vehicleNo: string
  vehicleColour: string | null
  driver: string | null
  idCard: string | null
  phone: string | null
  weight: DecimalValue | null
  /** Net, where it was loaded, and where it was unloaded. */
  deliveryWeight: DecimalValue | null
  transportWeight: DecimalValue | null
  /** Slag that was taken off there. */
  transportCinderWeight: DecimalValue | null
  startTime: number | null
  endTime: number | null
  /** The tickets' ids, joined by ",". */
  attachmentId: string | null
  sysAttachment: AttachmentRecord[]
  /** 0 when the shipper may not send it back. */
  canReject?: number | null
  /** 1 when he has. */
  isReject: number
}

// What carriers have driven

export interface DealRoute extends Ends<'start'>, Ends<'end'> {
  /** Yuan a ton. */
  dlvyPrice: DecimalValue | null
}

export interface DealRouteSearch extends Partial<Ends<'start'> & Ends<'end'>> {
  currentPage: number
  numPerPage: number
  companyName: string
  type: 1
  /** The carrier. */
  customerId: number
}
