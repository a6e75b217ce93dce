import { expect, test } from 'vitest'
import { handlers } from './areas/market'
import { findMember } from './members'

const deal = { id: 1002, weight: '12.5', buyerMaterialName: '自家场地', transportCity: '太仓市浏澄村12组' }

test.each([
  ['13800000008', 'has no certification', 403],
  ['13800000010', 'belongs to a company without one', 409],
  ['13800000007', 'is a certified person', undefined],
])('%s %s: an order is answered with %s', (mobile, _, code) => {
  const order = () => handlers.resource_submit!(deal as never, findMember(mobile)!, '')
  if (code) expect(order).toThrow(expect.objectContaining({ code }))
  else expect(order()).toMatchObject({ amt: 0 })
})
