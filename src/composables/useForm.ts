import { isRef, watch, type Ref } from 'vue'
import { keepForm, partOf, stands, type Part } from './keepEntries'
import type { Judged } from './reading'
import { alike, plainOf, renewed, type Reckon } from './renewed'
import { useLostReply } from './useLostReply'
import type { LoadedRecord } from './useRecord'
import { useSubmit } from './useSubmit'
import { fact } from '@/util/facts'

/** What a form fills: rows, files, or any other value. */
type Holder<Value> = Ref<Value> | { list: Value; keyOf: unknown } | { stored: Value; retry: unknown } | Value

/** One of several rows, where figures hang together. */
type RowOf<Value> = Value extends readonly (infer Row)[] ? Row : never

const isThere = () => [[fact('', '')]]

/**
 * `useSubmit` for what the user fills in: none of it is lost by going back. The form says what it holds; without a record it
 * writes a new one.
 *
 * One that changes a stored record, on which others work, too, also says what of it each part begins with. Right before it is
 * sent, `isAsRead` looks at the record again: what the user hasn't touched is as new as the server has it, what he has typed
 * stays, and where something changed that he `reads`, he is told, and nothing may be sent.
 *
 *   const { busy, holds, submit, isAsRead, done } = useForm(receipt, receiptCards)
 *   holds(lines, ({ itemList }) => itemList.map(readLine))
 *   holds(files, ({ sysAttachmentList }) => sysAttachmentList)
 *   holds(remark)
 *
 *   submit(async () => {
 *     if (!(await ask('是否确认修改？')) || !(await isAsRead())) return
 *     await withMask(update_receipt(…), '正在提交...')
 *     await done('修改成功')
 *   })
 */
export function useForm<Record>(of?: LoadedRecord<Record>, reads: Judged<Record>['reads'] = isThere, leave?: () => Promise<void>) {
  const { submit, isAsRead, ...submission } = useSubmit()
  const parts: Part[] = []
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
    const part = partOf(holder)
    const { cell } = part
    parts.push(part)
    if (!read) return
    watch(
      () => of?.record,
      (record) => {
        if (record === undefined) return
        const now = (read(record) ?? (isRef(holder) ? null : [])) as Value
        const stored = plainOf(now)
        cell.value = renewed(cell.value, part.stored, now, reckon)
        part.stored = stored
      },
      { immediate: true, flush: 'sync' },
    )
  }

  const { send, mayBeDone } = useLostReply()
  /** Who has sent what stood there already can't tell by it whether that has arrived. */
  let hasEntered = false
  /** The reply to what was sent was lost, and yet all of it stands on the server. */
  const isStored = () => mayBeDone() && hasEntered && stands(parts, alike)
  return {
    ...submission,
    holds,
    isStored,
    isAsRead: async () => !of || isAsRead({ of, reads, isOwn: isStored }),
    submit: (steps: () => Promise<unknown>) =>
      submit(() => {
        hasEntered ||= !stands(parts, alike)
        return send(steps)
      }),
  }
}

export type Form = ReturnType<typeof useForm>
