// How a transport moves from status to status, from the contract to the last invoice, and how it ends early.
import type { VehicleToDispatch, WaybillReceipt } from '../../src/commands/freightRecords'
import type { AttachmentRecord } from '../../src/commands/records'
import type { LogisticsInvoice, WaybillSettlementItem } from '../../src/commands/waybillRecords'
import { bigDivide, bigMultipy } from '../../src/util/numbers'
import {
  AUDIT,
  CARRIER,
  FREIGHT_SETTLEMENT,
  isAmong,
  MISSION,
  REVIEW,
  SHIPPER,
  TRANSPORT,
  type FreightSettlementStatus,
  type ReviewStatus,
  type TransportStatus,
} from '../../src/util/statuses'
import type { Member } from '../accounts'
import { askAboutBreach, dropApproval } from '../approvals'
import {
  actOnQuote,
  capacityOf,
  freightOf,
  giveBillCode,
  newVehicle,
  note,
  otherSide,
  report,
  reportAnswer,
  settlementOf,
  tell,
  tellBoth,
  weightToSettle,
  type DispatchedVehicle,
  type FreightAct,
  type Transport,
} from '../freight'
import { dropFor } from '../esign/flows'
import { Refusal } from '../handler'
import { dispatch as giveTask, move, withdraw } from '../missions'
import { documentNo, nextId, now } from '../records'
import { FORFEIT_RATE } from './bonds'
import { settleStatus, takeBack } from './demands'
import { isFreightPaid, isFreightReceived, payPenalty, settleUp } from './money'
import { demandFlag, demandStep } from './rules'

/** Who hasn't set out yet need not. */
function callBack(vehicles: readonly DispatchedVehicle[]): void {
  // A vehicle that has loaded keeps its mission. Clearing the others matters as much as
  // withdrawing them: sendOff gives a task just where there is none, and judgeChange keeps
  // replaced vehicles that still have one.
  for (const vehicle of vehicles.filter(({ mission }) => mission?.stage === MISSION.waiting)) {
    withdraw(vehicle.mission!)
    vehicle.mission = null
  }
}

/**
 * The common way out for a transport, finished or not. The status is set first because takeBack
 * counts the weight of live quotes, and this one must no longer be among them. A transport that is
 * done has carried its load, so nothing returns to the demand.
 */
function end(transport: Transport, status: TransportStatus): void {
  transport.status = status
  callBack(transport.vehicles)
  settleUp(transport)
  if (transport.demand && status !== TRANSPORT.done) takeBack(transport.demand)
}

// The quote, the waybill that a shipper wrote, and the contract

export function revokeQuote(act: FreightAct): void {
  demandStep(act, CARRIER, TRANSPORT.quoted)
  end(act.transport, TRANSPORT.withdrawn)
  // A quote that still waited never took weight from the demand, so takeBack changes nothing for
  // it. The demand may have lost its last waiting quote, though, and then has to go back from
  // quoted to published.
  if (act.transport.demand) settleStatus(act.transport.demand)
  report(act, '撤销报价', '操作成功', '报价方已撤销报价')
}

/**
 * The carrier's answer to a waybill that the shipper wrote. Accepting it leads to the contract,
 * where an accepted quote arrives too; refusing it voids the transport and returns what is held.
 */
export function judgeBill(act: FreightAct, accepts: boolean): void {
  demandFlag(act, 'showConfirmBill')
  if (accepts) act.transport.status = TRANSPORT.unsigned
  else end(act.transport, TRANSPORT.void)
  report(act, '运单确认', accepts ? '通过' : '驳回', accepts ? '报价方已确认我的运单' : '报价方已驳回我的运单')
}

export function revokeBill(act: FreightAct): void {
  demandStep(act, SHIPPER, TRANSPORT.written)
  end(act.transport, TRANSPORT.void)
  report(act, '撤销运单', '操作成功', '需求方已撤销运单')
}

export function close(act: FreightAct): void {
  demandFlag(act, 'showClose')
  end(act.transport, TRANSPORT.void)
  report(act, '关闭运单', '操作成功', act.side === SHIPPER ? '需求方已关闭运单' : '报价方已关闭运单')
}

