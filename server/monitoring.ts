// The in-transit monitoring: which vehicles are subscribed, which are watched on a waybill, and the fee orders that paid for it.
import type { SubType } from '../src/commands/monitoringRecords'
import type { CompanyVehicle } from '../src/commands/registryRecords'
import { CARRIER, SHIPPER, type FreightSide } from '../src/util/statuses'
import { companies, type Member } from './accounts'
import { accountOf, move } from './bank'
import type { DispatchedVehicle, Transport } from './freight'
import { Refusal } from './handler'
import { DAY, documentNo, nextId, now } from './records'
import type { Kept } from './registry'

const YEAR = 365 * DAY

/** Yuan: for a year, and for one way as one side watches it. */
const YEARLY = 360
const ONCE = 15

interface Subscription {
  vehicle: Kept<CompanyVehicle>
  subEndTime: number
  subOrderCode: string
}

export const subscriptions: Subscription[] = []

export interface FeeOrder {
  subOrderCode: string
  /** The company that pays. */
  companyId: number
  vehicleNo: string
  subType: SubType
  /** Yuan. */
  subAmt: number
  createTime: number
  invoiceStatus: 0 | 1 | 2
  isPaid: boolean
  /** Whose vehicle it is for; null for a subscription. */
  transport: Transport | null
  /** Once it is paid. */
  takeEffect: (order: FeeOrder) => void
}

/** Those of one application are paid together. The newest come first. */
export const applications: FeeOrder[][] = []

/** A dispatched vehicle that one side watches. */
export interface Watch {
  id: number
  taskCode: string
  vehicle: DispatchedVehicle
  transport: Transport
  /** The side that it is watched for. */
  side: FreightSide
  orderedBy: Member
  createTime: number
  subType: SubType
  subOrderCode: string
}

/** The newest come first. */
export const watches: Watch[] = []

/** 1 for the shipper, 2 for the carrier, together 3. */
export const watchedBy = ({ id }: DispatchedVehicle): number =>
  [SHIPPER, CARRIER].reduce((sum, side) => sum + (watches.some((watch) => watch.vehicle.id === id && watch.side === side) ? side + 1 : 0), 0)

const runningSubscription = (vehicleId: number | null): Subscription | undefined => subscriptions.find(({ vehicle, subEndTime }) => vehicle.id === vehicleId && subEndTime > now())

export const isSubscribed = (vehicleId: number | null): boolean => runningSubscription(vehicleId) !== undefined

export function demandService({ companyId }: Member): number {
  const company = companies.find(({ id }) => id === companyId)
  if (company?.openSuiTan !== 2) throw new Refusal('贵公司尚未开通在途监控服务')
  return company.id
}

/** The platform has looked at a company's application, and opens the service to it. */
export function openService(companyId: number) {
  const company = companies.find(({ id }) => id === companyId)
  if (company) company.openSuiTan = 2
  return company ?? {}
}

type Wanted = Pick<FeeOrder, 'vehicleNo' | 'subType' | 'subAmt' | 'transport' | 'takeEffect'>

/** What costs nothing counts at once. */
export function order(companyId: number, wanted: Wanted[]): FeeOrder[] {
  const orders = wanted.map((one): FeeOrder => ({
    ...one,
    subOrderCode: documentNo('JK', nextId()),
    companyId,
    createTime: now(),
    invoiceStatus: 0,
    isPaid: false,
  }))
  applications.unshift(orders)
  if (!amountOf(orders)) complete(orders)
  return orders
}

export const amountOf = (orders: FeeOrder[]): number => orders.reduce((sum, { subAmt }) => sum + subAmt, 0)

export function complete(orders: FeeOrder[]): void {
  for (const order of orders.filter(({ isPaid }) => !isPaid)) {
    order.isPaid = true
    order.takeEffect(order)
  }
}

/** An electric truck has its first year for nothing. */
const yearlyFee = ({ id, energyType }: Kept<CompanyVehicle>, years: number): number =>
  YEARLY * (energyType === 2 && !subscriptions.some(({ vehicle }) => vehicle.id === id) ? years - 1 : years)

export const subscription = (vehicle: Kept<CompanyVehicle>, years: number): Wanted => ({
  vehicleNo: vehicle.vehicleNo,
  subType: 0,
  subAmt: yearlyFee(vehicle, years),
  transport: null,
  takeEffect: ({ subOrderCode }) => void subscriptions.unshift({ vehicle, subEndTime: now() + years * YEAR, subOrderCode }),
})

/** A subscribed vehicle is watched at once, and for nothing: then there is nothing to order. */
export function watchOnce(transport: Transport, vehicle: DispatchedVehicle, watchType: number, orderedBy: Member): Wanted[] {
  const open = watchType & ~watchedBy(vehicle)
  const sides = ([SHIPPER, CARRIER] as const).filter((side) => open & (side + 1))
  const begin = (subType: SubType, subOrderCode: string) => {
    for (const side of sides) {
      const id = nextId()
      watches.unshift({ id, taskCode: documentNo('JKRW', id), vehicle, transport, side, orderedBy, createTime: now(), subType, subOrderCode })
    }
  }
  const running = runningSubscription(vehicle.vehicleId)
  if (running) begin(0, running.subOrderCode)
  if (running || !sides.length) return []
  const takeEffect = ({ subOrderCode }: FeeOrder) => begin(1, subOrderCode)
  return [{ vehicleNo: vehicle.vehicleNo, subType: 1, subAmt: ONCE * sides.length, transport, takeEffect }]
}

export function payFor(orders: FeeOrder[], member: Member): void {
  move(49, amountOf(orders), { account: accountOf(member), purse: 'usable' }, null, orders[0]!.subOrderCode)
  complete(orders)
}
