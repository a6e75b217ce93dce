/*
 * Serves the front page list of auctions, the views a holder has of its own sessions, and the
 * judgements passed on bids, sign-ups and sessions. Handlers take the request fields and the
 * member, find a session in the shared `sessions` list, and either shape it for reading or pass it
 * to the course and bidding modules to be changed. In the judging handlers the checks come before
 * the change, so a refusal thrown there leaves the session as it was.
 */
import type { AuctionFileGroup, AuctionSession, AuctionType, HotAuction } from '../../src/commands/auctionRecords'
import type { AttachmentRecord } from '../../src/commands/records'
import { isAmong, PURCHASE, SALE, SESSION, SIGN_UP } from '../../src/util/statuses'
import type { Member } from '../accounts'
import { adjudicate, review } from '../auction/course'
import { judgeSignUp } from '../auction/bidding'
import { standing } from '../auction/hall'
import '../auction/seeds'
import { demandAction } from '../auction/rules'
import { sessionDetail } from '../auction/views'
import { isHeldBy, note, ownSession, sessions, type Bid, type Session } from '../auctions'
import { Answer, Refusal, type Handlers } from '../handler'
import { partyOf } from '../parties'
import { DAY, pageOf } from '../records'

/**
 * Serves twice: a status missing here is kept off the front page, and the position is the sorting
 * rank, so running (0) stands before paused (2). Moving an entry reorders the page.
 */
const onShow: readonly number[] = [SESSION.running, SESSION.coming, SESSION.paused, SESSION.undecided, SESSION.ended, SESSION.aborted, SESSION.changed]

/**
 * The price is that of the first dish alone, and its start price while no current one stands. A
 * session must therefore have at least one dish to be shown here.
 */
const hot = (session: Session): HotAuction => ({
  id: session.id,
  auctionSessionName: session.terms.auctionSessionName,
  status: session.status,
  beginTime: session.schedule.beginTime!,
  endTime: session.schedule.endTime!,
  curPrice: Number(standing(session, session.dishes[0]!).curPrice ?? session.dishes[0]!.terms.startPrice),
  companyName: session.owner.name,
  attachments: session.files,
})

/**
 * An id of the other type gets a refusal that says the session does not exist, so a sale cannot be
 * read through the purchase command.
 */
function detailOf(type: AuctionType, id: number | string, member: Member): AuctionSession {
  const session = ownSession(id, member)
  if (session.auctionSessionType !== type) throw new Refusal('该场次不存在')
  return sessionDetail(session, member)
}

function filesOf({ files, dishes, notice }: Session): AuctionFileGroup[] {
  // A dish without files of this kind adds nothing to the group.
  const of = (kind: 'estimateAttachment' | 'ownershipMaterialAttachment' | 'approvalMaterialAttachment') => dishes.flatMap(({ terms }) => terms[kind] ?? [])
  const groups: [string, AttachmentRecord[]][] = [
    ['场次附件', files],
    ['评估附件', of('estimateAttachment')],
    ['所有权证明材料', of('ownershipMaterialAttachment')],
    ['批准文件材料', of('approvalMaterialAttachment')],
    ['成交公告', notice ? [notice] : []],
  ]
  // Returning an empty array from flatMap drops the group, so a session with no notice gets no
  // empty heading for it.
  return groups.flatMap(([typeStr, sysAttachmentList]) => (sysAttachmentList.length ? { typeStr, sysAttachmentList } : []))
}

export const handlers: Handlers = {
  /** What is under way first, then what comes next. */
  front_auction_index({ auctionSessionType, ...page }) {
    // An ended session stays on the page until DAY has passed since its end time. A null end time
    // compares as 0 and so drops out.
    const shown = sessions.filter(
      ({ auctionSessionType: type, status, schedule }) => type === auctionSessionType && onShow.includes(status) && schedule.endTime! > Date.now() - DAY,
    )
    // Sorting comes before paging, so that the ranks run on across pages. Sessions of equal status
    // keep their order in `sessions`, as the sort is stable.
    return pageOf(
      shown.toSorted((one, other) => onShow.indexOf(one.status) - onShow.indexOf(other.status)),
      page,
    ).list.map(hot)
  },

  query_auction_session: ({ id }, member) => detailOf(SALE, id, member),
  query_auction_session_buyer: ({ id }, member) => detailOf(PURCHASE, id, member),
  /** Who has been reviewed is not asked about again. */
  query_auction_session_sign_up_audit_detail({ id }, member) {
    const detail = sessionDetail(ownSession(id, member), member)
    // Filters into a new object, so the sign-ups of the session itself are not touched.
    return { ...detail, auctionCompanySignUpList: detail.auctionCompanySignUpList!.filter(({ status }) => status === SIGN_UP.toReview) }
  },
  query_auction_session_attach: ({ id }, member) => filesOf(ownSession(id, member)),

  adjudicate_auction_session_buyer({ bidId }, member) {
    const isMeant = ({ id }: Bid) => id === Number(bidId)
    // The request names the bid alone, so its session is searched for. Bid ids must therefore be
    // unique across sessions, since the first match decides.
    const session = sessions.find(({ dishes }) => dishes.some(({ bids }) => bids.some(isMeant)))
    if (!session) throw new Refusal('该出价不存在')
    demandAction(session.id, member, '场次评定')
    // This find cannot miss, because the session was chosen by the same test.
    adjudicate(session, session.dishes.flatMap(({ bids }) => bids).find(isMeant)!, partyOf(member).contact)
    return new Answer(null, { mess: '场次评定成功' })
  },

  auction_session_sign_up_confirm({ approvalResult, idList, approvalOpinion }, member) {
    // Pairs each chosen sign-up with its session, as one request may span several sessions. Ids
    // that match nothing drop out: of 5 and 6, with 5 alone known, one pair remains.
    const chosen = sessions.flatMap((session) => session.signUps.filter(({ id }) => idList.map(Number).includes(id)).map((signUp) => ({ session, signUp })))
    if (!chosen.length || chosen.some(({ session }) => !isHeldBy(session, member))) throw new Refusal('报名信息不存在')
    // One sign-up already judged refuses the whole request. This has to stand before the loop, or
    // the earlier ones would be judged by then.
    if (chosen.some(({ session, signUp }) => signUp.status !== SIGN_UP.toReview || !isAmong(session.status, SESSION.coming, SESSION.running, SESSION.paused)))
      throw new Refusal('所选报名信息已审核，请刷新后重试')
    for (const { session, signUp } of chosen) {
      // A result of 1 accepts; anything else rejects, and the note below uses the same test.
      judgeSignUp(session, signUp, approvalResult === 1, approvalOpinion)
      note(session, partyOf(member).contact, '报名审核', `${signUp.company.name}：${approvalResult === 1 ? '通过' : '驳回'}`)
    }
    return new Answer(null, { mess: '报名审核成功' })
  },

  auction_session_company_audit({ id, approvalResult }, member) {
    review(demandAction(id, member, '审核'), approvalResult === 1, partyOf(member).contact)
    return null
  },
}
