import { shop_info_cancel_follow, shop_info_follow } from '@/commands/shop'
import type { FollowedShop, ShopInfo } from '@/commands/shopRecords'
import type { Decision } from '@/composables/useDeeds'

export const follow: Decision<[ShopInfo]> = {
  send: ({ id, companyId, companyName }) => shop_info_follow({ id, flowCompanyId: companyId, flowCompanyName: companyName }),
  done: '操作成功',
}

export const unfollow: Decision<[Pick<FollowedShop, 'id' | 'companyName'>]> = {
  ask: ({ companyName }) => `是否确认取关${companyName}店铺？`,
  send: ({ id }) => shop_info_cancel_follow({ id }),
  done: '取关成功',
}
