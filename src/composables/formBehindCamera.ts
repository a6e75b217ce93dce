// Android may close the app while its camera is open. What the form held is read from its controls before, and put back into
// them when the app has started again, with the photo.
import { getCurrentInstance, inject, isVNode, nextTick, onMounted, watch, type ComponentInternalInstance } from 'vue'
import type { Rows } from './useRows'
import type { Uploads } from './useUploads'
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
  /** By the names of the controls, in their order. */
  held: [name: string, value: unknown][]
  /** The button that was tapped for the photo. */
  tapped: string
}

interface Control {
  name: string
  value: unknown
  set: (value: never) => unknown
}

const KEY = 'keptForm'

/** What these hold is typed again. */
const secret = ['PasswordField', 'SmsCodeField']

/** The form of each page that is open. */
const forms = new WeakMap<OpenPage, ComponentInternalInstance>()

/** The form that is to come back, until its page has been built. */
let returning: { page?: OpenPage; draft: FormDraft; taken: Picture[] } | undefined

/** For the button that is pressed next. */
let photos: Picture[] = []

interface RowCount {
  count: number
  /** The ids of the stored ones that were taken out. */
  deleted: number[]
}

const countRows = ({ list, deleteIds }: Rows<object>): RowCount => ({ count: list.length, deleted: deleteIds })

/** Rows that were stored stay what they are; those that the user has added come anew. */
function setRows(rows: Rows<object>, { count, deleted }: RowCount): void {
  const gone = (rows.list as { id?: number }[]).filter(({ id }, index) => (id ? deleted.includes(id) : index >= count))
  if (gone.length) rows.remove(...gone)
  for (let left = count - rows.list.length; left > 0; left -= 1) rows.add()
}

const kindOf = ({ type: { __name: file, name = '' } }: ComponentInternalInstance): string => file ?? name

function ownControls(control: ComponentInternalInstance): Control[] {
  const { props, vnode } = control
  const { label = '', rows, uploads } = props as { label?: string; rows?: Rows<object>; uploads?: Uploads }
  const name = `${kindOf(control)} ${label}`
  const controls: Control[] = []
  if (rows?.keyOf) controls.push({ name: `${name} rows`, value: countRows(rows), set: (count) => setRows(rows, count) })
  if (uploads?.load) controls.push({ name: `${name} files`, value: uploads.stored, set: uploads.load })
  for (const [event, handler] of Object.entries(vnode.props ?? {})) {
    const [, model] = /^onUpdate:(.+)/.exec(event) ?? []
    if (!model || model === 'show') continue
    const set = (value: never) => [handler].flat().forEach((handle: (value: never) => unknown) => handle(value))
    controls.push({ name: `${name} ${model}`, value: props[model], set })
  }
  return controls
}

/** All controls below a node, in the order of the page. What a control is made of is its own affair. */
function controlsIn(node: unknown): Control[] {
  if (Array.isArray(node)) return node.flatMap(controlsIn)
  if (!isVNode(node)) return []
  if (!node.component) return controlsIn(node.children)
  if (secret.includes(kindOf(node.component))) return []
  const own = ownControls(node.component)
  return own.some(({ name }) => name.endsWith(' modelValue')) ? own : [...own, ...controlsIn(node.component.subTree)]
}

/** Of several with one name, each has its number. */
function numbered<T extends { name: string }>(things: T[]): Map<string, T> {
  const counts = new Map<string, number>()
  return new Map(
    things.map((thing) => {
      const count = (counts.get(thing.name) ?? 0) + 1
      counts.set(thing.name, count)
      return [`${thing.name} ${count}`, thing]
    }),
  )
}

const controlsOf = (form: ComponentInternalInstance) => numbered(controlsIn(form.subTree))

const buttons = () =>
  numbered(
    [...document.querySelectorAll<HTMLElement>('.page:not(.below) button')].map((button) => ({
      button,
      name: button.getAttribute('aria-label') || button.innerText,
    })),
  )

const until = (fact: () => boolean) =>
  new Promise<void>((resolve) => (fact() ? resolve() : void watch(fact, () => resolve(), { once: true })))

/** Before the camera opens; the returned function is called when it has closed and the app still runs. */
export function storeForm(): () => void {
  const form = topPage.value && forms.get(topPage.value)
  if (!form) return () => {}
  const draft: FormDraft = {
    userId: readUser().userId,
    pages: stackAddresses.value,
    held: [...controlsOf(form)].map(([name, { value }]) => [name, value ?? null]),
    tapped: [...buttons()].find(([, { button }]) => button === document.activeElement)?.[0] ?? '',
  }
  storage.set(KEY, JSON.stringify(draft))
  return () => storage.remove(KEY)
}

/** The photo that has come back, for the button that wants it. */
export const latePhotos = (): Picture[] => photos.splice(0)

async function putBack(form: ComponentInternalInstance, { held, tapped }: FormDraft, taken: Picture[]): Promise<void> {
  // One choice brings the next control, and the fields of a new row show a moment after it.
  for (let round = 0; round < 10; round += 1) {
    for (const [name, value] of held) {
      const control = controlsOf(form).get(name)
      if (!control || JSON.stringify(control.value ?? null) === JSON.stringify(value)) continue
      control.set(value as never)
      await nextTick()
    }
    await new Promise((resolve) => setTimeout(resolve, 50))
  }
  toast('已恢复刚才填写的内容，请核对')
  const pressed = buttons().get(tapped)
  if (!pressed || !taken.length) return
  photos = taken
  pressed.button.click()
  photos = []
}

/** For a form's setup: what it held comes back once it `isReady` to be filled. */
export function comesBack(isReady: () => boolean): void {
  const form = getCurrentInstance()
  const page = inject(currentPage)
  if (!form || !page) return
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
