import { ref } from 'vue'
import { personForm } from './person'
import { user_refresh_login } from '@/commands/account'
import type { PersonBankAccount } from '@/commands/certificationRecords'
import { usePause } from '@/composables/timers'
import { useForm } from '@/composables/useForm'
import type { LoadedRecord } from '@/composables/useRecord'
import { ask, tell } from '@/shell/feedback'
import { backToForm } from '@/shell/page'
import { useAppStore } from '@/store'
import { logInAnew } from '@/store/logout'
import { readUser, replaceSession, sameSession } from '@/store/session'
import { MEMBER } from '@/util/statuses'

type Options = Parameters<typeof useForm<PersonBankAccount>>[0] & {
  of: LoadedRecord<PersonBankAccount>
  /** As it was when the page opened: after a lost reply the record has what he tells now, and his session still doesn't. */
  isChange: boolean
}

/** What a person tells of himself, and where he goes once the server has taken it: by what he is, and whether it was a change. */
export function usePersonForm({ isChange, ...options }: Options) {
  const form = ref(personForm({}))
  const { busy, ended, holds, submit, send, goOn } = useForm(options)
  holds(form, personForm)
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

  async function begin(): Promise<void> {
    ended.value = true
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

  /** What comes after the command may have to be tried again. */
  const apply = (command: () => Promise<unknown>): Promise<void> =>
    ended.value
      ? submit(begin)
      : send({
          send: command,
          mask: null,
          done: () => (isChange ? '个人信息变更提交成功，会员可至认证审核查询页面查看变更结果!' : begin()),
          milliseconds: 2000,
          next: () => back('pages/Home/My'),
        })

  return { busy, form, send, apply }
}