/** On paper: what was sent out to be signed is not needed any more. */
export function uploadContract(act: FreightAct, files: AttachmentRecord[]): void {
  // A signing that is under way doesn't stand in the way of paper, but a locked transport does.
  const { transport, side } = act
  if (transport.lockStatus || !isAmong(transport.status, TRANSPORT.unsigned, TRANSPORT.signing)) throw new Refusal('运单状态已变更，请刷新后重试')
  if (!files.length) throw new Refusal('合同附件不存在')
  dropFor(transport.billCode ?? '')
  // The same step that completeSigning takes, so that dispatch needn't know how the contract was
  // signed.
  Object.assign(transport, { contract: files, status: TRANSPORT.noTrucks })
  report(act, '上传合同', '操作成功', side === SHIPPER ? '需求方已完成合同上传' : '运单已完成合同上传')
}

/** Both sides have signed electronically, and either may have been the last. */
export function completeSigning(act: FreightAct, file: AttachmentRecord): void {
  // Checks no status itself: it is called by the contract's become once there is a signed file.
  Object.assign(act.transport, { contract: [file], status: TRANSPORT.noTrucks })
  note(act.transport, act.by, '签署合同', '双方已签署')
  tellBoth(act.transport, '运单合同已签署')
}

// The vehicles

export const vehiclesIn = ({ vehicles }: Transport, ...states: DispatchedVehicle['state'][]): DispatchedVehicle[] => vehicles.filter(({ state }) => states.includes(state))

/**
 * Names further vehicles, for the first time or while others are already on the road. They are
 * marked 'sent' until the shipper answers, which tells them from the confirmed ones if they have
 * to be taken out again.
 */
export function dispatch(act: FreightAct, vehicles: VehicleToDispatch[]): void {
  demandStep(act, CARRIER, TRANSPORT.noTrucks, TRANSPORT.underWay)
  const { transport } = act
  if (!vehicles.length) throw new Refusal('至少添加一条派车信息！')
  transport.vehicles.push(...vehicles.map((vehicle) => newVehicle(vehicle, 'sent')))
  // The object is built before anything is assigned, so statusBeforeDispatch gets the old status,
  // either noTrucks or underWay.
  Object.assign(transport, { statusBeforeDispatch: transport.status, status: TRANSPORT.trucksNamed })
  report(act, '提交派车', '待需求方确认', '运单已派车待我确认', 'BILL_CAR')
}

/**
 * Serves both the carrier's withdrawal and the shipper's refusal. Vehicles confirmed earlier stay
 * with their tasks, and the transport returns to where it stood before dispatch.
 */
function dropDispatch(transport: Transport): void {
  transport.vehicles = transport.vehicles.filter(({ state }) => state !== 'sent')
  transport.status = transport.statusBeforeDispatch
}

export function revokeDispatch(act: FreightAct): void {
  demandStep(act, CARRIER, TRANSPORT.trucksNamed)
  dropDispatch(act.transport)
  report(act, '撤回派车', '操作成功', '报价方已撤回派车')
}

/** Each vehicle's driver gets his task, with his share of the load. */
function sendOff(transport: Transport): void {
  const { vehicles, billCode, quoteId, parties, items, terms } = transport
  // Divides by the vehicles asked for if fewer have been named so far: 100 tons with num 4 and 2
  // vehicles gives 25 tons each, not 50. With 5 vehicles it is 20. A num that is empty or no
  // number counts as 0.
  const weight = bigDivide(capacityOf(transport), Math.max(vehicles.length, Number(terms.num) || 0), 2)
  for (const vehicle of vehicles) {
    vehicle.state = 'confirmed'
    // Just a vehicle without a task gets one, so this can run again after each dispatch or change.
    // Tasks given earlier keep the weight they were given.
    vehicle.mission ??= giveTask(
      {
        phone: vehicle.phone,
        vehicleNo: vehicle.vehicleNo,
        billCode: billCode ?? '',
        quoteCompanyName: parties[CARRIER].name,
        quoteId,
        weight,
        breed: items[0]?.breed ?? '',
        startAddress: terms.startAddress ?? '',
        endAddress: terms.endAddress ?? '',
      },
      now(),
    )
  }
}

export function judgeDispatch(act: FreightAct, accepts: boolean): void {
  demandStep(act, SHIPPER, TRANSPORT.trucksNamed)
  if (accepts) {
    sendOff(act.transport)
    act.transport.status = TRANSPORT.underWay
  } else dropDispatch(act.transport)
  report(act, '派车确认', accepts ? '通过' : '驳回', accepts ? '需求方已确认我的派车' : '需求方已驳回我的派车')
}

