// The types of all commands by the name that the server knows them by, for whoever answers them.
import type * as article from './article'
import type * as auction from './auction'
import type { Command } from './client'
import type * as esign from './esign'
import type * as fulfilment from './fulfilment'
import type * as funds from './funds'
import type * as login from './login'
import type * as portal from './portal'
import type * as templates from './templates'
import type * as trade from './trade'
import type * as transport from './transport'

type Functions = typeof article &
  typeof auction &
  typeof esign &
  typeof fulfilment &
  typeof funds &
  typeof login &
  typeof portal &
  typeof templates &
  typeof trade &
  typeof transport

interface Renamed {
  get_ip_area: 'getIpArea'
  get_all_lf_bank_code_list: 'getBankList'
  templateManage_queryMemberModelList: 'queryMemberModelList'
  preview_detail: 'getPreviewDetail'
}

export type CommandName = Exclude<keyof Functions, Renamed[keyof Renamed]> | keyof Renamed

type FunctionOf<Name extends CommandName> = Functions[Name extends keyof Renamed ? Renamed[Name] : Name & keyof Functions]

export type DataOf<Name extends CommandName> = FunctionOf<Name> extends Command<infer Data, infer _> ? Exclude<Data, void> : never

export type ReplyOf<Name extends CommandName> = FunctionOf<Name> extends Command<infer _, infer Reply> ? Reply : never
