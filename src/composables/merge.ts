// Several people work on one record: a form follows it by a merge, and nobody undoes what another one has done.
import { takeGaps } from '@/commands/declared'
import { eachField, patch } from '@/util/fields'

type Fields = Record<string, unknown>
type Row = Fields & { id?: unknown; companyId?: unknown; [origin]?: Row }

/** The row of which a `snapshotToSend` was taken. */
const origin = Symbol('origin')

const isObject = (value: unknown): value is Fields => typeof value === 'object' && value !== null
const isFile = (value: unknown): boolean => isObject(value) && 'id' in value && 'path' in value
const isGroup = (value: unknown): value is Fields => isObject(value) && !Array.isArray(value) && !isFile(value)

/** Rows and files of a form are more than their list: they stay, and take another one. */
const isHolder = (value: unknown): value is { list: unknown; enter?: (list: unknown) => void } => isObject(value) && 'toJSON' in value
const listOf = (value: unknown): unknown => (isHolder(value) ? value.list : value)

/** What a field is a part of: a place is one entry, and nobody moves it half way. */
const entryOf = (key: string): string => key.replace(/(province|city|county|area|street|address|location|yard)(code)?$/i, '')

/** As it stands now, whatever becomes of it. A tick is no entry, and a file is what its id says. */
export const snapshot = (value: unknown): unknown =>
  value === undefined
    ? value
    : JSON.parse(
        JSON.stringify(value, (key, part: unknown) => (key === 'isChecked' ? undefined : isFile(part) ? { id: (part as Row).id } : part)),
      )

/** The same of what goes out: when no reply comes, its user may change a new row that has arrived, or delete it. */
export function snapshotToSend(value: unknown): unknown {
  const [rows, sent] = [listOf(value), snapshot(value)]
  if (areRows(rows)) rows.forEach((row, at) => ((sent as Row[])[at]![origin] = row))
  return sent
}

/** What is missing is empty, and 86.5 is "86.50". */
const textOf = (value: unknown): string =>
  String(value ?? '').replace(/^(-?\d+)\.(\d*?)0*$/, (_, whole, places) => (places ? `${whole}.${places}` : whole))

export const same = (one: unknown, other: unknown, counts: (key: string, at: number, keys: string[]) => boolean = () => true): boolean =>
  isObject(one) && isObject(other)
    ? Object.keys({ ...one, ...other })
        .filter(counts)
        .every((key) => same(one[key], other[key], counts))
    : textOf(one) === textOf(other)

/** Two snapshots that read the same. What the server has stored anew has other ids; but a file is what its id says. */
export const alike = (one: unknown, other: unknown): boolean =>
  same(one, other, (key, _, keys) => keys.length === 1 || !/^id$|Id$/.test(key))

const areRows = (value: unknown): value is Row[] => Array.isArray(value) && value.every(isObject)
/** A member of a list without ids is known by his company. */
const isSame = (one: Row, other: Row): boolean =>
  one.id || other.id ? one.id === other.id : Boolean(one.companyId) && one.companyId === other.companyId
const areStored = (rows: Row[]): boolean => rows.every((row, at) => rows.findIndex((one) => isSame(one, row)) === at)

/** Figures of a row that hang together. Where both have changed some of them, the others are reckoned `anew`. */
export interface Reckoning<Row> {
  figures: readonly (keyof Row & string)[]
  anew: (row: Row) => unknown
}

/** Stored under a new id, a row is known by what stands in it. What was sent as empty is 0 there, and some of it is never told. */
const isTwin = (was: Row, stored: Row): boolean =>
  was[origin]
    ? Object.keys(was).every((key) => Number(was[key]) === 0 || !(key in stored) || same(was[key], stored[key]))
    : alike(was, stored)

/** Known rows stay in the order in which the user sees them. */
function mergeRows(own: Row[], base: Row[], now: Row[], sent: Row[], reckon?: Reckoning<never>): Row[] {
  const find = (rows: Row[], row: Row) => rows.find((one) => isSame(one, row))
  // A table that was empty began with a blank row.
  const isBlank = (row: Row) => base.some((was) => !isSame(was, was) && same(snapshot(row), was))
  const added = own.filter((row) => !(find(base, row) && find(sent, row)) && !isBlank(row))
  // What a row that stands now may have been: stored before, sent without a reply, or entered by both.
  const known = [...new Set([...base, ...sent, ...(snapshotToSend(added) as Row[])])]

  const merged = new Map<Row, Row>()
  const others = [...now]
  const reckoned: Row[] = []
  for (const was of known) {
    // Copied rows share their company.
    const mine = own.find((row) => (was[origin] && !was.id ? row === was[origin] : isSame(row, was)))
    const row = find(others, was) ?? others.find((one) => !merged.has(mine!) && isTwin(was, snapshot(one) as Row) && !find(known, one))
    if (!row) continue
    others.splice(others.indexOf(row), 1)
    if (!mine || merged.has(mine)) continue
    if ([mine, row].every((one) => reckon?.figures.some((figure) => !same(one[figure], was[figure])))) reckoned.push(mine)
    merged.set(mine, merge(mine, was, row, find(sent, row)))
  }
  // Not before all are merged: a figure may hang on other rows.
  for (const row of reckoned) (reckon as Reckoning<Row>).anew(row)
  return [...own.flatMap<Row>((row) => merged.get(row) ?? []), ...others, ...added.filter((row) => !merged.has(row))]
}

/**
 * What the user has changed since it was like `base`, over what stands `now`. Rows and files are known by their ids: who adds one
 * or takes one out does so for both. `sent` got no reply: the server has that, or still the base.
 */
export function merge<Held>(own: Held, base: unknown, now: Held, sent = base, reckon?: Reckoning<never>): Held {
  if (isHolder(own)) {
    own.list = merge(own.list, base, listOf(now), sent, reckon)
    return own
  }
  if (areRows(own) && areRows(base) && areRows(now) && (areStored(base) || areStored(now)))
    return mergeRows(own, base, now, areRows(sent) ? sent : base, reckon) as Held
  // It stays the same object: a row's card is neither folded nor left.
  if (isGroup(own) && isObject(base) && isObject(now)) {
    takeGaps(own, now)
    const fields = Object.keys({ ...own, ...now })
    const typed = new Set(fields.filter((key) => !isObject(own[key]) && !same(own[key], base[key])).map(entryOf))
    return patch<Fields, Fields>(
      own,
      eachField(fields, (key) =>
        typed.has(entryOf(key)) && !isObject(own[key])
          ? own[key]
          : merge(own[key], base[key], (now as Fields)[key], (sent as Fields | null)?.[key]),
      ),
    ) as Held
  }
  const mine = snapshot(own)
  return same(mine, base) && same(mine, sent) ? now : own
}

/** Enters plain values. */
export function enter<Held>(held: Held, values: unknown): Held {
  if (isHolder(held)) {
    if (held.enter) held.enter(values)
    else held.list = values
    return held
  }
  if (!isGroup(held) || !isGroup(values)) return values as Held
  return patch<Fields, Fields>(
    held,
    eachField(Object.keys(values), (key) => enter(held[key], values[key])),
  ) as Held
}
