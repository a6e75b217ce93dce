/*
 * Types the two calls of the approval list: fetching a page of requests by status, and deciding on
 * one.
 */
import { command, question } from './client'
import type { ApprovalDecision, ShopAuditFlow } from './approvalRecords'
import type { RecordPage } from './records'

export const audit_operation = command<ApprovalDecision, unknown>('audit_operation')
export const page_shop_flow = question<{ auditStatus: number; pageNo: number; pageSize: number }, RecordPage<ShopAuditFlow>>(
  'page_shop_flow',
)
