// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { CARRIER } from '@/util/statuses'
import { quoteSteps } from './quoteSteps'
import { stepsOfTransport, type ListedQuote } from './transportSteps'

/**
 * An unlocked quote seen by its carrier. The given fields come last and override these, as the row
 * with lockStatus 1 does.
 */
const quote = (fields: object) => ({ side: CARRIER, id: 8, billId: 7, billCode: 'YD7', quoteCode: 'BJ8', lockStatus: 0, ...fields }) as ListedQuote

/**
 * The labels in the order in which they are offered, so the expectations below fix the order too.
 */
const shown = (fields: object, isTaxpayer = false) =>
  stepsOfTransport(
    quote(fields),
    quoteSteps(() => isTaxpayer),
  )
    .map(({ label }) => label)
    .join(' ')

/**
 * Nothing invoiced or paid yet, so the settlement can still be changed. The rows that spread it
 * alter what closes a step.
 */
const settled = { status: 5, invoiceType: 0, invoiceAmount: null, payAmount: 0, showSettleUpdate: 1 }

// The third column is given where a general taxpayer sees something else. One cent paid takes away
// 结算变更 but leaves 开票.
test.each<[object, carrier: string, taxpayer?: string]>([
  [{ status: 1 }, '查看 撤销'],
  [{ status: 21, showConfirmBill: 'Y' }, '查看 确认'],
  [{ status: 51, showSign: 'Y', showClose: 'Y' }, '查看 上传合同 签署合同 关闭运单'],
  [{ status: 53, showMountedBreach: 'Y' }, '查看 发起违约 派车'],
  [{ status: 54 }, '查看 撤回'],
  [{ status: 56 }, '查看 派车 回单上传 在途监控'],
  [{ status: 56, lockStatus: 1 }, '查看'],
  [{ status: 57 }, '查看 撤回'],
  [{ status: 11, showMountedBreach: 'Y', showRevokeBreach: 'Y' }, '查看 撤销违约'],
  [{ status: 3 }, '查看 发起结算', '查看'],
  [{ status: 4 }, '查看 撤回', '查看'],
  [{ status: 6 }, '查看 撤回', '查看'],
  [settled, '查看 开票 结算变更', '查看'],
  [{ ...settled, invoiceType: 1, showSettleUpdate: 'Y' }, '查看'],
  [{ ...settled, payAmount: 0.01 }, '查看 开票', '查看'],
  [{ ...settled, invoiceAmount: 0.01, showEditInvoice: 'Y' }, '查看 开票 修改发票', '查看'],
])('with %j a carrier can: %s', (fields, carrier, taxpayer = carrier) => {
  // Without a third column, both kinds of carrier must get the same steps.
  expect([shown(fields), shown(fields, true)]).toEqual([carrier, taxpayer])
})
