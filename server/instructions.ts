// What the bank is told to do. Some of it is done while the command waits, the rest is asked for until it is done.
import type { BankInstruction, InstructionId, PaymentFlowResult } from '../src/commands/paymentRecords'
import { bigDivide } from '../src/util/numbers'
import { INSTRUCTION } from '../src/util/statuses'
import type { Member } from './accounts'
import type { Account } from './bank'
import { Refusal } from './handler'
import { standsFor } from './parties'
import { documentNo, nextId, now } from './records'
import { checkCode, sendCode } from './smsCodes'

interface Task {
  account: Account
  /** Yuan. */
  amount: number
  /** Of `BUSINESS_TYPE_LIST`. */
  businessType: number
  relationCode: string
  /** Whose account the result names; the payer's if nobody's. */
  named?: string
  /** Moves the money; it may still refuse. */
  carryOut: () => void
  /** From red packets, whatever lies on the account. */
  isFree?: boolean
}

interface Instruction extends Task {
  /** The bank's own number. */
  orderId: string
  polls: number
  result?: PaymentFlowResult
}

const instructions: Instruction[] = []

function settle({ account, named, amount, businessType, relationCode, carryOut, isFree }: Task): PaymentFlowResult {
  if (!isFree && account.purses.usable < amount) return { status: INSTRUCTION.failed, result: '账户可用余额不足，请充值后重试' }
  try {
    carryOut()
  } catch (refusal) {
    if (refusal instanceof Refusal) return { status: INSTRUCTION.failed, result: refusal.mess }
    throw refusal
  }
  return {
    status: INSTRUCTION.done,
    businessCode: documentNo('YW', nextId()),
    relationCode,
    finishTime: now(),
    name: named ?? account.name,
    businessType,
    transamt: Math.round(amount * 100),
  }
}

function demandAmount({ account, amount }: Task): void {
  if (!account.bankUserId) throw new Refusal('请先开通资金账户')
  if (!(amount > 0)) throw new Refusal('交易金额不正确')
}

/** What the bank takes for an instruction that nobody asks about. */
export const WORKING_TIME = 30_000

/** The bank takes it and works on it: the money moves when its result is there. */
export function instruct(task: Task): BankInstruction {
  demandAmount(task)
  const instruction: Instruction = { ...task, orderId: documentNo('LF', nextId()), polls: 0 }
  instructions.push(instruction)
  setTimeout(() => finish(instruction), WORKING_TIME)
  return { orderId: instruction.orderId }
}

const finish = (instruction: Instruction): PaymentFlowResult => (instruction.result ??= settle(instruction))

export function carryOut(task: Task): PaymentFlowResult {
  demandAmount(task)
  const result = settle(task)
  if (result.status === INSTRUCTION.failed) throw new Refusal(result.result!)
  return result
}

export function resultOf(orderId: InstructionId, member: Member): PaymentFlowResult {
  const instruction = instructions.find((one) => one.orderId === orderId)
  if (!instruction || !standsFor(member, instruction.account.owner)) throw new Refusal('该笔指令不存在')
  instruction.polls += 1
  return instruction.polls > 2 ? finish(instruction) : (instruction.result ?? { status: INSTRUCTION.underWay })
}

/** Amounts travel in fen. */
export const inYuan = (fen: number | string): number => bigDivide(fen, 100)

// SMS codes of the bank: each belongs to one request, and serves once.

const requests = new Map<string, { transtype: number; mobile: string }>()

export function sendBankCode(mobile: string | null, transtype: number): { smsid: string } {
  if (!mobile) throw new Refusal('银行预留手机号为空')
  sendCode(mobile, transtype)
  const smsid = String(nextId())
  // A newer code takes the place of an older one.
  for (const [id, request] of requests) if (request.mobile === mobile && request.transtype === transtype) requests.delete(id)
  requests.set(smsid, { transtype, mobile })
  return { smsid }
}

export function checkBankCode(mobile: string | null, transtypes: number | readonly number[], smsid: string, code: string): void {
  const request = requests.get(smsid)
  const isAsked = request?.mobile === mobile && [transtypes].flat().includes(request?.transtype ?? 0)
  if (!request || !isAsked || !checkCode(request.mobile, request.transtype, code)) throw new Refusal('短信验证码错误或已失效')
  requests.delete(smsid)
}
