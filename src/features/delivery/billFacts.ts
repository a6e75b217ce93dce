// Pick-up bills and receipts, as their lists and their own pages read.
import { billed, places, signedGoodsFacts } from './facts'
import type {
  DeliveryBill,
  DeliveryBillItem,
  DeliveryVehicle,
  Goods,
  ShipmentInfo,
  ShippedLine,
  SignApplyInfo,
  TransportItem,
  TransportRecord,
} from '@/commands/deliveryRecords'
import type { OrderSource, OrderUserType } from '@/commands/orderRecords'
import { deductions, partnerFact } from '@/features/order/basics'
import { forfeitFields, forfeitLabels } from '@/features/trade/forfeits'
import { deliveryTypeText } from '@/features/trade/resource'
import { amountOrDash, counted, countedOrDash, fact, timeFact, weighed, weighedOrDash, type Fact } from '@/util/facts'
import type { NumberLike } from '@/util/filters'
import { getLabelName } from '@/util/lookup'
import { isLesser, sourceEnum, vehicleColours } from '@/util/orderTables'
import { BUYER, SELLER } from '@/util/statuses'

/** A bill names the order's companies in its own way. */
const otherParty = (bill: Pick<DeliveryBill, 'orderBuyerCompanyName' | 'orderSellerCompanyName'>, side: OrderUserType): Fact =>
  partnerFact({ companyName: bill.orderBuyerCompanyName, resourceCompanyName: bill.orderSellerCompanyName }, side, '暂无')

export const billCardFacts = (bill: DeliveryBill, side: OrderUserType): Fact[] => [
  fact('提单类型：', bill.deliveryTypeStr),
  fact('单据来源：', bill.orderTypeStr),
  fact('订单编号：', bill.orderCode),
  otherParty(bill, side),
  fact('车牌号：', bill.vehicleNos, { strong: true }),
  timeFact('申请时间：', bill.applyTime),
  fact('提货方式：', deliveryTypeText(bill.deliveryType)),
]

type Quantity = [weight: NumberLike, num: NumberLike]

/** A line under its card: what was asked for, and what became of it. */
const lineFacts = (
  { breed, spec, weightUnit, numUnit }: Goods,
  side: OrderUserType,
  ...quantities: [asked: Quantity, moved: Quantity]
): Fact[] => [
  fact('品名：', breed),
  fact('规格：', spec),
  ...quantities.flatMap(([weight, num], index) => {
    const what = index === 0 ? '提单' : side === SELLER ? '发货' : '签收'
    return [fact(`${what}重量：`, weighed(weight, weightUnit)), fact(`${what}数量：`, counted(num, numUnit))]
  }),
]

export const billLineFacts = (line: DeliveryBillItem, side: OrderUserType): Fact[] =>
  lineFacts(line, side, [line.weight, line.num], [line.transportWeight, line.transportNum])

export const billHeadFacts = (bill: DeliveryBill, side: OrderUserType): Fact[] => [
  fact('提货单号：', bill.deliveryNo),
  otherParty(bill, side),
  fact('订单编号：', bill.orderCode),
  timeFact('创建时间：', bill.applyTime),
  fact('单据来源：', bill.orderTypeStr),
  fact('备注：', bill.remark),
]

/** Nobody weighs again what the buyer entered by hand. */
export const billGoodsFacts = (line: DeliveryBillItem, orderType: OrderSource): Fact[] => [
  fact('品名：', line.breed),
  fact('规格：', line.spec),
  ...deductions(line),
  fact('卖家料场：', line.sellerMaterialName),
  fact('发货地：', line.deliveryCity),
  fact('买家料场：', line.buyerMaterialName),
  fact('收货地：', line.transportCity),
  ...(orderType === sourceEnum.buyerCreate ? [] : [fact('是否回磅：', line.weightBack)]),
  fact('提单数量：', countedOrDash(line.num, line.numUnit)),
  fact('提单重量：', weighedOrDash(line.weight, line.weightUnit)),
  fact('发货数量：', countedOrDash(line.deliverNum, line.numUnit)),
  fact('发货重量：', weighedOrDash(line.deliverWeight, line.weightUnit)),
  fact('签收数量：', countedOrDash(line.transportNum, line.numUnit)),
  fact('签收重量：', weighedOrDash(line.transportWeight, line.weightUnit), { strong: true }),
]

const driverFacts = (vehicle: DeliveryVehicle): Fact[] => [
  fact('车牌号：', vehicle.vehicleNo, { strong: true }),
  fact('车牌颜色：', getLabelName(vehicle.vehicleColour, vehicleColours) || '-'),
  fact('司机姓名：', vehicle.driver),
  fact('联系方式：', vehicle.phone, { phone: true }),
  fact('司机身份证号：', vehicle.idCard),
]

export const bookedVehicleFacts = (vehicle: DeliveryVehicle): Fact[] => [
  ...driverFacts(vehicle),
  fact('始发地：', vehicle.startAddress),
  fact('卖家料场：', vehicle.sellerMaterialName),
  fact('目的地：', vehicle.endAddress),
  fact('买家料场：', vehicle.buyerMaterialName),
  timeFact('提货时间：', vehicle.deliveryTime),
]

