import { MEMBER } from '@/util/statuses'

/** The kinds of account that a user registers, by their `registerProveType`. */
export const accountKinds = [
  { value: MEMBER.person, label: '个人', tip: '请再生资源从业自然人选择此项' },
  { value: MEMBER.manager, label: '企业', tip: '请一般纳税人、个体工商户、物流供应商的管理者选择，初次注册时选择此项，需进行企业认证' },
  { value: MEMBER.employee, label: '企业员工', tip: '请企业旗下员工选择，无需进行企业认证' },
] as const
