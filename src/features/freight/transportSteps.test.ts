// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { stepsOfTransport, type ListedWaybill } from './transportSteps'
import type { TransportFlag } from '@/commands/freightRecords'
import { SHIPPER } from '@/util/statuses'
import { waybillSteps } from './waybillSteps'

/**
 * Passed all together, these show that a flag alone is not enough: at status 10 neither breach
 * step appears, nor 支付确认.
 */
const flags: TransportFlag[] = ['showMountedBreach', 'showRevokeBreach', 'showSign', 'showFinish', 'showRevokeFinish', 'showClose', 'showPayBtn', 'showPayConfirm']

/**
 * Flags not listed are left out instead of being set to another value. The given fields are spread
 * last, so they can override a default such as lockStatus.
 */
const bill = (fields: object, ...allowed: TransportFlag[]) =>
  ({ side: SHIPPER, id: 7, quoteId: 8, billCode: 'YD7', quoteCode: 'BJ8', lockStatus: 0, ...Object.fromEntries(allowed.map((flag) => [flag, 'Y'])), ...fields }) as ListedWaybill

const shown = (row: ListedWaybill) =>
  stepsOfTransport(row, waybillSteps)
    .map(({ label }) => label)
    .join(' ')

// The expected text fixes both the labels and their order. At 53 the revoke flag brings no step,
// while at 11 it does.
test.each<[status: number, allowed: TransportFlag[], steps: string]>([
  [21, [], '查看 撤销'],
  [51, ['showSign', 'showClose'], '查看 上传合同 签署合同 关闭运单'],
  [54, ['showMountedBreach'], '查看 发起违约 派车确认'],
  [55, [], '查看'],
  [56, [], '查看 在途监控 确认运输完成'],
  [57, [], '查看 确认运输完成'],
  [11, ['showMountedBreach', 'showRevokeBreach'], '查看 发起违约 撤销违约'],
  [53, ['showRevokeBreach'], '查看'],
  [4, [], '查看 结算确认'],
  [5, ['showFinish', 'showPayBtn', 'showPayConfirm'], '查看 运单完结 付款 支付确认'],
  [10, flags, '查看 上传合同 签署合同 运单完结 取消完结 关闭运单 付款'],
])('at %s with %j the shipper can %s', (status, allowed, steps) => expect(shown(bill({ status }, ...allowed))).toBe(steps))

// Status 56 offers two more steps when unlocked, so the lock is what removes them here.
test('a locked waybill can only be read', () => expect(shown(bill({ status: 56, lockStatus: 1 }, ...flags))).toBe('查看'))

test('a settlement and its change are confirmed on different pages', () => {
  const pages = [4, 6].map((status) => {
    // The step after 查看, which comes first.
    const step = stepsOfTransport(bill({ status }), waybillSteps)[1]!
    // Gives false for a step without a page, which then fails the comparison below.
    return 'page' in step && step.page(bill({ status }))
  })
  expect(pages).toEqual([
    ['pages/waybill/settleConfirm', { id: 7 }],
    ['pages/waybill/settleUpdateConfirm', { id: 7 }],
  ])
})
