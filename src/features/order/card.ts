// An order as a trader looks for it among hundreds.
import { statusText } from './basics'
import type { OrderRecord, OrderUserType } from '@/commands/orderRecords'
import { fact, half, yuan, type Fact } from '@/util/facts'
import { showWeight } from '@/util/numbers'

export const orderCard = (order: OrderRecord, side: OrderUserType) => ({
  title: side === 1 ? order.orderBuyerCompanyName : order.orderSellerCompanyName,
  status: statusText(order.orderStatus, side),
  facts: cardFacts(order),
})

const cardFacts = (order: OrderRecord): Fact[] =>
  half(
    fact('下单吨位：', order.orderWeight ? showWeight(order.orderWeight) : '-', { strong: true }),
    fact('货款金额：', yuan(order.sumAmt), { strong: true }),
  )

/** How an order stands that waits for the other side, or for nobody. */
export function statusTone(status: number): 'brand' | 'good' | 'danger' | 'plain' {
  if (status === 10) return 'good'
  if (status === 7 || status === 19) return 'danger'
  return status === 98 || status === 99 ? 'plain' : 'brand'
}
