import type { UserInfo } from '@/commands/accountRecords'
import { pageKey } from '@/shell/stack'

type Account = Partial<Pick<UserInfo, 'registerProveType' | 'proveType'>>

/** The number with which a user wanted to log in. */
export const typedPhone = pageKey<string>('typed phone')

export const firstTab = ({ registerProveType }: Account) =>
  registerProveType === 4 ? 'pages/driverPage/waitTransport/index' : 'pages/Home/index'

/** The certification that an account still owes before it can trade; none when it may go on. */
export function owedCertification({ registerProveType, proveType }: Account) {
  if (registerProveType === 4) return undefined
  if (proveType === 0) return 'pages/Home/PersonAuth'
  if (registerProveType === 2 && proveType === 1) return 'pages/Home/BusinessAuth'
  return undefined
}
