// How an order moves from status to status until its goods are on their way, and how it ends early.
import type { AttachmentRecord } from '../../src/commands/records'
import { askForApproval, dropApproval } from '../approvals'
import { dropFor } from '../esign/flows'
import { Refusal } from '../handler'
import { tell } from '../inbox'
import { giveAllBack } from '../ledger'
import { releaseGoods } from '../market'
import { goodsAmount } from './figures'
import { demand } from './rules'
import { BUYER, note, otherSide, report, type Act, type Order } from '../orders'
import { pay } from './payments'

function end(order: Order, status: 98 | 99): void {
  order.orderStatus = status
  dropFor(order.orderCode)
  releaseGoods(order)
  giveAllBack(order)
}

export function confirm(act: Act, isAccepted: boolean): void {
  demand(act, 'showConfirm')
  const { order } = act
  if (!isAccepted) end(order, 99)
  // What the buyer entered by hand was signed on paper.
  else order.orderStatus = order.orderType === 2 ? 3 : 32
  report(act, '订单确认', isAccepted ? '通过' : '驳回', isAccepted ? '已确认我的订单' : '已拒绝我的订单')
}

export function revoke(act: Act): void {
  demand(act, 'showRevokeOrder')
  end(act.order, 98)
  report(act, '撤销订单', '操作成功', '已撤销订单')
}

export function close(act: Act): void {
  demand(act, 'showClose')
  end(act.order, 99)
  report(act, '关闭订单', '操作成功', '已关闭订单')
}

export function uploadContract(act: Act, file: AttachmentRecord | undefined): void {
  const { order, side } = act
  if (order.orderStatus !== 32 || order.lockStatus) throw new Refusal('当前状态不能上传合同')
  if (!file) throw new Refusal('合同附件不存在')
  order.contract = { side, file }
  order.orderStatus = 34
  report(act, '上传合同', '待对方确认', '已上传合同待我确认')
}

export function revokeContract(act: Act): void {
  demand(act, 'showOrderUploadRevoke')
  Object.assign(act.order, { contract: null, orderStatus: 32 })
  report(act, '撤销合同', '操作成功', '已撤销合同')
}

export function judgeContract(act: Act, isAgreed: boolean): void {
  demand(act, 'showOrderUploadConfirm')
  Object.assign(act.order, isAgreed ? { orderStatus: 3 } : { contract: null, orderStatus: 32 })
  report(act, '合同确认', isAgreed ? '同意' : '拒绝', isAgreed ? '已同意我上传的合同' : '已拒绝我上传的合同')
}

/** Both sides have signed electronically. */
export function completeSigning(act: Act): void {
  act.order.orderStatus = 3
  report(act, '签署合同', '双方已签署', '已签署合同')
}

/** All goods have been handed over. */
export function finishDelivery(act: Act): void {
  const { order, side } = act
  if (side === BUYER) demand(act, 'showDeliveryCompute')
  else if (order.orderType !== 3 || ![3, 31].includes(order.orderStatus) || order.lockStatus) throw new Refusal('当前状态不能完成发货')
  order.orderStatus = 4
  report(act, side === BUYER ? '提货完成' : '发货完成', '操作成功', side === BUYER ? '已完成提货' : '已完成发货')
}

/** The other side is to pay as much as would secure the order, once the declaring company has approved. */
export function declareBreach(act: Act, breach: { reason: string; type: string; files: AttachmentRecord[] }): void {
  demand(act, 'showMountedBreach')
  const { order, side } = act
  const other = order.parties[otherSide(side)]
  const { companyId } = order.parties[side]
  order.breach = { side, ...breach, amount: Math.round(goodsAmount(order) * 5) / 100, statusBefore: order.orderStatus }
  order.orderStatus = 7
  report(act, '发起违约', breach.type, '已发起违约')
  if (companyId === null) return
  askForApproval(
    { companyId, auditType: 1, flowCompanyName: other.name, orderId: order.orderId },
    {
      orderCode: order.orderCode,
      exeAmount: order.breach.amount,
      breachCompanyName: other.name,
      breachType: breach.type,
      breachReson: breach.reason,
    },
  )
}

/** The order goes on where it stood. */
function resume(order: Order): void {
  order.orderStatus = order.breach?.statusBefore ?? order.orderStatus
  order.breach = null
}

export function revokeBreach(act: Act): void {
  demand(act, 'showRevokeBreach')
  dropApproval(act.order.orderId)
  resume(act.order)
  report(act, '撤销违约', '操作成功', '已撤销违约')
}

/** The declaring company lets the other side pay, which ends the order, or lets it go. */
export function judgeBreach({ order, side, by }: Act, isApproved: boolean): void {
  if (!order.breach) throw new Refusal('该订单没有违约申请')
  note(order, by, '违约审批', isApproved ? '通过' : '驳回')
  if (!isApproved) {
    tell(order, side, { msgType: '平台已驳回我的违约申请', jumpType: 'ORDER_ALL_BUYER' })
    return resume(order)
  }
  const payer = otherSide(side)
  const { amount } = order.breach
  order.orderStatus = 19
  giveAllBack(order)
  pay(order, { side: payer, kind: 'penalty', amount, by: order.parties[payer].contact })
  tell(order, side, { msgType: '违约金到账', jumpType: 'ORDER_RECEIVE', performanceAmount: amount })
}
