// What was applied for on an order's pick-up bills, and what was shipped or signed for.
import { deductions } from './basics'
import type { Forfeits, OrderDelivery, OrderDeliveryDetail, OrderDeliveryItem, OrderUserType } from '@/commands/orderRecords'
import { forfeitFields, forfeitLabels } from '@/features/trade/forfeits'
import { amountOrDash, counted, fact, weighed, type Fact, type Tone } from '@/util/facts'
import { showWeight } from '@/util/numbers'
import { getPickUpStatusList } from '@/util/orderTables'
import { BILL, SELLER, type BillStatus } from '@/util/statuses'

/**
 * The seller's bill speaks of shipping, the buyer's of signing for the goods.
 */
const verb = (side: OrderUserType) => (side === SELLER ? '发货' : '签收')

export const deliveryTotals = (detail: OrderDeliveryDetail | undefined, side: OrderUserType): Fact[] => [
  fact('申请重量：', showWeight(detail?.orderTransportWeight)),
  fact(`${verb(side)}重量：`, showWeight(detail?.orderSignWeight)),
]

/**
 * The same status has other words for each side: a signed bill reads 已签收 to the buyer and 提货完成 to
 * the seller. A status that isn't in the side's list gives an empty text.
 */
export const deliveryStatusText = ({ deliveryStatus }: OrderDelivery, side: OrderUserType): string =>
  getPickUpStatusList(side).find(({ value }) => value === deliveryStatus)?.label ?? ''

export const deliveryTone = (status: BillStatus): Tone => (status === BILL.void ? 'plain' : status === BILL.signed ? 'good' : 'brand')

/**
 * Sets an empty `copy` over whatever the facts brought, in new objects, so the ones passed in stay
 * as they were.
 */
const uncopied = (...facts: Fact[]): Fact[] => facts.map((one) => ({ ...one, copy: '' }))

/**
 * A weight of 12345.6 with the unit 吨 reads 发货重量：12,345.6000吨 for side 1 and 签收重量 with the same
 * figure for side 0. Price and forfeits go through `uncopied`, which drops the raw figure that
 * forfeitFacts had put into `copy`.
 */
export function deliveryFacts(item: OrderDeliveryItem, side: OrderUserType): Fact[] {
  const { numUnit, weightUnit } = item
  const moved = verb(side)
  return [
    fact('品名：', item.breed),
    fact('规格：', item.spec),
    fact('发货地：', item.deliveryCity),
    fact('收货地：', item.transportCity),
    ...deductions(item),
    fact('申请数量：', counted(item.deliveryNum, numUnit)),
    ...uncopied(fact('申请重量：', weighed(item.deliveryWeight, weightUnit))),
    fact(`${moved}数量：`, counted(item.num, numUnit)),
    ...uncopied(
      fact('皮重：', weighed(item.tareWeight, weightUnit)),
      fact('毛重：', weighed(item.grossWeight, weightUnit)),
      fact('扣渣：', weighed(item.cinderWeight, weightUnit)),
    ),
    ...uncopied(fact('单价（元）：', amountOrDash(item.price)), ...forfeitFacts(item, '（元）')),
    fact(`${moved}数量：`, counted(item.num, numUnit)),
    fact(`${moved}重量：`, weighed(item.weight, weightUnit), { strong: true }),
  ]
}

/** A long press copies the figure as the server sent it. */
export const forfeitFacts = (forfeits: Forfeits, unit = ''): Fact[] =>
  forfeitFields.map((field) =>
    fact(`${forfeitLabels[field]}${unit}：`, amountOrDash(forfeits[field]), { copy: String(forfeits[field] ?? '') }),
  )
