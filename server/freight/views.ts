// What the sides read of a demand, a quote and a waybill.
import type { SettledTransport } from '../../src/commands/carriageRecords'
import type {
  DemandDetail,
  DemandQuote,
  DemandQuoteGroup,
  DispatchPhoto,
  LogisticsDemand,
  LogisticsQuote,
  LogisticsQuoteItem,
  QuoteRow,
  QuoteVehicle,
  TransportDetail,
  TransportRow,
  VehicleToSettle,
  WaybillReceipt,
} from '../../src/commands/freightRecords'
import type { SettlementChangeToConfirm, SettlementToConfirm, WaybillRow } from '../../src/commands/waybillRecords'
import { isLumpSum } from '../../src/features/freight/facts'
import { bigDivide, bigMinus, bigMultipy } from '../../src/util/numbers'
import { CARRIER, MEMBER, REVIEW, SHIPPER, TRANSPORT, type FreightSide } from '../../src/util/statuses'
import { companies, type Member } from '../accounts'
import { capacityOf, freightOf, settledFreight, settledWeight, settlementOf, weightToSettle, type Demand, type DispatchedVehicle, type Transport } from '../freight'
import { Refusal } from '../handler'
import { members } from '../members'
import { total } from '../records'
import { attachments } from '../registry'
import { acceptedQuotes, capacityIn, liveQuotes, mayQuote, quotesOn, waitingQuotes, waitWeight } from './demands'
import { vehiclesIn } from './moves'
import { flagsOf } from './rules'

/**
 * Both steps of vehicleView use this list, first to collect the ids and then to name the fields
 * for attachments. A photo that isn't listed here doesn't reach the reader.
 */
const photos: DispatchPhoto[] = ['carHeadPhoto', 'drivingLicensePhoto', 'roadTransport', 'driverLicensePhoto', 'idCardEmblemPhoto', 'idCardPersonPhoto', 'roadTransportPermitPhoto']

/**
 * Fields are named one by one rather than spread, so the mission, isReject and anything else kept
 * on the vehicle stay out of the answer. A new field has to be added here on purpose.
 */
export function vehicleView(vehicle: DispatchedVehicle): QuoteVehicle {
  const { id, vehicleNo, vehicleColour, carType, driver, phone, cardNumber } = vehicle
  // A missing photo becomes an empty string, so every key of photos is present. The cast is needed
  // because Object.fromEntries forgets which keys it was given.
  const ids = Object.fromEntries(photos.map((photo) => [photo, vehicle[photo] ?? ''])) as Record<DispatchPhoto, string>
  return { id, vehicleNo, vehicleColour, carType, driver, phone, cardNumber, ...attachments(ids, photos) }
}

/**
 * The waiting weight belongs to the demand, so each item repeats the same figure. A transport
 * without a demand gets 0.
 */
const itemsOf = ({ items, demand }: Transport): LogisticsQuoteItem[] => items.map((item) => ({ ...item, waitWeight: demand ? waitWeight(demand) : 0 }))

// Demands

export function demandView(demand: Demand, reader: Member): LogisticsDemand {
  // The terms are spread first, so the fields named after them win over any of the same name. The
  // reader affects hasButton alone. Carriers 3 and 7 give isSpecify 0 and the text "3,7"; without
  // a list of carriers it is 1 and the text is empty.
  const { id, demandCode, status, shipper, publishDate, businessType, carriers, terms, item } = demand
  return {
    ...terms,
    deliveryTime: terms.deliveryTime ?? 0,
    id,
    demandCode,
    status,
    companyName: shipper.name,
    publishDate,
    businessType,
    isSpecify: carriers ? 0 : 1,
    specifyCompanyIds: carriers?.join(',') ?? '',
    breed: item.breed ?? '',
    weight: item.weight ?? 0,
    weightUnit: '吨',
    waitWeight: waitWeight(demand),
    price: item.price,
    transportCapacity: capacityIn(liveQuotes(demand)),
    confirmTransportCapacity: capacityIn(acceptedQuotes(demand)),
    quoteNums: liveQuotes(demand).length,
    hasButton: mayQuote(demand, reader) ? 1 : 0,
    attachments: item.sysAttachmentList,
  }
}

