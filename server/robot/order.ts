// Orders from every source, as their two sides trade them in the app: with the buttons of its lists.
import type { InvoiceEntry } from '../../src/commands/invoiceRecords'
import type { OrderRecord, OrderSource, OrderUserType } from '../../src/commands/orderRecords'
import { billSteps, canChangeReceipt } from '../../src/features/delivery/billSteps'
import { paymentPage, refundPage } from '../../src/features/order/deeds'
import { nextStep, stepsOf } from '../../src/features/order/steps'
import { confirmingWay, toChecked } from '../../src/features/payment/confirmation'
import { BANK_SMS_TRANSTYPE } from '../../src/features/payment/money'
import { edited, lineToChange, lineToSettle, toEntry, type SettleLine, type SettleRules } from '../../src/features/settlement/line'
import { settlementRates } from '../../src/features/trade/withholding'
import { bigMultipy, toFixed } from '../../src/util/numbers'
import type { Member } from '../accounts'
import { DESK_TIME } from '../agenda'
import { accountOf, closeAccount, move, register as openAccount, type Purse } from '../bank'
import { flows, sign, start } from '../esign/flows'
import { findMember, members } from '../members'
import { contractOf } from '../order/contract'
import { feeOf } from '../order/figures'
import { actFor, BUYER, enteredBy, orders, otherSide, placeOrder, SELLER, type Order } from '../orders'
import { paper } from '../papers'
import { partyOf, standsFor } from '../parties'
import { DAY, total } from '../records'
import { awaitBank, bankCode, endow, send, wait, type Begin, type Chance, type Step, type Trade } from './play'

const ENDED = { done: 10, broken: 19, withdrawn: 98, closed: 99 }

const photo = () => paper('凭证', [], '澄埠平台').id
const DAY_TEXT = '2026-12-20 09:30:00'

/** Who acts for a side, if anybody there has an account. */
const playerOf = (order: Order, side: OrderUserType): Member | undefined => members.find(({ userId }) => userId === order.parties[side].userId)

interface Turn {
  order: Order
  row: OrderRecord
  side: OrderUserType
  as: Member
  chance: Chance
}

// What each button does

const id = ({ order, side }: Turn) => ({ id: order.orderId, orderUserType: side })

/** A bond that was asked for may stay unpaid. */
function secure({ as, chance }: Turn, code: string, amount: number): unknown {
  if (!amount || chance.once(4)) return amount && 'no bond'
  const share = { transamt: amount, relationCode: code, performanceType: 1, performanceBusinessType: 0, jumpType: '' } as const
  awaitBank(as, send(as, 'cost_performance_amount_bank', share))
  return amount / 100
}

function confirm(turn: Turn): unknown {
  const isAccepted = !turn.chance.once(6)
  const reply = send(turn.as, 'confirm_order', { id: turn.order.orderId, status: isAccepted ? '通过' : '驳回' })
  return isAccepted ? ['通过', secure(turn, reply!.column1, reply!.column2 ?? 0)] : '驳回'
}

function book({ order, as, side, chance }: Turn): unknown {
  const { orderDeliveryApplyItemVOS: items } = send(as, 'query_order_deliver_apply', { id: order.orderId })!
  // Nobody has weighed some lots yet.
  const openWeight = ({ weight, waitApplyWeight }: (typeof items & object)[number]) => (Number(weight) ? Number(waitApplyWeight) : 33)
  const item = chance.pick(items!.filter((one) => openWeight(one) > 0))
  const weight = String(Math.min(chance.part(openWeight(item), 4), openWeight(item)))
  const vehicle = { vehicleNo: '苏E7K812', vehicleColour: '2', driver: '孙国强', phone: '13915220118', idCard: '320582197803123010' }
  const lines = [{ orderItemId: item.id, num: '', weight, weightBack: '是' }]
  const bill = { orderId: order.orderId, attachmentIds: '', itemDTOList: lines, vehicleInfoDTOS: [vehicle] }
  send(as, side === BUYER ? 'save_delivery' : 'save_delivery_seller', bill as never)
  return weight
}

const rulesOf = ({ taxRate, invoiceReverseFlag, dishType }: { taxRate: unknown; invoiceReverseFlag?: unknown; dishType: number | null }): SettleRules => ({
  rates: settlementRates(null, 0),
  withholds: Number(invoiceReverseFlag) === 1 && Number(taxRate) === 0.01,
  fixedPrice: dishType === 1,
})

