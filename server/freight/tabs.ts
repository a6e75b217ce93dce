// The parts of a transport's page, as either side reads them.
import type { AttachmentRecord } from '../../src/commands/records'
import type {
  DispatchedVehicle,
  ReceiptGroup,
  VehicleWatchTask,
  WaybillFiles,
  WaybillInvoices,
  WaybillPaymentInfo,
  WaybillPaymentItem,
  WaybillSettlement,
  WaybillSettlementChange,
  WaybillSettlementItem,
} from '../../src/commands/waybillRecords'
import { bigMinus } from '../../src/util/numbers'
import { CARRIER, SHIPPER, type FreightSide } from '../../src/util/statuses'
import type { Member } from '../accounts'
import { actOn, otherSide, settledFreight, settledWeight, type Transport } from '../freight'
import { Refusal } from '../handler'
import { watchedBy, watches } from '../monitoring'
import { liveBills } from '../order/figures'
import { deposits, feeTypes, movements } from '../order/views'
import { orders } from '../orders'
import { bondOf, FREIGHT_FEE_RATE, freightFee, freightFeePaid, freightPaid, freightReceived } from './money'
import { total } from '../records'
import { receiptsOf, vehicleView } from './views'

/** The order of goods that the shipper has named the truck for. */
const orderOf = (vehicleNo: string, phone: string): string | null =>
  orders.find((order) => liveBills(order).some(({ vehicles }) => vehicles.some((one) => one.vehicleNo === vehicleNo && one.phone === phone)))?.orderCode ?? null

/**
 * Both sides get the fields of vehicleView plus the watch state. Only the shipper's answer has the
 * key orderCode, since spreading false adds nothing: for the carrier it is absent, and for a
 * shipper's truck that no order names it is null.
 */
export const vehicles = (transport: Transport, side: FreightSide): DispatchedVehicle[] =>
  transport.vehicles.map((vehicle) => ({
    ...vehicleView(vehicle),
    suiTanWatch: watchedBy(vehicle) ? '监控中' : '未监控',
    suiTanWatchType: watchedBy(vehicle),
    ...(side === SHIPPER && { orderCode: orderOf(vehicle.vehicleNo, vehicle.phone) }),
  }))

export function receipts(transport: Transport): ReceiptGroup[] {
  // Zero, an empty string and text that isn't a number are all falsy after Number, so a confirmed
  // vehicle whose mission has no delivery weight yet stays off this tab, though receiptsOf returns
  // it.
  const all = receiptsOf(transport).filter(({ deliveryWeight }) => Number(deliveryWeight))
  // All receipts go into one group. Without any the list itself is empty, so the reader never
  // meets a group with nothing in it.
  return all.length ? [{ dlvyReceiptInfoVOList: all }] : []
}

/**
 * Replaces the goods entry and keeps the rest of feeTypes. The check with `satisfies` makes the
 * compiler object if the result no longer fits the shape of feeTypes.
 */
const freightTypes = { ...feeTypes, goods: [8, 103, 4] } satisfies typeof feeTypes

/**
 * One set of figures under two sets of names. The freight and both bonds are the same for either
 * reader; the fee, the fee paid, the movements and the deposits are asked for by side.
 */
export function money(transport: Transport, side: FreightSide): WaybillPaymentInfo {
  const { parties } = transport
  const freight = settledFreight(transport)
  const [billBond, quoteBond] = [bondOf(transport, SHIPPER), bondOf(transport, CARRIER)]
  // Turns paymentId into id and drops showPayCancel by binding it to an unused name. The company
  // shown is the opposite party, so the shipper reads the carrier's name on his lines.
  const named = (list: ReturnType<typeof deposits>): WaybillPaymentItem[] =>
    list.map(({ paymentId, showPayCancel: _, ...item }) => ({
      ...item,
      id: paymentId,
      // The platform's fees go to no member.
      companyName: item.feeType === 104 ? null : parties[otherSide(side)].name,
    }))
  const [moved, held] = [named(movements(transport, side, freightTypes)), named(deposits(transport, side))]
  const [fee, feePaid] = [freightFee(transport, side), freightFeePaid(transport, side)]
  // The status adds 1 for the shipper's bond and 2 for the carrier's, so 0 is neither, 2 the
  // carrier's alone and 3 both.
  const both = {
    performanceBillAmount: billBond,
    performanceQuoteAmount: quoteBond,
    performanceStatus: (billBond ? 1 : 0) + (quoteBond ? 2 : 0),
  }
  // What is still open is a difference taken at each read: with a freight of 1000 and 400
  // received, 600 is left to receive.
  if (side === CARRIER) {
    return {
      ...both,
      receivableAmount: freight,
      receivedAmount: freightReceived(transport),
      waitReceivableAmount: bigMinus(freight, freightReceived(transport)),
      quoteServiceDiscountRate: FREIGHT_FEE_RATE[side],
      sellerPayServiceAmount: fee,
      sellerPaidServiceFeeAmount: feePaid,
      sellerWaitPayServiceFeeAmount: bigMinus(fee, feePaid),
      receiveItemList: moved,
      receiveDepositItemList: held,
    }
  }
  // Only the shipper gets here. The names are not the carrier's with another prefix:
  // buyerWaitPayServiceAmount lacks the "Fee" of sellerWaitPayServiceFeeAmount, so the two objects
  // can't be derived from each other by renaming.
  return {
    ...both,
    payAmount: freight,
    paidAmount: freightPaid(transport),
    waitPayAmount: bigMinus(freight, freightPaid(transport)),
    billServiceDiscountRate: FREIGHT_FEE_RATE[side],
    buyerPayServiceAmount: fee,
    buyerPaidServiceFeeAmount: feePaid,
    buyerWaitPayServiceAmount: bigMinus(fee, feePaid),
    itemList: moved,
    depositItemList: held,
  }
}

