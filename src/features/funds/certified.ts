import type { UserInfo } from '@/commands/accountRecords'
import { passes } from '@/composables/useSubmit'
import { CERTIFIED, MEMBER } from '@/util/statuses'

export const isPerson = ({ registerProveType }: Partial<UserInfo>): boolean => registerProveType === MEMBER.person

/** Nobody opens or changes an account before he, or his company, is certified; tells him so. */
export const isCertified = (user: Partial<UserInfo>): boolean =>
  isPerson(user)
    ? passes([[user.proveType !== CERTIFIED.asPerson, '请先完成个人认证']])
    : passes([[user.proveType !== CERTIFIED.asCompany, '请先完成企业认证']])
