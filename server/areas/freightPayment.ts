// The shipper pays the freight: what he owes, what is held of it, and how that goes to the carrier.
import type { BankInstruction, PaymentConfirmation, PayConfirmItem, RetainagePayment } from '../../src/commands/paymentRecords'
import { bigAdd } from '../../src/util/numbers'
import { CARRIER, SHIPPER } from '../../src/util/statuses'
import type { Member } from '../accounts'
import { accountOf } from '../bank'
import { actOn, actOnBill, settledFreight, type FreightAct } from '../freight'
import { freightFee, heldFreight, owedFreight, payFreight, releaseFreight } from '../freight/money'
import { complete } from '../freight/moves'
import { demandFlag } from '../freight/rules'
import { Refusal, type Handlers } from '../handler'
import { checkBankCode, instruct, inYuan } from '../instructions'
import type { Payment } from '../ledger'

/**
 * Looks the transport up in the role of shipper, so the payment calls that use a waybill's code
 * share one check of who is acting.
 */
const byCode = (billCode: string, member: Member): FreightAct => actOn((transport) => transport.billCode === billCode, member, SHIPPER)

/** By the waybill's code. */
export function payBill({ transamt, relationCode, smsid, verifyCode }: RetainagePayment, member: Member): BankInstruction {
  const act = byCode(relationCode, member)
  const account = accountOf(member)
  const amount = inYuan(transamt)
  // Reads the flag and the waiting sum anew at each call. Paying exactly what waits is allowed:
  // with 500 waiting, 500 passes and 500.01 is refused.
  const demandOwed = () => {
    demandFlag(act, 'showPayBtn')
    if (amount > owedFreight(act.transport).wait) throw new Refusal('交易金额不能大于订单待付金额')
  }
  demandOwed()
  checkBankCode(account.reserveMobile, 800120, smsid, verifyCode)
  return instruct({
    account,
    amount,
    businessType: 17,
    relationCode,
    named: act.transport.parties[CARRIER].name,
    // The debt is checked again, because it may have changed since the instruction was given: if
    // only 200 waits by now, a payment of 300 that passed before is refused. complete follows
    // payFreight, so that it looks at the transport with this payment on it.
    carryOut() {
      demandOwed()
      payFreight(act, amount)
      complete(act.transport)
    },
  })
}

/**
 * Turns the rows of a request into the held payments they name. The counts must agree, so one row
 * that is no longer held refuses the whole request, and so does a payment named twice: rows 7 and
 * 7 find one payment for two rows.
 */
function chosen({ transport }: FreightAct, rows: Pick<PayConfirmItem, 'applyId'>[]): Payment[] {
  const payments = heldFreight(transport).filter(({ paymentId }) => rows.some(({ applyId }) => Number(applyId) === paymentId))
  if (payments.length !== rows.length) throw new Refusal('付款状态已变更，请刷新后重试')
  return payments
}

/**
 * The flag and the rows are checked before the bank code, and nothing is released until the three
 * have passed. The code may be of either of two types.
 */
export function confirmBillPayments({ orderId, confirmItemVOList, smsid, verifyCode }: PaymentConfirmation, member: Member): void {
  const act = actOnBill(orderId, member, SHIPPER)
  demandFlag(act, 'showPayConfirm')
  const payments = chosen(act, confirmItemVOList)
  checkBankCode(accountOf(member).reserveMobile, [800121, 800124], smsid, verifyCode)
  releaseFreight(act, payments)
  complete(act.transport)
}

export const handlers: Handlers = {
  // Changes nothing. The sums come from owedFreight, the same source that payBill checks against,
  // so the page and the check agree on what waits. The seller's amounts are null here.
  get_retainage_pay_cost_info_bill({ relationCode }, member) {
    const { transport } = byCode(relationCode, member)
    const { name, bankUserId, reserveMobile, purses } = accountOf(member)
    const { all, paid, wait } = owedFreight(transport)
    return {
      name,
      bankUserId,
      usableamount: purses.usable,
      reserveMobile,
      operator: member.name,
      payAmount: all,
      payedAmount: paid,
      waitPayAmount: wait,
      payAmountSeller: null,
      payedAmountSeller: null,
      waitPayAmountSeller: null,
      goodsAmount: settledFreight(transport),
      buyerServiceFeeAmount: freightFee(transport, SHIPPER),
      sellerServiceFeeAmount: freightFee(transport, CARRIER),
      canRedPacketPay: 1,
    }
  },

  // Lists only what is still held. applyId is the payment's own id, which chosen looks for when
  // the rows come back, and each payment is offered for its full amount.
  get_pay_confirm_amount_bill_info({ id }, member) {
    const { transport } = actOnBill(id, member, SHIPPER)
    const account = accountOf(member)
    const carrier = accountOf(transport.parties[CARRIER])
    return {
      orderId: id,
      payeruserid: account.bankUserId,
      reserveMobile: account.reserveMobile,
      sellerName: carrier.name,
      sellerMeruserid: carrier.bankUserId,
      confirmItemVOList: heldFreight(transport).map(({ paymentId, flowNo, amount }) => ({
        applyId: paymentId,
        orderid: flowNo,
        relationCode: transport.billCode ?? '',
        feeType: 4,
        amount,
        payType: 1,
        confirmAmount: amount,
      })),
    }
  },

  /** The fee is held with the freight: nothing is added to it. */
  get_pay_confirm_fee_bill_info({ orderId, confirmItemVOList }, member) {
    // Uses the same check as the confirmation, so a row that is out of date is refused here
    // already, before anything is released. Payments of 100.5 and 200 give a total of 300.5.
    const payments = chosen(actOnBill(orderId, member, SHIPPER), confirmItemVOList)
    return {
      confirmAmountTotal: payments.reduce((sum, { amount }) => bigAdd(sum, amount), 0),
      buyerServiceFeeTotal: 0,
      sellerServiceFeeTotal: 0,
      paymentInfos: payments.map(({ paymentId }) => ({ paymentId })),
      confirmItemVOList: payments.map(({ paymentId }) => ({ applyId: paymentId, buyServiceFee: 0, sellerServiceFee: 0 })),
    }
  },
}
