// Pick-up bills and delivery bookings, what was shipped on them, and what the receiving side signed for.
import type { DeliveryVehicle } from '../../src/commands/deliveryRecords'
import type { AttachmentRecord } from '../../src/commands/records'
import { BILL, BUYER, isAmong, ORDER, SELLER } from '../../src/util/statuses'
import { Refusal } from '../handler'
import { liveReceipts, liveSettlements, weightToDeliver } from './figures'
import { demand } from './rules'
import { enteredBy, report, type Act, type BillLine, type DeliveryBill, type Order, type Receipt, type ReceiptLine, type Shipment } from '../orders'
import { documentNo, nextId, now } from '../records'

type New<Row> = Omit<Row, 'id'>

/**
 * The new id is set after the spread, so it wins over one that a row may have brought along.
 */
const withIds = <Row>(rows: New<Row>[]) => rows.map((row) => ({ ...row, id: nextId() }))

// What can be done

export type BillDeed = 'cancel' | 'sign' | 'ship' | 'changeShipment'

/** Who entered an order by hand signs for it himself. */
const signs = (order: Order) => enteredBy(order) ?? BUYER

/** An order in dispute keeps its buttons: who taps them reads why not. */
const isUnderWay = ({ orderStatus, lockStatus }: Order) => isAmong(orderStatus, ORDER.unshipped, ORDER.shipped, ORDER.inBreach) && !lockStatus

/**
 * One table for both uses: `billRecord` draws the buttons from it and `demandBill` checks the deed
 * by it. A condition changed here changes both.
 */
export const billDeeds: Record<BillDeed, (act: Pick<Act, 'order' | 'side'>, bill: DeliveryBill) => boolean> = {
  cancel: ({ order, side }, bill) => isUnderWay(order) && bill.deliveryStatus === BILL.open && bill.side === side,
  // Compares the codes by size, so a partly signed bill can be signed for again only as long as
  // its code stays below that of a signed one.
  sign: ({ order, side }, { deliveryStatus }) => isUnderWay(order) && deliveryStatus < BILL.signed && side === signs(order),
  // Needs a bill without shipments, where the next deed needs at least one, so the two never apply
  // together. Both end with the first receipt, as the bill is no longer open then.
  ship: ({ order, side }, { deliveryStatus, lines }) => isUnderWay(order) && deliveryStatus === BILL.open && side === SELLER && lines.every(({ shipment }) => !shipment),
  changeShipment: ({ order, side }, { deliveryStatus, lines }) => isUnderWay(order) && deliveryStatus === BILL.open && side === SELLER && lines.some(({ shipment }) => shipment),
}

/**
 * Judges the bill at the moment of the deed, since it may have changed after the buttons were
 * drawn.
 */
function demandBill(act: Act, bill: DeliveryBill, deed: BillDeed): void {
  if (!billDeeds[deed](act, bill)) throw new Refusal('提单状态已变更，请刷新后重试')
}

const isSettled = (order: Order, { lines }: Receipt): boolean =>
  liveSettlements(order).some((sheet) => sheet.lines.some(({ receiptLineIds }) => lines.some(({ id }) => receiptLineIds.includes(id))))

/** A receipt can be changed and voided until it is settled. */
export const isOpen = ({ order, side }: Pick<Act, 'order' | 'side'>, receipt: Receipt): boolean =>
  !receipt.isVoid && side === signs(order) && isAmong(order.orderStatus, ORDER.unshipped, ORDER.unsettled, ORDER.shipped) && !order.lockStatus && !isSettled(order, receipt)

function demandOpen(act: Act, receipt: Receipt): void {
  if (!isOpen(act, receipt)) throw new Refusal(isSettled(act.order, receipt) ? '签收明细已结算，不可变更' : '签收单状态已变更，请刷新后重试')
}

// Bills

interface NewBill {
  lines: Pick<BillLine, 'orderItemId' | 'num' | 'weight' | 'weightBack'>[]
  vehicles: New<DeliveryVehicle>[]
  files?: AttachmentRecord[]
}

const concernOf = ({ deliveryId, deliveryNo }: DeliveryBill) => ({ jumpType: 'DELIVERY_DETAIL', deliveryId, deliveryNo })

/** The buyer applies for a pick-up, or the seller books a delivery. */
export function addBill(act: Act, { lines, vehicles, files = [] }: NewBill): DeliveryBill {
  demand(act, 'showDelivery')
  const { order, side } = act
  // Checks the lines before anything is written, so a refusal leaves the order untouched. Of 50
  // ordered with 30 on live bills, 20 passes and 25 is refused. An order line without a weight has
  // no limit.
  for (const { orderItemId, weight } of lines) {
    const line = order.lines.find(({ id }) => id === orderItemId)
    if (!line || weight > weightToDeliver(order, line)) throw new Refusal('申请重量超过订单剩余重量')
  }
  const deliveryId = nextId()
  const bill: DeliveryBill = {
    deliveryId,
    deliveryNo: documentNo('TH', deliveryId),
    side,
    deliveryStatus: BILL.open,
    applyTime: now(),
    lines: lines.map((line) => ({ ...line, id: nextId(), shipment: null })),
    vehicles: withIds<DeliveryVehicle>(vehicles),
    files,
  }
  order.bills.push(bill)
  report(act, side === BUYER ? '申请提货' : '预约送货', bill.deliveryNo, side === BUYER ? '已申请提货' : '已预约送货', concernOf(bill))
  return bill
}

