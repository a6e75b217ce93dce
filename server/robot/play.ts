// What the trades of the robot share: how its sides act, and what they do in each of them.
import { vi } from 'vitest'
import type { CommandName, DataOf, ReplyOf } from '../../src/commands/catalogue'
import type { BankInstruction } from '../../src/commands/paymentRecords'
import { FLOW, INSTRUCTION, REVIEW } from '../../src/util/statuses'
import type { Member } from '../accounts'
import { catchUp, DESK_TIME } from '../agenda'
import { accountOf, move, movements, register } from '../bank'
import { runAs } from '../commands'
import { flows, sign } from '../esign/flows'
import { Answer, Refusal } from '../handler'
import { members } from '../members'
import { paper } from '../papers'
import { total } from '../records'
import { latestCodes } from '../smsCodes'

export interface Step {
  by: Member
  /** As its button names it. */
  label: string
  /** Brings the trade nearer to its end. */
  leadsOn: boolean
  /** Nobody waits for him: he finds it on the market. */
  isFree?: true
  /** Does it, with figures of its own choice, and gives those for the report. It may be refused: then nothing has happened. */
  take: () => unknown
}

export interface Trade {
  /** Who trades what. */
  title: string
  sides: readonly Member[]
  /** The numbers under which the bank files its money. */
  codes: () => readonly string[]
  /** What the sides find in their lists now. */
  steps: () => Step[]
  /** What else must hold after each step. */
  check?: () => void
  /** Once it has ended: what each side has gained or spent by then, in yuan, with its fees; as it was agreed, not as it was paid. */
  outcome: () => readonly number[] | null
}

export interface Chance {
  /** From 0 up to, but without, this. */
  roll: (sides: number) => number
  pick: <One>(of: readonly One[]) => One
  /** One time in so many. */
  once: (inTimes: number) => boolean
  /** Some of an amount: often all of it, sometimes next to nothing. At least 0.01. */
  part: (amount: number, decimals?: number) => number
}

// What the sides do

/** The pages write more into a command than the server reads. */
type Some<Data> = Data extends readonly (infer Row)[] ? readonly Some<Row>[] : Data extends object ? { [Field in keyof Data]?: Some<Data[Field]> } : Data

/** Sends a command as the app does. */
export function send<Name extends CommandName>(as: Member, name: Name, data: Some<DataOf<Name>>): ReplyOf<Name> {
  const reply = runAs(as, name, data)
  return (reply instanceof Answer ? reply.data : reply) as ReplyOf<Name>
}

/** The code that the bank sends to who pays. */
export function bankCode(as: Member, transtype: number): { smsid: string; verifyCode: string } {
  const { bankUserId, reserveMobile } = accountOf(as)
  const { smsid } = send(as, 'get_mobile_verification_code_lf', { bankUserId, transtype, userphone: reserveMobile })!
  return { smsid, verifyCode: latestCodes()[0]!.code }
}

interface Payment extends BankInstruction {
  by: Member
  /** As the payer has read and confirmed it. */
  fen: number
}

/** What the bank works on while the sides go on: its payer has left the page, or lost the reply. */
export const atBank: Payment[] = []

/** It also stands for what the platform takes by itself once a deal is complete. */
const FEE = 49

/** The bank carries it out, or refuses: just what was confirmed leaves the account. */
function settle(payment: Payment): number {
  if (atBank.includes(payment)) atBank.splice(atBank.indexOf(payment), 1)
  const { by, orderId, fen } = payment
  const first = movements.length
  for (;;) {
    const { status, result } = send(by, 'get_payment_flow_result', { orderId })
    if (status === INSTRUCTION.failed) throw new Refusal(result ?? '')
    if (status === INSTRUCTION.done) break
  }
  const spent = movements.slice(first).filter(({ from }) => from?.account === accountOf(by) && from.purse === 'usable')
  const sums = [spent, spent.filter(({ type }) => type !== FEE)].map((some) => total(some, ({ amount }) => amount))
  if (!sums.includes(fen / 100)) throw new Error(`${by.name} has paid ${sums[0]} instead of ${fen / 100}`)
  return fen / 100
}

