// What all pages share that move money through the member accounts at the bank.
import type { PaymentFlowResult } from '@/commands/paymentRecords'
import { fact, timeText, yuan, type Fact } from '@/util/facts'
import type { NumberLike } from '@/util/filters'
import { getLabelName, optionList, type OptionItem } from '@/util/lookup'
import { bigDivide, bigMultipy, toFixed } from '@/util/numbers'

/** The bank is told whole fen. */
export const toFen = (amount: NumberLike): number => bigMultipy(amount ?? 0, 100)
export const toYuan = (fen: NumberLike): number => bigDivide(fen ?? 0, 100)

/** What an SMS code of the bank is for. */
export const BANK_SMS_TRANSTYPE = {
  drawPerson: 800003,
  drawCompany: 800033,
  unbindCard: 800007,
  bindCard: 800030,
  payRetainage: 800120,
  confirmPayment: 800121,
  refund: 800122,
  confirmPart: 800124,
  monitoringFee: 800129,
  sweep: 800140,
  cancelAccount: 860013,
  openPerson: 870001,
  changePerson: 870106,
  /** A code alone confirms what the bank has been told. */
  confirmOpening: 860021,
  confirmChange: 860022,
  openCompany: 870021,
  changeCompany: 870022,
} as const

const everywhere = [
  ['诚信金缴纳', 1],
  ['诚信金缴纳', 2],
  ['履约金缴纳', 3],
  ['履约金缴纳', 13],
  ['履约金缴纳', 14],
  ['尾款缴纳', 15],
  ['尾款缴纳', 16],
  ['尾款支付', 17],
  ['尾款支付', 18],
] as const

/** What a payment was for, as each kind of page knows it. */
export const BUSINESS_TYPE_LIST = {
  usual: optionList<number>(...everywhere.map(([label, code]): [string, number] => [label, code])),
  refund: optionList<number>(
    ...everywhere.map(([label, code]): [string, number] => [label, code]),
    ['订单退款', 19],
    ['竞拍保证金缴纳', 24],
    ['竞拍保证金缴纳', 25],
    ['竞买保证金缴纳', 30],
    ['竞买保证金缴纳', 31],
  ),
  monitoring: optionList<number>(
    ...everywhere.map(([label, code]): [string, number] => [label, code]),
    ['订单退款', 19],
    ['竞拍保证金缴纳', 24],
    ['竞拍保证金缴纳', 25],
    ['穗坛在途监控服务费缴纳', 5],
    ['穗坛在途监控服务费缴纳', 32],
  ),
} satisfies Record<string, OptionItem<number>[]>

/** The first and the last four digits of a card; what is no card number stays as it is. */
export const filterBankCardNo = (number: string | null | undefined): string =>
  (number ?? '').replace(/^(\d{4})\d+(\d{4})$/, '$1 **** **** $2')

/** Of an account that the user may not see, no sum is told. */
export const fromBalance = (usable: NumberLike): Fact[] => [
  fact('支付方式：', '余额支付'),
  fact('账户可用余额：', usable === undefined ? '' : yuan(usable)),
]

/** The lines that say how a payment ended. A page that pays for one thing only names that itself. */
export function receiptLines(
  result: PaymentFlowResult,
  types: string | readonly OptionItem<number>[] = BUSINESS_TYPE_LIST.usual,
  accountLabel = '账户名称：',
): [label: string, text: string][] {
  return [
    ['业务单号：', result.businessCode || result.relationCode || ''],
    ['完成时间：', timeText(result.finishTime || Date.now())],
    [accountLabel, result.name ?? ''],
    ['业务类型：', typeof types === 'string' ? types : getLabelName(result.businessType, types)],
    ['交易金额：', yuan(toYuan(result.transamt) || result.costAmount)],
  ]
}

/** The rules of a sum that is typed; the empty text when it can be paid. It goes up to the whole fen; what the server doesn't tell is no limit. */
export function amountFault(text: string, most: NumberLike, over = '交易金额不能大于订单待付金额', what = '交易金额'): string {
  const amount = Number(text)
  if (!text) return `请输入${what}`
  if (!/^[-+]?\d+(\.\d{1,2})?$/.test(text)) return '金额最多保留两位小数'
  if (amount <= 0) return `${what}不能为0`
  return amount > Number(toFixed(most ?? amount)) ? over : ''
}

/** From red packets no more than they hold for this order, nor than the account has. */
export function redPacketFault(text: string, available: NumberLike, usable: NumberLike): string {
  if (available === null || available === undefined || usable === null || usable === undefined) return ''
  const limit = Math.min(Number(available), Number(usable))
  return Number(text) > limit ? `交易金额不能大于${limit}` : ''
}
