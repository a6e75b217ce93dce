// Auctions, forward and reverse, as their holders and bidders trade them in the app, and the orders that come of them.
import type { AuctionDishToSave, AuctionSession, AuctionSessionToSave } from '../../src/commands/auctionRecords'
import { purchaseTabs, saleTabs } from '../../src/features/auction/statuses'
import { bidsToChoose, isNextStep, sessionActions, type SessionAction } from '../../src/features/auction/steps'
import { FLOW, PURCHASE, ROLE, SALE, SESSION, SIGN_UP } from '../../src/util/statuses'
import { companies, roleOf, type Member } from '../accounts'
import { DESK_TIME } from '../agenda'
import { contractOf } from '../auction/contract'
import { moveTo, sessions, type Session } from '../auctions'
import { flows, start, waitingFor } from '../esign/flows'
import { members } from '../members'
import { orders, type Order } from '../orders'
import { partyOf, platform, standsFor } from '../parties'
import { total } from '../records'
import { orderTrade } from './order'
import { byId, endow, payBy, photo, send, signatures, topUps, toSteps, wait, type Begin, type Chance, type Deeds, type Step, type Trade } from './play'

const MINUTE = 60_000

/**
 * All that a deed on a holder's card needs. Bidders have no such row, which is why secure asks
 * only for the other three fields.
 */
interface Turn {
  session: Session
  /** As its holder's list shows it. */
  row: AuctionSession
  as: Member
  chance: Chance
}

const isSale = ({ auctionSessionType }: Session): boolean => auctionSessionType === SALE

// What its holders write

function dish(type: typeof SALE | typeof PURCHASE, chance: Chance): AuctionDishToSave {
  // A lot is priced as a whole, 90,000 in steps of 500, and may have no weight. Otherwise start
  // price and step are picked as a pair, so that 9.99 goes with 0.01 and not with 10.
  const isLot = chance.once(3)
  const [startPrice, priceRange] = isLot
    ? [90_000, 500]
    : chance.pick([
        [2510, 10],
        [9.99, 0.01],
      ] as const)
  return {
    breed: '重型废钢',
    grandBreed: '废钢',
    spec: '厚度≥6mm',
    taxRate: 13,
    sellerMaterialName: '卖家料场',
    deliveryCity: '江苏省常州市',
    buyerMaterialName: '买家料场',
    transportCity: '江苏省苏州市',
    weight: isLot ? chance.pick([null, 12.4]) : chance.pick([0.35, 33, 128.7713]),
    weightUnit: '吨',
    dishType: isLot ? 1 : 0,
    deliveryType: chance.once(2) ? 0 : 1,
    estimatePrice: null,
    startPrice,
    priceRange,
    remark: null,
    dangerFlag: type === SALE && chance.once(6) ? 1 : 0,
    deliveryDeadlineNote: null,
    subject: null,
    ownershipMaterialId: photo,
  }
}

/**
 * Gives a new session, with empty id and code; deeds that change an existing one put its id over
 * it. An open session has isSpecify 1 and names no companies, a closed one lists the invited. Only
 * a purchase can get bidType 1, which the title calls sealed bids.
 */
function write(type: typeof SALE | typeof PURCHASE, house: Member | undefined, invited: Member[], chance: Chance): AuctionSessionToSave {
  const isOpen = chance.once(2)
  return {
    id: '',
    auctionSessionCode: '',
    auctionSessionName: '废钢竞价',
    isSpecify: isOpen ? 1 : 0,
    startAuctionEnrollNum: chance.pick([1, 1, 2]),
    bidType: type === PURCHASE && chance.once(2) ? 1 : 0,
    auctionCompanyId: house?.companyId ?? '',
    attachments: [],
    attachs: String(photo),
    auctionDishList: Array.from({ length: chance.pick([1, 1, 2]) }, () => dish(type, chance)),
    auctionSessionSpecifyCompanyList: isOpen ? [] : invited.map(({ companyId }) => ({ companyId: companyId!, userList: [] })),
  }
}

// What the buttons of its card do

const id = ({ session }: Turn) => ({ id: session.id, todoId: session.id })

