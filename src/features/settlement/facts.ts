// The head of a settlement and its goods, as either side reads them.
import type { SettleLine } from './line'
import type { OrderUserType } from '@/commands/orderRecords'
import type { SettledLine } from '@/commands/settlementRecords'
import { deductions, partnerFact, sourceFact } from '@/features/order/basics'
import { withheldTaxes } from '@/features/order/settlements'
import { forfeitFields, forfeitLabels } from '@/features/trade/forfeits'
import { rateText } from '@/features/trade/rates'
import { counted, fact, timeFact, type Fact } from '@/util/facts'
import { formatWeight, type NumberLike } from '@/util/filters'
import { bigMultipy, showAmount, showWeight, toFixed } from '@/util/numbers'
import { isLesser } from '@/util/orderTables'
import { SELLER } from '@/util/statuses'

interface Head {
  /** Of the sheet that is shown, and of one that the order already has. */
  settlementNo?: string
  settleNo?: string | null
  orderCode: string
  orderType: number
  companyName: string | null
  mobile: string | null
  resourceCompanyName: string | null
  resourceMobile: string | null
  /** A fraction, or the text that stands for it. */
  taxRate: NumberLike
  remark: string | null
}

/** A rate that comes as a fraction. */
export const fractionText = (rate: NumberLike): string => rateText(bigMultipy(rate ?? 0, 100))

const numberFacts = (no: string | null | undefined): Fact[] => (no ? [fact('结算编号：', no)] : [])

const termFacts = (head: Head, side: OrderUserType): Fact[] => [
  fact('联系方式：', side === SELLER ? head.mobile : head.resourceMobile, { phone: true }),
  fact('税率：', Number.isNaN(Number(head.taxRate)) ? head.taxRate : fractionText(head.taxRate)),
  fact('备注：', head.remark),
]

/** Of a form, where the user first asks whose order it is. */
export const formHead = (head: Head, side: OrderUserType, time: Fact): Fact[] => [
  partnerFact(head, side, '暂无'),
  fact('订单编号：', head.orderCode),
  ...numberFacts(head.settlementNo),
  time,
  sourceFact(head),
  ...numberFacts(head.settleNo),
  ...termFacts(head, side),
]

/** Of a sheet that is only read. */
export const sheetHead = (head: Head, side: OrderUserType, time: Fact): Fact[] => [
  fact('订单编号：', head.orderCode),
  partnerFact(head, side, '暂无'),
  sourceFact(head),
  time,
  ...numberFacts(head.settlementNo),
  ...termFacts(head, side),
]

const weighedText = (weight: NumberLike, unit: string) => formatWeight(weight ?? 0) + unit

/** How the goods of a line were brought and signed for. */
export const settledGoodsFacts = ({ source, signed, isMerged }: SettleLine): Fact[] => [
  ...deductions(source),
  ...(isMerged
    ? []
    : [
        fact('车牌号：', source.carNum),
        timeFact('起始运输时间：', source.startDeliveryTime),
        timeFact('送达时间：', source.deliveriedTime),
      ]),
  fact('签收数量：', counted(signed.num, signed.numUnit)),
  fact('签收重量：', weighedText(signed.weight, signed.unit)),
  fact('皮重：', weighedText(source.tareWeight, source.weightUnit)),
  fact('毛重：', weighedText(source.grossWeight, source.weightUnit)),
]

/** All that a line is settled by. */
export const lineFacts = (line: SettleLine): Fact[] => [
  fact('品名：', line.breed),
  fact('规格：', line.spec),
  ...settledGoodsFacts(line),
  fact('扣渣：', line.cinderWeight),
  ...forfeitFields.map((field) => fact(`${forfeitLabels[field]}：`, line[field])),
  fact('结算重量：', line.settleWeight),
  fact('结算单价：', line.price),
  fact('结算金额：', line.amount, { strong: true }),
]

const orDash = (value: NumberLike, places: number) => (Number(value) ? toFixed(value, places) : '-')

/** A settled line as the other side is asked to agree to it. */
export const confirmFacts = (line: SettledLine, withholds: boolean): Fact[] => [
  fact('品名：', line.breed),
  fact('规格：', line.spec),
  ...deductions(line),
  fact('车牌号：', line.carNum || '-'),
  fact('皮重：', orDash(line.tareWeight, 4)),
  fact('毛重：', orDash(line.grossWeight, 4)),
  fact('扣渣：', orDash(line.cinderWeight, 4)),
  ...forfeitFields.map((field) => fact(`${forfeitLabels[field]}(元)：`, orDash(line[field], 2))),
  fact('结算重量(吨)：', toFixed(line.settleWeight, 4)),
  fact('结算单价(元/吨)：', toFixed(line.settlePrice)),
  ...(withholds ? [fact('到手价(元/吨)：', toFixed(line.handAmount)), fact('不含税金额(元)：', toFixed(line.exclusiveTaxAmount))] : []),
  fact('结算金额(元)：', toFixed(line.settleAmount), { strong: true }),
  ...(withholds ? withheldTaxes.map(([label, field]) => fact(label, toFixed(line[field]))) : []),
]

/** A settled line on its own page. The buyer reads whose truck brought it, and "元" behind the sums. */
export function detailFacts(line: SettledLine, withholds: boolean, isBuyerPage: boolean): Fact[] {
  const money = (value: NumberLike) => showAmount(value ?? 0) + (isBuyerPage ? '元' : '')
  const weight = (value: NumberLike) => (Number(value) ? showWeight(value) + line.settleWeightUnit : '-')
  const untaxed = fact('不含税金额(元)：', money(line.exclusiveTaxAmount))
  return [
    fact('品名：', line.breed),
    fact('规格：', line.spec),
    ...deductions(line),
    ...(isBuyerPage ? [fact('车牌号：', line.carNum || '-')] : []),
    fact('皮重：', weight(line.tareWeight)),
    fact('毛重：', weight(line.grossWeight)),
    fact('扣渣：', weight(line.cinderWeight)),
    ...(isLesser(line) ? [] : forfeitFields.map((field) => fact(`${forfeitLabels[field]}：`, orDash(line[field], 2)))),
    fact('结算重量：', showWeight(line.settleWeight) + line.settleWeightUnit),
    fact('结算单价(元)：', money(line.settlePrice)),
    ...(withholds ? [fact('到手价(元)：', money(line.handAmount)), untaxed] : []),
    fact('结算金额(元)：', money(line.settleAmount), { strong: true }),
    ...(withholds ? [...(isBuyerPage ? [untaxed] : []), ...withheldTaxes.map(([label, field]) => fact(label, money(line[field])))] : []),
  ]
}
