// Pick-up bills and delivery bookings, what was shipped on them, and what the receiving side signed for.
import type { Forfeits } from '../../src/commands/orderRecords'
import type { AttachmentRecord } from '../../src/commands/records'
import { bigMinus } from '../../src/util/numbers'
import { Refusal } from '../handler'
import { weightToDeliver } from './figures'
import { demand } from './rules'
import { BUYER, report, type Act, type BillLine, type BillVehicle, type DeliveryBill, type Receipt, type ReceiptLine } from '../orders'
import { documentNo, nextId, now } from '../records'

type New<Row> = Omit<Row, 'id'>

const withIds = <Row>(rows: New<Row>[]) => rows.map((row) => ({ ...row, id: nextId() }))

interface NewBill {
  lines: Pick<BillLine, 'orderItemId' | 'num' | 'weight'>[]
  vehicles: New<BillVehicle>[]
  files?: AttachmentRecord[]
}

/** The buyer applies for a pick-up, or the seller books a delivery. */
export function addBill(act: Act, { lines, vehicles, files = [] }: NewBill): DeliveryBill {
  demand(act, 'showDelivery')
  const { order, side } = act
  for (const { orderItemId, weight } of lines) {
    const line = order.lines.find(({ id }) => id === orderItemId)
    if (!line || weight > weightToDeliver(order, line)) throw new Refusal('申请重量超过订单剩余重量')
  }
  const deliveryId = nextId()
  const bill: DeliveryBill = {
    deliveryId,
    deliveryNo: documentNo('TH', deliveryId),
    side,
    deliveryStatus: 0,
    applyTime: now(),
    lines: lines.map((line) => ({ ...line, id: nextId(), shipment: null })),
    vehicles: withIds<BillVehicle>(vehicles),
    files,
  }
  order.bills.push(bill)
  const concern = { jumpType: 'DELIVERY_DETAIL', deliveryId, deliveryNo: bill.deliveryNo }
  report(act, side === BUYER ? '申请提货' : '预约送货', bill.deliveryNo, side === BUYER ? '申请提货待我确认' : '预约送货待我确认', concern)
  return bill
}

/** The seller has loaded and weighed. */
export function ship(act: Act, bill: DeliveryBill, shipments: BillLine['shipment'][]): void {
  bill.lines.forEach((line, index) => (line.shipment = shipments[index] ?? null))
  for (const vehicle of bill.vehicles) vehicle.startTime = now()
  if (act.order.orderStatus === 3) act.order.orderStatus = 31
  const concern = { jumpType: 'DELIVERY_DETAIL', deliveryId: bill.deliveryId, deliveryNo: bill.deliveryNo }
  report(act, '发货', bill.deliveryNo, '已发货待我签收', concern)
}

const noForfeits: Forfeits = { oveForfeit: 0, thiForfeit: 0, obtForfeit: 0, othForfeit: 0 }

type Weighed = Pick<ReceiptLine, 'deliveryItemId' | 'num' | 'tareWeight' | 'grossWeight' | 'cinderWeight' | 'price'> & Partial<Forfeits>

/** The receiving side has weighed and signs; the bill is done with it. */
export function signFor(act: Act, bill: DeliveryBill, weighed: Weighed[], files: AttachmentRecord[] = []): Receipt {
  const { order } = act
  const transportId = nextId()
  const receipt: Receipt = {
    transportId,
    transportNo: documentNo('FH', transportId),
    deliveryId: bill.deliveryId,
    isVoid: false,
    createTime: now(),
    lines: weighed.map((line) => ({
      ...noForfeits,
      ...line,
      id: nextId(),
      weight: bigMinus(bigMinus(line.grossWeight, line.tareWeight), line.cinderWeight, 4),
    })),
    files,
  }
  order.receipts.push(receipt)
  bill.deliveryStatus = 2
  for (const vehicle of bill.vehicles) vehicle.endTime = now()
  const concern = { jumpType: 'TRANSPORT_DETAIL', transportId, transportNo: receipt.transportNo }
  report(act, '签收', receipt.transportNo, '已签收', concern)
  return receipt
}
