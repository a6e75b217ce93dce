// @vitest-environment happy-dom
import { expect, it, vi } from 'vitest'
import { postForm, postOnce, TIME_OUT } from './network'

it('gives a large file the time that a slow connection needs', async () => {
  vi.useFakeTimers()
  vi.stubGlobal('fetch', () => new Promise(() => {}))
  const given = async (bytes: number) => {
    const form = new FormData()
    form.append('attachments', new Blob([new Uint8Array(bytes)]), '磅单.jpg')
    const [start, ended] = [Date.now(), vi.fn()]
    void postForm('/attachment', form, {}).catch(() => ended(Date.now() - start))
    await vi.runAllTimersAsync()
    return ended.mock.lastCall![0]
  }
  expect(await given(0)).toBe(TIME_OUT)
  expect(await given(4_000_000)).toBe(TIME_OUT + 500_000)
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

it.each([
  [location.origin, 'close'],
  // It would have to allow the header first.
  ['https://platform.example.com', undefined],
])('a server at %s is told to end the connection: %s', async (server, told) => {
  const post = vi.fn<typeof fetch>(async () => new Response(''))
  vi.stubGlobal('fetch', post)
  await postOnce(`${server}/platform/api`, '{}')
  expect(post.mock.lastCall![1]!.headers).toEqual({ 'content-type': 'application/json', ...(told && { 'x-connection': told }) })
  vi.unstubAllGlobals()
})
