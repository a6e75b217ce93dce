// The course of a session: from its submission over the platform's desk and the hall to its winner. What the platform's
// people do happens a moment after it was asked for.
import type { AuctionSchedule } from '../../src/commands/auctionRecords'
import { maskName } from '../../src/features/auction/hall'
import { SESSION } from '../../src/features/auction/statuses'
import { bigAdd, bigMultipy } from '../../src/util/numbers'
import { DESK_TIME } from '../agenda'
import { isEntrusted, moveTo, note, planFor, SALE, unscheduled, type Bid, type Dish, type Session } from '../auctions'
import { BUYER, placeOrder, SELLER } from '../orders'
import { paper } from '../papers'
import { now } from '../records'
import { bestBid, returnDeposit, returnSignUp } from './bidding'

const PLATFORM = '平台运营'
const SECOND = 1000
const MINUTE = 60 * SECOND

/** The hall counts the bids of a session that is over. */
const COUNTING = 2 * SECOND

const atTheDesk = (happen: (session: Session) => void) => (session: Session) => planFor(session, now() + DESK_TIME, () => happen(session))

/** What becomes of a session by itself. */
const follows: Partial<Record<number, (session: Session) => void>> = {
  [SESSION.submitted]: atTheDesk((session) => review(session, true, PLATFORM)),
  [SESSION.unpublished]: atTheDesk((session) => publish(session, schedule(session, soon(), 10))),
  [SESSION.coming]: (session) => planFor(session, session.schedule.beginTime!, () => begin(session)),
  [SESSION.running]: awaitEnd,
  [SESSION.closing]: (session) => planFor(session, now() + COUNTING, () => count(session)),
  [SESSION.changed]: atTheDesk((session) => goBack(session, PLATFORM, '场次变更审核', '审核通过')),
  [SESSION.ending]: atTheDesk((session) => stop(session, SESSION.stopped, '场次终止', '审核通过')),
}

export function enter(session: Session, status: number): void {
  moveTo(session, status)
  follows[status]?.(session)
}

export const bySale = ({ auctionSessionType }: Session): boolean => auctionSessionType === SALE

/** What a dish comes to at a price. */
const sumOf = ({ terms: { dishType, weight } }: Dish, price: number): number => (dishType === 1 ? price : bigMultipy(Number(weight) || 1, price, 2))

const startSum = ({ dishes }: Session): number => dishes.reduce((sum, dish) => bigAdd(sum, sumOf(dish, Number(dish.terms.startPrice))), 0)

const roundDeposit = (sum: number, percent: number): number => Math.max(1000, Math.round((sum * percent) / 100 / 1000) * 1000)

/** Yuan that its initiator puts up before it is submitted; once is enough. */
export const initiatorDeposit = (session: Session): number => (session.deposit ? 0 : roundDeposit(startSum(session), 1))

/** An auction company sees first to what it was entrusted with. */
export function submit(session: Session, by: string): void {
  note(session, by, '场次提交')
  enter(session, bySale(session) && isEntrusted(session) ? SESSION.entrusted : SESSION.submitted)
}

/** What is sold takes a contract before it is published. */
export function review(session: Session, passes: boolean, by: string): void {
  note(session, by, '场次提交审核', passes ? '审核通过' : '审核驳回')
  enter(session, passes ? (bySale(session) ? SESSION.unsigned : SESSION.unpublished) : SESSION.draft)
}

export function finishSigning(session: Session): void {
  note(session, session.owner.contact, '合同签署', '签署完成')
  enter(session, SESSION.unpublished)
}

export function withdraw(session: Session, by: string): void {
  note(session, by, '撤销提交')
  enter(session, SESSION.draft)
}

/** Its initiator asks the platform to change it, or to end it. */
export function askFor(session: Session, status: typeof SESSION.changed | typeof SESSION.ending, by: string): void {
  note(session, by, status === SESSION.changed ? '申请变更' : '申请终止')
  session.statusBefore = session.status
  enter(session, status)
}

/** To where it stood before that. */
export function goBack(session: Session, by: string, what: string, result?: string): void {
  note(session, by, what, result)
  enter(session, session.statusBefore)
}

/** The same goods once more, with nobody signed up. */
export function restart(session: Session, by: string): void {
  note(session, by, '重新发起场次')
  Object.assign(session, { schedule: unscheduled, signUps: [] })
  for (const dish of session.dishes) Object.assign(dish, { bids: [], winner: null, order: null })
  moveTo(session, SESSION.depositDue)
}

/** Five minutes to sign up. */
const soon = (): number => Math.ceil(now() / MINUTE + 5) * MINUTE

