// What either side reads of an order: its row in the lists, its detail, and a reply for each tab.
import type {
  Forfeits,
  OrderAO,
  OrderAttachDetail,
  OrderChangeRecord,
  OrderDeliveryDetail,
  OrderDeliveryItem,
  OrderInvoiceDetail,
  OrderPaymentItem,
  OrderReceiveApplyDetail,
  OrderRecord,
  OrderSettlementDetail,
  OrderUserType,
  OrderVehicleRecord,
} from '../../src/commands/orderRecords'
import type { AttachmentRecord } from '../../src/commands/records'
import { toFixed } from '../../src/util/numbers'
import { BUYER, ORDER, REVIEW, SELLER, SETTLEMENT } from '../../src/util/statuses'
import { amountDue, amountPaid, amountReceived, feeOf, feeRatesOf, feePaid, goodsAmount, isReverseInvoiced, liveBills, liveReceipts, liveSettlements, orderWeight } from './figures'
import { sumOf, type Payment } from '../ledger'
import { flagsOf } from './rules'
import type { BillLine, Order } from '../orders'
import { companyFile } from '../papers'
import { total } from '../records'
import { isWithdrawable } from './payments'

/** 0 until the last invoice, 2 to be checked by the buyer, 1 done. */
const invoiceStatus = ({ orderStatus }: Order): number => (orderStatus === ORDER.invoicesSent ? 2 : orderStatus === ORDER.unpaid || orderStatus === ORDER.done ? 1 : 0)

/** Who entered the sheet, or asked for the change, that waits for the other side; or the last one. */
function settledBy({ settlements }: Order): OrderUserType | undefined {
  const change = settlements.flatMap(({ changes }) => changes).find(({ status }) => status === REVIEW.open)
  return (change ?? settlements.find(({ status }) => status === SETTLEMENT.open) ?? settlements.at(-1))?.side
}

export function row(order: Order, side: OrderUserType): OrderRecord {
  const { orderId, orderCode, orderType, orderStatus, lockStatus, createTime, deliveryType, businessProcessType, parties } = order
  const settler = settledBy(order)
  return {
    orderId,
    orderCode,
    orderType,
    orderStatus,
    lockStatus,
    createTime,
    orderBuyerCompanyName: parties[BUYER].name,
    orderSellerCompanyName: parties[SELLER].name,
    orderWeight: orderWeight(order),
    sumAmt: amountDue(order),
    orderAmount: amountDue(order),
    payAmount: amountPaid(order),
    deliveryType,
    invoiceType: order.invoiceType,
    invoiceStatus: invoiceStatus(order),
    invoiceReverseFlag: isReverseInvoiced(order) ? 1 : 0,
    businessProcessType,
    resourceUserId: parties[SELLER].userId,
    ownCompanyId: parties[side].companyId ?? 0,
    settleCompanyId: settler === undefined ? 0 : parties[settler].companyId,
    contractAttachmentId: order.contract?.file.id ?? null,
    ...flagsOf(order, side),
  }
}

export function detail(order: Order): OrderAO {
  const { orderCode, createTime, orderType, orderStatus, deliveryType, taxRate, remark, auctionSession, parties } = order
  const [buyer, seller] = parties
  return {
    orderCode,
    createTime,
    orderType,
    orderStatus,
    companyName: buyer.name,
    mobile: buyer.mobile,
    resourceCompanyName: seller.name,
    resourceMobile: seller.mobile,
    buyerCompanySysAttachment: companyFile(buyer),
    sellerCompanySysAttachment: companyFile(seller),
    deliveryType,
    taxRate,
    remark,
    auctionSessionCode: auctionSession?.code ?? null,
    auctionSessionId: auctionSession?.id ?? null,
    weight: orderWeight(order),
    sumAmt: goodsAmount(order),
    orderItemAOList: order.lines.map(({ resourceId: _, ...line }) => line),
    contractAttachmentList: order.contract ? [order.contract.file] : [],
    qualityCheckAttachList: order.qualityChecks,
  }
}

type Delivered = Pick<OrderDeliveryItem, 'num' | 'weight' | 'tareWeight' | 'grossWeight' | 'cinderWeight' | 'price' | keyof Forfeits>

const nothingYet: Delivered = {
  num: null,
  weight: null,
  tareWeight: null,
  grossWeight: null,
  cinderWeight: null,
  price: null,
  oveForfeit: null,
  thiForfeit: null,
  obtForfeit: null,
  othForfeit: null,
}

