/*
 * Binds the waybill requests to their server names, for writing a waybill, finishing or revoking
 * it, and reading the parts of its page. Those parts come in twins, `query_bill_*` and
 * `query_quote_*`, with the same request and reply types, so one view can show either side once
 * the right twin is chosen. Lookups go through `question`, changes through `command`.
 */
import { command, question } from './client'
import type { TransportPage, WaybillSearch } from './freightRecords'
import type { BreachDeclaration } from './orderRecords'
import type { PaymentPageInfo } from './paymentRecords'
import type { RecordPage } from './records'
import type {
  BillToSave,
  DispatchedVehicle,
  OwnCarrier,
  OwnCarrierSearch,
  ReceiptGroup,
  VehicleWatchTask,
  Waybill,
  WaybillFiles,
  WaybillInvoices,
  WaybillPaymentInfo,
  WaybillRow,
  WaybillSettlement,
  WaybillSettlementChange,
  WaybillVehicle,
  WaybillVehicleSearch,
} from './waybillRecords'

/** A waybill, or the quote behind it: shipper and carrier have twin commands. */
interface OfTransport {
  /**
   * The waybill's id for the bill twins, the quote's for the quote twins. Both are plain numbers,
   * so the compiler won't notice one given for the other.
   */
  id: number
}

/**
 * `quoteId` is text here, while the quote twins below take the quote's id as a number.
 */
export const confirm_bill = command<{ quoteId: string; status: 0 | 1 }, PaymentPageInfo | null>('confirm_bill')
/**
 * The reply may carry a payment page or null, so success alone doesn't mean that there is
 * something to pay.
 */
export const create_bill = command<BillToSave, PaymentPageInfo | null>('create_bill')
export const create_bill_check = question<object>('create_bill_check')
export const dlvy_finish = command<{ id: number }>('dlvy_finish')
export const dlvy_revoke_finish = command<{ id: number }>('dlvy_revoke_finish')
export const list_my_carrier = question<OwnCarrierSearch, OwnCarrier[]>('list_my_carrier')
/**
 * The breach is tied to the waybill by its `billCode`, not its id, and `revoke_bill_breach` takes
 * the same code to withdraw it.
 */
export const mounted_bill_breach = command<BreachDeclaration & { billCode: string }>('mounted_bill_breach')
export const page_dlvy_bill_list = question<WaybillSearch, TransportPage<WaybillRow> | null>('page_dlvy_bill_list')
/** The vehicles that carriers send on the user's waybills. */
export const page_dlvy_quote_vehicle_list = question<WaybillVehicleSearch, RecordPage<WaybillVehicle> | null>(
  'page_dlvy_quote_vehicle_list',
)
export const query_bill_invoice_detail = question<OfTransport, WaybillInvoices | null>('query_bill_invoice_detail')
export const query_bill_pay_info_detail = question<OfTransport, WaybillPaymentInfo | null>('query_bill_pay_info_detail')
/**
 * Receipts come in groups, each with its own `dlvyReceiptInfoVOList`; a flat list has to be put
 * together from them.
 */
export const query_bill_receipt_detail = question<OfTransport, ReceiptGroup[]>('query_bill_receipt_detail')
export const query_bill_settle_detail = question<OfTransport, WaybillSettlement[]>('query_bill_settle_detail')
export const query_bill_settle_update_detail = question<OfTransport, WaybillSettlementChange[]>('query_bill_settle_update_detail')
export const query_bill_sys_attach_detail = question<OfTransport, WaybillFiles | null>('query_bill_sys_attach_detail')
export const query_bill_vehicle_detail = question<OfTransport, DispatchedVehicle[]>('query_bill_vehicle_detail')
export const query_bill_watch_info = question<OfTransport, VehicleWatchTask[]>('query_bill_watch_info')
export const query_dlvy_bill_detail = question<{ id: number }, Waybill | null>('query_dlvy_bill_detail')
export const query_quote_invoice_detail = question<OfTransport, WaybillInvoices | null>('query_quote_invoice_detail')
export const query_quote_pay_info_detail = question<OfTransport, WaybillPaymentInfo | null>('query_quote_pay_info_detail')
export const query_quote_receipt_detail = question<OfTransport, ReceiptGroup[]>('query_quote_receipt_detail')
export const query_quote_settle_detail = question<OfTransport, WaybillSettlement[]>('query_quote_settle_detail')
export const query_quote_settle_update_detail = question<OfTransport, WaybillSettlementChange[]>('query_quote_settle_update_detail')
export const query_quote_sys_attach_detail = question<OfTransport, WaybillFiles | null>('query_quote_sys_attach_detail')
export const query_quote_vehicle_detail = question<OfTransport, DispatchedVehicle[]>('query_quote_vehicle_detail')
export const query_quote_watch_info = question<OfTransport, VehicleWatchTask[]>('query_quote_watch_info')
/**
 * Takes out one file by its numeric id. `deleteRow` has the literal type 0, so it must be sent and
 * can't be anything else.
 */
export const remove_bill_files = command<OfTransport & { attachmentId: number; deleteRow: 0 }>('remove_bill_files')
export const remove_quote_files = command<OfTransport & { attachmentId: number; deleteRow: 0 }>('remove_quote_files')
/**
 * The key is `billId` here, not the `id` of `dlvy_finish` and its like.
 */
export const revoke_bill = command<{ billId: number }>('revoke_bill')
export const revoke_bill_breach = command<{ billCode: string }>('revoke_bill_breach')
/**
 * Ids go in as one text, unlike the single number that `remove_bill_files` takes.
 */
export const upload_bill_attachmentids = command<OfTransport & { attachmentIds: string }>('upload_bill_attachmentids')
export const upload_quote_attachmentids = command<OfTransport & { attachmentIds: string }>('upload_quote_attachmentids')
