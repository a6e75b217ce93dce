// A phone may close the app behind its camera or a call, and a browser's tab may be loaded anew. What the form on top holds, or the one
// from which a picker was opened, is stored as long as the app is hidden. After the next start it comes back, once.
import { inject, onMounted, watch, watchEffect, type Ref } from 'vue'
import { alike, enter } from './merge'
import { giveLatePhotos, onLatePhoto } from '@/platform/camera'
import { onPhone } from '@/platform/device'
import { isHidden } from '@/platform/foreground'
import { draftText } from '@/platform/storage'
import { tell, toast } from '@/shell/feedback'
import { currentPage } from '@/shell/page'
import { pageBelow, stackAddresses, topPage, type OpenPage } from '@/shell/stack'
import { readUser } from '@/store/session'
import { readObject } from '@/util/json'

/** What a form fills: a value, rows or files. */
export interface Part {
  cell: Ref<unknown>
  /** What it began with, or what the server had when it was asked last. */
  base: unknown
  /** Merges what the server has now. */
  follow?: () => unknown
  /** What was sent without a reply: the server has this, or still the base. */
  sent?: unknown
}

interface Draft {
  time: number
  userId?: number
  /** The stack's addresses. */
  pages: string[]
  parts: { values?: unknown; base?: unknown }[]
  /** A file that was not stored yet can't come back. */
  lacksFiles: boolean
  /** The button that was tapped for a photo, and which of that name. */
  tapped: [name: string, at: number]
}

/** Whoever comes back later has gone on to something else. */
const HOUR = 3_600_000

/** The form of each page that is open. */
const forms = new WeakMap<OpenPage, readonly Part[]>()

/** Until its page has been built. */
let returning: Draft | undefined

const isOfUser = ({ userId }: Draft): boolean => userId === readUser().userId

const nameOf = (button: HTMLElement): string => button.getAttribute('aria-label') ?? button.innerText
const buttonsOf = (name: string): HTMLElement[] =>
  [...document.querySelectorAll<HTMLElement>('.page:not(.below) button')].filter((button) => nameOf(button) === name)

/** In what a part began with, a secret that its user has typed over. */
const REPLACED = '\0'

/** A code that was sent to a phone and, where everybody can read them, the numbers of papers and cards. An id may be as long. */
const isSecret = (name: string, value: unknown): boolean =>
  name === 'code' ||
  value === REPLACED ||
  (!onPhone && typeof value === 'string' && !/(^i|I)ds?$/.test(name) && /^\d{15,18}[\dXx]$/.test(value.replaceAll(' ', '')))

/** `instead` is told which secret it is, of which row and in which field. */
function withoutSecrets(value: unknown, instead: (secret: string) => string | void = () => {}): unknown {
  const text = JSON.stringify({ value }, function (this: { id?: unknown }, name: string, part: unknown) {
    return isSecret(name, part) ? instead(`${this.id} ${name} ${part}`) : part
  })
  return (JSON.parse(text) as { value?: unknown }).value
}

/** What the user hasn't touched, the record has still. Another one's number must not come back in the place of what he has typed. */
function toStore({ cell, base }: Part): Draft['parts'][number] {
  const [own, known]: [string[], string[]] = [[], []]
  withoutSecrets(cell.value, (secret) => void own.push(secret))
  withoutSecrets(base, (secret) => void known.push(secret))
  return {
    values: withoutSecrets(cell.value, (secret) => (known.length && !known.includes(secret) ? '' : undefined)),
    base: withoutSecrets(base, (secret) => (own.includes(secret) ? undefined : REPLACED)),
  }
}

let unfollow = () => {}

/** Notes what its user leaves behind, as he has read it. */
function store(): void {
  unfollow()
  const { activeElement } = document
  const tappedOn = (page: OpenPage) => (page === topPage.value && activeElement instanceof HTMLButtonElement ? activeElement : undefined)
  // A photo may be the first entry.
  const isFilled = (page: OpenPage) => page.isDirty() || (onPhone && forms.has(page) && tappedOn(page) !== undefined)
  let [page, pages] = [topPage.value, stackAddresses.value]
  while (page && !isFilled(page)) [page, pages] = [pageBelow(page), pages.slice(0, -1)]
  const form = page && forms.get(page)
  if (!page || !form) return
  const tapped = tappedOn(page)
  const name = tapped ? nameOf(tapped) : ''
  const draft: Draft = {
    time: Date.now(),
    userId: readUser().userId,
    pages,
    parts: form.map(toStore),
    lacksFiles: page.files.some(({ pending }) => pending()),
    tapped: [name, tapped ? buttonsOf(name).indexOf(tapped) : -1],
  }
  const text = JSON.stringify(draft)
  const { held } = page
  // What is being sent, or has led to a payment, must not come back as if it hadn't; but when that fails, it does.
  unfollow = watchEffect(() => draftText.set(held.value || !isFilled(page) ? '' : text))
}

addEventListener('pagehide', store)
document.addEventListener('visibilitychange', () => {
  if (isHidden()) return store()
  unfollow()
  draftText.set('')
})

async function putBack(form: readonly Part[], { parts, lacksFiles, tapped: [name, at] }: Draft): Promise<void> {
  // One entry may change another one, and the fields of a new row show a moment after it.
  for (let round = 0; round < 3; round += 1) {
    parts.forEach(({ values, base }, index) => {
      const part = form[index]
      if (!part || values === undefined) return
      part.base = base
      part.cell.value = enter(part.cell.value, structuredClone(values))
      part.follow?.()
    })
    await new Promise((resolve) => setTimeout(resolve, 100))
  }
  // Merged with what has changed since, it is no longer what he has seen.
  const isNews = parts.some(({ base }, at) => form[at]?.follow && !alike(withoutSecrets(base), withoutSecrets(form[at].base)))
  if (isNews) void tell('已恢复刚才填写的内容。内容已变更，请核对后再操作。')
  if (lacksFiles) void tell('已恢复刚才填写的内容，但有文件未上传完成，请核对后重新添加')
  if (!isNews && !lacksFiles) toast('已恢复刚才填写的内容，请核对')
  if (!onPhone) return
  void onLatePhoto((photos) => giveLatePhotos(photos, () => buttonsOf(name)[at]?.click()))
}

/** For a form's setup: what it held when the app was closed comes back once it `isThere`, unless it had `ended`. */
export function comesBack(form: readonly Part[], isThere: () => boolean, ended: Ref<boolean>): void {
  const page = inject(currentPage)!
  forms.set(page, form)
  watch(ended, () => forms.delete(page), { flush: 'sync' })
  const draft = returning
  if (!draft || !isOfUser(draft) || String(stackAddresses.value) !== String(draft.pages)) return
  returning = undefined
  const start = () => void putBack(form, draft)
  onMounted(() => (isThere() ? start() : watch(isThere, start, { once: true })))
}

/** At the start: back to the form from which the user had left the app's last run. */
export function returnToForm(): void {
  const draft = readObject<Draft>(draftText.get())
  draftText.set('')
  if (!draft || Date.now() - draft.time > HOUR || !isOfUser(draft)) return
  returning = draft
  // A browser still stands there; a phone gets the same history.
  if (onPhone)
    draft.pages.forEach((address, at) =>
      history[at ? 'pushState' : 'replaceState']({ pages: draft.pages.slice(0, at + 1) }, '', `#${address}`),
    )
}
