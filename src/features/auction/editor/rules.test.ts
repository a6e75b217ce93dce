// @vitest-environment happy-dom
import { expect, test } from 'vitest'
import { purchase, sale } from '../sides'
import { dishFaults, enrolmentFault, previewFault } from './rules'
import type { DishRow } from './session'

/** Nothing is filled yet. */
const blank = { dishType: 0, yard: '', weight: '', estimatePrice: '', startPrice: '', priceRange: '', ownership: { files: [] } } as unknown as DishRow

const day = (number: number) => new Date(2026, 11, number).getTime()

test.each([
  [null, '请选择预展时间'],
  [[day(24), day(25)], '周期不得低于2日'],
  [[day(24), day(26)], ''],
] as const)('goods can be looked at for three days: %j', (preview, fault) => expect(previewFault(preview && [...preview])).toBe(fault))

test.each([
  ['', '起拍报名数不能为空'],
  ['1.5', '请输入正整数'],
  ['00', '不能为0'],
  ['2', ''],
])('companies that must sign up: "%s"', (count, fault) => expect(enrolmentFault(count)).toBe(fault))

test.each([
  ['weight', {}, '请输入重量'],
  ['weight', { dishType: 1 }, ''],
  ['weight', { dishType: 1, weight: '0' }, '重量不能为0'],
  ['weight', { weight: '1234567' }, '重量请保留6位正整数,4位小数'],
  ['weight', { weight: '12.' }, '重量请保留6位正整数,4位小数'],
  ['startPrice', { startPrice: '0.00' }, '金额不能为0'],
  ['yard', { yard: '一二三四五六七八九十一二三四五六' }, '最多输入15位'],
  ['priceRange', {}, '请输入加价幅度'],
] as const)('%s of a dish with %j', (field, entries, fault) => expect(dishFaults(sale, { ...blank, ...entries })[field]).toBe(fault))

test('sealed bids need no step', () => {
  expect(dishFaults(purchase, blank).priceRange).toBe('请输入减价幅度')
  expect(dishFaults(purchase, blank, true).priceRange).toBe('')
})
