// Where the freight's money stands, for the side that reads it.
import type { WaybillPaymentInfo, WaybillPaymentItem } from '@/commands/waybillRecords'
import { feeTypes, moveTypes } from '@/features/order/payments'
import { fact, pair, plainYuan, timeText, type Fact, type FactSheet } from '@/util/facts'
import { getLabelName, optionList } from '@/util/lookup'
import { toFixed } from '@/util/numbers'
import { CARRIER, SHIPPER, type FreightSide } from '@/util/statuses'

/** Freight is paid where an order pays for goods. */
const ownWords: Partial<Record<number, string>> = { 7: '尾款支付确认', 8: '运费支付', 9: '运费支付', 102: '运费支付' }
/**
 * Builds new entries, so the table that orders use keeps its labels. Values 7, 8, 9 and 102 get
 * the words above, and other values keep the order's.
 */
const freightFeeTypes = feeTypes.map(({ label, value }) => ({ value, label: ownWords[value] ?? label }))

/**
 * The brackets belong to the text, because accountFacts puts it straight after the carrier's bond
 * figure.
 */
const bondPayers = optionList(['（买方已缴纳）', 1], ['（卖方已缴纳）', 2], ['（双方已缴纳）', 3])

/**
 * Keys of the info that can be shown as money. A new field that holds no amount has to be excluded
 * here too, or SideWords would accept it as one.
 */
type Amount = Exclude<keyof WaybillPaymentInfo, 'performanceStatus' | `${string}List`>

/**
 * The tuples are read by position: fees as due, paid, waiting, and lists as moved before held.
 * Swapping two entries would still show figures, but under the wrong labels.
 */
interface SideWords {
  title: string
  freight: readonly (readonly [label: string, amount: Amount])[]
  rate: Amount
  fees: readonly [due: Amount, paid: Amount, wait: Amount]
  lists: readonly [moved: 'itemList' | 'receiveItemList', held: 'depositItemList' | 'receiveDepositItemList']
}

/**
 * Both sides read the same info through different fields. The names do not mirror each other
 * (buyerWaitPayServiceAmount, but sellerWaitPayServiceFeeAmount), so one side cannot be derived
 * from the other by changing a prefix.
 */
const sides: Record<FreightSide, SideWords> = {
  [SHIPPER]: {
    title: '付款信息',
    freight: [
      ['应付运费金额：', 'payAmount'],
      ['已付运费金额：', 'paidAmount'],
      ['待付运费金额：', 'waitPayAmount'],
    ],
    rate: 'billServiceDiscountRate',
    fees: ['buyerPayServiceAmount', 'buyerPaidServiceFeeAmount', 'buyerWaitPayServiceAmount'],
    lists: ['itemList', 'depositItemList'],
  },
  [CARRIER]: {
    title: '收款信息',
    freight: [
      ['应收运费金额：', 'receivableAmount'],
      ['已收运费金额：', 'receivedAmount'],
      ['待收运费金额：', 'waitReceivableAmount'],
    ],
    rate: 'quoteServiceDiscountRate',
    fees: ['sellerPayServiceAmount', 'sellerPaidServiceFeeAmount', 'sellerWaitPayServiceFeeAmount'],
    lists: ['receiveItemList', 'receiveDepositItemList'],
  },
}

/**
 * The last freight entry is the one made strong, so the outstanding amount has to stay last in
 * each side's list. A rate of 5 gives 应付服务费金额(5%)：, a rate of 0 shows as 0, and a missing one
 * leaves just the percent sign.
 */
function accountFacts(info: WaybillPaymentInfo, { freight, rate, fees: [due, paid, wait] }: SideWords): Fact[] {
  const amount = (field: Amount) => plainYuan(info[field])
  return [
    ...freight.map(([label, field], at) => fact(label, amount(field), at === freight.length - 1 ? { strong: true } : {})),
    fact(`应付服务费金额(${info[rate] ?? ''}%)：`, amount(due)),
    fact('已付服务费金额：', amount(paid)),
    fact('待付服务费金额：', amount(wait)),
    fact('履约金金额（元）：', `需求方：${toFixed(info.performanceBillAmount)}`, {
      more: [{ text: ` 物流商：${toFixed(info.performanceQuoteAmount)}${getLabelName(info.performanceStatus, bondPayers)}` }],
    }),
  ]
}

/** Whom the money came from or went to is known only once it has moved. */
const movementFacts = (item: WaybillPaymentItem, hasMoved: boolean): Fact[] => [
  ...pair(
    fact('交易金额：', plainYuan(item.amount), { strong: true }),
    fact('交易类型：', getLabelName(item.feeType, freightFeeTypes) || '-'),
  ),
  fact('支付类型：', getLabelName(item.paymentType, moveTypes) || '-'),
  fact('操作人：', item.creator),
  fact('操作时间：', timeText(item.receiveTime) || '-'),
  ...(hasMoved ? [fact('会员名称：', item.companyName || '-')] : []),
  fact('凭证：', '', { files: item.sysAttachmentList }),
]

/**
 * The side picks the words and fields, and the rest is the same for both. The sheets come in a
 * fixed order: account, money moved, money held.
 */
export function paymentSheets(info: WaybillPaymentInfo, side: FreightSide): FactSheet[] {
  const words = sides[side]
  const [moved, held] = words.lists
  // A missing list gives a sheet without cards. Comparing the field with moved decides whether a
  // card names the company, so entries of the held list go without that line.
  const list = (title: string, field: typeof moved | typeof held): FactSheet => ({
    title,
    small: true,
    cards: (info[field] ?? []).map((item) => ({ blocks: [{ facts: movementFacts(item, field === moved) }] })),
  })
  return [
    { title: words.title, cards: [{ blocks: [{ facts: accountFacts(info, words) }] }] },
    list('资金交割', moved),
    list('资金担保', held),
  ]
}
