// What the page before, or a message of the server, asks the payment pages to pay. It comes in memory: an address names at most
// an order, and what is due for that the server says.
import { paymentDue } from '@/composables/bondPage'
import { keptGift } from '@/composables/keptGift'
import type { PaymentPageInfo } from '@/commands/paymentRecords'

/** The server names a session by a code of its own, and a fee by its code alone. */
type Share = Pick<Partial<PaymentPageInfo>, 'amt'> & { resourceCodeList?: string | string[] | null; auctionSessionCode?: string }

const readShare = ({ amt, resourceCodeList, auctionSessionCode }: Share) => ({
  amt: Number(amt) || 0,
  resourceCodeList: [resourceCodeList ?? auctionSessionCode ?? []].flat(),
})

export function dueOfPage() {
  const due: Partial<PaymentPageInfo> = keptGift(paymentDue) ?? {}
  return { ...readShare(due), resourceCodeDTOList: (due.resourceCodeDTOList ?? []).map(readShare) }
}
