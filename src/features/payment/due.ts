// What the page before asks the payment pages to pay. It comes in memory: an address names at most an order, and what is due
// for that the server says.
import { paymentDue } from '@/composables/bondPage'
import { keptGift } from '@/composables/keptGift'
import type { PaymentPageInfo } from '@/commands/paymentRecords'

const readShare = ({ amt, resourceCodeList }: Partial<PaymentPageInfo>) => ({ amt: Number(amt) || 0, resourceCodeList: resourceCodeList ?? [] })

export function dueOfPage() {
  const due: Partial<PaymentPageInfo> = keptGift(paymentDue) ?? {}
  return { ...readShare(due), resourceCodeDTOList: (due.resourceCodeDTOList ?? []).map(readShare) }
}
