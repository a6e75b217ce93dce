// What an order has to give back, through the account or past it.
import { get_order_refund_pay_info } from '@/commands/payment'
import type { OrderUserType } from '@/commands/orderRecords'
import type { RefundPayInfo } from '@/commands/paymentRecords'
import { useRecord } from '@/composables/useRecord'
import { pageQuery, pageTitle } from '@/shell/page'
import { isPrice, required } from '@/util/pcValidate'
import { BUYER, SELLER } from '@/util/statuses'

export const refundFault = required('请输入退款金额', isPrice)

/** The order that the page was opened for. */
export function useRefund<Refund>(read: (info: RefundPayInfo, side: OrderUserType) => Refund) {
  const { code: relationCode = '', type: side = BUYER } = pageQuery<'pages/sellerCenter/shopManage/orderRefund'>()
  pageTitle()(side === SELLER ? '卖家退款' : '买家退款')
  return { side, order: useRecord(relationCode && (() => get_order_refund_pay_info({ relationCode })), (info) => read(info, side)) }
}