/** Some figures are corrected, as after a second weighing or a phone call about the price. */
function corrected(line: SettleLine, rules: SettleRules, chance: Chance): SettleLine {
  // Nobody forfeits more than he brought.
  if (Number(line.amount) <= 0) return edited(line, 'oveForfeit', '', rules)
  if (chance.once(4)) return edited(line, 'settleWeight', toFixed(Number(line.settleWeight) * (0.9 + chance.roll(20) / 100), 4), rules)
  if (chance.once(4)) return edited(line, 'price', toFixed(Number(line.price) * (0.9 + chance.roll(20) / 100)), rules)
  return line
}

const sum = (lines: readonly SettleLine[]) => total(lines, ({ amount }) => Number(amount))

function settle({ order, as, chance }: Turn): unknown {
  const terms = send(as, 'query_wait_settle', { orderId: order.orderId })!
  const rules = rulesOf(terms)
  const items = terms.transportItemList!
  const chosen = chance.once(3) ? items.slice(0, 1 + chance.roll(items.length)) : items
  const lines = chosen.map((item) => corrected(lineToSettle(item, rules), rules, chance))
  send(as, 'settlement_order', { orderId: order.orderId, itemDTOS: lines.map((line) => toEntry(line, {})), isMerge: 0, attachmentIds: '' })
  return [`${lines.length} of ${items.length} lines`, sum(lines)]
}

function judgeSettlement({ order, as, chance }: Turn): unknown {
  const { settlementApplyId, waitUpdateConfirmVO } = send(as, 'query_settle_confirm', { orderId: order.orderId })!
  const status = chance.once(4) ? 1 : 0
  const decision = { status, approvalOpinion: status ? '重量与磅单不符' : '' } as const
  if (waitUpdateConfirmVO) send(as, 'update_settlement_confirm', { id: settlementApplyId!, ...decision })
  else send(as, 'settlement_order_confirm', { id: order.orderId, ...decision })
  return status ? 'rejected' : 'agreed'
}

const invoiceOf = (order: Order, amount: number): InvoiceEntry => ({
  invoiceNo: '25322000000012345678',
  invoiceCode: '',
  invoiceNum: '1',
  invoiceAmount: String(amount),
  invoiceTime: DAY_TEXT,
  orderId: order.orderId,
  orderCode: order.orderCode,
  attachmentIds: photo(),
  startTime: Date.now(),
})

const settledAmount = ({ settlements }: Order) =>
  total(
    settlements.filter(({ status }) => status === 1).flatMap(({ lines }) => lines),
    ({ settleAmount }) => settleAmount,
  )

function invoice({ order, as, side, chance }: Turn): unknown {
  const amount = chance.part(settledAmount(order))
  const complete = chance.once(3) ? 0 : 1
  send(as, 'save_invoice', { orderId: order.orderId, orderCode: order.orderCode, orderUserType: side, complete, items: [invoiceOf(order, amount)] })
  return [amount, complete ? 'the last' : 'more to come']
}

function editInvoice({ order, as, chance }: Turn): unknown {
  const { invoiceInfos } = send(as, 'query_edit_settle_order', { orderId: order.orderId })!
  const amount = chance.part(settledAmount(order))
  const changed = invoiceInfos!.map(({ invoiceId }) => ({ ...invoiceOf(order, amount), invoiceId }))
  send(as, 'edit_invoice', { orderCode: order.orderCode, invoiceInfos: changed })
  return amount
}

function checkInvoice({ order, as, chance }: Turn): unknown {
  if (chance.once(4)) return send(as, 'refuse_invoice', { orderId: order.orderId, msg: '抬头有误' }), 'rejected'
  return send(as, 'confirm_invoice', { orderId: order.orderId }), 'agreed'
}

/** By the page that the app opens for it. */
function pay({ order, row, side, as, chance }: Turn): unknown {
  const { orderCode: relationCode } = order
  const [path] = paymentPage(row, side)
  if (path === 'pages/sellerCenter/shopManage/balancePayment') {
    const { waitPayAmount } = send(as, 'get_retainage_pay_info', { relationCode })!
    const amount = chance.part(Number(waitPayAmount))
    const deposit = { transamt: bigMultipy(amount, 100), relationCode, retainageType: 1, retainageBusinessType: 0 } as const
    awaitBank(as, send(as, 'cost_retainage_amount_bank', deposit))
    return ['deposit', amount]
  }
  if (path === 'pages/sellerCenter/shopManage/balancePay') {
    const { waitPayAmount, waitPayAmountSeller } = send(as, 'get_retainage_pay_cost_info', { relationCode })!
    const amount = chance.part(Number(side === BUYER ? waitPayAmount : waitPayAmountSeller))
    const code = bankCode(as, BANK_SMS_TRANSTYPE.payRetainage)
    const payment = { transamt: bigMultipy(amount, 100), relationCode, retainageType: 1, retainageBusinessType: 0, ...code } as const
    awaitBank(as, send(as, 'cost_retainage_pay_amount_bank', payment))
    return amount
  }
  return register({ order, row, side, as, chance })
}

