// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { readCardFront } from './recognition'

vi.mock('@/platform/network', () => ({
  postForm: async () => ({ status: 200, body: JSON.stringify({ code: 200, data: { name: '罗永强', idCardNo: null, address: null } }) }),
}))

localStorage.setItem('token', 'T')

test('what could not be read on a photo is not there', async () => expect(await readCardFront({ url: 'data:,', name: '人像.jpg' })).toEqual({ name: '罗永强' }))
