// Settled freight as pages show it: a vehicle with its driver, and figures that each page words in its own way.
import { colourName, leavesContract, settleTotals } from './freightLine'
import type { FreightTerms } from '@/commands/freightRecords'
import type { WaybillSettlement, WaybillSettlementChange, WaybillSettlementItem } from '@/commands/waybillRecords'
import { isLumpSum, plateColour } from './facts'
import { fact, pair, plainYuan, timeText, tons, yuan, type Fact, type FactCard, type Tone } from '@/util/facts'
import type { NumberLike } from '@/util/filters'
import { toFixed, total } from '@/util/numbers'
import { FREIGHT_SETTLEMENT } from '@/util/statuses'

/**
 * Only the price basis is read, so a caller may pass any record that has a competeType.
 */
type Terms = Pick<FreightTerms, 'competeType'>
/**
 * Limiting the field to these five names lets settledFacts read line[field] without a cast. The
 * label carries the unit, because the figure beside it is a bare number.
 */
type Figure = readonly [label: string, field: 'settlePrice' | 'settleAmount' | 'depositFare' | 'settleTotalPrice' | 'settleTotalAmount']

/**
 * Rows are shown in the order listed. One field can be worded differently by table: settlePrice is
 * 运输单价 in whole and change but 结算单价 in log, while whole gives that second name to
 * settleTotalPrice. With `satisfies` the three keys stay known, and settledFacts takes its `shown`
 * type from them.
 */
const figures = {
  whole: [
    ['运输单价(元/吨)：', 'settlePrice'],
    ['金额(元)：', 'settleAmount'],
    ['押车费(元)：', 'depositFare'],
    ['结算单价(元/吨)：', 'settleTotalPrice'],
    ['结算金额(元)：', 'settleTotalAmount'],
  ],
  change: [
    ['运输单价(元/吨)：', 'settlePrice'],
    ['运输金额(元)：', 'settleAmount'],
    ['押车费(元)：', 'depositFare'],
  ],
  log: [
    ['结算单价(元/吨)：', 'settlePrice'],
    ['结算金额(元)：', 'settleAmount'],
    ['押车费(元)：', 'depositFare'],
  ],
} satisfies Record<string, Figure[]>

/**
 * The colour defaults to plateColour of the line's own code; freightInvoicedFacts passes
 * colourName(line) instead. An explicit undefined also falls back to the default.
 */
const crewFacts = (line: WaybillSettlementItem, phoneLabel: string, colour = plateColour(line.vehicleColour)): Fact[] => [
  ...pair(fact('车牌号：', line.vehicleNo, { strong: true }), fact('车牌颜色：', colour, { blank: true })),
  fact('司机姓名：', line.driver),
  fact(phoneLabel, line.phone, { phone: true }),
  fact('司机身份证号：', line.cardNumber),
]

/** A price that is not the contract's, with that one beside it. One sum for all has none. */
const besideContract = (line: WaybillSettlementItem, { competeType }: Terms): Partial<Fact> =>
  isLumpSum(competeType) || !line.quotePrice || !leavesContract([line])
    ? {}
    : { changed: true, more: [{ text: `（合同${toFixed(line.quotePrice)}）`, copy: '' }] }

/** With the `terms`, for who has to agree. */
export function settledFacts(line: WaybillSettlementItem, shown: keyof typeof figures, phoneLabel = '联系方式：', terms?: Terms): Fact[] {
  const rows: readonly Figure[] = figures[shown]
  // Only whole has a row for settleTotalAmount, so there the final amount is strong and
  // settleAmount stays plain. The other two tables stress settleAmount.
  const sum = shown === 'whole' ? 'settleTotalAmount' : 'settleAmount'
  // The contract price can only join the settlePrice row, and only when terms were passed. In
  // every other case the empty object adds nothing to the fact.
  const more = (field: Figure[1]) => (terms && field === 'settlePrice' ? besideContract(line, terms) : {})
  // The order of the facts is part of the contract: marked compares two of these lists position by
  // position, so lists to be compared must be built with the same `shown`.
  return [
    ...crewFacts(line, phoneLabel),
    fact('运输重量(吨)：', toFixed(line.settleWeight, 4)),
    ...rows.map(([label, field]) => fact(label, toFixed(line[field]), { ...(field === sum && { strong: true }), ...more(field) })),
  ]
}

/** What a change moves, before it or after it. */
export function changedTotals(lines: readonly WaybillSettlementItem[]): Fact[] {
  // The 结算总金额 here is built on settleAmount, while sheetCard uses the same wording for
  // settleTotalAmount.
  const { settleWeight, settleAmount, depositFare } = settleTotals(lines)
  return pair(
    fact('结算总重量：', tons(settleWeight)),
    fact('结算总金额：', plainYuan(settleAmount), { strong: true }),
    fact('结算总押车费：', plainYuan(depositFare)),
  )
}

