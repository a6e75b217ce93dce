/*
 * Serves the fixed choices that forms offer: vehicle types, banks, and breeds with their kinds.
 * Vehicle types and banks are registered for guests, breeds and goods in the other set.
 */
import type { GuestHandlers, Handlers } from '../handler'
import { breeds, kindOf } from '../resourceSeeds'

/**
 * Pairs of name and code, given out as objects in this order.
 */
const banks = [
  ['中国工商银行', '102100099996'],
  ['中国农业银行', '103100000026'],
  ['中国银行', '104100000004'],
  ['中国建设银行', '105100000017'],
  ['交通银行', '301290000007'],
  ['招商银行', '308584000013'],
  ['江苏银行', '313301099999'],
] as const

export const guestHandlers: GuestHandlers = {
  query_car_type: () => ({ 1: '6.8米高栏', 2: '9.6米高栏', 3: '13米平板', 4: '13米半挂高栏', 5: '自卸车' }),

  get_all_lf_bank_code_list: () => banks.map(([bankName, bankCode]) => ({ bankName, bankCode })),
}

export const handlers: Handlers = {
  query_breed_list: () => breeds,
  query_goods_list: () => breeds.map((breed) => ({ breed, grandBreed: kindOf(breed) })),
}
