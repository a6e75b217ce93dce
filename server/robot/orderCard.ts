// What the buttons on an order's card do.
import type { InvoiceEntry } from '../../src/commands/invoiceRecords'
import type { OrderRecord, OrderUserType } from '../../src/commands/orderRecords'
import { paymentPage, refundPage } from '../../src/features/order/deeds'
import { confirmingWay, toChecked } from '../../src/features/payment/confirmation'
import { BANK_SMS_TRANSTYPE } from '../../src/features/payment/money'
import { lineToSettle, toEntry, withEntries, type SettledEntry, type SettleLine, type SettleRules } from '../../src/features/settlement/line'
import { settlementRates } from '../../src/features/trade/withholding'
import { bigMultipy, toFixed } from '../../src/util/numbers'
import { BUYER, ORDER, SETTLEMENT } from '../../src/util/statuses'
import type { Member } from '../accounts'
import { start } from '../esign/flows'
import { contractOf } from '../order/contract'
import { actFor, otherSide, type Order } from '../orders'
import { DAY, total } from '../records'
import { bankCode, payBy, photo, photos, send, type Chance, type Deeds } from './play'

/**
 * What one press of a button needs: the order as the server holds it, `row` as the app lists it,
 * and the member who acts for `side`. `row` picks pages and commands, `order` gives codes, parties
 * and settlements.
 */
export interface Turn {
  order: Order
  row: OrderRecord
  side: OrderUserType
  as: Member
  chance: Chance
}

/**
 * Several order commands take just this pair, and the side tells the server who is asking.
 */
const id = ({ order, side }: Turn) => ({ id: order.orderId, orderUserType: side })

/** A bond that was asked for may stay unpaid. */
export function secure({ as, chance }: Pick<Turn, 'as' | 'chance'>, code: string, amount: number): unknown {
  // Zero means that no bond was asked for and is returned as 0, without a roll. Otherwise one time
  // in four the bond is left unpaid, and the report says so.
  if (!amount || chance.once(4)) return amount && 'no bond'
  const share = { transamt: amount, relationCode: code, performanceType: 1, performanceBusinessType: 0, jumpType: '' } as const
  // The command runs first, as an argument, and its reply is the instruction that payBy settles at
  // once or leaves in `atBank`. `amount` is in fen, so 250000 is reported as 2500 yuan.
  payBy(as, chance, amount, send(as, 'cost_performance_amount_bank', share))
  return amount / 100
}

/**
 * Accepts five times in six. Only then is the reply read: `column1` is the code under which the
 * bond is paid and `column2` its amount in fen, where a missing one counts as no bond.
 */
function confirm(turn: Turn): unknown {
  const isAccepted = !turn.chance.once(6)
  const reply = send(turn.as, 'confirm_order', { id: turn.order.orderId, status: isAccepted ? '通过' : '驳回' })
  return isAccepted ? ['通过', secure(turn, reply!.column1, reply!.column2 ?? 0)] : '驳回'
}

function book({ order, as, side, chance }: Turn): unknown {
  const { orderDeliveryApplyItemVOS: items } = send(as, 'query_order_deliver_apply', { id: order.orderId })!
  // Nobody has weighed some lots yet.
  const openWeight = ({ weight, waitApplyWeight }: (typeof items & object)[number]) => (Number(weight) ? Number(waitApplyWeight) : 33)
  // Lots with nothing left to apply for drop out here, while an unweighed lot stays in with 33 as
  // its open weight.
  const open = items!.filter((one) => openWeight(one) > 0)
  const lines = (chance.once(2) ? open : [chance.pick(open)]).map((item) => {
    // `part` gives at least 0.01, which can be more than what is open. With 0.004 left it would
    // yield 0.01, and `min` brings that back to 0.004.
    const weight = String(Math.min(chance.part(openWeight(item), 4), openWeight(item)))
    return { orderItemId: item.id, num: '', weight, weightBack: '是' }
  })
  const vehicle = { vehicleNo: '苏E7K812', vehicleColour: '2', driver: '孙国强', phone: '13915220118', idCard: '320582197803123010' }
  const bill = { orderId: order.orderId, attachmentIds: '', itemDTOList: lines, vehicleInfoDTOS: [vehicle] }
  // Both sides send the same bill, but each has its own command for it.
  send(as, side === BUYER ? 'save_delivery' : 'save_delivery_seller', bill)
  return lines.map(({ weight }) => weight)
}

