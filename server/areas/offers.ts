/*
 * Gives the yards of a company, checks whether a member may supply a demand, and turns a deal on a
 * resource into an order. The check throws a refusal for whatever stands in the way and returns
 * null otherwise.
 */
import { RESOURCE_TYPE } from '../../src/commands/marketRecords'
import { Refusal, type Handlers } from '../handler'
import { agreementOf, bondFor, findResource, isOnMarket, isOwn, placeOrder } from '../trade'
import { yards } from '../yards'

export const handlers: Handlers = {
  query_warehouse_address: (asked, user) => {
    // Without a company in the query, the user's own is taken.
    const companyId = asked?.companyId ?? user.companyId
    return yards.filter((yard) => yard.companyId === companyId)
  },

  check_immediate_supply({ id }, member) {
    const demand = findResource(id)
    if (!isOnMarket(demand)) throw new Refusal('该求购已结束')
    if (isOwn(demand, member)) throw new Refusal('不能向自己供货')
    // This binds only members with a registerProveType of 1, and the agreement has to be with the
    // company behind the demand.
    if (member.registerProveType === 1 && agreementOf(member.userId, demand.companyId!).signStatus !== 2) {
      throw new Refusal('请先与买方签署同意反向开票协议')
    }
    return null
  },

  resource_submit(deal, member) {
    const resource = findResource(deal.id)
    const { weight, num, numUnit } = deal
    // Who fills in the yard depends on the resource: the buyer for a listing, the seller for
    // anything else.
    const yard =
      resource.type === RESOURCE_TYPE.listing
        ? { materialName: deal.buyerMaterialName, place: deal.transportCity }
        : { materialName: deal.sellerMaterialName, place: deal.deliveryCity }
    return bondFor([placeOrder(resource, member, { weight, num, numUnit, ...yard })])
  },
}
