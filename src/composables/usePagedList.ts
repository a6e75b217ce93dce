import { onScopeDispose, reactive, ref, type Ref } from 'vue'
import { showMask } from '@/shell/feedback'

const PAGE_SIZE = 10

/** Coming back to a list asks for no more than this again; what lies deeper stays as it was. */
const MOST_PAGES_AGAIN = 10

/**
 * `down`: from page 1, with the pull-down indicator. `search`: from page 1, behind a mask, back at the top. `more`: the next
 * page. `show`: all that is loaded, quietly and in its place, for a list that is brought up to date each time its page shows.
 */
export type LoadMode = 'down' | 'search' | 'more' | 'show'

type Rows<Row> = Row[] | null | undefined

export interface PagedList<Row = unknown> {
  rows: Row[]
  keyOf?: (row: Row) => PropertyKey
  /** The last page that came; 0 before the first. */
  pageNo: number
  /** Another page can be asked for. */
  more: boolean
  loading: LoadMode | null
  /** The load that failed last: rows and page number are what they were, and it can be tried again. */
  failed: LoadMode | null
  /** Counts the searches, each of which begins at the top. */
  searches: number
  load: (mode: LoadMode) => Promise<void>
}

/**
 * A list that comes page by page. The page's own function asks for one page and gives its rows; another one follows when
 * exactly 10 came, or as the function says itself. With `keyOf`, a record that slid from one page to the next while the
 * user read shows once. What `readFilter` gives with the first page goes with every later one, whatever the user has typed
 * since.
 */
export function usePagedList<Row, Filter = undefined>(
  fetchPage: (pageNo: number, filter: Filter) => Promise<Rows<Row> | { rows: Rows<Row>; more: boolean }>,
  keyOf?: (row: Row) => PropertyKey,
  readFilter?: () => Filter,
): PagedList<Row> {
  const rows = ref([]) as Ref<Row[]>
  let filter = undefined as Filter
  let newest = 0
  let unmask = () => {}

  async function fetchRows(pageNo: number): Promise<{ rows: Row[]; more: boolean }> {
    const reply = await fetchPage(pageNo, filter)
    const page = reply && 'rows' in reply ? reply : { rows: reply, more: reply?.length === PAGE_SIZE }
    const rows = page.rows ?? []
    return { rows, more: page.more && rows.length > 0 }
  }

  function add(page: Row[]): void {
    if (!keyOf) return void rows.value.push(...page)
    const known = new Set(rows.value.map(keyOf))
    rows.value.push(...page.filter((row) => known.size < known.add(keyOf(row)).size))
  }

  async function load(mode: LoadMode): Promise<void> {
    // After a failed search the rows answer an older question: nothing may be added to them.
    if (mode === 'more' && (list.loading || !list.more || (list.failed ?? 'more') !== 'more')) return
    const question = ++newest
    const first = mode === 'more' ? list.pageNo + 1 : 1
    const last = mode === 'show' ? Math.min(Math.max(list.pageNo, 1), MOST_PAGES_AGAIN) : first
    if (mode !== 'more' && readFilter) filter = readFilter()
    list.loading = mode
    list.failed = null
    unmask()
    if (mode === 'search') unmask = showMask()
    try {
      const pages = await Promise.all(Array.from({ length: last - first + 1 }, (_, index) => fetchRows(first + index)))
      if (question !== newest) return
      const fresh = pages.flatMap((page) => page.rows)
      const more = pages.at(-1)?.more ?? false
      const keepsDeeper = more && mode === 'show' && last < list.pageNo
      if (keepsDeeper) fresh.push(...rows.value.slice(fresh.length))
      else Object.assign(list, { pageNo: last, more })
      if (mode !== 'more') rows.value = []
      add(fresh)
      if (mode === 'search') list.searches += 1
    } catch (failure) {
      if (question === newest) list.failed = mode
      // The client has told the user what went wrong; a bug must be seen.
      if (failure instanceof Error) throw failure
    } finally {
      if (question === newest) {
        list.loading = null
        unmask()
      }
    }
  }

  onScopeDispose(() => {
    newest += 1
    unmask()
  })

  const list = reactive({ rows, keyOf, pageNo: 0, more: false, loading: null, failed: null, searches: 0, load }) as PagedList<Row>
  return list
}
