// What a side can do with an order now. The server's flags say what it allows; source, status, lock and a few more of the
// order's fields narrow that down.
import { deeds, type Subject } from './deeds'
import type { OrderRecord, OrderUserType } from '@/commands/orderRecords'
import type { UserInfo } from '@/commands/accountRecords'
import { allOf, may, statusTest, stepsIn, type Step, type StepTable } from '@/composables/useDeeds'
import { nextOf } from '@/util/lookup'
import { isEnteredByHand, sourceEnum } from '@/util/orderTables'
import { BUYER, CERTIFIED, ORDER, SELLER } from '@/util/statuses'

/**
 * Both fields are optional, and the tests take a missing one as it is: without a `proveType` the
 * reader counts as a company, and without a `customerId` every `settleCompanyId` but 0 is
 * another's.
 */
export type OrderReader = Pick<Partial<UserInfo>, 'customerId' | 'proveType'>
/**
 * The arguments of each test, as a tuple, so that `allOf`, `StepTable` and the tests made here
 * agree on them.
 */
type Seen = [order: OrderRecord, reader: OrderReader]
type Test = (...seen: Seen) => boolean
/**
 * Only names that `sourceEnum` has are accepted, so a misspelt source fails to compile instead of
 * never matching.
 */
type Source = keyof typeof sourceEnum

export type OrderStep = Step<Subject>

/**
 * Fixing the type argument here gives arrows written inline, such as the last one in
 * `lacksContract`, the types of their parameters.
 */
const all = allOf<Seen>

/**
 * Stops at the first test that passes. With no tests at all it gives false.
 */
const any =
  (...tests: Test[]): Test =>
  (order, reader) =>
    tests.some((test) => test(order, reader))

/**
 * Around `from` this passes for each source that isn't named, even one that nobody has thought of;
 * `stepsOf` rules those out beforehand through `knownSources`.
 */
const not =
  (test: Test): Test =>
  (order, reader) =>
    !test(order, reader)

const at = statusTest(ORDER, 'orderStatus')

/** What waits for the other side's answer, or for the buyer's check. */
const awaits = {
  order: { [SELLER]: at('toSeller'), [BUYER]: at('toBuyer') },
  settlement: at('settlementSent'),
  settlementChange: at('settlementChanged'),
  invoices: at('invoicesSent'),
}

/**
 * Compares strictly with the values of `sourceEnum`, so the rules can name sources and never hold
 * their numbers.
 */
const from =
  (...sources: Source[]): Test =>
  ({ orderType }) =>
    sources.some((source) => sourceEnum[source] === orderType)

const lockedBy =
  (...locks: number[]): Test =>
  ({ lockStatus }) =>
    locks.includes(lockStatus)

/**
 * The seller's invoicing asks for 0 where the order was entered by hand, the buyer's check of
 * invoices for 2.
 */
const hasInvoiceStatus =
  (status: number): Test =>
  ({ invoiceStatus }) =>
    invoiceStatus === status

/**
 * Whatever is neither 1 nor 2 counts as unlocked. The buyer's confirmation is more lenient: with
 * `lockStatus` 2 this test fails, yet an order from `hangOut` or `auctionOrder` can still be
 * confirmed, since only lock 1 stops those.
 */
const unlocked = not(lockedBy(1, 2))
/**
 * Guards the steps that need an answer from the other side, such as confirming a settlement, and
 * signing too. Uploading a contract does without it.
 */
const traded: Test = (order) => !isEnteredByHand(order)
/**
 * Decides which side books the transport. With `deliveryType` 1 an order from `hangOut` offers
 * 预约送货 to the seller and no 申请提货 to the buyer; with another value it is the other way round. Some
 * sources let a side book whatever the type.
 */
const isDelivered: Test = ({ deliveryType }) => deliveryType === 1
/**
 * Everything but 1 passes, a missing type too. For the buyer, orders from `buyerCreate` get by
 * without this test.
 */
const isInvoicedHere: Test = ({ invoiceType }) => invoiceType !== 1
const isCompany: Test = (_, { proveType }) => proveType !== CERTIFIED.asPerson
/**
 * 0 has to be ruled out first, as it would differ from a real `customerId` and pass for another
 * company. With `settleCompanyId` 12, reader 12 gets false and reader 15 true.
 */
const settledByOtherSide: Test = ({ settleCompanyId }, { customerId }) => settleCompanyId !== 0 && settleCompanyId !== customerId
/**
 * Uploading and signing both rest on this, so an order with a contract attached offers neither.
 */
