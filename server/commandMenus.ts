// Which commands belong to which menus. What several menus' pages share belongs to any of them.
import type { CommandName } from '../src/commands/catalogue'
import type { Centre } from './menus'

/**
 * Any one of the menus is enough, but a centre, where given, holds for all of them at once. A
 * command that belongs to one menu in the buyer's centre and to another in the seller's therefore
 * does not fit into a single tie. Without a centre, the side makes no difference. The list is
 * readonly because many ties share the same array.
 */
export interface Tie {
  /** By name: some stand in two centres, the buyer's and the seller's. */
  menus: readonly string[]
  /** Where the command is one side's alone. */
  centre?: Centre
}

/**
 * Spread into trade, crews and the row for deliveries, so a name added here opens the order's
 * details, the choice of vehicles and drivers, and the handling of deliveries, all at once. Menu
 * names are plain strings, and the compiler does not notice a misspelt one.
 */
const pickUps = ['我的提货申请', '我的提货']
/**
 * Besides being part of trade and crews, these two stand alone in the row for transports:
 * page_transport_admin and its neighbours are not reached from 我的订单, although the order's details
 * are reached from both.
 */
const receipts = ['我的签收', '我的发货']
/**
 * Part of trade but not of crews: from a settlement one gets to the order and its deliveries, but
 * not to adding a vehicle or a driver.
 */
const settlements = ['我的结算单', '我的结算']
/**
 * Part of trade as well, so whoever holds an auction can follow it to the order. The row for
 * auctions gives both menus the commands for either kind of session, with and without _buyer; only
 * listing and saving are kept apart, 我的竞卖 having page_auction_session and 我的竞买
 * page_auction_session_buyer.
 */
export const sessionMenus = ['我的竞卖', '我的竞买']
/**
 * Not part of trade: a shop's menu alone opens the shop's own commands and none of the order's
 * details.
 */
export const shopMenus = ['店铺管理-交易商', '店铺管理-物流商']
/** Their pages lead to the order. */
export const trade = ['我的订单', ...pickUps, ...receipts, ...settlements, '我的发票', ...sessionMenus]
/** Whoever enters a delivery, or a truck for one, chooses its vehicle and driver, and may add them. */
const crews = ['我的订单', ...pickUps, ...receipts, '我的报价单']
/**
 * The menus for the query_bill_ commands. 在途监控 stands here and in carrying, so it reaches the
 * details of both sides, while 我的运单 does not reach the query_quote_ ones.
 */
const shipping = ['我的运单', '在途监控']
/**
 * The counterpart of shipping, for the query_quote_ commands. 我的报价单 in turn does not reach the
 * query_bill_ ones; what both need, such as query_dlvy_quote_detail, has a row that names all
 * three menus.
 */
const carrying = ['我的报价单', '在途监控']

/**
 * Each row ties all its commands to all its menus. A command should stand in one row only: tieOf
 * keeps a single tie per command, so a second row would replace the first instead of adding its
 * menus. That is why a command shared more widely gets a row with the longer list, as
 * query_invoice does with trade and the freight menus. For page_dlvy_vehicle_info the list comes
 * to eight names: 我的车辆, 在途监控 and the six of crews. Commands are checked against CommandName, menu
 * names are not.
 */
