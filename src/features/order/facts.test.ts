/*
 * Checks the lines that orders, goods, bills, payments, settlements, invoices, files and changes
 * are shown as. Records are built by `given` with few fields, so the tests also fix what a missing
 * value reads as. `shown` turns facts into plain strings to compare, and `copied` tells what a
 * copy of them would hold.
 */
import { expect, test } from 'vitest'
import { auctionPage, goodsFacts, orderFacts, orderTotals } from './basics'
import { deliveryFacts, deliveryStatusText } from './deliveries'
import { fileGroups } from './files'
import { changeFacts } from './history'
import { orderInvoiceFacts } from './invoices'
import { accountFacts, canConfirmPayment, movementFacts } from './payments'
import { settlementFacts, withholdsTax } from './settlements'
import type {
  GoodsInvoice,
  OrderAO,
  OrderAttachDetail,
  OrderChangeItem,
  OrderDelivery,
  OrderDeliveryItem,
  OrderItem,
  OrderPaymentItem,
  OrderReceiveApplyDetail,
  OrderSource,
  OrderUserType,
  SettlementItem,
} from '@/commands/orderRecords'
import type { Fact } from '@/util/facts'
import { BILL, ORDER } from '@/util/statuses'

/** A record with the fields that matter; the rest is missing, as it may be in a reply. */
const given = <T>(fields: Partial<T>) => fields as T

/**
 * Label, text and further parts are joined into one string, so a figure and the rate behind it are
 * compared together, as in "20.00 (2%)".
 */
const shown = (facts: Fact[]) => facts.map(({ label, text, more }) => label + text + (more ?? []).map((part) => part.text).join(''))
/**
 * The text stands in for `copy` just where that is undefined; an empty `copy` stays empty. That
 * keeps apart "copies what it shows" and "has nothing to copy".
 */
const copied = (facts: Fact[], label: string) => facts.filter((fact) => fact.label === label).map(({ text, copy = text }) => copy)

test('each side reads the other side’s number, and prices by its own word', () => {
  const order = given<OrderAO>({ mobile: '13800000001', resourceMobile: '13800000002', orderStatus: ORDER.shipped })
  expect(shown(orderFacts(order, 1))).toEqual(expect.arrayContaining(['联系方式：13800000001', '状态：待买家签收', '交货方式：自提']))
  expect(shown(orderFacts(order, 0))).toEqual(expect.arrayContaining(['联系方式：13800000002', '状态：待签收']))
  expect(copied(orderFacts(order, 0), '创建时间：')).toEqual(['-'])
  // Missing totals read as zero, while a weight or price of 0 on a single line of goods reads "-"
  // below.
  expect(shown(orderTotals(order))).toEqual(['订单总重量：0.0000', '订单总金额：0.00元'])

  const goods = goodsFacts(given<OrderItem>({ weight: 0, price: 0, amount: 12.5, num: 3, numUnit: '车', sellerMaterialName: '东院' }), 1)
  expect(shown(goods)).toEqual(expect.arrayContaining(['交货截止日：-', '数量：3车', '重量：-', '销售单价：-', '销售金额：12.50元', '卖家料场：东院']))
  expect(copied(goods, '卖家料场：')).toEqual([''])
})

// The two kinds of auction mirror each other: under source 5 the buyer lands on a list page named
// index and the seller on auctionDetail, under source 6 the other way round.
test.each<[OrderSource, OrderUserType, string | undefined]>([
  [0, 0, undefined],
  [5, 0, 'pages/buyerCenter/auctionManage/index'],
  [5, 1, 'pages/sellerCenter/auctionManage/auctionDetail'],
  [6, 0, 'pages/buyerCenter/biddingManage/auctionDetail'],
  [6, 1, 'pages/sellerCenter/biddingManage/index'],
])('an order of source %i leads side %i to its auction: %s', (orderType, side, path) => expect(auctionPage(given<OrderAO>({ orderType }), side)?.[0]).toBe(path))

