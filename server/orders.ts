// The orders. Each is kept once; what either side sees of it is worked out from there.
import type { DeliveryVehicle } from '../src/commands/deliveryRecords'
import type { Forfeits, OperationLogEntry, OrderItem, OrderSource, OrderUserType, SettlementItem } from '../src/commands/orderRecords'
import type { AttachmentRecord } from '../src/commands/records'
import { bigDivide, bigMultipy } from '../src/util/numbers'
import { type BILL, type BillStatus, BUYER, isAmong, ORDER, type OrderStatus, type ReviewStatus, SELLER, type SettlementStatus } from '../src/util/statuses'
import { sourceEnum } from '../src/util/orderTables'
import type { Member } from './accounts'
import { trade } from './commandMenus'
import { Refusal } from './handler'
import { mayFollow, reasonFor, sendTo, type News } from './inbox'
import type { Payment } from './ledger'
import { members } from './members'
import { hasMenu } from './menus'
import { partyOf, standsFor, type Party } from './parties'
import { documentNo, nextId, now } from './records'
import { demandCentre } from './rights'

export const SIDES = [BUYER, SELLER] as const

export const otherSide = (side: OrderUserType): OrderUserType => (side === BUYER ? SELLER : BUYER)

const centreOf = (side: OrderUserType) => (side === BUYER ? 'buyerCenter' : 'sellerCenter')

export interface OrderLine extends OrderItem {
  /** The listing or demand whose goods it locks. */
  resourceId: number | null
}

/** What the sides agree on when the order is made. */
export interface OrderTerms {
  orderType: OrderSource
  orderStatus: OrderStatus
  /** By side. */
  parties: readonly [buyer: Party, seller: Party]
  /** An amount that was agreed on stands, whatever weight and price come to. */
  lines: (Omit<OrderLine, 'id' | 'amount'> & { amount?: number })[]
  /** 0 the buyer collects, 1 the seller delivers. */
  deliveryType: 0 | 1
  /** Percent. */
  taxRate: number
  remark: string | null
  /** 1 when payment may start before the settlement. */
  businessProcessType?: 0 | 1
  /** At 1 the sides send each other no invoices here. */
  invoiceType?: 0 | 1
  auctionSession?: { id: number; code: string } | null
  /** 1 where an auction sold the goods as a whole: each line comes with its total price. */
  dishType?: 0 | 1
  /** A natural person who supplies through a company: he brings the goods, the deal and its money are the company's. */
  supplier?: Party | null
}

export interface Order extends Required<Omit<OrderTerms, 'lines'>> {
  orderId: number
  orderCode: string
  createTime: number
  lines: OrderLine[]
  /** 1 and 2 lock the order against changes. */
  lockStatus: 0 | 1 | 2
  /** The contract as it was signed or uploaded, and who sent it. */
  contract: { side: OrderUserType; file: AttachmentRecord } | null
  breach: Breach | null
  payments: Payment[]
  /** Pick-up bills and delivery bookings. */
  bills: DeliveryBill[]
  receipts: Receipt[]
  settlements: Settlement[]
  invoices: Invoice[]
  qualityChecks: AttachmentRecord[]
  /** What the sides added, a list for each time. */
  files: AttachmentRecord[][]
  /** The newest first. */
  log: OperationLogEntry[]
}

export interface Breach {
  /** Who says that the other one broke the deal. */
  side: OrderUserType
  type: string
  reason: string
  /** What the other one is to pay. */
  amount: number
  files: AttachmentRecord[]
  statusBefore: OrderStatus
}

export interface DeliveryBill {
  deliveryId: number
  deliveryNo: string
  /** The buyer applies for a pick-up, the seller books a delivery. */
  side: OrderUserType
  deliveryStatus: Exclude<BillStatus, typeof BILL.toConfirm>
  applyTime: number
  lines: BillLine[]
  vehicles: DeliveryVehicle[]
  files: AttachmentRecord[]
}

export interface BillLine {
  id: number
  orderItemId: number
  num: number | null
  weight: number
  /** Whether the buyer weighs, too. */
  weightBack: string
  /** What the seller shipped, by his weighbridge. */
  shipment: Shipment | null
}