const lacksContract = all(at('unsigned'), unlocked, ({ contractAttachmentId }) => !contractAttachmentId)

/** An amount that the record lacks is no number and equals nothing. */
const isUnpaid: Test = ({ orderAmount, payAmount }) => Number(orderAmount) !== Number(payAmount)
/**
 * Shares no status with `paysEarly`, so `any` of the two covers separate stretches of an order's
 * life. With 100 ordered and 40 paid a balance is owed; with 100 and 100 none is.
 */
const owesBalance = all(at('uninvoiced', 'invoicesSent', 'unpaid'), isUnpaid)
/**
 * Compares no amounts: whether anything is left to pay rests on the server's flag, which each rule
 * that uses this test also asks for.
 */
const paysEarly = all(at('unshipped', 'shipped', 'unsettled'), ({ businessProcessType }) => businessProcessType === 1)

/**
 * Matters only for orders from `buyerCreate`: those offer 发起付款 only when this id is negative, and
 * 登记付款 either way, so both buttons can stand there at once.
 */
const hasNoSellerUser: Test = ({ resourceUserId }) => resourceUserId < 0
/**
 * The two statuses open it for every known source, the three sources in every status; `showClose`
 * is needed in both cases.
 */
const closable = all(may('showClose'), any(at('unsigned', 'signing'), from('buyerCreate', 'sellerCreate', 'bookingDelivery')))

/**
 * A row is a label, the test that shows it and what it does. The order of the rows is that of the
 * buttons. Labels are keys as well: `road` and `nextStep` find steps by their exact text, so a
 * label has to be changed there too. A new rule that leaves out `unlocked` or a status test relies
 * on the server's flag alone.
 */
const rules: Record<OrderUserType, StepTable<Subject, Seen>> = {
  [SELLER]: [
    ['订单确认', all(traded, awaits.order[1], unlocked, may('showConfirm')), deeds.confirm],
    [
      '预约送货',
      all(
        not(from('buyerCreate')),
        at('unshipped', 'shipped'),
        unlocked,
        may('showDelivery'),
        any(isDelivered, from('sellerCreate')),
        not(all(from('buyerAuctionOrder'), at('shipped'))),
      ),
      deeds.bookDelivery,
    ],
    ['发货完成', all(from('sellerCreate'), at('unshipped', 'shipped'), unlocked), deeds.finishShipping],
    ['订单结算', all(not(from('buyerCreate')), may('showSettleBth')), deeds.settle],
    ['结算确认', all(traded, awaits.settlement, unlocked, settledByOtherSide), deeds.confirmSettlement],
    ['结算变更确认', all(traded, awaits.settlementChange, unlocked, settledByOtherSide), deeds.confirmSettlement],
    ['支付确认', may('showPayConfirmSeller'), deeds.confirmPayment],
    [
      '订单开票',
      all(not(from('buyerCreate')), at('uninvoiced'), unlocked, isInvoicedHere, may('showInvoice'), any(traded, hasInvoiceStatus(0))),
      deeds.invoice,
    ],
    ['修改发票', may('showEditInvoice'), deeds.editInvoice],
    ['上传合同', lacksContract, deeds.uploadContract],
    ['签署合同', all(traded, lacksContract, isCompany), deeds.sign],
    ['质检上传', may('showUploadQualityCheck'), deeds.uploadCheck],
    ['关闭订单', closable, deeds.close],
    ['发起收款', all(from('sellerCreate'), unlocked, may('showStartPay'), any(owesBalance, paysEarly)), deeds.pay],
    ['发起付款', may('showStartPaySeller'), deeds.pay],
    ['退款', may('showBlockPayBack'), deeds.refund],
    ['发起违约', may('showMountedBreach'), deeds.declareBreach],
    ['撤销违约', may('showRevokeBreach'), deeds.revokeBreach],
    ['撤销', all(from('askToBuy', 'buyerAuctionOrder'), at('toSeller', 'toBuyer'), may('showRevokeOrder')), deeds.withdraw],
    ['撤销合同', all(traded, may('showOrderUploadRevoke')), deeds.revokeContract],
    ['合同确认', all(traded, may('showOrderUploadConfirm')), deeds.confirmContract],
  ],
  [BUYER]: [
    [
      '订单确认',
      all(
        not(from('sellerCreate')),
        awaits.order[0],
        may('showConfirm'),
        any(unlocked, all(from('hangOut', 'auctionOrder'), not(lockedBy(1)))),
      ),
      deeds.confirm,
    ],
    [
      '申请提货',
      all(
        not(from('sellerCreate')),
        at('unshipped', 'shipped'),
        unlocked,
        may('showDelivery'),
        any(not(isDelivered), from('buyerCreate', 'buyerAuctionOrder')),
      ),
      deeds.bookDelivery,
    ],
    ['上传合同', lacksContract, deeds.uploadContract],
    ['签署合同', all(traded, lacksContract, isCompany), deeds.sign],
    ['质检上传', may('showUploadQualityCheck'), deeds.uploadCheck],
    ['提货完成', all(not(from('sellerCreate')), at('unshipped', 'shipped'), unlocked, may('showDeliveryCompute')), deeds.finishPickUp],
    [
      '发起付款',
      all(
        may('showStartPay'),
        any(paysEarly, all(owesBalance, any(unlocked, from('buyerCreate', 'bookingDelivery')))),
        any(not(from('buyerCreate')), hasNoSellerUser),
      ),
      deeds.pay,
    ],
    ['登记付款', all(from('buyerCreate'), may('showStartPay'), any(owesBalance, paysEarly)), deeds.registerPayment],
    ['退款', all(from('buyerCreate'), may('showBlockPayBack')), deeds.refund],
    ['订单结算', all(not(from('sellerCreate')), may('showSettleBth')), deeds.settle],
    ['结算确认', all(traded, awaits.settlement, unlocked, settledByOtherSide), deeds.confirmSettlement],
    ['结算变更确认', all(traded, awaits.settlementChange, unlocked, settledByOtherSide), deeds.confirmSettlement],
    ['关闭订单', closable, deeds.close],
    [
      '订单收票',
      all(not(from('sellerCreate')), at('uninvoiced'), unlocked, may('showInvoice'), any(isInvoicedHere, from('buyerCreate'))),
      deeds.invoice,
    ],
    ['修改发票', may('showEditInvoice'), deeds.editInvoice],
    ['订单验票', all(traded, awaits.invoices, unlocked, hasInvoiceStatus(2)), deeds.checkInvoice],
    ['支付确认', all(traded, may('showPayConfirm')), deeds.confirmPayment],
    ['发起违约', may('showMountedBreach'), deeds.declareBreach],
    ['撤销违约', may('showRevokeBreach'), deeds.revokeBreach],
    ['撤销', all(not(from('bookingDelivery')), traded, at('toSeller', 'toBuyer'), may('showRevokeOrder')), deeds.withdraw],
    ['撤销合同', all(traded, may('showOrderUploadRevoke')), deeds.revokeContract],
    ['合同确认', all(traded, may('showOrderUploadConfirm')), deeds.confirmContract],
  ],
}

