// What either side still has to pay for an order or a waybill.
import { amountFault, redPacketFault } from './money'
import type { OrderUserType } from '@/commands/orderRecords'
import type { RetainagePayInfo, RetainageType } from '@/commands/paymentRecords'
import { optionList } from '@/util/lookup'
import { SELLER } from '@/util/statuses'

export const retainageTypes = optionList<RetainageType>(['余额支付', 1], ['红包支付', 3])

/** The figures of the side that pays. */
export const retainageOf = (info: RetainagePayInfo | undefined, side: OrderUserType) =>
  side === SELLER
    ? { all: info?.payAmountSeller, paid: info?.payedAmountSeller, wait: info?.waitPayAmountSeller, fee: info?.sellerServiceFeeAmount }
    : { all: info?.payAmount, paid: info?.payedAmount, wait: info?.waitPayAmount, fee: info?.buyerServiceFeeAmount }

/** The message under the sum; red packets have a limit of their own. */
export const retainageFault = (text: string, info: RetainagePayInfo | undefined, side: OrderUserType, type: RetainageType): string =>
  amountFault(text, retainageOf(info, side).wait) || (type === 3 ? redPacketFault(text, info?.availableAmount, info?.usableamount) : '')
