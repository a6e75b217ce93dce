/*
 * Answers the requests about delivery bills, the shipments entered on them, the receipts signed
 * for them and the vehicles that made the trips. Each request first finds its order among those
 * the member may act on, then turns the form's loose fields into stored values, and leaves the
 * change itself to the functions in `order/deliveries`. Reading goes through the record builders
 * in `order/billViews`. Lists narrow the orders first, then their bills or receipts, and build
 * rows for the page asked for.
 */
import type {
  DeliverySearch,
  DeliveryToSave,
  DeliveryVehicle,
  ShipmentInfo,
  ShipmentToSave,
  ShippedLineToSave,
  TransportItemToSave,
  TransportSearch,
  DeliveryVehicleToSave,
} from '../../src/commands/deliveryRecords'
import type { OrderUserType } from '../../src/commands/orderRecords'
import { dayEnd, dayOf } from '../../src/util/dates'
import { BUYER, SELLER } from '../../src/util/statuses'
import type { Member } from '../accounts'
import { filesOf } from '../files'
import { Refusal, type Handlers } from '../handler'
import { applyOrder, billRecord, receiptRecord, shipmentInfo, signApply, trips } from '../order/billViews'
import { addBill, cancelBill, changeReceipt, enterShipment, signFor, voidReceipt } from '../order/deliveries'
import { actOn, actOnId, note, ordersOf, type Act, type DeliveryBill, type Order, type Receipt, type ReceiptLine, type Shipment } from '../orders'
import { has, pageOf } from '../records'

/**
 * Bills have no list of their own, so the order is found through the bill it holds. The act
 * returned carries the order and the side the member is on, which later steps need.
 */
function findBill(deliveryId: number | string, member: Member): { act: Act; bill: DeliveryBill } {
  // Ids may come as text: '17' finds bill 17, while text that is no number becomes NaN and matches
  // nothing.
  const isMeant = (bill: DeliveryBill) => bill.deliveryId === Number(deliveryId)
  const act = actOn(({ bills }) => bills.some(isMeant), member)
  // The assertion rests on `actOn` having chosen the order by this same test.
  return { act, bill: act.order.bills.find(isMeant)! }
}

/**
 * Works as `findBill` does, and adds the bill the receipt was signed for. A receipt and its bill
 * must stay in the same order, or the second assertion fails.
 */
function findReceipt(transportId: number | string, member: Member): { act: Act; bill: DeliveryBill; receipt: Receipt } {
  const isMeant = (receipt: Receipt) => receipt.transportId === Number(transportId)
  const act = actOn(({ receipts }) => receipts.some(isMeant), member)
  const receipt = act.order.receipts.find(isMeant)!
  return { act, receipt, bill: act.order.bills.find(({ deliveryId }) => deliveryId === receipt.deliveryId)! }
}

/** Texts and empty fields arrive as the forms hold them. */
const amount = (value: unknown): number => Number(value) || 0
/**
 * Null and undefined become an empty text, so they never end up stored as the words 'null' or
 * 'undefined'.
 */
const text = (value: unknown): string => String(value ?? '').trim()
/**
 * Nought counts as not filled in: '12' gives 12, while '', '0' and 'abc' all give null. Use
 * `amount` where a zero has to stay a zero.
 */
const count = (value: unknown): number | null => amount(value) || null

// Vehicles bring more along than is kept of them.
const vehicleFrom = (vehicle: Partial<DeliveryVehicleToSave>): Omit<DeliveryVehicle, 'id'> => ({
  vehicleNo: text(vehicle.vehicleNo),
  vehicleColour: text(vehicle.vehicleColour) || '-',
  driver: text(vehicle.driver),
  phone: text(vehicle.phone),
  idCard: text(vehicle.idCard),
  sellerMaterialName: text(vehicle.sellerMaterialName),
  startAddress: text(vehicle.startAddress),
  buyerMaterialName: text(vehicle.buyerMaterialName),
  endAddress: text(vehicle.endAddress),
  deliveryTime: count(vehicle.deliveryTime),
  startTime: count(vehicle.startTime),
  endTime: count(vehicle.endTime),
  fromBill: Boolean(vehicle.fromBill),
})

/**
 * Vehicles already on the bill keep their ids, so they can be matched with what is stored. A new
 * booking uses `vehicleFrom` directly and brings no ids.
 */
