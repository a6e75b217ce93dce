/*
 * Answers searches for goods on the market, takes orders for them and keeps the users' shopping
 * carts. Searches narrow the shared list of resources, while orders, whether for one resource or
 * from a cart, are made by orderFrom and answered with what bondFor returns for them. Cart lines
 * lie in one array in memory, which is filled with samples when the module loads and is read by
 * the asking user's id. A line points at the live resource, so a listing that ends shows up as
 * ended the next time its cart is read.
 */
import { RESOURCE_TYPE, type CartGroup, type CartItem, type MallSearch, type ResourceSearch } from '../../src/commands/marketRecords'
import { MEMBER, REVERSE_INVOICE_SIGN_STATUS } from '../../src/util/statuses'
import { consentOf } from '../consents'
import { Answer, Refusal, type Handlers } from '../handler'
import { bondFor, checkDeal, findResource, isOnMarket, moveGoods, orderFrom, resources, type Resource } from '../market'
import { standsFor } from '../parties'
import { has, nextId, pageOf } from '../records'
import { demandTrader } from '../rights'

/**
 * A condition left out lets everything pass: the lists default to empty and are skipped then, and
 * missing price bounds become 0 and Infinity.
 */
function search(filter: ResourceSearch | MallSearch): Resource[] {
  const { type, breedList = [], deliveryCityList = [], companyName, nameAndSpec, breed, minPrice, maxPrice, priceSort } = filter
  const found = resources.filter((record) => {
    // String() keeps includes() below from failing on a record without a city. Cities match in
    // part, so a wanted "常州" finds "江苏省常州市".
    const place = String(record.deliveryCity ?? record.transportCity)
    // A price that is no number becomes NaN and fails both comparisons below, which drops the
    // record even when no bounds are asked for.
    const price = Number(record.price)
    return (
      isOnMarket(record) &&
      record.type === type &&
      (!breedList.length || breedList.includes(record.breed)) &&
      (!deliveryCityList.length || deliveryCityList.some((city) => place.includes(city))) &&
      has(record.companyName, companyName) &&
      has(`${record.breed} ${record.spec}`, nameAndSpec) &&
      has(record.breed, breed) &&
      price >= Number(minPrice || 0) &&
      price <= Number(maxPrice || Infinity)
    )
  })
  // Unsorted results keep the order of the resources list.
  if (!priceSort) return found
  const direction = priceSort === '1' ? 1 : -1
  // Sorts a copy. With '1', prices 500 and 300 compare as 200, so 300 comes first; any other value
  // turns the sign and puts 500 first.
  return found.toSorted((a, b) => (Number(a.price) - Number(b.price)) * direction)
}

/**
 * Its id is the line's own, not the resource's; deleting and submitting go by it.
 */
interface CartLine {
  id: number
  userId: number
  /** Stays here when its owner deletes it. */
  resource: Resource
}

const cartLines: CartLine[] = []

/** The employee's cart holds goods of two sellers, and what has ended since: sold out, taken down, expired. */
function fillCart(): void {
  const listingsOf = (companyId: number) => resources.filter((record) => record.type === RESOURCE_TYPE.listing && record.companyId === companyId)
  // Company 107 has to have at least three such listings, or reading the weight of the third fails
  // while the module loads.
  const [first, second, soldOut] = listingsOf(107).filter(({ deliveryType }) => deliveryType === 1) as Resource[]
  const [baled] = listingsOf(102).filter(({ numNull }) => !numNull) as Resource[]
  const [takenDown, expired] = listingsOf(112) as Resource[]
  // From here on the shared resources themselves are changed, so whoever else reads them sees
  // these listings as ended too.
  moveGoods(soldOut!, Number(soldOut!.weight), 0)
  soldOut!.status = 0
  takenDown!.status = 0
  expired!.disabled = 1
  for (const resource of [first!, second!, soldOut!, baled!, takenDown!, expired!]) cartLines.push({ id: nextId(), userId: 6, resource })
}
fillCart()

function removeLines(isGone: (line: CartLine) => boolean): void {
  // The array is emptied and refilled in place, because it is a constant the handlers share.
  const left = cartLines.filter((line) => !isGone(line))
  cartLines.splice(0, cartLines.length, ...left)
}

function toItem({ id, resource }: CartLine): CartItem {
  // The seller's userId is left out of what the buyer gets.
  const { userId: _, ...listing } = resource
  // The order matters: the line's id and the cart's status must overwrite those of the listing. In
  // the cart 0 means still on the market and 1 means ended.
  return { ...listing, id, status: isOnMarket(resource) ? 0 : 1, mobile: listing.phone }
}

