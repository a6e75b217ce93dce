import { isRef, watch, type Ref } from 'vue'
import type { Part } from './draft'
import { keepForm, partOf } from './keepEntries'
import { merge, snapshot, snapshotToSend, type Reckon } from './merge'
import { hasChanged, type Judged } from './reading'
import type { Creation } from './useCreation'
import type { LoadedRecord } from './useRecord'
import { useSubmit, type Submission } from './useSubmit'
import { wasLost } from '@/commands/reply'
import { leavePage } from '@/shell/page'
import type { PageTarget } from '@/shell/stack'

/** What a form fills: rows, files, or any other value. */
type Holder<Value> = Ref<Value> | { list: Value; keyOf: unknown } | { stored: Value; retry: unknown } | Value

/** One of several rows, where figures hang together. */
type RowOf<Value> = Value extends readonly (infer Row)[] ? Row : never

interface FormOptions<Record> {
  /** The record that is changed, or that the form is about. */
  of?: LoadedRecord<Record>
  /** What the form tells of it, to name what is new. Without it he reads only that both have changed something. */
  reads?: Judged<Record>['reads']
  /** The user agrees to what he reads, or pays for it: whatever of it is new, he has to know. */
  readonly agrees?: boolean
  /** The form makes something new. */
  create?: Creation
  /** The way back, where that is another one than usual. */
  leave?: () => Promise<void>
}

interface Sending<Reply> extends Omit<Submission<Reply>, 'judged' | 'create'> {
  /** What the user is told, and reads for a moment; a function that gives no words has said or opened something else. */
  done: string | ((reply: Reply) => unknown)
  milliseconds?: number
  /** Where it goes on; else back. */
  next?: PageTarget | (() => unknown)
}

/**
 * What the user fills in, and how it is sent: none of it is lost by going back. The form says what it holds and, where there is a
 * record, what of that each part begins with. It follows the record by a merge, the last time right before it is sent: what the
 * user hasn't touched is as new as the server has it, and what he has typed stays. He is told where both changed the same figure.
 *
 *   const { busy, holds, send } = useForm({ of: receipt, reads: receiptCards })
 *   holds(lines, ({ itemList }) => itemList.map(readLine))
 *   holds(files, ({ sysAttachmentList }) => sysAttachmentList)
 *   holds(remark)
 *
 *   const save = () => send({ ask: '是否确认修改？', send: () => update_receipt(…), done: '修改成功' })
 */
export function useForm<Record>(options: FormOptions<Record> = {}) {
  const { of, reads = () => [], create, leave = leavePage() } = options
  const { submit, carryOut, say, goOn, ...submission } = useSubmit()
  const parts: (Part & { sent?: unknown })[] = []
  let clashes = false
  keepForm(
    parts,
    () => !of || of.record !== undefined,
    () => submission.ended.value,
    leave,
  )

  function holds<Value>(
    holder: Holder<Value> & object,
    read?: (record: Record) => NoInfer<Value> | null | undefined,
    reckon?: Reckon<RowOf<NoInfer<Value>>>,
  ): void {
    const part: (typeof parts)[0] = partOf(holder)
    parts.push(part)
    if (!read) return
    part.follow = () => {
      if (of?.record === undefined) return
      const now = (read(of.record) ?? (isRef(holder) ? null : [])) as Value
      const base = snapshot(now)
      part.cell.value = merge(part.cell.value, part.base, now, { sent: part.sent, reckon, onClash: () => (clashes = true) })
      part.base = base
      part.sent = undefined
    }
    watch(() => of?.record, part.follow, { immediate: true, flush: 'sync' })
  }

  /** Without a reply, the server may have either: what was sent, or what stood there before. */
  async function post<Reply>(command: () => Promise<Reply>): Promise<Reply> {
    const values = parts.map(({ cell }) => snapshotToSend(cell.value))
    try {
      return await command()
    } catch (failure) {
      if (wasLost(failure)) parts.forEach((part, at) => (part.sent = values[at]))
      throw failure
    }
  }

  /** A look at the record, the question, the command, the words, and the next page. */
  const send = <Reply>({ done: words, milliseconds, next = leave, ...deed }: Sending<Reply>): Promise<void> =>
    submit(async () => {
      clashes = false
      const judged = of && { of, reads, tells: (news: string) => (options.agrees ? news : clashes ? news || hasChanged() : '') }
      const reply = await carryOut({ ...deed, judged, create, send: () => post(deed.send) })
      const text = typeof words === 'string' ? words : await words(reply)
      if (typeof text !== 'string') return
      await say(text, milliseconds)
      await (typeof next === 'object' ? goOn(...next) : next())
    })

  return { ...submission, submit, carryOut, say, goOn, holds, send }
}

export type Form = ReturnType<typeof useForm>