const vehiclesFrom = (vehicles: DeliveryVehicleToSave[]): DeliveryVehicle[] => vehicles.map((vehicle) => ({ ...vehicleFrom(vehicle), id: vehicle.id }))

/** What the seller ships needs no weight; who signs for it tells by the weight that it was shipped at all. */
function shipmentsFrom({ lines }: DeliveryBill, shipped: ShippedLineToSave[], isShipped = ({ deliverWeight }: ShippedLineToSave) => deliverWeight > 0): (Shipment | null)[] {
  return lines.map(({ id }) => {
    const line = shipped.find((one) => one.id === id)
    // By default a line with a weight of 0 counts as not shipped. The seller's form passes a test
    // that accepts every line sent, so there a weight of 0 still makes a shipment.
    return line && isShipped(line)
      ? { num: count(line.deliverNum), tareWeight: amount(line.tareWeight), grossWeight: amount(line.grossWeight), weight: amount(line.deliverWeight) }
      : null
  })
}

/**
 * Buyers and sellers book under separate commands that share this path. Everything is checked
 * before `addBill`, so a refused booking leaves no bill behind.
 */
function book(booking: DeliveryToSave, member: Member, side: OrderUserType): void {
  const act = actOnId(booking.orderId, member)
  // A member on the other side of the order gets the answer given for an order that does not
  // exist.
  if (act.side !== side) throw new Refusal('该订单不存在')
  const vehicles = booking.vehicleInfoDTOS.map(vehicleFrom)
  if (!booking.itemDTOList.length || !vehicles.length) throw new Refusal('请填写物资明细和车牌号信息')
  // Text that is no number reads as 0 here, so '', 'abc', '0' and '-2' are all refused, and '0.5'
  // passes. One such line refuses the whole booking.
  if (booking.itemDTOList.some(({ weight }) => !(amount(weight) > 0))) throw new Refusal('重量不能为0')
  const lines = booking.itemDTOList.map(({ orderItemId, num, weight, weightBack = '' }) => ({
    orderItemId,
    num: count(num),
    weight: amount(weight),
    weightBack,
  }))
  addBill(act, { lines, vehicles, files: filesOf(booking.attachmentIds) })
}

function cancel({ deliveryId }: { deliveryId: number }, member: Member): void {
  const { act, bill } = findBill(deliveryId, member)
  cancelBill(act, bill)
}

/**
 * The `id` of a shipment request is the delivery bill's id.
 */
function readShipment({ id }: { id: number }, member: Member): ShipmentInfo {
  const { act, bill } = findBill(id, member)
  return shipmentInfo(act.order, bill)
}

/**
 * First entry and later change take the same form and differ only in the deed handed on, so one
 * function makes both handlers.
 */
function enter(deed: 'ship' | 'changeShipment') {
  return ({ id, deliveryItemList, vehicleInfoList }: ShipmentToSave, member: Member): void => {
    const { act, bill } = findBill(id, member)
    // The form lists what is shipped, so being listed is enough, whatever the weight.
    enterShipment(act, bill, { shipments: shipmentsFrom(bill, deliveryItemList, () => true), vehicles: vehiclesFrom(vehicleInfoList) }, deed)
  }
}

/**
 * These are the fields that signing and correcting a receipt have in common, so both can go
 * through `signedFrom`.
 */
type SignedLine = Pick<
  TransportItemToSave,
  'breed' | 'spec' | 'deductionType' | 'num' | 'tareWeight' | 'grossWeight' | 'cinderWeight' | 'weight' | 'price' | 'oveForfeit' | 'thiForfeit' | 'obtForfeit' | 'othForfeit'
> & { type?: number | null }

/**
 * Leaves out the line's id and its link to the bill line. A correction can therefore be spread
 * over a stored line without cutting it loose from either.
 */
const signedFrom = (item: SignedLine): Omit<ReceiptLine, 'id' | 'deliveryItemId'> => ({
  type: item.type === 1 ? 1 : 0,
  breed: text(item.breed),
  spec: text(item.spec),
  deductionType: count(item.deductionType),
  num: count(item.num),
  tareWeight: amount(item.tareWeight),
  grossWeight: amount(item.grossWeight),
  cinderWeight: amount(item.cinderWeight),
  weight: amount(item.weight),
  price: amount(item.price),
  oveForfeit: amount(item.oveForfeit),
  thiForfeit: amount(item.thiForfeit),
  obtForfeit: amount(item.obtForfeit),
  othForfeit: amount(item.othForfeit),
})

