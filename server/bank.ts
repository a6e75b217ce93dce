// The member accounts at the custodian bank, and every movement on them. Money only moves from one purse to another, so
// that no two pages can disagree.
import type { AccountKind } from '../src/commands/fundsRecords'
import type { AttachmentRecord } from '../src/commands/records'
import { TRANSTYPE_LIST } from '../src/util/codeTables'
import { optionList } from '../src/util/lookup'
import { bigAdd, bigMinus } from '../src/util/numbers'
import { companies, type Company } from './accounts'
import { Refusal } from './handler'
import { members } from './members'
import type { Party } from './parties'
import { DAY, documentNo, nextId, now } from './records'

/** What can be used, and what is held for 诚信金, 履约金, 尾款 and 提现. */
export type Purse = 'usable' | 'faith' | 'bond' | 'balance' | 'cash'

export type Owner = Pick<Party, 'userId' | 'companyId'>

export interface Account {
  kind: AccountKind
  /** A company's people share its account. */
  owner: Owner
  /** Null until it has been opened. */
  bankUserId: string | null
  readonly name: string
  bankName: string | null
  bankCardNo: string | null
  reserveMobile: string | null
  /** Where the card's bank is, as companies tell it. */
  bankCode?: string
  branchNo?: string
  purses: Record<Purse, number>
}

export interface Place {
  account: Account
  purse: Purse
}

/** More kinds of movement than the app's filter knows. */
export const movementTypes = [...TRANSTYPE_LIST, ...optionList(['资金结转', 70], ['资金归集', 71])]

export interface Movement {
  id: number
  orderNo: string
  /** Of `movementTypes`. */
  type: number
  time: number
  amount: number
  relationCode: string
  /** Null is the world outside: other banks, and the platform. */
  from: Place | null
  to: Place | null
  files: AttachmentRecord[]
}

export const accounts: Account[] = []

/** The oldest first. */
export const movements: Movement[] = []

const BANKS = ['廊坊银行', '中国工商银行', '中国建设银行', '中国农业银行']

/** What the members whom people look in as have paid in, and when (days ago). */
const payments: Record<string, [days: number, amount: number][]> = {
  101: [
    [62, 6_800_000],
    [44, 4_500_000],
    [27, 3_000_000],
    [9, 1_200_000],
  ],
  102: [[62, 1_860_000]],
  103: [
    [60, 60_000],
    [18, 26_400],
  ],
  104: [[58, 92_310.5]],
  105: [[58, 508_000]],
}

/** Companies that belong to another one, and can sweep their money to it. */
const headOffices: Record<number, number> = { 101: 106, 107: 106 }

export const headOfficeOf = ({ companyId }: Owner): Company | undefined => companies.find(({ id }) => id === headOffices[companyId ?? 0])

const isOf =
  ({ userId, companyId }: Owner) =>
  ({ owner }: Account): boolean =>
    companyId === null ? owner.companyId === null && owner.userId === userId : owner.companyId === companyId

function openAccount({ userId, companyId }: Owner): Account {
  const holder = members.find((member) => (companyId === null ? member.userId === userId : member.companyId === companyId))
  const isOpen = Boolean(holder?.bankUserId)
  const account: Account = {
    kind: 0,
    owner: { userId, companyId },
    bankUserId: holder?.bankUserId ?? null,
    // People prove who they are, and companies change their names.
    get name() {
      return companies.find(({ id }) => id === companyId)?.name ?? holder?.name ?? holder?.userName ?? ''
    },
    bankName: isOpen ? BANKS[(companyId ?? userId) % BANKS.length]! : null,
    bankCardNo: holder?.bankCardNo ?? null,
    reserveMobile: holder?.reserveMobile ?? null,
    purses: { usable: 0, faith: 0, bond: 0, balance: 0, cash: 0 },
  }
  accounts.push(account)
  const type = companyId === null ? 1 : 3
  const paidIn = payments[companyId ?? ''] ?? [[64, companyId === null ? 8_200 : 5_000_000]]
  for (const [days, amount] of isOpen ? paidIn : []) {
    move(type, amount, null, { account, purse: 'usable' }, '').time = Date.now() - days * DAY
  }
  if (companyId === 102) earn(account)
  return account
}

