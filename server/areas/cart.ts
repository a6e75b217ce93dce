/*
 * Shows, clears and orders the shopping cart of a member. The carts of all members lie in one
 * shared list, so handlers compare the userId before they touch a line. A line refers to its
 * resource by id, and the listing is looked up anew when the cart is shown or submitted.
 * Submitting checks all deals, places the orders, empties those lines and answers with the bond
 * for the orders.
 */
import type { CartGroup, CartItem } from '../../src/commands/marketRecords'
import { Refusal, type Handlers } from '../handler'
import { bondFor, cartLines, checkDeal, findResource, isOnMarket, placeOrder, type CartLine } from '../trade'

function removeLines(isGone: (line: CartLine) => boolean): void {
  const left = cartLines.filter((line) => !isGone(line))
  // Refills the same array instead of making a new one, since the trade module and its other users
  // hold a reference to it.
  cartLines.splice(0, cartLines.length, ...left)
}

function toItem({ id, resourceId }: CartLine): CartItem {
  // The id of the listing is replaced by that of the cart line, which deleting and submitting go
  // by. The listing's userId is left out of the answer.
  const { userId: _, ...listing } = findResource(resourceId)
  return { ...listing, id, status: isOnMarket(findResource(resourceId)) ? 0 : 1, mobile: listing.phone }
}

export const handlers: Handlers = {
  shopping_cart_list(_, { userId }) {
    const items = cartLines.filter((line) => line.userId === userId).map(toItem)
    // A set keeps the order of insertion, so the groups stand in the order in which the companies
    // first appear in the cart.
    const sellers = new Set(items.map(({ companyName }) => companyName))
    return [...sellers].map((companyName): CartGroup => ({
      companyName,
      item: items.filter((item) => item.companyName === companyName),
    }))
  },

  shopping_cart_delete(ids, { userId }) {
    removeLines((line) => line.userId === userId && ids.includes(line.id))
    return null
  },

  shopping_cart_vitiation_remove(_, { userId }) {
    removeLines((line) => line.userId === userId && !isOnMarket(findResource(line.resourceId)))
    return null
  },

  shopping_cart_submit(rows, member) {
    const deals = rows.map(({ id, weight, num, buyerMaterialName, transportCity }) => {
      // The userId is compared too, so a line from another member's cart is refused like one that
      // does not exist.
      const line = cartLines.find((line) => line.id === id && line.userId === member.userId)
      if (!line) throw new Refusal('购物车中没有该商品')
      return { resource: findResource(line.resourceId), deal: { weight, num, materialName: buyerMaterialName, place: transportCity } }
    })
    // All or none: after a refusal halfway the buyer would order the first ones again.
    for (const { resource, deal } of deals) checkDeal(resource, member, deal)
    const orders = deals.map(({ resource, deal }) => placeOrder(resource, member, deal))
    // Comes after the orders, so the cart stays whole if placing one throws. Comparing ids is
    // enough here, as the lookup above has shown the lines to be the member's own.
    removeLines(({ id }) => rows.some((row) => row.id === id))
    return bondFor(orders)
  },
}
