import { shallowReactive } from 'vue'
import { newestWins } from './newestWins'
import { mayMeanNone } from '@/commands/reply'
import { patch } from '@/util/fields'

/** What the server offers to choose from. A field takes it whole: `:from="trucks"`. */
export interface ServerList<Entry> {
  entries: readonly Entry[]
  /** What a sheet says in their place: they are coming, could not be had, or there are none. */
  empty: string
  /** Who opens it and finds nothing asks once more: the connection may be back. */
  fill: () => void
}

interface OwnList<Entry> extends ServerList<Entry> {
  /** Asks anew, and keeps what is there until the reply comes. */
  load: () => Promise<void>
}

export type AskForList<Entry> = () => Promise<{ data: readonly Entry[] | null }>

export function serverList<Entry>(ask: AskForList<Entry>, none = '暂无数据'): OwnList<Entry> {
  const fetch = newestWins(
    ask,
    ({ data }) => void patch(list, { entries: data ?? [], empty: none }),
    (failure) => (list.empty = mayMeanNone(failure) ? none : '加载失败，请重新打开'),
  )
  function load(): Promise<void> {
    list.empty = '加载中...'
    return fetch()
  }
  const list: OwnList<Entry> = shallowReactive({ entries: [], empty: '', load, fill: () => void (list.entries.length || load()) })
  return list
}
