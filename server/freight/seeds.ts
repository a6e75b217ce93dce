// The demands and transports that stand when the stand-in starts. Each is played from its beginning, so that its papers, weights
// and money agree.
import type { DemandPlaces, FreightTerms, LogisticsQuoteItem, VehicleToDispatch } from '../../src/commands/freightRecords'
import { isLumpSum } from '../../src/features/freight/facts'
import { dayOf } from '../../src/util/dates'
import { bigMinus, bigMultipy } from '../../src/util/numbers'
import { CARRIER, DEMAND, MISSION, SHIPPER, TRANSPORT, type TransportStatus } from '../../src/util/statuses'
import { actFor, demands, makeTransport, newVehicle, type Demand, type FreightAct, type Transport } from '../freight'
import { approve } from '../approvals'
import { members } from '../members'
import { move as drive, ticket } from '../missions'
import { partyOf, type Party } from '../parties'
import { paper } from '../papers'
import { goodsPicture } from '../pictures'
import { at, DAY, HOUR, nextId, now, thisHour, type NameIn } from '../records'
import { drivers, vehicles, yards } from '../registry'
import { depositDue, takeBond } from './bonds'
import { addDemand, decide, publishDemand, quote, revokeDemand, secureDemands } from './demands'
import { owedFreight, payFreight } from './money'
import * as moves from './moves'
import { invoiceOf, settleLines } from './office'

type Place = Pick<(typeof yards)[number], 'name' | 'province' | 'city' | 'area' | 'addressCode' | 'address'>

const place = (name: string, province: string, city: string, area: string, addressCode: string, street: string): Place => ({
  name,
  province,
  city,
  area,
  addressCode,
  address: province + city + area + street,
})

const places = {
  melting: yards.find(({ name }) => name === '恒澄熔炼车间')!,
  wharf: yards.find(({ name }) => name === '恒澄太仓码头')!,
  fenhu: yards.find(({ name }) => name === '瑞丰汾湖料场')!,
  wujin: yards.find(({ name }) => name === '瑞丰武进料场')!,
  jintan: yards.find(({ name }) => name === '老周料场')!,
  canal: place('运河边一号料场', '江苏省', '苏州市', '相城区', '320507', '澄运路36号'),
  mill: place('沙澄废钢码头', '江苏省', '苏州市', '张家港市', '320582', '锦澄镇钢厂路1号'),
  shipyard: place('渤堤拆船码头', '河北省', '沧州市', '黄骅市', '130983', '港澄路3号'),
  luanzhou: place('滦澄废钢验收场', '河北省', '唐山市', '滦州市', '130284', '澄钢大道100号'),
} satisfies Record<string, Place>

type Spot = keyof typeof places

const goods: Record<string, [spec: string, picture: number]> = {
  重废: ['厚度≥6mm，长宽≤800mm', 40],
  剪切料: ['厚度4-8mm，炉前尺寸', 41],
  钢筋切头: ['Φ16-25，长度≤500mm', 42],
  拆船板: ['厚度≥10mm，已割小', 43],
  中废: ['厚度3-6mm，长宽≤1000mm', 44],
  破碎料: ['堆比重≥1.2t/m³', 45],
}

const party = (userId: number): Party => partyOf(members.find((member) => member.userId === userId)!)

/** Whom to ask for at the other end. */
const receivers: [name: string, phone: string][] = [
  ['钱师傅', '13962178304'],
  ['陆建明', '13776025519'],
  ['殷秀娟', '13915563027'],
]

interface Load {
  /** Tests ask for its demand by this. */
  name?: string
  breed: string
  tons: number
  /** Yuan a ton, or for all. */
  price: number
  from: Spot
  to: Spot
  trucks: number
  lump?: true
  /** Only for these companies. */
  only?: readonly number[]
  /** It is not published yet. */
  draft?: true
}

