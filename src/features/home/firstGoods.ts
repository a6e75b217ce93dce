// The first load carries this file, and with it nothing else of the home tab.
import { front_auction_index } from '@/commands/home'
import { sameSession } from '@/store/session'
import { SALE } from '@/util/statuses'

const ask = () => front_auction_index({ pageNo: 1, pageSize: 8, auctionSessionType: SALE })

let ahead: { goods: ReturnType<typeof ask>; isMine: () => boolean } | undefined

/** Asks for the goods in the first view while the page's own file is still on its way. */
export function askAhead(): void {
  ahead = { isMine: sameSession(), goods: ask() }
}

export function firstGoods(): ReturnType<typeof ask> {
  const early = ahead?.isMine() ? ahead.goods : undefined
  ahead = undefined
  return early ?? ask()
}
