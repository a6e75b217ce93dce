// What the personal tab offers to whom.
import type { AppMenuModel } from '../src/commands/accountRecords'
import { CERTIFIED, MEMBER } from '../src/util/statuses'
import { companies, type Member } from './accounts'
import { findMember } from './members'

const buyer = ['我的订单', '我的购物车', '我的求购', '我的提货申请', '我的签收', '我的结算单', '我的发票', '我的竞价', '我的竞买']
const seller = ['我的订单', '我的资源', '我的发货', '我的提货', '我的结算', '我的发票', '我的竞卖', '我的竞价']
const shipper = ['我的报价单', '我的运单', '在途监控', '运单发票']
const carrier = ['我的报价单', '在途监控', '物流发票列表']
const manager = ['我的仓库', '我的车辆', '我的司机', '我的客户', '审核列表', '账户信息', '我的电子签章']
const everyone = ['我的消息', '个人认证', '企业认证', '认证审核查询']

export const centres = ['buyerCenter', 'sellerCenter', 'logisticsCenter', 'shopCenter', 'baseManageCenter'] as const
export type Centre = (typeof centres)[number]
type Menus = Partial<Record<Centre, string[]>>

const usual: Menus = {
  buyerCenter: ['我的订单', '我的购物车', '我的提货申请', '我的签收'],
  logisticsCenter: ['我的运单', '运单发票'],
  baseManageCenter: ['我的仓库', '我的车辆', '我的电子签章', '我的消息', '个人认证'],
}

/** What managers have given their people otherwise, by user. */
const given = new Map<number, Menus>([
  [
    12,
    {
      sellerCenter: ['我的订单', '我的资源', '我的发货', '我的提货'],
      baseManageCenter: ['我的仓库', '我的司机', '我的电子签章', '我的消息', '个人认证'],
    },
  ],
])

/** Who has registered as a company's employee becomes one of its people. */
function takeIn(employee: Member): void {
  const company = companies.find(({ name }) => name === employee.companyName)
  if (employee.companyId !== null || !company) return
  const { id, shopId, taxRate } = company
  Object.assign(employee, { companyId: id, customerId: id, shopId, taxRate, proveType: CERTIFIED.asCompany, proveTypeStr: '企业认证', businessPermission: '企业认证' })
}

/** A manager does this in his company's back office: each centre is named with the menus that it keeps. */
export function giveMenus(asked: URLSearchParams): Menus {
  const employee = findMember(asked.get('mobile') ?? '')
  if (employee?.registerProveType !== MEMBER.employee) return {}
  const named = centres.filter((centre) => asked.has(centre))
  if (named.length) {
    takeIn(employee)
    given.set(employee.userId, Object.fromEntries(named.map((centre) => [centre, asked.get(centre)!.split(',')])))
  }
  return menusOf(employee)
}

/** What a company's manager has hangs on the company; an employee has what the manager left him. */
function menusOf({ userId, registerProveType, proveType, companyId }: Member): Menus {
  if (registerProveType === MEMBER.driver) return {}
  if (proveType === CERTIFIED.no || (registerProveType === MEMBER.employee && companyId === null)) return { baseManageCenter: everyone }
  if (registerProveType === MEMBER.employee) return given.get(userId) ?? usual
  if (proveType === CERTIFIED.asPerson) {
    return { buyerCenter: buyer, sellerCenter: seller, shopCenter: ['店铺管理-交易商'], baseManageCenter: ['我的仓库', '账户信息', '我的电子签章', ...everyone] }
  }
  const isCarrier = companies.find(({ id }) => id === companyId)?.roleType === '物流供应商'
  const trade = { buyerCenter: buyer, sellerCenter: seller, baseManageCenter: [...manager, ...everyone] }
  return isCarrier ? { ...trade, logisticsCenter: carrier, shopCenter: ['店铺管理-物流商'] } : { ...trade, logisticsCenter: shipper, shopCenter: ['店铺管理-交易商'] }
}

/** Whether he has one of these. */
export function hasMenu(member: Member, wanted: readonly string[], within: readonly Centre[] = centres): boolean {
  const menus = menusOf(member)
  return within.some((centre) => menus[centre]?.some((menu) => wanted.includes(menu)))
}

/** The menu entries that the member has in the given centres of the personal tab. */
export function menuTree(models: string[], user: Member): AppMenuModel[] {
  const menus = menusOf(user)
  return models.flatMap((model): AppMenuModel[] => {
    const titles = menus[model.replace('_app', '') as keyof Menus]
    return titles ? [{ model, childrenList: titles.map((name) => ({ name })) }] : []
  })
}
