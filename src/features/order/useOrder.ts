import { query_order_detail } from '@/commands/order'
import type { OrderAO, OrderUserType } from '@/commands/orderRecords'
import { told, useRecord, type LoadedRecord } from '@/composables/useRecord'
import { pageQuery } from '@/shell/page'
import type { PageTaking } from '@/shell/pageTable'
import { BUYER } from '@/util/statuses'

/** What the page was opened for, and the side that reads it; `unnamed` where the address names none. */
export function recordOfPage(unnamed: OrderUserType = BUYER): { id: number; side: OrderUserType } {
  const { id = 0, orderUserType: side = unnamed } = pageQuery<PageTaking<'id' | 'orderUserType'>>()
  return { id, side }
}

/** An order's form; one command gives it with the contract that waits for an answer. */
export const askOrder = async (orderId: number, side: OrderUserType, ask = query_order_detail) => ({
  data: (await told(ask({ orderId, orderUserType: side }))).data?.orderAO ?? null,
})

export const useOrder = (orderId: number, side: OrderUserType): LoadedRecord<OrderAO> =>
  useRecord(orderId > 0 && (() => askOrder(orderId, side)))
