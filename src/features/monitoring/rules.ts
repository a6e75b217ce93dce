// Which vehicles of a waybill can still be monitored, and for whom.
import { suiTanWatchTypes } from './tables'
import type { MonitorBillVehicle, WatchApplication } from '@/commands/monitoringRecords'
import type { OptionItem } from '@/util/lookup'

type Watched = Pick<MonitorBillVehicle, 'suiTanWatchType'>

/** Both sides have it monitored already. */
export const isFullyWatched = ({ suiTanWatchType }: Watched): boolean => suiTanWatchType === 3

/** What "全选" shows: all that can be ticked is, or a part of it. */
export function allTicked(vehicles: readonly Watched[], ticked: number): boolean | 'mixed' {
  const most = vehicles.filter((vehicle) => !isFullyWatched(vehicle)).length
  return ticked > 0 && (ticked === most || 'mixed')
}

const openAccounts: Record<number, number[]> = { 1: [2], 2: [1], 3: [] }

/** The accounts that do not have it monitored yet; where neither has, both at once can. */
export function watchChoices({ suiTanWatchType }: Watched): OptionItem<number>[] {
  const accounts = openAccounts[suiTanWatchType ?? 0] ?? [1, 2, 3]
  return suiTanWatchTypes.filter(({ value }) => accounts.includes(value))
}

export interface WatchPlan {
  planStartTime: number | null
  planArriveTime: number | null
  watchType: number | null
}

const isReversed = ({ planStartTime, planArriveTime }: WatchPlan): boolean =>
  Boolean(planStartTime && planArriveTime && planArriveTime < planStartTime)

export const startFault = (plan: WatchPlan): string => (isReversed(plan) ? '计划出发时间不能大于计划到达时间' : '')
export const arrivalFault = (plan: WatchPlan): string => (isReversed(plan) ? '计划到达时间时间不能小于计划出发时间' : '')

/** A time that was not chosen does not go along. */
export const toWatchItem = (
  { id, vehicleId }: MonitorBillVehicle,
  { planStartTime, planArriveTime, watchType }: WatchPlan,
): WatchApplication['items'][number] => ({
  id,
  vehicleId,
  ...(planStartTime && { planStartTime }),
  ...(planArriveTime && { planArriveTime }),
  watchType: watchType ?? 0,
})
