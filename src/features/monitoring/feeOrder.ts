// A fee order as its list shows it, and what it paid for.
import type { MonitorFeeOrder } from '@/commands/monitoringRecords'
import type { PageTarget } from '@/shell/stack'
import { fact, plainYuan, timeFact } from '@/util/facts'

const invoiceMarks = { 0: ['未开票', 'warn'], 1: ['开票中', 'brand'] } as const

export function feeOrderCard(order: MonitorFeeOrder) {
  const [status, tone] = invoiceMarks[order.invoiceStatus as 0 | 1] ?? (['已开票', 'good'] as const)
  return {
    label: '车牌号：',
    title: order.vehicleNo,
    status,
    tone,
    facts: [
      fact('订单号：', order.subOrderCode),
      fact('关联运单：', order.buzCode || '-'),
      fact('服务类型：', order.subType === 0 ? '包车订阅' : '按单计价'),
      fact('金额：', plainYuan(order.subAmt), { strong: true }),
      timeFact('下单时间：', order.createTime),
    ],
  }
}

/** Each side reads its own side of the waybill; where there is none, there is nothing to open. */
export function pageOfOrder(order: MonitorFeeOrder, isCarrier: boolean): PageTarget | undefined {
  if (order.subType === 0) return ['pages/onLineMonitor/mySubscriptions', {}]
  const side = isCarrier ? ({ id: order.buzSecondId, type: 2 } as const) : ({ id: order.buzId, type: 1 } as const)
  return side.id ? ['pages/waybill/detail', { ...side, quoteCode: order.buzSecondCode }] : undefined
}
