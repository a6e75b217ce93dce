// The lines of a receipt as they are entered: what came of each line of the bill, by the receiving weighbridge.
//
// The bill's first line can be divided into parts: rows of their own, such as other goods on the same truck, or the goods
// as agreed followed by those of lesser kinds, whose weight is taken out of them. While it is divided, the line itself only
// sums up its parts, and they are sent in its place.
import type { SignApplyItem, TransportItem, TransportItemToSave } from '@/commands/deliveryRecords'
import type { Forfeits } from '@/commands/orderRecords'
import { forfeitFields } from '@/features/trade/forfeits'
import { eachField, patch } from '@/util/fields'
import { bigMinus, toFixed, total } from '@/util/numbers'
import { isLesser } from '@/util/orderTables'

/** Digits as they are typed; empty for none. */
type Figures = Record<'num' | 'tareWeight' | 'grossWeight' | 'cinderWeight' | 'weight' | 'price' | keyof Forfeits, string>

export interface SignLine extends Omit<SignApplyItem, keyof Figures | 'deductionType'>, Figures {
  deductionType: number | '' | null
  /** As agreed. */
  initPrice: string
  /** Of a part: 1 for a lesser kind, none for the goods that it is taken out of. */
  type?: 0 | 1
}

export interface SignLines {
  /** A row for each line of the bill. */
  main: SignLine[]
  /** What the first one is divided into. */
  parts: SignLine[]
}

/** Goods that a truck brings in a lower grade than agreed. */
const DOWNGRADED = 4

const noFigures: Figures = {
  num: '',
  tareWeight: '',
  grossWeight: '',
  cinderWeight: '',
  weight: '',
  price: '',
  ...eachField(forfeitFields, () => ''),
}

/** Where a form asks for a figure, 0 is none. */
export const typed = (value: number | string | null | undefined): string => (Number(value) ? String(value) : '')

const scaleText = (weight: number | null | undefined): string => typed(weight) && toFixed(weight, 4)

function readFigures(item: SignApplyItem): Omit<Figures, 'num'> & Pick<SignLine, 'initPrice'> {
  const price = toFixed(item.price)
  return {
    tareWeight: scaleText(item.tareWeight),
    grossWeight: scaleText(item.grossWeight),
    cinderWeight: scaleText(item.cinderWeight),
    weight: scaleText(item.weight),
    price,
    initPrice: price,
    ...eachField(forfeitFields, (field) => typed(item[field])),
  }
}

export const readSignLine = (item: SignApplyItem): SignLine => ({ ...item, ...readFigures(item), num: typed(item.deliveryNum) })

/** A line that has been signed for, to be corrected. What was never weighed stays 0, and can. */
export const readSignedLine = ({ type, ...item }: TransportItem): SignLine => ({
  ...item,
  ...readFigures(item),
  num: typed(item.num),
  tareWeight: toFixed(item.tareWeight, 4),
  grossWeight: toFixed(item.grossWeight, 4),
  cinderWeight: toFixed(item.cinderWeight, 4),
  weight: toFixed(item.weight, 4),
  ...(type !== null && { type }),
})

// Weights

type Weighed = Pick<SignLine, 'weightUnit' | 'tareWeight' | 'grossWeight' | 'cinderWeight' | 'weight' | 'type'>

/** Machines and vehicles go over no weighbridge: what they weigh is typed. */
export const isCounted = ({ weightUnit }: Pick<SignLine, 'weightUnit'>): boolean => weightUnit === '台' || weightUnit === '辆'

/** Below 0 where the truck left heavier than it came. */
const netWeight = (row: Weighed): number =>
  isCounted(row) || isLesser(row) ? Number(row.weight) : bigMinus(bigMinus(row.grossWeight, row.tareWeight), row.cinderWeight)

/** Whether lesser kinds are taken out of the first row. */
export const hasLesser = (rows: readonly Pick<SignLine, 'type'>[]): boolean => rows.some(isLesser)

