import { computed, ref, shallowRef, watch, type Ref } from 'vue'
import { newestWins } from './newestWins'

export type EntryValue = string | number | null | undefined

/** One value, or a list where several can be chosen. */
export type ChosenValue = EntryValue | readonly EntryValue[]

const isList = (value: ChosenValue): value is readonly EntryValue[] => Array.isArray(value)

export interface EntrySource<Entry> {
  list?: readonly Entry[] | null
  /** Finds entries by a text, on the server. */
  remote?: (text: string) => Promise<readonly (Entry | string)[] | null | undefined>
  /** Where an entry has its label and its value. */
  format: { label: string; value: string }
  /** For a value that no list holds, such as a stored one. */
  defaultLabel?: string | null
}

/** The entries of a field with a search, and what it holds of them: the page's own list, or what its search finds. */
export function useEntries<Entry extends object>(source: EntrySource<Entry>, value: Ref<ChosenValue>) {
  const text = ref('')
  const found = shallowRef<readonly Entry[]>()
  const picked = shallowRef<Entry>()
  /** Searches that the server has not answered yet. */
  const pending = ref(0)

  const read = (entry: Entry, key: string) => (entry as Record<string, EntryValue>)[key]
  const labelOf = (entry: Entry) => String(read(entry, source.format.label) ?? '')
  const valueOf = (entry: Entry) => read(entry, source.format.value)
  const values = computed((): readonly EntryValue[] => (isList(value.value) ? value.value : [value.value]))
  const isChosen = (entry: Entry) => values.value.includes(valueOf(entry))

  const entries = computed(() => {
    if (source.remote) return found.value ?? source.list ?? []
    return (source.list ?? []).filter((entry) => labelOf(entry).includes(text.value))
  })

  const isSet = computed(() => values.value.some((one) => one === 0 || Boolean(one)))

  /** A search that leaves the chosen entry out does not take its label away. */
  const label = computed(() => {
    const [first, ...others] = values.value
    const known = [...entries.value, ...(source.list ?? []), ...(picked.value ? [picked.value] : [])]
    const entry = known.find((one) => valueOf(one) === first)
    const text = (entry && labelOf(entry)) || source.defaultLabel || ''
    return others.length ? `${text}+${others.length}` : text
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
    if (!source.remote) return
    pending.value += 1
    await ask(wanted).finally(() => (pending.value -= 1))
  }

  /** The first entries, where the page has none and no search has brought some. */
  const begin = (): void => void (source.list?.length || found.value || pending.value || search(''))

  /** Only the page's own entries, until the user searches. */
  function startAfresh(): void {
    text.value = ''
    found.value = undefined
  }

  /** Of several, a second tap takes an entry back. */
  function choose(entry: Entry | ''): void {
    picked.value = entry || undefined
    if (!isList(value.value)) value.value = entry && valueOf(entry)
    else if (!entry) value.value = []
    else if (isChosen(entry)) value.value = value.value.filter((one) => one !== valueOf(entry))
    else value.value = [...value.value, valueOf(entry)]
  }

  watch(
    () => source.list,
    () => (found.value = undefined),
  )

  return { text, entries, pending, isSet, label, labelOf, isChosen, search, begin, startAfresh, choose }
}
