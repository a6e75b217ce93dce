// Sessions as the commands tell of them.
import type { AuctionBid, AuctionDish, AuctionSession, AuctionSignUp } from '../../src/commands/auctionRecords'
import { isSealed } from '../../src/features/auction/tables'
import { BUYER, PURCHASE, SALE, SELLER, SESSION } from '../../src/util/statuses'
import { companies, type Member } from '../accounts'
import { isEntrusted, type Bid, type Dish, type Session, type SignUp } from '../auctions'
import { feeRatesOf } from '../order/figures'
import { standsFor } from '../parties'
import { shops } from '../shops'
import { isSecret } from './bidding'

/** What only one kind of auction has. */
const own = {
  [SALE]: [
    'sellerMaterialName',
    'deliveryCity',
    'dangerFlag',
    'estimatePrice',
    'estimateAttachment',
    'ownershipMaterialAttachment',
    'approvalMaterialAttachment',
    'previewTimeBegin',
    'previewTimeEnd',
    'previewAddress',
    'publicityWinBidMemeber',
    'publicityBidPrice',
    'auctionSaleServiceFeeEntrust',
    'auctionSaleServiceFeeBuyer',
  ],
  [PURCHASE]: ['buyerMaterialName', 'transportCity', 'bidType', 'auctionBuyServiceFeeEntrust', 'auctionBuyServiceFeeBid'],
}

/** The other kind's fields are not there, rather than empty. */
export const ofItsKind = <Record extends object>({ auctionSessionType }: Pick<Session, 'auctionSessionType'>, record: Record): Record =>
  Object.fromEntries(Object.entries(record).filter(([name]) => !own[auctionSessionType === SALE ? PURCHASE : SALE].includes(name))) as Record

/**
 * 2 for the bid that won, 3 for each other one while the initiator has yet to decide, 0 otherwise.
 */
function outcome(session: Session, dish: Dish, bid: Bid): number {
  if (dish.winner === bid) return 2
  return session.status === SESSION.undecided ? 3 : 0
}

/** An auction company reads what was ordered, and only the two sides can open it. */
const orderOf = ({ order }: Dish, member: Member) => ({
  orderCode: order?.orderCode ?? null,
  orderId: order?.parties.some((party) => standsFor(member, party)) ? order.orderId : null,
})

/**
 * Only the winning bid leads to the order. The others get null for both its code and its id,
 * whoever asks.
 */
const viewBid = (session: Session, dish: Dish, bid: Bid, member: Member): AuctionBid => {
  // The sides swap with the kind: in a sale the bidder buys from the owner, in a purchase he sells
  // to him.
  const [buyer, seller] = session.auctionSessionType === SALE ? [bid.bidder, session.owner] : [session.owner, bid.bidder]
  const hasWon = dish.winner === bid
  return {
    id: bid.id,
    companyName: buyer.name,
    resourceCompanyName: seller.name,
    offerTime: bid.offerTime,
    offerPrice: bid.offerPrice,
    isWin: outcome(session, dish, bid),
    ...(hasWon ? orderOf(dish, member) : { orderCode: null, orderId: null }),
  }
}

/** Who decides among sealed bids reads them once nobody can bid any more, the best one first. */
function bidsOf(session: Session, { bids }: Dish): Bid[] {
  // Open bids go out as they are kept, the newest first.
  if (!isSealed(session.terms)) return bids
  // While the bids are secret the list is empty, except for a session that waits for the decision.
  // Sealed bidding is for purchases, so the lowest price is the best: 2640 and 2610 come out as
  // 2610, 2640. Sorting a copy leaves the kept order alone.
  return isSecret(session) && session.status !== SESSION.undecided ? [] : bids.toSorted((one, other) => one.offerPrice - other.offerPrice)
}

/**
 * The winner is named as the buyer in a sale and as the seller in a purchase; the other name stays
 * null, and so do both while nobody has won. ofItsKind then takes out the fields that the other
 * kind alone has.
 */
function viewDish(session: Session, dish: Dish, member: Member): AuctionDish {
  const { id, dishCode, terms, winner } = dish
  const isSale = session.auctionSessionType === SALE
  return ofItsKind(session, {
    ...terms,
    id,
    dishCode,
    companyName: (isSale && winner?.bidder.name) || null,
    resourceCompanyName: (!isSale && winner?.bidder.name) || null,
    transactionPrice: winner?.offerPrice ?? null,
    auctionDishWinBidList: bidsOf(session, dish).map((bid) => viewBid(session, dish, bid, member)),
  })
}

