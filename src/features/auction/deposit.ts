import type { AuctionSide } from './sides'
import type { AuctionDepositInfo } from '@/commands/auctionRecords'
import { paymentDue } from '@/composables/bondPage'
import { give, openPage } from '@/shell/stack'

/** Pays what the server asks of who signs up, or of who holds the session. */
export const openDeposit = (side: AuctionSide, { amt, auctionSessionCode }: AuctionDepositInfo, type: 'signUp' | 'publish'): Promise<void> =>
  openPage(`${side.folder}/securityDepositpayment`, { type }, give(paymentDue, { amt, resourceCodeList: [auctionSessionCode] }))
