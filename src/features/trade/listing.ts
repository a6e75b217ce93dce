// What every card and page of a listing offers.
import { shopping_cart_add } from '@/commands/home'
import type { DecimalValue } from '@/commands/records'
import { callPhone } from '@/platform/open'
import { toast, withMask } from '@/shell/feedback'
import { useSaleStore } from '@/store'

/** Each listing by itself: one that is refused keeps no other out. */
export async function addToCart(...ids: DecimalValue[]): Promise<void> {
  const replies = await withMask(Promise.allSettled(ids.map((id) => shopping_cart_add({ id }))))
  const added = replies.filter(({ status }) => status === 'fulfilled')
  if (added.length === ids.length) toast('加入购物车成功')
  if (added.length) void useSaleStore().getCartNum()
}

export function callCompany(phone: string | null | undefined): void {
  if (phone) callPhone(phone)
  else toast('企业暂无联系电话')
}
