// The quotes on a demand, as the shipper compares them.
import { carTypeFact, ceilingFact, goodsNames, isLumpSum, offerFacts, tons, weightFact } from './facts'
import type { LogisticsQuoteItem } from '@/commands/freightRecords'
import { fact, type Fact } from '@/util/facts'
import type { NumberLike } from '@/util/filters'
import type { OptionItem } from '@/util/lookup'
import { toFixed } from '@/util/numbers'

type CarTypes = readonly OptionItem<number>[]

const asked = (item: LogisticsQuoteItem, competeType: NumberLike, carTypes: CarTypes): Fact[] => [
  ...goodsNames(item),
  carTypeFact(item, carTypes),
  weightFact(item),
  ceilingFact(item, competeType),
]

/** To read: the sum stands only where it follows from a price a ton, and then in full. */
export const readQuoteFacts = (item: LogisticsQuoteItem, competeType: NumberLike, carTypes: CarTypes): Fact[] => [
  ...asked(item, competeType, carTypes),
  fact('可供运力：', tons(item.transportCapacity, 2), { strong: true }),
  ...(isLumpSum(competeType)
    ? []
    : [fact('运输单价：', `${toFixed(item.quotePrice)}元/吨`, { strong: true }), fact('运输金额：', `${toFixed(item.quoteAmount, 4)}元`)]),
]

/** To decide on. */
export const judgedQuoteFacts = (item: LogisticsQuoteItem, competeType: NumberLike, carTypes: CarTypes): Fact[] => [
  ...asked(item, competeType, carTypes),
  ...offerFacts(item, competeType, 2),
]

/** What a quote has come to, in the eyes of the shipper. */
export function quoteWord(status: number | null): string {
  if (!status) return ''
  return ({ 9: '已驳回', 97: '已撤销' } as Partial<Record<number, string>>)[status] ?? '待确认'
}
