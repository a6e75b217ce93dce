// The companies that nobody looks in as: they review who signs up with them, and bid against whoever is in front.
import { SESSION } from '../../src/features/auction/statuses'
import { plan } from '../agenda'
import { isHeldBy, SALE, type Session, type SignUp } from '../auctions'
import { sendTo, type News } from '../inbox'
import { members } from '../members'
import type { Party } from '../parties'
import { now } from '../records'
import { bestBid, judgeSignUp, nextPrice, placeBid } from './bidding'

const SECOND = 1000

/** Where they stop, as a share of the start price. */
const LIMIT = 0.08

const isPlayed = ({ userId }: Party): boolean => Boolean(members.find((member) => member.userId === userId)?.is)

/** Where somebody is about to bid. */
const awake = new Set<Session>()

/** Somebody thinks about it for a few seconds, and bids if it is worth it. */
export function awaken(session: Session): void {
  if (session.status !== SESSION.running || session.terms.bidType === 1 || awake.has(session)) return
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
  const rivals = session.signUps.filter(({ status, company }) => status === 2 && !isPlayed(company) && company !== bestBid(session, dish)?.bidder)
  const rival = rivals[Math.floor(Math.random() * rivals.length)]
  if (rival) placeBid(session, dish, rival.company, nextPrice(session, dish))
}

const askForReview = ({ id, terms, auctionSessionType }: Session, { company }: SignUp): News => ({
  msgType: '竞拍企业已报名',
  jumpType: 'NEW',
  orderType: -1,
  content: JSON.stringify([
    { key: '场次名称', value: terms.auctionSessionName },
    { key: '报名企业', value: company.name },
  ]),
  appJumpUrl: `/pages/${auctionSessionType === SALE ? 'sellerCenter/auctionManage' : 'buyerCenter/biddingManage'}/signUpAucntionAuditPage?id=${id}`,
})

/** Who is looked in as reviews for himself. */
export function awaitReview(session: Session, signUp: SignUp): void {
  const holders = members.filter((member) => member.is && isHeldBy(session, member))
  for (const { userId } of holders) sendTo(userId, askForReview(session, signUp))
  if (holders.length) return
  plan(now() + 10 * SECOND, () => signUp.status === 1 && judgeSignUp(session, signUp, true, '资料齐全'))
}