/**
 * A quote and a waybill are one Transport: here it goes by its quoteId, in waybillRow by its
 * billId.
 */
const quoteOn = (transport: Transport): DemandQuote => ({
  id: transport.quoteId,
  quoteCode: transport.quoteCode,
  quoteCompanyName: transport.parties[CARRIER].name,
  status: transport.status,
  transportCapacity: capacityOf(transport),
  vehicleSize: transport.vehicles.length,
  itemList: itemsOf(transport),
  vehicleList: transport.vehicles.map(vehicleView),
})

/**
 * Number and capacity are taken from the very list that is sent, so they can't disagree with it.
 * An empty list still gives a group, not null.
 */
const groupOf = (quotes: Transport[]): DemandQuoteGroup => ({
  dlvyQuoteVOList: quotes.map(quoteOn),
  quoteNum: quotes.length,
  transportCapacity: capacityIn(quotes),
})

/** A company with the person to talk to. */
export function carrierView(companyId: number) {
  const company = companies.find(({ id }) => id === companyId)
  // The first manager found speaks for the company. Without one the name is empty, and the id and
  // mobile are undefined.
  const person = members.find((member) => member.companyId === companyId && member.registerProveType === MEMBER.manager)
  // An unknown company id still yields a view with an empty name and address, so one such id among
  // a demand's carriers doesn't break the whole detail. It also gets the second business scope, as
  // any company does that isn't a 物流供应商.
  return {
    companyId,
    companyName: company?.name ?? '',
    address: company?.address ?? '',
    operator: person?.name ?? '',
    operatorId: person?.userId,
    operatorMobile: person?.mobile,
    businessScope: company?.roleType === '物流供应商' ? '道路普通货物运输；再生资源装卸' : '废旧金属回收、加工、销售',
  }
}

/**
 * The caller decides whether quotes are included. When withQuotes is false the three groups are
 * absent from the answer, not empty.
 */
export const demandDetail = (demand: Demand, reader: Member, withQuotes: boolean): DemandDetail => ({
  ...demandView(demand, reader),
  itemList: [{ ...demand.item, waitWeight: waitWeight(demand) }],
  specifyCompanyList: demand.carriers?.map(carrierView) ?? [],
  ...(withQuotes && {
    dlvyDemandQuote: groupOf(quotesOn(demand)),
    dlvyDemandQuoteWait: groupOf(waitingQuotes(demand)),
    dlvyDemandQuoteConfirm: groupOf(acceptedQuotes(demand)),
  }),
})

// Quotes and waybills

const row = (transport: Transport, side: FreightSide): Omit<TransportRow, 'id'> => ({
  ...flagsOf(transport, side),
  status: transport.status,
  isBillCreate: transport.demand ? '0' : '1',
  demandCode: transport.demand?.demandCode ?? null,
  billCode: transport.billCode,
  quoteCode: transport.quoteCode,
  transportCapacity: capacityOf(transport),
  vehicleSize: transport.vehicles.length,
  settleWeight: settledWeight(transport),
  weightUnit: '吨',
  settleAmount: settledFreight(transport),
  createTime: transport.createTime,
  endTime: transport.terms.endTime,
  startAddress: transport.terms.startAddress,
  endAddress: transport.terms.endAddress,
  lockStatus: transport.lockStatus,
})

/**
 * The assertion only quiets the compiler, as billId may be empty on a transport. Callers must pass
 * transports that already have one.
 */
export const waybillRow = (transport: Transport): WaybillRow => ({
  ...row(transport, SHIPPER),
  id: transport.billId!,
  quoteId: transport.quoteId,
  quoteCompanyName: transport.parties[CARRIER].name,
})

