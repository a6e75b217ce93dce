import { command } from './client'
import type { SmsCodeType, UserInfo } from './records'

interface LoginDevice {
  accountNo: string
  type: 1
  isApp: true
  /** The push service's id of this device. */
  cid: string
}

export type LoginRequest = LoginDevice & ({ loginType: 1; password: string } | { loginType: 2; checkCode: string })

/** A puzzle of the slider check; its measures are px of a picture shown at 320 × 160. */
export interface SliderChallenge {
  checkCode: string
  /** From the picture's top edge to the piece's. */
  y: number
  /** Both without a scheme. */
  baseImage: string
  baseTargetImage: string
}

interface SliderAnswer {
  checkCode: string
  /** From touch to release, in milliseconds. */
  time: number
  x: number
}

interface CodeRequest {
  mobile: string
  type: SmsCodeType
  /** The pass of the slider check. Cancellations go without it, and tell the bank whose account it is. */
  authCode?: string
  transtype?: 860013
  userphone?: string
  username?: string
  bankUserId?: string | null
}

interface CodeProof {
  mobile: string
  checkCode: string
  type: SmsCodeType
}

/** Both passwords are enciphered. */
interface Registration {
  mobile: string
  code: string
  pwd: string
  confirmPwd: string
  agree: 1
  type: 0
  registerProveType: 1 | 2 | 3
  /** The employer, of an employee only. */
  registerCompanyName?: string
}

export const auth_image_code = command<SliderAnswer, { authCode: string }>('auth_image_code')
export const check_mobile_code = command<CodeProof>('check_mobile_code')
export const get_image_code = command<void, SliderChallenge>('get_image_code')
export const query_prov_company = command<{ companyName: string }, string[] | null>('query_prov_company')
export const send_mobile_verification_code = command<CodeRequest>('send_mobile_verification_code')
export const user_check_account = command<{ account: string; type: SmsCodeType; authCode: string }>('user_check_account')
export const user_forget_password = command<CodeProof & { pwd: string; confirmPwd: string }>('user_forget_password')
export const user_login = command<LoginRequest, UserInfo>('user_login')
export const user_register = command<Registration>('user_register')
export const user_update_mobile = command<CodeProof & { flowId: string }>('user_update_mobile')
