import { companies, type Member } from '../accounts'
import { Refusal, type GuestHandlers, type Handlers } from '../handler'
import { createToken, decipher, endToken, findMember } from '../members'
import { checkCode } from '../smsCodes'
import type { UserInfo } from '../../src/commands/accountRecords'

/** What the app learns of a member: all but what the stand-in keeps for itself. */
export function publicUser({ password: _, is: __, ...user }: Member): UserInfo {
  return user
}

export const guestHandlers: GuestHandlers = {
  user_login(request) {
    const member = findMember(request.accountNo)
    if (request.loginType === 2) {
      if (!checkCode(request.accountNo, 1, request.checkCode)) throw new Refusal('验证码错误或已失效')
      if (!member) throw new Refusal('该手机号尚未注册')
    } else if (!member || member.password !== decipher(request.password)) {
      throw new Refusal('账号或密码错误')
    }
    return { ...publicUser(member), token: createToken(member) }
  },
}

export const handlers: Handlers = {
  update_logout_status(_, __, token) {
    endToken(token)
    return true
  },

  user_detail: (_, user) => publicUser(user),

  get_user_info_prove_type: (_, user) => ({ proveType: user.proveType }),

  company_detail_no_auth: (_, user) => companies.find(({ id }) => id === user.companyId) ?? null,
}
