import { inject, provide, shallowReactive, type InjectionKey } from 'vue'
import { onShow } from '@/shell/page'

export interface SharedList<Entry> {
  entries: readonly Entry[]
  /** Who opens it and finds nothing asks once more: the connection may be back. */
  fill: () => void
}

/**
 * What fields choose from, asked for each time the page shows. What stands in a page that has called this shares its list.
 *
 *   export const useYards = sharedList(() => query_warehouse_address())
 */
export function sharedList<Entry>(ask: () => Promise<{ data: readonly Entry[] | null }>): () => SharedList<Entry> {
  const shared: InjectionKey<SharedList<Entry>> = Symbol('list')
  return () => {
    const known = inject(shared, null)
    if (known) return known
    const load = async () => void (list.entries = (await ask()).data ?? [])
    const list: SharedList<Entry> = shallowReactive({ entries: [], fill: () => void (list.entries.length || load()) })
    provide(shared, list)
    onShow(load)
    return list
  }
}
