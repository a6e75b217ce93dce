/*
 * Seeds monitoring orders while the module loads: first subscriptions out of the table, then
 * single watches on vehicles of waybills. Both loops hand their work to `at` with a past time,
 * place the orders there, and then give them an invoice status by age. The bare import of the
 * freight seeds comes before `transports` is read by the second loop.
 */
import { members } from './members'
import { complete, order, payFor, subscription, watchOnce, type FeeOrder } from './monitoring'
import './freight/seeds'
import { transports } from './freight'
import { at, DAY, HOUR } from './records'
import { vehicles } from './registry'

/** Company, days ago, how many years, and which of its vehicles. */
const subscribed: [companyId: number, days: number, years: number, places: number[]][] = [
  [101, 800, 1, [0, 2, 3, 5, 6, 7, 8, 9, 10, 11, 12]],
  [101, 410, 1, [0, 3]],
  [104, 390, 1, [1, 2]],
  [101, 340, 1, [5]],
  [101, 52, 1, [0, 3, 4, 6]],
  [104, 45, 2, [0, 2, 5, 7]],
  [101, 20, 3, [2, 7]],
]

const managerOf = (companyId: number) => members.find((member) => member.companyId === companyId)!

/**
 * The limits are exclusive: 52 days gives 2, 45 gives 1, 20 gives 0, and exactly 50 still gives 1.
 */
function invoiceAfter(days: number, orders: FeeOrder[]): void {
  for (const one of orders) one.invoiceStatus = days > 50 ? 2 : days > 30 ? 1 : 0
}

for (const [companyId, days, years, places] of subscribed) {
  at(Date.now() - days * DAY, () => {
    // The places in the table count within this filtered list, not within `vehicles`, so
    // reordering the registry changes which vehicles are subscribed.
    const own = vehicles.filter(({ owner }) => owner === companyId)
    const orders = order(
      companyId,
      places.map((place) => subscription(own[place]!, years)),
    )
    // What the bank shows does not go back further.
    if (days < 55) payFor(orders, managerOf(companyId))
    else complete(orders)
    invoiceAfter(days, orders)
  })
}

/** By both sides, by one, and by neither: the vehicles of a waybill differ in who watches them. */
for (const transport of transports.toReversed()) {
  // `managerOf` hides behind its `!` that nobody may be found; the check below skips such a
  // waybill.
  const [shipper, carrier] = transport.parties.map(({ companyId }) => managerOf(companyId ?? 0))
  const sent = transport.vehicles.filter(({ mission }) => mission)
  if (!shipper || !carrier || sent.length < 2) continue
  // A start time of 0 falls back to the creation time too.
  const time = (sent[0]!.mission!.startTime || transport.createTime) - HOUR
  at(time, () => {
    for (const [member, watchType, vehicle] of [
      [shipper, 1, sent[0]!],
      [carrier, 2, sent[0]!],
      [carrier, 2, sent[1]!],
    ] as const) {
      const orders = order(member.companyId!, watchOnce(transport, vehicle, watchType, member))
      if (orders.length) payFor(orders, member)
      invoiceAfter((Date.now() - time) / DAY, orders)
    }
  })
}
