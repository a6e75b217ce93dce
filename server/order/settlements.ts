// Settlement sheets, their changes, and the taxes that a buyer withholds of a natural person.
import type { WithheldTaxes } from '../../src/commands/orderRecords'
import type { AttachmentRecord } from '../../src/commands/records'
import { calcHandPrice, settlementRates, taxesOf } from '../../src/features/trade/withholding'
import { bigMinus, bigMultipy } from '../../src/util/numbers'
import { isLot } from '../../src/util/orderTables'
import { BUYER, ORDER, REVIEW, SETTLEMENT } from '../../src/util/statuses'
import { Refusal } from '../handler'
import { afterDelivery, isReverseInvoiced, linesToSettle, originOf, priceToSettle } from './figures'
import { completeIfPaid } from './payments'
import { demand } from './rules'
import { enteredBy, report, reportAnswer, toDecide, type Act, type Order, type ReceiptLine, type Settlement, type SettlementLine } from '../orders'
import { documentNo, nextId, now, total } from '../records'
import { shops } from '../shops'

/** At the rates of the buyer's shop, which the app reads, too. */
function withhold({ parties }: Order, amount: number, price: number): WithheldTaxes {
  const rates = settlementRates(shops.find(({ companyId }) => companyId === parties[BUYER].companyId)?.taxConfig, 0)
  return { handAmount: calcHandPrice(price, rates.withholding), ...taxesOf(amount, rates) }
}

const nothingWithheld: WithheldTaxes = {
  handAmount: null,
  exclusiveTaxAmount: null,
  vatPaid: null,
  incomeTaxPaid: null,
  surTaxPaid: null,
  totalTaxPaid: null,
  unVatPaid: null,
  unIncomeTaxPaid: null,
  unSurTaxPaid: null,
  unTotalTaxPaid: null,
  settlementPayment: null,
}

const withholds = (order: Order): boolean => isReverseInvoiced(order) && order.taxRate === 1

type Weighed = Omit<SettlementLine, 'settleAmount' | keyof WithheldTaxes>

/** What a line comes to, at its weight and price and less its forfeits. */
export function reckon(order: Order, line: Weighed): SettlementLine {
  const { settleWeight, settlePrice, oveForfeit, thiForfeit, obtForfeit, othForfeit } = line
  const forfeits = total([oveForfeit, thiForfeit, obtForfeit, othForfeit], (forfeit) => forfeit)
  const settleAmount = bigMinus(bigMultipy(settlePrice, settleWeight), forfeits, 2)
  return { ...line, settleAmount, ...(withholds(order) ? withhold(order, settleAmount, settlePrice) : nothingWithheld) }
}

/** A signed line as it goes on a sheet, at its own weight and price. */
export function toSettle(order: Order, signed: ReceiptLine): SettlementLine {
  const { id, deliveryItemId, num: _, deductionType: __, weight, price: ___, ...figures } = signed
  const [bill, line] = originOf(order, deliveryItemId)
  return reckon(order, {
    ...figures,
    receiptLineIds: [id],
    baseCinderRetention: line.baseCinderRetention,
    unqualifiedMaterialType: line.unqualifiedMaterialType,
    deliveryCity: line.deliveryCity,
    carNum: bill.vehicles.map(({ vehicleNo }) => vehicleNo).join(',') || null,
    weightUnit: line.weightUnit,
    settleWeight: weight,
    settlePrice: priceToSettle(order, signed),
  })
}

