import { expect, it, vi } from 'vitest'
import { serverList } from './serverList'

it('says nothing of an earlier question that fails late', async () => {
  let fail = (_: string) => {}
  const ask = vi.fn(async () => ({ data: [] })).mockReturnValueOnce(new Promise((_, reject) => (fail = reject)))
  const list = serverList(ask)
  const earlier = list.load()
  await list.load()
  fail('late')
  await earlier
  expect(list.empty).toBe('暂无数据')
})
