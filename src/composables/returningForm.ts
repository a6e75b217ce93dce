// A phone may close the app behind its camera, its album or another app, and a browser's tab may be loaded anew. What a form held
// is stored before, and put back into it when the app has started again, with the photo where the phone still hands it over.
import { inject, nextTick, onMounted, watch } from 'vue'
import type { Part } from './keepEntries'
import { plainOf, reentered, same } from './renewed'
import { onLatePhoto } from '@/platform/camera'
import { onPhone } from '@/platform/device'
import type { Picture } from '@/platform/types'
import { leftInTab, readObject, readRecord, storage } from '@/platform/storage'
import { readAddress, writeAddress } from '@/shell/address'
import { tell, toast } from '@/shell/feedback'
import { currentPage } from '@/shell/page'
import { alivePages, behindLogin, openAddress, restorePages, stackAddresses, topPage, waitAgain, type OpenPage } from '@/shell/stack'
import { isTabPath } from '@/shell/tabBar'
import { readToken, readUser } from '@/store/session'

interface Held {
  /** Of each part of a form, with what it had begun with. */
  parts: { entered: unknown; before: unknown }[]
  /** A file that was not stored yet can't come back. */
  lacksFiles: boolean
}

interface FormDraft {
  time: number
  userId?: number
  /** The stack's addresses. */
  pages: string[]
  held: Held
  /** The button that was tapped for the photo. */
  tapped: string
}

interface TabDraft {
  userId?: number
  /** The stack's addresses, or of what waits behind the login. */
  pages: string[]
  /** By the address of its page. */
  forms: Record<string, Held>
}

const KEY = 'keptForm'

const DAY = 24 * 3_600_000

/** The form of each page that is open. */
const forms = new WeakMap<OpenPage, readonly Part[]>()

/** The form that is to come back, until its page has been built. */
let returning: { page?: OpenPage; draft: FormDraft; photo: Promise<Picture[]> } | undefined

/** For the button that is pressed next. */
let photos: Picture[] = []

const buttons = (): [name: string, button: HTMLElement][] => {
  const counts = new Map<string, number>()
  return [...document.querySelectorAll<HTMLElement>('.page:not(.below) button')].map((button) => {
    const name = button.getAttribute('aria-label') || button.innerText
    // Of several with one name, each has its number.
    counts.set(name, (counts.get(name) ?? 0) + 1)
    return [`${name} ${counts.get(name)}`, button]
  })
}

const until = (fact: () => boolean) =>
  new Promise<void>((resolve) => (fact() ? resolve() : void watch(fact, () => resolve(), { once: true })))

const heldIn = (page: OpenPage): Held => ({
  parts: forms.get(page)!.map(({ cell, stored }) => ({ entered: cell.value, before: stored })),
  lacksFiles: page.files.some(({ pending }) => pending()),
})

/** One that was sent to a phone is never stored. */
const isCode = (name: string): boolean => name === 'code'

/** Before the camera opens; the returned function is called when it has closed and the app still runs. */
export function storeForm(): () => void {
  const page = topPage.value
  if (!page || !forms.has(page)) return () => {}
  const draft: FormDraft = {
    time: Date.now(),
    userId: readUser().userId,
    pages: stackAddresses.value,
    held: heldIn(page),
    tapped: buttons().find(([, button]) => button === document.activeElement)?.[0] ?? '',
  }
  storage.set(KEY, JSON.stringify(draft, (name, value: unknown) => (isCode(name) ? undefined : value)))
  return () => storage.remove(KEY)
}

/** Behind a call, or the chat that a number is copied from. What is being sent must not come back as if it hadn't been. */
function storeInBackground(): void {
  let forget: (() => void) | undefined
  document.addEventListener('visibilitychange', () => {
    const page = topPage.value
    if (document.visibilityState === 'visible') forget = void forget?.()
    else if (page?.hasEntries() && !page.held.value && !storage.get(KEY)) forget = storeForm()
  })
}
if (onPhone) storeInBackground()

