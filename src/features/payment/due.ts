// A new order may ask for a performance bond. What is due travels to the page that pays it.
import type { PaymentPageInfo } from '@/commands/tradeRecords'
import { carry, openPage, pageKey } from '@/shell/stack'

export const paymentDue = pageKey<PaymentPageInfo>('payment due')

/** `from` names the page that made the order. */
export const payBond = (due: PaymentPageInfo, from: 'ImmediateOrder' | 'resourceSubmit' | 'cart'): Promise<void> =>
  openPage('pages/sellerCenter/shopManage/performancePayment', { from }, carry(paymentDue, due))
