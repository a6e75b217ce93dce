import type { ResourceRecord } from '@/commands/marketRecords'
import { pageKey } from '@/shell/stack'

/** The expired records that the list hands to the editor. */
export const repeated = pageKey<ResourceRecord[]>('repeated')

/** What the editor hands back: the code of a record that it has saved. */
export const savedCode = pageKey<(code: string | undefined) => void>('saved code')
