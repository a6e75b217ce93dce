// How owners see their listings and demands.
import { publishWords } from './words'
import { RESOURCE_TYPE, type ResourceRecord, type ResourceType } from '@/commands/marketRecords'
import { deductions } from '@/features/order/basics'
import { placeText, quantityText, tradeUnit, UNLIMITED } from '@/features/trade/resource'
import { offerFacts, termsOf } from '@/features/trade/terms'
import { fact, pair, type Fact } from '@/util/facts'
import { formatWeight } from '@/util/filters'

/** Each tab by its number in addresses and in the server's messages. */
export const ownTabs = {
  2: { status: 0, disabled: '' },
  1: { status: 1, disabled: '' },
  3: { status: '', disabled: 1 },
} as const

export type OwnTab = keyof typeof ownTabs

/** What of it has been sold or bought, in real units even where any amount is wanted. */
function tradedText(record: ResourceRecord): string {
  const { lockNum, lockWeight, numUnit } = record
  const numNull = record.numNull || numUnit === UNLIMITED ? 1 : null
  return quantityText({ num: lockNum, numUnit, numNull, weight: lockWeight, weightUnit: tradeUnit(record) })
}

const dayFacts = (type: ResourceType, { startTime, endTime }: ResourceRecord): Fact[] =>
  pair(fact(`${publishWords[type].startDay}：`, startTime), fact('截止日期：', endTime))

export function ownFacts(type: ResourceType, tab: OwnTab, record: ResourceRecord): Fact[] {
  const words = publishWords[type]
  const { own } = words
  return [
    ...(tab === 2 ? [] : [fact(`${words.traded}：`, tradedText(record))]),
    fact(`${own.yardLabel}：`, record[own.yard]),
    fact(`${own.placeLabel}：`, placeText(record[own.place])),
    fact(`${words.code}：`, record.resourceCode),
    ...dayFacts(type, record),
    ...(type === RESOURCE_TYPE.demand ? deductions(record) : []),
    ...pair(...termsOf(record, formatWeight, record.weightUnit).map(([label, value]) => fact(label, value))),
  ]
}

/** All that its owner writes, and whether it is on the market: there it gets less by itself. */
export const writtenFacts = (type: ResourceType, record: ResourceRecord): Fact[] => [
  fact('状态：', publishWords[type].tabs[record.status]),
  ...(record.status === 1 ? [] : [fact(`${publishWords[type].quantity}：`, quantityText(record))]),
  ...offerFacts(record),
  ...deductions(record),
  ...dayFacts(type, record),
  fact('备注：', record.remark),
  fact('图片：', '', { files: record.attachments ?? [] }),
]
