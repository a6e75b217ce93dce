import { reactive, toRaw } from 'vue'
import { enter } from './merge'

interface Stored {
  id?: number | null
}

/** The rows "明细1", "明细2", … that a form fills. `<RowCards>` shows them, and a row's checks read the row itself. */
export interface Rows<Row extends object> {
  list: Row[]
  /** Stays the row's own while others come and go. */
  keyOf: (row: Row) => number
  /** A blank row, at the end. */
  add: () => void
  /** A row like this one, at the end. */
  copy: (row: Row) => void
  remove: (...rows: Row[]) => void
  toJSON: () => Row[]
  /** Begins afresh with these plain values. */
  enter: (rows: readonly object[]) => void
}

/** All values are the copy's own. It is stored nowhere yet, so it has no id. */
function copyPlain<Row extends object>(row: Row): Row {
  const { id: _, ...copy } = JSON.parse(JSON.stringify(row)) as Row & Stored
  return copy as Row
}

/** The ids of the stored rows that were taken out: the server deletes them when the form is saved. */
export const removedIds = (stored: readonly Stored[], left: readonly Stored[]): number[] =>
  stored.flatMap(({ id }) => (id && !left.some((row) => row.id === id) ? id : []))

/**
 * Begins with one blank row; without one it holds only what is loaded. Rows that hold more than plain values, such as files,
 * say how they are copied.
 *
 *   const rows = useRows(() => ({ breed: '', price: '' }))
 */
export function useRows<Row extends object>(blank?: () => Row, copyOf: (row: Row) => Row = copyPlain): Rows<Row> {
  const keys = new WeakMap<Row, number>()
  let lastKey = 0

  const rows: Rows<Row> = reactive({
    list: blank ? [blank()] : [],
    keyOf(row) {
      const plain = toRaw(row)
      if (!keys.has(plain)) keys.set(plain, ++lastKey)
      return keys.get(plain)!
    },
    toJSON: () => rows.list,
    add: () => void (blank && rows.list.push(blank())),
    copy: (row) => void rows.list.push(copyOf(row)),
    remove: (...gone) => void (rows.list = rows.list.filter((row) => !gone.includes(row))),
    enter(entered) {
      // The parts of a divided row share its id.
      const known = new Set<Row & Stored>(rows.list)
      rows.list = entered.map((row: Stored) => {
        const held = [...known].find(({ id }) => id && id === row.id) ?? blank?.() ?? ({} as Row)
        known.delete(held)
        return enter(held, row)
      })
    },
  } satisfies Rows<Row>) as Rows<Row>
  return rows
}
