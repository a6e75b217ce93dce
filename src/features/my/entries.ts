// What the personal tab can offer, in the order in which it stands there.
import type { OrderCounters } from '@/commands/orderRecords'
import type { PageTarget } from '@/shell/stack'
import { BUYER, SELLER } from '@/util/statuses'

export interface MyEntry {
  title: string
  /** A file of `src/icons/menu`. */
  icon: string
  /**
   * The path of the page, followed by its parameters where it takes some.
   */
  page: PageTarget
  /**
   * Stays undefined where the entry counts nothing or the numbers have not come yet.
   */
  count?: number
}

/**
 * As the tables hold it. `auth` and `counter` only serve to choose and number the entry, and are
 * removed before it reaches a card.
 */
export interface MenuEntry extends MyEntry {
  /** The certification above which the entry shows. */
  auth: 0 | 1
  counter?: keyof OrderCounters
}

/** A state of records. Its place in the table, from 1, is its tab on the page that lists them. */
export type State = readonly [title: string, icon: string, counter?: keyof OrderCounters]

/**
 * The order carries meaning twice. A row's place is its tab, and `orderCards` cuts after the fifth
 * row, taking what follows as ended. A row put in before that would shift every later tab and push
 * 待收票 among the ended states.
 */
export const buyerOrders: readonly State[] = [
  ['待确认', 'confirm', 'waitNum'],
  ['待签署', 'sign', 'unsignedNum'],
  ['待收货', 'receive', 'exeNum'],
  ['待结算', 'settle', 'settleNum'],
  ['待收票', 'invoice-in', 'waitInvoice'],
  ['交易完成', 'done', 'completeNum'],
  ['交易失败', 'failed', 'failNum'],
]

/**
 * Reads the same counters as the buyer's table, row by row. `exeNum` is goods to receive there and
 * goods to ship here.
 */
export const sellerOrders: readonly State[] = [
  ['待确认', 'confirm', 'waitNum'],
  ['待签署', 'sign', 'unsignedNum'],
  ['待发货', 'ship', 'exeNum'],
  ['待结算', 'settle', 'settleNum'],
  ['待开票', 'invoice-out', 'waitInvoice'],
  ['交易完成', 'done', 'completeNum'],
  ['交易失败', 'failed', 'failNum'],
]

/**
 * These states name no counter, so their entries show no number. 已失效, the fifth, opens tab 5.
 */
export const demandStates: readonly State[] = [
  ['待发布', 'publish'],
  ['待报价', 'quote'],
  ['报价待确认', 'quote-confirm'],
  ['已报价', 'quoted'],
  ['已失效', 'expired'],
]

/**
 * All eight states stay in one row of entries, the finished ones too, unlike those of the orders.
 * 交易失败 opens tab 8.
 */
export const waybillStates: readonly State[] = [
  ['创建待确认', 'confirm'],
  ['待签署', 'sign'],
  ['待派车', 'dispatch'],
  ['执行中', 'running'],
  ['待结算', 'settle'],
  ['待收票', 'invoice-in'],
  ['交易成功', 'done'],
  ['交易失败', 'failed'],
]

/**
 * Differs from the waybill states only in the sixth row: who quotes has to issue the invoice, who
 * ships awaits it.
 */
export const quoteStates: readonly State[] = [
  ['待确认', 'confirm'],
  ['待签署', 'sign'],
  ['待派车', 'dispatch'],
  ['执行中', 'running'],
  ['待结算', 'settle'],
  ['待开票', 'invoice-out'],
  ['交易成功', 'done'],
  ['交易失败', 'failed'],
]

/**
 * One object serves several entries, so changing it in place would change them all.
 */
const asBuyer = { orderUserType: BUYER } as const
const asSeller = { orderUserType: SELLER } as const

/**
 * Each title doubles as the name of the right in the buyer's model. Only the cart is open to a
 * certified person; the entries with `auth` 1 take status 3, that of a certified company.
 */
export const buyerMenus: readonly MenuEntry[] = [
  { title: '我的购物车', icon: 'cart', page: ['pages/market/Cart'], auth: 0 },
  { title: '我的求购', icon: 'demand', page: ['pages/buyerCenter/publishPurchase/index'], auth: 1 },
  { title: '我的提货申请', icon: 'pickup', page: ['pages/buyerCenter/pickUpManage/index', asBuyer], auth: 1, counter: 'waitDeliveryNum' },
  { title: '我的签收', icon: 'signed', page: ['pages/buyerCenter/signManage/index', asBuyer], auth: 1 },
  { title: '我的结算单', icon: 'settlement', page: ['pages/buyerCenter/settlementMange/index', asBuyer], auth: 1 },
  { title: '我的发票', icon: 'invoice', page: ['pages/buyerCenter/invoiceManage/index'], auth: 1 },
  { title: '我的竞价', icon: 'bidding', page: ['pages/buyerCenter/auctionManage/index'], auth: 1 },
  { title: '我的竞买', icon: 'auction-buy', page: ['pages/buyerCenter/biddingManage/index'], auth: 1 },
]

/**
 * The other way round than for the buyer: only 我的资源 asks for a company. 我的发票 and 我的竞价 also stand
 * among the buyer's menus, but lead to other pages and are looked up in the seller's rights.
 */
export const sellerMenus: readonly MenuEntry[] = [
  { title: '我的资源', icon: 'resource', page: ['pages/sellerCenter/publishResource/index'], auth: 1 },
  { title: '我的发货', icon: 'running', page: ['pages/sellerCenter/deliverManage/index', asSeller], auth: 0 },
  { title: '我的提货', icon: 'pickup', page: ['pages/sellerCenter/pickUpManage/index', asSeller], auth: 0 },
  { title: '我的结算', icon: 'settlement', page: ['pages/sellerCenter/settlementMange/index', asSeller], auth: 0 },
  { title: '我的发票', icon: 'invoice', page: ['pages/sellerCenter/invoiceManage/index'], auth: 0 },
  { title: '我的竞卖', icon: 'auction-sell', page: ['pages/sellerCenter/auctionManage/index'], auth: 0 },
  { title: '我的竞价', icon: 'bidding', page: ['pages/sellerCenter/biddingManage/index'], auth: 0 },
]

/**
 * Checked entry by entry for the shipper, hence with `auth`.
 */
export const waybillMenus: readonly MenuEntry[] = [
  { title: '运单发票', icon: 'invoice', page: ['pages/myLogistics/logisticsInvoiceIndex'], auth: 0 },
]

/**
 * Leads to the same page as the shipper's 运单发票, but has no `auth`: the carrier's card is let
 * through as a whole by the right of this name.
 */
export const quotationMenus: readonly MyEntry[] = [
  { title: '物流发票列表', icon: 'invoice', page: ['pages/myLogistics/logisticsInvoiceIndex'] },
]

/**
 * Stands before the monitoring menus until the company's `openSuiTan` is 2.
 */
export const monitorIntroduction: MyEntry = { title: '服务介绍与开通', icon: 'monitor', page: ['pages/onLineMonitor/index'] }

/**
 * The right 在途监控 covers both. 我的订单 here is the monitoring page, not the list of orders that the
 * card of the same title opens.
 */
export const monitorMenus: readonly MyEntry[] = [
  { title: '我的订单', icon: 'orders', page: ['pages/onLineMonitor/myOrder'] },
  { title: '我的订阅', icon: 'subscription', page: ['pages/onLineMonitor/mySubscriptions'] },
]
