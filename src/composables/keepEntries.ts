// What a user has entered is lost in several ways, and each has its own remedy: going back, here; the app that Android closes
// behind its camera, `formBehindCamera`; a reload, for the record that came from the page before, `keptGift`; a reply that never
// came, `store/sent`.
import { watch } from 'vue'
import { comesBack } from './formBehindCamera'
import { ask } from '@/shell/feedback'
import { holdsEntries, leavePage, onBackKey, pageHold, pageUploading } from '@/shell/page'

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

/** Nothing that was typed is lost by a slip of the thumb: going back asks first, once the form `isThere` and `isEdited`. */
export function keepForm(isThere: () => boolean, isEdited: () => boolean, leave?: () => Promise<void>): void {
  comesBack(isThere)
  holdsEntries(isEdited)
  asksToLeave(() => (isEdited() ? '填写的内容尚未提交' : undefined), '继续填写', leave)
}

/**
 * The same for what a form holds now, `entries`, undefined until its record has loaded; once that is on the server, `isSaved`
 * says so.
 */
export function keepEntries(entries: () => unknown, isSaved: () => boolean = () => false, leave?: () => Promise<void>): void {
  const textOf = () => JSON.stringify(entries())
  let start: string | undefined
  watch(
    () => entries() !== undefined,
    (isThere) => isThere && (start ??= textOf()),
    { immediate: true, flush: 'sync' },
  )
  const uploading = pageUploading()
  // A picture that is on its way is an entry, whether or not the form counts it yet.
  const isEdited = () => !isSaved() && (textOf() !== start || uploading.value > 0)
  keepForm(() => entries() !== undefined, isEdited, leave)
}
