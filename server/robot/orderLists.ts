// What the sides of an order find in its other lists: of deliveries, receipts and settlements, and what is held.
import type { DeliveryVehicle } from '../../src/commands/deliveryRecords'
import { billSteps, canChangeReceipt } from '../../src/features/delivery/billSteps'
import { lineToChange, toEntry } from '../../src/features/settlement/line'
import { BUYER, ORDER, SELLER } from '../../src/util/statuses'
import { corrected, rulesOf, sum, type Turn } from './orderCard'
import { photos, send, toSteps, type Deeds, type Step } from './play'

/**
 * The empty truck is taken as 15.2, and gross less tare must give the weight: 30.1234 makes
 * 45.3234. Rounding to four decimals removes the stray digits of floating-point addition.
 */
const scale = (weight: number) => ({ tareWeight: 15.2, grossWeight: Number((15.2 + weight).toFixed(4)) })

/**
 * An order can have several delivery bills, so a deed must also know which one it is for.
 */
interface BillTurn extends Turn {
  deliveryId: number
}

/**
 * Copies the vehicles with a missing time as empty text; times that are set stay as they are.
 */
const timed = (vehicles: readonly DeliveryVehicle[]) => vehicles.map((one) => ({ ...one, startTime: one.startTime ?? ('' as const), endTime: one.endTime ?? ('' as const) }))

const billDeeds: Deeds<BillTurn> = {
  作废: ({ as, side, deliveryId }) => send(as, side === BUYER ? 'cancel_delivery' : 'cancel_delivery_seller', { deliveryId }),
  发货: (turn) => ship(turn, 'delivery_send_goods_submit'),
  修改发货: (turn) => ship(turn, 'update_delivery_send_goods_submit'),
  签收({ as, chance, deliveryId }) {
    const { unSignApplyItemVOList, vehicleInfoList } = send(as, 'query_deliver_sign_apply', { deliveryId })!
    const items = unSignApplyItemVOList!.map((item, index) => {
      // Index 0 is falsy, so the first item always gets a weight; later ones are left at 0 one
      // time in three. One time in five the limit is 5% above what was delivered: 30 then allows
      // up to 31.5.
      const weight = index && chance.once(3) ? 0 : chance.part(Math.max(Number(item.deliveryWeight), 0.01) * (chance.once(5) ? 1.05 : 1), 4)
      const forfeits = { oveForfeit: chance.once(5) ? 12.5 : 0, thiForfeit: 0, obtForfeit: 0, othForfeit: 0 }
      // The order of the spreads matters: the new figures must come after `item` to replace its
      // old ones.
      return { ...item, ...forfeits, price: item.price ?? 0, deliveryItemId: item.id, weight, cinderWeight: 0, ...scale(weight) }
    })
    // One time in four the bill is signed for only in part, and more receipts may follow.
    const complete = chance.once(4) ? 0 : 1
    send(as, 'save_transport', { deliveryId, complete, items, attachmentIds: photos, remark: '', vehicleInfoDTOs: timed(vehicleInfoList!), deliveryItemVOS: [] })
    return [items.map(({ weight }) => weight), complete ? 'the last' : 'more to come']
  },
}

/**
 * Sending goods and changing what was sent differ only in the command. The lines are read anew for
 * each press.
 */
function ship({ as, chance, deliveryId: id }: BillTurn, command: 'delivery_send_goods_submit' | 'update_delivery_send_goods_submit'): unknown {
  const { deliveryItemList, vehicleInfoList } = send(as, 'delivery_send_goods_detail', { id })!
  const lines = deliveryItemList!.map((item) => {
    // Between 95% and 104% of the planned weight is loaded: 20 with a roll of 3 makes 19.6. It
    // never falls below 0.01.
    const deliverWeight = Math.max(0.01, Number((Number(item.weight) * (0.95 + chance.roll(10) / 100)).toFixed(4)))
    return { ...item, deliverWeight, deliverNum: 0, ...scale(deliverWeight) }
  })
  send(as, command, { id, deliveryItemList: lines, vehicleInfoList: timed(vehicleInfoList!) })
  return lines.map(({ deliverWeight }) => deliverWeight)
}

/**
 * Empty filters narrow nothing. Only the first page is asked for, so rows past the 99th would not
 * be seen.
 */
