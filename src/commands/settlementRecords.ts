// Settlements of an order's goods. The tax rate is a fraction here, amounts are in yuan, times in milliseconds.
import type { Forfeits, OrderSource, OrderUserType, SettlementItem, WithheldTaxes } from './orderRecords'
import type { AttachmentRecord, DecimalValue } from './records'

interface SettledOrder {
  orderId: number
  orderCode: string
  orderType: OrderSource
  /** The buyer, then the seller. */
  companyName: string | null
  mobile: string | null
  resourceCompanyName: string | null
  resourceMobile: string | null
  taxRate: DecimalValue | null
  /** 1 when the buyer invoices and withholds the taxes. */
  invoiceReverseFlag?: number | null
  remark: string | null
}

/** What decides how the figures of a sheet hang together. */
export interface SettleTerms extends SettledOrder {
  /** Percent points on top of the usual surcharge. */
  cityTax: DecimalValue | null
  /** 1 fixes the price. */
  dishType: number | null
  buyerShopId: number | null
  settlementApplyId: number | null
  settleNo: string | null
}

interface SettledGoods extends Forfeits {
  id: number
  /** 1: goods of a lesser kind, which have neither cinder nor forfeits. */
  type: number | null
  breed: string
  spec: string
  baseCinderRetention: string | null
  unqualifiedMaterialType: string | null
  carNum: string | null
  startDeliveryTime: number | null
  deliveriedTime: number | null
  tareWeight: DecimalValue | null
  grossWeight: DecimalValue | null
  cinderWeight: DecimalValue | null
  deductionType: number | null
  deductionTypeStr: string | null
}

/** Signed for, and still to be settled. */
export interface TransportItem extends SettledGoods {
  num: DecimalValue | null
  numUnit: string | null
  weight: DecimalValue
  weightUnit: string
  price: DecimalValue
}

export interface WaitSettle extends SettleTerms {
  createTime: number | null
  transportItemList: TransportItem[]
}

/** A line of a sheet that can be changed. */
export interface SheetItem extends SettledGoods, WithheldTaxes {
  transportItemId: number
  transportNum: DecimalValue | null
  transportNumUnit: string | null
  transportWeight: DecimalValue | null
  transportWeightUnit: string
  weightUnit: string
  settleWeight: DecimalValue
  settleWeightUnit: string
  settlePrice: DecimalValue
  settleAmount: DecimalValue
}

export interface SheetToChange extends SettleTerms {
  settlementNo: string
  settleTime: number | null
  /** In all. */
  amount: DecimalValue
  weight: DecimalValue
  sysAttachmentList: AttachmentRecord[]
  settleDetailVOList: SheetItem[]
}

/** A line as it is settled: what was loaded, with what was entered over it. */
export type SettleEntry = Record<string, unknown> & { transportItemId: number; weight: string; price: string; amount: string }

export interface SettlementOrder {
  settleTime: number
  orderId: number
  settlementApplyId: number | null
  attachmentIds: string
  itemDTOS: SettleEntry[]
  /** 1 when the lines were merged. */
  isMerge: 0 | 1
}

export interface SettlementUpdate extends Omit<SettlementOrder, 'settleTime' | 'isMerge'> {
  /** ISO 8601, in UTC. */
  settleTime: string
}

export interface SettlementDecision {
  /** 0 agrees, 1 rejects. */
  status: 0 | 1
  id: number
  approvalOpinion: string
}

/** A settled line as it is read. */
export interface SettledLine extends SettlementItem {
  type?: number | null
  settleWeightUnit: string
}

/** A sheet that waits for the other side, or a change of one. */
export interface SettlementConfirmation extends SettledOrder {
  settleTime: number | null
  weight: DecimalValue | null
  amount: DecimalValue | null
  settlementApplyId: number | null
  waitConfirmList: SettledLine[]
  sysAttachmentList: AttachmentRecord[]
  waitUpdateConfirmVO: {
    beforeWeight: DecimalValue | null
    beforeAmount: DecimalValue | null
    beforeSettleList: SettledLine[]
    beforeAttachList: AttachmentRecord[]
    afterWeight: DecimalValue | null
    afterAmount: DecimalValue | null
    afterSettleList: SettledLine[]
    afterAttachList: AttachmentRecord[]
  } | null
}

export interface SettleDetail extends SettledOrder {
  settlementNo: string
  settleTime: number | null
  settleDetailVOList: SettledLine[]
  sysAttachmentList: AttachmentRecord[]
}

/** A sheet in the lists. */
export interface SettlementRow {
  id: number
  settlementApplyId: number
  orderCode: string
  settlementNo: string
  orderType: OrderSource
  orderBuyerCompanyName: string
  orderSellerCompanyName: string
  settleTime: number | null
  /** Its lines can be asked for. */
  pageSettleDetailVO: object | null
  /** "Y" when it can be changed. */
  showUpdateSettle: string | null
  lockStatus: number
}

export interface SettlementSearch {
  orderCode: string
  settlementNo: string
  orderSellerCompanyName: string
  orderBuyerCompanyName: string
  rangeTime: string[] | ''
  /** YYYY-MM-DD */
  beginTime: string
  endTime: string
  orderTypeList: OrderSource[]
  userType: OrderUserType
  pageNo: number
  pageSize: number
}