function termsOf({ breed, tons, from, to, trucks, lump }: Load, shipper: Party): FreightTerms & DemandPlaces {
  const [start, end] = [places[from], places[to]]
  const [receivePerson, receivePhone] = receivers[(tons % receivers.length) | 0]!
  return {
    goodsName: breed,
    deliveryTime: Math.floor(now() / HOUR) * HOUR + 2 * DAY,
    endTime: dayOf(now() + 12 * DAY),
    startAddress: start.address,
    startProvince: start.province,
    startCity: start.city,
    startCounty: start.area,
    startCode: start.addressCode,
    deliveryMaterialName: start.name,
    endAddress: end.address,
    endProvince: end.province,
    endCity: end.city,
    endCounty: end.area,
    endCode: end.addressCode,
    transportMaterialName: end.name,
    num: trucks,
    deliveryPerson: shipper.contact,
    deliveryPhone: shipper.mobile,
    receivePerson,
    receivePhone,
    settleType: Math.round(tons) % 4,
    amount: tons * 2650,
    carRemark: tons > 60 ? '13米高栏，带篷布' : '9.6米高栏',
    remark: '进厂戴安全帽，车厢清扫干净后装货',
    competeType: lump ? 1 : 0,
    transportType: 0,
    demandPerson: shipper.contact,
    sysAttachmentList:
      tons > 60
        ? [
            paper(
              '装货须知',
              [
                ['地点', start.name],
                ['时间', '7:00-17:00'],
                ['联系人', shipper.contact],
              ],
              shipper.name,
            ),
          ]
        : [],
  }
}

function write(userId: number, load: Load): Demand {
  const [spec, picture] = goods[load.breed]!
  const shipper = party(userId)
  return addDemand(shipper, {
    businessType: 0,
    publishDate: dayOf(now())!,
    carriers: load.only ?? null,
    terms: termsOf(load, shipper),
    item: {
      id: nextId(),
      breed: load.breed,
      spec,
      weight: load.tons,
      price: load.price,
      maxPriceRate: 10,
      carType: 2 + (Math.round(load.tons) % 4),
      sysAttachmentList: load.breed === '钢筋切头' ? [] : goodsPicture(picture),
    },
  })
}

function publish(demand: Demand): void {
  if (demand.status === DEMAND.draft) publishDemand(demand)
  if (demand.status === DEMAND.draft) secureDemands([demand], depositDue(demand))
}

// What carriers send

let turn = 0

/** The truck and driver who have waited longest. The one driver who has an account gets his tasks from people. */
function nextCrew(companyId: number | null): VehicleToDispatch {
  const trucks = vehicles.filter(({ owner, carHeadPhoto }) => owner === companyId && carHeadPhoto)
  const men = drivers.filter(({ owner, phone }) => owner === companyId && phone !== '13800000009')
  const [truck, man] = [trucks[turn % trucks.length]!, men[turn % men.length]!]
  turn += 1
  return {
    vehicleNo: truck.vehicleNo,
    vehicleColour: truck.vehicleColor,
    vehicleId: truck.id,
    carType: truck.carType,
    driver: man.driver,
    phone: man.phone,
    cardNumber: man.idCard,
    carHeadPhoto: truck.carHeadPhoto,
    drivingLicensePhoto: truck.drivingLicensePhoto,
    roadTransport: truck.roadTransport,
    idCardEmblemPhoto: man.idCardEmblemPhoto,
    idCardPersonPhoto: man.idCardPersonPhoto,
    driverLicensePhoto: man.driverLicensePhoto,
    roadTransportPermitPhoto: man.roadTransportPermitPhoto,
  }
}

const crew = (companyId: number | null, count: number): VehicleToDispatch[] => Array.from({ length: count }, () => nextCrew(companyId))

const askFor = (demand: Demand, tons: number, price: number): Omit<LogisticsQuoteItem, 'id' | 'waitWeight'> => ({
  ...demand.item,
  demandItemId: demand.item.id,
  transportCapacity: tons,
  quotePrice: isLumpSum(demand.terms.competeType) ? null : price,
  quoteAmount: isLumpSum(demand.terms.competeType) ? price : bigMultipy(price, tons),
})

function offer(demand: Demand, userId: number, tons: number, price: number, trucks: number): Transport {
  const member = members.find((member) => member.userId === userId)!
  const item = { ...askFor(demand, tons, price), id: '' as const, demandItemId: demand.item.id, waitWeight: null }
  return quote(demand, { itemList: [item], vehicleDTOList: crew(member.companyId, trucks) }, member)
}

