import { command } from './client'

export const getBankList = command<string[], { bankName: string; bankCode: string }[] | null>('get_all_lf_bank_code_list')
export const query_breed_list = command<{ disabled: 1 }, string[] | null>('query_breed_list')
export const query_car_type = command<object, Record<string, string> | null>('query_car_type')
export const query_goods_list = command('query_goods_list')
