/*
 * Sorts an order's files into labelled groups: first one for each list that the sides added, then
 * one for each kind of voucher, in the order of `vouchers`.
 */
import type { OrderAttachDetail } from '@/commands/orderRecords'
import type { AttachmentRecord } from '@/commands/records'

export interface FileGroup {
  label: string
  files: AttachmentRecord[]
  /** Added by the two sides themselves, who may take it away again. */
  removable: boolean
}

const vouchers = [
  ['deliveryAttachList', '提货凭证'],
  ['transportAttachList', '签收凭证'],
  ['invoceAttachList', '发票凭证'],
  ['receiveAttachList', '收款凭证'],
  ['settleAttachList', '结算凭证'],
  ['contractAttachment', '交易合同'],
  ['qualityCheckAttachList', '质检凭证'],
  ['breachAttachList', '违约执行凭证'],
  ['bankAttachList', '付款凭证'],
] as const

export function fileGroups(detail: OrderAttachDetail): FileGroup[] {
  const added = detail.orderAttachList.map((files) => ({ label: '其他凭证', files, removable: true }))
  // A list missing from the reply counts as empty, and the filter below drops empty groups.
  const others = vouchers.map(([field, label]) => ({ label, files: detail[field] ?? [], removable: false }))
  return [...added, ...others].filter(({ files }) => files.length)
}
