// The course of a session: from its submission over the platform's desk and the hall to its winner. What the platform's
// people do happens a moment after it was asked for.
import type { AuctionSchedule } from '../../src/commands/auctionRecords'
import { maskName } from '../../src/features/auction/hall'
import { isSealed } from '../../src/features/auction/tables'
import { bigAdd, bigMultipy, toFixed } from '../../src/util/numbers'
import { isLot } from '../../src/util/orderTables'
import { BUYER, ORDER, SALE, SELLER, SESSION, SIGN_UP } from '../../src/util/statuses'
import { DESK_TIME } from '../agenda'
import { isEntrusted, moveTo, note, planFor, unscheduled, type Bid, type Dish, type Session, type SignUp } from '../auctions'
import { dropFor } from '../esign/flows'
import { heldOf, passOn } from '../ledger'
import { placeOrder } from '../orders'
import { paper } from '../papers'
import { platform } from '../parties'
import { now } from '../records'
import { bestBid, BIDDER, HOLDER, returnDeposit } from './bidding'
import { beginning, hallPage, holderPage, tell, tellHolders } from './news'

const PLATFORM = platform.contact
const SECOND = 1000
const MINUTE = 60 * SECOND

/** The hall counts the bids of a session that is over. */
const COUNTING = 2 * SECOND

const atTheDesk = (happen: (session: Session) => void) => (session: Session) => planFor(session, now() + DESK_TIME, () => happen(session))

/** What becomes of a session by itself. */
const follows: Partial<Record<number, (session: Session) => void>> = {
  // Nothing has come of the payment.
  [SESSION.depositDue]: atTheDesk((session) => enter(session, SESSION.draft)),
  [SESSION.submitted]: atTheDesk((session) => review(session, true, PLATFORM)),
  [SESSION.unpublished]: atTheDesk((session) => publish(session, schedule(session, soon(), 10))),
  [SESSION.coming]: (session) => planFor(session, session.schedule.beginTime!, () => begin(session)),
  [SESSION.running]: awaitEnd,
  [SESSION.paused]: atTheDesk(resume),
  [SESSION.closing]: (session) => planFor(session, now() + COUNTING, () => count(session)),
  [SESSION.changed]: atTheDesk((session) => goBack(session, PLATFORM, '场次变更审核', '审核通过')),
  [SESSION.ending]: atTheDesk((session) => stop(session, SESSION.stopped, '场次终止', '审核通过')),
}

export function enter(session: Session, status: number): void {
  moveTo(session, status)
  follows[status]?.(session)
}

const bySale = ({ auctionSessionType }: Session): boolean => auctionSessionType === SALE

/** What a dish comes to at a price. */
const sumOf = ({ terms }: Dish, price: number): number => (isLot(terms) ? price : bigMultipy(Number(terms.weight) || 1, price, 2))

const startSum = ({ dishes }: Session): number => dishes.reduce((sum, dish) => bigAdd(sum, sumOf(dish, Number(dish.terms.startPrice))), 0)

const roundDeposit = (sum: number, percent: number): number => Math.max(1000, Math.round((sum * percent) / 100 / 1000) * 1000)

/** Yuan that are put up with a submission, until it is taken back or the session is over. */
export const initiatorDeposit = (session: Session): number => roundDeposit(startSum(session), 1)

/** An auction company sees first to what it was entrusted with. */
export function submit(session: Session, by: string): void {
  note(session, by, '场次提交')
  const isReviewed = bySale(session) && isEntrusted(session)
  if (isReviewed) tell(session, session.house!, '委托场次待我审核', holderPage(session, 'aucntionAuditPage'))
  enter(session, isReviewed ? SESSION.entrusted : SESSION.submitted)
}

/** What is sold takes a contract before it is published. */
export function review(session: Session, passes: boolean, by: string): void {
  note(session, by, '场次提交审核', passes ? '审核通过' : '审核驳回')
  if (!passes) return toDraft(session, '场次审核未通过')
  if (!bySale(session)) return enter(session, SESSION.unpublished)
  tellHolders(session, '场次审核已通过，待签署合同', signingPage(session))
  enter(session, SESSION.unsigned)
}

