import { onScopeDispose, ref } from 'vue'
import { hasNews } from './hall'
import { HallSocketClient } from './HallSocketClient'
import type { AuctionSession } from '@/commands/auctionRecords'

/** The line to the auction hall, for as long as a session may have news. */
export function useHallLine(open: () => void, message: (text: string) => void) {
  /** It is broken. */
  const isSilent = ref(false)
  let isOpen = false
  let hall: HallSocketClient | undefined
  onScopeDispose(() => hall?.close())

  function connect(): void {
    isOpen = false
    hall?.connect()
  }

  const listener = {
    open() {
      isOpen = true
      open()
    },
    message,
    lost() {
      isOpen = false
      isSilent.value = true
    },
  }

  return {
    isSilent,
    isThere: () => hall !== undefined,
    /** It is there, and tells nothing yet. */
    isClosed: () => hall !== undefined && !isOpen,
    follow(session: AuctionSession): void {
      if (!hasNews(session)) {
        hall?.close()
        hall = undefined
        isSilent.value = false
      } else if (!hall) {
        hall = new HallSocketClient(session.auctionSessionCode, listener)
        connect()
      }
    },
    mend(): void {
      if (isSilent.value) connect()
    },
  }
}
