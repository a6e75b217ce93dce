// What a carrier asks for a route, and the routes that it has driven.
import type { DealRoute, DealRouteSearch } from '@/commands/freightRecords'
import type { ShopInfo, TransportPricePickers, TransportPriceRow, TransportPriceToSave } from '@/commands/shopRecords'
import type { AreaSelection, ChosenArea } from '@/components/areaSelection'
import { fact, type Fact } from '@/util/facts'
import { getLabelName, type OptionItem } from '@/util/lookup'
import { toFixed } from '@/util/numbers'
import { figureFault, required } from '@/util/pcValidate'

// Regions read "江苏省-苏州市-吴江区".

export const joinRegion = ({ province, city, area }: Pick<AreaSelection, 'province' | 'city' | 'area'>): string =>
  [province, city, area].join('-')

/**
 * Undoes joinRegion as long as no name holds a hyphen itself. Pieces after the third are dropped,
 * and missing ones are undefined: "江苏省-苏州市" gives no area.
 */
export function splitRegion(text: string): ChosenArea {
  const [province, city, area] = text.split('-')
  return { province, city, area }
}

// A row as its owner changes it.

export interface TransportPriceEntries extends TransportPricePickers {
  /** Not yet on a new row. */
  id?: number
  /**
   * Starts at 0 on a new row and on one opened for change, whatever the row that was read carries.
   */
  isChecked: 0 | 1
  startAddress: string
  endAddress: string
  carType: number | null
  /**
   * Kept as typed text, so that an empty field differs from a price of 0.
   */
  price: string
  remark: string
}

export const newTransportPrice = (): TransportPriceEntries => ({
  isChecked: 0,
  startAddress: '',
  endAddress: '',
  carType: null,
  price: '',
  remark: '',
})

/**
 * The copied row comes first, so that the fields after it win. The copy keeps edits of these
 * fields away from the row that was read, and a remark of null becomes text that an input can
 * hold.
 */
export const transportPriceToChange = (row: TransportPriceRow): TransportPriceEntries => ({
  ...row,
  isChecked: 0,
  price: toFixed(row.price),
  remark: row.remark ?? '',
})

/**
 * Empty text gets the first message; anything else goes on to the figure check.
 */
export const transportPriceFault = required('请输入运输单价', figureFault('运输单价', 3))

type VehicleTypes = readonly OptionItem<number>[]

/**
 * The name is looked up again from the code and written over the one that the row brought, so the
 * two agree after carType has changed.
 */
export const transportPriceToSave = (row: TransportPriceEntries, types: VehicleTypes): TransportPriceToSave => ({
  ...row,
  carTypeName: getLabelName(row.carType, types),
})

// A row as it is read.

export const transportPriceFacts = (row: TransportPriceRow, types: VehicleTypes): Fact[] => [
  fact('始发地：', row.startAddress),
  fact('目的地：', row.endAddress),
  fact('车型：', getLabelName(row.carType, types)),
  fact('运输单价：', toFixed(row.price), { strong: true }),
  fact('备注：', row.remark),
]

// Driven routes.

export const routeText = (route: DealRoute, end: 'start' | 'end'): string =>
  [route[`${end}Province`], route[`${end}City`], route[`${end}County`]].join('-')

type RouteFilter = Omit<DealRouteSearch, 'currentPage' | 'numPerPage'>

/** An end that is not chosen is not asked for. */
export function toRouteSearch({ start, end }: { start: string; end: string }, shop: ShopInfo | undefined): RouteFilter {
  // An empty text splits into one empty piece, but the conditions below keep that out of the
  // result.
  const [startProvince, startCity, startCounty] = start.split('-')
  const [endProvince, endCity, endCounty] = end.split('-')
  // With start "江苏省-苏州市-吴江区" and end empty, the three start fields are set and the end fields are
  // absent, not blank: spreading an empty string adds no keys.
  return {
    companyName: shop?.companyName ?? '',
    type: 1,
    customerId: shop?.companyId ?? 0,
    ...(start && { startProvince, startCity, startCounty }),
    ...(end && { endProvince, endCity, endCounty }),
  }
}