const ties: [menus: readonly string[], commands: CommandName[], centre?: Centre][] = [
  // Orders
  [
    trade,
    [
      'query_order_detail',
      'query_order_detail_upload_confirm',
      'query_delivery_detail',
      'query_receive_apply_detail',
      'query_settlement_detail',
      'query_invoice_detail',
      'query_vehicle_info',
      'order_change',
      'query_sys_attach_detail',
      'query_delivery_detail_admin',
      'query_transport_detail_admin',
      'query_settle_detail',
      'order_upload_files',
      'remove_order_files',
      'logic_remove_order_files',
    ],
  ],
  [
    ['我的订单'],
    [
      'page_order',
      'confirm_order',
      'refuse_order',
      'close_order',
      'close_wait_sign_order',
      'order_finish_delivery',
      'upload_order_contract_attachment',
      'upload_order_contract_revoke',
      'upload_order_contract_confirm',
      'upload_order_quality_check_attachment',
      'mounted_order_breach',
      'revoke_order_breach',
      'query_order_deliver_apply',
      'save_delivery',
      'save_delivery_seller',
      'query_wait_settle',
      'query_wait_settle_merge',
      'settlement_order',
      'query_settle_confirm',
      'settlement_order_confirm',
      'update_settlement_confirm',
      'settle_order',
      'save_invoice',
      'query_edit_settle_order',
      'edit_invoice',
      'check_invoice',
      'confirm_invoice',
      'refuse_invoice',
      'get_retainage_pay_info',
      'cost_retainage_amount_bank',
      'get_retainage_pay_cost_info',
      'get_pay_confirm_amount_info',
      'get_pay_confirm_fee_info',
      'get_order_refund_pay_info',
      'refund_order_amount_bank',
      'save_order_refund',
      'order_pay',
      'save_order_receive',
      'save_order_receive_check',
      'cancel_wk_payment',
    ],
  ],
  [['我的订单'], ['save_contract'], 'buyerCenter'],
  [['我的订单'], ['save_sale_contract'], 'sellerCenter'],
  [
    // Whoever has applied for a delivery finds it in the list.
    ['我的订单', ...pickUps],
    [
      'page_deliver_admin',
      'cancel_delivery',
      'cancel_delivery_seller',
      'delivery_send_goods_detail',
      'update_delivery_send_goods_detail',
      'delivery_send_goods_submit',
      'update_delivery_send_goods_submit',
      'query_deliver_sign_apply',
      'save_transport',
    ],
  ],
  [receipts, ['page_transport_admin', 'update_transport', 'cancel_transport', 'page_vehicle_info']],
  [settlements, ['page_settle', 'query_settle_detail_update', 'update_settlement', 'cancel_settlement']],
  [['我的发票'], ['page_invoice']],
  [
    ['我的订单', '我的运单'],
    ['cost_retainage_pay_amount_bank', 'pay_amount_bank_confirm', 'performance_part_pay_confirm'],
  ],
  [
    [...trade, '我的运单', '我的报价单', '在途监控'],
    ['query_sys_record_log_detail', 'save_complainant_records'],
  ],
  [[...trade, '我的运单', '我的报价单', '在途监控', '运单发票', '物流发票列表'], ['query_invoice']],

  // Listings and demands
  [
    ['我的资源', '我的求购'],
    ['resource_list', 'resource_save', 'resource_update', 'get_resource_faith_amount', 'resource_up', 'resource_down', 'resource_delete'],
  ],
  [['我的资源', '我的求购', '运单发票'], ['cost_goods_faith_bank_account']],

  // Auctions, by who holds them
  [['我的竞卖'], ['page_auction_session', 'save_auction_session']],
  [['我的竞买'], ['page_auction_session_buyer', 'save_auction_session_buyer']],
  [
    sessionMenus,
    [
      'query_auction_session',
      'query_auction_session_buyer',
      'query_auction_session_sign_up_audit_detail',
      'query_auction_session_attach',
      'adjudicate_auction_session_buyer',
      'auction_session_sign_up_confirm',
      'auction_session_company_audit',
      'update_auction_session',
      'update_auction_session_buyer',
      'auction_resubmit',
      'auction_resubmit_buyer',
      'publish_auction_session',
      'publish_auction_session_buyer',
      'delete_auction_session',
      'delete_auction_session_buyer',
      'auction_session_publish_revoke',
      'auction_session_publish_revoke_buyer',
      'end_auction_session',
      'end_auction_session_buyer',
      'auction_session_update_revoke',
      'auction_session_end_revoke',
      'auction_session_end_revoke_buyer',
      'auction_session_sign_check',
      'cost_auction_publish_deposit_bank',
    ],
  ],
  // and by who bids: buyers for what is sold, sellers for what is wanted
  [['我的竞价'], ['page_auction_compete_sign_up', 'page_auction_compete_bid_price'], 'buyerCenter'],
  [['我的竞价'], ['page_auction_compete_sign_up_buyer', 'page_auction_compete_bid_price_buyer'], 'sellerCenter'],
  [['我的竞价'], ['page_auction_compete_sign_up_star']],

  // Freight. The shipper's loads stand beside his invoices.
  [
    ['运单发票'],
    ['page_dlvy_demand_apply_list', 'save_dlvy_demand_apply', 'modify_dlvy_demand_apply', 'publish_dlvy_demand_apply', 'revoke_dlvy_demand_apply', 'confirm_dlvy_quote'],
  ],
  [['运单发票', '物流发票列表'], ['page_dlvy_invoice_list']],
  [
    ['我的运单'],
    [
      'page_dlvy_bill_list',
      'list_my_carrier',
      'create_bill_check',
      'create_bill',
      'revoke_bill',
      'confirm_dlvy_quote_car',
      'confirm_dlvy_quote_update',
      'confirm_dlvy_receipt_info',
      'dlvy_reject_receipt',
      'dlvy_finish',
      'dlvy_revoke_finish',
      'query_dlvy_settle_confirm',
      'confirm_dlvy_settle',
      'query_settle_update_confirm_info',
      'settle_dlvy_bill_update_confirm',
      'get_retainage_pay_cost_info_bill',
      'get_pay_confirm_amount_bill_info',
      'get_pay_confirm_fee_bill_info',
    ],
  ],
  [['我的运单', '我的订单'], ['page_dlvy_quote_vehicle_list']],
  [
    ['我的报价单'],
    [
      'page_dlvy_quote_list',
      'save_dlvy_quote',
      'revoke_dlvy_quote',
      'confirm_bill',
      'save_dlvy_quote_car',
      'revoke_dlvy_quote_car',
      'delete_dlvy_quote_car',
      'save_dlvy_receipt_info',
      'revoke_dlvy_receipt_info',
      'query_dlvy_settle_detail',
      'settle_dlvy_bill',
      'settle_dlvy_bill_update',
      'settle_dlvy_bill_revoke',
      'settle_dlvy_bill_update_revoke',
      'save_dlvy_invoice',
      'edit_dlvy_invoice',
    ],
  ],
  [
    ['我的运单', '我的报价单'],
    ['upload_dlvy_contract_attachment', 'close_dlvy_quote', 'mounted_bill_breach', 'revoke_bill_breach'],
  ],
  [['我的运单', '我的报价单', '在途监控'], ['query_dlvy_quote_detail']],
  [
    shipping,
    [
      'query_dlvy_bill_detail',
      'query_bill_vehicle_detail',
      'query_bill_receipt_detail',
      'query_bill_pay_info_detail',
      'query_bill_settle_detail',
      'query_bill_invoice_detail',
      'query_bill_settle_update_detail',
      'query_bill_sys_attach_detail',
      'query_bill_watch_info',
      'upload_bill_attachmentids',
      'remove_bill_files',
    ],
  ],
  [
    carrying,
    [
      'query_quote_vehicle_detail',
      'query_quote_receipt_detail',
      'query_quote_pay_info_detail',
      'query_quote_settle_detail',
      'query_quote_invoice_detail',
      'query_quote_settle_update_detail',
      'query_quote_sys_attach_detail',
      'query_quote_watch_info',
      'upload_quote_attachmentids',
      'remove_quote_files',
    ],
  ],
  [['在途监控'], ['open_sui_tan_audit_apply', 'page_vehicle_sub_info', 'vehicle_sub_apply', 'page_vehicle_order_info']],
  [
    ['在途监控', '我的运单', '我的报价单'],
    ['sui_tan_query_bill_vehicle_detail', 'sui_tan_watch_apply', 'cost_sui_tan_fee'],
  ],

  // Shops
  [
    shopMenus,
    ['shop_info_perfect', 'shop_info_my_follow', 'unfreeze_shop_faith_account_apply', 'cost_shop_faith_bank_account', 'receipt_price_submit', 'transportation_price_submit'],
  ],

  // What a company keeps
  [['我的仓库'], ['page_warehouse_address', 'save_warehouse_address', 'update_warehouse_address', 'deleteWarehouseAddress']],
  [['我的车辆', '在途监控', ...crews], ['page_dlvy_vehicle_info']],
  [['我的车辆', ...crews], ['save_dlvy_vehicle_info']],
  [['我的车辆'], ['modify_dlvy_vehicle_info', 'delete_dlvy_vehicle_info_batch']],
  [
    ['我的司机', ...crews],
    ['page_dlvy_driver_info', 'driver_user_check', 'save_dlvy_driver_info'],
  ],
  [['我的司机'], ['delete_dlvy_driver_info_batch']],
  [['我的客户'], ['page_simple_proxy_user', 'add_simple_proxy_user', 'delete_simple_proxy_user', 'company_list']],
  [['审核列表'], ['page_shop_flow', 'audit_operation']],
  [['我的消息'], ['list_message']],
  [['认证审核查询'], ['approval_list']],
  [['企业认证'], ['company_detail', 'certify_detail_no_auth', 'certify_check', 'company_certify', 'cancellation_company', 'apply_company_erp', 'open_bai_wang_apply']],
  [
    ['账户信息', '企业认证'],
    ['company_bank_detail', 'check_company_certify_status', 'company_certify_bank_open', 'company_certify_bank_modify'],
  ],
  [
    ['账户信息'],
    [
      'get_bank_account_info',
      'red_packet_account_detail',
      'page_user_bank_flow',
      'page_red_packet_used',
      'page_red_packet_used_sum',
      'get_master_bank_account_info',
      'get_bank_card',
      'personal_bind_bank_card',
      'personal_un_bind_bank_card',
      'draw_cash_bank',
      'same_name_account_funds_transfer',
      'cash_sweep',
      'income_bank_open',
      'certify_cancel',
      'cancellation_company_lf',
    ],
  ],
  [
    // Who sends a contract out follows it there, and takes it back.
    ['我的电子签章'],
    [
      'e_sign_check',
      'e_sign_info_use_info',
      'e_sign_info_signer_contract',
      'e_sign_info_orders_Remaining',
      'e_sign_info_start_sign',
      'auth_base_info',
      'auth_info',
      'auth_sign_user_pic_url',
      'auth_sign_company_pic_url',
      'person_company_certify_check',
      'auth_user_url',
      'auth_org_url',
      'sign_info_list',
      'e_sign_info_get_sign_contract',
      'e_sign_info_preview_url',
      'e_sign_info_down_load_url',
      'e_sign_info_delay',
      'e_sign_info_revoke',
      'e_sign_info_urge',
      'e_sign_info_sign_url',
    ],
  ],
]

