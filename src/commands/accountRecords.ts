import type { Certified, MEMBER, MemberKind } from '@/util/statuses'

/** The session user. */
export interface UserInfo {
  token?: string
  userId: number
  mobile: string
  userName: string
  /** As on the identity card. */
  name: string | null
  registerProveType: MemberKind
  proveType: Certified
  /** "企业认证" when the user acts under a certified company. */
  proveTypeStr: string
  /** "企业认证" while a certified company stands behind the user. */
  businessPermission: string | null
  customerId: number | null
  companyId: number | null
  companyName: string | null
  shopId: number | null
  bankUserId: string | null
  bankCardNo: string | null
  reserveMobile: string | null
  cardNumber: string | null
  /** Percent. */
  taxRate: number | null
  portraitUrl: string | null
}

/** What an SMS code is for. */
export const SMS_CODE_TYPE = {
  register: 0,
  login: 1,
  password: 2,
  changeMobile: 3,
  backendApplication: 9,
  showBankCard: 10,
  cancelCompany: 11,
  cancelPerson: 12,
  driverMobile: 14,
} as const

export type SmsCodeType = (typeof SMS_CODE_TYPE)[keyof typeof SMS_CODE_TYPE]

/** The menu titles that the user's rights grant in one menu. */
export interface AppMenuModel {
  model: string
  childrenList: { name: string }[]
}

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

export interface SliderAnswer {
  checkCode: string
  /** From touch to release, in milliseconds. */
  time: number
  x: number
}

export interface CodeRequest {
  mobile: string
  type: SmsCodeType
  /** The pass of the slider check. Cancellations go without it, and tell the bank whose account it is. */
  authCode?: string
  transtype?: number
  userphone?: string
  username?: string
  bankUserId?: string | null
}

export interface CodeProof {
  mobile: string
  checkCode: string
  type: SmsCodeType
}

/** Both passwords are enciphered. */
export interface Registration {
  mobile: string
  code: string
  pwd: string
  confirmPwd: string
  agree: 1
  type: 0
  registerProveType: Exclude<MemberKind, typeof MEMBER.driver>
  /** The employer, of an employee only. */
  registerCompanyName?: string
}