/**
 * Tax is withheld only if the reverse flag is 1 and the rate is exactly 0.01. `Number` lets '1'
 * and '0.01' count as well, and a missing flag becomes NaN, so nothing is withheld.
 */
export const rulesOf = ({ taxRate, invoiceReverseFlag, dishType }: { taxRate: unknown; invoiceReverseFlag?: unknown; dishType: number | null }): SettleRules => ({
  rates: settlementRates(null, 0),
  withholds: Number(invoiceReverseFlag) === 1 && Number(taxRate) === 0.01,
  fixedPrice: dishType === 1,
})

/** Some figures are corrected, as after a second weighing or a phone call about the price. */
export function corrected(line: SettleLine, rules: SettleRules, chance: Chance): SettleLine {
  // A correction goes through `withEntries` together with the rules, as a typed figure would,
  // instead of being set on the line directly.
  const type = (...entry: SettledEntry) => withEntries(line, [entry], rules)
  // Nobody forfeits more than he brought.
  if (Number(line.amount) <= 0) return type('oveForfeit', '')
  // The factor runs from 0.90 to 1.09: a roll of 5 gives 0.95, so 30 becomes 28.5. At most one
  // figure changes per line, since each branch returns; the price gets its turn only when the
  // weight was left alone.
  if (chance.once(4)) return type('settleWeight', toFixed(Number(line.settleWeight) * (0.9 + chance.roll(20) / 100), 4))
  if (chance.once(4)) return type('price', toFixed(Number(line.price) * (0.9 + chance.roll(20) / 100)))
  return line
}

/**
 * Amounts on a line may be text, so they are turned into numbers before they are added up.
 */
export const sum = (lines: readonly SettleLine[]) => total(lines, ({ amount }) => Number(amount))

/** Some of the trucks, or all, each by itself or with those that brought the same. */
function settle({ order: { orderId }, row: { invoiceReverseFlag }, as, chance }: Turn): unknown {
  const terms = send(as, 'query_wait_settle', { orderId })!
  // The flag comes from the listed row and, being spread last, wins over one that the terms might
  // carry.
  const rules = rulesOf({ ...terms, invoiceReverseFlag })
  const items = terms.transportItemList!
  // One time in three only the first few loads are settled. With 5 loads the roll is 0 to 4, so
  // between 1 and 5 are taken, never none.
  const chosen = chance.once(3) ? items.slice(0, 1 + chance.roll(items.length)) : items
  const isMerge = chance.once(2) ? 1 : 0
  // When merging, the server combines the chosen loads itself and its lines replace them. There
  // may then be fewer lines than loads, which is why the report gives both counts.
  const settled = isMerge ? send(as, 'query_wait_settle_merge', { orderId, idList: chosen.map(({ id }) => id) })!.transportItemList! : chosen
  const lines = settled.map((item) => corrected(lineToSettle(item, rules), rules, chance))
  send(as, 'settlement_order', { orderId, itemDTOS: lines.map((line) => toEntry(line, {})), isMerge, attachmentIds: '' })
  return [`${chosen.length} of ${items.length} loads in ${lines.length} lines`, sum(lines)]
}

function judgeSettlement({ order, as, chance }: Turn): unknown {
  const { settlementApplyId } = send(as, 'query_settle_confirm', { orderId: order.orderId })!
  // Here 1 rejects and 0 agrees, and an opinion is written only with a rejection.
  const status = chance.once(4) ? 1 : 0
  const decision = { status, approvalOpinion: status ? '重量与磅单不符' : '' } as const
  // A changed settlement is judged by the id of its application, a first one by the id of the
  // order.
  if (order.orderStatus === ORDER.settlementChanged) send(as, 'update_settlement_confirm', { id: settlementApplyId!, ...decision })
  else send(as, 'settlement_order_confirm', { id: order.orderId, ...decision })
  return status ? 'rejected' : 'agreed'
}

/**
 * Built anew for each use, so `startTime` is the clock's time at that moment. Only the amount and
 * the order's own numbers differ between invoices.
 */
const invoiceOf = (order: Order, amount: number): InvoiceEntry => ({
  invoiceNo: '25322000000012345678',
  invoiceCode: '',
  invoiceNum: '1',
  invoiceAmount: String(amount),
  invoiceTime: '2026-12-20 09:30:00',
  orderId: order.orderId,
  orderCode: order.orderCode,
  attachmentIds: photo,
  startTime: Date.now(),
})

/**
 * Counts agreed settlements only: with lines of 1000 and 500 agreed and 300 still undecided, it
 * gives 1500.
 */
