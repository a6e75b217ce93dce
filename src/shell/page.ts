// What a page uses of the shell. A page loads when its setup runs, with its query at hand, and unloads when it is unmounted.
import { inject, onMounted, onScopeDispose, watch, type InjectionKey, type Ref } from 'vue'
import { readQuery, toQuery, writeAddress, type PageAddress } from './address'
import type { PagePath, QueryOf } from './pageTable'
import {
  backToEntries,
  closeBelow,
  closePage,
  exchangePage,
  pageBelow,
  switchTab,
  topPage,
  type OpenPage,
  type PageFiles,
  type PageKey,
  type PageTarget,
} from './stack'
import type { TabPath } from './tabBar'
import { onForeground } from '@/platform/foreground'

export const currentPage: InjectionKey<OpenPage> = Symbol('page')

function thisPage(): OpenPage {
  const page = inject(currentPage)
  if (!page) throw new Error('Only a page and its components can use this.')
  return page
}

export const pagePath = (): PagePath => thisPage().path

/** What the page was opened with, as the page table reads it. A component of many pages names none: it gets what any of them takes. */
export function pageQuery<Path extends PagePath = PagePath>(): QueryOf<Path> {
  const { path, query } = thisPage()
  return readQuery(path, query) as QueryOf<Path>
}

/** Tells the page from others that are open, or were. */
export const pageAddress = (): string => writeAddress(thisPage())

/** A record that the opener sent with `give`; absent after a reload. */
export const given = <T>(key: PageKey<T>): T | undefined => thisPage().given.get(key) as T | undefined

/** Lets the page above this one use a thing of it: a flag to set, a function to call. */
export function lend<T>(key: PageKey<T>, thing: T): void {
  thisPage().lent.set(key, thing)
}

/** What the page below lends under this name. */
export function lentBelow<T>(key: PageKey<T>): () => T | undefined {
  const page = thisPage()
  return () => pageBelow(page)?.lent.get(key) as T | undefined
}

export function pageTitle(): (title: string) => void {
  const page = thisPage()
  return (title) => (page.title.value = title)
}

export function isOnTop(): () => boolean {
  const page = thisPage()
  return () => topPage.value === page
}

/** Closes this page, also when another one has opened on top of it; does nothing once the user has left it. */
export function leavePage(): () => Promise<void> {
  const page = thisPage()
  return () => closePage(page)
}

/** Closes the pages below this one that have done their work with it. */
export function leaveBelow(): (...paths: PagePath[]) => Promise<void> {
  const page = thisPage()
  return (...paths) => closeBelow(page, paths)
}

/** Puts the next page in the place of this one. */
export function nextPage(): (...next: PageTarget) => Promise<void> {
  const page = thisPage()
  return (...[path, query, ...gifts]) => exchangePage(page, { path, query: toQuery(path, query) }, gifts)
}

/** The same for an address that has been read. */
export function nextAddress(): (next: PageAddress) => Promise<void> {
  const page = thisPage()
  return (next) => exchangePage(page, next)
}

/** The page holds what its user has entered and not sent yet, as long as this is true. */
export function tellsIfDirty(isDirty: () => boolean): void {
  const page = thisPage()
  page.isDirty = isDirty
  onScopeDispose(() => (page.isDirty = () => false))
}

/** As long as this is true, a message that arrives doesn't open over the page. */
export const engagesUser = (engages: () => boolean): void => register(thisPage().engages, engages)

/** The end of what had to be done first: back to the form that waits for it, from anywhere else on to a tab. */
export function backToForm(): (otherwise: TabPath) => Promise<void> {
  const page = thisPage()
  return async (otherwise) => {
    if (!(await backToEntries(page))) await switchTab(otherwise)
  }
}

/** True while the page must not be left: what the user has confirmed is on its way. */
export const pageHold = (): Ref<boolean> => thisPage().held

export const pageFiltered = (): Ref<boolean> => thisPage().filtered

/** Until they are stored, nothing is submitted from the page, and going back asks. */
export const holdsFiles = (files: PageFiles): void => register(thisPage().files, files)

export const pageFiles = (): readonly PageFiles[] => thisPage().files

/**
 * Each time the page comes to the front, the first time included, and each time that the user comes back to the app, unless he is in
 * a sheet of the page, has sent something from it, or what he was shown last is still on its way. `entered`: he comes from elsewhere,
 * and not back from a page that had covered it. `returned`: he had left the app, in the midst of something: what he has entered stays.
 */
export function onShow(handler: (entered: boolean, returned: boolean) => unknown): void {
  const page = thisPage()
  let entries = -1
  let underWay = 0
  async function show(returned = false): Promise<void> {
    if (topPage.value !== page || (returned && (underWay || page.held.value || page.sheets.some((shows) => shows.value)))) return
    const entered = page.entries > entries
    entries = page.entries
    underWay += 1
    try {
      await handler(entered, returned)
    } finally {
      underWay -= 1
    }
  }
  onMounted(() => watch(topPage, () => void show(), { immediate: true }))
  onScopeDispose(onForeground(() => void show(true)))
}

function onHide(handler: () => unknown): void {
  const page = thisPage()
  onMounted(() => watch(topPage, (_, before) => before === page && void handler()))
}

function register<T>(handlers: T[], handler: T): void {
  handlers.unshift(handler)
  onScopeDispose(() => handlers.splice(handlers.indexOf(handler), 1))
}

/** The title bar's back button and the system's back key; the handler returns true to keep the page open. */
export const onBackKey = (handler: () => boolean): void => register(thisPage().backKey, handler)

/**
 * A popup of the page: the back key closes it and nothing else, and leaving the page closes it too. One that comes late,
 * after the user has gone on, doesn't open over another page.
 */
export function closesWithPage(show: Ref<boolean>): void {
  const onTop = isOnTop()
  const close = () => {
    const wasOpen = show.value
    show.value = false
    return wasOpen
  }
  onBackKey(close)
  onHide(close)
  engagesUser(() => show.value)
  register(thisPage().sheets, show)
  watch(show, (opens) => opens && !onTop() && close(), { flush: 'sync' })
}

/** A tap on a title-bar button, with its index. */
export const onTitleButton = (handler: (index: number) => void): void => register(thisPage().titleButton, handler)

/** The indicator stays until what the handler returns has settled. */
export const onPullDown = (handler: () => unknown): void => register(thisPage().pullDown, handler)
