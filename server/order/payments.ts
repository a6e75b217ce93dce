// The money of an order: what its sides owe, what is held of them, and what has gone to the other side.
import type { OrderUserType } from '../../src/commands/orderRecords'
import { bigMinus, toFixed } from '../../src/util/numbers'
import { BUYER, ORDER, SELLER } from '../../src/util/statuses'
import { accountOf, usableOf } from '../bank'
import { Refusal } from '../handler'
import { sumMoved } from '../inbox'
import { giveBack, heldOf, keepOnly, pay as payBetween, payOver, penalize, spend, sumOf, type Payment } from '../ledger'
import { actFor, enteredBy, hasEnded, note, otherSide, report, SIDES, tell, type Act, type Order } from '../orders'
import { total } from '../records'
import { amountDue, amountReceived, feeOf, feePaid, goodsAmount } from './figures'

/** From this sum on, both sides secure an order with 5 per cent of it. */
const BOND_FROM = 100_000

/** In yuan. */
export const bondOf = (goodsAmount: number): number => (goodsAmount < BOND_FROM ? 0 : Math.round(goodsAmount * 5) / 100)

/** What a side still has to put up, in yuan; for an order that has ended nothing. */
export const bondDue = ({ order, side }: Act): number => (hasEnded(order) || sumOf(order, 'bond', side, 'held') > 0 ? 0 : bondOf(goodsAmount(order)))

export const pay = (order: Order, payment: Omit<Parameters<typeof payBetween>[1], 'code'>): Payment => payBetween(order, { code: order.orderCode, ...payment })

/** Money that a side reads of besides what was done. */
const tellOfMoney = (order: Order, side: OrderUserType, msgType: string, amount: number): void => tell(order, side, { msgType, jumpType: allOf(side), ...sumMoved(amount) })

/** The message's reader finds the order on his own side. */
export const allOf = (side: OrderUserType): string => (side === BUYER ? 'ORDER_ALL_BUYER' : 'ORDER_ALL_SELLER')

/** Nobody is paid who has no account. */
export function demandAccount(order: Order, side: OrderUserType): void {
  const party = order.parties[side]
  if (enteredBy(order) !== undefined || accountOf(party).bankUserId) return
  const appJumpUrl = party.companyId === null ? '/pages/Home/PersonAuth?ifOpen=1' : '/pages/Home/BusinessInfo'
  tell(order, side, { msgType: '请开通资金账户，以便收款', jumpType: 'NEW', appJumpUrl })
  throw new Refusal(`${party.name}尚未开通资金账户，已提醒其开户`)
}

/** The buyer pays for the goods, or either side enters what was paid past the platform; an order that waits for nothing else is then complete. */
export function payGoods(act: Act, amount: number, more: Partial<Payment> = {}): void {
  const { order, side, by } = act
  const { state = 'paid', way = 'bank' } = more
  if (state === 'paid' && way !== 'offline') demandAccount(order, SELLER)
  pay(order, { side: BUYER, kind: 'goods', amount, by, ...more })
  if (way === 'offline') report(act, '登记付款', `${toFixed(amount)}元`, side === BUYER ? '已登记付款' : '已登记收款', { jumpType: 'ORDER_RECEIVE' })
  else {
    note(order, by, '支付货款', '支付成功')
    if (state === 'held') tell(order, SELLER, { msgType: '买家已支付货款', jumpType: 'ORDER_RECEIVE' })
    else tell(order, SELLER, { msgType: '货款到账', jumpType: 'ORDER_ALL_SELLER', goodsAmount: amount })
  }
  completeIfPaid(order)
}

const feeOpen = (order: Order, side: OrderUserType): number => bigMinus(feeOf(order, side), feePaid(order, side))

/** A payment covers the side's fee first: once the goods are paid for, nothing is open. */
export function shareOf({ order, side }: Act, amount: number): { goods: number; fee: number } {
  const fee = side === SELLER ? amount : Math.min(amount, Math.max(0, feeOpen(order, side)))
  return { goods: bigMinus(amount, fee), fee }
}

/** Held until the order ends: only then is it known what it comes to. */
export function payFee({ order, side, by }: Act, amount: number, way: Payment['way'] = 'bank'): void {
  if (amount > 0) pay(order, { side, kind: 'fee', amount, by, way, state: 'held' })
}

/**
 * What waits to be released, with how much of it: what the buyer has deposited, as far as the seller is to get it, and a
 * side's bond, once that covers the rest of what it owes.
 */
export function confirmable(order: Order, side: OrderUserType): { payment: Payment; amount: number }[] {
  let open = Math.max(0, bigMinus(amountDue(order), amountReceived(order)))
  const held = heldOf(order, side)
  const deposits = held
    .filter(({ kind }) => kind === 'goods')
    .flatMap((payment) => {
      const amount = Math.min(open, payment.amount)
      open = bigMinus(open, amount)
      return amount > 0 ? { payment, amount } : []
    })
  const owed = side === BUYER ? open : feeOpen(order, SELLER)
  const bonds = held.filter(({ kind, amount }) => kind === 'bond' && owed > 0 && owed <= amount)
  return [...deposits, ...bonds.map((payment) => ({ payment, amount: owed }))]
}

