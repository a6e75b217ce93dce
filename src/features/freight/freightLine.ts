// The freight of one vehicle as it is being settled: how weight, price and amount hang together.
import type { SettledTransport } from '@/commands/carriageRecords'
import type { FreightTerms, LogisticsQuote, VehicleToSettle } from '@/commands/freightRecords'
import type { SettlementLineToSave, WaybillSettlementItem } from '@/commands/waybillRecords'
import { vehicleColours } from '@/util/codeTables'
import { fact, type Fact } from '@/util/facts'
import { eachField } from '@/util/fields'
import type { NumberLike } from '@/util/filters'
import { getLabelName } from '@/util/lookup'
import { bigDivide, bigMultipy, toFixed, total } from '@/util/numbers'
import { figureFault, isSized, required } from '@/util/pcValidate'

type Source = VehicleToSettle | WaybillSettlementItem

/** What was listed or typed is a text; what follows from the other figures is a number. */
export interface FreightLine {
  id: number
  /** What was listed. */
  source: Source
  settleWeight: string | number
  settlePrice: string | number
  settleAmount: string
  /** What the truck was paid for waiting. */
  depositFare: string
}

/** The price is the contract's in a new settlement, the settled one in a change. */
export function freightToSettle(source: Source, price: NumberLike): FreightLine {
  const { settleWeight, settleAmount, depositFare } = source
  const line: FreightLine = {
    id: source.id,
    source,
    settleWeight: Number(settleWeight) ? toFixed(settleWeight, 4) : '',
    settlePrice: toFixed(price),
    settleAmount: toFixed(settleAmount),
    depositFare: String(depositFare ?? ''),
  }
  // One sum for all comes without a price a ton, and nothing can be settled at 0.00.
  return Number(price) || !Number(settleAmount) ? line : left(line, 'settleAmount')
}

/** The freight of one quote. */
export interface Settling {
  terms: FreightTerms & Pick<SettledTransport, 'billCode' | 'companyName' | 'billCompanyName'>
  lines: FreightLine[]
  /** The settlement that is changed. */
  change?: SettledTransport
}

export const toSettle = (quote: LogisticsQuote): Settling => ({
  terms: quote,
  lines: quote.settleVehicleList.map((vehicle) => freightToSettle(vehicle, vehicle.quotePrice)),
})

export const toSettleAnew = (settled: SettledTransport): Settling => ({
  terms: settled,
  lines: settled.dlvySettleItemList.map((line) => freightToSettle(line, line.settlePrice)),
  change: settled,
})

export const settlingCards = ({ lines, change }: Settling): Fact[][] => [
  ...lines.map(({ source, settlePrice, settleAmount }) => [
    fact('车牌号：', source.vehicleNo),
    fact('运输重量：', source.settleWeight),
    fact('运输单价：', settlePrice),
    fact('金额：', settleAmount),
    fact('押车费：', source.depositFare),
  ]),
  [fact('结算凭证：', '', { files: change?.settleAttachmentList ?? [] })],
]

/**
 * The line after one of its fields was left: the price moves the amount, the amount the price or, where nothing was weighed, the
 * weight.
 */
export function left(line: FreightLine, field: 'settlePrice' | 'settleAmount' | 'depositFare'): FreightLine {
  const { settleWeight, settlePrice, settleAmount } = line
  if (field === 'settlePrice') return { ...line, settleAmount: toFixed(bigMultipy(settlePrice, settleWeight)) }
  if (Number(settleWeight)) return { ...line, settlePrice: bigDivide(settleAmount, settleWeight, 2) }
  if (Number(settlePrice)) return { ...line, settleWeight: bigDivide(settleAmount, settlePrice, 3) }
  return line
}

/** One sum for all has a rounded price, which need not come to it: only another price moves it, and only where there is a weight. */
export const movesSum = ({ settleWeight, settlePrice }: FreightLine, priceBefore: NumberLike): boolean =>
  Number(settleWeight) > 0 && Number(settlePrice) !== Number(priceBefore)

/** With what was paid for waiting: in all, and a ton. */
export function settledFigures({ settleWeight, settleAmount, depositFare }: FreightLine) {
  const settleTotalAmount = total([settleAmount, depositFare], Number)
  return { settleTotalAmount, settleTotalPrice: Number(settleWeight) ? bigDivide(settleTotalAmount, settleWeight, 2) : null }
}

const summed = ['settleWeight', 'settleAmount', 'depositFare', 'settleTotalAmount'] as const

/** What the lines come to. */
export const settleTotals = (lines: readonly Partial<Record<(typeof summed)[number], NumberLike>>[]) =>
  eachField(summed, (field) => total(lines, (line) => line[field]))

/** Whoever settles or confirms at another price than the contract's is asked first. No contract price is another one, too. */
export const leavesContract = (lines: readonly { quotePrice?: NumberLike; settlePrice?: NumberLike }[]): boolean =>
  lines.some(({ quotePrice, settlePrice }) => !quotePrice || Number(quotePrice) !== Number(settlePrice))

export const otherPriceQuestion = '结算单价、合同单价不一致，是否确定继续提交?'

/** The shipper agrees to what the carrier has settled, or says why not. Whatever leaves the contract is asked about first. */
export const settlementVerdict = (lines: readonly WaybillSettlementItem[]) => ({
  opinion: true,
  questions: ['是否确认驳回该结算信息？', '是否确认该结算信息？'] as const,
  warning: leavesContract(lines) ? otherPriceQuestion : '',
  next: ['pages/waybill/index'] as const,
  success: true,
})

/** As the vehicle's own papers word it. */
export const colourName = ({ vehicleColour }: Source): string => getLabelName(vehicleColour, vehicleColours)

/** `keyId` tells the lines of one form apart. A vehicle and a settled line go back each under its own name. */
export function toSettlementLine(line: FreightLine, keyId: string, isChange: boolean): SettlementLineToSave {
  const { source, settleWeight, settlePrice, settleAmount, depositFare } = line
  return {
    ...source,
    id: '',
    keyId,
    ...(isChange ? { settleItemId: source.id } : { vechicleId: source.id }),
    vehicleColourName: colourName(source),
    settleWeight,
    settlePrice,
    settleAmount,
    depositFare,
    ...settledFigures(line),
  }
}

// What stands in the way of it

const readable = (fault: (text: string) => string) => (figure: string | number) =>
  fault(String(figure)) || (/^0[^.]/.test(String(figure)) ? '请输入正确的数字格式' : '')

export const freightPriceFault = readable(required('请输入运输单价', figureFault('单价', 3)))
export const freightWeightFault = readable(required('请输入运输重量 ', figureFault('重量', 6, 4)))
export const freightAmountFault = required('请输入金额', (amount) =>
  isSized(amount, 7) && Number(amount) !== 0 ? '' : '金额请保留7位正整数,2位小数',
)

export const depositFault = (deposit: string): string => (isSized(deposit, 5) ? '' : '押车费请保留5位正整数,2位小数或0')
