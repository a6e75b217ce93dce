// An order's form, as each side reads it.
import type { OrderAO, OrderItem, OrderUserType } from '@/commands/orderRecords'
import type { AttachmentRecord } from '@/commands/records'
import type { PageTarget } from '@/shell/stack'
import { rateText } from '@/features/trade/rates'
import { deliveryTypeText } from '@/features/trade/resource'
import { codeFact, counted, fact, timeText, weighedOrDash, yuan, type Fact, type Tone } from '@/util/facts'
import { secondText, timestampToString } from '@/util/dates'
import { getLabelName } from '@/util/lookup'
import { showWeight } from '@/util/numbers'
import { getStatusList, sourceEnum, sourceList } from '@/util/orderTables'
import { ORDER, SELLER, type OrderStatus } from '@/util/statuses'

/**
 * The company across the table, with the label under which the reader sees it.
 */
interface Counterparty {
  label: string
  name: string
  phone: string
  file: AttachmentRecord | null
}

/**
 * On an order `companyName` and `mobile` are the buyer's, the `resource` fields the seller's. So
 * the seller is shown the former and the buyer the latter; mixing them up would show a side its
 * own data.
 */
export const counterparty = (order: OrderAO, side: OrderUserType): Counterparty =>
  side === SELLER
    ? { label: '买家名称：', name: order.companyName, phone: order.mobile, file: order.buyerCompanySysAttachment }
    : { label: '卖家名称：', name: order.resourceCompanyName, phone: order.resourceMobile, file: order.sellerCompanySysAttachment }

/** The other side by its name, on whatever belongs to an order; `none` stands where that is missing. */
export const partnerFact = (
  deal: { companyName: string | null; resourceCompanyName: string | null } | undefined,
  side: OrderUserType,
  none = '',
): Fact => (side === SELLER ? fact('买家名称：', deal?.companyName || none) : fact('卖家名称：', deal?.resourceCompanyName || none))

/** What was agreed to be taken off, or not to come at all. */
export const deductions = (goods: Pick<OrderItem, 'baseCinderRetention' | 'unqualifiedMaterialType'>): Fact[] => [
  fact('基础扣渣：', goods.baseCinderRetention),
  fact('不合格料型：', goods.unqualifiedMaterialType),
]

/**
 * The side picks the table of labels, so one status can read differently for buyer and seller.
 */
export const statusText = (status: number, side: OrderUserType): string => getLabelName(status, getStatusList(side, '', true))

/**
 * What is named neither here nor below counts as under way and gets `brand`, so a new status needs
 * a line only if it should look different.
 */
export function statusTone(status: OrderStatus): Tone {
  if (status === ORDER.done) return 'good'
  if (status === ORDER.inBreach || status === ORDER.broken) return 'danger'
  return status === ORDER.withdrawn || status === ORDER.void ? 'plain' : 'brand'
}

/** Of an order, and of all that belongs to one. */
export const sourceFact = (record: { orderType: number } | undefined): Fact => codeFact('单据来源：', record?.orderType, sourceList)

/**
 * Seen from one side: the phone number is the other side's and the status is worded for the
 * reader, while the rest is the same for both.
 */
export const orderFacts = (order: OrderAO, side: OrderUserType): Fact[] => [
  fact('订单编号：', order.orderCode),
  fact('创建时间：', timeText(order.createTime), { copy: timeText(order.createTime) || '-', blank: true }),
  sourceFact(order),
  fact('联系方式：', counterparty(order, side).phone, { phone: true }),
  fact('状态：', statusText(order.orderStatus, side), { tone: statusTone(order.orderStatus) }),
  fact('交货方式：', deliveryTypeText(order.deliveryType)),
  fact('税率：', rateText(order.taxRate)),
  fact('备注：', order.remark),
]

/**
 * Totals of the whole order; those of a single item are in `goodsFacts`.
 */
export const orderTotals = ({ weight, sumAmt }: OrderAO): Fact[] => [
  fact('订单总重量：', showWeight(weight)),
  fact('订单总金额：', yuan(sumAmt)),
]

/**
 * What is shown and what is copied are formatted by different functions from the same time.
 */
const deadline = (label: string, time: number | null): Fact => fact(label, timestampToString(time), { copy: secondText(time) })

const place = (label: string, name: string | null): Fact => fact(label, name, { copy: '' })

/**
 * The side only changes the wording of price and amount: the seller reads 销售单价, the buyer 采购单价.
 * Both material yards and both towns are listed for either side. A price of 0 or null becomes a
 * dash, whereas the amount goes through `yuan` as it is.
 */
export function goodsFacts(item: OrderItem, side: OrderUserType): Fact[] {
  const deal = side === SELLER ? '销售' : '采购'
  return [
    fact('品名：', item.breed),
    fact('规格：', item.spec),
    ...deductions(item),
    deadline('交货截止日：', item.deliveryEndTime),
    deadline('验货截止日：', item.transportEndTime),
    place('卖家料场：', item.sellerMaterialName),
    place('发货地：', item.deliveryCity),
    place('买家料场：', item.buyerMaterialName),
    place('收货地：', item.transportCity),
    fact('数量：', counted(item.num, item.numUnit)),
    fact('重量：', weighedOrDash(item.weight, item.weightUnit)),
    fact(`${deal}单价：`, item.price ? yuan(item.price) : '-'),
    fact(`${deal}金额：`, yuan(item.amount), { strong: true }),
  ]
}

/** All that an answer to the other side goes by, its contract too. */
export const orderCards = (order: OrderAO, side: OrderUserType): Fact[][] => [
  [fact(counterparty(order, side).label, counterparty(order, side).name), ...orderFacts(order, side), ...orderTotals(order)],
  ...order.orderItemAOList.map((item) => goodsFacts(item, side)),
  [fact('合同信息：', '', { files: order.contractAttachmentList })],
]

/** The auction that the order came from, as the side finds it: its own, or what it won there. */
export function auctionPage({ orderType, auctionSessionId: id, auctionSessionCode }: OrderAO, side: OrderUserType): PageTarget | null {
  // For the side that won: a list opened at its third tab, with the session code to find the
  // auction by.
  const won = { auctionSessionCode, tab: 'third' }
  // The seller held this auction, so he gets its detail by the id and the buyer his list of won
  // ones.
  if (orderType === sourceEnum.auctionOrder) {
    return side === SELLER ? ['pages/sellerCenter/auctionManage/auctionDetail', { id }] : ['pages/buyerCenter/auctionManage/index', won]
  }
  // Here the roles are swapped: the buyer held the auction, so the detail is his and the list of
  // won ones the seller's.
  if (orderType === sourceEnum.buyerAuctionOrder) {
    return side === SELLER ? ['pages/sellerCenter/biddingManage/index', won] : ['pages/buyerCenter/biddingManage/auctionDetail', { id }]
  }
  // An order from any other source has no auction to open, and the caller must be ready for null.
  return null
}
