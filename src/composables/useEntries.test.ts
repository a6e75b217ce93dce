import { nextTick, ref } from 'vue'
import { expect, it, vi } from 'vitest'
import { useEntries, type ChosenValue, type EntryValue } from './useEntries'

const format = { label: 'label', value: 'value' }
const breeds = ['重废', '中废', '钢板料', '钢筋切头'].map((label, value) => ({ label, value }))

it('filters its own list and keeps the label of what is chosen', () => {
  const value = ref<EntryValue>(0)
  const field = useEntries({ list: breeds, format }, value)
  expect([field.isSet.value, field.label.value]).toEqual([true, '重废'])

  void field.search('钢')
  expect(field.entries.value.map(field.labelOf)).toEqual(['钢板料', '钢筋切头'])
  expect(field.label.value).toBe('重废')

  field.choose('')
  expect([value.value, field.isSet.value]).toEqual(['', false])
})

it('holds several where its value is a list', () => {
  const value = ref<ChosenValue>([1, 3])
  const field = useEntries({ list: breeds, format }, value)
  expect(field.label.value).toBe('中废+1')
  field.choose(breeds[1]!)
  field.choose(breeds[0]!)
  expect([value.value, field.label.value]).toEqual([[3, 0], '钢筋切头+1'])
  field.choose('')
  expect([value.value, field.isSet.value]).toEqual([[], false])
})

it('shows the given label for a value that no list holds', () => {
  expect(useEntries({ list: breeds, format, defaultLabel: '停用品名' }, ref<EntryValue>('0')).label.value).toBe('停用品名')
})

it('searches on the server, where the newest question wins', async () => {
  const replies: ((names: string[] | null) => void)[] = []
  const remote = vi.fn((_: string) => new Promise<string[] | null>((resolve) => replies.push(resolve)))
  const value = ref<EntryValue>('')
  const field = useEntries<{ name: string }>({ remote, format: { label: 'name', value: 'name' } }, value)
  field.begin()
  expect(remote).toHaveBeenLastCalledWith('')

  const searches = [field.search('常'), field.search('常州')]
  replies[2]?.(['常州瑞丰'])
  replies[1]?.(['常熟宏达', '常州瑞丰'])
  await Promise.all(searches)
  expect(field.entries.value).toEqual([{ name: '常州瑞丰' }])

  field.choose(field.entries.value[0]!)
  const next = field.search('苏州')
  replies[3]?.(null)
  await next
  await nextTick()
  expect(field.entries.value).toEqual([])
  expect([value.value, field.label.value]).toEqual(['常州瑞丰', '常州瑞丰'])

  field.startAfresh()
  expect([field.text.value, field.entries.value]).toEqual(['', []])
  expect(remote).toHaveBeenCalledTimes(4)
})
