// What either side reads of an order's pick-up bills and receipts.
import type {
  DeliveryApplyOrder,
  DeliveryBill as BillRecord,
  DeliveryBillItem,
  ShipmentInfo,
  SignApplyInfo,
  TransportRecord,
  VehicleTrip,
} from '../../src/commands/deliveryRecords'
import type { OrderUserType } from '../../src/commands/orderRecords'
import { deductionTypes, sourceList, transportStatusList } from '../../src/util/codeTables'
import { getLabelName, optionList } from '../../src/util/lookup'
import { bigMinus } from '../../src/util/numbers'
import { BUYER, SELLER } from '../../src/util/statuses'
import type { BillLine, DeliveryBill, Order, Receipt } from '../orders'
import { total } from '../records'
import { billDeeds, isOpen, type BillDeed } from './deliveries'
import { liveBills, liveReceipts, liveSettlements, orderWeight, originOf, weightToDeliver } from './figures'

const yes = (allowed: boolean): 'Y' | 'N' => (allowed ? 'Y' : 'N')

/**
 * Type 4 is added to a copy, so the shared table of deduction types stays as it is for its other
 * users.
 */
export const deductionText = (type: number | null): string => getLabelName(type, [...deductionTypes, ...optionList(['降级扣罚', 4])])

const platesOf = ({ vehicles }: DeliveryBill): string => vehicles.map(({ vehicleNo }) => vehicleNo).join(',')

/**
 * Takes the parties by position, the buyer first and the seller second.
 */
const tradersOf = ({ parties: [buyer, seller] }: Order) => ({
  companyName: buyer.name,
  mobile: buyer.mobile,
  resourceCompanyName: seller.name,
  resourceMobile: seller.mobile,
})

const namesOf = ({ parties }: Order) => ({ orderBuyerCompanyName: parties[BUYER].name, orderSellerCompanyName: parties[SELLER].name })

const orderOf = ({ orderId, orderCode, orderType }: Order) => ({ orderId, orderCode, orderType })

/**
 * Counts the pieces of one order line that live bills name. With bills of 4 and 3 and a voided one
 * of 2 it gives 7, so voiding a bill frees its pieces.
 */
const named = (order: Order, orderItemId: number): number =>
  total(
    liveBills(order).flatMap(({ lines }) => lines.filter((line) => line.orderItemId === orderItemId)),
    ({ num }) => num,
  )

/**
 * What can still be applied for, line by line. Of 10 pieces with 7 named, 3 are left; with 12
 * named it shows 0, not -2. A count or weight that is 0 or null is passed on as it stands. For the
 * weight this matters, because `weightToDeliver` answers Infinity for a line without one, which
 * JSON cannot carry.
 */
export function applyOrder(order: Order): DeliveryApplyOrder {
  const { orderId: id, orderCode, orderType, deliveryType, createTime, remark } = order
  return {
    id,
    orderCode,
    orderType,
    deliveryType,
    createTime,
    remark,
    ...tradersOf(order),
    orderDeliveryApplyItemVOS: order.lines.map((line) => ({
      ...line,
      materialName: order.deliveryType === 0 ? line.sellerMaterialName : line.buyerMaterialName,
      waitApplyNum: line.num && Math.max(0, line.num - named(order, line.id)),
      waitApplyWeight: line.weight && weightToDeliver(order, line),
      amt: line.amount,
    })),
  }
}

/**
 * One line of a bill can be signed for in several receipts, so this gathers their lines; those of
 * voided receipts do not count.
 */
const signedFor = (order: Order, { id }: BillLine) => liveReceipts(order).flatMap(({ lines }) => lines.filter(({ deliveryItemId }) => deliveryItemId === id))

/**
 * Joins three sources: the goods as ordered, what the bill names, and what was shipped and signed
 * for. The order line is spread first so that the bill line's own id, count and weight replace the
 * ordered ones. Without a shipment its figures read 0.
 */
function billLine(order: Order, line: BillLine): DeliveryBillItem {
  // Drops the price and the amount here, so whoever needs the price fetches it through `originOf`
  // again, as `signApply` does. A line that belongs to no bill of the order makes `originOf` throw
  // a refusal.
  const [, { resourceId: _, price: __, amount: ___, ...goods }] = originOf(order, line.id)
  const signed = signedFor(order, line)
  return {
    ...goods,
    id: line.id,
    orderItemId: line.orderItemId,
    num: line.num,
    weight: line.weight,
    weightBack: line.weightBack,
    deliverNum: line.shipment?.num ?? 0,
    tareWeight: line.shipment?.tareWeight ?? 0,
    grossWeight: line.shipment?.grossWeight ?? 0,
    deliverWeight: line.shipment?.weight ?? 0,
    transportNum: total(signed, ({ num }) => num),
    transportWeight: total(signed, ({ weight }) => weight),
  }
}

/**
 * The record depends on who reads it: `side` is the reader's and decides the buttons, while
 * `deliveryType` is the side that made the bill, not the delivery type of the order.
 */
export function billRecord(order: Order, bill: DeliveryBill, side: OrderUserType): BillRecord {
  // Asks the same table as `demandBill`, so a button and the check behind it cannot drift apart.
  const allows = (deed: BillDeed) => yes(billDeeds[deed]({ order, side }, bill))
  return {
    id: bill.deliveryId,
    deliveryNo: bill.deliveryNo,
    ...orderOf(order),
    orderTypeStr: getLabelName(order.orderType, sourceList),
    deliveryType: bill.side,
    deliveryTypeStr: bill.side === BUYER ? '提货申请' : '送货预约',
    deliveryStatus: bill.deliveryStatus,
    applyTime: bill.applyTime,
    ...namesOf(order),
    vehicleNos: platesOf(bill),
    remark: order.remark,
    lockStatus: order.lockStatus,
    orderStatus: order.orderStatus,
    showCancelBtn: allows('cancel'),
    showSignBtn: allows('sign'),
    showSendGoodsBtn: allows('ship'),
    showEditSendGoodsBtn: allows('changeShipment'),
    deliveryItemList: bill.lines.map((line) => billLine(order, line)),
    vehicleInfoList: bill.vehicles,
    sysAttachmentList: bill.files,
  }
}

