import { computed, ref, shallowRef, watch, type Ref } from 'vue'
import { newestWins } from './newestWins'

export type EntryValue = string | number | null | undefined

export interface EntrySource<Entry> {
  list?: readonly Entry[] | null
  /** Finds entries by a text, on the server. */
  remote?: (text: string) => Promise<readonly (Entry | string)[] | null | undefined>
  /** Where an entry has its label and its value. */
  format: { label: string; value: string }
  /** For a value that no list holds, such as a stored one. */
  defaultLabel?: string | null
}

/** The entries of a field with a search, and the one that it holds: the page's own list, or what its search finds. */
export function useEntries<Entry extends object>(source: EntrySource<Entry>, value: Ref<EntryValue>) {
  const text = ref('')
  const found = shallowRef<readonly Entry[]>()
  const picked = shallowRef<Entry>()

  const read = (entry: Entry, key: string) => (entry as Record<string, EntryValue>)[key]
  const labelOf = (entry: Entry) => String(read(entry, source.format.label) ?? '')
  const isChosen = (entry: Entry) => read(entry, source.format.value) === value.value

  const entries = computed(() => {
    if (source.remote) return found.value ?? source.list ?? []
    return (source.list ?? []).filter((entry) => labelOf(entry).includes(text.value))
  })

  const isSet = computed(() => value.value === 0 || Boolean(value.value))

  /** A search that leaves the chosen entry out does not take its label away. */
  const label = computed(() => {
    const entry = entries.value.find(isChosen) ?? source.list?.find(isChosen) ?? [picked.value].find((last) => last && isChosen(last))
    return (entry && labelOf(entry)) || source.defaultLabel || ''
  })

  const ask = newestWins(
    async (wanted: string) => source.remote?.(wanted),
    (reply) => {
      const { label, value } = source.format
      found.value = (reply ?? []).map((entry) => (typeof entry === 'string' ? ({ [label]: entry, [value]: entry } as Entry) : entry))
    },
  )

  async function search(wanted: string): Promise<void> {
    text.value = wanted
    if (source.remote) await ask(wanted)
  }

  async function startAfresh(): Promise<void> {
    if (!source.list?.length) return search('')
    text.value = ''
    found.value = undefined
  }

  function choose(entry: Entry | ''): void {
    picked.value = entry || undefined
    value.value = entry && read(entry, source.format.value)
  }

  void startAfresh()
  watch(
    () => source.list,
    () => (found.value = undefined),
  )

  return { text, entries, isSet, label, labelOf, isChosen, search, startAfresh, choose }
}
