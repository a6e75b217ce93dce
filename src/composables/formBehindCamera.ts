// Android may close the app while its camera is open. What the form held is stored before, and put back into it when the app has
// started again, with the photo.
import { inject, nextTick, onMounted, watch } from 'vue'
import type { Part } from './keepEntries'
import { plainOf, reentered, same } from './renewed'
import { onLatePhoto } from '@/platform/camera'
import type { Picture } from '@/platform/types'
import { readRecord, storage } from '@/platform/storage'
import { readAddress } from '@/shell/address'
import { toast } from '@/shell/feedback'
import { currentPage } from '@/shell/page'
import { openAddress, restorePages, stackAddresses, topPage, type OpenPage } from '@/shell/stack'
import { isTabPath } from '@/shell/tabBar'
import { readUser } from '@/store/session'

interface FormDraft {
  userId?: number
  /** The stack's addresses. */
  pages: string[]
  /** Of each part of the form, what it had begun with. */
  held: { entered: unknown; before: unknown }[]
  /** The button that was tapped for the photo. */
  tapped: string
}

const KEY = 'keptForm'

/** The form of each page that is open. */
const forms = new WeakMap<OpenPage, readonly Part[]>()

/** The form that is to come back, until its page has been built. */
let returning: { page?: OpenPage; draft: FormDraft; taken: Picture[] } | undefined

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

/** Before the camera opens; the returned function is called when it has closed and the app still runs. */
export function storeForm(): () => void {
  const form = topPage.value && forms.get(topPage.value)
  if (!form) return () => {}
  const draft: FormDraft = {
    userId: readUser().userId,
    pages: stackAddresses.value,
    held: form.map(({ cell, stored }) => ({ entered: cell.value, before: stored })),
    tapped: buttons().find(([, button]) => button === document.activeElement)?.[0] ?? '',
  }
  storage.set(KEY, JSON.stringify(draft))
  return () => storage.remove(KEY)
}

/** The photo that has come back, for the button that wants it. */
export const latePhotos = (): Picture[] => photos.splice(0)

async function putBack(form: readonly Part[], { held, tapped }: FormDraft, taken: Picture[]): Promise<void> {
  // One entry may change another one, and the fields of a new row show a moment after it.
  for (let round = 0; round < 5; round += 1) {
    held.forEach(({ entered, before }, index) => {
      const part = form[index]
      if (!part || same(plainOf(part.cell.value), plainOf(entered))) return
      if (part.rows) part.rows.reenter(entered as object[])
      else part.cell.value = reentered(part.cell.value, entered, before)
    })
    await new Promise((resolve) => setTimeout(resolve, 100))
  }
  toast('已恢复刚才填写的内容，请核对')
  const pressed = buttons().find(([name]) => name === tapped)
  if (!pressed || !taken.length) return
  photos = taken
  pressed[1].click()
  photos = []
}

/** For a form's setup: what it held comes back once it `isReady` to be filled. */
export function comesBack(form: readonly Part[], isReady: () => boolean): void {
  const page = inject(currentPage)
  if (!page) return
  forms.set(page, form)
  if (returning?.page !== page) return
  const { draft, taken } = returning
  returning = undefined
  onMounted(async () => {
    await until(isReady)
    await nextTick()
    await putBack(form, draft, taken)
  })
}

/** After a start: the photo of the app's last run, none when the user took none. */
async function returnToForm(taken: Picture[]): Promise<void> {
  const draft = readRecord<FormDraft>(KEY)
  storage.remove(KEY)
  if (!draft) return
  // The start leads to a tab first, which closes all other pages, or to a login.
  await until(() => topPage.value !== undefined && isTabPath(topPage.value.path))
  if (draft.userId !== readUser().userId) return
  const [first, ...others] = draft.pages.map(readAddress).filter((address) => address !== null)
  if (first) void openAddress(first)
  if (others.length) void restorePages(others)
  returning = { page: topPage.value, draft, taken }
}

export const awaitPhoto = (): Promise<void> => onLatePhoto(returnToForm)