/**
 * `hasDeposit` is 0 without a payment, 1 while it is held and 2 in any other state of it. A
 * company without a shop, or whose shop states no scope, gets a general one.
 */
function viewSignUp({ dishes }: Session, signUp: SignUp): AuctionSignUp {
  const { id, company, status, deposit, payment, licences } = signUp
  // Compares parties by identity, so sign-up and bid have to share one object. If the company won
  // several dishes, the first one gives the codes.
  const won = dishes.find(({ winner }) => winner?.bidder === company)
  return {
    id,
    companyId: company.companyId,
    companyName: company.name,
    resourceCompanyName: company.name,
    address: companies.find(({ id }) => id === company.companyId)?.address ?? null,
    userName: company.contact,
    userPhone: company.mobile,
    businessScope: shops.find(({ companyId }) => companyId === company.companyId)?.businessScope ?? '废旧金属回收、加工、销售',
    deposit,
    hasDeposit: payment ? (payment.state === 'held' ? 1 : 2) : 0,
    isWin: won ? 2 : 0,
    dishCode: won?.dishCode ?? null,
    orderCode: won?.order?.orderCode ?? null,
    status,
    dangerAttachmentVOList: licences[0] ?? null,
  }
}

/** Without its lists, as the rows of a list are. */
export function sessionRow(session: Session, { userId }: Pick<Member, 'userId'>): AuctionSession {
  const { id, auctionSessionCode, auctionSessionType, status, terms, schedule, owner, house, dishes, signUps, stars, lookers, notice } = session
  // Fees are told only from publishing on; before that they are null. The order types 5 and 6
  // stand for what a sale and a purchase lead to.
  const fees = schedule.publishTime === null ? null : feeRatesOf({ orderType: auctionSessionType === SALE ? 5 : 6 })
  // One of the two is always null, so the four fee fields below can be filled alike for both
  // kinds; ofItsKind drops the pair that doesn't belong.
  const [saleFees, purchaseFees] = auctionSessionType === SALE ? [fees, null] : [null, fees]
  // Terms and schedule come first, so the fields named after them win where names meet.
  // `sessionSource` is 1 only where the auction company is itself the owner. The lists stay empty
  // here, and sessionDetail fills them.
  return ofItsKind(session, {
    ...terms,
    ...schedule,
    id,
    auctionSessionCode,
    auctionSessionType,
    status,
    companyName: owner.name,
    auctionCompanyId: house?.companyId ?? null,
    auctionCompanyName: house?.name ?? null,
    sessionSource: house && !isEntrusted(session) ? 1 : 0,
    auctionSaleServiceFeeEntrust: saleFees?.[SELLER] ?? null,
    auctionSaleServiceFeeBuyer: saleFees?.[BUYER] ?? null,
    auctionBuyServiceFeeEntrust: purchaseFees?.[BUYER] ?? null,
    auctionBuyServiceFeeBid: purchaseFees?.[SELLER] ?? null,
    dangerFlag: dishes.some(({ terms }) => terms.dangerFlag === 1) ? 1 : 0,
    showResubmit: session.status === SESSION.aborted ? 'Y' : 'N',
    isStar: stars.has(userId) ? 1 : 0,
    lookerCount: lookers.size,
    signUpCount: signUps.length,
    bidPriceCount: dishes.reduce((sum, { bids }) => sum + bids.length, 0),
    sysAttachmentList: [],
    winNoticeAttachment: notice,
    auctionDishList: [],
    auctionDishWinBidList: [],
    auctionCompanySignUpList: [],
    auctionSessionSpecifyCompanyList: [],
  })
}

/** With all that who holds it may see. */
export function sessionDetail(session: Session, member: Member): AuctionSession {
  // Starts from the row and replaces its empty lists. A dish without a winner adds nothing to the
  // list of winning bids; one with a winner joins its terms to the bid, whose id is the one that
  // counts there. Sign-ups with a status of 0 or below are left out.
  const { dishes, signUps, files, members } = session
  return {
    ...sessionRow(session, member),
    sysAttachmentList: files,
    auctionDishList: dishes.map((dish) => viewDish(session, dish, member)),
    auctionDishWinBidList: dishes.flatMap((dish) =>
      dish.winner ? ofItsKind(session, { ...dish.terms, dishCode: dish.dishCode, ...viewBid(session, dish, dish.winner, member) }) : [],
    ),
    auctionCompanySignUpList: signUps.filter(({ status }) => status > 0).map((signUp) => viewSignUp(session, signUp)),
    auctionSessionSpecifyCompanyList: members,
  }
}
