/** A request that the user's company has to approve. */
export interface ShopAuditFlow {
  id: number
  /** 0 a shop wants to be followed, 1 a breach of an order, 2 a deposit to unfreeze, 3 a breach of a waybill. */
  auditType: number
  /** 0 waits, 1 approved, 2 rejected. */
  auditStatus: number
  createTime: number
  flowCompanyName: string
  /** JSON text with the details of the request's kind, or empty. */
  content: string | null
}

export interface ApprovalDecision {
  id: number
  auditStatus: 1 | 2
  auditType: number
}
