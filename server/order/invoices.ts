// The invoices of an order's goods.
import { BUYER, ORDER, SELLER } from '../../src/util/statuses'
import { Refusal } from '../handler'
import { completeIfPaid } from './payments'
import { demand } from './rules'
import { enteredBy, report, reportAnswer, type Act, type Invoice } from '../orders'
import { nextId } from '../records'

const CONCERN = { jumpType: 'ORDER_INVOICE' }

/** The buyer checks what a seller issued on the platform. */
const areChecked = ({ order, side }: Act): boolean => side === SELLER && enteredBy(order) === undefined

/**
 * The other side is told to check only when the last invoices are in; before that it just learns
 * that some were issued.
 */
const tellOfInvoices = (act: Act, done: string, count: number, areLast = true): void =>
  report(act, done, `${count}张`, areChecked(act) && areLast ? '已开票待我验票' : act.side === SELLER ? '已开票' : '已收票', CONCERN)

/** With the last one they wait for the buyer, or only for the money. */
function finish(act: Act): void {
  act.order.orderStatus = areChecked(act) ? ORDER.invoicesSent : ORDER.unpaid
  completeIfPaid(act.order)
}

export function addInvoices(act: Act, invoices: Omit<Invoice, 'invoiceId' | 'side' | 'status'>[], areLast = true): void {
  // Invoices that are not the last leave the order's status alone, so more can follow.
  demand(act, 'showInvoice')
  const { order, side } = act
  // 3 marks an invoice that waits for the buyer's check; `judgeInvoices` turns it into 0, which
  // the others have from the start.
  const status = areChecked(act) ? 3 : 0
  order.invoices.push(...invoices.map((invoice) => ({ ...invoice, invoiceId: nextId(), side, status })))
  tellOfInvoices(act, side === SELLER ? '订单开票' : '订单收票', invoices.length, areLast)
  if (areLast) finish(act)
}

/** What the buyer has accepted or sent back, he checks anew. */
export function changeInvoices(act: Act, invoices: Omit<Invoice, 'side' | 'status'>[]): void {
  demand(act, 'showEditInvoice')
  const { order, side } = act
  const status = areChecked(act) ? 3 : 0
  // Replaces the whole list, so an invoice left out is gone. Clearing the rejection matters
  // because `areRejected` looks for a single one that has it.
  order.invoices = invoices.map((invoice) => ({ ...invoice, side, status, isRejected: false }))
  tellOfInvoices(act, '修改发票', invoices.length)
  finish(act)
}

export function judgeInvoices(act: Act, isRight: boolean, reason = ''): void {
  const { order, side } = act
  if (order.orderStatus !== ORDER.invoicesSent || side !== BUYER || order.lockStatus) throw new Refusal('没有待验的发票')
  // The verdict covers the invoices together. Rejected ones stay in the order and keep their
  // status, while the order itself returns to uninvoiced.
  for (const invoice of order.invoices) Object.assign(invoice, isRight ? { status: 0 } : { isRejected: true })
  order.orderStatus = isRight ? ORDER.unpaid : ORDER.uninvoiced
  reportAnswer(act, '订单验票', isRight, reason, isRight ? '已验票' : '已驳回发票', CONCERN)
  completeIfPaid(order)
}
