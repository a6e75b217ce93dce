// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest'
import type { OrderRecord, OrderUserType } from '../../src/commands/orderRecords'
import { stepsOf } from '../../src/features/order/steps'
import { BILL, BUYER, ORDER, SELLER } from '../../src/util/statuses'

/**
 * Wherever a test names a side, this number is the buyer, side 0, and the next one the seller,
 * side 1. The pair of parties in deliver keeps the same order.
 */
const ZHOU = '13800000001'
const SHEN = '13800000002'

/** The stand-in as it starts, asked as one of its members. */
async function start() {
  // Loaded inside the function and not at the top, so that each test gets instances made after the
  // reset and none of the last test's orders.
  const [{ handlers }, { findMember }] = await Promise.all([import('../areas/order'), import('../members')])
  // Nothing is taken from this module: loading it plays all its deals, and that fills the list of
  // orders.
  await import('./seeds')
  // The handler is called directly with the member that the number belongs to. A refusal therefore
  // comes out as a plain exception, which toThrow can catch.
  const send = (command: keyof typeof handlers, data: object, mobile: string) =>
    (handlers[command] as (data: object, member: unknown) => unknown)(data, findMember(mobile)) as never
  const list = (mobile: string, orderUserType: OrderUserType): OrderRecord[] => {
    // No filter is set and one page is asked to hold up to 999 orders, so a test can search the
    // list without turning pages.
    const all = { orderCode: '', orderBuyerCompanyName: '', orderSellerCompanyName: '', orderTypeList: [], orderStatusList: [] }
    return (send('page_order', { ...all, orderUserType, pageNo: 1, pageSize: 999 }, mobile) as { list: OrderRecord[] }).list
  }
  return { send, list, findMember }
}

// Orders, approvals and messages live in the modules themselves. Without the reset, an order moved
// by one test would already stand elsewhere in the next.
beforeEach(() => vi.resetModules())

// The labels of all listed orders go into one set for each side, and the sorted lists must match
// exactly. A label that is missing fails as much as one too many, so taking a deal out of the
// seeds can break this test when it was the last one to show some button.
test('the two traders see every button that an order can have', async () => {
  const { list, findMember } = await start()
  const labels = (mobile: string, side: OrderUserType) => new Set(list(mobile, side).flatMap((order) => stepsOf(order, side, findMember(mobile)!).map(({ label }) => label)))
  const both = '订单确认 上传合同 签署合同 质检上传 退款 订单结算 结算确认 结算变更确认 关闭订单 修改发票 支付确认 发起付款 发起违约 撤销违约 撤销 撤销合同 合同确认 查看详情'
  // Indexed by side: first what the buyer alone sees, then what the seller alone sees.
  const own = ['申请提货 提货完成 登记付款 订单收票 订单验票', '预约送货 发货完成 订单开票 发起收款'] as const
  expect([...labels(ZHOU, 0)].toSorted()).toEqual(`${both} ${own[0]}`.split(' ').toSorted())
  expect([...labels(SHEN, 1)].toSorted()).toEqual(`${both} ${own[1]}`.split(' ').toSorted())
})

test('what the list, the money and the settlement say of an order agrees', async () => {
  const { send, list } = await start()
  // The seeded orders stand at many statuses, so the same equations are tried before, during and
  // after settlement and payment.
  for (const { orderId, orderStatus, orderAmount, payAmount, sumAmt } of list(ZHOU, 0)) {
    const asked = { orderId, orderUserType: 0 }
    const { buyerAccount, sellerAccount } = send('query_receive_apply_detail', asked, ZHOU) as Record<string, Record<string, number>>
    const { orderSettleAmount } = send('query_settlement_detail', asked, ZHOU) as { orderSettleAmount: number }
    expect([buyerAccount!.payGoodsAmount, buyerAccount!.paidFinalAmount]).toEqual([orderAmount, payAmount])
    if (orderStatus === ORDER.done) expect(sellerAccount!.receivedFinalAmount).toBe(orderAmount)
    // As long as nothing is settled, the order's amount must still be the sum it was placed at.
    if (!orderSettleAmount) expect(orderAmount).toBe(sumAmt)
  }
})

const reason = { breachReson: '少发 2 吨', breachType: 1, attachIds: '' }

// The two numbers in a row are the status before and after. The last row ends at 31 because a
// breach that is taken back restores the status kept when it was declared, and the seeds declare
// theirs on shipped orders.
test.each<[string, as: string, from: number, command: string, data: object, to: number]>([
  ['the seller accepts', SHEN, 1, 'confirm_order', { status: '通过' }, 32],
  ['the seller refuses', SHEN, 1, 'confirm_order', { status: '驳回' }, 99],
  ['the buyer takes it back', ZHOU, 1, 'refuse_order', {}, 98],
  ['the buyer closes it unsigned', ZHOU, 32, 'close_wait_sign_order', {}, 99],
  ['the other side agrees to the contract', ZHOU, 34, 'upload_order_contract_confirm', { status: 0 }, 3],
  ['the other side refuses the contract', ZHOU, 34, 'upload_order_contract_confirm', { status: 1 }, 32],
  ['who uploaded it takes it back', SHEN, 34, 'upload_order_contract_revoke', {}, 32],
  ['the buyer has got everything', ZHOU, 31, 'order_finish_delivery', {}, 4],
  ['the seller declares a breach', SHEN, 5, 'mounted_order_breach', reason, 7],
  ['a declared breach is taken back', ZHOU, 7, 'revoke_order_breach', {}, 31],
])('%s', async (_, mobile, from, command, data, to) => {
  const { send, list } = await start()
  const side = mobile === ZHOU ? 0 : 1
  // Takes the last listed order of type 0 at the wanted status. A locked one is passed over, since
  // the rules look at the lock as well as the status. If the seeds hold no such order, the row
  // fails here.
  const { orderId } = list(mobile, side).findLast((order) => order.orderType === 0 && order.orderStatus === from && !order.lockStatus)!
  // Both id and orderId are sent, so that one call serves all rows whichever of the two a command
  // reads.
  send(command as never, { id: orderId, orderId, orderUserType: side, ...data }, mobile)
  const now = list(mobile, side).find((order) => order.orderId === orderId)!
  expect(now.orderStatus).toBe(to)
  // The same tap again, or an old card: it changes nothing more.
  expect(() => send(command as never, { id: orderId, orderId, orderUserType: side, ...data }, mobile)).toThrow('订单状态已变更')
})

