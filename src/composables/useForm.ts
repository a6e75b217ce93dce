import { isRef, ref, watch, type Ref } from 'vue'
import { comesBack, type Part } from './draft'
import { alike, merge, same, snapshot, snapshotToSend, type Reckoning } from './merge'
import type { Judged } from './reading'
import type { Creation } from './useCreation'
import type { LoadedRecord } from './useRecord'
import { useSubmit, type NextStep, type Submission } from './useSubmit'
import { wasLost } from '@/commands/reply'
import { ask } from '@/shell/feedback'
import { leavePage, onBackKey, pageFiles, pageHold, tellsIfDirty } from '@/shell/page'

/** What a form fills: rows, files, or any other value. */
type Holder<Value> = Ref<Value> | { list: Value; toJSON: unknown } | Value

/** One of several rows, where figures hang together. */
type RowOf<Value> = Value extends readonly (infer Row)[] ? Row : never

/** The record that is changed, or that the form is about, and what the user sees or can change of it. */
type About<Record> = { of: LoadedRecord<Record> | undefined; reads: Judged<Record>['reads'] } | { of?: undefined; reads?: undefined }

type FormOptions<Record> = About<Record> & {
  /** The form makes something new. */
  create?: Creation
  /** The way back, where that is another one than usual. */
  leave?: () => Promise<void>
  /** What was entered can't be lost, such as rows that are stored by now. */
  isSafe?: () => boolean
}

interface Sending<Reply> extends Omit<Submission<Reply>, 'judged' | 'create'> {
  /** What the user is told, and reads for a moment; a function that gives no words has said or opened something else. */
  done: string | ((reply: Reply) => unknown)
  milliseconds?: number
  /** The words have a check mark above them. */
  success?: boolean
  /** Where it goes on; else back. */
  next?: NextStep
}

/** Going back asks first, as long as `loss` says what would be lost by it. */
export function asksToLeave(loss: () => string | undefined, cancelText: string, leave = leavePage()): void {
  const held = pageHold()
  onBackKey(() => {
    const text = held.value ? '' : loss()
    if (text) void ask(`${text}，确定离开？`, { confirmText: '离开', cancelText }).then((leaves) => (leaves ? leave() : undefined))
    return Boolean(text)
  })
}

/**
 * What the user fills in, and how it is sent: none of it is lost by going back. The form says what it holds and, where there is a
 * record, what of that each part begins with. It follows the record by a merge, the last time right before it is sent: what the
 * user hasn't touched is as new as the server has it, and what he has typed stays. Nothing goes out that he hasn't seen: where it
 * reads otherwise than at his tap, he is told, and his next tap checks and sends what shows.
 *
 *   const { busy, holds, send } = useForm({ of: receipt, reads: receiptCards })
 *   holds(lines, ({ itemList }) => itemList.map(readLine))
 *   holds(files, ({ sysAttachmentList }) => sysAttachmentList)
 *   holds(remark)
 *
 *   const save = () => send({ ask: '是否确认修改？', send: () => update_receipt(…), done: '修改成功' })
 */
export function useForm<Record>(options: FormOptions<Record> = {}) {
  const { of, reads, create, leave = leavePage(), isSafe = () => false } = options
  const submission = useSubmit()
  const { submit, carryOut, done, ended } = submission
  const parts: Part[] = []
  // A picture that is on its way is an entry, too, and one that can be sent again.
  const files = pageFiles()

  const isThere = () => !of || of.record !== undefined
  // Of a record that is gone, nothing is left to be sent.
  const isDirty = () =>
    !ended.value &&
    !isSafe() &&
    isThere() &&
    (parts.some(({ cell, base }) => !same(snapshot(cell.value), base)) || files.some(({ pending }) => pending()))
  tellsIfDirty(isDirty)
  asksToLeave(() => (isDirty() ? '填写的内容尚未提交' : undefined), '继续填写', leave)

  function holds<Value>(
    holder: Holder<Value> & object,
    read?: (record: Record) => NoInfer<Value> | null | undefined,
    reckon?: Reckoning<RowOf<NoInfer<Value>>>,
  ): void {
    const cell = isRef(holder) ? holder : ref(holder)
    const part: Part = { cell, base: snapshot(cell.value) }
    parts.push(part)
    // A form that holds nothing leaves its page to another one.
    if (parts.length === 1) comesBack(parts, isThere, ended)
    if (!read) return
    const follow = () => {
      if (of?.record === undefined) return
      const now = (read(of.record) ?? (isRef(holder) ? null : [])) as Value
      const base = snapshot(now)
      cell.value = merge(cell.value, part.base, now, part.sent, reckon)
      part.base = base
      part.sent = undefined
    }
    // What comes back knows more than a server that tells of none.
    part.follow = () => of?.isNone || follow()
    watch(() => of?.record, follow, { immediate: true, flush: 'sync' })
  }

  let unanswered: unknown[] = []
  /** What got no reply is what stands there still: nothing has been entered since. */
  const isAsSent = () => unanswered.length > 0 && parts.every(({ cell }, at) => alike(snapshot(cell.value), unanswered[at]))

  /** Without a reply, the server may have either: what was sent, or what stood there before. */
  async function post<Reply>(command: () => Promise<Reply>): Promise<Reply> {
    const values = parts.map(({ cell }) => snapshotToSend(cell.value))
    try {
      return await command()
    } catch (failure) {
      if (wasLost(failure)) {
        unanswered = values
        parts.forEach((part, at) => (part.sent = values[at]))
      }
      throw failure
    }
  }

  /** The question, a look at the record, the command, the words, and the next page. */
  const send = <Reply>({ done: words, milliseconds, next = leave, success, ...deed }: Sending<Reply>): Promise<void> =>
    submit(async () => {
      const judged = of && { of, reads }
      const reply = await carryOut({ ...deed, judged, create, send: () => post(deed.send) })
      const text = typeof words === 'string' ? words : await words(reply)
      if (typeof text !== 'string') return
      await done(text, milliseconds, next, success)
    })

  return { ...submission, isAsSent, holds, send }
}

export type Form = ReturnType<typeof useForm>
