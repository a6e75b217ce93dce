// Servers write long ids, times and amounts as text, and leave out what is empty. Here a reply becomes what its type declares.
import { exactNumber } from '../util/ids.ts'

/** The kind that `Type` is. A call that leaves it out gets it from the build, which reads the types: `scripts/declaredTypes.ts`. */
export interface Declared<Type> {
  readonly of?: Type
}

export type Kind = (typeof PLAIN)[keyof typeof PLAIN] | Row | List
type Row = { readonly [field: string]: Kind }
/** The entries of a list, or of a table by name; after them 1 where a missing list is an empty one, not null. */
type List = readonly [entry: Kind, isNeeded?: 1]

/**
 * What is missing is null where the type has null, undefined where it has that; else a text is empty. A decimal may be a number
 * or a text: it is a number wherever that says the same.
 */
export const PLAIN = { any: 0, number: 1, text: 2, optionalNumber: 3, optionalText: 4, neededText: 5, decimal: 6 } as const

/** A zero in front belongs to a code. */
const isDecimal = /^-?(0|[1-9]\d*)(\.\d+)?$/

function readPlain(value: unknown, kind: Kind): unknown {
  if (kind === PLAIN.decimal) return typeof value === 'string' && isDecimal.test(value) ? exactNumber(value) : value
  const isNumber = kind === PLAIN.number || kind === PLAIN.optionalNumber
  if (value === null || value === undefined || (isNumber && value === '')) {
    if (kind === PLAIN.neededText) return ''
    return kind === PLAIN.optionalNumber || kind === PLAIN.optionalText ? undefined : null
  }
  if (isNumber) return typeof value === 'string' ? exactNumber(value) : value
  return typeof value === 'number' ? String(value) : value
}

/** Changes the reply itself: nobody else has it yet. */
function read(value: unknown, kind: Kind): unknown {
  if (kind === PLAIN.any) return value
  if (typeof kind === 'number') return readPlain(value, kind)
  if (typeof value !== 'object' || value === null) return Array.isArray(kind) && kind[1] ? [] : value
  const fields = value as Record<string, unknown>
  if (Array.isArray(kind)) for (const name in fields) fields[name] = read(fields[name], (kind as List)[0])
  else
    for (const name in kind as Row) {
      const found = fields[name]
      const declared = read(found, (kind as Row)[name]!)
      if (declared !== found) fields[name] = declared
    }
  return value
}

export const asDeclared = <Type>(value: unknown, declared?: Declared<Type>): Type =>
  (declared === undefined ? value : read(value, declared as Kind)) as Type

/** What is no JSON throws. */
export const readJson = <Type>(text: string, declared?: Declared<Type>): Type => asDeclared(JSON.parse(text), declared)
