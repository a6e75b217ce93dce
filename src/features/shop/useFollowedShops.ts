import { shop_info_my_follow } from '@/commands/shop'
import type { FollowedShop } from '@/commands/shopRecords'
import { useRecord, type LoadedRecord } from '@/composables/useRecord'
import { readUser } from '@/store/session'

/** The shops that the user's company follows, or only the carriers'. None is an empty list. */
export const useFollowedShops = (carriers = false): LoadedRecord<FollowedShop[]> =>
  useRecord(() => shop_info_my_follow({ id: readUser().shopId ?? null, type: carriers ? 1 : null }))