function register({ order: { orderId }, as, chance }: Turn): unknown {
  const { waitPayAmount } = send(as, 'order_pay', { orderId })!
  const amount = chance.part(Number(waitPayAmount))
  send(as, 'save_order_receive', { orderId, amount: String(amount), attachmentIds: String(photo()) } as never)
  return ['past the platform', amount]
}

function refund({ order, row, side, as, chance }: Turn): unknown {
  const { orderCode: relationCode, orderId } = order
  const [path] = refundPage(row, side)
  const amount = chance.part(Number(send(as, 'get_order_refund_pay_info', { relationCode })!.refundAmount))
  if (path === 'pages/sellerCenter/shopManage/orderRefund') {
    send(as, 'save_order_refund', { orderId, amount: String(amount), attachmentIds: String(photo()) } as never)
    return ['past the platform', amount]
  }
  const refunding = { transamt: bigMultipy(amount, 100), relationCode, ...bankCode(as, BANK_SMS_TRANSTYPE.refund) }
  awaitBank(as, send(as, 'refund_order_amount_bank', refunding as never))
  return amount
}

function release({ order, side, as, chance }: Turn): unknown {
  const { orderId } = order
  const items = send(as, 'get_pay_confirm_amount_info', { id: orderId } as never)!.confirmItemVOList!
  const chosen = chance.once(3) ? [chance.pick(items)] : items
  const fees = send(as, 'get_pay_confirm_fee_info', { orderId, confirmItemVOList: toChecked(chosen) } as never)!
  const { transtype, command } = confirmingWay(chosen, side)
  const confirmation = { orderId, confirmItemVOList: toChecked(chosen, fees), paymentInfos: fees.paymentInfos!, payBusinessType: 0 } as const
  send(as, command, { ...confirmation, ...bankCode(as, transtype) })
  return chosen.map(({ confirmAmount }) => confirmAmount)
}

const deeds: Record<string, (turn: Turn) => unknown> = {
  订单确认: confirm,
  撤销: (turn) => send(turn.as, 'refuse_order', id(turn)),
  关闭订单: (turn) => send(turn.as, turn.row.orderStatus === 3 ? 'close_order' : 'close_wait_sign_order', id(turn)),
  上传合同: ({ order, as }) => send(as, 'upload_order_contract_attachment', { id: order.orderId, contractAttachmentId: photo() }),
  撤销合同: ({ order, as }) => send(as, 'upload_order_contract_revoke', { id: order.orderId }),
  合同确认: ({ order, as, chance }) => send(as, 'upload_order_contract_confirm', { id: order.orderId, status: chance.once(4) ? 1 : 0 }),
  签署合同({ order, side }) {
    const signers = [order.parties[side], order.parties[otherSide(side)]].map(({ contact, mobile, name }) => ({ signName: contact, signPhone: mobile, signCompany: name }))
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
    send(turn.as, 'save_order_receive_check', { orderCode: turn.order.orderCode })
    return register(turn)
  },
  支付确认: release,
  退款: refund,
  发起违约: ({ order, as }) => send(as, 'mounted_order_breach', { orderId: order.orderId, breachReson: '逾期 5 天', breachType: 1, attachIds: '' }),
  撤销违约: ({ order, as }) => send(as, 'revoke_order_breach', { orderId: order.orderId }),
}

// What stands in other lists

const scale = (weight: number) => ({ tareWeight: 15.2, grossWeight: Number((15.2 + weight).toFixed(4)) })

