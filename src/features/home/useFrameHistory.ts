import { onBackKey } from '@/shell/page'

/**
 * Lets the back key step back inside the embedded page first. Its steps stand in the browser's own history, after the
 * page's entry; how many there are shows only in that history's length.
 */
export function useFrameHistory() {
  let steps = 0
  let length = 0
  let openedAt = ''
  let goingBack = false

  function count(): boolean {
    const more = history.length - length
    length = history.length
    if (more > 0) steps += more
    return more > 0
  }

  /** To be called each time the frame has loaded a page. */
  function loaded(): void {
    if (!openedAt) {
      openedAt = location.hash
      length = history.length
    } else if (!count() && !goingBack) steps = Math.max(0, steps - 1)
    goingBack = false
  }

  onBackKey(() => {
    if (!openedAt) return false
    count()
    // The browser's own back has used up the steps before it reaches the app: then the address is another one.
    if (steps <= 0 || location.hash !== openedAt) return false
    steps -= 1
    goingBack = true
    history.back()
    return true
  })

  return { loaded }
}
