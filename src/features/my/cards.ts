// Which entries the personal tab shows: decided by the user's certification, the company's role and the menu rights.
import {
  buyerMenus,
  buyerOrders,
  demandStates,
  monitorIntroduction,
  monitorMenus,
  quotationMenus,
  quoteStates,
  sellerMenus,
  sellerOrders,
  waybillMenus,
  waybillStates,
  type MyEntry,
  type MenuEntry,
  type State,
} from './entries'
import type { AppMenuModel, UserInfo } from '@/commands/accountRecords'
import type { CompanyInfo } from '@/commands/companyRecords'
import type { OrderCounters, OrderUserType } from '@/commands/orderRecords'
import type { PageTarget } from '@/shell/stack'
import { BUYER, CERTIFIED, MEMBER } from '@/util/statuses'

export const menuModels = ['buyerCenter_app', 'sellerCenter_app', 'logisticsCenter_app', 'shopCenter_app', 'baseManageCenter_app'] as const

type MenuList = AppMenuModel['childrenList'] | null | undefined

export type MenuRights = Partial<Record<(typeof menuModels)[number], MenuList>>

/**
 * No models give no rights at all. If a model came twice, the later one would win; a model whose
 * list is null stays in as null, which `judgeAuth` reads as nothing granted.
 */
export const readRights = (models: AppMenuModel[] | null): MenuRights =>
  Object.fromEntries((models ?? []).map(({ model, childrenList }) => [model, childrenList]))

/**
 * The name must equal the title exactly, so rewording a title in the tables also changes which
 * right it asks for.
 */
export const judgeAuth = (menu: MenuList, title: string): boolean => menu?.some(({ name }) => name === title) ?? false

export interface Account {
  user: Partial<UserInfo>
  company: Partial<CompanyInfo>
  isLogisticsProvider: boolean
  rights: MenuRights
}

/** The buyer's centre, the seller's and the shipper's. The first two are also the sides of an order. */
export type Centre = 0 | 1 | 2

/**
 * Keyed by the side of the order. Only the buyer's and the seller's cards read from it; the
 * shipper's cards show no numbers.
 */
export type SideCounters = Partial<Record<Centre, OrderCounters>>

export interface Card {
  title?: string
  entries: MyEntry[]
  /** Leads to the records in every state. */
  all?: MyEntry
  /** States in which nothing is left to do. */
  ended?: MyEntry[]
}

/** 0 not certified, 1 a certified person, 3 acting for a certified company. */
export const authStatus = ({ proveType = CERTIFIED.no }: Partial<UserInfo>): 0 | 1 | 3 =>
  proveType === CERTIFIED.asCompany ? 3 : proveType

/** His company has not taken him in yet. */
export const isUncertifiedEmployee = (user: Partial<UserInfo>): boolean =>
  user.registerProveType === MEMBER.employee && authStatus(user) < 2

/**
 * Goes by the text of the certification, not by `authStatus`: an employee whose text is anything
 * but 企业认证, or is missing, counts as without a company.
 */
const lacksCompany = (user: Partial<UserInfo>): boolean => user.registerProveType === MEMBER.employee && user.proveTypeStr !== '企业认证'

/**
 * A carrier gets none, because his cards come without a choice of centre. A certified person
 * (status 1) gets the first two, one who acts for a company (status 3) all three.
 */
export function openCentres({ user, isLogisticsProvider }: Account): { title: string; value: Centre }[] {
  const status = authStatus(user)
  if (status === 0 || isLogisticsProvider || isUncertifiedEmployee(user)) return []
  const centres: { title: string; value: Centre }[] = [
    { title: '买家中心', value: 0 },
    { title: '卖家中心', value: 1 },
    { title: '物流中心', value: 2 },
  ]
  return status > 1 ? centres : centres.slice(0, 2)
}

/**
 * Tab 0 lists everything, so the first state opens tab 1, the second tab 2 and so on. A state
 * without a counter, or counters that have not come, leave `count` undefined rather than 0.
 */
function statesCard(title: string, states: readonly State[], listAt: (tabIndex: number) => PageTarget, counters?: OrderCounters): Card {
  const entry = (title: string, icon: string, tabIndex: number, count?: number): MyEntry => ({
    title,
    icon,
    page: listAt(tabIndex),
    count,
  })
  return {
    title,
    entries: states.map(([title, icon, counter], index) => entry(title, icon, index + 1, counter && counters?.[counter])),
    all: entry('全部', '', 0, counters?.totalNum),
  }
}

