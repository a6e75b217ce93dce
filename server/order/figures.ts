// What adds up in an order: weights, money, fees.
import type { OrderUserType } from '../../src/commands/orderRecords'
import { bigDivide, bigMinus, bigMultipy } from '../../src/util/numbers'
import { BILL, BUYER, ORDER, type OrderStatus, SELLER, SETTLEMENT } from '../../src/util/statuses'
import { isLot, sourceEnum } from '../../src/util/orderTables'
import { Refusal } from '../handler'
import { sumOf } from '../ledger'
import { enteredBy, type DeliveryBill, type Order, type OrderLine, type Receipt, type ReceiptLine, type Settlement } from '../orders'
import { total } from '../records'

export const orderWeight = ({ lines }: Order): number => total(lines, ({ weight }) => weight)
export const goodsAmount = ({ lines }: Order): number => total(lines, ({ amount }) => amount)

/** The bills that count. */
export const liveBills = ({ bills }: Order): DeliveryBill[] => bills.filter(({ deliveryStatus }) => deliveryStatus !== BILL.void)

/** What no bill names yet of a line; there is no limit to what nobody has weighed. */
export const weightToDeliver = (order: Order, line: OrderLine): number =>
  !line.weight
    ? Infinity
    : bigMinus(
        line.weight,
        total(
          liveBills(order).flatMap(({ lines }) => lines.filter(({ orderItemId }) => orderItemId === line.id)),
          ({ weight }) => weight,
        ),
      )

/** The bill and the order's line that a line of a bill belongs to. */
export function originOf(order: Order, deliveryItemId: number): [DeliveryBill, OrderLine] {
  for (const bill of order.bills) {
    const billLine = bill.lines.find(({ id }) => id === deliveryItemId)
    const line = order.lines.find(({ id }) => id === billLine?.orderItemId)
    if (line) return [bill, line]
  }
  throw new Refusal('提货单明细不存在')
}

export const liveReceipts = ({ receipts }: Order): Receipt[] => receipts.filter(({ isVoid }) => !isVoid)

/** The sheets that count, agreed or not. */
export const liveSettlements = ({ settlements }: Order): Settlement[] => settlements.filter(({ status }) => status !== SETTLEMENT.void)

/** Signed for, and on no sheet yet. What brought nothing has nothing to settle. */
export function linesToSettle(order: Order): ReceiptLine[] {
  const settled = new Set(liveSettlements(order).flatMap(({ lines }) => lines.flatMap(({ receiptLineIds }) => receiptLineIds)))
  return liveReceipts(order).flatMap(({ lines }) => lines.filter(({ id, weight }) => weight && !settled.has(id)))
}

/** With all goods handed over: on to the invoices once every truck is settled, and past them where they go past the platform. */
export function afterDelivery(order: Order): OrderStatus {
  if (linesToSettle(order).length) return ORDER.unsettled
  return order.invoiceType === 1 ? ORDER.unpaid : ORDER.uninvoiced
}

/** What was signed for has the price that was agreed on; of a lot its share of what is not settled yet. */
export function priceToSettle(order: Order, line: ReceiptLine): number {
  if (!isLot(order)) return line.price
  const settled = total(
    liveSettlements(order).flatMap(({ lines }) => lines),
    ({ settleAmount }) => settleAmount,
  )
  const open = linesToSettle(order)
  return bigDivide(
    bigMinus(goodsAmount(order), settled),
    total(open.includes(line) ? open : [line], ({ weight }) => weight),
    10,
  )
}

/** Where it stands, or stood before a breach. */
const progressOf = ({ breach, orderStatus }: Order): number => breach?.statusBefore ?? orderStatus

const SETTLED: number[] = [ORDER.uninvoiced, ORDER.settlementChanged, ORDER.invoicesSent, ORDER.unpaid, ORDER.done]

/** The goods' money that the buyer owes: as ordered, and once all of it is settled, as settled. */
export function amountDue(order: Order): number {
  if (!SETTLED.includes(progressOf(order))) return goodsAmount(order)
  const agreed = order.settlements.filter(({ status }) => status === SETTLEMENT.agreed).flatMap(({ lines }) => lines)
  return total(agreed, ({ settlementPayment, settleAmount }) => settlementPayment ?? settleAmount)
}

/** The goods' money that the buyer has put up, whether the seller has it yet or not. */
export const amountPaid = (order: Order): number => bigMinus(sumOf(order, 'goods', BUYER, 'held', 'paid'), sumOf(order, 'refund', SELLER, 'paid'))

/** What of it has reached the seller. */
export const amountReceived = (order: Order): number => bigMinus(sumOf(order, 'goods', BUYER, 'paid'), sumOf(order, 'refund', SELLER, 'paid'))

/** The platform's fee of buyer and seller, in per cent of the goods' money: of what came of an auction, by its notice. */
export const feeRatesOf = ({ orderType }: Pick<Order, 'orderType'>): readonly [number, number] =>
  orderType === sourceEnum.auctionOrder ? [1, 0.5] : orderType === sourceEnum.buyerAuctionOrder ? [0, 0.8] : [0.1, 0.2]

/** What is entered by hand is free. */
export const feeOf = (order: Order, side: OrderUserType): number => (enteredBy(order) !== undefined ? 0 : bigMultipy(amountDue(order), feeRatesOf(order)[side] / 100, 2))

export const feePaid = (order: Order, side: OrderUserType): number => sumOf(order, 'fee', side, 'held', 'paid')

/** A natural person's sale: the buyer issues the invoice and withholds the taxes. */
export const isReverseInvoiced = ({ parties }: Order): boolean => parties[SELLER].companyId === null && parties[SELLER].userId > 0

/** The buyer has sent its invoices back. */
export const areRejected = ({ invoices }: Order): boolean => invoices.some(({ isRejected }) => isRejected)
