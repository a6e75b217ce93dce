// The drivers' transport tasks. A carrier's transport order makes one for each vehicle that its shipper confirms.
import type { MissionListType, TransportMission } from '../src/commands/driverRecords'
import { bigMinus } from '../src/util/numbers'
import { MISSION } from '../src/util/statuses'
import { companies } from './accounts'
import { documentNo, HOUR, nextId } from './records'
import { paper } from './papers'

export interface Mission extends TransportMission {
  stage: MissionListType
  /** The driver, by his phone number. */
  phone: string
}

type Dispatch = Pick<Mission, 'phone' | 'billCode' | 'quoteCompanyName' | 'quoteId' | 'weight' | 'breed' | 'startAddress' | 'endAddress' | 'vehicleNo'>

/** What a driver did last stands first. */
export const missions: Mission[] = []

/**
 * Every mission begins here, waiting, without times or weights, and at the head of the list. The
 * trips below pass a createTime in the past; otherwise it is now.
 */
export function dispatch(vehicle: Dispatch, createTime = Date.now()): Mission {
  const mission: Mission = {
    ...vehicle,
    id: nextId(),
    createTime,
    stage: MISSION.waiting,
    startTime: null,
    endTime: null,
    deliveryWeight: 0,
    transportWeight: 0,
    transportCinderWeight: 0,
    sysAttachment: [],
    showUpdate: 'N',
  }
  missions.unshift(mission)
  return mission
}

type Weights = Partial<Pick<Mission, 'deliveryWeight' | 'transportWeight' | 'transportCinderWeight'>>

/**
 * Brings a mission to its next stage and to the head of the list. The stage and showUpdate are set
 * after the entered values and win over them. Attachments are replaced, not added to, so a caller
 * must pass the earlier ones again. The mission must be in the list: for one that is not, indexOf
 * gives -1 and splice would take out the last entry.
 */
export function move(mission: Mission, stage: MissionListType, entered: Weights & Partial<Pick<Mission, 'startTime' | 'endTime' | 'sysAttachment'>>): void {
  Object.assign(mission, entered, { stage, showUpdate: stage === MISSION.done ? 'Y' : 'N' })
  missions.splice(missions.indexOf(mission), 1)
  missions.unshift(mission)
}

/** The vehicle does not drive after all. */
export const withdraw = (mission: Mission): void => void missions.splice(missions.indexOf(mission), 1)

const yards = {
  wujin: '江苏省常州市武进区湖塘镇鸣澄路9号',
  jintan: '江苏省常州市金坛区尧塘镇兴澄街51号',
  fenhu: '江苏省苏州市吴江区汾湖大道188号',
  xiangcheng: '江苏省苏州市相城区澄运路36号',
  wuzhong: '江苏省苏州市吴中区临澄路8号',
  mill: '江苏省苏州市张家港市锦澄镇钢厂路1号废钢码头3号门',
} as const

type Yard = keyof typeof yards

/** Hours ago, carrier, goods, tons, from, to, and how far it has got. The latest comes last. */
const trips: [hours: number, carrier: number, breed: string, weight: number, from: Yard, to: Yard, stage: MissionListType][] = [
  [690, 104, '重废', 31.2, 'wujin', 'mill', 2],
  [640, 104, '中废', 28.5, 'jintan', 'wuzhong', 2],
  [592, 116, '剪切料', 32.8, 'xiangcheng', 'mill', 2],
  [545, 104, '重废', 30, 'fenhu', 'wuzhong', 2],
  [470, 104, '钢筋切头', 31.85, 'wujin', 'mill', 2],
  [424, 106, '厂内返回料', 26.4, 'wuzhong', 'mill', 2],
  [377, 104, '重废', 32.1, 'wujin', 'wuzhong', 2],
  [328, 116, '破碎料', 29.76, 'xiangcheng', 'mill', 2],
  [281, 104, '冲豆', 30.5, 'jintan', 'mill', 2],
  [210, 104, '重废', 31.6, 'fenhu', 'mill', 2],
  [162, 104, '中废', 27.9, 'jintan', 'wuzhong', 2],
  [97, 116, '剪切料', 33, 'xiangcheng', 'mill', 2],
  [50, 104, '重废', 32.4, 'wujin', 'mill', 2],
  [26, 104, '钢筋切头', 31.8, 'jintan', 'mill', 1],
  [20, 116, '破碎料', 30, 'xiangcheng', 'wuzhong', 0],
  [15, 104, '重废', 32.5, 'wujin', 'mill', 0],
]

