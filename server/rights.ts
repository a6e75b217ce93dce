// Who may do what, as far as it hangs on certification and on the menus that a company's manager gives its people.
import type { CommandName } from '../src/commands/catalogue'
import type { Member } from './accounts'
import { Refusal } from './handler'
import { hasMenu, type Centre } from './menus'

/** A company's own people act for it once it is certified. */
const isCompanyUser = ({ registerProveType }: Member): boolean => registerProveType === 2 || registerProveType === 3

/** Trading takes a certified person, and for a company's people the certified company. */
export function demandTrader(member: Member): void {
  if (member.proveType === 0) throw new Refusal('请先完成认证', 403)
  if (isCompanyUser(member)) demandCompany(member)
}

/** What only certified companies do. */
export function demandCompany({ proveType }: Member): void {
  if (proveType === 0) throw new Refusal('请先完成认证', 403)
  if (proveType !== 2) throw new Refusal('请先完成企业认证', 409)
}

/** What the pages of a menu ask for and do, and no other page. */
const ownCommands: [centre: Centre, menu: string, commands: CommandName[]][] = [
  ['baseManageCenter', '审核列表', ['page_shop_flow', 'audit_operation']],
  [
    'baseManageCenter',
    '账户信息',
    [
      'get_bank_account_info',
      'red_packet_account_detail',
      'page_user_bank_flow',
      'page_red_packet_used',
      'page_red_packet_used_sum',
      'get_master_bank_account_info',
      'draw_cash_bank',
      'same_name_account_funds_transfer',
      'cash_sweep',
      'income_bank_open',
    ],
  ],
  ['baseManageCenter', '我的电子签章', ['sign_info_list']],
  ['baseManageCenter', '我的司机', ['save_dlvy_driver_info', 'delete_dlvy_driver_info_batch']],
  ['baseManageCenter', '我的客户', ['page_simple_proxy_user', 'add_simple_proxy_user', 'delete_simple_proxy_user']],
  ['logisticsCenter', '我的运单', ['page_dlvy_bill_list']],
  ['logisticsCenter', '我的报价单', ['page_dlvy_quote_list']],
]

const menuOf = new Map(ownCommands.flatMap(([centre, menu, commands]) => commands.map((command) => [command, [centre, menu]] as const)))

/** Lists that either side of an order has, in its own centre and by its own name. */
const listsOfSides: Partial<Record<CommandName, [buyer: string, seller: string]>> = {
  page_order: ['我的订单', '我的订单'],
  page_settle: ['我的结算单', '我的结算'],
  page_invoice: ['我的发票', '我的发票'],
  page_deliver_admin: ['我的提货申请', '我的提货'],
  page_transport_admin: ['我的签收', '我的发货'],
}

function menuFor(command: CommandName, data: unknown): readonly [Centre, string] | undefined {
  const { orderUserType, userType } = (data ?? {}) as { orderUserType?: number; userType?: number }
  const side = Number(orderUserType ?? userType) === 1 ? 1 : 0
  const list = listsOfSides[command]?.[side]
  return list ? [side ? 'sellerCenter' : 'buyerCenter', list] : menuOf.get(command)
}

export function demandMenu(command: string, data: unknown, member: Member): void {
  const menu = menuFor(command as CommandName, data)
  if (menu && !hasMenu(member, ...menu)) throw new Refusal('没有操作权限', 403)
}
