import { SMS_CODE_TYPE, type SmsCodeType } from '../../src/commands/records'
import { Refusal, type GuestHandlers } from '../handler'
import { findMember } from '../members'
import { createChallenge, judgeAnswer, takePass } from '../slider'
import { sendCode } from '../smsCodes'

const cancellations: SmsCodeType[] = [SMS_CODE_TYPE.cancelPerson, SMS_CODE_TYPE.cancelCompany]
const ofMembers: SmsCodeType[] = [SMS_CODE_TYPE.login, SMS_CODE_TYPE.password]

export const guestHandlers: GuestHandlers = {
  get_image_code: (_, host) => createChallenge(host),

  auth_image_code: ({ checkCode, x, time }) => ({ authCode: judgeAnswer(checkCode, x, time) }),

  send_mobile_verification_code({ mobile, type, authCode }) {
    if (!cancellations.includes(type)) takePass(authCode)
    if (type === SMS_CODE_TYPE.register && findMember(mobile)) throw new Refusal('该手机号已注册')
    if (ofMembers.includes(type) && !findMember(mobile)) throw new Refusal('该手机号尚未注册')
    sendCode(mobile, type)
    return true
  },
}
