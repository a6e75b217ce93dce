// What either side may do with an order now: the flags of its buttons, and the right to their commands.
import type { OrderButtonFlag, OrderUserType } from '../../src/commands/orderRecords'
import {
  amountDue,
  amountPaid,
  amountReceived,
  areRejected,
  feeOf,
  feePaid,
  isReverseInvoiced,
  linesToSettle,
  liveBills,
  liveReceipts,
  weightToDeliver,
} from './figures'
import { BUYER, enteredBy, otherSide, SELLER, type Act, type Order } from '../orders'
import { createRules, type Rule } from '../rules'
import { confirmable } from './payments'

const leads = (order: Order, side: OrderUserType): boolean => (enteredBy(order) ?? side) === side

const issues = (order: Order, side: OrderUserType): boolean =>
  side === (enteredBy(order) ?? (isReverseInvoiced(order) ? BUYER : SELLER))

const isPayable = (order: Order): boolean => {
  const { orderStatus, businessProcessType } = order
  const statuses = businessProcessType === 1 ? [3, 31, 4, 5, 6, 8] : [5, 6, 8]
  return statuses.includes(orderStatus) && amountPaid(order) < amountDue(order)
}

const canRelease = (order: Order, side: OrderUserType): boolean => confirmable(order, side).length > 0

const rules: Record<OrderButtonFlag, Rule<Order>> = {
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
  showInvoice: { statuses: [5], when: (order, side) => issues(order, side) && !areRejected(order) },
  // What was sent back is corrected, not typed anew.
  showEditInvoice: {
    statuses: [5, 6, 8],
    when: (order, side) => issues(order, side) && order.invoices.length > 0 && (order.orderStatus !== 5 || areRejected(order)),
  },
  showStartPay: { locks: [1, 2], when: (order, side) => side === (order.orderType === 3 ? SELLER : BUYER) && isPayable(order) },
  showStartPaySeller: { statuses: [8], side: SELLER, when: (order) => feePaid(order, SELLER) < feeOf(order, SELLER) },
  showPayConfirm: { statuses: [5, 6, 8], side: BUYER, when: canRelease },
  showPayConfirmSeller: { statuses: [5, 6, 8], side: SELLER, when: canRelease },
  showBlockPayBack: {
    when: (order, side) => side === (order.orderType === 2 ? BUYER : SELLER) && amountReceived(order) > amountDue(order),
  },
  // Once is enough.
  showMountedBreach: { statuses: [3, 31, 4, 41, 42, 5, 6, 8], when: ({ payments }) => payments.every(({ kind }) => kind !== 'penalty') },
  showRevokeBreach: { statuses: [7], when: ({ breach }, side) => breach?.side === side },
}

const reader = createRules(rules, { name: '订单', standing: ({ orderStatus, lockStatus }) => ({ status: orderStatus, lock: lockStatus }) })

export const { flagsOf } = reader

/** Refuses what the side's button would not offer. */
export const demand = ({ order, side }: Act, wanted: OrderButtonFlag | Rule<Order>): void => reader.demand(order, side, wanted)
