import { ref } from 'vue'
import { usePause } from './timers'
import { ask, showMask, toast } from '@/shell/feedback'
import { isOnTop, leavePage } from '@/shell/page'

/** What would stop a form, and what the user is told then. */
export type Check = readonly [fails: boolean, text: string]

/** The empty text when nothing fails. */
export const firstFailure = (checks: readonly Check[]): string => checks.find(([fails]) => fails)?.[1] ?? ''

/** Tells the first failure; true when there is none. */
export function passes(checks: readonly Check[]): boolean {
  const failure = firstFailure(checks)
  toast(failure)
  return !failure
}

interface Submission<Reply> {
  checks?: readonly Check[]
  /** Asked in a modal before anything is sent. */
  ask?: string
  /** Covers the page while the command is under way. */
  mask?: string
  send: () => Promise<Reply>
  toast?: string
  /** Between the toast and leaving, in milliseconds. */
  pause?: number
  /** Back to the page below, unless told otherwise; 'stay' keeps the page, ready for the next submission. */
  leave?: 'back' | 'stay' | ((reply: Reply) => unknown)
}

/** One tap, one command: busy from the tap until the page has been left or the command has failed. */
export function useSubmit() {
  const busy = ref(false)
  const pause = usePause()
  const back = leavePage()
  const onTop = isOnTop()

  async function submit<Reply>(submission: Submission<Reply>): Promise<void> {
    if (busy.value || !passes(submission.checks ?? [])) return
    busy.value = true
    let unmask = () => {}
    try {
      if (submission.ask && !(await ask(submission.ask))) {
        busy.value = false
        return
      }
      if (submission.mask) unmask = showMask(submission.mask)
      const reply = await submission.send()
      unmask()
      if (submission.toast) toast(submission.toast)
      const { leave = 'back' } = submission
      if (leave !== 'stay') {
        await pause(submission.pause ?? (submission.toast ? 1000 : 0))
        if (leave === 'back') back()
        else if (onTop()) await leave(reply)
      }
      if (leave !== 'back') busy.value = false
    } catch (failure) {
      busy.value = false
      throw failure
    } finally {
      unmask()
    }
  }

  return { busy, submit }
}