const signingPage = ({ id, auctionSessionCode }: Session): string => `/pages/contractManage/index?templeteType=23&buzId=${id}&contractType=2&buzNo=${auctionSessionCode}`

/** Only what has been submitted is secured. */
function toDraft(session: Session, reason: string): void {
  tellHolders(session, reason)
  for (const payment of heldOf(session)) returnDeposit(session, payment, reason)
  enter(session, SESSION.draft)
}

export function finishSigning(session: Session): void {
  note(session, session.owner.contact, '合同签署', '签署完成')
  enter(session, SESSION.unpublished)
}

export function withdraw(session: Session, by: string): void {
  note(session, by, '撤销提交')
  toDraft(session, '场次已撤销提交')
}

/** Its initiator asks the platform to change it, or to end it. */
export function askFor(session: Session, status: typeof SESSION.changed | typeof SESSION.ending, by: string): void {
  note(session, by, status === SESSION.changed ? '申请变更' : '申请终止')
  // A contract that is being signed is not signed any more.
  dropFor(session.auctionSessionCode)
  session.statusBefore = session.status === SESSION.signing ? SESSION.unsigned : session.status
  enter(session, status)
}

/** To where it stood before that. */
export function goBack(session: Session, by: string, what: string, result?: string): void {
  note(session, by, what, result)
  tellHolders(session, '场次已恢复', undefined, [['原因', what]])
  enter(session, session.statusBefore)
}

/** The same goods once more, with nobody signed up. */
export function restart(session: Session, by: string): void {
  note(session, by, '重新发起场次')
  tellHolders(session, '场次已重新发起，待提交')
  Object.assign(session, { schedule: unscheduled, signUps: [] })
  for (const dish of session.dishes) Object.assign(dish, { bids: [], winner: null, order: null })
  moveTo(session, SESSION.draft)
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
  delayPeriod: isSealed(session.terms) ? null : 60,
  taxRate: session.dishes[0]?.terms.taxRate ?? 13,
  signUpDeposit: roundDeposit(startSum(session), 5),
})

export function publish(session: Session, schedule: AuctionSchedule): void {
  session.schedule = schedule
  for (const { terms } of session.dishes) terms.taxRate ??= schedule.taxRate
  note(session, PLATFORM, '场次发布')
  tellHolders(session, '场次已发布', undefined, [beginning(session)])
  enter(session, SESSION.coming)
}

function begin(session: Session): void {
  const taken = session.signUps.filter(({ status }) => status === SIGN_UP.accepted).length
  if (taken < Number(session.terms.startAuctionEnrollNum)) return stop(session, SESSION.aborted, '场次流标', `报名数不足${session.terms.startAuctionEnrollNum}家`)
  note(session, PLATFORM, '竞价开始')
  for (const { status, company } of session.signUps) if (status === SIGN_UP.accepted) tell(session, company, '竞价已开始', hallPage(session))
  enter(session, SESSION.running)
}

/** Whoever was interrupted finds time to bid. */
function resume(session: Session): void {
  note(session, PLATFORM, '竞价恢复')
  session.schedule.realEndTime = Math.max(session.schedule.realEndTime!, now() + 30 * MINUTE)
  enter(session, SESSION.running)
}

/** Late bids move it. */
function awaitEnd(session: Session): void {
  planFor(session, session.schedule.realEndTime!, () => (now() < session.schedule.realEndTime! ? awaitEnd(session) : enter(session, SESSION.closing)))
}

function count(session: Session): void {
  // A tender is decided by the bids for its first dish.
  const wanted = isSealed(session.terms) ? session.dishes.slice(0, 1) : session.dishes
  if (wanted.every(({ bids }) => !bids.length)) return stop(session, SESSION.aborted, '场次流标', '无人出价')
  note(session, PLATFORM, '竞价结束')
  if (isSealed(session.terms)) {
    tellHolders(session, '竞价已结束，待我评定', holderPage(session, 'auctionAccess'))
    return moveTo(session, SESSION.undecided)
  }
  for (const dish of session.dishes) {
    const best = bestBid(session, dish)
    if (best) award(session, dish, best)
  }
  finish(session)
}

