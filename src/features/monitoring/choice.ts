// The vehicles that are to be monitored: ticked in a list, then filled in and ordered by the form above it.
import { watch } from 'vue'
import type { CommandReply } from '@/commands/reply'
import type { MonitorBillVehicle, MonitorFeeDue } from '@/commands/monitoringRecords'
import type { CompanyVehicle } from '@/commands/registryRecords'
import { keptGift } from '@/composables/keptGift'
import { useCreation } from '@/composables/useCreation'
import type { RecordList } from '@/composables/useRecords'
import { useForm } from '@/composables/useForm'
import { useRows, type Rows } from '@/composables/useRows'
import { useTicks } from '@/composables/useTicks'
import { isDue, paymentDue } from '@/features/payment/due'
import { toast } from '@/shell/feedback'
import { readLink } from '@/shell/address'
import { leaveBelow, leavePage, nextAddress } from '@/shell/page'
import { give, openPage, pageKey, renewList, type PageKey } from '@/shell/stack'
import { isTabPath } from '@/shell/tabBar'

interface VehicleChoice<Vehicle> {
  vehicles: readonly Vehicle[]
  /** What the form takes out is no longer ticked in the list; after a reload nothing is. */
  keep?: (ids: number[]) => void
}

const place = 'pages/onLineMonitor'

export const vehiclesToSubscribe = pageKey<VehicleChoice<CompanyVehicle>>('vehicles to subscribe')
export const vehiclesToWatch = pageKey<VehicleChoice<MonitorBillVehicle>>('vehicles to watch')

/**
 * To the list where the user came from; without one, a page back. The choice and its form have done their work then: who came back
 * to them would order, and pay, the same again.
 */
export function wayBack(backUrl = ''): () => Promise<void> {
  const [leaveChoice, goOn, leave, list] = [leaveBelow(), nextAddress(), leavePage(), readLink(backUrl)]
  return async () => {
    await leaveChoice(`${place}/selectCar`, `${place}/hasSelectCar`, `${place}/selectMonitorCar`, `${place}/hasSelectMonitorCar`)
    await renewList(`${place}/mySubscriptions`)
    await (list && !isTabPath(list.path) ? goOn(list) : leave())
  }
}

/** In the list. Ticks outlast a look at the form. */
export function useVehicleChoice<Vehicle extends { id: number }>(list: RecordList<Vehicle>) {
  const { ids, ticked, ...ticks } = useTicks(list, { stay: true })
  const keep = (kept: number[]) => void (ids.value = new Set(kept))
  return { ...ticks, ticked, keep, choice: (): VehicleChoice<Vehicle> => ({ vehicles: ticked.value, keep }) }
}

export interface ChosenRow<Vehicle> {
  vehicle: Vehicle
}

/** In the form: a row for each vehicle, and the one order for all. */
export function useChosen<Vehicle extends { id: number }, Entries extends object>(
  key: PageKey<VehicleChoice<Vehicle>>,
  entries: () => Entries,
  backUrl: string,
) {
  const choice = keptGift(key)
  const rows: Rows<ChosenRow<Vehicle> & Entries> = useRows()
  rows.list = (choice?.vehicles ?? []).map((vehicle) => ({ vehicle, ...entries() }))
  watch(
    () => rows.list.map(({ vehicle }) => vehicle.id),
    (ids) => choice?.keep?.(ids),
  )

  // The list keeps its ticks; what was entered for them is only here.
  const { busy, holds, submit, carryOut } = useForm({
    isSafe: () => !rows.list.some(({ vehicle: _, ...entered }) => Object.values(entered).some(Boolean)),
  })
  holds(rows)
  const create = useCreation(
    undefined,
    choice?.vehicles.map(({ id }) => id),
  )
  const goBackTo = wayBack(backUrl)

  /** What costs nothing counts at once; the rest when its fee has been paid: until then, the form stays as it is. */
  const order = (send: () => Promise<CommandReply<MonitorFeeDue | null>>, done: string) =>
    submit(async () => {
      const { data } = await carryOut({ ask: '是否确认提交?', create, send })
      toast(done)
      if (!isDue(data)) return goBackTo()
      const due = { amt: data.amt, resourceCodeList: data.resourceCodeList.slice(0, 1) }
      await openPage('pages/onLineMonitor/subscriptionsPayment', { backUrl }, give(paymentDue, due))
    })

  return { rows, busy, order }
}
