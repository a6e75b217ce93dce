// The orders. Each is kept once; what either side sees of it is worked out in orderViews.
import dayjs from 'dayjs'
import type { OrderItem, OrderSource, OrderUserType } from '../src/commands/orderRecords'
import type { AttachmentRecord } from '../src/commands/records'
import { bigAdd, bigMultipy } from '../src/util/numbers'
import type { Member } from './accounts'
import { Refusal } from './handler'
import { nextId } from './records'

export const BUYER = 0
export const SELLER = 1

/** Who stands on one side of a deal. */
export interface Party {
  userId: number
  companyId: number | null
  name: string
  mobile: string
}

export const partyOf = (member: Member): Party => ({
  userId: member.userId,
  companyId: member.companyId,
  name: member.companyName ?? member.name ?? member.userName,
  mobile: member.mobile,
})

/** A company's people all stand for it. */
export const standsFor = ({ userId, companyId }: Member, party: Pick<Party, 'userId' | 'companyId'>): boolean =>
  party.userId === userId || (companyId !== null && party.companyId === companyId)

export interface OrderLine extends OrderItem {
  /** The listing or demand whose goods it locks. */
  resourceId: number | null
}

/** What the sides agree on when the order is made. */
export interface OrderTerms {
  orderType: OrderSource
  orderStatus: number
  /** By side. */
  parties: readonly [buyer: Party, seller: Party]
  lines: Omit<OrderLine, 'id' | 'amount'>[]
  /** 0 the buyer collects, 1 the seller delivers. */
  deliveryType: 0 | 1
  /** Percent. */
  taxRate: number
  remark: string | null
  createTime?: number
  auctionSession?: { id: number; code: string }
}

export interface Order extends Omit<Required<OrderTerms>, 'lines' | 'auctionSession'> {
  orderId: number
  orderCode: string
  lines: OrderLine[]
  auctionSession: { id: number; code: string } | null
  /** 1 and 2 lock the order against changes. */
  lockStatus: 0 | 1 | 2
  qualityChecks: AttachmentRecord[]
}

/** The newest first. */
export const orders: Order[] = []

/** Makes an order, wherever it comes from. */
export function placeOrder({ lines, createTime = Date.now(), auctionSession, ...terms }: OrderTerms): Order {
  const orderId = nextId()
  const order: Order = {
    ...terms,
    orderId,
    orderCode: `DD${dayjs(createTime).format('YYMMDD')}${orderId}`,
    createTime,
    lines: lines.map((line) => ({ ...line, id: nextId(), amount: bigMultipy(line.weight, line.price, 2) })),
    auctionSession: auctionSession ?? null,
    lockStatus: 0,
    qualityChecks: [],
  }
  orders.unshift(order)
  return order
}

export const orderWeight = ({ lines }: Order): number => lines.reduce((sum, { weight }) => bigAdd(sum, weight), 0)
export const goodsAmount = ({ lines }: Order): number => lines.reduce((sum, { amount }) => bigAdd(sum, amount), 0)

export const ordersOf = (member: Member, side: OrderUserType): Order[] =>
  orders.filter(({ parties }) => standsFor(member, parties[side]))

/** Refuses a member who stands on neither side. */
export function findOrder(orderId: number | string, member: Member): Order {
  const order = orders.find((order) => order.orderId === Number(orderId))
  if (!order?.parties.some((party) => standsFor(member, party))) throw new Refusal('该订单不存在')
  return order
}
