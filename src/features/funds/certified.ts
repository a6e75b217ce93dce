import type { UserInfo } from '@/commands/accountRecords'
import { passes } from '@/composables/useSubmit'

export const isPerson = ({ registerProveType }: Partial<UserInfo>): boolean => registerProveType === 1

/** Nobody opens or changes an account before he, or his company, is certified; tells him so. */
export const isCertified = (user: Partial<UserInfo>): boolean =>
  isPerson(user)
    ? passes([[user.proveType !== 1, '请先完成个人认证']])
    : passes([[user.proveType !== 2, '请先完成企业认证']])
