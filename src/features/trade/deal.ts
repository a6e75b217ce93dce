// A buyer takes a part of a listing, a seller brings a part of a demand: the same form, seen from two sides.
import { numUnits, placeText, tradeUnit, UNLIMITED } from './resource'
import type { ResourceDeal, ResourceRecord } from '@/commands/marketRecords'
import { firstFailure } from '@/composables/useSubmit'
import { bigMultipy } from '@/util/numbers'
import { figureFault, isNum, required } from '@/util/pcValidate'
import { SELLER } from '@/util/statuses'

export const seller = { yard: 'sellerMaterialName', place: 'deliveryCity', yardLabel: '卖家料场', placeLabel: '发货地' } as const
export const buyer = { yard: 'buyerMaterialName', place: 'transportCity', yardLabel: '买家料场', placeLabel: '收货地' } as const

export const deals = {
  purchase: {
    own: buyer,
    other: seller,
    /** The server wants the seller's code here, although the buyer sends it. */
    orderUserType: SELLER,
    from: 'ImmediateOrder',
    title: '下单信息',
    what: '',
    price: '价格：',
    quantity: '上架量：',
    numHint: '请输入',
    yardHints: ['请选择', '请输入'],
    party: '卖家信息',
    partyName: '销售商家：',
    amount: '金额：',
    submit: '立即下单',
  },
  supply: {
    own: seller,
    other: buyer,
    orderUserType: null,
    from: 'resourceSubmit',
    title: '供货信息',
    what: '供货',
    price: '供货单价：',
    quantity: '求购量：',
    numHint: '请选择',
    yardHints: ['请选择', '请选择'],
    party: '买家信息',
    partyName: '买家：',
    amount: '预计金额：',
    submit: '提交报价',
  },
} as const

export type DealKind = keyof typeof deals

/** What the user enters. */
export interface DealEntries {
  weight: string
  num: string
  numUnit: string
  yard: string
  place: string
}

export const dealNumUnits = [...numUnits, UNLIMITED]

export const newEntries = (kind: DealKind, record: ResourceRecord): DealEntries => ({
  weight: '',
  num: '',
  numUnit: !record.numUnit || record.numUnit === UNLIMITED ? '件' : record.numUnit,
  yard: (kind === 'purchase' && record.buyerMaterialName) || '',
  place: placeText(record[deals[kind].own.place]),
})

/** A seller whose goods are delivered to the buyer need not say from where. */
export const needsYard = (kind: DealKind, { deliveryType }: ResourceRecord): boolean => kind === 'purchase' || deliveryType === 0

/** The message under any weight that a form asks for. */
export const typedWeightFault = (text: string, none = '请输入重量'): string => required(none, figureFault('重量', 6, 4))(text)

/** The message under the weight; empty when it can be traded. A form says in its own words that there is none. A limit of 0 is none. */
export function tradedWeightFault(text: string, record: ResourceRecord, none = '请输入重量'): string {
  const weight = Number(text)
  const { weight: left, minTradeWeight: min, maxTradeWeight: max } = record
  return (
    typedWeightFault(text, none) ||
    firstFailure([
      [record.weightUnit !== UNLIMITED && weight > Number(left ?? Infinity), `重量不能超过${left}`],
      [weight < Number(min), `重量不能小于${min}`],
      [Number(max) > 0 && weight > Number(max), `重量不能大于${max}`],
    ])
  )
}

export function numFault(text: string, record: ResourceRecord): string {
  const isLimited = record.num !== null && record.numUnit !== UNLIMITED
  return isNum(text) || (isLimited && Number(text) > Number(record.num) ? `最大数量不能超过${record.num}` : '')
}

export const dealAmount = (weight: string, { price }: ResourceRecord): number => bigMultipy(weight, price, 2)

export function toDeal(kind: DealKind, record: ResourceRecord, { weight, num, numUnit, yard, place }: DealEntries): ResourceDeal {
  const { own, orderUserType } = deals[kind]
  return {
    ...record,
    saleWeight: weight,
    weight,
    saleNum: num,
    num,
    currentNumUnit: numUnit,
    numUnit,
    currentWeightUnit: tradeUnit(record),
    amount: dealAmount(weight, record),
    orderUserType,
    [own.yard]: yard,
    [own.place]: place,
  }
}