/** Pays, and waits for the bank or doesn't. */
export function payBy(by: Member, chance: Chance, fen: number, instruction: BankInstruction): void {
  const payment = { ...instruction, by, fen }
  if (chance.once(3)) atBank.push(payment)
  else settle(payment)
}

export const bankSteps = (): Step[] => atBank.map((payment) => ({ by: payment.by, label: '银行处理', leadsOn: true, take: () => settle(payment) }))

/** Lets time pass, with all that happens by itself in it. */
export function wait(time: number): void {
  vi.setSystemTime(Date.now() + time)
  catchUp()
}

/** Gives a member just so much to trade with; what is held of him belongs to other trades. */
export function endow(member: Member, amount: number): void {
  const place = { account: accountOf(member), purse: 'usable' } as const
  move(5, place.account.purses.usable, place, null, '')
  move(3, amount, null, place, '')
}

// What the sides of every trade come to

export const photo = paper('凭证', [], '澄埠平台').id
/** As some commands name files. */
export const photos = String(photo)

export const byId = (userId: number): Member => members.find((member) => member.userId === userId)!

/** What buttons do, by their labels. */
export type Deeds<Turn> = Partial<Record<string, (turn: Turn) => unknown>>

/** The buttons that a side finds, on the card of a number if there are several, as far as anything comes of them here. */
export const toSteps = <Turn extends { as: Member }>(
  turn: Turn,
  buttons: readonly { label: string }[],
  deeds: Deeds<Turn>,
  leadsOn: (label: string) => boolean,
  code = '',
): Step[] =>
  buttons.flatMap(({ label }) => {
    const take = deeds[label]
    return take ? [{ by: turn.as, label: `${label} ${code}`, leadsOn: leadsOn(label), take: () => take(turn) }] : []
  })

/** A breach waits for the company that declared it. */
export function approvalButtons(code: string, as: Member, chance: Chance): Step[] {
  if (as.companyId === null) return []
  const { list } = send(as, 'page_shop_flow', { auditStatus: 0, pageNo: 1, pageSize: 99 })!
  return list!
    .filter(({ content }) => content?.includes(code))
    .map(({ id, auditType }) => ({
      by: as,
      label: '违约审批',
      leadsOn: true,
      take() {
        const auditStatus = chance.once(2) ? REVIEW.accepted : REVIEW.rejected
        send(as, 'audit_operation', { id, auditStatus, auditType })
        return auditStatus === REVIEW.accepted ? 'approved' : 'rejected'
      },
    }))
}

/** The signers get a link, not a button. */
export const signatures = (code: string, as: Member, chance: Chance): Step[] =>
  flows
    .filter(({ status, document }) => status === FLOW.signing && document.code === code)
    .flatMap((flow) => flow.signers.filter(({ signedAt, contact }) => !signedAt && contact === as.mobile).map((signer) => ({ flow, signer })))
    .map(({ flow, signer }) => ({
      by: as,
      label: '签署',
      leadsOn: true,
      take: () => (chance.once(8) ? send(as, 'e_sign_info_revoke', { id: flow.id, revokeReason: '条款有误' }) : sign(flow, signer)),
    }))

/** Without an account nobody is paid. */
export const openings = (as: Member): Step[] =>
  accountOf(as).bankUserId
    ? []
    : [{ by: as, label: '开户', leadsOn: true, take: () => register(accountOf(as), { bankName: '廊坊银行', bankCardNo: '6222021102000118860', reserveMobile: as.mobile }) }]

/** Who is short pays more in. */
export const topUps = (as: Member): Step[] => {
  const account = accountOf(as)
  const take = () => move(3, 5_000_000, null, { account, purse: 'usable' }, '').amount
  return account.bankUserId && account.purses.usable < 400_000 ? [{ by: as, label: '充值', leadsOn: true, take }] : []
}

/** The platform's people do it after a while. */
export const awaitDesk = (by: Member, label: string): Step => ({ by, label, leadsOn: true, take: () => wait(DESK_TIME) })

export type Begin = (chance: Chance) => Trade