// Receipts: to the seller, what he shipped

export const receiptCardFacts = (receipt: TransportRecord, side: OrderUserType): Fact[] => [
  fact('单据来源：', receipt.orderTypeStr),
  fact(side === SELLER ? '发货单号：' : '签收单号：', receipt.transportNo),
  fact('订单编号：', receipt.orderCode),
  otherParty(receipt, side),
  fact('车牌号：', receipt.vehicleNos, { strong: true }),
  ...(side === SELLER
    ? [fact('发货重量：', weighed(receipt.weight, receipt.weightUnit), { strong: true }), timeFact('发货时间：', receipt.createTime)]
    : []),
]

export const receiptLineFacts = (line: TransportItem, side: OrderUserType): Fact[] =>
  lineFacts(line, side, [line.deliveryWeight, line.deliveryNum], [line.weight, line.num])

/** `isSellerPage` words it; `side` is who reads: a message can open either page for either side. */
export const receiptHeadFacts = (receipt: TransportRecord, isSellerPage: boolean, side: OrderUserType): Fact[] => [
  fact(isSellerPage ? '发货单号：' : '签收单号：', receipt.transportNo || '暂无'),
  otherParty(receipt, isSellerPage ? SELLER : BUYER),
  fact('单据来源：', receipt.orderTypeStr),
  timeFact(isSellerPage ? '发货时间：' : '签收时间：', receipt.createTime),
  fact('订单编号：', receipt.orderCode),
  fact('提货单号：', receipt.deliveryNo),
  fact('联系方式：', isSellerPage && side === SELLER ? receipt.mobile : receipt.resourceMobile, { phone: true }),
  fact('备注：', receipt.remark),
]

export const arrivedVehicleFacts = (vehicle: DeliveryVehicle): Fact[] => [
  ...driverFacts(vehicle),
  fact('始发地：', vehicle.startAddress),
  fact('目的地：', vehicle.endAddress),
  timeFact('起始运输时间：', vehicle.startTime),
  timeFact('送达时间：', vehicle.endTime),
]

export const shippedFacts = (line: ShippedLine): Fact[] => [
  fact('品名：', line.breed),
  fact('规格：', line.spec),
  ...deductions(line),
  ...places(line),
  ...billed(line.num, line.weight, line),
  fact('发货数量：', countedOrDash(line.deliverNum, line.numUnit)),
  fact('皮重：', weighedOrDash(line.tareWeight, line.weightUnit)),
  fact('毛重：', weighedOrDash(line.grossWeight, line.weightUnit)),
  fact('发货重量：', weighedOrDash(line.deliverWeight, line.weightUnit), { strong: true }),
]

/** Goods of a lesser kind that were taken out carry no forfeits. */
export const signedFacts = (line: TransportItem, isSellerPage: boolean): Fact[] => [
  fact('品名：', line.breed),
  fact('规格：', line.spec),
  ...places(line),
  ...deductions(line),
  fact('提单数量：', counted(line.deliveryNum, line.numUnit)),
  fact('提单重量：', weighed(line.deliveryWeight, line.weightUnit)),
  fact(isSellerPage ? '发货数量：' : '签收数量：', counted(line.num, line.numUnit)),
  fact('皮重：', weighed(line.tareWeight, line.weightUnit)),
  fact('毛重：', weighed(line.grossWeight, line.weightUnit)),
  fact('扣渣：', weighed(line.cinderWeight, line.weightUnit)),
  fact('签收重量：', weighed(line.weight, line.weightUnit), { strong: true }),
  fact('单价（元）：', amountOrDash(line.price)),
  ...(isLesser(line) ? [] : forfeitFields.map((field) => fact(`${forfeitLabels[field]}（元）：`, amountOrDash(line[field])))),
]

/** Only such a number names a settlement sheet. */
export const isSettled = ({ settlementNo }: Pick<TransportItem, 'settlementNo'>): boolean => settlementNo?.includes('JSD') ?? false

// What the forms of a bill and a receipt go by, card by card

const movedCards = (lines: readonly ShippedLine[], vehicles: readonly DeliveryVehicle[]): Fact[][] => [
  ...lines.map(shippedFacts),
  ...vehicles.map(arrivedVehicleFacts),
]

export const shipmentCards = ({ deliveryItemList, vehicleInfoList }: ShipmentInfo): Fact[][] =>
  movedCards(deliveryItemList, vehicleInfoList)

export const signingCards = ({ deliveryItemVOS, vehicleInfoList, unSignApplyItemVOList }: SignApplyInfo): Fact[][] => [
  ...movedCards(deliveryItemVOS, vehicleInfoList),
  ...unSignApplyItemVOList.map((line) => [
    fact('品名：', line.breed),
    fact('规格：', line.spec),
    ...signedGoodsFacts(line),
    fact('单价（元）：', amountOrDash(line.price)),
  ]),
]

export const receiptCards = (receipt: TransportRecord, isSellerPage: boolean): Fact[][] => [
  ...movedCards(receipt.deliveryItemVOS, receipt.vehicleInfoList),
  ...receipt.transportItemList.map((line) => signedFacts(line, isSellerPage)),
  [fact('附件：', '', { files: receipt.sysAttachmentList })],
]
