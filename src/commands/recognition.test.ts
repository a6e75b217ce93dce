// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { readCardFront } from './recognition'

/**
 * For `undefined`, `JSON.stringify` drops the key, so the body is just `{"code":200}` and
 * `reply.data ?? {}` gives the empty object that the second row expects.
 */
let data: object | undefined
vi.mock('@/platform/network', () => ({ postForm: async () => ({ status: 200, body: JSON.stringify({ code: 200, data }) }) }))

localStorage.setItem('token', 'T')

test.each([
  [{ name: '罗永强', idCardNo: null, address: null }, { name: '罗永强' }],
  [undefined, {}],
])('what could not be read on a photo is not there, and the photo is taken: %j', async (told, read) => {
  data = told
  expect(await readCardFront({ url: 'data:,', name: '人像.jpg' })).toEqual(read)
})