/** The photo that has come back, for the button that wants it. */
export const latePhotos = (): Picture[] => photos.splice(0)

async function putBack(form: readonly Part[], { parts, lacksFiles }: Held): Promise<void> {
  // One entry may change another one, and the fields of a new row show a moment after it.
  for (let round = 0; round < 5; round += 1) {
    parts.forEach(({ entered, before }, index) => {
      const part = form[index]
      if (!part || same(plainOf(part.cell.value), plainOf(entered))) return
      if (part.rows) part.rows.reenter(entered as object[])
      else part.cell.value = reentered(part.cell.value, entered, before)
    })
    await new Promise((resolve) => setTimeout(resolve, 100))
  }
  if (lacksFiles) void tell('已恢复刚才填写的内容，但有文件未上传完成，请核对后重新添加')
  else toast('已恢复刚才填写的内容，请核对')
}

function pressAgain(tapped: string, taken: Picture[]): void {
  const pressed = buttons().find(([name]) => name === tapped)
  if (!pressed || !taken.length) return
  photos = taken
  pressed[1].click()
  photos = []
}

const left: TabDraft = readObject(leftInTab.get()) ?? { pages: [], forms: {} }
leftInTab.set('')
// With a session, the browser's history brings them back.
if (!readToken()) waitAgain(left.userId, left.pages)

/** The numbers of people's papers and cards are typed again, too: no browser stores them in the clear. */
const isTypedAgain = (name: string, value: unknown): boolean =>
  isCode(name) || (name !== 'entered' && typeof value === 'string' && /^\d{15,18}[\dXx]$/.test(value.replaceAll(' ', '')))

function leaveForms(): void {
  const waiting = behindLogin()
  const waits = waiting.pages.length > 0
  const filled = alivePages.filter((page) => forms.has(page) && page.hasEntries())
  const held = Object.fromEntries(filled.map((page) => [writeAddress(page), heldIn(page)]))
  const draft: TabDraft = {
    ...(waits ? waiting : { userId: readUser().userId, pages: stackAddresses.value }),
    // The login may be loaded anew more than once.
    forms: { ...(waits && left.forms), ...held },
  }
  const text = JSON.stringify(draft, (name, value: unknown) => (isTypedAgain(name, value) ? undefined : value))
  leftInTab.set(Object.keys(draft.forms).length ? text : '')
}
if (!onPhone) addEventListener('pagehide', leaveForms)

function takeLeft(page: OpenPage): Held | undefined {
  const address = writeAddress(page)
  const held = left.userId === readUser().userId ? left.forms[address] : undefined
  delete left.forms[address]
  return held
}

/** For a form's setup: what it held comes back once it `isReady` to be filled. */
export function comesBack(form: readonly Part[], isReady: () => boolean): void {
  const page = inject(currentPage)
  if (!page) return
  forms.set(page, form)
  const back = returning?.page === page ? returning : undefined
  const held = back?.draft.held ?? takeLeft(page)
  if (back) returning = undefined
  if (!held) return
  onMounted(async () => {
    await until(isReady)
    await nextTick()
    await putBack(form, held)
    const taken = await back?.photo
    if (back && taken && topPage.value === page) pressAgain(back.draft.tapped, taken)
  })
}

/** After a start: back to the form from which the user had left the app's last run, and never came back. */
export async function returnToForm(): Promise<void> {
  const photo = new Promise<Picture[]>((take) => void onLatePhoto(take))
  const draft = readRecord<FormDraft>(KEY)
  // Kept for this start: a later photo has nothing to do with it.
  storage.remove(KEY)
  if (!draft || Date.now() - draft.time > DAY) return
  // The start leads to a tab first, which closes all other pages, or to a login.
  await until(() => topPage.value !== undefined && isTabPath(topPage.value.path))
  if (draft.userId !== readUser().userId) return
  const [first, ...others] = draft.pages.map(readAddress).filter((address) => address !== null)
  if (first) void openAddress(first)
  if (others.length) void restorePages(others)
  returning = { page: topPage.value, draft, photo }
}