test('a pick-up bill reads as shipped or as signed for', () => {
  const item = given<OrderDeliveryItem>({ num: 2, numUnit: '车', weight: 12345.6, weightUnit: '吨', oveForfeit: 12.5 })
  // Missing values differ by field: no price reads "-", no tare weight reads 0.0000 with its unit.
  expect(shown(deliveryFacts(item, 1))).toEqual(
    expect.arrayContaining(['单价（元）：-', '超尺扣罚金额（元）：12.50', '发货数量：2车', '发货重量：12,345.6000吨', '皮重：0.0000吨']),
  )
  expect(shown(deliveryFacts(item, 0))).toContain('签收重量：12,345.6000吨')
  expect([0, 1].map((side) => deliveryStatusText(given<OrderDelivery>({ deliveryStatus: BILL.signed }), side as OrderUserType))).toEqual(['已签收', '提货完成'])
})

/**
 * The nulls matter: one paid amount on each side and the seller's bond are unnamed, and have to
 * count as 0.
 */
const money = given<OrderReceiveApplyDetail>({
  buyerAccount: { payGoodsAmount: 1000.1, paidFinalAmount: 0.3, payServiceFeeAmount: 20, paidServiceFeeAmount: null },
  sellerAccount: { receivableGoodsAmount: 1000, receivedFinalAmount: null, payServiceFeeAmount: 5, paidServiceFeeAmount: 5 },
  buyerServiceDiscountRate: 2,
  sellerServiceDiscountRate: 1,
  performanceAmount: 5000,
  performanceSellerAmount: null,
  performanceStatus: 1,
})
const bond = '履约金金额（元）：买方：5000.00 卖方：0.00(买方已缴纳)'

// Still to be paid is what is due less what is paid: 1000.10 - 0.30 = 999.80 for the goods, and 20
// less an unnamed amount = 20.00 for the service fee.
test('what is not paid yet is still to be paid, also when the server names no paid amount', () => {
  expect(shown(accountFacts(money, 0, 0))).toEqual([
    '应付货款金额（元）：1,000.10',
    '应付服务费金额（元）：20.00 (2%)',
    '已付货款金额（元）：0.30',
    '已付服务费金额（元）：0.00',
    '待付货款金额（元）：999.80',
    '待付服务费金额（元）：20.00',
    bond,
  ])
  expect(shown(accountFacts(money, 0, 1))).toContain('待收货款金额（元）：1,000.00')
  // Too much received shows as a negative rest, 1000 - 2000 = -1,000.00, and isn't cut off at
  // zero.
  const paidTwice = { ...money, sellerAccount: { ...money.sellerAccount!, receivedFinalAmount: 2000 } }
  expect(shown(accountFacts(paidTwice, 0, 1))).toContain('待收货款金额（元）：-1,000.00')
  // Without an amount due the rest is 0.00, though 5000 has been paid.
  const unnamed = { ...money, buyerAccount: { ...money.buyerAccount!, payGoodsAmount: null, paidFinalAmount: 5000 } }
  expect(shown(accountFacts(unnamed, 0, 0))).toContain('待付货款金额（元）：0.00')
  // With performanceStatus 0 the brackets at the end of the bond line stay, but empty.
  expect(shown(accountFacts({ ...money, performanceStatus: 0 }, 0, 0)).at(-1)).toMatch(/\(\)$/)
})

// Source 2 treats the sides differently: the buyer loses rate and bond and has six lines, the
// seller keeps all seven. Sources 5 and 6 keep the bond but name no rate.
test.each<[source: OrderSource | undefined, OrderUserType, lines: number, rate: boolean, bond: boolean]>([
  [undefined, 0, 7, true, true],
  [2, 0, 6, false, false],
  [2, 1, 7, true, true],
  [3, 1, 3, false, false],
  [5, 0, 7, false, true],
  [6, 1, 7, false, true],
])('source %s, side %i: %i lines, rate %s, bond %s', (source, side, lines, rate, hasBond) => {
  const all = shown(accountFacts(money, source, side))
  expect([all.length, all.some((line) => line.endsWith('%)')), all.includes(bond)]).toEqual([lines, rate, hasBond])
})

// Each side has a flag of its own: the buyer's doesn't let the seller confirm. Under source 5 even
// the buyer's own flag isn't enough.
test.each<[OrderSource, OrderUserType, flag: string, boolean]>([
  [0, 0, 'showPayConfirm', true],
  [5, 0, 'showPayConfirm', false],
  [0, 1, 'showPayConfirm', false],
  [6, 1, 'showPayConfirmSeller', true],
])('source %i, side %i with %s confirms payments: %s', (source, side, flag, can) =>
  expect(canConfirmPayment(given<OrderReceiveApplyDetail>({ [flag]: 'Y' }), source, side)).toBe(can),
)

