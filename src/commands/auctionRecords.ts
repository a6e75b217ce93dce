import type { CompanyUser } from './companyRecords'
import type { AttachmentRecord, DecimalValue } from './records'
import type { PURCHASE, SALE } from '@/util/statuses'

/** 0 forward: a seller sells, and bids rise. 1 reverse: a buyer buys, and bids fall. */
export type AuctionType = typeof SALE | typeof PURCHASE

/** What the home page tells of a session. */
export interface HotAuction {
  id: number
  auctionSessionName: string
  status: number
  beginTime: number
  endTime: number
  /** Yuan. */
  curPrice: number | null
  companyName: string
  attachments: AttachmentRecord[]
}

/** What its initiator writes of a session. */
export interface AuctionSessionTerms {
  auctionSessionName: string
  /** 0 for the companies of `auctionSessionSpecifyCompanyList` only, 1 open to all. */
  isSpecify: 0 | 1
  /** So many companies must have signed up for the bidding to start. */
  startAuctionEnrollNum: DecimalValue | null
  remind: string | null
  /** Of the three that follow, 0 is public and 1 is not. */
  publicityStartPrice: 0 | 1
  publicityWinBidMemeber: 0 | 1
  publicityBidPrice: 0 | 1
  /** 1: nobody sees the others' bids. Only reverse auctions have it. */
  bidType: 0 | 1 | null
  auctionContacts: string | null
  auctionMobile: string | null
  /** From 00:00:00 of the first day to 23:59:59 of the last; only forward auctions show their goods. */
  previewTimeBegin: number | null
  previewTimeEnd: number | null
  previewAddress: string | null
}

/** What the platform decides when it publishes a session; null until it has. */
export interface AuctionSchedule {
  publishTime: number | null
  signUpEndTime: number | null
  beginTime: number | null
  endTime: number | null
  /** Late bids move it. */
  realEndTime: number | null
  /** Minutes. */
  auctionPeriodMinute: number | null
  /** Seconds: so much before the end a bid still moves it. */
  delayPeriod: number | null
  /** Percent. */
  taxRate: number | null
  /** Yuan, for each company that signs up. */
  signUpDeposit: DecimalValue | null
}

export interface AuctionSession extends AuctionSessionTerms, AuctionSchedule {
  id: number
  auctionSessionCode: string
  auctionSessionType: AuctionType
  status: number
  /** Whose goods are sold, or who buys. */
  companyName: string | null
  /** Who holds the auction, if an auction company does. */
  auctionCompanyId: number | null
  auctionCompanyName: string | null
  /** 0 entrusted to the auction company, 1 its own. */
  sessionSource: 0 | 1
  /** Percent of the deal: of who holds the session, and of who wins. */
  auctionSaleServiceFeeEntrust: number | null
  auctionSaleServiceFeeBuyer: number | null
  auctionBuyServiceFeeEntrust: number | null
  auctionBuyServiceFeeBid: number | null
  /** 1 hazardous waste: who signs up hands in a licence. */
  dangerFlag: 0 | 1
  /** "Y" when it may be launched again. */
  showResubmit: string | null
  /** 1 when the user follows it. */
  isStar: 0 | 1
  lookerCount: number
  signUpCount: number
  bidPriceCount: number
  sysAttachmentList: AttachmentRecord[]
  winNoticeAttachment: AttachmentRecord | null
  auctionDishList: AuctionDish[]
  /** The bids that won, one for each dish that found its winner. */
  auctionDishWinBidList: AuctionWinningBid[]
  auctionCompanySignUpList: AuctionSignUp[]
  auctionSessionSpecifyCompanyList: AuctionSpecifyCompany[]
}

/** What its initiator writes of a dish: the goods that are bid for, won and ordered as one. */
export interface AuctionDishTerms {
  breed: string
  grandBreed: string
  spec: string
  /** Percent. */
  taxRate: number | null
  /** The yard and the place of dispatch in a forward auction … */
  sellerMaterialName: string | null
  deliveryCity: string | null
  /** … and of receipt in a reverse one. */
  buyerMaterialName: string | null
  transportCity: string | null
  weight: DecimalValue | null
  weightUnit: string | null
  /** 0 bids are a price per unit, 1 for all of it. */
  dishType: 0 | 1
  /** 0 the buyer collects, 1 the seller delivers. */
  deliveryType: 0 | 1
  estimatePrice: DecimalValue | null
  estimateAttachment: AttachmentRecord | null
  ownershipMaterialAttachment: AttachmentRecord | null
  approvalMaterialAttachment: AttachmentRecord | null
  startPrice: DecimalValue | null
  /** By how much a bid rises or falls; null where bids are not public. */
  priceRange: DecimalValue | null
  remark: string | null
  /** 1 hazardous waste. */
  dangerFlag: 0 | 1
  deliveryDeadlineNote: string | null
  /** Rich text. */
  subject: string | null
}

