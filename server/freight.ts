// The demands for transport, and what carriers do about them. A quote, once accepted, is the order itself: it is kept once, and
// each side reads its own of it.
import type { DemandPlaces, FreightItem, FreightTerms, LogisticsQuoteItem, VehicleToDispatch, WaybillReceipt } from '../src/commands/freightRecords'
import type { InboxMessage } from '../src/commands/messageRecords'
import type { OperationLogEntry } from '../src/commands/orderRecords'
import type { AttachmentRecord } from '../src/commands/records'
import type { LogisticsInvoice, WaybillSettlementItem } from '../src/commands/waybillRecords'
import { bigAdd, bigMinus } from '../src/util/numbers'
import {
  CARRIER,
  type DemandStatus,
  FREIGHT_SETTLEMENT,
  type FreightSettlementStatus,
  type FreightSide,
  isAmong,
  type ReviewStatus,
  SHIPPER,
  TRANSPORT,
  type TransportStatus,
} from '../src/util/statuses'
import { sourceEnum } from '../src/util/orderTables'
import type { Member } from './accounts'
import { Refusal } from './handler'
import { reasonFor, sendToAll } from './inbox'
import type { Payment } from './ledger'
import type { Mission } from './missions'
import { partyOf, standsFor, type Party } from './parties'
import { documentNo, nextId, now } from './records'

export const otherSide = (side: FreightSide): FreightSide => (side === SHIPPER ? CARRIER : SHIPPER)

export interface Demand {
  id: number
  demandCode: string
  status: DemandStatus
  shipper: Party
  createTime: number
  publishDate: number
  businessType: 0 | 1
  /** The companies that may quote; null for all. */
  carriers: readonly number[] | null
  terms: FreightTerms & DemandPlaces
  item: Omit<FreightItem, 'waitWeight'>
}

/** A vehicle with its driver: named in the quote, sent and to be confirmed, or confirmed. */
export interface DispatchedVehicle extends VehicleToDispatch {
  id: number
  state: 'offered' | 'sent' | 'confirmed'
  /** The driver's task, which also holds what the weighbridges said. */
  mission: Mission | null
  /** 1 when the shipper has sent its receipt back. */
  isReject: 0 | 1
}

interface FreightSettlement {
  id: number
  settleCode: string
  status: FreightSettlementStatus
  settleTime: number
  lines: WaybillSettlementItem[]
  files: AttachmentRecord[]
  changes: FreightSettlementChange[]
}

interface FreightSettlementChange {
  id: number
  status: ReviewStatus
  updateTime: number
  before: WaybillSettlementItem[]
  after: WaybillSettlementItem[]
  files: AttachmentRecord[]
}

/** A quote, and all that follows from it; or a waybill that the shipper wrote himself. */
export interface Transport {
  quoteId: number
  quoteCode: string
  /** From when the quote is accepted. */
  billId: number | null
  billCode: string | null
  /** None behind a waybill that the shipper wrote himself. */
  demand: Demand | null
  /** Of `WAYBILL_STATUS_OPTIONS`. */
  status: TransportStatus
  /** By side. */
  parties: readonly [shipper: Party, carrier: Party]
  terms: FreightTerms & DemandPlaces
  items: Omit<LogisticsQuoteItem, 'waitWeight'>[]
  createTime: number
  /** 1 locks it against changes. */
  lockStatus: 0 | 1
  vehicles: DispatchedVehicle[]
  /** All vehicles, as a change that waits for the shipper would leave them. */
  newVehicles: DispatchedVehicle[] | null
  /** Where the order goes on when a dispatch is rejected or withdrawn. */
  statusBeforeDispatch: TransportStatus
  contract: AttachmentRecord[]
  settlements: FreightSettlement[]
  /** At 1 the invoice goes past the platform. */
  invoiceType: 0 | 1
  invoices: LogisticsInvoice[]
  /** The goods' money is the freight here. */
  payments: Payment[]
  breach: { side: FreightSide; type: string; reason: string; files: AttachmentRecord[]; amount: number; statusBefore: TransportStatus } | null
  /** What the sides added. */
  files: AttachmentRecord[]
  /** The newest first. */
  log: OperationLogEntry[]
}

