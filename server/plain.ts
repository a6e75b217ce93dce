// The stand-in gives what the platform's server does, and nothing else: no page may come to lean on a field that only one of them has.
import { Answer, Refusal } from './handler'
import { replies } from './replies'

/** By name; null where nothing is said of what lies within. */
interface Fields {
  [name: string]: Fields | null
}

function parse(words: string[]): Fields {
  const fields: Fields = {}
  for (let name = words.shift(); name && name !== ')'; name = words.shift()) {
    const isOpened = words[0] === '('
    if (isOpened) words.shift()
    fields[name] = isOpened ? parse(words) : null
  }
  return fields
}

const given = new Map(Object.entries<string>(replies).map(([name, text]) => [name, text === '*' ? null : parse(text.match(/\w+|[()]/g)!)]))

/** Servers may leave out what is empty. So does `LEAN_REPLIES=1 npm start`, and what the tests of pages run against. */
const isLean = Boolean(process.env.LEAN_REPLIES)
const isEmpty = (value: unknown) => value === null || value === '' || (Array.isArray(value) && !value.length)

function cut(value: unknown, fields: Fields | null): unknown {
  if (!fields || typeof value !== 'object' || value === null) return value
  if (Array.isArray(value)) return value.map((entry) => cut(entry, fields))
  const told = Object.entries(value).filter(([name, field]) => name in fields && !(isLean && isEmpty(field)))
  return Object.fromEntries(told.map(([name, field]) => [name, cut(field, fields[name]!)]))
}

/** What the app gets of it: for a command by its name, else by its address. */
export function plain<Reply>(name: string, reply: Reply): Reply {
  if (reply instanceof Promise) return reply.then((late: unknown) => plain(name, late)) as Reply
  if (reply instanceof Answer) return new Answer(plain(name, reply.data), reply.more) as Reply
  const fields = given.get(name)
  if (fields === undefined && reply != null) throw new Refusal(`server/replies.ts 还没有说明命令 ${name} 返回什么`, 501)
  return (fields === undefined ? null : cut(reply, fields)) as Reply
}
