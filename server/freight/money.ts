// The freight: what the shipper owes for it, what is held of that, and what has reached the carrier.
import { bigMinus, bigMultipy } from '../../src/util/numbers'
import { CARRIER, report, settledFreight, SHIPPER, type FreightAct, type FreightSide, type Transport } from '../freight'
import { heldOf, pay, payOver, sumOf, type Payment } from '../ledger'
import { total } from '../records'

/** The platform's fee of each side, in per cent of the freight. */
export const FREIGHT_FEE_RATE = [0.1, 0.2] as const

export const freightFee = (transport: Transport, side: FreightSide): number =>
  bigMultipy(settledFreight(transport), FREIGHT_FEE_RATE[side] / 100, 2)
export const freightFeePaid = (transport: Transport, side: FreightSide): number => sumOf(transport, 'fee', side, 'held', 'paid')

/** What the shipper has put up, whether the carrier has it yet or not. */
export const freightPaid = (transport: Transport): number => sumOf(transport, 'goods', SHIPPER, 'held', 'paid')
export const freightReceived = (transport: Transport): number => sumOf(transport, 'goods', SHIPPER, 'paid')

export const bondOf = (transport: Transport, side: FreightSide): number => sumOf(transport, 'bond', side, 'held', 'returned')

/** Freight and fee. */
export function owedFreight(transport: Transport): { all: number; paid: number; wait: number } {
  const all = total([settledFreight(transport), freightFee(transport, SHIPPER)], (amount) => amount)
  const paid = total([freightPaid(transport), freightFeePaid(transport, SHIPPER)], (amount) => amount)
  return { all, paid, wait: bigMinus(all, paid) }
}

export const heldFreight = (transport: Transport): Payment[] => heldOf(transport, SHIPPER).filter(({ kind }) => kind !== 'bond')

function enter(transport: Transport, payment: Pick<Payment, 'side' | 'kind' | 'amount' | 'state' | 'by'>): void {
  if (payment.amount > 0) pay(transport, { code: transport.billCode ?? '', ...payment })
}

/** The carrier pays his fee of what he has received; an order that waits for nothing else is then complete. */
function closeAccounts(transport: Transport): void {
  if (freightReceived(transport) < settledFreight(transport)) return
  const amount = bigMinus(freightFee(transport, CARRIER), freightFeePaid(transport, CARRIER))
  enter(transport, { side: CARRIER, kind: 'fee', amount, state: 'paid', by: transport.parties[CARRIER].contact })
}

/** Before the last invoice it is held; an invoice past the platform is not waited for. */
export function payFreight(act: FreightAct, amount: number): void {
  const { transport, by } = act
  const state = transport.status === 12 || transport.invoiceType === 1 ? 'paid' : 'held'
  const freight = Math.min(amount, bigMinus(settledFreight(transport), freightPaid(transport)))
  enter(transport, { side: SHIPPER, kind: 'goods', amount: freight, state, by })
  enter(transport, { side: SHIPPER, kind: 'fee', amount: bigMinus(amount, freight), state, by })
  closeAccounts(transport)
  report(act, '支付运费', '支付成功', state === 'paid' ? '运费到账' : '需求方已支付运费', 'QUOTE_RECEIVE')
}

export function releaseFreight(act: FreightAct, payments: readonly Payment[]): void {
  heldFreight(act.transport).filter((one) => payments.includes(one)).forEach(payOver)
  closeAccounts(act.transport)
  report(act, '支付确认', '支付成功', '运费到账', 'QUOTE_RECEIVE')
}

export const isFreightPaid = (transport: Transport): boolean => freightPaid(transport) >= settledFreight(transport)
export const isFreightReceived = (transport: Transport): boolean => freightReceived(transport) >= settledFreight(transport)
