/*
 * Checks how a side, a tab and a filter become the search that the order list sends: which
 * statuses, whose name and which days.
 */
import { expect, test } from 'vitest'
import { newFilter, statusChips, toSearch } from './search'
import { ORDER, type OrderStatus } from '@/util/statuses'

/**
 * Without the comparison toSorted orders numbers as text, with 10 before 2.
 */
const sorted = (codes: number[]) => codes.toSorted((one, other) => one - other).join()

test.each<[side: 0 | 1, tab: number, statuses: string]>([
  [0, 0, '1,2,3,4,5,6,7,8,10,19,31,32,33,34,41,42'],
  [1, 0, '1,2,3,4,5,6,7,8,10,19,31,32,33,34,41,42'],
  [0, 3, '3,7,31'],
  [1, 6, '10'],
  [0, 7, '19,98,99'],
])('side %i asks for %s in tab %s', (side, tab, statuses) => expect(sorted(toSearch(newFilter(), side, tab).orderStatusList)).toBe(statuses))

test('to the buyer, what waits for his receipt is one status; what nobody wants is asked for as nothing', () => {
  const asked = (side: 0 | 1, statuses: OrderStatus[]) => toSearch({ ...newFilter(), statuses }, side, 3).orderStatusList
  // Choosing 3 brings 31 along for the buyer, but not the other way round, and not for the seller.
  expect(asked(0, [ORDER.unshipped])).toEqual([3, 31])
  expect(asked(0, [ORDER.shipped])).toEqual([31])
  expect(asked(1, [ORDER.unshipped])).toEqual([3])
  // An emptied choice stays empty; only null falls back to the statuses of the tab.
  expect(asked(0, [])).toEqual([])
  expect(statusChips(1, 6)).toEqual([])
})

test('a name is the counterparty’s, and days go out as their starts', () => {
  // Months count from 0, so 11 is December. Both values are local midnights.
  const days: [number, number] = [new Date(2026, 11, 1).getTime(), new Date(2026, 11, 3).getTime()]
  expect(toSearch({ ...newFilter(), company: '瑞丰', days }, 0, 0)).toMatchObject({
    orderSellerCompanyName: '瑞丰',
    orderBuyerCompanyName: '',
    beginTime: days[0],
    endTime: days[1],
    rangeTime: ['2026-12-01', '2026-12-03'],
  })
  expect(toSearch(newFilter(), 1, 0)).toMatchObject({ beginTime: null, endTime: null, rangeTime: [], orderTypeList: [] })
})
