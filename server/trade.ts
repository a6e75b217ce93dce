// The market's records, which the commands of several areas change: listings and demands, carts, orders, agreements.
import type { ReverseInvoiceSignInfo } from '../src/commands/marketRecords'
import type { OrderAO, OrderRecord, OrderSource } from '../src/commands/orderRecords'
import type { PaymentPageInfo } from '../src/commands/paymentRecords'
import type { DecimalValue, Place } from '../src/commands/records'
import { bigAdd, bigMinus, bigMultipy } from '../src/util/numbers'
import { companies, type Member } from './accounts'
import { Refusal } from './handler'
import { members } from './members'
import { createResources, type Resource } from './resourceSeeds'

export type { Resource } from './resourceSeeds'

/**
 * One shared array whose records are changed in place: placeOrder locks weight on them, and
 * fillCart ends some of them.
 */
export const resources = createResources()

export function findResource(id: DecimalValue): Resource {
  // Number(id) lets an id that arrives as text match the numeric one. A miss is refused here, so
  // callers get a record and need no check of their own.
  const resource = resources.find((record) => record.id === Number(id))
  if (!resource) throw new Refusal('该资源不存在或已删除')
  return resource
}

/** Can be bought or supplied now. */
export const isOnMarket = ({ status, disabled }: Resource): boolean => status === 1 && disabled === 0

export interface CartLine {
  id: number
  userId: number
  /**
   * Only the id is kept, so price, weight and status have to be read from the listing itself,
   * which may have ended since.
   */
  resourceId: number
}

export const cartLines: CartLine[] = []

/**
 * One counter serves cart lines, orders, order items and agreements, so their ids never collide
 * with each other. The two agreements made below take 9001 and 9002, and the cart lines follow
 * from 9003.
 */
let lastId = 9000
export const nextId = (): number => ++lastId

/** One order, as both the lists and the detail show it, and whose it is. */
export interface Order extends OrderRecord, OrderAO {
  buyerUserId: number
  buyerCompanyId: number | null
  sellerUserId: number
  sellerCompanyId: number | null
}

/** The newest first. */
export const orders: Order[] = []

/** What the member buys of a listing or supplies against a demand. */
export interface Deal {
  /**
   * May come as text; checkDeal and placeOrder both turn it into a number before they use it.
   */
  weight: DecimalValue
  num?: DecimalValue | null
  numUnit?: string | null
  /** The member's own yard, and its place. */
  materialName?: string | null
  place?: Place
}

/**
 * A place given as a list of parts is joined without a separator, text stays as it is, and a
 * missing place becomes null.
 */
const textOf = (place: Place | undefined): string | null => (Array.isArray(place) ? place.join('') : (place ?? null))

/**
 * The unit itself marks a resource without a limit. Its weight is then no ceiling, so checkDeal
 * skips the comparison and placeOrder never closes it as sold out.
 */
const hasNoLimit = ({ weightUnit }: Resource): boolean => weightUnit === '不限量'

/** What is not sold or bought yet. */
const weightLeft = ({ weight, lockWeight }: Resource): number => bigMinus(weight, lockWeight)

/** Nobody trades with himself, nor with his own company. */
export const isOwn = (resource: Resource, { userId, companyId }: Member): boolean =>
  resource.userId === userId || (companyId !== null && resource.companyId === companyId)

/** Refuses what cannot become an order. */
export function checkDeal(resource: Resource, member: Member, deal: Deal): void {
  // Text that is no number becomes NaN here and is refused by the weight check below.
  const weight = Number(deal.weight)
  const left = weightLeft(resource)
  if (!isOnMarket(resource)) throw new Refusal('该资源已下架')
  if (isOwn(resource, member)) throw new Refusal('不能与自己交易')
  // Negated on purpose: NaN > 0 is false, so NaN is refused together with zero and negative
  // weights, which weight <= 0 would let through.
  if (!(weight > 0)) throw new Refusal('重量不正确')
  // Taking exactly what is left is allowed: with 50 in all and 30 locked, 20 passes and 20.5 is
  // refused.
  if (!hasNoLimit(resource) && weight > left) throw new Refusal(`剩余可交易量为${left}${resource.weightUnit}`)
}