export const handlers: Handlers = {
  hot_resource_list(filter) {
    const { list, isLastPage } = pageOf(search(filter), filter)
    // The rate goes out divided by 100, so 13 becomes 0.13. It is set on a copy, or each call
    // would shrink the stored rate again.
    return { list: list.map((record) => ({ ...record, taxRate: record.taxRate / 100 })), isLastPage }
  },

  resource_mall_list(filter) {
    const { list: data, isLastPage } = pageOf(search(filter), filter)
    return { data, isLastPage }
  },

  /** What is not on the market is its owner's alone. */
  resource_detail({ id }, member) {
    const resource = findResource(id)
    // Strangers get an empty answer with a message instead of a thrown refusal.
    return isOnMarket(resource) || standsFor(member, resource) ? resource : new Answer(null, { mess: '该资源已下架' })
  },

  resource_submit(deal, member) {
    const resource = findResource(deal.id)
    const { weight, num, numUnit } = deal
    // For a listing the member is the buyer, so his material name and the city the goods go to
    // count; otherwise he supplies, and the seller's fields do.
    const yard =
      resource.type === RESOURCE_TYPE.listing
        ? { materialName: deal.buyerMaterialName, place: deal.transportCity }
        : { materialName: deal.sellerMaterialName, place: deal.deliveryCity }
    return bondFor([orderFrom(resource, member, { weight, num, numUnit, ...yard })])
  },

  check_immediate_supply({ id }, member) {
    // The answer lies in the refusals: if none is thrown, the handler returns nothing and the
    // member may supply.
    const demand = findResource(id)
    demandTrader(member)
    if (!isOnMarket(demand)) throw new Refusal('该求购已结束')
    if (standsFor(member, demand)) throw new Refusal('不能向自己供货')
    // A person may supply only with a signed consent towards the very company that posted the
    // demand.
    if (member.registerProveType === MEMBER.person && consentOf(member.userId, demand.companyId!).signStatus !== REVERSE_INVOICE_SIGN_STATUS.signed) {
      throw new Refusal('请先与买方签署同意反向开票协议')
    }
  },

  check_reverse_invoice: ({ companyId }, { userId }) => consentOf(userId, companyId),

  shopping_cart_add({ id }, member) {
    const resource = findResource(id)
    if (!isOnMarket(resource)) throw new Refusal('该资源已下架')
    if (standsFor(member, resource)) throw new Refusal('不能购买自己的资源')
    const { userId } = member
    // Adding the same resource twice leaves one line and raises no refusal. Lines are compared by
    // the resource object itself.
    if (!cartLines.some((line) => line.userId === userId && line.resource === resource)) {
      cartLines.push({ id: nextId(), userId, resource })
    }
  },

  shopping_cart_num: (_, { userId }) => cartLines.filter((line) => line.userId === userId).length,

  shopping_cart_list(_, { userId }) {
    const items = cartLines.filter((line) => line.userId === userId).map(toItem)
    // A Set keeps the order of first appearance, so the seller whose goods were added first leads
    // the cart.
    const sellers = new Set(items.map(({ companyName }) => companyName))
    return [...sellers].map((companyName): CartGroup => ({
      companyName,
      item: items.filter((item) => item.companyName === companyName),
    }))
  },

  shopping_cart_delete(ids, { userId }) {
    // Ids of other users' lines are passed over silently.
    removeLines((line) => line.userId === userId && ids.includes(line.id))
  },

  shopping_cart_vitiation_remove(_, { userId }) {
    // Whether a line has ended is judged now, not by the status the client last saw.
    removeLines((line) => line.userId === userId && !isOnMarket(line.resource))
  },

  shopping_cart_submit(rows, member) {
    const deals = rows.map(({ id, weight, num, buyerMaterialName, transportCity }) => {
      // The user's id is part of the lookup, so somebody else's line is refused like one that
      // doesn't exist.
      const line = cartLines.find((line) => line.id === id && line.userId === member.userId)
      if (!line) throw new Refusal('购物车中没有该商品')
      return { resource: line.resource, deal: { weight, num, materialName: buyerMaterialName, place: transportCity } }
    })
    // All or none: after a refusal halfway the buyer would order the first ones again.
    for (const { resource, deal } of deals) checkDeal(resource, member, deal)
    const orders = deals.map(({ resource, deal }) => orderFrom(resource, member, deal))
    // The id alone is enough here, as every row was matched to a line of this member above.
    removeLines(({ id }) => rows.some((row) => row.id === id))
    return bondFor(orders)
  },
}
