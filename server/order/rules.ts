// What either side may do with an order now: the flags of its buttons, and the right to their commands.
import type { OrderButtonFlag, OrderButtonFlags, OrderUserType } from '../../src/commands/orderRecords'
import { Refusal } from '../handler'
import {
  amountDue,
  amountPaid,
  feeOf,
  feePaid,
  isReverseInvoiced,
  linesToSettle,
  liveBills,
  liveReceipts,
  weightToDeliver,
} from './figures'
import { BUYER, enteredBy, otherSide, SELLER, type Act, type Order } from '../orders'
import { confirmable } from './payments'

interface Rule {
  /** Every status without them. */
  statuses?: number[]
  /** Either side without one. */
  side?: OrderUserType
  /** The locks that do not hinder it. */
  locks?: number[]
  when?: (order: Order, side: OrderUserType) => boolean
}

const leads = (order: Order, side: OrderUserType): boolean => (enteredBy(order) ?? side) === side

const issues = (order: Order, side: OrderUserType): boolean =>
  side === (enteredBy(order) ?? (isReverseInvoiced(order) ? BUYER : SELLER))

const isPayable = (order: Order): boolean => {
  const { orderStatus, businessProcessType } = order
  const statuses = businessProcessType === 1 ? [3, 31, 4, 5, 6, 8] : [5, 6, 8]
  return statuses.includes(orderStatus) && amountPaid(order) < amountDue(order)
}

const canRelease = (order: Order, side: OrderUserType): boolean => confirmable(order, side).length > 0

const rules: Record<OrderButtonFlag, Rule> = {
  showConfirm: { statuses: [1, 2], locks: [2], when: ({ orderStatus }, side) => side === (orderStatus === 1 ? SELLER : BUYER) },
  showRevokeOrder: { statuses: [1, 2], when: ({ orderStatus }, side) => side === (orderStatus === 1 ? BUYER : SELLER) },
  showOrderUploadConfirm: { statuses: [34], when: ({ contract }, side) => contract?.side === otherSide(side) },
  showOrderUploadRevoke: { statuses: [34], when: ({ contract }, side) => contract?.side === side },
  showClose: {
    statuses: [32, 33, 3],
    when: (order, side) => order.orderStatus !== 3 || (leads(order, side) && !liveBills(order).length && !amountPaid(order)),
  },
  showDelivery: {
    statuses: [3, 31],
    when: (order, side) => leads(order, side) && order.lines.some((line) => weightToDeliver(order, line) > 0),
  },
  showDeliveryCompute: { statuses: [3, 31], side: BUYER, when: (order) => liveReceipts(order).length > 0 },
  showUploadQualityCheck: { statuses: [3, 31, 4, 41] },
  showSettleBth: { statuses: [4], when: (order, side) => leads(order, side) && linesToSettle(order).length > 0 },
  showInvoice: { statuses: [5], when: issues },
  showEditInvoice: { statuses: [6, 8], when: issues },
  showStartPay: { locks: [1, 2], when: (order, side) => side === (order.orderType === 3 ? SELLER : BUYER) && isPayable(order) },
  showStartPaySeller: { statuses: [8], side: SELLER, when: (order) => feePaid(order, SELLER) < feeOf(order, SELLER) },
  showPayConfirm: { statuses: [5, 6, 8], side: BUYER, when: canRelease },
  showPayConfirmSeller: { statuses: [5, 6, 8], side: SELLER, when: canRelease },
  showBlockPayBack: {
    when: (order, side) => side === (order.orderType === 2 ? BUYER : SELLER) && amountPaid(order) > amountDue(order),
  },
  showMountedBreach: { statuses: [3, 31, 4, 41, 42, 5, 6, 8] },
  showRevokeBreach: { statuses: [7], when: ({ breach }, side) => breach?.side === side },
}

function allows({ statuses, side: only, locks, when }: Rule, order: Order, side: OrderUserType): boolean {
  return (
    (order.lockStatus === 0 || (locks?.includes(order.lockStatus) ?? false)) &&
    (statuses?.includes(order.orderStatus) ?? true) &&
    (only ?? side) === side &&
    (when?.(order, side) ?? true)
  )
}

export const flagsOf = (order: Order, side: OrderUserType): OrderButtonFlags =>
  Object.fromEntries(Object.entries(rules).map(([flag, rule]) => [flag, allows(rule, order, side) ? 'Y' : 'N']))

/** Refuses what the side's button would not offer. */
export function demand({ order, side }: Act, flag: OrderButtonFlag): void {
  if (!allows(rules[flag], order, side)) throw new Refusal(order.lockStatus ? '订单已锁定，不可执行此操作' : '订单状态已变更，请刷新后重试')
}