export interface AuctionDish extends AuctionDishTerms {
  id: number
  dishCode: string
  /** Who won it: the buyer of a forward auction, the seller of a reverse one. */
  companyName: string | null
  resourceCompanyName: string | null
  transactionPrice: DecimalValue | null
  auctionDishWinBidList: AuctionBid[]
}

export interface AuctionBid {
  id: number
  /** The buyer, and the seller. */
  companyName: string | null
  resourceCompanyName: string | null
  offerTime: number | null
  offerPrice: DecimalValue | null
  /** 2 won, 0 not, 3 the initiator has to choose, 4 not public yet. */
  isWin: number
  orderCode: string | null
  orderId: number | null
}

export interface AuctionWinningBid extends AuctionBid, AuctionDishTerms {
  dishCode: string
}

export interface AuctionSignUp {
  id: number
  companyId: number | null
  /** Both name the company that signed up. */
  companyName: string | null
  resourceCompanyName: string | null
  address: string | null
  userName: string | null
  userPhone: string | null
  businessScope: string | null
  /** Yuan; 0 when the session asks for none. */
  deposit: DecimalValue | null
  /** 0 not paid, 1 paid, 2 paid back. */
  hasDeposit: number | null
  /** 2 when it won a dish. */
  isWin: number | null
  dishCode: string | null
  orderCode: string | null
  /** 1 to be reviewed, 2 passed, 3 rejected. */
  status: number
  dangerAttachmentVOList: AttachmentRecord | null
}

/** A company that a session is open to. */
export interface AuctionSpecifyCompany {
  companyId: number
  companyName: string | null
  address: string | null
  userId: number | null
  userName: string | null
  userPhone: string | null
  businessScope: string | null
}

/** Files of a session, of one kind. */
export interface AuctionFileGroup {
  typeStr: string
  sysAttachmentList: AttachmentRecord[]
}

/** What a submission, a restart or a sign-up asks for. */
export interface AuctionDepositInfo {
  /** Fen; nothing is due at 0. */
  amt: number
  auctionSessionCode: string
}

/** What a list of own sessions asks for; times are in milliseconds, or the empty text. */
export interface SessionSearch {
  statusList: number[]
  auctionSessionName: string
  auctionSessionCode: string
  /** Only in forward auctions. */
  auctionCompanyName?: string
  beginTimeStart: number | ''
  beginTimeEnd: number | ''
  endTimeStart: number | ''
  endTimeEnd: number | ''
  /** Only in reverse ones. */
  auctionSessionType?: 1
}

/** A step of a session; both are its id. */
export interface SessionStep {
  id: number
  todoId: number
}

type DishFile = 'estimateAttachment' | 'ownershipMaterialAttachment' | 'approvalMaterialAttachment'

/** A dish as it is written; what else a stored one holds goes along. */
export interface AuctionDishToSave extends Omit<AuctionDishTerms, DishFile> {
  id?: number
  /** Only in forward auctions. */
  estimateAttachmentId?: number | ''
  ownershipMaterialId?: number | ''
  approvalMaterialId?: number | ''
}

/** Its contact is left out where it has none. */
export interface MemberToSave extends Partial<AuctionSpecifyCompany> {
  userList: CompanyUser[]
}

type Flag = 'isSpecify' | 'publicityStartPrice' | 'publicityWinBidMemeber' | 'publicityBidPrice'

/** A session as it is written. The server reads the labels of its flags, too. */
export interface AuctionSessionToSave extends Partial<AuctionSessionTerms & Record<`${Flag}Name`, string>> {
  /** The empty texts for a new one. */
  id: number | ''
  auctionSessionCode: string
  /** Only of one that is launched again. */
  auctionSessionType?: 0
  auctionCompanyId: number | ''
  auctionCompanyName?: string
  bidTypeName?: string
  attachments: AttachmentRecord[]
  /** Their ids, joined by ",". */
  attachs: string
  auctionDishList: AuctionDishToSave[]
  /** Only of a directed one. */
  auctionSessionSpecifyCompanyList?: MemberToSave[]
}
