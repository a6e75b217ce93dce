import { computed, onScopeDispose, ref, watch } from 'vue'
import { applyHallMessage, countdownTarget, endLoadStep, hasNews, isOpen, type DishPrices } from './hall'
import { HallSocketClient } from './HallSocketClient'
import { SESSION } from './statuses'
import { query_auction_detail, query_auction_session_bid_price, readHallMessage } from '@/commands/auction'
import type { AuctionDish, AuctionSession } from '@/commands/auctionRecords'
import { wasLost } from '@/commands/reply'
import { onReturn } from '@/composables/onReturn'
import { usePause } from '@/composables/timers'
import { useRecord } from '@/composables/useRecord'
import { onNetworkChange } from '@/platform/network'
import { isOnTop, onShow } from '@/shell/page'

const settled: readonly number[] = [SESSION.undecided, SESSION.ended, SESSION.aborted, SESSION.stopped]

/**
 * A session as it happens: its prices and its end come by themselves, and what time it is, the server says. `follows` names
 * the dishes whose prices the page shows.
 */
export function useLiveSession(id: string | undefined, follows: (dish: AuctionDish) => boolean = () => true) {
  const onTop = isOnTop()
  const prices = ref<DishPrices>({})
  /** Milliseconds until it begins or ends. */
  const rest = ref<number | null>(null)
  /** The hall is silent … */
  const isSilent = ref(false)
  /** … or a price could not be had: what shows may be old. */
  const lacksPrice = ref(false)
  /** Once nobody bids any more, the prices stay. */
  const isLost = computed(() => (isSilent.value || lacksPrice.value) && !settled.includes(detail.record?.status ?? NaN))

  /** How far the server's time is ahead of the page's age, which nobody can set. Null until the server has said what time it is. */
  let ahead: number | null = null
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
      if (wasLost(failure)) retry = setTimeout(() => detail.record && !isSilent.value && onTop() && refresh(), 5000)
      throw failure
    }
  }

  async function ask(): Promise<{ data: AuctionSession | null }> {
    const asked = performance.now()
    const { data, timeStamp: time = Date.now() } = await answered(query_auction_detail({ id: id! }))
    // The reply was written about half-way.
    ahead = time - (asked + performance.now()) / 2
    if (!data || !detail.record) return { data }
    const { status, realEndTime } = detail.record
    if (toldAt > time) return { data: { ...data, status, realEndTime } }
    return { data: isOver && isOpen(data) ? { ...data, status } : data }
  }

  const detail = useRecord(id && ask)

  // What is on its way when the hall tells of a dish was written before that.
  let lastQuestion = 0
  const heardOf: Record<number, number> = {}

  async function askPrice({ id: dishId }: AuctionDish): Promise<boolean> {
    const question = ++lastQuestion
    try {
      const { data } = await answered(query_auction_session_bid_price({ dishId }))
      if (question < (heardOf[dishId] ?? 0)) return true
      heardOf[dishId] = question
      prices.value[dishId] = { curPrice: data?.curPrice ?? null, recordList: data?.recordList ?? null }
      return true
    } catch (failure) {
      if (failure instanceof Error) throw failure
      return false
    }
  }

  async function askPrices(): Promise<void> {
    const answers = await Promise.all((detail.record?.auctionDishList ?? []).filter(follows).map(askPrice))
    lacksPrice.value = answers.includes(false)
  }

  let timer: ReturnType<typeof setTimeout> | undefined

  const restOf = (session: AuctionSession): number | null => {
    const target = countdownTarget(session)
    return target === null || ahead === null ? null : Math.max(0, target - ahead - performance.now())
  }

  /** Once a second, when the second changes. */
  function tick(): void {
    clearTimeout(timer)
    if (!detail.record) return
    rest.value = restOf(detail.record)
    if (rest.value) timer = setTimeout(tick, rest.value % 1000 || 1000)
    if (rest.value === 0 || detail.record.status === SESSION.closing) void awaitChange()
  }

  const pause = usePause()
  let isAwaiting = false

  async function awaitChange(): Promise<void> {
    if (isAwaiting) return
    isAwaiting = true
    let session = await lookAgain()
    while (!session) {
      await pause(1000)
      session = await lookAgain()
    }
    isAwaiting = false
    detail.record = session
  }

  async function lookAgain(): Promise<AuctionSession | null> {
    try {
      const { data } = await ask()
      if (!data || !detail.record) return null
      if (endLoadStep(loaded, data.status, restOf(data) === 0) === 'load') return data
      detail.record.status = data.status
      rest.value = restOf(detail.record)
    } catch (failure) {
      if (failure instanceof Error) throw failure
    }
    return null
  }

  let hall: HallSocketClient | undefined

  function follow(session: AuctionSession): void {
    if (!hasNews(session)) {
      hall?.close()
      hall = undefined
      isSilent.value = false
    } else if (!hall) {
      hall = new HallSocketClient(session.auctionSessionCode, { open: catchUp, message: hear, lost: () => (isSilent.value = true) })
      hall.connect()
    }
  }

  /** The hall tells only what happens from now on. */
  function catchUp(): void {
    if (!isSilent.value) return void askPrices()
    lacksPrice.value = true
    isSilent.value = false
    void refresh()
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
    if (message.refresh === 1) return void detail.load()
    applyHallMessage(message, detail.record, prices.value)
    if (message.dishId !== undefined) heardOf[message.dishId] = ++lastQuestion
    if (message.auctionSessionId === detail.record.id && message.serverTime) {
      toldAt = message.serverTime
      // It can only come late.
      ahead = Math.max(ahead ?? -Infinity, toldAt - performance.now())
    }
    // With where it stands, more has changed: who won, and at which price.
    if (detail.record.status !== loaded && !isAwaiting) void detail.load()
    tick()
  }

  watch(
    () => detail.record,
    (session) => {
      if (!session) return
      if (session.status !== SESSION.closing) isOver = false
      loaded = session.status
      tick()
      follow(session)
      void askPrices()
    },
  )

  async function refresh(): Promise<void> {
    if (isSilent.value) hall?.connect()
    await detail.load()
  }

  /** The line may have died without a word; where there is none yet, nothing would tell that it is back. */
  function renew(): void {
    if (hall) isSilent.value = true
    else lacksPrice.value = true
    void refresh()
  }
  onShow((entered) => entered || refresh())
  onReturn(() => {
    // Nor does anybody know how long the phone has slept.
    ahead = null
    tick()
    renew()
  })
  onScopeDispose(onNetworkChange((connected) => connected && onTop() && renew()))

  onScopeDispose(() => {
    clearTimeout(timer)
    clearTimeout(retry)
    hall?.close()
  })

  return { detail, prices, rest, isLost, refresh, askPrices }
}