// Lists

/** The last day counts whole. */
const within = (time: number | null, first: string, last: string): boolean => (!first || (time ?? 0) >= dayOf(first)!) && (!last || (time ?? 0) <= dayEnd(dayOf(last)!))

/**
 * The order fields that both the bill search and the receipt search carry.
 */
type Named = Pick<DeliverySearch, 'orderCode' | 'orderBuyerCompanyName' | 'orderSellerCompanyName' | 'orderTypeList' | 'orderUserType'>

/**
 * An empty list of order types means no restriction. `orderUserType` picks the side on which the
 * member's orders are looked up.
 */
const ordersMeant = (asked: Named, member: Member): Order[] =>
  ordersOf(member, asked.orderUserType).filter(
    ({ orderCode, orderType, parties }) =>
      has(orderCode, asked.orderCode) &&
      has(parties[BUYER].name, asked.orderBuyerCompanyName) &&
      has(parties[SELLER].name, asked.orderSellerCompanyName) &&
      (!asked.orderTypeList.length || asked.orderTypeList.includes(orderType)),
  )

/**
 * Each bill travels with its order, since its row shows both. The latest application comes first,
 * and an empty status list lets every status through.
 */
const billsMeant = (asked: DeliverySearch, member: Member) =>
  ordersMeant(asked, member)
    .flatMap((order) => order.bills.map((bill) => ({ order, bill })))
    .filter(
      ({ bill: { deliveryNo, deliveryStatus, applyTime } }) =>
        has(deliveryNo, asked.deliveryNo) &&
        (!asked.deliveryStatusList.length || asked.deliveryStatusList.includes(deliveryStatus)) &&
        within(applyTime, asked.beginTime, asked.endTime),
    )
    .toSorted((one, other) => other.bill.applyTime - one.bill.applyTime)

/**
 * A receipt has no stored status: it counts as 3 when void and as 2 otherwise, so a search for [3]
 * finds void receipts only. The first pair of dates tests when the bill was applied for, the
 * second when the receipt was made.
 */
const receiptsMeant = (asked: TransportSearch, member: Member) =>
  ordersMeant(asked, member)
    .flatMap((order) => order.receipts.map((receipt) => ({ order, receipt, bill: order.bills.find(({ deliveryId }) => deliveryId === receipt.deliveryId)! })))
    .filter(
      ({ receipt, bill }) =>
        has(bill.deliveryNo, asked.deliveryNo) &&
        has(receipt.transportNo, asked.transportNo) &&
        (!asked.transportStatusList.length || asked.transportStatusList.includes(receipt.isVoid ? 3 : 2)) &&
        within(bill.applyTime, asked.beginTime, asked.endTime) &&
        within(receipt.createTime, asked.beginTimeTransport, asked.endTimeTransport),
    )
    .toSorted((one, other) => other.receipt.createTime - one.receipt.createTime)

/** Both ends are the starts of days. */
const inDays = (time: number | null, first: number | '', last: number | ''): boolean => (!first || (time ?? 0) >= first) && (!last || (time ?? 0) <= dayEnd(last))