export interface Shipment {
  num: number | null
  tareWeight: number
  grossWeight: number
  weight: number
}

/** What the receiving side signed for. */
export interface Receipt {
  transportId: number
  transportNo: string
  deliveryId: number
  isVoid: boolean
  /** Nothing more comes on the bill. */
  isComplete: boolean
  createTime: number
  remark: string
  lines: ReceiptLine[]
  files: AttachmentRecord[]
}

export interface ReceiptLine extends Forfeits {
  id: number
  /** The line of the bill. */
  deliveryItemId: number
  /** What came may be other goods than were ordered; 1 for those of a lesser kind, taken out of the line before them. */
  type: 0 | 1
  breed: string
  spec: string
  deductionType: number | null
  num: number | null
  tareWeight: number
  grossWeight: number
  cinderWeight: number
  weight: number
  price: number
}

export interface Settlement {
  settleId: number
  settlementNo: string
  /** Who entered it. */
  side: OrderUserType
  status: SettlementStatus
  createTime: number
  lines: SettlementLine[]
  files: AttachmentRecord[]
  changes: SettlementChange[]
}

export interface SettlementLine extends SettlementItem {
  /** As on the receipt. */
  type: 0 | 1
  deliveryCity: string | null
  receiptLineIds: number[]
}

interface SettlementChange {
  /** Who asks for it. */
  side: OrderUserType
  status: ReviewStatus
  before: SettlementLine[]
  after: SettlementLine[]
  files: AttachmentRecord[]
}

export interface Invoice {
  invoiceId: number
  /** Who issued or entered it. */
  side: OrderUserType
  invoiceNo: string
  invoiceCode: string
  invoiceTime: number
  invoiceNum: number
  invoiceAmount: number
  remark?: string
  /** 0 issued, 1 reversed, 2 to be reviewed, 3 to be checked, 4 in review. */
  status: number
  /** The buyer sent it back to be corrected. */
  isRejected?: boolean
  /** Whether its document can be had. */
  isElectronic: boolean
  files: AttachmentRecord[]
}

/** Who entered an order by hand, and so acts for the other side too, which may have no account; nobody did with the rest. */
export const enteredBy = ({ orderType }: Pick<Order, 'orderType'>): OrderUserType | undefined =>
  orderType === sourceEnum.buyerCreate ? BUYER : orderType === sourceEnum.sellerCreate ? SELLER : undefined

/** Who published the listing or the demand behind an order. */
export const publisherOf = ({ orderType }: Pick<Order, 'orderType'>): OrderUserType => (orderType === sourceEnum.askToBuy ? BUYER : SELLER)

/** The newest first. */
export const orders: Order[] = []

/** An order, and who acts on it for which side. */
export interface Act {
  order: Order
  side: OrderUserType
  by: string
}

export const actFor = (order: Order, side: OrderUserType): Act => ({ order, side, by: order.parties[side].contact })

export function note({ log }: Order, userName: string, businessName: string, result = '操作成功'): void {
  log.unshift({ userName, lastAccess: now(), businessName, result })
}

const ORDER_PAGES = '/pages/sellerCenter/'

/** Tells everybody who acts for a side and has a menu for it, but whoever has just acted; of money, whose it is. */
export function tell(order: Order, side: OrderUserType, news: News, by?: string): void {
  const { parties, orderId, orderCode, orderType } = order
  const [companyName, resourceCompanyName] = parties.map(({ name }) => name)
  const isMoney = Boolean(news.goodsAmount || news.performanceAmount)
  // Only who has the orders can answer what waits for him there.
  const menus = news.jumpType === 'ORDER_DETAIL' || news.appJumpUrl?.startsWith(ORDER_PAGES) ? ['我的订单'] : trade
  const concerned = members.filter((one) => (isMoney ? standsFor(one, parties[side]) : actsFor(one, order, side)) && hasMenu(one, menus, [centreOf(side)]) && mayFollow(one, news))
  for (const member of concerned.filter((one) => partyOf(one).contact !== by)) {
    sendTo(member.userId, { orderId, orderCode, orderType, companyName, resourceCompanyName, ...news })
  }
}

const WHO = ['买家', '卖家'] as const

