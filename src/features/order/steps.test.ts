// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { nextStep, stepsOf } from './steps'
import type { OrderButtonFlag, OrderRecord, OrderUserType } from '@/commands/orderRecords'
import { CERTIFIED, ORDER } from '@/util/statuses'

/**
 * Switched on together by everyFlag. A button missing from its result is then held back by the
 * record or the reader, not by the server's permission.
 */
const flags: OrderButtonFlag[] = [
  'showConfirm',
  'showDelivery',
  'showDeliveryCompute',
  'showSettleBth',
  'showInvoice',
  'showEditInvoice',
  'showUploadQualityCheck',
  'showClose',
  'showStartPay',
  'showStartPaySeller',
  'showPayConfirm',
  'showPayConfirmSeller',
  'showBlockPayBack',
  'showMountedBreach',
  'showRevokeBreach',
  'showRevokeOrder',
  'showOrderUploadRevoke',
  'showOrderUploadConfirm',
]

/**
 * An unlocked order over 1000 with nothing paid, on which a case changes only what it is about.
 * The fields are spread last, so they win over the defaults and also over the flags. The cast
 * hides that other fields of a record are undefined here.
 */
const order = (fields: Partial<OrderRecord>, ...allowed: OrderButtonFlag[]) =>
  ({
    orderId: 7,
    orderCode: 'DD7',
    lockStatus: 0,
    deliveryType: 1,
    invoiceType: 0,
    invoiceStatus: 0,
    invoiceReverseFlag: 0,
    businessProcessType: 0,
    resourceUserId: 5,
    ownCompanyId: 101,
    settleCompanyId: 0,
    contractAttachmentId: null,
    orderAmount: 1000,
    payAmount: 0,
    ...Object.fromEntries(allowed.map((flag) => [flag, 'Y'])),
    ...fields,
  }) as OrderRecord

/**
 * The customerId equals the order's ownCompanyId, so this reader acts for the company the order
 * belongs to. The natural person below has no company id at all.
 */
const company = { customerId: 101, proveType: CERTIFIED.asCompany } as const
const person = { customerId: null, proveType: CERTIFIED.asPerson } as const

/**
 * The last step is cut off before the labels are joined, so the expected texts leave it out, and
 * an empty text means that no other step is offered.
 */
const labels = (record: OrderRecord, side: OrderUserType, reader: Parameters<typeof stepsOf>[2] = company) =>
  stepsOf(record, side, reader)
    .slice(0, -1)
    .map(({ label }) => label)
    .join()

const everyFlag = (fields: Partial<OrderRecord>) => order(fields, ...flags)