/**
 * An entry needs its right and a status strictly above its `auth`: status 0 shows nothing, status
 * 1 the entries with 0, status 3 those with 1 as well. `auth` and `counter` are taken off, so that
 * a plain entry with its number remains.
 */
const grantedMenus = (menus: readonly MenuEntry[], granted: MenuList, status: number, counters?: OrderCounters): MyEntry[] =>
  menus
    .filter(({ title, auth }) => judgeAuth(granted, title) && auth < status)
    .map(({ auth: _, counter, ...entry }) => ({ ...entry, count: counter && counters?.[counter] }))

/**
 * The right 我的订单 guards both cards: without it the menus below are left out too, whatever else is
 * granted.
 */
function orderCards({ user, rights }: Account, side: OrderUserType, counters?: OrderCounters): Card[] {
  const granted = side === BUYER ? rights.buyerCenter_app : rights.sellerCenter_app
  if (!judgeAuth(granted, '我的订单')) return []
  const list = (tabIndex: number): PageTarget => ['pages/sellerCenter/orderManage/index', { tabIndex, orderUserType: side }]
  // The card is cut after the tabs are numbered. The first five states keep tabs 1 to 5, and the
  // two ended ones keep 6 and 7.
  const { entries, ...card } = statesCard('我的订单', side === BUYER ? buyerOrders : sellerOrders, list, counters)
  return [
    { ...card, entries: entries.slice(0, 5), ended: entries.slice(5) },
    { entries: grantedMenus(side === BUYER ? buyerMenus : sellerMenus, granted, authStatus(user), counters) },
  ]
}

const quoteCard = () => statesCard('我的报价单', quoteStates, (tabIndex) => ['pages/myLogistics/quotationIndex', { tabIndex }])

/**
 * With 2 in `openSuiTan` the introduction is dropped; any other value, a missing one included,
 * puts it first. The menus are copied, since a card's entries may be changed and the table may
 * not.
 */
const monitorCard = ({ openSuiTan }: Partial<CompanyInfo>): Card => ({
  title: '在途监控',
  entries: openSuiTan === 2 ? [...monitorMenus] : [monitorIntroduction, ...monitorMenus],
})

/** The cards of a carrier, who has no centres to choose from. */
function carrierCards({ company, rights: { logisticsCenter_app: granted } }: Account): Card[] {
  // Here one right decides about a whole card; its entries are not checked one by one.
  const cards: [right: string, card: Card][] = [
    ['我的报价单', quoteCard()],
    ['在途监控', monitorCard(company)],
    ['物流发票列表', { entries: [...quotationMenus] }],
  ]
  return cards.filter(([right]) => judgeAuth(granted, right)).map(([, card]) => card)
}

/**
 * Quotes and waybills share the first block and are swiped through; the others stand below in
 * blocks of their own. The first block may stay empty, which `filled` clears away afterwards.
 */
function shipperCards({ user, company, rights: { logisticsCenter_app: granted } }: Account): Card[][] {
  const slides: Card[] = []
  // Quotes take the role 一般纳税人 besides the right. A company of role 个体工商户 starts with its waybills
  // instead.
  if (company.roleType === '一般纳税人' && judgeAuth(granted, '我的报价单')) slides.push(quoteCard())
  if (judgeAuth(granted, '我的运单'))
    slides.push(statesCard('我的运单', waybillStates, (tabIndex) => ['pages/waybill/index', { tabIndex }]))
  const blocks = [slides]
  // One right opens two blocks, the demands above the monitoring and the invoice entry below it.
  const hasDemands = judgeAuth(granted, '运单发票')
  if (hasDemands) blocks.push([statesCard('我的物流需求', demandStates, (tabIndex) => ['pages/myLogistics/index', { tabIndex }])])
  if (judgeAuth(granted, '在途监控')) blocks.push([monitorCard(company)])
  if (hasDemands) blocks.push([{ entries: grantedMenus(waybillMenus, granted, authStatus(user)) }])
  return blocks
}

