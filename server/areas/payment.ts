import type { PayConfirmItem } from '../../src/commands/paymentRecords'
import { bigMinus, bigMultipy } from '../../src/util/numbers'
import type { Member } from '../accounts'
import {
  accountOf,
  carryOut,
  checkBankCode,
  holdFaith,
  instruct,
  inYuan,
  resultOf,
  sendBankCode,
  usableOf,
} from '../bank'
import { Refusal, type Handlers } from '../handler'
import { amountDue, amountPaid, amountReceived, FEE_RATE, feeOf, feePaid, paymentsOf, total } from '../order/figures'
import { bondDue, pay, payGoods, releasePayments, withdrawDeposit } from '../order/payments'
import { demand } from '../order/rules'
import { actOn, actOnId, BUYER, SELLER, type Act, type Payment } from '../orders'
import { vouchFor } from '../publishing'
import { depositOf } from '../shops'

const byCode = (orderCode: string, member: Member): Act => actOn((order) => order.orderCode === orderCode, member)

const more = (wanted: number, most: number) => Math.round(wanted * 100) > Math.round(most * 100)

/** What a side still owes for an order, the platform's fee with it. */
function waitOf({ order }: Act, side: 0 | 1): { all: number; paid: number; wait: number; goods: number } {
  const fee = feeOf(order, side)
  const goods = side === BUYER ? amountDue(order) : 0
  const paidGoods = side === BUYER ? amountPaid(order) : 0
  const [all, paid] = [goods + fee, paidGoods + feePaid(order, side)]
  return { all, paid, wait: bigMinus(all, paid), goods: bigMinus(goods, paidGoods) }
}

const confirmable = ({ order, side }: Act): Payment[] =>
  order.payments.filter((payment) => payment.side === side && payment.state === 'held' && payment.kind === 'goods')

const feeOn = (amount: number | string, side: 0 | 1) => bigMultipy(amount, FEE_RATE[side] / 100, 2)

