// How one side answers the other: to an order, and to the contract that was uploaded for it.
import type { OrderConfirmed, OrderUserType } from '@/commands/orderRecords'
import type { PaymentPageInfo } from '@/commands/paymentRecords'
import { SELLER } from '@/util/statuses'

interface Answer<Status> {
  label: string
  status: Status
  ask: string
  /** The server words the outcome itself where this is missing. */
  done?: string
}

type Answers<Status> = readonly [refuse: Answer<Status>, agree: Answer<Status>]

export function orderAnswers(side: OrderUserType): Answers<'通过' | '驳回'> {
  const own = side === SELLER ? '卖家' : '买家'
  return [
    { label: `${own}订单拒绝`, status: '驳回', ask: '是否拒绝该订单?', done: '订单已拒绝' },
    { label: `${own}订单确认`, status: '通过', ask: '是否确认该订单?', done: '订单确认成功' },
  ]
}

export function contractAnswers(side: OrderUserType): Answers<0 | 1> {
  const other = side === SELLER ? '买家' : '卖家'
  return [
    { label: '拒绝', status: 1, ask: `是否确认拒绝${other}上传的合同信息?` },
    { label: '同意', status: 0, ask: `是否确认同意${other}上传的合同信息?` },
  ]
}

/** The bond that a confirmed order asks for; a refusal never does. */
export const bondDue = (status: '通过' | '驳回', confirmed: OrderConfirmed | null): PaymentPageInfo | undefined =>
  status === '通过' && confirmed && Number(confirmed.column2) > 0
    ? { amt: Number(confirmed.column2), resourceCodeList: [confirmed.column1] }
    : undefined
