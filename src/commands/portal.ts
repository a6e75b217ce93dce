/*
 * Binds the endpoints for news, certification, messages, shops, the cart and freight to constants
 * that pages call. Where type parameters are given, the first is the request and the second the
 * answer; where they are left out, the defaults of `command` apply. Exported names equal the
 * endpoint names except for `getBankList` and `getIpArea`. List answers differ in shape: some are
 * a `RecordPage`, some a bare array, some an object with `data`, and several may be null, so a
 * caller has to follow the declared type of the one it uses.
 */
import { command } from './client'
import type { InboxMessage } from './messageRecords'
import type {
  AppMenuModel,
  AuctionSession,
  Banner,
  CompanyInfo,
  LicenceExpiry,
  LogisticsDemand,
  NewsArticle,
  PlatformFigures,
  RecordPage,
  UserInfo,
} from './records'
import type {
  CartGroup,
  CartOrder,
  DecimalValue,
  MallSearch,
  PaymentPageInfo,
  ResourceDeal,
  ResourceRecord,
  ResourceSearch,
  ReverseInvoiceSignInfo,
  ShopRecord,
} from './tradeRecords'

export const apply_company_erp = command('apply_company_erp')
export const approval_list = command('approval_list')
/**
 * Null can occur at two levels, the whole answer and its `data`, and both need a fallback before
 * the articles are walked through.
 */
export const article_list_web = command<
  { channelId: number; currentPage: number; numPerPage: number; searchKey?: string },
  { data: NewsArticle[] | null } | null
>('article_list_web')
export const cancellation_company = command('cancellation_company')
/**
 * The type does not tie `id` to `result`, so a true `result` does not spare the caller a null
 * check on `id`.
 */
export const certify_check = command<
  { name: string; platType: number },
  { result: boolean; id: number | null }
>('certify_check')
/**
 * Pages by `pageNo` and `pageSize`, where `article_list_web` wants `currentPage` and `numPerPage`.
 * The answer is a bare array without a last-page mark.
 */
export const channel_list_web = command<
  { channelId: number; pageNo: number; pageSize: number },
  { id: number; name: string }[] | null
>('channel_list_web')
export const check_appointment_supply = command('check_appointment_supply')
export const check_reverse_invoice = command<{ companyId: number; taxRate: number }, ReverseInvoiceSignInfo>(
  'check_reverse_invoice',
)
export const close_dlvy_quote = command('close_dlvy_quote')
export const company_certify = command('company_certify')
export const company_certify_bank_modify = command('company_certify_bank_modify')
export const company_certify_bank_open = command('company_certify_bank_open')
export const company_detail = command('company_detail')
/**
 * `object` accepts any non-primitive value, so the compiler does not check which fields are sent.
 * The same holds for `company_expire_message`.
 */
export const company_detail_no_auth = command<object, CompanyInfo | null>('company_detail_no_auth')
export const company_expire_message = command<object, LicenceExpiry | null>('company_expire_message')
export const confirm_dlvy_quote_update = command('confirm_dlvy_quote_update')
/**
 * Null is possible beside 0, so a badge needs a fallback. `read` answers with the same kind of
 * count, which can update the badge without another call here.
 */
export const count_un_read = command<void, number | null>('count_un_read')
/**
 * `registry.ts` exports this name too, as a typed question, so the import path decides which
 * binding a caller gets.
 */
export const driver_user_check = command('driver_user_check')
export const driver_user_info = command('driver_user_info')
export const edit_dlvy_invoice = command('edit_dlvy_invoice')
export const font_dlvy_bill_line_page = command('font_dlvy_bill_line_page')
/**
 * `isLastPage` is optional in a `RecordPage`, so a missing value must not be taken for an explicit
 * false.
 */
