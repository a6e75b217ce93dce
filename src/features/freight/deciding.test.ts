// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest'
import { decisions, restCapacity, tickedCapacity, tickQuote, tickVehicle, toDecision, type Ticks } from './deciding'
import { isDemandNarrowed, newDemandFilter, toDemandSearch } from './demandList'
import { demandSteps } from './demandSteps'
import type { DemandDetail, DemandQuote, LogisticsDemand } from '@/commands/freightRecords'
import { stepsIn } from '@/composables/useDeeds'
import { DEMAND } from '@/util/statuses'

const quote = (id: number, transportCapacity: number | null, ...vehicles: number[]) =>
  ({ id, transportCapacity, vehicleList: vehicles.map((vehicle) => ({ id: vehicle })) }) as DemandQuote

const [first, second, bare] = [quote(1, 0.1, 11, 12), quote(2, 0.2, 21), quote(3, null)]
const demand = { id: 9, weight: 10, dlvyDemandQuoteWait: { dlvyQuoteVOList: [first, second, bare] } } as DemandDetail

test('a quote and its vehicles are ticked together, and a quote as long as one of its vehicles is', () => {
  let ticks: Ticks = { quotes: [], vehicles: [] }
  const after = (next: Ticks) => (ticks = next)
  expect(after(tickQuote(ticks, first))).toEqual({ quotes: [1], vehicles: [11, 12] })
  expect(after(tickVehicle(ticks, first, 11))).toEqual({ quotes: [1], vehicles: [12] })
  expect(after(tickVehicle(ticks, first, 12))).toEqual({ quotes: [], vehicles: [] })
  expect(after(tickVehicle(ticks, second, 21))).toEqual({ quotes: [2], vehicles: [21] })
  after(tickVehicle(ticks, first, 12))
  after(tickQuote(ticks, bare))

  expect(tickedCapacity(demand, ticks)).toBe(0.3)
  expect(toDecision(demand, ticks, decisions.accept, '同意')).toEqual({
    status: 1,
    demandId: '9',
    isEnd: 0,
    approvalOpinion: '同意',
    quoteList: [
      { quoteId: 1, dlvyVehicleInfoIdList: [12] },
      { quoteId: 2, dlvyVehicleInfoIdList: [21] },
      { quoteId: 3, dlvyVehicleInfoIdList: [] },
    ],
  })
  expect(after(tickQuote(ticks, first))).toEqual({ quotes: [2, 3], vehicles: [21] })
})

test.each([
  [12, 0],
  [9.9999, 0.0001],
  [null, 10],
])('of 10 tons with %s confirmed %s are left', (transportCapacity, rest) => {
  expect(restCapacity({ ...demand, dlvyDemandQuoteConfirm: { dlvyQuoteVOList: [], quoteNum: 0, transportCapacity } })).toBe(rest)
})

test.each([
  [0, ['查看', '发布', '修改', '撤销']],
  [1, ['查看', '修改', '撤销']],
  [2, ['查看', '确认']],
  [3, ['查看']],
  [99, ['查看']],
])('a demand in status %s offers %j', (status, actions) => expect(stepsIn(demandSteps(vi.fn()), { status } as LogisticsDemand).map(({ label }) => label)).toEqual(actions))

test('the list of demands asks for whole days and for what its tab shows', () => {
  const day = (text: string) => Date.parse(`${text}+08:00`)
  const filter = { ...newDemandFilter(), published: [day('2024-03-01T00:00'), day('2024-03-05T00:00')] as [number, number], statuses: [] }
  expect(toDemandSearch(filter, 3)).toMatchObject({
    statusList: [2],
    businessTypeList: [0],
    publishDateBegin: day('2024-03-01T00:00:00'),
    publishDateEnd: day('2024-03-05T23:59:59'),
    endTimeBegin: null,
    endTimeEnd: null,
  })
  expect(toDemandSearch(filter, 0).statusList).toEqual([])
  expect(toDemandSearch(newDemandFilter(), 0).statusList).toEqual([0, 1, 2, 3, 99])

  const waiting = { ...newDemandFilter(), statuses: [DEMAND.quoted] }
  expect([0, 3].map((tab) => isDemandNarrowed(waiting, tab))).toEqual([true, false])
})