/**
 * Each row holds whether the account qualifies, the right it needs and the entry itself. Right and
 * title are kept apart because they can differ: 账户信息 grants the entry titled 账户管理. An employee not
 * yet taken in keeps only 认证审核查询, unless his tax rate is 3 or 13.
 */
function commonFunctions({ user, isLogisticsProvider, rights: { baseManageCenter_app: granted } }: Account): MyEntry[] {
  const member = !isUncertifiedEmployee(user)
  const { taxRate } = user
  const functions: [shown: boolean, right: string, entry: MyEntry][] = [
    [member && !isLogisticsProvider, '我的仓库', { title: '我的仓库', icon: 'yard', page: ['pages/storeManage/index'] }],
    [member, '我的车辆', { title: '我的车辆', icon: 'vehicle', page: ['pages/carManage/index'] }],
    [member, '我的司机', { title: '我的司机', icon: 'driver', page: ['pages/carManage/myDriver'] }],
    [
      taxRate === 3 || taxRate === 13,
      '我的客户',
      { title: taxRate === 13 ? '我的供应商' : '我的客户', icon: 'partners', page: ['pages/mySimpleLevy/index'] },
    ],
    [member, '审核列表', { title: '审核列表', icon: 'approvals', page: ['pages/Home/auditStarShop'] }],
    [member, '账户信息', { title: '账户管理', icon: 'account', page: ['pages/sellerCenter/shopManage/accountInfo'] }],
    [member, '我的电子签章', { title: '我的电子签章', icon: 'seal', page: ['pages/Home/electronicSeal/index'] }],
    [true, '认证审核查询', { title: '认证审核查询', icon: 'certify-query', page: ['pages/Home/AuthList'] }],
  ]
  return functions.filter(([shown, right]) => shown && judgeAuth(granted, right)).map(([, , entry]) => entry)
}

/**
 * The right is named like the title, so a carrier and a dealer need different ones. A carrier must
 * act for a certified company (status 3); for others any certification will do, except for an
 * employee who lacks his company.
 */
function shopManagement({ user, isLogisticsProvider, rights: { shopCenter_app: granted } }: Account): MyEntry[] {
  const title = isLogisticsProvider ? '店铺管理-物流商' : '店铺管理-交易商'
  const allowed = isLogisticsProvider ? authStatus(user) === 3 : authStatus(user) !== 0 && !lacksCompany(user)
  return allowed && judgeAuth(granted, title) ? [{ title, icon: 'shop', page: ['pages/sellerCenter/shopManage/index'] }] : []
}

/**
 * Cards without entries go first, then the blocks which that has emptied, so no blank place is
 * left to swipe to. The order of the rest stays.
 */
const filled = (blocks: Card[][]): Card[][] =>
  blocks.map((cards) => cards.filter(({ entries }) => entries.length)).filter((cards) => cards.length)

/** The cards of the chosen centre, from top to bottom. Cards of one block share its place and are swiped through. */
export function centreCards(account: Account, centre: Centre, counters: SideCounters): Card[][] {
  // Must come before the check of the centres: a carrier has none and would otherwise get nothing.
  // The chosen centre plays no part for him.
  if (account.isLogisticsProvider) return filled(carrierCards(account).map((card) => [card]))
  if (!openCentres(account).length) return []
  if (centre === 2) return filled(shipperCards(account))
  // Only 0 and 1 are left here, which are the sides of an order as well, so the centre also picks
  // the side and its counters.
  return filled(orderCards(account, centre, counters[centre]).map((card) => [card]))
}

/**
 * The shop card never stands alone: without a common function there is none at all. There is one
 * block at most, so flattening yields its one or two cards.
 */
export function commonCards(account: Account): Card[] {
  const functions = commonFunctions(account)
  if (!functions.length) return []
  return filled([
    [
      { title: '常用功能', entries: functions },
      { title: '常用功能', entries: shopManagement(account) },
    ],
  ]).flat()
}

/** The rows at the foot of the tab that not everyone has. */
export const personalRows = ({ user, rights: { baseManageCenter_app: granted } }: Account) => ({
  messages: !isUncertifiedEmployee(user) && judgeAuth(granted, '我的消息'),
  person: judgeAuth(granted, '个人认证'),
  company: !lacksCompany(user) && judgeAuth(granted, '企业认证'),
})