export const font_dlvy_bill_page = command<{ pageNo: number; pageSize: number }, RecordPage<LogisticsDemand>>('font_dlvy_bill_page')
/** `auctionSessionType`: 0 forward auctions, 1 reverse ones. */
export const front_auction_index = command<{ pageNo: number; pageSize: number; auctionSessionType: 0 | 1 }, AuctionSession[] | null>(
  'front_auction_index',
)
/**
 * The request is a bare array of texts, not an object with a field. The constant's name differs
 * from the endpoint's, so a search for one does not find uses of the other.
 */
export const getBankList = command<string[], { bankName: string; bankCode: string }[] | null>('get_all_lf_bank_code_list')
export const get_bw_city = command('get_bw_city')
export const get_bw_jd = command('get_bw_jd')
/**
 * Called without an argument. A caller needs a default area for null before it reads `province` or
 * `city`.
 */
export const getIpArea = command<void, { province: string; city: string } | null>('get_ip_area')
export const hot_resource_list = command<ResourceSearch, RecordPage<ResourceRecord>>('hot_resource_list')
/** `checkResult` 0: the page may not be opened, and `desc` says why. */
export const jump_check = command<{ msgId: number }, { checkResult: number; desc: string }>('jump_check')
/** `readType`: 0 the unread ones, 1 the read ones, 2 all. */
export const list_message = command<{ readType: number; pageNo: number; pageSize: number }, RecordPage<InboxMessage>>('list_message')
export const modify_driver_user_info = command('modify_driver_user_info')
export const mounted_bill_breach = command('mounted_bill_breach')
export const open_bai_wang_apply = command('open_bai_wang_apply')
export const page_dlvy_bill_list = command('page_dlvy_bill_list')
export const page_dlvy_demand_apply_list = command('page_dlvy_demand_apply_list')
export const page_dlvy_invoice_list = command('page_dlvy_invoice_list')
export const page_dlvy_quote_list = command('page_dlvy_quote_list')
/**
 * Also exported by `registry.ts`, there as a question with a filter and a typed page of vehicles;
 * code that needs those types imports it from there.
 */
export const page_dlvy_vehicle_info = command('page_dlvy_vehicle_info')
export const personal_certify = command('personal_certify')
export const personal_detail = command('personal_detail')
export const publish_dlvy_demand_apply = command('publish_dlvy_demand_apply')
/**
 * The literal type 1 makes the compiler refuse any other site, as it does for `query_sum_order`.
 */
export const query_ad = command<{ siteId: 1 }, Banner[] | null>('query_ad')
export const query_bill_invoice_detail = command('query_bill_invoice_detail')
export const query_bill_pay_info_detail = command('query_bill_pay_info_detail')
export const query_bill_receipt_detail = command('query_bill_receipt_detail')
export const query_bill_settle_detail = command('query_bill_settle_detail')
export const query_bill_settle_update_detail = command('query_bill_settle_update_detail')
export const query_bill_sys_attach_detail = command('query_bill_sys_attach_detail')
export const query_bill_vehicle_detail = command('query_bill_vehicle_detail')
export const query_bill_watch_info = command('query_bill_watch_info')
export const query_dlvy_bill_detail = command('query_dlvy_bill_detail')
export const query_dlvy_demand_detail = command('query_dlvy_demand_detail')
export const query_dlvy_quote_detail = command('query_dlvy_quote_detail')
export const query_dlvy_settle_detail = command('query_dlvy_settle_detail')
export const query_goods_list = command('query_goods_list')
export const query_quote_invoice_detail = command('query_quote_invoice_detail')
export const query_quote_pay_info_detail = command('query_quote_pay_info_detail')
export const query_quote_receipt_detail = command('query_quote_receipt_detail')
export const query_quote_settle_detail = command('query_quote_settle_detail')
export const query_quote_settle_update_detail = command('query_quote_settle_update_detail')
export const query_quote_sys_attach_detail = command('query_quote_sys_attach_detail')
export const query_quote_vehicle_detail = command('query_quote_vehicle_detail')
export const query_quote_watch_info = command('query_quote_watch_info')
export const query_shop_recommend = command<void, ShopRecord[] | null>('query_shop_recommend')
export const query_sum_order = command<{ siteId: 1 }, PlatformFigures | null>('query_sum_order')
/** Marks a message read, or every one with -1, and gives the number of those that stay unread. */
export const read = command<{ msgId: number }, number | null>('read')
export const remove_bill_files = command('remove_bill_files')
export const remove_quote_files = command('remove_quote_files')
/**
 * A text id keeps all its digits, while a number above 2^53 may not: 9007199254740993 becomes
 * 9007199254740992. An id that came as text should therefore stay text.
 */
