/*
 * Covers an order's invoices from both sides: the seller reads what was settled, then saves or
 * edits invoices, and the buyer checks them and confirms or refuses.
 */
import { command, question } from './client'
import type {
  InvoiceBatch,
  InvoiceEntry,
  InvoiceRow,
  InvoiceSearch,
  InvoicesToCheck,
  OrderToInvoice,
  OrderToReinvoice,
} from './invoiceRecords'
import type { OrderQuery } from './orderRecords'
import type { RecordPage } from './records'

export const check_invoice = question<{ orderId: number }, InvoicesToCheck | null>('check_invoice')
export const confirm_invoice = command<{ invoiceNum: number; invoiceAmount: number; orderId: number }>('confirm_invoice')
export const edit_invoice = command<{ orderCode: string; invoiceInfos: InvoiceEntry[] }>('edit_invoice')
export const page_invoice = question<InvoiceSearch, RecordPage<InvoiceRow>>('page_invoice')
/** An invoice's document: 0 of goods, 1 of freight. */
export const query_invoice = question<{ invoiceId: number; buzType: 0 | 1 }, { path: string }>('query_invoice')
export const query_edit_settle_order = question<OrderQuery, OrderToReinvoice | null>('query_edit_settle_order')
export const refuse_invoice = command<{ orderId: number; msg: string }>('refuse_invoice')
export const save_invoice = command<InvoiceBatch>('save_invoice')
/**
 * Only reads, despite its name: it gives the settled goods for `save_invoice`. Its tax rate is a
 * fraction, while `check_invoice` gives per cent: 0.13 here is 13 there.
 */
export const settle_order = question<OrderQuery, OrderToInvoice | null>('settle_order')
