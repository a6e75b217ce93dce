// A line of goods as it is being settled: how its weight, price, amount, cinder and taxes hang together. Every value is the
// text that the form shows.
import type { Forfeits } from '@/commands/orderRecords'
import type { SettleEntry, SheetItem, TransportItem } from '@/commands/settlementRecords'
import type { TaxConfig } from '@/commands/shopRecords'
import { forfeitFields } from '@/features/trade/forfeits'
import { calcHandPrice, calcPriceFromHand, taxesOf } from '@/features/trade/withholding'
import { eachField } from '@/util/fields'
import type { NumberLike } from '@/util/filters'
import { bigAdd, bigDivide, bigMinus, bigMultipy, toFixed, total } from '@/util/numbers'
import { isLesser } from '@/util/orderTables'

export const withheldFields = ['vatPaid', 'incomeTaxPaid', 'surTaxPaid'] as const

const typedFields = ['settleWeight', 'cinderWeight', 'price', 'handAmount', 'amount', ...forfeitFields, ...withheldFields] as const

export type SettleField = (typeof typedFields)[number]

const taxFields = [
  ...withheldFields,
  'exclusiveTaxAmount',
  'totalTaxPaid',
  'unVatPaid',
  'unIncomeTaxPaid',
  'unSurTaxPaid',
  'unTotalTaxPaid',
  'settlementPayment',
] as const

type Figure = SettleField | (typeof taxFields)[number]

export interface SettleLine extends Record<Figure, string> {
  /** The loaded one's, save where lines are merged. */
  id: number | string
  /** What was loaded. */
  source: TransportItem | SheetItem
  breed: string
  spec: string
  /** What was signed for. */
  signed: { num: NumberLike; numUnit: string | null; weight: NumberLike; unit: string }
  /** Of the weight that is settled. */
  unit: string
  /** What the goods weighed with their cinder. What else was on the truck has a line of its own. */
  load: number
  /** The prices that pass whatever their size: as they were loaded, or what an amount has made of one above the limit. */
  accepted: Partial<Record<SettleField, string>>
  /** What a unit of weight costs where goods were sold as a whole: not rounded, so that their sum stays what it is. */
  share: NumberLike
  /** Several trucks have brought it, and none of them shows. */
  isMerged?: boolean
}

/** What the whole sheet shares. */
export interface SettleRules {
  rates: TaxConfig
  /** The buyer withholds the seller's taxes. */
  withholds: boolean
  /** The price stays as it is. */
  fixedPrice: boolean
}

const given = (value: NumberLike): boolean => Boolean(Number(value))

/** The empty text for nothing. */
const orEmpty = (weight: number): string => (weight ? toFixed(weight, 4) : '')

const forfeitsOf = (line: Record<keyof Forfeits, NumberLike>): number => total(forfeitFields, (field) => line[field])

/** Cinder is what the weighbridge counted and nobody pays for. */
const isWeighed = ({ source, signed }: SettleLine): boolean =>
  !isLesser(source) && ['千克', '吨', '克'].includes(signed.unit) && given(source.grossWeight)

/** What a weight leaves of the load. A little more than that may be settled, up to what the scale has shown: then nothing is left. */
function cinderOf({ load, source }: SettleLine, weight: NumberLike): string {
  const onScale = bigMinus(source.grossWeight, source.tareWeight)
  return orEmpty(Math.max(bigMinus(load, weight), Math.min(0, bigMinus(onScale, weight))))
}

/** What is withheld, what is paid over in the seller's name, and what is left to pay. */
function withTaxes(line: SettleLine, { rates, withholds }: SettleRules): SettleLine {
  if (!withholds) return line
  const taxes = Object.entries(taxesOf(line.amount, rates)).map(([field, tax]) => [field, toFixed(tax)])
  return { ...line, ...Object.fromEntries(taxes) }
}

type Follow = (line: SettleLine, rules: SettleRules) => SettleLine

/** A price or a forfeit makes the amount. */
const byPrice: Follow = (line, rules) => {
  const cost = bigMultipy(rules.fixedPrice ? line.share : line.price, line.settleWeight)
  return withTaxes(cost ? { ...line, amount: toFixed(bigMinus(cost, forfeitsOf(line))) } : line, rules)
}

/** An amount makes the price. Where the price came above the limit for typed ones, the new one may be above it, too. */
const byAmount: Follow = (line, rules) => {
  if (rules.fixedPrice || !given(line.amount) || !given(line.settleWeight)) return withTaxes(line, rules)
  const price = toFixed(bigDivide(bigAdd(line.amount, forfeitsOf(line)), line.settleWeight))
  const accepted = Math.min(Number(line.accepted.price), Number(price)) > 99_999.99 ? { ...line.accepted, price } : line.accepted
  return withTaxes({ ...line, price, accepted }, rules)
}

/** A weight makes the amount, or the price where only the amount is there; what it leaves of the load is cinder. */
const byWeight: Follow = (before, rules) => {
  const line = (given(before.price) ? byPrice : byAmount)(before, rules)
  return isWeighed(line) && given(line.settleWeight) ? { ...line, cinderWeight: cinderOf(line, line.settleWeight) } : line
}

const byWithheld: Follow = (line) => {
  const withheld = total(withheldFields, (tax) => line[tax])
  return { ...line, totalTaxPaid: toFixed(withheld), settlementPayment: toFixed(bigMinus(Number(line.amount) || 0, withheld)) }
}

