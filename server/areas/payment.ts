/*
 * Moves the money of orders and transports: bonds, goods, fees, refunds and deposits. A handler
 * finds the order by code or id through payerOn, checks what is due and passes an instruction on,
 * whose carryOut callback does the booking. Payments through instruct are checked twice, when
 * asked for and again in the callback, because the order may have changed in between. Money that
 * is held goes to the other side only when it is confirmed, and the platform's fee is taken along
 * with it. Offline payments and refunds are booked at once, without an instruction.
 */
import type { BankInstruction, PayConfirmItem, PaymentConfirmation } from '../../src/commands/paymentRecords'
import { bigAdd, bigMinus, bigMultipy } from '../../src/util/numbers'
import { BUYER, SELLER } from '../../src/util/statuses'
import { sourceEnum } from '../../src/util/orderTables'
import type { Member } from '../accounts'
import { accountOf } from '../bank'
import { demandDue } from '../deposits'
import { filesOf } from '../files'
import { actOn as actOnTransport } from '../freight'
import { bondDue as transportBondDue, takeBond } from '../freight/bonds'
import { findDemand, secureDemands } from '../freight/demands'
import { Refusal, type Handlers } from '../handler'
import { carryOut, checkBankCode, instruct, inYuan, resultOf, sendBankCode } from '../instructions'
import type { Payment } from '../ledger'
import { vouchFor } from '../publishing'
import { amountDue, amountPaid, amountReceived, feeOf, feePaid, feeRatesOf } from '../order/figures'
import { bondDue, completeIfPaid, confirmable, demandAccount, pay, payFee, payGoods, refund, release, shareOf, withdrawDeposit } from '../order/payments'
import { demand } from '../order/rules'
import { actOn, isSupplierOf, otherSide, type Act, type Order } from '../orders'
import { confirmBillPayments, payBill } from './freightPayment'
import { total } from '../records'
import { packetsOf, spendPacket } from '../redPackets'
import { depositOf, payDeposit } from '../shops'

/** Money is moved by who has it. */
function payerOn(isMeant: (order: Order) => boolean, member: Member): Act {
  // Who supplies through a company is turned away here, with the name of the company that has to
  // act. The lookups byCode and byId both go through this check.
  const act = actOn(isMeant, member)
  if (isSupplierOf(act.order, member)) throw new Refusal(`货款由${act.order.parties[act.side].name}收付`)
  return act
}

const byCode = (orderCode: string, member: Member): Act => payerOn((order) => order.orderCode === orderCode, member)
/**
 * Ids may come as text, hence Number.
 */
const byId = (orderId: number | string, member: Member): Act => payerOn((order) => order.orderId === Number(orderId), member)

/**
 * Compares whole cents, so that 0.1 + 0.2 is not more than 0.3.
 */
const isMore = (wanted: number, most: number) => Math.round(wanted * 100) > Math.round(most * 100)

/** What a side has to pay for an order in all, its fee with it. What was paid too much for one doesn't count for the other. */
function retainageOf({ order }: Act, side: 0 | 1): { all: number; paid: number; wait: number } {
  // The seller owes nothing for the goods, only his fee, so his first part is zero.
  const goods = side === BUYER ? ([amountDue(order), amountPaid(order)] as const) : ([0, 0] as const)
  const parts = [goods, [feeOf(order, side), feePaid(order, side)] as const]
  // What is open is cut off at 0 for each part before adding. With goods of 100 paid with 120 and
  // an unpaid fee of 5, all is 105, paid is 120 and wait is still 5.
  return {
    all: total(parts, ([due]) => due),
    paid: total(parts, ([, paid]) => paid),
    wait: total(parts, ([due, paid]) => Math.max(0, bigMinus(due, paid))),
  }
}

function demandRetainage(act: Act, amount: number): void {
  // The limit includes the fee of the member's own side, unlike that of demandDeposit, which
  // covers the goods alone.
  if (isMore(amount, retainageOf(act, act.side).wait)) throw new Refusal('交易金额不能大于订单待付金额')
}

function demandDeposit({ order }: Act, amount: number): void {
  if (isMore(amount, bigMinus(amountDue(order), amountPaid(order)))) throw new Refusal('交易金额不能大于订单待付金额')
}