/** Other vehicles than those that were confirmed. */
export function askToChange(act: FreightAct, vehicles: DispatchedVehicle[]): void {
  // The new list is parked in newVehicles and the present vehicles stay as they are, so a refusal
  // has nothing to undo. It has to name the vehicles that stay as well: judgeChange takes those
  // missing from it as replaced.
  demandStep(act, CARRIER, TRANSPORT.underWay)
  Object.assign(act.transport, { newVehicles: vehicles, status: TRANSPORT.trucksChanged })
  report(act, '派车变更', '待需求方确认', '运单发起派车变更待我确认', 'BILL_CAR_UPDATE')
}

export function judgeChange(act: FreightAct, accepts: boolean): void {
  demandStep(act, SHIPPER, TRANSPORT.trucksChanged)
  const { transport } = act
  if (accepts && transport.newVehicles) {
    const { newVehicles, vehicles } = transport
    // Compared by identity, so a vehicle that stays must be the same object in both lists. If A
    // waits, B has loaded and the new list is C, both A and B count as swapped; callBack clears
    // A's mission, and the result is B and C.
    const swapped = vehicles.filter((vehicle) => !newVehicles.includes(vehicle))
    callBack(swapped)
    // Who has loaded meanwhile brings it.
    transport.vehicles = [...swapped.filter(({ mission }) => mission), ...newVehicles]
  }
  // Both answers clear the proposal and put the transport back under way. sendOff comes after this
  // and gives the new vehicles their tasks.
  Object.assign(transport, { newVehicles: null, status: TRANSPORT.underWay })
  if (accepts) sendOff(transport)
  report(act, '派车变更确认', accepts ? '通过' : '驳回', accepts ? '需求方已确认我的派车变更' : '需求方已驳回我的派车变更', 'QUOTE_CHANGE')
}

export function removeVehicle(act: FreightAct, vehicleId: number): void {
  demandStep(act, CARRIER, TRANSPORT.noTrucks, TRANSPORT.underWay)
  const { transport } = act
  const vehicle = transport.vehicles.find(({ id }) => id === vehicleId)
  if (!vehicle) throw new Refusal('该车辆已删除')
  // Passes if there is no mission or its stage is still zero. From then on there may be goods on
  // the vehicle, and removing it would lose their receipt.
  if (vehicle.mission?.stage) throw new Refusal('该车辆已开始运输，不能删除')
  callBack([vehicle])
  transport.vehicles = transport.vehicles.filter((one) => one !== vehicle)
  report(act, '删除派车', vehicle.vehicleNo, '报价方已删除派车')
}

// The receipts

/** What the carrier knows of a vehicle's load: the driver's task holds it, too. */
export type ReceiptEntries = Pick<
  WaybillReceipt,
  'id' | 'vehicleNo' | 'vehicleColour' | 'driver' | 'phone' | 'idCard' | 'deliveryWeight' | 'transportWeight' | 'transportCinderWeight' | 'startTime' | 'endTime'
> & { files: AttachmentRecord[] }

/**
 * Writes the carrier's receipts into the drivers' tasks, so that both sources end up in the same
 * record. Vehicle and driver details go to the vehicle, weights, times and files to its mission.
 */
export function reportReceipts(act: FreightAct, receipts: ReceiptEntries[]): void {
  demandStep(act, CARRIER, TRANSPORT.underWay)
  for (const { id, vehicleNo, vehicleColour, driver, phone, idCard, files, ...receipt } of receipts) {
    const vehicle = act.transport.vehicles.find((vehicle) => vehicle.id === id)
    if (!vehicle?.mission) throw new Refusal('回单明细不存在')
    const { mission } = vehicle
    // isReject is cleared because a receipt that is sent anew answers the shipper's rejection.
    Object.assign(vehicle, { vehicleNo, vehicleColour, driver, phone: phone ?? vehicle.phone, cardNumber: idCard, isReject: 0 })
    // Another driver takes the task over.
    Object.assign(mission, { vehicleNo: vehicleNo ?? mission.vehicleNo, phone: vehicle.phone })
    // The driver may have weighed while the carrier had the form open: what that leaves empty stays. A zero is a load that was turned away.
    const isEntered = (field: 'deliveryWeight' | 'transportWeight' | 'transportCinderWeight') => (receipt[field] ?? '') !== ''
    const weight = (field: Parameters<typeof isEntered>[0]) => (isEntered(field) ? Number(receipt[field]) : mission[field])
    const deliveryWeight = weight('deliveryWeight')
    const transportWeight = weight('transportWeight')
    // An arrival weight, or a zero that was entered for it, means done; just a loading weight
    // means under way. So 32 loaded with arrival left empty gives underWay, and 32 with an entered
    // 0 gives done. The stage is raised but never lowered, even if the form knows less than the
    // driver has reported.
    const reached = transportWeight || isEntered('transportWeight') ? MISSION.done : deliveryWeight ? MISSION.underWay : MISSION.waiting
    // A driver's zero shows as empty, too.
    move(mission, reached > mission.stage ? reached : mission.stage, {
      deliveryWeight,
      transportWeight,
      transportCinderWeight: weight('transportCinderWeight'),
      startTime: receipt.startTime ?? mission.startTime,
      endTime: receipt.endTime ?? mission.endTime,
      sysAttachment: files,
    })
  }
  report(act, '上传回单', '待需求方确认', '运单已传回单待我确认', 'BILL_RECEIPT')
}

