// Records as pages show them: labelled texts, each of which a long press copies.
import { secondText } from './dates'
import { photosOf } from './files'
import type { NumberLike } from './filters'
import { getLabelName } from './lookup'
import { showAmount, showWeight, toFixed } from './numbers'

interface Copied {
  text: string
  /** What a long press copies, where that is not the text; the empty text copies nothing. */
  copy?: string
}

export interface Fact extends Copied {
  label: string
  /** What tells whether it has changed, where the text doesn't: the name of a code may come late, and a number be masked. */
  code?: unknown
  /** Further texts of the same line, each copied by itself; one that opens something is a link. */
  more?: (Copied & Pick<Fact, 'open'>)[]
  /** Shares its line with the one beside it: figures at a card's head, and what belongs together. All else has one edge, at the right. */
  pair?: true
  /** What the reader looks for first. */
  strong?: true
  /** Names what follows, and has no text of its own. */
  heading?: true
  /** Not what it was before. */
  changed?: boolean
  /** A number that a tap calls. */
  phone?: true
  /** Leads on with a tap. */
  open?: () => unknown
  /** How a status stands. */
  tone?: Tone
  /** Nothing stands where there is none, not even "-". */
  blank?: true
  /** Stands below its label in place of a text. */
  files?: readonly StoredFile[]
}

export type Tone = 'brand' | 'good' | 'warn' | 'danger' | 'plain'

interface StoredFile {
  id: number
  name: string
  path: string
}

export const fact = (label: string, value: NumberLike, more?: Omit<Fact, 'label' | 'text'>): Fact => ({
  label,
  text: String(value ?? ''),
  ...more,
})

/** Of a photographed paper. */
export const photoFact = (label: string, file: StoredFile | null | undefined): Fact => fact(label, '', { files: photosOf(file) })

export const pair = (...facts: Fact[]): Fact[] => facts.map((one) => ({ ...one, pair: true }))

/** The line in a card's head: copied as a whole. */
export const headLine = (facts: readonly Fact[]): string => facts.map(({ label, text }) => label + text).join('  ')

export const timeText = (time: NumberLike): string => (time ? secondText(time) : '')

export const timeFact = (label: string, time: NumberLike): Fact => fact(label, timeText(time), { blank: true })

/** What a code stands for. */
export const codeFact = (label: string, code: unknown, list: Parameters<typeof getLabelName>[1]): Fact =>
  fact(label, getLabelName(code, list), { blank: true, code })

export const yuan = (amount: NumberLike): string => `${showAmount(amount)}元`

/** Without commas, as pages of transport show it. */
export const plainYuan = (amount: NumberLike): string => `${toFixed(amount)}元`

/** What is moved by road is always weighed in tons. */
export const tons = (weight: NumberLike, places = 4): string => `${toFixed(weight, places)}吨`

export const weighed = (weight: NumberLike, unit: NumberLike): string => showWeight(weight) + (unit ?? '')

export const counted = (num: NumberLike, unit: NumberLike): string => `${num ?? ''}${unit ?? ''}`

/** "-" for what was not counted, not weighed or not taken off. */
export const countedOrDash = (num: NumberLike, unit: NumberLike): string => (Number(num) ? counted(num, unit) : '-')
export const weighedOrDash = (weight: NumberLike, unit: NumberLike): string => (Number(weight) ? weighed(weight, unit) : '-')
export const amountOrDash = (amount: NumberLike): string => (Number(amount) ? toFixed(amount) : '-')

interface FactBlock {
  label?: string
  facts: Fact[]
}

/** What a number names, how it stands, and its facts in blocks. */
export interface FactCard {
  head?: Fact
  mark?: { text: string; tone: Tone }
  blocks: FactBlock[]
  /** Below them, on demand. */
  more?: Fact[]
}

/** A part of a record that only tells. */
export interface FactSheet {
  title?: string
  /** What it comes to in all. */
  totals?: Fact[]
  /** One of several on its page: when it is empty, that takes a line. */
  small?: true
  cards: FactCard[]
}

/** A card with a title; its blocks are set apart. */
export interface TitledCard {
  title: string
  blocks: Fact[][]
}
