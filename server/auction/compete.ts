// What a company takes part in, a row a dish.
import type { AuctionCompeteRow, CompeteSearch } from '../../src/commands/auctionHallRecords'
import type { RecordPage } from '../../src/commands/records'
import { isSealed } from '../../src/features/auction/tables'
import { PURCHASE, SALE, SESSION, SIGN_UP } from '../../src/util/statuses'
import type { Member } from '../accounts'
import { sessions, type Dish, type Session } from '../auctions'
import { standsFor } from '../parties'
import { has, pageOf } from '../records'
import { bestBid, signUpOf } from './bidding'
import { isOpenTo, standing } from './hall'
import { ofItsKind } from './views'

/** A range is open where it names no time. */
export const within = (time: number | null, from: number | '' | undefined, to: number | '' | undefined): boolean =>
  (!from || (time ?? 0) >= from) && (!to || (time ?? Infinity) <= to)

/**
 * An absent or empty filter matches every row, but 0 is a real filter: isSignUp 0 asks for rows
 * without a sign-up. In `within`, by contrast, a bound of 0 leaves the range open.
 */
const is = (value: number | null, wanted: number | '' | undefined): boolean => wanted === undefined || wanted === '' || value === wanted

/**
 * Takes the first match in the order of the dish's list, so the offerPrice of a row depends on how
 * `bids` is ordered.
 */
const ownBid = ({ bids }: Dish, member: Member) => bids.find(({ bidder }) => standsFor(member, bidder))

const isWonBy = ({ winner }: Dish, member: Member): boolean => winner !== null && standsFor(member, winner.bidder)

/** Of the company's bid: 0 none, 1 beaten, 2 in front, 3 won, 4 not public, 5 to be decided. */
function bidState(session: Session, dish: Dish, member: Member): number {
  // The order of these tests matters. This one goes first because the last line takes it for
  // granted that the dish has a bid.
  if (!ownBid(dish, member)) return 0
  if (dish.winner) return isWonBy(dish, member) ? 3 : 1
  // Asked before sealing, so a sealed session that waits for its decision gives 5 and not 4.
  if (session.status === SESSION.undecided) return 5
  if (isSealed(session.terms)) return 4
  return standsFor(member, bestBid(session, dish)!.bidder) ? 2 : 1
}

function rowOf(session: Session, dish: Dish, member: Member): AuctionCompeteRow {
  const { id, auctionSessionCode, terms, schedule, status, owner, house } = session
  // Undefined where the member has no sign-up; the row then shows isSignUp 0 and no opinion.
  const made = signUpOf(session, member)
  // Guards the winner's fields below: a beaten company gets null for winTime and orderCode, though
  // the dish may have both.
  const won = isWonBy(dish, member)
  // The dish's terms are spread first, so the fields named after them win where names collide.
  // isBidPrice looks at the whole session and offerPrice at this dish alone: with a bid on dish A
  // only, the row of dish B has isBidPrice 1, offerPrice null and status 0. `standing` is asked
  // without a member, which matters only for its record list, not for curPrice.
  return ofItsKind(session, {
    ...dish.terms,
    auctionSessionId: id,
    auctionSessionCode,
    auctionSessionName: terms.auctionSessionName,
    auctionSessionStatus: status,
    resourceCompanyName: owner.name,
    companyName: owner.name,
    auctionCompanyName: house?.name ?? null,
    beginTime: schedule.beginTime,
    endTime: schedule.realEndTime,
    isSpecify: terms.isSpecify,
    dishCode: dish.dishCode,
    status: bidState(session, dish, member),
    approvalOpinion: made?.opinion ?? null,
    isSignUp: made ? 1 : 0,
    isBidPrice: session.dishes.some((one) => ownBid(one, member)) ? 1 : 0,
    offerPrice: ownBid(dish, member)?.offerPrice ?? null,
    curPrice: standing(session, dish).curPrice,
    winTime: won ? dish.winner!.offerTime : null,
    orderCode: won ? (dish.order?.orderCode ?? null) : null,
  })
}

/**
 * The three lists below differ only in `takesPart` and `status`. Where `status` is given, its
 * value for the session replaces the bid state of the row, and it does so before the filter, so
 * statusList is compared with the replaced value.
 */
function search(asked: CompeteSearch, member: Member, takesPart: (session: Session, dish: Dish) => boolean, status?: (session: Session) => number) {
  // Whatever is not PURCHASE, a missing type too, is searched as SALE.
  const type = asked.auctionSessionType === PURCHASE ? PURCHASE : SALE
  const rows = sessions
    .filter(({ auctionSessionType }) => auctionSessionType === type)
    .flatMap((session) =>
      session.dishes.filter((dish) => takesPart(session, dish)).map((dish) => ({ ...rowOf(session, dish, member), ...(status && { status: status(session) }) })),
    )
  // All conditions must hold. A row without a time drops out as soon as its range has a bound,
  // since null counts as 0 against the start and as Infinity against the end: asking for a winTime
  // leaves only dishes that were won.
  const found = rows.filter(
    (row) =>
      has(row.auctionSessionName, asked.auctionSessionName) &&
      has(row.auctionSessionCode, asked.auctionSessionCode) &&
      has(row.resourceCompanyName, asked.resourceCompanyName) &&
      has(row.auctionCompanyName, asked.auctionCompanyName) &&
      has(row.breed, asked.dishName) &&
      has(row.dishCode, asked.dishCode) &&
      within(row.beginTime, asked.beginTimeStart, asked.beginTimeEnd) &&
      within(row.endTime, asked.endTimeStart, asked.endTimeEnd) &&
      within(row.winTime, asked.winTimeStart, asked.winTimeEnd) &&
      is(row.isSignUp, asked.isSignUp) &&
      is(row.isBidPrice, asked.isBidPrice) &&
      (!asked.statusList?.length || asked.statusList.includes(row.status!)),
  )
  return pageOf(found, asked)
}

/**
 * Here the status is that of the sign-up. The second lookup can rely on a result because `search`
 * asks for the status only of dishes that `takesPart` let through.
 */
export const signedUp = (asked: CompeteSearch, member: Member): RecordPage<AuctionCompeteRow> =>
  search(
    asked,
    member,
    (session) => signUpOf(session, member) !== undefined,
    (session) => signUpOf(session, member)!.status,
  )

/**
 * Stars are kept by user and not by company, so colleagues have lists of their own. A starred
 * session leaves the list once it is no longer open to the member.
 */
export const followed = (asked: CompeteSearch, member: Member): RecordPage<AuctionCompeteRow> =>
  search(asked, member, (session) => session.stars.has(member.userId) && isOpenTo(session, member))

/**
 * An undecided session still counts as under way: its bidding has ended, but no dish has a winner
 * yet.
 */
const underWay: readonly number[] = [SESSION.running, SESSION.paused, SESSION.closing, SESSION.undecided]
const over: readonly number[] = [SESSION.ended, SESSION.aborted]

/** "0" under way, "1" won, "2" lost. */
export const bidFor = (asked: CompeteSearch, member: Member): RecordPage<AuctionCompeteRow> =>
  search(asked, member, (session, dish) => {
    // Having signed up is not enough: a sign-up still to be reviewed or rejected keeps the session
    // out of every tab.
    if (signUpOf(session, member)?.status !== SIGN_UP.accepted) return false
    if (asked.tab === '0') return underWay.includes(session.status)
    // Compares two booleans: tab "1" wants dishes that were won, any other value but "0" the rest.
    // A dish that nobody won therefore counts as lost, and so does one that the member never bid
    // for.
    return over.includes(session.status) && isWonBy(dish, member) === (asked.tab === '1')
  })
