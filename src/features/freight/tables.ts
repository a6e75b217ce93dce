// The codes of transport, in the words of either side.
import type { Tone } from '@/util/facts'
import { optionList, type OptionItem } from '@/util/lookup'
import { CARRIER, DEMAND, SHIPPER, TRANSPORT, type FreightSide, type TransportStatus } from '@/util/statuses'

export const LOGISTICS_DEMAND_STATUS_OPTIONS = optionList(
  ['待发布', DEMAND.draft],
  ['待报价', DEMAND.published],
  ['报价待确认', DEMAND.quoted],
  ['已报价', DEMAND.taken],
  ['已失效', DEMAND.expired],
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

/** The shipper never sees a quote as a waybill before he has accepted it. */
const statuses: [code: TransportStatus, carrier: string, shipper: string | null, tone?: Tone][] = [
  [TRANSPORT.quoted, '报价待确认', null],
  [TRANSPORT.unsigned, '待签署', '待签署'],
  [TRANSPORT.signing, '签署中', '签署中'],
  [TRANSPORT.noTrucks, '待派车', '待派车'],
  [TRANSPORT.trucksNamed, '派车待确认', '派车待确认'],
  [TRANSPORT.inBreach, '违约执行中', '违约执行中', 'danger'],
  [TRANSPORT.underWay, '回单待上传', '回单待上传'],
  [TRANSPORT.receiptSent, '回单待确认', '回单待确认'],
  [TRANSPORT.trucksChanged, '派车变更中', '派车变更中'],
  [TRANSPORT.unsettled, '待结算', '待结算'],
  [TRANSPORT.settlementSent, '结算待确认', '结算待确认'],
  [TRANSPORT.settlementChanged, '结算变更待确认', '结算变更待确认'],
  [TRANSPORT.unpaid, '待收款', '待付款'],
  [TRANSPORT.uninvoiced, '待开票', '待收票'],
  [TRANSPORT.done, '交易成功', '交易成功', 'good'],
  [TRANSPORT.broken, '已违约', '已违约', 'danger'],
  [TRANSPORT.void, '已作废', '已作废', 'plain'],
  [TRANSPORT.withdrawn, '已撤销', null, 'plain'],
  [TRANSPORT.rejected, '已驳回', null, 'danger'],
  [TRANSPORT.written, '创建待确认', '创建待确认'],
]

/** The shipper's own waybills begin his list. */
const shipperStatuses = [...statuses.slice(-1), ...statuses.slice(0, -1)]

/** The one table of quotes and waybills, as each side words it. */
export const WAYBILL_STATUS_OPTIONS: Record<FreightSide, OptionItem<TransportStatus>[]> = {
  [SHIPPER]: shipperStatuses.flatMap(([value, , label]) => (label ? [{ value, label }] : [])),
  [CARRIER]: statuses.map(([value, label]) => ({ value, label })),
}

/** How a transport stands that waits for the other side, or for nobody. */
export const transportTone = (status: TransportStatus | null): Tone => statuses.find(([code]) => code === status)?.[3] ?? 'brand'