/** What it names can be named by another bill. */
export function cancelBill(act: Act, bill: DeliveryBill): void {
  demandBill(act, bill, 'cancel')
  // The bill stays in the list, because voided receipts may still point at it. Its status alone
  // takes it out of `liveBills` and so frees its weight.
  bill.deliveryStatus = BILL.void
  report(act, '作废提单', bill.deliveryNo, '已作废提单', concernOf(bill))
}

/** What either side enters about a bill besides its own figures. */
interface Trip {
  shipments: (Shipment | null)[]
  vehicles?: DeliveryVehicle[]
}

function record(bill: DeliveryBill, { shipments, vehicles }: Trip): void {
  // Shipments are matched to lines by position, so they must come in the order of the bill's
  // lines. A missing entry clears what was there: two entries for three lines leave the third with
  // null.
  bill.lines.forEach((line, index) => (line.shipment = shipments[index] ?? null))
  // Vehicles are matched by id instead. One that is not mentioned stays as it was, and one that
  // the bill does not know is ignored.
  if (vehicles) bill.vehicles = bill.vehicles.map((vehicle) => vehicles.find(({ id }) => id === vehicle.id) ?? vehicle)
}

/** The seller has loaded and weighed. */
export function ship(act: Act, bill: DeliveryBill, trip: Trip): void {
  const { order } = act
  // Refused here and not in `billDeeds`, which lets an order in breach through.
  if (order.orderStatus === ORDER.inBreach) throw new Refusal('订单处于违约执行中，不可执行此操作!')
  // Has to be read before `record` fills the shipments, or a first shipment would be reported as a
  // change.
  const isFirst = bill.lines.every(({ shipment }) => !shipment)
  record(bill, trip)
  if (order.orderStatus === ORDER.unshipped) order.orderStatus = ORDER.shipped
  report(act, isFirst ? '发货' : '修改发货', bill.deliveryNo, isFirst ? '已发货待我签收' : '已修改发货信息', concernOf(bill))
}

/**
 * The checked way into `ship`, which does not itself look at the bill's status or at who acts.
 */
export function enterShipment(act: Act, bill: DeliveryBill, trip: Trip, deed: 'ship' | 'changeShipment'): void {
  demandBill(act, bill, deed)
  ship(act, bill, trip)
}

// Receipts

interface Signed {
  lines: New<ReceiptLine>[]
  files: AttachmentRecord[]
  remark?: string
  isComplete?: boolean
  trip?: Trip
}

/** How much of a bill has been signed for, by the receipts that count. */
function judgeBill(order: Order, bill: DeliveryBill): void {
  const receipts = liveReceipts(order).filter(({ deliveryId }) => deliveryId === bill.deliveryId)
  // A single complete receipt outweighs partial ones. Without a live receipt the bill is open
  // again, so callers must add or void theirs before they call this.
  bill.deliveryStatus = receipts.some(({ isComplete }) => isComplete) ? BILL.signed : receipts.length ? BILL.partlySigned : BILL.open
}

const receiptConcern = ({ transportId, transportNo }: Receipt) => ({ jumpType: 'TRANSPORT_DETAIL', transportId, transportNo })

/** One line of several may have brought nothing. */
function demandWeight(lines: readonly Pick<ReceiptLine, 'weight'>[]): void {
  const weights = lines.map(({ weight }) => weight)
  // Weights of 0 and 12 pass; 0 and 0, an empty list, or a negative weight beside a good one are
  // refused.
  if (weights.some((weight) => weight < 0) || !weights.some((weight) => weight > 0)) throw new Refusal('签收重量需大于0')
}

/** The receiving side has weighed and signs. */
export function signFor(act: Act, bill: DeliveryBill, { lines, files, remark = '', isComplete = true, trip }: Signed): Receipt {
  demandBill(act, bill, 'sign')
  demandWeight(lines)
  const { order } = act
  const transportId = nextId()
  const receipt: Receipt = {
    transportId,
    transportNo: documentNo('FH', transportId),
    deliveryId: bill.deliveryId,
    isVoid: false,
    isComplete,
    createTime: now(),
    remark,
    lines: withIds<ReceiptLine>(lines),
    files,
  }
  order.receipts.push(receipt)
  // Without a trip the shipments stay; an empty one would clear them.
  if (trip) record(bill, trip)
  judgeBill(order, bill)
  report(act, '签收', receipt.transportNo, '已签收', receiptConcern(receipt))
  return receipt
}

/**
 * The lines arrive with their ids and replace the old ones as a whole. Whether the receipt is
 * complete does not change, so the bill need not be judged again.
 */
export function changeReceipt(act: Act, bill: DeliveryBill, receipt: Receipt, { lines, files, trip }: Pick<Signed, 'files'> & { lines: ReceiptLine[]; trip: Trip }): void {
  demandOpen(act, receipt)
  demandWeight(lines)
  Object.assign(receipt, { lines, files })
  record(bill, trip)
  report(act, '修改签收', receipt.transportNo, '已修改签收', receiptConcern(receipt))
}

/** The bill can be signed for again, even if the order was done with its goods. */
export function voidReceipt(act: Act, bill: DeliveryBill, receipt: Receipt): void {
  demandOpen(act, receipt)
  const { order } = act
  receipt.isVoid = true
  judgeBill(order, bill)
  // An order that only waited for settlement goes back to shipped, since `isUnderWay` would
  // otherwise keep the bill from being signed for again.
  if (order.orderStatus === ORDER.unsettled) order.orderStatus = ORDER.shipped
  report(act, '签收作废', receipt.transportNo, '已作废签收', receiptConcern(receipt))
}
