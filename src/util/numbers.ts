import { BigNumber } from 'bignumber.js'
import { numToThs, type NumberLike } from './filters'

// Not strict: an unreadable value is NaN, never an error.
const Decimal = BigNumber.clone({ DECIMAL_PLACES: 20, ROUNDING_MODE: BigNumber.ROUND_HALF_UP, STRICT: false })

const decimal = (value: NumberLike) => new Decimal(value ?? NaN)

/** Rounds the decimal number that the value reads as, so 1.005 gives 1.01; what cannot be read counts as 0. */
export const toFixed = (value: NumberLike, places = 2): string => decimal(Number(value) || 0).toFixed(places)

export function showAmount(value?: NumberLike): string {
  if (value === '') return '-'
  return numToThs(toFixed(String(value ?? 0).replaceAll(',', '')))
}

export const showWeight = (value?: NumberLike): string => (value === '' ? '-' : numToThs(toFixed(value, 4)))

export function sumFormat(value?: NumberLike, places = 2): string {
  if (!value) return places === 2 ? '0.00' : ' 0.0000'
  return numToThs(toFixed(value, places))
}

export function thsToNum(value?: NumberLike): number {
  if (!value) return 0
  return typeof value === 'number' ? value : parseFloat(value.replaceAll(',', ''))
}

export const isNumber = (value: unknown): value is number => typeof value === 'number'

export const bigAdd = (a: NumberLike = 0, b: NumberLike = 0): number => decimal(a).plus(decimal(b)).toNumber()

/** For a formula of several steps, which is rounded once, at its end. What cannot be read counts as 0. */
export const exact = (value: NumberLike): BigNumber => {
  const number = decimal(value)
  return number.isNaN() ? decimal(0) : number
}

/** What a figure comes to in all rows. What cannot be read counts as 0. */
export const total = <Row>(rows: readonly Row[], figure: (row: Row) => NumberLike): number =>
  rows.reduce((sum, row) => sum.plus(exact(figure(row))), exact(0)).toNumber()

const rounded = (result: BigNumber, places?: number) => (places === undefined ? result : result.decimalPlaces(places)).toNumber()

export const bigMinus = (a: NumberLike, b: NumberLike, places?: number): number => rounded(exact(a).minus(exact(b)), places)

export const bigMultipy = (a: NumberLike, b: NumberLike, places?: number): number => rounded(exact(a).times(exact(b)), places)

export const bigDivide = (a: NumberLike, b: NumberLike, places?: number): number => rounded(exact(a).div(exact(b)), places)

const NUMERALS = '零壹贰叁肆伍陆柒捌玖'
const PLACES = ['仟', '佰', '拾', '']
const GROUPS = ['兆', '亿', '万', '元']

/** Writes every digit with its unit; the last digit takes the last unit. */
const spell = (digits: string, units: string[]) =>
  [...digits].map((digit, index) => NUMERALS.charAt(Number(digit)) + units.at(index - digits.length)).join('')

/** The amount as payment forms write it; the empty text for what is no amount or has no words (10^16 yuan and more). */
export function moneyToChinese(amount: NumberLike): string {
  const value = Number(amount)
  if (!(Math.abs(value) < 1e16)) return ''

  const [yuan = '', cents = ''] = decimal(Math.abs(value)).toFixed(2, BigNumber.ROUND_DOWN).split('.')
  const groups = yuan === '0' ? [] : (yuan.match(/\d{1,4}(?=(\d{4})*$)/g) ?? [])
  const whole = groups.map((group, index) => (spell(group, PLACES).replace(/(零.)*零$/, '') || '零') + GROUPS.at(index - groups.length))
  const fraction = spell(cents, ['角', '分']).replace(/零./g, '') || '整'

  const words = (whole.join('') + fraction)
    .replace(/(零.)*零元/, '元')
    .replace(/(零.)+/g, '零')
    .replace(/^整$/, '零元整')
  return (value < 0 ? '欠' : '') + words
}
