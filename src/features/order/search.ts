// What the order list asks for: a tab of statuses, narrowed by a filter.
import type { OrderSearch, OrderSource, OrderUserType } from '@/commands/orderRecords'
import { timestampToString } from '@/util/dates'
import { getStatusList, getTabList } from '@/util/orderTables'
import { BUYER, ORDER, SELLER, type OrderStatus } from '@/util/statuses'

interface OrderFilter {
  orderCode: string
  /** A part of the counterparty's name. */
  company: string
  /** The starts of the first and of the last day. */
  days: [from: number, to: number] | null
  /** Those of the tab, unless the user has chosen others. */
  statuses: OrderStatus[] | null
  /** Empty: every source. */
  sources: OrderSource[]
}

/** The statuses to choose from in a tab; none where it has only one. */
export const statusChips = (side: OrderUserType, tab: number) => getStatusList(side, getTabList(side)[tab]?.name)

/** What a tab shows at first: all that it holds, but under "全部" nothing that came to nothing. */
export function tabStatuses(side: OrderUserType, tab: number): OrderStatus[] {
  const chips = statusChips(side, tab)
  if (!chips.length) return getTabList(side)[tab]?.value ?? []
  return chips.filter(({ checked }) => checked).map(({ value }) => value)
}

export const newFilter = (): OrderFilter => ({ orderCode: '', company: '', days: null, statuses: null, sources: [] })

export function toSearch(filter: OrderFilter, side: OrderUserType, tab: number): Omit<OrderSearch, 'pageNo' | 'pageSize'> {
  const { orderCode, company, days, sources } = filter
  const statuses = filter.statuses ?? tabStatuses(side, tab)
  // What waits for the buyer's receipt is one status to him and two to the server.
  const isSplit = side === BUYER && statuses.includes(ORDER.unshipped) && !statuses.includes(ORDER.shipped)
  return {
    orderUserType: side,
    orderCode,
    orderBuyerCompanyName: side === SELLER ? company : '',
    orderSellerCompanyName: side === SELLER ? '' : company,
    beginTime: days?.[0] ?? null,
    endTime: days?.[1] ?? null,
    rangeTime: days?.map((day) => timestampToString(day)) ?? [],
    orderTypeList: sources,
    orderStatusList: isSplit ? [...statuses, ORDER.shipped] : statuses,
  }
}
