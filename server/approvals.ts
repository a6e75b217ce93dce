// What a company has to approve.
import type { ShopAuditFlow } from '../src/commands/approvalRecords'
import { REVIEW } from '../src/util/statuses'
import type { Member } from './accounts'
import { sendToAll } from './inbox'
import { members } from './members'
import type { Party } from './parties'
import { nextId, now } from './records'

interface Approval extends ShopAuditFlow {
  /** Whose approval is asked for. */
  companyId: number
  /** The number of the trade that it is about. */
  code?: string
  /** What comes of it. */
  decide?: (isApproved: boolean, member: Member) => void
}

/** The newest first. */
export const approvals: Approval[] = []

export function askForApproval(request: Pick<Approval, 'companyId' | 'auditType' | 'flowCompanyName' | 'code' | 'decide'>, details: object | null): Approval {
  const approval = { ...request, id: nextId(), auditStatus: REVIEW.open, createTime: now(), content: details && JSON.stringify(details) }
  const place = approvals.findIndex(({ createTime }) => createTime <= approval.createTime)
  approvals.splice(place < 0 ? approvals.length : place, 0, approval)
  return approval
}

/** A breach is approved by who declares it, before the other side pays. */
export function askAboutBreach(
  request: Pick<Approval, 'companyId' | 'auditType' | 'code' | 'decide'>,
  broken: Party,
  { amount, type, reason }: { amount: number; type: string; reason: string },
): void {
  const { name } = broken
  const details = { orderCode: request.code, exeAmount: amount, breachCompanyName: name, breachType: type, breachReson: reason }
  sendToAll({ userId: 0, companyId: request.companyId }, ['审核列表'], {
    msgType: `对${name}的违约申请待我审批`,
    jumpType: 'NEW',
    orderType: -1,
    appJumpUrl: '/pages/Home/auditStarShop',
  })
  askForApproval({ ...request, flowCompanyName: name }, details)
}

export function answer(approval: Approval, isApproved: boolean, member: Member): void {
  approval.decide?.(isApproved, member)
  approval.auditStatus = isApproved ? REVIEW.accepted : REVIEW.rejected
}

/** Whoever asked for it agrees to it. */
export function approve(code: string, { userId }: Party): void {
  answer(
    approvals.find((one) => one.code === code && one.auditStatus === REVIEW.open)!,
    true,
    members.find((member) => member.userId === userId)!,
  )
}

/** What is asked no more. */
export function dropApproval(code: string): void {
  const place = approvals.findIndex((approval) => approval.code === code && approval.auditStatus === REVIEW.open)
  if (place >= 0) approvals.splice(place, 1)
}
