// What a company has to approve.
import type { ShopAuditFlow } from '../src/commands/approvalRecords'
import { nextId, now } from './records'

interface Approval extends ShopAuditFlow {
  /** Whose approval is asked for. */
  companyId: number
  /** The order that it is about. */
  orderId?: number
}

/** The newest first. */
export const approvals: Approval[] = []

export function askForApproval(
  request: Pick<Approval, 'companyId' | 'auditType' | 'flowCompanyName' | 'orderId'>,
  details: object | null,
): Approval {
  const approval = { ...request, id: nextId(), auditStatus: 0, createTime: now(), content: details && JSON.stringify(details) }
  const place = approvals.findIndex(({ createTime }) => createTime <= approval.createTime)
  approvals.splice(place < 0 ? approvals.length : place, 0, approval)
  return approval
}

/** What is asked no more. */
export function dropApproval(orderId: number): void {
  const place = approvals.findIndex((approval) => approval.orderId === orderId && approval.auditStatus === 0)
  if (place >= 0) approvals.splice(place, 1)
}
