import { reactive, ref, type Ref } from 'vue'
import { withMask } from '@/shell/feedback'

const PAGE_SIZE = 10

interface RowsPage<Row> {
  rows: Row[]
  more: boolean
}

/** `down`: from page 1, with the pull-down indicator; `search`: from page 1, behind a mask, back at the top; `more`: the next page. */
export type LoadMode = 'down' | 'search' | 'more'

export interface PagedList<Row = unknown> {
  rows: Row[]
  /** Another page can be asked for. */
  more: boolean
  loading: LoadMode | null
  /** The last load failed: the rows are what they were, and it can be tried again. */
  failed: boolean
  /** Counts the searches, each of which begins at the top. */
  searches: number
  load: (mode: LoadMode) => Promise<void>
}

/**
 * A list that comes page by page. The page's own function asks for one page and gives its rows; another one follows when
 * exactly 10 came, or as the function says itself.
 */
export function usePagedList<Row>(fetchPage: (pageNo: number) => Promise<Row[] | RowsPage<Row>>): PagedList<Row> {
  const rows = ref([]) as Ref<Row[]>
  let pageNo = 0
  let newest = 0

  async function load(mode: LoadMode): Promise<void> {
    if (mode === 'more' && (list.loading || !list.more)) return
    const question = ++newest
    const asked = mode === 'more' ? pageNo + 1 : 1
    list.loading = mode
    list.failed = false
    try {
      const work = fetchPage(asked)
      const reply = await (mode === 'search' ? withMask(work) : work)
      if (question !== newest) return
      const page = Array.isArray(reply) ? { rows: reply, more: reply.length === PAGE_SIZE } : reply
      rows.value = mode === 'more' ? [...rows.value, ...page.rows] : page.rows
      pageNo = asked
      list.more = page.more
      if (mode === 'search') list.searches += 1
    } catch (failure) {
      if (question === newest) list.failed = true
      // The client has told the user what went wrong; a bug must be seen.
      if (failure instanceof Error) throw failure
    } finally {
      if (question === newest) list.loading = null
    }
  }

  const list = reactive({ rows, more: false, loading: null, failed: false, searches: 0, load }) as PagedList<Row>
  return list
}
