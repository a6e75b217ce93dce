import { computed, onScopeDispose, reactive } from 'vue'
import { uploadFilePromise } from '@/commands/attachment'
import type { InvoiceEntry, StoredInvoice } from '@/commands/invoiceRecords'
import type { AttachmentRecord } from '@/commands/records'
import type { LogisticsInvoice } from '@/commands/waybillRecords'
import { chooseFile } from '@/composables/pictures'
import { useRows } from '@/composables/useRows'
import type { Picture } from '@/platform/types'
import { ask, toast, withCancel } from '@/shell/feedback'
import { holdsFiles } from '@/shell/page'
import { topPage } from '@/shell/stack'
import { momentOf, serverTime } from '@/util/dates'
import { toFixed, total } from '@/util/numbers'

const FIVE_MEGABYTES = 5 * 1024 * 1024

/** What the stored invoices of goods and of freight have in common. */
export type KnownInvoice = Pick<
  LogisticsInvoice,
  'invoiceId' | 'invoiceNo' | 'invoiceCode' | 'invoiceNum' | 'invoiceAmount' | 'attachmentIds'
> &
  Pick<StoredInvoice, 'invoiceTime' | 'remark' | 'startTime' | 'sysAttachment'>

interface InvoiceForm {
  /** Once stored. */
  id?: number
  invoiceNo: string
  invoiceCode: string
  invoiceNum: string
  invoiceAmount: string
  /** Milliseconds. */
  invoiceTime: number | null
  remark: string
  /** Each invoice is one picture. */
  attachment: AttachmentRecord | null
  /** As the server keeps it: what the form doesn't show goes back unchanged. */
  stored?: KnownInvoice
}

export const readInvoice = (invoice: KnownInvoice): InvoiceForm => ({
  id: invoice.invoiceId,
  invoiceNo: invoice.invoiceNo,
  invoiceCode: invoice.invoiceCode ?? '',
  invoiceNum: String(invoice.invoiceNum ?? ''),
  invoiceAmount: toFixed(invoice.invoiceAmount),
  invoiceTime: momentOf(invoice.invoiceTime),
  remark: invoice.remark ?? '',
  attachment: invoice.sysAttachment ?? null,
  stored: invoice,
})

/** The invoices that a form holds, one for each picture. */
export function useInvoices() {
  const rows = useRows<InvoiceForm>()
  const openedAt = new Date().setSeconds(0, 0)
  let running = 0
  holdsFiles({ pending: () => (running ? 'uploading' : undefined) })
  let gone = false
  onScopeDispose(() => (gone = true))

  const rowOf = (attachment: AttachmentRecord): InvoiceForm => ({
    invoiceNo: '',
    invoiceCode: '',
    invoiceNum: '',
    invoiceAmount: '',
    invoiceTime: openedAt,
    remark: '',
    attachment,
  })

  /** One after the other, so that the rows stand in the order of the pick. Gives those that failed. */
  async function store(pictures: Picture[], signal: AbortSignal): Promise<Picture[]> {
    const failed: Picture[] = []
    running += 1
    for (const picture of pictures) {
      // Whoever has left the form, or called it off, wants none of the others.
      if (gone || signal.aborted) break
      try {
        rows.list.push(rowOf(await uploadFilePromise(picture, { signal })))
      } catch {
        failed.push(picture)
      }
    }
    running -= 1
    return failed
  }

  /** The question waits on the form, also while its user has to log in again. */
  async function send(pictures: Picture[], page = topPage.value): Promise<void> {
    const failed = await withCancel((signal) => store(pictures, signal), '上传中')
    const again = failed.length > 0 && (await ask(`${failed.length}张图片上传失败，是否重新上传？`, { confirmText: '重新上传', page }))
    if (again) await send(failed, page)
  }

  async function add(): Promise<void> {
    const picked = await chooseFile(9)
    const small = picked.filter(({ size }) => size < FIVE_MEGABYTES)
    if (small.length) await send(small)
    if (small.length < picked.length) toast('部分附件大小超过5M,已跳过')
  }

  const totals = computed(() => ({
    num: total(rows.list, ({ invoiceNum }) => invoiceNum),
    amount: total(rows.list, ({ invoiceAmount }) => invoiceAmount),
  }))

  /** As they go to the server, with all that came with those that it has. */
  const written = () =>
    rows.list.map(({ id: _, attachment, stored, invoiceTime, ...entry }) => ({
      ...stored,
      ...entry,
      invoiceTime: invoiceTime ?? openedAt,
      attachmentIds: attachment?.id ?? stored?.attachmentIds ?? null,
    }))

  const toEntries = (order: { orderId: number; orderCode: string }): InvoiceEntry[] =>
    written().map((entry) => ({ ...entry, invoiceTime: serverTime(entry.invoiceTime), ...order, startTime: entry.startTime ?? Date.now() }))

  return reactive({ rows, openedAt, add, totals, written, toEntries })
}
