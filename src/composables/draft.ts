// A phone may close the app behind its camera or a call, and a browser's tab may be loaded anew. What the open forms hold is stored as
// long as the app is hidden. After the next start each of them comes back with its page, once.
import { inject, onMounted, watch, watchEffect, type Ref } from 'vue'
import { alike, enter } from './merge'
import { giveLatePhotos, onLatePhoto } from '@/platform/camera'
import { onPhone } from '@/platform/device'
import { isHidden } from '@/platform/foreground'
import { draftText } from '@/platform/storage'
import { tell, toast } from '@/shell/feedback'
import { currentPage } from '@/shell/page'
import { openPages, stackAddresses, topPage, type OpenPage } from '@/shell/stack'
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

/** What its user has left on a page. */
interface Draft {
  parts: { values: unknown; base: unknown }[]
  /** A file that was not stored yet can't come back. */
  lacksFiles: boolean
  /** The field or the button where he was: its name, which most fields lack, and which of that name. */
  focus?: { name: string; at: number }
}

interface Left {
  time: number
  userId?: number
  /** The stack's addresses. */
  pages: string[]
  /** One a page, where something was left. An older version has stored none. */
  drafts?: (Draft | null)[]
}

/** Whoever comes back later has gone on to something else. */
const HOUR = 3_600_000

/** The form of each page that is open. */
const forms = new WeakMap<OpenPage, readonly Part[]>()

/** What comes back on the pages with which the app has begun. Until its user has read so, another restart brings it back as it was. */
const returning = new WeakMap<OpenPage, Draft>()

const nameOf = (control: HTMLElement): string => control.getAttribute('aria-label') ?? control.innerText
const controlsOf = (name: string): HTMLElement[] =>
  [...document.querySelectorAll<HTMLElement>('button, input, textarea')].filter(
    (control) => control.matches('.page:not(.below) *') && nameOf(control) === name,
  )

function readDraft(page: OpenPage): Draft {
  const control = page === topPage.value && document.activeElement?.closest<HTMLElement>('button, input, textarea')
  const draft: Draft = {
    parts: forms.get(page)?.map(({ cell, base }) => ({ values: cell.value, base })) ?? [],
    lacksFiles: page.files.some(({ pending }) => pending()),
    focus: control ? { name: nameOf(control), at: controlsOf(nameOf(control)).indexOf(control) } : undefined,
  }
  // The code that was sent to a phone is for a request that nobody remembers then.
  return JSON.parse(JSON.stringify(draft, (name, value: unknown) => (name === 'code' ? undefined : value))) as Draft
}

let unfollow = () => {}

/** Notes what its user leaves behind, as he has read it. */
function store(): void {
  unfollow()
  // What follows from an entry is reckoned when its field is left: a reload doesn't do that, and a phone only later.
  document.activeElement?.dispatchEvent(new FocusEvent('blur'))
  const [time, { userId }] = [Date.now(), readUser()]
  const read = new Map(openPages.map((page) => [page, returning.get(page) ?? readDraft(page)]))
  // What is being sent, or has led to a payment, must not come back as if it hadn't; but when that fails, it does.
  unfollow = watchEffect(() => {
    const payment = openPages.findLastIndex((page) => page.isDirty() && !forms.has(page))
    const drafts = openPages.map((page, at) => {
      const draft = at > payment && forms.has(page) && !page.held.value && read.get(page)
      // A photo may be the first entry.
      return draft && (page.isDirty() || (onPhone && draft.focus?.name)) ? draft : null
    })
    draftText.set(drafts.some(Boolean) ? JSON.stringify({ time, userId, pages: stackAddresses.value, drafts } satisfies Left) : '')
  })
}

addEventListener('pagehide', store)
document.addEventListener('visibilitychange', () => {
  if (isHidden()) return store()
  unfollow()
  draftText.set('')
})

async function putBack(form: readonly Part[], { parts, lacksFiles, focus }: Draft): Promise<void> {
  // One entry may change another one, and the fields of a new row show a moment after it.
  for (let round = 0; round < 3; round += 1) {
    parts.forEach(({ values, base }, index) => {
      const part = form[index]
      if (!part) return
      part.base = base
      part.cell.value = enter(part.cell.value, structuredClone(values))
      part.follow?.()
    })
    await new Promise((resolve) => setTimeout(resolve, 100))
  }
  const control = () => focus && controlsOf(focus.name)[focus.at]
  // What the server is asked when a field is left, it may not have answered.
  for (const type of ['focus', 'blur']) control()?.dispatchEvent(new FocusEvent(type))
  if (onPhone) void onLatePhoto((photos) => giveLatePhotos(photos, () => control()?.click()))
  // Merged with what has changed since, it is no longer what he has seen.
  const isNews = parts.some(({ base }, at) => form[at]?.follow && !alike(base, form[at].base))
  if (isNews) await tell('已恢复刚才填写的内容。内容已变更，请核对后再操作。')
  if (lacksFiles) await tell('已恢复刚才填写的内容，但有文件未上传完成，请核对后重新添加')
  if (!isNews && !lacksFiles) toast('已恢复刚才填写的内容，请核对')
}

/** For a form's setup: what it held when the app was closed comes back once it `isThere`, unless it had `ended`. */
export function comesBack(form: readonly Part[], isThere: () => boolean, ended: Ref<boolean>): void {
  const page = inject(currentPage)!
  forms.set(page, form)
  watch(ended, () => forms.delete(page), { flush: 'sync' })
  const draft = returning.get(page)
  if (!draft) return
  const { isDirty } = page
  page.isDirty = () => returning.has(page) || isDirty()
  const start = () => void putBack(form, draft).then(() => returning.delete(page))
  onMounted(() => (isThere() ? start() : watch(isThere, start, { once: true })))
}

/** At the start: back to where the user had left the app's last run. */
export function returnToForm(): void {
  const left = readObject<Left>(draftText.get())
  draftText.set('')
  if (!left?.drafts || Date.now() - left.time > HOUR || left.userId !== readUser().userId) return
  const { pages, drafts } = left
  const meet = (addresses: string[]) =>
    openPages.forEach((page, at) => {
      const draft = addresses[at] === pages[at] && drafts[at]
      if (!draft) return
      returning.set(page, draft)
      forms.set(page, [])
      page.isDirty = () => true
    })
  // Whoever opens the same page later is about something else.
  watch(stackAddresses, meet, { once: true, flush: 'sync' })
  const way = pages.slice(0, drafts.findLastIndex(Boolean) + 1)
  // A browser still stands there; but where a reload found no connection, it knows only the address, and a phone knows nothing.
  if (onPhone || (!history.state && location.hash === `#${pages.at(-1)}`))
    way.forEach((address, at) => history[at ? 'pushState' : 'replaceState']({ pages: way.slice(0, at + 1) }, '', `#${address}`))
}
