/*
 * Turns an order's invoices into labelled rows: the totals received so far, and a single invoice
 * as the reading side sees it. The totals accept an undefined detail.
 */
import type { GoodsInvoice, OrderInvoiceDetail, OrderUserType } from '@/commands/orderRecords'
import { codeFact, fact, timeFact, yuan, type Fact } from '@/util/facts'
import { showWeight } from '@/util/numbers'
import { invoiceStatusOption } from '@/util/orderTables'
import { SELLER } from '@/util/statuses'

export const invoiceTotals = (detail: OrderInvoiceDetail | undefined): Fact[] => [
  fact('已到票数量：', showWeight(detail?.sumInvoiceNum)),
  fact('已到票金额：', yuan(detail?.sumInvoiceAmount)),
]

/**
 * One invoiceTime serves both sides, as 开票时间 to the seller and 到票时间 otherwise. What is copied of
 * the quantity is the bare number, or nothing when it is null.
 */
export const orderInvoiceFacts = (invoice: GoodsInvoice, side: OrderUserType): Fact[] => [
  fact('发票号码：', invoice.invoiceNo),
  timeFact(side === SELLER ? '开票时间：' : '到票时间：', invoice.invoiceTime),
  fact('发票代码：', invoice.invoiceCode),
  fact('数量：', showWeight(invoice.invoiceNum), { copy: String(invoice.invoiceNum ?? '') }),
  fact('发票金额：', invoice.invoiceAmount, { strong: true }),
  codeFact('发票状态：', invoice.status, invoiceStatusOption),
]
