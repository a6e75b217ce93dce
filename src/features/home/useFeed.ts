import { reactive } from 'vue'
import { wasLost } from '@/commands/reply'
import { newestWins } from '@/composables/newestWins'

export interface Feed<Row> {
  rows: Row[]
  /** Nothing is known yet: its place is kept. */
  waiting: boolean
  /** The last answer was lost. */
  missed: boolean
  load: () => Promise<void>
}

/** One section's records. They stay until a newer answer has some; no list changes nothing. */
export function useFeed<Row>(ask: () => Promise<Row[] | null | undefined>): Feed<Row> {
  const take = newestWins(ask, (rows) => {
    if (rows) feed.rows = rows
  })
  async function load(): Promise<void> {
    try {
      await take()
      feed.missed = false
    } catch (failure) {
      feed.missed = wasLost(failure)
      throw failure
    } finally {
      feed.waiting = false
    }
  }
  const feed: Feed<Row> = reactive({ rows: [], waiting: true, missed: false, load })
  return feed
}
