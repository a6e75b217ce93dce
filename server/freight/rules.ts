// What either side may do with a transport now: the flags of its buttons, and the right to their commands.
import type { TransportFlag } from '../../src/commands/freightRecords'
import { CARRIER, SHIPPER, type FreightAct, type FreightSide, type Transport } from '../freight'
import { createRules, type Rule } from '../rules'
import { heldFreight, isFreightPaid, isFreightReceived } from './money'

const rules: Record<TransportFlag, Rule<Transport>> = {
  // Once is enough.
  showMountedBreach: { statuses: [53, 54, 55, 56, 57, 3, 4, 6], when: ({ payments }) => payments.every(({ kind }) => kind !== 'penalty') },
  showRevokeBreach: { statuses: [11], when: ({ breach }, side) => breach?.side === side },
  showSign: { statuses: [51] },
  showClose: { statuses: [51, 53], when: ({ vehicles }) => vehicles.every(({ mission }) => !mission) },
  // No invoice of the platform ends an order whose invoices go past it.
  showFinish: { statuses: [5], side: SHIPPER, when: (transport) => transport.invoiceType === 1 && isFreightPaid(transport) && isFreightReceived(transport) },
  showRevokeFinish: { statuses: [10], side: SHIPPER, when: ({ invoiceType }) => invoiceType === 1 },
  showPayBtn: { statuses: [5, 12], side: SHIPPER, when: (transport) => !isFreightPaid(transport) },
  showPayConfirm: { statuses: [5, 12], side: SHIPPER, when: (transport) => heldFreight(transport).length > 0 },
  showEditInvoice: { statuses: [5, 12], side: CARRIER, when: ({ invoices }) => invoices.length > 0 },
  showConfirmBill: { statuses: [21], side: CARRIER },
  showComplainantBtn: { statuses: [53, 54, 55, 56, 57, 3, 4, 6, 5, 12, 10, 11, 19], side: CARRIER },
}

const reader = createRules(rules, { name: '运单', standing: ({ status, lockStatus }) => ({ status, lock: lockStatus }) })

export const { flagsOf } = reader

/** Refuses what the side's button would not offer. */
export const demandFlag = ({ transport, side }: FreightAct, flag: TransportFlag): void => reader.demand(transport, side, flag)

/** Refuses what is not this side's to do, or not now. */
export const demandStep = ({ transport, side }: FreightAct, mover: FreightSide, ...statuses: number[]): void =>
  reader.demand(transport, side, { side: mover, statuses })