/**
 * Only payments of the kind goods count towards payAmount; any other kind adds 0. Unlike in
 * waybillRow, billId is passed on as it is and may be empty.
 */
export const quoteRow = (transport: Transport): QuoteRow => ({
  ...row(transport, CARRIER),
  id: transport.quoteId,
  billId: transport.billId,
  billCompanyName: transport.parties[SHIPPER].name,
  invoiceType: transport.invoiceType,
  invoiceAmount: total(transport.invoices, ({ invoiceAmount }) => Number(invoiceAmount)),
  payAmount: total(transport.payments, ({ kind, amount }) => (kind === 'goods' ? amount : 0)),
  showSettleUpdate: transport.status === TRANSPORT.uninvoiced ? 1 : 0,
})

/**
 * The id is left out of the type, so each view has to choose its own: waybillDetail takes billId,
 * quoteDetail quoteId and settledTransport the settlement's id. companyName is filled only if
 * there is a demand, while billCompanyName names the shipper either way.
 */
const detail = (transport: Transport): Omit<TransportDetail, 'id'> => ({
  ...transport.terms,
  billCode: transport.billCode,
  demandCode: transport.demand?.demandCode ?? null,
  quoteCompanyName: transport.parties[CARRIER].name,
  companyName: transport.demand ? transport.parties[SHIPPER].name : null,
  billCompanyName: transport.parties[SHIPPER].name,
  quotePerson: transport.parties[CARRIER].contact,
  itemList: itemsOf(transport),
})

export const waybillDetail = (transport: Transport): TransportDetail => ({ ...detail(transport), id: transport.billId! })

/**
 * Figures that the mission doesn't have yet read 0. The ticket ids are joined as text, so tickets
 * 12 and 15 give "12,15". Rejecting is possible once the mission has a stage other than 0.
 */
const receiptView = ({ mission, ...vehicle }: DispatchedVehicle): WaybillReceipt => {
  const tickets = mission?.sysAttachment ?? []
  return {
    id: vehicle.id,
    vehicleNo: vehicle.vehicleNo,
    vehicleColour: vehicle.vehicleColour,
    driver: vehicle.driver,
    idCard: vehicle.cardNumber,
    phone: vehicle.phone,
    weight: mission?.weight ?? 0,
    deliveryWeight: mission?.deliveryWeight ?? 0,
    transportWeight: mission?.transportWeight ?? 0,
    transportCinderWeight: mission?.transportCinderWeight ?? 0,
    startTime: mission?.startTime ?? 0,
    endTime: mission?.endTime ?? 0,
    attachmentId: tickets.map(({ id }) => id).join(','),
    sysAttachment: tickets,
    canReject: mission?.stage ? 1 : 0,
    isReject: vehicle.isReject,
  }
}

/**
 * The receipts tab, the quote's detail and the lines to settle all start from this list, so a
 * change to the filter reaches all three.
 */
export const receiptsOf = (transport: Transport): WaybillReceipt[] =>
  vehiclesIn(transport, 'confirmed')
    .filter(({ mission }) => mission)
    .map(receiptView)

