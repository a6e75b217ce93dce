import { command, question } from './client'
import { asDeclared } from './declared'
import type { DecimalValue, RecordPage } from './records'
import type {
  FollowedShop,
  ReceiptPriceRow,
  ReceiptPriceTable,
  ShopEntries,
  ShopInfo,
  ShopRecord,
  TransportPriceRow,
  TransportPriceTable,
} from './shopRecords'

/**
 * The rows sit one level down, under `data`, and the object around them may be null; callers have
 * to get past both.
 */
export const query_receipt_price = question<{ shopId: DecimalValue }, { data: ReceiptPriceRow[] } | null>('query_receipt_price')
export const query_transportation_price = question<{ shopId: DecimalValue }, { data: TransportPriceRow[] } | null>(
  'query_transportation_price',
)
/**
 * Leaving a stored row out of the list isn't enough to remove it: its id goes into `deleteIds`.
 */
export const receipt_price_submit = command<ReceiptPriceTable>('receipt_price_submit')
export const shop_info_cancel_follow = command<{ id: number }>('shop_info_cancel_follow')
export const shop_info_detail = question<{ id: DecimalValue }, ShopInfo | null>('shop_info_detail')
export const shop_info_follow = command<{ id: number; flowCompanyId: number; flowCompanyName: string }>('shop_info_follow')
/** The shops that the user follows; `type` 1 the carriers among them. */
export const shop_info_my_follow = question<{ id: number | null; type: 1 | null }, FollowedShop[]>('shop_info_my_follow')
export const shop_info_page = question<{ companyName: string; currentPage: number; numPerPage: number }, RecordPage<ShopRecord>>(
  'shop_info_page',
)
/**
 * `taxConfig` is sent as an object, though `shop_info_detail` gives it as JSON text, so it must be
 * parsed before it can be sent back.
 */
export const shop_info_perfect = command<ShopEntries>('shop_info_perfect')
export const transportation_price_submit = command<TransportPriceTable>('transportation_price_submit')
export const unfreeze_shop_faith_account_apply = command<object>('unfreeze_shop_faith_account_apply')

/** A shop of which no more is known. */
export const bareShop = (known: Partial<ShopInfo>): ShopInfo => asDeclared<ShopInfo>(known)
