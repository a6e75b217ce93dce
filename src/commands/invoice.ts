import { command } from './client'
import { orderAction } from './orderActions'

export const check_invoice = command('check_invoice')
export const confirm_invoice = orderAction('confirm_invoice')
export const edit_invoice = orderAction('edit_invoice')
export const page_invoice = command('page_invoice')
/** An invoice's document: 0 of goods, 1 of freight. */
export const query_invoice = command<{ invoiceId: number; buzType: 0 | 1 }, { path: string } | null>('query_invoice')
export const refuse_invoice = orderAction('refuse_invoice')
export const save_invoice = orderAction('save_invoice')
export const settle_order = command('settle_order')
