import { usePause } from './timers'
import { isHidden } from '@/platform/foreground'
import { readToken } from '@/store/session'

/**
 * Between questions that are asked again and again: none is, as long as the user looks elsewhere, or has to log in first. A page
 * that waits for that would lead him back to the login each time.
 */
export function usePausesSeen(): (milliseconds: number) => Promise<void> {
  const pause = usePause()
  return async (milliseconds) => {
    await pause(milliseconds)
    while (isHidden() || !readToken()) await pause(1000)
  }
}