/**
 * Returns to the one status in which reportReceipts accepts entries. What has been entered stays
 * on the missions.
 */
export function revokeReceipts(act: FreightAct): void {
  demandStep(act, CARRIER, TRANSPORT.receiptSent)
  act.transport.status = TRANSPORT.underWay
  report(act, '撤回回单', '操作成功', '报价方已撤回回单')
}

/**
 * Marks the receipts named by ids and leaves their weights in place, so that the carrier can
 * correct them. One rejected receipt is enough to put the whole transport back under way.
 */
export function rejectReceipts(act: FreightAct, ids: number[]): void {
  demandStep(act, SHIPPER, TRANSPORT.underWay, TRANSPORT.receiptSent)
  act.transport.status = TRANSPORT.underWay
  for (const vehicle of act.transport.vehicles) if (ids.includes(vehicle.id)) vehicle.isReject = 1
  report(act, '驳回回单', `${ids.length}条`, '需求方已驳回我的回单信息')
}

/** Who has not come by now brings nothing, whether he never loaded or got lost. Where nothing was brought, there is nothing to settle. */
export function finishTransport(act: FreightAct): void {
  demandStep(act, SHIPPER, TRANSPORT.underWay, TRANSPORT.receiptSent)
  const { transport } = act
  // flatMap both filters and unwraps: a mission that is done is kept, the empty array drops out.
  // Without a single arrival the refusal below comes before any task is withdrawn.
  const came = transport.vehicles.flatMap(({ mission }) => (mission?.stage === MISSION.done ? mission : []))
  if (!came.length) throw new Refusal('还没有车辆送达，不能确认运输完成')
  callBack(transport.vehicles)
  // callBack has dealt with those that never loaded. These have loaded but not arrived: the task
  // is withdrawn, yet the mission stays on the vehicle as a trace of what it took.
  for (const { mission } of transport.vehicles) if (mission?.stage === MISSION.underWay) withdraw(mission)
  for (const mission of came) mission.showUpdate = 'N'
  // One load with a weight to settle is enough. If each arrival comes to zero, for instance
  // because the loads were turned away, the transport is voided, which returns the bonds and may
  // reopen the demand.
  if (came.some((mission) => weightToSettle(mission, transport.terms.settleType))) transport.status = TRANSPORT.unsettled
  else end(transport, TRANSPORT.void)
  report(act, '确认运输完成', '操作成功', '需求方已确认我的回单信息')
}

// The settlement

export function settle(act: FreightAct, lines: WaybillSettlementItem[], files: AttachmentRecord[]): void {
  // Adds a settlement instead of overwriting the last, so rejected and withdrawn ones remain on
  // record.
  demandStep(act, CARRIER, TRANSPORT.unsettled)
  const id = nextId()
  act.transport.settlements.push({ id, settleCode: documentNo('YJS', id), status: FREIGHT_SETTLEMENT.open, settleTime: now(), lines, files, changes: [] })
  act.transport.status = TRANSPORT.settlementSent
  report(act, '发起结算', '待需求方确认', '报价方发起结算待我确认', `/pages/waybill/settleConfirm?id=${act.transport.billId}`)
}

/**
 * A refusal by the shipper and a withdrawal by the carrier differ just in the status left on the
 * settlement. Both bring the transport back to unsettled, where settle can be called again.
 */
function answerSettlement({ transport }: FreightAct, accepts: boolean, otherwise: FreightSettlementStatus): void {
  const settlement = settlementOf(transport)
  if (settlement) settlement.status = accepts ? FREIGHT_SETTLEMENT.agreed : otherwise
  transport.status = accepts ? TRANSPORT.uninvoiced : TRANSPORT.unsettled
}