/** What a weighbridge prints. */
export function ticket(title: string, vehicleNo: string, net: number, cinder: number, issuer: string) {
  // One tare serves for all vehicles, and the gross weight is worked out backwards from it: 28.18
  // net and 0.1 cinder give 15.28 + 28.18 + 0.1 = 43.56. Without cinder its row is left out.
  const tare = 15.28
  const weights: [string, string][] = [
    ['车牌号', vehicleNo],
    ['毛重', `${(tare + net + cinder).toFixed(2)} 吨`],
    ['皮重', `${tare} 吨`],
    ...(cinder ? ([['扣渣', `${cinder} 吨`]] as [string, string][]) : []),
    ['净重', `${net} 吨`],
  ]
  return paper(title, weights, issuer)
}

// Runs once, when the module loads, and takes each trip through the same dispatch and move as a
// live one. Since both put the mission first, going from the oldest trip to the latest leaves the
// latest at the head.
trips.forEach(([hours, carrier, breed, weight, from, to, stage], index) => {
  // The index adds 137 seconds per trip, so that times do not all fall on the same minute.
  const createTime = Date.now() - hours * HOUR - index * 137_000
  const { name } = companies.find(({ id }) => id === carrier)!
  // Trips 3, 8 and 13, counted from 0, go to the other truck.
  const vehicleNo = index % 5 === 3 ? '苏B2G946' : '苏B8Y173'
  const mission = dispatch(
    {
      phone: '13800000009',
      billCode: documentNo('YD', 6100 + index * 7),
      quoteCompanyName: name,
      quoteId: 6200 + index,
      weight,
      breed,
      startAddress: yards[from],
      endAddress: yards[to],
      vehicleNo,
    },
    createTime,
  )
  // Stage 0 stays as dispatched: no start, no weights, no tickets.
  if (!stage) return
  // Loading comes about 22 hours after the dispatch. A trip that has started must therefore be
  // older than that, or its start would lie in the future; the one under way, 26 hours old,
  // started some four hours ago.
  const startTime = createTime + 22 * HOUR + index * 61_000
  // Between 0.14 and 0.20 tons less is loaded than was planned. Trip 1 plans 28.5 and loads 28.34.
  const deliveryWeight = bigMinus(weight, 0.14 + (index % 4) / 50, 4)
  const loaded = ticket('发货磅单', vehicleNo, deliveryWeight, 0, '发货方')
  move(mission, MISSION.underWay, { startTime, deliveryWeight, sysAttachment: [loaded] })
  if (stage === MISSION.underWay) return
  const transportCinderWeight = (index % 3) / 10
  // On the way 0.06 tons are lost, and the cinder is taken off as well: trip 1 has 0.1 of it and
  // arrives with 28.34 - 0.16 = 28.18.
  const transportWeight = bigMinus(deliveryWeight, 0.06 + transportCinderWeight, 4)
  const unloaded = ticket('收货磅单', vehicleNo, transportWeight, transportCinderWeight, '收货方')
  // The loading ticket goes in again, because move replaces the attachments.
  move(mission, 2, { endTime: startTime + 3.4 * HOUR, transportWeight, transportCinderWeight, sysAttachment: [loaded, unloaded] })
  // What has been settled stays as it is.
  if (hours > 250) mission.showUpdate = 'N'
})
