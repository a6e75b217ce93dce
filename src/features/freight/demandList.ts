// The shipper's own demands: what their list asks for, and how each reads in it.
import { LOGISTICS_DEMAND_STATUS_OPTIONS } from './tables'
import type { DemandSearch, LogisticsDemand } from '@/commands/freightRecords'
import { timestampToString, wholeDays } from '@/util/dates'
import { fact, pair, type Fact } from '@/util/facts'
import { formatWeight } from '@/util/filters'
import { DEMAND, type DemandStatus } from '@/util/statuses'

export const demandTabs: readonly { title: string; statuses: readonly DemandStatus[] }[] = [
  { title: '全部', statuses: Object.values(DEMAND) },
  ...LOGISTICS_DEMAND_STATUS_OPTIONS.map(({ label, value }) => ({ title: label, statuses: [value] })),
]

/** As they stand in the filter. */
export const demandChips = [DEMAND.draft, DEMAND.published, DEMAND.expired, DEMAND.quoted, DEMAND.taken].map((status) =>
  LOGISTICS_DEMAND_STATUS_OPTIONS.find(({ value }) => value === status)!,
)

interface DemandFilter {
  demandCodeLike: string
  published: [number, number] | null
  closing: [number, number] | null
  /** Only under "全部". */
  statuses: DemandStatus[]
  businessTypes: number[]
}

export const newDemandFilter = (): DemandFilter => ({
  demandCodeLike: '',
  published: null,
  closing: null,
  statuses: demandChips.map(({ value }) => value),
  businessTypes: [0],
})

export function toDemandSearch(filter: DemandFilter, tab: number): Omit<DemandSearch, 'pageNo' | 'pageSize'> {
  const [publishDateBegin, publishDateEnd] = wholeDays(filter.published, null)
  const [endTimeBegin, endTimeEnd] = wholeDays(filter.closing, null)
  const asksAll = tab > 0 || filter.statuses.length === demandChips.length
  return {
    demandCodeLike: filter.demandCodeLike,
    statusList: [...(asksAll ? demandTabs[tab]!.statuses : filter.statuses)],
    businessTypeList: filter.businessTypes,
    type: 0,
    billCodeLike: '',
    quoteCompanyNameLike: '',
    publishDate: [],
    endTime: [],
    publishDateBegin,
    publishDateEnd,
    endTimeBegin,
    endTimeEnd,
  }
}

/** Whether the tab shows only a part: statuses chosen under "全部" count for nothing under another. */
export const isDemandNarrowed = (filter: DemandFilter, tab: number): boolean =>
  JSON.stringify(toDemandSearch(filter, tab)) !== JSON.stringify(toDemandSearch(newDemandFilter(), tab))

/** How a demand stands that waits for the carriers, or for nobody. */
export const demandTone = (status: DemandStatus) => (status === DEMAND.taken ? 'good' : status === DEMAND.expired ? 'plain' : 'brand')

export const demandFacts = (demand: LogisticsDemand): Fact[] =>
  pair(
    fact('运输重量：', formatWeight(demand.weight) + demand.weightUnit, { strong: true }),
    fact('报价方数：', demand.quoteNums, { strong: true }),
    fact('已报价运力：', `${formatWeight(demand.transportCapacity)}吨`),
    fact('已确认运力：', `${formatWeight(demand.confirmTransportCapacity)}吨`),
    fact('发布日期：', timestampToString(demand.publishDate)),
    fact('截至日期：', timestampToString(demand.endTime)),
  )

/** All that its card tells. */
export const cardFacts = (demand: LogisticsDemand): Fact[] => [
  fact('状态：', demand.status),
  fact('起始地：', demand.startAddress),
  fact('目的地：', demand.endAddress),
  ...demandFacts(demand),
]