/** Makes the order and takes its weight off the market. */
export function placeOrder(resource: Resource, member: Member, deal: Deal): Order {
  // Must come before the first change, so that a refused deal leaves the resource as it was.
  checkDeal(resource, member, deal)
  const weight = Number(deal.weight)
  // A missing, zero or unreadable count becomes null, and the order item then has no count unit
  // either.
  const num = Number(deal.num) || null
  const unlimited = hasNoLimit(resource)
  // The total weight stays as it is and the locked part grows, for unlimited resources too.
  resource.lockWeight = bigAdd(resource.lockWeight, weight)
  resource.lockNum += num ?? 0
  // With 50 in all and 30 locked, a deal of 20 leaves 0 and the status becomes 0, so isOnMarket
  // turns false and the next deal is refused.
  if (!unlimited && weightLeft(resource) === 0) resource.status = 0

  const isListing = resource.type === 0
  const owner = {
    userId: resource.userId,
    companyId: resource.companyId,
    name: resource.companyName,
    mobile: resource.phone ?? '',
  }
  const party = {
    userId: member.userId,
    companyId: member.companyId,
    name: member.companyName ?? member.name ?? member.userName,
    mobile: member.mobile,
  }
  // On a listing the member buys from the owner; on a demand the owner is the buyer and the member
  // supplies. The order's names, phones and ids below all follow from this one swap.
  const [buyer, seller] = isListing ? [party, owner] : [owner, party]
  // The price comes from the resource, as a deal carries none: 20 at 2,500 makes 50,000.
  const price = Number(resource.price)
  const sumAmt = bigMultipy(weight, price, 2)
  // Taken before the order is built because the order code ends with the same number.
  const orderId = nextId()
  const source: OrderSource = isListing ? 0 : 1
  const order: Order = {
    orderId,
    orderCode: `DD${new Date().toISOString().slice(2, 10).replaceAll('-', '')}${orderId}`,
    orderType: source,
    orderStatus: isListing ? 1 : 2,
    lockStatus: 0,
    createTime: Date.now(),
    buyerUserId: buyer.userId,
    buyerCompanyId: buyer.companyId,
    sellerUserId: seller.userId,
    sellerCompanyId: seller.companyId,
    orderBuyerCompanyName: buyer.name,
    companyName: buyer.name,
    mobile: buyer.mobile,
    orderSellerCompanyName: seller.name,
    resourceCompanyName: seller.name,
    resourceMobile: seller.mobile,
    buyerCompanySysAttachment: null,
    sellerCompanySysAttachment: null,
    orderWeight: weight,
    weight,
    sumAmt,
    orderAmount: sumAmt,
    payAmount: 0,
    deliveryType: resource.deliveryType,
    taxRate: resource.taxRate,
    remark: resource.remark,
    invoiceType: 0,
    invoiceStatus: 0,
    invoiceReverseFlag: seller.companyId === null ? 1 : 0,
    businessProcessType: 0,
    resourceUserId: seller.userId,
    ownCompanyId: 0,
    settleCompanyId: 0,
    contractAttachmentId: null,
    auctionSessionCode: null,
    auctionSessionId: null,
    contractAttachmentList: [],
    qualityCheckAttachList: [],
    orderItemAOList: [
      {
        id: nextId(),
        breed: resource.breed,
        spec: resource.spec,
        baseCinderRetention: resource.baseCinderRetention,
        unqualifiedMaterialType: resource.unqualifiedMaterialType,
        deliveryEndTime: resource.deliveryEndTime,
        transportEndTime: resource.transportEndTime,
        sellerMaterialName: isListing ? resource.sellerMaterialName : (deal.materialName ?? null),
        deliveryCity: textOf(isListing ? resource.deliveryCity : deal.place),
        buyerMaterialName: isListing ? (deal.materialName ?? null) : resource.buyerMaterialName,
        transportCity: textOf(isListing ? deal.place : resource.transportCity),
        num,
        numUnit: num ? (deal.numUnit ?? resource.numUnit) : null,
        weight,
        weightUnit: unlimited ? resource.minTradeWeightUnit : resource.weightUnit,
        price,
        amount: sumAmt,
      },
    ],
  }
  // Put in front to keep the newest first. The caller gets the same object that the list holds, so
  // later changes to it show in both.
  orders.unshift(order)
  return order
}

