// What a user has entered is lost in several ways, and each has its own remedy: going back, here; the app that Android closes
// behind its camera, or a reload, `returningForm`; a colleague who changes the same record, `renewed`. `useForm` has them all. A
// record that came from the page before outlasts a reload by `keptGift`.
import { isRef, ref, toRef, type Ref } from 'vue'
import { comesBack } from './returningForm'
import { plainOf, same, type alike } from './renewed'
import type { Rows } from './useRows'
import type { Uploads } from './useUploads'
import { ask } from '@/shell/feedback'
import { holdsEntries, leavePage, onBackKey, pageFiles, pageHold } from '@/shell/page'

/** Going back asks first, as long as `loss` says what would be lost by it. */
export function asksToLeave(loss: () => string | undefined, cancelText: string, leave = leavePage()): void {
  const held = pageHold()

  async function askToLeave(text: string): Promise<void> {
    if (await ask(`${text}，确定离开？`, { confirmText: '离开', cancelText })) await leave()
  }

  onBackKey(() => {
    const text = held.value ? '' : loss()
    if (text) void askToLeave(text)
    return Boolean(text)
  })
}

/** What a form fills: a ref, an object of fields, rows or files. */
export interface Part {
  cell: Ref<unknown>
  /** What it began with. */
  stored: unknown
  rows?: Rows<object>
  files?: Uploads
}

export function partOf(holder: object): Part {
  const rows = 'keyOf' in holder && 'list' in holder ? (holder as Rows<object>) : undefined
  const files = 'retry' in holder && 'stored' in holder ? (holder as Uploads) : undefined
  const cell: Ref<unknown> = isRef(holder) ? holder : rows ? toRef(rows, 'list') : files ? toRef(files, 'stored') : ref(holder)
  return { cell, stored: plainOf(cell.value), rows, files }
}

export const stands = (form: readonly Part[], equal?: typeof alike): boolean =>
  form.every(({ cell, stored }) => same(plainOf(cell.value), stored, equal))

/** Nothing that was typed is lost by a slip of the thumb: going back asks first, once the form `isThere`, until it `isSaved`. */
export function keepForm(form: readonly Part[], isThere: () => boolean, isSaved: () => boolean, leave?: () => Promise<void>): void {
  // A picture that is on its way is an entry, too, and one that can be sent again.
  const files = pageFiles()
  const isEdited = () => !isSaved() && (!stands(form) || files.some(({ pending }) => pending()))
  comesBack(form, isThere)
  holdsEntries(isEdited)
  asksToLeave(() => (isEdited() ? '填写的内容尚未提交' : undefined), '继续填写', leave)
}

/** The same for what doesn't end as a form of `useForm` does, and tells itself when nothing of it can be lost any more. */
export const keepEntries = (holders: readonly object[], isSaved: () => boolean, leave?: () => Promise<void>): void =>
  keepForm(holders.map(partOf), () => true, isSaved, leave)