export const everything = { orderBuyerCompanyName: '', orderSellerCompanyName: '', orderTypeList: [], pageNo: 1, pageSize: 99 }
const days = { beginTime: '', endTime: '' }

function billButtons(turn: Turn): Step[] {
  const { order, side, as } = turn
  // Both lists below are asked with these fields, and the order's code keeps other orders out.
  const asked = { ...everything, ...days, orderUserType: side, orderCode: order.orderCode, deliveryNo: '', transportNo: '', deliveryStatusList: [], transportStatusList: [] }
  const bills = send(as, 'page_deliver_admin', asked)!.list!.flatMap((bill) =>
    // While a breach is dealt with, the buttons only say so.
    toSteps(
      { ...turn, deliveryId: bill.id },
      order.orderStatus === ORDER.inBreach ? [] : billSteps(bill, side),
      billDeeds,
      (label) => label === '签收' || label === '发货',
      bill.deliveryNo,
    ),
  )
  // Cancelling a receipt needs both the app's own rule and the server's flag. It undoes work, so
  // it doesn't lead on.
  const receipts = send(as, 'page_transport_admin', { ...asked, beginTimeTransport: '', endTimeTransport: '' })!.list!.flatMap((receipt) =>
    canChangeReceipt(receipt, side) && receipt.showCancelBtn === 'Y'
      ? { by: as, label: `作废签收 ${receipt.transportNo}`, leadsOn: false, take: () => send(as, 'cancel_transport', { id: receipt.id }) }
      : [],
  )
  return [...bills, ...receipts]
}

function sheetButtons({ order, side, as, chance }: Turn): Step[] {
  const { list } = send(as, 'page_settle', { ...everything, ...days, orderCode: order.orderCode, settlementNo: '', userType: side })
  // A seller can't change sheets of orders of type 2, nor a buyer those of type 3. On an order of
  // type 2 the buyer still may.
  const mayChange = order.orderType !== (side === SELLER ? 2 : 3)
  return list!
    .filter(({ showUpdateSettle }) => mayChange && showUpdateSettle === 'Y')
    .flatMap(({ settlementApplyId, settlementNo }) => {
      // Read while the buttons are gathered, so a press works from the sheet as it stood then.
      const sheet = send(as, 'query_settle_detail_update', { settlementApplyId })!
      const rules = rulesOf(sheet)
      const items = sheet.settleDetailVOList!
      // The dice are rolled only when the button is pressed; listing it uses up none.
      const changed = () => {
        const lines = items.map((item) => corrected(lineToChange(item), rules, chance))
        // Lines and items are matched by index, so both must stay in the same order and number.
        const itemDTOS = lines.map((line, index) => toEntry(line, { transportItemId: items[index]!.transportItemId }))
        send(as, 'update_settlement', { settlementApplyId, orderId: order.orderId, itemDTOS, attachmentIds: '' })
        return sum(lines)
      }
      // Changing goes by the settlement's application id, but cancelling names the id of the
      // sheet's first item, as text.
      return [
        { by: as, label: `修改结算 ${settlementNo}`, leadsOn: false, take: changed },
        { by: as, label: `作废结算 ${settlementNo}`, leadsOn: false, take: () => send(as, 'cancel_settlement', { ids: String(items[0]!.id) }) },
      ]
    })
}

/** A deposit can be taken back from the order's payment tab. */
const depositButtons = ({ order, side, as }: Turn): Step[] => {
  // The reply has a list for each side, and only one's own is used; a missing list means no
  // buttons.
  const { buyerDepositItemList, sellerDepositItemList } = send(as, 'query_receive_apply_detail', { orderId: order.orderId, orderUserType: side })!
  return ((side === BUYER ? buyerDepositItemList : sellerDepositItemList) ?? [])
    .filter(({ showPayCancel }) => showPayCancel === 'Y')
    .map(({ paymentId, amount }) => ({
      by: as,
      label: `取消缴纳 ${amount}`,
      leadsOn: false,
      take: () => send(as, 'cancel_wk_payment', { paymentId }),
    }))
}

/**
 * Each call asks the server for all three lists again, so the buttons follow the order's present
 * state.
 */
export const inLists = (turn: Turn): Step[] => [billButtons, sheetButtons, depositButtons].flatMap((list) => list(turn))