/** The truck is weighed where it is loaded and, when it has come, where it is unloaded. */
function weigh(transport: Transport, count = Infinity, hasCome = true): void {
  for (const [index, { mission, vehicleNo }] of transport.vehicles.entries()) {
    if (!mission || index >= count) continue
    const deliveryWeight = bigMinus(mission.weight, 0.12 + index / 50, 4)
    const startTime = now() - 5 * HOUR
    const loaded = ticket('发货磅单', vehicleNo, deliveryWeight, 0, '发货方')
    if (!hasCome) {
      drive(mission, MISSION.underWay, { startTime, deliveryWeight, sysAttachment: [loaded] })
      continue
    }
    const transportCinderWeight = (index % 3) / 10
    const transportWeight = bigMinus(deliveryWeight, 0.04, 4)
    const unloaded = ticket('收货磅单', vehicleNo, transportWeight, transportCinderWeight, '收货方')
    drive(mission, MISSION.done, {
      startTime,
      endTime: startTime + 3.5 * HOUR,
      deliveryWeight,
      transportWeight,
      transportCinderWeight,
      sysAttachment: [loaded, unloaded],
    })
  }
}

// The road of an order

interface Turns {
  /** Tests ask for it by this. */
  name?: string
  lump?: true
  lock?: true
  /** How many trucks have come when the receipts are out. */
  come?: number
  /** The shipper has sent the first receipt back. */
  sentBack?: true
  /** Yuan a ton less than agreed. */
  cheaper?: number
  /** The shipper wrote the waybill himself. */
  byHand?: true
  /** He has paid already; or so he has, and the invoices go past the platform. */
  paid?: 'ahead' | 'past'
}

/** The price is for a ton or for all, the days are those since its last step. */
type Carriage = readonly [days: number, shipper: number, carrier: number, TransportStatus, breed: string, tons: number, price: number, from: Spot, to: Spot, trucks: number, Turns?]