/** What needs no menu: the tabs and what they lead to, one's own person and settings, the driver's work, and plain lists. */
const open: CommandName[] = [
  // The session and the person
  'update_logout_status',
  'user_detail',
  'user_refresh_login',
  'get_user_info_prove_type',
  'tree_qor_user_web_menu_app',
  'user_save_head',
  'user_check_account',
  'telecom3_factors',
  'user_update_mobile',
  'person_cancel',
  'personal_detail',
  'personal_bank_detail',
  'personal_certify',
  'personal_certify_pre',
  'personal_certify_lf',
  'company_detail_no_auth',
  'company_expire_message',
  'query_sum_num_Info',
  'count_un_read',
  'read',
  'jump_check',

  // Home, the market and the shops of others
  'channel_list_web',
  'article_list_web',
  'get_ip_area',
  'query_ad',
  'query_sum_order',
  'hot_resource_list',
  'resource_mall_list',
  'resource_detail',
  'resource_submit',
  'check_immediate_supply',
  'check_reverse_invoice',
  'shopping_cart_add',
  'shopping_cart_num',
  'shopping_cart_list',
  'shopping_cart_delete',
  'shopping_cart_vitiation_remove',
  'shopping_cart_submit',
  'shop_info_page',
  'query_shop_recommend',
  'shop_info_detail',
  'shop_info_follow',
  'shop_info_cancel_follow',
  'query_receipt_price',
  'query_transportation_price',
  'check_appointment_supply',
  'list_simple_proxy_user',
  'save_delivery_contract',
  'font_dlvy_bill_line_page',
  'font_dlvy_bill_page',
  'query_dlvy_demand_detail',

  // The auction hall
  'front_auction_index',
  'page_auction_session_hall',
  'add_auction_looker',
  'query_auction_detail',
  'auction_session_star',
  'auction_session_un_star',
  'auction_session_star_query',
  'auction_notice_query',
  'check_auction_session_sign_up',
  'auction_session_sign_up',
  'auction_session_sign_up_buyer',
  'cost_auction_sign_up_deposit_bank',
  'query_auction_session_bid_price',
  'check_auction_session_bid_price',
  'auction_session_bid_price',
  'query_acution_end_win_msg',

  // Paying and signing what was begun there
  'get_account_amount_bank',
  'get_mobile_verification_code_lf',
  'get_payment_flow_result',
  'cost_performance_amount_bank',
  'preview_detail_4mobile',
  'preview_detail',
  'templateManage_queryMemberModelList',
  'start_sign_button_permission',

  // Drivers
  'page_mission',
  'mission_detail',
  'start_mission',
  'finish_mission',
  'modify_mission',
  'driver_user_info',
  'modify_driver_user_info',
  'my_company',

  // Lists to choose from
  'query_breed_list',
  'query_goods_list',
  'query_warehouse_address',
  'company_list_dropdown',
  'user_page',
  'get_bank_name_by_card_no_lf',
  'query_lf_job_type',
  'query_lf_industry_type',
  'query_lf_industry_code',
  'query_lf_investment_type',
  'get_bw_city',
  'get_bw_jd',
]

/**
 * Turns the rows round, from menus with commands to one entry per command, once at loading. Later
 * entries win, and the ties come after the open commands, so a command listed in both would be
 * bound to its menus rather than open. For example, user_detail gives null, page_order gives 我的订单
 * with no centre, and save_contract gives 我的订单 with buyerCenter.
 */
const tieOf = new Map<string, Tie | null>([
  ...open.map((command) => [command, null] as const),
  ...ties.flatMap(([menus, commands, centre]) => commands.map((command) => [command, { menus, centre }] as const)),
])

/** Null for what is open to all; undefined for a command that nobody has thought about yet. */
export const menusFor = (command: string): Tie | null | undefined => tieOf.get(command)
