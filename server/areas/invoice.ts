import { Refusal, type Handlers } from '../handler'
import { actOn } from '../orders'

export const handlers: Handlers = {
  query_invoice({ invoiceId }, member) {
    const { order } = actOn(({ invoices }) => invoices.some((invoice) => invoice.invoiceId === invoiceId), member)
    const [document] = order.invoices.find((invoice) => invoice.invoiceId === invoiceId)!.files
    if (!document) throw new Refusal('该发票没有可预览的文件')
    return { path: document.path }
  },
}
