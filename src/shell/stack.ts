import { computed, markRaw, ref, shallowReactive, type Ref } from 'vue'
import { readAddress, readInfo, toQuery, writeAddress, type PageAddress, type PageQuery, type QueryFor } from './address'
import { entryPage, pageWindow, type PagePath } from './pageTable'
import { isTabPath, type TabPath } from './tabBar'

/** Files that its user has added somewhere on a page. */
export interface PageFiles {
  /** None once all of them are stored. */
  pending: () => 'uploading' | 'failed' | undefined
  /** Brings the first one that failed into view. */
  show?: () => void
}

/** A page on the stack, or a tab page that waits for its next turn. */
export interface OpenPage {
  id: number
  path: PagePath
  query: PageQuery
  title: Ref<string>
  /** How often the user has come to it from elsewhere, and not back from a page that had covered it. */
  entries: number
  /** What the opener sent beside the query, and what this page lets the page above it use. */
  given: ReadonlyMap<symbol, unknown>
  lent: Map<symbol, unknown>
  /** While what the user has confirmed is on its way, there is no way back from the page. */
  held: Ref<boolean>
  /** Its list shows only what a filter lets through. */
  filtered: Ref<boolean>
  /** Its user has entered something that he has not sent yet. */
  isDirty: () => boolean
  /** Each says whether its user is about something that a page on top would take from him. */
  engages: (() => boolean)[]
  /** What may lie over it; true while it does. */
  sheets: Ref<boolean>[]
  /** What its user wants there needs something else first, for which he has been led away. */
  waits: boolean
  files: PageFiles[]
  /** Handlers, the newest first: the first one that takes the event keeps it. */
  backKey: (() => boolean)[]
  titleButton: ((index: number) => void)[]
  pullDown: (() => unknown)[]
  /** Resolves once the page has been built, or closed before that. */
  built: Promise<void>
  onBuilt: () => void
}

/** A name, with its type, for a thing that one page gives another. */
export type PageKey<T> = symbol & { readonly gives?: T }

/** The same name is the same key. */
export const pageKey = <T>(name: string): PageKey<T> => Symbol.for(name)

export type Gift = readonly [PageKey<unknown>, unknown]

/** A record that travels to the opened page in memory, never in its address. */
export const give = <T>(key: PageKey<T>, value: T): Gift => [key, value]

/** What `openPage` can open. */
type PlainPath = Exclude<PagePath, TabPath>

/** A page to open, with what goes there. */
export type PageTarget<Path extends PlainPath = PlainPath> = {
  [Each in Path]: readonly [path: Each, query?: QueryFor<Each>, ...gifts: Gift[]]
}[Path]

/** The pages that have been shown, in the order of that: moving a page's element would lose its scroll place. */
export const alivePages = shallowReactive<OpenPage[]>([])

const stack = shallowReactive<OpenPage[]>([])

export const topPage = computed(() => stack.at(-1))

/** From the bottom to the top. */
export const openPages: readonly OpenPage[] = stack

export const stackAddresses = computed(() => stack.map(writeAddress))

/** The pages of a user whose session has expired while he filled a form: they stay as they are until he logs in again. */
let waiting: OpenPage[] = []
let waitFor: number | undefined

let lastId = 0

function createPage({ path, query }: PageAddress, gifts: readonly Gift[] = []): OpenPage {
  let onBuilt = () => {}
  const built = new Promise<void>((resolve) => (onBuilt = resolve))
  return markRaw({
    id: ++lastId,
    path,
    query,
    title: ref(pageWindow(path).title ?? ''),
    entries: 0,
    given: new Map(gifts),
    lent: new Map(),
    held: ref(false),
    filtered: ref(false),
    isDirty: () => false,
    engages: [],
    sheets: [],
    waits: false,
    files: [],
    backKey: [],
    titleButton: [],
    pullDown: [],
    built,
    onBuilt,
  })
}

/** Sets the whole stack at once, so that nobody sees a state in between; what is left out is closed, tab pages as told. */
function arrange(next: OpenPage[], closes: (page: OpenPage) => boolean = (page) => !isTabPath(page.path)): Promise<void> {
  const closed = alivePages.filter((page) => !next.includes(page) && !waiting.includes(page) && closes(page))
  const top = next.at(-1)
  stack.splice(0, stack.length, ...next)
  for (const page of closed) {
    alivePages.splice(alivePages.indexOf(page), 1)
    page.onBuilt()
  }
  if (top && !alivePages.includes(top)) alivePages.push(top)
  return top?.built ?? Promise.resolve()
}

const sameAddress = (page: OpenPage | undefined, address: PageAddress) => page !== undefined && writeAddress(page) === writeAddress(address)

/** Opens a page on top of the current one. */
export function openPage(...[path, query, ...gifts]: PageTarget): Promise<void> {
  return pushPage({ path, query: toQuery(path, query) }, gifts)
}

const pushPage = (address: PageAddress, gifts?: readonly Gift[]): Promise<void> => arrange([...stack, createPage(address, gifts)])

