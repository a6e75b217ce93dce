import { getCurrentScope, onScopeDispose, reactive, ref, type Ref } from 'vue'
import { changesSoFar } from '@/commands/changes'
import type { RecordPage } from '@/commands/records'
import { forbiddenWords } from '@/commands/reply'
import { showMask } from '@/shell/feedback'
import { patch } from '@/util/fields'

export const PAGE_SIZE = 10

/** Coming back to a list after a mere look asks for no more than this again; what lies deeper stays as it was. */
const MOST_PAGES_AGAIN = 10

/**
 * `refresh`: the first load, and later all that is loaded, quietly and in its place; another filter than the last one is a
 * search. `search`: from page 1, behind a mask, back at the top. `more`: the next page. `down`: from page 1, with the
 * pull-down indicator. `tab`: the first load of another tab, where what showed has no place.
 */
export type LoadMode = 'refresh' | 'search' | 'more' | 'down'

export interface RecordList<Row = unknown> {
  rows: Row[]
  keyOf: (row: Row) => PropertyKey | undefined
  /** The last page that came; 0 before the first. */
  pageNo: number
  /** Another page can be asked for. */
  more: boolean
  loading: LoadMode | null
  /** The load that failed last: rows and page number are what they were, and it can be tried again. */
  failed: LoadMode | null
  /** Why the user may not see it. */
  forbidden: string
  /** Counts the searches, each of which begins at the top. */
  searches: number
  load: (mode: LoadMode | 'tab') => Promise<void>
  /** A refresh that asks what the list has asked, whatever the user has typed since. */
  recheck: () => Promise<void>
}

interface ListOptions<Row, Filter> {
  /** What goes with the first page goes with every later one, whatever the user has typed since. */
  filter?: () => Filter
  /** The reply says itself which page is the last; else it is the one with fewer than 10 rows. */
  byLastPage?: boolean
  /** A record that slid from one page to the next while the user read shows once. */
  keyOf?: (row: Row) => PropertyKey | undefined
}

/** The page goes on changing the filter that it gave. */
const copy = <Filter>(filter: Filter): Filter => (filter === undefined ? filter : (JSON.parse(JSON.stringify(filter)) as Filter))

const idOf = (row: unknown) => (row as { id?: PropertyKey } | null)?.id

/**
 * A list that comes page by page, in `data.list`. The page says what it asks, and what it makes of a row:
 *
 *   const list = useRecords((page, filter) => page_order({ ...page, ...filter }), readOrder, { filter: () => ({ … }) })
 *   onShow(() => list.load('refresh'))
 */
export function useRecords<Data, Row = Data, Filter = undefined>(
  ask: (page: { pageNo: number; pageSize: number }, filter: Filter) => Promise<{ data?: RecordPage<Data> | null }>,
  read: (data: Data) => Row = (data) => data as unknown as Row,
  { filter: readFilter, byLastPage, keyOf = idOf }: ListOptions<Row, Filter> = {},
): RecordList<Row> {
  const rows = ref([]) as Ref<Row[]>
  let filter = undefined as Filter
  let newest = 0
  let seen = 0
  let unmask = () => {}
  const page = getCurrentScope()!

  async function fetchPage(pageNo: number): Promise<{ rows: Row[]; more: boolean }> {
    const { data } = await ask({ pageNo, pageSize: PAGE_SIZE }, filter)
    const rows = data?.list ?? []
    return { rows: rows.map(read), more: rows.length > 0 && (byLastPage ? !data?.isLastPage : rows.length === PAGE_SIZE) }
  }

  /** Up to the last page that there is. */
  async function fetchPages(first: number, count: number) {
    const pages = await Promise.all(Array.from({ length: count }, (_, at) => fetchPage(first + at)))
    const end = pages.findIndex(({ more }) => !more)
    const there = end < 0 ? pages : pages.slice(0, end + 1)
    return { fresh: there.flatMap(({ rows }) => rows), last: first + there.length - 1, more: end < 0 }
  }

  /** Right before a decision, one more where all are full: new records may have pushed down the one that is meant. */
  function pagesAgain(decides: boolean): number {
    if (decides) return Math.max(list.pageNo, Math.floor(rows.value.length / PAGE_SIZE) + 1)
    return Math.min(Math.max(list.pageNo, 1), seen === changesSoFar() ? MOST_PAGES_AGAIN : Infinity)
  }

  /** What stood below the rows that have come: new ones have pushed some of it down. */
  function deeperThan(fresh: Row[]): Row[] {
    const known = new Set(rows.value.map(keyOf))
    return rows.value.slice(fresh.filter((row) => known.has(keyOf(row))).length)
  }

  function add(page: Row[]): void {
    const known = new Set(rows.value.map(keyOf))
    // What has no key is no other's double.
    rows.value.push(...page.filter((row) => !keyOf(row) || known.size < known.add(keyOf(row)).size))
  }

  /** Whether the first page would answer another question than the one that shows. */
  function takeFilter(): boolean {
    const before = JSON.stringify(filter)
    if (readFilter) filter = copy(readFilter())
    return JSON.stringify(filter) !== before
  }

  async function load(wanted: LoadMode | 'tab', asksAnew = wanted !== 'more'): Promise<void> {
    if (wanted === 'tab') {
      patch(list, { rows: [], pageNo: 0, more: false, searches: list.searches + 1 })
      return load('refresh')
    }
    // After a failed search the rows answer an older question: nothing may be added to them.
    if (wanted === 'more' && (list.loading || !list.more || (list.failed ?? 'more') !== 'more')) return
    const isOther = asksAnew && takeFilter()
    const mode = wanted === 'refresh' && list.pageNo && (isOther || list.failed === 'search') ? 'search' : wanted
    const question = ++newest
    const first = mode === 'more' ? list.pageNo + 1 : 1
    const count = mode === 'refresh' ? pagesAgain(!asksAnew) : 1
    const sent = changesSoFar()
    list.loading = mode
    patch(list, { failed: null, forbidden: '' })
    unmask()
    if (mode === 'search') unmask = showMask()
    try {
      const { fresh, last, more } = await fetchPages(first, count)
      if (question !== newest || !page.active) return
      if (mode !== 'more') seen = sent
      if (more && mode === 'refresh' && last < list.pageNo) fresh.push(...deeperThan(fresh))
      else patch(list, { pageNo: last, more })
      if (mode !== 'more') rows.value = []
      add(fresh)
      if (mode === 'search') list.searches += 1
    } catch (failure) {
      if (question === newest) {
        list.failed = mode
        list.forbidden = forbiddenWords(failure)
        if (list.forbidden) patch(list, { rows: [], pageNo: 0, more: false })
      }
      // The client has told the user what went wrong; a bug must be seen.
      if (failure instanceof Error) throw failure
    } finally {
      if (question === newest) {
        list.loading = null
        unmask()
      }
    }
  }

  /** Where another load has overtaken it, such as that of a return to the app, it looks once more. */
  async function recheck(): Promise<void> {
    const question = newest + 1
    await load('refresh', false)
    if (question !== newest) await recheck()
  }

  onScopeDispose(() => unmask())

  const list = reactive({
    rows,
    keyOf,
    pageNo: 0,
    more: false,
    loading: null,
    failed: null,
    forbidden: '',
    searches: 0,
    load,
    recheck,
  }) as RecordList<Row>
  return list
}
