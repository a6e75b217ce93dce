import { onScopeDispose, ref } from 'vue'
import { hasNews } from './hall'
import { HallSocketClient } from './HallSocketClient'
import type { AuctionSession } from '@/commands/auctionRecords'

/** The line to the auction hall, for as long as a session may have news. */
export function useHallLine(open: () => void, message: (text: string) => void) {
  /** It is broken. */
  const isSilent = ref(false)
  let hall: HallSocketClient | undefined
  onScopeDispose(() => hall?.close())

  return {
    isSilent,
    isThere: () => hall !== undefined,
    follow(session: AuctionSession): void {
      if (!hasNews(session)) {
        hall?.close()
        hall = undefined
        isSilent.value = false
      } else if (!hall) {
        hall = new HallSocketClient(session.auctionSessionCode, { open, message, lost: () => (isSilent.value = true) })
        hall.connect()
      }
    },
    mend(): void {
      if (isSilent.value) hall?.connect()
    },
  }
}