/** These end it before anybody has bid; most sessions shall go on. */
const rare: readonly SessionAction[] = ['删除场次', '撤销提交', '申请终止']

/** Whoever is asked for a deposit may leave. */
function secure(
  { session, as, chance }: Pick<Turn, 'session' | 'as' | 'chance'>,
  fen: number,
  command: 'cost_auction_publish_deposit_bank' | 'cost_auction_sign_up_deposit_bank',
): unknown {
  // Without a deposit due this returns 0 and sends nothing. Otherwise the member may still walk
  // away, which leaves the session or sign-up as the command before it made it.
  if (!fen || chance.once(5)) return fen && 'no deposit'
  // The inner send runs first and its reply goes to payBy. Amounts are in fen up to here and
  // reported in yuan: 500000 becomes 5000.
  payBy(as, chance, fen, send(as, command, { performanceType: 1, transamt: fen, relationCode: session.auctionSessionCode }))
  return fen / 100
}

/**
 * Keyed by the labels that sessionActions puts on the card; toSteps gets both. Most deeds choose
 * between a sale command and its _buyer twin, and what they return is a short note on how it went.
 */
const deeds: Deeds<Turn> = {
  场次提交(turn) {
    // The reply tells the deposit for publishing, which is then paid or left unpaid as a separate
    // step.
    const { amt } = send(turn.as, isSale(turn.session) ? 'publish_auction_session' : 'publish_auction_session_buyer', id(turn))!
    return secure(turn, amt, 'cost_auction_publish_deposit_bank')
  },
  场次变更({ session, as, chance }) {
    const type = session.auctionSessionType
    const written = write(
      type,
      members.find(({ companyId }) => companyId === session.house?.companyId),
      [],
      chance,
    )
    // The id has to come after the spread, as write leaves it empty. isSpecify is set to 1 because
    // write was given nobody to invite and may have made the session a closed one.
    send(as, isSale(session) ? 'update_auction_session' : 'update_auction_session_buyer', { ...written, id: session.id, isSpecify: 1 })
    return `${written.auctionDishList.length} dishes`
  },
  重新发起({ session, as, chance }) {
    const written = write(session.auctionSessionType, undefined, [], chance)
    const { amt } = send(as, isSale(session) ? 'auction_resubmit' : 'auction_resubmit_buyer', { ...written, id: session.id })!
    return secure({ session, as, chance }, amt, 'cost_auction_publish_deposit_bank')
  },
  删除场次: (turn) => send(turn.as, isSale(turn.session) ? 'delete_auction_session' : 'delete_auction_session_buyer', id(turn)),
  撤销提交: (turn) => send(turn.as, isSale(turn.session) ? 'auction_session_publish_revoke' : 'auction_session_publish_revoke_buyer', id(turn)),
  撤销终止: (turn) => send(turn.as, isSale(turn.session) ? 'auction_session_end_revoke' : 'auction_session_end_revoke_buyer', id(turn)),
  申请终止: (turn) => send(turn.as, isSale(turn.session) ? 'end_auction_session' : 'end_auction_session_buyer', id(turn)),
  审核({ session, as, chance }) {
    const approvalResult = chance.once(4) ? 2 : 1
    send(as, 'auction_session_company_audit', { id: String(session.id), approvalResult, approvalOpinion: '' })
    return approvalResult === 1 ? 'passed' : 'rejected'
  },
  发起签署({ session, as }) {
    // The reply names the other signer, who comes second in the list after the member himself. His
    // name, phone and company must all be there.
    const other = send(as, 'e_sign_info_signer_contract', { buzId: String(session.id), type: '2', templateType: 23 })!
    const { name, contact, mobile } = partyOf(as)
    const signers = [
      { signName: contact, signPhone: mobile, signCompany: name },
      { signName: other.userName!, signPhone: other.mobile!, signCompany: other.signerName! },
    ]
    // Starts the signing directly in the flows, not by a command. From then on signatures and
    // patience follow it by the session's code.
    start(
      contractOf(session, (party) => standsFor(as, party)),
      partyOf(as),
      '委托拍卖合同',
      signers,
    )
    return other.signerName
  },
  场次评定({ session, as, chance }) {
    // Any bid that bidsToChoose lets through may win, not just the cheapest. At least one has to
    // be left to pick from.
    const bid = chance.pick(bidsToChoose(send(as, 'query_auction_session_buyer', { id: String(session.id) })!))
    send(as, 'adjudicate_auction_session_buyer', { bidId: bid.id })
    return [bid.resourceCompanyName, bid.offerPrice]
  },
}

