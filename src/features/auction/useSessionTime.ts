import { onScopeDispose, ref, watch } from 'vue'
import { countdownTarget, endLoadStep } from './hall'
import type { createServerClock } from './serverClock'
import { SESSION } from './statuses'
import type { AuctionSession } from '@/commands/auctionRecords'
import { usePausesSeen } from '@/composables/usePausesSeen'
import type { LoadedRecord } from '@/composables/useRecord'

/**
 * How long there is until a session begins or ends. When its time is up, the server is asked until it says that the session has
 * moved on.
 */
export function useSessionTime(
  detail: LoadedRecord<AuctionSession>,
  clock: ReturnType<typeof createServerClock>,
  ask: () => Promise<{ data: AuctionSession | null }>,
) {
  /** Where it stood when it was loaded. */
  let loaded = NaN
  /** Milliseconds. */
  const rest = ref<number | null>(null)
  const restOf = (session: AuctionSession) => clock.until(countdownTarget(session))

  let timer: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(timer))

  /** Once a second, when the second changes. */
  function tick(): void {
    clearTimeout(timer)
    if (!detail.record) return
    rest.value = restOf(detail.record)
    if (rest.value) timer = setTimeout(tick, rest.value % 1000 || 1000)
    if (rest.value === 0 || detail.record.status === SESSION.closing) void awaitChange()
  }

  const pause = usePausesSeen()
  let isAwaiting = false

  async function awaitChange(): Promise<void> {
    if (isAwaiting) return
    isAwaiting = true
    try {
      let session: AuctionSession | null = null
      for (let wait = 0; !session; wait = 1000) {
        await pause(wait)
        session = await lookAgain()
      }
      detail.record = session
    } catch (failure) {
      if (failure instanceof Error) throw failure
      // Each question in vain is told, over what the user reads.
      timer = setTimeout(tick, 10_000)
    } finally {
      isAwaiting = false
    }
  }

  async function lookAgain(): Promise<AuctionSession | null> {
    const { data } = await ask()
    if (!data || !detail.record) return null
    if (endLoadStep(loaded, data.status, restOf(data) === 0) === 'load') return data
    detail.record.status = data.status
    rest.value = restOf(detail.record)
    return null
  }

  watch(
    () => detail.record,
    (session) => {
      if (!session) return
      loaded = session.status
      tick()
    },
  )

  return {
    rest,
    tick,
    /** It stands elsewhere than when it was loaded, and nobody asks about that yet. */
    hasMoved: () => detail.record?.status !== loaded && !isAwaiting,
  }
}
