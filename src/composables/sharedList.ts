import { effectScope, inject, watch } from 'vue'
import { serverList, type AskForList, type ServerList } from './serverList'
import { currentPage } from '@/shell/page'
import { alivePages, topPage, type OpenPage } from '@/shell/stack'

/**
 * What fields choose from, asked for each time the user comes to the page. All that stands in the page shares its list.
 *
 *   export const useYards = sharedList(() => query_warehouse_address())
 */
export function sharedList<Entry>(ask: AskForList<Entry>, none?: string): () => ServerList<Entry> {
  const lists = new WeakMap<OpenPage, ServerList<Entry>>()

  function begin(page: OpenPage): ServerList<Entry> {
    const list = serverList(ask, none)
    lists.set(page, list)
    // As long as the page is open, whichever of its fields asked first.
    const scope = effectScope(true)
    const follow = () => (alivePages.includes(page) ? page === topPage.value && void list.load() : scope.stop())
    scope.run(() => watch(topPage, follow, { immediate: true }))
    return list
  }

  return () => {
    const page = inject(currentPage)!
    return lists.get(page) ?? begin(page)
  }
}
