import { afterEach, describe, expect, it } from 'vitest'
import { formatMoney, formatWeight, formatWeightFun, numToThs } from './filters'
import { bigAdd, bigDivide, bigMinus, bigMultipy, isNumber, moneyToChinese, showAmount, showWeight, sumFormat, thsToNum, toFixed } from './numbers'
import { weightCfg } from './weightCfg'

describe('rounding half-up on the decimal value', () => {
  it.each([
    [1.005, 2, '1.01'],
    [2.675, 2, '2.68'],
    [0.125, 2, '0.13'],
    [-1.005, 2, '-1.01'],
    [12.5, 2, '12.50'],
    [12.5, 0, '13'],
    ['', 2, '0.00'],
    [null, 4, '0.0000'],
    [undefined, 2, '0.00'],
    ['面议', 2, '0.00'],
    ['1,234', 2, '0.00'],
  ])('toFixed(%j, %j) is %s', (value, places, text) => expect(toFixed(value, places)).toBe(text))

  it.each([
    ['', '-'],
    [null, '0.00'],
    [undefined, '0.00'],
    ['1,234.5', '1,234.50'],
    [-1234.565, '-1,234.57'],
    ['面议', '0.00'],
  ])('showAmount(%j) is %s', (value, text) => expect(showAmount(value)).toBe(text))

  it.each([
    ['', '-'],
    [null, '0.0000'],
    [undefined, '0.0000'],
    ['1,234.5', '0.0000'],
    [12345.6, '12,345.6000'],
    [1234.56785, '1,234.5679'],
  ])('showWeight(%j) is %s', (value, text) => expect(showWeight(value)).toBe(text))

  it.each([
    [0, 2, '0.00'],
    [0, 4, ' 0.0000'],
    ['0', 4, '0.0000'],
    [1234567.891, 2, '1,234,567.89'],
  ])('sumFormat(%j, %j) is "%s"', (value, places, text) => expect(sumFormat(value, places)).toBe(text))
})

describe('the filters round the binary value', () => {
  it.each([
    [1.005, '1.00'],
    [2.675, '2.67'],
    [0.125, '0.13'],
    ['12.5元', '12.50'],
    ['1,234.5', '1.00'],
    [null, '0.00'],
    ['面议', 'NaN'],
  ])('formatMoney(%j) is %s', (value, text) => expect(formatMoney(value)).toBe(text))

  it.each([
    [1234.56785, '1234.5678'],
    [12, '12.0000'],
    ['', '0.0000'],
    ['面议', '面议'],
  ])('formatWeight(%j) is %s', (value, text) => expect(formatWeight(value)).toBe(text))

  it.each(['', null, undefined, '1,234'])('formatWeightFun hands %j back', (value) => expect(formatWeightFun(value)).toBe(value))

  afterEach(() => void (weightCfg.globalWeightData = 4))
  it.each([
    [2, '12.50'],
    [0, '12.5000'],
  ])('a weight follows the configured decimals: %i', (places, text) => {
    weightCfg.globalWeightData = places
    expect(formatWeight(12.5)).toBe(text)
  })
})

it.each([
  [1234567.891, '1,234,567.891'],
  ['1234.56789', '1,234.56789'],
  [1234567, '1,234,567'],
  [-1234, '-1,234'],
  [-123, '-123'],
  [999, '999'],
  [undefined, ''],
])('numToThs(%j) is %s', (value, text) => expect(numToThs(value)).toBe(text))

it.each([
  ['1,234.5', 1234.5],
  ['', 0],
  [12, 12],
  ['面议', NaN],
])('thsToNum(%j) is %d', (value, number) => expect(thsToNum(value)).toBe(number))

it.each([
  [NaN, true],
  ['12', false],
])('isNumber(%j) is %s', (value, is) => expect(isNumber(value)).toBe(is))

it.each([
  ['0.1 + 0.2', bigAdd(0.1, 0.2), 0.3],
  ['1 + nothing', bigAdd(1), 1],
  ['"" + 1', bigAdd('', 1), NaN],
  ['null + 1', bigAdd(null, 1), NaN],
  ['"" - 1', bigMinus('', 1), -1],
  ['0.3 - 0.1', bigMinus(0.3, 0.1), 0.2],
  ['1.5 × 2, 2 places', bigMultipy(1.5, 2, 2), 3],
  ['1.005 × 1, 2 places', bigMultipy(1.005, 1, 2), 1.01],
  ['1 ÷ 3', bigDivide(1, 3), 0.3333333333333333],
  ['1 ÷ 3, 2 places', bigDivide(1, 3, 2), 0.33],
  ['5 ÷ 0, 2 places', bigDivide(5, 0, 2), Infinity],
  ['0 ÷ 0', bigDivide(0, 0), NaN],
])('%s', (_, result, expected) => expect(result).toBe(expected))

it.each([
  [1234.56, '壹仟贰佰叁拾肆元伍角陆分'],
  [100, '壹佰元整'],
  [101, '壹佰零壹元整'],
  [1010, '壹仟零壹拾元整'],
  [10000, '壹万元整'],
  [100000001, '壹亿零壹元整'],
  [1000000000000, '壹兆元整'],
  [1.05, '壹元伍分'],
  [20.3, '贰拾元叁角'],
  [0.5, '伍角'],
  [0.129, '壹角贰分'],
  [1.15, '壹元壹角伍分'],
  [0, '零元整'],
  ['', '零元整'],
  [-5, '欠伍元整'],
  ['面议', ''],
  [1e16, ''],
])('moneyToChinese(%j) is %s', (amount, words) => expect(moneyToChinese(amount)).toBe(words))
