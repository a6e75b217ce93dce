import { inject, provide, ref, type InjectionKey, type Ref } from 'vue'
import { query_warehouse_address } from '@/commands/registry'
import type { WarehouseAddress } from '@/commands/registryRecords'
import { onShow } from '@/shell/page'

const shared: InjectionKey<Ref<WarehouseAddress[]>> = Symbol('yards')

/** The user's own yards, asked for each time the page shows. What stands in a page that has called this shares its list. */
export function useYards(): Ref<WarehouseAddress[]> {
  const known = inject(shared, null)
  if (known) return known
  const yards = ref<WarehouseAddress[]>([])
  provide(shared, yards)
  onShow(async () => {
    yards.value = (await query_warehouse_address()).data ?? []
  })
  return yards
}
