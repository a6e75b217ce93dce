// The invoices of an order's goods.
import { Refusal } from '../handler'
import { completeIfPaid } from './payments'
import { demand } from './rules'
import { BUYER, SELLER, report, type Act, type Invoice } from '../orders'
import { nextId } from '../records'

/** The last invoice of an order has come. The buyer checks what a seller on the platform issued; his own wait only for the money. */
export function addInvoices(act: Act, invoices: Omit<Invoice, 'invoiceId' | 'side' | 'status'>[], areLast = true): void {
  demand(act, 'showInvoice')
  const { order, side } = act
  const isToCheck = side === SELLER && order.orderType !== 3
  const status = isToCheck ? 3 : 0
  order.invoices.push(...invoices.map((invoice) => ({ ...invoice, invoiceId: nextId(), side, status })))
  if (areLast) order.orderStatus = isToCheck ? 6 : 8
  const concern = { jumpType: 'ORDER_INVOICE' }
  report(act, side === SELLER ? '订单开票' : '订单收票', `${invoices.length}张`, side === SELLER ? '已开票待我验票' : '已收票', concern)
}

export function judgeInvoices(act: Act, isRight: boolean): void {
  const { order, side } = act
  if (order.orderStatus !== 6 || side !== BUYER || order.lockStatus) throw new Refusal('没有待验的发票')
  if (isRight) for (const invoice of order.invoices) invoice.status = 0
  else order.invoices = []
  order.orderStatus = isRight ? 8 : 5
  if (isRight) completeIfPaid(order)
  report(act, '订单验票', isRight ? '通过' : '驳回', isRight ? '已验票' : '已驳回发票', { jumpType: 'ORDER_INVOICE' })
}
