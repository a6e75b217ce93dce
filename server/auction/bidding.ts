// Signing up and bidding: what a company puts up, what it offers, and who leads.
import { bigAdd, bigMinus, bigMultipy } from '../../src/util/numbers'
import { isSealed } from '../../src/features/auction/tables'
import { announce, type Bid, type Dish, type Session, type SignUp } from '../auctions'
import { Refusal } from '../handler'
import { enter, giveBack, type Payment } from '../ledger'
import type { Party } from '../parties'
import { nextId, now } from '../records'
import { beginning, hallPage, holderPage, tell } from './news'
import type { AttachmentRecord } from '../../src/commands/records'
import { PURCHASE, SALE, SESSION, SIGN_UP } from '../../src/util/statuses'

/** Who puts up a deposit, as the ledger counts sides: whoever submits a session, and who signs up for it. */
export const HOLDER = 0
export const BIDDER = 1

export const holdDeposit = (session: Session, side: Payment['side'], payer: Party, amount: number, way: Payment['way'] = 'bank'): Payment =>
  enter(session, { side, payer, payee: session.owner, kind: 'bond', state: 'held', amount, code: session.auctionSessionCode, by: payer.contact, way })

export function returnDeposit(session: Session, payment: Payment, reason: string): void {
  if (payment.state !== 'held') return
  giveBack(payment)
  const page = payment.side === HOLDER ? holderPage(session) : hallPage(session)
  tell(session, payment.payer, '竞价保证金已退还', page, [['退还原因', reason]], payment.amount)
}

export const signUpOf = ({ signUps }: Session, { userId, companyId }: Pick<Party, 'userId' | 'companyId'>): SignUp | undefined =>
  signUps.find(({ company }) => (companyId === null ? company.userId === userId : company.companyId === companyId))

/** Where a deposit is due, it waits for that. */
export function signUp(session: Session, company: Party, licences: AttachmentRecord[] = []): SignUp {
  const deposit = Number(session.schedule.signUpDeposit)
  const status = deposit > 0 ? -1 : 1
  const made: SignUp = { id: nextId(), company, time: now(), status, opinion: null, deposit, payment: null, licences }
  session.signUps.push(made)
  announce({ session })
  return made
}

export function paySignUp(session: Session, signUp: SignUp): void {
  signUp.payment = holdDeposit(session, BIDDER, signUp.company, signUp.deposit)
  signUp.status = SIGN_UP.toReview
  announce({ session })
}

export function judgeSignUp(session: Session, signUp: SignUp, passes: boolean, opinion: string): void {
  Object.assign(signUp, { status: passes ? SIGN_UP.accepted : SIGN_UP.rejected, opinion })
  if (passes) tell(session, signUp.company, '竞价报名已通过', hallPage(session), [beginning(session)])
  else if (signUp.payment) returnDeposit(session, signUp.payment, `报名未通过：${opinion}`)
  else tell(session, signUp.company, '竞价报名未通过', hallPage(session), [['审批意见', opinion]])
  announce({ session })
}

/** The highest bid for what is sold, the lowest for what is bought; of equal ones the first. */
export const bestBid = ({ auctionSessionType }: Session, { bids }: Pick<Dish, 'bids'>): Bid | null =>
  bids.reduceRight<Bid | null>((best, bid) => {
    const isBetter = best && (auctionSessionType === SALE ? bid.offerPrice > best.offerPrice : bid.offerPrice < best.offerPrice)
    return !best || isBetter ? bid : best
  }, null)

/** Until it is over, nobody sees the others' bids. */
export const isSecret = ({ terms, status }: Session): boolean => isSealed(terms) && status !== SESSION.ended

/** The least that goes further than the bids before; where nobody sees them, anything up to the start price does. */
export function nextPrice(session: Session, dish: Dish): number {
  const best = bestBid(session, dish)
  if (!best || isSealed(session.terms)) return Number(dish.terms.startPrice)
  return session.auctionSessionType === SALE ? bigAdd(best.offerPrice, dish.terms.priceRange) : bigMinus(best.offerPrice, dish.terms.priceRange)
}

/** A bid in the last `delayPeriod` seconds moves the end by as much. */
export function placeBid(session: Session, dish: Dish, by: Pick<Party, 'userId' | 'companyId'>, offerPrice: number): Bid {
  if (session.status !== SESSION.running) throw new Refusal('该场次不在竞价中')
  const signUp = signUpOf(session, by)
  if (signUp?.status !== SIGN_UP.accepted) throw new Refusal('贵公司尚未通过本场次报名')
  const next = nextPrice(session, dish)
  if (!(next > 0)) throw new Refusal('当前价已不能再减')
  const goesFurther = session.auctionSessionType === SALE ? offerPrice >= next : offerPrice <= next
  if (!goesFurther || !(offerPrice > 0)) throw new Refusal(`出价不得${session.auctionSessionType === PURCHASE ? '高' : '低'}于${next}元`)
  const bid = { id: nextId(), bidder: signUp.company, offerTime: now(), offerPrice }
  dish.bids.unshift(bid)
  const delay = bigMultipy(session.schedule.delayPeriod, 1000)
  if (session.schedule.realEndTime! - now() < delay) session.schedule.realEndTime = now() + delay
  announce({ session, dish })
  return bid
}