/**
 * Goes the way of the app: finds the session in the holder's list, opens it, and derives the
 * buttons from the row found. These steps are joined by sign-ups to review and papers to sign.
 */
function holderSteps(session: Session, as: Member, chance: Chance): Step[] {
  const tabs = isSale(session) ? saleTabs : purchaseTabs
  // Asks for the statuses of all tabs together, so that the session is found by its code whatever
  // state it is in.
  const asked = {
    statusList: tabs.flatMap(({ value }) => [...value]),
    auctionSessionName: '',
    auctionSessionCode: session.auctionSessionCode,
    beginTimeStart: '',
    beginTimeEnd: '',
    endTimeStart: '',
    endTimeEnd: '',
    pageNo: 1,
    pageSize: 10,
  } as const
  const [row] = send(as, isSale(session) ? 'page_auction_session' : 'page_auction_session_buyer', asked)!.list!
  // A session that the holder's list doesn't show gives him nothing to do, not even reviews or
  // signatures.
  if (!row) return []
  // The reply is not used; the call makes sure that what the list shows can be opened as well.
  send(as, isSale(session) ? 'query_auction_session' : 'query_auction_session_buyer', { id: String(session.id) })
  // Takes for granted that each holder belongs to one of the companies. The role decides which
  // buttons sessionActions offers.
  const isAuctionCompany = roleOf(companies.find((company) => company.id === as.companyId)!) === ROLE.auction
  const turn: Turn = { session, row, as, chance }
  // Chance is asked only for the rare actions; the others always stay.
  const actions = sessionActions({ type: session.auctionSessionType }, row, isAuctionCompany).filter((action) => !rare.includes(action) || chance.once(6))
  const onCard = toSteps(
    turn,
    actions.map((label) => ({ label })),
    deeds,
    (label) => isNextStep(label as SessionAction),
  )
  return [...onCard, ...reviews(session, as, chance), ...signatures(session.auctionSessionCode, as, chance)]
}

/** Who has signed up waits for a word. */
function reviews({ id, status }: Session, as: Member, chance: Chance): Step[] {
  // Sign-ups are looked at only before and during the bidding; in any other state the detail isn't
  // even asked for.
  if (status !== SESSION.coming && status !== SESSION.running) return []
  const { auctionCompanySignUpList } = send(as, 'query_auction_session_sign_up_audit_detail', { id: String(id) })!
  return auctionCompanySignUpList!.map((signUp) => ({
    by: as,
    label: `报名审核 ${signUp.companyName}`,
    leadsOn: true,
    // One sign-up is decided at a time, although the command takes a list. 1 accepts the company
    // and 2 turns it down.
    take() {
      const approvalResult = chance.once(6) ? 2 : 1
      send(as, 'auction_session_sign_up_confirm', { approvalResult, idList: [signUp.id], approvalOpinion: '资料审核' })
      return approvalResult === 1 ? 'passed' : 'rejected'
    },
  }))
}

// What its bidders do

const everything = {
  auctionSessionName: '',
  auctionCompanyName: '',
  breedSpec: '',
  beginTimeStatus: -1,
  beginTimeStart: '',
  beginTimeEnd: '',
  statusList: [],
  pageNo: 1,
  pageSize: 10,
} as const

/**
 * The notice is read before signing up, since its dangerFlag decides whether a sale needs a paper
 * attached. Where the flag isn't 1, the spread adds nothing. The deposit comes last, because its
 * amount is in the reply to the sign-up.
 */
function signUp(session: Session, as: Member, chance: Chance): unknown {
  send(as, 'check_auction_session_sign_up', { id: String(session.id) })
  const { dangerFlag } = send(as, 'auction_notice_query', { id: String(session.id) })!
  const { amt } = isSale(session)
    ? send(as, 'auction_session_sign_up', { id: String(session.id), ...(dangerFlag === 1 && { attachments: String(photo) }) })!
    : send(as, 'auction_session_sign_up_buyer', { id: String(session.id) })!
  return secure({ session, as, chance }, amt, 'cost_auction_sign_up_deposit_bank')
}

