import type { Check } from '@/composables/useSubmit'
import { isMobile, validatePassword } from '@/util/pcValidate'

/** A number and the code that was sent to it; `which` begins the messages. */
export const phoneChecks = (phone: string, code: string, which = ''): Check[] => [
  [!phone, `${which}手机号不能为空`],
  [!isMobile(phone), `${which}手机号不正确`],
  [code.length < 4, `${which}手机验证码不正确`],
]

export const passwordCheck = (password: string): Check => [
  !validatePassword(password),
  '密码为长度8-20字符，大写字母、小写字母和常见标点符号至少包含2种',
]

export const newPasswordChecks = (password: string, confirmation: string): Check[] => [
  [!password, '密码不能为空'],
  passwordCheck(password),
  [password !== confirmation, '设置密码和确认密码不一致'],
]