const settledAmount = ({ settlements }: Order) =>
  total(
    settlements.filter(({ status }) => status === SETTLEMENT.agreed).flatMap(({ lines }) => lines),
    ({ settleAmount }) => settleAmount,
  )

function invoice({ order, as, side, chance }: Turn): unknown {
  // A share of the whole settled sum, drawn afresh each time; earlier invoices are not subtracted.
  const amount = chance.part(settledAmount(order))
  // One time in three the invoice is declared not to be the last, so that more can follow.
  const complete = chance.once(3) ? 0 : 1
  send(as, 'save_invoice', { orderId: order.orderId, orderCode: order.orderCode, orderUserType: side, complete, items: [invoiceOf(order, amount)] })
  return [amount, complete ? 'the last' : 'more to come']
}

function editInvoice({ order, as, chance }: Turn): unknown {
  const { invoiceInfos } = send(as, 'query_edit_settle_order', { orderId: order.orderId })!
  // Drawn once, outside the loop: two invoices both get this same amount, and the report names it
  // once.
  const amount = chance.part(settledAmount(order))
  // Keeping `invoiceId` ties the new figures to the invoice that they replace.
  const changed = invoiceInfos!.map(({ invoiceId }) => ({ ...invoiceOf(order, amount), invoiceId }))
  send(as, 'edit_invoice', { orderCode: order.orderCode, invoiceInfos: changed })
  return amount
}

function checkInvoice({ order, as, chance }: Turn): unknown {
  // The comma runs the command first and then yields the word for the report.
  if (chance.once(4)) return (send(as, 'refuse_invoice', { orderId: order.orderId, msg: '抬头有误' }), 'rejected')
  return (send(as, 'confirm_invoice', { orderId: order.orderId }), 'agreed')
}

/** By the page that the app opens for it. */
function pay({ order, row, side, as, chance }: Turn): unknown {
  const { orderCode: relationCode } = order
  // Only the path matters here. It decides between a deposit, a payment through the bank and, for
  // any other page, a payment that is merely registered.
  const [path] = paymentPage(row, side)
  if (path === 'pages/sellerCenter/shopManage/balancePayment') {
    const { waitPayAmount } = send(as, 'get_retainage_pay_info', { relationCode })!
    const amount = chance.part(Number(waitPayAmount))
    // Amounts are read and reported in yuan, but the bank is told fen: 12.34 goes out as 1234.
    const deposit = { transamt: bigMultipy(amount, 100), relationCode, retainageType: 1, retainageBusinessType: 0 } as const
    payBy(as, chance, deposit.transamt, send(as, 'cost_retainage_amount_bank', deposit))
    return ['deposit', amount]
  }
  if (path === 'pages/sellerCenter/shopManage/balancePay') {
    const { waitPayAmount, waitPayAmountSeller, availableAmount, canRedPacketPay } = send(as, 'get_retainage_pay_cost_info', { relationCode })!
    // Each side has its own sum to pay, so the buyer's must not be used for the seller.
    const due = Number(side === BUYER ? waitPayAmount : waitPayAmountSeller)
    // A `canRedPacketPay` of 0 is what permits red packets; then they are used half the time, as
    // type 3.
    const retainageType = canRedPacketPay === 0 && chance.once(2) ? 3 : 1
    // Red packets can't cover more than is available: with 800 due and 300 available, a share of
    // 300 is paid.
    const amount = chance.part(retainageType === 3 ? Math.min(due, Number(availableAmount)) : due)
    // The code has to be asked for before the payment, which carries it. `bankCode` picks the
    // newest message, so it fits the request just made.
    const code = bankCode(as, BANK_SMS_TRANSTYPE.payRetainage)
    const payment = { transamt: bigMultipy(amount, 100), relationCode, retainageType, retainageBusinessType: 0, ...code } as const
    // Red packets take nothing from the payer's usable purse, so 0 fen is expected there. The
    // settling in play.ts throws if the movements show another sum.
    payBy(as, chance, retainageType === 3 ? 0 : payment.transamt, send(as, 'cost_retainage_pay_amount_bank', payment))
    return [retainageType === 3 ? 'red packets' : 'money', amount]
  }
  return register({ order, row, side, as, chance })
}

/**
 * Money that changes hands outside the bank: the payment is only recorded with a photo, and no
 * `payBy` follows.
 */
function register({ order: { orderId }, as, chance }: Turn): unknown {
  const { waitPayAmount } = send(as, 'order_pay', { orderId })!
  const amount = chance.part(Number(waitPayAmount))
  send(as, 'save_order_receive', { orderId: String(orderId), amount: String(amount), attachmentIds: photos })
  return ['past the platform', amount]
}

