/*
 * Mounts the card in a detached element and taps its button, judging by the text shown and by how
 * often the loader ran.
 */
import { createApp, h, nextTick, shallowRef } from 'vue'
import { expect, test, vi } from 'vitest'
import RecordCard from './RecordCard.vue'
import { fact, type Fact } from '@/util/facts'

test('lines are asked for once, again after a failure, and anew with a new record', async () => {
  const row = shallowRef({ id: 1 })
  const load = vi.fn<(row: { id: number }) => Promise<Fact[][]>>(async ({ id }) => [[fact('品名：', `重废${id}`)]])
  const app = createApp({ render: () => h(RecordCard<{ id: number }>, { title: '', facts: [], row: row.value, loadLines: load }) })
  app.config.errorHandler = () => {}
  const place = document.createElement('div')
  app.mount(place)
  const tap = async () => {
    place.querySelector('button')!.click()
    // `setImmediate` fires after the pending promise callbacks, so the mocked load has settled and
    // Vue has rendered before the next check.
    await new Promise(setImmediate)
  }

  load.mockRejectedValueOnce('服务繁忙')
  await tap()
  expect(place.textContent.trim()).toBe('点此展开数据')
  await tap()
  expect(place.textContent).toContain('重废1')
  await tap()
  await tap()
  expect(place.textContent).toContain('点此收起数据')
  // One failed call and one that succeeded; closing and reopening added none.
  expect(load).toHaveBeenCalledTimes(2)

  row.value = { id: 2 }
  await nextTick()
  expect(place.textContent.trim()).toBe('点此展开数据')
  await tap()
  expect(place.textContent).toContain('重废2')
  app.unmount()
})
