import type { SettleField } from './line'
import { forfeitFault, forfeitFields } from '@/features/trade/forfeits'
import { eachField } from '@/util/fields'
import { figureFault, required, digitsFault, weightFault } from '@/util/pcValidate'

const taxFault = (what: string) => required(`请输入${what}`, digitsFault('金额', 11))

/** The message under a field of a line; empty when its value is accepted. */
export const settleFaults: Record<SettleField, (text: string) => string> = {
  settleWeight: required('请输入结算重量', weightFault),
  cinderWeight: digitsFault('重量', 6, 4),
  price: required('请输入单价', figureFault('结算单价', 5)),
  handAmount: required('请输入到手价', figureFault('到手价', 5)),
  amount: required('请输入结算金额', figureFault('金额', 11)),
  ...eachField(forfeitFields, () => forfeitFault),
  vatPaid: taxFault('代扣增值税额'),
  incomeTaxPaid: taxFault('代扣个人所得税额'),
  surTaxPaid: taxFault('代扣附加税额'),
}

export const withheldLabels = { vatPaid: '代扣增值税额', incomeTaxPaid: '代扣个人所得税额', surTaxPaid: '代扣附加税额' }
