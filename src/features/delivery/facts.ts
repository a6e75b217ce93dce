// The heads of bills and their goods, as the forms show them.
import type { BillHead, DeliveryApplyItem, Goods, Traders } from '@/commands/deliveryRecords'
import type { OrderUserType } from '@/commands/orderRecords'
import { deductions, partnerFact, sourceFact } from '@/features/order/basics'
import { countedOrDash, fact, timeFact, weighedOrDash, type Fact } from '@/util/facts'
import type { NumberLike } from '@/util/filters'
import { SELLER } from '@/util/statuses'

/** How to reach the other side of the order. */
export const partnerPhoneFact = ({ mobile, resourceMobile }: Traders, side: OrderUserType): Fact =>
  fact('联系方式：', side === SELLER ? mobile : resourceMobile, { phone: true })

export function billFacts(bill: BillHead, side: OrderUserType): Fact[] {
  return [
    partnerFact(bill, side),
    fact('订单编号：', bill.orderCode),
    timeFact('申请时间：', bill.applyTime),
    sourceFact(bill),
    fact('提货单号：', bill.deliveryNo),
    fact('车牌号：', bill.vehicleNos, { strong: true }),
    partnerPhoneFact(bill, side),
  ]
}

export const places = (goods: Pick<Goods, 'deliveryCity' | 'transportCity'>): Fact[] => [
  fact('发货地：', goods.deliveryCity),
  fact('收货地：', goods.transportCity),
]

/** How much of a line stands on the bill. */
export const billed = (num: NumberLike, weight: NumberLike, { numUnit, weightUnit }: Pick<Goods, 'numUnit' | 'weightUnit'>): Fact[] => [
  fact('提单数量：', countedOrDash(num, numUnit)),
  fact('提单重量：', weighedOrDash(weight, weightUnit)),
]

export const signedGoodsFacts = (line: Goods & { deliveryNum: NumberLike; deliveryWeight: NumberLike }): Fact[] => [
  ...places(line),
  ...deductions(line),
  ...billed(line.deliveryNum, line.deliveryWeight, line),
]

/** A line of an order, and how much of it stands on no bill yet. */
export const openFacts = (item: DeliveryApplyItem, wait: string): Fact[] => [
  ...deductions(item),
  fact('订单数量：', countedOrDash(item.num, item.numUnit)),
  fact('订单重量：', weighedOrDash(item.weight, item.weightUnit)),
  ...waitFacts(item, wait),
]

export const waitFacts = (item: DeliveryApplyItem, wait: string): Fact[] => [
  fact(`${wait}数量：`, countedOrDash(item.waitApplyNum, item.numUnit)),
  fact(`${wait}重量：`, weighedOrDash(item.waitApplyWeight, item.weightUnit)),
]
