import type { RecordPage } from '@/commands/records'
import type { PageAsked } from '@/commands/registryRecords'

/** Asks again for a record of which only the list tells: first by what it is called, which a colleague may have changed meanwhile. */
export function askInList<Row extends { id: number }, Filter>(
  page: (asked: Filter & PageAsked) => Promise<{ data: RecordPage<Row> | null }>,
  stored: Row,
  called: Filter,
  anything: Filter,
) {
  const ask = async (filter: Filter) => (await page({ ...filter, pageNo: 1, pageSize: 200 })).data?.list ?? []
  const isIt = ({ id }: Row) => id === stored.id
  return async () => {
    const named = (await ask(called)).find(isIt)
    if (named) return { data: named }
    const rows = await ask(anything)
    // Of a long list a server may give ten rows, whatever it is asked for: then the record is as it was.
    return { data: rows.find(isIt) ?? (rows.length === 10 ? stored : undefined) }
  }
}
