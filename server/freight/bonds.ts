// What secures transports: a deposit for a demand, and a bond of each side for an order. Small loads need neither.
import type { PaymentPageInfo } from '../../src/commands/paymentRecords'
import { bigAdd, bigMinus, bigMultipy } from '../../src/util/numbers'
import { move, placeOf } from '../bank'
import { freightOf, type Demand, type FreightSide, type Transport } from '../freight'
import { pay } from '../ledger'

/** Yuan of freight. */
const SECURED_FROM = 20_000

const share = (freight: number, percent: number): number => (freight < SECURED_FROM ? 0 : bigMultipy(freight, percent / 100, 2))

const mostOf = ({ item, terms }: Demand): number => (terms.competeType === 1 ? Number(item.price) : bigMultipy(item.price, item.weight))

/** What a demand still needs before it is published, in yuan. */
export const depositDue = (demand: Demand): number => Math.max(0, bigMinus(share(mostOf(demand), 2), demand.deposit))

export const depositInfo = (demand: Demand): PaymentPageInfo => ({
  amt: Math.round(depositDue(demand) * 100),
  resourceCodeList: [demand.demandCode],
})

export function takeDeposit(demand: Demand): void {
  const amount = depositDue(demand)
  move(40, amount, placeOf(demand.shipper, 'usable'), placeOf(demand.shipper, 'faith'), demand.demandCode)
  demand.deposit = bigAdd(demand.deposit, amount)
}

export function returnDeposit(demand: Demand): void {
  if (demand.deposit > 0) move(41, demand.deposit, placeOf(demand.shipper, 'faith'), placeOf(demand.shipper, 'usable'), demand.demandCode)
  demand.deposit = 0
}

/** What secures an order, and what breaking it costs. */
export const FORFEIT_RATE = 5

/** What a side still has to put up, in yuan. */
export const bondDue = (transport: Transport, side: FreightSide): number =>
  transport.payments.some((payment) => payment.kind === 'bond' && payment.side === side) ? 0 : share(freightOf(transport), FORFEIT_RATE)

const codeFor = ({ billCode, quoteCode }: Transport, side: FreightSide): string => (side ? quoteCode : (billCode ?? quoteCode))

/** What a side has to put up for these orders. */
export function bondInfo(transports: Transport[], side: FreightSide): PaymentPageInfo {
  const shares = transports
    .map((transport) => ({ amt: Math.round(bondDue(transport, side) * 100), resourceCodeList: [codeFor(transport, side)] }))
    .filter(({ amt }) => amt > 0)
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
