/*
 * Puts together a member's own page in the app: the menus he sees, the counters of his orders and
 * the state of his company's certification. The menus follow from registerProveType, proveType and
 * the role of the company. The counters add the orders held in memory to fixed numbers of earlier
 * years. Nothing here changes any state.
 */
import type { AppMenuModel } from '../../src/commands/accountRecords'
import type { OrderCounters } from '../../src/commands/orderRecords'
import { companies, type Member } from '../accounts'
import { Answer, type Handlers } from '../handler'
import { orders } from '../trade'
import { getTabList } from '../../src/util/orderTables'

const buyer = ['我的订单', '我的购物车', '我的求购', '我的提货申请', '我的签收', '我的结算单', '我的发票', '我的竞价', '我的竞买']
const seller = ['我的订单', '我的资源', '我的发货', '我的提货', '我的结算', '我的发票', '我的竞卖', '我的竞价']
const shipper = ['我的报价单', '我的运单', '在途监控', '运单发票']
const carrier = ['我的报价单', '在途监控', '物流发票列表']
const manager = ['我的仓库', '我的车辆', '我的司机', '我的客户', '审核列表', '账户信息', '我的电子签章']
const everyone = ['我的消息', '个人认证', '企业认证', '认证审核查询']

type Menus = Partial<Record<'buyerCenter' | 'sellerCenter' | 'logisticsCenter' | 'shopCenter' | 'baseManageCenter', string[]>>

/** What a company's manager has hangs on the company; an employee has what the manager left him. */
function menusOf({ registerProveType, proveType, companyId }: Member): Menus {
  // The order of these checks decides: a proveType of 0 leaves only the common entries, even for a
  // registerProveType of 3, which is looked at afterwards.
  if (registerProveType === 4) return {}
  if (proveType === 0) return { baseManageCenter: everyone }
  if (registerProveType === 3) {
    return {
      buyerCenter: ['我的订单', '我的购物车', '我的提货申请', '我的签收'],
      logisticsCenter: ['我的运单', '运单发票'],
      baseManageCenter: ['我的仓库', '我的车辆', '我的消息', '个人认证'],
    }
  }
  if (proveType === 1) {
    return { buyerCenter: buyer, sellerCenter: seller, baseManageCenter: ['账户信息', '我的电子签章', ...everyone] }
  }
  // A company that isn't found counts as a trader, not as a carrier.
  const isCarrier = companies.find(({ id }) => id === companyId)?.roleType === '物流供应商'
  const baseManageCenter = [...manager, ...everyone]
  return isCarrier
    ? { logisticsCenter: carrier, shopCenter: ['店铺管理-物流商'], baseManageCenter }
    : { buyerCenter: buyer, sellerCenter: seller, logisticsCenter: shipper, shopCenter: ['店铺管理-交易商'], baseManageCenter }
}

/** By company, as buyer and as seller: how many deals of earlier years stand in each tab of the order list. */
const earlierDeals: Record<number, [number[], number[]]> = {
  101: [[3, 1, 12, 2, 5, 126, 4], [1, 0, 2, 0, 1, 18, 0]],
  102: [[0, 1, 0, 0, 0, 9, 1], [6, 2, 15, 3, 8, 214, 7]],
  103: [[0, 0, 1, 0, 0, 3, 0], [2, 1, 4, 1, 0, 37, 2]],
}

function countOrders({ userId, companyId }: Member, side: 0 | 1): OrderCounters {
  // With a company, the orders of all its members count; without one, only those under the user's
  // own id.
  const mine = orders.filter((order) => {
    const company = side === 0 ? order.buyerCompanyId : order.sellerCompanyId
    return companyId ? company === companyId : userId === (side === 0 ? order.buyerUserId : order.sellerUserId)
  })
  // The first tab is left out because the total is summed up from the others below.
  const counts = getTabList(side)
    .slice(1)
    .map(({ value }, tab) => {
      // The position in the row is the tab's position after the slice. Company 101 as buyer starts
      // its third tab at 12, so two matching orders make 14. Companies without a row start at 0.
      const earlier = earlierDeals[companyId ?? 0]?.[side][tab] ?? 0
      return earlier + mine.filter(({ orderStatus }) => value.includes(orderStatus)).length
    })
  // The names follow the order of the tabs, so a change to getTabList has to be made here too.
  const [waitNum = 0, unsignedNum = 0, exeNum = 0, settleNum = 0, waitInvoice = 0, completeNum = 0, failNum = 0] = counts
  const totalNum = counts.reduce((sum, count) => sum + count)
  // Buyers get a quarter of exeNum, rounded down: 14 gives 3. Sellers get 0.
  const waitDeliveryNum = side === 0 ? Math.floor(exeNum / 4) : 0
  return { totalNum, waitNum, unsignedNum, exeNum, settleNum, waitInvoice, completeNum, failNum, waitDeliveryNum }
}

export const handlers: Handlers = {
  tree_qor_user_web_menu_app(models, user) {
    const menus = menusOf(user)
    return models.flatMap((model): AppMenuModel[] => {
      // The ending is cut off to find the menu, so "buyerCenter_app" reads buyerCenter. Models the
      // member has no menu for are left out of the answer.
      const titles = menus[model.replace('_app', '') as keyof Menus]
      return titles ? [{ model, childrenList: titles.map((name) => ({ name })) }] : []
    })
  },

  query_sum_num_Info: ({ orderUserType }, user) => countOrders(user, orderUserType === 1 ? 1 : 0),

  certify_check(_, { companyId }) {
    // The dealer's application is with the platform's reviewers.
    const underReview = companyId === 103
    return new Answer({ result: !underReview, id: underReview ? null : companyId }, { mess: '' })
  },
}
