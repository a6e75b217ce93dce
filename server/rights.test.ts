import { expect, test } from 'vitest'
import { handlers } from './areas/market'
import { runAs } from './commands'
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

test('an employee approves nothing, sees no account, and only the orders of the side that he was given', () => {
  const employee = findMember('13800000006')!
  const orders = { orderStatusList: [], orderTypeList: [], pageNo: 1, pageSize: 10 }
  const asks = (command: string, data = {}) => () => runAs(employee, command, data)
  for (const refused of [asks('audit_operation', { id: 1, auditStatus: 1 }), asks('get_bank_account_info'), asks('page_order', { ...orders, orderUserType: 1 })]) {
    expect(refused).toThrow(expect.objectContaining({ code: 403 }))
  }
  expect(asks('page_order', { ...orders, orderUserType: 0 })).not.toThrow()
})