/** One side enters a sheet, as signed for or with his own figures. What was entered by hand needs no second one to agree. */
export function settle(act: Act, files: AttachmentRecord[] = [], entered?: SettlementLine[]): Settlement {
  demand(act, 'showSettleBth')
  const { order, side } = act
  const isByHand = enteredBy(order) !== undefined
  const settleId = nextId()
  const sheet: Settlement = {
    settleId,
    settlementNo: documentNo('JSD', settleId),
    side,
    status: isByHand ? SETTLEMENT.agreed : SETTLEMENT.open,
    createTime: now(),
    lines: entered ?? linesToSettle(order).map((line) => toSettle(order, line)),
    files,
    changes: [],
  }
  order.settlements.push(sheet)
  order.orderStatus = isByHand ? afterDelivery(order) : ORDER.settlementSent
  report(act, '订单结算', sheet.settlementNo, isByHand ? '已完成结算' : '发起结算待我确认', isByHand ? concernOf(sheet) : toJudge(act, sheet))
  return sheet
}

const concernOf = ({ settleId, settlementNo }: Settlement) => ({ jumpType: 'SETTLE_DETAIL', settleId, settlementNo })
const toJudge = (act: Act, sheet: Settlement) => ({ ...concernOf(sheet), ...toDecide(act, 'settlementMange/settleConfirm') })

/** The other side agrees, or the lines are free again. */
export function judgeSettlement(act: Act, isAgreed: boolean, reason = ''): void {
  const { order, side } = act
  const sheet = order.settlements.find((one) => one.status === SETTLEMENT.open && one.side !== side)
  if (order.orderStatus !== ORDER.settlementSent || !sheet) throw new Refusal('没有待您确认的结算单')
  sheet.status = isAgreed ? SETTLEMENT.agreed : SETTLEMENT.void
  order.orderStatus = isAgreed ? afterDelivery(order) : ORDER.unsettled
  reportAnswer(act, '结算确认', isAgreed, reason, isAgreed ? '已确认我的结算单' : '已驳回我的结算单', concernOf(sheet))
  completeIfPaid(order)
}

/** Lines that were settled wrongly can be settled again; what was sold as a whole only together. */
export function voidLines(act: Act, ids: readonly number[]): void {
  const { order } = act
  demand(act, { statuses: [ORDER.uninvoiced] })
  for (const sheet of order.settlements) {
    sheet.lines = sheet.lines.filter(({ receiptLineIds }) => !isLot(order) && !ids.includes(receiptLineIds[0]!))
    if (!sheet.lines.length) sheet.status = SETTLEMENT.void
  }
  order.orderStatus = ORDER.unsettled
  report(act, '作废结算', `${ids.length}条`, '已作废结算明细', {})
}

/** One side asks for other figures on an agreed sheet. */
export function changeSettlement(act: Act, sheet: Settlement, after: SettlementLine[], files = sheet.files): void {
  const { order, side } = act
  demand(act, { statuses: [ORDER.uninvoiced] })
  const isByHand = enteredBy(order) !== undefined
  sheet.changes.push({ side, status: isByHand ? REVIEW.accepted : REVIEW.open, before: sheet.lines, after, files })
  if (isByHand) Object.assign(sheet, { lines: after, files })
  else order.orderStatus = ORDER.settlementChanged
  report(act, '修改结算', sheet.settlementNo, isByHand ? '已变更订单' : '申请变更订单', isByHand ? { ...concernOf(sheet), jumpType: 'ORDER_CHANGE' } : toJudge(act, sheet))
}

export function judgeChange(act: Act, isAgreed: boolean, reason = ''): void {
  const { order, side } = act
  const sheet = order.settlements.find(({ changes }) => changes.some((change) => change.status === REVIEW.open && change.side !== side))
  const change = sheet?.changes.at(-1)
  if (order.orderStatus !== ORDER.settlementChanged || !sheet || !change) throw new Refusal('没有待您确认的结算变更')
  change.status = isAgreed ? REVIEW.accepted : REVIEW.rejected
  if (isAgreed) Object.assign(sheet, { lines: change.after, files: change.files })
  order.orderStatus = ORDER.uninvoiced
  reportAnswer(act, '结算变更确认', isAgreed, reason, isAgreed ? '已确认变更' : '已驳回变更', concernOf(sheet))
}
