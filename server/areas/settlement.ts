import type { SettledLine, SettleEntry, SettleTerms, SheetItem, TransportItem } from '../../src/commands/settlementRecords'
import { dayEnd, dayOf } from '../../src/util/dates'
import { isLot } from '../../src/util/orderTables'
import { BUYER, ORDER, REVIEW, SELLER, SETTLEMENT } from '../../src/util/statuses'
import { companies, type Member } from '../accounts'
import { filesOf } from '../files'
import { Refusal, type Handlers } from '../handler'
import { deductionText } from '../order/billViews'
import { isReverseInvoiced, linesToSettle, originOf, priceToSettle } from '../order/figures'
import { changeSettlement, judgeChange, judgeSettlement, settle, voidLines } from '../order/settlements'
import { actOn, actOnId, ordersOf, type Act, type Order, type ReceiptLine, type Settlement, type SettlementLine } from '../orders'
import { has, pageOf, total } from '../records'

const partiesOf = ({ parties }: Order) => ({
  companyName: parties[BUYER].name,
  mobile: parties[BUYER].mobile,
  resourceCompanyName: parties[SELLER].name,
  resourceMobile: parties[SELLER].mobile,
})

/** The rate is a fraction in all replies about settlements. */
const termsOf = (order: Order): SettleTerms => ({
  orderId: order.orderId,
  orderCode: order.orderCode,
  orderType: order.orderType,
  ...partiesOf(order),
  taxRate: order.taxRate / 100,
  invoiceReverseFlag: isReverseInvoiced(order) ? 1 : 0,
  remark: order.remark,
  cityTax: 0,
  dishType: order.dishType,
  buyerShopId: companies.find(({ id }) => id === order.parties[BUYER].companyId)?.shopId ?? null,
  settlementApplyId: null,
  settleNo: null,
})

function transportItem(order: Order, line: ReceiptLine): TransportItem {
  const [bill, goods] = originOf(order, line.deliveryItemId)
  const [vehicle] = bill.vehicles
  return {
    ...line,
    price: priceToSettle(order, line),
    baseCinderRetention: goods.baseCinderRetention,
    unqualifiedMaterialType: goods.unqualifiedMaterialType,
    carNum: vehicle?.vehicleNo ?? null,
    startDeliveryTime: vehicle?.startTime ?? null,
    deliveriedTime: vehicle?.endTime ?? null,
    numUnit: goods.numUnit,
    weightUnit: goods.weightUnit,
    deductionTypeStr: deductionText(line.deductionType),
  }
}

/** What a merged line was made of, by the first of its lines. */
const merged = new Map<number, number[]>()

/** Merged lines come in no certain order. */
let isTurned = true

/** Goods of one line of the order at one price become one line of the sheet. */
function merge(lines: TransportItem[], goodsOf: (line: TransportItem) => string): TransportItem[] {
  const groups = new Map<string, TransportItem[]>()
  for (const line of lines) groups.set(goodsOf(line), [...(groups.get(goodsOf(line)) ?? []), line])
  isTurned = !isTurned
  return (isTurned ? [...groups.values()].toReversed() : [...groups.values()]).map((group) => {
    const [first] = group as [TransportItem]
    merged.set(
      first.id,
      group.map(({ id }) => id),
    )
    const sum = (field: 'weight' | 'tareWeight' | 'grossWeight' | 'cinderWeight' | 'num' | 'oveForfeit' | 'thiForfeit' | 'obtForfeit' | 'othForfeit') =>
      total(group, (line) => Number(line[field]))
    return {
      ...first,
      carNum: [...new Set(group.flatMap(({ carNum }) => carNum ?? []))].join(',') || null,
      num: sum('num'),
      weight: sum('weight'),
      tareWeight: sum('tareWeight'),
      grossWeight: sum('grossWeight'),
      cinderWeight: sum('cinderWeight'),
      oveForfeit: sum('oveForfeit'),
      thiForfeit: sum('thiForfeit'),
      obtForfeit: sum('obtForfeit'),
      othForfeit: sum('othForfeit'),
    }
  })
}

const text = (value: unknown) => (value === null || value === undefined ? null : String(value))
const amount = (value: unknown) => Number(value) || 0

