// Several people work on one record: what a form holds follows it, and nobody undoes what another one has done.
import type { Uploads } from './useUploads'
import { eachField, patch } from '@/util/fields'

type Fields = Record<string, unknown>
type Row = Fields & { id?: unknown; companyId?: unknown }

const isObject = (value: unknown): value is Fields => typeof value === 'object' && value !== null
const isUploads = (value: unknown): value is Uploads => isObject(value) && 'stored' in value && 'retry' in value
const isFile = (value: unknown): boolean => isObject(value) && 'id' in value && 'path' in value

/** As it stands now, whatever becomes of it. A file is what its id says, and a tick is no entry. */
export const plainOf = (value: unknown): unknown =>
  value === undefined
    ? value
    : JSON.parse(
        JSON.stringify(value, (key, part: unknown) => (key === 'isChecked' ? undefined : isFile(part) ? { id: (part as Row).id } : part)),
      )

type Equal = (one: unknown, other: unknown) => boolean

export const same = (one: unknown, other: unknown, equal: Equal = Object.is): boolean =>
  isObject(one) && isObject(other)
    ? Object.keys({ ...one, ...other }).every((key) => same(one[key], other[key], equal))
    : equal(one ?? null, other ?? null)

const isEmpty = (value: unknown): boolean => value === '' || value === null || value === undefined

/** As a server writes it: "30.1" is 30.1000, and nothing may be 0. */
export const alike: Equal = (one, other) => one === other || Number(one ?? 0) === Number(other ?? 0)

/** All that was entered in a row stands in the other one. */
const isIn = (part: Fields, whole: Fields): boolean =>
  Object.keys(part).every((key) => isEmpty(part[key]) || key === 'id' || same(part[key], whole[key], alike))

const areRows = (value: unknown): value is Row[] => Array.isArray(value) && value.every(isObject)
/** A member of a list without ids is known by his company. */
const isSame = (one: Row, other: Row): boolean =>
  one.id || other.id ? one.id === other.id : Boolean(one.companyId) && one.companyId === other.companyId
const areStored = (value: unknown): value is Row[] =>
  areRows(value) && value.every((row, at) => value.findIndex((one) => isSame(one, row)) === at)

/** Where both have changed the same figure, the others that hang on it are reckoned anew in `own`, or taken from `now`. */
export type Reckon<Row> = (own: Row, now: Row) => unknown

const haveMet = (own: Fields, before: Fields, now: Fields): boolean =>
  Object.keys(now).some((key) => !same(now[key], before[key]) && !same(own[key], before[key]) && !same(own[key], now[key]))

function renewedRows(own: Row[], before: Row[], now: Row[], reckon?: Reckon<Row>): Row[] {
  const find = (rows: Row[], row: Row) => rows.find((one) => isSame(one, row))
  // A table that was empty began with a blank row.
  const isBlank = (row: Row) => before.some((was) => !was.id && same(plainOf(row), was))
  const added = own.filter((row) => !find(before, row) && !isBlank(row))
  const met: [own: Row, now: Row][] = []
  const stored = now.flatMap((row) => {
    const [mine, was] = [find(own, row), find(before, row)]
    if (!was) {
      // Both have entered the same, or the reply to what the user had sent was lost.
      const twin = added.findIndex((one) => !one.id && isIn(plainOf(one) as Row, plainOf(row) as Row))
      if (twin >= 0) added.splice(twin, 1)
      return [row]
    }
    if (!mine) return []
    if (haveMet(plainOf(mine) as Row, was, plainOf(row) as Row)) met.push([mine, row])
    return [renewed(mine, was, row)]
  })
  for (const rows of met) reckon?.(...rows)
  return [...stored, ...added.filter((row) => !find(now, row))]
}

/**
 * What the user has changed since it was like `before`, over what stands `now`. Rows and files are known by their ids: who adds
 * one or takes one out does so for both.
 */
export function renewed<Held>(own: Held, before: unknown, now: Held, reckon?: Reckon<never>): Held {
  if (isUploads(own)) {
    own.stored = renewed(own.stored, before, (now as Uploads).stored)
    return own
  }
  if (areRows(own) && areRows(before) && areRows(now) && (areStored(before) || areStored(now))) {
    return renewedRows(own, before, now, reckon as Reckon<Row>) as Held
  }
  if (Array.isArray(own) || isFile(own) || !isObject(own) || !isObject(before) || !isObject(now))
    return same(plainOf(own), before) ? now : own
  // It stays the same object: a row's card is neither folded nor left.
  return patch<Fields, Fields>(
    own,
    eachField(Object.keys({ ...own, ...now }), (key) => renewed(own[key], before[key], (now as Fields)[key])),
  ) as Held
}

/** What was entered over `before`, and came back as plain values, put into a form as it stands `now`. */
export function reentered<Held>(now: Held, entered: unknown, before?: unknown): Held {
  if (same(plainOf(entered), before)) return now
  if (isUploads(now)) {
    now.stored = entered as Uploads['stored']
    return now
  }
  if (!isObject(now) || !isObject(entered) || Array.isArray(now) || isFile(now)) return entered as Held
  return patch<Fields, Fields>(
    now,
    eachField(Object.keys(entered), (key) => reentered(now[key], entered[key], (before as Fields | undefined)?.[key])),
  ) as Held
}
