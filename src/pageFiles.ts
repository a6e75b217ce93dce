// Where the pages come from: each is a chunk of its own, but for the one that opens with the app.
import { watch, type Component } from 'vue'
import EntryPage from './pages/Login/index.vue'
import { entryPage, isGuestPage, pagePaths, type PagePath } from './shell/pageTable'
import { parts } from './shell/parts'
import { topPage } from './shell/stack'
import { tabItems } from './shell/tabBar'

const loaded = new Map<PagePath, Component>([[entryPage, EntryPage]])

/** The list of the others is as long as a page, and whoever logs in or looks at the home tab doesn't wait for it. */
const fetchFile = async (path: PagePath) =>
  path === 'pages/Home/index' ? import('./pages/Home/index.vue') : (await import('./otherPages')).otherPages[`./${path}.vue`]!()

export async function fetchPage(path: PagePath): Promise<Component> {
  const page = (await fetchFile(path)).default
  loaded.set(path, page)
  return page
}

/** A page that has come before is there at once. */
export const loadPage = (path: PagePath): Component | Promise<Component> => loaded.get(path) ?? fetchPage(path)

const idle = () =>
  new Promise<unknown>((resolve) => ('requestIdleCallback' in window ? requestIdleCallback(resolve) : setTimeout(resolve, 200)))

async function fetchOthers(): Promise<void> {
  for (const path of new Set([...tabItems.map((tab) => tab.pagePath), ...pagePaths])) {
    await idle()
    if (!loaded.has(path)) await fetchPage(path)
  }
  await fetchParts()
}

export async function fetchParts(): Promise<void> {
  for (const load of parts) {
    await idle()
    await load()
  }
}

/**
 * After the login the pages come one by one while the phone is idle, so that a tap finds them there, also when a release has
 * taken their files away meanwhile.
 */
export function fetchAhead(): void {
  const { stop } = watch(topPage, async (page) => {
    if (!page || isGuestPage(page.path)) return
    stop()
    await page.built
    // After one that does not come, the next page that the user opens is the next try.
    void fetchOthers().catch(fetchAhead)
  })
}
