// New orders may ask for a performance bond, goods on sale for a faith deposit. What is due travels to the page that pays it.
import type { PaymentPageInfo } from '@/commands/paymentRecords'
import { give, pageKey } from '@/shell/stack'

export const isDue = <Due extends { amt: number | null }>(due: Due | null | undefined): due is Due => (due?.amt ?? 0) > 0

/** Also what the server sends along when a message of its own leads to a payment. */
export const paymentDue = pageKey<PaymentPageInfo>('info')

/** What goods on sale, or a demand for transport, are vouched for with. */
export const faithPage = (due: PaymentPageInfo, from?: 'logisticsRequestIndex') =>
  ['pages/sellerCenter/shopManage/goodsCreditpayment', { from }, give(paymentDue, due)] as const

/** `from` names the page that made the order or the quote; none when an order was confirmed. The bond's page takes its place: a second submission would make a second order. */
export const bondPage = (due: PaymentPageInfo, from?: 'ImmediateOrder' | 'resourceSubmit' | 'cart' | 'waybill' | 'quotationIndex', backUrl?: string) =>
  ['pages/sellerCenter/shopManage/performancePayment', { from, backUrl }, give(paymentDue, due)] as const
