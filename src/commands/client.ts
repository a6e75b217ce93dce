import { countChange } from './changes'
import { asDeclared, onlyTold, type Declared } from './declared'
import { CommandFailure, type CommandReply } from './reply'
import { postForm, postJson, postOnce } from '@/platform/network'
import { ofApp, tell, toast } from '@/shell/feedback'
import { entryPage } from '@/shell/pageTable'
import { goSomePage, openPage, topPage } from '@/shell/stack'
import { expireSession, forSender, readToken, readUser, toLogin } from '@/store/session'
import { readObject } from '@/util/json'
import { settings } from '@/util/settings'

export type Command<Data, Reply> = (data: Data) => Promise<CommandReply<Reply>>

/** The function that posts a command. It rejects with a `CommandFailure`, so callers only end what they began. What no page sends has no types. */
/* @__NO_SIDE_EFFECTS__ */
export function command<Data = never, Reply = unknown>(name: string, declared?: Declared<Reply>): Command<Data, Reply> {
  return async (data) => {
    try {
      return withDeclared(await httpRequest(name, data), declared)
    } finally {
      // One that failed counts, too: its reply was lost, or the record had changed.
      countChange()
    }
  }
}

/** A command that only asks. It changes nothing, not even when it arrives twice, and so it may take the quicker way. */
/* @__NO_SIDE_EFFECTS__ */
export function question<Data = never, Reply = unknown>(name: string, declared?: Declared<Reply>): Command<Data, Reply> {
  return async (data) => withDeclared(await httpRequest(name, data, postJson), declared)
}

const withDeclared = <Reply>(reply: CommandReply, declared?: Declared<Reply>): CommandReply<Reply> => ({
  ...reply,
  data: asDeclared(reply.data, declared),
})

/** All that the server takes from anybody, whether or not the app sends it. */
const NO_TOKEN_COMMANDS = new Set([
  'user_login',
  'create_verify_code',
  'check_verify_code',
  'send_mobile_verification_code',
  'user_register',
  'check_mobile_code',
  'mobil_has_register',
  'query_todo_message_page',
  'query_city',
  'query_district',
  'create_apply_member',
  'get_notin_equal_noChildMemberName',
  'tree_qor_user_menu',
  'get_notin_equal_memberName',
  'add_user_apply',
  'user_forget_password',
  'login_blank_page',
  'get_image_code',
  'auth_image_code',
  'member_rate',
  'query_article_detail',
  'query_article_channel_detail',
  'query_prov_company',
  'get_all_lf_bank_code_list',
  'query_car_type',
])

const EXPIRED = '登录过期，请重新登录'

/** The server wants the time at which the client started, the same in every command. */
const timestamp = Date.now()

let noticeShown = false

/** Its message waits until the one before it has been read: that may be about money. */
function lose(mess: string): never {
  toast(mess, { patient: true })
  throw new CommandFailure('lost', mess)
}

/** Without a session there is nothing to ask. */
function demandToken(): string {
  const token = readToken()
  if (token) return token
  if (topPage.value?.path !== entryPage) void toLogin()
  throw new CommandFailure('expired', EXPIRED)
}

/**
 * Posts a file with the fields that belong to it. An ended session leads to the login, as with any command; of everything else
 * the caller tells the user.
 */
export async function postFile(
  path: string,
  file: { field: string; url: string; name: string },
  fields: Record<string, string>,
  signal?: AbortSignal,
): Promise<string> {
  const token = demandToken()
  const form = new FormData()
  for (const [name, value] of Object.entries(fields)) form.append(name, value)
  form.append(file.field, await (await fetch(file.url)).blob(), file.name)
  const { status, body } = await forSender(postForm(`${settings.server}/platform/api/${path}`, form, { webToken: token }, signal))
  if (status === 401 || readReply(body)?.code === 401) judge({ code: 401, mess: '', data: undefined }, token, false)
  if (status !== 200) throw new CommandFailure('lost', '')
  return body
}

export async function httpRequest(name: string, data?: unknown, post = postOnce): Promise<CommandReply> {
  const isForAnybody = NO_TOKEN_COMMANDS.has(name)
  const token = isForAnybody ? readToken() : demandToken()
  const envelope = { accesstoken: 'accesstoken', timestamp, version: '1.0', command: name, data }
  const request = post(`${settings.server}/platform/api`, JSON.stringify(envelope, onlyTold), { saasToken: token })
  const { status, body } = await (isForAnybody ? request : forSender(request)).catch(() => lose('网络错误，请检查您的的网络'))
  if (status !== 200) lose(status >= 500 ? '系统异常！' : '')
  return judge(readReply(body) ?? lose('系统异常！'), token, post === postJson)
}

function readReply(body: string): CommandReply | undefined {
  const reply = readObject(body)
  return reply && 'code' in reply ? asDeclared({ mess: '', data: null, ...reply }) : undefined
}

/** Gives back a success; tells the user of everything else and throws. What a mere question was refused with can wait, as a lost reply. */
function judge(reply: CommandReply, token: string, patient: boolean): CommandReply {
  if (reply.code === 200) return reply
  const failure = reply.code === 401 ? new CommandFailure('expired', EXPIRED, reply) : new CommandFailure('refused', wordsOf(reply), reply)
  // The refusal of an earlier session's command says nothing to the user who is here now.
  if (readToken() === token) tellRefusal(reply, patient)
  throw failure
}

/** What only a company's manager can give is asked of him. */
const wordsOf = ({ code, mess }: CommandReply): string =>
  code === 403 ? (!readUser().customerId && mess) || '您的公司未分配此权限给您,请联系您公司管理员' : mess

function tellRefusal(reply: CommandReply, patient: boolean): void {
  switch (reply.code) {
    case 401:
      toast(EXPIRED)
      expireSession()
      void toLogin()
      return
    case 403:
      return toast(wordsOf(reply), { duration: 3000, blocking: true, patient })
    case 409:
      if (topPage.value?.path !== 'pages/Home/BusinessAuth') void openPage('pages/Home/BusinessAuth')
      return
    case 408:
      if (!noticeShown) return void showNotice(reply)
  }
  toast(reply.mess, { patient })
}

async function showNotice({ mess, data }: CommandReply): Promise<void> {
  noticeShown = true
  await tell(mess, ofApp)
  noticeShown = false
  if (typeof data === 'object' && data !== null && 'appPath' in data && typeof data.appPath === 'string') {
    await goSomePage(data.appPath)
  }
}
