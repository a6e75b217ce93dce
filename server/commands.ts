// Every command and its handler.
import type { Member } from './accounts'
import { catchUp } from './agenda'
import { Refusal, type GuestHandlers, type Handlers } from './handler'
import { memberOf } from './members'
import { plain } from './plain'
import { withRights } from './rights'

interface Area {
  handlers?: Handlers
  guestHandlers?: GuestHandlers
}

type AnyHandler = (data: unknown, user: Member, token: string) => unknown
type AnyGuestHandler = (data: unknown, host: string) => unknown

const areas = Object.values(import.meta.glob<Area>('./areas/*.ts', { eager: true }))
/**
 * Areas are merged in turn: of two that share a command name the later one wins, and an area
 * without handlers adds nothing, because Object.assign skips undefined.
 */
const handlers = Object.assign({}, ...areas.map((area) => area.handlers)) as Record<string, AnyHandler | undefined>
const guestHandlers = Object.assign({}, ...areas.map((area) => area.guestHandlers)) as Record<string, AnyGuestHandler | undefined>

export const memberCommands = Object.keys(handlers)

/** What a member asks for. */
export function runAs(user: Member, name: string, data: unknown, token = ''): unknown {
  const handler = handlers[name]
  if (!handler) throw new Refusal(`开发服务器还没有命令 ${name}`, 501)
  // withRights gets the handler as a closure, still uncalled, and plain gets what comes of it.
  return plain(
    name,
    withRights(name, user, () => handler(data, user, token)),
  )
}

export async function run(name: string, data: unknown, token: string, host: string): Promise<unknown> {
  catchUp()
  // Guest commands are looked up first, so a name found here is answered without a look at the
  // token; other names need a member behind the token.
  const guestHandler = guestHandlers[name]
  if (guestHandler) return plain(name, guestHandler(data, host))
  const user = memberOf(token)
  if (!user) throw new Refusal('登录过期，请重新登录', 401)
  return runAs(user, name, data, token)
}