/** What is signed for in each row. */
export function signedWeights(rows: readonly Weighed[]): number[] {
  const takenOut = total(rows.filter(isLesser), netWeight)
  return rows.map((row, index) => (index === 0 ? bigMinus(netWeight(row), takenOut) : netWeight(row)))
}

// Parts

/** What a divided line comes to. */
function sums(parts: readonly SignLine[]): Figures {
  const sum = (field: keyof Figures, places?: number) => {
    const figure = total(parts, (part) => part[field])
    return figure ? toFixed(figure, places) : ''
  }
  return {
    ...noFigures,
    num: sum('num', 0),
    tareWeight: sum('tareWeight', 4),
    grossWeight: sum('grossWeight', 4),
    cinderWeight: sum('cinderWeight', 4),
    weight: toFixed(total(signedWeights(parts), Number), 4),
    ...eachField(forfeitFields, (field) => sum(field)),
  }
}

/** The rows of the bill's lines as they stand, a divided one with its sums. */
export const summedUp = ({ main, parts }: SignLines): SignLine[] =>
  main.map((row, index) => (index === 0 && parts.length ? { ...row, ...sums(parts) } : row))

/** From now on the first line only sums up. Undivided again, it begins anew. */
function divide({ main: [first], parts }: SignLines, ...added: SignLine[]): void {
  parts.push(...added)
  if (first) patch(first, { ...noFigures, deductionType: '' })
}

/** Another part: like the one given, or like the first line as it stands. */
export function addRow(lines: SignLines, source = summedUp(lines)[0]): void {
  if (!source) return
  if (isLesser(source)) divide(lines, { ...source })
  else divide(lines, { ...source, type: 0, deductionType: '', price: source.initPrice })
}

/** Sets apart what of the first line is of a lesser kind. */
export function addBase(lines: SignLines): void {
  const [first] = lines.main
  if (!first || lines.parts.length || isCounted(first)) return
  const lesser: SignLine = {
    ...first,
    ...noFigures,
    spec: '',
    baseCinderRetention: '',
    unqualifiedMaterialType: '',
    type: 1,
    deductionType: DOWNGRADED,
  }
  divide(lines, { ...first, price: first.initPrice }, lesser)
}

/** The goods as agreed and their first lesser kind go only together, and all others with them. */
export const goneWith = (parts: readonly SignLine[], part: SignLine): SignLine[] =>
  hasLesser(parts) && parts.indexOf(part) < 2 ? [...parts] : [part]

// What comes of it

export function resourceTotal(lines: SignLines): { num: number; weight: number } {
  const rows = summedUp(lines)
  return { num: total(rows, ({ num }) => num), weight: total(rows, netWeight) }
}

/** Nothing has come in all or in a part, or a truck left heavier than it came. One line of several may have brought nothing. */
export const lacksWeight = (lines: SignLines): boolean =>
  !(resourceTotal(lines).weight > 0) ||
  signedWeights(lines.parts).some((weight) => !(weight > 0)) ||
  summedUp(lines).some((row) => row.grossWeight && netWeight(row) < 0)

/** The rows to send, with what is signed for in each. */
export function signedItems({ main, parts }: SignLines, sendTime: number): TransportItemToSave[] {
  const undivided = main.slice(parts.length ? 1 : 0).map((row): SignLine => ({ ...row, type: 0 }))
  const weights = [...signedWeights(parts), ...signedWeights(undivided)]
  return [...parts, ...undivided].map((row, index) => ({ ...row, weight: weights[index]!, deliveryItemId: row.id, sendTime }))
}

/** After a weight of a signed line was typed. Until then each line keeps what was signed for, whatever the scale had shown. */
export function reweighSigned(rows: readonly SignLine[], row: SignLine): void {
  const follows = isLesser(row) ? rows[0]! : row
  if (!isCounted(follows)) follows.weight = toFixed(signedWeights(rows)[rows.indexOf(follows)], 4)
}

/** What a changed receipt comes to: without the lesser kinds, unlike a new one. */
export const signedTotal = (rows: readonly SignLine[]): { num: number; weight: number } => ({
  num: total(rows, ({ num }) => num),
  weight: total(rows, (row) => (isLesser(row) ? 0 : row.weight)),
})
