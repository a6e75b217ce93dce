// An order as a trader looks for it among hundreds.
import { statusText } from './basics'
import type { OrderRecord, OrderUserType } from '@/commands/orderRecords'
import { fact, pair, yuan, type Fact } from '@/util/facts'
import { showWeight } from '@/util/numbers'
import { SELLER } from '@/util/statuses'

/**
 * The title names the other side: a seller finds the buyer's company there, a buyer the seller's.
 * The status is worded for the reader's side.
 */
export const orderCard = (order: OrderRecord, side: OrderUserType) => ({
  title: side === SELLER ? order.orderBuyerCompanyName : order.orderSellerCompanyName,
  status: statusText(order.orderStatus, side),
  facts: cardFacts(order),
})

/**
 * A weight of 0 reads "-" like a missing one.
 */
const cardFacts = (order: OrderRecord): Fact[] =>
  pair(
    fact('下单吨位：', order.orderWeight ? showWeight(order.orderWeight) : '-', { strong: true }),
    fact('货款金额：', yuan(order.sumAmt), { strong: true }),
  )
