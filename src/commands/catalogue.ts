// The types of all commands by the name that the server knows them by, for whoever answers them.
import type * as account from './account'
import type * as approval from './approval'
import type * as article from './article'
import type * as auction from './auction'
import type * as certification from './certification'
import type { Command } from './client'
import type * as company from './company'
import type * as delivery from './delivery'
import type * as dictionary from './dictionary'
import type * as driver from './driver'
import type * as esign from './esign'
import type * as freight from './freight'
import type * as freightSettlement from './freightSettlement'
import type * as funds from './funds'
import type * as home from './home'
import type * as invoice from './invoice'
import type * as market from './market'
import type * as message from './message'
import type * as monitoring from './monitoring'
import type * as order from './order'
import type * as payment from './payment'
import type * as registry from './registry'
import type * as settlement from './settlement'
import type * as shop from './shop'
import type * as waybill from './waybill'

/**
 * Joins the exports of the command modules into one type keyed by export name. The imports are
 * types, so nothing is loaded at run time. A new command module has to be added here as well, or
 * its names stay unknown to the types below.
 */
type Functions = typeof account &
  typeof approval &
  typeof article &
  typeof auction &
  typeof certification &
  typeof company &
  typeof delivery &
  typeof dictionary &
  typeof driver &
  typeof esign &
  typeof freight &
  typeof freightSettlement &
  typeof funds &
  typeof home &
  typeof invoice &
  typeof market &
  typeof message &
  typeof monitoring &
  typeof order &
  typeof payment &
  typeof registry &
  typeof settlement &
  typeof shop &
  typeof waybill

/**
 * Server name on the left, export name on the right, for functions whose two names differ.
 */
interface Renamed {
  get_ip_area: 'getIpArea'
  get_all_lf_bank_code_list: 'getBankList'
  templateManage_queryMemberModelList: 'queryMemberModelList'
  preview_detail: 'getPreviewDetail'
}

/**
 * Takes the export names of renamed functions out and puts the server's in: `get_ip_area` is a
 * command name, `getIpArea` is not.
 */
export type CommandName = Exclude<keyof Functions, Renamed[keyof Renamed]> | keyof Renamed

/**
 * `get_ip_area` leads to `getIpArea`, other names to themselves. The intersection with `keyof
 * Functions` is needed because the compiler doesn't narrow `Name` in the second branch.
 */
type FunctionOf<Name extends CommandName> = Functions[Name extends keyof Renamed ? Renamed[Name] : Name & keyof Functions]

/**
 * Without void, optional data keeps its object type, and a command that takes nothing, such as
 * `personal_detail`, gives never.
 */
export type DataOf<Name extends CommandName> = FunctionOf<Name> extends Command<infer Data, infer _> ? Exclude<Data, void> : never

/**
 * Null stays in: for `query_auction_detail` this is `AuctionSession | null`.
 */
export type ReplyOf<Name extends CommandName> = FunctionOf<Name> extends Command<infer _, infer Reply> ? Reply : never
