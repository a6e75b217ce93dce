import { watch } from 'vue'
import { ask } from '@/shell/feedback'
import { leavePage, onBackKey, pageHold, pageUploading } from '@/shell/page'

/**
 * Nothing that was typed is lost by a slip of the thumb: going back asks first. `entries` is what the form holds now,
 * undefined until its record has loaded; once that is on the server, `isSaved` says so.
 */
export function keepEntries(entries: () => unknown, isSaved: () => boolean = () => false, leave = leavePage()): void {
  const textOf = () => JSON.stringify(entries())
  let start: string | undefined
  watch(
    () => entries() !== undefined,
    (isThere) => isThere && (start ??= textOf()),
    { immediate: true, flush: 'sync' },
  )
  const held = pageHold()
  const uploading = pageUploading()

  async function askToLeave(): Promise<void> {
    if (await ask('填写的内容还没有提交，确定离开？', { confirmText: '离开', cancelText: '继续填写' })) await leave()
  }

  onBackKey(() => {
    // A picture that is on its way is an entry, whether or not the form counts it yet.
    if (held.value || isSaved() || (textOf() === start && !uploading.value)) return false
    void askToLeave()
    return true
  })
}
