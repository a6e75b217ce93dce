// The box that a bid is entered in.
import { isSealed } from './tables'
import type { AuctionBidPrice } from '@/commands/auctionHallRecords'
import type { AuctionDish, AuctionSession } from '@/commands/auctionRecords'
import { bigAdd, bigMinus } from '@/util/numbers'

type Rules = Pick<AuctionSession, 'bidType' | 'publicityStartPrice'>
type Prices = Pick<AuctionDish, 'startPrice' | 'priceRange'>

/** The start price, unless it is a secret. */
const knownStart = ({ publicityStartPrice }: Rules, { startPrice }: Prices): number => (publicityStartPrice === 1 ? 0 : Number(startPrice) || 0)

/** What stands in it before the user has entered anything: the price that has to be beaten. */
export const firstOffer = (live: AuctionBidPrice | undefined): string => (Number(live?.curPrice) ? String(live!.curPrice) : '')

/** One step up or down; from an empty box to the start price. */
export function stepOffer(text: string, direction: 1 | -1, session: Rules, dish: Prices): string {
  const offer = Number(text) || 0
  const step = Number(dish.priceRange) || 1
  if (!offer) return String(knownStart(session, dish) || step)
  return String(direction > 0 ? bigAdd(offer, step) : Math.max(0, bigMinus(offer, step)))
}

/** Why it cannot be bid; the empty text when it can. What it must at least be, the server says. */
export function offerFault(text: string, session: Rules, dish: Prices): string {
  const offer = Number(text)
  if (!(offer > 0)) return '请输入出价'
  if (/\.\d{3}/.test(String(offer))) return '出价最多2位小数'
  const most = isSealed(session) ? knownStart(session, dish) : 0
  return most && offer > most ? '出价不能高于起拍价' : ''
}