/**
 * Rules such as `not(from('sellerCreate'))`, or those with nothing but a flag, would let an
 * unlisted source through. A new source therefore has to be added here before its orders offer
 * more than their detail.
 */
const knownSources = from('hangOut', 'askToBuy', 'buyerCreate', 'sellerCreate', 'bookingDelivery', 'auctionOrder', 'buyerAuctionOrder')

/**
 * Stands outside the rules so that it is there for every order, whatever its source, and always
 * last.
 */
const seeDetail: OrderStep = { label: '查看详情', ...deeds.seeDetail }

/** What the user can do with the order now, in the order in which the buttons stand. */
export const stepsOf = (order: OrderRecord, side: OrderUserType, reader: OrderReader): OrderStep[] => [
  ...(knownSources(order, reader) ? stepsIn(rules[side], order, reader) : []),
  seeDetail,
]

/** The steps that move an order on, as a trade goes. */
const road = [
  '订单确认',
  '合同确认',
  '签署合同',
  '上传合同',
  '预约送货',
  '申请提货',
  '发货完成',
  '提货完成',
  '结算确认',
  '结算变更确认',
  '订单结算',
  '订单开票',
  '订单收票',
  '修改发票',
  '订单验票',
  '支付确认',
  '发起付款',
  '登记付款',
  '发起收款',
  '退款',
]

/**
 * The one step that the order waits for, if it waits for this user. Invoices have to be changed only while it waits for them: they
 * were sent back.
 */
export const nextStep = (steps: readonly OrderStep[], order: Pick<OrderRecord, 'orderStatus'>): string | undefined =>
  nextOf(
    road,
    steps.flatMap(({ label }) => (label === '修改发票' && !at('uninvoiced')(order) ? [] : label)),
  )
