// Transports, from a demand on the market or a waybill that its shipper writes himself, as their sides go on with them in the app.
import { quoteRoad, quoteSteps } from '../../src/features/freight/quoteSteps'
import { stepsOfTransport } from '../../src/features/freight/transportSteps'
import { waybillRoad, waybillSteps } from '../../src/features/freight/waybillSteps'
import { CARRIER, DEMAND, isAmong, MISSION, SHIPPER, TRANSPORT, type FreightSide } from '../../src/util/statuses'
import type { Member } from '../accounts'
import { demands, hasEnded, newVehicle, settledFreight, transports, type Transport } from '../freight'
import { freightFee } from '../freight/money'
import { askToChange } from '../freight/moves'
import { hasOffice } from '../freight/office'
import { members } from '../members'
import { missions } from '../missions'
import { partyOf, standsFor } from '../parties'
import { now, total } from '../records'
import { demandButtons, writeBill, writeDemand } from './demand'
import { approvalButtons, awaitDesk, byId, endow, openings, photos, send, signatures, topUps, toSteps, type Begin, type Chance, type Step, type Trade } from './play'
import { carriers, crew, shippers } from './transportCard'

/**
 * Asks for any status on one page of 99 rows, so that offersOf finds its row by id without knowing
 * the status first.
 */
const everything = { statusList: Object.values(TRANSPORT), pageNo: 1, pageSize: 99 }

/** What a side's list offers, and which of it leads on. */
function offersOf(transport: Transport, side: FreightSide, as: Member): [steps: { label: string }[], road: readonly string[]] {
  const { quoteId, quoteCode, billCode } = transport
  if (side === SHIPPER) {
    // Before there is a waybill the code is empty, and undefined leaves the filter out; the row is
    // then found by its quoteId alone.
    const { list } = send(as, 'page_dlvy_bill_list', { ...everything, billCodeLike: billCode ?? undefined })!.pageInfo!
    const row = list!.find((one) => one.quoteId === quoteId)
    // A message leads to a change of trucks.
    const changes = row?.status === TRANSPORT.trucksChanged ? [{ label: '派车确认' }] : []
    // A shipper whose list doesn't show the transport gets no steps, but still the road, so the
    // caller needs no special case.
    return [row ? [...stepsOfTransport({ ...row, side: SHIPPER }, waybillSteps), ...changes] : [], waybillRoad]
  }
  const { list } = send(as, 'page_dlvy_quote_list', { ...everything, quoteCodeLike: quoteCode })!.pageInfo!
  return [
    stepsOfTransport(
      { ...list!.find(({ id }) => id === quoteId)!, side: CARRIER },
      quoteSteps(() => hasOffice(transport)),
    ),
    quoteRoad,
  ]
}

/**
 * Whoever doesn't stand for the shipper is taken for the carrier, so a caller must pass a member
 * who stands for one of the two parties; steps() filters its players for that.
 */
function buttons(transport: Transport, as: Member, chance: Chance): Step[] {
  const side = standsFor(as, transport.parties[SHIPPER]) ? SHIPPER : CARRIER
  const [steps, road] = offersOf(transport, side, as)
  // More trucks than were confirmed bring nothing on.
  const leadsOn = (label: string) => road.includes(label) && !(label === '派车' && transport.vehicles.some(({ mission }) => mission))
  return toSteps({ transport, side, as, chance }, steps, side === SHIPPER ? shippers : carriers, leadsOn, transport.quoteCode)
}

/** A driver weighs his load himself. Sometimes there is none, or it is turned away. */
const tasksOf = ({ billCode }: Transport, chance: Chance): Step[] =>
  missions
    .filter((mission) => mission.billCode === billCode && mission.stage < MISSION.done)
    .flatMap((mission) => {
      // The phone ties a mission to its driver. If no member has that number, the mission offers
      // no step.
      const driver = members.find(({ mobile }) => mobile === mission.phone)
      if (!driver) return []
      const weigh = (tons: string) => (chance.once(9) ? '0.0' : tons)
      // The weights are rolled and the times read when the step is taken, not when it is listed.
      // Finishing sends the loading figures again, rolled anew, so a load of 31.2 at the start may
      // be 0.0 at the end.
      const load = () => ({ id: mission.id, deliveryWeight: weigh('31.2'), attachmentId: photos, startTime: now() })
      const arrival = () => ({ endTime: now(), transportWeight: weigh('31.16'), transportCinderWeight: '0' })
      const take = () => (mission.stage ? send(driver, 'finish_mission', { ...load(), ...arrival() }) : send(driver, 'start_mission', load()))
      // A driver's step never leads on, so play picks it only while it still wanders.
      return { by: driver, label: mission.stage ? '运输完成' : '开始运输', leadsOn: false, take }
    })

/** Who settles and invoices elsewhere does it after a while. */
const officeOf = (transport: Transport, as: Member): Step[] =>
  hasOffice(transport) && isAmong(transport.status, TRANSPORT.unsettled, TRANSPORT.uninvoiced) && !transport.breach && standsFor(as, transport.parties[CARRIER])
    ? [awaitDesk(as, '等财务处理')]
    : []

/** The platform's own pages offer what the app doesn't. */
const changesOf = (transport: Transport, as: Member, chance: Chance): Step[] =>
  transport.status === TRANSPORT.underWay && standsFor(as, transport.parties[CARRIER])
    ? [{ by: as, label: '派车变更', leadsOn: false, take: () => swap(transport, as, chance) }]
    : []

