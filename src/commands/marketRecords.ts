// Sale listings and purchase demands, and the cart, as the server sends them.
import type { AttachmentRecord, DecimalAsSent, DecimalValue, Place } from './records'

export const RESOURCE_TYPE = { listing: 0, demand: 1 } as const

export type ResourceType = (typeof RESOURCE_TYPE)[keyof typeof RESOURCE_TYPE]

/** One record for both sides of the market: a seller's listing or a buyer's demand. */
export interface ResourceRecord {
  id: number
  resourceCode: string
  type: ResourceType
  /** 1 listed or published. */
  status: 0 | 1
  /** 1 expired, whatever the status. */
  disabled: 0 | 1
  /** The owner: the seller of a listing, the buyer of a demand; a natural person has no company. */
  companyId: number | null
  companyName: string
  shopId: number | null
  contacts: string
  phone: string | null
  breed: string
  spec: string
  baseCinderRetention: string | null
  unqualifiedMaterialType: string | null
  /** Listings name the seller's yard and the place of dispatch, demands the buyer's yard and the place of receipt. */
  sellerMaterialName: string | null
  deliveryCity: Place
  buyerMaterialName: string | null
  transportCity: Place
  num: DecimalAsSent | null
  numUnit: string | null
  /** Set when the record counts no pieces. */
  numNull: 1 | null
  weight: DecimalAsSent
  weightUnit: string
  minTradeWeight: DecimalAsSent
  maxTradeWeight: DecimalAsSent
  /** A listing may come without. */
  minTradeWeightUnit: string | null
  /** Sold or bought so far; `num` and `weight` are what is left. */
  lockNum: number
  lockWeight: number
  /** Yuan. */
  price: DecimalValue
  /** Percent. */
  taxRate: number
  /** 0 the buyer collects, 1 the seller delivers. */
  deliveryType: 0 | 1
  deliveryTypeStr: string
  deliveryEndTime: number | null
  transportEndTime: number | null
  /** YYYY-MM-DD */
  startTime: string
  endTime: string
  startTimeStr: string
  endTimeStr: string
  remark: string | null
  attachments: AttachmentRecord[]
  /** HTML, written by the owner. */
  content: string | null
}

/** A record as the public search sends it: the tax rate is a fraction. */
export interface PublicResource extends Omit<ResourceRecord, 'taxRate'> {
  taxRate: DecimalValue
}

interface ResourceFilter {
  type: ResourceType
  status?: 1
  breedList?: string[]
  deliveryCityList?: string[]
  companyName?: string
  /** A part of the breed or of the `spec` text. */
  nameAndSpec?: string
  breed?: string
  minPrice?: DecimalValue
  maxPrice?: DecimalValue
  /** By price: "1" ascending, "0" descending. */
  priceSort?: '' | '0' | '1'
}

export interface ResourceSearch extends ResourceFilter {
  pageNo: number
  pageSize: number
}

export interface MallSearch extends ResourceFilter {
  keyWord?: string
  currentPage?: number
  numPerPage?: number
}

/** Which of the user's own records a list shows. Without a `type` they are listings. */
export interface OwnResourceSearch {
  type?: typeof RESOURCE_TYPE.demand
  status: 0 | 1 | ''
  /** Expired records have no other status. */
  disabled: 1 | ''
  resourceCode: string
  breed: string
  spec: string
  /** The first and the last day of `startTime`, in all three. */
  rangeTime: string[]
  startTime: string
  endTime: string
  currentPage: number
  numPerPage: number
}

interface WrittenFields {
  breed: string
  spec: string
  baseCinderRetention: string
  unqualifiedMaterialType: string
  num: string
  numUnit: string
  weight: string
  weightUnit: string
  minTradeWeight: string
  maxTradeWeight: string
  minTradeWeightUnit?: string | null
  price: string
  deliveryType: 0 | 1
  deliveryTypeName: string
  /** YYYY-MM-DD; what came without one can change its price. */
  deliveryEndTime?: string
  transportEndTime?: string
  /** Percent. */
  taxRate: string
  remark?: string | null
  /** The ids of the pictures, joined with ",". */
  attachments: string
}

/** A listing or a demand as its owner writes it, laid over the record that it changes or repeats. */
export type WrittenResource = WrittenFields & Omit<Partial<ResourceRecord>, keyof WrittenFields>

/** What is published together. */
export interface WrittenSet {
  type: ResourceType
  /** YYYY-MM-DD; what came without them can change its price. */
  startTime?: string
  endTime?: string
  item: WrittenResource[]
}

/** The agreement by which a buyer company invoices in place of a natural person. */
export interface ReverseInvoiceSignInfo {
  /** 0 none yet, 1 being signed, 2 signed. */
  signStatus: number
  buzId: number
  buzNo: string
  /** What the person agrees to with each supply. */
  msg: string
}

/** The record as it was read, and what is bought of it or supplied against it. */
export interface ResourceDeal extends ResourceRecord {
  saleWeight: string
  /** Empty when no pieces are counted. */
  saleNum: string
  currentNumUnit: string
  currentWeightUnit: string
  amount: number
  orderUserType: 1 | null
}

/** A listing in the cart. */
export interface CartItem extends Omit<ResourceRecord, 'id' | 'status'> {
  /** Of the line, not of the listing. */
  id: number
  /** 0 while the listing can be bought. */
  status: number
  /** The seller's. */
  mobile: string | null
}

/** What the cart holds of one seller. */
export interface CartGroup {
  companyName: string
  item: CartItem[]
}

/** What is ordered of a line of the cart. */
export interface CartOrder extends Pick<CartItem, 'id' | 'companyId' | 'companyName' | 'mobile'> {
  amount: number
  num: string
  weight: string
  buyerMaterialName: string
  transportCity: string
}
