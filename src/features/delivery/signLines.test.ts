import { expect, it } from 'vitest'
import {
  addBase,
  addRow,
  goneWith,
  lacksWeight,
  readSignedLine,
  readSignLine,
  reweighSigned,
  resourceTotal,
  signedItems,
  signedTotal,
  signedWeights,
  summedUp,
  type SignLine,
  type SignLines,
} from './signLines'
import { useSignLines } from './useSignLines'
import { isUnpriced, loadFault, priceFault, scaleFault } from './signRules'
import type { SignApplyItem, TransportItem } from '@/commands/deliveryRecords'
import { forfeitFault } from '@/features/trade/forfeits'
import { typedFault } from '@/util/pcValidate'

const item = {
  id: 71,
  breed: '重废',
  spec: '6mm以上',
  baseCinderRetention: '0.5%',
  unqualifiedMaterialType: '油污料',
  deliveryNum: 2,
  numUnit: '件',
  deliveryWeight: 30,
  weightUnit: '吨',
  price: 2680,
  deductionType: 1,
} as SignApplyItem

const start = (...others: Partial<SignApplyItem>[]): SignLines => ({
  main: [{}, ...others].map((other, index) => readSignLine({ ...item, id: 71 + index, ...other })),
  parts: [],
})

/** By the weighbridge: full, empty, dirt. */
const weigh = (row: SignLine | undefined, grossWeight: string, tareWeight: string, cinderWeight = '') => Object.assign(row!, { grossWeight, tareWeight, cinderWeight })

function remove(lines: SignLines, index: number): void {
  const gone = goneWith(lines.parts, lines.parts[index]!)
  lines.parts = lines.parts.filter((part) => !gone.includes(part))
}

it('lets the parts of a line follow it where nobody has typed, and go with it', () => {
  const [before, now] = [start({}).main, start({}).main]
  const lines = useSignLines()
  lines.main.list = start({}).main
  lines.parts.add()
  Object.assign(lines.parts.list[0]!, { spec: '8mm以上' })
  Object.assign(now[0]!, { spec: '10mm以上', breed: '剪切料', price: '2700.00', initPrice: '2700.00' })
  lines.follow(before, now.toReversed())
  expect(lines.parts.list).toMatchObject([{ spec: '8mm以上', breed: '剪切料', price: '2700.00' }])
  lines.main.list = lines.main.list.slice(1)
  expect(lines.parts.list).toEqual([])
})

it('begins with what the bill says', () => {
  const { main } = start({ deliveryNum: 0, price: null })
  expect(main).toMatchObject([
    { num: '2', price: '2680.00', grossWeight: '', oveForfeit: '' },
    { num: '', price: '0.00' },
  ])
})

it.each<[string, (lines: SignLines) => void, parts: number[], total: number]>([
  ['a line as it is', ({ main: [row] }) => weigh(row, '30.5', '12.25', '0.3'), [], 17.95],
  ['a truck that left heavier than it came', ({ main: [row] }) => weigh(row, '12', '12.5'), [], -0.5],
  [
    'two parts',
    (lines) => {
      addRow(lines)
      addRow(lines)
      weigh(lines.parts[0], '22', '12')
      weigh(lines.parts[1], '17.6', '12', '0.1')
    },
    [10, 5.5],
    15.5,
  ],
  [
    'a lesser kind taken out',
    (lines) => {
      weigh(lines.main[0], '40', '15', '1')
      addBase(lines)
      lines.parts[1]!.weight = '3'
    },
    [21, 3],
    24,
  ],
  [
    'a load weighed again after that',
    (lines) => {
      weigh(lines.main[0], '40', '15', '1')
      addBase(lines)
      lines.parts[1]!.weight = '3'
      lines.parts[0]!.grossWeight = '41'
    },
    [22, 3],
    25,
  ],
  [
    'one of two lesser kinds that was none',
    (lines) => {
      weigh(lines.main[0], '41', '15', '1')
      addBase(lines)
      lines.parts[1]!.weight = '3'
      addRow(lines, lines.parts[1])
      lines.parts[2]!.weight = '2'
      remove(lines, 2)
    },
    [22, 3],
    25,
  ],
  [
    'more of lesser kinds than came',
    (lines) => {
      weigh(lines.main[0], '20', '15')
      addBase(lines)
      lines.parts[1]!.weight = '5.0001'
    },
    [-0.0001, 5.0001],
    5,
  ],
])('weighs %s', (_, enter, parts, total) => {
  const lines = start()
  enter(lines)
  expect(signedWeights(lines.parts)).toEqual(parts)
  expect(resourceTotal(lines).weight).toBe(total)
})

it.each<[string, (lines: SignLines) => unknown, boolean]>([
  ['no line is weighed', () => {}, true],
  ['one of two is', ({ main }) => weigh(main[0], '40', '15'), false],
  ['one of them brought nothing', ({ main }) => [weigh(main[0], '40', '15'), weigh(main[1], '15', '15')], false],
  ['one left heavier than it came', ({ main }) => [weigh(main[0], '40', '15'), weigh(main[1], '15', '15.1')], true],
  ['a part is still to be weighed', (lines) => [weigh(lines.main[0], '40', '15'), addBase(lines)], true],
])('knows whether weight is lacking where %s', (_, enter, lacks) => {
  const lines = start({})
  enter(lines)
  expect(lacksWeight(lines)).toBe(lacks)
})

