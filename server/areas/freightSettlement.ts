// The freight of a transport: its carrier settles it by vehicle, and may ask for a change later; the shipper agrees or not.
import type { SettlementToSave, WaybillSettlementItem } from '../../src/commands/waybillRecords'
import { CARRIER, SHIPPER } from '../../src/util/statuses'
import { filesOf } from '../files'
import { actOn, actOnBill, actOnQuote, settlementOf, type Transport } from '../freight'
import * as moves from '../freight/moves'
import { leaveToOffice } from '../freight/office'
import { changeToConfirm, settlementToConfirm, vehiclesToSettle } from '../freight/views'
import { Refusal, type Handlers } from '../handler'
import { nextId } from '../records'

/**
 * Each of these must be above 0 on every line; the deposit and settleTotalPrice are not held to
 * that.
 */
const figures = ['settleWeight', 'settlePrice', 'settleAmount', 'settleTotalAmount'] as const

/** The figures are the carrier's; whose they are is on record. The vouchers stand with the first. */
function linesOf({ itemList, attachmentIds }: SettlementToSave, transport: Transport): WaybillSettlementItem[] {
  // Serves the first settlement and a later change. A line must name either a vehicle still to be
  // settled or a line of the present settlement, and a vehicle wins if both are found.
  return itemList.map((item, index) => {
    const vehicle = vehiclesToSettle(transport).find(({ id }) => id === item.vechicleId)
    const before = settlementOf(transport)?.lines.find(({ id }) => id === item.settleItemId)
    // The vehicle's own amount is kept as quoteAmount, because settleAmount is overwritten below
    // with the carrier's figure.
    const known = vehicle ? { ...vehicle, quoteAmount: vehicle.settleAmount } : before
    if (!known) throw new Refusal('结算明细不存在')
    // Written as a negated comparison so that text that is no number is refused too: it becomes
    // NaN, and NaN > 0 is false.
    if (figures.some((figure) => !(Number(item[figure]) > 0))) throw new Refusal('运输重量、单价、金额必须大于0')
    // The record is spread first and the figures after it; other fields of the request are not
    // copied. Each line gets a new id, also when it follows an earlier one.
    return {
      ...known,
      id: nextId(),
      settleWeight: Number(item.settleWeight),
      settlePrice: Number(item.settlePrice),
      settleAmount: Number(item.settleAmount),
      depositFare: Number(item.depositFare ?? 0),
      settleTotalPrice: Number(item.settleTotalPrice),
      settleTotalAmount: Number(item.settleTotalAmount),
      settleAttachmentList: index ? [] : filesOf(attachmentIds),
    }
  })
}

export const handlers: Handlers = {
  settle_dlvy_bill(settlement, member) {
    const act = actOnQuote(settlement.quoteId, member, CARRIER)
    moves.settle(act, linesOf(settlement, act.transport), filesOf(settlement.attachmentIds))
  },

  settle_dlvy_bill_update(settlement, member) {
    const act = actOnQuote(settlement.quoteId, member, CARRIER)
    // The change must be meant for the settlement that stands now; without one, the left side is
    // undefined and the call is refused.
    if (settlementOf(act.transport)?.id !== settlement.id) throw new Refusal('该结算不存在')
    moves.changeSettlement(act, linesOf(settlement, act.transport), filesOf(settlement.attachmentIds))
  },

  query_dlvy_settle_confirm: ({ billId }, member) => settlementToConfirm(actOnBill(billId, member, SHIPPER).transport),
  confirm_dlvy_settle({ billId, status, approvalOpinion }, member) {
    const act = actOnBill(billId, member, SHIPPER)
    // The judgement comes before leaveToOffice, which then gets the transport as the shipper's
    // answer left it. Any status but 1 is a refusal.
    moves.judgeSettlement(act, status === 1, approvalOpinion)
    leaveToOffice(act.transport)
  },

  query_settle_update_confirm_info: ({ billId }, member) => changeToConfirm(actOnBill(billId, member, SHIPPER).transport),
  settle_dlvy_bill_update_confirm({ settleUpdateId, status, approvalOpinion }, member) {
    // Only the latest change of a settlement can be answered. The request names the change and not
    // the waybill, so the transport is found through it.
    const isMeant = (transport: Transport) => settlementOf(transport)?.changes.at(-1)?.id === settleUpdateId
    moves.judgeSettlementChange(actOn(isMeant, member, SHIPPER), status === 1, approvalOpinion)
  },
}
