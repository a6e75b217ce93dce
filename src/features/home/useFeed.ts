import { reactive } from 'vue'
import { newestWins } from '@/composables/newestWins'

export interface Feed<Row> {
  rows: Row[]
  /** Nothing is known yet: its place is kept. */
  waiting: boolean
  load: () => Promise<void>
}

/** One section's records. They stay until a newer answer has some; no list changes nothing. */
export function useFeed<Row>(ask: () => Promise<Row[] | null | undefined>): Feed<Row> {
  const take = newestWins(ask, (rows) => {
    if (rows) feed.rows = rows
  })
  const load = () => take().finally(() => (feed.waiting = false))
  const feed: Feed<Row> = reactive({ rows: [], waiting: true, load })
  return feed
}
