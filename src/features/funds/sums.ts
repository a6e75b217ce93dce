// The rules of the sums that leave an account, with what the form says under them.
import type { AccountKind, FundsAccountAmount, FundsAccountInfo } from '@/commands/fundsRecords'
import type { PaymentFlowResult } from '@/commands/paymentRecords'
import { amountFault } from '@/features/payment/money'
import { pageKey } from '@/shell/stack'
import type { NumberLike } from '@/util/filters'
import { isSized } from '@/util/pcValidate'

/** What the bank says of a transfer, for the page that tells it. */
export const transferResult = pageKey<PaymentFlowResult>('transferResult')

/** The custodian bank itself; other banks take no more than so much at once. */
const OWN_BANK = '廊坊银行'
const MOST_ELSEWHERE = 1_000_000

/** The account that pays out, and the card that it pays to. */
export function payingAccount(info: FundsAccountInfo, amount: Partial<FundsAccountAmount>, kind: AccountKind) {
  const { name, proveType } = info
  return kind === 1
    ? {
        name,
        proveType,
        bankUserId: info.incomeBankUserId,
        bankName: info.incomeBankName,
        bankCardNo: info.incomeBankNo,
        reserveMobile: info.incomeReserveMobile,
        usable: amount.incomeUsableamount ?? 0,
      }
    : {
        name,
        proveType,
        bankUserId: info.bankUserId,
        bankName: info.bankName,
        bankCardNo: info.bankCardNo,
        reserveMobile: info.reserveMobile,
        usable: amount.usableamount ?? 0,
      }
}

export function withdrawalFault(text: string, { bankName, usable }: Pick<ReturnType<typeof payingAccount>, 'bankName' | 'usable'>): string {
  const isOwn = bankName?.includes(OWN_BANK)
  const [most, over] = isOwn ? [Number(usable), '提现金额不能大于账户可用余额'] : [MOST_ELSEWHERE, '单笔提现金额不能大于100万']
  return amountFault(text, most, over, '提现金额')
}

export const sweepFault = (text: string, usable: NumberLike): string =>
  amountFault(text, Number(usable ?? 0), '资金归集金额不能大于可用余额', '资金归集金额')

export function transferFault(text: string, usable: NumberLike): string {
  if (!text) return '请输入金额'
  if (!isSized(text, 13)) return '结转金额请保留13位正整数,2位小数'
  if (Number(text) === 0) return '结转金额不能为0'
  return Number(text) > Number(usable ?? Infinity) ? '结转金额超出账户可用余额' : ''
}
