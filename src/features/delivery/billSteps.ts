// What either side can do with a pick-up bill or a receipt from its card.
import type { DeliveryBill, TransportRecord } from '@/commands/deliveryRecords'
import type { OrderUserType } from '@/commands/orderRecords'
import { transportStatusList } from '@/util/codeTables'
import { getLabelName, nextOf } from '@/util/lookup'
import { sourceEnum } from '@/util/orderTables'

export type BillStep = 'void' | 'sign' | 'ship' | 'changeShipment'

const IN_BREACH = 7
const VOID = 3

/** A seller signs only for what he entered by hand himself, a buyer for all the rest. */
export function billSteps(bill: DeliveryBill, side: OrderUserType): BillStep[] {
  const isOpen = bill.deliveryStatus === 0 || bill.deliveryStatus === 1
  const isSellers = bill.orderType === sourceEnum.sellerCreate
  const isLocked = bill.lockStatus === 1
  const canVoid = !isLocked && bill.deliveryType === side && bill.deliveryStatus === 0 && bill.showCancelBtn === 'Y'
  const canSign = isOpen && bill.showSignBtn === 'Y'
  const steps: [BillStep, boolean][] =
    side === 1
      ? [
          ['sign', isSellers && canSign],
          ['ship', bill.showSendGoodsBtn === 'Y'],
          ['changeShipment', bill.showEditSendGoodsBtn === 'Y'],
          ['void', canVoid],
        ]
      : [
          ['sign', !isSellers && !isLocked && canSign],
          ['void', !isSellers && canVoid],
        ]
  return steps.flatMap(([step, isAllowed]) => (isAllowed ? step : []))
}

/** While a breach is dealt with, the seller neither signs nor ships. */
export const isHalted = ({ orderStatus }: DeliveryBill, side: OrderUserType): boolean => side === 1 && orderStatus === IN_BREACH

/** What is on the road is signed for when it arrives. */
const road: readonly BillStep[] = ['ship', 'sign']

export const nextBillStep = (bill: DeliveryBill, side: OrderUserType): BillStep | undefined =>
  isHalted(bill, side) ? undefined : nextOf(road, billSteps(bill, side))

export const canChangeReceipt = (receipt: TransportRecord, side: OrderUserType): boolean =>
  [3, 4, 31].includes(receipt.orderStatus) &&
  (receipt.orderType === sourceEnum.sellerCreate) === (side === 1) &&
  receipt.lockStatus !== 1 &&
  receipt.showEditBtn === 'Y'

/** The server sends only the words. */
export const isVoid = ({ transportStatusStr }: TransportRecord): boolean => transportStatusStr === getLabelName(VOID, transportStatusList)
