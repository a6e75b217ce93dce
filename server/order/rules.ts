// What either side may do with an order now: the flags of its buttons, and the right to their commands.
import type { OrderButtonFlag, OrderUserType } from '../../src/commands/orderRecords'
import { BUYER, ORDER, SELLER, type OrderStatus } from '../../src/util/statuses'
import { sourceEnum } from '../../src/util/orderTables'
import { amountDue, amountPaid, amountReceived, areRejected, feeOf, feePaid, isReverseInvoiced, linesToSettle, liveBills, liveReceipts, weightToDeliver } from './figures'
import { enteredBy, otherSide, type Act, type Order } from '../orders'
import { createRules, type Rule } from '../rules'
import { confirmable } from './payments'

/**
 * Goods can still be handed over in these two. Several rules below build on this list and the
 * next, so a status added here opens more than one button.
 */
const delivering: readonly OrderStatus[] = [ORDER.unshipped, ORDER.shipped]
/**
 * From the agreed settlement up to the last payment. A settlement that is still being judged or
 * changed is left out.
 */
const settled: readonly OrderStatus[] = [ORDER.uninvoiced, ORDER.invoicesSent, ORDER.unpaid]

/**
 * On an order entered by hand only the side that entered it may act; on others enteredBy gives
 * undefined and either side passes.
 */
const leads = (order: Order, side: OrderUserType): boolean => (enteredBy(order) ?? side) === side

/**
 * Whoever entered the order by hand also enters its invoices. Otherwise the seller issues them, or
 * the buyer where invoicing is reversed.
 */
const issues = (order: Order, side: OrderUserType): boolean => side === (enteredBy(order) ?? (isReverseInvoiced(order) ? BUYER : SELLER))

/**
 * Process type 1 lets money move from delivery on, the others only after settlement. Even then
 * nothing can be paid while a settlement waits for an answer. An order paid in full, say 75,000 of
 * 75,000, is not payable.
 */
const isPayable = (order: Order): boolean => {
  const { orderStatus, businessProcessType } = order
  const statuses = businessProcessType === 1 ? [...delivering, ORDER.unsettled, ...settled] : settled
  return statuses.includes(orderStatus) && amountPaid(order) < amountDue(order)
}

const canRelease = (order: Order, side: OrderUserType): boolean => confirmable(order, side).length > 0

/**
 * A rule may name statuses, locks, a side and a condition. The record type asks for an entry for
 * each flag, so a new button without a rule does not compile.
 */
const rules: Record<OrderButtonFlag, Rule<Order, OrderStatus>> = {
  showConfirm: { statuses: [ORDER.toSeller, ORDER.toBuyer], locks: [2], when: ({ orderStatus }, side) => side === (orderStatus === ORDER.toSeller ? SELLER : BUYER) },
  showRevokeOrder: { statuses: [ORDER.toSeller, ORDER.toBuyer], when: ({ orderStatus }, side) => side === (orderStatus === ORDER.toSeller ? BUYER : SELLER) },
  showOrderUploadConfirm: { statuses: [ORDER.contractSent], when: ({ contract }, side) => contract?.side === otherSide(side) },
  showOrderUploadRevoke: { statuses: [ORDER.contractSent], when: ({ contract }, side) => contract?.side === side },
  showClose: {
    statuses: [ORDER.unsigned, ORDER.signing, ORDER.unshipped],
    // Before the goods are due either side may close. At unshipped only the leading side can, and
    // only with no live bill and nothing paid.
    when: (order, side) => order.orderStatus !== ORDER.unshipped || (leads(order, side) && !liveBills(order).length && !amountPaid(order)),
  },
  showDelivery: {
    statuses: delivering,
    when: (order, side) => leads(order, side) && order.lines.some((line) => weightToDeliver(order, line) > 0),
  },
  showDeliveryCompute: { statuses: delivering, side: BUYER, when: (order) => liveReceipts(order).length > 0 },
  showUploadQualityCheck: { statuses: [...delivering, ORDER.unsettled, ORDER.settlementSent] },
  showSettleBth: { statuses: [ORDER.unsettled], when: (order, side) => leads(order, side) && linesToSettle(order).length > 0 },
  showInvoice: { statuses: [ORDER.uninvoiced], when: (order, side) => issues(order, side) && !areRejected(order) },
  // What was sent back is corrected, not typed anew.
  showEditInvoice: {
    statuses: settled,
    // While uninvoiced, this and showInvoice exclude each other: rejected invoices are edited,
    // otherwise new ones are entered.
    when: (order, side) => issues(order, side) && order.invoices.length > 0 && (order.orderStatus !== ORDER.uninvoiced || areRejected(order)),
  },
  showStartPay: { locks: [1, 2], when: (order, side) => side === (order.orderType === sourceEnum.sellerCreate ? SELLER : BUYER) && isPayable(order) },
  showStartPaySeller: { statuses: [ORDER.unpaid], side: SELLER, when: (order) => feePaid(order, SELLER) < feeOf(order, SELLER) },
  showPayConfirm: { statuses: settled, side: BUYER, when: canRelease },
  showPayConfirmSeller: { statuses: settled, side: SELLER, when: canRelease },
  showBlockPayBack: {
    // No status is named, as too much money can turn up at different stages.
    when: (order, side) => side === (order.orderType === sourceEnum.buyerCreate ? BUYER : SELLER) && amountReceived(order) > amountDue(order),
  },
  // Once is enough.
  showMountedBreach: {
    statuses: [...delivering, ORDER.unsettled, ORDER.settlementSent, ORDER.settlementChanged, ...settled],
    // A penalty payment rules out a second breach. One that was taken back or rejected has paid
    // none and may be declared again.
    when: ({ payments }) => payments.every(({ kind }) => kind !== 'penalty'),
  },
  showRevokeBreach: { statuses: [ORDER.inBreach], when: ({ breach }, side) => breach?.side === side },
}

/**
 * Status and lock are read from the order at each question, so the answer follows any change at
 * once.
 */
const reader = createRules(rules, { name: '订单', standing: ({ orderStatus, lockStatus }) => ({ status: orderStatus, lock: lockStatus }) })

export const { flagsOf } = reader

/** Refuses what the side's button would not offer. */
export const demand = ({ order, side }: Act, wanted: OrderButtonFlag | Rule<Order, OrderStatus>): void => reader.demand(order, side, wanted)
