// The money of an order: what its sides owe, what is held of them, and what has gone to the other side.
import type { OrderUserType } from '../../src/commands/orderRecords'
import { bigMinus } from '../../src/util/numbers'
import { Refusal } from '../handler'
import { tell } from '../inbox'
import { giveAllBack, giveBack, heldOf, pay as payBetween, payOver, spend, sumOf, type Payment } from '../ledger'
import { BUYER, note, SELLER, type Act, type Order } from '../orders'
import { total } from '../records'
import { amountDue, amountPaid, amountReceived, feeOf, feePaid, goodsAmount } from './figures'

/** From this sum on, both sides secure an order with 5 per cent of it. */
const BOND_FROM = 100_000

/** In yuan. */
export const bondOf = (goodsAmount: number): number => (goodsAmount < BOND_FROM ? 0 : Math.round(goodsAmount * 5) / 100)

/** What a side still has to put up, in yuan. */
export const bondDue = ({ order, side }: Act): number =>
  sumOf(order, 'bond', side, 'held') > 0 ? 0 : bondOf(goodsAmount(order))

export const pay = (order: Order, payment: Omit<Parameters<typeof payBetween>[1], 'code'>): Payment =>
  payBetween(order, { code: order.orderCode, ...payment })

/** The buyer pays for the goods; an order that waits for nothing else is then complete. */
export function payGoods({ order, by }: Act, amount: number, more: Partial<Payment> = {}): void {
  const { state } = pay(order, { side: BUYER, kind: 'goods', amount, by, ...more })
  const [news, jumpType] = state === 'held' ? ['买家已支付货款', 'ORDER_RECEIVE'] : ['货款到账', 'ORDER_ALL_SELLER']
  note(order, by, '支付货款', '支付成功')
  tell(order, SELLER, { msgType: news, jumpType, goodsAmount: amount })
  completeIfPaid(order)
}

/** What a side still owes: the buyer for the goods, the seller his fee. */
export const owedBy = (order: Order, side: OrderUserType): number =>
  side === BUYER ? bigMinus(amountDue(order), amountPaid(order)) : bigMinus(feeOf(order, SELLER), feePaid(order, SELLER))

/**
 * What waits to be released, with how much of it: what a side has deposited, and its bond, once that covers the rest of
 * what it owes.
 */
export function confirmable(order: Order, side: OrderUserType): { payment: Payment; amount: number }[] {
  const owed = owedBy(order, side)
  return heldOf(order, side).flatMap((payment) => {
    if (payment.kind !== 'bond') return [{ payment, amount: payment.amount }]
    return owed > 0 && owed <= payment.amount ? [{ payment, amount: owed }] : []
  })
}

/** What is held goes where it is meant to go; the rest of a bond goes back. */
export function release({ order, side, by }: Act, payments: readonly Payment[]): void {
  const rows = confirmable(order, side).filter(({ payment }) => payments.includes(payment))
  for (const { payment, amount } of rows) {
    if (payment.kind !== 'bond') payOver(payment)
    else if (side === BUYER) spend(order, payment, { kind: 'goods', payee: order.parties[SELLER], amount, by })
    else spend(order, payment, { kind: 'fee', payee: null, amount, by })
  }
  note(order, by, '支付确认', '支付成功')
  if (side === BUYER) tell(order, SELLER, { msgType: '货款到账', jumpType: 'ORDER_ALL_SELLER', goodsAmount: total(rows, ({ amount }) => amount) })
  completeIfPaid(order)
}

/** An invoiced order ends when the seller has all his money and the platform its fees. */
export function completeIfPaid(order: Order): void {
  const isPaid = amountReceived(order) >= amountDue(order) && [BUYER, SELLER].every((side) => sumOf(order, 'fee', side as OrderUserType, 'paid') >= feeOf(order, side as OrderUserType))
  if (order.orderStatus !== 8 || !isPaid) return
  order.orderStatus = 10
  giveAllBack(order)
}

/** A payer takes back the goods' money that is held of him. */
export function withdrawDeposit({ order, side, by }: Act, paymentId: number): void {
  const payment = order.payments.find((one) => one.paymentId === paymentId && one.side === side)
  if (!payment || !isWithdrawable(payment, side)) throw new Refusal('该笔缴纳不能取消')
  giveBack(payment)
  note(order, by, '取消缴纳')
}

export const isWithdrawable = ({ kind, state, side }: Payment, reader: OrderUserType): boolean =>
  kind === 'goods' && state === 'held' && side === reader
