// What every card and page of a listing offers.
import { shopping_cart_add } from '@/commands/market'
import type { DecimalValue } from '@/commands/records'
import { callPhone } from '@/platform/open'
import { toast, withMask } from '@/shell/feedback'
import { useSaleStore } from '@/store'

export async function addToCart(id: DecimalValue): Promise<void> {
  await withMask(shopping_cart_add({ id }))
  toast('加入购物车成功')
  await useSaleStore().getCartNum()
}

export function callCompany(phone: string | null | undefined): void {
  if (phone) callPhone(phone)
  else toast('企业暂无联系电话')
}
