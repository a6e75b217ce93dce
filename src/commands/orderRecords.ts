// Orders, as the server sends them to both sides.
import type { AttachmentRecord } from './records'

/** Where an order came from. */
export const ORDER_SOURCE = {
  listing: 0,
  demand: 1,
  buyer: 2,
  seller: 3,
  booking: 4,
  auction: 5,
  reverseAuction: 6,
  logistics: 10,
} as const

export type OrderSource = (typeof ORDER_SOURCE)[keyof typeof ORDER_SOURCE]

/** An order in the lists. */
export interface OrderRecord {
  orderId: number
  orderCode: string
  orderType: OrderSource
  orderStatus: number
  /** 1 and 2 lock the order against changes. */
  lockStatus: number
  createTime: number
  orderBuyerCompanyName: string
  orderSellerCompanyName: string
  orderWeight: number
  /** The goods' amount, in yuan as all amounts here. */
  sumAmt: number
  /** To be paid in all, and paid so far. */
  orderAmount: number
  payAmount: number
  /** 0 the buyer collects, 1 the seller delivers. */
  deliveryType: 0 | 1
  invoiceType: number
  invoiceStatus: number
  /** 1 when the buyer invoices and withholds the tax. */
  invoiceReverseFlag: 0 | 1
  /** 1 when payment may start before the settlement. */
  businessProcessType: number
  resourceUserId: number
  ownCompanyId: number
  settleCompanyId: number
  contractAttachmentId: number | null
}

/** An order in full. */
export interface OrderAO {
  orderCode: string
  createTime: number
  orderType: OrderSource
  orderStatus: number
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
