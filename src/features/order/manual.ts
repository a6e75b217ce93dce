// An order that one side enters by hand, with a counterparty of its own choosing.
import dayjs from 'dayjs'
import type { UserInfo } from '@/commands/accountRecords'
import type { ManualOrderContract, ManualOrderItem, OrderUserType } from '@/commands/orderRecords'
import { typedWeightFault } from '@/features/trade/deal'
import { optionList } from '@/util/lookup'
import { bigAdd, bigDivide, bigMultipy, toFixed } from '@/util/numbers'
import { isNum, isPrice, isUnitPrice } from '@/util/pcValidate'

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
  const isOwn = side === 1 && registerProveType !== 1
  return bigDivide(isOwn ? (taxRate ?? DEFAULT_PERCENT) : DEFAULT_PERCENT, 100)
}

export const newRow = (): ManualOrderItem => ({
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

/** What follows from a changed weight, price or amount for the other two. */
export function linkedFields(changed: keyof Linked, row: Linked): Partial<Linked> {
  const { weight, price, amount } = row
  if (!Number(weight)) return {}
  if (Number(price) && changed !== 'amount') return { amount: toFixed(bigMultipy(weight, price)) }
  if (Number(amount) && changed !== 'price') return { price: toFixed(bigDivide(amount, weight, 2)) }
  return {}
}

/** The message under a field; empty when its value is accepted. */
export const rowRules = {
  num: (text: string) => isNum(text) || (text && Number(text) < 1 ? '数量不能为0' : ''),
  weight: (text: string) => typedWeightFault(text),
  price: (text: string) => (text ? isUnitPrice(text) : '请输入单价'),
  amount: (text: string) => (text ? isPrice(text) : '请输入金额'),
}

const sum = (rows: readonly ManualOrderItem[], field: 'num' | 'weight' | 'amount'): number =>
  rows.reduce((total, row) => bigAdd(total, row[field] || 0), 0)

/** Weights are added as numbers, whatever their units. */
export const manualTotals = (rows: readonly ManualOrderItem[]) => ({
  sumNum: sum(rows, 'num'),
  weight: sum(rows, 'weight'),
  sumAmt: sum(rows, 'amount'),
})

export function toContract(order: ManualOrder, side: OrderUserType, attachmentIds: string): ManualOrderContract {
  const { name, phone, createTime, deliveryType, taxRate, remark, rows } = order
  const isSeller = side === 1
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