const orders = [
  [46, 1, 4, TRANSPORT.done, '重废', 96, 38, 'wujin', 'melting', 3, { name: 'done' }],
  [39, 2, 4, TRANSPORT.done, '剪切料', 64, 42, 'fenhu', 'mill', 2],
  [35, 1, 4, TRANSPORT.broken, '中废', 60, 36, 'jintan', 'melting', 2],
  [33, 2, 1, TRANSPORT.done, '破碎料', 32, 30, 'canal', 'melting', 1],
  [31, 1, 4, TRANSPORT.void, '重废', 32, 35, 'wujin', 'melting', 1],
  [28, 1, 4, TRANSPORT.withdrawn, '剪切料', 30, 41, 'fenhu', 'melting', 1],
  [24, 1, 4, TRANSPORT.rejected, '中废', 31, 44, 'jintan', 'melting', 1],
  [19, 1, 4, TRANSPORT.unpaid, '重废', 128, 37.5, 'wujin', 'melting', 4, { name: 'unpaid' }],
  [16, 2, 4, TRANSPORT.unpaid, '钢筋切头', 32, 45, 'jintan', 'mill', 1],
  [14, 1, 4, TRANSPORT.uninvoiced, '剪切料', 64, 40, 'fenhu', 'melting', 2, { cheaper: 2 }],
  [13.5, 1, 4, TRANSPORT.uninvoiced, '重废', 66, 39, 'wujin', 'melting', 2, { name: 'paidAhead', paid: 'ahead' }],
  [13, 1, 4, TRANSPORT.uninvoiced, '中废', 31, 41, 'jintan', 'melting', 1, { name: 'paidPast', paid: 'past' }],
  [12, 1, 4, TRANSPORT.uninvoiced, '拆船板', 240, 128, 'shipyard', 'wharf', 8, { lock: true }],
  [11, 2, 1, TRANSPORT.settlementSent, '重废', 33, 32, 'canal', 'mill', 1],
  [10, 1, 4, TRANSPORT.settlementChanged, '重废', 96, 38, 'wujin', 'melting', 3, { name: 'settlementChanged' }],
  [9, 1, 4, TRANSPORT.inBreach, '中废', 62, 36, 'jintan', 'melting', 2],
  [8, 1, 4, TRANSPORT.settlementSent, '破碎料', 64, 31, 'canal', 'melting', 2, { name: 'settlementSent', cheaper: 1.5 }],
  [7, 1, 4, TRANSPORT.unsettled, '重废', 65, 2400, 'wujin', 'melting', 2, { name: 'lumpSum', lump: true }],
  [6.5, 2, 1, TRANSPORT.unsettled, '剪切料', 64, 34, 'fenhu', 'mill', 2],
  [6, 1, 4, TRANSPORT.trucksChanged, '钢筋切头', 63, 44, 'jintan', 'melting', 2, { name: 'trucksChanged' }],
  [5, 1, 4, TRANSPORT.underWay, '重废', 96, 38, 'wujin', 'melting', 3, { name: 'underWay', come: 2 }],
  [4.5, 2, 4, TRANSPORT.underWay, '剪切料', 64, 42, 'fenhu', 'mill', 2, { name: 'partlyLeft', come: 0 }],
  [4, 1, 4, TRANSPORT.underWay, '中废', 62, 3600, 'shipyard', 'wharf', 2, { lump: true, come: 2, sentBack: true }],
  [3.6, 2, 1, TRANSPORT.underWay, '破碎料', 33, 33, 'canal', 'mill', 1, { come: 1 }],
  [3.2, 1, 4, TRANSPORT.noTrucks, '剪切料', 64, 40, 'fenhu', 'melting', 2],
  [2.8, 1, 4, TRANSPORT.noTrucks, '重废', 33, 36, 'wujin', 'melting', 1, { name: 'noTrucks', byHand: true }],
  [2.4, 1, 4, TRANSPORT.unsigned, '重废', 128, 37, 'wujin', 'melting', 4, { name: 'unsigned' }],
  [2.1, 2, 1, TRANSPORT.unsigned, '中废', 30, 35, 'canal', 'mill', 1],
  [1.8, 1, 4, TRANSPORT.written, '破碎料', 32, 30, 'canal', 'melting', 1, { name: 'written', byHand: true }],
  [0.016, 1, 4, TRANSPORT.trucksNamed, '重废', 64, 38, 'wujin', 'melting', 2, { name: 'trucksNamed' }],
] as const satisfies Carriage[]

export const seededTransports = {} as Record<NameIn<typeof orders>, Transport>

/** How an order comes from the contract to where it is. */
const road: [status: TransportStatus, step: (transport: Transport, turns: Turns, shipper: FreightAct, carrier: FreightAct) => void][] = [
  [
    TRANSPORT.noTrucks,
    (transport, _, shipper, carrier) => {
      const terms: [string, string][] = [
        ['甲方', transport.parties[SHIPPER].name],
        ['乙方', transport.parties[CARRIER].name],
        ['运单号', transport.billCode!],
      ]
      moves.uploadContract(transport.quoteId % 2 ? shipper : carrier, [paper('道路货物运输合同', terms, transport.parties[SHIPPER].name)])
    },
  ],
  [
    TRANSPORT.trucksNamed,
    ({ parties, terms, vehicles }, _, _shipper, carrier) => {
      moves.dispatch(carrier, crew(parties[CARRIER].companyId, Math.max(1, Number(terms.num) - vehicles.length)))
    },
  ],
  [TRANSPORT.underWay, (_, _turns, shipper) => moves.judgeDispatch(shipper, true)],
  [
    TRANSPORT.unsettled,
    (transport, _, shipper) => {
      weigh(transport)
      moves.finishTransport(shipper)
    },
  ],
  [TRANSPORT.settlementSent, (transport, { cheaper }, _, carrier) => moves.settle(carrier, settleLines(transport, cheaper), [])],
  [TRANSPORT.uninvoiced, (_, _turns, shipper) => moves.judgeSettlement(shipper, true, '数量、单价核对无误')],
  [TRANSPORT.unpaid, (transport, _, _shipper, carrier) => moves.invoice(carrier, [invoiceOf(transport)], true)],
  [
    TRANSPORT.done,
    (transport, _, shipper) => {
      payFreight(shipper, owedFreight(transport).wait)
      moves.complete(transport)
    },
  ],
]

