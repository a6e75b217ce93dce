import { reactive, ref, type Ref } from 'vue'

export interface Feed<Row> {
  rows: Row[]
  /** Nothing is known yet: its place is kept. */
  waiting: boolean
  load: () => Promise<void>
}

/** One section's records. They stay until a newer answer has some; no list changes nothing. */
export function useFeed<Row>(ask: () => Promise<Row[] | null | undefined>): Feed<Row> {
  const rows = ref([]) as Ref<Row[]>
  let newest = 0

  async function load(): Promise<void> {
    const question = ++newest
    try {
      const answer = await ask()
      if (question === newest && answer) rows.value = answer
    } finally {
      if (question === newest) feed.waiting = false
    }
  }

  const feed = reactive({ rows, waiting: true, load }) as Feed<Row>
  return feed
}
