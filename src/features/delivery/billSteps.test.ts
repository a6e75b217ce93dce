// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { billSteps, canChangeReceipt, nextBillStep } from './billSteps'
import { toBill } from './request'
import type { DeliveryApplyItem, DeliveryApplyOrder, DeliveryBill, TransportRecord } from '@/commands/deliveryRecords'
import { BILL, ORDER } from '@/util/statuses'

const bill = {
  deliveryStatus: BILL.open,
  deliveryType: 0,
  lockStatus: 0,
  orderType: 0,
  showCancelBtn: 'Y',
  showSignBtn: 'Y',
  showSendGoodsBtn: 'Y',
  showEditSendGoodsBtn: 'N',
} as DeliveryBill

test.each<[string, Partial<DeliveryBill>, buyer: string[], seller: string[]]>([
  ['a pick-up nobody has signed for', {}, ['提单详情', '签收', '作废'], ['提单详情', '发货']],
  ['a delivery', { deliveryType: 1 }, ['提单详情', '签收'], ['作废', '提单详情', '发货']],
  ['a part has been signed for', { deliveryStatus: BILL.partlySigned }, ['提单详情', '签收'], ['提单详情', '发货']],
  ['all has been signed for', { deliveryStatus: BILL.signed, showSendGoodsBtn: 'N' }, ['提单详情'], ['提单详情']],
  ['the seller entered the order himself', { orderType: 3, deliveryType: 1 }, ['提单详情'], ['作废', '提单详情', '签收', '发货']],
  ['the order is locked', { lockStatus: 1, deliveryType: 1 }, ['提单详情'], ['提单详情', '发货']],
  ['shipped, and to be changed', { showSendGoodsBtn: 'N', showEditSendGoodsBtn: 'Y' }, ['提单详情', '签收', '作废'], ['提单详情', '修改发货']],
])('%s', (_, fields, buyer, seller) => {
  const offered = (side: 0 | 1) => billSteps({ ...bill, ...fields }, side).map(({ label }) => label)
  expect([offered(0), offered(1)]).toEqual([buyer, seller])
})

test.each<[string, Partial<DeliveryBill>, buyer: string | undefined, seller: string | undefined]>([
  ['to be shipped', {}, '签收', '发货'],
  ['shipped: the seller waits', { showSendGoodsBtn: 'N', showEditSendGoodsBtn: 'Y' }, '签收', undefined],
  ['the seller ships first what he signs for himself', { orderType: 3 }, undefined, '发货'],
  ['the order is in breach', { orderStatus: ORDER.inBreach }, '签收', undefined],
])('the bill waits for whom it offers the next step: %s', (_, fields, buyer, seller) =>
  expect([nextBillStep({ ...bill, ...fields }, 0), nextBillStep({ ...bill, ...fields }, 1)]).toEqual([buyer, seller]),
)

test.each<[Partial<TransportRecord>, buyer: boolean, seller: boolean]>([
  [{}, true, false],
  [{ orderType: 3 }, false, true],
  [{ orderStatus: ORDER.settlementSent }, false, false],
  [{ lockStatus: 1 }, false, false],
  [{ lockStatus: 2 }, true, false],
])('a receipt %j can be changed by the buyer: %s, by the seller: %s', (fields, buyer, seller) => {
  const receipt = { orderStatus: ORDER.unsettled, orderType: 0, lockStatus: 0, showEditBtn: 'Y', ...fields } as TransportRecord
  expect([canChangeReceipt(receipt, 0), canChangeReceipt(receipt, 1)]).toEqual([buyer, seller])
})

test('a new bill says as a whole what its line does', () => {
  const [order, item] = [{ id: 7 } as DeliveryApplyOrder, { id: 3 } as DeliveryApplyItem]
  const line = { id: 3, item, num: '2', weight: '12.5' }
  expect(toBill({ order, line, vehicles: [], form: { offers: [], driverLength: 9 }, attachmentIds: '', now: 0 })).toMatchObject({
    deliveryNum: 2,
    deliveryWeight: 12.5,
    itemDTOList: [{ orderItemId: 3, num: 2, weight: '12.5' }],
  })
})
