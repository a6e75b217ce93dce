/*
 * Keeps the members in memory and tells from a login token which of them is calling. A token is a
 * user id and a random part, followed by a seal over both; it counts while the seal matches and
 * the token has not been ended. Apart from that, encrypted text is turned back into plain text
 * with a key from the environment.
 */
import { createDecipheriv, createHmac, randomBytes } from 'node:crypto'
import { createMember, createMembers, type Member, type Seed } from './accounts'

export const members = createMembers()

export const findMember = (mobile: string): Member | undefined => members.find((member) => member.mobile === mobile)

export function enrol(seed: Omit<Seed, 'userId'>, password?: string): Member {
  // One above the highest id: after 3 and 12 comes 13.
  const member = createMember({ ...seed, userId: Math.max(...members.map(({ userId }) => userId)) + 1 }, password)
  members.push(member)
  return member
}

/** Tokens outlive a restart of the stand-in: a developer stays logged in while its files change. */
const seal = (text: string): string => createHmac('sha256', 'stand-in').update(text).digest('base64url')
const ended = new Set<string>()

export function createToken({ userId }: Member): string {
  const session = `${userId}.${randomBytes(6).toString('base64url')}`
  return `${session}.${seal(session)}`
}

export const endToken = (token: string): void => void ended.add(token)

export function memberOf(token: string): Member | undefined {
  const at = token.lastIndexOf('.')
  if (at < 0 || ended.has(token) || seal(token.slice(0, at)) !== token.slice(at + 1)) return undefined
  // Parsing stops at the first dot, so a token that begins with "12." belongs to user 12.
  return members.find(({ userId }) => userId === Number.parseInt(token))
}

/** Single DES, as triple DES under one key: the plain one is no longer offered. */
export function decipher(text: string): string {
  const cipherKey = Buffer.from(process.env.VITE_CIPHER_KEY ?? '').subarray(0, 8)
  const des = createDecipheriv('des-ede3-ecb', Buffer.concat([cipherKey, cipherKey, cipherKey]), null)
  try {
    return des.update(text, 'base64', 'utf8') + des.final('utf8')
  } catch {
    // Text that cannot be decrypted gives an empty string instead of an error.
    return ''
  }
}