export const handlers: Handlers = {
  // `id` is an order's here, as no bill exists yet when one is being applied for.
  query_order_deliver_apply: ({ id }, member) => applyOrder(actOnId(id, member).order),
  save_delivery: (booking, member) => book(booking, member, BUYER),
  save_delivery_seller: (booking, member) => book(booking, member, SELLER),

  // Rows are built after paging, so only the bills on the page are turned into records.
  page_deliver_admin(asked, member) {
    const { list, isLastPage } = pageOf(billsMeant(asked, member), asked)
    return { list: list.map(({ order, bill }) => billRecord(order, bill, asked.orderUserType)), isLastPage }
  },

  // A single bill is shown from the side the member has in its order; the list above uses the side
  // asked for.
  query_delivery_detail_admin({ deliveryId }, member) {
    const { act, bill } = findBill(deliveryId, member)
    return billRecord(act.order, bill, act.side)
  },

  cancel_delivery: cancel,
  cancel_delivery_seller: cancel,

  delivery_send_goods_detail: readShipment,
  update_delivery_send_goods_detail: readShipment,

  delivery_send_goods_submit: enter('ship'),
  update_delivery_send_goods_submit: enter('changeShipment'),

  query_deliver_sign_apply({ deliveryId }, member) {
    const { act, bill } = findBill(deliveryId, member)
    return signApply(act.order, bill)
  },

  // Signing also stores the shipments and vehicles as the signer states them, so a bill whose
  // seller entered nothing can still be signed for. Nothing is written before `signFor`, so any
  // refusal above it leaves the bill alone.
  save_transport(signed, member) {
    const { act, bill } = findBill(signed.deliveryId, member)
    const lines = signed.items.map((item) => {
      // Each signed line must point at a line of this very bill. Several may point at the same
      // one, as nothing here demands that they differ.
      if (!bill.lines.some(({ id }) => id === item.deliveryItemId)) throw new Refusal('提货单明细不存在')
      return { ...signedFrom(item), deliveryItemId: item.deliveryItemId }
    })
    const files = filesOf(signed.attachmentIds)
    // Files are looked up first, so it is the files found that count, not the ids sent.
    if (!lines.length || !files.length) throw new Refusal('请填写签收明细并上传附件')
    const trip = { shipments: shipmentsFrom(bill, signed.deliveryItemVOS), vehicles: vehiclesFrom(signed.vehicleInfoDTOs) }
    signFor(act, bill, { lines, files, remark: signed.remark, isComplete: signed.complete === 1, trip })
  },

  page_transport_admin(asked, member) {
    const { list, isLastPage } = pageOf(receiptsMeant(asked, member), asked)
    return { list: list.map(({ order, receipt }) => receiptRecord(order, receipt, asked.orderUserType)), isLastPage }
  },

  query_transport_detail_admin({ transportId }, member) {
    const { act, receipt } = findReceipt(transportId, member)
    return receiptRecord(act.order, receipt, act.side)
  },

  // Lines the form leaves out stay as they are, and ids it sends that the receipt lacks are
  // ignored, so a correction neither adds nor removes lines. A line that is sent has all its
  // signed fields replaced: one left empty becomes 0, null or an empty text instead of keeping its
  // old value.
  update_transport(changed, member) {
    const { act, bill, receipt } = findReceipt(changed.transportId, member)
    const lines = receipt.lines.map((line) => {
      const item = changed.items.find(({ transportItemId }) => transportItemId === line.id)
      return item ? { ...line, ...signedFrom(item) } : line
    })
    const trip = { shipments: shipmentsFrom(bill, changed.deliveryItemVOS), vehicles: vehiclesFrom(changed.vehicleInfoDTOs) }
    changeReceipt(act, bill, receipt, { lines, files: filesOf(changed.attachmentIds), trip })
  },

  // `id` is the receipt's. The bill goes along because it is handed to `voidReceipt` too.
  cancel_transport({ id }, member) {
    const { act, bill, receipt } = findReceipt(id, member)
    voidReceipt(act, bill, receipt)
  },

  // Only orders in which the member sells are looked through. A trip without a time counts as 0,
  // so any first day drops it, while a last day alone keeps it.
  page_vehicle_info(asked, member) {
    const found = ordersOf(member, SELLER)
      .flatMap(trips)
      .filter(
        (trip) =>
          has(trip.orderCode, asked.orderCode) &&
          has(trip.transportNo, asked.transportNo) &&
          has(trip.vehicleNo, asked.vehicleNo) &&
          inDays(trip.startTime, asked.begBeginTime, asked.begEndTime) &&
          inDays(trip.endTime, asked.endBeginTime, asked.endEndTime),
      )
    return pageOf(found, asked)
  },

  // Files lie in groups, and a group emptied by the removal goes as well: taking 2 and 3 from [[1,
  // 2], [3]] leaves [[1]]. New arrays are built, so the old groups are not altered.
  logic_remove_order_files({ id, attachmentIds }, member) {
    const { order, by } = actOnId(id, member)
    const taken = new Set(filesOf(attachmentIds).map((file) => file.id))
    order.files = order.files.map((files) => files.filter((file) => !taken.has(file.id))).filter(({ length }) => length)
    note(order, by, '引用附件')
  },
}