/** A line of a sheet, from what one side entered. */
function lineFrom(entry: SettleEntry, receiptLineIds: number[], deliveryCity: string | null): SettlementLine {
  if (!(amount(entry.weight) > 0) || !(amount(entry.amount) > 0)) throw new Refusal('结算重量、结算金额必须大于0')
  const figure = (field: string) => amount(entry[field])
  return {
    receiptLineIds,
    type: entry.type === 1 ? 1 : 0,
    deliveryCity,
    breed: String(entry.breed),
    spec: String(entry.spec),
    baseCinderRetention: text(entry.baseCinderRetention),
    unqualifiedMaterialType: text(entry.unqualifiedMaterialType),
    carNum: text(entry.carNum),
    tareWeight: figure('tareWeight'),
    grossWeight: figure('grossWeight'),
    cinderWeight: figure('cinderWeight'),
    weightUnit: String(entry.weightUnit),
    settleWeight: amount(entry.weight),
    settlePrice: amount(entry.price),
    settleAmount: amount(entry.amount),
    oveForfeit: figure('oveForfeit'),
    thiForfeit: figure('thiForfeit'),
    obtForfeit: figure('obtForfeit'),
    othForfeit: figure('othForfeit'),
    handAmount: figure('handAmount'),
    exclusiveTaxAmount: figure('exclusiveTaxAmount'),
    vatPaid: figure('vatPaid'),
    incomeTaxPaid: figure('incomeTaxPaid'),
    surTaxPaid: figure('surTaxPaid'),
    totalTaxPaid: figure('totalTaxPaid'),
    unVatPaid: figure('unVatPaid'),
    unIncomeTaxPaid: figure('unIncomeTaxPaid'),
    unSurTaxPaid: figure('unSurTaxPaid'),
    unTotalTaxPaid: figure('unTotalTaxPaid'),
    settlementPayment: figure('settlementPayment') || null,
  }
}

const settled = (lines: readonly SettlementLine[]): SettledLine[] => lines.map((line) => ({ ...line, settleWeightUnit: line.weightUnit }))
const weightOf = (lines: readonly SettlementLine[]) => total(lines, ({ settleWeight }) => settleWeight)
const amountOf = (lines: readonly SettlementLine[]) => total(lines, ({ settleAmount }) => settleAmount)

function sheetOf(settleId: number, member: Member): { act: Act; sheet: Settlement } {
  const act = actOn(({ settlements }) => settlements.some((sheet) => sheet.settleId === Number(settleId)), member)
  return { act, sheet: act.order.settlements.find((sheet) => sheet.settleId === Number(settleId))! }
}

const canChange = (order: Order, sheet: Settlement): boolean => sheet.status === SETTLEMENT.agreed && order.orderStatus === ORDER.uninvoiced && !order.lockStatus

