import { expect, test } from 'vitest'
import { enterFigure, lineToChange, lineToSettle, withEntries, type SettledEntry, type SettleField, type SettleLine, type SettleRules } from './line'
import { settleFaults } from './rules'
import type { SheetItem, TransportItem } from '@/commands/settlementRecords'
import { settlementRates } from '@/features/trade/withholding'
import { typedFault } from '@/util/pcValidate'

const item = { id: 1, type: 0, weight: 20, weightUnit: '吨', grossWeight: 30, tareWeight: 10, cinderWeight: 0, price: 2000 } as TransportItem
const rules: SettleRules = { rates: settlementRates('', 0), withholds: true, fixedPrice: false }
const open = (fields: Partial<TransportItem> = {}, more: Partial<SettleRules> = {}) => lineToSettle({ ...item, ...fields }, { ...rules, ...more })

/** Digit by digit, as a thumb does. */
function log(line: SettleLine, entries: SettledEntry[], by = rules): readonly SettledEntry[] {
  const keys = entries.flatMap(([field, text]) => (text ? Array.from(text, (_, index): SettledEntry => [field, text.slice(0, index + 1)]) : [[field, text] satisfies SettledEntry]))
  return keys.reduce<readonly SettledEntry[]>((before, key) => enterFigure(withEntries(line, before, by), before, ...key), [])
}

const type = (line: SettleLine, entries: SettledEntry[], by = rules) => withEntries(line, log(line, entries, by), by)

test('what was signed for comes with its amount, its hand price and its taxes', () => {
  expect(open({ weight: 1, price: 505 })).toMatchObject({
    settleWeight: '1.0000',
    cinderWeight: '',
    amount: '505.00',
    exclusiveTaxAmount: '500.00',
    vatPaid: '5.00',
    incomeTaxPaid: '2.50',
    surTaxPaid: '0.25',
    totalTaxPaid: '7.75',
    unTotalTaxPaid: '7.75',
    settlementPayment: '497.25',
  })
  expect(open({ price: 100 }).handAmount).toBe('98.47')
})

test.each<[name: string, start: Partial<TransportItem>, field: SettleField, text: string, follows: object]>([
  ['weight → amount and cinder', {}, 'settleWeight', '19.5', { amount: '39000.00', cinderWeight: '0.5000', handAmount: '1969.31' }],
  ['the whole weight leaves no cinder', { weight: 19, cinderWeight: 1 }, 'settleWeight', '20', { cinderWeight: '' }],
  ['cinder → weight', {}, 'cinderWeight', '0.5', { settleWeight: '19.5000', amount: '39000.00', cinderWeight: '0.5' }],
  ['lesser goods have a line of their own', { weight: 10, cinderWeight: 1, grossWeight: 23 }, 'cinderWeight', '1.5', { settleWeight: '9.5000' }],
  ['and stay there', { weight: 10, cinderWeight: 1, grossWeight: 23 }, 'settleWeight', '9.5', { cinderWeight: '1.5000' }],
  ['a little more than was signed for leaves no cinder', { weight: 10, grossWeight: 23 }, 'settleWeight', '13', { cinderWeight: '' }],
  ['but not more than the scale has shown', { weight: 10, grossWeight: 23 }, 'settleWeight', '13.1', { cinderWeight: '-0.1000' }],
  ['without a gross weight cinder is only noted', { grossWeight: 0 }, 'cinderWeight', '0.5', { settleWeight: '20.0000' }],
  ['also where nothing is told of their kind', { type: null }, 'cinderWeight', '0.5', { settleWeight: '19.5000', amount: '39000.00' }],
  ['公斤 links nothing', { weightUnit: '公斤' }, 'cinderWeight', '0.5', { settleWeight: '20.0000' }],
  ['no price yet: it follows from the amount', { price: 0 }, 'amount', '500', { price: '25.00' }],
  ['and from what a forfeit took off it', { price: 0, thiForfeit: 20 }, 'amount', '480', { price: '25.00' }],
  ['an empty weight changes nothing', {}, 'settleWeight', '', { amount: '40000.00', cinderWeight: '' }],
  ['price → amount and hand price', {}, 'price', '100', { amount: '2000.00', handAmount: '98.47' }],
  ['hand price → price', { price: 100 }, 'handAmount', '1969.31', { price: '2000.00', amount: '40000.00', handAmount: '1969.31' }],
  ['a forfeit comes off', {}, 'thiForfeit', '120.5', { amount: '39879.50' }],
  ['exact to the fen', { price: 1.15 }, 'settleWeight', '0.1', { amount: '0.12' }],
  ['a withheld tax by hand', { weight: 1, price: 505 }, 'vatPaid', '4', { totalTaxPaid: '6.75', settlementPayment: '498.25' }],
])('%s', (_, start, field, text, follows) => expect(type(open(start), [[field, text]])).toMatchObject(follows))

