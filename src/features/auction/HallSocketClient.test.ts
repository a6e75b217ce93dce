// @vitest-environment happy-dom
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { HallSocketClient } from './HallSocketClient'

/**
 * Stands in for the browser's WebSocket and lets a test play the hall's part. It keeps one
 * listener per event type, so a second one for the same type would replace the first. It has no
 * `readyState`, so `hangUp` closes it at once, even before it has opened.
 */
class Line {
  listeners: Record<string, (event?: { data: string }) => void> = {}
  sent: string[] = []
  isClosed = false
  constructor(readonly address: string) {
    lines.push(this)
  }
  addEventListener = (type: string, listener: () => void) => void (this.listeners[type] = listener)
  send = (text: string) => void this.sent.push(text)
  close = () => void (this.isClosed = true)
  open = () => this.listeners.open!()
  say = (data: string) => this.listeners.message!({ data })
  fail = () => this.listeners.close!()
}

/**
 * Each socket made in the running test, oldest first. The last is the one the client listens to,
 * unless the client is between two attempts.
 */
let lines: Line[] = []
const page = { open: vi.fn(), message: vi.fn(), lost: vi.fn() }

function start() {
  const line = HallSocketClient('JP1', page)
  line.connect()
  // Otherwise the client's `offline` listener would stay on the window, and the event of a later
  // test would stir it.
  onTestFinished(line.close)
  return line
}

beforeEach(() => {
  lines = []
  vi.clearAllMocks()
  vi.stubGlobal('WebSocket', Line)
  vi.useFakeTimers()
  return () => vi.useRealTimers()
})

test('every line has an address of its own, which begins with the session', () => {
  start()
  start()
  // The third group begins with 4 and the fourth with 8, 9, a or b, as the masks in `randomUuid`
  // make them: a ninth byte of ff becomes bf.
  const uuid = /^ws:.+\/platform\/api\/auction\/hall\?userId=JP1-([0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12})$/
  const [one, other] = lines.map(({ address }) => uuid.exec(address)?.[1])
  expect(one).toBeTruthy()
  expect(other).toBeTruthy()
  expect(one).not.toBe(other)
})

test('asks for a sign of life after ten seconds, and hangs up after seventeen', () => {
  start()
  const [line] = lines
  line!.open()
  for (const round of [1, 2, 3]) {
    vi.advanceTimersByTime(10_000)
    expect(line!.sent).toHaveLength(round)
    // One millisecond short of seventeen seconds. The pong then sets both timers anew, so each
    // round sends just one ping.
    vi.advanceTimersByTime(6999)
    line!.say('pong')
  }
  line!.say('{}')
  expect(page.message.mock.calls).toEqual([['{}']])
  vi.advanceTimersByTime(16_999)
  expect(page.lost).not.toHaveBeenCalled()
  vi.advanceTimersByTime(1)
  expect(page.lost).toHaveBeenCalledOnce()
  expect(line!.isClosed).toBe(true)
})

test('says so when a line is slow to open, and when the phone has lost its network', () => {
  start()
  const [line] = lines
  vi.advanceTimersByTime(3000)
  expect(page.lost).toHaveBeenCalledOnce()
  line!.open()
  expect(page.open).toHaveBeenCalledOnce()
  vi.advanceTimersByTime(9999)
  expect(page.lost).toHaveBeenCalledOnce()
  dispatchEvent(new Event('offline'))
  expect(page.lost).toHaveBeenCalledTimes(2)
  expect(line!.isClosed).toBe(true)
})

test('a line that has closed opens anew, after a longer and longer pause, until the hall speaks', () => {
  start()
  // For each pause, counts the new lines one millisecond before its end and at its end. [0, 1]
  // means not too early and not too late.
  const attempts = (pauses: number[]) =>
    pauses.map((pause) => {
      const { length } = lines
      lines.at(-1)!.fail()
      vi.advanceTimersByTime(pause - 1)
      const before = lines.length - length
      vi.advanceTimersByTime(1)
      return [before, lines.length - length]
    })
  // 500 doubled with each failure; the seventh would be 32,000 and is cut to 30,000.
  const pauses = [500, 1000, 2000, 4000, 8000, 16_000, 30_000, 30_000]
  expect(attempts(pauses)).toEqual(pauses.map(() => [0, 1]))
  expect(page.lost).toHaveBeenCalledTimes(pauses.length)
  // A hall that takes lines and drops them is left in peace.
  lines.at(-1)!.open()
  // Opening alone doesn't set the count of failures back, only a message does.
  expect(attempts([30_000])).toEqual([[0, 1]])
  lines.at(-1)!.open()
  lines.at(-1)!.say('pong')
  expect(attempts([500])).toEqual([[0, 1]])
})

test('nothing happens after it was closed', () => {
  // Closed while a new attempt is planned, and twice while a ping is.
  for (const stir of [(line: Line) => line.fail(), (line: Line) => line.open(), (line: Line) => line.say('{}')]) {
    const client = start()
    const line = lines.at(-1)!
    stir(line)
    client.close()
    page.lost.mockClear()
    const { length } = lines
    vi.advanceTimersByTime(60_000)
    expect(line).toMatchObject({ sent: [], isClosed: true })
    expect(lines).toHaveLength(length)
  }
  expect(page.lost).not.toHaveBeenCalled()
})
