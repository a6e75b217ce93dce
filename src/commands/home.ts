import type { AuctionType, HotAuction } from './auctionRecords'
import { command } from './client'
import type { Banner, PlatformFigures } from './homeRecords'

export const getIpArea = command<void, { province: string; city: string } | null>('get_ip_area')
export const query_ad = command<{ siteId: 1 }, Banner[] | null>('query_ad')
export const query_sum_order = command<{ siteId: 1 }, PlatformFigures | null>('query_sum_order')
/** `auctionSessionType`: 0 forward auctions, 1 reverse ones. */
export const front_auction_index = command<{ pageNo: number; pageSize: number; auctionSessionType: AuctionType }, HotAuction[] | null>(
  'front_auction_index',
)
