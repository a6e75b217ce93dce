import { expect, test } from 'vitest'
import { effectScope } from 'vue'
import { useRecord } from './useRecord'
import { CommandFailure } from '@/commands/reply'

interface Shop {
  name: string
}

const replies = {
  shop: async (): Promise<{ data: Shop | null | undefined }> => ({ data: { name: '恒澄' } }),
  nothing: async () => ({ data: null }),
  gone: async () => ({ data: undefined }),
  bare: async () => ({ data: {} as Shop }),
  refused: async () => Promise.reject(new CommandFailure('refused', '暂无店铺', { code: 500, mess: '暂无店铺', data: null })),
  forbidden: async () => Promise.reject(new CommandFailure('refused', '无权限', { code: 403, mess: '无权限', data: null })),
  lost: async () => Promise.reject(new CommandFailure('lost', '网络错误')),
}

const settled = () => new Promise<void>((resolve) => setTimeout(resolve))

test.each([
  // What came of each question, and what stands there after the last.
  [['refused'], 'loaded', '', false],
  [['nothing'], 'loaded', '', false],
  [['refused', 'refused'], 'loaded', '', false],
  [['refused', 'shop'], 'loaded', '恒澄', false],
  [['lost'], 'failed', undefined, false],
  [['lost', 'refused'], 'loaded', '', false],
  [['forbidden'], 'failed', undefined, false],
  [['refused', 'lost'], 'loaded', '', true],
  [['shop', 'refused'], 'loaded', '恒澄', true],
  [['shop', 'nothing'], 'loaded', '', false],
] as const)('who may have nothing yet is answered %j: %s, "%s"', async (answers, state, name, isStale) => {
  const rest = [...answers]
  const shop = effectScope().run(() => useRecord(() => replies[rest.shift()!](), undefined, { none: { name: '' } }))!
  await settled()
  while (rest.length) await shop.load()
  expect([shop.state, shop.record?.name, shop.isStale]).toEqual([state, name, isStale])
})

test.each([
  // What has come, what comes right before something is sent, and what stands there then.
  [['shop', 'nothing'], { name: '' }, '恒澄', true],
  [['shop', 'bare'], { name: '' }, '恒澄', true],
  [['shop', 'bare'], undefined, '恒澄', true],
  [['shop', 'nothing'], undefined, '恒澄', true],
  // A list that no longer has it.
  [['shop', 'gone'], undefined, undefined, false],
  [['nothing', 'bare'], { name: '' }, '', false],
  [['bare', 'refused'], { name: '' }, '', false],
] as const)('%j, where who has nothing begins with %j: "%s" goes out, unless it is stale: %s', async (answers, none, name, isStale) => {
  const rest = [...answers]
  const shop = effectScope().run(() => useRecord(() => replies[rest.shift()!](), undefined, { none }))!
  await settled()
  await shop.recheck()
  expect([shop.record?.name, shop.isStale]).toEqual([name, isStale])
})

test('a record that must be there is no empty one when the server says no', async () => {
  const shop = effectScope().run(() => useRecord(replies.refused))!
  await settled()
  expect([shop.state, shop.record]).toEqual(['failed', undefined])
})

test('of what the address does not name, nothing begins either', async () => {
  const shop = effectScope().run(() => useRecord(0, undefined, { none: { name: '' } }))!
  await settled()
  expect([shop.state, shop.record]).toEqual(['missing', undefined])
})
