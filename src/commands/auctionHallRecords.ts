// The auction hall as those see it who bid.
import type { AuctionDish, AuctionSession, AuctionType } from './auctionRecords'
import type { DecimalValue } from './records'

/** What the hall list asks for. Times are milliseconds; the empty text asks for nothing. */
export interface HallSearch {
  auctionSessionType: AuctionType
  auctionSessionName: string
  auctionSessionCode: string
  auctionCompanyName: string
  breedSpec: string
  /** -1 any day, else so many days from today on. */
  beginTimeStatus: number
  beginTimeStart: number | ''
  beginTimeEnd: number | ''
  statusList: number[]
}

export interface HallRow extends AuctionSession {
  /** Of the reader's company: 1 to be reviewed, 2 signed up. */
  signUpStatus: number | null
  auctionDishDTOList: AuctionDish[] | null
}

/** A bid as everybody may see it. */
export interface AuctionBidRecord {
  /** Stands for the bidder's name. */
  auctionCompanyCode: string | null
  offerTime: number | null
  offerPrice: DecimalValue | null
  statusStr: string
}

/** Where the bidding for a dish stands. */
export interface AuctionBidPrice {
  /** Yuan; nothing where nobody has bid. */
  curPrice: DecimalValue | null
  recordList: AuctionBidRecord[] | null
}

/** What the hall says over its socket. One message may tell of a session, of a dish, or of both. */
export interface AuctionHallMessage extends Partial<AuctionBidPrice> {
  /** 1: the bidding of the session is over. */
  end?: number
  /** 1: the session has changed. */
  refresh?: number
  auctionSessionId?: number
  lookerCount?: number
  signUpCount?: number
  bidPriceCount?: number
  status?: number
  realEndTime?: number
  /** The server's clock. */
  serverTime?: number
  dishId?: number
}

export interface BidCheck {
  /** 0 the bid may go ahead, 1 once the bidder has confirmed `msg`, 2 it may not. */
  type: number
  msg: string | null
}

export interface AuctionNoticeFacts {
  /** Without it there is no notice to draw. */
  templeteId: number | string | null
  publishTime: number | null
  /** 1: who signs up hands in a licence for hazardous waste. */
  dangerFlag: number | null
}

/** A dish of a session, as a company finds it that signed up, bids or follows. */
export interface AuctionCompeteRow {
  auctionSessionId: number
  auctionSessionCode: string
  auctionSessionName: string
  auctionSessionStatus: number
  /** Who sells, in a forward auction … */
  resourceCompanyName: string | null
  /** … and who buys, in a reverse one. */
  companyName: string | null
  auctionCompanyName: string | null
  beginTime: number | null
  endTime: number | null
  isSpecify: number | null
  dishCode: string
  breed: string
  spec: string | null
  deliveryCity: string | null
  transportCity: string | null
  weight: DecimalValue | null
  weightUnit: string | null
  dishType: number | null
  estimatePrice: DecimalValue | null
  startPrice: DecimalValue | null
  /** Of the sign-up, or of the company's bid on the dish. */
  status: number | null
  approvalOpinion: string | null
  isSignUp: number | null
  isBidPrice: number | null
  offerPrice: DecimalValue | null
  curPrice: DecimalValue | null
  winTime: number | null
  orderCode: string | null
}

/** Ranges are milliseconds, and the empty text where none was chosen. */
type Range<Name extends string> = { [Key in `${Name}Start` | `${Name}End`]?: number | '' }

/** What the lists of one's own bids ask for; what a tab doesn't show is left out. */
export interface CompeteSearch extends Range<'beginTime'>, Range<'endTime'>, Range<'winTime'> {
  pageNo: number
  pageSize: number
  /** Of a reverse auction. */
  auctionSessionType?: 1
  /** "0" under way, "1" won, "2" lost. */
  tab?: string
  auctionSessionName?: string
  auctionSessionCode?: string
  resourceCompanyName?: string
  auctionCompanyName?: string
  dishName?: string
  dishCode?: string
  isSignUp?: number | ''
  isBidPrice?: number | ''
  statusList?: number[]
}
