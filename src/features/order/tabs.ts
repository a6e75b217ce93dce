// The tabs of an order that only tell: what they ask, and the cards that they show.
import { deliveryFacts, deliveryStatusText, deliveryTone, deliveryTotals } from './deliveries'
import { changeFacts, changeMark, operationFacts, orderVehicleFacts } from './history'
import { settlementFacts, settlementTotals, sheetMark, withholdsTax } from './settlements'
import {
  order_change,
  query_delivery_detail,
  query_settlement_detail,
  query_sys_record_log_detail,
  query_vehicle_info,
} from '@/commands/order'
import type { OrderSource, OrderUserType } from '@/commands/orderRecords'
import { told } from '@/composables/useRecord'
import { fact, type FactCard, type FactSheet } from '@/util/facts'
import { SELLER, type OrderStatus } from '@/util/statuses'

/** What the order's page tells each of its tabs. */
export interface OrderTabProps {
  tab: number
  orderId: number
  side: OrderUserType
  /** Once the order has been read. */
  orderCode: string
  source?: OrderSource
  status?: OrderStatus
}

/**
 * One signature for all, so that they fit into one table; each takes from the props only what its
 * command asks for.
 */
type Tell = (order: OrderTabProps) => Promise<FactSheet>

/**
 * A reply without a list gives no cards instead of an error.
 */
const each = <Row>(rows: Row[] | null | undefined, card: (row: Row) => FactCard): FactCard[] => (rows ?? []).map(card)

/**
 * Both sides get the same bills, a card for each and a block for each item; the side changes the
 * title, the totals, the mark and the facts.
 */
const deliveries: Tell = async ({ orderId, side }) => {
  const { data } = await told(query_delivery_detail({ orderId, orderUserType: side }))
  return {
    title: side === SELLER ? '发货信息' : '签收信息',
    totals: deliveryTotals(data ?? undefined, side),
    cards: each(data?.orderDeliveryList, (bill) => ({
      head: fact('提货单号：', bill.deliveryNo),
      mark: { text: deliveryStatusText(bill, side), tone: deliveryTone(bill.deliveryStatus) },
      blocks: bill.orderDeliveryItemList.map((item) => ({ facts: deliveryFacts(item, side) })),
    })),
  }
}

/**
 * `data!` holds because `each` calls the card only for sheets of a list, and that list came out of
 * `data`. Tax is judged by the whole reply, not by the single sheet.
 */
const settlements: Tell = async ({ orderId, side }) => {
  const { data } = await told(query_settlement_detail({ orderId, orderUserType: side }))
  return {
    title: '结算信息',
    totals: settlementTotals(data ?? undefined),
    cards: each(data?.orderSettleAOList, (sheet) => ({
      head: fact('结算单号：', sheet.settlementNo),
      mark: sheetMark(sheet),
      blocks: sheet.orderSettlementItemAOList.map((item) => ({ facts: settlementFacts(item, withholdsTax(data!)) })),
    })),
  }
}

/**
 * Here the reply is the list itself, without an object around it.
 */
const vehicles: Tell = async ({ orderId, side }) => {
  const { data } = await told(query_vehicle_info({ orderId, orderUserType: side }))
  return { title: '物流信息', cards: each(data, (vehicle) => ({ blocks: [{ facts: orderVehicleFacts(vehicle) }] })) }
}

/**
 * Two levels become one list: a change with three items gives three cards, all with the settlement
 * number and the mark of that change.
 */
const changes: Tell = async ({ orderId, side }) => {
  const { data } = await told(order_change({ orderId, orderUserType: side }))
  return {
    title: '变更记录',
    cards: (data?.orderChangeItemVOList ?? []).flatMap((change) =>
      each(change.orderChangesItemList, (item) => ({
        head: fact('结算编号：', change.settlementNo),
        mark: changeMark(change),
        blocks: changeFacts(change.settlementNo, item),
      })),
    ),
  }
}

/**
 * The only one that asks by `orderCode` instead of `orderId`, so it can't be called usefully until
 * the order has been read and its code is known.
 */
const operations: Tell = async ({ orderCode, side }) => {
  const { data } = await told(query_sys_record_log_detail({ orderCode, orderUserType: side }))
  return { title: '操作日志', cards: each(data?.sysRecordLogList, (entry) => ({ blocks: [{ facts: operationFacts(entry) }] })) }
}

/**
 * Names the key that `tellingTabs` uses for deliveries, so that other modules needn't repeat the
 * number.
 */
export const DELIVERIES = 1

/** By the tab's index. */
export const tellingTabs: Record<number, Tell> = { [DELIVERIES]: deliveries, 3: settlements, 6: vehicles, 7: changes, 8: operations }