const billHead = (order: Order, bill: DeliveryBill) => ({
  ...tradersOf(order),
  ...orderOf(order),
  deliveryNo: bill.deliveryNo,
  applyTime: bill.applyTime,
  vehicleNos: platesOf(bill),
  vehicleInfoList: bill.vehicles,
})

export const shipmentInfo = (order: Order, bill: DeliveryBill): ShipmentInfo => ({
  ...billHead(order, bill),
  deliveryItemList: bill.lines.map((line) => billLine(order, line)),
})

/**
 * Lists the bill's lines twice: as they stand, and as a form with what is left to sign for.
 */
export const signApply = (order: Order, bill: DeliveryBill): SignApplyInfo => ({
  ...billHead(order, bill),
  orderWeight: orderWeight(order),
  dishType: order.dishType,
  deliveryType: bill.side,
  deliveryItemVOS: bill.lines.map((line) => billLine(order, line)),
  unSignApplyItemVOList: bill.lines.map((line) => {
    // The signed figures are taken out of the rest because they only serve to work out the
    // remainder. With 30 billed and 12 signed for, 18 is proposed; with 31 signed for it is 0
    // instead of -1. A count of 0 or null stays as it is.
    const { num, weight, transportNum, transportWeight, ...goods } = billLine(order, line)
    return {
      ...goods,
      // What the receiving side weighs is still to come.
      tareWeight: null,
      grossWeight: null,
      deliveryNum: num && Math.max(0, num - (transportNum ?? 0)),
      deliveryWeight: Math.max(0, bigMinus(weight, transportWeight)),
      price: originOf(order, line.id)[1].price,
      deductionType: null,
      deductionTypeStr: null,
    }
  }),
})

export function receiptRecord(order: Order, receipt: Receipt, side: OrderUserType): TransportRecord {
  // Searches the voided bills as well. Once its only receipt is voided a bill is open again and
  // can be cancelled, yet the receipt still points at it. The `!` therefore rests on bills never
  // being removed from the order, only marked.
  const bill = order.bills.find(({ deliveryId }) => deliveryId === receipt.deliveryId)!
  // Finds the sheet that a receipt line is settled on. A voided sheet does not count, so its lines
  // show no settlement number until another sheet takes them up.
  const sheetOf = (id: number) => liveSettlements(order).find(({ lines }) => lines.some(({ receiptLineIds }) => receiptLineIds.includes(id)))
  // The unit of the first line stands for the summed weight of the whole receipt, which presumes
  // that a bill has at least one line and that its lines share one unit.
  const [, first] = originOf(order, bill.lines[0]!.id)
  // Changing and voiding follow the same rule, so both buttons share one answer.
  const isChangeable = yes(isOpen({ order, side }, receipt))
  return {
    id: receipt.transportId,
    transportNo: receipt.transportNo,
    deliveryNo: bill.deliveryNo,
    ...orderOf(order),
    orderTypeStr: getLabelName(order.orderType, sourceList),
    orderStatus: order.orderStatus,
    lockStatus: order.lockStatus,
    orderWeight: orderWeight(order),
    dishType: order.dishType,
    transportStatusStr: getLabelName(receipt.isVoid ? 3 : 2, transportStatusList),
    ...namesOf(order),
    mobile: order.parties[BUYER].mobile,
    resourceMobile: order.parties[SELLER].mobile,
    vehicleNos: platesOf(bill),
    weight: total(receipt.lines, ({ weight }) => weight),
    weightUnit: first.weightUnit,
    createTime: receipt.createTime,
    remark: receipt.remark,
    showEditBtn: isChangeable,
    showCancelBtn: isChangeable,
    sysAttachmentList: receipt.files,
    transportItemList: receipt.lines.map((line) => {
      const billed = bill.lines.find(({ id }) => id === line.deliveryItemId)!
      // Picks single fields instead of spreading the bill line, whose id, count and weight would
      // otherwise replace those of the receipt line.
      const { deliveryCity, transportCity, baseCinderRetention, unqualifiedMaterialType, numUnit, weightUnit } = billLine(order, billed)
      const sheet = sheetOf(line.id)
      return {
        ...line,
        deliveryCity,
        transportCity,
        baseCinderRetention,
        unqualifiedMaterialType,
        numUnit,
        weightUnit,
        deliveryNum: billed.num,
        deliveryWeight: billed.weight,
        deductionTypeStr: deductionText(line.deductionType),
        settlementNo: sheet?.settlementNo ?? null,
        settlementId: sheet?.settleId ?? null,
      }
    }),
    deliveryItemVOS: bill.lines.map((line) => billLine(order, line)),
    vehicleInfoList: bill.vehicles,
  }
}

/** A vehicle's trip for each receipt that it brought. */
export const trips = (order: Order): VehicleTrip[] =>
  liveReceipts(order).flatMap(({ transportNo, deliveryId }) =>
    order.bills
      .find((bill) => bill.deliveryId === deliveryId)!
      .vehicles.map(({ vehicleNo, vehicleColour, startAddress, endAddress, startTime, endTime }) => ({
        orderCode: order.orderCode,
        transportNo,
        vehicleNo,
        vehicleColor: vehicleColour,
        startAddress,
        endAddress,
        startTime,
        endTime,
      })),
  )
