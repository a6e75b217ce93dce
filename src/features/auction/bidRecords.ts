import type { AuctionBidRecord } from '@/commands/auctionHallRecords'
import { pageKey } from '@/shell/stack'

/** The bids for a dish, as they stood when the user asked for all of them. */
export const bidRecords = pageKey<{ list: AuctionBidRecord[] }>('bid records')
