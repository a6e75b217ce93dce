import { shop_info_cancel_follow } from '@/commands/shop'
import type { FollowedShop } from '@/commands/shopRecords'
import { ask, toast, withMask } from '@/shell/feedback'

/** True once the shop is followed no more. */
export async function unfollow({ id, companyName }: Pick<FollowedShop, 'id' | 'companyName'>): Promise<boolean> {
  if (!(await ask(`是否确认取关${companyName}店铺？`))) return false
  await withMask(shop_info_cancel_follow({ id }))
  toast('取关成功')
  return true
}