export const handlers: Handlers = {
  query_wait_settle({ orderId }, member) {
    const { order } = actOnId(orderId, member)
    return { ...termsOf(order), createTime: order.createTime, transportItemList: linesToSettle(order).map((line) => transportItem(order, line)) }
  },

  query_wait_settle_merge({ orderId, idList }, member) {
    const { order } = actOnId(orderId, member)
    const lines = linesToSettle(order).filter(({ id }) => idList.includes(id))
    const items = lines.map((line) => transportItem(order, line))
    return { ...termsOf(order), createTime: order.createTime, transportItemList: merge(items, ({ breed, spec, price }) => [breed, spec, price].join()) }
  },

  settlement_order({ orderId, itemDTOS, isMerge, attachmentIds }, member) {
    const act = actOnId(orderId, member)
    const open = new Set(linesToSettle(act.order).map(({ id }) => id))
    const lines = itemDTOS.map((entry) => {
      const ids = isMerge ? (merged.get(entry.transportItemId) ?? []) : [entry.transportItemId]
      if (!ids.length || ids.some((id) => !open.has(id))) throw new Refusal('签收明细已结算，请刷新后重试')
      const line = linesToSettle(act.order).find(({ id }) => id === ids[0])!
      return lineFrom(entry, ids, originOf(act.order, line.deliveryItemId)[1].deliveryCity)
    })
    const isWhole = lines.flatMap(({ receiptLineIds }) => receiptLineIds).length === open.size
    if (isLot(act.order) && !isWhole) throw new Refusal('按总价成交的物资需一次结算全部明细')
    settle(act, filesOf(attachmentIds), lines)
  },

  query_settle_confirm({ orderId }, member) {
    const { order } = actOnId(orderId, member)
    const waits = order.settlements.find(({ status, changes }) => status === SETTLEMENT.open || changes.some((change) => change.status === REVIEW.open))
    const sheet = waits ?? order.settlements.at(-1)
    if (!sheet) return null
    const change = sheet.changes.find(({ status }) => status === REVIEW.open)
    return {
      ...termsOf(order),
      settleTime: sheet.createTime,
      settlementApplyId: sheet.settleId,
      weight: weightOf(sheet.lines),
      amount: amountOf(sheet.lines),
      waitConfirmList: settled(sheet.lines),
      sysAttachmentList: sheet.files,
      waitUpdateConfirmVO: change
        ? {
            beforeWeight: weightOf(change.before),
            beforeAmount: amountOf(change.before),
            beforeSettleList: settled(change.before),
            beforeAttachList: sheet.files,
            afterWeight: weightOf(change.after),
            afterAmount: amountOf(change.after),
            afterSettleList: settled(change.after),
            afterAttachList: change.files,
          }
        : null,
    }
  },

  settlement_order_confirm: ({ id, status, approvalOpinion }, member) => judgeSettlement(actOnId(id, member), status === 0, approvalOpinion),

  update_settlement_confirm: ({ id, status, approvalOpinion }, member) => judgeChange(sheetOf(id, member).act, status === 0, approvalOpinion),

  page_settle(asked, member) {
    const rows = ordersOf(member, asked.userType).flatMap((order) =>
      order.settlements
        .filter(({ status }) => status !== SETTLEMENT.void)
        .map((sheet) => ({
          id: sheet.settleId,
          settlementApplyId: sheet.settleId,
          orderCode: order.orderCode,
          settlementNo: sheet.settlementNo,
          orderType: order.orderType,
          orderBuyerCompanyName: order.parties[BUYER].name,
          orderSellerCompanyName: order.parties[SELLER].name,
          settleTime: sheet.createTime,
          amount: amountOf(sheet.lines),
          pageSettleDetailVO: {},
          showUpdateSettle: canChange(order, sheet) ? 'Y' : 'N',
          lockStatus: order.lockStatus,
        })),
    )
    const from = dayOf(asked.beginTime) ?? 0
    const to = asked.endTime ? dayEnd(dayOf(asked.endTime)!) : Infinity
    const found = rows.filter(
      (row) =>
        has(row.orderCode, asked.orderCode) &&
        has(row.settlementNo, asked.settlementNo) &&
        has(row.orderBuyerCompanyName, asked.orderBuyerCompanyName) &&
        has(row.orderSellerCompanyName, asked.orderSellerCompanyName) &&
        (!asked.orderTypeList.length || asked.orderTypeList.includes(row.orderType)) &&
        row.settleTime >= from &&
        row.settleTime <= to,
    )
    return pageOf(
      found.toSorted((one, other) => other.settleTime - one.settleTime),
      asked,
    )
  },

  query_settle_detail({ settlementApplyId }, member) {
    const { act, sheet } = sheetOf(settlementApplyId, member)
    return {
      ...termsOf(act.order),
      settlementNo: sheet.settlementNo,
      settleTime: sheet.createTime,
      settleDetailVOList: settled(sheet.lines),
      sysAttachmentList: sheet.files,
    }
  },

  query_settle_detail_update({ settlementApplyId }, member) {
    const { act, sheet } = sheetOf(settlementApplyId, member)
    const { order } = act
    const signed = order.receipts.flatMap(({ lines }) => lines)
    return {
      ...termsOf(order),
      settlementApplyId: sheet.settleId,
      settlementNo: sheet.settlementNo,
      settleTime: sheet.createTime,
      weight: weightOf(sheet.lines),
      amount: amountOf(sheet.lines),
      sysAttachmentList: sheet.files,
      settleDetailVOList: sheet.lines.map((line): SheetItem => {
        const receipt = signed.find(({ id }) => id === line.receiptLineIds[0])!
        const item = transportItem(order, receipt)
        return {
          ...item,
          ...line,
          transportItemId: item.id,
          transportNum: item.num,
          transportNumUnit: item.numUnit,
          transportWeight: item.weight,
          transportWeightUnit: item.weightUnit,
          settleWeightUnit: line.weightUnit,
        }
      }),
    }
  },

  update_settlement({ settlementApplyId, itemDTOS, attachmentIds }, member) {
    const { act, sheet } = sheetOf(settlementApplyId ?? 0, member)
    const after = itemDTOS.map((entry) => {
      const line = sheet.lines.find(({ receiptLineIds }) => receiptLineIds[0] === entry.transportItemId)
      if (!line) throw new Refusal('结算明细不存在')
      return lineFrom(entry, line.receiptLineIds, line.deliveryCity)
    })
    changeSettlement(act, sheet, after, filesOf(attachmentIds))
  },

  cancel_settlement({ ids }, member) {
    const lineIds = ids.split(',').map(Number)
    const act = actOn(({ settlements }) => settlements.some(({ lines }) => lines.some(({ receiptLineIds }) => receiptLineIds[0] === lineIds[0])), member)
    voidLines(act, lineIds)
  },
}
