import { computed, onScopeDispose, ref, watch } from 'vue'
import { applyHallMessage, countdownTarget, hasNews, type DishPrices } from './hall'
import { HallSocketClient } from './HallSocketClient'
import { createServerClock } from './serverClock'
import { query_auction_detail, query_auction_session_bid_price, readHallMessage } from '@/commands/auction'
import type { AuctionDish } from '@/commands/auctionRecords'
import { noneIfRefused, wasLost } from '@/commands/reply'
import { oneAtATime } from '@/composables/oneAtATime'
import { useFirstReply } from '@/composables/useFirstReply'
import { useRecord } from '@/composables/useRecord'
import { isHidden } from '@/platform/foreground'
import { onNetworkChange } from '@/platform/network'
import { isOnTop, onShow } from '@/shell/page'
import { SESSION } from '@/util/statuses'

const settled: readonly number[] = [SESSION.undecided, SESSION.ended, SESSION.aborted, SESSION.stopped]

/**
 * A session as it happens. What arrives last counts, be it the hall's news or a reply; what was asked before the news came is asked
 * once more. The hall's `end` and `refresh` and a countdown at zero say nothing themselves: the server is asked. `follows` names the
 * dishes whose prices the page shows.
 */
export function useLiveSession(id: number | undefined, follows: (dish: AuctionDish) => boolean = () => true) {
  const onTop = isOnTop()
  const clock = createServerClock()
  const now = ref(NaN)
  /** Milliseconds until the session begins or ends. */
  const rest = computed(() => {
    const target = detail.record ? countdownTarget(detail.record) : null
    return target === null ? null : Math.max(0, target - now.value)
  })

  // What the server is asked

  const firstReply = useFirstReply()

  let news = 0
  async function ask(isAgain = false): ReturnType<typeof query_auction_detail> {
    const [asked, heard] = [performance.now(), news]
    const reply = await firstReply(() => query_auction_detail({ id: id! }))
    clock.set(reply.timeStamp ?? Date.now(), asked)
    return isAgain || heard === news ? reply : ask(true)
  }

  const detail = useRecord(id && (() => ask()))

  /** Who looks elsewhere is shown all of it when he comes back. */
  const load = oneAtATime(async () => {
    if (!isHidden() && onTop()) await detail.load()
  })

  const prices = ref<DishPrices>({})
  /** One could not be had. */
  const isLacking = ref(false)
  /** Who may not see the bids has the price from the hall alone. */
  let areTold = false

  async function askPrice({ id: dishId }: AuctionDish): Promise<void> {
    const known = prices.value[dishId]?.recordList
    const { data } = await firstReply(() => query_auction_session_bid_price({ dishId })).catch((failure) => {
      // Who may not see the bids reads the start price; a price that has come stays.
      if (known || prices.value[dishId]?.curPrice) throw failure
      return noneIfRefused(failure)
    })
    areTold ||= Boolean(data)
    // What the hall has told meanwhile is newer.
    if (prices.value[dishId]?.recordList !== known) return
    prices.value[dishId] = { curPrice: data?.curPrice ?? null, recordList: data?.recordList ?? null }
  }

  const askPrices = oneAtATime(async () => {
    if (isHidden()) return
    const dishes = (detail.record?.auctionDishList ?? []).filter(follows)
    isLacking.value = await Promise.all(dishes.map(askPrice)).then(
      () => false,
      (failure) => (isLacking.value && areTold) || wasLost(failure),
    )
  })

  /** The session comes each second when the time is up, its prices only with this. */
  let arePricesDue = true
  function loadAll(): Promise<void> {
    arePricesDue = true
    return load()
  }

  /** What could not be had is asked for again, but not too often: each question in vain is told, over what the user reads. */
  const isBehind = computed(() => detail.isStale || isLacking.value)
  watch(isBehind, (behind, _, onCleanup) => {
    const timer = behind ? setInterval(loadAll, 8000) : undefined
    onCleanup(() => clearInterval(timer))
  })

  let beat: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(beat))
  /** Where the session stood when the hall told its end: the server may follow later. */
  let endedAt = NaN
  function isUp(): boolean {
    const status = detail.record?.status
    return rest.value === 0 || status === SESSION.closing || status === endedAt
  }

  /** Once a second, when the second changes. When the time is up, the server is asked until the session has moved on. */
  function tick(): void {
    clearTimeout(beat)
    now.value = clock.now()
    if (isUp()) beat = setTimeout(load, 1000)
    else if (rest.value) beat = setTimeout(tick, rest.value % 1000 || 1000)
  }

  // What the hall tells

  let line: ReturnType<typeof HallSocketClient> | undefined
  onScopeDispose(() => line?.close())
  const isSilent = ref(false)

  /** It tells only what happens from now on. */
  function catchUp(): void {
    isLacking.value ||= isSilent.value
    isSilent.value = false
    void loadAll()
  }

  function hear(text: string): void {
    const message = readHallMessage(text)
    const session = detail.record
    if (!message || !session) return
    if (message.end === 1 || message.refresh === 1) {
      const isOwn = (message.auctionSessionId ?? session.id) === session.id
      if (message.end === 1 && isOwn && !settled.includes(session.status)) endedAt = session.status
      return void load()
    }
    news += 1
    const { status } = session
    applyHallMessage(message, session, prices.value)
    // Nobody has asked for it: it can only come late.
    if (message.serverTime) clock.set(message.serverTime, -Infinity)
    // A countdown that stood still goes on at once, as after a pause or a late bid.
    if (!isUp()) tick()
    const isWhole = message.dishId === undefined || (message.recordList && message.curPrice !== undefined)
    // With where it stands, more has changed: who won, and at which price.
    if (session.status !== status || !isWhole) void load()
  }

  watch(
    () => detail.record,
    (session) => {
      if (!session) return
      if (session.status !== endedAt) endedAt = NaN
      tick()
      if (!isUp() || arePricesDue) void askPrices()
      arePricesDue = false
      if (line || !hasNews(session)) return
      // It stays for the rest of the page's life: a session may stand still and go on.
      line = HallSocketClient(session.auctionSessionCode, { open: catchUp, message: hear, lost: () => (isSilent.value = true) })
      line.connect()
    },
  )

  /** When the user looks again, or has no reply to his bid: the line may have died without a word. */
  function refresh(): Promise<void> {
    line?.connect()
    return loadAll()
  }
  onShow((entered) => entered || refresh())
  onScopeDispose(onNetworkChange((connected) => connected && void refresh()))

  /** Without the hall or a price, what shows may be old; once nobody bids any more, the prices stay. */
  const isLost = computed(() => (isSilent.value || isBehind.value) && !settled.includes(detail.record?.status ?? NaN))

  return { detail, prices, rest, isLost, refresh }
}
