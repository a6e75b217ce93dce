import { user_refresh_login } from '@/commands/account'
import { usePause } from '@/composables/timers'
import type { useSubmit } from '@/composables/useSubmit'
import { ask, tell } from '@/shell/feedback'
import { backToForm } from '@/shell/page'
import { useAppStore } from '@/store'
import { logInAnew } from '@/store/logout'
import { readUser, replaceSession, sameSession } from '@/store/session'
import { MEMBER } from '@/util/statuses'

/** Where a person goes once the server has taken what he told of himself: by what he is, and whether it was a change. */
export function usePersonEnd({ done, goOn }: Pick<ReturnType<typeof useSubmit>, 'done' | 'goOn'>) {
  const pause = usePause()
  const back = backToForm()

  /** His rights have grown: a new session brings them. */
  async function refreshLogin(): Promise<void> {
    const same = sameSession()
    const { data } = await user_refresh_login({ isApp: 1, cid: '' })
    if (!same() || !data) return
    replaceSession(data)
    await useAppStore().getCurrentRoleType()
  }

  return async (isChange: boolean): Promise<void> => {
    if (isChange) return done('个人信息变更提交成功，会员可至认证审核查询页面查看变更结果!', 2000, () => back('pages/Home/My'))
    const { registerProveType } = readUser()
    if (registerProveType === MEMBER.person) {
      await tell('认证成功!请重新登录')
      await pause(500)
      return logInAnew()
    }
    const goesOn = registerProveType === MEMBER.manager && (await ask('认证成功,请确认是否继续进行企业认证？'))
    await refreshLogin()
    return goesOn ? goOn('pages/Home/BusinessAuth') : back('pages/Home/My')
  }
}
