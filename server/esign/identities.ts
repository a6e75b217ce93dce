// Who the e-signature service knows, and their seals.
import type { SealPicture } from '../../src/commands/esignRecords'
import { companies, type Member } from '../accounts'
import { storeFile } from '../files'
import { Refusal } from '../handler'
import { svg } from '../pictures'
import { DAY, now } from '../records'

/**
 * There is one object for each account, and prove changes it in place, so whoever holds it sees
 * the new state.
 */
export interface Identity {
  accountId: string
  /** As it was proved. */
  name: string
  isKnown: boolean
  /** The authorisation has to be renewed, and its seals with it. */
  hasLapsed: boolean
  /**
   * Empty while the account is not known or its authorisation has lapsed; prove fills it.
   */
  seals: SealPicture[]
  /** How many contracts can still be sent out. */
  signingsLeft: number
}

/**
 * The first two signs of the name stand above, the rest below with 印 after it: a name of three
 * signs makes a square of two by two.
 */
const personSeal = (name: string) =>
  svg(
    160,
    160,
    `<g fill="none" stroke="#d9363e" stroke-width="6"><rect x="14" y="14" width="132" height="132" rx="6"/></g><text x="80" y="74" font-size="40" fill="#d9363e" text-anchor="middle" font-family="serif">${name.slice(0, 2)}</text><text x="80" y="122" font-size="40" fill="#d9363e" text-anchor="middle" font-family="serif">${name.slice(2)}印</text>`,
  )

function companySeal(name: string, kind: string) {
  // The name spreads over an arc of about 230 degrees, so a longer name stands closer together.
  // Ten signs get 23 degrees each.
  const turn = 230 / name.length
  const letters = [...name].map((letter, index) => {
    // Counted from the middle of the name, so that it is centred at the top: with ten signs the
    // first is turned by -103.5 degrees and the last by 103.5.
    const angle = (index - (name.length - 1) / 2) * turn
    return `<text transform="rotate(${angle} 80 80)" x="80" y="28">${letter}</text>`
  })
  return svg(
    160,
    160,
    `<g fill="none" stroke="#d9363e" stroke-width="4"><circle cx="80" cy="80" r="74"/></g><path d="M80 56l6 18h19l-15 11 6 18-16-11-16 11 6-18-15-11h19z" fill="#d9363e"/><g font-size="13" fill="#d9363e" text-anchor="middle" font-family="serif">${letters.join('')}<text x="80" y="128">${kind}</text></g>`,
  )
}

/**
 * The index decides the rest: 0 is the default seal, 0 and 1 have a true status and 2 a false one,
 * and they were created 200, 140 and 80 days ago.
 */
function seal(accountId: string, index: number, name: string, { type, body }: ReturnType<typeof svg>): SealPicture {
  return {
    sealId: `${accountId}${7_300_415 + index * 1_209}`,
    sealName: name,
    defaultSealFlag: index === 0,
    sealStatus: index < 2,
    sealImageDownloadUrl: storeFile(`${name}.svg`, type, body).path,
    sealCreateTime: now() - (200 - index * 60) * DAY,
  }
}

/**
 * The prefix that personIdentity and companyIdentity put before the id decides here between one
 * personal seal and three company seals.
 */
const sealsOf = (accountId: string, name: string): SealPicture[] =>
  accountId.startsWith('PSN')
    ? [seal(accountId, 0, `${name}的个人签名章`, personSeal(name))]
    : ['公章', '合同专用章', '财务专用章'].map((kind, index) => seal(accountId, index, kind, companySeal(name, kind)))

/**
 * Keeps what prove has changed, and spares drawing and storing the seals again at each lookup.
 */
const identities = new Map<string, Identity>()

/** Not everybody has been there. */
const unknown = new Set(['PSN8', 'PSN10', 'ORG105'])
/**
 * Read only when an identity is first made. After prove the identity's own flags count, and these
 * sets stay as they are.
 */
const lapsed = new Set(['PSN3', 'ORG103'])

function identity(accountId: string, name: string): Identity {
  const known = identities.get(accountId)
  // The name passed in is ignored once the identity exists: a member who is renamed keeps the
  // proved name here until prove is called.
  if (known) return known
  const isKnown = !unknown.has(accountId)
  const hasLapsed = lapsed.has(accountId)
  const made = { accountId, name, isKnown, hasLapsed, seals: isKnown && !hasLapsed ? sealsOf(accountId, name) : [], signingsLeft: 36 }
  identities.set(accountId, made)
  return made
}

/**
 * A member without a name is entered under the user name.
 */
export const personIdentity = ({ userId, name, userName }: Pick<Member, 'userId' | 'name' | 'userName'>): Identity => identity(`PSN${userId}`, name ?? userName)

/**
 * Undefined when no company has the member's companyId, so callers have to allow for a member who
 * has only a personal identity.
 */
export function companyIdentity({ companyId }: Pick<Member, 'companyId'>): Identity | undefined {
  const company = companies.find(({ id }) => id === companyId)
  return company && identity(`ORG${company.id}`, company.name)
}

/** Proved, for the first time or again. */
export function prove(known: Identity, name: string): void {
  // Changes the object that the map holds instead of replacing it. The seals are drawn again
  // because the name may differ; accountId and signingsLeft stay.
  Object.assign(known, { name, isKnown: true, hasLapsed: false, seals: sealsOf(known.accountId, name) })
}

/** Only the own seals are shown. */
export function sealsFor(accountId: string, member: Member): SealPicture[] {
  // The account asked for is compared with the member's own two, so the seals of any other account
  // are refused like ones that do not exist.
  const own = [personIdentity(member), companyIdentity(member)].find((one) => one?.accountId === accountId)
  if (!own) throw new Refusal('印章不存在')
  return own.seals
}

/** Who pays for a signing: the company, or the person who signs for himself. */
export const payerOf = (orgId: string, member: Member): Identity => {
  // An orgId other than that of the member's own company falls back to the person, so there is
  // always a payer.
  const company = companyIdentity(member)
  return company?.accountId === orgId ? company : personIdentity(member)
}
