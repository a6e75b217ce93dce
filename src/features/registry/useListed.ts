import type { RecordPage } from '@/commands/records'
import type { PageAsked } from '@/commands/registryRecords'
import { useRecord } from '@/composables/useRecord'
import { PAGE_SIZE } from '@/composables/useRecords'

/**
 * A record that its list has handed over, and that only the list tells again: it is looked for by what it is called, then among
 * all, for a colleague may have renamed it.
 */
export function useListed<Row extends { id: number }, Filter>(
  page: (asked: Filter & PageAsked) => Promise<{ data: RecordPage<Row> | null }>,
  known: Row,
  all: Filter,
  called: Partial<Filter>,
) {
  async function findIn(filter: Filter, pageNo = 1): Promise<Row | null | undefined> {
    const { data } = await page({ ...filter, pageNo, pageSize: PAGE_SIZE })
    if (!data) return null
    return data.list.find(({ id }) => id === known.id) ?? (data.list.length < PAGE_SIZE ? undefined : findIn(filter, pageNo + 1))
  }
  const find = async () => ({ data: (await findIn({ ...all, ...called })) ?? (await findIn(all)) })
  return useRecord(find, undefined, { known })
}
