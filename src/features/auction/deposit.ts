import type { AuctionSide } from './sides'
import type { AuctionDepositInfo } from '@/commands/auctionRecords'
import { paymentDue } from '@/features/payment/due'
import { sentPayments } from '@/features/payment/usePaymentFlow'
import { give, openPage } from '@/shell/stack'

/** Both kinds of auction keep what was sent under one name. */
export const KEPT_AS = 'securityDepositpaymentOrderId'

/** A deposit was sent, and its page has not told yet what became of it. */
export function isDepositSent(auctionSessionCode: string): boolean {
  const { instruction, unanswered } = sentPayments(KEPT_AS, auctionSessionCode)
  const sent = unanswered.find() ?? instruction.find()
  return sent !== undefined && !sent.result
}

/** Pays what the server asks of who signs up, or of who holds the session. */
export const openDeposit = (
  side: AuctionSide,
  { amt, auctionSessionCode }: AuctionDepositInfo,
  type: 'signUp' | 'publish',
): Promise<void> =>
  openPage(`${side.folder}/securityDepositpayment`, { type }, give(paymentDue, { amt, resourceCodeList: [auctionSessionCode] }))