/** Puts a page in the place of the current one. */
export function replacePage(...[path, query, ...gifts]: PageTarget): Promise<void> {
  return arrange([...stack.slice(0, -1), createPage({ path, query: toQuery(path, query) }, gifts)])
}

/**
 * Puts a page in the place of another one, wherever that stands. One that lies just below it is there already; where no
 * query is asked for, whatever its own is; but a page that is given something is about that.
 */
export async function exchangePage(page: OpenPage, next: PageAddress, gifts: readonly Gift[] = []): Promise<void> {
  const below = pageBelow(page)
  const isThere = !gifts.length && (sameAddress(below, next) || (below?.path === next.path && !Object.keys(next.query).length))
  if (isThere) await closePage(page)
  else if (stack.includes(page)) await arrange(stack.with(stack.indexOf(page), createPage(next, gifts)))
}

/** A list that lies below begins anew: the tab and the filter that its user had chosen may hide what he has saved. */
export const renewList = (path: PlainPath): Promise<void> =>
  arrange(stack.map((page) => (page.path === path ? createPage({ path, query: {} }) : page)))

/** Closes every page, tab pages too, and opens this one. */
export function reLaunch(path: PagePath, query: PageQuery = {}): Promise<void> {
  return arrange([createPage({ path, query })], () => true)
}

/** Leads to the login. A page with entries waits behind it for the user, with those below. */
export function interrupt(userId: number | undefined): Promise<void> {
  const last = stack.findLastIndex((page) => page.isDirty())
  if (userId !== undefined && last >= 0) {
    waiting = stack.slice(0, last + 1)
    waitFor = userId
  }
  return reLaunch(entryPage)
}

/** After a login: back to where this user was interrupted. False where he was not; what waited for another one is closed. */
export async function resume(userId: number | undefined): Promise<boolean> {
  const pages = userId === waitFor ? waiting : []
  waiting = []
  await arrange(pages.length ? pages : [...stack], () => true)
  return pages.length > 0
}

/** Closes every page that is no tab page and shows the tab, as it was left. */
export function switchTab(path: TabPath): Promise<void> {
  const page = alivePages.find((page) => page.path === path) ?? createPage({ path, query: {} })
  if (!stack.includes(page)) page.entries += 1
  return arrange([page])
}

/** Opens any page as its kind is opened. */
export const openAddress = (address: PageAddress, ...gifts: Gift[]): Promise<void> =>
  isTabPath(address.path) ? switchTab(address.path) : pushPage(address, gifts)

/**
 * Opens what the server itself names: "/pages/…?id=5". A text that names no page opens nothing. What is due, which nobody
 * else can say in an address, the server may: its `info` travels to the page in memory.
 */
export async function goSomePage(text: string): Promise<void> {
  const address = readAddress(text)
  if (address) await openAddress(address, give(pageKey('info'), readInfo(text)))
}

/** Puts pages on top of one another; those below the last are built when the user comes to them. */
export const restorePages = (addresses: PageAddress[]): Promise<void> =>
  arrange([...stack, ...addresses.map((address) => createPage(address))])

/** Goes back; from a page that was opened by its address alone, to where the entry page sends the user. */
export async function goBack(pages = 1): Promise<void> {
  if (stack.length > 1) await arrange(stack.slice(0, Math.max(1, stack.length - pages)))
  else if (topPage.value?.path !== entryPage) await reLaunch(entryPage)
}

/** Closes a page, wherever it stands. */
export async function closePage(page: OpenPage): Promise<void> {
  if (page === topPage.value) await goBack()
  else if (stack.includes(page)) await arrange(stack.filter((other) => other !== page))
}

/** Closes those pages that lie below this one. */
export const closeBelow = (page: OpenPage, paths: readonly PagePath[]): Promise<void> =>
  arrange(stack.filter((other, at) => at >= stack.indexOf(page) || !paths.includes(other.path)))

/** Opens what has to be done first for the page on top: its end leads back there. */
export function openFirst(...next: PageTarget): Promise<void> {
  if (topPage.value) topPage.value.waits = true
  return openPage(...next)
}

/** Back to the page below that waits, or holds entries, for which something else had to be done first; false where there is none. */
export async function backToEntries(page: OpenPage): Promise<boolean> {
  const below = stack.slice(0, Math.max(0, stack.indexOf(page)))
  const last = below.findLastIndex((one) => one.waits || one.isDirty())
  if (last < 0) return false
  below[last]!.waits = false
  await arrange(below.slice(0, last + 1))
  return true
}

export const pageBelow = (page: OpenPage): OpenPage | undefined => stack[stack.indexOf(page) - 1]

/** Whoever has something open above the page, or something on its way, keeps the page. */
export const takesBack = (page: OpenPage | undefined): boolean =>
  page !== undefined && (page.backKey.some((takes) => takes()) || page.held.value)

/** Its user bids, pays or enters something: what only arrives doesn't lead him away. */
export const isEngaged = (page: OpenPage): boolean => page.held.value || page.isDirty() || page.engages.some((engages) => engages())

/** The title bar's back button. */
export async function pressBack(): Promise<void> {
  if (!takesBack(topPage.value)) await goBack()
}