/** The seller reads what he shipped, the buyer what was signed for. */
function deliveredOf(order: Order, line: BillLine, side: OrderUserType): Delivered {
  if (side === SELLER) return { ...nothingYet, ...line.shipment }
  const signed = liveReceipts(order).flatMap(({ lines }) => lines.filter(({ deliveryItemId }) => deliveryItemId === line.id))
  if (!signed.length) return nothingYet
  const sums = Object.keys(nothingYet).map((figure) => [figure, total(signed, (row) => row[figure as keyof Delivered])])
  return { ...(Object.fromEntries(sums) as Delivered), price: signed[0]!.price }
}

function deliveryItem(order: Order, billLine: BillLine, side: OrderUserType): OrderDeliveryItem {
  const { breed, spec, deliveryCity, transportCity, baseCinderRetention, unqualifiedMaterialType, numUnit, weightUnit } = order.lines.find(({ id }) => id === billLine.orderItemId)!
  return {
    breed,
    spec,
    deliveryCity,
    transportCity,
    baseCinderRetention,
    unqualifiedMaterialType,
    numUnit,
    weightUnit,
    deliveryNum: billLine.num,
    deliveryWeight: billLine.weight,
    ...deliveredOf(order, billLine, side),
  }
}

export function deliveries(order: Order, side: OrderUserType): OrderDeliveryDetail {
  const orderDeliveryList = order.bills.map((bill) => ({
    deliveryNo: bill.deliveryNo,
    deliveryStatus: bill.deliveryStatus,
    orderDeliveryItemList: bill.lines.map((line) => deliveryItem(order, line, side)),
  }))
  return {
    orderTransportWeight: total(liveBills(order), ({ lines }) => total(lines, ({ weight }) => weight)),
    orderSignWeight: total(liveBills(order), ({ lines }) => total(lines, (line) => deliveredOf(order, line, side).weight)),
    orderDeliveryList,
  }
}

/** What a payment is for, as its payer and as its payee reads it once it is paid, and while it is held. */
type FeeTypes = Record<Payment['kind'], [paid: number, received: number, held: number]>

export const feeTypes: FeeTypes = {
  goods: [7, 101, 4],
  fee: [104, 104, 104],
  bond: [3, 3, 3],
  penalty: [5, 6, 5],
  refund: [10, 11, 10],
}

function paymentItem(payment: Payment, paymentType: number, feeType: number, reader: OrderUserType): OrderPaymentItem {
  return {
    paymentId: payment.paymentId,
    creator: payment.by,
    receiveTime: payment.time,
    paymentType,
    feeType,
    amount: payment.amount,
    sysAttachmentList: payment.files,
    showPayCancel: isWithdrawable(payment, reader) ? 'Y' : 'N',
  }
}

/** Of an order, or of a transport, which has types of its own. */
export function movements({ payments }: Pick<Order, 'payments'>, reader: OrderUserType, types: FeeTypes = feeTypes): OrderPaymentItem[] {
  return payments.flatMap((payment) => {
    const [paid, received] = types[payment.kind]
    if (payment.state !== 'paid') return []
    if (payment.side === reader) return [paymentItem(payment, 1, paid, reader)]
    return payment.kind === 'fee' ? [] : [paymentItem(payment, 0, received, reader)]
  })
}

export const deposits = ({ payments }: Pick<Order, 'payments'>, reader: OrderUserType): OrderPaymentItem[] =>
  payments
    .filter(({ side, state }) => side === reader && state !== 'paid')
    .map((payment) => paymentItem(payment, payment.state === 'held' ? 2 : 3, feeTypes[payment.kind][2], reader))

