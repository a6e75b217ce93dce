import { optionList, type OptionItem } from './lookup'
import { BILL, BUYER, ORDER, SELLER, type OrderStatus } from './statuses'

/** What an order page calls a thing: one word for both sides, or the seller's and the buyer's. */
type Wording = string | [seller: string, buyer: string]

const wordFor = (side: number | undefined, wording: Wording) => (typeof wording === 'string' ? wording : wording[side === SELLER ? 0 : 1])

const orderStatuses: [status: OrderStatus, Wording][] = [
  [ORDER.toSeller, '待卖家确认'],
  [ORDER.toBuyer, '待买家确认'],
  [ORDER.unsigned, '待签署'],
  [ORDER.signing, '签署中'],
  [ORDER.contractSent, '合同待确认'],
  [ORDER.unshipped, ['待发货', '待签收']],
  [ORDER.unsettled, '待结算'],
  [ORDER.settlementSent, '结算待确认'],
  [ORDER.settlementChanged, '结算变更待确认'],
  [ORDER.uninvoiced, ['待开票', '待收票']],
  [ORDER.unpaid, ['待收款', '待付款']],
  [ORDER.invoicesSent, '待验票'],
  [ORDER.inBreach, '违约处理中'],
  [ORDER.done, '交易成功'],
  [ORDER.void, '已作废'],
  [ORDER.broken, '已违约'],
  [ORDER.withdrawn, '已撤销'],
  [ORDER.shipped, ['待买家签收', '待签收']],
]

const cameToNothing = (status: OrderStatus) => status === ORDER.void || status === ORDER.withdrawn

const orderTabs: [Wording, statuses: OrderStatus[]][] = [
  ['全部', orderStatuses.flatMap(([status]) => (cameToNothing(status) ? [] : status))],
  ['待确认', [ORDER.toSeller, ORDER.toBuyer]],
  ['待签署', [ORDER.unsigned, ORDER.signing, ORDER.contractSent]],
  [
    ['待发货', '待签收'],
    [ORDER.unshipped, ORDER.inBreach, ORDER.shipped],
  ],
  ['待结算', [ORDER.unsettled, ORDER.settlementSent, ORDER.settlementChanged]],
  [
    ['待开票', '待收票'],
    [ORDER.uninvoiced, ORDER.unpaid],
  ],
  ['交易成功', [ORDER.done]],
  ['已作废', [ORDER.broken, ORDER.void, ORDER.withdrawn]],
]

const detailTabs: Wording[] = [
  '基本信息',
  ['发货信息', '签收信息'],
  ['收款信息', '付款信息'],
  '结算信息',
  '发票信息',
  '附件信息',
  '物流信息',
  '变更记录',
  '操作日志',
]

export const getTabList = (side?: number) =>
  orderTabs.map(([wording, statuses]) => ({ name: wordFor(side, wording), value: [...statuses] }))

/** The order's statuses as chips: all of them, or those of one tab of the order list. */
export function getStatusList(side = BUYER, tabName = '', withBuyerReceipt = false): Required<OptionItem<OrderStatus>>[] {
  const chips = (reader: number) => orderStatuses.map(([value, wording]) => ({ label: wordFor(reader, wording), value, checked: true }))

  if (!tabName || tabName === '全部') {
    return chips(side)
      .filter(({ value }) => value !== ORDER.shipped || side === SELLER || withBuyerReceipt)
      .map((chip) => ({ ...chip, checked: !cameToNothing(chip.value) }))
  }

  const [, statuses = []] = orderTabs.find(([wording]) => [wording].flat().includes(tabName)) ?? []
  // A tab with a single status has nothing to choose from.
  if (statuses.length < 2) return []
  // In this tab the buyer's words for what is to be shipped and what is on its way would be the same.
  const reader = statuses.includes(ORDER.shipped) ? SELLER : side
  return chips(reader).filter(({ value }) => statuses.includes(value))
}

export const getDetailTabList = (side = BUYER) => detailTabs.map((wording) => ({ name: wordFor(side ? SELLER : BUYER, wording) }))

/** The statuses of a pick-up bill. */
export const getPickUpStatusList = (side = BUYER) =>
  side === BUYER
    ? optionList(['待签收', BILL.open], ['部分签收', BILL.partlySigned], ['已签收', BILL.signed], ['已作废', BILL.void])
    : optionList(['待提货', BILL.open], ['部分提货', BILL.partlySigned], ['提货完成', BILL.signed], ['已作废', BILL.void])

const chipList = <Value extends number>(...rows: [label: string, value: Value][]) =>
  rows.map(([label, value]) => ({ label, value, checked: false }))

/** Where an order came from. */
export const sourceEnum = {
  hangOut: 0,
  askToBuy: 1,
  buyerCreate: 2,
  sellerCreate: 3,
  bookingDelivery: 4,
  logisticsDemand: 10,
  auctionOrder: 5,
  buyerAuctionOrder: 6,
} as const

export const isEnteredByHand = ({ orderType }: { orderType: number }): boolean =>
  orderType === sourceEnum.buyerCreate || orderType === sourceEnum.sellerCreate

/** Sold as a whole, at one price. */
export const isLot = ({ dishType }: { dishType?: number | null }): boolean => dishType === 1

/** Goods that turned out to be of a lesser kind than agreed. */
export const isLesser = ({ type }: { type?: number | null }): boolean => type === 1

export const sourceList = chipList<(typeof sourceEnum)[keyof typeof sourceEnum]>(
  ['挂牌交易', 0],
  ['求购交易', 1],
  ['买家自建', 2],
  ['卖家自建', 3],
  ['预约送货', 4],
  ['物流需求', 10],
  ['竞卖订单', 5],
  ['竞买订单', 6],
)

export const invoiceStatusOption = chipList(['已开票', 0], ['已红冲', 1], ['待审核', 2], ['待验票', 3], ['审核中', 4])

export const vehicleColours = optionList(['蓝色', '1'], ['黄色', '2'], ['黄绿色', '3'])
