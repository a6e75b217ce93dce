// How people prove who they are, and how far the platform's reviewers and the bank are with it.
import type { CertificationApplication, PersonBankAccount } from '../src/commands/certificationRecords'
import { timestampToString } from '../src/util/dates'
import { REVIEW, type ReviewStatus } from '../src/util/statuses'
import type { Member } from './accounts'
import { accountOf } from './bank'
import { noPhoto } from './files'
import { members } from './members'
import { paperPhoto } from './papers'
import { at, DAY, nextId, now } from './records'

/**
 * The fields that the server adds to find an application and its member again. The functions below
 * also count on summaryInfo being there, which holds for whatever comes from file.
 */
interface Application extends CertificationApplication {
  id: number
  userId: number
}

/** The newest first. */
export const applications: Application[] = []

/** The reviewers are quick. */
const REVIEW_TIME = 8000

/**
 * Indexed by the review status, so the order matters: a new application takes entry 0, and status
 * 2 gives 审批驳回.
 */
const states = ['审批中', '审批通过', '审批驳回']

/**
 * The status is kept twice, in words and as a number, and both are set here so that they agree. A
 * later decision replaces an earlier one, and leaving out the opinion clears the old one.
 */
export function decide(application: Application, status: ReviewStatus, opinion = ''): void {
  Object.assign(application, { approvalStatus: states[status], approvalOpinion: opinion })
  application.summaryInfo!.approvalStatus = status
}

/**
 * Goes by the number, not by the words shown to people.
 */
export const isUnderReview = ({ summaryInfo }: Application): boolean => summaryInfo!.approvalStatus === REVIEW.open

/** An application about the member; with `approve` the reviewers look at it first. */
export function file(authType: string, { userId, userName }: Member, approve?: () => void): Application {
  const application: Application = {
    id: nextId(),
    userId,
    authType,
    approvalStatus: states[0]!,
    proveStartTime: timestampToString(now(), 'YYYY-MM-DD HH:mm:ss'),
    approvalOpinion: '',
    summaryInfo: { creator: userName, approvalStatus: REVIEW.open },
  }
  // Listed before any decision, so that it can be found as under review while the timer runs.
  applications.unshift(application)
  if (approve) {
    // What approve does comes before the status changes: whoever sees the application accepted
    // finds its effects in place, and if approve throws, it stays open.
    setTimeout(() => {
      approve()
      decide(application, REVIEW.accepted)
    }, REVIEW_TIME)
  } else decide(application, REVIEW.accepted)
  return application
}

/**
 * The oldest first, since file puts each new one at the front of the list. An entry without a
 * refusal was accepted.
 */
const history: [days: number, authType: string, refusal?: string][] = [
  [212, '个人认证'],
  [211, '企业认证', '营业执照照片未加盖公章，请重新上传'],
  [210, '企业认证'],
  [205, '会员账户开通'],
  [64, '企业认证变更', '授权委托书已过期'],
  [63, '企业认证变更'],
]
for (const [days, authType, refusal] of history) {
  // The past time goes through at, because file takes its time from now(). Without approve it is
  // accepted at once, and a refusal then overwrites that.
  const application = at(Date.now() - days * DAY, () => file(authType, members[0]!))
  if (refusal) decide(application, 2, refusal)
}

/** What people have entered about themselves. */
const people = new Map<number, PersonBankAccount>()

const firstEntries = ({ userId, name, cardNumber, companyId }: Member): PersonBankAccount => ({
  id: nextId(),
  name,
  cardNumber,
  cardStartTime: '2018-04-12',
  cardEndTime: '2038-04-12',
  cardFrontAttachment: paperPhoto('id-person', userId),
  cardBackAttachment: paperPhoto('id-emblem', userId),
  cardFaceAttachment: paperPhoto('face', userId),
  bwProvince: '江苏省',
  bwCity: '苏州市',
  bwArea: '吴中区',
  bwJd: '胥口镇',
  bwJdCode: '320506004',
  contactAddress: '茅澄路215号',
  ...(companyId === null && {
    province: '江苏省',
    city: '苏州市',
    area: '吴中区',
    job: '5',
    industrycategory: 'F',
    industrycode: 'F5191',
    workunit: '胥口废旧物资收购点',
    workaddress: '胥口镇茅澄路215号',
    worktelephone: '13800000099',
    zipcode: '215164',
    mailbox: 'agen.wang@example.com',
  }),
})

/**
 * A new object each time, since personOf writes into it and members must not share one.
 */
const noEntries = (): PersonBankAccount => ({ cardFrontAttachment: noPhoto, cardBackAttachment: noPhoto, cardFaceAttachment: noPhoto })

/** What a member has entered about himself, with how far his account at the bank is. */
export function personOf(member: Member): PersonBankAccount {
  const known = people.get(member.userId) ?? (member.proveType ? firstEntries(member) : noEntries())
  // Remembered, so that the id and what is written into the object last until the next call.
  people.set(member.userId, known)
  // The account of a company's people is their company's.
  if (member.companyId !== null) return Object.assign(known, { isUpdate: true })
  // Asking for the account also opens a record for a member who has none yet; bankUserId tells
  // whether the bank knows him.
  const { bankUserId, bankName, bankCardNo, reserveMobile } = accountOf(member)
  return Object.assign(known, {
    isUpdate: member.proveType > 0,
    isLfUpdate: bankUserId ? 1 : 0,
    preOpenStatus: bankUserId ? 2 : (known.preOpenStatus ?? 0),
    bankUserId,
    bankName,
    bankCardNo,
    reserveMobile,
  })
}
