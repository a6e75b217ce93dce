// The rules of the auction hall: what its messages change, how long there is left, and which price is shown.
import { isSealed } from './tables'
import type { AuctionBidPrice, AuctionHallMessage } from '@/commands/auctionHallRecords'
import type { AuctionDish, AuctionSession } from '@/commands/auctionRecords'
import { patch } from '@/util/fields'
import { showAmount } from '@/util/numbers'
import { SESSION } from '@/util/statuses'

/** Where the bidding stands, by the dish. A dish that is missing has not been heard of yet. */
export type DishPrices = Record<number, AuctionBidPrice>

/** The beginning of a session that is to come, and the end of one that runs; nothing counts down to anything else. */
export function countdownTarget({
  status,
  beginTime,
  realEndTime,
}: Pick<AuctionSession, 'status' | 'beginTime' | 'realEndTime'>): number | null {
  if (status === SESSION.coming) return beginTime
  return status === SESSION.running ? realEndTime : null
}

type Standing = Pick<AuctionSession, 'status'>

/** Not in a pause. */
export const canBid = ({ status }: Standing): boolean => status === SESSION.running

const newsworthy: readonly number[] = [SESSION.running, SESSION.paused, SESSION.changed, SESSION.closing, SESSION.undecided]

/** At any moment the hall may tell that the bidding goes on, or who has won. */
export const hasNews = ({ status }: Standing): boolean => newsworthy.includes(status)

const two = (number: number) => String(Math.floor(number)).padStart(2, '0')

/** Counts the second that has begun: at 00 it is over. */
export function countdownText(rest: number): string {
  const seconds = Math.ceil(rest / 1000)
  const days = seconds >= 86_400 ? `${two(seconds / 86_400)}天 ` : ''
  return `${days}${two((seconds / 3600) % 24)}时 ${two((seconds / 60) % 60)}分 ${two(seconds % 60)}秒`
}

const sessionNews = ['lookerCount', 'signUpCount', 'bidPriceCount', 'status', 'realEndTime'] as const

/** A message tells of a session, of a dish, or of both; what it leaves out stays as it is. */
export function applyHallMessage(message: AuctionHallMessage, session: AuctionSession, prices: DishPrices): void {
  if (message.auctionSessionId === session.id) {
    for (const name of sessionNews) session[name] = message[name] ?? (session[name] as number)
  }
  const dish = session.auctionDishList.find(({ id }) => id === message.dishId)
  // A price that is not known is not one that nobody has bid.
  if (!dish || (!prices[dish.id] && message.curPrice === undefined)) return
  prices[dish.id] ??= { curPrice: null, recordList: null }
  const { curPrice, recordList } = prices[dish.id]!
  patch(prices[dish.id]!, { curPrice: message.curPrice ?? curPrice, recordList: message.recordList ?? recordList })
}

export const startPriceText = (
  { publicityStartPrice }: Pick<AuctionSession, 'publicityStartPrice'>,
  { startPrice }: Pick<AuctionDish, 'startPrice'>,
): string => (publicityStartPrice === 1 ? '-' : showAmount(startPrice))

/** The price that a dish is offered at: where nobody has bid, or nobody may see the bids, that is its start price. */
export function shownPrice(
  session: Pick<AuctionSession, 'bidType' | 'publicityStartPrice'>,
  dish: Pick<AuctionDish, 'startPrice'>,
  live: AuctionBidPrice | undefined,
): { label: string; text: string } {
  if (isSealed(session)) return { label: '起拍价：', text: startPriceText(session, dish) }
  const text = !live ? '--' : Number(live.curPrice) ? showAmount(live.curPrice) : startPriceText(session, dish)
  return { label: '当前价：', text }
}

/** Leaves the first two and the last two characters. */
export const maskName = (name: string): string => `${name.slice(0, 2)}****${name.slice(-2)}`
