/*
 * Binds the calls on orders to their data and replies: entering an order by hand, confirming or
 * closing it, its files and contract, and the details shown for it. Most reads name the order and
 * the side that reads it, because the server answers buyer and seller differently. An uploaded
 * contract passes between the sides: one uploads it, the other reads it with
 * `query_order_detail_upload_confirm` and then agrees or refuses. No state is held here.
 */
import { command, question } from './client'
import type {
  BreachDeclaration,
  Complaint,
  ManualOrderContract,
  OperationLogEntry,
  OrderAction,
  OrderAO,
  OrderAttachDetail,
  OrderChangeRecord,
  OrderConfirmed,
  OrderCounters,
  OrderCreated,
  OrderDeliveryDetail,
  OrderInvoiceDetail,
  OrderQuery,
  OrderReceiveApplyDetail,
  OrderRecord,
  OrderSearch,
  OrderSettlementDetail,
  OrderUserType,
  OrderVehicleRecord,
} from './orderRecords'
import type { RecordPage } from './records'

/**
 * An action names the order as `id`, while `OrderQuery` calls it `orderId`, so one object can't
 * serve both.
 */
export const close_order = command<OrderAction>('close_order')
export const close_wait_sign_order = command<OrderAction>('close_wait_sign_order')
/**
 * The Chinese words, "pass" and "reject", are themselves the values sent and must not be
 * translated. The bond in the reply is in fen, unlike an order's other amounts: 5000 means 50
 * yuan.
 */
export const confirm_order = command<{ id: number; status: '通过' | '驳回' }, OrderConfirmed | null>('confirm_order')
export const mounted_order_breach = command<BreachDeclaration & { orderId: number }>('mounted_order_breach')
export const order_change = question<OrderQuery, { orderChangeItemVOList: OrderChangeRecord[] } | null>('order_change')
export const order_finish_delivery = command<OrderAction>('order_finish_delivery')
/** Adds stored files to an order; their ids are joined with ",". */
export const order_upload_files = command<{ id: number; attachmentIds: string }>('order_upload_files')
/**
 * `endTime` is the start of the last day, so a search of a single day has `beginTime` equal to
 * `endTime`.
 */
export const page_order = question<OrderSearch, RecordPage<OrderRecord>>('page_order')
/**
 * `orderSignWeight` changes its meaning with the side asked for, so a reply read for the seller
 * can't be shown to the buyer.
 */
export const query_delivery_detail = question<OrderQuery, OrderDeliveryDetail | null>('query_delivery_detail')
export const query_invoice_detail = question<OrderQuery, OrderInvoiceDetail | null>('query_invoice_detail')
export const query_order_detail = question<OrderQuery, { orderAO: OrderAO | null } | null>('query_order_detail')
/** With the contract that the other side uploaded. */
export const query_order_detail_upload_confirm = question<OrderQuery, { orderAO: OrderAO | null } | null>(
  'query_order_detail_upload_confirm',
)
export const query_receive_apply_detail = question<OrderQuery, OrderReceiveApplyDetail | null>('query_receive_apply_detail')
export const query_settlement_detail = question<OrderQuery, OrderSettlementDetail | null>('query_settlement_detail')
export const query_sum_num_Info = question<{ orderUserType: number }, OrderCounters>('query_sum_num_Info')
/**
 * Asked either for one side or, with `onlyOrder`, without a side. Apart from `orderAttachList`,
 * any list in the reply may be absent or null.
 */
export const query_sys_attach_detail = question<OrderQuery | { orderId: number; onlyOrder: true }, OrderAttachDetail | null>(
  'query_sys_attach_detail',
)
/** Of an order, an auction session or a waybill, by its code. */
export const query_sys_record_log_detail = question<
  { orderCode: string; orderUserType?: OrderUserType },
  { sysRecordLogList: OperationLogEntry[] } | null
>('query_sys_record_log_detail')
export const query_vehicle_info = question<OrderQuery, OrderVehicleRecord[] | null>('query_vehicle_info')
export const refuse_order = command<OrderAction>('refuse_order')
/**
 * Takes a single file, where the upload takes joined ids: removing three files needs three calls.
 */
export const remove_order_files = command<{ id: number; attachmentId: number }>('remove_order_files')
export const revoke_order_breach = command<{ orderId: number }>('revoke_order_breach')
export const save_complainant_records = command<Complaint>('save_complainant_records')
/** The buyer's order entered by hand, then the seller's. */
export const save_contract = command<ManualOrderContract, OrderCreated | null>('save_contract')
export const save_sale_contract = command<ManualOrderContract, OrderCreated | null>('save_sale_contract')
export const upload_order_contract_attachment = command<{ id: number; contractAttachmentId: number }>('upload_order_contract_attachment')
/** 0 agrees to the contract that the other side uploaded, 1 refuses it. */
export const upload_order_contract_confirm = command<{ id: number; status: 0 | 1 }>('upload_order_contract_confirm')
export const upload_order_contract_revoke = command<{ id: number }>('upload_order_contract_revoke')
/** Replaces the pictures; the empty text clears them. */
export const upload_order_quality_check_attachment = command<{ id: number; attachmentIds: string }>('upload_order_quality_check_attachment')
