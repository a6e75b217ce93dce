import { reactive, ref, type Ref } from 'vue'
import { newestWins } from './newestWins'
import { forbiddenWords, type CommandReply } from '@/commands/reply'
import { toast } from '@/shell/feedback'
import { patch } from '@/util/fields'

export interface LoadedRecord<Record> {
  /** Absent until it has come: nothing can be sent about it before. */
  record: Record | undefined
  /** After a later load that failed, the record is still the one that came before. */
  state: 'loading' | 'loaded' | 'missing' | 'failed'
  /** Why the user may not see it. */
  forbidden: string
  /** A later load failed: things may have changed since. */
  isStale: boolean
  load: () => Promise<void>
}

/** Where a reply brings nothing, the user reads why. */
export async function told<Data>(reply: Promise<CommandReply<Data>>): Promise<CommandReply<Data>> {
  const { data, mess } = await reply
  if (!data) toast(mess)
  return reply
}

/** A record with what is told of it elsewhere, and is read with it: without the first there is none. */
export async function both<Data, Other>(
  reply: Promise<{ data: Data }>,
  other: Promise<{ data: Other }>,
): Promise<{ data: readonly [NonNullable<Data>, Other] | null }> {
  const [{ data }, { data: more }] = await Promise.all([reply, other])
  return { data: data ? [data, more] : null }
}

/**
 * The record that a page is about, asked for at once and each time `load` is called. `read` makes of the reply what the page
 * works with: a form to fill, rows to show; undefined where nothing is left of it. Without a question, as when the address
 * names no record, it is missing. `<RecordView>` shows it. What the page before has handed over, `known`, is asked for only
 * when `load` is called.
 */
export function useRecord<Data, Record = NonNullable<Data>>(
  ask: (() => Promise<{ data: Data }>) | '' | 0 | false | null | undefined,
  read?: (data: NonNullable<Data>) => Record | undefined,
  known?: Record,
): LoadedRecord<Record> {
  const record = ref(known) as Ref<Record | undefined>
  const fetch = newestWins(async () => (ask ? (await ask()).data : undefined), take)

  function take(data: Data | undefined): void {
    record.value = data === null || data === undefined ? undefined : read ? read(data) : (data as unknown as Record)
    loaded.state = record.value === undefined ? 'missing' : 'loaded'
    loaded.isStale = false
    loaded.forbidden = ''
  }

  async function load(): Promise<void> {
    if (record.value === undefined) loaded.state = 'loading'
    try {
      await fetch()
    } catch (failure) {
      if (record.value === undefined) patch(loaded, { state: 'failed', forbidden: forbiddenWords(failure) })
      else loaded.isStale = true
      // The client has told the user what went wrong; a bug must be seen.
      if (failure instanceof Error) throw failure
    }
  }

  const loaded = reactive({
    record,
    state: known === undefined ? 'loading' : 'loaded',
    forbidden: '',
    isStale: false,
    load,
  }) as LoadedRecord<Record>
  if (known === undefined) void load()
  return loaded
}
