// How an order moves from status to status until its goods are on their way, and how it ends early.
import type { AttachmentRecord } from '../../src/commands/records'
import { AUDIT, BILL, BUYER, ORDER, type OrderStatus } from '../../src/util/statuses'
import { sourceEnum } from '../../src/util/orderTables'
import type { Member } from '../accounts'
import { DESK_TIME, plan } from '../agenda'
import { askAboutBreach, dropApproval } from '../approvals'
import { dropFor } from '../esign/flows'
import { Refusal } from '../handler'
import { reasonFor } from '../inbox'
import { releaseGoods } from '../market'
import { afterDelivery, amountReceived, goodsAmount, liveBills, liveReceipts } from './figures'
import { demand } from './rules'
import { actFor, actOnId, note, otherSide, publisherOf, report, tellAlly, tellBoth, tell, toDecide, type Act, type Order } from '../orders'
import { now } from '../records'
import { allOf, completeIfPaid, demandAccount, payPenalty, refundEarly, returnDeposits } from './payments'

function end(order: Order, status: OrderStatus): void {
  order.orderStatus = status
  dropFor(order.orderCode)
  releaseGoods(order)
  returnDeposits(order)
}

export function confirm(act: Act, isAccepted: boolean): void {
  demand(act, 'showConfirm')
  const { order } = act
  if (!isAccepted) end(order, ORDER.void)
  // What the buyer entered by hand was signed on paper.
  else order.orderStatus = order.orderType === sourceEnum.buyerCreate ? ORDER.unshipped : ORDER.unsigned
  report(act, '订单确认', isAccepted ? '通过' : '驳回', isAccepted ? '已确认我的订单' : '已拒绝我的订单')
}

export function revoke(act: Act): void {
  demand(act, 'showRevokeOrder')
  end(act.order, ORDER.withdrawn)
  report(act, '撤销订单', '操作成功', '已撤销订单')
}

export function close(act: Act): void {
  demand(act, 'showClose')
  end(act.order, ORDER.void)
  report(act, '关闭订单', '操作成功', '已关闭订单')
}

export function uploadContract(act: Act, file: AttachmentRecord | undefined): void {
  const { order, side } = act
  demand(act, { statuses: [ORDER.unsigned] })
  if (!file) throw new Refusal('合同附件不存在')
  order.contract = { side, file }
  order.orderStatus = ORDER.contractSent
  report(act, '上传合同', '待对方确认', '已上传合同待我确认', toDecide(act, 'orderManage/contractConfirm'))
}

export function revokeContract(act: Act): void {
  demand(act, 'showOrderUploadRevoke')
  Object.assign(act.order, { contract: null, orderStatus: ORDER.unsigned })
  report(act, '撤销合同', '操作成功', '已撤销合同')
}

export function judgeContract(act: Act, isAgreed: boolean): void {
  demand(act, 'showOrderUploadConfirm')
  Object.assign(act.order, isAgreed ? { orderStatus: ORDER.unshipped } : { contract: null, orderStatus: ORDER.unsigned })
  report(act, '合同确认', isAgreed ? '同意' : '拒绝', isAgreed ? '已同意我上传的合同' : '已拒绝我上传的合同')
}

/** Both sides have signed electronically, and either may have been the last. */
export function completeSigning(act: Act, file: AttachmentRecord): void {
  Object.assign(act.order, { contract: { side: act.side, file }, orderStatus: ORDER.unshipped })
  note(act.order, act.by, '签署合同', '双方已签署')
  tellBoth(act.order, '已签署合同')
}

/** All goods have been handed over: what is still on its way comes first. Of a bill that was signed for in part comes nothing more. */
export function finishDelivery(act: Act): void {
  const { order, side } = act
  if (side === BUYER) demand(act, 'showDeliveryCompute')
  else demand(act, { statuses: [ORDER.unshipped, ORDER.shipped], when: ({ orderType }) => orderType === sourceEnum.sellerCreate })
  if (liveBills(order).some(({ deliveryStatus }) => deliveryStatus === BILL.open)) throw new Refusal('还有提单未签收，请先签收或作废提单')
  if (!liveReceipts(order).length) throw new Refusal('还没有签收记录，不能确认完成')
  for (const bill of liveBills(order)) bill.deliveryStatus = BILL.signed
  order.orderStatus = afterDelivery(order)
  report(act, side === BUYER ? '提货完成' : '发货完成', '操作成功', side === BUYER ? '已完成提货' : '已完成发货')
  completeIfPaid(order)
}

/** The other side is to pay as much as would secure the order, once the declaring company has approved. */
export function declareBreach(act: Act, breach: { reason: string; type: string; files: AttachmentRecord[] }): void {
  demand(act, 'showMountedBreach')
  const { order, side } = act
  const { companyId } = order.parties[side]
  order.breach = { side, ...breach, amount: Math.round(goodsAmount(order) * 5) / 100, statusBefore: order.orderStatus }
  order.orderStatus = ORDER.inBreach
  report(act, '发起违约', breach.type, '已发起违约')
  const { breach: declared } = order
  // Nobody approves for a natural person but the platform.
  if (companyId === null) return plan(now() + DESK_TIME, () => order.breach === declared && judgeForPlatform(actFor(order, side)))
  const decide = (isApproved: boolean, member: Member) => judgeBreach(actOnId(order.orderId, member), isApproved)
  askAboutBreach({ companyId, auditType: AUDIT.breach, code: order.orderCode, decide }, order.parties[otherSide(side)], order.breach)
}

/** The order goes on where it stood. */
function resume(order: Order): void {
  order.orderStatus = order.breach?.statusBefore ?? order.orderStatus
  order.breach = null
  // The last refund may have come meanwhile.
  completeIfPaid(order)
}

export function revokeBreach(act: Act): void {
  demand(act, 'showRevokeBreach')
  dropApproval(act.order.orderCode)
  resume(act.order)
  report(act, '撤销违约', '操作成功', '已撤销违约')
}

/** It rejects what cannot be paid. */
function judgeForPlatform(act: Act): void {
  try {
    judgeBreach(act, true)
  } catch (refusal) {
    if (!(refusal instanceof Refusal)) throw refusal
    judgeBreach(act, false, refusal.mess)
  }
}

/** The other side pays. Without any goods handed over that ends the order; else it goes on, as these are still to be paid for. */
export function judgeBreach({ order, side, by }: Act, isApproved: boolean, reason?: string): void {
  if (!order.breach) throw new Refusal('该订单没有违约申请')
  if (isApproved) {
    const hasGoods = liveReceipts(order).length > 0
    const early = amountReceived(order)
    demandAccount(order, side)
    if (!hasGoods && early > 0) refundEarly(order, early)
    order.breach.amount = payPenalty(order, otherSide(side), order.breach.amount)
    if (hasGoods) resume(order)
    else {
      order.orderStatus = ORDER.broken
      // Whoever broke his word himself has no goods for others, or no use for them.
      if (side === publisherOf(order)) releaseGoods(order)
      returnDeposits(order)
    }
  } else {
    tell(order, side, { msgType: '平台已驳回我的违约申请', jumpType: allOf(side), ...(reason && reasonFor(reason)) })
    resume(order)
  }
  note(order, by, '违约审批', isApproved ? '通过' : '驳回')
  tellAlly({ order, side, by }, '违约审批')
  tell(order, otherSide(side), { msgType: isApproved ? '违约申请已通过' : '违约申请已驳回', jumpType: allOf(otherSide(side)) })
}
