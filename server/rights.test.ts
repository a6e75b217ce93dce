import { expect, test } from 'vitest'
import { handlers } from './areas/market'
import { menusFor } from './commandMenus'
import { memberCommands, runAs } from './commands'
import type { Refusal } from './handler'
import { findMember } from './members'
import { giveMenus } from './menus'
import { orders } from './orders'
import { resources } from './market'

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

test('every command belongs to menus, or is open to all', () => {
  expect(memberCommands.filter((command) => menusFor(command) === undefined)).toEqual([])
})

test('an employee does what belongs to his menus, for the side that they were given for, and nothing else', () => {
  giveMenus(new URLSearchParams({ mobile: '13800000012', sellerCenter: '我的发货,我的资源', buyerCenter: '我的订单', baseManageCenter: '我的消息' }))
  const employee = findMember('13800000012')!
  const answer = (command: string, data: object): unknown => {
    try {
      runAs(employee, command, data)
      return 'done'
    } catch (refusal) {
      return (refusal as Refusal).code
    }
  }
  const sale = orders.find(({ parties: [, seller], orderStatus }) => seller.companyId === 102 && orderStatus === 1)!.orderId
  const list = { orderStatusList: [], orderTypeList: [], transportStatusList: [], pageNo: 1, pageSize: 10 }
  const own = { resourceCode: '', breed: '', spec: '', status: '', startTime: '', pageNo: 1, pageSize: 10 }
  const demand = resources.find(({ type }) => type === 1)!
  const cases: [command: string, data: object, answer: unknown][] = [
    ['page_order', { ...list, orderUserType: 0 }, 'done'],
    ['page_order', { ...list, orderUserType: 1 }, 403],
    ['page_transport_admin', { ...list, orderUserType: 1 }, 'done'],
    ['query_order_detail', { orderId: sale, orderUserType: 1 }, 'done'],
    ['confirm_order', { id: sale, status: '通过' }, 403],
    ['preview_detail_4mobile', { buzId: sale, templeteType: 2 }, 403],
    ['resource_list', own, 'done'],
    ['resource_list', { ...own, type: 1 }, 403],
    ['resource_detail', { id: demand.id }, 'done'],
    ['page_warehouse_address', {}, 403],
    ['query_warehouse_address', {}, 'done'],
    ['audit_operation', { id: 1, auditStatus: 1 }, 403],
    ['get_bank_account_info', {}, 403],
  ]
  expect(cases.map(([command, data]) => [command, data, answer(command, data)])).toEqual(cases)
})
