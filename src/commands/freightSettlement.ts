/*
 * Holds the calls with which carrier and shipper settle a transport and invoice it. A settlement
 * is sent, read for confirmation and answered with a `Verdict`; a later change to it goes the same
 * way through its own set of calls. Most of them go by `billId`, but a few take another id, so
 * check the key before reusing a request.
 */
import type {
  FreightInvoiceBatch,
  FreightInvoiceChange,
  FreightInvoiceRow,
  FreightInvoiceSearch,
  SettledTransport,
} from './carriageRecords'
import { command, question } from './client'
import { asDeclared } from './declared'
import type { RecordPage } from './records'
import type { SettlementChangeToConfirm, SettlementToConfirm, SettlementToSave, Verdict } from './waybillRecords'

export const confirm_dlvy_settle = command<Verdict & { billId: number }>('confirm_dlvy_settle')
export const query_dlvy_settle_confirm = question<{ billId: number }, SettlementToConfirm | null>('query_dlvy_settle_confirm')
/**
 * Goes by `quoteId`, unlike the read for confirmation. The answer can be null, for which
 * `untoldSettlement` has an object built from `{}`.
 */
export const query_dlvy_settle_detail = question<{ quoteId: number }, SettledTransport | null>('query_dlvy_settle_detail')
/** Where the server tells nothing of one. */
export const untoldSettlement = () => asDeclared<SettledTransport>({})
export const query_settle_update_confirm_info = question<{ billId: number }, SettlementChangeToConfirm | null>(
  'query_settle_update_confirm_info',
)
export const settle_dlvy_bill = command<SettlementToSave>('settle_dlvy_bill')
export const settle_dlvy_bill_revoke = command<{ billId: number }>('settle_dlvy_bill_revoke')
export const settle_dlvy_bill_update = command<SettlementToSave & { id: number }>('settle_dlvy_bill_update')
/**
 * Needs the `settleUpdateId`, while reading the change and revoking it go by `billId`.
 */
export const settle_dlvy_bill_update_confirm = command<Verdict & { settleUpdateId: number }>('settle_dlvy_bill_update_confirm')
export const settle_dlvy_bill_update_revoke = command<{ billId: number }>('settle_dlvy_bill_update_revoke')
export const edit_dlvy_invoice = command<FreightInvoiceChange>('edit_dlvy_invoice')
export const page_dlvy_invoice_list = question<FreightInvoiceSearch, RecordPage<FreightInvoiceRow> | null>('page_dlvy_invoice_list')
export const save_dlvy_invoice = command<FreightInvoiceBatch>('save_dlvy_invoice')
