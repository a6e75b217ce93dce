// What is on the market: sale listings and purchase demands, and the goods that orders have locked of them.
import type { OrderSource } from '../src/commands/orderRecords'
import { RESOURCE_TYPE } from '../src/commands/marketRecords'
import type { PaymentPageInfo } from '../src/commands/paymentRecords'
import type { DecimalValue, Place } from '../src/commands/records'
import { bigAdd, bigMinus, bigMultipy } from '../src/util/numbers'
import { sourceEnum } from '../src/util/orderTables'
import { BUYER, ORDER, SELLER } from '../src/util/statuses'
import type { Member } from './accounts'
import { depositFor, release } from './deposits'
import { Refusal } from './handler'
import { sendToAll, sumMoved } from './inbox'
import { goodsAmount } from './order/figures'
import { placeOrder, type Order } from './orders'
import { partyOf, standsFor, traderParty } from './parties'
import { bondOf } from './order/payments'
import { total } from './records'
import { createResources, type Resource } from './resourceSeeds'
import { demandTrader } from './rights'

export type { Resource } from './resourceSeeds'

/** The newest first. */
export const resources = createResources()

export function findResource(id: DecimalValue): Resource {
  const resource = resources.find((record) => record.id === Number(id))
  if (!resource) throw new Refusal('该资源不存在或已删除')
  return resource
}

/** Can be bought or supplied now. */
export const isOnMarket = ({ status, disabled }: Resource): boolean => status === 1 && disabled === 0

// What vouches for it

/** On the market since before anybody was asked to vouch for it. */
const exempt = new Set(resources.filter(isOnMarket))

const hasNoLimit = ({ weightUnit }: Resource): boolean => weightUnit === '不限量'
const countsPieces = ({ num, numUnit }: Resource): boolean => num !== null && numUnit !== '不限量'

/** Nothing of it is left to be sold or bought. */
export const isSoldOut = (record: Resource): boolean => !hasNoLimit(record) && Number(record.weight) <= 0

/** From 500,000 yuan on, a record is vouched for with 0.2 per cent, in yuan, before it goes on the market. */
export function faithDue(record: Resource): number {
  const worth = bigMultipy(record.weight, record.price)
  return worth < 500_000 || isSoldOut(record) || exempt.has(record) || depositFor(record, record.resourceCode) > 0 ? 0 : Math.round(worth * 0.2) / 100
}

/** What owes nothing goes on the market at once, if anything is left of it. */
export function putOnMarket(records: readonly Resource[]): void {
  for (const record of records) if (faithDue(record) === 0 && !isSoldOut(record)) record.status = 1
}

const pageOfOwner = ({ type }: Resource, tab: 2 | 3): string =>
  `/pages/${type === RESOURCE_TYPE.listing ? 'sellerCenter/publishResource' : 'buyerCenter/publishPurchase'}/index?activeTab=${tab}`

const menusOf = ({ type }: Resource): string[] => [type === RESOURCE_TYPE.listing ? '我的资源' : '我的求购']

export const nameOf = ({ type, resourceCode }: Resource): string => `${type === RESOURCE_TYPE.listing ? '资源' : '求购'}${resourceCode}`

/** Nothing is vouched for any more. */
export function takeOffMarket(record: Resource, how: string): void {
  record.status = 0
  exempt.delete(record)
  const news = { msgType: `${nameOf(record)}${how}，诚信金已退还`, jumpType: 'NEW', appJumpUrl: pageOfOwner(record, record.disabled ? 3 : 2) }
  release(record, record.resourceCode, menusOf(record), (amount) => ({ ...news, ...sumMoved(amount) }))
}

/** What the member buys of a listing or supplies against a demand. */
export interface Deal {
  weight: DecimalValue
  num?: DecimalValue | null
  numUnit?: string | null
  /** The member's own yard, and its place. */
  materialName?: string | null
  place?: Place
}

