// An order that one side enters by hand, with a counterparty of its own choosing.
import dayjs from 'dayjs'
import type { UserInfo } from '@/commands/accountRecords'
import type { ManualOrderContract, ManualOrderItem, OrderUserType } from '@/commands/orderRecords'
import { optionList } from '@/util/lookup'
import { bigDivide, toFixed, total } from '@/util/numbers'
import { isNum, isPrice, isUnitPrice, required, weightFault } from '@/util/pcValidate'
import { MEMBER, SELLER } from '@/util/statuses'

/** As fractions. */
export const manualTaxRates = optionList(['1%', 0.01], ['3%', 0.03], ['13%', 0.13])

export const manualWeightUnits = ['吨', '斤', '公斤']
export const manualNumUnits = ['车', '件', '张', '支', '卷', '个', '堆']

interface ManualOrder {
  /** The counterparty's. */
  name: string
  phone: string
  createTime: number
  deliveryType: 0 | 1
  taxRate: number
  remark: string
  rows: ManualOrderItem[]
}

const DEFAULT_PERCENT = 3

/** A buyer chooses the rate; a seller's is his own, and a natural person's is always the usual one. */
export function startingTaxRate(side: OrderUserType, { registerProveType, taxRate }: Partial<UserInfo>): number {
  const isOwn = side === SELLER && registerProveType !== MEMBER.person
  return bigDivide(isOwn ? (taxRate ?? DEFAULT_PERCENT) : DEFAULT_PERCENT, 100)
}

export const newManualRow = (): ManualOrderItem => ({
  breed: '',
  spec: '',
  baseCinderRetention: '',
  unqualifiedMaterialType: '',
  sellerMaterialName: '',
  deliveryCity: '',
  buyerMaterialName: '',
  transportCity: '',
  num: '',
  numUnit: '车',
  weight: '',
  weightUnit: '吨',
  price: '',
  amount: '',
})

type Linked = Pick<ManualOrderItem, 'weight' | 'price' | 'amount'>

/**
 * What follows from a weight, price or amount whose field is left, for the other two. Plain numbers, rounded at the end: 0.15 × 1.5
 * gives 0.22.
 */
export function linkedFields(left: keyof Linked, row: Linked): Partial<Linked> {
  const [weight, price, amount] = [Number(row.weight), Number(row.price), Number(row.amount)]
  if (!weight) return {}
  if (price && left !== 'amount') return { amount: toFixed(weight * price) }
  if (amount && left !== 'price') return { price: toFixed(amount / weight) }
  return {}
}

/** The message under a field; empty when its value is accepted. */
export const manualRowRules = {
  num: (text: string) => isNum(text) || (text && Number(text) < 1 ? '数量不能为0' : ''),
  weight: required('请输入重量', weightFault),
  price: required('请输入单价', isUnitPrice),
  amount: required('请输入金额', isPrice),
}

/** Weights are added as numbers, whatever their units. */
export const manualTotals = (rows: readonly ManualOrderItem[]) => ({
  sumNum: total(rows, ({ num }) => num),
  weight: total(rows, ({ weight }) => weight),
  sumAmt: total(rows, ({ amount }) => amount),
})

export function toContract(order: ManualOrder, side: OrderUserType, attachmentIds: string): ManualOrderContract {
  const { name, phone, createTime, deliveryType, taxRate, remark, rows } = order
  const isSeller = side === SELLER
  return {
    createTime: dayjs(createTime).format(),
    attachmentIds,
    itemList: rows,
    remark,
    resourceCompany: isSeller ? '' : name,
    resourceMobile: isSeller ? '' : phone,
    companyName: isSeller ? name : '',
    mobile: isSeller ? phone : '',
    taxRate,
    deliveryType,
    ...manualTotals(rows),
  }
}
