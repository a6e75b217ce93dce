// What either side may do with a transport now: the flags of its buttons, and the right to their commands.
import type { TransportFlag } from '../../src/commands/freightRecords'
import { CARRIER, SHIPPER, TRANSPORT, type FreightSide, type TransportStatus } from '../../src/util/statuses'
import type { FreightAct, Transport } from '../freight'
import { createRules, type Rule } from '../rules'
import { heldFreight, isFreightPaid, isFreightReceived } from './money'

const contracted: readonly TransportStatus[] = [
  TRANSPORT.noTrucks,
  TRANSPORT.trucksNamed,
  TRANSPORT.trucksChanged,
  TRANSPORT.underWay,
  TRANSPORT.receiptSent,
  TRANSPORT.unsettled,
  TRANSPORT.settlementSent,
  TRANSPORT.settlementChanged,
]
const settled: readonly TransportStatus[] = [TRANSPORT.uninvoiced, TRANSPORT.unpaid]

const rules: Record<TransportFlag, Rule<Transport, TransportStatus>> = {
  // Once is enough.
  showMountedBreach: { statuses: contracted, when: ({ payments }) => payments.every(({ kind }) => kind !== 'penalty') },
  showRevokeBreach: { statuses: [TRANSPORT.inBreach], when: ({ breach }, side) => breach?.side === side },
  showSign: { statuses: [TRANSPORT.unsigned] },
  showClose: { statuses: [TRANSPORT.unsigned, TRANSPORT.noTrucks], when: ({ vehicles }) => vehicles.every(({ mission }) => !mission) },
  // No invoice of the platform ends an order whose invoices go past it.
  showFinish: { statuses: [TRANSPORT.uninvoiced], side: SHIPPER, when: (transport) => transport.invoiceType === 1 && isFreightPaid(transport) && isFreightReceived(transport) },
  showRevokeFinish: { statuses: [TRANSPORT.done], side: SHIPPER, when: ({ invoiceType }) => invoiceType === 1 },
  showPayBtn: { statuses: settled, side: SHIPPER, when: (transport) => !isFreightPaid(transport) },
  showPayConfirm: { statuses: settled, side: SHIPPER, when: (transport) => heldFreight(transport).length > 0 },
  showEditInvoice: { statuses: settled, side: CARRIER, when: ({ invoices }) => invoices.length > 0 },
  showConfirmBill: { statuses: [TRANSPORT.written], side: CARRIER },
  showComplainantBtn: { statuses: [...contracted, ...settled, TRANSPORT.done, TRANSPORT.inBreach, TRANSPORT.broken], side: CARRIER },
}

const reader = createRules(rules, { name: '运单', standing: ({ status, lockStatus }) => ({ status, lock: lockStatus }) })

export const { flagsOf } = reader

/** Refuses what the side's button would not offer. */
export const demandFlag = ({ transport, side }: FreightAct, flag: TransportFlag): void => reader.demand(transport, side, flag)

/** Refuses what is not this side's to do, or not now. */
export const demandStep = ({ transport, side }: FreightAct, mover: FreightSide, ...statuses: TransportStatus[]): void => reader.demand(transport, side, { side: mover, statuses })
