// A new order may ask for a performance bond. What is due travels to the page that pays it.
import type { PaymentPageInfo } from '@/commands/paymentRecords'
import { carry, pageKey, replacePage } from '@/shell/stack'

export const paymentDue = pageKey<PaymentPageInfo>('payment due')

/** `from` names the page that made the order. It makes way: a second submission would make a second order. */
export const payBond = (due: PaymentPageInfo, from: 'ImmediateOrder' | 'resourceSubmit' | 'cart'): Promise<void> =>
  replacePage('pages/sellerCenter/shopManage/performancePayment', { from }, carry(paymentDue, due))
