/*
 * Gives each auction command of the server a typed function and turns the raw text of the hall's
 * line into a message or null. `command` and `question` take the name that is sent and return the
 * function; a request goes out when that function is called, not when this module loads.
 * `catalogue.ts` looks the functions up by export name, so export and text must stay the same
 * word. The types are gone at run time: nothing here checks a reply against them.
 */
import { command, question } from './client'
import { readJson } from './declared'
import type {
  AuctionBidPrice,
  AuctionCompeteRow,
  AuctionHallMessage,
  AuctionNoticeFacts,
  BidCheck,
  CompeteSearch,
  HallRow,
  HallSearch,
} from './auctionHallRecords'
import type {
  AuctionDepositInfo,
  AuctionFileGroup,
  AuctionSession,
  AuctionSessionToSave,
  SessionSearch,
  SessionStep,
} from './auctionRecords'
import type { RecordPage } from './records'

/** The session. */
interface ById {
  /**
   * A number and a text both pass, and JSON keeps them apart: 7 is sent as 7, "7" as "7".
   */
  id: string | number
}

export const add_auction_looker = command<ById>('add_auction_looker')
/**
 * Takes the id of a bid, not of a session or a dish.
 */
export const adjudicate_auction_session_buyer = command<{ bidId: number }, null>('adjudicate_auction_session_buyer')
export const auction_notice_query = question<ById, AuctionNoticeFacts | null>('auction_notice_query')
/**
 * Relaunching sends the whole session again and may be answered with a deposit, where saving gives
 * null. `amt` counts fen: 50000 are 500 yuan, while a session's `signUpDeposit` is in yuan.
 */
export const auction_resubmit = command<AuctionSessionToSave, AuctionDepositInfo | null>('auction_resubmit')
export const auction_resubmit_buyer = command<AuctionSessionToSave, AuctionDepositInfo | null>('auction_resubmit_buyer')
export const auction_session_bid_price = command<{ dishId: number; price: number }, null>('auction_session_bid_price')
/**
 * Takes one id, as text. The opinion's type is the empty text itself, so passing a reason here
 * doesn't compile.
 */
export const auction_session_company_audit = command<{ approvalOpinion: ''; approvalResult: 1 | 2; id: string }, null>(
  'auction_session_company_audit',
)
export const auction_session_end_revoke = command<SessionStep, null>('auction_session_end_revoke')
export const auction_session_end_revoke_buyer = command<SessionStep, null>('auction_session_end_revoke_buyer')
export const auction_session_publish_revoke = command<SessionStep, null>('auction_session_publish_revoke')
export const auction_session_publish_revoke_buyer = command<SessionStep, null>('auction_session_publish_revoke_buyer')
/**
 * `object` accepts a record with whatever fields, so the compiler won't notice a misspelled one.
 */
export const auction_session_sign_check = question<object, null>('auction_session_sign_check')
export const auction_session_sign_up = command<ById & { attachments?: string }, AuctionDepositInfo | null>('auction_session_sign_up')
export const auction_session_sign_up_buyer = command<ById, AuctionDepositInfo | null>('auction_session_sign_up_buyer')
/**
 * One result and one opinion hold for the whole `idList`; sign-ups that are judged differently
 * need a call each.
 */
export const auction_session_sign_up_confirm = command<{ approvalResult: 1 | 2; idList: number[]; approvalOpinion: string }, null>(
  'auction_session_sign_up_confirm',
)
export const auction_session_star = command<ById, null>('auction_session_star')
/**
 * Answers a boolean or null, unlike `isStar` of a session, which is 0 or 1; comparing this reply
 * with 1 would not work.
 */
export const auction_session_star_query = question<ById, boolean | null>('auction_session_star_query')
export const auction_session_un_star = command<ById & { todoId?: number }, null>('auction_session_un_star')
export const auction_session_update_revoke = command<SessionStep, null>('auction_session_update_revoke')
/**
 * To be asked before `auction_session_bid_price`. It is sent the dish without the price, so the
 * answer can't depend on the amount entered. With type 1 the bid has to wait until the user has
 * confirmed `msg`.
 */
export const check_auction_session_bid_price = question<{ dishId: number }, BidCheck | null>('check_auction_session_bid_price')
/**
 * Null can stand at two levels, for the whole reply or for its path, and callers have to allow for
 * both.
 */