/**
 * Number turns null into 0, so a line with no deposit adds nothing; vehiclesToSettle proposes its
 * lines with depositFare null.
 */
const sumOf = (lines: WaybillSettlementItem[], field: 'settleWeight' | 'settleAmount' | 'depositFare' | 'settleTotalAmount'): number => total(lines, (line) => Number(line[field]))

/**
 * The four totals are added up from the lines at each read, so they follow any change to the
 * lines.
 */
export const settlements = ({ settlements }: Transport): WaybillSettlement[] =>
  settlements.map(({ id, settleCode, status, settleTime, lines }) => ({
    id,
    settleCode,
    status,
    settleTime,
    settleWeight: sumOf(lines, 'settleWeight'),
    settleAmount: sumOf(lines, 'settleAmount'),
    depositFare: sumOf(lines, 'depositFare'),
    settleTotalAmount: sumOf(lines, 'settleTotalAmount'),
    dlvySettleItemList: lines,
  }))

/**
 * The first two figures are what was settled, the two sums what the invoices state, so the reader
 * can compare them. itemList is the transport's own array, not a copy.
 */
export const invoices = (transport: Transport): WaybillInvoices => ({
  settleWeight: settledWeight(transport),
  settleAmount: settledFreight(transport),
  sumInvoiceNum: total(transport.invoices, ({ invoiceNum }) => Number(invoiceNum)),
  sumInvoiceAmount: total(transport.invoices, ({ invoiceAmount }) => Number(invoiceAmount)),
  itemList: transport.invoices,
})

export function invoiceDocument(invoiceId: number, member: Member): { path: string } {
  const { transport } = actOn(({ invoices }) => invoices.some((invoice) => invoice.invoiceId === invoiceId), member)
  // The assertion rests on the condition given to actOn: the transport was picked for holding an
  // invoice with this id, so this search finds it again.
  const document = transport.invoices.find((invoice) => invoice.invoiceId === invoiceId)!.sysAttachment
  // An invoice can exist without a file. The refusal carries the default code 500 and these words
  // to the user.
  if (!document) throw new Refusal('该发票没有可预览的文件')
  return { path: document.path }
}

/**
 * The position is the status of a change: 0 reads 待确认 and 3 reads 已撤回. Reordering the words would
 * mislabel changes, and a new status needs its word at its own index.
 */
const changeWords = ['待确认', '已通过', '已驳回', '已撤回'] as const

/** By vehicle, as it was settled and as it would be. */
export const changes = ({ settlements }: Transport): WaybillSettlementChange[] =>
  settlements.flatMap(({ settleCode, changes }) =>
    changes.map(({ id, status, updateTime, before, after }) => ({
      id,
      settleCode,
      statusStr: changeWords[status],
      updateTime,
      beforeSettleWeightSum: sumOf(before, 'settleWeight'),
      beforeSettleAmountSum: sumOf(before, 'settleAmount'),
      afterSettleWeightSum: sumOf(after, 'settleWeight'),
      afterSettleAmountSum: sumOf(after, 'settleAmount'),
      dlvySettleUpdateItemVOList: before.map((line) => ({
        beforeDlvySettleItem: line,
        afterDlvySettleItem: after.find(({ vehicleNo, cardNumber }) => vehicleNo === line.vehicleNo && cardNumber === line.cardNumber) ?? null,
      })),
    })),
  )

export function files(transport: Transport): WaybillFiles {
  const all = (rows: { files: AttachmentRecord[] }[]) => rows.flatMap(({ files }) => files)
  // A settlement and one of its lines may hold the same file, hence the Set for settleAttachList.
  // It compares objects, not ids, so two separate records with one id would both stay. Lists that
  // an invoice or a line lacks count as empty.
  return {
    otherAttachList: transport.files,
    contractAttach: transport.contract,
    dlvyAttachList: transport.terms.sysAttachmentList,
    invoceAttachList: transport.invoices.flatMap(({ sysAttachmentList }) => sysAttachmentList ?? []),
    payAttachList: all(transport.payments),
    settleAttachList: [...new Set(transport.settlements.flatMap(({ files, lines }) => [...files, ...lines.flatMap((line) => line.settleAttachmentList ?? [])]))],
  }
}

/**
 * The watches of all transports lie in one list and are matched by object identity, so a copy of
 * the transport would find none. companyName is that of the member who ordered the watch,
 * watchCompanyName that of the party on the watch's side. Before a mission exists pushStatus is 0.
 */
export const watchTasks = (transport: Transport): VehicleWatchTask[] =>
  watches
    .filter((watch) => watch.transport === transport)
    .map(({ id, taskCode, vehicle, side, orderedBy, createTime, subType, subOrderCode }) => ({
      id,
      taskCode,
      companyName: orderedBy.companyName,
      creator: orderedBy.userName,
      quoteVehicleId: vehicle.id,
      vehicleNo: vehicle.vehicleNo,
      vehicleColor: vehicle.vehicleColour,
      carType: vehicle.carType,
      pushStatus: vehicle.mission?.stage ?? 0,
      createTime,
      watchCompanyName: transport.parties[side].name,
      subType,
      subOrderCode,
    }))