export function money(order: Order, side: OrderUserType): OrderReceiveApplyDetail {
  const [buyerBond, sellerBond] = [BUYER, SELLER].map((side) => sumOf(order, 'bond', side as OrderUserType, 'held', 'returned'))
  const { showPayConfirm = null, showPayConfirmSeller = null } = flagsOf(order, side)
  return {
    buyerAccount: {
      payGoodsAmount: amountDue(order),
      paidFinalAmount: amountPaid(order),
      payServiceFeeAmount: feeOf(order, BUYER),
      paidServiceFeeAmount: feePaid(order, BUYER),
    },
    sellerAccount: {
      receivableGoodsAmount: amountDue(order),
      receivedFinalAmount: amountReceived(order),
      payServiceFeeAmount: feeOf(order, SELLER),
      paidServiceFeeAmount: feePaid(order, SELLER),
    },
    buyerServiceDiscountRate: feeRatesOf(order)[BUYER],
    sellerServiceDiscountRate: feeRatesOf(order)[SELLER],
    performanceAmount: buyerBond ?? 0,
    performanceSellerAmount: sellerBond ?? 0,
    performanceStatus: (buyerBond ? 1 : 0) + (sellerBond ? 2 : 0),
    showPayConfirm,
    showPayConfirmSeller,
    buyerPaymentItemList: movements(order, BUYER),
    sellerPaymentItemList: movements(order, SELLER),
    buyerDepositItemList: deposits(order, BUYER),
    sellerDepositItemList: deposits(order, SELLER),
  }
}

export function settlements(order: Order): OrderSettlementDetail {
  const lines = liveSettlements(order).flatMap(({ lines }) => lines)
  return {
    orderSettleWeight: total(lines, ({ settleWeight }) => settleWeight),
    orderSettleAmount: total(lines, ({ settleAmount }) => settleAmount),
    invoiceReverseFlag: isReverseInvoiced(order) ? 1 : 0,
    taxRate: order.taxRate / 100,
    orderSettleAOList: order.settlements.map(({ settlementNo, status, lines }) => ({
      settlementNo,
      status,
      orderSettlementItemAOList: lines,
    })),
  }
}

export const invoices = ({ invoices }: Order): OrderInvoiceDetail => ({
  sumInvoiceNum: total(invoices, ({ invoiceNum }) => invoiceNum),
  sumInvoiceAmount: total(invoices, ({ invoiceAmount }) => invoiceAmount),
  orderInvoiceDetailList: invoices.map(({ side: _, isElectronic, files, ...invoice }) => ({
    ...invoice,
    invoiceAmount: toFixed(invoice.invoiceAmount),
    showViewBtn: isElectronic ? 'Y' : 'N',
    sysAttachmentList: files,
  })),
})

export function files(order: Order): OrderAttachDetail {
  const all = (rows: { files: AttachmentRecord[] }[]) => rows.flatMap(({ files }) => files)
  const vouchers = (way: Payment['way']) => all(order.payments.filter((payment) => payment.way === way))
  return {
    orderAttachList: order.files,
    deliveryAttachList: all(order.bills),
    transportAttachList: all(liveReceipts(order)),
    invoceAttachList: all(order.invoices),
    receiveAttachList: vouchers('offline'),
    settleAttachList: all(order.settlements),
    contractAttachment: order.contract ? [order.contract.file] : [],
    qualityCheckAttachList: order.qualityChecks,
    breachAttachList: order.breach?.files ?? [],
    bankAttachList: vouchers('bank'),
  }
}

export const vehicles = ({ orderCode, bills }: Order): OrderVehicleRecord[] =>
  bills.flatMap(({ deliveryNo, vehicles }) =>
    vehicles.map(({ id, vehicleNo, vehicleColour, startAddress, endAddress, startTime, endTime }) => ({
      id,
      orderCode,
      deliveryNo,
      vehicleNo,
      vehicleColour,
      startAddress,
      endAddress,
      startTime,
      endTime,
    })),
  )

export const changes = ({ settlements }: Order): OrderChangeRecord[] =>
  settlements.flatMap(({ settlementNo, changes }) =>
    changes.map(({ status, before, after }) => ({
      settlementNo,
      status,
      orderChangesItemList: before.map((line, index) => {
        const changed = after[index] ?? line
        return {
          deliveryCity: line.deliveryCity,
          breed: line.breed,
          spec: line.spec,
          baseCinderRetention: line.baseCinderRetention,
          unqualifiedMaterialType: line.unqualifiedMaterialType,
          weight: line.settleWeight,
          weightUnit: line.weightUnit,
          price: line.settlePrice,
          amount: line.settleAmount,
          breedChange: changed.breed,
          specChange: changed.spec,
          baseCinderRetentionChange: changed.baseCinderRetention,
          unqualifiedMaterialTypeChange: changed.unqualifiedMaterialType,
          weightChange: changed.settleWeight,
          weightUnitChange: changed.weightUnit,
          priceChange: changed.settlePrice,
          amountChange: changed.settleAmount,
        }
      }),
    })),
  )
