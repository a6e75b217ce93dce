import type { AuctionBidRecord } from '@/commands/auctionHallRecords'
import { pageKey } from '@/shell/stack'

/** The bids for a dish as the page below shows them. */
export const bidRecords = pageKey<AuctionBidRecord[]>('bid records')
