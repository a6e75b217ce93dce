import type { RecordPage } from '@/commands/records'
import type { PageAsked } from '@/commands/registryRecords'

/**
 * Asks again for a record of which only the list tells: first by what it is called, which a colleague may have changed meanwhile.
 * What isn't found is as it was, for a server may give fewer rows than it is asked for.
 */
export function askInList<Row extends { id: number }, Filter>(
  page: (asked: Filter & PageAsked) => Promise<{ data: RecordPage<Row> | null }>,
  stored: Row,
  called: Filter,
  anything: Filter,
) {
  const find = async (filter: Filter) => (await page({ ...filter, pageNo: 1, pageSize: 200 })).data?.list.find(({ id }) => id === stored.id)
  return async () => ({ data: (await find(called)) ?? (await find(anything)) ?? stored })
}
