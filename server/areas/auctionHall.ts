/*
 * Runs the hall in which companies find sessions, follow them, sign up, pay deposits and bid.
 * Signing up goes through `enrol`, which either sends the sign-up to its review or answers with
 * the deposit due; the payment command then builds a bank instruction whose `carryOut` books the
 * money and starts the review. Bidding is open once the sign-up is accepted. The initiator's
 * deposit takes the same road and ends in submitting the session. The handlers change the session
 * objects in place, so later requests see the result.
 */
import type { HallSearch } from '../../src/commands/auctionHallRecords'
import type { AuctionDepositInfo } from '../../src/commands/auctionRecords'
import { isAmong, SALE, SESSION, SIGN_UP } from '../../src/util/statuses'
import type { Member } from '../accounts'
import { bestBid, HOLDER, holdDeposit, paySignUp, placeBid, signUp, signUpOf } from '../auction/bidding'
import { bidFor, followed, signedUp, within } from '../auction/compete'
import { initiatorDeposit, submit } from '../auction/course'
import { findDish, hallDetail, openSession, openSessions, standing } from '../auction/hall'
import { instructions, noticeTemplateId } from '../auction/notice'
import { demandAction } from '../auction/rules'
import { awaitReview } from '../auction/rivals'
import { isHeldBy, sessions, type Session } from '../auctions'
import { accountOf } from '../bank'
import { filesOf } from '../files'
import { Answer, Refusal, type Handlers } from '../handler'
import { inYuan, instruct } from '../instructions'
import { partyOf, standsFor } from '../parties'
import { has, now, pageOf } from '../records'

/**
 * All criteria must hold together, and an empty status list lets every status through. One
 * matching dish is enough; its breed and spec are joined without a space before they are compared.
 */
const isAskedFor =
  (search: HallSearch) =>
  ({ auctionSessionType, auctionSessionCode, status, terms, owner, schedule, dishes }: Session) =>
    auctionSessionType === search.auctionSessionType &&
    (!search.statusList.length || search.statusList.includes(status)) &&
    has(terms.auctionSessionName, search.auctionSessionName) &&
    has(auctionSessionCode, search.auctionSessionCode) &&
    has(owner.name, search.auctionCompanyName) &&
    dishes.some(({ terms: { breed, spec } }) => has(breed + spec, search.breedSpec)) &&
    within(schedule.beginTime, search.beginTimeStart, search.beginTimeEnd)

/**
 * One flagged dish makes the whole sale dangerous. A purchase never counts, whatever its dishes
 * say.
 */
const isDangerous = ({ auctionSessionType, dishes }: Session): boolean => auctionSessionType === SALE && dishes.some(({ terms }) => terms.dangerFlag === 1)

/** Who was rejected, or has not paid, may try again. */
function demandSignUp(session: Session, member: Member): void {
  // Signing up at the very moment of signUpEndTime still passes; later is refused.
  if (session.status !== SESSION.coming || now() > session.schedule.signUpEndTime!) throw new Refusal('该场次报名已截止')
  if (isHeldBy(session, member)) throw new Refusal('不能报名本公司发起的场次')
  if (isAmong(signUpOf(session, member)?.status, SIGN_UP.toReview, SIGN_UP.accepted)) throw new Refusal('贵公司已报名该场次，请勿重复报名')
}

/** Asks for the deposit that is due; without one it goes to its review. */
function enrol(session: Session, member: Member, licences = ''): Answer<AuctionDepositInfo> {
  // Has to run before the old sign-up is taken out below, or a refused company would lose the one
  // it had.
  demandSignUp(session, member)
  // The purchase command passes no licences, which is enough because a purchase is never
  // dangerous.
  if (isDangerous(session) && !licences) throw new Refusal('请上传危废品资质证书')
  const before = signUpOf(session, member)
  // The earlier attempt, rejected or unpaid, goes before the new one is made. With no earlier one
  // `before` is undefined and the filter keeps everything.
  session.signUps = session.signUps.filter((made) => made !== before)
  const made = signUp(session, partyOf(member), filesOf(licences))
  // A sign-up that still owes its deposit is left out here; its review starts in `carryOut`, once
  // it is paid.
  if (made.status === SIGN_UP.toReview) awaitReview(session, made)
  // The amount is in hundredths, and 0 means that nothing is due. Rounding is needed because 19.99
  // * 100 gives 1998.9999999999998 in floating point, where 1999 is meant.
  return new Answer({ amt: made.status === SIGN_UP.depositDue ? Math.round(made.deposit * 100) : 0, auctionSessionCode: session.auctionSessionCode }, { mess: '报名成功' })
}

/**
 * Searches all sessions and does not look at the member, so a caller must check his right itself,
 * as both deposit commands do.
 */
function byCode(code: string): Session {
  const session = sessions.find(({ auctionSessionCode }) => auctionSessionCode === code)
  if (!session) throw new Refusal('该场次不存在')
  return session
}