/** Both with the newest first. */
export const demands: Demand[] = []
export const transports: Transport[] = []

/** An order, and who acts on it for which side. */
export interface FreightAct {
  transport: Transport
  side: FreightSide
  by: string
}

/** Nothing more can be done with it. */
export const hasEnded = ({ status }: Transport): boolean => isAmong(status, TRANSPORT.rejected, TRANSPORT.done, TRANSPORT.broken, TRANSPORT.withdrawn, TRANSPORT.void)

export const actFor = (transport: Transport, side: FreightSide): FreightAct => ({ transport, side, by: transport.parties[side].contact })

/** Refuses a member who stands on neither side, or not on the one that is asked for. */
export function actOn(isMeant: (transport: Transport) => boolean, member: Member, wanted?: FreightSide): FreightAct {
  const transport = transports.find(isMeant)
  const side = ([SHIPPER, CARRIER] as const).find((side) => transport && (wanted ?? side) === side && standsFor(member, transport.parties[side]))
  if (!transport || side === undefined) throw new Refusal('该运单不存在')
  return { transport, side, by: partyOf(member).contact }
}

export const actOnQuote = (quoteId: number | string, member: Member, side?: FreightSide): FreightAct => actOn((transport) => transport.quoteId === Number(quoteId), member, side)

export const actOnBill = (billId: number | string, member: Member, side?: FreightSide): FreightAct => actOn((transport) => transport.billId === Number(billId), member, side)

export const transportsOf = (member: Member, side: FreightSide): Transport[] => transports.filter(({ parties }) => standsFor(member, parties[side]))

export const note = ({ log }: Transport, userName: string, businessName: string, result = '操作成功'): void =>
  void log.unshift({ userName, lastAccess: now(), businessName, result })

type News = Partial<InboxMessage> & Pick<InboxMessage, 'msgType' | 'jumpType'>

/** Tells everybody who stands for a side and has the menu for it. */
export function tell({ parties, demand, quoteId, quoteCode, billId, billCode }: Transport, side: FreightSide, news: News): void {
  const [companyName, resourceCompanyName] = parties.map(({ name }) => name)
  const concern = { orderType: sourceEnum.logisticsDemand, demandId: demand?.id ?? null, quoteId, quoteCode, billId, billCode, companyName, resourceCompanyName }
  sendToAll(parties[side], [side === SHIPPER ? '我的运单' : '我的报价单'], { ...concern, ...news })
}

/** The message's reader finds the order among his own. */
export const allOf = (side: FreightSide): string => (side === SHIPPER ? 'BILL_ALL' : 'QUOTE_ALL')

/** The tabs of a carrier's list in which he brings a transport on, by its status. */
const CARRIERS_TABS: Partial<Record<TransportStatus, number>> = {
  [TRANSPORT.unsigned]: 2,
  [TRANSPORT.noTrucks]: 3,
  [TRANSPORT.underWay]: 4,
  [TRANSPORT.unsettled]: 5,
  [TRANSPORT.uninvoiced]: 6,
}

/** A carrier whose turn it is goes on in his list: the transport's own page has no buttons. */
function leadOf({ status }: Transport, side: FreightSide): string {
  const tab = side === CARRIER && CARRIERS_TABS[status]
  return tab ? `/pages/myLogistics/quotationIndex?tabIndex=${tab}` : allOf(side)
}

const leadingTo = (lead: string) => (lead.startsWith('/') ? { jumpType: 'NEW', appJumpUrl: lead } : { jumpType: lead })

export const tellBoth = (transport: Transport, msgType: string): void =>
  ([SHIPPER, CARRIER] as const).forEach((side) => tell(transport, side, { msgType, ...leadingTo(leadOf(transport, side)) }))