/** The log remembers what was done, and the other side reads the news, which begins with "买家" or "卖家". */
export function report({ order, side, by }: Act, done: string, result: string, news: string, concern: Partial<News> = {}): void {
  note(order, by, done, result)
  tell(order, otherSide(side), { jumpType: 'ORDER_ALL', ...concern, msgType: WHO[side] + news })
  tellAlly({ order, side, by }, done)
}

/** Leads the other side to the page where it decides on what has just been sent. */
export const toDecide = ({ order, side }: Act, page: string): Partial<News> => ({
  jumpType: 'NEW',
  appJumpUrl: `${ORDER_PAGES}${page}?id=${order.orderId}&orderUserType=${otherSide(side)}&orderStatus=${order.orderStatus}`,
})

/** Who supplies through a company and that company act together. */
export function tellAlly({ order, side, by }: Act, done: string): void {
  if (order.supplier && side === SELLER) tell(order, side, { jumpType: 'ORDER_ALL_SELLER', msgType: `${by}已办理${done}` }, by)
}

const priceOf = ({ weight, price, amount }: OrderTerms['lines'][number], dishType?: 0 | 1) =>
  dishType ? { price: weight ? bigDivide(price, weight, 2) : 0, amount: price } : { price, amount: amount ?? bigMultipy(weight, price, 2) }

/** Nothing more can be done with it. */
export const hasEnded = ({ orderStatus }: Pick<Order, 'orderStatus'>): boolean => isAmong(orderStatus, ORDER.done, ORDER.broken, ORDER.withdrawn, ORDER.void)

/** The log and the other side's message say why. */
export function reportAnswer(act: Act, done: string, isAgreed: boolean, reason: string, news: string, concern: Partial<News>): void {
  report(act, done, isAgreed ? '通过' : `驳回：${reason}`, news, { ...concern, ...(!isAgreed && reasonFor(reason)) })
}

/** Neither side has done it alone. */
export const tellBoth = (order: Order, news: string): void => SIDES.forEach((side) => tell(order, side, { jumpType: 'ORDER_ALL', msgType: WHO[otherSide(side)] + news }))

/** Makes an order, wherever it comes from. The side that did not begin it may still have to agree. */
export function placeOrder({ lines, ...terms }: OrderTerms, side: OrderUserType, files: AttachmentRecord[] = []): Order {
  const orderId = nextId()
  const order: Order = {
    businessProcessType: 0,
    invoiceType: 0,
    auctionSession: null,
    dishType: 0,
    supplier: null,
    ...terms,
    orderId,
    orderCode: documentNo('DD', orderId),
    createTime: now(),
    lines: lines.map((line) => ({ ...line, ...priceOf(line, terms.dishType), id: nextId() })),
    lockStatus: 0,
    contract: null,
    breach: null,
    payments: [],
    bills: [],
    receipts: [],
    settlements: [],
    invoices: [],
    qualityChecks: [],
    files: files.length ? [files] : [],
    log: [],
  }
  orders.unshift(order)
  const waits = order.orderStatus === ORDER.toSeller || order.orderStatus === ORDER.toBuyer
  report(actFor(order, side), '提交订单', '操作成功', waits ? '已提交订单待我确认' : '已新建订单', waits ? { jumpType: 'ORDER_DETAIL' } : {})
  return order
}

export const isSupplierOf = ({ supplier }: Order, member: Member): boolean => supplier?.userId === member.userId

const actsFor = (member: Member, order: Order, side: OrderUserType): boolean => standsFor(member, order.parties[side]) || (side === SELLER && isSupplierOf(order, member))

export function ordersOf(member: Member, side: OrderUserType): Order[] {
  demandCentre(member, centreOf(side))
  return orders.filter((order) => actsFor(member, order, side))
}

/** Refuses a member who stands on neither side, or has no menu for his. */
export function actOn(isMeant: (order: Order) => boolean, member: Member): Act {
  const order = orders.find(isMeant)
  const side = ([BUYER, SELLER] as const).find((side) => order && actsFor(member, order, side))
  if (!order || side === undefined) throw new Refusal('该订单不存在')
  demandCentre(member, centreOf(side))
  return { order, side, by: partyOf(member).contact }
}

export const actOnId = (orderId: number | string, member: Member): Act => actOn((order) => order.orderId === Number(orderId), member)
