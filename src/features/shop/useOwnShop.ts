import { bareShop, shop_info_detail } from '@/commands/shop'
import type { ShopInfo } from '@/commands/shopRecords'
import { askedBy, useRecord, type LoadedRecord } from '@/composables/useRecord'
import { readUser } from '@/store/session'

/** The shop of the user's company: a bare one, until it has told something of it. */
export function useOwnShop(): LoadedRecord<ShopInfo> {
  const { shopId, companyName } = readUser()
  const id = shopId ?? 0
  const none = bareShop({ id, companyName: companyName ?? '' })
  return useRecord(async () => (id ? shop_info_detail({ id }) : { data: null }), askedBy(id), { none })
}
