import { Refusal, type Handlers } from '../handler'
import { demand } from '../order/rules'
import { withdrawDeposit } from '../order/payments'
import { actOn } from '../orders'

export const handlers: Handlers = {
  cancel_wk_payment({ paymentId }, member) {
    withdrawDeposit(actOn(({ payments }) => payments.some((payment) => payment.paymentId === paymentId), member), paymentId)
  },

  save_order_receive_check({ orderCode }, member) {
    const act = actOn((order) => order.orderCode === orderCode, member)
    demand(act, 'showStartPay')
    if (act.order.payments.some(({ state, kind }) => state === 'held' && kind === 'goods')) throw new Refusal('该订单有待确认的付款，请先确认')
  },
}