/** The log remembers what was done, and the other side reads the news, which `lead` to a kind of page or to an address. */
export function report({ transport, side, by }: FreightAct, done: string, result: string, msgType: string, lead = leadOf(transport, otherSide(side))): void {
  note(transport, by, done, result)
  tell(transport, otherSide(side), { msgType, ...leadingTo(lead) })
}

/** The log and the other side's message say why. */
export function reportAnswer(act: FreightAct, done: string, accepts: boolean, reason: string, [accepted, rejected]: readonly [string, string]): void {
  const { transport, side, by } = act
  note(transport, by, done, [accepts ? '通过' : '驳回', reason].filter(Boolean).join('：'))
  const lead = leadOf(transport, otherSide(side))
  tell(transport, otherSide(side), { msgType: accepts ? accepted : rejected, ...leadingTo(lead), ...(!accepts && reasonFor(reason)) })
}

type Made = Pick<Transport, 'demand' | 'parties' | 'terms' | 'status'> & {
  items: Omit<Transport['items'][number], 'id'>[]
  vehicles?: VehicleToDispatch[]
}

/** A quote on a demand, or a waybill that the shipper writes himself. */
export function makeTransport({ items, vehicles = [], ...made }: Made): Transport {
  const quoteId = nextId()
  const transport: Transport = {
    ...made,
    quoteId,
    quoteCode: documentNo('BJ', quoteId),
    billId: null,
    billCode: null,
    items: items.map((item) => ({ ...item, id: nextId() })),
    createTime: now(),
    lockStatus: 0,
    vehicles: vehicles.map((vehicle) => newVehicle(vehicle, 'offered')),
    newVehicles: null,
    statusBeforeDispatch: TRANSPORT.noTrucks,
    contract: [],
    settlements: [],
    invoiceType: 0,
    invoices: [],
    payments: [],
    breach: null,
    files: [],
    log: [],
  }
  transports.unshift(transport)
  return transport
}

export const newVehicle = (vehicle: VehicleToDispatch, state: DispatchedVehicle['state']): DispatchedVehicle => ({
  ...vehicle,
  id: nextId(),
  state,
  mission: null,
  isReject: 0,
})

export function giveBillCode(transport: Transport): void {
  const billId = nextId()
  Object.assign(transport, { billId, billCode: documentNo('YD', billId) })
}

const sum = (numbers: (number | string | null)[]): number => numbers.reduce<number>((total, one) => bigAdd(total, one || 0), 0)

export const capacityOf = ({ items }: Transport): number => sum(items.map(({ transportCapacity }) => transportCapacity))
export const freightOf = ({ items }: Transport): number => sum(items.map(({ quoteAmount }) => quoteAmount))

/** What counts of the settlements: the last one that was not rejected. */
export const settlementOf = ({ settlements }: Transport): FreightSettlement | undefined =>
  settlements.findLast(({ status }) => status !== FREIGHT_SETTLEMENT.rejected && status !== FREIGHT_SETTLEMENT.void)

/** By the weighbridge that the sides agreed on. What was turned away is not paid for. */
export function weightToSettle({ deliveryWeight, transportWeight, transportCinderWeight }: Mission | WaybillReceipt, settleType: number | null): number {
  const [sent, come] = [Number(deliveryWeight), Number(transportWeight)]
  if (settleType === 2) return Math.min(sent, come)
  if (settleType === 3) return come && bigMinus(come, transportCinderWeight)
  return settleType === 0 && come ? sent : come
}

/** Yuan. */
export const settledFreight = (transport: Transport): number => sum(settlementOf(transport)?.lines.map(({ settleTotalAmount }) => settleTotalAmount) ?? [])
export const settledWeight = (transport: Transport): number => sum(settlementOf(transport)?.lines.map(({ settleWeight }) => settleWeight) ?? [])
