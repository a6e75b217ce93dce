// How listings and demands read: quantities, prices, rates, places.
import type { ResourceRecord } from '@/commands/marketRecords'
import type { Place } from '@/commands/records'
import { formatMoney, formatWeight, numToThs, type NumberLike } from '@/util/filters'
import { optionList } from '@/util/lookup'

/** In place of a unit: a demand without a limit. */
export const UNLIMITED = '不限量'

export const weightUnits = ['吨', '克', '千克', '辆', '台']
export const numUnits = ['件', '张', '支', '卷', '个', '堆', '车']

export const deliveryTypes = optionList(['自提', 0], ['送到', 1])
export const deliveryTypeText = (type: NumberLike): string => (type ? '送到' : '自提')

/** The market's fixed filters. */
export const SHOP = {
  factoryList: ['石家庄市', '唐山市', '邯郸市', '保定市', '沧州市', '邢台市', '廊坊市', '承德市', '张家口市', '衡水市', '秦皇岛市'],
  categoryList: ['重型折旧废钢', '中型折旧废钢', '小型折旧废钢', '轻薄料折旧废钢', '折旧废钢打包块', '折旧废钢破碎料', '涂镀折旧废钢'],
}

type Quantity = Pick<ResourceRecord, 'num' | 'numUnit' | 'numNull' | 'weight' | 'weightUnit'>

/** Pieces, where the record counts them, and weight: "4车/126.5000吨". */
export function quantityText(record: Quantity, weightText: (weight: NumberLike) => string = formatWeight): string {
  const { num, numUnit, numNull, weight, weightUnit } = record
  const pieces = numNull ? '' : numUnit === UNLIMITED ? UNLIMITED : `${num ?? ''}${numUnit ?? ''}`
  return (pieces && pieces + '/') + (weightUnit === UNLIMITED ? UNLIMITED : weightText(weight ?? 0) + weightUnit)
}

type Units = Pick<ResourceRecord, 'weightUnit' | 'minTradeWeightUnit'>

/** What is traded is weighed and priced in it; a demand without a limit names it beside the limits of one trade. */
export const tradeUnit = ({ weightUnit, minTradeWeightUnit }: Units): string =>
  (weightUnit && weightUnit !== UNLIMITED ? weightUnit : minTradeWeightUnit) ?? ''

/** Behind a price: "元/吨". */
export const priceUnit = (record: Units): string => ['元', tradeUnit(record)].filter(Boolean).join('/')

export const priceText = (price: NumberLike): string => numToThs(formatMoney(price))

export const placeText = (place: Place): string => (Array.isArray(place) ? place.join('/') : (place ?? ''))
