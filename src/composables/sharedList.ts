import { inject, provide, shallowReactive, type InjectionKey } from 'vue'
import { newestWins } from './newestWins'
import { onShow } from '@/shell/page'
import { patch } from '@/util/fields'

interface SharedList<Entry> {
  entries: readonly Entry[]
  /** What a sheet says in their place: they are coming, could not be had, or there are none. */
  empty: string
  /** Who opens it and finds nothing asks once more: the connection may be back. */
  fill: () => void
}

/**
 * What fields choose from, asked for each time the user comes to the page. What stands in a page that has called this shares its list.
 *
 *   export const useYards = sharedList(() => query_warehouse_address())
 */
export function sharedList<Entry>(ask: () => Promise<{ data: readonly Entry[] | null }>, none = '暂无数据'): () => SharedList<Entry> {
  const shared: InjectionKey<SharedList<Entry>> = Symbol('list')
  return () => {
    const known = inject(shared, null)
    if (known) return known
    const fetch = newestWins(ask, ({ data }) => void patch(list, { entries: data ?? [], empty: none }))
    async function load(): Promise<void> {
      list.empty = '加载中...'
      await fetch().catch((failure) => {
        list.empty = '加载失败，请重新打开'
        throw failure
      })
    }
    const list: SharedList<Entry> = shallowReactive({ entries: [], empty: '', fill: () => void (list.entries.length || load()) })
    provide(shared, list)
    onShow((_, returned) => void ((returned && list.entries.length) || load()))
    return list
  }
}
