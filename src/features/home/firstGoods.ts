// The first load carries this file, and with it nothing else of the home tab.
import { front_auction_index } from '@/commands/home'
import { SALE } from '@/util/statuses'

const ask = () => front_auction_index({ pageNo: 1, pageSize: 8, auctionSessionType: SALE })

let ahead: ReturnType<typeof ask> | undefined

/** Asks for the goods in the first view while the page's own file is still on its way. */
export function askAhead(): void {
  ahead = ask()
}

export function firstGoods(): ReturnType<typeof ask> {
  const early = ahead
  ahead = undefined
  // With an ended session they were asked for in vain.
  return early?.catch(ask) ?? ask()
}
