// A driver's transport tasks: what a card tells of one, and the steps by which he moves it on.
import { finish_mission, modify_mission, start_mission } from '@/commands/driver'
import type { MissionListType, MissionToSend, TransportMission } from '@/commands/driverRecords'
import type { AttachmentRecord } from '@/commands/records'
import { fact, timeFact, tons, type Fact } from '@/util/facts'
import type { NumberLike } from '@/util/filters'
import { toFixed } from '@/util/numbers'
import { MISSION } from '@/util/statuses'

export const missionGoodsFacts = (mission: TransportMission): Fact[] => [
  fact('承运商：', mission.quoteCompanyName),
  fact('运单信息：', tons(mission.weight) + mission.breed, { strong: true }),
]

export const plateFacts = (mission: TransportMission): Fact[] => [fact('车牌号：', mission.vehicleNo, { strong: true })]

export const missionDeliveryFacts = (mission: TransportMission): Fact[] => [
  timeFact('起始运输时间：', mission.startTime),
  timeFact('送达时间：', mission.endTime),
  fact('发货磅单净重：', tons(mission.deliveryWeight)),
  fact('收货磅单净重：', tons(mission.transportWeight)),
  fact('收货磅单扣渣：', tons(mission.transportCinderWeight)),
]

export type MissionPage =
  | 'pages/driverPage/waitTransport/startTransport'
  | 'pages/driverPage/inTransit/completeTransport'
  | 'pages/driverPage/transportCompleted/modifyTransport'

/** What a task offers, by the list it stands in: the page of its next step. */
export const nextSteps: Record<MissionListType, { text: string; page: MissionPage }> = {
  [MISSION.waiting]: { text: '开始运输', page: 'pages/driverPage/waitTransport/startTransport' },
  [MISSION.underWay]: { text: '运输完成', page: 'pages/driverPage/inTransit/completeTransport' },
  [MISSION.done]: { text: '修改运输数据', page: 'pages/driverPage/transportCompleted/modifyTransport' },
}

/** What is delivered can be corrected only while the server allows it. */
export const hasNextStep = (type: MissionListType, { showUpdate }: TransportMission): boolean => type !== MISSION.done || showUpdate === 'Y'

type TimeField = 'startTime' | 'endTime'
type WeightField = 'deliveryWeight' | 'transportWeight' | 'transportCinderWeight'

/** Times to the second; the empty text is a weight that nobody has entered. */
export type MissionEntries = Record<TimeField, number | null> & Record<WeightField, string>

/** A weight of 0 is mostly a slip; with its decimals it is meant. */
export const TURNED_AWAY = '，未装货或被退回的请填0.0'

export interface MissionStep {
  times: readonly TimeField[]
  weights: readonly WeightField[]
  tickets: string
  button: string
  done: string
  send: (mission: MissionToSend) => Promise<unknown>
}

const finish: MissionStep = {
  times: ['startTime', 'endTime'],
  weights: ['deliveryWeight', 'transportWeight', 'transportCinderWeight'],
  tickets: '收发货磅单：',
  button: '运输完成',
  done: '运输完成',
  send: finish_mission,
}

export const missionSteps = {
  start: {
    times: ['startTime'],
    weights: ['deliveryWeight'],
    tickets: '发货磅单：',
    button: '开始运输',
    done: '开始运输成功',
    send: start_mission,
  },
  finish,
  correct: { ...finish, button: '提交', done: '修改完成', send: modify_mission },
} as const satisfies Record<string, MissionStep>

export const timeLabels: Record<TimeField, string> = { startTime: '开始运输时间：', endTime: '送达时间：' }

export const weightLabels: Record<WeightField, string> = {
  deliveryWeight: '发货磅单净重：',
  transportWeight: '收货磅单净重：',
  transportCinderWeight: '收货磅单扣渣：',
}

const wholeSecond = (time: number): number => Math.floor(time / 1000) * 1000

const enteredTime = (time: number | null) => (time ? wholeSecond(time) : null)
const enteredWeight = (weight: NumberLike) => (Number(weight) ? toFixed(weight, 4) : '')

export const missionEntries = (mission: Pick<TransportMission, TimeField | WeightField>): MissionEntries => ({
  startTime: enteredTime(mission.startTime),
  endTime: enteredTime(mission.endTime),
  deliveryWeight: enteredWeight(mission.deliveryWeight),
  transportWeight: enteredWeight(mission.transportWeight),
  transportCinderWeight: enteredWeight(mission.transportCinderWeight),
})

/** What is wrong with a time beside the other one; carriers have their own word for the first. */
export function timeFault({ startTime, endTime }: Pick<MissionEntries, TimeField>, field: TimeField, start = '开始运输时间'): string {
  if (!startTime || !endTime || startTime <= endTime) return ''
  return field === 'startTime' ? `${start}不能大于送达时间` : `送达时间不能小于${start}`
}

/** More slag than load was typed in kilograms. Where all of it was slag, a ticket may tell no net weight. */
export const slagFault = ({ transportWeight, transportCinderWeight: slag }: Pick<MissionEntries, WeightField>): string =>
  Number(transportWeight) && Number(slag) > Number(transportWeight) ? '收货磅单扣渣不能大于收货磅单净重' : ''

/** The task as it was, with what its step asks for set over it. */
export function toMission(
  mission: TransportMission,
  entries: MissionEntries,
  { times, weights }: Pick<MissionStep, 'times' | 'weights'>,
  tickets: AttachmentRecord[],
): MissionToSend {
  const entered = {
    ...Object.fromEntries(times.map((field) => [field, entries[field]])),
    ...Object.fromEntries(weights.map((field) => [field, Number(entries[field])])),
  }
  return { ...mission, ...entered, attachmentId: tickets.map(({ id }) => id).join(','), attachment: tickets }
}
