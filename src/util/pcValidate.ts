// Login uses some of these, so they are in the app's first load: no decimal library here.
import type { NumberLike } from './filters'

/** A rule of a form field: gives the message to show, or the empty text when the value is accepted. */
type RuleValidator = (value: NumberLike) => string

const matches = (pattern: RegExp, value: NumberLike) => value != null && pattern.test(String(value))

/** An empty field passes: whether it must be filled is a rule of its own. */
const filledLike =
  (pattern: RegExp, message: string): RuleValidator =>
  (value) =>
    !value || matches(pattern, value) ? '' : message

/** The message under a figure that is typed with too many digits before the point, or after it. */
export const digitsFault =
  (name: string, digits: number, decimals = 2): RuleValidator =>
  (figure) =>
    isSized(figure, digits, decimals) ? '' : `${name}请保留${digits}位正整数,${decimals}位小数`

/** The same, or that it is zero, however that is written. */
export const figureFault =
  (name: string, digits: number, decimals = 2): RuleValidator =>
  (figure) =>
    digitsFault(name, digits, decimals)(figure) || (figure !== '' && Number(figure) === 0 ? `${name}不能为0` : '')

/** Where 0.00 is meant, and only a lone 0 a slip. Its size may be told of it under a shorter name. */
export const looseFigureFault =
  (name: string, digits: number, decimals = 2, shortName = name): RuleValidator =>
  (figure) =>
    figure === '0' ? `${name}不能为0` : digitsFault(shortName, digits, decimals)(figure)

/** `none` is said where nothing has been typed. */
export const required =
  (none: string, fault: RuleValidator) =>
  (text: string): string =>
    text ? fault(text) : none

/** Limits what is typed. What came with a record was agreed on: it passes whatever its size. */
export const typedFault =
  (came: string | undefined, fault: (text: string) => string) =>
  (text: string): string =>
    Number(text) && Number(text) === Number(came) ? '' : fault(text)

/** An identity number; its year begins as told. */
const identity = (century: string) => new RegExp(`^[1-9]\\d{5}(${century})\\d{2}(0[1-9]|1[0-2])(0[1-9]|[12]\\d|3[01])\\d{3}[\\dXx]$`)

export const validateCode = filledLike(/^\d{6}$/, '短信验证码格式不准确')
export const validatePhone = filledLike(/^1\d{10}$/, '手机号码格式不正确')
export const isMobilePhone = filledLike(/^1[3-9]\d{9}$/, '请输入正确的手机号码')
export const isIdentity = filledLike(identity('18|19|20'), '请输入正确的身份证号码')
/** A mobile number, or one of a landline, with or without its area. */
export const isContactNumber = filledLike(/^(1[3-9]\d{9}|0\d{10,11}|\d{7,8}|\d{3,4}-\d{7,8})$/, '请输入正确手机格式')
export const isDriverIdentity = filledLike(identity('19|20'), '请输入正确的身份证格式')
/** Some names have parts, with a dot between them. */
export const isRealName = filledLike(/^[\u4e00-\u9fa5]{2,10}(\u00b7[\u4e00-\u9fa5]{2,10}){0,2}$/, '请输入真实姓名')
export const isNum = filledLike(/^\d{0,6}$/, '最多为6位正整数')

export const isNumber: RuleValidator = (value) => (isInteger(value) ? '' : '请输入正整数')

const amountAboveZero: RuleValidator = (value) => (value !== '' && Number(value) === 0 ? '金额不能为0' : '')

const priceFormat = filledLike(/^\d{0,13}(\.\d{1,2})?$/, '金额请保留13位正整数,2位小数')

export const isPrice: RuleValidator = (value) => priceFormat(value) || amountAboveZero(value)

export const isUnitPrice = figureFault('金额', 6)

/** Refuses a zero that was typed; the number 0 is a field that nobody has filled yet. */
export const isZero: RuleValidator = (value) => (value && Number(value) === 0 ? '不能为0' : '')

export const validZero: RuleValidator = (value) => (String(value ?? '').trim() !== '' && Number(value) === 0 ? '不能为0' : '')

export const isZeroWeight: RuleValidator = (value) => (String(value).trim() === '0' ? '重量不能为0' : '')

/** As weighbridge tickets have it. */
export const isTicketWeight = digitsFault('重量', 7, 4)

export const weightFault = looseFigureFault('重量', 6, 4)

const characterKinds = [/\d/, /[A-Z]/, /[a-z]/, /[^\dA-Za-z]/]

export const PASSWORD_RULE = '请输入长度8-20字符，大写字母、小写字母和常见标点符号至少包含2种'

export const validatePassword = (password: string): boolean =>
  password.length >= 8 &&
  password.length <= 20 &&
  password.trim() !== '' &&
  !/[\u4e00-\u9fa5]/.test(password) &&
  characterKinds.filter((kind) => kind.test(password)).length >= 2

/** A number with so many digits before the point at the most, and after it. */
export const isSized = (value: NumberLike, digits: number, decimals = 2): boolean =>
  matches(new RegExp(`^\\d{0,${digits}}(\\.\\d{1,${decimals}})?$`), value)
export const isMobile = (value: NumberLike): boolean => matches(/^(\+86|0086)?1[3-9]\d{9}$/, value)
/** Numbers that codes are sent to: some test lines begin with 11. */
export const takesCodes = (value: NumberLike): boolean => matches(/^1[13-9]\d{9}$/, value)
export const isIdCard = (value: NumberLike): boolean => matches(identity('18|19|[23]\\d'), value)
export const isBankCardNo = (value: NumberLike): boolean => matches(/^[A-Za-z\d]{1,25}$/, value)
export const isBankCardName = (value: NumberLike): boolean => matches(/^[\u4e00-\u9fa5A-Za-z\d]{1,50}$/, value)
/** Lenient after the domain's name: endings such as ".group" pass. */
export const isEmail = (value: NumberLike): boolean => matches(/^[\w-]+@[\w-]+(.[\w-]{2,3}){1,2}$/, value)
export const isInteger = (value: NumberLike): boolean => matches(/^\d*$/, value)
