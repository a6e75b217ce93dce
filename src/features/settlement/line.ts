// A line of goods as it is being settled: how its weight, price, amount, cinder and taxes hang together. Every value is the
// text that the form shows.
import type { SettleEntry, SheetItem, TransportItem } from '@/commands/settlementRecords'
import type { TaxConfig } from '@/commands/shopRecords'
import { forfeitFields } from '@/features/trade/forfeits'
import { calcHandPrice, calcPriceFromHand, taxesOf } from '@/features/trade/withholding'
import { eachField } from '@/util/fields'
import type { NumberLike } from '@/util/filters'
import { bigAdd, bigDivide, bigMinus, bigMultipy, toFixed } from '@/util/numbers'

export const withheldFields = ['vatPaid', 'incomeTaxPaid', 'surTaxPaid'] as const

export type SettleField =
  | 'settleWeight'
  | 'cinderWeight'
  | 'price'
  | 'handAmount'
  | 'amount'
  | (typeof forfeitFields)[number]
  | (typeof withheldFields)[number]

type Worked =
  'exclusiveTaxAmount' | 'totalTaxPaid' | 'unVatPaid' | 'unIncomeTaxPaid' | 'unSurTaxPaid' | 'unTotalTaxPaid' | 'settlementPayment'

export interface SettleLine extends Record<SettleField | Worked, string> {
  /** The loaded one's; merged lines are named by their goods, for the server names them anew each time. */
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
  /** What a unit of weight costs where goods were sold as a whole: not rounded, so that their sum stays what it is. */
  share: NumberLike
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

const forfeitsOf = (line: SettleLine): number => forfeitFields.reduce((sum, field) => bigAdd(sum, Number(line[field]) || 0), 0)

const amountOf = (line: SettleLine, { fixedPrice }: SettleRules): string =>
  toFixed(bigMinus(bigMultipy(fixedPrice ? line.share : line.price, line.settleWeight), forfeitsOf(line)))

const priceOf = (line: SettleLine): string => toFixed(bigDivide(bigAdd(Number(line.amount) || 0, forfeitsOf(line)), line.settleWeight, 2))

/** Cinder is what the weighbridge counted and nobody pays for. */
const isWeighed = ({ source, signed }: SettleLine): boolean =>
  source.type === 0 && ['千克', '吨', '克'].includes(signed.unit) && given(source.grossWeight)

const restOf = ({ load }: SettleLine, part: NumberLike): string => orEmpty(bigMinus(load, part))

const byPrice = (line: SettleLine, rules: SettleRules): SettleLine =>
  given(line.price) && given(line.settleWeight) ? { ...line, amount: amountOf(line, rules) } : line

const byWeight = (line: SettleLine, rules: SettleRules): SettleLine =>
  byPrice(isWeighed(line) && given(line.settleWeight) ? { ...line, cinderWeight: restOf(line, line.settleWeight) } : line, rules)

/** What is withheld, what is paid over in the seller's name, and what is left to pay. */
function withTaxes(line: SettleLine, { rates, withholds }: SettleRules): SettleLine {
  if (!withholds) return line
  const taxes = Object.entries(taxesOf(line.amount, rates)).map(([field, tax]) => [field, toFixed(tax)])
  return { ...line, ...Object.fromEntries(taxes) }
}

/** The line after one of its fields was typed. */
export function edited(before: SettleLine, field: SettleField, text: string, rules: SettleRules): SettleLine {
  const line = { ...before, [field]: text }
  // Written in another way, as when a field is left: what was typed elsewhere stays.
  if (given(text) && Number(text) === Number(before[field])) return line
  switch (field) {
    case 'settleWeight':
      return withTaxes(byWeight(line, rules), rules)
    case 'cinderWeight':
      // The weight follows; the cinder stays as it is typed.
      return isWeighed(line)
        ? { ...withTaxes(byWeight({ ...line, settleWeight: restOf(line, text) }, rules), rules), cinderWeight: text }
        : line
    case 'price':
      return withTaxes(byPrice({ ...line, handAmount: toFixed(calcHandPrice(text, rules.rates.withholding)) }, rules), rules)
    case 'handAmount':
      return withTaxes(byPrice({ ...line, price: toFixed(calcPriceFromHand(text, rules.rates.withholding)) }, rules), rules)
    case 'amount':
      return withTaxes(line, rules)
    case 'vatPaid':
    case 'incomeTaxPaid':
    case 'surTaxPaid': {
      const withheld = withheldFields.reduce((sum, tax) => bigAdd(sum, Number(line[tax]) || 0), 0)
      return { ...line, totalTaxPaid: toFixed(withheld), settlementPayment: toFixed(bigMinus(Number(line.amount) || 0, withheld)) }
    }
    default:
      return withTaxes(byPrice(line, rules), rules)
  }
}

/** The line after a field was left: only then does a price follow from the amount, for half a figure would give another one. */
export function left(line: SettleLine, field: SettleField, rules: SettleRules): SettleLine {
  const isOpen = field === 'amount' || (['settleWeight', 'cinderWeight'].includes(field) && !given(line.price))
  if (!isOpen || rules.fixedPrice || !given(line.amount) || !given(line.settleWeight)) return line
  return Number(amountOf(line, rules)) === Number(line.amount) ? line : { ...line, price: priceOf(line) }
}

/** What was typed in a line, over figures that somebody else has changed meanwhile: all that hangs on them follows. */
export const retyped = (typed: SettleLine, now: SettleLine, rules: SettleRules): SettleLine =>
  [...forfeitFields, 'settleWeight' as const, 'price' as const].reduce(
    (line, field) => (typed[field] === line[field] ? line : edited(line, field, typed[field], rules)),
    now,
  )

const blank: Record<SettleField | Worked, string> = {
  settleWeight: '',
  cinderWeight: '',
  price: '',
  handAmount: '',
  amount: '',
  oveForfeit: '',
  thiForfeit: '',
  obtForfeit: '',
  othForfeit: '',
  vatPaid: '',
  incomeTaxPaid: '',
  surTaxPaid: '',
  exclusiveTaxAmount: '',
  totalTaxPaid: '',
  unVatPaid: '',
  unIncomeTaxPaid: '',
  unSurTaxPaid: '',
  unTotalTaxPaid: '',
  settlementPayment: '',
}

const goodsOf = (source: TransportItem | SheetItem) => ({
  id: source.id,
  source,
  breed: source.breed,
  spec: source.spec,
  cinderWeight: orEmpty(Number(source.cinderWeight) || 0),
  ...eachField(forfeitFields, (field) => (Number(source[field]) ? String(source[field]) : '')),
})

const loadOf = (weight: NumberLike, cinder: NumberLike): number => bigAdd(Number(weight) || 0, Number(cinder) || 0)

/** Signed goods on their way onto a sheet. */
export function lineToSettle(item: TransportItem, rules: SettleRules): SettleLine {
  const line: SettleLine = {
    ...blank,
    ...goodsOf(item),
    signed: { num: item.num, numUnit: item.numUnit, weight: item.weight, unit: item.weightUnit },
    unit: item.weightUnit || '吨',
    load: loadOf(item.weight, item.cinderWeight),
    share: item.price,
    settleWeight: toFixed(item.weight, 4),
    price: toFixed(item.price),
    handAmount: toFixed(calcHandPrice(toFixed(item.price), rules.rates.withholding)),
  }
  return withTaxes({ ...line, amount: toFixed(bigMinus(bigMultipy(item.price, item.weight), forfeitsOf(line))) }, rules)
}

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

/** A line of a sheet, with its figures as they were stored. */
export const lineToChange = (item: SheetItem): SettleLine => ({
  ...blank,
  ...goodsOf(item),
  share: bigDivide(
    forfeitFields.reduce((sum, field) => bigAdd(sum, Number(item[field]) || 0), Number(item.settleAmount)),
    item.settleWeight,
  ),
  signed: { num: toFixed(item.transportNum), numUnit: item.transportNumUnit, weight: item.transportWeight, unit: item.transportWeightUnit },
  unit: item.settleWeightUnit || '吨',
  load: loadOf(item.settleWeight, item.cinderWeight),
  settleWeight: toFixed(item.settleWeight, 4),
  price: toFixed(item.settlePrice),
  amount: toFixed(item.settleAmount),
  handAmount: toFixed(item.handAmount),
  ...eachField(taxFields, (field) => toFixed(item[field])),
})

const numbers = <Field extends keyof typeof blank>(line: SettleLine, fields: readonly Field[]) =>
  eachField(fields, (field) => Number(line[field]) || 0)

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
    ...numbers(line, forfeitFields),
    ...numbers(line, taxFields),
    ...more,
  }
}

const sum = (lines: readonly SettleLine[], field: 'settleWeight' | 'amount') =>
  lines.reduce((total, line) => bigAdd(total, Number(line[field]) || 0), 0)

export const totals = (lines: readonly SettleLine[]) => ({
  weight: sum(lines, 'settleWeight'),
  amount: sum(lines, 'amount'),
})
