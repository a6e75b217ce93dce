import { ref } from 'vue'
import { noted, type Judged } from './reading'
import { usePause } from './timers'
import type { Creation } from './useCreation'
import { countChange } from '@/commands/changes'
import { wasLost, wasRefused } from '@/commands/reply'
import { ask, currentQuestions, tell, toast, withMask } from '@/shell/feedback'
import { isOnTop, leavePage, nextPage, pageFiles, pageHold } from '@/shell/page'
import type { PageTarget } from '@/shell/stack'

/** What would stop a form, what the user is told then and, in a long form, the `name` of the field or the box where it is mended. */
export type Check = readonly [fails: boolean, text: string, field?: string]

/** The empty text when nothing fails. */
export const firstFailure = (checks: readonly Check[]): string => checks.find(([fails]) => fails)?.[1] ?? ''

/** From a tap to the reply. Every page takes these steps, in this order. */
export interface Submission<Reply> {
  /** Without a question, the tap itself is enough. A function asks in its own way. */
  ask?: string | (() => Promise<boolean>)
  /** Of the question's button, where that is not the brand's own. */
  color?: string
  /** What the user decides on has to be as he has read it. */
  judged?: Judged<unknown>
  /** Where something new is made, which must not be made twice. */
  create?: Creation
  send: () => Promise<Reply>
  /** Said while it is sent; null for nothing. */
  mask?: string | null
}

/** Where it goes on: a page in the place of this one, or whatever leads there. */
export type NextStep = PageTarget | (() => unknown)

const MAY_BE_DONE = '上次提交未收到结果，可能已经成功。'

/** Tells the first failure; true when there is none. */
export function passes(checks: readonly Check[]): boolean {
  const failure = firstFailure(checks)
  toast(failure)
  return !failure
}

/**
 * One tap, one command, one outcome. `submit` runs the page's own steps, one submission at a time: what it checks, asks and
 * sends, and how it ends. Until then there is no way back from the page, save while it only checks.
 *
 *   submit(async () => {
 *     const { mess } = await carryOut({ ask: '是否确认提交?', send: () => save_order(order) })
 *     await done(mess)
 *   })
 *
 * Where a reply was lost, only the user can find out what came of it: he is told `how`, unless the page shows it by itself.
 */
export function useSubmit(how: string | null = '') {
  const busy = ref(false)
  const ended = ref(false)
  const held = pageHold()
  const files = pageFiles()
  const pause = usePause()
  const onTop = isOnTop()
  const leave = leavePage()
  const goOn = nextPage()
  /** There was no reply to what was sent. */
  const mayBeDone = ref(false)

  /** Nothing goes out beside a file that isn't stored. */
  function hasAllFiles(): boolean {
    if (!passes([[files.some(({ pending }) => pending() === 'uploading'), '文件正在上传，请稍候']])) return false
    const failed = files.findLast(({ pending }) => pending() === 'failed')
    failed?.show?.()
    return passes([[failed !== undefined, '有文件上传失败，请重试或删除']])
  }

  /** A refused or lost command ends the steps; the client has told the user. */
  async function submit(steps: () => Promise<unknown>): Promise<void> {
    if (busy.value || !hasAllFiles()) return
    busy.value = held.value = true
    try {
      await steps()
    } catch (failure) {
      if (failure instanceof Error) throw failure
      // What has arrived can't be done twice: the server's no may be the first news of it. A check holds nobody.
      if (mayBeDone.value && how !== null && wasRefused(failure)) void tell(`${MAY_BE_DONE}请${how}核对。`)
      if (held.value && wasLost(failure)) mayBeDone.value = true
    } finally {
      busy.value = held.value = false
    }
  }

  /**
   * Asks for what changes nothing yet. Meanwhile the way back is free: who takes it, or is asked whether he does, ends the steps.
   * What `isNews` is told all the same: the next check no longer finds it.
   */
  async function check<Reply>(question: Promise<Reply>, isNews: (reply: Reply) => boolean = () => false): Promise<Reply> {
    held.value = false
    const reply = await question
    const isAsked = currentQuestions.value.some(({ page, cancelText }) => page && cancelText)
    if (!onTop() || (isAsked && !isNews(reply))) throw 'left'
    held.value = true
    return reply
  }

  let reading: ReturnType<typeof noted>
  /** When he taps, before any question or sheet: what he has read by then is what he decides on. */
  const note = <Record>(judged: Judged<Record>, passes?: boolean): void => void (reading = noted(judged, passes))

  /**
   * Asked right before the command. Where the record reads otherwise than was noted, he is told, it shows as it is now, and nothing may
   * be sent. Who closes the sheet on which he decides takes that back.
   */
  async function isAsRead(sheet = ref(true)): Promise<boolean> {
    const news = await check(withMask(reading()), Boolean)
    if (!news) return sheet.value
    countChange()
    sheet.value = false
    // The change may be his own.
    void tell(mayBeDone.value && how !== null ? MAY_BE_DONE + news : news)
    return false
  }

  /** Who thinks better of it ends the steps. */
  async function carryOut<Reply>({ ask: question, color, judged, create, send, mask = '正在提交...' }: Submission<Reply>): Promise<Reply> {
    const asks = typeof question === 'string' ? () => (create?.ask ?? ask)(question, { color }) : question
    if (judged) note(judged)
    if (asks && !(await check(asks()))) throw 'taken back'
    if (judged && !(await isAsRead())) throw 'changed'
    const act = () => (mask === null ? send() : withMask(send(), mask))
    return create ? create(act) : act()
  }

  /**
   * The usual end: the words, with a moment to read them, and on to `next`, or else back. Who has gone on meanwhile is led nowhere,
   * and this page is closed.
   */
  async function done(text: string, milliseconds = 1000, next: NextStep = leave, success = false): Promise<void> {
    held.value = false
    ended.value = true
    toast(text, { success })
    await pause(milliseconds)
    if (!onTop()) await leave()
    else await (typeof next === 'function' ? next() : goOn(...next))
  }

  return {
    busy,
    /** Nothing that the user has entered is left to be sent. */
    ended,
    submit,
    check,
    note,
    isAsRead,
    carryOut,
    mayBeDone,
    done,
    goOn,
  }
}
