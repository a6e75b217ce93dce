/*
 * Checks who is refused what, by running commands as seeded members against the server's own
 * modules. One table covers certification, one the menus given to an employee, and one the records
 * that belong to others; the rest check that each command is tied to menus or open, and that odd
 * addresses are passed on. Most cases go through runAs and look at the code or class of the
 * Refusal thrown, not at its text. Ids come from the seeds instead of being written out where the
 * seeds export them, so the tables follow changes there.
 */
import type { IncomingMessage } from 'node:http'
import { expect, test, vi } from 'vitest'
import { approvals } from './approvals'
import { handlers } from './areas/market'
import { SEEDED } from './auction/seeded'
import { menusFor } from './commandMenus'
import { memberCommands, runAs } from './commands'
import { depositInfo } from './freight/bonds'
import { seededDemands, seededTransports } from './freight/seeds'
import { Answer, Refusal } from './handler'
import { answer } from './index'
import { findMember } from './members'
import { giveMenus } from './menus'
import { seededOrders } from './order/seeds'
import { seededResources } from './publishing'

const deal = { id: 1002, weight: '12.5', buyerMaterialName: '自家场地', transportCity: '太仓市浏澄村12组' }

// 403 and 409 are the codes that demandTrader and demandCompany throw for these two states. A row
// without a code is one that must succeed.
test.each([
  ['13800000008', 'has no certification', 403],
  ['13800000010', 'belongs to a company without one', 409],
  ['13800000007', 'is a certified person', undefined],
])('%s %s: an order is answered with %s', (mobile, _, code) => {
  // Calls the handler directly instead of through runAs, and is wrapped in a function so that
  // expect can catch what it throws.
  const order = () => handlers.resource_submit!(deal as never, findMember(mobile)!, '')
  if (code) expect(order).toThrow(expect.objectContaining({ code }))
  else expect(order()).toMatchObject({ amt: 0 })
})

// withRights answers 501 to a command for which menusFor gives undefined, while another empty
// value lets everybody through. Comparing with an empty list makes a failure print the commands
// that were forgotten.
test('every command belongs to menus, or is open to all', () => {
  expect(memberCommands.filter((command) => menusFor(command) === undefined)).toEqual([])
})

test('an employee does what belongs to his menus, for the side that they were given for, and nothing else', () => {
  // Each centre takes its menus as one comma-separated string. This has to come before the
  // commands below, whose expected answers follow from these menus.
  giveMenus(new URLSearchParams({ mobile: '13800000012', sellerCenter: '我的发货,我的资源', buyerCenter: '我的订单', baseManageCenter: '我的消息' }))
  const employee = findMember('13800000012')!
  // Hides the imported answer within this test. An error that is no Refusal and has no code yields
  // undefined, which matches no row, so a crash can't pass for a refusal.
  const answer = (command: string, data: object): unknown => {
    try {
      runAs(employee, command, data)
      return 'done'
    } catch (refusal) {
      return (refusal as Refusal).code
    }
  }
  const sale = seededOrders.toSeller.orderId
  const list = { orderStatusList: [], orderTypeList: [], transportStatusList: [], pageNo: 1, pageSize: 10 }
  const own = { resourceCode: '', breed: '', spec: '', status: '', startTime: '', pageNo: 1, pageSize: 10 }
  // The same command appears with different data where the side decides: page_order passes with
  // orderUserType 0 but is refused with 1, and resource_list is refused once type 1 is added.
  const cases: [command: string, data: object, answer: unknown][] = [
    ['page_order', { ...list, orderUserType: 0 }, 'done'],
    ['page_order', { ...list, orderUserType: 1 }, 403],
    ['page_transport_admin', { ...list, orderUserType: 1 }, 'done'],
    ['query_order_detail', { orderId: sale, orderUserType: 1 }, 'done'],
    ['confirm_order', { id: sale, status: '通过' }, 403],
    ['preview_detail_4mobile', { buzId: sale, templeteType: 2 }, 403],
    ['resource_list', own, 'done'],
    ['resource_list', { ...own, type: 1 }, 403],
    ['resource_detail', { id: seededResources.demand.onMarket.id }, 'done'],
    ['page_warehouse_address', {}, 403],
    ['query_warehouse_address', {}, 'done'],
    ['audit_operation', { id: 1, auditStatus: 1 }, 403],
    ['get_bank_account_info', {}, 403],
  ]
  // Rebuilds the table with the actual answers, so that a failure shows the command and data of
  // the row that differs.
  expect(cases.map(([command, data]) => [command, data, answer(command, data)])).toEqual(cases)
})

