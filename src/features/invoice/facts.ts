/*
 * Turns invoices and the goods settled on an order into labelled facts for display. One builder
 * covers an invoice itself. Two cover goods: one maps over `settleVOS`, the other takes a single
 * record and a place that the caller has already made into a fact. Weights and prices go through
 * shared formatters, and gapText compares an invoiced sum with the settled one.
 */
import type { KnownInvoice } from './useInvoices'
import type { InvoicedGoods, InvoicesToCheck } from '@/commands/invoiceRecords'
import type { OrderSource } from '@/commands/orderRecords'
import { deductions } from '@/features/order/basics'
import { priceText } from '@/features/trade/resource'
import { timestampToString } from '@/util/dates'
import { counted, fact, type Fact } from '@/util/facts'
import { formatWeight, type NumberLike } from '@/util/filters'
import { bigMinus, total } from '@/util/numbers'
import { sourceEnum } from '@/util/orderTables'

/**
 * A null value counts as 0, and a null unit leaves the bare number.
 */
const weight = (value: NumberLike, unit: string | null) => formatWeight(value ?? 0) + (unit ?? '')

/** How invoices leave what was settled; the empty text when they don't, or nothing is told of that. */
export function gapText(invoiced: number, { settleVOS }: InvoicesToCheck): string {
  const settled = total(settleVOS ?? [], ({ amount }) => amount)
  // A settled sum of 0, as from a null or empty `settleVOS`, ends here, because 0 is falsy and
  // yields the empty text. Otherwise the sign picks the word: 66100 invoiced on 66000 settled
  // gives 100 and 多, 65900 gives -100 and 少.
  const gap = settled && bigMinus(invoiced, settled)
  return gap ? `比结算总金额${gap > 0 ? '多' : '少'}${priceText(Math.abs(gap))}元` : ''
}

/** A listing names where the goods leave, any other order where they arrive. */
export const placeFact = (source: OrderSource, place: string | null | undefined): Fact =>
  fact(source === sourceEnum.hangOut ? '发货地：' : '交货地：', place)

export const invoiceFacts = (invoice: Omit<KnownInvoice, 'attachmentIds'>): Fact[] => [
  fact('发票号码：', invoice.invoiceNo),
  fact('发票代码：', invoice.invoiceCode),
  fact('发票数量：', invoice.invoiceNum),
  fact('发票金额：', invoice.invoiceAmount, { strong: true }),
  fact('开票日期：', timestampToString(invoice.invoiceTime)),
]

/** For who checks the invoices. */
export const checkedFacts = ({ orderType, settleVOS }: InvoicesToCheck): Fact[][] =>
  (settleVOS ?? []).map((goods) => [
    fact('品名：', goods.breed),
    fact('规格：', goods.spec),
    placeFact(orderType, goods.deliveryCity),
    fact('签收数量：', counted(goods.transportNum, goods.numUnit)),
    fact('签收重量：', weight(goods.transportWeight, goods.weightUnit)),
    fact('结算重量：', weight(goods.weight, goods.weightUnit)),
    fact('结算单价（元）：', priceText(goods.price)),
    fact('结算金额：', priceText(goods.amount), { strong: true }),
  ])

/**
 * Without `place` its row is left out, not shown blank.
 */
export const invoicedFacts = (goods: InvoicedGoods, place?: Fact): Fact[] => [
  fact('品名：', goods.breed),
  fact('规格：', goods.spec),
  ...(place ? [place] : []),
  ...deductions(goods),
  fact('签收数量：', counted(goods.signNum, goods.signNumUnit)),
  fact('签收重量：', weight(goods.signWeight, goods.signWeightUnit)),
  fact('结算重量：', weight(goods.settleWeight, goods.weightUnit)),
  fact('结算单价（元）：', priceText(goods.settlePrice)),
  fact('结算金额：', priceText(goods.settleAmount), { strong: true }),
]
