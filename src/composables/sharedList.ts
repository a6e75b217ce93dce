import { effectScope, inject, shallowReactive, watch } from 'vue'
import { newestWins } from './newestWins'
import { mayMeanNone } from '@/commands/reply'
import { currentPage } from '@/shell/page'
import { alivePages, topPage, type OpenPage } from '@/shell/stack'
import { patch } from '@/util/fields'

interface SharedList<Entry> {
  entries: readonly Entry[]
  /** What a sheet says in their place: they are coming, could not be had, or there are none. */
  empty: string
  /** Who opens it and finds nothing asks once more: the connection may be back. */
  fill: () => void
}

/**
 * What fields choose from, asked for each time the user comes to the page. All that stands in the page shares its list.
 *
 *   export const useYards = sharedList(() => query_warehouse_address())
 */
export function sharedList<Entry>(ask: () => Promise<{ data: readonly Entry[] | null }>, none = '暂无数据'): () => SharedList<Entry> {
  const lists = new WeakMap<OpenPage, SharedList<Entry>>()

  function begin(page: OpenPage): SharedList<Entry> {
    const fetch = newestWins(ask, ({ data }) => void patch(list, { entries: data ?? [], empty: none }))
    async function load(): Promise<void> {
      list.empty = '加载中...'
      await fetch().catch((failure) => {
        list.empty = mayMeanNone(failure) ? none : '加载失败，请重新打开'
        throw failure
      })
    }
    const list: SharedList<Entry> = shallowReactive({ entries: [], empty: '', fill: () => void (list.entries.length || load()) })
    lists.set(page, list)
    // As long as the page is open, whichever of its fields asked first.
    const scope = effectScope(true)
    const follow = () => (alivePages.includes(page) ? page === topPage.value && void load() : scope.stop())
    scope.run(() => watch(topPage, follow, { immediate: true }))
    return list
  }

  return () => {
    const page = inject(currentPage)!
    return lists.get(page) ?? begin(page)
  }
}
