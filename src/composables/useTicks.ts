import { computed, ref, watch } from 'vue'
import type { RecordList } from './useRecords'

/**
 * What is ticked in a list, to be dealt with together. It stays when the same rows come again; those that the user asked for
 * anew are not ticked, unless their ticks are to `stay`.
 */
export function useTicks<Row extends { id: number }>(list: RecordList<Row>, { stay = false } = {}) {
  const ids = ref(new Set<number>())
  const ticked = computed(() => list.rows.filter(({ id }) => ids.value.has(id)))
  const isTicked = ({ id }: Row) => ids.value.has(id)
  const tick = (row: Row) => void (isTicked(row) ? ids.value.delete(row.id) : ids.value.add(row.id))
  const clear = () => ids.value.clear()
  watch(
    () => list.loading === 'search' || list.loading === 'down' || !list.pageNo,
    (isOther) => isOther && !stay && clear(),
  )

  return { ids, ticked, isTicked, tick, clear }
}
