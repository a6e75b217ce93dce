// The quotes on a demand, as the shipper compares them.
import { carTypeFact, ceilingFact, goodsPictures, isLumpSum, weightFact, type CompeteType } from './facts'
import type { LogisticsQuoteItem } from '@/commands/freightRecords'
import { fact, pair, tons, type Fact } from '@/util/facts'
import type { OptionItem } from '@/util/lookup'
import { toFixed } from '@/util/numbers'
import { TRANSPORT, type TransportStatus } from '@/util/statuses'

type CarTypes = readonly OptionItem<number>[]

/** What the quote is about: the same for all on a demand. */
const asked = (item: LogisticsQuoteItem, competeType: CompeteType, carTypes: CarTypes): Fact[] => [
  fact('品名：', item.breed),
  fact('规格：', item.spec),
  carTypeFact(item, carTypes),
  weightFact(item),
  ceilingFact(item, competeType),
  ...goodsPictures(item.sysAttachmentList),
]

const capacityFact = ({ transportCapacity }: LogisticsQuoteItem): Fact => fact('可供运力：', tons(transportCapacity, 2), { strong: true })
const priceFact = ({ quotePrice }: LogisticsQuoteItem): Fact => fact('运输单价：', `${toFixed(quotePrice)}元/吨`, { strong: true })
const amountFact = ({ quoteAmount }: LogisticsQuoteItem, places = 2): Fact => fact('运输金额：', `${toFixed(quoteAmount, places)}元`)

/** To read: the sum stands only where it follows from a price a ton, and then in full. What differs between quotes comes first. */
export const readQuoteFacts = (item: LogisticsQuoteItem, competeType: CompeteType, carTypes: CarTypes): Fact[] => [
  ...(isLumpSum(competeType) ? [capacityFact(item)] : [...pair(priceFact(item), capacityFact(item)), amountFact(item, 4)]),
  ...asked(item, competeType, carTypes),
]

/** To decide on. */
export const judgedQuoteFacts = (item: LogisticsQuoteItem, competeType: CompeteType, carTypes: CarTypes): Fact[] => [
  ...pair(isLumpSum(competeType) ? { ...amountFact(item), strong: true } : priceFact(item), capacityFact(item)),
  ...(isLumpSum(competeType) ? [] : [amountFact(item)]),
  ...asked(item, competeType, carTypes),
]

/** What a quote has come to, in the eyes of the shipper. */
export function quoteWord(status: TransportStatus | null): string {
  if (!status) return ''
  return ({ [TRANSPORT.rejected]: '已驳回', [TRANSPORT.withdrawn]: '已撤销' } as Partial<Record<number, string>>)[status] ?? '待确认'
}
