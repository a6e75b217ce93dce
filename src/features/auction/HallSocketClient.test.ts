// @vitest-environment happy-dom
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'
import { HallSocketClient } from './HallSocketClient'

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
  /** A browser tells of a failure by both. */
  fail() {
    this.listeners.error!()
    this.listeners.close!()
  }
}

let lines: Line[] = []
const page = { open: vi.fn(), message: vi.fn(), lost: vi.fn() }

function start() {
  const client = new HallSocketClient('JP1', page)
  client.connect()
  onTestFinished(() => client.close())
  return client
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
  vi.advanceTimersByTime(60_000)
  expect(lines).toHaveLength(1)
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

test('a line that fails is tried once more, and earns another attempt by opening', () => {
  start()
  lines[0]!.fail()
  vi.advanceTimersByTime(499)
  expect(lines).toHaveLength(1)
  vi.advanceTimersByTime(1)
  expect(lines).toHaveLength(2)
  lines[1]!.open()
  lines[1]!.fail()
  vi.advanceTimersByTime(500)
  expect(page.lost).not.toHaveBeenCalled()
  lines[2]!.fail()
  vi.advanceTimersByTime(60_000)
  expect(lines).toHaveLength(3)
  expect(page.lost).toHaveBeenCalledOnce()
})

test('nothing happens after it was closed', () => {
  for (const stir of [(line: Line) => line.fail(), (line: Line) => line.open(), (line: Line) => line.say('{}')]) {
    const client = start()
    const line = lines.at(-1)!
    stir(line)
    client.close()
    const { length } = lines
    vi.advanceTimersByTime(60_000)
    expect(line).toMatchObject({ sent: [], isClosed: true })
    expect(lines).toHaveLength(length)
  }
  expect(page.lost).not.toHaveBeenCalled()
})
