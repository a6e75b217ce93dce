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
  factoryList: [
    '石家庄市',
    '唐山市',
    '邯郸市',
    '保定市',
    '沧州市',
    '邢台市',
    '廊坊市',
    '承德市',
    '张家口市',
    '衡水市',
    '秦皇岛市',
  ],
  categoryList: [
    '重型折旧废钢',
    '中型折旧废钢',
    '小型折旧废钢',
    '轻薄料折旧废钢',
    '折旧废钢打包块',
    '折旧废钢破碎料',
    '涂镀折旧废钢',
  ],
}

type Quantity = Pick<ResourceRecord, 'num' | 'numUnit' | 'numNull' | 'weight' | 'weightUnit'>

/** Pieces, where the record counts them, and weight: "4车/126.5000吨". */
export function quantityText(record: Quantity, weightText: (weight: NumberLike) => string = formatWeight): string {
  const { num, numUnit, numNull, weight, weightUnit } = record
  const pieces = numNull ? '' : numUnit === UNLIMITED ? UNLIMITED : `${num ?? ''}${numUnit ?? ''}`
  return (pieces && pieces + '/') + (weightUnit === UNLIMITED ? UNLIMITED : weightText(weight) + weightUnit)
}

type Limits = Pick<ResourceRecord, 'weightUnit' | 'minTradeWeight' | 'maxTradeWeight'>

/** A demand without a limit may also leave open how much one trade takes; its limits are 0 then. */
export const hasTradeLimits = ({ weightUnit, minTradeWeight, maxTradeWeight }: Limits): boolean =>
  weightUnit !== UNLIMITED || Number(minTradeWeight) > 0 || Number(maxTradeWeight) > 0

export const priceText = (price: NumberLike): string => numToThs(formatMoney(price))

export const placeText = (place: Place): string => (Array.isArray(place) ? place.join('/') : (place ?? ''))

// A rate is a number of percent, but for three places: the public search sends a fraction, forms show "3%", saving wants "3".

export const percentOfFraction = (rate: NumberLike): number => Number((Number(rate) * 100).toFixed(4))
export const rateText = (percent: NumberLike): string => `${percent ?? ''}%`
export const rateOfText = (text: string): string => text.replace('%', '')
