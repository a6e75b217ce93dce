import { command } from './client'
import type { UserInfo } from './records'

interface LoginDevice {
  accountNo: string
  type: 1
  isApp: true
  /** The push service's id of this device. */
  cid: string
}

export type LoginRequest = LoginDevice & ({ loginType: 1; password: string } | { loginType: 2; checkCode: string })

export const auth_image_code = command('auth_image_code')
export const check_mobile_code = command('check_mobile_code')
export const get_image_code = command('get_image_code')
export const query_prov_company = command('query_prov_company')
export const send_mobile_verification_code = command('send_mobile_verification_code')
export const user_check_account = command('user_check_account')
export const user_forget_password = command('user_forget_password')
export const user_login = command<LoginRequest, UserInfo>('user_login')
export const user_register = command('user_register')
export const user_update_mobile = command('user_update_mobile')
