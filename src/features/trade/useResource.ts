import { resource_detail } from '@/commands/market'
import type { ResourceRecord } from '@/commands/marketRecords'
import { useRecord, type LoadedRecord } from '@/composables/useRecord'
import { toast } from '@/shell/feedback'
import { pageQuery } from '@/shell/page'

/** The listing or demand that the page was opened for. */
export function useResource(): LoadedRecord<ResourceRecord> {
  const { id } = pageQuery()
  return useRecord(
    id &&
      (async () => {
        const reply = await resource_detail({ id })
        if (!reply.data) toast(reply.mess)
        return reply
      }),
  )
}
