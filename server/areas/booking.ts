// Supplies that sellers book on the terms of a shop's prices.
import { MEMBER, ORDER, REVERSE_INVOICE_SIGN_STATUS, SELLER } from '../../src/util/statuses'
import { sourceEnum } from '../../src/util/orderTables'
import { companies, type Company, type Member } from '../accounts'
import { consentOf } from '../consents'
import { filesOf } from '../files'
import { Refusal, type Handlers } from '../handler'
import { members } from '../members'
import { placeOrder } from '../orders'
import { partyOf, standsFor } from '../parties'
import { partnerships } from '../registry'
import { demandTrader } from '../rights'

/**
 * Ids may arrive as text, so they are turned into numbers first. A text that is no number becomes
 * NaN, equals no id and ends in the refusal.
 */
function findCompany(id: number | string): Company {
  const company = companies.find((company) => company.id === Number(id))
  if (!company) throw new Refusal('该企业不存在')
  return company
}

/** A large buyer's own suppliers at the simple rate; a small one takes anybody's. */
function proxiesOf(buyer: Company): Company[] {
  // For a buyer taxed at 13 only partnerships of status 0 in which it is itself the customer
  // count; for any other rate the customer does not matter.
  const links = partnerships.filter(({ status, customer }) => status === 0 && (buyer.taxRate !== 13 || customer.companyId === buyer.id))
  // The set lets a supplier with several partnerships appear once.
  const ids = new Set(links.map(({ supplier }) => supplier.companyId))
  return companies.filter(({ id }) => ids.has(id) && id !== buyer.id)
}

function demandConsent(member: Member, buyer: Company, proxyId: number | ''): void {
  // The consent is owed to the chosen proxy only if the buyer is taxed at 13. In other cases it is
  // owed to the buyer, even when a proxy is named.
  const partner = buyer.taxRate === 13 && proxyId ? proxyId : buyer.id
  // Only members registered as persons need the consent; others pass without a look at it.
  if (member.registerProveType === MEMBER.person && consentOf(member.userId, partner).signStatus !== REVERSE_INVOICE_SIGN_STATUS.signed)
    throw new Refusal('请先签署同意反向开票协议')
}

export const handlers: Handlers = {
  check_appointment_supply({ taxRate }, member) {
    demandTrader(member)
    // An equal rate passes and a null rate sets no limit. A member at 3 is refused for 13, while
    // one at 13 may supply at 3.
    if (member.taxRate !== null && taxRate > member.taxRate) throw new Refusal(`贵公司不能按税率${taxRate}%供货`)
  },

  list_simple_proxy_user: ({ companyId }) => proxiesOf(findCompany(companyId)).map(({ id, name }) => ({ companyId: id, companyName: name })),

  save_delivery_contract(booking, member) {
    demandTrader(member)
    const buyer = findCompany(booking.companyId)
    // User and company must both match, so a contact of another company cannot be named for this
    // buyer.
    const contact = members.find(({ userId, companyId }) => userId === booking.userId && companyId === buyer.id)
    if (!contact) throw new Refusal('联系人不属于买家')
    if (standsFor(member, partyOf(contact))) throw new Refusal('不能向自己供货')
    demandConsent(member, buyer, booking.companyProxyId)

    const { companyProxyId, deliveryType, taxRate, remark } = booking
    // Only the first item is booked. The amount sent along is dropped and not passed to the order,
    // and `num` is taken out because it is converted separately below.
    const { amount: _, num, ...item } = booking.itemList[0]
    const weight = Number(item.weight)
    // Written as a negation so that NaN is refused as well: a weight of 'abc' is neither above 0
    // nor below it.
    if (!(weight > 0)) throw new Refusal('重量不正确')
    const proxy = members.find(({ userId, companyId }) => userId === booking.proxyUserId && companyId === companyProxyId)
    // Without a proxy company there is nothing to check and the member sells himself. Once a
    // company is named, its contact must be found in it.
    if (companyProxyId && !proxy) throw new Refusal('联系人不属于所选企业')
    // With a proxy, the proxy's contact is the selling party and the member is recorded as the
    // supplier; without one the member sells and the supplier is null. The tax rate is stored
    // times 100, so 13 becomes 1300. A number of pieces that is empty or 0 becomes null, and its
    // unit with it.
    placeOrder(
      {
        orderType: sourceEnum.bookingDelivery,
        orderStatus: ORDER.toBuyer,
        parties: [partyOf(contact), partyOf(proxy ?? member)],
        supplier: proxy ? partyOf(member) : null,
        deliveryType: Number(deliveryType) === 0 ? 0 : 1,
        taxRate: Math.round(taxRate * 100),
        remark: remark || null,
        lines: [
          {
            ...item,
            resourceId: null,
            num: Number(num) || null,
            numUnit: Number(num) ? item.numUnit : null,
            weight,
            price: Number(item.price),
            deliveryEndTime: null,
            transportEndTime: null,
          },
        ],
      },
      SELLER,
      filesOf(booking.attachmentIds),
    )
  },
}