export const resource_detail = command<{ id: DecimalValue }, ResourceRecord | null>('resource_detail')
/**
 * Not a `RecordPage`: the rows are under `data` instead of `list`, and `data` may be null.
 */
export const resource_mall_list = command<MallSearch, { data: ResourceRecord[] | null; isLastPage?: boolean }>('resource_mall_list')
/**
 * Gives the same type as `shopping_cart_submit`, so one path can lead on to payment from a direct
 * deal and from the cart. Null has to be handled before any sum is read.
 */
export const resource_submit = command<ResourceDeal, PaymentPageInfo | null>('resource_submit')
export const revoke_bill_breach = command('revoke_bill_breach')
export const revoke_dlvy_demand_apply = command('revoke_dlvy_demand_apply')
export const revoke_dlvy_quote = command('revoke_dlvy_quote')
export const revoke_dlvy_quote_car = command('revoke_dlvy_quote_car')
export const revoke_dlvy_receipt_info = command('revoke_dlvy_receipt_info')
export const save_dlvy_invoice = command('save_dlvy_invoice')
export const save_dlvy_quote = command('save_dlvy_quote')
export const save_dlvy_quote_car = command('save_dlvy_quote_car')
export const save_dlvy_quote_update = command('save_dlvy_quote_update')
export const save_dlvy_receipt_info = command('save_dlvy_receipt_info')
export const settle_dlvy_bill_revoke = command('settle_dlvy_bill_revoke')
export const settle_dlvy_bill_update_revoke = command('settle_dlvy_bill_update_revoke')
/**
 * Asks with `currentPage` and `numPerPage`, though the answer is the same `RecordPage` that other
 * lists give for `pageNo` and `pageSize`.
 */
export const shop_info_page = command<{ companyName: string; currentPage: number; numPerPage: number }, RecordPage<ShopRecord>>(
  'shop_info_page',
)
/**
 * Takes one resource per call, and its id may be a text.
 */
export const shopping_cart_add = command<{ id: DecimalValue }>('shopping_cart_add')
/**
 * Takes a bare array of numbers, so removing a single row still means `[12]`, and ids held as
 * texts must be converted first.
 */
export const shopping_cart_delete = command<number[]>('shopping_cart_delete')
export const shopping_cart_list = command<void, CartGroup[] | null>('shopping_cart_list')
export const shopping_cart_num = command<void, number>('shopping_cart_num')
/**
 * All orders go in one array and get one answer between them, so there is no separate result for
 * each order.
 */
export const shopping_cart_submit = command<CartOrder[], PaymentPageInfo | null>('shopping_cart_submit')
/**
 * Sends no ids: which entries are removed is not the caller's choice, so a cart on display has to
 * be loaded again afterwards.
 */
export const shopping_cart_vitiation_remove = command<void>('shopping_cart_vitiation_remove')
export const tree_qor_user_web_menu_app = command<string[], AppMenuModel[]>('tree_qor_user_web_menu_app')
export const upload_bill_attachmentids = command('upload_bill_attachmentids')
export const upload_dlvy_contract_attachment = command('upload_dlvy_contract_attachment')
export const upload_quote_attachmentids = command('upload_quote_attachmentids')
/**
 * `Partial` means that any field may be absent, even those that `UserInfo` itself requires.
 */
export const user_detail = command<{ mobile: string }, Partial<UserInfo>>('user_detail')
export const user_refresh_login = command('user_refresh_login')
/**
 * Takes a URL and no file, so the picture has to be stored before this is called.
 */
export const user_save_head = command<{ portraitUrl: string }>('user_save_head')
