// What shipper and carrier go by when they decide about a transport: all that its pages tell. Types of vehicles
// count by their codes, since the table with their names may come later.
import {
  ceilingFact,
  ceilingRateFact,
  colourFact,
  truckDriverFacts,
  driverPapers,
  fileFacts,
  goodsNames,
  goodsPictures,
  orderedGoods,
  paperPhotos,
  termsFacts,
  vehiclePapers,
  weightFact,
} from './facts'
import type { DemandDetail, FreightTerms, QuoteVehicle, TransportDetail } from '@/commands/freightRecords'
import { fact, photoFact, type Fact } from '@/util/facts'

export const termsCard = (terms: FreightTerms): Fact[] => [
  fact('起始地：', terms.startAddress),
  fact('目的地：', terms.endAddress),
  ...termsFacts(terms),
  ...fileFacts('附件：', terms.sysAttachmentList),
]

/** For who quotes on it. What still looks for trucks sinks with every quote that is accepted, and says nothing new. */
export const demandCards = (demand: DemandDetail): Fact[][] => [
  termsCard(demand),
  ...demand.itemList.map((item) => [
    ...goodsNames(item),
    weightFact(item),
    ceilingFact(item, demand.competeType),
    ceilingRateFact(item),
    fact('需求车型：', item.carType),
    ...goodsPictures(item.sysAttachmentList),
  ]),
]

export const transportCards = (transport: TransportDetail): Fact[][] => [
  termsCard(transport),
  ...transport.itemList.map((item) => [...orderedGoods(item, transport.competeType, []), ...goodsPictures(item.sysAttachmentList)]),
]

export const vehicleCards = (vehicles: readonly QuoteVehicle[] | null): Fact[][] =>
  (vehicles ?? []).map((vehicle) => [
    fact('车牌号：', vehicle.vehicleNo),
    colourFact(vehicle),
    fact('车型：', vehicle.carType),
    ...truckDriverFacts(vehicle),
    ...paperPhotos(vehicle, [...vehiclePapers, ...driverPapers]).map(({ label, file }) => photoFact(label, file)),
  ])