/** With the pages of its voucher. */
export const settlementCard = (line: WaybillSettlementItem, terms: Terms): Fact[] => [
  ...settledFacts(line, 'whole', '司机联系方式：', terms),
  fact('结算附件：', '', { files: line.settleAttachmentList }),
]

/** For the invoice. */
export const freightInvoicedFacts = (line: WaybillSettlementItem): Fact[] => [
  ...crewFacts(line, '司机联系方式：', colourName(line)),
  fact('运输重量：', tons(line.settleWeight)),
  fact('结算单价：', yuan(line.settlePrice)),
  fact('结算金额：', yuan(line.settleAmount), { strong: true }),
  fact('押车费：', yuan(line.depositFare)),
]

/** What the invoices are for. */
export function toInvoiceFacts(lines: readonly WaybillSettlementItem[]): Fact[] {
  // The same three totals as in changedTotals, but worded with yuan instead of plainYuan, and with
  // shorter labels.
  const { settleWeight, settleAmount, depositFare } = settleTotals(lines)
  return pair(
    fact('运输重量：', tons(settleWeight)),
    fact('结算金额：', yuan(settleAmount), { strong: true }),
    fact('押车费：', yuan(depositFare)),
  )
}

/** What is not as it was stands out. */
export const marked = (after: readonly Fact[], before: readonly Fact[] | undefined): Fact[] =>
  after.map((one, at) => ({ ...one, changed: one.changed || (before !== undefined && one.text !== before[at]?.text) }))

// The sheets of a transport, and their changes

const sheetStates: Partial<Record<number, { text: string; tone: Tone }>> = {
  [FREIGHT_SETTLEMENT.open]: { text: '结算待确认', tone: 'warn' },
  [FREIGHT_SETTLEMENT.agreed]: { text: '结算确认', tone: 'good' },
  [FREIGHT_SETTLEMENT.rejected]: { text: '驳回', tone: 'danger' },
  [FREIGHT_SETTLEMENT.changing]: { text: '变更待确认', tone: 'warn' },
  [FREIGHT_SETTLEMENT.void]: { text: '已作废', tone: 'plain' },
}

/**
 * A missing status becomes NaN, which is no key of sheetStates, so the card has no mark; an
 * unlisted code ends the same way. The first block holds the totals of the sheet, then comes one
 * block for each vehicle. No terms are passed, so no contract price appears beside a price.
 */
export const sheetCard = (settlement: WaybillSettlement): FactCard => ({
  head: fact('结算单号：', settlement.settleCode),
  mark: sheetStates[settlement.status ?? NaN],
  blocks: [
    {
      facts: [
        fact('结算时间：', timeText(settlement.settleTime) || '-'),
        fact('总重量：', tons(settlement.settleWeight)),
        fact('总金额：', plainYuan(settlement.settleAmount)),
        fact('总押车费：', plainYuan(settlement.depositFare)),
        fact('结算总金额：', plainYuan(settlement.settleTotalAmount), { strong: true }),
      ],
    },
    ...settlement.dlvySettleItemList.map((line) => ({ facts: settledFacts(line, 'whole') })),
  ],
})

/**
 * Both halves of changeCard use this, so the sums before and after read alike. Units stand in the
 * labels and the figures are bare.
 */
const sums = (weight: NumberLike, amount: NumberLike): Fact[] =>
  pair(fact('结算总重量(吨)：', toFixed(weight, 4)), fact('结算总金额(元)：', toFixed(amount), { strong: true }))

export function changeCard(change: WaybillSettlementChange): FactCard {
  const items = change.dlvySettleUpdateItemVOList
  // Both sides of an item are built with log and kept together, so that marked compares a vehicle
  // with itself. An item that has no before side yields no pair; one that has no after side keeps
  // its before block only.
  const pairs = items.flatMap(({ beforeDlvySettleItem: was, afterDlvySettleItem: is }) =>
    was ? { was: settledFacts(was, 'log'), is: is && settledFacts(is, 'log') } : [],
  )
  // Only a fallback: it is shown when the reply has no afterSettleAmountSum. Since `??` is used, a
  // sum of 0 from the reply is kept.
  const amount = total(items, ({ afterDlvySettleItem: is }) => is?.settleAmount)
  return {
    head: fact('结算编号：', change.settleCode),
    mark: change.statusStr ? { text: change.statusStr, tone: 'brand' as const } : undefined,
    blocks: [
      { facts: [fact('修改时间：', timeText(change.updateTime) || '-')] },
      { label: '变更前：', facts: sums(change.beforeSettleWeightSum, change.beforeSettleAmountSum) },
      ...pairs.map(({ was }) => ({ facts: was })),
      { label: '变更后：', facts: sums(change.afterSettleWeightSum, change.afterSettleAmountSum ?? amount) },
      ...pairs.flatMap(({ was, is }) => (is ? { facts: marked(is, was) } : [])),
    ],
  }
}
