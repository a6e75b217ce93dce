import { query_goods_list } from '@/commands/dictionary'
import { sharedList } from '@/composables/sharedList'

/** What can be auctioned, each with its kind. */
export const useGoods = sharedList(() => query_goods_list({ disabled: 1, level: 2 }))