export const handlers: Handlers = {
  get_mobile_verification_code_lf: ({ userphone, transtype }) => sendBankCode(userphone, transtype),

  get_payment_flow_result: ({ orderId }, member) => resultOf(orderId, member),

  cost_performance_amount_bank(payment, member) {
    if (!('relationCode' in payment)) throw new Refusal('运单不存在')
    const acts = payment.relationCode.split(',').map((code) => byCode(code, member))
    const dues = acts.map(bondDue)
    const amount = inYuan(payment.transamt)
    if (Math.round(total(dues, (due) => due) * 100) !== payment.transamt) throw new Refusal('履约金已缴纳或金额有误，请刷新后重试')
    return instruct({
      account: accountOf(member),
      amount,
      businessType: 3,
      relationCode: payment.relationCode,
      carryOut: () => acts.forEach(({ order, side, by }, index) => pay(order, { side, kind: 'bond', amount: dues[index]!, by, state: 'held' })),
    })
  },

  cost_goods_faith_bank_account({ amt, resourceCodeList }, member) {
    const account = accountOf(member)
    const relationCode = resourceCodeList.join(',')
    const amount = inYuan(amt)
    return carryOut({
      account,
      amount,
      businessType: 2,
      relationCode,
      carryOut() {
        holdFaith(account, amount, relationCode)
        vouchFor(resourceCodeList)
      },
    })
  },

  cost_shop_faith_bank_account({ transamt }, member) {
    const account = accountOf(member)
    const deposit = depositOf(member.companyId)
    const amount = inYuan(transamt)
    if (amount !== deposit.due - deposit.paid) throw new Refusal('待缴金额已变更，请刷新后重试')
    return carryOut({
      account,
      amount,
      businessType: 1,
      relationCode: '',
      carryOut() {
        holdFaith(account, amount, '店铺诚信金')
        deposit.paid += amount
      },
    })
  },

  get_retainage_pay_info({ relationCode }, member) {
    const { order } = byCode(relationCode, member)
    const account = accountOf(member)
    return {
      name: account.name,
      meruserid: account.meruserid,
      payAmount: amountDue(order),
      payedAmount: amountPaid(order),
      waitPayAmount: bigMinus(amountDue(order), amountPaid(order)),
      usableamount: usableOf(account),
    }
  },

  cost_retainage_amount_bank({ transamt, relationCode }, member) {
    const act = byCode(relationCode, member)
    demand(act, 'showStartPay')
    const amount = inYuan(transamt)
    if (more(amount, amountDue(act.order) - amountPaid(act.order))) throw new Refusal('交易金额不能大于订单待付金额')
    return instruct({
      account: accountOf(member),
      amount,
      businessType: 15,
      relationCode,
      carryOut: () => payGoods(act, amount, { state: 'held' }),
    })
  },

  get_retainage_pay_cost_info({ relationCode }, member) {
    const act = byCode(relationCode, member)
    const account = accountOf(member)
    const [buyer, seller] = [waitOf(act, BUYER), waitOf(act, SELLER)]
    return {
      name: account.name,
      bankUserId: account.bankUserId,
      usableamount: usableOf(account),
      reserveMobile: account.reserveMobile,
      operator: member.name,
      payAmount: buyer.all,
      payedAmount: buyer.paid,
      waitPayAmount: buyer.wait,
      payAmountSeller: seller.all,
      payedAmountSeller: seller.paid,
      waitPayAmountSeller: seller.wait,
      goodsAmount: amountDue(act.order),
      buyerServiceFeeAmount: feeOf(act.order, BUYER),
      sellerServiceFeeAmount: feeOf(act.order, SELLER),
      availableAmount: account.redPackets,
      canRedPacketPay: 0,
    }
  },

  cost_retainage_pay_amount_bank({ transamt, relationCode, retainageType, smsid, verifyCode }, member) {
    const act = byCode(relationCode, member)
    demand(act, act.side === BUYER || act.order.orderType === 3 ? 'showStartPay' : 'showStartPaySeller')
    const account = accountOf(member)
    checkBankCode(account, 800120, smsid, verifyCode)
    const amount = inYuan(transamt)
    const { wait, goods } = waitOf(act, act.side)
    if (more(amount, wait)) throw new Refusal('交易金额不能大于订单待付金额')
    const isPacket = retainageType === 3
    if (isPacket && more(amount, account.redPackets)) throw new Refusal('红包可用金额不足')
    const way = isPacket ? 'packet' : 'bank'
    return instruct({
      account,
      amount,
      businessType: 17,
      relationCode,
      isFree: isPacket,
      carryOut() {
        if (isPacket) account.redPackets = bigMinus(account.redPackets, amount)
        const forGoods = Math.min(amount, goods)
        const fee = bigMinus(amount, forGoods)
        if (fee > 0) pay(act.order, { side: act.side, kind: 'fee', amount: fee, by: act.by, way })
        if (forGoods > 0) payGoods(act, forGoods, { way })
      },
    })
  },

  get_pay_confirm_amount_info({ id }, member) {
    const act = actOnId(id, member)
    const { order } = act
    const account = accountOf(member)
    const other = accountOf(order.parties[act.side === BUYER ? SELLER : BUYER])
    return {
      orderId: order.orderId,
      payeruserid: account.bankUserId,
      reserveMobile: account.reserveMobile,
      sellerName: other.name,
      sellerMeruserid: other.meruserid,
      confirmItemVOList: confirmable(act).map(
        ({ paymentId, amount }): PayConfirmItem => ({
          applyId: paymentId,
          orderid: `ZF${paymentId}`,
          relationCode: order.orderCode,
          feeType: 4,
          amount,
          payType: 1,
          confirmAmount: amount,
        }),
      ),
    }
  },

  get_pay_confirm_fee_info({ confirmItemVOList }) {
    const rows = confirmItemVOList.map(({ applyId, confirmAmount }) => ({
      applyId,
      buyServiceFee: feeOn(confirmAmount ?? 0, BUYER),
      sellerServiceFee: feeOn(confirmAmount ?? 0, SELLER),
    }))
    return {
      confirmAmountTotal: total(confirmItemVOList, ({ confirmAmount }) => Number(confirmAmount)),
      buyerServiceFeeTotal: total(rows, ({ buyServiceFee }) => buyServiceFee),
      sellerServiceFeeTotal: total(rows, ({ sellerServiceFee }) => sellerServiceFee),
      paymentInfos: rows.map(({ applyId }) => ({ paymentId: applyId })),
      confirmItemVOList: rows,
    }
  },

  pay_amount_bank_confirm: ({ orderId, smsid, verifyCode, confirmItemVOList }, member) =>
    confirmPayments(orderId, confirmItemVOList, member, () => checkBankCode(accountOf(member), 800121, smsid, verifyCode)),

  performance_part_pay_confirm: ({ orderId, smsid, verifyCode, confirmItemVOList }, member) =>
    confirmPayments(orderId, confirmItemVOList, member, () =>
      checkBankCode(accountOf(member), smsid.startsWith('800124') ? 800124 : 800121, smsid, verifyCode),
    ),

  get_order_refund_pay_info({ relationCode }, member) {
    const { order } = byCode(relationCode, member)
    const account = accountOf(member)
    return {
      orderId: order.orderId,
      relationCode,
      companyName: order.parties[BUYER].name,
      resourceCompanyName: order.parties[SELLER].name,
      orderType: order.orderType,
      orderAmount: amountDue(order),
      receiveAmount: amountReceived(order),
      refundAmount: Math.max(0, bigMinus(amountPaid(order), amountDue(order))),
      bankCardNo: account.bankCardNo,
      name: account.name,
      bankUserId: account.bankUserId,
      reserveMobile: account.reserveMobile,
      usableamount: usableOf(account),
    }
  },

  refund_order_amount_bank({ transamt, relationCode, smsid, verifyCode }, member) {
    const act = byCode(relationCode, member)
    demand(act, 'showBlockPayBack')
    const account = accountOf(member)
    checkBankCode(account, 800122, smsid, verifyCode)
    const amount = inYuan(transamt)
    if (more(amount, amountPaid(act.order) - amountDue(act.order))) throw new Refusal('退款金额不能大于待退金额')
    return instruct({
      account,
      amount,
      businessType: 19,
      relationCode,
      carryOut: () => pay(act.order, { side: SELLER, kind: 'refund', amount, by: act.by }),
    })
  },

  save_order_refund({ orderId, amount }, member) {
    const act = actOnId(orderId, member)
    demand(act, 'showBlockPayBack')
    if (more(Number(amount), amountPaid(act.order) - amountDue(act.order))) throw new Refusal('退款金额不能大于待退金额')
    pay(act.order, { side: SELLER, kind: 'refund', amount: Number(amount), by: act.by, way: 'offline' })
  },

  cancel_wk_payment({ paymentId }, member) {
    withdrawDeposit(actOn(({ payments }) => payments.some((payment) => payment.paymentId === paymentId), member), paymentId)
  },

  save_order_receive_check({ orderCode }, member) {
    const act = byCode(orderCode, member)
    demand(act, 'showStartPay')
    if (act.order.payments.some(({ state, kind }) => state === 'held' && kind === 'goods')) throw new Refusal('该订单有待确认的付款，请先确认')
  },
}

/** What was held goes to the other side, and the platform takes its fee. */
function confirmPayments(orderId: number, rows: PayConfirmItem[], member: Member, checkSms: () => void): void {
  const act = actOnId(orderId, member)
  demand(act, act.side === BUYER ? 'showPayConfirm' : 'showPayConfirmSeller')
  checkSms()
  const payments = confirmable(act).filter(({ paymentId }) => rows.some(({ applyId }) => Number(applyId) === paymentId))
  if (payments.length !== rows.length) throw new Refusal('付款状态已变更，请刷新后重试')
  const fee = Math.min(total(payments, ({ amount }) => feeOn(amount, act.side)), bigMinus(feeOf(act.order, act.side), paymentsOf(act.order, 'fee', act.side, 'paid')))
  if (usableOf(accountOf(member)) < fee) throw new Refusal('账户可用余额不足以支付服务费')
  if (fee > 0) pay(act.order, { side: act.side, kind: 'fee', amount: fee, by: act.by })
  releasePayments(act, payments)
}
