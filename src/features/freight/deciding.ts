// The shipper decides on the quotes that wait for him: which of them, with which of their vehicles, and how.
import type { DemandDetail, DemandQuote, QuoteDecision } from '@/commands/freightRecords'
import type { Check } from '@/composables/useSubmit'
import { bigMinus, total } from '@/util/numbers'

/** What is ticked, by id. A quote may be ticked without vehicles; vehicles bring their quote. */
export interface Ticks {
  quotes: number[]
  vehicles: number[]
}

const vehicleIds = ({ vehicleList }: DemandQuote): number[] => vehicleList.map(({ id }) => id)

const without = (ids: number[], gone: number[]) => ids.filter((id) => !gone.includes(id))

/** All its vehicles come and go with a quote. */
export function tickQuote({ quotes, vehicles }: Ticks, quote: DemandQuote): Ticks {
  const others = { quotes: without(quotes, [quote.id]), vehicles: without(vehicles, vehicleIds(quote)) }
  if (quotes.includes(quote.id)) return others
  return { quotes: [...others.quotes, quote.id], vehicles: [...others.vehicles, ...vehicleIds(quote)] }
}

/** The quote stays ticked as long as one of its vehicles is. */
export function tickVehicle({ quotes, vehicles }: Ticks, quote: DemandQuote, vehicleId: number): Ticks {
  const ticked = vehicles.includes(vehicleId) ? without(vehicles, [vehicleId]) : [...vehicles, vehicleId]
  const others = without(quotes, [quote.id])
  return { quotes: vehicleIds(quote).some((id) => ticked.includes(id)) ? [...others, quote.id] : others, vehicles: ticked }
}

export const waitingQuotes = ({ dlvyDemandQuoteWait }: DemandDetail): DemandQuote[] => dlvyDemandQuoteWait?.dlvyQuoteVOList ?? []

export const tickedQuotes = (demand: DemandDetail, { quotes }: Ticks): DemandQuote[] =>
  waitingQuotes(demand).filter(({ id }) => quotes.includes(id))

/** The whole capacity of each quote counts, whichever vehicles are ticked. */
export const tickedCapacity = (demand: DemandDetail, ticks: Ticks): number =>
  total(tickedQuotes(demand, ticks), ({ transportCapacity }) => transportCapacity)

/** What nobody has been asked to carry yet. */
export const restCapacity = ({ weight, dlvyDemandQuoteConfirm }: DemandDetail): number =>
  Math.max(0, bigMinus(weight, dlvyDemandQuoteConfirm?.transportCapacity))

export interface DemandDecision {
  label: '通过' | '通过并完成' | '驳回'
  status: 0 | 1
  /** 1 ends the demand: it needs no quote. */
  isEnd: 0 | 1
  question: string
}

export const decisions: Record<'accept' | 'finish' | 'reject', DemandDecision> = {
  accept: { label: '通过', status: 1, isEnd: 0, question: '是否确认通过报价?' },
  finish: { label: '通过并完成', status: 1, isEnd: 1, question: '操作后不再支持报价确认,是否确认完成？' },
  reject: { label: '驳回', status: 0, isEnd: 0, question: '是否确认驳回报价？' },
}

/** Only the end of a demand needs no quote. */
export const decisionChecks = (demand: DemandDetail, ticks: Ticks, { isEnd }: DemandDecision): Check[] => [
  [!isEnd && !tickedQuotes(demand, ticks).length, '请至少勾选一条报价信息！'],
]

export const toDecision = (
  demand: DemandDetail,
  ticks: Ticks,
  { status, isEnd }: DemandDecision,
  approvalOpinion: string,
): QuoteDecision => ({
  status,
  demandId: String(demand.id),
  isEnd,
  quoteList: tickedQuotes(demand, ticks).map((quote) => ({
    quoteId: quote.id,
    dlvyVehicleInfoIdList: vehicleIds(quote).filter((id) => ticks.vehicles.includes(id)),
  })),
  approvalOpinion,
})
