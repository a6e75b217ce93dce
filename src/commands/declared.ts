// Servers write long ids, times and amounts as text, and leave out what is empty. Here a reply becomes what its type declares.
import { exactNumber } from '../util/ids.ts'

/** The kind that `Type` is. A call that leaves it out gets it from the build, which reads the types: `scripts/declaredTypes.ts`. */
export interface Declared<Type> {
  readonly of?: Type
}

/** A sum of `PLAIN`s, or what holds them. */
export type Kind = number | Row | List
type Row = { readonly [field: string]: Kind }
/** The entries of a list, or of a table by name; after them 1 where a missing list is an empty one, not null. */
type List = readonly [entry: Kind, isNeeded?: 1]

/**
 * A number, a text, or either: that is a number wherever it says the same. `optional` has undefined: what is missing stays missing,
 * for it was not told, and changes nothing that is known. Anything else is as empty as null; `notNull` is an empty text then.
 */
export const PLAIN = { any: 0, number: 1, text: 2, decimal: 3, optional: 4, notNull: 8 } as const

/** A zero in front belongs to a code. */
const isDecimal = /^-?(0|[1-9]\d*)(\.\d+)?$/

function readPlain(value: unknown, kind: number): unknown {
  const type = kind & PLAIN.decimal
  if (value === undefined && kind & PLAIN.optional) return value
  if (value === null || value === undefined || (value === '' && type === PLAIN.number)) {
    if (!(kind & PLAIN.notNull)) return null
    if (kind & PLAIN.optional) return undefined
    return type === PLAIN.text ? '' : null
  }
  if (type === PLAIN.text) return typeof value === 'number' ? String(value) : value
  return typeof value === 'string' && (type === PLAIN.number || isDecimal.test(value)) ? exactNumber(value) : value
}

/** The fields that a record came without, and what they read since. It goes along wherever the record is copied. */
const untold = Symbol('untold')

interface Gaps {
  [untold]?: Record<string, unknown>
}

/** What a newer reply lacked is what `record` lacks. */
export function takeGaps(record: Gaps, newer: Gaps): void {
  if (record[untold] ?? newer[untold]) record[untold] = newer[untold]
}

/** Leaves out of JSON for the server what came without a value and still reads so: sent back, it could blank what is stored. */
export function onlyTold(_: string, value: unknown): unknown {
  const gaps = (value as Gaps | null | undefined)?.[untold]
  if (!gaps) return value
  const isGap = (name: string, field: unknown) => name in gaps && (Array.isArray(field) ? !field.length : field === gaps[name])
  return Object.fromEntries(Object.entries(value as object).filter(([name, field]) => !isGap(name, field)))
}

/** A record that came without any of its fields. */
export const isBare = (record: unknown): boolean =>
  typeof record === 'object' && record !== null && !Array.isArray(record) && !Object.keys(onlyTold('', record) as object).length

/** Changes the reply itself: nobody else has it yet. */
function read(value: unknown, kind: Kind): unknown {
  if (typeof kind === 'number') return kind === PLAIN.any ? value : readPlain(value, kind)
  if (Array.isArray(kind) && kind[1] && !Array.isArray(value)) return []
  // A text is no record: the server has none.
  if (typeof value !== 'object' || value === null) return value === undefined ? value : null
  const fields = value as Record<string | symbol, unknown>
  if (Array.isArray(kind)) {
    for (const name in fields) fields[name] = read(fields[name], (kind as List)[0])
    return Array.isArray(value) ? value.filter((entry) => entry !== null) : value
  }
  const gaps: Record<string, unknown> = {}
  for (const name in kind as Row) {
    const found = fields[name]
    const declared = read(found, (kind as Row)[name]!)
    if (declared === found) continue
    // Copied over what is known, an undefined would wipe that.
    if (declared === undefined) delete fields[name]
    else fields[name] = declared
    if (found === undefined) gaps[name] = declared
  }
  if (Object.keys(gaps).length) fields[untold] = gaps
  // Where no file is stored, there may be a record of one all the same.
  return 'id' in kind && 'path' in kind && !fields.id && !fields.path ? null : value
}

export const asDeclared = <Type>(value: unknown, declared?: Declared<Type>): Type =>
  (declared === undefined ? value : read(value, declared as Kind)) as Type

/** What is no JSON throws. */
export const readJson = <Type>(text: string, declared?: Declared<Type>): Type => asDeclared(JSON.parse(text), declared)