test('whoever names a record of others is refused it', () => {
  const { toSeller: order, done } = seededOrders
  // Takes the first paper of each kind from the finished order. The seeds must keep at least one
  // of each, as the rows below read their ids at once.
  const [[bill], [receipt], [sheet], [invoice]] = [done.bills, done.receipts, done.settlements, done.invoices]
  const { done: transport } = seededTransports
  const { largeDraft: draft } = seededDemands
  const { draft: listing } = seededResources.listing
  const trader = '13800001090'
  const cases: [mobile: string, command: string, data: object][] = [
    [trader, 'query_order_detail', { orderId: order.orderId, orderUserType: 0 }],
    [trader, 'confirm_order', { id: order.orderId, status: '通过' }],
    [trader, 'preview_detail_4mobile', { buzId: order.orderId, templeteType: 2 }],
    [trader, 'query_delivery_detail_admin', { deliveryId: bill!.deliveryId }],
    [trader, 'query_transport_detail_admin', { transportId: receipt!.transportId }],
    [trader, 'query_settle_detail', { settlementApplyId: sheet!.settleId }],
    [trader, 'query_invoice', { invoiceId: invoice!.invoiceId, buzType: 0 }],
    [trader, 'query_dlvy_bill_detail', { id: transport.billId }],
    [trader, 'query_dlvy_quote_detail', { id: transport.quoteId }],
    [trader, 'query_dlvy_demand_detail', { id: draft.id, isQuote: 0 }],
    [trader, 'cost_goods_faith_bank_account', { amt: depositInfo(draft).amt!, resourceCodeList: [draft.demandCode], type: 1 }],
    [trader, 'cost_goods_faith_bank_account', { amt: 100, resourceCodeList: [listing.resourceCode], type: 0 }],
    [trader, 'resource_detail', { id: listing.id }],
    [trader, 'resource_down', [listing.id]],
    [trader, 'query_auction_session', { id: SEEDED.draftSale }],
    [trader, 'deleteWarehouseAddress', { ids: '701' }],
    [trader, 'add_simple_proxy_user', { companyId: 101, userId: 2 }],
    [trader, 'audit_operation', { id: approvals.find(({ companyId }) => companyId === 101)!.id, auditStatus: 1 }],
    ['13800000009', 'driver_user_info', { phone: '13912345678' }],
  ]
  // Keeps the rows that were not refused. Both a thrown Refusal and an Answer whose data is null
  // count as refused; an empty list or any other error does not, and shows up in the failure.
  const answered = cases.filter(([mobile, command, data]) => {
    try {
      const reply = runAs(findMember(mobile)!, command, data)
      return !(reply instanceof Answer && reply.data === null)
    } catch (refusal) {
      return !(refusal instanceof Refusal)
    }
  })
  expect(answered).toEqual([])
})

test.each(['/', '//', '//x', '/%', '/\\'])('%s, which is no address of the stand-in, is left to who serves the app', async (url) => {
  const next = vi.fn()
  // The response can do nothing but set headers, so any attempt to write a reply would fail. As
  // addresses, //x reads as a host and /% is an unfinished escape, yet next must still be called
  // exactly once.
  await answer({ url, headers: {} } as IncomingMessage, { setHeader() {} } as never, next)
  expect(next).toHaveBeenCalledOnce()
})