/**
 * Each present truck stays with a chance of one in two, and a new one always joins, so the list is
 * never empty: two trucks become one, two or three.
 */
function swap(transport: Transport, as: Member, chance: Chance): string[] {
  const others = transport.vehicles.filter(() => chance.once(2))
  const vehicles = [...others, newVehicle(crew(chance), 'confirmed')]
  askToChange({ transport, side: CARRIER, by: partyOf(as).contact }, vehicles)
  return vehicles.map(({ vehicleNo }) => vehicleNo)
}

// How it ends

/** Nobody drives for an order that has ended, or for one that he was taken off. */
function checkTasks(transport: Transport): void {
  const { billCode, vehicles } = transport
  // A task counts as idle when its order has ended, or when no truck of the order holds this very
  // mission with the same phone. A truck that kept the mission but changed its driver is caught by
  // the phone.
  const idle = missions.find(
    (mission) =>
      mission.billCode === billCode && mission.stage < MISSION.done && (hasEnded(transport) || !vehicles.some((one) => one.mission === mission && one.phone === mission.phone)),
  )
  if (idle) throw new Error(`${idle.phone} still has a task for nothing`)
}

/**
 * Yuan that the member gains by this transport, negative for a loss. outcome() adds these up for
 * each side.
 */
function gainOf(transport: Transport, as: Member): number {
  // The parties stand in the order of the sides, so the index is the side itself. A haulier who
  // has no part in this transport gets -1 and gains 0.
  const side = transport.parties.findIndex((party) => standsFor(as, party)) as FreightSide | -1
  if (side === -1) return 0
  // A penalty counts against the side that its payment names, and for the other: 200 on the
  // shipper's side is -200 for him and +200 for the carrier.
  const penalties = total(
    transport.payments.filter(({ kind }) => kind === 'penalty'),
    (one) => (one.side === side ? -1 : 1) * one.amount,
  )
  // A transport that ended in any other way leaves penalties alone, without freight or fee.
  if (transport.status !== TRANSPORT.done) return penalties
  // With freight of 10,000, a fee of 30 for the side and no penalty, a shipper comes to -10,030
  // and a carrier to 9,970.
  return penalties + (side === SHIPPER ? -1 : 1) * settledFreight(transport) - freightFee(transport, side)
}

const SHIPPERS = [1, 2, 1060]
/** The last settles elsewhere. */
const HAULIERS = [4, 1160, 1140]

export const beginTransport: Begin = (chance) => {
  const shipper = byId(chance.pick(SHIPPERS))
  // Each haulier stays away one time in three. Should all three do so, the next line brings the
  // first back, since somebody must carry.
  const hauliers = HAULIERS.filter(() => !chance.once(3)).map(byId)
  if (!hauliers.length) hauliers.push(byId(HAULIERS[0]!))
  const sides = [shipper, ...hauliers]
  // One pick in four gives a side 8,200 instead of 20,000,000, so that trades also run with little
  // money.
  for (const member of sides) endow(member, chance.pick([20_000_000, 20_000_000, 20_000_000, 8_200]))
  // Emptied in place, because other modules hold the same arrays, and before the demand or waybill
  // is written, which would be lost otherwise. Steps and outcome go through whole lists, so
  // leftovers would count as part of this trade.
  for (const list of [transports, demands, missions]) list.length = 0
  const demand = chance.once(3) ? null : writeDemand(shipper, chance)
  // The hauliers who aren't picked remain sides, and end with a gain of 0 unless they come into a
  // transport.
  if (!demand) writeBill(shipper, chance.pick(hauliers), chance)
  // Some companies invoice past the platform.
  const isPast = chance.once(6)

  return {
    title: `${shipper.companyName} has ${demand ? `${demand.item.weight} t carried at ${demand.item.price}` : 'a waybill of its own'}`,
    sides,
    codes: () => [...demands.map(({ demandCode }) => demandCode), ...transports.flatMap(({ quoteCode, billCode }) => (billCode ? [quoteCode, billCode] : quoteCode))],
    steps() {
      // play asks for the steps after each one taken, so the tasks are checked each time, and a
      // transport that has come up since gets its invoice type too.
      for (const transport of transports) {
        checkTasks(transport)
        if (isPast) transport.invoiceType = 1
      }
      const onRoad = transports.flatMap((transport) => {
        const players = sides.filter((one) => transport.parties.some((party) => standsFor(one, party)))
        // Signatures and approvals go by the waybill's code, so they wait until there is one.
        const code = transport.billCode
        const own = players.flatMap((as) => [
          ...buttons(transport, as, chance),
          ...changesOf(transport, as, chance),
          ...officeOf(transport, as),
          ...(code ? [...signatures(code, as, chance), ...approvalButtons(code, as, chance)] : []),
        ])
        // Drivers' tasks are added once for the transport, outside the loop over players, or they
        // would be listed once for each side.
        return [...own, ...tasksOf(transport, chance)]
      })
      return [...(demand ? demandButtons(demand, shipper, hauliers, chance) : []), ...onRoad, ...sides.flatMap((as) => [...openings(as), ...topUps(as)])]
    },
    outcome() {
      // A waybill of its own has no demand to wait for. A demand that expired without any
      // transport also counts as ended, as every() holds for an empty list, and each side then
      // gains 0.
      if ((demand && !isAmong(demand.status, DEMAND.taken, DEMAND.expired)) || !transports.every(hasEnded)) return null
      return sides.map((as) => total(transports, (transport) => gainOf(transport, as)))
    },
  } satisfies Trade
}