export const handlers: Handlers = {
  page_auction_session_hall({ pageNo, pageSize, ...search }, member) {
    // Filters before paging, so isLastPage speaks of the sessions that match and not of the whole
    // hall.
    const { list, isLastPage } = pageOf(openSessions(member).filter(isAskedFor(search)), { pageNo, pageSize })
    return {
      isLastPage,
      list: list.map((session) => {
        // The rows carry their dishes under auctionDishDTOList, while auctionDishList goes out
        // empty. A null signUpStatus means that the company has not signed up.
        const { auctionDishList, ...row } = hallDetail(session, member)
        return { ...row, auctionDishList: [], auctionDishDTOList: auctionDishList, signUpStatus: signUpOf(session, member)?.status ?? null }
      }),
    }
  },

  // `void` keeps the result of `add` out of the answer.
  add_auction_looker: ({ id }, member) => void openSession(id, member).lookers.add(member.userId),
  query_auction_detail: ({ id }, member) => hallDetail(openSession(id, member), member),

  auction_session_star({ id }, member) {
    // Stars are kept by userId and not by company, so colleagues follow sessions independently of
    // each other.
    openSession(id, member).stars.add(member.userId)
    return new Answer(null, { mess: '关注成功' })
  },
  auction_session_un_star({ id }, member) {
    openSession(id, member).stars.delete(member.userId)
    return new Answer(null, { mess: '已取消关注' })
  },
  auction_session_star_query: ({ id }, member) => openSession(id, member).stars.has(member.userId),

  // Signing up

  auction_notice_query({ id }, member) {
    const session = openSession(id, member)
    return { templeteId: noticeTemplateId(session), publishTime: session.schedule.publishTime, dangerFlag: isDangerous(session) ? 1 : 0 }
  },
  check_auction_session_sign_up({ id }, member) {
    // The same test that `enrol` makes later. It is made again there because the deadline may pass
    // while the notice is being read.
    demandSignUp(openSession(id, member), member)
    return { path: instructions.path }
  },
  auction_session_sign_up: ({ id, attachments }, member) => enrol(openSession(id, member), member, attachments),
  auction_session_sign_up_buyer: ({ id }, member) => enrol(openSession(id, member), member),

  cost_auction_sign_up_deposit_bank({ transamt, relationCode }, member) {
    const session = byCode(relationCode)
    const amount = inYuan(transamt)
    // Finds the sign-up that waits for exactly this amount, or refuses. It is a function because
    // it must look at the state anew at each call: once when the instruction is asked for and once
    // when it is carried out.
    const due = () => {
      const made = signUpOf(session, member)
      if (session.status !== SESSION.coming) throw new Refusal('该场次报名已截止')
      // A missing sign-up is refused here too, since undefined is not -1; so `made.deposit` is
      // read only when there is one.
      if (made?.status !== -1 || made.deposit !== amount) throw new Refusal('保证金已缴纳或金额有误，请刷新后重试')
      return made
    }
    // Called for its refusals alone, so that no instruction is made for a deposit that is not due.
    due()
    return instruct({
      account: accountOf(member),
      amount,
      businessType: session.auctionSessionType === SALE ? 24 : 30,
      relationCode,
      // Takes the sign-up afresh instead of keeping the first one, as `enrol` may have replaced it
      // in the meantime. The payment is booked before the review starts.
      carryOut() {
        const made = due()
        paySignUp(session, made)
        awaitReview(session, made)
      },
    })
  },

  cost_auction_publish_deposit_bank({ transamt, relationCode }, member) {
    const session = byCode(relationCode)
    const amount = inYuan(transamt)
    // Checks the right to submit as well as the sum. The deposit is worked out anew each time, so
    // an instruction made for an older amount is refused when it is carried out.
    const demandDue = () => {
      demandAction(session.id, member, '场次提交')
      if (initiatorDeposit(session) !== amount) throw new Refusal('保证金金额有误，请刷新后重试')
    }
    demandDue()
    return instruct({
      account: accountOf(member),
      amount,
      businessType: session.auctionSessionType === SALE ? 25 : 31,
      relationCode,
      // If the check throws, neither step below is reached. The deposit is held first, so the
      // session is not submitted without it.
      carryOut() {
        demandDue()
        holdDeposit(session, HOLDER, partyOf(member), amount)
        submit(session, partyOf(member).contact)
      },
    })
  },

  // Bidding

  query_auction_session_bid_price({ dishId }, member) {
    const { session, dish } = findDish(dishId, member)
    return standing(session, dish, member)
  },

  // Answers instead of refusing: type 2 tells why a bid is impossible, 1 asks whether to go on
  // although the company already leads, and 0 lets it through.
  check_auction_session_bid_price({ dishId }, member) {
    const { session, dish } = findDish(dishId, member)
    if (session.status !== SESSION.running) return { type: 2, msg: '该场次不在竞价中' }
    if (signUpOf(session, member)?.status !== SIGN_UP.accepted) return { type: 2, msg: '贵公司尚未通过本场次报名，不能出价' }
    const best = bestBid(session, dish)
    // With bidType 1 a leading company is not told so and gets type 0. The same goes for a dish
    // without bids, where `best` is empty.
    const isInFront = best && session.terms.bidType !== 1 && standsFor(member, best.bidder)
    return isInFront ? { type: 1, msg: '贵公司目前领先，是否继续出价？' } : { type: 0, msg: null }
  },

  auction_session_bid_price({ dishId, price }, member) {
    const { session, dish } = findDish(dishId, member)
    // Takes 12, 12.5 and 12.50, and refuses 12.345, -1 and an empty text. It must come before
    // Number, which would turn an empty text into 0.
    if (!/^\d+(\.\d{1,2})?$/.test(String(price))) throw new Refusal('出价格式不正确')
    placeBid(session, dish, member, Number(price))
    return new Answer(null, { mess: '出价成功' })
  },

  // While the winner is undecided a sentence stands in for the path. After that the path of the
  // notice is given, or the empty value of `notice` when there is none.
  query_acution_end_win_msg({ id }, member) {
    const session = openSession(id, member)
    if (session.status === SESSION.undecided) return { path: '本场竞价已结束，请等待采购方评定中标单位。' }
    // Only what says "http" is taken for a picture.
    return { path: session.notice && `${session.notice.path}?by=http` }
  },

  // One's own lists

  page_auction_compete_sign_up: signedUp,
  page_auction_compete_sign_up_buyer: signedUp,
  page_auction_compete_sign_up_star: followed,
  page_auction_compete_bid_price: bidFor,
  page_auction_compete_bid_price_buyer: bidFor,
}
