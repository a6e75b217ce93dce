import { command } from './client'
import type { AuctionFileGroup, AuctionSession, AuctionType, HotAuction } from './auctionRecords'

/** The session. */
interface ById {
  id: string | number
}

/** `auctionSessionType`: 0 forward auctions, 1 reverse ones. */
export const front_auction_index = command<{ pageNo: number; pageSize: number; auctionSessionType: AuctionType }, HotAuction[] | null>(
  'front_auction_index',
)
export const add_auction_looker = command('add_auction_looker')
export const adjudicate_auction_session_buyer = command<{ bidId: number }, null>('adjudicate_auction_session_buyer')
export const auction_notice_query = command('auction_notice_query')
export const auction_resubmit = command('auction_resubmit')
export const auction_resubmit_buyer = command('auction_resubmit_buyer')
export const auction_session_bid_price = command('auction_session_bid_price')
export const auction_session_company_audit = command<{ approvalOpinion: ''; approvalResult: 1 | 2; id: string }, null>('auction_session_company_audit')
export const auction_session_end_revoke = command('auction_session_end_revoke')
export const auction_session_end_revoke_buyer = command('auction_session_end_revoke_buyer')
export const auction_session_publish_revoke = command('auction_session_publish_revoke')
export const auction_session_publish_revoke_buyer = command('auction_session_publish_revoke_buyer')
export const auction_session_sign_check = command('auction_session_sign_check')
export const auction_session_sign_up = command('auction_session_sign_up')
export const auction_session_sign_up_buyer = command('auction_session_sign_up_buyer')
export const auction_session_sign_up_confirm = command<{ approvalResult: 1 | 2; idList: number[]; approvalOpinion: string }, null>('auction_session_sign_up_confirm')
export const auction_session_star = command('auction_session_star')
export const auction_session_star_query = command('auction_session_star_query')
export const auction_session_un_star = command('auction_session_un_star')
export const auction_session_update_revoke = command('auction_session_update_revoke')
export const check_auction_session_bid_price = command('check_auction_session_bid_price')
export const check_auction_session_sign_up = command('check_auction_session_sign_up')
export const delete_auction_session = command('delete_auction_session')
export const delete_auction_session_buyer = command('delete_auction_session_buyer')
export const end_auction_session = command('end_auction_session')
export const end_auction_session_buyer = command('end_auction_session_buyer')
export const page_auction_compete_bid_price = command('page_auction_compete_bid_price')
export const page_auction_compete_bid_price_buyer = command('page_auction_compete_bid_price_buyer')
export const page_auction_compete_sign_up = command('page_auction_compete_sign_up')
export const page_auction_compete_sign_up_buyer = command('page_auction_compete_sign_up_buyer')
export const page_auction_compete_sign_up_star = command('page_auction_compete_sign_up_star')
export const page_auction_session = command('page_auction_session')
export const page_auction_session_buyer = command('page_auction_session_buyer')
export const page_auction_session_hall = command('page_auction_session_hall')
export const publish_auction_session = command('publish_auction_session')
export const publish_auction_session_buyer = command('publish_auction_session_buyer')
export const query_acution_end_win_msg = command('query_acution_end_win_msg')
export const query_auction_detail = command('query_auction_detail')
export const query_auction_session = command<ById, AuctionSession | null>('query_auction_session')
export const query_auction_session_attach = command<ById, AuctionFileGroup[] | null>('query_auction_session_attach')
export const query_auction_session_bid_price = command('query_auction_session_bid_price')
export const query_auction_session_buyer = command<ById, AuctionSession | null>('query_auction_session_buyer')
export const query_auction_session_sign_up_audit_detail = command<ById, AuctionSession | null>('query_auction_session_sign_up_audit_detail')
export const save_auction_session = command('save_auction_session')
export const save_auction_session_buyer = command('save_auction_session_buyer')
export const update_auction_session = command('update_auction_session')
export const update_auction_session_buyer = command('update_auction_session_buyer')
