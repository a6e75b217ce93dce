import { command } from './client'
import type { FundsAccountAmount } from './fundsRecords'

export const cash_sweep = command('cash_sweep')
export const draw_cash_bank = command('draw_cash_bank')
export const get_account_amount_bank = command<{ platType: 1 }, FundsAccountAmount | null>('get_account_amount_bank')
export const get_bank_account_info = command('get_bank_account_info')
export const get_bank_card = command('get_bank_card')
export const get_bank_name_by_card_no_lf = command('get_bank_name_by_card_no_lf')
export const get_master_bank_account_info = command('get_master_bank_account_info')
export const page_red_packet_used = command('page_red_packet_used')
export const page_red_packet_used_sum = command('page_red_packet_used_sum')
export const page_user_bank_flow = command('page_user_bank_flow')
export const personal_bind_bank_card = command('personal_bind_bank_card')
export const personal_un_bind_bank_card = command('personal_un_bind_bank_card')
export const red_packet_account_detail = command('red_packet_account_detail')
export const same_name_account_funds_transfer = command('same_name_account_funds_transfer')
