// The member accounts at the custodian bank: one a company, one a natural person. What lies on an account follows from its
// opening balance and from all that the orders and deposits have moved since, so that no two pages can disagree.
import type { PaymentFlowResult } from '../src/commands/paymentRecords'
import { bigAdd, bigDivide, bigMinus } from '../src/util/numbers'
import { companies, type Member } from './accounts'
import { Refusal } from './handler'
import { members } from './members'
import { total } from './order/figures'
import './order/seeds'
import { orders, otherSide, type Payment } from './orders'
import { standsFor, type Party } from './parties'
import { documentNo, nextId, now } from './records'
import { checkCode, sendCode } from './smsCodes'

/** Moved otherwise than by an order. */
interface Entry {
  kind: 'faith'
  /** Yuan; below 0 when it leaves the account. */
  amount: number
  isHeld: boolean
  relationCode: string
  time: number
}

export interface Account {
  bankUserId: string
  meruserid: string
  name: string
  reserveMobile: string
  bankCardNo: string
  /** Whose it is. */
  owner: Pick<Party, 'userId' | 'companyId'>
  opening: number
  redPackets: number
  entries: Entry[]
}

const accounts: Account[] = []

/** What the accounts that people look at hold at the start. */
const startingBalance: Record<string, number> = { 101: 1_286_520.35, 102: 318_640.8, 103: 26_400, 104: 92_310.5, 105: 508_000 }

export function accountOf({ userId, companyId }: Pick<Party, 'userId' | 'companyId'>): Account {
  const known = accounts.find(({ owner }) => standsFor({ userId, companyId } as Member, owner))
  if (known) return known
  const holder = members.find((member) => (companyId === null ? member.userId === userId : member.companyId === companyId))
  const account: Account = {
    bankUserId: holder?.bankUserId ?? `LF${companyId ?? userId}`,
    meruserid: `M${String(companyId ?? userId).padStart(8, '0')}`,
    name: companies.find(({ id }) => id === companyId)?.name ?? holder?.name ?? '',
    reserveMobile: holder?.reserveMobile ?? '',
    bankCardNo: holder?.bankCardNo ?? '',
    owner: { userId, companyId },
    opening: 0,
    redPackets: companyId === null ? 0 : 300,
    entries: [],
  }
  accounts.push(account)
  account.opening = bigMinus(startingBalance[companyId ?? ''] ?? 8_200, usableOf(account))
  return account
}

/** What a payment of an order did to the account: paid by it, or received. */
function effectOf(account: Account, payment: Payment, payer: Party, receiver: Party): number {
  if (payment.way !== 'bank' || payment.state === 'returned') return 0
  const isPayer = standsFor(account.owner as Member, payer)
  if (isPayer) return -payment.amount
  const isReceived = payment.state === 'paid' && payment.kind !== 'fee' && standsFor(account.owner as Member, receiver)
  return isReceived ? payment.amount : 0
}

export function usableOf(account: Account): number {
  const byOrders = orders.flatMap(({ payments, parties }) =>
    payments.map((payment) => effectOf(account, payment, parties[payment.side], parties[otherSide(payment.side)])),
  )
  return [account.opening, ...byOrders, ...account.entries.map(({ amount }) => amount)].reduce((sum, amount) => bigAdd(sum, amount), 0)
}

/** Held on the account, by what it is held for. */
export function frozenOf(account: Account, kind: Payment['kind'] | 'faith'): number {
  if (kind === 'faith') return -total(account.entries.filter(({ isHeld }) => isHeld), ({ amount }) => amount)
  const held = orders.flatMap(({ payments, parties }) =>
    payments.filter(
      (payment) =>
        payment.kind === kind && payment.state === 'held' && payment.way === 'bank' && standsFor(account.owner as Member, parties[payment.side]),
    ),
  )
  return total(held, ({ amount }) => amount)
}

export const holdFaith = (account: Account, amount: number, relationCode: string): void =>
  void account.entries.push({ kind: 'faith', amount: -amount, isHeld: true, relationCode, time: now() })

// Instructions

interface Instruction {
  orderId: number
  account: Account
  /** Yuan. */
  amount: number
  businessType: number
  relationCode: string
  carryOut: () => void
  /** From red packets, whatever lies on the account. */
  isFree: boolean
  polls: number
  result?: PaymentFlowResult
}

const instructions: Instruction[] = []

type Order = Pick<Instruction, 'account' | 'amount' | 'businessType' | 'relationCode' | 'carryOut'> & { isFree?: boolean }

function settle({ account, amount, businessType, relationCode, carryOut, isFree, orderId }: Instruction): PaymentFlowResult {
  if (!isFree && usableOf(account) < amount) return { status: 3, result: '账户可用余额不足，请充值后重试' }
  carryOut()
  return {
    status: 2,
    businessCode: documentNo('YW', orderId),
    relationCode,
    finishTime: now(),
    name: account.name,
    businessType,
    transamt: Math.round(amount * 100),
  }
}

/** The bank takes an instruction and works on it: the money moves when its result is there. */
export function instruct(order: Order): { orderId: number } {
  if (!(order.amount > 0)) throw new Refusal('交易金额不正确')
  const orderId = nextId()
  instructions.push({ isFree: false, ...order, orderId, polls: 0 })
  return { orderId }
}

/** Some instructions are carried out while their command waits. */
export function carryOut(order: Order): PaymentFlowResult {
  const result = settle({ isFree: false, ...order, orderId: nextId(), polls: 0 })
  if (result.status === 3) throw new Refusal(result.result!)
  return result
}

export function resultOf(orderId: number, member: Member): PaymentFlowResult {
  const instruction = instructions.find((one) => one.orderId === Number(orderId))
  if (!instruction || !standsFor(member, instruction.account.owner)) throw new Refusal('该笔指令不存在')
  instruction.polls += 1
  if (instruction.polls <= 2) return { status: 1 }
  return (instruction.result ??= settle(instruction))
}

// SMS codes of the bank

export function sendBankCode(mobile: string | null, transtype: number): { smsid: string } {
  if (!mobile) throw new Refusal('银行预留手机号为空')
  sendCode(mobile, transtype)
  return { smsid: `${transtype}-${mobile}` }
}

export function checkBankCode(account: Account, transtype: number, smsid: string, code: string): void {
  const isOwn = smsid === `${transtype}-${account.reserveMobile}`
  if (!isOwn || !checkCode(account.reserveMobile, transtype, code)) throw new Refusal('短信验证码错误或已失效')
}

/** Amounts travel in fen. */
export const inYuan = (fen: number | string): number => bigDivide(fen, 100)
