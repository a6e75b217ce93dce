// The rules of the sums that leave an account, with what the form says under them.
import { factsOf } from './accounts'
import type { AccountKind, FundsAccountAmount, FundsAccountInfo } from '@/commands/fundsRecords'
import type { PaymentFlowResult } from '@/commands/paymentRecords'
import { amountFault } from '@/features/payment/money'
import { pageKey } from '@/shell/stack'
import type { NumberLike } from '@/util/filters'
import { figureFault, required } from '@/util/pcValidate'

/** What the bank says of a transfer, for the page that tells it. */
export const transferResult = pageKey<Partial<PaymentFlowResult>>('transferResult')

/** The custodian bank itself; other banks take no more than so much at once. */
const OWN_BANK = '廊坊银行'
const MOST_ELSEWHERE = 1_000_000

/** The account that pays out, with what can be used of it. */
export const payingAccount = (info: FundsAccountInfo, amount: Partial<FundsAccountAmount>, kind: AccountKind) => ({
  ...factsOf(info, kind),
  name: info.name,
  proveType: info.proveType,
  usable: (kind === 1 ? amount.incomeUsableamount : amount.usableamount) ?? 0,
})

export function withdrawalFault(text: string, { bank, usable }: Pick<ReturnType<typeof payingAccount>, 'bank' | 'usable'>): string {
  const isOwn = bank?.includes(OWN_BANK)
  const [most, over] = isOwn ? [usable, '提现金额不能大于账户可用余额'] : [MOST_ELSEWHERE, '单笔提现金额不能大于100万']
  return amountFault(text, most, over, '提现金额')
}

export const sweepFault = (text: string, usable: NumberLike): string =>
  amountFault(text, usable ?? 0, '资金归集金额不能大于可用余额', '资金归集金额')

export const transferFault = (text: string, usable: NumberLike): string =>
  required('请输入金额', figureFault('结转金额', 13))(text) || (Number(text) > Number(usable ?? Infinity) ? '结转金额超出账户可用余额' : '')
