import { question } from './client'

export const getBankList = question<string[], { bankName: string; bankCode: string }[]>('get_all_lf_bank_code_list')
export const query_breed_list = question<{ disabled: 1 }, string[]>('query_breed_list')
export const query_car_type = question<object, Record<string, string> | null>('query_car_type')
/** What can be auctioned, with the kind that it belongs to. */
export const query_goods_list = question<{ disabled: 1; level: 2 }, { breed: string; grandBreed: string | null }[]>('query_goods_list')