export function judgeSettlement(act: FreightAct, accepts: boolean, opinion: string): void {
  demandStep(act, SHIPPER, TRANSPORT.settlementSent)
  answerSettlement(act, accepts, FREIGHT_SETTLEMENT.rejected)
  reportAnswer(act, '结算确认', accepts, opinion, ['需求方已确认我的结算单', '需求方已驳回我的结算单'])
}

export function revokeSettlement(act: FreightAct): void {
  demandStep(act, CARRIER, TRANSPORT.settlementSent)
  answerSettlement(act, false, FREIGHT_SETTLEMENT.void)
  report(act, '撤回结算', '操作成功', '报价方已撤回结算', 'BILL_SETTLE')
}

export function changeSettlement(act: FreightAct, after: WaybillSettlementItem[], files: AttachmentRecord[]): void {
  demandStep(act, CARRIER, TRANSPORT.uninvoiced)
  // Invoices and payments rest on the settled freight, so the lines are fixed as soon as there is
  // either. A bond or a fee alone doesn't block the change.
  if (act.transport.invoices.length || act.transport.payments.some(({ kind }) => kind === 'goods')) throw new Refusal('已开票或已付款，不能变更结算')
  const settlement = settlementOf(act.transport)!
  // Keeps the lines from before and after side by side. The settlement's own lines stay untouched
  // until the shipper accepts, so the agreed freight holds meanwhile.
  settlement.changes.push({ id: nextId(), status: REVIEW.open, updateTime: now(), before: settlement.lines, after, files })
  settlement.status = FREIGHT_SETTLEMENT.changing
  act.transport.status = TRANSPORT.settlementChanged
  report(act, '结算变更', '待需求方确认', '报价方发起结算变更待我确认', `/pages/waybill/settleUpdateConfirm?id=${act.transport.billId}`)
}

/**
 * Closes the open change, which is the last one, as a further change can't be sent before this one
 * is answered. Acceptance alone copies the new lines and files. The settlement counts as agreed in
 * each case, because without the change the old lines still stand.
 */
function answerChange({ transport }: FreightAct, status: ReviewStatus): void {
  const settlement = settlementOf(transport)!
  const change = settlement.changes.at(-1)!
  change.status = status
  if (status === REVIEW.accepted) Object.assign(settlement, { lines: change.after, files: change.files })
  settlement.status = FREIGHT_SETTLEMENT.agreed
  transport.status = TRANSPORT.uninvoiced
}

export function judgeSettlementChange(act: FreightAct, accepts: boolean, opinion: string): void {
  demandStep(act, SHIPPER, TRANSPORT.settlementChanged)
  answerChange(act, accepts ? REVIEW.accepted : REVIEW.rejected)
  reportAnswer(act, '结算变更确认', accepts, opinion, ['需求方已确认我的结算变更', '需求方已驳回我的结算变更'])
}

export function revokeSettlementChange(act: FreightAct): void {
  demandStep(act, CARRIER, TRANSPORT.settlementChanged)
  answerChange(act, REVIEW.withdrawn)
  report(act, '撤回结算变更', '操作成功', '报价方已撤回结算变更', 'BILL_CHANGE')
}

// Invoices and payment

/** With the last invoice the freight can be paid. */
export function invoice(act: FreightAct, invoices: LogisticsInvoice[], isComplete: boolean): void {
  demandStep(act, CARRIER, TRANSPORT.uninvoiced)
  act.transport.invoices.push(...invoices)
  // Until the last invoice the status stays uninvoiced, so that this can be called again with
  // more.
  if (isComplete) act.transport.status = TRANSPORT.unpaid
  report(act, '运单开票', `${invoices.length}张`, '报价方已开票', 'QUOTE_INVOICE')
  // The freight may have been paid and released before the last invoice came. Then no payment
  // follows that could end the transport, so it has to be tried here, after the status has become
  // unpaid.
  complete(act.transport)
}

/** What is not among them is gone. */
export function changeInvoices(act: FreightAct, invoices: LogisticsInvoice[]): void {
  demandFlag(act, 'showEditInvoice')
  act.transport.invoices = invoices
  report(act, '修改发票', `${invoices.length}张`, '报价方已修改发票', 'QUOTE_INVOICE')
}

