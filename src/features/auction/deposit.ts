import type { AuctionSide } from './sides'
import type { AuctionDepositInfo } from '@/commands/auctionRecords'
import { openPage } from '@/shell/stack'

/** Pays what the server asks of who signs up, or of who holds the session. */
export const openDeposit = (side: AuctionSide, due: AuctionDepositInfo, type: 'signUp' | 'publish'): Promise<void> =>
  openPage(`${side.folder}/securityDepositpayment`, { info: JSON.stringify(due), type })
