import { reactive, toRaw } from 'vue'
import { reentered } from './renewed'
import { patch } from '@/util/fields'

/** The rows "明细1", "明细2", … that a form fills. `<RowCards>` shows them, and a row's checks read the row itself. */
export interface Rows<Row extends object> {
  list: Row[]
  /** What was taken out last, with its former places; it can be put back. */
  removed: readonly { row: Row; at: number }[]
  /** The ids of the stored rows that were taken out: the server deletes them when the form is saved. */
  readonly deleteIds: number[]
  /** Stays the row's own while others come and go. */
  keyOf: (row: Row) => number
  /** Begins afresh with these, such as the stored ones. */
  load: (rows: Row[]) => void
  /** A blank row, at the end. */
  add: () => void
  /** A row like this one, at the end. */
  copy: (row: Row) => void
  /** Puts back the rows of an earlier run of the app, as plain values. */
  reenter: (rows: object[]) => void
  remove: (...rows: Row[]) => void
  putBack: () => void
}

/** All values are the copy's own. It is stored nowhere yet, so it has no id. */
function copyPlain<Row extends object>(row: Row): Row {
  const { id: _, ...copy } = JSON.parse(JSON.stringify(row)) as Row & { id?: number }
  return copy as Row
}

/**
 * Begins with one blank row; without one it holds only what is loaded. Rows that hold more than plain values, such as files,
 * say how they are copied.
 *
 *   const rows = useRows(() => ({ breed: '', price: '' }))
 */
export function useRows<Row extends object>(blank?: () => Row, copyOf: (row: Row) => Row = copyPlain): Rows<Row> {
  const keys = new WeakMap<Row, number>()
  let lastKey = 0
  let deleted: Row[] = []

  const rows: Rows<Row> = reactive({
    list: blank ? [blank()] : [],
    removed: [],
    get deleteIds() {
      return [...deleted, ...rows.removed.map(({ row }) => row)].flatMap((row) => (row as { id?: number }).id ?? [])
    },
    keyOf(row) {
      const plain = toRaw(row)
      if (!keys.has(plain)) keys.set(plain, ++lastKey)
      return keys.get(plain)!
    },
    load(list) {
      deleted = []
      patch(rows, { list, removed: [] })
    },
    add: () => void (blank && rows.list.push(blank())),
    copy: (row) => void rows.list.push(copyOf(row)),
    reenter(entered) {
      const idOf = (row: object) => (row as { id?: unknown }).id
      const storedAs = (row: object) => rows.list.find((one) => idOf(row) && idOf(one) === idOf(row))
      const kept = entered.map(storedAs)
      rows.remove(...rows.list.filter((row) => idOf(row) && !kept.includes(row)))
      rows.list = entered.map((row, index) => reentered(kept[index] ?? blank?.() ?? ({} as Row), row))
    },
    remove(...gone) {
      deleted.push(...rows.removed.map(({ row }) => row))
      rows.removed = rows.list.flatMap((row, at) => (gone.includes(row) ? { row, at } : []))
      rows.list = rows.list.filter((row) => !gone.includes(row))
    },
    putBack() {
      for (const { row, at } of rows.removed) rows.list.splice(at, 0, row)
      rows.removed = []
    },
  } satisfies Rows<Row>) as Rows<Row>
  return rows
}