/** What a seller who has an income account does with his money: it goes there, and from there to his own bank. */
function earn(account: Account): void {
  const card = { bankName: '廊坊银行', bankCode: '313146000019', branchNo: '313146000035', bankCardNo: '6229010310200027316' }
  const income = openIncomeAccount(account.owner, { ...card, reserveMobile: account.reserveMobile })
  const [usable, cash] = [
    { account: income, purse: 'usable' },
    { account: income, purse: 'cash' },
  ] as const
  move(70, 360_000, { account, purse: 'usable' }, usable, '').time = Date.now() - 36 * DAY
  move(64, 215_600, usable, cash, '').time = Date.now() - 20 * DAY
  move(5, 215_600, cash, null, '').time = Date.now() - 19 * DAY
}

type Card = Pick<Account, 'bankName' | 'bankCardNo' | 'reserveMobile' | 'bankCode' | 'branchNo'>

/** The bank opens an account, or pays out to another card. */
export function register(account: Account, card: Card): void {
  const { companyId, userId } = account.owner
  const serial = String(companyId ?? userId).padStart(8, '0')
  account.bankUserId ??= `LF${serial}${account.kind}`
  Object.assign(account, card)
}

/** A second account, which takes over paying out. */
export function openIncomeAccount({ userId, companyId }: Owner, card: Card): Account {
  const { name } = accountOf({ userId, companyId })
  const purses = { usable: 0, faith: 0, bond: 0, balance: 0, cash: 0 }
  const account: Account = { kind: 1, owner: { userId, companyId }, bankUserId: null, name, ...card, purses }
  register(account, card)
  accounts.push(account)
  return account
}

/** Who has money there or another account that it feeds keeps it. */
export function demandEmpty({ purses }: Account): void {
  if (Object.values(purses).some((sum) => sum !== 0)) throw new Refusal('账户内还有资金，请全部提现后再注销')
}

export function closeAccount(account: Account): void {
  demandEmpty(account)
  if (account.kind === 1) {
    accounts.splice(accounts.indexOf(account), 1)
    return
  }
  if (accountOf(account.owner, 1)) throw new Refusal('请先注销专属收入账户')
  Object.assign(account, { bankUserId: null, bankName: null, bankCardNo: null, reserveMobile: null })
  for (const member of members) {
    if (isOf(member)(account)) Object.assign(member, { bankUserId: null, bankCardNo: null, reserveMobile: null })
  }
}

/** The trading account, which all have; or the income account, where it has been opened. */
export function accountOf(owner: Owner): Account
export function accountOf(owner: Owner, kind: AccountKind): Account | undefined
export function accountOf(owner: Owner, kind: AccountKind = 0): Account | undefined {
  const known = accounts.filter(isOf(owner)).find((account) => account.kind === kind)
  return known ?? (kind === 0 ? openAccount(owner) : undefined)
}

/** Whoever has no login has no account either: his money moves elsewhere. */
export const placeOf = (party: Owner, purse: Purse): Place | null => (party.userId < 0 ? null : { account: accountOf(party), purse })

/** Without a login there is no account, and no limit. */
export const usableOf = (party: Owner): number => (party.userId < 0 ? Infinity : accountOf(party).purses.usable)

export function move(type: number, amount: number, from: Place | null, to: Place | null, relationCode: string, files: AttachmentRecord[] = []): Movement {
  if (from && from.account.purses[from.purse] < amount) throw new Refusal('账户余额不足')
  if (from) from.account.purses[from.purse] = bigMinus(from.account.purses[from.purse], amount)
  if (to) to.account.purses[to.purse] = bigAdd(to.account.purses[to.purse], amount)
  const id = nextId()
  const movement = { id, orderNo: documentNo('LS', id), type, time: now(), amount, relationCode, from, to, files }
  movements.push(movement)
  return movement
}

/** What somebody brings in from his own bank. */
export function payIn(mobile: string | null, amount: number): Pick<Account, 'name' | 'purses'> | { mess: string } {
  const holder = members.find((member) => member.mobile === mobile)
  const account = holder && accountOf(holder)
  if (!holder || !account?.bankUserId || !(amount > 0)) return { mess: '未入账：该手机号须已在“账户信息”中开户，金额须大于0' }
  move(holder.companyId === null ? 1 : 3, amount, null, { account, purse: 'usable' }, '')
  return { name: account.name, purses: account.purses }
}

/** The newest first. */
export const movementsOf = (account: Account): Movement[] =>
  movements.filter(({ from, to }) => from?.account === account || to?.account === account).toSorted((one, other) => other.time - one.time)
