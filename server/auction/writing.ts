// Sessions as their initiators write them.
import type { AuctionDishTerms, AuctionDishToSave, AuctionSessionTerms, AuctionSessionToSave, AuctionType } from '../../src/commands/auctionRecords'
import { isSealed } from '../../src/features/auction/tables'
import { isLot } from '../../src/util/orderTables'
import { PURCHASE, ROLE, SALE } from '../../src/util/statuses'
import { companies, roleOf, type Member } from '../accounts'
import type { Draft } from '../auctions'
import { filesOf } from '../files'
import { Refusal } from '../handler'
import { members } from '../members'
import { partyOf, type Party } from '../parties'

/**
 * No company chosen is fine and gives null. One that is chosen must exist, have the role of an
 * auction company and have at least one member; the first of them stands for it. Otherwise the
 * whole session is refused.
 */
function houseOf(companyId: number | ''): Party | null {
  if (!companyId) return null
  const house = companies.find((company) => company.id === companyId && roleOf(company) === ROLE.auction)
  const person = members.find((member) => member.companyId === companyId)
  if (!house || !person) throw new Refusal('所选拍卖公司不存在')
  return partyOf(person)
}

/**
 * Takes the first file under the id, and gives null both without an id and where nothing is found.
 */
const fileOf = (id?: number | '') => (id ? (filesOf(id)[0] ?? null) : null)

function dishTerms(type: AuctionType, dish: AuctionDishToSave, hasStep: boolean): AuctionDishTerms {
  const isSale = type === SALE
  const { breed, grandBreed, spec, weightUnit, dishType, deliveryType, deliveryDeadlineNote, remark, subject } = dish
  // A lot needs no weight, and a sealed session no step. Text that isn't a number becomes NaN,
  // which is not above 0, so it counts as missing.
  const complete = breed && spec && Number(dish.startPrice) > 0 && (!hasStep || Number(dish.priceRange) > 0) && (isLot(dish) || Number(dish.weight) > 0)
  if (!complete || (isSale && !dish.ownershipMaterialId)) throw new Refusal('标的信息不完整')
  // Fields of the other kind are set to null here whatever was sent. Numbers arrive as text
  // perhaps, so they are converted, and an empty or zero weight or estimate becomes null.
  return {
    breed,
    grandBreed,
    spec,
    weightUnit,
    dishType,
    deliveryType,
    deliveryDeadlineNote,
    remark,
    subject,
    taxRate: isSale ? null : dish.taxRate,
    sellerMaterialName: isSale ? dish.sellerMaterialName : null,
    deliveryCity: isSale ? dish.deliveryCity : null,
    buyerMaterialName: isSale ? null : dish.buyerMaterialName,
    transportCity: isSale ? null : dish.transportCity,
    weight: Number(dish.weight) || null,
    estimatePrice: Number(dish.estimatePrice) || null,
    estimateAttachment: fileOf(dish.estimateAttachmentId),
    ownershipMaterialAttachment: fileOf(dish.ownershipMaterialId),
    approvalMaterialAttachment: fileOf(dish.approvalMaterialId),
    startPrice: Number(dish.startPrice),
    priceRange: hasStep ? Number(dish.priceRange) : null,
    dangerFlag: isSale ? dish.dangerFlag : 0,
  }
}

/**
 * Fills in what was left out, for example `isSpecify` 1. A missing number of sign-ups turns into
 * NaN, which readSession refuses.
 */
const termsOf = (type: AuctionType, session: AuctionSessionToSave): AuctionSessionTerms => ({
  auctionSessionName: session.auctionSessionName ?? '',
  isSpecify: session.isSpecify ?? 1,
  startAuctionEnrollNum: Number(session.startAuctionEnrollNum),
  remind: session.remind ?? null,
  publicityStartPrice: session.publicityStartPrice ?? 0,
  publicityWinBidMemeber: session.publicityWinBidMemeber ?? 0,
  publicityBidPrice: session.publicityBidPrice ?? 0,
  bidType: type === PURCHASE ? (session.bidType ?? 0) : null,
  auctionContacts: session.auctionContacts ?? null,
  auctionMobile: session.auctionMobile ?? null,
  previewTimeBegin: session.previewTimeBegin ?? null,
  previewTimeEnd: session.previewTimeEnd ?? null,
  previewAddress: session.previewAddress ?? null,
})

export function readSession(type: AuctionType, session: AuctionSessionToSave, member: Member): Draft {
  // Read before the dishes, because the terms tell whether the bids are sealed and so whether each
  // dish needs a step.
  const terms = termsOf(type, session)
  const files = filesOf(session.attachs)
  // A session needs a name, a number of sign-ups other than 0, a file that is found and a dish.
  if (!terms.auctionSessionName || !Number(terms.startAuctionEnrollNum) || !files.length || !session.auctionDishList.length) throw new Refusal('场次信息不完整')
  // The owner is whoever sends it, not something read from the input. The result is what
  // draftSession takes.
  return {
    type,
    terms,
    owner: partyOf(member),
    house: houseOf(session.auctionCompanyId),
    files,
    dishes: session.auctionDishList.map((dish) => dishTerms(type, dish, !isSealed(terms))),
    members: (session.auctionSessionSpecifyCompanyList ?? []).map((company) => ({
      companyId: company.companyId!,
      companyName: company.companyName ?? null,
      address: company.address ?? null,
      userId: company.userId ?? null,
      userName: company.userName ?? null,
      userPhone: company.userPhone ?? null,
      businessScope: company.businessScope ?? null,
    })),
  }
}
