/*
 * Ties the names of the account commands to the types of their requests and replies, through the
 * two helpers of the client. Several replies feed a later request. The slider challenge's
 * checkCode goes back with the answer, the authCode won by it goes along when an SMS code is
 * requested, and the code from that message then proves the mobile number.
 */
import { command, question } from './client'
import type {
  AppMenuModel,
  CodeProof,
  CodeRequest,
  LoginRequest,
  Registration,
  SliderAnswer,
  SliderChallenge,
  SmsCodeType,
  UserInfo,
} from './accountRecords'

/**
 * The reply's authCode is what CodeRequest and user_check_account take.
 */
export const auth_image_code = command<SliderAnswer, { authCode: string }>('auth_image_code')
export const get_image_code = question<void, SliderChallenge>('get_image_code')
export const check_mobile_code = command<CodeProof>('check_mobile_code')
export const send_mobile_verification_code = command<CodeRequest>('send_mobile_verification_code')
/** The carrier checks that the three belong together and sends a code to the number; the reply is the check's flow id. */
export const telecom3_factors = command<{ mobile?: string; name?: string | null; cardNumber?: string | null; isUpdate?: true }, string>(
  'telecom3_factors',
)
export const user_check_account = command<{ account: string; type: SmsCodeType; authCode: string }>('user_check_account')
export const user_forget_password = command<CodeProof & { pwd: string; confirmPwd: string }>('user_forget_password')
/**
 * The loginType decides whether a password or an SMS code has to come along.
 */
export const user_login = command<LoginRequest, UserInfo>('user_login')
export const user_refresh_login = command<{ isApp: 1; cid: '' }, UserInfo | null>('user_refresh_login')
export const user_register = command<Registration>('user_register')
/**
 * Needs the flow id that telecom3_factors replies with, so that check has to come first.
 */
export const user_update_mobile = command<CodeProof & { flowId: string }>('user_update_mobile')
export const query_prov_company = question<{ companyName: string }, string[]>('query_prov_company')
export const get_user_info_prove_type = question<object, UserInfo['proveType'] | null>('get_user_info_prove_type')
export const user_detail = question<{ mobile: string }, Partial<UserInfo>>('user_detail')
export const user_save_head = command<{ portraitUrl: string }>('user_save_head')
/**
 * The request is a bare list of strings, not an object.
 */
export const tree_qor_user_web_menu_app = question<string[], AppMenuModel[]>('tree_qor_user_web_menu_app')
export const update_logout_status = command<{ userId: number | undefined }, unknown>('update_logout_status')
export const person_cancel = command<{ verifyCode: string }>('person_cancel')
