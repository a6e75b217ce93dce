import { bareShop, shop_info_detail } from '@/commands/shop'
import type { ShopInfo } from '@/commands/shopRecords'
import { useRecord, type LoadedRecord } from '@/composables/useRecord'
import { readUser } from '@/store/session'

/** The shop of the user's company: a bare one, until it has told something of it. */
export function useOwnShop(): LoadedRecord<ShopInfo> {
  const { shopId, companyName } = readUser()
  const none = bareShop({ id: shopId ?? 0, companyName: companyName ?? '' })
  return useRecord(
    async () => (shopId ? shop_info_detail({ id: shopId }) : { data: null }),
    (shop) => (shop.id ? shop : undefined),
    { none },
  )
}