/** An order that is signed, with one truck's goods signed for. */
async function deliver(terms: object, weight: number) {
  await start()
  // These come from the same instances that start has loaded, as modules are reset only between
  // tests. The order placed here thus joins the seeded ones.
  const [{ actFor, placeOrder }, { partyOf }, { findMember }, { addBill, signFor }, { finishDelivery }] = await Promise.all([
    import('../orders'),
    import('../parties'),
    import('../members'),
    import('./deliveries'),
    import('./moves'),
  ])
  const parties = [partyOf(findMember(ZHOU)!), partyOf(findMember(SHEN)!)] as const
  // The terms are spread last and can replace any of the defaults before them.
  const order = placeOrder({ orderStatus: 3, parties, deliveryType: 0, taxRate: 13, remark: null, ...terms } as never, SELLER)
  const buyer = actFor(order, BUYER)
  const bill = addBill(buyer, { lines: [{ orderItemId: order.lines[0]!.id, num: null, weight, weightBack: '是' }], vehicles: [] })
  // Price and deductions are zero, so the receipt itself brings in no money of its own.
  const figures = { type: 0, num: null, weight, price: 0, oveForfeit: 0, thiForfeit: 0, obtForfeit: 0, othForfeit: 0 }
  signFor(buyer, bill, { lines: [{ ...figures, deliveryItemId: bill.lines[0]!.id } as never], files: [] })
  // Must follow signFor: finishing is refused while a bill is open or when there is no receipt.
  finishDelivery(buyer)
  return { order, buyer }
}

// The lot is ordered at 0 or 20 tons and 12.4 tons arrive. Priced by the ton that would come to
// 1,116,000; the settlement has to stay at 90,000 in both cases.
test.each([0, 20])('a lot that was sold as a whole, at %s tons, is settled at its price whatever it weighs', async (weight) => {
  const { order } = await deliver({ orderType: 5, dishType: 1, lines: [{ weight, weightUnit: '吨', price: 90_000 }] }, 12.4)
  const [{ linesToSettle }, { toSettle }] = await Promise.all([import('./figures'), import('./settlements')])
  expect(linesToSettle(order).map((line) => toSettle(order, line).settleAmount)).toEqual([90_000])
})

test('what was shipped on a bill that is void counts no more', async () => {
  const { order } = await deliver({ lines: [{ weight: 30, weightUnit: '吨', price: 2500 }] }, 30)
  const { deliveries } = await import('./views')
  const [bill] = order.bills
  // Written straight into the bill, with weights that fit each other: 45 gross less 15 tare gives
  // 30.
  bill!.lines[0]!.shipment = { num: 1, tareWeight: 15, grossWeight: 45, weight: 30 }
  expect(deliveries(order, 1).orderSignWeight).toBe(30)
  bill!.deliveryStatus = BILL.void
  expect(deliveries(order, 1).orderSignWeight).toBe(0)
})

test('who supplies through a company finds the order, but neither hears of its money nor moves it', async () => {
  const { findMember } = await import('../members')
  const { partyOf } = await import('../parties')
  const WANG = '13800000007'
  const { order, buyer } = await deliver({ orderType: 4, supplier: partyOf(findMember(WANG)!), lines: [{ weight: 30, weightUnit: '吨', price: 2500 }] }, 30)
  const [{ payGoods }, { inboxOf }, { handlers }] = await Promise.all([import('./payments'), import('../inbox'), import('../areas/payment')])
  // The full price of the goods, 30 tons at 2500, paid at once and not held, so that the seller is
  // told of the money.
  payGoods(buyer, 75_000)
  // Narrowed to this order, because the seeded orders leave messages in the same inboxes.
  const news = (mobile: string) =>
    inboxOf(findMember(mobile)!.userId)
      .filter(({ orderId }) => orderId === order.orderId)
      .map(({ msgType }) => msgType)
  expect(news(SHEN)).toContain('货款到账')
  expect(news(WANG)).toContain('买家已签收')
  expect(news(WANG)).not.toContain('货款到账')
  expect(() => handlers.get_retainage_pay_cost_info!({ relationCode: order.orderCode } as never, findMember(WANG)!, '')).toThrow('货款由')
})

test('only a breach that is dealt with waits for approval', async () => {
  await start()
  const [{ approvals }, { orders }] = await Promise.all([import('../approvals'), import('../orders')])
  const asked = approvals.filter(({ auditStatus, auditType }) => auditStatus === 0 && auditType === 1).map(({ code }) => code)
  // Without this, two empty lists would be equal and the next line would prove nothing.
  expect(asked.length).toBeGreaterThan(0)
  expect(asked.map((code) => orders.find(({ orderCode }) => orderCode === code)!.orderStatus)).toEqual(asked.map(() => 7))
})
