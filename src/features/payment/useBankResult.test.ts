// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { effectScope } from 'vue'
import { useBankResult, type Rhythm } from './useBankResult'
import { storage } from '@/platform/storage'

const bank = vi.hoisted(() => ({ asked: [] as number[], answers: [] as (number | null)[] }))
vi.mock('@/commands/payment', () => ({
  get_payment_flow_result: async () => {
    bank.asked.push(Date.now())
    const status = bank.answers.shift()
    if (!status) throw '服务繁忙'
    return { data: { status } }
  },
}))

storage.set('token', 'of who pays')

/** How long after the instruction the bank is asked, in seconds, and what comes of it. */
test.each<[does: string, rhythm: Rhythm, answers: (number | null)[], asked: number[], status?: number]>([
  ['asks until it is done', {}, [1, 1, 2], [5, 10, 15], 2],
  ['may begin at once', { firstPoll: 0 }, [1, 3], [0, 5], 3],
  ['ends with a status that says nothing', {}, [7, 2], [5]],
  ['ends with a question that failed', { pollsOn: 'otherStatus' }, [7, null, 2], [5, 10]],
  ['goes on whatever happens', { firstPoll: 10_000, nextPoll: 10_000, pollsOn: 'always' }, [7, null, 2], [10, 20, 30], 2],
])('a page %s', async (_, rhythm, answers, asked, status) => {
  vi.useFakeTimers({ now: 0 })
  Object.assign(bank, { asked: [], answers: [...answers] })
  const ended = vi.fn()
  const scope = effectScope()
  void scope.run(() => useBankResult(rhythm))!(1).then((result) => ended(result?.status))
  await vi.advanceTimersByTimeAsync(60_000)
  expect(bank.asked.map((time) => time / 1000)).toEqual(asked)
  expect(ended).toHaveBeenCalledExactlyOnceWith(status)
  scope.stop()
  vi.useRealTimers()
})

test('nobody asks for a page that has been left, or for an instruction that has been replaced', async () => {
  vi.useFakeTimers({ now: 0 })
  Object.assign(bank, { asked: [], answers: [1, 1, 1, 1] })
  const scope = effectScope()
  const follow = scope.run(() => useBankResult())!
  void follow(1)
  void follow(2)
  await vi.advanceTimersByTimeAsync(11_000)
  expect(bank.asked).toEqual([5000, 10_000])
  scope.stop()
  await vi.advanceTimersByTimeAsync(60_000)
  expect(bank.asked).toHaveLength(2)
  vi.useRealTimers()
})
