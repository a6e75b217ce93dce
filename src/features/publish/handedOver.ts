import type { ResourceRecord } from '@/commands/marketRecords'
import { pageKey } from '@/shell/stack'

/** The expired records that the list hands to the editor. */
export const repeated = pageKey<{ records: ResourceRecord[] }>('repeated')
