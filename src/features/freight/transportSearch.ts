// What the lists of both sides ask for: a tab of statuses, narrowed by a filter.
import { BILL_CREATE_TYPE_OPTIONS, WAYBILL_STATUS_OPTIONS } from './tables'
import type { QuoteSearch, WaybillSearch } from '@/commands/freightRecords'
import { wholeDays } from '@/util/dates'
import type { OptionItem } from '@/util/lookup'
import { CARRIER, SHIPPER, TRANSPORT, type FreightSide, type TransportStatus } from '@/util/statuses'

export interface StatusTab {
  name: string
  /** What it asks for, unless the user chooses others. */
  statuses: readonly TransportStatus[]
  /** Came to nothing: only on request. */
  further?: readonly TransportStatus[]
  /** Its statuses go together: there is nothing to choose. */
  fixed?: true
}

function tabsOf(first: StatusTab, invoicing: string, failed: readonly TransportStatus[]): StatusTab[] {
  const { unsigned, signing, noTrucks, trucksNamed, trucksChanged, underWay, receiptSent, unsettled, settlementSent, settlementChanged } =
    TRANSPORT
  const { unpaid, uninvoiced, inBreach, done } = TRANSPORT
  const moved = [noTrucks, trucksNamed, inBreach, underWay, receiptSent, trucksChanged]
  const settled = [unsettled, settlementSent, settlementChanged, unpaid, uninvoiced, done]
  return [
    { name: '全部', statuses: [...first.statuses, unsigned, signing, ...moved, ...settled], further: failed },
    first,
    { name: '待签署', statuses: [unsigned, signing] },
    { name: '待派车', statuses: [noTrucks, trucksNamed, inBreach] },
    { name: '执行中', statuses: [underWay, inBreach] },
    { name: '待结算', statuses: [unsettled, settlementSent, settlementChanged, inBreach] },
    { name: invoicing, statuses: [unpaid, uninvoiced] },
    { name: '交易成功', statuses: [done] },
    { name: '交易失败', statuses: failed },
  ]
}

export const transportTabs: Record<FreightSide, readonly StatusTab[]> = {
  [SHIPPER]: tabsOf({ name: '创建待确认', statuses: [TRANSPORT.written] }, '待收票', [TRANSPORT.broken, TRANSPORT.void]),
  [CARRIER]: tabsOf({ name: '待确认', statuses: [TRANSPORT.quoted, TRANSPORT.written], fixed: true }, '待开票', [
    TRANSPORT.broken,
    TRANSPORT.void,
    TRANSPORT.withdrawn,
    TRANSPORT.rejected,
  ]),
}

const optionOf = (status: TransportStatus, side: FreightSide): OptionItem<TransportStatus>[] =>
  WAYBILL_STATUS_OPTIONS[side]
    .filter(({ value }) => value === status)
    .map(({ label, value }) => ({ label: label.replace(/^报价/, ''), value }))

/** The statuses to choose from in a tab; none where it has only one. Among quotes a chip need not say that it is about them. */
export function transportChips({ statuses, further = [], fixed }: StatusTab, side: FreightSide): OptionItem<TransportStatus>[] {
  const all = [...statuses, ...further]
  return fixed || all.length < 2 ? [] : all.flatMap((status) => optionOf(status, side))
}

export interface TransportFilter {
  /** Only the carrier looks for it. */
  quoteCode: string
  billCode: string
  /** A part of the other side's name. */
  party: string
  made: [from: number, to: number] | null
  closing: [from: number, to: number] | null
  /** Those of the tab, and all types, unless the user has chosen. */
  statuses: TransportStatus[] | null
  types: string[] | null
}

export const newTransportFilter = (): TransportFilter => ({
  quoteCode: '',
  billCode: '',
  party: '',
  made: null,
  closing: null,
  statuses: null,
  types: null,
})

/** In the order of the chips, whatever was tapped first. */
const inOrder = <Value>(options: readonly OptionItem<Value>[], chosen: readonly Value[]): Value[] =>
  options.flatMap(({ value }) => (chosen.includes(value) ? value : []))

type Beside<Search> = Omit<Search, 'pageNo' | 'pageSize'>

function toSearch(filter: TransportFilter, tab: StatusTab, side: FreightSide): Omit<Beside<WaybillSearch>, 'quoteCompanyNameLike'> {
  const [createTimeBegin, createTimeEnd] = wholeDays(filter.made, null)
  const [endTimeBegin, endTimeEnd] = wholeDays(filter.closing, null)
  return {
    billCodeLike: filter.billCode,
    statusList: filter.statuses ? inOrder(transportChips(tab, side), filter.statuses) : [...tab.statuses],
    ...(filter.types && { isBillCreateList: inOrder(BILL_CREATE_TYPE_OPTIONS, filter.types) }),
    type: 0,
    createTime: [],
    endTime: [],
    createTimeBegin,
    createTimeEnd,
    endTimeBegin,
    endTimeEnd,
  }
}

export const toWaybillSearch = (filter: TransportFilter, tab: StatusTab): Beside<WaybillSearch> => ({
  ...toSearch(filter, tab, SHIPPER),
  quoteCompanyNameLike: filter.party,
})

export const toQuoteSearch = (filter: TransportFilter, tab: StatusTab): Beside<QuoteSearch> => ({
  ...toSearch(filter, tab, CARRIER),
  quoteCodeLike: filter.quoteCode,
  billCompanyNameLike: filter.party,
  quoteCompanyNameLike: '',
})
