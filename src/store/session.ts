// The session: what stands in local storage between a login and a logout.
import type { UserInfo } from '@/commands/accountRecords'
import { forgetDocuments } from '@/platform/documents'
import { readRecord, storage } from '@/platform/storage'

export const readToken = (): string => storage.get('token')

export const readUser = (): Partial<UserInfo> => readRecord<UserInfo>('userInfo') ?? {}

export const writeUser = (user: Partial<UserInfo>): void => storage.set('userInfo', JSON.stringify(user))

export const readPhone = (): string => storage.get('phoneNumber')

export const writePhone = (phone: string): void => storage.set('phoneNumber', phone)

export function startSession(user: UserInfo, phone: string): void {
  storage.set('flagId', String(user.userId))
  writePhone(phone)
  replaceSession(user)
}

/** Nothing of the last session must stay where the reply carries no token, or there is no room for the new one. */
export function replaceSession(user: UserInfo): void {
  storage.remove('token')
  storage.remove('userInfo')
  if (user.token) storage.set('token', user.token)
  writeUser(user)
}

/** An expired session leaves who was here, and nothing that the bank or an office knows him by. */
export function expireSession(): void {
  const { userId, userName, mobile, registerProveType, proveType } = readUser()
  writeUser({ userId, userName, mobile, registerProveType, proveType })
  storage.remove('token')
  void forgetDocuments()
}

/** What stands under this key outlasts a logout: whoever paid must find out how it ended. */
export const SENT = 'sent'

export function clearSession(): void {
  storage.clear(SENT)
  void forgetDocuments()
}

/**
 * Asked before a command is sent, tells after the reply whether the same session still runs. What arrives after a logout
 * or another login must write nothing into the session.
 */
export function sameSession(): () => boolean {
  const token = readToken()
  return () => readToken() === token
}
