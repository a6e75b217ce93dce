import { expect, test } from 'vitest'
import {
  freightAmountFault,
  depositFault,
  freightToSettle,
  freightWeightFault,
  leavesContract,
  left,
  movesSum,
  freightPriceFault,
  settledFigures,
  settleTotals,
  toSettlementLine,
  type FreightLine,
} from './freightLine'
import { changeCard, changedTotals, freightInvoicedFacts, settledFacts, settlementCard, toInvoiceFacts } from './settlements'
import type { VehicleToSettle } from '@/commands/freightRecords'
import type { WaybillSettlementChange, WaybillSettlementItem } from '@/commands/waybillRecords'

const truck = { id: 9, vehicleNo: '苏D1', vehicleColour: '2', quotePrice: '120', settleWeight: '3.5', settleAmount: '420' } as VehicleToSettle
const line = (fields: Partial<FreightLine>): FreightLine => ({ ...freightToSettle(truck, truck.quotePrice), ...fields })

test.each<[left: 'settlePrice' | 'settleAmount' | 'depositFare', before: Partial<FreightLine>, after: Partial<FreightLine>]>([
  ['settlePrice', { settlePrice: '120.00', settleWeight: '3.5000', settleAmount: '1' }, { settleAmount: '420.00' }],
  ['settlePrice', { settlePrice: '', settleWeight: '3.5000' }, { settleAmount: '0.00' }],
  ['settleAmount', { settleAmount: '100', settleWeight: '3.0000' }, { settlePrice: 33.33 }],
  ['settlePrice', { settleAmount: '100', settleWeight: '3.0000', settlePrice: 33.33 }, { settleAmount: '99.99' }],
  ['settleAmount', { settleAmount: '600', settlePrice: '120.00', settleWeight: '' }, { settleWeight: 5, settlePrice: '120.00' }],
  ['settleAmount', { settleAmount: '600', settlePrice: '', settleWeight: '' }, { settleWeight: '', settlePrice: '' }],
  ['depositFare', { settleAmount: '100', settlePrice: '1', settleWeight: '3', depositFare: '20' }, { settlePrice: 33.33, settleAmount: '100' }],
])('leaving %s with %j gives %j', (field, before, after) => expect(left(line(before), field)).toMatchObject(after))

test.each([
  ['1080.25', '32.4000', '1080.25', false],
  ['1080.25', '32.4000', '1000', true],
  ['', '', '1000', false],
])('one agreed sum, its price once %s for %s tons, now %s: moves %s', (before, settleWeight, settlePrice, moves) =>
  expect(movesSum(line({ settleWeight, settlePrice }), before)).toBe(moves),
)

test('what a truck was paid for waiting counts in full', () => {
  expect(settledFigures(line({ settleAmount: '420.00', depositFare: '20' }))).toEqual({ settleTotalAmount: 440, settleTotalPrice: 125.71 })
  expect(settledFigures(line({ settleWeight: '', settleAmount: '600', depositFare: '' }))).toEqual({ settleTotalAmount: 600, settleTotalPrice: null })
  expect(
    settleTotals([
      { settleWeight: 0.1, depositFare: null },
      { settleWeight: '0.2', depositFare: '' },
    ]),
  ).toMatchObject({ settleWeight: 0.3, depositFare: 0 })
})

test('a line begins with the contract’s price, or with what an agreed sum makes a ton', () => {
  expect(line({})).toMatchObject({ settleWeight: '3.5000', settlePrice: '120.00', settleAmount: '420.00', depositFare: '' })
  expect(freightToSettle({ ...truck, settleAmount: 1200, settleWeight: 32 }, null)).toMatchObject({ settlePrice: 37.5, settleAmount: '1200.00' })
  expect(freightToSettle({ ...truck, settleAmount: null }, 120)).toMatchObject({ settlePrice: '120.00', settleAmount: '0.00' })
  expect(freightToSettle({ ...truck, settleWeight: 0 }, 120).settleWeight).toBe('')
})

