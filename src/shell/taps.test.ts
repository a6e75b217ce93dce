// @vitest-environment happy-dom
import { afterAll, beforeAll, expect, test, vi } from 'vitest'
import { bindTaps } from './taps'

// One clock for all: a tap is compared with the last one.
beforeAll(() => {
  vi.useFakeTimers({ toFake: ['performance'] })
  bindTaps()
})
afterAll(() => void vi.useRealTimers())

interface Taps {
  first?: string
  other: string
  after: number
  clientY?: number
  pointerType?: string
  /** As a mouse counts them. */
  detail?: number
}

test.each<[string, Taps, number]>([
  ['a double tap on one control reaches it twice', { other: '.one i', after: 150 }, 1],
  ['a double tap sends once', { first: '.van-button', other: '.van-button', after: 150 }, 0],
  ['a double tap does not take back what it did', { first: '.follow', other: '.follow', after: 150 }, 0],
  ['a day is the first and the last one of a range', { first: '.day', other: '.day', after: 150 }, 1],
  ['a double tap does nothing on what has come under the finger', { other: '.other', after: 150 }, 0],
  ['who taps again has read it', { other: '.other', after: 600 }, 1],
  ['two fingers tap two controls', { other: '.other', after: 150, clientY: 200 }, 1],
  ['a mouse points', { other: '.other', after: 150, pointerType: 'mouse' }, 1],
  ['a double click does nothing on what has come under the mouse', { other: '.other', after: 150, pointerType: 'mouse', detail: 2 }, 0],
])('%s', (_, { first = '.one', other, after, ...second }, taps) => {
  document.body.innerHTML =
    '<button class="one"><i></i></button><button class="other"></button><button class="van-button"></button><button class="follow"></button><p class="day"></p>'
  const tap = (name: string, how = {}) => {
    const event = new PointerEvent('click', { bubbles: true, cancelable: true, clientX: 100, clientY: 700, detail: 1, ...how })
    Object.defineProperty(event, 'timeStamp', { value: performance.now() })
    document.querySelector(name)!.dispatchEvent(event)
  }
  vi.advanceTimersByTime(5000)
  tap(first)
  for (const said of document.querySelectorAll('.follow, .day')) said.textContent = '已选'
  const heard = vi.fn()
  document.querySelector(other)!.addEventListener('click', heard)
  vi.advanceTimersByTime(after)
  tap(other, second)
  expect(heard).toHaveBeenCalledTimes(taps)
})
