// What the platform gives its members to pay with: each company has an account of them.
import type { Member } from './accounts'
import { at, DAY, documentNo, nextId, now, total } from './records'
import { bigAdd, bigMinus } from '../src/util/numbers'

interface PacketFlow {
  code: string
  /** 0 given out, 1 paid with. */
  type: 0 | 1
  amount: number
  time: number
  by: string
  mobile: string
  relationCode: string
  /** What is left after it. */
  balance: number
}

interface PacketAccount {
  accountId: number
  /** The oldest first. */
  flows: PacketFlow[]
  readonly balance: number
}

const accounts = new Map<number, PacketAccount>()

const gifts: Record<number, [days: number, amount: number][]> = {
  101: [
    [40, 500],
    [12, 288.8],
  ],
  102: [[33, 300]],
}

/** A natural person gets none. */
export function packetsOf({ companyId }: Pick<Member, 'companyId'>): PacketAccount {
  const known = accounts.get(companyId ?? 0)
  if (known) return known
  const account: PacketAccount = {
    accountId: companyId && gifts[companyId] ? 70_000 + companyId : 0,
    flows: [],
    get balance() {
      return this.flows.at(-1)?.balance ?? 0
    },
  }
  accounts.set(companyId ?? 0, account)
  for (const [days, amount] of gifts[companyId ?? 0] ?? []) {
    at(Date.now() - days * DAY, () => givePacket({ companyId }, amount))
  }
  return account
}

function add(account: PacketAccount, flow: Omit<PacketFlow, 'code' | 'balance'>): void {
  const balance = flow.type ? bigMinus(account.balance, flow.amount) : bigAdd(account.balance, flow.amount)
  account.flows.push({ ...flow, code: documentNo(flow.type ? 'HBZF' : 'HBFF', nextId()), balance })
}

/** Given out by the platform, or back, where what was paid with it wasn't needed. */
export const givePacket = (owner: Pick<Member, 'companyId'>, amount: number, relationCode = ''): void =>
  add(packetsOf(owner), { type: 0, amount, time: now(), by: '平台运营', mobile: '', relationCode })

export const spendPacket = (member: Member, amount: number, relationCode: string): void =>
  add(packetsOf(member), { type: 1, amount, time: now(), by: member.name ?? member.userName, mobile: member.mobile, relationCode })

/** What has been given out, or paid with. */
export const packetTotal = ({ flows }: Pick<PacketAccount, 'flows'>, type: 0 | 1): number =>
  total(
    flows.filter((flow) => flow.type === type),
    ({ amount }) => amount,
  )