/** What happens beside the road, from which status on. */
const turnings: Partial<Record<TransportStatus, [from: TransportStatus, step: (transport: Transport, shipper: FreightAct, carrier: FreightAct) => void]>> = {
  [TRANSPORT.settlementChanged]: [TRANSPORT.uninvoiced, (transport, _, carrier) => moves.changeSettlement(carrier, settleLines(transport, 1), [])],
  [TRANSPORT.inBreach]: [TRANSPORT.underWay, (_, shipper) => moves.declareBreach(shipper, { type: '未按合同约定发货', reason: '约定两天内送达，第四天仍有一车未到', files: [] })],
  [TRANSPORT.broken]: [
    TRANSPORT.underWay,
    ({ billCode, parties }, shipper) => {
      moves.declareBreach(shipper, { type: '其他', reason: '途中卸货换料，到厂料型与装车照片不符', files: [] })
      approve(billCode!, parties[SHIPPER])
    },
  ],
  [TRANSPORT.trucksChanged]: [
    TRANSPORT.underWay,
    (transport, _, carrier) => {
      const [first, ...others] = transport.vehicles
      moves.askToChange(carrier, [...others, newVehicle(nextCrew(first ? transport.parties[CARRIER].companyId : null), 'confirmed')])
    },
  ],
  [TRANSPORT.void]: [TRANSPORT.unsigned, (_, shipper) => moves.close(shipper)],
}

const STEP = 0.4 * DAY

function play([days, shipperId, carrierId, status, breed, tons, price, from, to, trucks, turns = {}]: Carriage): void {
  const [aim, turning] = turnings[status] ?? [status]
  const steps = road.slice(0, road.findIndex(([reached]) => reached === aim) + 1)
  const last = Date.now() - days * DAY
  const begin = last - (steps.length + (turning ? 1 : 0) + 2) * STEP
  const load: Load = { breed, tons, price, from, to, trucks, ...(turns.lump && { lump: true }) }
  const transport = at(begin, () => (turns.byHand ? writeBill(shipperId, carrierId, load) : quoted(shipperId, carrierId, load)))
  const [shipper, carrier] = [actFor(transport, SHIPPER), actFor(transport, CARRIER)]
  if (turns.name) Object.assign(seededTransports, { [turns.name]: transport })
  if (status === TRANSPORT.withdrawn) return at(last, () => moves.revokeQuote(carrier))
  if (status === TRANSPORT.rejected) return at(last, () => answer(transport, false))
  if (status !== TRANSPORT.written) at(begin + STEP, () => (turns.byHand ? moves.judgeBill(carrier, true) : answer(transport, true)))
  for (const [index, [, step]] of steps.entries()) {
    at(last - (steps.length - 1 - index + (turning ? 1 : 0)) * STEP, () => step(transport, turns, shipper, carrier))
  }
  if (turning) at(last, () => turning(transport, shipper, carrier))
  if (turns.come !== undefined) at(last + STEP / 2, () => weigh(transport, turns.come || 1, Boolean(turns.come)))
  if (turns.sentBack) at(last + STEP, () => moves.rejectReceipts(shipper, [transport.vehicles[0]!.id]))
  if (turns.paid === 'past') transport.invoiceType = 1
  if (turns.paid) at(last + STEP / 2, () => payFreight(shipper, owedFreight(transport).wait))
  if (turns.lock) transport.lockStatus = 1
}

function quoted(shipperId: number, carrierId: number, load: Load): Transport {
  const demand = write(shipperId, load)
  publish(demand)
  const transport = offer(demand, carrierId, load.tons, load.price, Math.min(1, load.trucks - 1))
  takeBond(transport, CARRIER)
  return transport
}

