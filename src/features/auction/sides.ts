// Selling by auction and buying by it are twins: what differs between their pages.
import {
  auction_resubmit,
  auction_resubmit_buyer,
  publish_auction_session,
  publish_auction_session_buyer,
  query_auction_session,
  query_auction_session_buyer,
  save_auction_session,
  save_auction_session_buyer,
  update_auction_session,
  update_auction_session_buyer,
} from '@/commands/auction'
import { PURCHASE, SALE } from '@/util/statuses'
import { purchaseStatuses, purchaseTabs, readStatus, saleStatuses, saleTabs } from './statuses'

/** Forward: a seller sells, and bids rise. */
export const sale = {
  type: SALE,
  color: '#3899f2',
  folder: 'pages/sellerCenter/auctionManage',
  dish: '拼盘',
  /** What a dish is to who bids, and what the page of a session is called there. */
  lot: '标的',
  hallTitle: '竞卖详情',
  bidder: '竞买方',
  winner: '买受方',
  step: '加价幅度',
  deposit: '竞拍保证金缴纳',
  /** Who bids, in a bid and in a sign-up. */
  bidderName: 'companyName',
  yard: { label: '卖家料场：', name: 'sellerMaterialName' },
  place: { label: '发货地：', name: 'deliveryCity' },
  fees: { entruster: 'auctionSaleServiceFeeEntrust', winner: 'auctionSaleServiceFeeBuyer' },
  statuses: saleStatuses,
  tabs: saleTabs,
  query: query_auction_session,
  save: save_auction_session,
  update: update_auction_session,
  restart: auction_resubmit,
  publish: publish_auction_session,
} as const

/** Reverse: a buyer buys, and bids fall. */
export const purchase = {
  type: PURCHASE,
  color: '#f8841a',
  folder: 'pages/buyerCenter/biddingManage',
  dish: '招标',
  lot: '招标',
  hallTitle: '竞买详情',
  bidder: '投标方',
  winner: '中标方',
  step: '减价幅度',
  deposit: '竞买保证金缴纳',
  bidderName: 'resourceCompanyName',
  yard: { label: '买家料场：', name: 'buyerMaterialName' },
  place: { label: '收货地：', name: 'transportCity' },
  fees: { entruster: 'auctionBuyServiceFeeEntrust', winner: 'auctionBuyServiceFeeBid' },
  statuses: purchaseStatuses,
  tabs: purchaseTabs,
  query: query_auction_session_buyer,
  save: save_auction_session_buyer,
  update: update_auction_session_buyer,
  restart: auction_resubmit_buyer,
  publish: publish_auction_session_buyer,
} as const

export type AuctionSide = typeof sale | typeof purchase

/** By the `type` of a page's address. */
export const sideOf = (type: 0 | 1 | undefined): AuctionSide => (type === PURCHASE ? purchase : sale)

export const statusOf = (side: AuctionSide, status: unknown) => readStatus(side.statuses, status)