/** Refuses what cannot become an order. */
export function checkDeal(resource: Resource, member: Member, deal: Deal): void {
  demandTrader(member)
  const weight = Number(deal.weight)
  if (!isOnMarket(resource)) throw new Refusal('该资源已下架')
  // Nobody trades with himself, nor with his own company.
  if (standsFor(member, resource)) throw new Refusal('不能与自己交易')
  if (!(weight > 0)) throw new Refusal('重量不正确')
  if (!hasNoLimit(resource) && weight > Number(resource.weight)) throw new Refusal(`剩余可交易量为${resource.weight}${resource.weightUnit}`)
  if (countsPieces(resource) && Number(deal.num) > Number(resource.num)) throw new Refusal(`剩余可交易量为${resource.num}${resource.numUnit}`)
}

/** From what is left to what is sold or bought; less than 0 goes back. */
export function moveGoods(resource: Resource, weight: number, num: number): void {
  resource.lockWeight = bigAdd(resource.lockWeight, weight)
  resource.lockNum += num
  if (!hasNoLimit(resource)) resource.weight = bigMinus(resource.weight, weight)
  if (countsPieces(resource)) resource.num = bigMinus(resource.num, num)
}

/** Takes goods off the market; what has nothing left goes with them. */
function lockGoods(resource: Resource, weight: number, num: number): void {
  moveGoods(resource, weight, num)
  if (isSoldOut(resource)) takeOffMarket(resource, '已全部成交')
}

/** Puts the goods of an order that came to nothing back on the market, or asks their owner to. */
export function releaseGoods({ lines }: Order): void {
  for (const { resourceId, weight, num } of lines) {
    const resource = resources.find(({ id }) => id === resourceId)
    if (!resource) continue
    const wasSoldOut = isSoldOut(resource)
    moveGoods(resource, -weight, -(num ?? 0))
    if (!wasSoldOut || resource.disabled) continue
    putOnMarket([resource])
    const news = { msgType: `${nameOf(resource)}有订单取消，请重新上架`, jumpType: 'NEW', orderType: -1, appJumpUrl: pageOfOwner(resource, 2) }
    if (!isOnMarket(resource)) sendToAll(resource, menusOf(resource), news)
  }
}

const textOf = (place: Place | undefined): string | null => (Array.isArray(place) ? place.join('') : (place ?? null))

/** An order of a listing or a demand; it waits for whoever published that. */
export function orderFrom(resource: Resource, member: Member, deal: Deal): Order {
  checkDeal(resource, member, deal)
  const weight = Number(deal.weight)
  const num = Number(deal.num) || null
  lockGoods(resource, weight, num ?? 0)

  const isListing = resource.type === RESOURCE_TYPE.listing
  const orderType: OrderSource = isListing ? sourceEnum.hangOut : sourceEnum.askToBuy
  const [own, owner] = [partyOf(member), traderParty(resource)]
  const [ownYard, ownPlace] = [deal.materialName ?? null, textOf(deal.place)]
  return placeOrder(
    {
      orderType,
      orderStatus: isListing ? ORDER.toSeller : ORDER.toBuyer,
      parties: isListing ? [own, owner] : [owner, own],
      deliveryType: resource.deliveryType,
      taxRate: resource.taxRate,
      remark: resource.remark,
      lines: [
        {
          resourceId: resource.id,
          breed: resource.breed,
          spec: resource.spec,
          baseCinderRetention: resource.baseCinderRetention,
          unqualifiedMaterialType: resource.unqualifiedMaterialType,
          deliveryEndTime: resource.deliveryEndTime,
          transportEndTime: resource.transportEndTime,
          sellerMaterialName: isListing ? resource.sellerMaterialName : ownYard,
          deliveryCity: isListing ? textOf(resource.deliveryCity) : ownPlace,
          buyerMaterialName: isListing ? ownYard : resource.buyerMaterialName,
          transportCity: isListing ? ownPlace : textOf(resource.transportCity),
          num,
          numUnit: num ? (deal.numUnit ?? resource.numUnit) : null,
          weight,
          weightUnit: (hasNoLimit(resource) ? resource.minTradeWeightUnit : resource.weightUnit) ?? '',
          price: Number(resource.price),
        },
      ],
    },
    isListing ? BUYER : SELLER,
  )
}

/** Whoever makes the orders secures them together. */
export const bondFor = (made: Order[]): PaymentPageInfo => ({
  amt: Math.round(bondOf(total(made, goodsAmount)) * 100),
  resourceCodeList: made.map(({ orderCode }) => orderCode),
})
