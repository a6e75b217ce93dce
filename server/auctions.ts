// The auction sessions. Each is kept once; what its initiator and the hall see of it is worked out from there.
import type { AuctionDishTerms, AuctionSchedule, AuctionSession, AuctionSessionTerms, AuctionSpecifyCompany, AuctionType } from '../src/commands/auctionRecords'
import type { OperationLogEntry } from '../src/commands/orderRecords'
import type { AttachmentRecord } from '../src/commands/records'
import { SALE, SESSION, type SignUpStatus } from '../src/util/statuses'
import type { Member } from './accounts'
import { plan } from './agenda'
import { Refusal } from './handler'
import type { Payment } from './ledger'
import type { Order } from './orders'
import { standsFor, type Party } from './parties'
import { documentNo, nextId, now } from './records'
import { demandCentre } from './rights'

export interface Session extends Pick<AuctionSession, 'id' | 'auctionSessionCode' | 'auctionSessionType' | 'status'> {
  terms: AuctionSessionTerms
  schedule: AuctionSchedule
  /** Whose goods are sold, or who buys. */
  owner: Party
  /** The auction company that it is entrusted to; the owner itself, where that is one. */
  house: Party | null
  files: AttachmentRecord[]
  dishes: Dish[]
  /** Whom a directed session is open to. */
  members: AuctionSpecifyCompany[]
  signUps: SignUp[]
  /** The deposits of who submitted it and of who signed up. */
  payments: Payment[]
  /** Who follows it, and who has looked at it; user ids. */
  stars: Set<number>
  lookers: Set<number>
  /** Says who won. */
  notice: AttachmentRecord | null
  /** The newest first. */
  log: OperationLogEntry[]
  /** Where it goes back to when a change or its end is not to be. */
  statusBefore: number
  /** Counts its moves: what was planned before one doesn't hold after it. */
  moves: number
}

export interface Dish {
  id: number
  dishCode: string
  terms: AuctionDishTerms
  /** The newest first. */
  bids: Bid[]
  winner: Bid | null
  /** What came of it. */
  order: Order | null
}

export interface Bid {
  id: number
  bidder: Party
  offerTime: number
  offerPrice: number
}

export interface SignUp {
  id: number
  company: Party
  time: number
  status: SignUpStatus
  opinion: string | null
  /** Yuan that it takes, and the payment of them. */
  deposit: number
  payment: Payment | null
  licences: AttachmentRecord[]
}

/** The newest first. */
export const sessions: Session[] = []

export function createDish(type: AuctionType, terms: AuctionDishTerms): Dish {
  const id = nextId()
  return { id, dishCode: documentNo(type === SALE ? 'PP' : 'ZB', id), terms, bids: [], winner: null, order: null }
}

export interface Draft {
  type: AuctionType
  terms: AuctionSessionTerms
  owner: Party
  house: Party | null
  files: AttachmentRecord[]
  dishes: AuctionDishTerms[]
  members: AuctionSpecifyCompany[]
}

export function draftSession({ type, dishes, ...rest }: Draft, id = nextId()): Session {
  const session: Session = {
    ...rest,
    id,
    auctionSessionCode: documentNo('JP', id),
    auctionSessionType: type,
    status: SESSION.draft,
    schedule: unscheduled,
    dishes: dishes.map((terms) => createDish(type, terms)),
    signUps: [],
    payments: [],
    stars: new Set(),
    lookers: new Set(),
    notice: null,
    log: [],
    statusBefore: SESSION.draft,
    moves: 0,
  }
  sessions.unshift(session)
  return session
}

export const unscheduled: AuctionSchedule = {
  beginTime: null,
  endTime: null,
  realEndTime: null,
  signUpEndTime: null,
  publishTime: null,
  auctionPeriodMinute: null,
  delayPeriod: null,
  taxRate: null,
  signUpDeposit: null,
}

export const isEntrusted = ({ house, owner }: Session): boolean => house !== null && house.companyId !== owner.companyId

/** Who holds it: the company that it belongs to, and the auction company. */
export const isHeldBy = ({ owner, house }: Session, member: Member): boolean => standsFor(member, owner) || (house !== null && standsFor(member, house))

export function findSession(id: number | string): Session {
  const session = sessions.find((session) => session.id === Number(id))
  if (!session) throw new Refusal('该场次不存在')
  return session
}

/** Refuses whoever doesn't hold it. */
export function ownSession(id: number | string, member: Member): Session {
  const session = findSession(id)
  if (!isHeldBy(session, member)) throw new Refusal('该场次不存在')
  demandCentre(member, session.auctionSessionType === SALE ? 'sellerCenter' : 'buyerCenter')
  return session
}

export function note({ log }: Session, userName: string, businessName: string, result = '操作成功'): void {
  log.unshift({ userName, lastAccess: now(), businessName, result })
}

// What the hall hears

export interface Change {
  session: Session
  /** Has a new bid. */
  dish?: Dish
  /** The bidding is over. */
  isEnd?: true
}

const listeners = new Set<(change: Change) => void>()

/** Hears of every change of every session, until what it returns is called. */
export function listen(listener: (change: Change) => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

export const announce = (change: Change): void => listeners.forEach((listener) => listener(change))

export function moveTo(session: Session, status: number): void {
  session.status = status
  session.moves += 1
  announce(status === SESSION.closing ? { session, isEnd: true } : { session })
}

/** Happens then, unless the session has moved on before. */
export function planFor(session: Session, time: number, happen: () => void): void {
  const { moves } = session
  plan(time, () => session.moves === moves && happen())
}
