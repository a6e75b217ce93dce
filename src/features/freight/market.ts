// The demands on which carriers can quote.
import { isDirected, isLumpSum, freightPriceUnit } from './facts'
import type { LogisticsDemand, FreightMarketFilter } from '@/commands/freightRecords'
import type { Check } from '@/composables/useSubmit'
import { transportTypeModeList } from '@/util/codeTables'
import { secondText, timestampToString } from '@/util/dates'
import { codeFact, fact, pair, type Fact } from '@/util/facts'
import { formatMoney, formatWeight, numToThs } from '@/util/filters'
import { digitsFault } from '@/util/pcValidate'

interface Region {
  province?: string
  city?: string
  area?: string
}

/** As the panel holds it; the empty text and null filter nothing. */
interface MarketEntries {
  start: Region | null
  end: Region | null
  breed: string
  weightFrom: string
  weightTo: string
  competeType: number | null
  priceFrom: string
  priceTo: string
  carRemark: string
}

export const newMarketEntries = (): MarketEntries => ({
  start: null,
  end: null,
  breed: '',
  weightFrom: '',
  weightTo: '',
  competeType: null,
  priceFrom: '',
  priceTo: '',
  carRemark: '',
})

const numberOrNull = (text: string): number | null => (text === '' ? null : Number(text))

export const regionText = (region: Region | null): string =>
  region ? [region.province, region.city, region.area].filter(Boolean).join('/') : ''

export const toMarketFilter = ({ start, end, ...entries }: MarketEntries): FreightMarketFilter => ({
  ...(start && { startProvince: start.province, startCity: start.city, startCounty: start.area }),
  ...(end && { endProvince: end.province, endCity: end.city, endCounty: end.area }),
  breed: entries.breed,
  waitWeightStart: numberOrNull(entries.weightFrom),
  waitWeightEnd: numberOrNull(entries.weightTo),
  ...(entries.competeType !== null && { competeType: entries.competeType }),
  priceStart: numberOrNull(entries.priceFrom),
  priceEnd: numberOrNull(entries.priceTo),
  carRemark: entries.carRemark,
})

/** A bound of 0 is none. */
const isTurned = (from: string, to: string): boolean => Number(from) !== 0 && Number(to) !== 0 && Number(from) > Number(to)

const rangeFault = (size: ReturnType<typeof digitsFault>, turned: string) => (from: string, to: string) =>
  size(from) || size(to) || (isTurned(from, to) ? turned : '')

export const weightsFault = rangeFault(digitsFault('', 5, 4), '区间设置不合理,请重新输入')
export const pricesFault = rangeFault(digitsFault('', 7), '区间设置不合理，请重新输入')

/** Whether a company may quote: some may on no demand, and some demands are only for the carriers that they name. */
export function mayQuote(demand: LogisticsDemand, companyId: number | string | null | undefined): Check[] {
  const isNamed = (demand.specifyCompanyIds ?? '').split(',').includes(String(companyId))
  return [
    [demand.hasButton !== 1, '暂无该操作权限，请联系平台管理员'],
    [isDirected(demand) && !isNamed, '该场次为定向场次，仅定向会员可参与报价'],
  ]
}

export const marketFacts = (demand: LogisticsDemand): Fact[] => [
  ...pair(
    fact('待供运力：', formatWeight(demand.waitWeight) + demand.weightUnit, { strong: true }),
    fact('拦标价：', numToThs(formatMoney(demand.price)) + freightPriceUnit(demand.competeType), { strong: true }),
  ),
  fact('用车时间：', secondText(demand.deliveryTime)),
  fact('截至日期：', timestampToString(demand.endTime)),
  fact('需求方：', demand.companyName),
  ...pair(
    codeFact('运输方式：', demand.transportType, transportTypeModeList),
    fact('竞价方式：', isLumpSum(demand.competeType) ? '按一口价' : '按单价'),
  ),
  fact('车辆要求：', demand.carRemark),
]
