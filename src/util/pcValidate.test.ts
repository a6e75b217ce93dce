/*
 * Runs the form rules over tables of sample values. One table is for rules that answer with a
 * message, where the empty text means accepted; the other is for tests that answer true or false,
 * with a list of values to accept and one to refuse. The loops below each table turn its keys into
 * test titles, so a new rule needs only a new entry.
 */
import { describe, expect, it } from 'vitest'
import * as rules from './pcValidate'

const price13 = '金额请保留13位正整数,2位小数'
const price6 = '金额请保留6位正整数,2位小数'
/**
 * Both price rules check the size first and zero second, so 0.00 passes the size and gets this
 * message.
 */
const zeroPrice = '金额不能为0'

/**
 * Empty values are where the rules differ. `isPrice` skips the format for null, then reads it as 0
 * and gives the zero message; `isUnitPrice` refuses null by its format already. The empty text
 * passes both.
 */
const ruleCases: Record<string, [rule: (value: string | number | null | undefined) => string, [unknown, string][]]> = {
  validateCode: [
    rules.validateCode,
    [
      ['123456', ''],
      ['', ''],
      ['12345', '短信验证码格式不准确'],
      ['12345a', '短信验证码格式不准确'],
    ],
  ],
  validatePhone: [
    rules.validatePhone,
    [
      ['12012345678', ''],
      ['', ''],
      ['1201234567', '手机号码格式不正确'],
    ],
  ],
  isMobilePhone: [
    rules.isMobilePhone,
    [
      ['13812345678', ''],
      ['', ''],
      ['12012345678', '请输入正确的手机号码'],
    ],
  ],
  isRealName: [
    rules.isRealName,
    [
      ['王阿根', ''],
      ['买买提·阿不都·热合曼', ''],
      ['买买提·阿不都·热合曼·江', '请输入真实姓名'],
      ['王', '请输入真实姓名'],
      ['王a', '请输入真实姓名'],
    ],
  ],
  isIdentity: [
    rules.isIdentity,
    [
      ['32010219900231123x', ''],
      ['', ''],
      ['320102210002011234', '请输入正确的身份证号码'],
      ['320102199013011234', '请输入正确的身份证号码'],
    ],
  ],
  isNum: [
    rules.isNum,
    [
      ['999999', ''],
      [null, ''],
      ['1000000', '最多为6位正整数'],
      ['1.5', '最多为6位正整数'],
    ],
  ],
  isNumber: [
    rules.isNumber,
    [
      ['0', ''],
      ['', ''],
      [null, '请输入正整数'],
      ['1.5', '请输入正整数'],
    ],
  ],
  isPrice: [
    rules.isPrice,
    [
      ['9999999999999.99', ''],
      ['.5', ''],
      ['', ''],
      ['12345678901234', price13],
      ['1.234', price13],
      ['12.', price13],
      ['0.00', zeroPrice],
      [0, zeroPrice],
      [null, zeroPrice],
    ],
  ],
  isUnitPrice: [
    rules.isUnitPrice,
    [
      ['999999.99', ''],
      ['', ''],
      [null, price6],
      ['1234567', price6],
      ['0', zeroPrice],
    ],
  ],
  isZero: [
    rules.isZero,
    [
      [0, ''],
      ['', ''],
      ['5', ''],
      ['0.00', '不能为0'],
    ],
  ],
  validZero: [
    rules.validZero,
    [
      ['', ''],
      [null, ''],
      ['5', ''],
      [0, '不能为0'],
      ['0.00', '不能为0'],
    ],
  ],
  isZeroWeight: [
    rules.isZeroWeight,
    [
      ['0.00', ''],
      ['', ''],
      [' 0 ', '重量不能为0'],
      [0, '重量不能为0'],
    ],
  ],
}

describe.each(Object.entries(ruleCases))('%s', (_, [rule, cases]) => {
  // `%j` keeps 0, "0" and null apart in the titles. The cast only satisfies the compiler: numbers
  // and null reach the rule as they are.
  it.each(cases)('%j gives "%s"', (value, message) => expect(rule(value as string)).toBe(message))
})

/**
 * The samples sit on the limits: 20 characters pass as a password and 21 do not, and the space in
 * "abcd efgh" counts as its second kind of character. `isIdCard` takes the birth year 2100, which
 * `isIdentity` refuses above.
 */
const testCases: Record<string, [test: (value: string) => boolean, accepted: string[], refused: string[]]> = {
  validatePassword: [rules.validatePassword, ['abcdefg1', 'ABCDEFG!', 'abcd efgh', 'a1'.repeat(10)], ['abcdefgh', '        ', 'abcde1!', 'a1'.repeat(10) + 'a', 'abcdef1废']],
  isMobile: [rules.isMobile, ['13812345678', '+8613812345678', '008613812345678'], ['12012345678', '8613812345678']],
  isIdCard: [rules.isIdCard, ['32010219900231123x', '320102210002011234'], ['320102170002011234', '']],
  isBankCardNo: [rules.isBankCardNo, ['6222021234567890123', 'A'.repeat(25)], ['1'.repeat(26), '6222 0212', '6222-02', '']],
  isBankCardName: [rules.isBankCardName, ['中国银行南京分行1', '行'.repeat(50)], ['中国 银行', '银行(南京)', '行'.repeat(51)]],
  isEmail: [rules.isEmail, ['li_wei-1@steel.cn', 'li@steel.com.cn', 'li@steel.group'], ['li.wei@steel.cn', 'li@steel.c', 'li@cn', 'li@steel.cn.', 'li@steel.cn\n']],
  isInteger: [rules.isInteger, ['012', ''], ['-1', '1.0']],
}

it.each(Object.entries(testCases))('%s', (_, [test, accepted, refused]) => {
  // Comparing the misjudged values with an empty list makes a failure name them.
  expect(accepted.filter((value) => !test(value))).toEqual([])
  // `filter` also passes the index, which these tests ignore because they take a single parameter.
  expect(refused.filter(test)).toEqual([])
})