// A flag allows a step, but the record can still withhold it: with showConfirm, source 0 may
// confirm at lock 2 and not at lock 1. Some steps need no flag, such as 订单验票 and 结算确认; the latter
// is not offered when settleCompanyId is the reader's own 101. Payment ends once the amounts agree
// as numbers, so the text 1000.00 equals 1000 and null equals 0, while two undefined amounts still
// leave 发起付款. An empty `allowed` splits into one empty name, which switches on none of the flags.
test.each<[side: OrderUserType, Partial<OrderRecord>, allowed: string, shown: string]>([
  [1, { orderType: 6, orderStatus: ORDER.shipped }, 'showDelivery', ''],
  [1, { orderType: 6, orderStatus: ORDER.unshipped }, 'showDelivery', '预约送货'],
  [1, { orderType: 0, orderStatus: ORDER.shipped, deliveryType: 0 }, 'showDelivery', ''],
  [1, { orderType: 3, orderStatus: ORDER.unshipped, deliveryType: 0 }, 'showDelivery', '预约送货,发货完成'],
  [0, { orderType: 0, orderStatus: ORDER.unshipped }, 'showDelivery showDeliveryCompute', '提货完成'],
  [0, { orderType: 2, orderStatus: ORDER.unshipped }, 'showDelivery', '申请提货'],
  [0, { orderType: 0, orderStatus: ORDER.toBuyer, lockStatus: 2 }, 'showConfirm', '订单确认'],
  [0, { orderType: 0, orderStatus: ORDER.toBuyer, lockStatus: 1 }, 'showConfirm', ''],
  [0, { orderType: 1, orderStatus: ORDER.toBuyer, lockStatus: 2 }, 'showConfirm', ''],
  [1, { orderType: 3, orderStatus: ORDER.uninvoiced, invoiceStatus: 1 }, 'showInvoice', ''],
  [1, { orderType: 0, orderStatus: ORDER.uninvoiced, invoiceStatus: 1 }, 'showInvoice', '订单开票'],
  [0, { orderType: 2, orderStatus: ORDER.uninvoiced, invoiceType: 1 }, 'showInvoice', '订单收票'],
  [0, { orderType: 0, orderStatus: ORDER.invoicesSent, invoiceStatus: 2 }, '', '订单验票'],
  [0, { orderType: 2, orderStatus: ORDER.unpaid, resourceUserId: -1, lockStatus: 1 }, 'showStartPay', '发起付款,登记付款'],
  [0, { orderType: 2, orderStatus: ORDER.unpaid, resourceUserId: 5 }, 'showStartPay', '登记付款'],
  [0, { orderType: 0, orderStatus: ORDER.unsettled, businessProcessType: 1, lockStatus: 1 }, 'showStartPay', '发起付款'],
  [0, { orderType: 0, orderStatus: ORDER.uninvoiced, businessProcessType: 1, lockStatus: 1 }, 'showStartPay', ''],
  [1, { orderType: 3, orderStatus: ORDER.unsettled, businessProcessType: 1 }, 'showStartPay', '发起收款'],
  [1, { orderType: 3, orderStatus: ORDER.unsettled, businessProcessType: 1, lockStatus: 1 }, 'showStartPay', ''],
  [0, { orderType: 0, orderStatus: ORDER.invoicesSent }, 'showStartPay', '发起付款'],
  [0, { orderType: 0, orderStatus: ORDER.uninvoiced, orderAmount: '1000.00', payAmount: 1000 }, 'showStartPay', ''],
  [0, { orderType: 0, orderStatus: ORDER.uninvoiced, orderAmount: null, payAmount: 0 }, 'showStartPay', ''],
  [0, { orderType: 0, orderStatus: ORDER.uninvoiced, orderAmount: undefined, payAmount: undefined }, 'showStartPay', '发起付款'],
  [0, { orderType: 0, orderStatus: ORDER.settlementSent, settleCompanyId: 102 }, '', '结算确认'],
  [0, { orderType: 0, orderStatus: ORDER.settlementSent, settleCompanyId: 101 }, '', ''],
  [1, { orderType: 0, orderStatus: ORDER.settlementChanged, settleCompanyId: 0 }, '', ''],
  [1, { orderType: 4, orderStatus: ORDER.unshipped }, 'showClose', '关闭订单'],
  [1, { orderType: 0, orderStatus: ORDER.unshipped }, 'showClose', ''],
  [0, { orderType: 4, orderStatus: ORDER.toSeller }, 'showRevokeOrder', ''],
  [1, { orderType: 6, orderStatus: ORDER.toBuyer }, 'showRevokeOrder', '撤销'],
  [0, { orderType: 10, orderStatus: ORDER.unshipped }, flags.join(' '), ''],
])('side %i of %j with %s: %s', (side, fields, allowed, shown) => expect(labels(order(fields, ...(allowed.split(' ') as OrderButtonFlag[])), side)).toBe(shown))

test('buttons stand in their order, whatever the server allows', () => {
  // The labels do not follow the sequence of the flags, and 订单确认 is missing although showConfirm
  // is on, because the order is past that stage.
  expect(labels(everyFlag({ orderType: 0, orderStatus: ORDER.unsigned }), 1)).toBe(
    '订单结算,支付确认,修改发票,上传合同,签署合同,质检上传,关闭订单,发起付款,退款,发起违约,撤销违约,撤销合同,合同确认',
  )
  // The sequence differs with side and source: here 订单结算 comes fourth, where it led for the seller
  // above. 签署合同 is not offered for this source.
  expect(labels(everyFlag({ orderType: 2, orderStatus: ORDER.unsigned }), 0)).toBe('上传合同,质检上传,退款,订单结算,关闭订单,修改发票,发起违约,撤销违约')
})

test('a natural person uploads a contract and does not sign it here; one that is uploaded is enough', () => {
  // No flag is set, so the contract steps come from the status, the reader and the missing
  // attachment alone.
  const unsigned = order({ orderType: 1, orderStatus: ORDER.unsigned })
  expect(labels(unsigned, 0)).toBe('上传合同,签署合同')
  expect(labels(unsigned, 0, person)).toBe('上传合同')
  // An attachment id removes both steps, even for a company that could sign.
  expect(labels({ ...unsigned, contractAttachmentId: 9 }, 0)).toBe('')
})

test('what a natural person has settled, the company confirms and not he', () => {
  // A null settleCompanyId stands for a settlement made by a natural person. He reads as the
  // seller and gets no step, while the company on the buyer's side has to confirm.
  const settled = order({ orderType: 1, orderStatus: ORDER.settlementSent, settleCompanyId: null })
  expect([labels(settled, 1, person), labels(settled, 0)]).toEqual(['', '结算确认'])
})

