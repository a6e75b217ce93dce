import { ref } from 'vue'
import { user_detail } from '@/commands/account'
import type { UserInfo } from '@/commands/accountRecords'
import { defaultPortrait } from '@/platform/files'
import { useAppStore } from '@/store'
import { readPhone, readUser, sameSession, writeUser } from '@/store/session'
import { isEmpty } from '@/util/lookup'

/** The session user as a personal tab shows it: the stored record at once, then the server's, which is stored in turn. */
export function useProfile() {
  const info = ref<Partial<UserInfo>>({ portraitUrl: defaultPortrait, proveTypeStr: '' })

  async function getUserInfo(): Promise<void> {
    const stored = readUser()
    if (isEmpty(stored)) return
    info.value = stored
    const same = sameSession()
    const { data } = await user_detail({ mobile: stored.mobile || readPhone() })
    if (!same()) return
    const user = { ...readUser(), ...data }
    user.portraitUrl ||= defaultPortrait
    writeUser(user)
    info.value = user
    // The platform has certified the company meanwhile: its role has tabs of its own.
    if (user.proveType !== stored.proveType) void useAppStore().getCurrentRoleType()
  }

  return { info, getUserInfo }
}