/** What is held goes where it is meant to go; what is too much goes back. */
export function release({ order, side, by }: Act, payments: readonly Payment[]): void {
  const rows = confirmable(order, side).filter(({ payment }) => payments.includes(payment))
  if (side === BUYER) demandAccount(order, SELLER)
  for (const { payment, amount } of rows) {
    if (payment.kind === 'bond') {
      const use = side === BUYER ? ({ kind: 'goods', payee: order.parties[SELLER] } as const) : ({ kind: 'fee', payee: null, state: 'held' } as const)
      spend(order, payment, { ...use, amount, by })
    } else {
      keepOnly(order, payment, amount)
      payOver(payment)
    }
  }
  note(order, by, '支付确认', '支付成功')
  if (side === BUYER) for (const { amount } of rows) tell(order, SELLER, { msgType: '货款到账', jumpType: 'ORDER_ALL_SELLER', goodsAmount: amount })
  completeIfPaid(order)
}

const returned = { goods: '货款已退还', fee: '服务费已退还', bond: '履约金已退还', penalty: '', refund: '' }

/** What came of the fees that were put up, and the rest from the balance; a side that lacks it is asked to pay. */
function takeFees(order: Order): boolean {
  const short = SIDES.filter((side) => feeOpen(order, side) > usableOf(order.parties[side]))
  for (const side of short) tellOfMoney(order, side, '请支付服务费，以完成订单', feeOpen(order, side))
  if (short.length) return false
  for (const side of SIDES) {
    let due = bigMinus(feeOf(order, side), sumOf(order, 'fee', side, 'paid'))
    for (const payment of heldOf(order, side).filter(({ kind }) => kind === 'fee')) {
      const amount = Math.max(0, Math.min(due, payment.amount))
      if (!amount) continue
      const spare = bigMinus(payment.amount, amount)
      keepOnly(order, payment, amount)
      if (spare > 0) tellOfMoney(order, side, returned.fee, spare)
      payOver(payment)
      due = bigMinus(due, amount)
    }
    if (due <= 0) continue
    pay(order, { side, kind: 'fee', amount: due, by: order.parties[side].contact })
    tellOfMoney(order, side, '服务费已扣除', due)
  }
  return true
}

/** An invoiced order ends when the seller has what was settled, and the platform its fees. */
export function completeIfPaid(order: Order): void {
  if (order.orderStatus !== ORDER.unpaid || amountReceived(order) !== amountDue(order) || !takeFees(order)) return
  order.orderStatus = ORDER.done
  returnDeposits(order)
}

/** Nothing stays held of an order that has ended. */
export function returnDeposits(order: Order): void {
  for (const payment of heldOf(order)) {
    giveBack(payment)
    tellOfMoney(order, payment.side, returned[payment.kind], payment.amount)
  }
}

/** What the seller got too much. */
export function refund(act: Act, amount: number, more: Partial<Payment> = {}): void {
  const { order, by } = act
  pay(order, { side: SELLER, kind: 'refund', amount, by, ...more })
  note(order, by, '退款', `${toFixed(amount)}元`)
  tellOfMoney(order, otherSide(act.side), act.side === SELLER ? '卖家已退款' : '买家已登记退款', amount)
  completeIfPaid(order)
}

/** What was paid before any goods came goes back at once. */
export function refundEarly(order: Order, amount: number): void {
  const seller = actFor(order, SELLER)
  if (enteredBy(order) !== undefined) return refund(seller, amount, { way: 'offline' })
  if (usableOf(order.parties[SELLER]) < amount) throw new Refusal('卖家账户余额不足以退还已收货款，请先协商退款')
  refund(seller, amount)
  tellOfMoney(order, SELLER, '已收货款已退还买家', amount)
}

/**
 * Who broke the deal pays out of his bond, and otherwise as much as he has; what was entered by hand is paid past the
 * platform. Gives what it came to.
 */
export function payPenalty(order: Order, side: OrderUserType, amount: number): number {
  const by = order.parties[side].contact
  if (enteredBy(order) !== undefined) return pay(order, { side, kind: 'penalty', amount, by, way: 'offline' }).amount
  const bond = heldOf(order, side).find(({ kind }) => kind === 'bond')
  // Who won an auction may have put up more.
  const spare = bond ? bigMinus(bond.amount, amount) : 0
  if (bond && spare > 0) {
    keepOnly(order, bond, amount)
    tellOfMoney(order, side, returned.bond, spare)
  }
  const sums = penalize(order, side, amount, order.orderCode)
  for (const sum of sums) {
    tellOfMoney(order, side, '违约金已支付', sum)
    tell(order, otherSide(side), { msgType: '违约金到账', jumpType: allOf(otherSide(side)), performanceAmount: sum })
  }
  return total(sums, (sum) => sum)
}

/** A payer takes back the goods' money that is held of him. */
export function withdrawDeposit(act: Act, paymentId: number): void {
  const { order, side } = act
  const payment = order.payments.find((one) => one.paymentId === paymentId && one.side === side)
  if (!payment || !isWithdrawable(payment, side)) throw new Refusal('该笔缴纳不能取消')
  giveBack(payment)
  report(act, '取消缴纳', `${toFixed(payment.amount)}元`, '已取消缴纳货款', { jumpType: 'ORDER_RECEIVE' })
}

export const isWithdrawable = ({ kind, state, side }: Payment, reader: OrderUserType): boolean => kind === 'goods' && state === 'held' && side === reader
