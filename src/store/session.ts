// The session: what stands in local storage between a login and a logout.
import type { UserInfo } from '@/commands/accountRecords'
import { forgetDocuments } from '@/platform/documents'
import { readRecord, storage } from '@/platform/storage'
import { interrupt } from '@/shell/stack'
import { idFrom } from '@/util/ids'

const OWNER = 'flagId'

/**
 * For whom this tab's pages are open. Tabs share the storage, and another one may have logged him out, or somebody else in:
 * that session is none of theirs.
 */
let owner = ''

export const joinSession = (): void => void (owner = storage.get(OWNER))

const isOwn = (): boolean => storage.get(OWNER) === owner

export const readToken = (): string => (isOwn() ? storage.get('token') : '')

/**
 * What one user has begun doesn't go on for the next who logs in here: nobody waits for its reply any more. To the one who sent
 * it, a payment is then one whose reply was lost.
 */
export async function forSender<Reply>(reply: Promise<Reply>): Promise<Reply> {
  const sender = owner
  try {
    return await reply
  } finally {
    if (sender && owner && owner !== sender) await new Promise(() => {})
  }
}

/** Leads to the login from pages whose session has ended. What its user has entered waits there for him. */
export const toLogin = (): Promise<void> => interrupt(idFrom(owner) || undefined)

export const readUser = (): Partial<UserInfo> => (isOwn() && readRecord<UserInfo>('userInfo')) || {}

export const writeUser = (user: Partial<UserInfo>): void => storage.set('userInfo', JSON.stringify(user))

export const readPhone = (): string => storage.get('phoneNumber')

export const writePhone = (phone: string): void => storage.set('phoneNumber', phone)

export function startSession(user: UserInfo, phone: string): void {
  // A storage that is full would keep the last user's in the place of this one's.
  storage.remove('userInfo')
  storage.set(OWNER, String(user.userId))
  joinSession()
  writePhone(phone)
  replaceSession(user)
}

/** The last session's token must not stay where the reply carries none. */
export function replaceSession(user: UserInfo): void {
  if (user.token) storage.set('token', user.token)
  else storage.remove('token')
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
  // Somebody else's, from another tab, goes on.
  if (isOwn()) storage.clear(SENT)
  owner = ''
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
