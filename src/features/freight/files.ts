// The files that lie with a transport. Each side knows it by its own record's id, and has commands of its own.
import {
  query_bill_sys_attach_detail,
  query_quote_sys_attach_detail,
  remove_bill_files,
  remove_quote_files,
  upload_bill_attachmentids,
  upload_quote_attachmentids,
} from '@/commands/waybill'
import { SHIPPER, type FreightSide } from '@/util/statuses'

export function transportFiles(id: number, side: FreightSide) {
  const [ask, add, remove] =
    side === SHIPPER
      ? [query_bill_sys_attach_detail, upload_bill_attachmentids, remove_bill_files]
      : [query_quote_sys_attach_detail, upload_quote_attachmentids, remove_quote_files]
  return {
    ask: () => ask({ id }),
    add: (attachmentIds: string) => add({ id, attachmentIds }),
    remove: (attachmentId: number) => remove({ id, attachmentId, deleteRow: 0 }),
  }
}
