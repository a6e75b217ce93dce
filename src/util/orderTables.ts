import { optionList, type OptionItem } from './lookup'

const SELLER = 1

/** What an order page calls a thing: one word for both sides, or the seller's and the buyer's. */
type Wording = string | [seller: string, buyer: string]

const wordFor = (side: number | undefined, wording: Wording) =>
  typeof wording === 'string' ? wording : wording[side === SELLER ? 0 : 1]

const orderTabs: [Wording, statuses: number[]][] = [
  ['全部', [1, 2, 32, 33, 34, 3, 4, 5, 8, 6, 7, 10, 41, 42, 19, 31]],
  ['待确认', [1, 2]],
  ['待签署', [32, 33, 34]],
  [['待发货', '待签收'], [3, 7, 31]],
  ['待结算', [4, 41, 42]],
  [['待开票', '待收票'], [5, 8]],
  ['交易成功', [10]],
  ['已作废', [19, 99, 98]],
]

const BUYER_RECEIPT = 31

const orderStatuses: [status: number, Wording][] = [
  [1, '待卖家确认'],
  [2, '待买家确认'],
  [32, '待签署'],
  [33, '签署中'],
  [34, '合同待确认'],
  [3, ['待发货', '待签收']],
  [4, '待结算'],
  [41, '结算待确认'],
  [42, '结算变更待确认'],
  [5, ['待开票', '待收票']],
  [8, ['待收款', '待付款']],
  [6, '待验票'],
  [7, '违约处理中'],
  [10, '交易成功'],
  [99, '已作废'],
  [19, '已违约'],
  [98, '已撤销'],
  [BUYER_RECEIPT, ['待买家签收', '待签收']],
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
export function getStatusList(side = 0, tabName = '', withBuyerReceipt = false): Required<OptionItem<number>>[] {
  const chips = (reader: number) =>
    orderStatuses.map(([value, wording]) => ({ label: wordFor(reader, wording), value, checked: true }))

  if (!tabName || tabName === '全部') {
    return chips(side)
      .filter(({ value }) => value !== BUYER_RECEIPT || side === SELLER || withBuyerReceipt)
      .map((chip) => ({ ...chip, checked: ![99, 98].includes(chip.value) }))
  }

  const [, statuses = []] = orderTabs.find(([wording]) => [wording].flat().includes(tabName)) ?? []
  // A tab with a single status has nothing to choose from.
  if (statuses.length < 2) return []
  // In this tab the buyer's words for 3 and 31 would be the same.
  const reader = statuses.includes(BUYER_RECEIPT) ? SELLER : side
  return chips(reader).filter(({ value }) => statuses.includes(value))
}

export const getDetailTabList = (side = 0) =>
  detailTabs.map((wording) => ({ name: wordFor(side ? SELLER : 0, wording) }))

/** The statuses of a pick-up bill. */
export const getPickUpStatusList = (side = 0) =>
  side === 0
    ? optionList(['待签收', 0], ['部分签收', 1], ['已签收', 2], ['已作废', 3])
    : optionList(['待提货', 0], ['部分提货', 1], ['提货完成', 2], ['已作废', 3])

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

export const invoiceStatusOption = chipList(
  ['已开票', 0],
  ['已红冲', 1],
  ['待审核', 2],
  ['待验票', 3],
  ['审核中', 4],
)

export const vehicleColours = optionList(['蓝色', '1'], ['黄色', '2'], ['黄绿色', '3'])
