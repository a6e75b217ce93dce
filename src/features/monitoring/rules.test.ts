import { expect, test } from 'vitest'
import { pageOfOrder } from './feeOrder'
import { allTicked, arrivalFault, startFault, toWatchItem, watchChoices } from './rules'

test.each([
  [0, ['需求方', '物流方', '需求方&物流方']],
  [1, ['物流方']],
  [2, ['需求方']],
  [3, []],
  [null, ['需求方', '物流方', '需求方&物流方']],
])('a vehicle at %s can still be watched for %j', (suiTanWatchType, accounts) => expect(watchChoices({ suiTanWatchType }).map(({ label }) => label)).toEqual(accounts))

const watched = (...types: number[]) => types.map((suiTanWatchType) => ({ suiTanWatchType }))

test.each([
  ['nothing to tick', watched(3, 3), 0, false],
  ['a part', watched(0, 1, 3), 1, 'mixed'],
  ['all that can be', watched(0, 1, 3), 2, true],
] as const)('"全选" with %s ticked', (_, vehicles, ticked, shows) => expect(allTicked(vehicles, ticked)).toBe(shows))

test.each([
  ['a subscription', { subType: 0 }, 'pages/onLineMonitor/mySubscriptions'],
  ['a watched waybill', { subType: 1, buzId: 5 }, 'pages/waybill/detail'],
  ['what has no waybill', { subType: 1, buzId: null }, undefined],
] as const)('the order of %s opens what it paid for', (_, order, page) => {
  const blank = { subOrderCode: '', vehicleNo: '', subAmt: 15, createTime: 0, invoiceStatus: 0, buzCode: null, buzSecondId: null, buzSecondCode: null, buzId: null }
  expect(pageOfOrder({ ...blank, ...order }, false)?.[0]).toBe(page)
})

test('a truck cannot come before it leaves; a time that nobody chose is not sent', () => {
  const plan = { planStartTime: 1000, planArriveTime: 999, watchType: 1 }
  expect([startFault(plan), arrivalFault(plan)]).toEqual(['计划出发时间不能大于计划到达时间', '计划到达时间时间不能小于计划出发时间'])
  expect(startFault({ ...plan, planArriveTime: 1000 })).toBe('')
  const vehicle = { id: 5, vehicleId: 6, vehicleNo: '', vehicleColor: null, suiTanWatch: null, suiTanWatchType: 0 }
  expect(toWatchItem(vehicle, { ...plan, planArriveTime: null })).toEqual({ id: 5, vehicleId: 6, planStartTime: 1000, watchType: 1 })
})