export const check_auction_session_sign_up = question<ById, { path: string | null } | null>('check_auction_session_sign_up')
export const delete_auction_session = command<SessionStep, null>('delete_auction_session')
export const delete_auction_session_buyer = command<SessionStep, null>('delete_auction_session_buyer')
export const end_auction_session = command<SessionStep, null>('end_auction_session')
export const end_auction_session_buyer = command<SessionStep, null>('end_auction_session_buyer')
/**
 * The lists of bids and of sign-ups share this row type, so the meaning of `status` depends on
 * which list was asked. `CompeteSearch` brings its own paging.
 */
export const page_auction_compete_bid_price = question<CompeteSearch, RecordPage<AuctionCompeteRow> | null>(
  'page_auction_compete_bid_price',
)
export const page_auction_compete_bid_price_buyer = question<CompeteSearch, RecordPage<AuctionCompeteRow> | null>(
  'page_auction_compete_bid_price_buyer',
)
export const page_auction_compete_sign_up = question<CompeteSearch, RecordPage<AuctionCompeteRow> | null>('page_auction_compete_sign_up')
export const page_auction_compete_sign_up_buyer = question<CompeteSearch, RecordPage<AuctionCompeteRow> | null>(
  'page_auction_compete_sign_up_buyer',
)
export const page_auction_compete_sign_up_star = question<CompeteSearch, RecordPage<AuctionCompeteRow> | null>(
  'page_auction_compete_sign_up_star',
)
/**
 * `SessionSearch` holds filters without paging; the page is added here, so the same filters can be
 * sent again with another `pageNo`.
 */
export const page_auction_session = question<SessionSearch & { pageNo: number; pageSize: number }, RecordPage<AuctionSession> | null>(
  'page_auction_session',
)
export const page_auction_session_buyer = question<SessionSearch & { pageNo: number; pageSize: number }, RecordPage<AuctionSession> | null>(
  'page_auction_session_buyer',
)
export const page_auction_session_hall = question<HallSearch & { pageNo: number; pageSize: number }, RecordPage<HallRow> | null>(
  'page_auction_session_hall',
)
export const publish_auction_session = command<SessionStep, AuctionDepositInfo | null>('publish_auction_session')
export const publish_auction_session_buyer = command<SessionStep, AuctionDepositInfo | null>('publish_auction_session_buyer')
export const query_acution_end_win_msg = question<ById, { path: string | null } | null>('query_acution_end_win_msg')
export const query_auction_detail = question<ById, AuctionSession | null>('query_auction_detail')
export const query_auction_session = question<ById, AuctionSession | null>('query_auction_session')
/**
 * The type leaves out null, so the compiler lets callers loop over the groups without a check.
 */
export const query_auction_session_attach = question<ById, AuctionFileGroup[]>('query_auction_session_attach')
/**
 * Messages of the hall carry the same two fields, but optional. Whoever lays a message over this
 * reply must keep the old price where `curPrice` is missing; null says that nobody has bid.
 */
export const query_auction_session_bid_price = question<{ dishId: number }, AuctionBidPrice | null>('query_auction_session_bid_price')
export const query_auction_session_buyer = question<ById, AuctionSession | null>('query_auction_session_buyer')
export const query_auction_session_sign_up_audit_detail = question<ById, AuctionSession | null>(
  'query_auction_session_sign_up_audit_detail',
)
export const save_auction_session = command<AuctionSessionToSave, null>('save_auction_session')
export const save_auction_session_buyer = command<AuctionSessionToSave, null>('save_auction_session_buyer')
export const update_auction_session = command<AuctionSessionToSave, null>('update_auction_session')
export const update_auction_session_buyer = command<AuctionSessionToSave, null>('update_auction_session_buyer')

/** What came over the hall's line; null for what is no message. */
export function readHallMessage(text: string): AuctionHallMessage | null {
  // Text that can't be parsed must not throw into whoever listens to the line.
  try {
    const message = readJson<AuctionHallMessage | null>(text)
    // `typeof null` is "object" too, so the text "null" passes the test and still gives null. "7"
    // and "[]" become null here, while {"lookerCount":3} comes back as it is, its fields
    // unchecked.
    return typeof message === 'object' && !Array.isArray(message) ? message : null
  } catch {
    return null
  }
}