const billDeeds: Partial<Record<string, (turn: Turn, deliveryId: number) => unknown>> = {
  作废: ({ as, side }, deliveryId) => send(as, side === BUYER ? 'cancel_delivery' : 'cancel_delivery_seller', { deliveryId }),
  发货: (turn, id) => ship(turn, id, 'delivery_send_goods_submit'),
  修改发货: (turn, id) => ship(turn, id, 'update_delivery_send_goods_submit'),
  签收({ as, chance }, deliveryId) {
    const { unSignApplyItemVOList, vehicleInfoList } = send(as, 'query_deliver_sign_apply', { deliveryId })!
    const items = unSignApplyItemVOList!.map((item) => {
      const weight = chance.part(Math.max(Number(item.deliveryWeight), 0.01) * (chance.once(5) ? 1.05 : 1), 4)
      const forfeits = { oveForfeit: chance.once(5) ? 12.5 : 0, thiForfeit: 0, obtForfeit: 0, othForfeit: 0 }
      return { ...item, ...forfeits, deliveryItemId: item.id, weight, cinderWeight: 0, ...scale(weight) }
    })
    const complete = chance.once(4) ? 0 : 1
    const receipt = { deliveryId, complete, items, attachmentIds: String(photo()), remark: '', vehicleInfoDTOs: vehicleInfoList, deliveryItemVOS: [] }
    send(as, 'save_transport', receipt as never)
    return [items.map(({ weight }) => weight), complete ? 'the last' : 'more to come']
  },
}

function ship({ as, chance }: Turn, id: number, command: 'delivery_send_goods_submit' | 'update_delivery_send_goods_submit'): unknown {
  const { deliveryItemList, vehicleInfoList } = send(as, 'delivery_send_goods_detail', { id })!
  const lines = deliveryItemList!.map((item) => {
    const deliverWeight = Math.max(0.01, Number((Number(item.weight) * (0.95 + chance.roll(10) / 100)).toFixed(4)))
    return { ...item, deliverWeight, deliverNum: 0, ...scale(deliverWeight) }
  })
  send(as, command, { id, deliveryItemList: lines, vehicleInfoList } as never)
  return lines.map(({ deliverWeight }) => deliverWeight)
}

const everything = { orderBuyerCompanyName: '', orderSellerCompanyName: '', orderTypeList: [], pageNo: 1, pageSize: 99 }
const days = { beginTime: '', endTime: '' }

function billButtons(turn: Turn): Step[] {
  const { order, side, as } = turn
  const asked = { ...everything, ...days, orderUserType: side, orderCode: order.orderCode, deliveryNo: '', transportNo: '', deliveryStatusList: [], transportStatusList: [] }
  const bills = send(as, 'page_deliver_admin', asked as never)!.list!.flatMap((bill) =>
    // While a breach is dealt with, the buttons only say so.
    (order.orderStatus === 7 ? [] : billSteps(bill, side)).map(({ label }) => ({
      by: as,
      label: `${label} ${bill.deliveryNo}`,
      leadsOn: label === '签收' || label === '发货',
      take: () => billDeeds[label]!(turn, bill.id),
    })),
  )
  const receipts = send(as, 'page_transport_admin', { ...asked, beginTimeTransport: '', endTimeTransport: '' } as never)!.list!.flatMap((receipt) =>
    canChangeReceipt(receipt, side) && receipt.showCancelBtn === 'Y'
      ? { by: as, label: `作废签收 ${receipt.transportNo}`, leadsOn: false, take: () => send(as, 'cancel_transport', { id: receipt.id }) }
      : [],
  )
  return [...bills, ...receipts]
}

function sheetButtons({ order, side, as, chance }: Turn): Step[] {
  const { list } = send(as, 'page_settle', { ...everything, ...days, orderCode: order.orderCode, settlementNo: '', userType: side })
  const mayChange = order.orderType !== (side === SELLER ? 2 : 3)
  return list!.filter(({ showUpdateSettle }) => mayChange && showUpdateSettle === 'Y').flatMap(({ settlementApplyId, settlementNo }) => {
    const sheet = send(as, 'query_settle_detail_update', { settlementApplyId })!
    const rules = rulesOf(sheet)
    const items = sheet.settleDetailVOList!
    const changed = () => {
      const lines = items.map((item) => corrected(lineToChange(item), rules, chance))
      const itemDTOS = lines.map((line, index) => toEntry(line, { transportItemId: items[index]!.transportItemId }))
      send(as, 'update_settlement', { settlementApplyId, orderId: order.orderId, itemDTOS, attachmentIds: '' })
      return sum(lines)
    }
    return [
      { by: as, label: `修改结算 ${settlementNo}`, leadsOn: false, take: changed },
      { by: as, label: `作废结算 ${settlementNo}`, leadsOn: false, take: () => send(as, 'cancel_settlement', { ids: String(items[0]!.id) }) },
    ]
  })
}

