// Settled freight as pages show it: a vehicle with its driver, and figures that each page words in its own way.
import { leavesContract, settleTotals } from './freightLine'
import type { FreightTerms } from '@/commands/freightRecords'
import type { WaybillSettlementItem } from '@/commands/waybillRecords'
import { isLumpSum, plateColour } from '@/features/freight/facts'
import { fact, half, plainYuan, tons, yuan, type Fact } from '@/util/facts'
import type { NumberLike } from '@/util/filters'
import { bigAdd, toFixed } from '@/util/numbers'

type Terms = Pick<FreightTerms, 'competeType'>
type Figure = readonly [label: string, field: 'settlePrice' | 'settleAmount' | 'depositFare' | 'settleTotalPrice' | 'settleTotalAmount']

/** The last is what it comes to. */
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
    ['结算金额(元)：', 'settleTotalAmount'],
  ],
  log: [
    ['结算单价(元/吨)：', 'settlePrice'],
    ['结算金额(元)：', 'settleAmount'],
    ['押车费(元)：', 'depositFare'],
    ['含押车费金额(元)：', 'settleTotalAmount'],
  ],
} satisfies Record<string, Figure[]>

const crewFacts = (line: WaybillSettlementItem, phoneLabel: string): Fact[] => [
  ...half(
    fact('车牌号：', line.vehicleNo, { strong: true }),
    fact('车牌颜色：', plateColour(line.vehicleColour)),
    fact('司机姓名：', line.driver),
    fact(phoneLabel, line.phone, { phone: true }),
  ),
  fact('司机身份证号：', line.cardNumber),
]

export function settledFacts(line: WaybillSettlementItem, shown: keyof typeof figures, phoneLabel = '联系方式：'): Fact[] {
  const rows: readonly Figure[] = figures[shown]
  return [
    ...crewFacts(line, phoneLabel),
    ...half(
      fact('运输重量(吨)：', toFixed(line.settleWeight, 4)),
      ...rows.map(([label, field], at) => fact(label, toFixed(line[field]), at === rows.length - 1 ? { strong: true } : {})),
    ),
  ]
}

/** What a truck was paid for waiting, if anything. */
const waitingFacts = (fare: NumberLike): Fact[] => (Number(fare) ? [fact('押车费：', yuan(fare))] : [])

/** What a change moves, before it or after it. */
export function changedTotals(lines: readonly WaybillSettlementItem[]): Fact[] {
  const totals = settleTotals(lines)
  return half(
    fact('结算总重量：', tons(totals.settleWeight)),
    fact('总金额：', plainYuan(totals.settleAmount)),
    fact('结算总押车费：', plainYuan(totals.depositFare)),
    fact('结算总金额：', plainYuan(totals.settleTotalAmount), { strong: true }),
  )
}

/** With the pages of its voucher. */
export const settlementCard = (line: WaybillSettlementItem, terms: Terms): Fact[] => [
  ...withContractPrice(settledFacts(line, 'whole', '司机联系方式：'), line, terms),
  fact('结算附件：', '', { files: line.settleAttachmentList }),
]

/** For the invoice. */
export const invoicedFacts = (line: WaybillSettlementItem): Fact[] => [
  ...crewFacts(line, '司机联系方式：'),
  ...half(
    fact('运输重量：', tons(line.settleWeight)),
    fact('结算单价：', yuan(line.settlePrice)),
    fact('结算金额：', yuan(line.settleAmount), { strong: true }),
    ...waitingFacts(line.depositFare),
  ),
]

/** What the invoices have to come to: waiting is invoiced with the freight. */
export function toInvoiceFacts(lines: readonly WaybillSettlementItem[]): Fact[] {
  const { settleWeight, settleAmount, depositFare } = settleTotals(lines)
  const weight = fact('运输重量：', tons(settleWeight))
  if (!depositFare) return half(weight, fact('结算金额：', yuan(settleAmount), { strong: true }))
  const whole = fact('应开票金额：', yuan(bigAdd(settleAmount, depositFare)), { strong: true })
  return half(weight, fact('结算金额：', yuan(settleAmount)), ...waitingFacts(depositFare), whole)
}

/** Who has to agree sees a price that is not the contract's, and that one beside it. One sum for all has none. */
export const withContractPrice = (facts: readonly Fact[], line: WaybillSettlementItem, { competeType }: Terms): Fact[] =>
  facts.map((one) =>
    one.label === '运输单价(元/吨)：' && !isLumpSum(competeType) && leavesContract([line])
      ? { ...one, changed: true, more: [{ text: `（合同${line.quotePrice ? toFixed(line.quotePrice) : '-'}）`, copy: '' }] }
      : one,
  )

/** What is not as it was stands out. */
export const marked = (after: readonly Fact[], before: readonly Fact[] | undefined): Fact[] =>
  after.map((one, at) => ({ ...one, changed: before !== undefined && one.text !== before[at]?.text }))
