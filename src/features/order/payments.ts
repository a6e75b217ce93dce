// Where an order's money stands, for the side that reads it.
import type { OrderPaymentItem, OrderReceiveApplyDetail, OrderSource, OrderUserType } from '@/commands/orderRecords'
import { fact, timeFact, type Fact } from '@/util/facts'
import { getLabelName, isEmpty, optionList } from '@/util/lookup'
import { bigMinus, showAmount, toFixed } from '@/util/numbers'
import { sourceEnum } from '@/util/orderTables'
import { BUYER, SELLER } from '@/util/statuses'

/** How money moved, and what for. */
export const moveTypes = optionList(['收款', 0], ['付款', 1], ['冻结', 2], ['解冻', 3])

/**
 * Codes 7, 8 and 9 share one label, so this table leads from a code to its label, as movementFacts
 * uses it, but not back to a single code.
 */
export const feeTypes = optionList(
  ['店铺诚信金', 1],
  ['商品诚信', 2],
  ['履约金', 3],
  ['尾款', 4],
  ['违约金支付', 5],
  ['违约金到账', 6],
  ['货款支付', 7],
  ['货款支付', 8],
  ['货款支付', 9],
  ['退款', 10],
  ['退款到账', 11],
  ['货款到账', 101],
  ['尾款支付', 102],
  ['运费到账', 103],
  ['服务费', 104],
)

const bondPayers = optionList(['买方已缴纳', 1], ['卖方已缴纳', 2], ['双方已缴纳', 3])

/** Unknown until the order has been read. */
type Source = OrderSource | undefined

/**
 * An undefined source equals none of the named entries, so the answer is false until the order has
 * been read. Callers that negate it then take the branch of an ordinary order, with rate and bond
 * shown.
 */
const isOneOf = (source: Source, ...names: (keyof typeof sourceEnum)[]) => names.some((name) => sourceEnum[name] === source)

/**
 * showPayConfirmSeller is enough by itself, whatever the side and source. showPayConfirm counts
 * only for the buyer, and only for the three sources named.
 */
export const canConfirmPayment = (detail: OrderReceiveApplyDetail, source: Source, side: OrderUserType): boolean =>
  detail.showPayConfirmSeller === 'Y' ||
  (side === BUYER && detail.showPayConfirm === 'Y' && isOneOf(source, 'hangOut', 'askToBuy', 'bookingDelivery'))

export const paymentTitle = (side: OrderUserType): string => (side === SELLER ? '收款信息' : '付款信息')

/**
 * One row made of three parts, each with its own text to copy: the buyer's bond, the seller's, and
 * who has paid. At status 1 the last reads (买方已缴纳) and is copied without its brackets.
 */
function bond({ performanceAmount, performanceSellerAmount, performanceStatus }: OrderReceiveApplyDetail): Fact {
  const payers = getLabelName(performanceStatus, bondPayers)
  return fact('履约金金额（元）：', `买方：${toFixed(performanceAmount)}`, {
    copy: showAmount(performanceAmount),
    more: [
      { text: ` 卖方：${toFixed(performanceSellerAmount)}`, copy: showAmount(performanceSellerAmount) },
      { text: `(${payers})`, copy: payers },
    ],
  })
}

/** Nothing is due of a total that is missing. What is due and not paid is still to be paid, also where no paid amount is named. */
const due = (label: string, total: number | null, paid: number | null): Fact =>
  fact(label, showAmount(isEmpty(total) ? 0 : bigMinus(total, paid)), { strong: true })

const amount = (label: string, value: number | null): Fact => fact(label, showAmount(value))

/**
 * The rate is already a percentage and is printed as it comes: 5 gives (5%), a missing one (0%).
 * Copying takes the amount alone, without the rate.
 */
function serviceFee(value: number | null, rate: number | null, showsRate: boolean): Fact {
  const text = showAmount(value)
  return fact('应付服务费金额（元）：', showsRate ? `${text} (${rate ?? 0}%)` : text, { copy: text })
}

