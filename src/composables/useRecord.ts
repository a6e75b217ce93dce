import { reactive, ref, type Ref } from 'vue'
import { newestWins } from './newestWins'
import { isBare } from '@/commands/declared'
import { forbiddenWords, mayMeanNone, wasRefused, type CommandReply } from '@/commands/reply'
import { currentToast, toast } from '@/shell/feedback'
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
  /** The server tells of none: it is what the page begins with. */
  isNone: boolean
  load: () => Promise<void>
  /**
   * The same right before something is sent about it. An answer without data, or one that tells nothing of it, stops the sending, and
   * the record stays. What a list no longer has is undefined, and gone.
   */
  recheck: () => Promise<void>
}

type Question<Data> = (() => Promise<{ data: Data }>) | '' | 0 | false | null | undefined

interface RecordOptions<Record> {
  /** What the page before has handed over: it is asked for only when `load` is called. */
  known?: Record
  /**
   * What the page begins with for who has nothing stored yet: there the server may say no, or answer without data. Once a record
   * has come, a no tells nothing of it, while an answer without data takes its place; right before a form is sent, either stops that.
   */
  none?: NoInfer<Record>
  /** The right to see it comes with what is begun here: who lacks that is new, too. */
  givesRight?: boolean
}

/** Where a reply brings nothing, the user reads why. */
export async function told<Data>(reply: Promise<CommandReply<Data>>): Promise<CommandReply<Data>> {
  const { data, mess } = await reply
  if (!data) toast(mess)
  return reply
}

/** Ends the steps where an answer has no data, though there was a record: it says as little as a lost one, unless it says why. */
export function untold(): never {
  if (!currentToast.value) toast('系统异常！')
  throw 'untold'
}

/** A record with what is told of it elsewhere, and is read with it: without the first there is none. */
export async function both<Data, Other>(
  reply: Promise<{ data: Data }>,
  other: Promise<{ data: Other }>,
): Promise<{ data: readonly [NonNullable<Data>, Other] | null }> {
  const [{ data }, { data: more }] = await Promise.all([reply, other])
  return { data: data ? [data, more] : null }
}

/** What is sent about a record goes by the id that it was asked for by, whether or not the reply repeats it. */
export const askedBy =
  (id = 0) =>
  <Data extends object>(data: Data) => ({ ...data, id })

/** A record of which nothing may be told: then it is an empty one. */
export async function orEmpty<Data>(reply: Promise<{ data: Data | null }>): Promise<{ data: Partial<Data> }> {
  return { data: (await reply).data ?? {} }
}

/**
 * The record that a page is about, asked for at once and each time `load` is called. `read` makes of the reply what the page
 * works with: a form to fill, rows to show; undefined where nothing is left of it, as without its lines. Without a question, as
 * when the address names no record, it is missing. `<RecordView>` shows it.
 */
export function useRecord<Data, Record>(
  ask: Question<Data>,
  read: (data: NonNullable<Data>) => Record | undefined,
  options?: RecordOptions<Record>,
): LoadedRecord<Record>
export function useRecord<Data, Record = NonNullable<Data>>(
  ask: Question<Data>,
  read?: undefined,
  options?: RecordOptions<Record>,
): LoadedRecord<Record>
export function useRecord<Data, Record>(
  ask: Question<Data>,
  read?: (data: NonNullable<Data>) => Record | undefined,
  { known, none, givesRight }: RecordOptions<Record> = {},
): LoadedRecord<Record> {
  const record = ref(known) as Ref<Record | undefined>
  let hasCome = known !== undefined
  const fetch = newestWins<[sends: boolean], Data | undefined>(async () => (ask ? (await ask().catch(noneYet)).data : undefined), take)

  function noneYet(failure: unknown): { data: undefined } {
    if (none === undefined || hasCome || !(givesRight ? wasRefused : mayMeanNone)(failure)) throw failure
    return { data: undefined }
  }

  function take(data: Data | undefined, sends: boolean): void {
    const stored = data === null || data === undefined ? undefined : read ? read(data) : (data as unknown as Record)
    const isNone = stored === undefined || isBare(data)
    // A list that no longer has it, or a reply that leaves nothing of it, does tell.
    const isGone = data !== null && stored === undefined && none === undefined
    if (sends && hasCome && isNone && !isGone) untold()
    hasCome ||= !isNone
    record.value = isNone && ask && none !== undefined ? none : stored
    loaded.state = record.value === undefined ? 'missing' : 'loaded'
    loaded.isStale = false
    loaded.isNone = isNone
    loaded.forbidden = ''
  }

  async function load(sends = false): Promise<void> {
    if (record.value === undefined) loaded.state = 'loading'
    try {
      await fetch(sends)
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
    isNone: false,
    load: () => load(),
    recheck: () => load(true),
  }) as LoadedRecord<Record>
  if (known === undefined) void load()
  return loaded
}
