// The money of an order.
import type { OrderUserType } from '../../src/commands/orderRecords'
import { Refusal } from '../handler'
import { tell } from '../inbox'
import { amountDue, amountReceived, goodsAmount, paymentsOf } from './figures'
import { BUYER, note, SELLER, type Act, type Order, type Payment } from '../orders'
import { nextId, now } from '../records'

/** From this sum on, both sides secure an order with 5 per cent of it. */
const BOND_FROM = 100_000

/** In yuan. */
export const bondOf = (goodsAmount: number): number => (goodsAmount < BOND_FROM ? 0 : Math.round(goodsAmount * 5) / 100)

/** What a side still has to put up, in yuan. */
export const bondDue = ({ order, side }: Act): number =>
  paymentsOf(order, 'bond', side, 'held') > 0 ? 0 : bondOf(goodsAmount(order))

export function pay(order: Order, payment: Pick<Payment, 'side' | 'kind' | 'amount' | 'by'> & Partial<Payment>): Payment {
  const made: Payment = { paymentId: nextId(), state: 'paid', way: 'bank', time: now(), files: [], ...payment }
  order.payments.push(made)
  return made
}

/** The buyer pays for the goods; an order that waits for nothing else is then complete. */
export function payGoods({ order, by }: Act, amount: number, more: Partial<Payment> = {}): void {
  const { state } = pay(order, { side: BUYER, kind: 'goods', amount, by, ...more })
  const [news, jumpType] = state === 'held' ? ['买家已支付货款', 'ORDER_RECEIVE'] : ['货款到账', 'ORDER_ALL_SELLER']
  note(order, by, '支付货款', '支付成功')
  tell(order, SELLER, { msgType: news, jumpType, goodsAmount: amount })
  if (order.orderStatus === 8 && amountReceived(order) >= amountDue(order)) complete(order)
}

/** What is held of the buyer goes to the seller. */
export function releasePayments({ order, by }: Act, payments: readonly Payment[]): void {
  for (const payment of payments) payment.state = 'paid'
  note(order, by, '支付确认', '支付成功')
  tell(order, SELLER, { msgType: '货款到账', jumpType: 'ORDER_ALL_SELLER', goodsAmount: payments.reduce((sum, { amount }) => sum + amount, 0) })
  if (order.orderStatus === 8 && amountReceived(order) >= amountDue(order)) complete(order)
}

function complete(order: Order): void {
  order.orderStatus = 10
  returnDeposits(order, 'bond')
}

/** Gives back what is held of either side, of one kind or of all. */
export function returnDeposits({ payments }: Order, kind?: Payment['kind']): void {
  for (const payment of payments) {
    if (payment.state === 'held' && (kind ?? payment.kind) === payment.kind) payment.state = 'returned'
  }
}

/** A payer takes back the goods' money that is held of him. */
export function withdrawDeposit({ order, side, by }: Act, paymentId: number): void {
  const payment = order.payments.find((one) => one.paymentId === paymentId && one.side === side)
  if (!payment || !isWithdrawable(payment, side)) throw new Refusal('该笔缴纳不能取消')
  payment.state = 'returned'
  note(order, by, '取消缴纳')
}

export const isWithdrawable = ({ kind, state, side }: Payment, reader: OrderUserType): boolean =>
  kind === 'goods' && state === 'held' && side === reader
