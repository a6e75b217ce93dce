import { getTabList } from '../../src/util/orderTables'
import type { Handlers } from '../handler'
import { BUYER, ordersOf, SELLER } from '../orders'

/** By company, as buyer and as seller: how many deals of earlier years stand in each tab of the order list. */
const earlierDeals: Record<number, [number[], number[]]> = {
  101: [[3, 1, 12, 2, 5, 126, 4], [1, 0, 2, 0, 1, 18, 0]],
  102: [[0, 1, 0, 0, 0, 9, 1], [6, 2, 15, 3, 8, 214, 7]],
  103: [[0, 0, 1, 0, 0, 3, 0], [2, 1, 4, 1, 0, 37, 2]],
}

export const handlers: Handlers = {
  query_sum_num_Info({ orderUserType }, member) {
    const side = orderUserType === SELLER ? SELLER : BUYER
    const mine = ordersOf(member, side)
    const counts = getTabList(side)
      .slice(1)
      .map(({ value }, tab) => {
        const earlier = earlierDeals[member.companyId ?? 0]?.[side][tab] ?? 0
        return earlier + mine.filter(({ orderStatus }) => value.includes(orderStatus)).length
      })
    const totalNum = counts.reduce((sum, count) => sum + count)
    const [waitNum = 0, unsignedNum = 0, exeNum = 0, settleNum = 0, waitInvoice = 0, completeNum = 0, failNum = 0] = counts
    return { totalNum, waitNum, unsignedNum, exeNum, settleNum, waitInvoice, completeNum, failNum, waitDeliveryNum: 0 }
  },
}
