// The codes of transport, in the words of either side.
import { optionList, type OptionItem } from '@/util/lookup'

/** As addresses name the reader: 1 the shipper, 2 the carrier. */
export type FreightSide = 1 | 2

export const LOGISTICS_DEMAND_STATUS_OPTIONS = optionList(
  ['待发布', 0],
  ['待报价', 1],
  ['报价待确认', 2],
  ['已报价', 3],
  ['已失效', 99],
)

export const LOGISTICS_BUSINESS_TYPE_OPTIONS = optionList(['撮合物流', 0], ['渠岚物流', 1])

/** Which weighbridge gives the weight that is paid for. */
export const SETTLE_TYPE_OPTIONS = optionList(
  ['以发货磅单', 0],
  ['以收货磅单', 1],
  ['发货磅单、以收货磅单最小值', 2],
  ['以收货磅单（含扣渣）', 3],
)

/** Where a waybill comes from. */
export const BILL_CREATE_TYPE_OPTIONS = optionList(['撮合运单', '0'], ['自建运单', '1'])

export const billTypeText = (isBillCreate: string): string => (isBillCreate === '1' ? '自建运单' : '撮合运单')

type Tone = 'brand' | 'good' | 'warn' | 'danger' | 'plain'

/** The shipper never sees a quote as a waybill before he has accepted it. */
const statuses: [code: number, carrier: string, shipper: string | null, tone?: Tone][] = [
  [1, '报价待确认', null],
  [51, '待签署', '待签署'],
  [52, '签署中', '签署中'],
  [53, '待派车', '待派车'],
  [54, '派车待确认', '派车待确认'],
  [11, '违约执行中', '违约执行中', 'danger'],
  [56, '回单待上传', '回单待上传'],
  [57, '回单待确认', '回单待确认'],
  [55, '派车变更中', '派车变更中'],
  [3, '待结算', '待结算'],
  [4, '结算待确认', '结算待确认'],
  [6, '结算变更待确认', '结算变更待确认'],
  [12, '待收款', '待付款'],
  [5, '待开票', '待收票'],
  [10, '交易成功', '交易成功', 'good'],
  [19, '已违约', '已违约', 'danger'],
  [99, '已作废', '已作废', 'plain'],
  [97, '已撤销', null, 'plain'],
  [9, '已驳回', null, 'danger'],
  [21, '创建待确认', '创建待确认'],
]

/** The shipper's own waybills begin his list. */
const shipperStatuses = [...statuses.slice(-1), ...statuses.slice(0, -1)]

/** The one table of quotes and waybills, as each side words it. */
export const WAYBILL_STATUS_OPTIONS: Record<FreightSide, OptionItem<number>[]> = {
  1: shipperStatuses.flatMap(([value, , label]) => (label ? [{ value, label }] : [])),
  2: statuses.map(([value, label]) => ({ value, label })),
}

/** How a transport stands that waits for the other side, or for nobody. */
export const statusTone = (status: number | null): Tone => statuses.find(([code]) => code === status)?.[3] ?? 'brand'
