// What a page uses of the shell. A page loads when its setup runs, with its query at hand, and unloads when it is unmounted.
import { inject, onMounted, onScopeDispose, watch, type InjectionKey, type Ref } from 'vue'
import type { PageQuery } from './address'
import type { PagePath } from './pageTable'
import { goBack, pageBelow, topPage, type OpenPage, type PageKey } from './stack'

export const currentPage: InjectionKey<OpenPage> = Symbol('page')

function thisPage(): OpenPage {
  const page = inject(currentPage)
  if (!page) throw new Error('Only a page and its components can use this.')
  return page
}

export const pagePath = (): PagePath => thisPage().path

export const pageQuery = (): PageQuery => thisPage().query

/** A record that the opener sent with `carry`; absent after a reload. */
export const carried = <T>(key: PageKey<T>): T | undefined => thisPage().cargo.get(key) as T | undefined

/** Lets the page above this one use a thing of it: a flag to set, a function to call. */
export function offer<T>(key: PageKey<T>, thing: T): void {
  thisPage().offers.set(key, thing)
}

/** What the page below offers under this name. */
export function offeredBelow<T>(key: PageKey<T>): () => T | undefined {
  const page = thisPage()
  return () => pageBelow(page)?.offers.get(key) as T | undefined
}

export function pageTitle(): (title: string) => void {
  const page = thisPage()
  return (title) => (page.title.value = title)
}

export function isOnTop(): () => boolean {
  const page = thisPage()
  return () => topPage.value === page
}

/** Goes back from this page, and does nothing once the user has left it. */
export function leavePage(): () => void {
  const onTop = isOnTop()
  return () => {
    if (onTop()) void goBack()
  }
}

/** Each time the page comes to the front, the first time included. */
export function onShow(handler: () => unknown): void {
  const page = thisPage()
  onMounted(() => watch(topPage, (now) => now === page && void handler(), { immediate: true }))
}

export function onHide(handler: () => unknown): void {
  const page = thisPage()
  onMounted(() => watch(topPage, (_, before) => before === page && void handler()))
}

function register<T>(handlers: T[], handler: T): void {
  handlers.unshift(handler)
  onScopeDispose(() => handlers.splice(handlers.indexOf(handler), 1))
}

/** The title bar's back button and the system's back key; the handler returns true to keep the page open. */
export const onBackKey = (handler: () => boolean): void => register(thisPage().backKey, handler)

/** A popup of the page: the back key closes it and nothing else, and leaving the page closes it too. */
export function closesWithPage(show: Ref<boolean>): void {
  const close = () => {
    const wasOpen = show.value
    show.value = false
    return wasOpen
  }
  onBackKey(close)
  onHide(close)
}

/** A tap on a title-bar button, with its index. */
export const onTitleButton = (handler: (index: number) => void): void => register(thisPage().titleButton, handler)

/** The indicator stays until what the handler returns has settled. */
export const onPullDown = (handler: () => unknown): void => register(thisPage().pullDown, handler)

export const onReachBottom = (handler: () => void): void => register(thisPage().reachBottom, handler)
