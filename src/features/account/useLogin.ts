/*
 * Lets a user with a stored token pass, and otherwise turns a number and a proof into a new
 * session. Both ways first try to resume what this user was in the middle of, and go to his first
 * tab when there is nothing; a new login may lead to an owed certification instead.
 */
import { ref } from 'vue'
import { get_user_info_prove_type, user_login } from '@/commands/account'
import type { LoginRequest } from '@/commands/accountRecords'
import { closeSplash } from '@/platform/device'
import { getClientId } from '@/platform/push'
import { given, isOnTop, onShow } from '@/shell/page'
import { openPage, reLaunch, resume } from '@/shell/stack'
import { useAppStore } from '@/store'
import { readPhone, readToken, readUser, startSession } from '@/store/session'
import { firstTab, owedCertification, typedPhone } from './entry'

/**
 * `loginType` decides which of the two secrets has to come with it.
 */
type Proof = { loginType: 1; password: string } | { loginType: 2; checkCode: string }

/** What both login pages do: let a returning user pass, and log a new one in. */
export function useLogin() {
  const phone = ref(given(typedPhone) ?? '')
  const busy = ref(false)
  const onTop = isOnTop()

  onShow(async (_, returned) => {
    // On the first showing alone: a number that the user has deleted stays deleted when he comes
    // back.
    if (!returned) phone.value ||= readPhone()
    if (readToken()) {
      const user = readUser()
      if (!(await resume(user.userId))) await reLaunch(firstTab(user))
      // Closed after the next page is there, so that the login does not flash up before it.
      closeSplash()
    } else {
      setTimeout(closeSplash, 500)
    }
  })

  // Takes a function, so that preparing the proof falls under `busy` and a failure in it frees the
  // button again.
  async function login(prove: () => Proof | Promise<Proof>): Promise<void> {
    if (busy.value) return
    busy.value = true
    try {
      const request: LoginRequest = { accountNo: phone.value, type: 1, isApp: true, cid: await getClientId(), ...(await prove()) }
      const { data: user } = await user_login(request)
      // Whoever has gone on to another page does not want this any more.
      if (!onTop()) return
      startSession(user, request.accountNo)
      const app = useAppStore()
      // Comes before the role is asked for, or it could wipe the answer.
      app.forgetUser()
      // Neither request is awaited: a slow answer must not hold up the way to the next page.
      void app.getCurrentRoleType()
      void get_user_info_prove_type({})
      if (await resume(user.userId)) return
      const certification = owedCertification(user)
      await (certification ? openPage(certification) : reLaunch(firstTab(user)))
    } finally {
      busy.value = false
    }
  }

  return { phone, busy, login }
}
