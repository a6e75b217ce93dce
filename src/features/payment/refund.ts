// What an order has to give back, through the account or past it.
import { ref } from 'vue'
import { get_order_refund_pay_info } from '@/commands/payment'
import { useRecord } from '@/composables/useRecord'
import { pageQuery, pageTitle } from '@/shell/page'
import { toFixed } from '@/util/numbers'
import { isPrice } from '@/util/pcValidate'

export const refundFault = (text: string): string => (text ? isPrice(text) : '请输入退款金额')

/** The order that the page was opened for; the sum begins with all that is to be given back. */
export function useRefund() {
  const { code: relationCode = '', type } = pageQuery()
  const side: 0 | 1 = Number(type) === 1 ? 1 : 0
  pageTitle()(side === 1 ? '卖家退款' : '买家退款')
  const amount = ref('')
  const order = useRecord(relationCode && (() => get_order_refund_pay_info({ relationCode })), (data) => {
    amount.value = toFixed(data.refundAmount)
    return data
  })
  return { side, relationCode, order, amount }
}
