import { watch } from 'vue'
import { readAddress, writeAddress, type PageAddress } from './address'
import { questions } from './feedback'
import { entryPage } from './pageTable'
import { goBack, pushPage, reLaunch, stackDepth, switchTab, topPage } from './stack'
import { isTabPath } from './tabBar'

/**
 * Keeps the browser's history in step with the page stack: one entry a page, the top page's address in the address bar,
 * the browser's back as the system's back key. `admit` gives the page that an address from outside may open.
 */
export function bindHistory(admit: (address: PageAddress | null) => PageAddress): void {
  // After a reload the stack starts anew at the depth where the browser still stands.
  let base = depthOf(history.state) ?? 0
  let depth = base
  let travelling = false

  function follow(): void {
    const page = topPage.value
    if (!page || travelling) return
    const wanted = base + stackDepth.value - 1
    const address = '#' + writeAddress(page)
    if (wanted < depth) {
      travelling = true
      history.go(wanted - depth)
      return
    }
    while (depth < wanted) history.pushState({ depth: ++depth }, '', address)
    if (location.hash !== address || depthOf(history.state) !== depth) history.replaceState({ depth }, '', address)
  }

  function backKey(steps: number): void {
    if (takesBack()) return follow()
    if (stackDepth.value > steps) void goBack(steps)
    else {
      base = depth
      openFromBar(reLaunch)
    }
    follow()
  }

  function openFromBar(open: (path: PageAddress['path'], query: PageAddress['query']) => Promise<void>): void {
    const { path, query } = admit(readAddress(location.hash))
    void open(path, query)
  }

  addEventListener('popstate', ({ state }) => {
    const reached = depthOf(state)
    if (travelling) {
      travelling = false
      depth = reached ?? depth
      follow()
    } else if (reached !== undefined && reached < depth) {
      const steps = depth - reached
      depth = reached
      backKey(steps)
    } else {
      // Forward, or an address typed by hand: a new page on top.
      depth = reached ?? depth + 1
      openFromBar((path, query) => (isTabPath(path) ? switchTab(path) : pushPage({ path, query })))
      follow()
    }
  })

  openFromBar(reLaunch)
  watch(topPage, follow, { immediate: true })
}

/** An open question takes the back key as a no; the top page may take it for itself. */
function takesBack(): boolean {
  const question = questions.at(-1)
  question?.answer(false)
  return question !== undefined || (topPage.value?.backKey.some((takes) => takes()) ?? false)
}

/** A phone's own back key leaves the app from a page where a user begins, and goes back from any other. */
export function systemBack(leave: () => unknown): void {
  if (takesBack() || !topPage.value) return
  const { path } = topPage.value
  if (path === entryPage || isTabPath(path)) leave()
  else void goBack()
}

const depthOf = (state: unknown): number | undefined =>
  typeof state === 'object' && state !== null && 'depth' in state && typeof state.depth === 'number' ? state.depth : undefined
