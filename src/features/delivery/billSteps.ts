// What either side can do with a pick-up bill or a receipt from its card.
import { cancel_delivery, cancel_delivery_seller } from '@/commands/delivery'
import type { DeliveryBill, TransportRecord } from '@/commands/deliveryRecords'
import type { OrderUserType } from '@/commands/orderRecords'
import { allOf, may, statusTest, stepsIn, type Opening, type Step, type StepTable } from '@/composables/useDeeds'
import { toast } from '@/shell/feedback'
import { transportStatusList } from '@/util/codeTables'
import { getLabelName, nextOf } from '@/util/lookup'
import { sourceEnum } from '@/util/orderTables'
import { BILL, BUYER, ORDER, SELLER } from '@/util/statuses'

type Subject = [bill: DeliveryBill, side: OrderUserType]
type Test = (bill: DeliveryBill) => boolean

const all = allOf<[DeliveryBill]>
const at = statusTest(BILL, 'deliveryStatus')
const isUnlocked = ({ lockStatus }: Pick<DeliveryBill, 'lockStatus'>): boolean => lockStatus !== 1

/** A seller signs only for what he entered by hand himself, a buyer for all the rest. */
const isSignedBy =
  (side: OrderUserType) =>
  ({ orderType }: Pick<DeliveryBill, 'orderType'>): boolean =>
    (orderType === sourceEnum.sellerCreate) === (side === SELLER)

const canSign = all(at('open', 'partlySigned'), may('showSignBtn'))
const canVoid = (side: OrderUserType): Test =>
  all(isUnlocked, ({ deliveryType }) => deliveryType === side, at('open'), may('showCancelBtn'))

/** While a breach is dealt with, the seller neither signs nor ships. */
const isHalted = ({ orderStatus }: DeliveryBill, side: OrderUserType): boolean => side === SELLER && orderStatus === ORDER.inBreach

async function refuseHalted(...bill: Subject): Promise<void> {
  if (!isHalted(...bill)) return
  toast('订单处于违约执行中，不可执行此操作!')
  throw 'halted'
}

const oneSide = ({ id }: DeliveryBill, side: OrderUserType) => ({ id, orderUserType: side })

const sign: Opening<Subject> = { check: refuseHalted, page: (...bill) => ['pages/market/SignForOrder', oneSide(...bill)] }
const ships = (type: 'add' | 'edit'): Opening<Subject> => ({
  check: refuseHalted,
  page: (...bill) => ['pages/sellerCenter/deliverManage/deiveryGoods', { ...oneSide(...bill), type }],
})

export const seeBill: Opening<Subject> = {
  page: (bill, side) => [
    side === SELLER ? 'pages/sellerCenter/pickUpManage/detail' : 'pages/buyerCenter/pickUpManage/detail',
    oneSide(bill, side),
  ],
}

const steps: Record<OrderUserType, StepTable<Subject, [DeliveryBill]>> = {
  [BUYER]: [
    ['提单详情', () => true, seeBill],
    ['签收', all(isSignedBy(BUYER), isUnlocked, canSign), sign],
    [
      '作废',
      all(isSignedBy(BUYER), canVoid(BUYER)),
      { ask: '是否确认作废此条提货申请?', send: ({ id }) => cancel_delivery({ deliveryId: id }), mask: null, done: '作废成功' },
    ],
  ],
  [SELLER]: [
    [
      '作废',
      canVoid(SELLER),
      { ask: '是否作废该提单？', send: ({ id }) => cancel_delivery_seller({ deliveryId: id }), mask: '正在提交...', done: '作废成功' },
    ],
    ['提单详情', () => true, seeBill],
    ['签收', all(isSignedBy(SELLER), canSign), sign],
    ['发货', may('showSendGoodsBtn'), ships('add')],
    ['修改发货', may('showEditSendGoodsBtn'), ships('edit')],
  ],
}

export const billSteps = (bill: DeliveryBill, side: OrderUserType): Step<Subject>[] => stepsIn(steps[side], bill)

/** What is on the road is signed for when it arrives. */
const road: readonly string[] = ['发货', '签收']

export const nextBillStep = (bill: DeliveryBill, side: OrderUserType): string | undefined =>
  isHalted(bill, side)
    ? undefined
    : nextOf(
        road,
        billSteps(bill, side).map(({ label }) => label),
      )

const isUnsettled = statusTest(ORDER, 'orderStatus')('unshipped', 'shipped', 'unsettled')

export const canChangeReceipt = (receipt: TransportRecord, side: OrderUserType): boolean =>
  allOf<[TransportRecord]>(isUnsettled, isSignedBy(side), isUnlocked, may('showEditBtn'))(receipt)

/** The server sends only the words. */
export const isVoid = ({ transportStatusStr }: TransportRecord): boolean =>
  transportStatusStr === getLabelName(BILL.void, transportStatusList)
