// @vitest-environment happy-dom
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { HANDLE_LOGIN, useAppStore, useSaleStore } from '.'
import { clearSession, expireSession, readToken, readUser, replaceSession } from './session'
import type { UserInfo } from '@/commands/accountRecords'
import { tabVisible } from '@/shell/tabBar'
import { MEMBER } from '@/util/statuses'

const replies: Record<string, () => object | Promise<object>> = {}
vi.stubGlobal('fetch', async (_: string, { body }: { body: string }) => {
  const { command } = JSON.parse(body) as { command: string }
  return new Response(JSON.stringify(await (replies[command]?.() ?? { code: 200 })))
})

const user = (registerProveType: number) => ({ token: 'T', userId: 1, registerProveType }) as UserInfo
const shownTabs = () => tabVisible.flatMap((visible, index) => (visible ? [index] : []))

beforeEach(() => {
  setActivePinia(createPinia())
  clearSession()
  replaceSession(user(2))
})

test.each([
  ['一般纳税人', 2, [0, 1, 2, 3, 5], {}],
  ['物流供应商', 2, [0, 1, 2, 4, 5], { isLogisticsProvider: true }],
  ['拍卖企业', 2, [0, 1, 2, 3, 5], { isAuctionCompany: true }],
  ['基地', 2, [0, 1, 2, 5], {}],
  ['物流供应商', 4, [6, 7, 8, 9], {}],
])('a company that is "%s", account of kind %d', async (roleType, kind, tabs, flags) => {
  replaceSession(user(kind))
  replies.company_detail_no_auth = () => ({ code: 200, data: { id: 1, roleType } })
  const app = useAppStore()
  await app.getCurrentRoleType()
  expect(shownTabs()).toEqual(tabs)
  expect(app).toMatchObject({ isLogisticsProvider: false, isAuctionCompany: false, ...flags, companyInfo: { roleType } })

  // What fails later leaves what was known.
  replies.company_detail_no_auth = () => ({ code: 500, mess: '' })
  await app.getCurrentRoleType()
  expect(shownTabs()).toEqual(tabs)
  expect(app).toMatchObject({ isLogisticsProvider: false, isAuctionCompany: false, ...flags, companyInfo: { roleType }, roleResolved: true })
})

test('a reply of an earlier session changes nothing', async () => {
  let reply = (_: object) => {}
  replies.company_detail_no_auth = () => new Promise<object>((resolve) => (reply = resolve))
  const app = useAppStore()
  const late = app.getCurrentRoleType()
  clearSession()
  reply({ code: 200, data: { roleType: '拍卖企业' } })
  await late
  expect(app.isAuctionCompany).toBe(false)
  HANDLE_LOGIN({ bankCardNo: '6222' })
  expect(readUser()).toEqual({})
})

test('an expired session leaves no number by which a bank or an office knows the user', () => {
  replaceSession({ ...user(1), name: '王阿根', cardNumber: '320481197805107014', bankCardNo: '6222', reserveMobile: '13800000007' })
  expireSession()
  expect(readToken()).toBe('')
  expect(readUser()).toEqual({ userId: 1, registerProveType: MEMBER.person })
})

test('lists for pickers', async () => {
  replies.query_car_type = () => ({ code: 200, data: { 3: '平板', 1: '高栏', 12: '自卸车' } })
  replies.get_all_lf_bank_code_list = () => ({ code: 200 })
  const app = useAppStore()
  await Promise.all([app.getCarTypeMap(), app.getBankList()])
  expect(app.carTypeMap.map(({ value }) => value)).toEqual([1, 3, 12])
  expect(app.settleMethods).toEqual([])
})

test('of two counts of the cart, the newer stays', async () => {
  let reply = (_: object) => {}
  replies.shopping_cart_num = () => new Promise<object>((resolve) => (reply = resolve))
  const sale = useSaleStore()
  const earlier = sale.getCartNum()
  replies.shopping_cart_num = () => ({ code: 200, data: 2 })
  await sale.getCartNum()
  reply({ code: 200, data: 1 })
  await earlier
  expect(sale.cartNum).toBe(2)
})