function demandRefund({ order }: Act, amount: number): void {
  // Only what came in beyond the amount due can go back: 1200 received for 1000 due allows at most
  // 200.
  if (isMore(amount, bigMinus(amountReceived(order), amountDue(order)))) throw new Refusal('退款金额不能大于待退金额')
}

interface Released {
  payment: Payment
  amount: number
  /** The buyer's, on top of it. What the seller releases is his fee itself. */
  fee: number
}

/** What the chosen payments come to. The last of the goods' money brings the rest of the fee. */
function toRelease({ order, side }: Act, rows: Pick<PayConfirmItem, 'applyId'>[]): Released[] {
  const chosen = confirmable(order, side).filter(({ payment }) => rows.some(({ applyId }) => Number(applyId) === payment.paymentId))
  // Fewer matches than rows means that a payment can't be confirmed any more, or that one was
  // named twice. Then none is released.
  if (chosen.length !== rows.length) throw new Refusal('付款状态已变更，请刷新后重试')
  let received = amountReceived(order)
  // Stays at 0 when the seller releases, so no fee is added to his rows.
  let open = side === BUYER ? Math.max(0, bigMinus(feeOf(order, side), feePaid(order, side))) : 0
  // The running total decides which payment is the last. With 1000 due, a rate of 0.5 percent and
  // a fee of 5, payments of 600 and 400 bring 3 and then the remaining 2. Taking the rest at the
  // end evens out rounding, and the smaller of both values keeps the fee from going beyond what is
  // open.
  return chosen.map(({ payment, amount }) => {
    received = bigAdd(received, amount)
    const fee = received >= amountDue(order) ? open : Math.min(open, bigMultipy(amount, feeRatesOf(order)[side] / 100, 2))
    open = bigMinus(open, fee)
    return { payment, amount, fee }
  })
}

/** What was held goes to the other side, and the platform takes its fee. */
function confirmPayments(confirmation: PaymentConfirmation, member: Member, ...transtypes: number[]): void {
  // Waybills have their own way of confirming; everything below is about orders.
  if (confirmation.payBusinessType === 1) return confirmBillPayments(confirmation, member)
  const { orderId, confirmItemVOList: rows, smsid, verifyCode } = confirmation
  const act = byId(orderId, member)
  demand(act, act.side === BUYER ? 'showPayConfirm' : 'showPayConfirmSeller')
  // The fees are worked out here from the order, and only the choice of payments is taken from the
  // client.
  const released = toRelease(act, rows)
  const fee = total(released, (one) => one.fee)
  // Only the fee has to be covered by the usable balance; the payments themselves are already
  // there to be released.
  if (accountOf(member).purses.usable < fee) throw new Refusal('账户可用余额不足以支付服务费')
  // The account's own reserved mobile is used, not a number from the request. Several kinds of
  // transaction may be given for one confirmation.
  checkBankCode(accountOf(member).reserveMobile, transtypes, smsid, verifyCode)
  // The buyer's release goes to the seller, so the seller's account is checked before any money
  // moves. A refusal up to here leaves fee and payments untouched.
  if (act.side === BUYER) demandAccount(act.order, SELLER)
  payFee(act, fee)
  release(
    act,
    released.map(({ payment }) => payment),
  )
}

/** The bonds of a side for its transports, each by the code of its quote or waybill. */
function secureTransports(shares: { relationCode: string }[], transamt: number, member: Member): BankInstruction {
  // A single share may name several codes joined by commas: "A,B" and "C" give three transports.
  const codes = shares.flatMap(({ relationCode }) => relationCode.split(','))
  const acts = codes.map((code) => actOnTransport(({ quoteCode, billCode }) => code === quoteCode || code === billCode, member))
  // Within this function the name hides the imported demandDue. The bonds of all transports
  // together must match the amount to the cent; neither more nor less is taken.
  const demandDue = () => {
    const due = total(acts, ({ transport, side }) => transportBondDue(transport, side))
    if (Math.round(due * 100) !== transamt) throw new Refusal('履约金已缴纳或金额有误，请刷新后重试')
  }
  demandDue()
  return instruct({
    account: accountOf(member),
    amount: inYuan(transamt),
    businessType: 3,
    relationCode: codes.join(','),
    carryOut() {
      // If one of the bonds was paid in the meantime, the sum no longer fits, and nothing is taken
      // a second time.
      demandDue()
      for (const { transport, side } of acts) takeBond(transport, side)
    },
  })
}

