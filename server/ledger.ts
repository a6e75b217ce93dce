// What the sides of a trade put up, pay over and get back. Orders, transports and auctions keep their payments here, and the
// money at the bank moves with them.
import type { AttachmentRecord } from '../src/commands/records'
import { bigMinus } from '../src/util/numbers'
import { move, placeOf, usableOf, type Place, type Purse } from './bank'
import type { Party } from './parties'
import { nextId, now, total } from './records'
import { givePacket } from './redPackets'

export interface Payment {
  paymentId: number
  /** Who pays, as the trade counts its sides. */
  side: 0 | 1
  payer: Party
  /** Null is the platform. */
  payee: Party | null
  /** Of a transport the goods' money is its freight. */
  kind: 'goods' | 'fee' | 'bond' | 'penalty' | 'refund'
  amount: number
  /** Held on the payer's account, paid over, or given back. */
  state: 'held' | 'paid' | 'returned'
  /** Through the accounts at the bank, from the platform's red packets, or past both. */
  way: 'bank' | 'packet' | 'offline'
  /** The trade's number, under which the bank files it. */
  code: string
  /** The bank's own number of it. */
  flowNo: string
  time: number
  by: string
  files: AttachmentRecord[]
}

export interface Trade {
  payments: Payment[]
}

/** Of one kind and side, in any of these states. */
export const sumOf = ({ payments }: Trade, kind: Payment['kind'], side: Payment['side'], ...states: Payment['state'][]): number =>
  total(
    payments.filter((payment) => payment.kind === kind && payment.side === side && states.includes(payment.state)),
    ({ amount }) => amount,
  )

export const heldOf = ({ payments }: Trade, side?: Payment['side']): Payment[] => payments.filter((payment) => payment.state === 'held' && (side ?? payment.side) === payment.side)

/** Where money of a kind is held, and how the bank names its movements. */
const kinds: Record<Payment['kind'], { purse: Purse } & Record<Payment['state'], number>> = {
  goods: { purse: 'balance', held: 44, returned: 60, paid: 45 },
  fee: { purse: 'balance', held: 44, returned: 60, paid: 49 },
  bond: { purse: 'bond', held: 42, returned: 48, paid: 43 },
  penalty: { purse: 'usable', held: 47, returned: 47, paid: 47 },
  refund: { purse: 'usable', held: 61, returned: 61, paid: 61 },
}

/** The bank carries out what a payment has come to. From red packets the platform pays, and nothing to itself. */
function carry(payment: Payment, from: Purse): void {
  const { payer, payee, kind, way, amount, state, code, files } = payment
  if (way === 'packet' && state === 'returned') return givePacket(payer, amount, code)
  if (way === 'offline' || (way === 'packet' && !payee)) return
  const source: Place | null = way === 'packet' ? null : placeOf(payer, from)
  const target = state === 'paid' ? payee && placeOf(payee, 'usable') : placeOf(payer, state === 'held' ? kinds[kind].purse : 'usable')
  const { orderNo } = move(kinds[kind][state], amount, source, target, code, files)
  payment.flowNo ||= orderNo
}

type NewPayment = Pick<Payment, 'side' | 'payer' | 'payee' | 'kind' | 'amount' | 'code' | 'by'> & Partial<Payment>

/** Paid over at once, or held first. */
export function enter({ payments }: Trade, payment: NewPayment, from: Purse = 'usable'): Payment {
  const made: Payment = { paymentId: nextId(), state: 'paid', way: 'bank', time: now(), files: [], flowNo: '', ...payment }
  carry(made, from)
  payments.push(made)
  return made
}

/** What was held goes to whom it is meant for. */
export function payOver(payment: Payment): void {
  Object.assign(payment, { state: 'paid', time: now() })
  carry(payment, kinds[payment.kind].purse)
}

/** Of what is held only so much is needed: the rest goes back. */
export function keepOnly({ payments }: Trade, payment: Payment, amount: number): void {
  const rest = bigMinus(payment.amount, amount)
  if (rest <= 0) return
  const spare: Payment = { ...payment, paymentId: nextId(), amount: rest }
  giveBack(spare)
  payments.push(spare)
  payment.amount = amount
}

export function giveBack(payment: Payment): void {
  payment.state = 'returned'
  carry(payment, kinds[payment.kind].purse)
}

interface Deal extends Trade {
  parties: readonly [Party, Party]
}

/** Each of two sides pays the other one, and its fee to the platform. */
export function pay(deal: Deal, payment: Omit<NewPayment, 'payer' | 'payee'>): Payment {
  const { side, kind } = payment
  return enter(deal, { payer: deal.parties[side], payee: kind === 'fee' ? null : deal.parties[side ? 0 : 1], ...payment })
}

/** What secured one trade goes on to secure the one that came of it. */
export function passOn(from: Trade, to: Trade, payment: Payment, side: Payment['side']): void {
  from.payments = from.payments.filter((one) => one !== payment)
  payment.side = side
  to.payments.push(payment)
}

/** A part of what is held, as a bond, pays for something else; the rest goes back. */
export function spend(trade: Trade, held: Payment, use: Pick<Payment, 'kind' | 'payee' | 'amount' | 'by'> & Partial<Payment>): Payment {
  const { side, payer, code, files, kind } = held
  const { purse } = kinds[kind]
  const spent = enter(trade, { side, payer, code, files, ...use }, purse)
  const rest = bigMinus(held.amount, use.amount)
  if (rest > 0) carry({ ...held, amount: rest, state: 'returned' }, purse)
  held.state = 'returned'
  return spent
}

/** Who broke a deal pays out of his bond, and otherwise as much as he has. Gives each sum that moved. */
export function penalize(deal: Deal, side: Payment['side'], amount: number, code: string): number[] {
  const [payer, payee] = [deal.parties[side], deal.parties[side ? 0 : 1]]
  const by = payer.contact
  const bond = heldOf(deal, side).find(({ kind }) => kind === 'bond')
  const secured = Math.min(amount, bond?.amount ?? 0)
  if (bond) spend(deal, bond, { kind: 'penalty', payee, amount: secured, by })
  const rest = Math.min(bigMinus(amount, secured), usableOf(payer))
  if (rest > 0) pay(deal, { side, kind: 'penalty', amount: rest, by, code })
  return [secured, rest].filter((sum) => sum > 0)
}
