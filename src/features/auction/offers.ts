// The box that a bid is entered in.
import { isSealed } from './tables'
import type { AuctionBidPrice } from '@/commands/auctionHallRecords'
import type { AuctionDish, AuctionSession } from '@/commands/auctionRecords'
import { bigAdd, bigMinus, sumFormat } from '@/util/numbers'

type Rules = Pick<AuctionSession, 'bidType' | 'publicityStartPrice'>
type Prices = Pick<AuctionDish, 'startPrice' | 'priceRange'>

/** The start price, unless it is a secret. */
const knownStart = ({ publicityStartPrice }: Rules, { startPrice }: Prices): number =>
  publicityStartPrice === 1 ? 0 : Number(startPrice) || 0

/** What is bid for a dish so far; the others' secret bids count for nothing. */
const current = (live: AuctionBidPrice | undefined, session: Rules): number => (isSealed(session) ? 0 : Number(live?.curPrice) || 0)

/** What the dish stands at; 0 where nobody has bid and the start price is a secret. */
const standing = (live: AuctionBidPrice | undefined, session: Rules, dish: Prices): number =>
  current(live, session) || knownStart(session, dish)

/** What stands in it before the user has entered anything: the price that has to be beaten. */
export const firstOffer = (live: AuctionBidPrice | undefined): string => (Number(live?.curPrice) ? String(live!.curPrice) : '')

/** One step up or down. An empty box takes the price that stands; as long as none is known, a bid is typed. */
export function stepOffer(text: string, direction: 1 | -1, live: AuctionBidPrice | undefined, session: Rules, dish: Prices): string {
  const offer = Number(text)
  if (!offer) return String((live && standing(live, session, dish)) || text)
  const step = Number(dish.priceRange) || 1
  return String(direction > 0 ? bigAdd(offer, step) : Math.max(0, bigMinus(offer, step)))
}

/** Why it cannot be bid; the empty text when it can. What it must at least be, the server says. */
export function offerFault(text: string, session: Rules, dish: Prices): string {
  const offer = Number(text)
  if (!(offer > 0)) return '请输入出价'
  if (Number(offer.toFixed(2)) !== offer) return '出价最多2位小数'
  const most = isSealed(session) ? knownStart(session, dish) : 0
  return most && offer > most ? '出价不能高于起拍价' : ''
}

/** What is asked where a digit may be missing, or be one too many: the server looks at a bid before it is told the amount. */
export function offerDoubt(text: string, live: AuctionBidPrice | undefined, session: Rules, dish: Prices): string {
  const price = standing(live, session, dish)
  const isNear = Number(text) <= 2 * price && Number(text) >= price / 2
  return price && !isNear ? `出价与${current(live, session) ? '当前价' : '起拍价'}${sumFormat(price)}元相差较大，是否继续出价？` : ''
}
