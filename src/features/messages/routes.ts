// Which page a message leads to.
import type { TodoMessage } from '@/commands/messageRecords'
import type { OrderUserType } from '@/commands/orderRecords'
import type { PageTarget } from '@/shell/stack'
import { BUYER, SELLER } from '@/util/statuses'

type Route = (message: TodoMessage, side: OrderUserType) => PageTarget | null

/** The other side, as the reader sees it. */
export function getMsgTitle({ msgType, jumpType }: TodoMessage): '买家' | '卖家' | '报价方' | '需求方' | '' {
  for (const title of ['买家', '报价方', '需求方', '卖家'] as const) {
    if (msgType?.includes(title)) return title
  }
  switch (jumpType) {
    case 'ORDER_ALL_BUYER':
      return '卖家'
    case 'ORDER_ALL_SELLER':
      return '买家'
    case 'QUOTE_ALL':
      return '需求方'
    case 'BILL_ALL':
      return '报价方'
    default:
      return ''
  }
}

/** The reader's own side: a message that names the buyer is written to the seller. */
const sideOf = ({ msgType, jumpType }: TodoMessage, isLogisticsProvider: boolean): OrderUserType =>
  msgType?.includes('买家') || (jumpType?.includes('MY_SHOP') && !isLogisticsProvider) || jumpType?.includes('ORDER_ALL_SELLER')
    ? SELLER
    : BUYER

const orderDetail =
  (tabIndex?: number): Route =>
  ({ orderId }, side) => ['pages/sellerCenter/orderManage/detail', { id: orderId, orderUserType: side, tabIndex }]

const waybill =
  (current?: number): Route =>
  ({ billId, quoteCode }) => ['pages/waybill/detail', { id: billId, type: 1, current, quoteCode }]

const quote =
  (current?: number): Route =>
  ({ quoteId, quoteCode }) => ['pages/waybill/detail', { id: quoteId, type: 2, current, quoteCode }]

const buyersOr = <Path extends string>(message: TodoMessage, buyers: Path, sellers: Path): Path =>
  getMsgTitle(message) === '卖家' ? buyers : sellers

const JUMP_TYPE_ROUTES: Record<string, Route> = {
  ORDER_ALL: orderDetail(),
  ORDER_ALL_BUYER: orderDetail(),
  ORDER_ALL_SELLER: orderDetail(),
  ORDER_DETAIL: ({ orderId }, side) => ['pages/sellerCenter/orderManage/orderConfirm', { id: orderId, orderUserType: side }],
  ORDER_RECEIVE: orderDetail(2),
  ORDER_INVOICE: orderDetail(4),
  ORDER_CHANGE: orderDetail(8),
  DELIVERY_DETAIL: (message, side) => [
    buyersOr(message, 'pages/buyerCenter/pickUpManage/detail', 'pages/sellerCenter/pickUpManage/detail'),
    { id: message.deliveryId, orderUserType: side },
  ],
  TRANSPORT_DETAIL: ({ transportId }, side) => ['pages/sellerCenter/deliverManage/detail', { id: transportId, orderUserType: side }],
  SETTLE_DETAIL: (message, side) => [
    buyersOr(message, 'pages/buyerCenter/settlementMange/detail', 'pages/sellerCenter/settlementMange/detail'),
    { id: message.settleId, orderUserType: side },
  ],
  QUOTE_ALL: quote(),
  QUOTE_SETTLE: quote(4),
  QUOTE_CHANGE: (message, side) => quote(message.msgType?.includes('运单变更') ? 1 : 6)(message, side),
  QUOTE_RECEIVE: quote(3),
  // The invoice of a quote stands on the shipper's waybill.
  QUOTE_INVOICE: waybill(5),
  QUOTE_CONFIRM: ({ demandId }) => ['pages/myLogistics/confirm', { id: demandId }],
  BILL_ALL: waybill(),
  BILL_SETTLE: waybill(4),
  BILL_CHANGE: waybill(6),
  BILL_CAR: ({ quoteId }) => ['pages/myLogistics/carConfirm', { type: 'audit', id: quoteId }],
  BILL_CAR_UPDATE: ({ quoteId }) => ['pages/waybill/quoteChangeConfirm', { id: quoteId }],
  BILL_RECEIPT: ({ quoteId }) => ['pages/myLogistics/receiptConfirm', { id: quoteId }],
  MY_SHOP: () => ['pages/sellerCenter/shopManage/index'],
  NONE: ({ msgType }) => (msgType?.includes('开通成功') ? ['pages/Home/BusinessInfo'] : null),
}

/** A message of no known kind opens a settlement: the inbox the buyer's view, a notification the seller's. */
export type Opener = 'inbox' | 'push'

const settlement =
  (opener: Opener): Route =>
  ({ settleId }, side) => [
    opener === 'inbox' ? 'pages/buyerCenter/settlementMange/detail' : 'pages/sellerCenter/settlementMange/detail',
    { id: settleId, orderUserType: side },
  ]

/** Null when the message leads nowhere, or lacks the id of the record that it leads to. */
export function messageTarget(message: TodoMessage, opener: Opener, isLogisticsProvider: boolean): PageTarget | null {
  const jumpType = message.jumpType ?? ''
  const route = Object.hasOwn(JUMP_TYPE_ROUTES, jumpType) ? JUMP_TYPE_ROUTES[jumpType] : undefined
  const target = (route ?? settlement(opener))(message, sideOf(message, isLogisticsProvider))
  const query = target?.[1]
  return query && 'id' in query && !query.id ? null : target
}
