// What a shop pays, a row for each kind of goods.
import type { ReceiptPricePickers, ReceiptPriceRow, ReceiptPriceToSave, TaxRateSet } from '@/commands/shopRecords'
import { rateOptions, rateText } from '@/features/trade/rates'
import { deliveryTypeText, weightUnits } from '@/features/trade/resource'
import { tableHandPrice, tablePriceFromHand } from '@/features/trade/withholding'
import { fact, type Fact } from '@/util/facts'
import { eachField } from '@/util/fields'
import type { NumberLike } from '@/util/filters'
import { optionList } from '@/util/lookup'
import { bigAdd, bigDivide, toFixed } from '@/util/numbers'

export const receiptRates = rateOptions([0, 1, 3, 13])
export const priceUnits = optionList(...weightUnits.map((unit): [string, string] => [`元/${unit}`, `元/${unit}`]))

/** What a price's box takes. */
export const priceBox = { int: 6, decimals: 2, max: 999_999.99 }

const priceFields = ['minPrice', 'maxPrice', 'minHomePrice', 'maxHomePrice'] as const
type PriceField = (typeof priceFields)[number]

/** A price as its box holds it: empty when there is none. */
const boxText = (price: NumberLike): string => (Number(price) ? toFixed(Math.min(Number(price), priceBox.max)) : '')

const boxTexts = (row: Pick<ReceiptPriceRow, PriceField>) => eachField(priceFields, (field) => boxText(row[field]))

// A row as its owner changes it.

export interface ReceiptPriceEntries extends ReceiptPricePickers, Record<PriceField, string> {
  /** Not yet on a new row. */
  id?: number
  isChecked: 0 | 1
  breed: string
  spec: string
  unit: string
  deliveryType: 0 | 1 | null
  buyerMaterialName: string
  transportCity: string
  taxRate: number | null
  remark: string
}

export const newReceiptPrice = (): ReceiptPriceEntries => ({
  isChecked: 0,
  breed: '',
  spec: '',
  minPrice: '',
  maxPrice: '',
  minHomePrice: '',
  maxHomePrice: '',
  unit: '',
  deliveryType: null,
  buyerMaterialName: '',
  transportCity: '',
  taxRate: null,
  remark: '',
})

/** Only at 1 per cent does the buyer keep taxes back. */
const withholds = ({ taxRate }: ReceiptPriceEntries): boolean => taxRate === 1

/** After a price or the tax rate has changed. Without the shop's rates, its owner names the hand price himself. */
export function followPrices(row: ReceiptPriceEntries, rates: TaxRateSet | undefined): void {
  const handOf = (price: string) => boxText(withholds(row) ? rates && tableHandPrice(price, rates) : price)
  row.minHomePrice = handOf(row.minPrice)
  row.maxHomePrice = handOf(row.maxPrice)
}

export const receiptPriceToChange = (row: ReceiptPriceRow): ReceiptPriceEntries => ({
  ...row,
  ...boxTexts(row),
  remark: row.remark ?? '',
  isChecked: 0,
})

/** After one of the hand prices has changed: the other end of the range stays. */
export function followHand(row: ReceiptPriceEntries, end: 'min' | 'max', rates: TaxRateSet | undefined): void {
  if (withholds(row) && !rates) return
  const hand = row[`${end}HomePrice`]
  row[`${end}Price`] = boxText(withholds(row) ? tablePriceFromHand(hand, rates!) : hand)
}

const MIXED_UP = '最大值需大于最小值'
const isMixedUp = (min: string, max: string): boolean => Boolean(min) && Number(max) > 0 && Number(max) < Number(min)

/** The message at each price; empty when it can stay. */
export const priceFaults: Record<PriceField, (row: ReceiptPriceEntries) => string> = {
  minPrice: ({ minPrice, maxPrice }) => (minPrice || maxPrice ? '' : '请输入含税单价最小值'),
  maxPrice: ({ minPrice, maxPrice }) => (isMixedUp(minPrice, maxPrice) ? MIXED_UP : ''),
  minHomePrice: ({ minHomePrice, maxHomePrice }) => (minHomePrice || maxHomePrice ? '' : '请输入到手价最小值'),
  maxHomePrice: ({ minHomePrice, maxHomePrice }) =>
    minHomePrice || maxHomePrice ? (isMixedUp(minHomePrice, maxHomePrice) ? MIXED_UP : '') : '请输入到手价最大值',
}

/** What a visitor could not do without. */
export const missingInRows = (rows: readonly ReceiptPriceEntries[]) =>
  rows.flatMap(({ minPrice, maxPrice, buyerMaterialName, transportCity }): [boolean, string][] => [
    [!minPrice && !maxPrice, '含税单价不能为空'],
    [!buyerMaterialName, '买家料场不能为空'],
    [!transportCity, '收货地不能为空'],
  ])

export const receiptPriceToSave = (row: ReceiptPriceEntries): ReceiptPriceToSave => ({
  ...row,
  minPrice: Number(row.minPrice),
  maxPrice: Number(row.maxPrice),
  minHomePrice: Number(row.minHomePrice),
  maxHomePrice: Number(row.maxHomePrice),
  deliveryTypeName: deliveryTypeText(row.deliveryType),
  taxRateName: rateText(row.taxRate),
})

// A row as it is read.

/** What is not given is left out. */
const rangeText = (min: NumberLike, max: NumberLike): string => [min, max].map(boxText).filter(Boolean).join(' - ')

/** The owner has both ends and the unit as where he changes them. */
export function receiptPriceFacts(row: ReceiptPriceRow, isOwn = false): Fact[] {
  const range = (min: NumberLike, max: NumberLike) => (isOwn ? `${boxText(min)} - ${boxText(max)}` : rangeText(min, max) + row.unit)
  return [
    fact('品名：', row.breed, { strong: true }),
    fact('规格：', row.spec),
    fact('含税单价：', range(row.minPrice, row.maxPrice), { strong: true }),
    fact('到手价：', range(row.minHomePrice, row.maxHomePrice), { strong: true }),
    ...(isOwn ? [fact('价格单位：', row.unit)] : []),
    fact('交货方式：', deliveryTypeText(row.deliveryType)),
    fact('买家料场：', row.buyerMaterialName),
    fact('收货地：', row.transportCity),
    fact('税率：', rateText(row.taxRate)),
    fact('备注：', row.remark),
  ]
}

/** What a booking is reckoned at: the middle of the range, or the one end that is given. */
export function getCalcPrice({ minPrice, maxPrice }: Pick<ReceiptPriceRow, 'minPrice' | 'maxPrice'>): string {
  const [min, max] = [boxText(minPrice), boxText(maxPrice)]
  return min && max ? String(bigDivide(bigAdd(max, min), 2)) : min || max
}