const follows = {
  breed: (line) => line,
  spec: (line) => line,
  settleWeight: byWeight,
  cinderWeight: (line, rules) =>
    isWeighed(line)
      ? { ...byWeight({ ...line, settleWeight: orEmpty(bigMinus(line.load, line.cinderWeight)) }, rules), cinderWeight: line.cinderWeight }
      : line,
  price: (line, rules) => byPrice({ ...line, handAmount: toFixed(calcHandPrice(line.price, rules.rates.withholding)) }, rules),
  handAmount(line, rules) {
    const price = toFixed(calcPriceFromHand(line.handAmount, rules.rates.withholding))
    return byPrice({ ...line, price, share: price }, rules)
  },
  amount: byAmount,
  ...eachField(forfeitFields, () => byPrice),
  ...eachField(withheldFields, () => byWithheld),
} satisfies Record<SettleField | 'breed' | 'spec', Follow>

type Entered = keyof typeof follows

export type SettledEntry = [field: Entered, text: string]

/** A line with all that was typed in it, whatever has become of its figures meanwhile. */
export const withEntries = (loaded: SettleLine, entries: readonly SettledEntry[], rules: SettleRules): SettleLine =>
  entries.reduce((line, [field, text]) => follows[field]({ ...line, [field]: text }, rules), loaded)

/** One entry more. The digits of a figure are one; a figure that is only written in another way, as when its field is left, is none. */
export function enterFigure(line: SettleLine, entries: readonly SettledEntry[], field: Entered, text: string): readonly SettledEntry[] {
  if (entries.at(-1)?.[0] === field) return [...entries.slice(0, -1), [field, text]]
  const isSame = text === line[field] || (field !== 'spec' && given(text) && Number(text) === Number(line[field]))
  return isSame ? entries : [...entries, [field, text]]
}

const blank = eachField<Figure, string>([...typedFields, ...taxFields], () => '')

const goodsOf = (source: TransportItem | SheetItem, weight: NumberLike, prices: Record<'price' | 'handAmount', string>) => ({
  id: source.id,
  source,
  breed: source.breed,
  spec: source.spec,
  cinderWeight: orEmpty(Number(source.cinderWeight) || 0),
  ...eachField(forfeitFields, (field) => (Number(source[field]) ? String(source[field]) : '')),
  load: bigAdd(Number(weight) || 0, Number(source.cinderWeight) || 0),
  settleWeight: toFixed(weight, 4),
  ...prices,
  accepted: prices,
})

/** Signed goods on their way onto a sheet. */
export function lineToSettle(item: TransportItem, rules: SettleRules): SettleLine {
  const price = toFixed(item.price)
  const line: SettleLine = {
    ...blank,
    ...goodsOf(item, item.weight, { price, handAmount: toFixed(calcHandPrice(price, rules.rates.withholding)) }),
    signed: { num: item.num, numUnit: item.numUnit, weight: item.weight, unit: item.weightUnit },
    unit: item.weightUnit || '吨',
    share: item.price,
  }
  return withTaxes({ ...line, amount: toFixed(bigMinus(bigMultipy(item.price, item.weight), forfeitsOf(line))) }, rules)
}

/**
 * Merged lines come in any order, and under new names each time: their goods tell them apart, where these stand twice their price, and
 * how many of these stand before.
 */
export function asMerged(lines: readonly SettleLine[]): SettleLine[] {
  const goods = lines.map(({ breed, spec }) => `${breed} ${spec}`)
  const kinds = lines.map(({ share }, at) =>
    goods.indexOf(goods[at]!) === goods.lastIndexOf(goods[at]!) ? goods[at] : `${goods[at]} ${share}`,
  )
  return lines.map((line, at) => ({
    ...line,
    isMerged: true,
    id: `${kinds[at]} ${kinds.slice(0, at).filter((kind) => kind === kinds[at]).length}`,
  }))
}

/** What a lot was settled by: its price, or what that was rounded from. An amount that was typed says nothing about it. */
function shareOf(item: SheetItem): NumberLike {
  const { settlePrice: price, settleWeight: weight } = item
  const cost = bigAdd(item.settleAmount, forfeitsOf(item))
  const share = bigDivide(cost, weight)
  const isRounded = toFixed(share) === toFixed(price) && toFixed(bigMultipy(price, weight)) !== toFixed(cost)
  return isRounded ? share : price
}

/** A line of a sheet, with its figures as they were stored. */
export const lineToChange = (item: SheetItem): SettleLine => ({
  ...blank,
  ...goodsOf(item, item.settleWeight, { price: toFixed(item.settlePrice), handAmount: toFixed(item.handAmount) }),
  share: shareOf(item),
  signed: { num: toFixed(item.transportNum), numUnit: item.transportNumUnit, weight: item.transportWeight, unit: item.transportWeightUnit },
  unit: item.settleWeightUnit || '吨',
  amount: toFixed(item.settleAmount),
  ...eachField(taxFields, (field) => toFixed(item[field])),
})

/** The line as the server takes it. */
export function toEntry(line: SettleLine, more: Partial<SettleEntry>): SettleEntry {
  const { source, breed, spec, settleWeight, cinderWeight, price, handAmount, amount } = line
  return {
    ...source,
    deductionTypeName: source.deductionTypeStr,
    breed,
    spec,
    settleWeight,
    weight: settleWeight,
    cinderWeight,
    price,
    handAmount,
    amount,
    transportItemId: source.id,
    ...eachField([...forfeitFields, ...taxFields], (field) => Number(line[field]) || 0),
    ...more,
  }
}

export const totals = (lines: readonly SettleLine[]) => ({
  weight: total(lines, ({ settleWeight }) => settleWeight),
  amount: total(lines, ({ amount }) => amount),
  withheld: total(lines, ({ totalTaxPaid }) => totalTaxPaid),
})