/** From 100,000 yuan on, whoever makes the orders secures them with 5 per cent. */
export function bondFor(made: Order[]): PaymentPageInfo {
  // The orders made together count as one sum: two of 60,000 need a bond although neither would
  // alone. No orders give 0.
  const sum = made.reduce((total, { sumAmt }) => total + sumAmt, 0)
  // The amount is in fen: 5 per cent of a sum in yuan, times 100, is the sum times 5. So 200,000
  // yuan give 1,000,000 fen, which is 10,000 yuan.
  return { amt: sum < 100_000 ? 0 : Math.round(sum * 5), resourceCodeList: made.map(({ orderCode }) => orderCode) }
}

/**
 * The signing details plus the pair of user and company by which agreementOf finds them.
 */
interface Agreement extends ReverseInvoiceSignInfo {
  userId: number
  companyId: number
}

/** Between natural persons and the companies that invoice in their place. */
export const agreements: Agreement[] = []

/**
 * Finds the pair's agreement or makes an unsigned one, so asking twice gives the same record and
 * number. It returns the stored object itself, so setting signStatus on the result changes the
 * record.
 */
export function agreementOf(userId: number, companyId: number): Agreement {
  const known = agreements.find((one) => one.userId === userId && one.companyId === companyId)
  if (known) return known
  const buzId = nextId()
  // Names are written into the text once, when the agreement is made; a later change of name does
  // not reach it.
  const person = members.find((member) => member.userId === userId)?.name ?? '本人'
  const company = companies.find(({ id }) => id === companyId)?.name ?? '买方'
  const agreement = {
    userId,
    companyId,
    signStatus: 0,
    buzId,
    buzNo: `FXKP${buzId}`,
    msg: `${person}（出售者）同意由${company}就本次出售的报废产品反向开具发票，并代为办理增值税及附加税费、个人所得税的申报和缴纳。出售者保证所售货物来源合法，所填信息真实有效。`,
  }
  agreements.push(agreement)
  return agreement
}

// The call creates the agreement with status 0, and the assignment then overwrites it on the
// stored record.
agreementOf(7, 101).signStatus = 2
agreementOf(7, 106).signStatus = 1

/** The employee's cart holds goods of two sellers, and what has ended since: sold out, taken down, expired. */
function fillCart(): void {
  // Picks below go by position, so they depend on the order and number of the seeded listings. Too
  // few would make the code fail while the module loads.
  const listingsOf = (companyId: number) => resources.filter((record) => record.type === 0 && record.companyId === companyId)
  const [first, second, soldOut] = listingsOf(107).filter(({ deliveryType }) => deliveryType === 1) as Resource[]
  const [baled] = listingsOf(102).filter(({ numNull }) => !numNull) as Resource[]
  const [takenDown, expired] = listingsOf(112) as Resource[]
  // Locking the full weight leaves nothing, the same state that placeOrder reaches when a listing
  // sells out.
  Object.assign(soldOut!, { status: 0, lockWeight: Number(soldOut!.weight) })
  takenDown!.status = 0
  // Unlike the one taken down, this listing keeps its status; disabled alone takes it off the
  // market.
  expired!.disabled = 1
  for (const { id } of [first!, second!, soldOut!, baled!, takenDown!, expired!]) cartLines.push({ id: nextId(), userId: 6, resourceId: id })
}
// Has to run after resources, cartLines and nextId are set up, since it uses all three at load
// time.
fillCart()
