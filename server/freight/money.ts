// The freight: what the shipper owes for it, what is held of that, and what has reached the carrier.
import { bigMinus, bigMultipy } from '../../src/util/numbers'
import { CARRIER, SHIPPER, TRANSPORT, type FreightSide } from '../../src/util/statuses'
import { accountOf } from '../bank'
import { allOf, note, otherSide, settledFreight, tell, type FreightAct, type Transport } from '../freight'
import { Refusal } from '../handler'
import { sumMoved } from '../inbox'
import { giveBack, heldOf, pay, payOver, penalize, sumOf, type Payment } from '../ledger'
import { total } from '../records'

/** The platform's fee of each side, in per cent of the freight. */
export const FREIGHT_FEE_RATE = [0.1, 0.2] as const

export const freightFee = (transport: Transport, side: FreightSide): number => bigMultipy(settledFreight(transport), FREIGHT_FEE_RATE[side] / 100, 2)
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

/** What the carrier is to get once the shipper releases it. */
export const heldFreight = (transport: Transport): Payment[] => heldOf(transport, SHIPPER).filter(({ kind }) => kind === 'goods')

export const isFreightPaid = (transport: Transport): boolean => owedFreight(transport).wait <= 0
export const isFreightReceived = (transport: Transport): boolean => freightReceived(transport) >= settledFreight(transport)

function enter(transport: Transport, payment: Pick<Payment, 'side' | 'kind' | 'amount' | 'state' | 'by'>): void {
  if (payment.amount > 0) pay(transport, { code: transport.billCode ?? '', ...payment })
}

/** Money that a side reads of besides what was done. */
const tellOfMoney = (transport: Transport, side: FreightSide, msgType: string, amount: number): void =>
  tell(transport, side, { msgType, jumpType: allOf(side), ...sumMoved(amount) })

/** Nobody is paid who has no account. */
export function demandAccount({ parties }: Transport, side: FreightSide): void {
  if (!accountOf(parties[side]).bankUserId) throw new Refusal(`${parties[side].name}尚未开通资金账户，请联系其开户`)
}

/** Freight has come, and with it is due the platform's share of what has come by now. */
function receive(transport: Transport, amount: number): void {
  tell(transport, CARRIER, { msgType: '运费到账', jumpType: 'QUOTE_RECEIVE', goodsAmount: amount })
  const due = bigMultipy(freightReceived(transport), FREIGHT_FEE_RATE[CARRIER] / 100, 2)
  const fee = bigMinus(due, freightFeePaid(transport, CARRIER))
  if (fee <= 0) return
  enter(transport, { side: CARRIER, kind: 'fee', amount: fee, state: 'paid', by: transport.parties[CARRIER].contact })
  tellOfMoney(transport, CARRIER, '服务费已扣除', fee)
}

/** The platform's fee first: once the freight is paid, nothing is open. Before the last invoice it is held, unless that is not waited for. */
export function payFreight({ transport, by }: FreightAct, amount: number): void {
  demandAccount(transport, CARRIER)
  const state = transport.status === TRANSPORT.unpaid || transport.invoiceType === 1 ? 'paid' : 'held'
  const fee = Math.min(amount, Math.max(0, bigMinus(freightFee(transport, SHIPPER), freightFeePaid(transport, SHIPPER))))
  const freight = bigMinus(amount, fee)
  enter(transport, { side: SHIPPER, kind: 'fee', amount: fee, state, by })
  enter(transport, { side: SHIPPER, kind: 'goods', amount: freight, state, by })
  note(transport, by, '支付运费', '支付成功')
  if (state === 'held') tell(transport, CARRIER, { msgType: '需求方已支付运费', jumpType: 'QUOTE_RECEIVE' })
  else if (freight > 0) receive(transport, freight)
}

export function releaseFreight({ transport, by }: FreightAct, payments: readonly Payment[]): void {
  demandAccount(transport, CARRIER)
  for (const payment of heldFreight(transport).filter((one) => payments.includes(one))) {
    payOver(payment)
    receive(transport, payment.amount)
  }
  note(transport, by, '支付确认', '支付成功')
}

/** The order has ended: the platform gets its fees, and the bonds go back. */
export function settleUp(transport: Transport): void {
  for (const payment of heldOf(transport)) {
    if (payment.kind === 'fee') payOver(payment)
    else {
      giveBack(payment)
      tellOfMoney(transport, payment.side, '履约金已退还', payment.amount)
    }
  }
}

/** Who broke the contract pays the other side. */
export function payPenalty(transport: Transport, side: FreightSide, amount: number): void {
  demandAccount(transport, otherSide(side))
  for (const sum of penalize(transport, side, amount, transport.billCode ?? '')) {
    tellOfMoney(transport, side, '违约金已支付', sum)
    tell(transport, otherSide(side), { msgType: '违约金到账', jumpType: allOf(otherSide(side)), performanceAmount: sum })
  }
}