/** The company whose bid is chosen gets all that it has bid for: of the other dishes, by its best bid. */
export function adjudicate(session: Session, chosen: Bid, by: string): void {
  note(session, by, '场次评定', chosen.bidder.name)
  for (const dish of session.dishes) {
    const own = dish.bids.filter(({ bidder }) => bidder === chosen.bidder)
    const bid = own.includes(chosen) ? chosen : bestBid(session, { bids: own })
    if (bid) award(session, dish, bid)
  }
  finish(session)
}

function award(session: Session, dish: Dish, bid: Bid): void {
  const { owner, auctionSessionCode: code, id } = session
  const { breed, spec, sellerMaterialName, deliveryCity, buyerMaterialName, transportCity, weightUnit, deliveryType, taxRate, remark, ...terms } = dish.terms
  const isSale = bySale(session)
  const open = { baseCinderRetention: null, unqualifiedMaterialType: null, deliveryEndTime: null, transportEndTime: null, num: null, numUnit: null }
  const places = { sellerMaterialName, deliveryCity, buyerMaterialName, transportCity }
  dish.winner = bid
  dish.order = placeOrder(
    {
      orderType: isSale ? 5 : 6,
      orderStatus: isSale ? ORDER.toBuyer : ORDER.toSeller,
      parties: isSale ? [bid.bidder, owner] : [owner, bid.bidder],
      lines: [{ ...open, ...places, resourceId: null, breed, spec, weight: Number(terms.weight) || 0, weightUnit: weightUnit ?? '吨', price: bid.offerPrice }],
      deliveryType,
      taxRate: taxRate ?? 13,
      remark,
      auctionSession: { id, code },
      dishType: isLot(terms) ? 1 : 0,
    },
    isSale ? SELLER : BUYER,
  )
}

const publicName = ({ terms }: Session, { bidder: { name } }: Bid): string => (terms.publicityWinBidMemeber === 1 ? maskName(name) : name)

/** Who won leaves his deposit as the bond of his order. */
function secureOrder(session: Session, { company, payment }: SignUp): void {
  const won = session.dishes.find(({ winner }) => winner?.bidder === company)
  if (!won?.order || payment?.state !== 'held') return
  passOn(session, won.order, payment, bySale(session) ? BUYER : SELLER)
  tell(session, company, '竞价已中标', hallPage(session), [
    ['订单编号', won.order.orderCode],
    ['竞价保证金', `${toFixed(payment.amount)}元，转为订单履约金`],
  ])
}

function finish(session: Session): void {
  for (const signUp of session.signUps) secureOrder(session, signUp)
  session.notice = paper(
    '成交公告',
    [['场次', session.terms.auctionSessionName], ...session.dishes.map(({ terms: { breed }, winner }): [string, string] => [breed, winner ? publicName(session, winner) : '流拍'])],
    '澄埠平台',
  )
  tellHolders(session, '场次已成交')
  close(session, '场次已成交', '未中标')
  moveTo(session, SESSION.ended)
}

/** Nothing of it waits or stays held any more. */
function close(session: Session, forHolder: string, forBidders: string): void {
  for (const signUp of session.signUps) if (signUp.status < SIGN_UP.accepted) Object.assign(signUp, { status: SIGN_UP.rejected, opinion: forHolder })
  for (const payment of heldOf(session, HOLDER)) returnDeposit(session, payment, forHolder)
  for (const payment of heldOf(session, BIDDER)) returnDeposit(session, payment, forBidders)
}

/** Without a deal. */
function stop(session: Session, status: number, what: string, result: string): void {
  note(session, PLATFORM, what, result)
  tellHolders(session, what, undefined, [['原因', result]])
  close(session, what, what)
  moveTo(session, status)
}
