import type { RecordPage } from '@/commands/records'
import type { PageAsked } from '@/commands/registryRecords'
import { useRecord } from '@/composables/useRecord'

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
  const ask = async (filter: Filter) => (await page({ ...filter, pageNo: 1, pageSize: 200 })).data?.list ?? []
  const isIt = ({ id }: Row) => id === known.id

  async function find(): Promise<{ data: Row | undefined }> {
    const named = (await ask({ ...all, ...called })).find(isIt)
    if (named) return { data: named }
    const rows = await ask(all)
    // Of a long list a server may give ten rows, whatever it is asked for: then the record is as it was.
    return { data: rows.find(isIt) ?? (rows.length === 10 ? known : undefined) }
  }
  return useRecord(find, undefined, { known })
}
