// How owners see their listings and demands.
import { publishWords } from './words'
import { RESOURCE_TYPE, type ResourceRecord, type ResourceType } from '@/commands/marketRecords'
import { deductions } from '@/features/order/basics'
import { placeText, quantityText, tradeUnit, UNLIMITED } from '@/features/trade/resource'
import { offerFacts, termsOf } from '@/features/trade/terms'
import { fact, type Fact } from '@/util/facts'
import { formatWeight } from '@/util/filters'

/** Each tab by its number in addresses and in the server's messages. */
export const ownTabs = {
  2: { status: 0, disabled: '' },
  1: { status: 1, disabled: '' },
  3: { status: '', disabled: 1 },
} as const

export type OwnTab = keyof typeof ownTabs

export const tabOf = (text: string | undefined): OwnTab => (text === '1' ? 1 : text === '3' ? 3 : 2)

/** What of it has been sold or bought, in real units even where any amount is wanted. */
function tradedText(record: ResourceRecord): string {
  const { lockNum, lockWeight, numUnit } = record
  const numNull = record.numNull || numUnit === UNLIMITED ? 1 : null
  return quantityText({ num: lockNum, numUnit, numNull, weight: lockWeight, weightUnit: tradeUnit(record) })
}

/** `first` is what a card shows until it is unfolded. */
export function ownFacts(type: ResourceType, tab: OwnTab, record: ResourceRecord): { first: Fact[]; all: Fact[] } {
  const words = publishWords[type]
  const { own } = words
  const traded = tab === 2 && !record.lockWeight ? [] : [fact(`${words.traded}：`, tradedText(record))]
  const code = fact(`${words.code}：`, record.resourceCode)
  const all = [
    ...traded,
    fact(`${own.yardLabel}：`, record[own.yard]),
    fact(`${own.placeLabel}：`, placeText(record[own.place])),
    code,
    fact(`${words.startDay}：`, record.startTime),
    fact('截止日期：', record.endTime),
    ...(type === RESOURCE_TYPE.demand ? deductions(record) : []),
    ...termsOf(record, formatWeight, record.weightUnit).map(([label, value]) => fact(label, value)),
  ]
  return { first: [...traded, code], all }
}

/** All that its owner writes, and whether it is on the market. What is sold or bought of it moves by itself. */
export const writtenFacts = (type: ResourceType, record: ResourceRecord): Fact[] => [
  fact('状态：', record.status),
  fact(`${publishWords[type].quantity}：`, quantityText(record)),
  ...offerFacts(record),
  ...ownFacts(type, 2, { ...record, lockWeight: 0 }).all,
  fact('图片：', '', { files: record.attachments ?? [] }),
]
