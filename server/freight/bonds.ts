// What secures transports: a deposit for a demand, and a bond of each side for an order. Small loads need neither.
import type { PaymentPageInfo } from '../../src/commands/paymentRecords'
import { isLumpSum } from '../../src/features/freight/facts'
import { bigMinus, bigMultipy } from '../../src/util/numbers'
import type { FreightSide } from '../../src/util/statuses'
import { depositFor } from '../deposits'
import { freightOf, hasEnded, type Demand, type Transport } from '../freight'
import { pay } from '../ledger'

/** Yuan of freight. */
const SECURED_FROM = 20_000

const share = (freight: number, percent: number): number => (freight < SECURED_FROM ? 0 : bigMultipy(freight, percent / 100, 2))

const mostOf = ({ item, terms }: Demand): number => (isLumpSum(terms.competeType) ? Number(item.price) : bigMultipy(item.price, item.weight))

/** What a demand still needs before it is published, in yuan. */
export const depositDue = (demand: Demand): number => Math.max(0, bigMinus(share(mostOf(demand), 2), depositFor(demand.shipper, demand.demandCode)))

export const depositInfo = (demand: Demand): PaymentPageInfo => ({
  amt: Math.round(depositDue(demand) * 100),
  resourceCodeList: [demand.demandCode],
})

/** What secures an order, and what breaking it costs. */
export const FORFEIT_RATE = 5

/** What a side still has to put up, in yuan; for a transport that has ended nothing. */
export const bondDue = (transport: Transport, side: FreightSide): number =>
  hasEnded(transport) || transport.payments.some((payment) => payment.kind === 'bond' && payment.side === side) ? 0 : share(freightOf(transport), FORFEIT_RATE)

const codeFor = ({ billCode, quoteCode }: Transport, side: FreightSide): string => (side ? quoteCode : (billCode ?? quoteCode))

/** What a side has to put up for these orders. */
export function bondInfo(transports: Transport[], side: FreightSide): PaymentPageInfo {
  const shares = transports.map((transport) => ({ amt: Math.round(bondDue(transport, side) * 100), resourceCodeList: [codeFor(transport, side)] })).filter(({ amt }) => amt > 0)
  return {
    amt: shares.reduce((sum, { amt }) => sum + amt, 0),
    resourceCodeList: shares.flatMap(({ resourceCodeList }) => resourceCodeList),
    resourceCodeDTOList: shares,
  }
}

export function takeBond(transport: Transport, side: FreightSide): void {
  const amount = bondDue(transport, side)
  if (amount) pay(transport, { side, kind: 'bond', amount, state: 'held', code: codeFor(transport, side), by: transport.parties[side].contact })
}
