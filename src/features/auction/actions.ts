// What each button of a session's card does.
import type { AuctionSide } from './sides'
import type { SessionAction } from './steps'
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
} satisfies Partial<Record<SessionAction, { what: string; send: readonly [sale: Step, purchase: Step] }>>

type Row = Pick<AuctionSession, 'id' | 'auctionSessionCode'>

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
} satisfies Record<Exclude<SessionAction, keyof typeof steps>, unknown>

export const stepOf = (action: SessionAction) => (action in steps ? steps[action as keyof typeof steps] : undefined)
export const pageOf = (action: SessionAction, side: AuctionSide, row: Row): PageTarget => pages[action as keyof typeof pages](side, row)
