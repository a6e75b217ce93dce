// Settled goods, and the taxes that a company withholds when it invoices in a natural person's place.
import { deductions } from './basics'
import { forfeitFacts } from './deliveries'
import type { OrderSettlementDetail, SettlementItem, SettlementSheet, WithheldTaxes } from '@/commands/orderRecords'
import { pageKey } from '@/shell/stack'
import { fact, weighed, weighedOrDash, yuan, type Fact } from '@/util/facts'
import { showWeight } from '@/util/numbers'
import { SETTLEMENT } from '@/util/statuses'

/** Whether its taxes are withheld is told with the order, not with the lines to settle. */
export const orderToSettle = pageKey<Pick<OrderSettlementDetail, 'invoiceReverseFlag'>>('order to settle')

/** Only at 1 per cent. */
export const withholdsTax = ({
  invoiceReverseFlag,
  taxRate,
}: Partial<Pick<OrderSettlementDetail, 'invoiceReverseFlag' | 'taxRate'>>): boolean => invoiceReverseFlag === 1 && Number(taxRate) === 0.01

/** The taxes withheld, and those paid over in the seller's name, as every settlement lists them. */
export const withheldTaxes: readonly (readonly [label: string, field: keyof WithheldTaxes])[] = [
  ['代扣增值税额(元)：', 'vatPaid'],
  ['代扣个人所得税额(元)：', 'incomeTaxPaid'],
  ['代扣附加税额(元)：', 'surTaxPaid'],
  ['代扣税额合计(元)：', 'totalTaxPaid'],
  ['代缴增值税额(元)：', 'unVatPaid'],
  ['代缴个人所得税额(元)：', 'unIncomeTaxPaid'],
  ['代缴附加税额(元)：', 'unSurTaxPaid'],
  ['代缴税额合计(元)：', 'unTotalTaxPaid'],
  ['结算货款金额(元)：', 'settlementPayment'],
]

export const settlementTotals = (detail: Pick<OrderSettlementDetail, 'orderSettleWeight' | 'orderSettleAmount'> | undefined): Fact[] => [
  fact('结算总重量：', showWeight(detail?.orderSettleWeight)),
  fact('结算总金额：', yuan(detail?.orderSettleAmount)),
]

/** Only an open or a void sheet is marked. */
export function sheetMark({ status }: SettlementSheet): { text: string; tone: 'warn' | 'plain' } | undefined {
  if (status === SETTLEMENT.open) return { text: '待确认', tone: 'warn' }
  if (status === SETTLEMENT.void) return { text: '已作废', tone: 'plain' }
}

export function settlementFacts(item: SettlementItem, withholds: boolean): Fact[] {
  const ifWithheld = (...facts: Fact[]) => (withholds ? facts : [])
  return [
    fact('品名：', item.breed),
    fact('规格：', item.spec),
    ...deductions(item),
    fact('车牌号：', item.carNum || '-', { copy: item.carNum ?? '' }),
    fact('皮重：', weighedOrDash(item.tareWeight, item.weightUnit)),
    fact('毛重：', weighedOrDash(item.grossWeight, item.weightUnit)),
    fact('扣渣：', weighedOrDash(item.cinderWeight, item.weightUnit)),
    ...forfeitFacts(item),
    fact('结算重量：', weighed(item.settleWeight, item.weightUnit)),
    fact('结算单价：', yuan(item.settlePrice)),
    ...ifWithheld(fact('到手价：', yuan(item.handAmount)), fact('不含税金额(元)：', yuan(item.exclusiveTaxAmount))),
    fact('结算金额：', yuan(item.settleAmount), { strong: true }),
    ...ifWithheld(...withheldTaxes.map(([label, field]) => fact(label, yuan(item[field])))),
  ]
}
