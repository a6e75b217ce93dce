import type { UserInfo } from '@/commands/accountRecords'
import { pageKey } from '@/shell/stack'
import { CERTIFIED, isAmong, MEMBER } from '@/util/statuses'

type Account = Partial<Pick<UserInfo, 'registerProveType' | 'proveType'>>

/** The number with which a user wanted to log in. */
export const typedPhone = pageKey<string>('typed phone')

export const firstTab = ({ registerProveType }: Account) =>
  registerProveType === MEMBER.driver ? 'pages/driverPage/waitTransport/index' : 'pages/Home/index'

/** The certification that an account still owes before it can trade; none when it may go on. */
export function owedCertification({ registerProveType, proveType }: Account) {
  if (!isAmong(registerProveType, MEMBER.person, MEMBER.manager, MEMBER.employee)) return undefined
  if (proveType === CERTIFIED.no) return 'pages/Home/PersonAuth'
  if (registerProveType === MEMBER.manager && proveType === CERTIFIED.asPerson) return 'pages/Home/BusinessAuth'
  return undefined
}
