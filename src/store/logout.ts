import { update_logout_status } from '@/commands/account'
import { setBadge } from '@/platform/push'
import { entryPage } from '@/shell/pageTable'
import { reLaunch } from '@/shell/stack'
import { clearSession, readUser } from './session'

/** Logs out here whatever the server says; forced, it is not even told. */
export async function loginOut(force = false): Promise<void> {
  if (!force) await update_logout_status({ userId: readUser().userId }).catch(() => {})
  setBadge(0)
  clearSession()
  await reLaunch(entryPage)
}
