// The road of a trade: where an order stands on it, and what comes next.
import type { OrderAO, OrderUserType } from '@/commands/orderRecords'
import { isEnteredByHand, sourceEnum } from '@/util/orderTables'
import { ORDER, type OrderStatus } from '@/util/statuses'

export interface Stage {
  name: string
  state: 'done' | 'now' | 'ahead'
}

/** In the buyer's words and the seller's, with the statuses in which an order waits there. */
const stages: readonly { names: readonly [buyer: string, seller: string]; statuses: readonly OrderStatus[] }[] = [
  { names: ['确认', '确认'], statuses: [ORDER.toSeller, ORDER.toBuyer] },
  { names: ['签署', '签署'], statuses: [ORDER.unsigned, ORDER.signing, ORDER.contractSent] },
  { names: ['签收', '发货'], statuses: [ORDER.unshipped, ORDER.shipped] },
  { names: ['结算', '结算'], statuses: [ORDER.unsettled, ORDER.settlementSent, ORDER.settlementChanged] },
  { names: ['收票', '开票'], statuses: [ORDER.uninvoiced, ORDER.invoicesSent] },
  { names: ['付款', '收款'], statuses: [ORDER.unpaid] },
  { names: ['完成', '完成'], statuses: [] },
]

/** What one side entered by hand was agreed on before, on paper. */
const ON_PAPER = 2

/** Empty for an order that has come to its end, or waits beside the road for the end of a dispute. */
export function orderRoad(order: Pick<OrderAO, 'orderStatus' | 'orderType'>, side: OrderUserType): Stage[] {
  const now = stages.findIndex(({ statuses }) => statuses.includes(order.orderStatus))
  if (now < 0) return []
  return stages
    .map(({ names }, at): Stage => ({ name: names[side], state: at < now ? 'done' : at === now ? 'now' : 'ahead' }))
    .filter(({ state }, at) => state === 'now' || at >= ON_PAPER || !isEnteredByHand(order))
}

/** Its goods are being delivered. */
export const isUnderWay = (status?: OrderStatus): boolean => status === ORDER.unshipped || status === ORDER.shipped

/** No status tells that goods have been moved: somebody has to say that nothing more comes. */
export function waitText({ orderStatus, orderType }: Pick<OrderAO, 'orderStatus' | 'orderType'>, side: OrderUserType): string {
  // What comes of a freight demand ends by itself.
  if (!isUnderWay(orderStatus) || orderType === sourceEnum.logisticsDemand) return ''
  const [who, done] = orderType === sourceEnum.sellerCreate ? ([1, '发货完成'] as const) : ([0, '提货完成'] as const)
  return side === who ? `全部签收后，在订单列表点“${done}”，即可结算` : `全部签收且${who === 1 ? '卖家' : '买家'}点“${done}”后，即可结算`
}
