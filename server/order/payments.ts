// The money of an order: what its sides owe, what is held of them, and what has gone to the other side.
import type { OrderUserType } from '../../src/commands/orderRecords'
import { bigMinus } from '../../src/util/numbers'
import { move, placeOf, type Purse } from '../bank'
import { Refusal } from '../handler'
import { tell } from '../inbox'
import { amountDue, amountPaid, amountReceived, feeOf, feePaid, goodsAmount, paymentsOf, total } from './figures'
import { BUYER, note, otherSide, SELLER, type Act, type Order, type Payment } from '../orders'
import { nextId, now } from '../records'

/** From this sum on, both sides secure an order with 5 per cent of it. */
const BOND_FROM = 100_000

/** In yuan. */
export const bondOf = (goodsAmount: number): number => (goodsAmount < BOND_FROM ? 0 : Math.round(goodsAmount * 5) / 100)

/** What a side still has to put up, in yuan. */
export const bondDue = ({ order, side }: Act): number =>
  paymentsOf(order, 'bond', side, 'held') > 0 ? 0 : bondOf(goodsAmount(order))

/** Where a payment is held, and how the bank names its movements. */
const moves: Record<Payment['kind'], { purse: Purse; held: number; returned: number; paid: number }> = {
  goods: { purse: 'balance', held: 44, returned: 60, paid: 45 },
  fee: { purse: 'balance', held: 44, returned: 60, paid: 49 },
  bond: { purse: 'bond', held: 42, returned: 48, paid: 43 },
  penalty: { purse: 'usable', held: 47, returned: 47, paid: 47 },
  refund: { purse: 'usable', held: 61, returned: 61, paid: 61 },
}

/** Moves the money of a payment: to where it is held, back from there, or over to who gets it, which the platform does with fees. */
function carry(order: Order, payment: Payment, how: 'held' | 'returned' | 'paid', from: Purse = 'usable'): void {
  const { orderCode, parties } = order
  const { kind, way, amount, side, files } = payment
  if (way === 'offline' || (way === 'packet' && kind === 'fee')) return
  const { purse, [how]: type } = moves[kind]
  const receiver = kind === 'fee' ? null : placeOf(parties[otherSide(side)], 'usable')
  const target = how === 'paid' ? receiver : placeOf(parties[side], how === 'held' ? purse : 'usable')
  const { orderNo } = move(type, amount, way === 'packet' ? null : placeOf(parties[side], from), target, orderCode, files)
  payment.flowNo ||= orderNo
}

export function pay(order: Order, payment: Pick<Payment, 'side' | 'kind' | 'amount' | 'by'> & Partial<Payment>): Payment {
  const made: Payment = { paymentId: nextId(), state: 'paid', way: 'bank', time: now(), files: [], flowNo: '', ...payment }
  order.payments.push(made)
  carry(order, made, made.state === 'held' ? 'held' : 'paid')
  return made
}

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
  const held = order.payments.filter((payment) => payment.side === side && payment.state === 'held')
  const owed = owedBy(order, side)
  return held.flatMap((payment) => {
    if (payment.kind !== 'bond') return [{ payment, amount: payment.amount }]
    return owed > 0 && owed <= payment.amount ? [{ payment, amount: owed }] : []
  })
}

/** What is held goes where it is meant to go; the rest of a bond goes back. */
export function release({ order, side, by }: Act, payments: readonly Payment[]): void {
  const rows = confirmable(order, side).filter(({ payment }) => payments.includes(payment))
  for (const { payment, amount } of rows) {
    if (payment.kind === 'bond') {
      const spent: Payment = { ...payment, paymentId: nextId(), kind: side === BUYER ? 'goods' : 'fee', amount, state: 'paid', time: now(), by, flowNo: '' }
      order.payments.push(spent)
      carry(order, spent, 'paid', 'bond')
      if (amount < payment.amount) carry(order, { ...payment, amount: bigMinus(payment.amount, amount) }, 'returned', 'bond')
      payment.state = 'returned'
    } else {
      Object.assign(payment, { state: 'paid', time: now() })
      carry(order, payment, 'paid', 'balance')
    }
  }
  note(order, by, '支付确认', '支付成功')
  if (side === BUYER) tell(order, SELLER, { msgType: '货款到账', jumpType: 'ORDER_ALL_SELLER', goodsAmount: total(rows, ({ amount }) => amount) })
  completeIfPaid(order)
}

/** An invoiced order ends when the seller has all his money and the platform its fees. */
export function completeIfPaid(order: Order): void {
  const isPaid = amountReceived(order) >= amountDue(order) && [BUYER, SELLER].every((side) => paymentsOf(order, 'fee', side as OrderUserType, 'paid') >= feeOf(order, side as OrderUserType))
  if (order.orderStatus !== 8 || !isPaid) return
  order.orderStatus = 10
  returnDeposits(order)
}

/** Gives back what is held of either side. */
export function returnDeposits(order: Order): void {
  for (const payment of order.payments.filter(({ state }) => state === 'held')) giveBack(order, payment)
}

function giveBack(order: Order, payment: Payment): void {
  payment.state = 'returned'
  carry(order, payment, 'returned', moves[payment.kind].purse)
}

/** A payer takes back the goods' money that is held of him. */
export function withdrawDeposit({ order, side, by }: Act, paymentId: number): void {
  const payment = order.payments.find((one) => one.paymentId === paymentId && one.side === side)
  if (!payment || !isWithdrawable(payment, side)) throw new Refusal('该笔缴纳不能取消')
  giveBack(order, payment)
  note(order, by, '取消缴纳')
}

export const isWithdrawable = ({ kind, state, side }: Payment, reader: OrderUserType): boolean =>
  kind === 'goods' && state === 'held' && side === reader