/** A deposit can be taken back from the order's payment tab. */
const depositButtons = ({ order, side, as }: Turn): Step[] => {
  const { buyerDepositItemList, sellerDepositItemList } = send(as, 'query_receive_apply_detail', { orderId: order.orderId, orderUserType: side })!
  return ((side === BUYER ? buyerDepositItemList : sellerDepositItemList) ?? [])
    .filter(({ showPayCancel }) => showPayCancel === 'Y')
    .map(({ paymentId, amount }) => ({
      by: as,
      label: `取消缴纳 ${amount}`,
      leadsOn: false,
      take: () => send(as, 'cancel_wk_payment', { paymentId } as never),
    }))
}

/** A breach waits for the company that declared it. */
export function approvalButtons(code: string, as: Member, chance: Chance): Step[] {
  if (as.companyId === null) return []
  const { list } = send(as, 'page_shop_flow', { auditStatus: 0, pageNo: 1, pageSize: 99 })!
  return list!
    .filter(({ content }) => content?.includes(code))
    .map(({ id, auditType }) => ({
      by: as,
      label: '违约审批',
      leadsOn: true,
      take() {
        const auditStatus = chance.once(2) ? 1 : 2
        send(as, 'audit_operation', { id, auditStatus, auditType })
        return auditStatus === 1 ? 'approved' : 'rejected'
      },
    }))
}

/** The signers get a link, not a button. */
export const signatures = (code: string, as: Member, chance: Chance): Step[] =>
  flows
    .filter(({ status, document }) => status === 0 && document.code === code)
    .flatMap((flow) => flow.signers.filter(({ signedAt, contact }) => !signedAt && contact === as.mobile).map((signer) => ({ flow, signer })))
    .map(({ flow, signer }) => ({
      by: as,
      label: '签署',
      leadsOn: true,
      take: () => (chance.once(8) ? send(as, 'e_sign_info_revoke', { id: flow.id, revokeReason: '条款有误' }) : sign(flow, signer)),
    }))

/** For a natural person the platform decides on a breach, after a while. */
const patience = ({ order, side, as }: Turn): Step[] =>
  order.breach?.side === side && order.orderStatus === 7 && as.companyId === null ? [{ by: as, label: '等平台处理', leadsOn: true, take: () => wait(DESK_TIME) }] : []

/** Without an account nobody is paid. */
export const openings = (as: Member): Step[] =>
  accountOf(as).bankUserId
    ? []
    : [{ by: as, label: '开户', leadsOn: true, take: () => openAccount(accountOf(as), { bankName: '廊坊银行', bankCardNo: '6222021102000118860', reserveMobile: as.mobile }) }]

/** Who is short pays more in. */
export const topUps = (as: Member): Step[] => {
  const account = accountOf(as)
  const take = () => move(3, 1_000_000, null, { account, purse: 'usable' }, '').amount
  return account.bankUserId && account.purses.usable < 400_000 ? [{ by: as, label: '充值', leadsOn: true, take }] : []
}

function buttons(order: Order, side: OrderUserType, chance: Chance): Step[] {
  const as = playerOf(order, side)
  if (!as) return []
  const asked = { ...everything, orderUserType: side, orderCode: order.orderCode, orderStatusList: [], beginTime: null, endTime: null }
  const row = send(as, 'page_order', asked).list![0]!
  const turn: Turn = { order, row, side, as, chance }
  const onCard = stepsOf(row, side, as).flatMap((step): Step[] => {
    const take = deeds[step.label]
    const leadsOn = nextStep([step], row) !== undefined
    return take ? [{ by: as, label: step.label, leadsOn, take: () => take(turn) }] : []
  })
  const inLists = [billButtons, sheetButtons, depositButtons, patience].flatMap((list) => list(turn))
  const elsewhere = [approvalButtons, signatures].flatMap((list) => list(order.orderCode, as, chance))
  return [...onCard, ...inLists, ...elsewhere, ...openings(as), ...topUps(as)]
}

// How it ends

