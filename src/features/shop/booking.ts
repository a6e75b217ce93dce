// A seller books to bring goods, on the terms of one row of a shop's prices.
import { getCalcPrice } from './receiptPrices'
import type { CompanyUser } from '@/commands/companyRecords'
import type { ProxyCompany, ReceiptPriceRow, ShopInfo, SupplyBooking } from '@/commands/shopRecords'
import { deliveryTypeText } from '@/features/trade/resource'
import type { Buyer } from '@/features/trade/supplyConsent'
import { fact, type Fact } from '@/util/facts'
import { idFrom } from '@/util/ids'
import { bigDivide, bigMultipy, toFixed } from '@/util/numbers'
import { isNum, validZero } from '@/util/pcValidate'

/** What the shop has set. */
export interface BookingTerms {
  companyId: string
  companyName: string
  /** The company's own rate, and that of the goods, in percent. */
  buyerRate: number
  taxRate: number
  deliveryType: string | number
  deliveryTypeName: string
  breed: string
  spec: string
  price: string
  weightUnit: string
  /** Where the goods go, unless the seller has agreed on another yard. */
  buyerMaterialName: string
  transportCity: string
}

export const bookingTerms = ({ companyId, companyName, taxRate }: ShopInfo, row: ReceiptPriceRow): BookingTerms => ({
  companyId: String(companyId),
  companyName,
  buyerRate: taxRate ?? 0,
  taxRate: row.taxRate ?? 3,
  deliveryType: String(row.deliveryType),
  deliveryTypeName: deliveryTypeText(row.deliveryType),
  breed: row.breed,
  spec: row.spec,
  price: toFixed(getCalcPrice(row)),
  weightUnit: row.unit.split('/')[1] || '吨',
  buyerMaterialName: row.buyerMaterialName,
  transportCity: row.transportCity,
})

interface BookingEntries {
  contact: CompanyUser | undefined
  /** In whose name a natural person supplies. */
  proxy: ProxyCompany | undefined
  proxyContact: CompanyUser | undefined
  remark: string
  num: string
  numUnit: string
  weight: string
  sellerMaterialName: string
  deliveryCity: string
  buyerMaterialName: string
  transportCity: string
}

/** Where the goods go is as the shop has it, until the seller names another yard. */
export const newBooking = ({ buyerMaterialName, transportCity }: BookingTerms): BookingEntries => ({
  contact: undefined,
  proxy: undefined,
  proxyContact: undefined,
  remark: '',
  num: '',
  numUnit: '件',
  weight: '',
  sellerMaterialName: '',
  deliveryCity: '',
  buyerMaterialName,
  transportCity,
})

export const termsOfBooking = (terms: BookingTerms): Fact[] => [
  fact('买家名称：', terms.companyName),
  fact('销售单价：', terms.price),
  fact('品名：', terms.breed),
  fact('规格：', terms.spec),
  fact('税率：', terms.taxRate),
  fact('交货方式：', terms.deliveryType),
  fact('买家料场：', terms.buyerMaterialName),
  fact('收货地：', terms.transportCity),
]

/** How a natural person may supply through a company of his choice hangs on the buyer's own rate. */
export function proxyTerms(buyerRate: number): { word: string; required: boolean } | undefined {
  if ([1, 6, 9].includes(buyerRate)) return undefined
  return { word: buyerRate === 13 ? '公司' : '客户', required: buyerRate !== 3 && buyerRate !== 13 }
}

/** What is supplied through a company is taxed at the simple rate. */
export const suppliedRate = ({ taxRate }: BookingTerms, proxy: ProxyCompany | undefined): number => (proxy ? 3 : taxRate)

/** With whom a natural person must have agreed on the invoices. */
export const invoicer = ({ companyId, companyName, buyerRate }: BookingTerms, proxy: ProxyCompany | undefined): Buyer => ({
  ...(proxy && buyerRate === 13 ? proxy : { companyId: idFrom(companyId), companyName }),
  taxRate: 1,
})

export function bookedNumFault(text: string): string {
  if (validZero(text)) return '数量不能为0'
  return isNum(text) ? '数量保留6位正整数' : ''
}

export const bookedAmount = (price: string, weight: string): string => (price && weight ? toFixed(bigMultipy(price, weight)) : '')

export function toBooking(terms: BookingTerms, entries: BookingEntries, createTime: number, attachmentIds: string): SupplyBooking {
  const { contact, proxy, proxyContact, remark, ...item } = entries
  return {
    userId: contact?.id ?? 0,
    userName: contact?.name ?? '',
    mobile: contact?.mobile ?? '',
    createTime,
    companyId: terms.companyId,
    companyName: terms.companyName,
    companyProxyId: proxy?.companyId ?? '',
    companyProxyName: proxy?.companyName ?? '',
    deliveryType: terms.deliveryType,
    deliverySupplyType: proxy ? 1 : 0,
    proxyUserId: proxyContact?.id ?? '',
    proxyUserName: proxyContact?.name ?? '',
    proxyUserPhone: proxyContact?.mobile ?? '',
    attachmentIds,
    taxRate: bigDivide(suppliedRate(terms, proxy), 100),
    ...(remark && { remark }),
    itemList: [
      {
        ...item,
        amount: bookedAmount(terms.price, item.weight),
        baseCinderRetention: '',
        breed: terms.breed,
        spec: terms.spec,
        price: terms.price,
        weightUnit: terms.weightUnit,
        unqualifiedMaterialType: '',
      },
    ],
    vehicleInfoDTOS: [],
  }
}
