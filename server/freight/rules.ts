// What either side may do with a transport now: the flags of its buttons, and the right to their commands.
import type { TransportFlag, TransportFlags } from '../../src/commands/freightRecords'
import { CARRIER, SHIPPER, type FreightAct, type FreightSide, type Transport } from '../freight'
import { Refusal } from '../handler'
import { heldFreight, isFreightPaid, isFreightReceived } from './money'

interface Rule {
  statuses: number[]
  /** Either side without one. */
  side?: FreightSide
  when?: (transport: Transport, side: FreightSide) => boolean
}

const rules: Record<TransportFlag, Rule> = {
  showMountedBreach: { statuses: [53, 54, 55, 56, 57, 3, 4, 6] },
  showRevokeBreach: { statuses: [11], when: ({ breach }, side) => breach?.side === side },
  showSign: { statuses: [51] },
  showClose: { statuses: [51, 53], when: ({ vehicles }) => vehicles.every(({ mission }) => !mission) },
  // No invoice of the platform ends an order whose invoices go past it.
  showFinish: { statuses: [5], side: SHIPPER, when: (transport) => transport.invoiceType === 1 && isFreightReceived(transport) },
  showRevokeFinish: { statuses: [10], side: SHIPPER, when: ({ invoiceType }) => invoiceType === 1 },
  showPayBtn: { statuses: [5, 12], side: SHIPPER, when: (transport) => !isFreightPaid(transport) },
  showPayConfirm: { statuses: [5, 12], side: SHIPPER, when: (transport) => heldFreight(transport).length > 0 },
  showEditInvoice: { statuses: [5, 12], side: CARRIER, when: ({ invoices }) => invoices.length > 0 },
  showConfirmBill: { statuses: [21], side: CARRIER },
  showComplainantBtn: { statuses: [53, 54, 55, 56, 57, 3, 4, 6, 5, 12, 10, 11, 19], side: CARRIER },
}

const allows = ({ statuses, side: only, when }: Rule, transport: Transport, side: FreightSide): boolean =>
  !transport.lockStatus && statuses.includes(transport.status) && (only ?? side) === side && (when?.(transport, side) ?? true)

export const flagsOf = (transport: Transport, side: FreightSide): TransportFlags =>
  Object.fromEntries(Object.entries(rules).map(([flag, rule]) => [flag, allows(rule, transport, side) ? 'Y' : 'N']))

const refuse = ({ lockStatus }: Transport): never => {
  throw new Refusal(lockStatus ? '运单已锁定，不可执行此操作' : '运单状态已变更，请刷新后重试')
}

/** Refuses what the side's button would not offer. */
export function demandFlag({ transport, side }: FreightAct, flag: TransportFlag): void {
  if (!allows(rules[flag], transport, side)) refuse(transport)
}

/** Refuses what is not this side's to do, or not now. */
export function demandStep({ transport, side }: FreightAct, mover: FreightSide, ...statuses: number[]): void {
  if (transport.lockStatus || side !== mover || !statuses.includes(transport.status)) refuse(transport)
}
