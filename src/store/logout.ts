import { update_logout_status } from '@/commands/account'
import { setBadge } from '@/platform/push'
import { entryPage } from '@/shell/pageTable'
import { reLaunch } from '@/shell/stack'
import { clearSession, readPhone, readUser, writePhone } from './session'

/** Logs out here whatever the server says; forced, it is not even told. Who is to log in again finds the number there. */
export async function loginOut(force = false, phone = ''): Promise<void> {
  if (!force) await update_logout_status({ userId: readUser().userId }).catch(() => {})
  setBadge(0)
  clearSession()
  if (phone) writePhone(phone)
  await reLaunch(entryPage)
}

/** What has changed of the account counts from the next login on. */
export const logInAnew = (phone = readPhone()): Promise<void> => loginOut(false, phone)
