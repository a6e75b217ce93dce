// The companies that nobody looks in as: they review who signs up with them, and bid against whoever is in front.
import { isSealed } from '../../src/features/auction/tables'
import { SESSION, SIGN_UP } from '../../src/util/statuses'
import { plan } from '../agenda'
import { isHeldBy, type Session, type SignUp } from '../auctions'
import { members } from '../members'
import type { Party } from '../parties'
import { now } from '../records'
import { bestBid, judgeSignUp, nextPrice, placeBid } from './bidding'
import { holderPage, tellHolders } from './news'

const SECOND = 1000

/** Where they stop, as a share of the start price. */
const LIMIT = 0.08

export const isPlayed = ({ userId }: Party): boolean => Boolean(members.find((member) => member.userId === userId)?.is)

/** Where somebody is about to bid. */
const awake = new Set<Session>()

/** Somebody thinks about it for a few seconds, and bids if it is worth it. */
export function awaken(session: Session): void {
  if (session.status !== SESSION.running || isSealed(session.terms) || awake.has(session)) return
  awake.add(session)
  plan(now() + Math.round((4 + Math.random() * 14) * SECOND), () => {
    awake.delete(session)
    bid(session)
  })
}

function bid(session: Session): void {
  if (session.status !== SESSION.running) return
  const wanted = session.dishes.filter((dish) => Math.abs(nextPrice(session, dish) / Number(dish.terms.startPrice) - 1) < LIMIT)
  const dish = wanted[Math.floor(Math.random() * wanted.length)]
  if (!dish) return
  const rivals = session.signUps.filter(({ status, company }) => status === SIGN_UP.accepted && !isPlayed(company) && company !== bestBid(session, dish)?.bidder)
  const rival = rivals[Math.floor(Math.random() * rivals.length)]
  if (rival) placeBid(session, dish, rival.company, nextPrice(session, dish))
}

/** Who is looked in as reviews for himself. */
export function awaitReview(session: Session, signUp: SignUp): void {
  tellHolders(session, '竞拍企业已报名', holderPage(session, 'signUpAucntionAuditPage'), [['报名企业', signUp.company.name]])
  if (members.some((member) => member.is && isHeldBy(session, member))) return
  plan(now() + 10 * SECOND, () => signUp.status === SIGN_UP.toReview && judgeSignUp(session, signUp, true, '资料齐全'))
}
