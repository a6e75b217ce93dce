// The auction hall: what those who bid see of a session, and what it calls out to whoever listens.
import type { AuctionBidPrice, AuctionHallMessage } from '../../src/commands/auctionHallRecords'
import type { AuctionSession } from '../../src/commands/auctionRecords'
import { SESSION, SIGN_UP } from '../../src/util/statuses'
import type { Member } from '../accounts'
import { follow } from '../agenda'
import { findSession, isHeldBy, listen, sessions, type Bid, type Change, type Dish, type Session } from '../auctions'
import { Refusal } from '../handler'
import { standsFor, type Party } from '../parties'
import { plain } from '../plain'
import { now } from '../records'
import { bestBid, isSecret, signUpOf } from './bidding'
import { awaken } from './rivals'
import { sessionDetail } from './views'

/**
 * Serves twice: as the list of statuses that are offered at all, and by its order as the rank in
 * openSessions. Moving an entry reorders the hall, and a status that is left out hides its
 * sessions from everybody who has not signed up.
 */
const shownStatuses: readonly number[] = [SESSION.running, SESSION.coming, SESSION.paused, SESSION.changed, SESSION.closing, SESSION.undecided, SESSION.ended, SESSION.aborted]

/** A directed session shows to its own companies only; what became of one, to who had signed up, too. */
export const isOpenTo = (session: Session, member: Member): boolean => signUpOf(session, member) !== undefined || isOffered(session, member)

/**
 * The status must be a shown one in any case. Beyond that, isSpecify 1 opens the session to all;
 * with another value the member must hold it or belong to a company on its list.
 */
const isOffered = (session: Session, member: Member): boolean =>
  shownStatuses.includes(session.status) && (session.terms.isSpecify === 1 || isHeldBy(session, member) || session.members.some(({ companyId }) => companyId === member.companyId))

/**
 * Running sessions have rank 0 and coming ones rank 1, so running ones lead. Sessions of one
 * status keep their order, and toSorted leaves the shared `sessions` array as it is.
 */
export const openSessions = (member: Member): Session[] =>
  sessions.filter((session) => isOffered(session, member)).toSorted((one, other) => shownStatuses.indexOf(one.status) - shownStatuses.indexOf(other.status))

export function openSession(id: number | string, member: Member): Session {
  const session = findSession(id)
  // A session that is not open to the member is refused as though there were none.
  if (!isOpenTo(session, member)) throw new Refusal('该场次不存在')
  return session
}

/**
 * Looks through the dishes of all sessions, so a dish id must be unique across them and not just
 * within its own. The last lookup can rely on a result, since the session was found by that very
 * dish.
 */
export function findDish(id: number | string, member: Member): { session: Session; dish: Dish } {
  const session = sessions.find(({ dishes }) => dishes.some((dish) => dish.id === Number(id)))
  if (!session || !isOpenTo(session, member)) throw new Refusal('该标的不存在')
  return { session, dish: session.dishes.find((dish) => dish.id === Number(id))! }
}

/** Without the bids and the companies of others. Who was rejected has not signed up: he may try again. */
export function hallDetail(session: Session, member: Member): AuctionSession {
  const detail = sessionDetail(session, member)
  // The overrides must come after the spread, or the full lists of the detail would show through.
  return {
    ...detail,
    auctionDishList: detail.auctionDishList.map((dish) => ({ ...dish, auctionDishWinBidList: [] })),
    auctionDishWinBidList: [],
    auctionCompanySignUpList: detail.auctionCompanySignUpList.filter(({ companyId, status }) => companyId === member.companyId && status !== SIGN_UP.rejected),
    auctionSessionSpecifyCompanyList: [],
  }
}

/**
 * The session's id and the bidder's place among the sign-ups, counted from 1: in session 12 the
 * third company is "1203". Companies are compared as objects, and one that is not on the list gets
 * "00". Reordering the sign-ups would change the codes of bids already shown.
 */
const codeOf = ({ id, signUps }: Session, bidder: Party): string => `${id}${String(signUps.findIndex(({ company }) => company === bidder) + 1).padStart(2, '0')}`

function stateOf(session: Session, dish: Dish, bid: Bid): string {
  // Comes first, so that a member who sees his own bid in a secret session does not learn how it
  // stands.
  if (isSecret(session)) return '未公开'
  // Compares the bid and not the bidder: the winner's other bids for the dish read as beaten too.
  if (dish.winner) return dish.winner === bid ? '竞价成功' : '淘汰'
  return bestBid(session, dish) === bid ? '领先' : '淘汰'
}

/** Where bids are not public, a member sees his own. */
export function standing(session: Session, dish: Dish, member?: Member): AuctionBidPrice {
  // Without a member, a secret session yields an empty list.
  const seen = dish.bids.filter(({ bidder }) => !isSecret(session) || (member && standsFor(member, bidder)))
  return {
    curPrice: isSecret(session) ? null : (bestBid(session, dish)?.offerPrice ?? null),
    recordList: seen.map((bid) => ({
      auctionCompanyCode: codeOf(session, bid.bidder),
      offerTime: bid.offerTime,
      offerPrice: bid.offerPrice,
      statusStr: stateOf(session, dish, bid),
    })),
  }
}

/**
 * The message is the same for every listener of the session, which is why `standing` is asked
 * without a member. The end is called out alone, with no counts. Prices and bids go along only if
 * the change names a dish and the session is not secret; otherwise the spread adds nothing.
 */
function call({ session, dish, isEnd }: Change): AuctionHallMessage {
  if (isEnd) return { end: 1 }
  return {
    auctionSessionId: session.id,
    lookerCount: session.lookers.size,
    signUpCount: session.signUps.length,
    bidPriceCount: session.dishes.reduce((sum, { bids }) => sum + bids.length, 0),
    status: session.status,
    realEndTime: session.schedule.realEndTime!,
    serverTime: now(),
    ...(dish && !isSecret(session) && { dishId: dish.id, ...standing(session, dish) }),
  }
}

/** `userId` is a session's code and a name of the listener's own. Undefined for a session that there is none of. */
export function enterHall(userId: string, send: (text: string) => void): { hear: (text: string) => void; leave: () => void } | undefined {
  // The dash belongs to the comparison: without it, code "A1" would also match a listener of
  // "A12".
  const session = sessions.find(({ auctionSessionCode }) => userId.startsWith(`${auctionSessionCode}-`))
  if (!session) return undefined
  const unfollow = follow()
  // Changes of all sessions arrive here, so those of others are dropped first. Each change also
  // wakes the rivals; `awaken` keeps one pending bid per session, so many listeners do not
  // multiply the bids.
  const unlisten = listen((change) => {
    if (change.session !== session) return
    send(JSON.stringify(plain('/auction/hall', call(change))))
    awaken(session)
  })
  // Once on entering as well, or a hall in which nothing changes would never see a rival's bid.
  awaken(session)
  return {
    hear: (text) => text === 'ping' && send('pong'),
    // Both must be undone, or changes would still be sent to a listener who has gone.
    leave() {
      unlisten()
      unfollow()
    },
  }
}
