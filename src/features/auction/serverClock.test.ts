/*
 * Plays replies that take unequal times there and back, and checks that a clock set by several of
 * them stays close to the server's time.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { createServerClock } from './serverClock'

beforeEach(() => {
  // Only performance is faked, as the clock reads nothing else. The function returned below is run
  // as the cleanup after each test.
  vi.useFakeTimers({ toFake: ['performance'] })
  return () => vi.useRealTimers()
})

test('a slow reply moves no countdown that quick ones have set', () => {
  const clock = createServerClock()
  const begun = performance.now()
  const serverTime = () => 1_000_000 + performance.now() - begun
  const ask = (there: number, back: number) => {
    const asked = performance.now()
    vi.advanceTimersByTime(there)
    const time = serverTime()
    vi.advanceTimersByTime(back)
    clock.set(time, asked)
  }
  const error = () => clock.now() - serverTime()
  // Written at 90 and read at 100, this reply bounds the lead between 999,990 and 1,000,090. The
  // clock takes the middle, 1,000,040, which is 40 too much.
  ask(90, 10)
  expect(error()).toBe(40)
  // The slow way back lowers the upper bound to 1,000,020, so the error shrinks to 20. The slow
  // way there, next, has bounds that already hold this value and changes nothing.
  ask(20, 6000)
  ask(6000, 20)
  expect(Math.abs(error())).toBeLessThan(50)
})
