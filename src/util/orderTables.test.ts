/*
 * Holds the order tables to what the pages show: statuses, tabs, pick-up bills and order sources,
 * in the wording that a buyer or a seller reads. Codes are written out as plain numbers instead of
 * being taken from `./statuses`, so a changed code fails here. Lists of `./codeTables` are checked
 * beside those of `./orderTables` where the two differ.
 */
import { expect, it } from 'vitest'
import * as codes from './codeTables'
import { getLabelName } from './lookup'
import * as orders from './orderTables'

const [buyer, seller] = [0, 1]
const brief = (list: { label: string; value: number }[]) => list.map(({ label, value }) => `${value} ${label}`).join()

it('shows all order statuses in the words of the side', () => {
  const all = (side: number, receipt?: boolean) => orders.getStatusList(side, '全部', receipt)
  // The rows keep the order of the table, not of the numbers, so 31 comes last.
  expect(all(seller).map(({ value }) => value)).toEqual([1, 2, 32, 33, 34, 3, 4, 41, 42, 5, 8, 6, 7, 10, 99, 19, 98, 31])
  expect(
    all(seller)
      .filter(({ checked }) => !checked)
      .map(({ value }) => value),
  ).toEqual([99, 98])
  // Code 31 is left out for the buyer unless receipts are asked for, since 3 already reads 待签收 to
  // him.
  expect(getLabelName(31, all(seller))).toBe('待买家签收')
  expect(getLabelName(31, all(buyer))).toBe('')
  expect(getLabelName(31, all(buyer, true))).toBe('待签收')
  expect([3, 5, 8].map((status) => getLabelName(status, all(buyer)))).toEqual(['待签收', '待收票', '待付款'])
})

it.each([
  ['待确认', buyer, '1 待卖家确认,2 待买家确认'],
  ['待签收', buyer, '3 待发货,7 违约处理中,31 待买家签收'],
  ['待发货', seller, '3 待发货,7 违约处理中,31 待买家签收'],
  ['待收票', buyer, '5 待收票,8 待付款'],
  ['待开票', seller, '5 待开票,8 待收款'],
  ['已作废', seller, '99 已作废,19 已违约,98 已撤销'],
  ['交易成功', seller, ''],
  ['别的', seller, ''],
])('narrows the statuses to the tab %s for side %i', (tab, side, rows) => {
  // A tab is found by either side's word, so 待签收 and 待发货 lead to the same rows, both in the
  // seller's words. 交易成功 has a single status and 别的 is no tab, so both give an empty list.
  const list = orders.getStatusList(side, tab)
  expect(brief(list)).toBe(rows)
  // An empty list passes this too. Under 已作废, 99 and 98 come checked, unlike in the full list.
  expect(list.every(({ checked }) => checked)).toBe(true)
})

it('names the tabs by side', () => {
  expect(orders.getTabList(seller)[3]).toEqual({ name: '待发货', value: [3, 7, 31] })
  expect(orders.getTabList(buyer)[3]?.name).toBe('待签收')
  expect(orders.getDetailTabList(seller)[2]?.name).toBe('收款信息')
  expect(orders.getDetailTabList()[2]?.name).toBe('付款信息')
})

it('adds the unconfirmed bills to the chips of the pick-up lists only', () => {
  expect(brief(codes.getPickUpStatusList())).toBe('0 待签收,1 部分签收,2 已签收,3 已作废,4 待确认')
  expect(codes.getPickUpStatusList(seller, true)[1]).toEqual({ label: '部分提货', value: 1, checked: true })
  expect(getLabelName(4, orders.getPickUpStatusList())).toBe('')
})

it('hands out the order sources as fresh chips, and in the order of their codes as options', () => {
  const chips = codes.getSourceList(true)
  expect(chips.map(({ value }) => value)).toEqual([0, 1, 2, 3, 4, 10, 5, 6])
  expect(chips.every(({ checked }) => checked)).toBe(true)
  // Asking for checked chips must leave the shared list unchecked.
  expect(orders.sourceList.some(({ checked }) => checked)).toBe(false)
  expect(codes.sourceList.map(({ value }) => value)).toEqual([0, 1, 2, 3, 4, 5, 6, 10])
})
