import { watch } from 'vue'
import { readAddress, readLink, type PageAddress } from './address'
import { currentQuestions } from './feedback'
import { entryPage, type PagePath } from './pageTable'
import { goBack, openAddress, reLaunch, restorePages, stackAddresses, takesBack, topPage } from './stack'
import { isTabPath } from './tabBar'

/**
 * Keeps the browser's history in step with the page stack: one entry a page, with its address in the address bar, and the
 * browser's back as the system's back key. An entry remembers the pages below it, so that a reload keeps the way back.
 * An address from outside opens a page only when `admits` allows it; otherwise the entry page.
 */
export function bindHistory(admits: (path: PagePath) => boolean): void {
  /** How many pages lie below the entry where the browser stands. */
  let depth = 0
  /** Runs while the browser is on its way to an entry. */
  let journey: ReturnType<typeof setTimeout> | undefined

  function arrive(at: number): void {
    clearTimeout(journey)
    journey = undefined
    depth = at
  }

  /** The steps of an embedded page can swallow these: then the entry where the browser stands must do, as that of `otherwise`. */
  function travel(steps: number, otherwise: number): void {
    history.go(steps)
    journey = setTimeout(() => {
      arrive(otherwise)
      follow()
    }, 500)
  }

  function follow(): void {
    const pages = stackAddresses.value
    const wanted = pages.length - 1
    if (journey) return
    if (wanted < depth) return travel(wanted - depth, wanted)
    const write = (how: 'pushState' | 'replaceState') => history[how]({ pages: pages.slice(0, depth + 1) }, '', `#${pages[depth]}`)
    if (String(remembered(history.state)) !== String(pages.slice(0, depth + 1))) write('replaceState')
    while (depth < wanted) {
      depth += 1
      write('pushState')
    }
  }

  function open(addresses: (PageAddress | null)[]): void {
    const pages = addresses.filter((address) => address !== null)
    const top = pages.at(-1)
    if (!top) return
    if (!admits(top.path)) void reLaunch(entryPage)
    else if (pages.length > 1) void restorePages(pages)
    else void openAddress(top)
  }

  addEventListener('popstate', ({ state }) => {
    const pages = remembered(state)
    // An address typed by hand makes an entry of its own, unless it is the one that stood there.
    const typed = !pages && location.hash !== `#${stackAddresses.value.at(-1)}`
    const reached = pages ? pages.length - 1 : depth + Number(typed)
    const steps = depth - reached
    const travelled = journey !== undefined
    arrive(reached)
    if (!travelled) {
      if (steps <= 0) open(pages?.slice(stackAddresses.value.length).map(readAddress) ?? (typed ? [readLink(location.hash)] : []))
      // Back to the page's own entry: Safari's next back would pass over a new one, for no tap has made it.
      else if (backIsTaken()) travel(steps, reached)
      else void goBack(steps)
    }
    follow()
  })

  const pages = remembered(history.state)?.map(readAddress) ?? [readLink(location.hash)]
  depth = pages.length - 1
  open(pages)
  if (!topPage.value) void reLaunch(entryPage)
  watch(stackAddresses, follow, { immediate: true })
}

/** The addresses that an entry of the browser's history holds, the lowest page first. */
const remembered = (state: unknown): string[] | undefined =>
  typeof state === 'object' && state !== null && 'pages' in state ? (state.pages as string[]) : undefined

/** An open question takes the back key as a no; the top page may take it for itself. */
function backIsTaken(): boolean {
  const question = currentQuestions.value.at(-1)
  question?.answer(false)
  return question !== undefined || takesBack(topPage.value)
}

/** A phone's own back key leaves the app from a page where a user begins, and goes back from any other. */
export function systemBack(leave: () => unknown): void {
  if (backIsTaken() || !topPage.value) return
  const { path } = topPage.value
  if (path === entryPage || isTabPath(path)) leave()
  else void goBack()
}
