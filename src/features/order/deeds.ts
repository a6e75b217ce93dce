// What the steps of an order do: most open the page where they are taken, the others are a command after a question.
import { orderToSettle } from './settlements'
import {
  close_order,
  close_wait_sign_order,
  order_finish_delivery,
  refuse_order,
  revoke_order_breach,
  upload_order_contract_revoke,
} from '@/commands/order'
import type { OrderRecord, OrderUserType } from '@/commands/orderRecords'
import { save_order_receive_check } from '@/commands/payment'
import type { Decision, Deed as AnyDeed, Opening as AnyOpening } from '@/composables/useDeeds'
import type { PageTaking } from '@/shell/pageTable'
import { give } from '@/shell/stack'
import { isEnteredByHand, sourceEnum } from '@/util/orderTables'
import { ORDER, SELLER } from '@/util/statuses'

/**
 * The functions of the deeds below are written for these two arguments in this order; one that
 * needs less leaves the rest out.
 */
export type Subject = [order: OrderRecord, side: OrderUserType]
type Deed = AnyDeed<Subject>
type Opening = AnyOpening<Subject>

/**
 * Pages and commands alike take the order's id as `id` and the reader's side as `orderUserType`.
 * Pages that call the side `type` build their query themselves.
 */
const oneSide = ({ orderId }: OrderRecord, side: OrderUserType) => ({ id: orderId, orderUserType: side })

type OrderPage = PageTaking<'id' | 'orderUserType'>

/**
 * For a page that needs nothing beyond the order's id and the side.
 */
const opens = (path: OrderPage): Opening => ({ page: (order, side) => [path, oneSide(order, side)] })

/** Where money that moved outside the platform is entered. */
const registrationPage: Opening['page'] = ({ orderId }, side) => ['pages/market/OrderPayment', { id: orderId, type: side }]

/** The balance is frozen first, and paid once the order is invoiced; some orders are paid at once. */
export const paymentPage: Opening['page'] = (order, side) => {
  // Two kinds of order part here. One that wasn't entered by hand goes to balancePayment or
  // balancePay, and one entered by hand goes to registration unless the next checks find
  // otherwise.
  const paysEarly = order.businessProcessType === 1
  const query = { code: order.orderCode, type: side, id: order.orderId }
  // An order not entered by hand, with invoiceStatus 0 and businessProcessType 2, leaves here.
  // With invoiceStatus 1 or businessProcessType 1 it goes on to balancePay.
  if (!isEnteredByHand(order) && order.invoiceStatus !== 1 && !paysEarly) return ['pages/sellerCenter/shopManage/balancePayment', query]
  const hasNoSellerUser = order.orderType === sourceEnum.buyerCreate && order.resourceUserId < 0
  // This relies on the return above: an order not entered by hand that gets this far is invoiced
  // or pays early. One entered by hand needs both conditions, so paying early alone still leads to
  // registration.
  if (!isEnteredByHand(order) || (paysEarly && hasNoSellerUser)) return ['pages/sellerCenter/shopManage/balancePay', query]
  return registrationPage(order, side)
}

/**
 * How the order came about picks the page; the query is the same for both.
 */
export const refundPage: Opening['page'] = (order, side) => [
  isEnteredByHand(order) ? 'pages/sellerCenter/shopManage/orderRefund' : 'pages/sellerCenter/shopManage/orderRefundSign',
  { code: order.orderCode, type: side, id: order.orderId },
]

/**
 * Shipping and pick-up are finished by the same command. `what` changes just the words, and the
 * server learns the side from `orderUserType`.
 */
const finishes = (what: '发货' | '提货'): Decision<Subject> => ({
  ask: `是否${what}完成?`,
  send: (order, side) => order_finish_delivery(oneSide(order, side)),
  done: `订单${what}完成`,
})

/**
 * `satisfies` checks each entry yet keeps the exact keys, so a misspelt deed name fails to compile
 * where it is used.
 */
export const deeds = {
  seeDetail: opens('pages/sellerCenter/orderManage/detail'),
  confirm: opens('pages/sellerCenter/orderManage/orderConfirm'),
  confirmContract: opens('pages/sellerCenter/orderManage/contractConfirm'),
  uploadContract: opens('pages/sellerCenter/orderManage/contractUpload'),
  uploadCheck: opens('pages/sellerCenter/orderManage/uploadCheck'),
  bookDelivery: opens('pages/market/DeliveryRequest'),
  settle: {
    // The invoice flag travels through `give`, beside the query and not in it.
    page: (order, side) => [
      'pages/market/OrderSettlement',
      oneSide(order, side),
      give(orderToSettle, { invoiceReverseFlag: order.invoiceReverseFlag }),
    ],
  },
  confirmSettlement: {
    page: (order, side) => [
      'pages/sellerCenter/settlementMange/settleConfirm',
      { ...oneSide(order, side), orderStatus: order.orderStatus },
    ],
  },
  invoice: opens('pages/market/OrderInvoice'),
  editInvoice: opens('pages/market/OrderInvoiceModify'),
  checkInvoice: opens('pages/market/OrderInvoiceCheck'),
  pay: { page: paymentPage },
  registerPayment: { page: registrationPage, check: ({ orderCode }) => save_order_receive_check({ orderCode }) },
  refund: { page: refundPage },
  confirmPayment: {
    page: ({ orderId }, side) => ['pages/sellerCenter/shopManage/paymentConfirm', { id: orderId, type: side }],
  },
  sign: {
    page: ({ orderId, orderCode }, side) => [
      'pages/contractManage/index',
      // The sale contract, or the purchase contract.
      { templeteType: side === SELLER ? 2 : 1, buzId: orderId, buzNo: orderCode },
    ],
  },
  declareBreach: { page: ({ orderId }) => ['pages/sellerCenter/breach', { id: orderId, type: 'order' }] },
  finishShipping: finishes('发货'),
  finishPickUp: finishes('提货'),
  close: {
    ask: '是否确认关闭订单?',
    // The status picks the command when the deed is sent: an unsigned or signing order has a
    // command of its own. Both take the same argument, so the choice comes before the call.
    send: (order, side) =>
      (order.orderStatus === ORDER.unsigned || order.orderStatus === ORDER.signing ? close_wait_sign_order : close_order)(
        oneSide(order, side),
      ),
    done: '订单关闭完成',
  },
  withdraw: {
    ask: '是否确认撤销该订单?',
    // A withdrawal goes out as a refusal, under the side that withdraws.
    send: (order, side) => refuse_order(oneSide(order, side)),
    done: '撤销订单成功',
  },
  revokeContract: {
    ask: '是否确认撤销已上传的合同?',
    send: ({ orderId }) => upload_order_contract_revoke({ id: orderId }),
    done: '撤销合同成功',
  },
  revokeBreach: {
    ask: '是否确认撤销违约?',
    // The id is called `orderId` here, but `id` when a contract is revoked.
    send: ({ orderId }) => revoke_order_breach({ orderId }),
    done: '撤销违约成功',
  },
} satisfies Record<string, Deed>
