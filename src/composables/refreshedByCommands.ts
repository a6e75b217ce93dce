import type { RecordList } from './useRecords'
import { changesSoFar } from '@/commands/changes'
import { onShow } from '@/shell/page'

/**
 * The list stays as it is while the user only looks at its records: what he did to one, here or on a page above, shows at
 * once and in its place. Gives what refreshes it after a deed.
 */
export function refreshedByCommands(list: Pick<RecordList, 'load'>): () => Promise<void> {
  let seen: number | undefined
  async function refresh(): Promise<void> {
    if (seen === changesSoFar()) return
    seen = changesSoFar()
    await list.load('refresh')
  }
  // Who comes back to the app may have been away for hours.
  onShow((_, returned) => (returned ? list.load('refresh') : refresh()))
  return refresh
}