function bidderSteps(session: Session, as: Member, chance: Chance): Step[] {
  const { auctionSessionType, auctionSessionCode } = session
  // What his lists name, he can open.
  const type = isSale(session) ? {} : ({ auctionSessionType: PURCHASE } as const)
  // Only a purchase names its type in the request. Each session in the reply is then opened, which
  // tests that the list and the detail agree on what he may see.
  const taken = send(as, isSale(session) ? 'page_auction_compete_sign_up' : 'page_auction_compete_sign_up_buyer', { ...type, auctionSessionCode, pageNo: 1, pageSize: 10 })!.list!
  for (const { auctionSessionId } of taken) send(as, 'query_auction_detail', { id: String(auctionSessionId) })

  const [row] = send(as, 'page_auction_session_hall', { ...everything, auctionSessionType, auctionSessionCode })!.list!
  // He can sign up as long as the session hasn't begun, unless he is accepted or awaits review, so
  // someone turned down may try again. A session missing from the hall fails this test and the
  // next and gives no steps.
  if (row?.status === SESSION.coming && row.signUpStatus !== SIGN_UP.toReview && row.signUpStatus !== SIGN_UP.accepted) {
    return [{ by: as, label: '我要报名', leadsOn: true, isFree: true, take: () => signUp(session, as, chance) }]
  }
  if (row?.status !== SESSION.running || row.signUpStatus !== SIGN_UP.accepted) return []
  return send(as, 'query_auction_detail', { id: String(session.id) })!.auctionDishList!.map(({ id: dishId, startPrice, priceRange, breed }) => ({
    by: as,
    label: `出价 ${breed} ${dishId}`,
    leadsOn: true,
    isFree: true,
    take() {
      // The price is asked when the step is taken, not when it is offered, as others may have bid
      // in between.
      const { curPrice } = send(as, 'query_auction_session_bid_price', { dishId })!
      // Sales go up and purchases go down. From 2510 with a step of 10, a double step bids 2530 in
      // a sale and 2490 in a purchase; half a step is tried as well. Without a current price the
      // bid is the start price, and rounding to two places removes floating-point remainders.
      const steps = chance.pick([1, 1, 2, 0.5]) * Number(priceRange ?? 0.01) * (isSale(session) ? 1 : -1)
      const price = Number((curPrice ? Number(curPrice) + steps : Number(startPrice)).toFixed(2))
      send(as, 'auction_session_bid_price', { dishId, price })
      // Lets the clock move after each bid, so that bids don't all fall on the same moment.
      wait(MINUTE)
      return price
    },
  }))
}

// How it goes on by itself, and how it ends

const moves: readonly number[] = [SESSION.submitted, SESSION.unpublished, SESSION.ending, SESSION.coming, SESSION.running, SESSION.closing]

/** Somebody lets time pass. */
function patience({ status, auctionSessionCode }: Session, as: Member): Step[] {
  // While papers are being signed, waiting makes sense only if no flow of this session still needs
  // anyone but the platform. Flows of other sessions, and those no longer open for signing, don't
  // count.
  const isSigned =
    status === SESSION.signing &&
    flows.every((flow) => flow.status !== FLOW.signing || flow.document.code !== auctionSessionCode || waitingFor(flow).every(({ contact }) => contact === platform.mobile))
  // Short steps before and during the bidding leave room for sign-ups and bids; elsewhere the wait
  // is as long as DESK_TIME.
  const time = status === SESSION.coming || status === SESSION.running ? 2 * MINUTE : DESK_TIME
  return moves.includes(status) || isSigned ? [{ by: as, label: '等待', leadsOn: true, isFree: true, take: () => wait(time) }] : []
}

/**
 * User ids by kind of session. Holders and bidders of the same kind must not overlap, counting
 * user 5, who may join a sale as its auction company: nobody may bid in his own session, and sides
 * must name each member once.
 */
