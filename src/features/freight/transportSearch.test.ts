/*
 * Pins down how a status tab and a filter turn into chips and search requests. One tab with
 * further statuses serves most checks, and each filter starts from newTransportFilter with a few
 * fields replaced.
 */
import { expect, test } from 'vitest'
import { newTransportFilter, transportChips, toQuoteSearch, toWaybillSearch, type StatusTab } from './transportSearch'
import { CARRIER, SHIPPER, TRANSPORT } from '@/util/statuses'

const all: StatusTab = { name: '全部', statuses: [TRANSPORT.written, TRANSPORT.unsigned, TRANSPORT.unsettled], further: [TRANSPORT.broken, TRANSPORT.void] }

test('a tab asks for its statuses, and for others only where the user has chosen', () => {
  expect(transportChips(all, SHIPPER).map(({ label }) => label)).toEqual(['创建待确认', '待签署', '待结算', '已违约', '已作废'])
  expect(transportChips({ name: '待收票', statuses: [12, 5] }, CARRIER).map(({ label }) => label)).toEqual(['待收款', '待开票'])
  expect(transportChips({ name: '交易成功', statuses: [10] }, SHIPPER)).toEqual([])
  expect(toWaybillSearch(newTransportFilter(), all).statusList).toEqual([21, 51, 3])
  // Chosen as 99 then 21, asked for as 21 then 99, because the order follows the chips.
  expect(toWaybillSearch({ ...newTransportFilter(), statuses: [99, 21] }, all).statusList).toEqual([21, 99])
  // An empty choice is still a choice: only null falls back to the tab's statuses.
  expect(toWaybillSearch({ ...newTransportFilter(), statuses: [] }, all).statusList).toEqual([])
})

test('types are asked for once they are chosen, days as a whole, the other side by its name', () => {
  const day = Date.parse('2026-12-01T00:00+08:00')
  const filter = { ...newTransportFilter(), party: '畅达', made: [day, day] as [number, number], types: ['1', '0'] }
  const asked = { createTimeBegin: day, createTimeEnd: Date.parse('2026-12-01T23:59:59+08:00'), endTimeBegin: null, isBillCreateList: ['0', '1'] }
  expect(toWaybillSearch(filter, all)).toMatchObject({ ...asked, quoteCompanyNameLike: '畅达' })
  expect(toQuoteSearch(filter, all)).toMatchObject({ ...asked, quoteCompanyNameLike: '', billCompanyNameLike: '畅达' })
  // The key has to be absent, not merely undefined, when no type was chosen.
  expect(toWaybillSearch(newTransportFilter(), all)).not.toHaveProperty('isBillCreateList')
})