export const schedule = (session: Session, beginTime: number, minutes: number): AuctionSchedule => ({
  publishTime: now(),
  signUpEndTime: beginTime,
  beginTime,
  endTime: beginTime + minutes * MINUTE,
  realEndTime: beginTime + minutes * MINUTE,
  auctionPeriodMinute: minutes,
  delayPeriod: session.terms.bidType === 1 ? null : 60,
  taxRate: session.dishes[0]?.terms.taxRate ?? 13,
  signUpDeposit: roundDeposit(startSum(session), 5),
})

export function publish(session: Session, schedule: AuctionSchedule): void {
  session.schedule = schedule
  for (const { terms } of session.dishes) terms.taxRate ??= schedule.taxRate
  note(session, PLATFORM, '场次发布')
  enter(session, SESSION.coming)
}

function begin(session: Session): void {
  const taken = session.signUps.filter(({ status }) => status === 2).length
  if (taken < Number(session.terms.startAuctionEnrollNum)) return stop(session, SESSION.aborted, '场次流标', `报名数不足${session.terms.startAuctionEnrollNum}家`)
  note(session, PLATFORM, '竞价开始')
  enter(session, SESSION.running)
}

/** Late bids move it. */
function awaitEnd(session: Session): void {
  planFor(session, session.schedule.realEndTime!, () => (now() < session.schedule.realEndTime! ? awaitEnd(session) : enter(session, SESSION.closing)))
}

function count(session: Session): void {
  if (session.dishes.every(({ bids }) => !bids.length)) return stop(session, SESSION.aborted, '场次流标', '无人出价')
  note(session, PLATFORM, '竞价结束')
  if (session.terms.bidType === 1) return moveTo(session, SESSION.undecided)
  for (const dish of session.dishes) {
    const best = bestBid(session, dish)
    if (best) award(session, dish, best)
  }
  finish(session)
}

/** The company whose bid is chosen gets all that it has bid for. */
export function adjudicate(session: Session, { bidder }: Bid, by: string): void {
  note(session, by, '场次评定', bidder.name)
  for (const dish of session.dishes) {
    const bid = dish.bids.find((bid) => bid.bidder === bidder)
    if (bid) award(session, dish, bid)
  }
  finish(session)
}

export function award(session: Session, dish: Dish, bid: Bid): void {
  const { owner, auctionSessionCode: code, id } = session
  const { breed, spec, sellerMaterialName, deliveryCity, buyerMaterialName, transportCity, weightUnit, deliveryType, taxRate, remark, ...terms } = dish.terms
  const isSale = bySale(session)
  const open = { baseCinderRetention: null, unqualifiedMaterialType: null, deliveryEndTime: null, transportEndTime: null, num: null, numUnit: null }
  const places = { sellerMaterialName, deliveryCity, buyerMaterialName, transportCity }
  dish.winner = bid
  dish.order = placeOrder(
    {
      orderType: isSale ? 5 : 6,
      orderStatus: isSale ? 2 : 1,
      parties: isSale ? [bid.bidder, owner] : [owner, bid.bidder],
      lines: [{ ...open, ...places, resourceId: null, breed, spec, weight: Number(terms.weight) || 0, weightUnit: weightUnit ?? '吨', price: bid.offerPrice }],
      deliveryType,
      taxRate: taxRate ?? 13,
      remark,
      auctionSession: { id, code },
      dishType: terms.dishType === 1 ? 1 : 0,
    },
    isSale ? SELLER : BUYER,
  )
}

const publicName = ({ terms }: Session, { bidder: { name } }: Bid): string => (terms.publicityWinBidMemeber === 1 ? maskName(name) : name)

/** Who won leaves his deposit until the goods are paid for. */
function finish(session: Session): void {
  const winners = session.dishes.flatMap(({ winner }) => winner?.bidder ?? [])
  for (const signUp of session.signUps) if (!winners.includes(signUp.company)) returnSignUp(session, signUp)
  session.notice = paper(
    '成交公告',
    [
      ['场次', session.terms.auctionSessionName],
      ...session.dishes.flatMap(({ terms: { breed }, winner }): [string, string][] => (winner ? [[breed, publicName(session, winner)]] : [])),
    ],
    '澄埠平台',
  )
  giveBack(session)
  moveTo(session, SESSION.ended)
}

function giveBack(session: Session): void {
  if (session.deposit) returnDeposit(session.owner, session.deposit, session.auctionSessionCode)
  session.deposit = 0
}

/** Without a deal. */
function stop(session: Session, status: number, what: string, result: string): void {
  note(session, PLATFORM, what, result)
  for (const signUp of session.signUps) returnSignUp(session, signUp)
  giveBack(session)
  moveTo(session, status)
}
