import { ref, type Ref } from 'vue'
import { resource_detail } from '@/commands/market'
import type { ResourceRecord } from '@/commands/marketRecords'
import { toast } from '@/shell/feedback'
import { pageQuery } from '@/shell/page'

/** The listing or demand that the page was opened for; null when it cannot be had. */
export function useResource(): Ref<ResourceRecord | null | undefined> {
  const { id } = pageQuery()
  const record = ref<ResourceRecord | null>()

  async function load(id: string): Promise<void> {
    try {
      const { data, mess } = await resource_detail({ id })
      if (!data) toast(mess)
      record.value = data
    } catch (failure) {
      record.value = null
      throw failure
    }
  }
  if (id) void load(id)
  else record.value = null
  return record
}
