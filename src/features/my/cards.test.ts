/*
 * Checks which cards, menu entries and rows an account gets, without mounting a page. Each case
 * builds an account from one of two certification records, passes it to the pure functions of
 * `cards.ts` and compares the titles that come back. With all rights granted by default, a
 * difference between cases comes from certification, role or tax rate, unless the case passes
 * rights of its own.
 */
import { expect, it } from 'vitest'
import type { OrderCounters } from '@/commands/orderRecords'
import { CERTIFIED, MEMBER } from '@/util/statuses'
import { centreCards, commonCards, menuModels, openCentres, personalRows, type Account, type Card, type Centre, type MenuRights } from './cards'
import { buyerMenus, sellerMenus } from './entries'

const titles = [
  ...[...buyerMenus, ...sellerMenus].map(({ title }) => title),
  ...'我的订单 我的报价单 我的运单 运单发票 在途监控 物流发票列表 店铺管理-交易商 店铺管理-物流商'.split(' '),
  ...'我的仓库 我的车辆 我的司机 我的客户 审核列表 账户信息 我的电子签章 认证审核查询 我的消息 个人认证 企业认证'.split(' '),
]
/**
 * Gives every menu model every title, so no entry is missing for want of a right. The invoice and
 * auction titles that buyer and seller share merely occur twice, which does no harm.
 */
const allRights: MenuRights = Object.fromEntries(menuModels.map((model) => [model, titles.map((name) => ({ name }))]))

const certified = { registerProveType: MEMBER.manager, proveType: CERTIFIED.asCompany, proveTypeStr: '企业认证' } as const
const person = { registerProveType: MEMBER.person, proveType: CERTIFIED.asPerson, proveTypeStr: '个人认证' } as const

const accountOf = (user: Account['user'], more: Partial<Account> = {}): Account => ({
  user,
  company: { roleType: '一般纳税人', openSuiTan: 2 },
  isLogisticsProvider: false,
  rights: allRights,
  ...more,
})
/**
 * Spread into an account as `more`, it replaces the whole default company, not just its role.
 */
const carrier = { isLogisticsProvider: true, company: { roleType: '物流供应商', openSuiTan: 0 } }

/** A card by its title, or by its entries when it has none. */
const nameOf = ({ title, entries }: Card) => title ?? entries.map((entry) => entry.title).join(' ')

// The last column has one string per block: "/" parts the cards swiped through in one place, a
// space the entries of a card without title. The certified person has status 1, so as a seller he
// loses 我的资源, whose `auth` of 1 is not below it. In the last row the centres stay open, but
// without 我的订单 the granted 我的求购 shows nothing either.
it.each<[string, Account, Centre, string, string[]]>([
  ['nobody uncertified', accountOf({ ...person, proveType: CERTIFIED.no }), 0, '', []],
  ['no uncertified employee', accountOf({ ...person, registerProveType: MEMBER.employee }), 0, '', []],
  ['a person', accountOf(person), 0, '买家中心 卖家中心', ['我的订单', '我的购物车']],
  ['a person who sells', accountOf(person), 1, '买家中心 卖家中心', ['我的订单', '我的发货 我的提货 我的结算 我的发票 我的竞卖 我的竞价']],
  ['a company that ships', accountOf(certified), 2, '买家中心 卖家中心 物流中心', ['我的报价单/我的运单', '我的物流需求', '在途监控', '运单发票']],
  [
    'a dealer, who quotes nothing',
    accountOf(certified, { company: { roleType: '个体工商户' } }),
    2,
    '买家中心 卖家中心 物流中心',
    ['我的运单', '我的物流需求', '在途监控', '运单发票'],
  ],
  ['a carrier', accountOf(certified, carrier), 0, '', ['我的报价单', '在途监控', '物流发票列表']],
  [
    'nothing of a centre without its own right',
    accountOf(certified, { rights: { buyerCenter_app: [{ name: '我的求购' }], sellerCenter_app: null } }),
    0,
    '买家中心 卖家中心 物流中心',
    [],
  ],
])('centres and cards: %s', (_, account, centre, centres, cards) => {
  expect(
    openCentres(account)
      .map(({ title }) => title)
      .join(' '),
  ).toBe(centres)
  expect(centreCards(account, centre, {}).map((slides) => slides.map(nameOf).join('/'))).toEqual(cards)
})

// "/" parts the functions from the shop card. Tax rate 13 renames the entry 我的客户 to 我的供应商, though
// the right is the same.
it.each([
  ['a company', accountOf({ ...certified, taxRate: 13 }), '我的仓库 我的车辆 我的司机 我的供应商 审核列表 账户管理 我的电子签章 认证审核查询/店铺管理-交易商', '消息 个人 企业'],
  [
    'a small taxpayer',
    accountOf({ ...certified, taxRate: 3 }),
    '我的仓库 我的车辆 我的司机 我的客户 审核列表 账户管理 我的电子签章 认证审核查询/店铺管理-交易商',
    '消息 个人 企业',
  ],
  ['a carrier', accountOf(certified, carrier), '我的车辆 我的司机 审核列表 账户管理 我的电子签章 认证审核查询/店铺管理-物流商', '消息 个人 企业'],
  ['an uncertified employee', accountOf({ ...person, registerProveType: MEMBER.employee }), '认证审核查询', '个人'],
  ['an uncertified person', accountOf({ ...person, proveType: CERTIFIED.no }), '我的仓库 我的车辆 我的司机 审核列表 账户管理 我的电子签章 认证审核查询', '消息 个人 企业'],
  ['nobody without rights', accountOf(certified, { rights: {} }), '', ''],
])('common functions and rows: %s', (_, account, functions, rows) => {
  expect(
    commonCards(account)
      .map(({ entries }) => entries.map(({ title }) => title).join(' '))
      .join('/'),
  ).toBe(functions)
  const { messages, person, company } = personalRows(account)
  expect([messages && '消息', person && '个人', company && '企业'].filter(Boolean).join(' ')).toBe(rows)
})

const orderList = 'pages/sellerCenter/orderManage/index'

// Only side 0 has counters here. 交易失败 is the seventh state, so among the ended ones it has index 1
// but still opens tab 7.
it('each side shows its own counters and opens its own tab', () => {
  const bought = { totalNum: 120, waitNum: 3, failNum: 1, waitDeliveryNum: 2 } as OrderCounters
  const [[orders], [menus]] = centreCards(accountOf(certified), 0, { 0: bought }) as [[Card], [Card]]
  expect(orders.entries[0]).toMatchObject({ count: 3, page: [orderList, { tabIndex: 1, orderUserType: 0 }] })
  expect(orders.ended?.[1]).toMatchObject({ count: 1, page: [orderList, { tabIndex: 7 }] })
  expect(orders.all).toMatchObject({ count: 120, page: [orderList, { tabIndex: 0 }] })
  expect(menus.entries.find(({ title }) => title === '我的提货申请')?.count).toBe(2)

  // The buyer's numbers must not turn up with the seller: his counter is undefined, not 0, until
  // his own have come.
  const [[sold]] = centreCards(accountOf(certified), 1, { 0: bought }) as [[Card]]
  expect(sold.entries[0]).toMatchObject({ count: undefined, page: [orderList, { tabIndex: 1, orderUserType: 1 }] })
})
