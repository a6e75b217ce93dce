import type { Ref } from 'vue'
import type { AuctionBidRecord } from '@/commands/auctionHallRecords'
import { pageKey } from '@/shell/stack'

/** The bids for a dish, which the page below goes on following. */
export const bidRecords = pageKey<Ref<AuctionBidRecord[]>>('bid records')