test('a vehicle and a settled line go back each under its own name', () => {
  // Some servers list a price for both.
  const vehicle = freightToSettle({ ...truck, settlePrice: null } as VehicleToSettle, truck.quotePrice)
  expect(toSettlementLine(vehicle, '17', false)).toMatchObject({ id: '', keyId: '17', vechicleId: 9, vehicleColourName: '黄色', settleTotalAmount: 420 })
  const changed = toSettlementLine(freightToSettle({ ...truck, id: 12 }, 110), '18', true)
  expect(changed).toMatchObject({ id: '', settleItemId: 12, settlePrice: '110.00' })
  expect(changed).not.toHaveProperty('vechicleId')
})

test.each<[fault: (value: never) => string, value: string | number, message: string]>([
  [freightPriceFault, 33.33, ''],
  [freightPriceFault, 0, '单价不能为0'],
  [freightPriceFault, '', '请输入运输单价'],
  [freightPriceFault, '1000', '单价请保留3位正整数,2位小数'],
  [freightPriceFault, '0.00', '单价不能为0'],
  [freightPriceFault, '012', '请输入正确的数字格式'],
  [freightPriceFault, '0.5', ''],
  [freightWeightFault, '', '请输入运输重量 '],
  [freightWeightFault, '5', ''],
  [freightAmountFault, '0.00', '金额请保留7位正整数,2位小数'],
  [freightAmountFault, '12345678', '金额请保留7位正整数,2位小数'],
  [freightAmountFault, '1234567.5', ''],
  [depositFault, '999999', '押车费请保留5位正整数,2位小数或0'],
  [depositFault, '0', ''],
  [depositFault, '', ''],
])('%o says to %j: %s', (fault, value, message) => expect(fault(value as never)).toBe(message))

test.each([
  [[{ quotePrice: '38', settlePrice: 38 }], false],
  [
    [
      { quotePrice: 38, settlePrice: 38 },
      { quotePrice: 38, settlePrice: '37.5' },
    ],
    true,
  ],
  [[{ quotePrice: '', settlePrice: 0 }], true],
])('%j leaves the contract: %s', (lines, leaves) => expect(leavesContract(lines)).toBe(leaves))

test.each([
  ['a ton', 0, 38, 38, '38.00'],
  ['a ton', 0, 38, 40, '40.00（合同38.00）'],
  ['the whole', 1, 38, 40, '40.00'],
  ['the whole, told by its lack of a price a ton,', null, null, 40, '40.00'],
] as const)('who agrees to a price for %s sees whether the contract has another', (_, competeType, quotePrice, settlePrice, text) => {
  const price = settlementCard({ quotePrice, settlePrice } as WaybillSettlementItem, { competeType }).find(({ label }) => label.startsWith('运输单价'))
  expect([price?.text, ...(price?.more ?? []).map((one) => one.text)].join('')).toBe(text)
})

test.each([
  [480.01, '480.01'],
  [null, '480.00'],
])('a change whose total the server gives as %s comes to %s', (afterSettleAmountSum, text) => {
  const items = [300, 180].map((settleAmount) => ({ beforeDlvySettleItem: { settleAmount: 250 }, afterDlvySettleItem: { settleAmount } }))
  const { blocks } = changeCard({ afterSettleAmountSum, dlvySettleUpdateItemVOList: items } as WaybillSettlementChange)
  expect(blocks.find(({ label }) => label === '变更后：')!.facts.at(-1)!.text).toBe(text)
})

test('what a truck was paid for waiting is read by who agrees to a change, and by who invoices', () => {
  const line = { depositFare: 20 } as WaybillSettlementItem
  const sheets = [settledFacts(line, 'change'), settledFacts(line, 'log'), changedTotals([line]), freightInvoicedFacts(line), toInvoiceFacts([line])]
  expect(sheets.map((facts) => facts.at(-1)!.text)).toEqual(['20.00', '20.00', '20.00元', '20.00元', '20.00元'])
})
