import { expect, onTestFinished, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { useFirstReply } from './useFirstReply'

test('however long a line has been dead, a question goes out within 16 seconds after it is back', async () => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const ask = vi.fn(() => new Promise<string>(() => {}))
  const reply = effectScope().run(useFirstReply)!(ask)
  vi.advanceTimersByTime(60_000)
  ask.mockResolvedValue('leads')
  const asked = ask.mock.calls.length
  vi.advanceTimersByTime(16_000)
  expect(ask).toHaveBeenCalledTimes(asked + 1)
  expect(await reply).toBe('leads')
})

test('whoever has left asks nothing more', () => {
  const page = effectScope()
  const firstReply = page.run(useFirstReply)!
  page.stop()
  const ask = vi.fn(() => new Promise<string>(() => {}))
  void firstReply(ask)
  expect(ask).not.toHaveBeenCalled()
})
