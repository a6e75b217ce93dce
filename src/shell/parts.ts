// Parts of the app that have a file of their own and come when they are needed. A release takes the files of the one before
// away, and only a fresh start knows the new ones: a tab that stands open fetches them ahead, or says what to do.
import { ask, toast } from './feedback'

/** All that are known so far. */
export const parts: (() => Promise<unknown>)[] = []

/** Without the server, a fresh start would bring nothing at all. */
export const canStartAnew = (): Promise<boolean> =>
  fetch(location.pathname).then(
    ({ ok }) => ok,
    () => false,
  )

/** Rejects after the user has been told, as commands do. */
export function part<Part>(load: () => Promise<Part>): () => Promise<Part> {
  parts.push(load)
  return () =>
    load().catch(async () => {
      if (!(await canStartAnew())) toast('网络错误，请检查您的的网络')
      else if (await ask('渠岚需要重新打开才能继续，已填写的内容会保留', { confirmText: '重新打开' })) location.reload()
      throw undefined
    })
}
