// What can be done with a session from its card, by how it stands.
import { SESSION } from './statuses'
import type { AuctionSide } from './sides'
import {
  auction_session_end_revoke,
  auction_session_end_revoke_buyer,
  auction_session_publish_revoke,
  auction_session_publish_revoke_buyer,
  auction_session_update_revoke,
  delete_auction_session,
  delete_auction_session_buyer,
  end_auction_session,
  end_auction_session_buyer,
  publish_auction_session,
  publish_auction_session_buyer,
} from '@/commands/auction'
import type { AuctionDepositInfo, AuctionSession, SessionStep } from '@/commands/auctionRecords'
import type { Command } from '@/commands/client'
import type { PageTarget } from '@/composables/useDeeds'

type Step = Command<SessionStep, AuctionDepositInfo | null>

/** Sent after a question, for forward and for reverse auctions. */
const steps = {
  场次提交: { what: '场次提交', send: [publish_auction_session, publish_auction_session_buyer] },
  删除场次: { what: '删除场次', send: [delete_auction_session, delete_auction_session_buyer] },
  撤销提交: { what: '撤销提交场次', send: [auction_session_publish_revoke, auction_session_publish_revoke_buyer] },
  撤销变更: { what: '撤销变更场次', send: [auction_session_update_revoke, auction_session_update_revoke] },
  撤销终止: { what: '撤销终止场次', send: [auction_session_end_revoke, auction_session_end_revoke_buyer] },
  申请终止: { what: '发起场次终止', send: [end_auction_session, end_auction_session_buyer] },
} satisfies Record<string, { what: string; send: readonly [sale: Step, purchase: Step] }>

type Row = Pick<AuctionSession, 'id' | 'auctionSessionCode' | 'status' | 'sessionSource' | 'showResubmit'>

const pages = {
  查看: ({ folder }: AuctionSide, { id }: Row): PageTarget => [`${folder}/auctionDetail`, { id }],
  重新发起: ({ folder }: AuctionSide, { id }: Row): PageTarget => [`${folder}/restartAuction`, { id }],
  场次变更: ({ folder }: AuctionSide, { id }: Row): PageTarget => [`${folder}/addNewAuction`, { type: 'edit', id }],
  场次评定: (_: AuctionSide, { id }: Row): PageTarget => ['pages/buyerCenter/biddingManage/auctionAccess', { id }],
  审核: (_: AuctionSide, { id }: Row): PageTarget => ['pages/sellerCenter/auctionManage/aucntionAuditPage', { id }],
  发起签署: (_: AuctionSide, { id, auctionSessionCode }: Row): PageTarget => [
    'pages/contractManage/index',
    { templeteType: 23, buzId: id, contractType: 2, buzNo: auctionSessionCode },
  ],
}

export type SessionAction = keyof typeof steps | keyof typeof pages

export const stepOf = (action: SessionAction) => (action in steps ? steps[action as keyof typeof steps] : undefined)
export const pageOf = (action: SessionAction, side: AuctionSide, row: Row): PageTarget => pages[action as keyof typeof pages](side, row)

/** An auction company leads what is its own; what was entrusted to it, it only reviews. */
export function sessionActions(side: AuctionSide, { status, sessionSource, showResubmit }: Row, isAuctionCompany: boolean): SessionAction[] {
  const isSale = side.type === 0
  const leads = !isAuctionCompany || sessionSource === 1
  const canEnd: number[] = [SESSION.coming, SESSION.unpublished, ...(isSale ? [SESSION.unsigned, SESSION.signing] : [])]
  const table: [SessionAction, boolean][] = [
    ['查看', true],
    ['场次提交', status === SESSION.draft],
    ['重新发起', status === SESSION.aborted && showResubmit === 'Y'],
    ['场次变更', status === SESSION.draft],
    ['删除场次', status === SESSION.draft],
    ['撤销提交', leads && (status === SESSION.submitted || (isSale && status === SESSION.entrusted))],
    ['撤销变更', leads && isSale && status === SESSION.changed],
    ['撤销终止', leads && status === SESSION.ending],
    ['申请终止', leads && canEnd.includes(status)],
    ['发起签署', isSale && status === SESSION.unsigned],
    ['审核', isSale && isAuctionCompany && sessionSource === 0 && status === SESSION.entrusted],
    ['场次评定', !isSale && status === SESSION.undecided],
  ]
  return table.flatMap(([action, isThere]) => (isThere ? action : []))
}

/** What brings the session on. */
export const isNextStep = (action: SessionAction): boolean => ['场次提交', '重新发起', '发起签署', '审核', '场次评定'].includes(action)
