// The freight of one vehicle as it is being settled: how weight, price and amount hang together.
import type { VehicleToSettle } from '@/commands/freightRecords'
import type { SettlementLineToSave, WaybillSettlementItem } from '@/commands/waybillRecords'
import { isLumpSum } from '@/features/freight/facts'
import { vehicleColours } from '@/util/codeTables'
import type { NumberLike } from '@/util/filters'
import { getLabelName } from '@/util/lookup'
import { bigAdd, bigDivide, bigMultipy, toFixed } from '@/util/numbers'
import { isIdentity, isMobilePhone, isSized } from '@/util/pcValidate'

type Source = VehicleToSettle | WaybillSettlementItem

/** Every value is the text that the form shows. */
export interface FreightLine {
  /** What was listed. */
  source: Source
  settleWeight: string
  settlePrice: string
  settleAmount: string
  /** What the truck was paid for waiting. */
  depositFare: string
}

export function freightToSettle(source: Source, price: NumberLike): FreightLine {
  const { settleWeight, settleAmount, depositFare } = source
  const line: FreightLine = {
    source,
    settleWeight: Number(settleWeight) ? toFixed(settleWeight, 4) : '',
    settlePrice: toFixed(price),
    settleAmount: toFixed(settleAmount),
    depositFare: String(depositFare ?? ''),
  }
  // What was not listed follows: the amount, or, where one sum was agreed for all, the price a ton.
  return Number(price) && Number(settleAmount) ? line : left(line, Number(settleAmount) ? 'settleAmount' : 'settlePrice')
}

/** The price is the contract's in a new settlement, the settled one in a change; where one sum was agreed for all, none counts. */
export const freightsToSettle = <Of extends Source>(
  { competeType }: { competeType: number | null },
  sources: Of[] | null,
  priceOf: (source: Of) => NumberLike,
): FreightLine[] => (sources ?? []).map((source) => freightToSettle(source, isLumpSum(competeType) ? null : priceOf(source)))

/** Price and amount belong together, whichever of them was rounded. */
const agree = ({ settleWeight, settlePrice, settleAmount }: FreightLine): boolean =>
  toFixed(bigMultipy(settlePrice, settleWeight)) === toFixed(settleAmount) || toFixed(bigDivide(settleAmount, settleWeight)) === toFixed(settlePrice)

/** The line after one of its fields was left: the price moves the amount, the amount the price or, where nothing was weighed, the weight. */
export function left(line: FreightLine, field: 'settlePrice' | 'settleAmount' | 'depositFare'): FreightLine {
  const { settleWeight, settlePrice, settleAmount } = line
  if (Number(settleWeight) && agree(line)) return line
  if (field === 'settlePrice') return { ...line, settleAmount: toFixed(bigMultipy(settlePrice, settleWeight)) }
  if (Number(settleWeight)) return { ...line, settlePrice: String(bigDivide(settleAmount, settleWeight, 2)) }
  if (Number(settlePrice)) return { ...line, settleWeight: String(bigDivide(settleAmount, settlePrice, 3)) }
  return line
}

const numberOf = (value: NumberLike): number => Number(value) || 0

/** With what was paid for waiting: in all, and a ton. */
export function settledFigures({ settleWeight, settleAmount, depositFare }: FreightLine) {
  const settleTotalAmount = bigAdd(numberOf(settleAmount), numberOf(depositFare))
  return { settleTotalAmount, settleTotalPrice: numberOf(settleWeight) ? bigDivide(settleTotalAmount, settleWeight, 2) : null }
}

type Summed = 'settleWeight' | 'settleAmount' | 'depositFare' | 'settleTotalAmount'

/** What the lines come to; nothing counts as 0. */
export function settleTotals(lines: readonly Partial<Record<Summed, NumberLike>>[]): Record<Summed, number> {
  const sum = (field: Summed) => lines.reduce((total, line) => bigAdd(total, numberOf(line[field])), 0)
  return {
    settleWeight: sum('settleWeight'),
    settleAmount: sum('settleAmount'),
    depositFare: sum('depositFare'),
    settleTotalAmount: sum('settleTotalAmount'),
  }
}

/** Whoever settles or confirms at another price than the contract's is asked first. No contract price is another one, too. */
export const leavesContract = (lines: readonly { quotePrice?: NumberLike; settlePrice?: NumberLike }[]): boolean =>
  lines.some(({ quotePrice, settlePrice }) => !quotePrice || Number(quotePrice) !== Number(settlePrice))

/**
 * Where one sum was agreed for all, there is no price to leave, only that sum: a settled line keeps its share of it beside what
 * was settled. No sum is another one, too.
 */
export function leavesAgreedSum(lines: readonly { quoteAmount?: NumberLike; settleAmount?: NumberLike }[]): boolean {
  const agreed = settleTotals(lines.map(({ quoteAmount }) => ({ settleAmount: quoteAmount }))).settleAmount
  return !agreed || settleTotals(lines).settleAmount !== agreed
}

/** Trucks that are settled for the first time were listed with their shares. */
export const leavesSum = (lines: readonly Pick<FreightLine, 'source' | 'settleAmount'>[]): boolean =>
  leavesAgreedSum(lines.map(({ source, settleAmount }) => ({ quoteAmount: ('quoteAmount' in source && source.quoteAmount) || source.settleAmount, settleAmount })))

export const otherPriceQuestion = '结算单价、合同单价不一致，是否确定继续提交?'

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

const isZero = (value: string) => Number(value) === 0
const misread = (value: string) => (/^0[^.]/.test(value) ? '请输入正确的数字格式' : '')

export function priceFault(price: string): string {
  if (!price) return '请输入运输单价'
  if (!isSized(price, 3)) return '单价请保留3位正整数,2位小数'
  return isZero(price) ? '单价不能为0' : misread(price)
}

export function freightWeightFault(weight: string): string {
  if (!weight) return '请输入运输重量 '
  if (!isSized(weight, 6, 4)) return '重量请保留6位正整数,4位小数'
  return isZero(weight) ? '重量不能为0' : misread(weight)
}

export function amountFault(amount: string): string {
  if (!amount) return '请输入金额'
  return isSized(amount, 7) && !isZero(amount) ? '' : '金额请保留7位正整数,2位小数'
}

export const depositFault = (deposit: string): string => (isSized(deposit, 5) ? '' : '押车费请保留5位正整数,2位小数或0')

/** What the dispatch lacks; it cannot be mended here. */
export function crewFaults({ vehicleNo, vehicleColour, driver, phone, cardNumber }: Source): { label: string; text: string; fault: string }[] {
  return [
    { label: '车牌号：', text: vehicleNo, fault: vehicleNo ? '' : '请输入车牌号' },
    { label: '车牌号颜色：', text: vehicleColour, fault: vehicleColour ? '' : '请选择车牌颜色' },
    { label: '司机姓名：', text: driver, fault: driver ? '' : '请输入司机姓名' },
    { label: '司机联系方式：', text: phone, fault: phone ? isMobilePhone(phone) : '司机请输入联系方式' },
    { label: '司机身份证号：', text: cardNumber, fault: isIdentity(cardNumber) },
  ].flatMap(({ label, text, fault }) => (fault ? { label, text: text ?? '', fault } : []))
}
