import { computed, onScopeDispose, watch } from 'vue'
import { applyHallMessage, isOpen, keepNews } from './hall'
import { createServerClock } from './serverClock'
import { SESSION } from './statuses'
import { useDishPrices } from './useDishPrices'
import { useHallLine } from './useHallLine'
import { useRetry } from './useRetry'
import { useSessionTime } from './useSessionTime'
import { query_auction_detail, query_auction_session_bid_price, readHallMessage } from '@/commands/auction'
import type { AuctionDish, AuctionSession } from '@/commands/auctionRecords'
import { oneAtATime } from '@/composables/oneAtATime'
import { onReturn } from '@/composables/onReturn'
import { useFirstReply } from '@/composables/useFirstReply'
import { useRecord } from '@/composables/useRecord'
import { isHidden } from '@/platform/foreground'
import { onNetworkChange } from '@/platform/network'
import { isOnTop, onShow } from '@/shell/page'

const settled: readonly number[] = [SESSION.undecided, SESSION.ended, SESSION.aborted, SESSION.stopped]

/**
 * A session as it happens: its prices and its end come by themselves, and what time it is, the server says. `follows` names
 * the dishes whose prices the page shows.
 */
export function useLiveSession(id: string | undefined, follows: (dish: AuctionDish) => boolean = () => true) {
  const onTop = isOnTop()
  const clock = createServerClock()
  /** What the hall has said last: when, by the server's time, and that it is over, which the server's other answers may not know yet. */
  const told = { at: 0, isOver: false }

  // What the server is asked

  const firstReply = useFirstReply()
  /** As long as somebody looks. Without a line, all of it is asked for once there is one. */
  const answered = useRetry(() => detail.record && !line.isSilent.value && onTop() && refresh())

  async function ask(): Promise<{ data: AuctionSession | null }> {
    const asked = performance.now()
    const { data, timeStamp: time = Date.now() } = await answered(firstReply(() => query_auction_detail({ id: id! })))
    clock.set(time, asked)
    return { data: data && detail.record ? keepNews(data, detail.record, { isOlder: told.at > time, isOver: told.isOver }) : data }
  }

  const detail = useRecord(id && ask)
  const loadNow = oneAtATime(detail.load)
  /** Who looks elsewhere is shown all of it when he comes back. */
  const load = async (): Promise<void> => (isHidden() ? undefined : loadNow())

  const { rest, tick, hasMoved } = useSessionTime(detail, clock, ask)
  const bidding = useDishPrices(
    () => (detail.record?.auctionDishList ?? []).filter(follows),
    (dish) => answered(query_auction_session_bid_price(dish)),
  )

  // What the hall tells

  const line = useHallLine(catchUp, hear)
  watch(line.isSilent, () => bidding.follow(false), { flush: 'sync' })

  /** The hall tells only what happens from now on. */
  function catchUp(): void {
    const isBack = line.isSilent.value
    bidding.isLacking.value ||= isBack
    line.isSilent.value = false
    bidding.follow(true)
    void (isBack ? load() : bidding.ask())
  }

  function hear(text: string): void {
    const message = readHallMessage(text)
    if (!message || !detail.record) return
    if (message.end === 1) {
      if (!isOpen(detail.record)) return
      told.isOver = true
      detail.record.status = SESSION.closing
      return tick()
    }
    if (message.refresh === 1) return void load()
    applyHallMessage(message, detail.record, bidding.prices.value)
    if (message.dishId !== undefined) bidding.hear(message.dishId)
    if (message.auctionSessionId === detail.record.id && message.serverTime) {
      told.at = message.serverTime
      clock.hear(told.at)
    }
    // With where it stands, more has changed: who won, and at which price.
    if (hasMoved()) void load()
    tick()
  }

  watch(
    () => detail.record,
    (session) => {
      if (!session) return
      if (session.status !== SESSION.closing) told.isOver = false
      line.follow(session)
      // What happens before the line opens has to be asked for then: the prices wait for it, but not for long.
      if (line.isClosed()) bidding.askSoon()
      else void bidding.ask()
    },
  )

  // When the user looks again

  async function refresh(): Promise<void> {
    line.mend()
    await load()
  }

  /** The line may have died without a word; where there is none yet, nothing would tell that it is back. */
  function renew(): void {
    if (line.isThere()) line.isSilent.value = true
    else bidding.isLacking.value = true
    void refresh()
  }
  onShow((entered) => entered || refresh())
  onReturn(() => {
    clock.forget()
    tick()
    renew()
  })
  onScopeDispose(onNetworkChange((connected) => connected && onTop() && renew()))

  /** Without the hall or a price, what shows may be old; once nobody bids any more, the prices stay. */
  const isLost = computed(() => (line.isSilent.value || bidding.isLacking.value) && !settled.includes(detail.record?.status ?? NaN))

  return { detail, prices: bidding.prices, rest, isLost, refresh, askPrices: bidding.ask }
}