test('movements of money say what they are for', () => {
  expect(shown(movementFacts(given<OrderPaymentItem>({ paymentType: 2, feeType: 8, amount: 1234.5 })))).toEqual(
    expect.arrayContaining(['操作时间：', '支付类型：冻结', '交易类型：货款支付', '交易金额(元)：1,234.50']),
  )
  // Numbers without a word read "-", whereas a missing time above leaves its text empty.
  expect(shown(movementFacts(given<OrderPaymentItem>({ paymentType: 9, feeType: 12 })))).toEqual(expect.arrayContaining(['支付类型：-', '交易类型：-']))
})

// Both conditions must hold: the flag is 1 and the rate is 0.01, where the text '0.01' counts like
// the number.
test('withheld taxes show at one per cent of a reverse invoice only, as numbers or texts', () => {
  const cases: [invoiceReverseFlag: number | null, taxRate: number | string, boolean][] = [
    [1, 0.01, true],
    [1, '0.01', true],
    [1, 0.03, false],
    [0, 0.01, false],
    [null, 0.01, false],
  ]
  for (const [invoiceReverseFlag, taxRate, withholds] of cases) expect(withholdsTax({ invoiceReverseFlag, taxRate })).toBe(withholds)

  const item = given<SettlementItem>({ tareWeight: 0, othForfeit: 0, settleAmount: 100, totalTaxPaid: 1.5 })
  // Withholding adds exactly eleven lines to a settlement.
  expect(settlementFacts(item, true).length - settlementFacts(item, false).length).toBe(11)
  expect(shown(settlementFacts(item, true))).toEqual(expect.arrayContaining(['车牌号：-', '皮重：-', '代扣税额合计(元)：1.50元']))
  // The missing plate shows "-" but copies nothing; a forfeit of 0 copies as "0".
  expect(copied(settlementFacts(item, true), '车牌号：')).toEqual([''])
  expect(copied(settlementFacts(item, true), '其他扣罚金额：')).toEqual(['0'])
})

test('an invoice keeps its amount as it was entered', () => {
  const invoice = given<GoodsInvoice>({ invoiceNum: 12, invoiceAmount: '1234.50', status: 1 })
  // The amount gets no thousands separator, unlike other sums here. The quantity is shown as
  // 12.0000 but copied as 12.
  expect(shown(orderInvoiceFacts(invoice, 0))).toEqual(['发票号码：', '到票时间：', '发票代码：', '数量：12.0000', '发票金额：1234.50', '发票状态：已红冲'])
  expect(copied(orderInvoiceFacts(invoice, 1), '数量：')).toEqual(['12'])
  // A status without a word leaves the last line empty and marks it `blank`.
  expect(orderInvoiceFacts({ ...invoice, status: 5 }, 1).at(-1)).toMatchObject({ text: '', blank: true })
})

test('files stand by where they came from; only what the sides added can be removed', () => {
  const file = { id: 1, name: 'a.jpg', path: '/a.jpg' }
  // Two lists added by the sides make two groups. The empty list and the missing ones make none,
  // and pick-up comes before payment whatever the order of the fields.
  const groups = fileGroups(given<OrderAttachDetail>({ orderAttachList: [[file], [file]], bankAttachList: [file], deliveryAttachList: [file], settleAttachList: [] }))
  expect(groups.map(({ label, removable }) => `${label} ${removable}`)).toEqual(['其他凭证 true', '其他凭证 true', '提货凭证 false', '付款凭证 false'])
})

test('a change names its goods before and after', () => {
  // No new city is given, so the old one stands on both sides; the weight has a new value and
  // differs.
  const change = given<OrderChangeItem>({ weight: 30, weightUnit: '吨', weightChange: 29.5, weightUnitChange: '吨', deliveryCity: '唐山' })
  const sides = changeFacts('JSD1', change)
  const [before, after] = sides.map(({ facts }) => shown(facts))
  expect(before).toEqual(expect.arrayContaining(['交货地：唐山', '基础扣渣：', '不合格料型：', '结算重量：30.0000吨']))
  expect(after).toEqual(expect.arrayContaining(['交货地：唐山', '不合格料型：', '结算重量：29.5000吨']))
  // The same empty line is marked `blank` before the change but not after it.
  expect(sides.flatMap(({ facts }) => facts.filter(({ label }) => label === '不合格料型：').map(({ blank = false }) => blank))).toEqual([true, false])
})
