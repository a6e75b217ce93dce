import type { AuctionType, HotAuction } from './auctionRecords'
import { question } from './client'
import type { Banner, PlatformFigures } from './homeRecords'

export const getIpArea = question<void, { province: string; city: string } | null>('get_ip_area')
export const query_ad = question<{ siteId: 1 }, Banner[] | null>('query_ad')
export const query_sum_order = question<{ siteId: 1 }, PlatformFigures | null>('query_sum_order')
/** `auctionSessionType`: 0 forward auctions, 1 reverse ones. */
export const front_auction_index = question<{ pageNo: number; pageSize: number; auctionSessionType: AuctionType }, HotAuction[] | null>(
  'front_auction_index',
)
