// What each button of a session's card does, for forward and for reverse auctions.
import { openDeposit } from './deposit'
import { purchase, sale, type AuctionSide } from './sides'
import type { SessionAction } from './steps'
import {
  auction_session_end_revoke,
  auction_session_end_revoke_buyer,
  auction_session_publish_revoke,
  auction_session_publish_revoke_buyer,
  auction_session_sign_check,
  auction_session_update_revoke,
  delete_auction_session,
  delete_auction_session_buyer,
  end_auction_session,
  end_auction_session_buyer,
} from '@/commands/auction'
import type { AuctionDepositInfo, AuctionSession, SessionStep } from '@/commands/auctionRecords'
import type { Command } from '@/commands/client'
import type { CommandReply } from '@/commands/reply'
import type { Decision, Deed } from '@/composables/useDeeds'
import { isDue } from '@/features/payment/due'
import { toast } from '@/shell/feedback'

/**
 * What a button acts on. The pair is handed over as separate arguments: `page` gets the session
 * and then the side, `done` gets the reply before both.
 */
type Subject = [session: Pick<AuctionSession, 'id' | 'auctionSessionCode'>, side: AuctionSide]
type Send = Command<SessionStep, unknown>

/**
 * A deed that asks first, then sends the command of the session's side and shows the server's
 * words.
 */
const decides = (what: string, ...send: [sale: Send, purchase: Send]): Decision<Subject> => ({
  ask: `是否确认${what}？`,
  send: ({ id }, { type }) => send[type]({ id, todoId: id }),
  mask: null,
  done: ({ mess }: CommandReply) => toast(mess),
})

/**
 * The type demands an entry for each `SessionAction`, so a new action doesn't compile until it has
 * its deed here. An entry either leads to a page, given as path and query, or is a decision. What
 * stands after a spread `decides` replaces that part of it, as `done` does for 场次提交.
 */
export const sessionDeeds: Record<SessionAction, Deed<Subject>> = {
  查看: { page: ({ id }, { folder }) => [`${folder}/auctionDetail`, { id }] },
  场次提交: {
    ...decides('场次提交', sale.publish, purchase.publish),
    // Whoever holds an auction puts up a deposit first.
    done: ({ data, mess }: CommandReply<AuctionDepositInfo | null>, _, side) =>
      isDue(data) ? openDeposit(side, data, 'publish') : toast(mess),
  },
  重新发起: { page: ({ id }, { folder }) => [`${folder}/restartAuction`, { id }] },
  场次变更: { page: ({ id }, { folder }) => [`${folder}/addNewAuction`, { type: 'edit', id }] },
  删除场次: decides('删除场次', delete_auction_session, delete_auction_session_buyer),
  撤销提交: decides('撤销提交场次', auction_session_publish_revoke, auction_session_publish_revoke_buyer),
  撤销变更: decides('撤销变更场次', auction_session_update_revoke, auction_session_update_revoke),
  撤销终止: decides('撤销终止场次', auction_session_end_revoke, auction_session_end_revoke_buyer),
  申请终止: decides('发起场次终止', end_auction_session, end_auction_session_buyer),
  发起签署: {
    // The check names no session. Only the page learns which one it is, by `buzId` and `buzNo`.
    check: () => auction_session_sign_check({}),
    page: ({ id, auctionSessionCode }) => [
      'pages/contractManage/index',
      { templeteType: 23, buzId: id, contractType: 2, buzNo: auctionSessionCode },
    ],
  },
  审核: { page: ({ id }) => ['pages/sellerCenter/auctionManage/aucntionAuditPage', { id }] },
  场次评定: { page: ({ id }) => ['pages/buyerCenter/biddingManage/auctionAccess', { id }] },
}
