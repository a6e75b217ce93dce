import { computed, onScopeDispose, watch } from 'vue'
import { applyHallMessage, isOpen, keepNews } from './hall'
import { createServerClock } from './serverClock'
import { SESSION } from './statuses'
import { useDishPrices } from './useDishPrices'
import { useHallLine } from './useHallLine'
import { useSessionTime } from './useSessionTime'
import { query_auction_detail, query_auction_session_bid_price, readHallMessage } from '@/commands/auction'
import type { AuctionDish, AuctionSession } from '@/commands/auctionRecords'
import { wasLost } from '@/commands/reply'
import { oneAtATime } from '@/composables/oneAtATime'
import { onReturn } from '@/composables/onReturn'
import { usePause } from '@/composables/timers'
import { useFirstReply } from '@/composables/useFirstReply'
import { useRecord } from '@/composables/useRecord'
import { isHidden } from '@/platform/device'
import { onNetworkChange } from '@/platform/network'
import { isOnTop, onShow } from '@/shell/page'

const settled: readonly number[] = [SESSION.undecided, SESSION.ended, SESSION.aborted, SESSION.stopped]

/**
 * A session as it happens: its prices and its end come by themselves, and what time it is, the server says. `follows` names
 * the dishes whose prices the page shows.
 */
export function useLiveSession(id: string | undefined, follows: (dish: AuctionDish) => boolean = () => true) {
  const onTop = isOnTop()
  const firstReply = useFirstReply()
  const pause = usePause()
  /** Without the hall or a price, what shows may be old; once nobody bids any more, the prices stay. */
  const isLost = computed(() => (line.isSilent.value || bidding.isLacking.value) && !settled.includes(detail.record?.status ?? NaN))

  const clock = createServerClock()
  /** The server's time of the latest message about the session. */
  let toldAt = 0
  /** Where it stood when it was loaded. */
  let loaded = NaN
  /** The hall has said that it is over, which the server's other answers may not know yet. */
  let isOver = false

  let retry: ReturnType<typeof setTimeout> | undefined
  /** What got no reply is asked for again, as long as somebody looks. Without a line, all of it is once there is one. */
  async function answered<Reply>(question: Promise<Reply>): Promise<Reply> {
    try {
      return await question
    } catch (failure) {
      clearTimeout(retry)
      if (wasLost(failure)) retry = setTimeout(() => detail.record && !line.isSilent.value && onTop() && refresh(), 5000)
      throw failure
    }
  }

  async function ask(): Promise<{ data: AuctionSession | null }> {
    const asked = performance.now()
    const { data, timeStamp: time = Date.now() } = await answered(firstReply(() => query_auction_detail({ id: id! })))
    clock.set(time, asked)
    return { data: data && detail.record ? keepNews(data, detail.record, { isOlder: toldAt > time, isOver }) : data }
  }

  const detail = useRecord(id && ask)
  const loadNow = oneAtATime(detail.load)
  /** Who looks elsewhere is shown all of it when he comes back. */
  const load = async (): Promise<void> => (isHidden() ? undefined : loadNow())

  const bidding = useDishPrices((dish) => answered(query_auction_session_bid_price(dish)))
  let arePricesDue = false
  function askPrices(): Promise<void> {
    arePricesDue = false
    return bidding.askFor((detail.record?.auctionDishList ?? []).filter(follows))
  }

  const { rest, tick, isAwaiting } = useSessionTime(detail, clock, ask, () => loaded)

  const line = useHallLine(catchUp, hear)
  watch(line.isSilent, () => bidding.follow(false), { flush: 'sync' })

  /** The hall tells only what happens from now on. */
  function catchUp(): void {
    const isBack = line.isSilent.value
    bidding.isLacking.value ||= isBack
    line.isSilent.value = false
    bidding.follow(true)
    void (isBack ? load() : askPrices())
  }

  function hear(text: string): void {
    const message = readHallMessage(text)
    if (!message || !detail.record) return
    if (message.end === 1) {
      if (!isOpen(detail.record)) return
      isOver = true
      detail.record.status = SESSION.closing
      return tick()
    }
    if (message.refresh === 1) return void load()
    applyHallMessage(message, detail.record, bidding.prices.value)
    if (message.dishId !== undefined) bidding.hear(message.dishId)
    if (message.auctionSessionId === detail.record.id && message.serverTime) {
      toldAt = message.serverTime
      clock.hear(toldAt)
    }
    // With where it stands, more has changed: who won, and at which price.
    if (detail.record.status !== loaded && !isAwaiting()) void load()
    tick()
  }

  watch(
    () => detail.record,
    (session) => {
      if (!session) return
      if (session.status !== SESSION.closing) isOver = false
      loaded = session.status
      tick()
      line.follow(session)
      if (!line.isClosed()) return void askPrices()
      // What happens before the line opens has to be asked for then: they wait for it, but not for long.
      arePricesDue = true
      void pause(1000).then(() => (arePricesDue ? askPrices() : undefined))
    },
  )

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

  onScopeDispose(() => clearTimeout(retry))

  return { detail, prices: bidding.prices, rest, isLost, refresh, askPrices }
}