function refund({ order, row, side, as, chance }: Turn): unknown {
  const { orderCode: relationCode, orderId } = order
  // As with paying, the page decides whether the refund is only recorded or goes through the bank
  // with a code. The refundable amount is asked for in both cases.
  const [path] = refundPage(row, side)
  const amount = chance.part(Number(send(as, 'get_order_refund_pay_info', { relationCode })!.refundAmount))
  if (path === 'pages/sellerCenter/shopManage/orderRefund') {
    send(as, 'save_order_refund', { orderId, amount: String(amount), attachmentIds: photos })
    return ['past the platform', amount]
  }
  const refunding = { transamt: bigMultipy(amount, 100), relationCode, ...bankCode(as, BANK_SMS_TRANSTYPE.refund) }
  payBy(as, chance, refunding.transamt, send(as, 'refund_order_amount_bank', refunding))
  return amount
}

function release({ order, side, as, chance }: Turn): unknown {
  const { orderId } = order
  const items = send(as, 'get_pay_confirm_amount_info', { id: orderId })!.confirmItemVOList!
  const chosen = chance.once(3) ? [chance.pick(items)] : items
  // Fees are asked for the chosen items alone, and then go back with those same items in the
  // confirmation. A changed choice needs new fees.
  const fees = send(as, 'get_pay_confirm_fee_info', { orderId, confirmItemVOList: toChecked(chosen) })!
  // The type for the bank's code and the command come as a pair from one choice, so that the code
  // fits the command it is sent with.
  const { transtype, command } = confirmingWay(chosen, side)
  const confirmation = { orderId, confirmItemVOList: toChecked(chosen, fees), paymentInfos: fees.paymentInfos!, payBusinessType: 0 } as const
  send(as, command, { ...confirmation, ...bankCode(as, transtype) })
  return chosen.map(({ confirmAmount }) => confirmAmount)
}

/**
 * Keys must match the button labels exactly, because `toSteps` drops a button whose label isn't
 * found here. What a deed returns goes into the report.
 */
export const deeds: Deeds<Turn> = {
  订单确认: confirm,
  撤销: (turn) => send(turn.as, 'refuse_order', id(turn)),
  // An order that is still unshipped closes by another command than one further on.
  关闭订单: (turn) => send(turn.as, turn.row.orderStatus === ORDER.unshipped ? 'close_order' : 'close_wait_sign_order', id(turn)),
  上传合同: ({ order, as }) => send(as, 'upload_order_contract_attachment', { id: order.orderId, contractAttachmentId: photo }),
  撤销合同: ({ order, as }) => send(as, 'upload_order_contract_revoke', { id: order.orderId }),
  合同确认: ({ order, as, chance }) => send(as, 'upload_order_contract_confirm', { id: order.orderId, status: chance.once(4) ? 1 : 0 }),
  签署合同({ order, side }) {
    // The side that starts the signing comes first among the signers, the other side second.
    const signers = [order.parties[side], order.parties[otherSide(side)]].map(({ contact, mobile, name }) => ({ signName: contact, signPhone: mobile, signCompany: name }))
    // The flow's time limit is 15 days from now by the test's faked clock, which `wait` moves
    // forward.
    start(contractOf(actFor(order, side)), order.parties[side], '废钢购销合同', signers, Date.now() + 15 * DAY)
  },
  申请提货: book,
  预约送货: book,
  提货完成: (turn) => send(turn.as, 'order_finish_delivery', id(turn)),
  发货完成: (turn) => send(turn.as, 'order_finish_delivery', id(turn)),
  订单结算: settle,
  结算确认: judgeSettlement,
  结算变更确认: judgeSettlement,
  订单开票: invoice,
  订单收票: invoice,
  订单验票: checkInvoice,
  修改发票: editInvoice,
  发起付款: pay,
  发起收款: pay,
  登记付款(turn) {
    // The server's check comes first, so nothing is registered unless it returns.
    send(turn.as, 'save_order_receive_check', { orderCode: turn.order.orderCode })
    return register(turn)
  },
  支付确认: release,
  退款: refund,
  发起违约: ({ order, as }) => send(as, 'mounted_order_breach', { orderId: order.orderId, breachReson: '逾期 5 天', breachType: 1, attachIds: '' }),
  撤销违约: ({ order, as }) => send(as, 'revoke_order_breach', { orderId: order.orderId }),
}
