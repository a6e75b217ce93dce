/*
 * Answers the commands about a person's account, from registration and login to a new mobile
 * number and leaving. The guest handlers find a member by mobile number, while the others are
 * handed the member who asks. Both write straight to the shared member objects, so a change is
 * visible to whatever reads them next. Checks throw a Refusal and stand before the first write, so
 * a refused command leaves the member as it was. Most codes need a pass from the slider before
 * they are sent, and the command that follows checks the code again.
 */
import { SMS_CODE_TYPE, type SmsCodeType, type UserInfo } from '../../src/commands/accountRecords'
import { CERTIFIED } from '../../src/util/statuses'
import { companies, type Member } from '../accounts'
import { askCarrier, demandConfirmed } from '../carrier'
import { Answer, Refusal, type GuestHandlers, type Handlers } from '../handler'
import { transports } from '../freight'
import { demandNothingOpen } from '../leaving'
import { createToken, decipher, endToken, enrol, findMember, members } from '../members'
import { menuTree } from '../menus'
import { missions } from '../missions'
import { driverAccounts, drivers } from '../registry'
import { createChallenge, judgeAnswer, takePass } from '../slider'
import { checkCode, sendCode } from '../smsCodes'

/**
 * Codes of these kinds are sent without a slider pass.
 */
const cancellations: SmsCodeType[] = [SMS_CODE_TYPE.cancelPerson, SMS_CODE_TYPE.cancelCompany]
/**
 * Codes of these kinds are of use only to a number that is already registered.
 */
const ofMembers: SmsCodeType[] = [SMS_CODE_TYPE.login, SMS_CODE_TYPE.password]

function demandCode(mobile: string, type: SmsCodeType, code: string): void {
  if (!checkCode(mobile, type, code)) throw new Refusal('验证码错误或已失效')
}

function demandFree(mobile: string): void {
  if (findMember(mobile)) throw new Refusal('该手机号已注册')
}

/** What the app learns of a member: all but what the stand-in keeps for itself. */
function publicUser({ password: _, is: __, ...user }: Member): UserInfo {
  // The rest pattern passes on whatever it does not name, so a new internal field of Member has to
  // be named in it as well.
  return user
}

export const guestHandlers: GuestHandlers = {
  user_login(request) {
    const member = findMember(request.accountNo)
    // Login type 2 goes by SMS code, any other by password. The password branch gives the same
    // refusal for an unknown number and a wrong password; the code branch tells that a number is
    // unregistered only after the code was right.
    if (request.loginType === 2) {
      if (!checkCode(request.accountNo, 1, request.checkCode)) throw new Refusal('验证码错误或已失效')
      if (!member) throw new Refusal('该手机号尚未注册')
    } else if (!member || member.password !== decipher(request.password)) {
      throw new Refusal('账号或密码错误')
    }
    return { ...publicUser(member), token: createToken(member) }
  },

  get_image_code: (_, host) => createChallenge(host),

  auth_image_code: ({ checkCode, x, time }) => ({ authCode: judgeAnswer(checkCode, x, time) }),

  send_mobile_verification_code({ mobile, type, authCode }) {
    // The pass is demanded first, so without one nobody learns from the refusals below whether a
    // number is registered.
    if (!cancellations.includes(type)) takePass(authCode)
    if (type === SMS_CODE_TYPE.register) demandFree(mobile)
    if (ofMembers.includes(type) && !findMember(mobile)) throw new Refusal('该手机号尚未注册')
    sendCode(mobile, type)
  },

  query_prov_company: ({ companyName }) => companies.map(({ name }) => name).filter((name) => name.includes(companyName)),

  user_register({ mobile, code, pwd, registerProveType, registerCompanyName }) {
    demandFree(mobile)
    demandCode(mobile, SMS_CODE_TYPE.register, code)
    // The provisional name takes the last four digits: 13800000001 becomes 用户0001.
    const member = enrol(
      {
        mobile,
        name: `用户${mobile.slice(-4)}`,
        registerProveType,
        proveType: CERTIFIED.no,
        proveTypeStr: '',
        companyId: null,
        is: '',
      },
      decipher(pwd),
    )
    // The company's name is kept as mere text; companyId stays null, so no company is linked yet.
    member.companyName = registerCompanyName ?? null
  },

  // A wrong code is an ordinary answer with the result fail here, not a Refusal as in demandCode.
  check_mobile_code: ({ mobile, type, checkCode: code }) =>
    new Answer(null, checkCode(mobile, type, code) ? { result: 'success' } : { result: 'fail', mess: '验证码错误或已失效' }),

  user_forget_password({ mobile, type, checkCode: code, pwd }) {
    demandCode(mobile, type, code)
    const member = findMember(mobile)
    if (!member) throw new Refusal('该手机号尚未注册')
    member.password = decipher(pwd)
    return new Answer(null, { result: 'success', mess: '密码修改成功' })
  },
}

export const handlers: Handlers = {
  update_logout_status(_, __, token) {
    endToken(token)
  },

  user_detail: (_, user) => publicUser(user),

  user_refresh_login: (_, user) => ({ ...publicUser(user), token: createToken(user) }),

  get_user_info_prove_type: (_, user) => user.proveType,

  tree_qor_user_web_menu_app: menuTree,

  user_save_head({ portraitUrl }, user) {
    if (!portraitUrl) throw new Refusal('请选择头像')
    user.portraitUrl = portraitUrl
  },

  user_check_account({ account, type, authCode }, user) {
    takePass(authCode)
    if (account !== user.mobile) throw new Refusal('手机号与当前账号不一致')
    sendCode(account, type)
  },

  telecom3_factors({ mobile = '', name, cardNumber, isUpdate }, user) {
    // Only a change of number needs these checks: the new number must be free, and name and
    // identity number must match those of the member.
    if (isUpdate) {
      demandFree(mobile)
      if (!user.name) throw new Refusal('请先完成个人认证')
      if (name !== user.name || cardNumber !== user.cardNumber) throw new Refusal('手机号与姓名、身份证号码不一致')
    }
    return askCarrier(mobile)
  },

  user_update_mobile({ mobile, checkCode: code, flowId }, user) {
    // Asked again although telecom3_factors asked already, because somebody may have registered
    // the number in between.
    demandFree(mobile)
    demandConfirmed(flowId, mobile, code)
    // Carriers know a driver, and his tasks, by his number.
    const known = [...missions, ...drivers, ...driverAccounts, ...transports.flatMap(({ vehicles }) => vehicles)]
    // Those records hold copies of the number. They are found by the old one, so this has to run
    // before user.mobile is overwritten.
    for (const record of known) if (record.phone === user.mobile) record.phone = mobile
    user.mobile = mobile
  },

  person_cancel({ verifyCode }, user) {
    demandCode(user.mobile, SMS_CODE_TYPE.cancelPerson, verifyCode)
    demandNothingOpen(user)
    members.splice(members.indexOf(user), 1)
  },
}
