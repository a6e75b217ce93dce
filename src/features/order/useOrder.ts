import { query_order_detail } from '@/commands/order'
import type { OrderAO, OrderUserType } from '@/commands/orderRecords'
import { useRecord, type LoadedRecord } from '@/composables/useRecord'
import { toast } from '@/shell/feedback'
import { pageQuery } from '@/shell/page'

/** The order that the page was opened for, and the side that reads it. */
export function orderOfPage(): { orderId: number; side: OrderUserType } {
  const { id, orderUserType } = pageQuery()
  return { orderId: Number(id) || 0, side: Number(orderUserType) === 1 ? 1 : 0 }
}

/** An order's form; one command gives it with the contract that waits for an answer. */
export const useOrder = (orderId: number, side: OrderUserType, ask = query_order_detail): LoadedRecord<OrderAO> =>
  useRecord(
    orderId > 0 &&
      (async () => {
        const { data, mess } = await ask({ orderId, orderUserType: side })
        if (!data?.orderAO) toast(mess)
        return { data: data?.orderAO }
      }),
  )
