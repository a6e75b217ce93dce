// What a carrier asks for moving a demand's goods.
import { isLumpSum, type CompeteType } from './facts'
import { typing } from './termsForm'
import type { DemandDetail, FreightItem, QuoteItemToSave, QuoteToSave, VehicleToDispatch } from '@/commands/freightRecords'
import { bigMultipy, toFixed, total } from '@/util/numbers'
import { looseFigureFault } from '@/util/pcValidate'

/** Goods with the carrier's figures: capacity and price a ton, or one sum for all. */
export interface QuoteLine {
  /** Its place: with each change of the demand its goods get a new id. */
  id: number
  item: FreightItem
  transportCapacity: string
  quotePrice: string
  quoteAmount: string
}

export const newQuoteLine = (item: FreightItem, at: number): QuoteLine => ({
  id: at + 1,
  item,
  transportCapacity: String(item.transportCapacity ?? ''),
  quotePrice: '',
  quoteAmount: '',
})

/** Whoever carries for one sum carries all. */
export const quotedCapacity = ({ item, transportCapacity }: QuoteLine, competeType: CompeteType): string =>
  isLumpSum(competeType) ? String(item.weight ?? '') : transportCapacity

/** Not rounded: it is shown with two decimals, and sent whole. */
export const quotedAmount = ({ quotePrice, transportCapacity, quoteAmount }: QuoteLine, competeType: CompeteType): number | string =>
  isLumpSum(competeType) ? quoteAmount : bigMultipy(quotePrice, transportCapacity)

export const quoteTotal = (lines: readonly QuoteLine[], competeType: CompeteType): number =>
  total(lines, (line) => quotedAmount(line, competeType))

/** The most that the shipper lets a carrier ask. */
export const priceCap = ({ price, maxPriceRate }: Pick<FreightItem, 'price' | 'maxPriceRate'>): string =>
  toFixed(Number(price) * (1 + Number(maxPriceRate) / 100))

/** None where the shipper has set no price. */
const capFault = (value: string, item: FreightItem): string =>
  Number(item.price) && Number(value) > Number(priceCap(item)) ? `请输入不超过${priceCap(item)}的数值` : ''

const unitPriceFault = looseFigureFault('运输单价', 3, 2, '单价')
const sumFault = looseFigureFault('金额', 7)

export const capacityFault = looseFigureFault('可供运力', 5, 4, '重量')
export const quotePriceFault = (price: string, item: FreightItem): string => unitPriceFault(price) || capFault(price, item)
export const quoteAmountFault = (amount: string, item: FreightItem): string => sumFault(amount) || capFault(amount, item)

const needed = (message: string) => ({ required: true, message, trigger: typing })

export const quoteRules = ({ item }: QuoteLine) => ({
  transportCapacity: [needed('请输入可供运力'), { validator: capacityFault, trigger: typing }],
  quotePrice: [needed('请输入运输单价'), { validator: (price: string) => quotePriceFault(price, item), trigger: typing }],
  quoteAmount: [needed('请输入金额'), { validator: (amount: string) => quoteAmountFault(amount, item), trigger: typing }],
})

/** The question looks at the first line, and only where there is a price a ton. */
export const isAboveCeiling = ([first]: readonly QuoteLine[], competeType: CompeteType): boolean =>
  first !== undefined && !isLumpSum(competeType) && Number(first.quotePrice) > (Number(first.item.price) || Infinity)

const toItem = (line: QuoteLine, competeType: CompeteType): QuoteItemToSave => ({
  ...line.item,
  id: '',
  demandItemId: line.item.id,
  transportCapacity: quotedCapacity(line, competeType),
  quotePrice: isLumpSum(competeType) ? null : line.quotePrice,
  quoteAmount: quotedAmount(line, competeType),
})

export const toQuote = ({ id, competeType }: DemandDetail, lines: readonly QuoteLine[], vehicles: VehicleToDispatch[]): QuoteToSave => ({
  demandId: id,
  itemList: lines.map((line) => toItem(line, competeType)),
  vehicleDTOList: vehicles,
})
