import type { SettleField } from './line'
import { forfeitFault, forfeitFields } from '@/features/trade/forfeits'
import { eachField } from '@/util/fields'
import { isQuantity, isSized, isZeroWeight } from '@/util/pcValidate'

const isZero = (text: string): boolean => Number(text) === 0

const priceFault = (what: string) => (text: string) => {
  if (!text) return `请输入${what === '结算单价' ? '单价' : what}`
  if (!isSized(text, 5)) return `${what}请保留5位正整数,2位小数`
  return isZero(text) ? `${what}不能为0` : ''
}

function settledWeightFault(text: string): string {
  if (!text) return '请输入结算重量'
  return isQuantity(text) ? isZeroWeight(text) : '重量请保留6位正整数,4位小数'
}

const taxFault = (what: string) => (text: string) => {
  if (!text) return `请输入${what}`
  return isSized(text, 11) ? '' : '金额请保留11位正整数,2位小数'
}

/** The message under a field of a line; empty when its value is accepted. */
export const settleFaults: Record<SettleField, (text: string) => string> = {
  settleWeight: settledWeightFault,
  cinderWeight: (text) => (isQuantity(text) ? '' : '重量请保留6位正整数,4位小数'),
  price: priceFault('结算单价'),
  handAmount: priceFault('到手价'),
  amount(text) {
    if (!text) return '请输入结算金额'
    if (!isSized(text, 11)) return '金额请保留11位正整数,2位小数'
    return isZero(text) ? '金额不能为0' : ''
  },
  ...eachField(forfeitFields, () => forfeitFault),
  vatPaid: taxFault('代扣增值税额'),
  incomeTaxPaid: taxFault('代扣个人所得税额'),
  surTaxPaid: taxFault('代扣附加税额'),
}

export const withheldLabels = { vatPaid: '代扣增值税额', incomeTaxPaid: '代扣个人所得税额', surTaxPaid: '代扣附加税额' }
