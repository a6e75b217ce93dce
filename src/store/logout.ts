import { update_logout_status } from '@/commands/account'
import { setBadge } from '@/platform/push'
import { entryPage } from '@/shell/pageTable'
import { interrupt, reLaunch } from '@/shell/stack'
import { clearSession, readPhone, readUser, writePhone } from './session'

/** Whatever the server says, and before it says it: the app may be closed meanwhile. Forced, it is not even told. */
async function endSession(force = false): Promise<void> {
  const told = force || update_logout_status({ userId: readUser().userId }).catch(() => {})
  setBadge(0)
  clearSession()
  await told
}

export async function loginOut(force?: boolean): Promise<void> {
  await endSession(force)
  await reLaunch(entryPage)
}

/** What has changed of the account counts from the next login on. Who logs in again finds his number, and the form that waits for it. */
export async function logInAnew(phone = readPhone()): Promise<void> {
  const { userId } = readUser()
  await endSession()
  if (phone) writePhone(phone)
  await interrupt(userId)
}
