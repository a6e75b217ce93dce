// What a company does with the sessions that it holds.
import type { AuctionDepositInfo, AuctionSessionToSave, AuctionType, SessionSearch, SessionStep } from '../../src/commands/auctionRecords'
import { SESSION } from '../../src/features/auction/statuses'
import type { Member } from '../accounts'
import { askFor, finishSigning, goBack, initiatorDeposit, restart, submit, withdraw } from '../auction/course'
import { sessionRow } from '../auction/views'
import { readSession } from '../auction/writing'
import { draftSession, isHeldBy, note, ownSession, PURCHASE, SALE, sessions, type Session } from '../auctions'
import { signables } from '../esign/documents'
import { Answer, Refusal, type Handlers } from '../handler'
import { partyOf } from '../parties'
import { pageOf } from '../records'

const within = (time: number | null, from: number | '', to: number | ''): boolean => (!from || (time ?? 0) >= from) && (!to || (time ?? 0) <= to)

function page(type: AuctionType, { statusList, auctionSessionName, auctionSessionCode, auctionCompanyName = '', ...asked }: SessionSearch & { pageNo: number }, member: Member) {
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

const staleSession = () => new Refusal('场次状态已变更，请刷新后重试')

/** A step that is only possible while the session stands so. */
const step =
  (from: readonly number[], done: string, take: (session: Session, by: string) => void) =>
  ({ id }: SessionStep, member: Member): Answer<null> => {
    const session = ownSession(id, member)
    if (!from.includes(session.status)) throw staleSession()
    take(session, partyOf(member).contact)
    return new Answer(null, { mess: done })
  }

/** The deposit comes first; once it is there, the session goes on by itself. */
function submitOrAsk(session: Session, member: Member): Answer<AuctionDepositInfo | null> {
  const due = initiatorDeposit(session)
  if (due) return new Answer({ amt: Math.round(due * 100), auctionSessionCode: session.auctionSessionCode } satisfies AuctionDepositInfo, { mess: '请先缴纳保证金' })
  submit(session, partyOf(member).contact)
  return new Answer(null, { mess: '场次提交成功' })
}

function publish({ id }: SessionStep, member: Member): Answer<AuctionDepositInfo | null> {
  const session = ownSession(id, member)
  if (session.status !== SESSION.draft) throw staleSession()
  return submitOrAsk(session, member)
}

const save = (type: AuctionType) => (written: AuctionSessionToSave, member: Member) => {
  note(draftSession(readSession(type, written, member)), partyOf(member).contact, '新增场次')
  return new Answer(null, { mess: '场次新增成功' })
}

const update = (type: AuctionType) => (written: AuctionSessionToSave, member: Member) => {
  const session = ownSession(written.id, member)
  if (session.status !== SESSION.draft) throw staleSession()
  const { dishes, terms, house, files, members } = readSession(type, written, member)
  Object.assign(session, { terms, house, files, members })
  for (const [index, dish] of session.dishes.entries()) dish.terms = dishes[index] ?? dish.terms
  note(session, partyOf(member).contact, '场次变更')
  return new Answer(null, { mess: '场次变更成功' })
}

/** Its goods, and whom it is open to, stay as they were. */
function resubmit(written: AuctionSessionToSave, member: Member) {
  const session = ownSession(written.id, member)
  if (session.status !== SESSION.aborted) throw staleSession()
  const { terms, files } = readSession(session.auctionSessionType, written, member)
  const { remind, publicityStartPrice, auctionContacts, auctionMobile, previewTimeBegin, previewTimeEnd, previewAddress } = terms
  Object.assign(session.terms, { remind, publicityStartPrice, auctionContacts, auctionMobile, previewTimeBegin, previewTimeEnd, previewAddress })
  session.files = files
  restart(session, partyOf(member).contact)
  return submitOrAsk(session, member)
}

const remove = step([SESSION.draft], '场次删除成功', (session) => sessions.splice(sessions.indexOf(session), 1))
const revoke = step([SESSION.submitted, SESSION.entrusted], '撤销提交成功', withdraw)
const end = step([SESSION.coming, SESSION.unpublished, SESSION.unsigned, SESSION.signing], '终止申请已提交，等待平台审核', (session, by) =>
  askFor(session, SESSION.ending, by),
)
const stay = (from: number, what: string) => step([from], `${what}成功`, (session, by) => goBack(session, by, what))

signables[23] = (isMeant, member) => {
  const session = sessions.find((one) => isMeant({ id: one.id, code: one.auctionSessionCode }) && isHeldBy(one, member))
  if (!session) throw new Refusal('该场次不存在')
  const { owner, house, terms, dishes, auctionSessionCode } = session
  return {
    code: auctionSessionCode,
    title: '委托拍卖合同',
    paragraphs: [
      `委托方：${owner.name}`,
      `受托方：${house?.name ?? '澄埠平台'}`,
      `委托方委托受托方以网络竞价方式出售以下物资：${dishes.map(({ terms }) => `${terms.breed}${terms.weight ?? ''}${terms.weightUnit ?? ''}`).join('、')}。`,
      `场次名称：${terms.auctionSessionName}。成交后双方按平台规则签订买卖合同并支付服务费。`,
    ],
    own: owner,
    other: house && house.companyId !== owner.companyId ? house : null,
    check() {
      if (session.status !== SESSION.unsigned) throw staleSession()
    },
    become(state) {
      if (state === 'sent') session.status = SESSION.signing
      else if (state === 'signed') finishSigning(session)
      else session.status = SESSION.unsigned
    },
  }
}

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
  auction_session_update_revoke: stay(SESSION.changed, '撤销变更'),
  auction_session_end_revoke: stay(SESSION.ending, '撤销终止'),
  auction_session_end_revoke_buyer: stay(SESSION.ending, '撤销终止'),
  auction_session_sign_check: () => null,
}