/** Past the platform, and out of red packets, nobody's account pays. */
function outcomeOf(order: Order): number[] | null {
  const sides = [BUYER, SELLER] as const
  const status = order.orderStatus
  if (status === ENDED.withdrawn || status === ENDED.closed) return [0, 0]
  const penalties = sides.map((side) => total(order.payments.filter(({ kind, way }) => kind === 'penalty' && way === 'bank'), (one) => (one.side === side ? -1 : 1) * one.amount))
  if (status !== ENDED.done && status !== ENDED.broken) return null
  const agreed = order.settlements.filter((sheet) => status === ENDED.done && sheet.status === 1).flatMap(({ lines }) => lines)
  const due = total(agreed, ({ settlementPayment, settleAmount }) => settlementPayment ?? settleAmount)
  const past = total(
    order.payments.filter(({ way, state, kind }) => way === 'offline' && state === 'paid' && kind !== 'penalty'),
    ({ amount, kind }) => (kind === 'refund' ? -amount : amount),
  )
  return sides.map((side) => penalties[side]! + (side === BUYER ? past - due : due - past) - (status === ENDED.done ? feeOf(order, side) : 0))
}

/** An order that stands, as its sides go on with it. */
export function orderTrade(order: Order, chance: Chance): Trade {
  const [buyer, seller] = order.parties
  const players = ([BUYER, SELLER] as const).flatMap((side) => playerOf(order, side) ?? [])
  const sides = players.map((player) => (standsFor(player, buyer) ? BUYER : SELLER))
  const goods = order.lines.map(({ weight, weightUnit, price }) => `${weight}${weightUnit} at ${price}`).join(', ')
  return {
    title: `${order.orderCode} of source ${order.orderType}: ${buyer.name} buys ${goods} of ${seller.name}`,
    sides: players,
    codes: () => [order.orderCode],
    steps: () => sides.flatMap((side) => buttons(order, side, chance)),
    outcome() {
      const outcome = outcomeOf(order)
      return outcome && sides.map((side) => outcome[side]!)
    },
  }
}

const BUYERS = [1, 1060, 1140]
const SELLERS = [2, 3, 7, 11, 1070]
const SOURCES: OrderSource[] = [0, 0, 1, 1, 2, 3, 4, 5, 6]

/** Opens his account when he is to be paid. */
const unbanked = findMember('13800000011')!

/** Two sides with more or less money agree on something, one way or another. */
export const beginOrder: Begin = (chance) => {
  const [buyer, seller] = [chance.pick(BUYERS), chance.pick(SELLERS)].map((userId) => members.find((member) => member.userId === userId)!) as [Member, Member]
  for (const member of [buyer, seller]) endow(member, chance.pick([20_000_000, 20_000_000, 20_000_000, 8_200]))
  // Short lists are read fast.
  orders.length = 0
  const account = accountOf(unbanked)
  for (const purse of Object.keys(account.purses) as Purse[]) move(5, account.purses[purse], { account, purse }, null, '')
  closeAccount(account)
  const orderType = chance.pick(SOURCES)
  const by = enteredBy({ orderType })
  const stranger = { userId: -1_000_000 - orders.length, companyId: null, name: '江阴澄昌金属回收站', contact: '江阴澄昌', mobile: '13861780412' }
  const parties = [partyOf(buyer), partyOf(seller)] as const
  const isStranger = by !== undefined && chance.once(2)
  const line = (weight: number, price: number) => ({
    resourceId: null,
    breed: '重型废钢',
    spec: '厚度≥6mm',
    baseCinderRetention: null,
    unqualifiedMaterialType: null,
    deliveryEndTime: null,
    transportEndTime: null,
    sellerMaterialName: '卖家料场',
    deliveryCity: '江苏省常州市',
    buyerMaterialName: '买家料场',
    transportCity: '江苏省苏州市',
    num: null,
    numUnit: null,
    weight,
    weightUnit: '吨',
    price,
  })
  const dishType = (orderType === 5 || orderType === 6) && chance.once(2) ? 1 : 0
  const order = placeOrder(
    {
      orderType,
      orderStatus: by !== undefined ? 3 : orderType === 0 || orderType === 6 ? 1 : 2,
      parties: isStranger ? (by === BUYER ? [parties[0], stranger] : [stranger, parties[1]]) : parties,
      lines: dishType
        ? [line(chance.pick([0, 36.5]), chance.pick([90_000, 236_000.01]))]
        : Array.from({ length: chance.pick([1, 1, 2]) }, () => line(chance.pick([0.35, 12.4, 33, 128.7713]), chance.pick([2510, 2688.88, 9.99]))),
      dishType,
      deliveryType: chance.once(2) ? 0 : 1,
      taxRate: seller.companyId === null ? 1 : 13,
      remark: null,
      businessProcessType: chance.once(4) ? 1 : 0,
      invoiceType: by === undefined && chance.once(8) ? 1 : 0,
    },
    by ?? (orderType === 0 || orderType === 6 ? BUYER : SELLER),
  )
  return orderTrade(order, chance)
}