function writeBill(shipperId: number, carrierId: number, load: Load): Transport {
  const [shipper, carrier] = [party(shipperId), party(carrierId)]
  const [spec, picture] = goods[load.breed]!
  const transport = makeTransport({
    demand: null,
    parties: [shipper, carrier],
    terms: { ...termsOf(load, shipper), endTime: null },
    status: TRANSPORT.written,
    items: [
      {
        breed: load.breed,
        spec,
        weight: load.tons,
        price: 0,
        maxPriceRate: 0,
        carType: 3,
        sysAttachmentList: goodsPicture(picture),
        demandItemId: null,
        transportCapacity: load.tons,
        quotePrice: load.price,
        quoteAmount: bigMultipy(load.price, load.tons, 2),
      },
    ],
  })
  moves.sendBill(actFor(transport, SHIPPER))
  return transport
}

function answer(transport: Transport, accepts: boolean): void {
  const { demand, vehicles, parties } = transport
  const choice = { transport, vehicleIds: vehicles.map(({ id }) => id) }
  decide(demand!, [choice], { accepts, isEnd: false, opinion: accepts ? '价格合适' : '车型不符', by: parties[SHIPPER].contact })
  if (accepts) takeBond(transport, SHIPPER)
}

for (const order of orders as readonly Carriage[]) play(order)

// Demands that are still open

type Open = readonly [hours: number, shipper: number, Load, quotes?: readonly (readonly [carrier: number, tons: number, price: number, trucks: number])[]]

const open = [
  [900, 1, { breed: '重废', tons: 32, price: 36, from: 'wujin', to: 'melting', trucks: 1 }],
  [60, 1060, { breed: '剪切料', tons: 132.5, price: 43, from: 'canal', to: 'mill', trucks: 4 }, [[4, 66, 42, 2]]],
  [52, 3, { breed: '中废', tons: 28, price: 40, from: 'jintan', to: 'wujin', trucks: 1 }],
  [44, 1140, { breed: '拆船板', tons: 240, price: 96, from: 'shipyard', to: 'luanzhou', trucks: 8 }],
  [37, 1, { name: 'published', breed: '破碎料', tons: 96, price: 32, from: 'canal', to: 'melting', trucks: 3 }],
  [30, 2, { breed: '钢筋切头', tons: 31.8, price: 1500, from: 'jintan', to: 'mill', trucks: 1, lump: true }],
  [26, 1, { name: 'forSome', breed: '中废', tons: 62, price: 38, from: 'jintan', to: 'melting', trucks: 2, only: [104, 116] }],
  [18, 2, { breed: '重废', tons: 66, price: 39, from: 'wujin', to: 'mill', trucks: 2, only: [104] }],
  [14, 1, { name: 'lumpSum', breed: '拆船板', tons: 160, price: 21000, from: 'shipyard', to: 'wharf', trucks: 5, lump: true }, [[4, 160, 20500, 2]]],
  [
    10,
    1,
    { name: 'quotedTwice', breed: '重废', tons: 128, price: 38, from: 'wujin', to: 'melting', trucks: 4 },
    [
      [1160, 64, 37.5, 2],
      [4, 96, 39.5, 3],
    ],
  ],
  [8, 2, { breed: '重废', tons: 64, price: 35, from: 'wujin', to: 'mill', trucks: 2 }],
  // A large one asks for a deposit.
  [5, 1, { name: 'largeDraft', draft: true, breed: '拆船板', tons: 240, price: 125, from: 'shipyard', to: 'wharf', trucks: 8 }],
  [3, 1, { name: 'draft', draft: true, breed: '剪切料', tons: 64, price: 41, from: 'fenhu', to: 'melting', trucks: 2 }],
] as const satisfies Open[]

export const seededDemands = {} as Record<NameIn<typeof open>, Demand>

for (const [hours, userId, load, quotes = []] of open as readonly Open[]) {
  at(thisHour - hours * HOUR, () => {
    const demand = write(userId, load)
    if (load.name) Object.assign(seededDemands, { [load.name]: demand })
    if (!load.draft) publish(demand)
    for (const [carrier, tons, price, trucks] of quotes) offer(demand, carrier, tons, price, trucks)
  })
}

// One that was given up.
at(thisHour - 200 * HOUR, () => revokeDemand(write(1, { breed: '中废', tons: 30, price: 37, from: 'jintan', to: 'melting', trucks: 1 })))

demands.sort((one, other) => other.createTime - one.createTime)