export function vehiclesToSettle(transport: Transport): VehicleToSettle[] {
  const { terms, items } = transport
  // Vehicles with nothing to settle drop out before the sum is divided; otherwise they would take
  // a share, or the last one's remainder.
  const receipts = receiptsOf(transport).filter((receipt) => weightToSettle(receipt, terms.settleType))
  // A sum for all is shared by the vehicles; the last takes what doesn't divide.
  const isWhole = isLumpSum(terms.competeType)
  // A freight of 100 for three vehicles gives a share of 33.33. quoteDetail calls this for
  // transports without receipts too, so the divisor can be 0; no line uses the result then.
  const share = bigDivide(freightOf(transport), receipts.length, 2)
  // The last share is what the rounded ones leave over: 100 less twice 33.33 is 33.34, and the
  // lines add up to the freight again.
  const lastShare = bigMinus(freightOf(transport), bigMultipy(share, receipts.length - 1), 2)
  return receipts.map((receipt, index) => {
    const settleWeight = weightToSettle(receipt, terms.settleType)
    // Null marks a lump sum, which has no price by weight. Otherwise the first item's price holds
    // for all vehicles: 50 for 30.5 tons makes 1525.
    const quotePrice = isWhole ? null : (items[0]?.quotePrice ?? null)
    // A receipt doesn't carry the vehicle's type, so that is looked up again by id. The cast to
    // empty strings covers fields a vehicle may lack.
    return {
      id: receipt.id,
      vehicleNo: receipt.vehicleNo ?? '',
      vehicleColour: receipt.vehicleColour,
      driver: receipt.driver ?? '',
      phone: receipt.phone ?? '',
      cardNumber: receipt.idCard,
      carType: transport.vehicles.find(({ id }) => id === receipt.id)?.carType ?? null,
      quotePrice,
      settleWeight,
      settleAmount: isWhole ? (index < receipts.length - 1 ? share : lastShare) : bigMultipy(quotePrice, settleWeight, 2),
      depositFare: null,
      weightUnit: '吨',
    }
  })
}

/**
 * Vehicles are split by state: offered and confirmed ones in vehicleList, sent ones in
 * waitConfirmVehicleList. settleVehicleList is worked out anew at each read from the receipts and
 * stores nothing.
 */
export const quoteDetail = (transport: Transport): LogisticsQuote => ({
  ...detail(transport),
  ...flagsOf(transport, CARRIER),
  id: transport.quoteId,
  quoteCode: transport.quoteCode,
  billId: transport.billId,
  vehicleList: vehiclesIn(transport, 'offered', 'confirmed').map(vehicleView),
  waitConfirmVehicleList: vehiclesIn(transport, 'sent').map(vehicleView),
  newVehicleList: transport.newVehicles?.map(vehicleView) ?? [],
  receiptVehicleList: receiptsOf(transport),
  settleVehicleList: vehiclesToSettle(transport),
})

export function settledTransport(transport: Transport): SettledTransport {
  const settlement = settlementOf(transport)
  // The id, lines and files below are the settlement's own, so there is no view without one.
  // settlementToConfirm differs: it answers with empty lines.
  if (!settlement) throw new Refusal('该运单还没有结算')
  return {
    ...detail(transport),
    id: settlement.id,
    quoteId: transport.quoteId,
    billId: transport.billId,
    orderCode: transport.billCode,
    dlvySettleItemList: settlement.lines,
    settleAttachmentList: settlement.files,
    dlvyInvoiceInfos: transport.invoices,
  }
}

/**
 * The head that both confirmation views share. The parts to be confirmed are added by each of
 * them.
 */
const toConfirm = ({ terms, billCode, parties }: Transport) => ({ ...terms, billCode, quoteCompanyName: parties[CARRIER].name })

/** Also when it has been answered. */
export const settlementToConfirm = (transport: Transport): SettlementToConfirm => ({
  ...toConfirm(transport),
  dlvySettleItemList: settlementOf(transport)?.lines ?? [],
})

export function changeToConfirm(transport: Transport): SettlementChangeToConfirm | null {
  // Finds the first change still open. No settlement and no open change end alike, in null, so the
  // caller can't tell them apart.
  const change = settlementOf(transport)?.changes.find(({ status }) => status === REVIEW.open)
  if (!change) return null
  // The reader gets old and new lines in the same shape, to set them side by side; settleUpdateId
  // says which change is meant.
  return {
    ...toConfirm(transport),
    settleUpdateId: change.id,
    beforeItem: { dlvySettleItemList: change.before },
    afterItem: { dlvySettleItemList: change.after },
  }
}
