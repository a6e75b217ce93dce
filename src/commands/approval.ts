import { command } from './client'
import type { ApprovalDecision, ShopAuditFlow } from './approvalRecords'
import type { RecordPage } from './records'

export const audit_operation = command<ApprovalDecision, unknown>('audit_operation')
export const page_shop_flow = command<
  { auditStatus: number; pageNo: number; pageSize: number },
  RecordPage<ShopAuditFlow>
>('page_shop_flow')
