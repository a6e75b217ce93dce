import type { AttachmentRecord, DecimalValue } from './records'

/** A shop as the lists show it. */
export interface ShopRecord {
  id: number
  companyId: number
  companyName: string
  businessScope?: string | null
  attachment: AttachmentRecord | null
  /** The company's role by number. */
  roleType: number
}

export const ATTENTION_OPTION = { open: 0, approved: 1, closed: 2 } as const

type AttentionOption = (typeof ATTENTION_OPTION)[keyof typeof ATTENTION_OPTION]

/** Taxes in percent; the surcharge is one of the value-added tax. */
export interface TaxRateSet {
  addTax: DecimalValue
  personalTax: DecimalValue
  vatSurcharge: DecimalValue
}

/** The taxes of a company that invoices in a natural person's place. */
export interface TaxConfig {
  /** Paid over in the seller's name. */
  payment: TaxRateSet
  /** Kept back from what he gets. */
  withholding: TaxRateSet
}

interface ShopTexts {
  introduction: string | null
  mainBusiness: string | null
  coverage: string | null
  businessScope: string | null
  contacts: string | null
  phone: string | null
}

/** A company's shop. */
export interface ShopInfo extends ShopTexts {
  id: number
  companyId: number
  companyName: string
  attachment: AttachmentRecord | null
  /** The code by which one gets in touch. */
  qrAttachment: AttachmentRecord | null
  /** Who may follow it. */
  attentionOption: AttentionOption | null
  /** How the reader stands to it; his own shop has none. */
  attentionStatus: '已关注' | '未关注' | '关注审核中' | null
  /** A `TaxConfig` as JSON text. */
  taxConfig: string | null
  /** The company's own, in percent. */
  taxRate: number | null
  /** 0 while the paid faith deposit can be asked back. */
  isUnFreeDepose: number | null
}

/** What a company tells of its own shop. */
export interface ShopEntries extends Record<keyof ShopTexts, string> {
  /** The id of the one stored picture. */
  attachmentIds: string
  qrAttachmentIds: string
  attentionOption: AttentionOption
  taxConfig: TaxConfig
}

export interface FollowedShop {
  id: number
  companyName: string
  attachment: AttachmentRecord | null
  businessScope: string | null
  /** Whole days. */
  followTime: number
}

/** What a shop pays for one kind of goods. A price of 0 is not given. */
export interface ReceiptPriceRow {
  id: number
  companyId: number
  breed: string
  spec: string
  /** With the tax. */
  minPrice: DecimalValue
  maxPrice: DecimalValue
  /** What the seller keeps of it. */
  minHomePrice: DecimalValue
  maxHomePrice: DecimalValue
  /** "元/吨" */
  unit: string
  /** 0 the buyer collects, 1 the seller delivers. */
  deliveryType: 0 | 1
  buyerMaterialName: string
  transportCity: string
  /** Percent. */
  taxRate: number
  remark: string | null
}

/** Where its owner has left the pickers of a row. */
export interface ReceiptPricePickers {
  breedDefaultIndex?: [number]
  typeDefaultIndex?: [number]
  taxDefaultIndex?: [number]
  materialDefaultIndex?: [number]
}

/** With the labels of its codes, and whether it is ticked. */
export interface ReceiptPriceToSave extends ReceiptPricePickers, Omit<ReceiptPriceRow, 'id' | 'companyId' | 'deliveryType' | 'taxRate'> {
  id?: number
  deliveryType: 0 | 1 | null
  deliveryTypeName: string
  taxRate: number | null
  taxRateName: string
  isChecked: 0 | 1
}

/** What a carrier asks for a route. */
export interface TransportPriceRow {
  id: number
  /** Province, city and county, joined by "-". */
  startAddress: string
  endAddress: string
  /** The vehicle's type by its id. */
  carType: number
  price: DecimalValue
  remark: string | null
}

/** The region that was chosen last, for either end, and the place of the vehicle's type. */
export interface TransportPricePickers {
  province?: string
  city?: string
  area?: string
  defaultIndex?: [number]
}

export interface TransportPriceToSave extends TransportPricePickers, Omit<TransportPriceRow, 'id' | 'carType'> {
  id?: number
  carType: number | null
  carTypeName: string
  isChecked: 0 | 1
}

/** A table is saved whole: rows without an id are new, those in `deleteIds` were taken out. */
interface SavedTable {
  shopId: string
  deleteIds: number[]
}

export interface ReceiptPriceTable extends SavedTable {
  addReceiptPriceReqDTOList: ReceiptPriceToSave[]
}

export interface TransportPriceTable extends SavedTable {
  addTransportationPriceReqDTOS: TransportPriceToSave[]
}

/** What a seller books to bring, on the terms of one row of a shop's prices. */
export interface SupplyBooking {
  /** The buyer's contact. */
  userId: number
  userName: string
  mobile: string
  createTime: number
  /** The buyer. */
  companyId: string
  companyName: string
  /** The company in whose name a natural person supplies; all empty without one. */
  companyProxyId: number | ''
  companyProxyName: string
  proxyUserId: number | ''
  proxyUserName: string
  proxyUserPhone: string
  deliverySupplyType: 0 | 1
  deliveryType: DecimalValue
  attachmentIds: string
  /** A fraction. */
  taxRate: number
  remark?: string
  itemList: [SupplyBookingItem]
  vehicleInfoDTOS: []
}

export interface SupplyBookingItem {
  amount: string
  baseCinderRetention: ''
  breed: string
  num: string
  weight: string
  deliveryCity: string
  transportCity: string
  spec: string
  sellerMaterialName: string
  buyerMaterialName: string
  price: string
  numUnit: string
  weightUnit: string
  unqualifiedMaterialType: ''
}

/** A company that may supply a buyer in a natural person's place. */
export interface ProxyCompany {
  companyId: number
  companyName: string
}