test('one step moves the order on, and none while the other side has to act', () => {
  // The steps are worked out from the record, and nextStep is given the same record again; both
  // must see the same state for the choice to fit.
  const next = (record: OrderRecord, side: OrderUserType) => nextStep(stepsOf(record, side, company), record)
  // showMountedBreach is passed first and still does not win, so the choice does not depend on the
  // sequence of the flags.
  expect(next(order({ orderType: 2, orderStatus: ORDER.unshipped }, 'showMountedBreach', 'showDeliveryCompute', 'showDelivery'), 0)).toBe('申请提货')
  // Closing and breach are allowed too, but neither moves the order on; signing does, and needs no
  // flag.
  expect(next(order({ orderType: 0, orderStatus: ORDER.unsigned }, 'showClose', 'showMountedBreach'), 1)).toBe('签署合同')
  // The buyer could still withdraw, yet that is not a next step while the seller has to confirm.
  expect(next(order({ orderType: 0, orderStatus: ORDER.toSeller }, 'showRevokeOrder'), 0)).toBeUndefined()
  // Sent back, or only open to a change.
  expect(next(order({ orderType: 0, orderStatus: ORDER.uninvoiced }, 'showEditInvoice', 'showPayConfirmSeller'), 1)).toBe('修改发票')
  // The same flag that made 修改发票 the next step of an uninvoiced order does not do so once the
  // order waits for payment.
  expect(next(order({ orderType: 0, orderStatus: ORDER.unpaid }, 'showEditInvoice'), 1)).toBeUndefined()
})

/**
 * Finds a step by its label and writes the page it opens as one line of path and query. The status
 * is unpaid unless the case names another, as the fields are spread after it.
 */
function targetOf(label: string, side: OrderUserType, fields: Partial<OrderRecord>): string {
  const step = stepsOf(everyFlag({ orderStatus: ORDER.unpaid, ...fields }), side, company).find((step) => step.label === label)
  // A step that is not offered, or that opens no page, gives "none", so a wrong case fails on a
  // readable text instead of an exception.
  if (!step || !('page' in step)) return 'none'
  // The page is worked out from record and side, so the record is built again with the same fields
  // as for stepsOf above.
  const [path, query] = step.page(everyFlag({ orderStatus: ORDER.unpaid, ...fields }), side)
  // JSON.stringify keeps the sequence of the keys, so a query with the right values in another
  // sequence fails as well.
  return `${path} ${JSON.stringify(query)}`
}

/**
 * Kept as JSON text because it is pasted into expected queries, which are compared as strings.
 */
const code = '"code":"DD7"'
const money = 'pages/sellerCenter/shopManage'

// One label can lead to different pages. For source 5 发起付款 opens balancePay at invoiceStatus 1 and
// balancePayment at 0; with businessProcessType 1 an unshipped order goes to balancePay although
// its invoiceStatus is 0. Both 登记付款 and 发起收款 share OrderPayment, told apart by a type that equals
// the side. In 签署合同 the templeteType is 2 for the seller and 1 for the buyer. Only 结算确认 passes the
// status on.
test.each<[label: string, OrderUserType, Partial<OrderRecord>, target: string]>([
  ['发起付款', 0, { orderType: 5, invoiceStatus: 1 }, `${money}/balancePay {${code},"type":0,"id":7}`],
  ['发起付款', 0, { orderType: 5 }, `${money}/balancePayment {${code},"type":0,"id":7}`],
  ['发起付款', 0, { orderType: 0, orderStatus: ORDER.unshipped, businessProcessType: 1 }, `${money}/balancePay {${code},"type":0,"id":7}`],
  ['发起付款', 0, { orderType: 2, orderStatus: ORDER.unshipped, businessProcessType: 1, resourceUserId: -3 }, `${money}/balancePay {${code},"type":0,"id":7}`],
  ['登记付款', 0, { orderType: 2, businessProcessType: 1, resourceUserId: -3 }, `pages/market/OrderPayment {"id":7,"type":0}`],
  ['发起收款', 1, { orderType: 3 }, `pages/market/OrderPayment {"id":7,"type":1}`],
  ['退款', 0, { orderType: 2 }, `${money}/orderRefund {${code},"type":0,"id":7}`],
  ['退款', 1, { orderType: 4 }, `${money}/orderRefundSign {${code},"type":1,"id":7}`],
  ['支付确认', 1, { orderType: 3 }, `${money}/paymentConfirm {"id":7,"type":1}`],
  ['签署合同', 1, { orderType: 0, orderStatus: ORDER.unsigned }, 'pages/contractManage/index {"templeteType":2,"buzId":7,"buzNo":"DD7"}'],
  ['签署合同', 0, { orderType: 0, orderStatus: ORDER.unsigned }, 'pages/contractManage/index {"templeteType":1,"buzId":7,"buzNo":"DD7"}'],
  [
    '结算确认',
    0,
    { orderType: 0, orderStatus: ORDER.settlementSent, settleCompanyId: 102 },
    'pages/sellerCenter/settlementMange/settleConfirm {"id":7,"orderUserType":0,"orderStatus":41}',
  ],
])('%s, side %i, %j opens %s', (label, side, fields, target) => expect(targetOf(label, side, fields)).toBe(target))
