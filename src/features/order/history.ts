// What happened to an order: its vehicles, the changes of its settlements, who did what.
import type { OperationLogEntry, OrderChangeItem, OrderChangeRecord, OrderVehicleRecord } from '@/commands/orderRecords'
import { fact, timeFact, timeText, weighed, yuan, type Fact } from '@/util/facts'
import { REVIEW } from '@/util/statuses'

/**
 * A start or end time for which timeText gives nothing shows as a dash, so both rows stay in place
 * for a vehicle without them.
 */
export const orderVehicleFacts = (vehicle: OrderVehicleRecord): Fact[] => [
  fact('订单编号：', vehicle.orderCode),
  fact('提货单号：', vehicle.deliveryNo),
  fact('车牌号：', vehicle.vehicleNo, { strong: true }),
  fact('始发地：', vehicle.startAddress),
  fact('目的地：', vehicle.endAddress),
  fact('起始运输时间：', timeText(vehicle.startTime) || '-'),
  fact('送达时间：', timeText(vehicle.endTime) || '-'),
]

/**
 * Open is tested first and rejected second. Whatever else comes is shown as 变更成功, so a further
 * status in REVIEW would read as accepted until it gets its own branch here.
 */
export function changeMark({ status }: OrderChangeRecord): { text: string; tone: 'warn' | 'danger' | 'good' } {
  if (status === REVIEW.open) return { text: '变更待确认', tone: 'warn' }
  return status === REVIEW.rejected ? { text: '变更驳回', tone: 'danger' } : { text: '变更成功', tone: 'good' }
}

type Goods = Pick<
  OrderChangeItem,
  'breed' | 'spec' | 'baseCinderRetention' | 'unqualifiedMaterialType' | 'weight' | 'weightUnit' | 'price' | 'amount' | 'deliveryCity'
>

/**
 * Both halves of a change go through this one builder, because changeFacts compares them by
 * position: a row added for one half only would shift the others. The option in `lesser` reaches
 * the 不合格料型 row alone.
 */
const changedGoods = (goods: Goods, lesser?: Pick<Fact, 'blank'>): Fact[] => [
  fact('品名：', goods.breed),
  fact('交货地：', goods.deliveryCity),
  fact('规格：', goods.spec),
  fact('基础扣渣：', goods.baseCinderRetention),
  fact('不合格料型：', goods.unqualifiedMaterialType, lesser),
  fact('结算重量：', weighed(goods.weight, goods.weightUnit)),
  fact('结算单价：', yuan(goods.price)),
  fact('结算金额：', yuan(goods.amount), { strong: true }),
]

/** The goods before the change, and after it. */
export function changeFacts(settlementNo: string, item: OrderChangeItem): { label: '变更前' | '变更后'; facts: Fact[] }[] {
  const before = changedGoods(item, { blank: true })
  // The new values lie in the Change fields of the same item and are renamed here so that
  // changedGoods can read them. No new delivery city is read, so the old one is passed again and
  // its row compares as unchanged.
  const after = changedGoods({
    deliveryCity: item.deliveryCity,
    breed: item.breedChange,
    spec: item.specChange,
    baseCinderRetention: item.baseCinderRetentionChange,
    unqualifiedMaterialType: item.unqualifiedMaterialTypeChange,
    weight: item.weightChange,
    weightUnit: item.weightUnitChange,
    price: item.priceChange,
    amount: item.amountChange,
  })
  // The shown texts are compared, not the raw values, so two values that format alike are not
  // marked. The settlement number is put in front only afterwards; added earlier, it would set row
  // 1 against row 0 and mark the wrong ones.
  const marked = after.map((one, at) => ({ ...one, changed: one.text !== before[at]?.text }))
  return [
    { label: '变更前', facts: before },
    { label: '变更后', facts: [fact('结算编号：', settlementNo), ...marked] },
  ]
}

export const operationFacts = (entry: OperationLogEntry): Fact[] => [
  fact('操作人：', entry.userName),
  timeFact('操作时间：', entry.lastAccess),
  fact('操作类型：', entry.businessName),
  fact('操作结果：', entry.result),
]