const OWNERS = { [SALE]: [2, 1060, 5], [PURCHASE]: [1, 1140] }
const BIDDERS = { [SALE]: [1, 1070, 1140], [PURCHASE]: [2, 1070, 1080] }

/** Somebody sells or buys by auction, alone or with an auction company, and three may bid. */
export const beginAuction: Begin = (chance) => {
  // What was there before happens no more.
  for (const session of sessions) moveTo(session, SESSION.stopped)
  // Emptied in place, since other modules hold the same arrays.
  sessions.length = 0
  orders.length = 0
  const type = chance.pick([SALE, PURCHASE] as const)
  const owner = byId(chance.pick(OWNERS[type]))
  // User 5 as owner is his own auction company, so holders then lists him only once. Purchases
  // have no house.
  const house = type === SALE && (owner.userId === 5 || chance.once(2)) ? byId(5) : undefined
  const bidders = BIDDERS[type].map(byId)
  const holders = house && house !== owner ? [owner, house] : [owner]
  const sides = [...holders, ...bidders]
  // The repeated amount weights the pick: usually there is plenty, now and then just 8,200.
  for (const member of sides) endow(member, chance.pick([20_000_000, 20_000_000, 20_000_000, 8_200]))
  const written = write(type, house, bidders, chance)
  send(owner, type === SALE ? 'save_auction_session' : 'save_auction_session_buyer', written)
  // The array was emptied above, so the first entry is the session just saved. The object is kept
  // for the whole run and read anew each time.
  const session = sessions[0]!

  /** So often it is launched again when nobody wanted it. */
  const restarts = chance.roll(2)
  // An aborted session is final only after enough relaunches stand in its log. With restarts at 0
  // the first abort ends it; with 1, it has to be relaunched and aborted again.
  const isGivenUp = () => session.status === SESSION.aborted && session.log.filter(({ businessName }) => businessName === '重新发起场次').length >= restarts

  const trades = new Map<Order, Trade>()
  // Keeps one trade per order. Both steps and outcome call this again and again, and a new trade
  // each time would lose its progress and draw from chance anew. Dishes without an order are
  // skipped.
  const won = (): Trade[] =>
    session.dishes.flatMap(({ order }) => {
      if (!order) return []
      const trade = trades.get(order) ?? orderTrade(order, chance)
      trades.set(order, trade)
      return trade
    })

  return {
    title: `${session.auctionSessionCode}: ${owner.companyName} ${type === SALE ? 'sells' : 'buys'} ${written.auctionDishList.length} dishes${house ? ' with an auction company' : ''}${written.bidType ? ' by sealed bids' : ''}`,
    sides,
    // A function, not a list, because order codes appear only once dishes are won.
    codes: () => [session.auctionSessionCode, ...session.dishes.flatMap(({ order }) => order?.orderCode ?? [])],
    // Worked out afresh at each call, and gathering the steps already sends queries. Orders go on
    // after the auction is over, until each has an outcome.
    steps: () => [
      // Once it is over, they only look at it now and then.
      ...(session.status === SESSION.ended && !chance.once(8)
        ? []
        : [...holders.flatMap((as) => holderSteps(session, as, chance)), ...bidders.flatMap((as) => bidderSteps(session, as, chance))]),
      ...patience(session, chance.pick(sides)),
      ...sides.flatMap(topUps),
      ...won().flatMap((trade) => (trade.outcome() ? [] : trade.steps())),
    ],
    // Gives null until the auction is over and each order that came of it is settled; a deleted
    // session counts as over. Then each side gets the sum of its results over all orders, in the
    // order of sides: 300 and 200 make 500. Whoever has no part in an order gets 0 for it, as
    // indexOf finds nothing.
    outcome() {
      const { status } = session
      const isOver = !sessions.includes(session) || status === SESSION.stopped || status === SESSION.ended || isGivenUp()
      const outcomes = won().map((trade) => ({ trade, outcome: trade.outcome() }))
      if (!isOver || outcomes.some(({ outcome }) => !outcome)) return null
      return sides.map((member) => total(outcomes, ({ trade, outcome }) => outcome![trade.sides.indexOf(member)] ?? 0))
    },
  } satisfies Trade
}
