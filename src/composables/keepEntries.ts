import { isRef, ref, toRef, type Ref } from 'vue'
import { comesBack, type Part } from './draft'
import { enter, same, snapshot } from './merge'
import type { Rows } from './useRows'
import type { Uploads } from './useUploads'
import { ask } from '@/shell/feedback'
import { tellsIfDirty, leavePage, onBackKey, pageFiles, pageHold } from '@/shell/page'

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

const isRows = (holder: object): holder is Rows<object> => 'keyOf' in holder
const isUploads = (holder: object): holder is Uploads => 'retry' in holder

/** A ref, an object of fields, rows or files. */
export function partOf(holder: object): Part {
  const cell: Ref<unknown> = isRef(holder)
    ? holder
    : isRows(holder)
      ? toRef(holder, 'list')
      : isUploads(holder)
        ? toRef(holder, 'stored')
        : ref(holder)
  return {
    cell,
    base: snapshot(cell.value),
    enter: isRows(holder) ? (values) => holder.enter(values as object[]) : (values) => void (cell.value = enter(cell.value, values)),
  }
}

/**
 * Nothing that was typed is lost by a slip of the thumb: going back asks first, once the form `isThere`, until it `isSaved`. What a
 * phone or a reload takes away comes back.
 */
export function keepForm(form: readonly Part[], isThere: () => boolean, isSaved: () => boolean, leave?: () => Promise<void>): void {
  // A picture that is on its way is an entry, too, and one that can be sent again.
  const files = pageFiles()
  const isDirty = () =>
    !isSaved() && (form.some(({ cell, base }) => !same(snapshot(cell.value), base)) || files.some(({ pending }) => pending()))
  comesBack(form, isThere)
  tellsIfDirty(isDirty)
  asksToLeave(() => (isDirty() ? '填写的内容尚未提交' : undefined), '继续填写', leave)
}

/** The same for what doesn't end as a form of `useForm` does, and tells itself when nothing of it can be lost any more. */
export const keepEntries = (holders: readonly object[], isSaved: () => boolean, leave?: () => Promise<void>): void =>
  keepForm(holders.map(partOf), () => true, isSaved, leave)
