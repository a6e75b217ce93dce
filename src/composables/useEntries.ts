import { computed, ref, shallowRef, watch, type Ref } from 'vue'
import { serverList, type ServerList } from './serverList'
import { patch } from '@/util/fields'

export type EntryValue = string | number | null | undefined

/** One value, or a list where several can be chosen. */
export type ChosenValue = EntryValue | readonly EntryValue[]

const isList = (value: ChosenValue): value is readonly EntryValue[] => Array.isArray(value)

export interface EntrySource<Entry> {
  list?: readonly Entry[]
  from?: ServerList<Entry>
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
  const picked = shallowRef<Entry>()
  const list = computed(() => source.from?.entries ?? source.list ?? [])

  /** What the server finds by the text; the page's own list, until the user searches. */
  const found = serverList(async () => {
    const { label, value } = source.format
    const reply = (await source.remote!(text.value)) ?? []
    return { data: reply.map((entry) => (typeof entry === 'string' ? ({ [label]: entry, [value]: entry } as Entry) : entry)) }
  })
  watch(list, (entries) => (found.entries = entries), { immediate: true })

  const read = (entry: Entry, key: string) => (entry as Record<string, EntryValue>)[key]
  const labelOf = (entry: Entry) => String(read(entry, source.format.label) ?? '')
  const valueOf = (entry: Entry) => read(entry, source.format.value)
  const values = computed((): readonly EntryValue[] => (isList(value.value) ? value.value : [value.value]))
  const isChosen = (entry: Entry) => values.value.includes(valueOf(entry))

  const entries = computed(() => (source.remote ? found.entries : list.value.filter((entry) => labelOf(entry).includes(text.value))))
  const empty = computed(() => (source.remote ? found : source.from)?.empty)

  const isSet = computed(() => values.value.some((one) => one === 0 || Boolean(one)))

  /** A search that leaves the chosen entry out does not take its label away. */
  const label = computed(() => {
    const [first, ...others] = values.value
    const known = [...entries.value, ...list.value, ...(picked.value ? [picked.value] : [])]
    const entry = known.find((one) => valueOf(one) === first)
    const text = (entry && labelOf(entry)) || source.defaultLabel || ''
    return others.length ? `${text}+${others.length}` : text
  })

  async function search(wanted: string): Promise<void> {
    text.value = wanted
    if (source.remote) await found.load()
  }

  /** The first entries, where there are none. */
  const begin = (): void => void (source.remote && found.fill())

  function startAfresh(): void {
    text.value = ''
    patch(found, { entries: list.value, empty: '' })
  }

  /** Of several, a second tap takes an entry back. */
  function choose(entry: Entry | ''): void {
    picked.value = entry || undefined
    if (!isList(value.value)) value.value = entry && valueOf(entry)
    else if (!entry) value.value = []
    else if (isChosen(entry)) value.value = value.value.filter((one) => one !== valueOf(entry))
    else value.value = [...value.value, valueOf(entry)]
  }

  return { text, entries, empty, isSet, label, labelOf, isChosen, search, begin, startAfresh, choose }
}
