// Payments that wait to be released to the other side: what is ticked, what it comes to, and what confirms it.
import type { OrderUserType } from '@/commands/orderRecords'
import type { CheckedPayment, PayConfirmFeeInfo, PayConfirmItem } from '@/commands/paymentRecords'
import { BANK_SMS_TRANSTYPE } from './money'
import { fact, yuan, type Fact } from '@/util/facts'
import { getLabelName, optionList } from '@/util/lookup'
import { BUYER } from '@/util/statuses'

const feeTypes = optionList(['履约金缴纳', 3], ['尾款缴纳', 4])
const payTypes = optionList(['余额支付', 1], ['充值支付', 2])

export const paymentFacts = (item: PayConfirmItem): Fact[] => [
  fact('流水单号：', item.orderid),
  fact('关联单号：', item.relationCode),
  fact('交易类型：', getLabelName(item.feeType, feeTypes) || '-'),
  fact('交易金额：', yuan(item.amount)),
  fact('支付方式：', getLabelName(item.payType, payTypes) || '-'),
  fact('支付确认金额：', yuan(item.confirmAmount), { strong: true }),
]

/** One bond alone, of which no more is released than was paid: the bank has a way of its own for that. */
export const isPartOfPay = (items: readonly PayConfirmItem[]): boolean => {
  const [only, ...others] = items
  return only !== undefined && !others.length && only.feeType === 3 && Number(only.confirmAmount ?? 0) <= Number(only.amount ?? 0)
}

interface ConfirmingWay {
  transtype: number
  command: 'pay_amount_bank_confirm' | 'performance_part_pay_confirm'
}

export const confirmingWay = (items: readonly PayConfirmItem[], side: OrderUserType): ConfirmingWay => ({
  transtype: isPartOfPay(items) ? BANK_SMS_TRANSTYPE.confirmPart : BANK_SMS_TRANSTYPE.confirmPayment,
  command: isPartOfPay(items) || side !== BUYER ? 'performance_part_pay_confirm' : 'pay_amount_bank_confirm',
})

/** The ticked payments with their fees, as the server wants them back. */
export const toChecked = (items: readonly PayConfirmItem[], fees?: PayConfirmFeeInfo): CheckedPayment[] =>
  items.map((item) => {
    const fee = fees?.confirmItemVOList?.find(({ applyId }) => applyId === item.applyId)
    return {
      ...item,
      buyServiceFee: fee?.buyServiceFee ?? 0,
      sellerServiceFee: fee?.sellerServiceFee ?? 0,
      checked: true,
      attachments: [],
    }
  })
