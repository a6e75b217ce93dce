// What a company does with the sessions that it holds.
import type { AuctionDepositInfo, AuctionSessionToSave, AuctionType, SessionSearch, SessionStep } from '../../src/commands/auctionRecords'
import type { SessionAction } from '../../src/features/auction/steps'
import { PURCHASE, SALE, SESSION } from '../../src/util/statuses'
import type { Member } from '../accounts'
import { askFor, goBack, initiatorDeposit, restart, withdraw } from '../auction/course'
import { demandAction } from '../auction/rules'
import { sessionRow } from '../auction/views'
import { readSession } from '../auction/writing'
import { createDish, draftSession, isHeldBy, note, sessions, type Session } from '../auctions'
import { Answer, type Handlers } from '../handler'
import { partyOf } from '../parties'
import { pageOf } from '../records'

/**
 * Both ends are inclusive, and an empty or zero bound leaves its end open. A null time counts as
 * 0: it fails a lower bound of 5 but passes an upper bound of 5.
 */
const within = (time: number | null, from: number | '', to: number | ''): boolean => (!from || (time ?? 0) >= from) && (!to || (time ?? 0) <= to)

function page(type: AuctionType, { statusList, auctionSessionName, auctionSessionCode, auctionCompanyName = '', ...asked }: SessionSearch & { pageNo: number }, member: Member) {
  // An empty status list finds nothing, as no status is included in it; the hall's search treats
  // it the other way. The company name is compared with the session's house, and a session without
  // one matches only a blank search.
  const found = sessions.filter(
    (session) =>
      session.auctionSessionType === type &&
      isHeldBy(session, member) &&
      statusList.includes(session.status) &&
      session.terms.auctionSessionName.includes(auctionSessionName.trim()) &&
      session.auctionSessionCode.includes(auctionSessionCode.trim()) &&
      (session.house?.name ?? '').includes(auctionCompanyName.trim()) &&
      within(session.schedule.beginTime, asked.beginTimeStart, asked.beginTimeEnd) &&
      within(session.schedule.endTime, asked.endTimeStart, asked.endTimeEnd),
  )
  const { list, isLastPage } = pageOf(found, asked)
  return { list: list.map((session) => sessionRow(session, member)), isLastPage }
}

/** What its button does. */
const step =
  (action: SessionAction, done: string, take: (session: Session, by: string) => void) =>
  ({ id }: SessionStep, member: Member): Answer<null> => {
    // demandAction is evaluated first, so its refusal keeps `take` from running. What `take`
    // returns is ignored, which lets `remove` pass a plain splice.
    take(demandAction(id, member, action), partyOf(member).contact)
    return new Answer(null, { mess: done })
  }

/** The deposit comes first; once it is there, the session goes on by itself. */
const askDeposit = (session: Session) =>
  new Answer<AuctionDepositInfo>({ amt: Math.round(initiatorDeposit(session) * 100), auctionSessionCode: session.auctionSessionCode }, { mess: '请先缴纳保证金' })

/**
 * Leaves the session as it is and only names the sum. It is submitted when the deposit instruction
 * in the hall is carried out, and the right to '场次提交' is demanded again there.
 */
const publish = ({ id }: SessionStep, member: Member) => askDeposit(demandAction(id, member, '场次提交'))

/**
 * Fixes the type when the handlers are built, so it comes from the command used and not from what
 * was written. The session is read completely before a draft is made of it.
 */
const save = (type: AuctionType) => (written: AuctionSessionToSave, member: Member) => {
  note(draftSession(readSession(type, written, member)), partyOf(member).contact, '新增场次')
  return new Answer(null, { mess: '场次新增成功' })
}

const update = (type: AuctionType) => (written: AuctionSessionToSave, member: Member) => {
  const session = demandAction(written.id, member, '场次变更')
  const { dishes, terms, house, files, members } = readSession(type, written, member)
  // Pairs the written dishes with the old ones by position, so readSession must return its dishes
  // in the order of auctionDishList. A dish without a known id gives undefined.
  const before = written.auctionDishList.map(({ id }) => session.dishes.find((dish) => dish.id === id))
  // A known dish keeps all but its terms; an unknown one is created. With dishes 7 and 8, writing
  // 8 and a new one leaves 8 with new terms beside the new dish, and 7 is gone. Assigning into the
  // session keeps the object that `sessions` holds.
  Object.assign(session, { terms, house, files, members, dishes: dishes.map((terms, index) => ({ ...(before[index] ?? createDish(type, terms)), terms })) })
  note(session, partyOf(member).contact, '场次变更')
  return new Answer(null, { mess: '场次变更成功' })
}

/** Its goods, and whom it is open to, stay as they were. */
function resubmit(written: AuctionSessionToSave, member: Member) {
  const session = demandAction(written.id, member, '重新发起')
  // The type comes from the session itself, because both resubmit commands share this function.
  const { terms, files } = readSession(session.auctionSessionType, written, member)
  const { remind, publicityStartPrice, auctionContacts, auctionMobile, previewTimeBegin, previewTimeEnd, previewAddress } = terms
  // Assigns these fields into the old terms instead of replacing them, so a changed session name,
  // for example, is ignored.
  Object.assign(session.terms, { remind, publicityStartPrice, auctionContacts, auctionMobile, previewTimeBegin, previewTimeEnd, previewAddress })
  session.files = files
  // Runs once the new terms and files are in place. The deposit is worked out after it, from the
  // restarted session.
  restart(session, partyOf(member).contact)
  return askDeposit(session)
}

/**
 * Splices the shared array in place, as other modules hold the same one. The session must be the
 * very object in the list: for a copy indexOf gives -1, and splice would take out the last
 * session.
 */
const remove = step('删除场次', '场次删除成功', (session) => sessions.splice(sessions.indexOf(session), 1))
const revoke = step('撤销提交', '撤销提交成功', withdraw)
/**
 * Only asks for the end: the session goes to SESSION.ending, and the message tells the member to
 * wait for the platform.
 */
const end = step('申请终止', '终止申请已提交，等待平台审核', (session, by) => askFor(session, SESSION.ending, by))
/**
 * `what` is at once the action demanded, the start of the message and the argument by which goBack
 * knows what is undone.
 */
const stay = (what: '撤销变更' | '撤销终止') => step(what, `${what}成功`, (session, by) => goBack(session, by, what))

export const handlers: Handlers = {
  page_auction_session: (asked, member) => page(SALE, asked, member),
  page_auction_session_buyer: (asked, member) => page(PURCHASE, asked, member),
  save_auction_session: save(SALE),
  save_auction_session_buyer: save(PURCHASE),
  update_auction_session: update(SALE),
  update_auction_session_buyer: update(PURCHASE),
  auction_resubmit: resubmit,
  auction_resubmit_buyer: resubmit,
  publish_auction_session: publish,
  publish_auction_session_buyer: publish,
  delete_auction_session: remove,
  delete_auction_session_buyer: remove,
  auction_session_publish_revoke: revoke,
  auction_session_publish_revoke_buyer: revoke,
  end_auction_session: end,
  end_auction_session_buyer: end,
  auction_session_update_revoke: stay('撤销变更'),
  auction_session_end_revoke: stay('撤销终止'),
  auction_session_end_revoke_buyer: stay('撤销终止'),
  auction_session_sign_check: () => null,
}