/** After the last invoice, once the carrier has all his money. */
export function complete(transport: Transport): void {
  // Being paid and being received are two things: for 10,000 yuan the shipper owes 10,010 with his
  // fee, and once that is held isFreightPaid is true, but isFreightReceived stays false until the
  // 10,000 are released to the carrier.
  if (transport.status === TRANSPORT.unpaid && isFreightPaid(transport) && isFreightReceived(transport)) end(transport, TRANSPORT.done)
}

export function finish(act: FreightAct): void {
  demandFlag(act, 'showFinish')
  end(act.transport, TRANSPORT.done)
  report(act, '运单完结', '操作成功', '需求方已完结运单')
}

export function revokeFinish(act: FreightAct): void {
  demandFlag(act, 'showRevokeFinish')
  act.transport.status = TRANSPORT.uninvoiced
  report(act, '取消完结', '操作成功', '需求方已取消完结运单')
}

// Breach

/** The other side is to pay as much as would secure the order, once the declaring company has approved. */
export function declareBreach(act: FreightAct, breach: { type: string; reason: string; files: AttachmentRecord[] }): void {
  demandFlag(act, 'showMountedBreach')
  const { transport, side } = act
  const { parties, quoteId, billCode } = transport
  // Five per cent, so 2,000 yuan on 40,000. Unlike a bond this has no lower limit: an order of
  // 10,000, which needs no bond, still costs 500 when broken.
  const amount = bigMultipy(freightOf(transport), FORFEIT_RATE / 100, 2)
  // Has to be recorded before the status changes, as statusBefore is what resume returns to.
  transport.breach = { side, ...breach, amount, statusBefore: transport.status }
  transport.status = TRANSPORT.inBreach
  report(act, '发起违约', breach.type, side === SHIPPER ? '需求方已发起违约' : '报价方已发起违约')
  const { companyId } = parties[side]
  // The decision comes later and from another member, so the transport is looked up anew by
  // quoteId for whoever decides, and the act then carries that member's name.
  const decide = (isApproved: boolean, member: Member) => judgeBreach(actOnQuote(quoteId, member), isApproved)
  if (companyId) askAboutBreach({ companyId, auditType: AUDIT.transportBreach, code: billCode ?? '', decide }, parties[otherSide(side)], transport.breach)
}

/** The order goes on where it stood. */
function resume(transport: Transport): void {
  // The breach is read before it is cleared; without one the status stays as it is.
  transport.status = transport.breach?.statusBefore ?? transport.status
  transport.breach = null
}

export function revokeBreach(act: FreightAct): void {
  demandFlag(act, 'showRevokeBreach')
  // Drops the pending question along with the breach, or it could still be decided; judgeBreach
  // would then refuse, as there is no breach left.
  dropApproval(act.transport.billCode ?? '')
  resume(act.transport)
  report(act, '撤销违约', '操作成功', act.side === SHIPPER ? '需求方已撤销违约' : '报价方已撤销违约')
}

/** The other side pays. Before any truck is loaded that ends the order; else it goes on, as what is carried is still to be paid for. */
export function judgeBreach(act: FreightAct, isApproved: boolean): void {
  const { transport, side } = act
  const { breach, vehicles } = transport
  if (!breach) throw new Refusal('该运单没有违约申请')
  // Comes before the order ends for two reasons: payPenalty refuses if the receiving side has no
  // account, and then nothing has changed yet; and end gives back whatever is still held, which
  // must not happen before the penalty is taken.
  if (isApproved) payPenalty(transport, otherSide(side), breach.amount)
  // A vehicle without a task or with one at stage zero has loaded nothing, and a transport without
  // vehicles passes as well. One loaded truck is enough to let the order go on.
  if (isApproved && vehicles.every(({ mission }) => !mission?.stage)) end(transport, TRANSPORT.broken)
  else resume(transport)
  report(act, '违约审批', isApproved ? '通过' : '驳回', isApproved ? '违约申请已通过' : '违约申请已驳回')
}

/** A waybill that the shipper writes himself has its number at once. */
export function sendBill(act: FreightAct): void {
  // Runs first, as the contract can't be found without a billId. The carrier answers through
  // judgeBill, and the link he gets leads by quoteId.
  giveBillCode(act.transport)
  const { transport, by } = act
  note(transport, by, '创建运单', '待报价方确认')
  tell(transport, CARRIER, { msgType: '需求方已创建运单待我确认', jumpType: 'NEW', appJumpUrl: `/pages/waybill/confirm?id=${transport.quoteId}&type=audit` })
}