test('a figure that is only written in another way is no entry', () => {
  const line = open({ weight: 1, price: 505, thiForfeit: 20 })
  const entries: SettledEntry[] = [['vatPaid', '4']]
  expect(enterFigure(withEntries(line, entries, rules), entries, 'thiForfeit', '20.00')).toBe(entries)
})

test('a price that was taken out follows from the amount, with the whole weight', () => {
  const line = open({ weight: 27.3825, price: 2680 })
  expect(
    type(line, [
      ['price', ''],
      ['settleWeight', '27.5'],
    ]),
  ).toMatchObject({ amount: '73385.10', price: '2668.55' })
})

test.each<[name: string, entry: SettledEntry, now: Partial<TransportItem>, follows: object]>([
  ['an amount', ['amount', '140'], { weight: 20, price: 9.5, thiForfeit: 50 }, { amount: '140', thiForfeit: '50', price: '9.50' }],
  ['a price', ['price', '10'], { weight: 20, price: 9.5, thiForfeit: 50 }, { amount: '150.00', price: '10' }],
  ['a weight', ['settleWeight', '10'], { weight: 20, price: 9, thiForfeit: 50 }, { amount: '40.00', price: '9.00' }],
])('%s that was typed stays while a colleague changes the goods, and the rest follows', (_, entry, now, follows) => {
  const entries = log(open({ weight: 20, price: 9.5 }), [entry])
  expect(withEntries(open(now), entries, rules)).toMatchObject(follows)
})

const lot: SettleRules = { ...rules, fixedPrice: true }
const storedLot = (settleAmount: number, more: object = {}) => lineToChange({ ...item, settleWeight: 31.24, settlePrice: 6842.19, settleAmount, ...more } as unknown as SheetItem)

test.each<[name: string, line: SettleLine, entries: SettledEntry[], follows: object]>([
  ['keeps its price when its amount is typed', open(), [['amount', '500']], { price: '2000.00', amount: '500' }],
  [
    'keeps its sum when a forfeit is taken out again',
    open({ weight: 31.24, price: 6842.1895006402 }),
    [
      ['othForfeit', '100'],
      ['spec', '6'],
      ['othForfeit', ''],
    ],
    { amount: '213750.00' },
  ],
  [
    'also on its stored sheet',
    storedLot(213_750),
    [
      ['othForfeit', '100'],
      ['spec', '6'],
      ['othForfeit', ''],
    ],
    { amount: '213750.00' },
  ],
  ['goes by its price again once it is weighed anew', storedLot(210_000), [['settleWeight', '31']], { amount: '212107.89' }],
  ['goes by a price that was never rounded', storedLot(44_535.5, { settleWeight: 6.227, settlePrice: 7152 }), [['settleWeight', '31.73']], { amount: '226932.96' }],
  ['costs what its hand price makes it', open({ weight: 20.72 }), [['handAmount', '1000']], { price: '1015.59', amount: '21043.02' }],
])('what was sold as a whole %s', (_, line, entries, follows) => expect(type(line, entries, lot)).toMatchObject(follows))

test.each<[SettleField, string, string]>([
  ['cinderWeight', '0.12345', '重量请保留6位正整数,4位小数'],
  ['handAmount', '1969.311', '到手价请保留5位正整数,2位小数'],
  ['amount', '505.005', '金额请保留11位正整数,2位小数'],
  ['amount', '0', '金额不能为0'],
  ['vatPaid', '', '请输入代扣增值税额'],
  ['surTaxPaid', '0.255', '金额请保留11位正整数,2位小数'],
])('%s %s: %s', (field, text, fault) => expect(settleFaults[field](text)).toBe(fault))

test.each<[string, price: number, SettledEntry[], fault: string]>([
  ['came with the order', 150_000, [], ''],
  ['a typed amount makes of it', 150_000, [['amount', '2999999']], ''],
  ['an amount makes of a smaller one', 2000, [['amount', '2999999']], '结算单价请保留5位正整数,2位小数'],
])('of dear goods any price passes that %s, with its hand price: %d', (_, price, entries, fault) => {
  const line = type(open({ price }), entries)
  const faults = (['price', 'handAmount'] as const).map((field) => typedFault(line.accepted[field], settleFaults[field])(line[field]))
  expect(faults).toEqual([fault, ''])
})

test.each([
  ['', 7, 5],
  ['no JSON', 7, 5],
  ['{}', 7, 12],
  ['{"withholding":{"addTax":3}}', null, 5],
  ['{"payment":{"addTax":1,"personalTax":0.5,"vatSurcharge":8}}', 7, 5],
])('the surcharge by shop "%s" and city %s is %s per cent', (config, cityTax, surcharge) => expect(settlementRates(config, cityTax).withholding.vatSurcharge).toBe(surcharge))

test('the city’s surcharge changes what is withheld', () => {
  const line = open({ weight: 1, price: 505 }, { rates: settlementRates('{}', 7) })
  expect(line).toMatchObject({ surTaxPaid: '0.60', settlementPayment: '496.90' })
})
