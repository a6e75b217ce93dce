/*
 * Gives the same answers to whoever asks: a fixed area, fixed totals and the imported banners.
 */
import { banners } from '../banners'
import type { Handlers } from '../handler'

export const handlers: Handlers = {
  get_ip_area: () => ({ province: '江苏省', city: '苏州市' }),

  query_ad: () => banners,

  query_sum_order: () => ({
    settleWeightStr: '386.5万吨',
    settleAmountStr: '102.4亿元',
    settleOrderCountStr: '8.6万笔',
    userCountStr: '12780家',
  }),
}
