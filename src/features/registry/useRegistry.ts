import type { CommandReply } from '@/commands/reply'
import type { RecordPage } from '@/commands/records'
import { useDeeds } from '@/composables/useDeeds'
import { useRecords, type RecordList } from '@/composables/useRecords'
import { passes } from '@/composables/useSubmit'
import { toast } from '@/shell/feedback'
import { onShow } from '@/shell/page'
import { patch } from '@/util/fields'

/** A record as its card shows it: ticked for the batch, and in full or only its head. */
interface RegistryRow<Data> {
  record: Data
  check: boolean
  showMore: boolean
}

export interface Registry<Data> {
  list: RecordList<RegistryRow<Data>>
  /** Why a record cannot be deleted; the empty text when it can. */
  keeps: (record: Data) => string
  /** Asks, deletes and shows what is left. */
  remove: (records: Data[]) => Promise<void>
}

interface RegistryOptions<Data, Filter> {
  page: (asked: { pageNo: number; pageSize: number } & Filter) => Promise<{ data?: RecordPage<Data> | null }>
  filter: () => Filter
  /** Takes the ids joined by ",". */
  remove: (ids: string) => Promise<CommandReply>
  question: string | (() => string)
  removed?: string
  keeps?: (record: Data) => string
}

/** A company's list of what it keeps, current each time the page shows. Ticks and open cards outlast a look at another page. */
export function useRegistry<Data extends { id: number }, Filter extends object>(options: RegistryOptions<Data, Filter>): Registry<Data> {
  const list: RecordList<RegistryRow<Data>> = useRecords(
    (page, filter) => options.page({ ...filter, ...page }),
    (record: Data) => {
      const before = list.loading === 'refresh' ? list.rows.find((row) => row.record.id === record.id) : undefined
      return { record, check: before?.check ?? false, showMore: before?.showMore ?? false }
    },
    { filter: options.filter, keyOf: ({ record }) => record.id },
  )
  onShow(() => list.load('refresh'))

  const { question, keeps = () => '' } = options
  const take = useDeeds(() => list.load('refresh'))

  async function remove(records: Data[]): Promise<void> {
    const kept = records.map(keeps).find((reason) => reason) ?? ''
    if (
      !passes([
        [!records.length, '至少勾选一项'],
        [kept !== '', kept],
      ])
    )
      return
    const done = () => {
      toast(options.removed ?? '删除成功')
      for (const row of list.rows) patch(row, { check: false, showMore: false })
    }
    await take({ ask: question, send: () => options.remove(records.map(({ id }) => id).join(',')), done })
  }

  return { list, keeps, remove }
}