it('sums up the parts of a line, forgets its price, and begins the next part like the sum', () => {
  const lines = start()
  Object.assign(weigh(lines.main[0], '1030', '12.5', '0.2'), { num: '3', oveForfeit: '120.5' })
  addRow(lines)
  expect(lines.parts).toMatchObject([{ type: 0, num: '3', grossWeight: '1030', price: '2680.00', deductionType: '' }])
  addRow(lines)
  expect(summedUp(lines)).toMatchObject([{ num: '6', grossWeight: '2060.0000', tareWeight: '25.0000', cinderWeight: '0.4000', oveForfeit: '241.00', thiForfeit: '', price: '' }])
  expect(resourceTotal(lines)).toEqual({ num: 6, weight: 2034.6 })

  remove(lines, 1)
  remove(lines, 0)
  expect(summedUp(lines)).toMatchObject([{ num: '', grossWeight: '', oveForfeit: '', price: '', breed: '重废' }])
})

it.each([0, 1])('is one line again when the goods as agreed or the first lesser kind go (%i)', (index) => {
  const lines = start()
  addBase(lines)
  addRow(lines, lines.parts[1])
  remove(lines, index)
  expect(lines).toMatchObject({ parts: [], main: [{ price: '', num: '' }] })
})

it('counts machines: their weight is typed, and no lesser kind is taken out', () => {
  const lines = start()
  Object.assign(lines.main[0]!, { weightUnit: '台', weight: '3' })
  addBase(lines)
  expect(lines.parts).toEqual([])
  addRow(lines)
  addRow(lines, lines.parts[0])
  lines.parts[1]!.weight = '2'
  expect([signedWeights(lines.parts), resourceTotal(lines).weight]).toEqual([[3, 2], 5])
})

it('sends the parts in place of their line, and the other lines of the bill as they are', () => {
  const lines = start({ price: 1900 })
  weigh(lines.main[0], '40', '15')
  weigh(lines.main[1], '20', '15')
  const sent = () => signedItems(lines, 5).map(({ deliveryItemId, type, weight, deductionType }) => [deliveryItemId, type, weight, deductionType])

  expect(sent()).toEqual([
    [71, 0, 25, 1],
    [72, 0, 5, 1],
  ])
  addBase(lines)
  lines.parts[1]!.weight = '4'
  expect(sent()).toEqual([
    [71, undefined, 21, 1],
    [71, 1, 4, 4],
    [72, 0, 5, 1],
  ])
  expect(resourceTotal(lines).weight).toBe(30)
})

it.each<[string, stored: Partial<TransportItem>[], enter: (rows: SignLine[]) => unknown, weights: string[], total: number]>([
  ['what was signed for stays', [{ weight: 30, grossWeight: 45, tareWeight: 13.07 }], () => {}, ['30.0000'], 30],
  ['a line that is weighed again takes what the scale leaves', [{ weight: 7 }, { weight: 2.5 }], ([first]) => weigh(first, '20', '12', '0.5'), ['7.5000', '2.5000'], 10],
  [
    'goods as agreed lose what is of a lesser kind',
    [{ weight: 18 }, { type: 1, weight: 2 }, { type: 1, weight: 1.5 }],
    ([first]) => weigh(first, '30', '10'),
    ['16.5000', '2.0000', '1.5000'],
    16.5,
  ],
])('corrects a receipt: %s', (_, stored, enter, weights, total) => {
  const rows = stored.map((line) => readSignedLine({ ...item, num: 1, ...line } as TransportItem))
  if (enter(rows)) reweighSigned(rows, rows[0]!)
  expect(rows.map(({ weight }) => weight)).toEqual(weights)
  expect(signedTotal(rows)).toEqual({ num: stored.length, weight: total })
})

it.each([
  [priceFault, { '': '', '2680.5': '', '123456': '单价请保留5位正整数,2位小数', '0.00': '单价不能为0' }],
  [typedFault('150000.00', priceFault), { '150000.00': '', '150000': '', '150001.00': '单价请保留5位正整数,2位小数' }],
  [typedFault('0.00', priceFault), { '0.00': '单价不能为0' }],
  [forfeitFault, { '': '', '9.99': '', '0': '扣罚金额不能为0', '1.234': '扣罚金额请保留13位正整数,2位小数' }],
  [
    (text: string) => scaleFault(text, '请输入毛重'),
    { '': '请输入毛重', '12.3456': '', '0': '重量不能为0', '1234567': '重量请保留6位正整数,4位小数', '-0.5': '重量请保留6位正整数,4位小数' },
  ],
  [(text: string) => scaleFault(text), { '': '', '0.0000': '', '.5': '' }],
  [loadFault, { '': '', '0': '数量不能为0', '1.5': '' }],
])('tells what is wrong with a figure', (fault, cases) => {
  expect(Object.keys(cases).map(fault)).toEqual(Object.values(cases))
})

it.each([
  [{ orderType: 5, orderWeight: 0, dishType: 0 }, true, false],
  [{ orderType: 5, orderWeight: 30, dishType: 0 }, false, false],
  [{ orderType: 0, orderWeight: 0, dishType: null }, false, false],
  [{ orderType: 0, orderWeight: 30, dishType: 1 }, true, true],
] as const)('shows no price where goods were not sold by weight: %o', (pricing, buyer, seller) => {
  expect([isUnpriced(pricing, 0), isUnpriced(pricing, 1)]).toEqual([buyer, seller])
})
