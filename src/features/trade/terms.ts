// The terms of a listing or a demand, in the same words on every page that leads to an order.
import { rateText } from './rates'
import { deliveryTypeText, placeText, priceText, priceUnit, tradeUnit, UNLIMITED } from './resource'
import type { ResourceRecord } from '@/commands/marketRecords'
import type { DecimalValue } from '@/commands/records'
import { timestampToString } from '@/util/dates'
import { fact, type Fact } from '@/util/facts'

export type LabelledText = [label: string, value: string | null]

type Terms = Pick<
  ResourceRecord,
  | 'weightUnit'
  | 'minTradeWeightUnit'
  | 'minTradeWeight'
  | 'maxTradeWeight'
  | 'deliveryEndTime'
  | 'transportEndTime'
  | 'taxRate'
  | 'deliveryType'
>

type WeightText = (weight: DecimalValue) => string

/** How much is traded at a time, and until when. Told in the record's own unit, a demand without a limit has none at a time, either. */
export function limitsOf(record: Terms, weightText: WeightText = String, unit: string | null = tradeUnit(record)): LabelledText[] {
  const limitText = (weight: DecimalValue | null | undefined) =>
    unit === UNLIMITED || weight === null || weight === undefined ? UNLIMITED : weightText(weight) + (unit ?? '')
  return [
    ['最少交易量：', limitText(record.minTradeWeight)],
    ['最大交易量：', limitText(record.maxTradeWeight)],
    ['交货截止日：', timestampToString(record.deliveryEndTime)],
    ['验货截止日：', timestampToString(record.transportEndTime)],
  ]
}

/** How it is taxed and handed over. */
export const conditionsOf = ({ taxRate, deliveryType }: Terms): LabelledText[] => [
  ['税率：', rateText(taxRate)],
  ['交货方式：', deliveryTypeText(deliveryType)],
]

export const termsOf = (record: Terms, weightText?: WeightText, unit?: string | null): LabelledText[] => [
  ...limitsOf(record, weightText, unit),
  ...conditionsOf(record),
]

type Offer = Terms &
  Pick<ResourceRecord, 'breed' | 'spec' | 'price' | 'sellerMaterialName' | 'deliveryCity' | 'buyerMaterialName' | 'transportCity'>

/** What an order goes by. How much is left sinks with every other order, and says nothing new. */
export const offerFacts = (offer: Offer): Fact[] => [
  fact('品名：', offer.breed),
  fact('规格：', offer.spec),
  fact('价格：', priceText(offer.price) + priceUnit(offer), { strong: true }),
  fact('卖家料场：', offer.sellerMaterialName),
  fact('发货地：', placeText(offer.deliveryCity)),
  fact('买家料场：', offer.buyerMaterialName),
  fact('收货地：', placeText(offer.transportCity)),
  ...termsOf(offer).map(([label, value]) => fact(label, value)),
]