export const handlers: Handlers = {
  get_mobile_verification_code_lf: ({ userphone, transtype }) => sendBankCode(userphone, transtype),

  get_payment_flow_result: ({ orderId }, member) => resultOf(orderId, member),

  cost_performance_amount_bank(payment, member) {
    // The request comes in two shapes, a single share or a list of them; both are treated as a
    // list from here.
    const shares = 'relationCode' in payment ? [payment] : payment.lfCostBankBalanceReqList
    // One share of type 1 is enough to treat them all as transports.
    if (shares.some(({ performanceBusinessType }) => performanceBusinessType === 1)) return secureTransports(shares, payment.transamt, member)
    // Past this point only the single shape is left, as orders are paid by one relationCode that
    // may join several codes.
    if (!('relationCode' in payment)) throw new Refusal('订单不存在')
    const acts = payment.relationCode.split(',').map((code) => byCode(code, member))
    // Again a local check that hides the import. bondDue is asked anew on each call, so it
    // reflects what was paid since.
    const demandDue = () => {
      if (Math.round(total(acts, bondDue) * 100) !== payment.transamt) throw new Refusal('履约金已缴纳或金额有误，请刷新后重试')
    }
    demandDue()
    return instruct({
      account: accountOf(member),
      amount: inYuan(payment.transamt),
      businessType: 3,
      relationCode: payment.relationCode,
      carryOut() {
        demandDue()
        // Each order gets its own payment over its own bond, held until it is released.
        for (const act of acts) pay(act.order, { side: act.side, kind: 'bond', amount: bondDue(act), by: act.by, state: 'held' })
      },
    })
  },

  cost_goods_faith_bank_account({ amt, resourceCodeList, type }, member) {
    const account = accountOf(member)
    const relationCode = resourceCodeList.join(',')
    const amount = inYuan(amt)
    // This calls the imported carryOut directly and not instruct, with no bank code checked here;
    // the property of the same name is the callback that does the booking.
    return carryOut({
      account,
      amount,
      businessType: 2,
      relationCode,
      carryOut() {
        // Type 1 is for freight demands, which are looked up by code for this member; everything
        // else is vouched for as published goods.
        if (type === 1)
          secureDemands(
            resourceCodeList.map((code) => findDemand(code, member)),
            amount,
          )
        else vouchFor(resourceCodeList, amount, member)
      },
    })
  },

  cost_shop_faith_bank_account({ transamt }, member) {
    const account = accountOf(member)
    const deposit = depositOf(member)
    const amount = inYuan(transamt)
    // This is the imported check, given the part of the shop's deposit that is still unpaid.
    demandDue(amount, bigMinus(deposit.due, deposit.paid))
    return carryOut({
      account,
      amount,
      businessType: 1,
      relationCode: '',
      carryOut: () => payDeposit(member, amount),
    })
  },

  get_retainage_pay_info({ relationCode }, member) {
    const { order } = byCode(relationCode, member)
    const account = accountOf(member)
    // These are the figures of the goods alone; get_retainage_pay_cost_info gives them together
    // with the fees.
    return {
      name: account.name,
      meruserid: account.bankUserId,
      payAmount: amountDue(order),
      payedAmount: amountPaid(order),
      waitPayAmount: bigMinus(amountDue(order), amountPaid(order)),
      usableamount: account.purses.usable,
    }
  },

  cost_retainage_amount_bank({ transamt, relationCode }, member) {
    const act = byCode(relationCode, member)
    const amount = inYuan(transamt)
    // Bundles the flag and the limit so that both are checked in the same way before the
    // instruction and inside it.
    const demandPayable = () => {
      demand(act, 'showStartPay')
      demandDeposit(act, amount)
    }
    demandPayable()
    return instruct({
      account: accountOf(member),
      amount,
      businessType: 15,
      relationCode,
      carryOut() {
        demandPayable()
        // The money is held at first, and the seller gets it when the buyer confirms.
        payGoods(act, amount, { state: 'held' })
      },
    })
  },

  get_retainage_pay_cost_info({ relationCode }, member) {
    const act = byCode(relationCode, member)
    const { name, bankUserId, reserveMobile, purses } = accountOf(member)
    // Both sides are worked out whoever asks, so buyer and seller get the same figures for the
    // order.
    const [buyer, seller] = [retainageOf(act, BUYER), retainageOf(act, SELLER)]
    // Mind canRedPacketPay: 0 means that there is a balance to pay with, and 1 that there is none.
    return {
      name,
      bankUserId,
      usableamount: purses.usable,
      reserveMobile,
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
      availableAmount: packetsOf(member).balance,
      canRedPacketPay: packetsOf(member).balance > 0 ? 0 : 1,
    }
  },

  cost_retainage_pay_amount_bank(payment, member) {
    // Waybills are paid elsewhere; from here on it is an order.
    if (payment.retainageBusinessType === 1) return payBill(payment, member)
    const { transamt, relationCode, retainageType, smsid, verifyCode } = payment
    const act = byCode(relationCode, member)
    const { order, side } = act
    const account = accountOf(member)
    const amount = inYuan(transamt)
    // Type 3 pays from the member's red packets, any other type from the bank.
    const isPacket = retainageType === 3
    const demandFunds = () => {
      // The buyer always goes by showStartPay. The seller does so only in an order he created
      // himself, and by his own flag otherwise.
      demand(act, side === BUYER || order.orderType === sourceEnum.sellerCreate ? 'showStartPay' : 'showStartPaySeller')
      demandRetainage(act, amount)
      // The balance is read on every check, so a packet spent between the instruction and its
      // booking is noticed.
      if (isPacket && isMore(amount, packetsOf(member).balance)) throw new Refusal('红包可用金额不足')
    }
    demandFunds()
    checkBankCode(account.reserveMobile, 800120, smsid, verifyCode)
    // For a packet payment isFree is set, and the booking below takes the amount from the packets.
    return instruct({
      account,
      amount,
      businessType: 17,
      relationCode,
      named: order.parties[SELLER].name,
      isFree: isPacket,
      carryOut() {
        demandFunds()
        // One amount may cover goods and fee; shareOf tells how much goes to each.
        const { goods, fee } = shareOf(act, amount)
        // Only money for goods needs an account of the seller's; the fee alone can be paid without
        // one.
        if (goods > 0) demandAccount(order, SELLER)
        if (isPacket) spendPacket(member, amount, relationCode)
        const way = isPacket ? 'packet' : 'bank'
        payFee(act, fee, way)
        // When the whole amount goes to the fee, payGoods isn't called, so the check whether the
        // order is now complete has to be made here.
        if (goods > 0) payGoods(act, goods, { way })
        else completeIfPaid(order)
      },
    })
  },

  get_pay_confirm_amount_info({ id }, member) {
    const { order, side } = byId(id, member)
    const account = accountOf(member)
    const other = accountOf(order.parties[otherSide(side)])
    // In each row amount is the full payment, while confirmAmount is the part that can be
    // confirmed now. Bonds have a feeType of 3, everything else has 4.
    return {
      orderId: order.orderId,
      payeruserid: account.bankUserId,
      reserveMobile: account.reserveMobile,
      sellerName: other.name,
      sellerMeruserid: other.bankUserId,
      confirmItemVOList: confirmable(order, side).map(({ payment, amount }) => ({
        applyId: payment.paymentId,
        orderid: payment.flowNo,
        relationCode: order.orderCode,
        feeType: payment.kind === 'bond' ? 3 : 4,
        amount: payment.amount,
        payType: 1,
        confirmAmount: amount,
      })),
    }
  },

  get_pay_confirm_fee_info({ orderId, confirmItemVOList }, member) {
    const act = byId(orderId, member)
    // Uses the same calculation as confirmPayments, so the fee shown is the one taken later, as
    // long as the order and the chosen rows stay the same.
    const rows = toRelease(act, confirmItemVOList)
    const fees = total(rows, ({ fee }) => fee)
    // Fees appear only under the side that asks; the other side's stay at 0.
    return {
      confirmAmountTotal: total(rows, ({ amount }) => amount),
      buyerServiceFeeTotal: act.side === BUYER ? fees : 0,
      sellerServiceFeeTotal: act.side === SELLER ? fees : 0,
      paymentInfos: rows.map(({ payment }) => ({ paymentId: payment.paymentId })),
      confirmItemVOList: rows.map(({ payment, fee }) => ({
        applyId: payment.paymentId,
        buyServiceFee: act.side === BUYER ? fee : 0,
        sellerServiceFee: act.side === SELLER ? fee : 0,
      })),
    }
  },

  pay_amount_bank_confirm: (confirmation, member) => confirmPayments(confirmation, member, 800121),
  // Follows the same path as the confirmation above but hands checkBankCode one more kind of
  // transaction.
  performance_part_pay_confirm: (confirmation, member) => confirmPayments(confirmation, member, 800121, 800124),

  get_order_refund_pay_info({ relationCode }, member) {
    const { order } = byCode(relationCode, member)
    const { name, bankUserId, bankCardNo, reserveMobile, purses } = accountOf(member)
    // The refund never shows below 0: 900 received for 1000 due gives 0, not -100.
    return {
      orderId: order.orderId,
      relationCode,
      companyName: order.parties[BUYER].name,
      resourceCompanyName: order.parties[SELLER].name,
      orderType: order.orderType,
      orderAmount: amountDue(order),
      receiveAmount: amountReceived(order),
      refundAmount: Math.max(0, bigMinus(amountReceived(order), amountDue(order))),
      bankCardNo,
      name,
      bankUserId,
      reserveMobile,
      usableamount: purses.usable,
    }
  },

  refund_order_amount_bank({ transamt, relationCode, smsid, verifyCode }, member) {
    const act = byCode(relationCode, member)
    const account = accountOf(member)
    const amount = inYuan(transamt)
    // Checked again in the callback, or two instructions given one after the other could pay back
    // the same surplus twice.
    const demandOwed = () => {
      demand(act, 'showBlockPayBack')
      demandRefund(act, amount)
    }
    demandOwed()
    checkBankCode(account.reserveMobile, 800122, smsid, verifyCode)
    return instruct({
      account,
      amount,
      businessType: 19,
      relationCode,
      carryOut() {
        demandOwed()
        refund(act, amount)
      },
    })
  },

  save_order_refund({ orderId, amount, attachmentIds }, member) {
    const act = byId(orderId, member)
    demand(act, 'showBlockPayBack')
    // Here the amount comes in yuan and not in cents, so it is only turned into a number. The
    // limit is the same as for a refund through the bank.
    demandRefund(act, Number(amount))
    // Books a refund made outside the platform, with the files attached to it; no instruction is
    // given and no code asked for.
    refund(act, Number(amount), { way: 'offline', files: filesOf(attachmentIds) })
  },

  order_pay({ orderId }, member) {
    const { order, side } = byId(orderId, member)
    const [due, paid] = [amountDue(order), amountReceived(order)]
    // The same two figures go out twice, once as paying and once as receiving, so that either side
    // finds its own. The card is that of the side that asks.
    return {
      orderCode: order.orderCode,
      orderType: order.orderType,
      companyName: order.parties[BUYER].name,
      resourceCompanyName: order.parties[SELLER].name,
      payAmount: due,
      paidAmount: paid,
      waitPayAmount: bigMinus(due, paid),
      receivableAmount: due,
      receivedAmount: paid,
      waitReceiveAmount: bigMinus(due, paid),
      bankCardNo: accountOf(order.parties[side]).bankCardNo,
    }
  },

  save_order_receive({ orderId, amount, attachmentIds }, member) {
    const act = byId(orderId, member)
    demand(act, 'showStartPay')
    const { order } = act
    // The limit is measured against what was received, and equal amounts pass.
    if (isMore(Number(amount), bigMinus(amountDue(order), amountReceived(order)))) throw new Refusal('金额不能大于待付款金额')
    payGoods(act, Number(amount), { way: 'offline', files: filesOf(attachmentIds) })
  },

  cancel_wk_payment({ paymentId }, member) {
    // The request names only the payment, so the order is found through the payments it holds.
    withdrawDeposit(
      actOn(({ payments }) => payments.some((payment) => payment.paymentId === paymentId), member),
      paymentId,
    )
  },

  save_order_receive_check({ orderCode }, member) {
    const act = byCode(orderCode, member)
    demand(act, 'showStartPay')
    // A held payment for goods has to be confirmed first; a bond that is held doesn't stand in the
    // way. Without a refusal the handler returns nothing.
    if (act.order.payments.some(({ state, kind }) => state === 'held' && kind === 'goods')) throw new Refusal('该订单有待确认的付款，请先确认')
  },
}
