import { command } from './client'
import type { RecordPage } from './records'
import type { ShopRecord } from './shopRecords'

export const query_receipt_price = command('query_receipt_price')
export const query_shop_recommend = command<void, ShopRecord[] | null>('query_shop_recommend')
export const query_transportation_price = command('query_transportation_price')
export const receipt_price_submit = command('receipt_price_submit')
export const shop_info_cancel_follow = command('shop_info_cancel_follow')
export const shop_info_detail = command('shop_info_detail')
export const shop_info_follow = command('shop_info_follow')
export const shop_info_my_follow = command('shop_info_my_follow')
export const shop_info_page = command<{ companyName: string; currentPage: number; numPerPage: number }, RecordPage<ShopRecord>>(
  'shop_info_page',
)
export const shop_info_perfect = command('shop_info_perfect')
export const transportation_price_submit = command('transportation_price_submit')
export const unfreeze_shop_faith_account_apply = command('unfreeze_shop_faith_account_apply')
