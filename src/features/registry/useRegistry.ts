import type { CommandReply } from '@/commands/reply'
import type { RecordPage } from '@/commands/records'
import { useDeeds } from '@/composables/useDeeds'
import { useRecords, type RecordList } from '@/composables/useRecords'
import { passes } from '@/composables/useSubmit'
import { useTicks } from '@/composables/useTicks'
import { toast } from '@/shell/feedback'
import { onShow } from '@/shell/page'

export interface Registry<Data extends { id: number }> {
  list: RecordList<Data>
  /** For the batch. */
  ticks: ReturnType<typeof useTicks<Data>>
  /** Those that show in full, and not only their heads. */
  open: ReturnType<typeof useTicks<Data>>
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

/** A company's list of what it keeps, current each time the page shows. */
export function useRegistry<Data extends { id: number }, Filter extends object>(options: RegistryOptions<Data, Filter>): Registry<Data> {
  const list = useRecords((page, filter: Filter) => options.page({ ...filter, ...page }), undefined, { filter: options.filter })
  const [ticks, open] = [useTicks(list), useTicks(list)]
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
      ticks.clear()
      open.clear()
    }
    await take({ ask: question, send: () => options.remove(records.map(({ id }) => id).join(',')), done })
  }

  return { list, ticks, open, keeps, remove }
}
