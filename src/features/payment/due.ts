// What has to be paid before something goes on: a bond for a new order, a deposit for goods on sale. It travels in memory from the
// page before, or from a message of the server: an address names at most an order, and what is due for that the server says.
import { effectScope } from 'vue'
import { get_account_amount_bank } from '@/commands/funds'
import type { PaymentPageInfo } from '@/commands/paymentRecords'
import { noneIfRefused } from '@/commands/reply'
import { keptGift } from '@/composables/keptGift'
import { orEmpty, useRecord } from '@/composables/useRecord'
import { give, pageKey } from '@/shell/stack'

export const isDue = <Due extends { amt: number | null }>(due: Due | null | undefined): due is Due => (due?.amt ?? 0) > 0

/** Also what the server sends along when a message of its own leads to a payment. */
export const paymentDue = pageKey<PaymentPageInfo>('info')

/** What goods on sale, or a demand for transport, are vouched for with. */
export const faithPage = (due: PaymentPageInfo, from?: 'logisticsRequestIndex') =>
  ['pages/sellerCenter/shopManage/goodsCreditpayment', { from }, give(paymentDue, due)] as const

/**
 * `from` names the page that made the order or the quote; none when an order was confirmed. The bond's page takes its place: a
 * second submission would make a second order.
 */
export const bondPage = (
  due: PaymentPageInfo,
  from?: 'ImmediateOrder' | 'resourceSubmit' | 'cart' | 'waybill' | 'quotationIndex',
  backUrl?: string,
) => ['pages/sellerCenter/shopManage/performancePayment', { from, backUrl }, give(paymentDue, due)] as const

/** The server names a session by a code of its own, and a fee by its code alone. */
type Share = Pick<Partial<PaymentPageInfo>, 'amt'> & { resourceCodeList?: string | string[] | null; auctionSessionCode?: string }

const readShare = ({ amt, resourceCodeList, auctionSessionCode }: Share) => ({
  amt: Number(amt) || 0,
  resourceCodeList: [resourceCodeList ?? auctionSessionCode ?? []].flat(),
})

export function dueOfPage() {
  const kept = effectScope()
  const due: Partial<PaymentPageInfo> = kept.run(() => keptGift(paymentDue)) ?? {}
  const own = readShare(due)
  const resourceCodeDTOList = (due.resourceCodeDTOList ?? []).map(readShare)
  return {
    ...own,
    resourceCodeDTOList,
    relationCode: [own, ...resourceCodeDTOList].flatMap(({ resourceCodeList }) => resourceCodeList).join(','),
    /** Once it is paid, a page that is loaded anew doesn't ask for it again. */
    settle: () => kept.stop(),
  }
}

/** The account that pays. What is due is known without it: who may not see the account pays all the same. */
export const usePayer = () => useRecord(() => orEmpty(get_account_amount_bank({ platType: 1 }).catch(noneIfRefused)))
