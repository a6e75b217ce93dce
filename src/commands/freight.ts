/*
 * Ties the names of the freight calls to the types of what they send and get back, from a
 * shipper's demand through carriers' quotes to vehicles and receipts. What reads goes through
 * `question`, what changes something through `command`. Ids link the steps: a quote is saved under
 * its demand's id, and contracts and vehicles then go by the quote's id. Nothing is kept here
 * between calls.
 */
import type { Dispatch, DispatchAnswer, ReceiptReport } from './carriageRecords'
import { command, question } from './client'
import type {
  DealRoute,
  DealRouteSearch,
  DemandDetail,
  DemandSearch,
  DemandToSave,
  LogisticsDemand,
  LogisticsQuote,
  QuoteDecision,
  QuoteRow,
  QuoteSearch,
  QuoteToSave,
  TransportPage,
} from './freightRecords'
import type { PaymentPageInfo } from './paymentRecords'
import type { RecordPage } from './records'

export const font_dlvy_bill_line_page = question<DealRouteSearch, RecordPage<DealRoute> | null>('font_dlvy_bill_line_page')
/**
 * Takes the same form as `save_dlvy_demand_apply` plus the `id`, so a change sends all required
 * fields again, not just the altered ones.
 */
export const modify_dlvy_demand_apply = command<DemandToSave & { id: number }, PaymentPageInfo | null>('modify_dlvy_demand_apply')
export const page_dlvy_demand_apply_list = question<DemandSearch, RecordPage<LogisticsDemand> | null>('page_dlvy_demand_apply_list')
export const publish_dlvy_demand_apply = command<{ id: number }, PaymentPageInfo | null>('publish_dlvy_demand_apply')
/** With `isQuote` 1 its quotes come along, which only the shipper reads. */
export const query_dlvy_demand_detail = question<{ id: number; isQuote: 0 | 1 }, DemandDetail | null>('query_dlvy_demand_detail')
export const revoke_dlvy_demand_apply = command<{ id: number }>('revoke_dlvy_demand_apply')
export const save_dlvy_demand_apply = command<DemandToSave, PaymentPageInfo | null>('save_dlvy_demand_apply')
/** By the quote, whoever closes it. */
export const close_dlvy_quote = command<{ id: number }>('close_dlvy_quote')
/**
 * One `status` holds for the whole `quoteList`: 1 with two quotes in it accepts both, so accepting
 * one and rejecting the other takes two calls. Leave `isEnd` at 0 while more quotes are to be
 * accepted.
 */
export const confirm_dlvy_quote = command<QuoteDecision, PaymentPageInfo | null>('confirm_dlvy_quote')
/**
 * The rows sit under `pageInfo`, which can be null even when the answer is not, so both need a
 * check.
 */
export const page_dlvy_quote_list = question<QuoteSearch, TransportPage<QuoteRow> | null>('page_dlvy_quote_list')
export const query_dlvy_quote_detail = question<{ id: number; isQuote?: 1 }, LogisticsQuote | null>('query_dlvy_quote_detail')
/**
 * The key is `quoteId` here but `id` in `close_dlvy_quote`.
 */
export const revoke_dlvy_quote = command<{ quoteId: number }>('revoke_dlvy_quote')
export const save_dlvy_quote = command<QuoteToSave, PaymentPageInfo | null>('save_dlvy_quote')
/** `id` is the quote's, whichever side signed on paper. */
export const upload_dlvy_contract_attachment = command<{ id: number; contractAttachmentId: number }>('upload_dlvy_contract_attachment')
export const confirm_dlvy_quote_car = command<DispatchAnswer>('confirm_dlvy_quote_car')
export const delete_dlvy_quote_car = command<{ quoteId: number; quoteVehicleId: number }>('delete_dlvy_quote_car')
export const revoke_dlvy_quote_car = command<{ id: number }>('revoke_dlvy_quote_car')
export const save_dlvy_quote_car = command<Dispatch>('save_dlvy_quote_car')
export const confirm_dlvy_quote_update = command<DispatchAnswer>('confirm_dlvy_quote_update')
export const save_dlvy_quote_update = command('save_dlvy_quote_update')
export const confirm_dlvy_receipt_info = command<{ id: number }>('confirm_dlvy_receipt_info')
/** The receipts' ids, joined by ",". */
export const dlvy_reject_receipt = command<{ id: number; idList: string }>('dlvy_reject_receipt')
export const revoke_dlvy_receipt_info = command<{ id: number }>('revoke_dlvy_receipt_info')
export const save_dlvy_receipt_info = command<ReceiptReport>('save_dlvy_receipt_info')
