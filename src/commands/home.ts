// What the start and the first tab ask. The first load carries this file, and with it no command that only other pages need.
import type { AuctionType, HotAuction } from './auctionRecords'
import { command, question } from './client'
import type { CompanyInfo, LicenceExpiry } from './companyRecords'
import type { LogisticsDemand, FreightMarketFilter } from './freightRecords'
import type { Banner, PlatformFigures } from './homeRecords'
import type { PublicResource, ResourceSearch, ReverseInvoiceSignInfo } from './marketRecords'
import type { DecimalValue, RecordPage } from './records'
import type { PageAsked } from './registryRecords'
import type { ShopRecord } from './shopRecords'

/**
 * The exported name differs from the text that is sent, so renaming the constant must leave
 * `get_ip_area` as it is.
 */
export const getIpArea = question<void, { province: string; city: string } | null>('get_ip_area')
export const query_ad = question<{ siteId: 1 }, Banner[] | null>('query_ad')
/**
 * The answer can be null, and each figure in it can be missing on its own. They are texts with
 * units, fit to be shown but not to be reckoned with.
 */
export const query_sum_order = question<{ siteId: 1 }, PlatformFigures | null>('query_sum_order')
/** `auctionSessionType`: 0 forward auctions, 1 reverse ones. */
export const front_auction_index = question<{ pageNo: number; pageSize: number; auctionSessionType: AuctionType }, HotAuction[]>(
  'front_auction_index',
)
export const company_expire_message = question<object, LicenceExpiry | null>('company_expire_message')
export const company_detail_no_auth = question<object, CompanyInfo | null>('company_detail_no_auth')
/** The demands on which carriers can quote. */
export const font_dlvy_bill_page = question<FreightMarketFilter & PageAsked, RecordPage<LogisticsDemand> | null>('font_dlvy_bill_page')
/**
 * Typed without null, unlike `font_dlvy_bill_page`, so callers read the page without a check.
 */
export const hot_resource_list = question<ResourceSearch, RecordPage<PublicResource>>('hot_resource_list')
export const check_reverse_invoice = question<{ companyId: number; taxRate: number }, ReverseInvoiceSignInfo | null>(
  'check_reverse_invoice',
)
/**
 * Names no answer type here; the number in the cart is read with `shopping_cart_num`.
 */
export const shopping_cart_add = command<{ id: DecimalValue }>('shopping_cart_add')
export const shopping_cart_num = question<void, number>('shopping_cart_num')
/**
 * Gives a plain list, not a page: there is no request to carry a page number or a filter.
 */
export const query_shop_recommend = question<void, ShopRecord[]>('query_shop_recommend')
