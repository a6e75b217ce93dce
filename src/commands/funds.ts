/*
 * Reads the accounts that a member keeps at the bank, their cards and their movements, and moves
 * money out of or between them. Balances are read in yuan, but the amounts sent to move money are
 * in fen, so callers have to convert: 12.34 yuan goes out as 1234. Sweeping, withdrawing, and
 * binding or unbinding a card each need a `verifyCode` and its `smsid`.
 */
import { command, question } from './client'
import type {
  AccountFlow,
  AccountFlowSearch,
  BankCardInfo,
  CardBinding,
  CashSweep,
  FundsAccountAmount,
  FundsAccountInfo,
  MasterAccountInfo,
  RedPacketAccount,
  RedPacketFlow,
  RedPacketSearch,
  RedPacketTotals,
  Withdrawal,
} from './fundsRecords'
import type { BankInstruction } from './paymentRecords'
import type { RecordPage } from './records'

export const cash_sweep = command<CashSweep, null>('cash_sweep')
/** Gives the id of the instruction itself. */
export const draw_cash_bank = command<Withdrawal, number>('draw_cash_bank')
export const get_account_amount_bank = question<{ platType: 1 }, FundsAccountAmount | null>('get_account_amount_bank')
export const get_bank_account_info = question<{ platType: 1 }, FundsAccountInfo | null>('get_bank_account_info')
export const get_bank_card = question<{ mobile: string; checkCode: string; type: -1 }, BankCardInfo | null>('get_bank_card')
export const get_bank_name_by_card_no_lf = question<{ bankCardNo: string }, { bankName: string; bank: string } | null>(
  'get_bank_name_by_card_no_lf',
)
export const get_master_bank_account_info = question<void, MasterAccountInfo | null>('get_master_bank_account_info')
export const page_red_packet_used = question<RedPacketSearch, RecordPage<RedPacketFlow> | null>('page_red_packet_used')
/**
 * Takes the same search as `page_red_packet_used`, so passing the same filters to both keeps the
 * totals in line with the rows.
 */
export const page_red_packet_used_sum = question<RedPacketSearch, RedPacketTotals | null>('page_red_packet_used_sum')
export const page_user_bank_flow = question<AccountFlowSearch, RecordPage<AccountFlow> | null>('page_user_bank_flow')
export const personal_bind_bank_card = command<CardBinding>('personal_bind_bank_card')
export const personal_un_bind_bank_card = command<{ verifyCode: string; reserveMobile: string; smsid: string }>(
  'personal_un_bind_bank_card',
)
/**
 * An answer that is not null does not prove that there is an account: `accountId` may still be 0
 * or absent.
 */
export const red_packet_account_detail = question<object, RedPacketAccount | null>('red_packet_account_detail')
/** Fen, from the trading account to the income account. */
export const same_name_account_funds_transfer = command<{ amt: number }, BankInstruction>('same_name_account_funds_transfer')
