import { expect, it } from 'vitest'
import { checkLine, fitTogether, linesOf, readCart, tick, tickAll, tickedGroups, tickedOf, toOrder, totalsOf, type CartLine } from './cart'
import type { CartItem } from '@/commands/marketRecords'

const item = {
  id: 1,
  status: 0,
  disabled: 0,
  companyId: 102,
  companyName: '常州瑞丰',
  mobile: '13800000002',
  weight: 50,
  lockWeight: 0,
  weightUnit: '吨',
  minTradeWeight: '5',
  maxTradeWeight: '40',
  num: 8,
  price: '1.00',
  taxRate: 13,
  deliveryType: 1,
} as CartItem

const line = (fields: Partial<CartLine> = {}): CartLine => ({ ...readCart([{ companyName: '', item: [item] }])[0]!.lines[0]!, ...fields })

it.each([
  [{ saleWeight: '' }, '重量不能为空!'],
  [{ saleWeight: '0.0' }, '重量不能为0'],
  [{ saleWeight: '50.1' }, '最大重量不能超过50'],
  [{ saleWeight: '12.34567' }, '重量请保留6位正整数,4位小数'],
  [{ saleWeight: '.' }, '重量请保留6位正整数,4位小数'],
  [{ saleWeight: '4.9' }, '最大重量不能小于5'],
  [{ saleWeight: '41' }, '最大重量不能大于40'],
  [{ saleWeight: '', saleNum: '0' }, '重量不能为空!'],
  [{ saleWeight: '5', saleNum: '0' }, '数量不能为0'],
  [{ saleWeight: '5', saleNum: '9' }, '最大数量不能超过8'],
  [{ saleWeight: '5', saleNum: '1.5' }, '最多为6位正整数'],
  [{ saleWeight: '5', saleNum: '1234567' }, '最大数量不能超过8'],
  [{ saleWeight: '5', saleNum: '8' }, undefined],
  [{ saleWeight: '5', saleNum: '9', num: null }, undefined],
  [{ saleWeight: '0.00000' }, '重量不能为0'],
  [{ saleWeight: '50.00001' }, '最大重量不能超过50'],
  [{ saleWeight: '40', saleNum: '8', lockWeight: 20, lockNum: 1 }, undefined],
  [{ saleWeight: '40', weight: null as never }, undefined],
  [{ saleWeight: '45', weightUnit: '不限量' }, undefined],
  [{ saleWeight: '51', weightUnit: '不限量' }, '最大重量不能超过50'],
])('tells what is wrong with %o: %s', (fields, fault) => {
  const checked = line(fields)
  expect([checkLine(checked), checked.fault?.text]).toEqual([!fault, fault])
})

it('keeps what the buyer has ticked and typed when the cart loads again, as far as it can still be bought', () => {
  const entered = { saleWeight: '12.5', saleNum: '2', buyerMaterialName: '一号场', transportCity: '苏州', isChecked: true }
  const before = [{ companyName: 'A', lines: [1, 2, 3].map((id) => line({ id, ...entered })) }]
  const [kept, reduced, ended, added] = linesOf(
    readCart([{ companyName: 'A', item: [item, { ...item, id: 2, weight: 10 }, { ...item, id: 3, status: 1 }, { ...item, id: 4 }] }], before),
  )
  expect(kept).toMatchObject({ ...entered, fault: null })
  expect(reduced).toMatchObject({ ...entered, weight: 10, fault: { entry: 'weight', text: '最大重量不能超过10' } })
  for (const fresh of [ended, added]) expect(fresh).toMatchObject({ saleWeight: '', buyerMaterialName: '', isChecked: false })
})

it('ticks and counts only the lines that can be bought', () => {
  const [a, b, ended] = [line(), line(), line({ status: 1 })]
  const lines = [a, b, ended]
  const states = [tickedOf(lines)]
  tick(a, true)
  states.push(tickedOf(lines))
  tickAll(lines)
  states.push(tickedOf(lines))
  expect(states).toEqual(['none', 'some', 'all'])
  expect(
    tickedGroups([
      { companyName: 'A', lines },
      { companyName: 'B', lines: [ended] },
    ]),
  ).toEqual([{ companyName: 'A', lines: [a, b] }])
  tickAll(lines)
  expect(tickedOf(lines)).toBe('none')
  expect(tickedOf([ended])).toBeNull()
})

it('lets lines go to the checkout together that have one seller, one rate and one way of delivery', () => {
  const others = [{}, { companyName: '老周' }, { taxRate: 3 }, { deliveryType: 0 as const }]
  expect(others.map((fields) => fitTogether([line(), line(fields)]))).toEqual([true, false, false, false])
})

it('rounds each line before it adds them, and orders what it shows', () => {
  const lines = [line({ saleWeight: '0.333' }), line({ saleWeight: '0.333' }), line({ saleWeight: '' })]
  expect(totalsOf(lines)).toEqual({ amount: 0.66, weight: 0.666 })
  expect(toOrder(line({ saleWeight: '1.2345', price: 100.5, buyerMaterialName: '一号场', transportCity: '苏州' }))).toEqual({
    id: 1,
    companyId: 102,
    companyName: '常州瑞丰',
    mobile: '13800000002',
    amount: 124.07,
    num: '',
    weight: '1.2345',
    buyerMaterialName: '一号场',
    transportCity: '苏州',
  })
})
