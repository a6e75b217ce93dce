import { postJson, type NetworkReply } from '@/platform/network'
import { closeMasks, tell, toast } from '@/shell/feedback'
import { entryPage } from '@/shell/pageTable'
import { goSomePage, openPage, reLaunch, topPage } from '@/shell/stack'
import { expireSession, readToken } from '@/store/session'
import { settings } from '@/util/settings'

export interface CommandReply<Data = unknown> {
  code: number
  mess: string
  data: Data
  /** "success" where a command judges a code or sets a password. */
  result?: string
  /** The server's clock, by which auctions count. */
  timeStamp?: number
}

export type Command<Data, Reply> = (data: Data) => Promise<CommandReply<Reply>>

/**
 * The function that posts a command. It rejects after the user has been told why, so callers only end what they began.
 * One whose types are not written yet cannot be called.
 */
/* @__NO_SIDE_EFFECTS__ */
export function command<Data = never, Reply = unknown>(name: string): Command<Data, Reply> {
  return (data) => httpRequest(name, data) as Promise<CommandReply<Reply>>
}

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

let lost = 0

/** Tells whether a reply was lost since: whether its command was carried out, only the server knows. */
export function watchReplies(): () => boolean {
  const before = lost
  return () => lost > before
}

export async function httpRequest(name: string, data?: unknown): Promise<CommandReply> {
  const token = readToken()
  if (!token && !NO_TOKEN_COMMANDS.has(name)) {
    if (topPage.value?.path !== entryPage) void reLaunch(entryPage)
    throw EXPIRED
  }
  const envelope = { accesstoken: 'accesstoken', timestamp, version: '1.0', command: name, data }
  let reply: NetworkReply
  try {
    reply = await postJson(`${settings.server}/platform/api`, envelope, { saasToken: token })
  } catch {
    lost += 1
    toast('网络错误，请检查您的的网络')
    throw undefined
  }
  if (reply.status !== 200) {
    lost += 1
    if (reply.status >= 500) toast('系统异常！')
    throw reply.body
  }
  return judge(readReply(reply.body), token)
}

function readReply(body: string): CommandReply {
  try {
    const reply: unknown = JSON.parse(body)
    if (typeof reply === 'object' && reply !== null && 'code' in reply) {
      return { mess: '', data: undefined, ...reply, code: Number(reply.code) }
    }
  } catch {
    // Told below, as any other reply that is none.
  }
  lost += 1
  toast('系统异常！')
  throw body
}

/** Gives back a success; tells the user of everything else and throws. */
function judge(reply: CommandReply, token: string): CommandReply {
  if (reply.code === 200) return reply
  // The refusal of an earlier session's command says nothing to the user who is here now.
  if (readToken() !== token) throw reply.code === 401 ? EXPIRED : reply.mess
  switch (reply.code) {
    case 401:
      toast(EXPIRED)
      expireSession()
      void reLaunch(entryPage)
      throw EXPIRED
    case 403:
      toast('您的公司未分配此权限给您,请联系您公司管理员', { duration: 3000, blocking: true })
      throw reply
    case 409:
      if (topPage.value?.path !== 'pages/Home/BusinessAuth') void openPage('pages/Home/BusinessAuth')
      throw reply
    case 408:
      if (!noticeShown) {
        void showNotice(reply)
        throw reply
      }
  }
  toast(reply.mess)
  throw reply.mess
}

async function showNotice({ mess, data }: CommandReply): Promise<void> {
  noticeShown = true
  closeMasks()
  await tell(mess)
  noticeShown = false
  if (typeof data === 'object' && data !== null && 'appPath' in data && typeof data.appPath === 'string') {
    await goSomePage(data.appPath)
  }
}
