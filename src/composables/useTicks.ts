import { computed, ref, watch } from 'vue'
import type { RecordList } from './useRecords'

/** What is ticked in a list, to be dealt with together. Rows that come anew are not, unless their ticks are to stay. */
export function useTicks<Row extends { id: number }>(list: RecordList<Row>, { stay = false } = {}) {
  const ids = ref(new Set<number>())
  const ticked = computed(() => list.rows.filter(({ id }) => ids.value.has(id)))
  const isTicked = ({ id }: Row) => ids.value.has(id)
  const tick = (row: Row) => void (isTicked(row) ? ids.value.delete(row.id) : ids.value.add(row.id))
  let stays = stay
  watch(
    () => list.loading,
    (loading) => loading && loading !== 'more' && !stays && ids.value.clear(),
  )

  /** After what was done with them: where that failed, it can be tried again. */
  async function reload(): Promise<void> {
    stays = true
    await list.load('refresh')
    stays = stay
  }

  return { ids, ticked, isTicked, tick, reload }
}