function buyerFacts(detail: OrderReceiveApplyDetail, source: Source): Fact[] {
  const account = detail.buyerAccount
  // Without an account there are no rows at all, rather than rows of zeros.
  if (!account) return []
  // An order entered by hand, by either side, shows the buyer neither a rate nor a bond. The two
  // auction sources lose only the rate.
  const enteredByHand = isOneOf(source, 'buyerCreate', 'sellerCreate')
  const showsRate = !enteredByHand && !isOneOf(source, 'auctionOrder', 'buyerAuctionOrder')
  // What is still to be paid is worked out here from the two rows above it, not read from the
  // account: 1000 due and 300 paid leave 700.
  return [
    amount('应付货款金额（元）：', account.payGoodsAmount),
    serviceFee(account.payServiceFeeAmount, detail.buyerServiceDiscountRate, showsRate),
    amount('已付货款金额（元）：', account.paidFinalAmount),
    amount('已付服务费金额（元）：', account.paidServiceFeeAmount),
    due('待付货款金额（元）：', account.payGoodsAmount, account.paidFinalAmount),
    due('待付服务费金额（元）：', account.payServiceFeeAmount, account.paidServiceFeeAmount),
    ...(enteredByHand ? [] : [bond(detail)]),
  ]
}

/**
 * Goods money comes first and stands alone for an order the seller entered; service fee and bond
 * follow for the others.
 */
function sellerFacts(detail: OrderReceiveApplyDetail, source: Source): Fact[] {
  const account = detail.sellerAccount
  if (!account) return []
  const goods = [
    amount('应收货款金额（元）：', account.receivableGoodsAmount),
    amount('已收货款金额（元）：', account.receivedFinalAmount),
    due('待收货款金额（元）：', account.receivableGoodsAmount, account.receivedFinalAmount),
  ]
  // Only sellerCreate ends here, unlike in buyerFacts: the seller of a buyerCreate order still
  // sees fee, rate and bond.
  if (isOneOf(source, 'sellerCreate')) return goods
  return [
    ...goods,
    serviceFee(account.payServiceFeeAmount, detail.sellerServiceDiscountRate, !isOneOf(source, 'auctionOrder', 'buyerAuctionOrder')),
    amount('已付服务费金额（元）：', account.paidServiceFeeAmount),
    due('待付服务费金额（元）：', account.payServiceFeeAmount, account.paidServiceFeeAmount),
    bond(detail),
  ]
}

/**
 * Both builders take the same arguments, so the side picks the function and the call is shared.
 * Anything but SELLER reads as the buyer.
 */
export const accountFacts = (detail: OrderReceiveApplyDetail, source: Source, side: OrderUserType): Fact[] =>
  (side === SELLER ? sellerFacts : buyerFacts)(detail, source)

/** The side's movements of goods money, and what is held for it. */
export function paymentLists(detail: OrderReceiveApplyDetail, side: OrderUserType): { title: string; items: OrderPaymentItem[] }[] {
  // Both sections are returned even when their lists are empty. The arrays are those of the detail
  // and not copies, so sorting one in place would reorder the detail too.
  return [
    { title: '资金交割', items: side === SELLER ? detail.sellerPaymentItemList : detail.buyerPaymentItemList },
    { title: '资金担保', items: side === SELLER ? detail.sellerDepositItemList : detail.buyerDepositItemList },
  ]
}

/**
 * A code without a label shows as a dash, in both type rows.
 */
export const movementFacts = (item: OrderPaymentItem): Fact[] => [
  fact('操作人：', item.creator),
  timeFact('操作时间：', item.receiveTime),
  fact('支付类型：', getLabelName(item.paymentType, moveTypes) || '-'),
  fact('交易类型：', getLabelName(item.feeType, feeTypes) || '-'),
  fact('交易金额(元)：', showAmount(item.amount), { strong: true }),
]
