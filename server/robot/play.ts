// Trades at random, to find where they stop or lose money. At each step one side does something that its pages offer, with odd
// but possible amounts. Whatever the sides choose:
// 1. no yuan appears or vanishes, and no account falls below 0;
// 2. once a trade has ended, nothing of it is held any more, and both sides have what was agreed last;
// 3. until it has ended, one of its sides finds a step in a list that leads on;
// 4. who must act, and whose money moved, is told, with the right sum.
import { vi } from 'vitest'
import type { CommandName, DataOf, ReplyOf } from '../../src/commands/catalogue'
import type { InboxMessage } from '../../src/commands/messageRecords'
import type { BankInstruction } from '../../src/commands/paymentRecords'
import type { Member } from '../accounts'
import { catchUp } from '../agenda'
import { accountOf, accounts, move, movements, type Account, type Movement } from '../bank'
import { runAs } from '../commands'
import { Answer, Refusal } from '../handler'
import { inboxOf } from '../inbox'
import { latestCodes } from '../smsCodes'
import { total } from '../records'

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
  /** Once it has ended: what each side has gained or spent by then, in yuan, with its fees; as it was agreed, not as it was paid. */
  outcome: () => readonly number[] | null
}

// Chance, the same for the same seed

export interface Chance {
  /** From 0 up to, but without, this. */
  roll: (sides: number) => number
  pick: <One>(of: readonly One[]) => One
  /** One time in so many. */
  once: (inTimes: number) => boolean
  /** Some of an amount: often all of it, sometimes next to nothing. At least 0.01. */
  part: (amount: number, decimals?: number) => number
}

function createChance(seed: number): Chance {
  let state = seed * 7919 + 17
  const roll = (sides: number) => (state = (state * 48271) % 2147483647) % sides
  roll(2)
  const pick = <One>(of: readonly One[]): One => of[roll(of.length)]!
  return {
    roll,
    pick,
    once: (inTimes) => roll(inTimes) === 0,
    part(amount, decimals = 2) {
      const share = pick([1, 1, 1, 0.5, 0.333, roll(1000) / 1000, 0])
      return Math.max(0.01, Number((amount * share).toFixed(decimals)))
    },
  }
}

// What the sides do

/** Sends a command as the app does. */
export function send<Name extends CommandName>(as: Member, name: Name, data: Partial<DataOf<Name>>): ReplyOf<Name> {
  const reply = runAs(as, name, data)
  return (reply instanceof Answer ? reply.data : reply) as ReplyOf<Name>
}

/** The code that the bank sends to who pays. */
export function bankCode(as: Member, transtype: number): { smsid: string; verifyCode: string } {
  const { bankUserId, reserveMobile } = accountOf(as)
  const { smsid } = send(as, 'get_mobile_verification_code_lf', { bankUserId, transtype, userphone: reserveMobile })
  return { smsid, verifyCode: latestCodes()[0]!.code }
}

/** Waits until the bank has carried out an instruction. */
export function awaitBank(as: Member, { orderId }: BankInstruction): void {
  for (;;) {
    const { status, result } = send(as, 'get_payment_flow_result', { orderId } as never)
    if (status === 3) throw new Refusal(result ?? '')
    if (status === 2) return
  }
}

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

// What must hold

/** In fen, so that it adds up. */
const allMoney = (): number => accounts.reduce((sum, { purses }) => Object.values(purses).reduce((all, one) => all + Math.round(one * 100), sum), 0)

/** Money leaves the members' accounts as a fee, or to somebody without one, and comes to them from red packets and other banks. */
const crossesBorder = ({ from, to, type }: Movement): boolean => (!to && type !== 49 && type !== 45) || (!from && type !== 45 && type !== 3)

function checkMoney(before: number, since: Movement[]): void {
  const wrong = since.find(crossesBorder)
  if (wrong) throw new Error(`${wrong.amount} ${wrong.from ? 'vanish' : 'appear'} (movement of type ${wrong.type})`)
  const expected = since.reduce((sum, { amount, from, to }) => sum + Math.round(((from ? 0 : amount) - (to ? 0 : amount)) * 100), before)
  if (allMoney() !== expected) throw new Error(`${(allMoney() - expected) / 100} came from nowhere`)
  const short = accounts.find(({ purses }) => Object.values(purses).some((sum) => sum < 0))
  if (short) throw new Error(`${short.name} has less than nothing: ${JSON.stringify(short.purses)}`)
}

/** What an account has gained through a trade, and what of that is held. */
function balance(trade: Trade, member: Member): { gained: number; held: number } {
  const codes = trade.codes()
  const account = accountOf(member)
  const moved = movements.filter(({ relationCode }) => codes.includes(relationCode))
  const into = (isMeant: (purse: string) => boolean) =>
    total(moved, ({ from, to, amount }) => {
      const [comes, goes] = [to, from].map((place) => place?.account === account && isMeant(place.purse))
      return (comes ? amount : 0) - (goes ? amount : 0)
    })
  return { gained: into(() => true), held: into((purse) => purse !== 'usable') }
}

function checkEnd(trade: Trade, outcome: readonly number[]): void {
  trade.sides.forEach((member, side) => {
    const { gained, held } = balance(trade, member)
    if (Math.abs(held) > 0.005) throw new Error(`${held} of ${member.name} stay held`)
    if (Math.abs(gained - outcome[side]!) > 0.005) throw new Error(`${member.name} has got ${gained} instead of ${outcome[side]}`)
  })
}

const touches = ({ from, to }: Movement, account: Account): boolean => [from, to].some((place) => place?.account === account && place.purse === 'usable')

/** Whoever didn't take the step himself reads of it. */
function checkNews(trade: Trade, actor: Member, since: Movement[], read: Set<InboxMessage>, steps: Step[], before: Step[]): void {
  for (const member of trade.sides.filter((one) => one.userId !== actor.userId)) {
    const news = inboxOf(member.userId).filter((message) => !read.has(message))
    const sums = news.flatMap(({ goodsAmount, performanceAmount }) => [goodsAmount, performanceAmount])
    // Time that passes moves the money of others, too.
    for (const movement of since.filter((one) => trade.codes().includes(one.relationCode) && touches(one, accountOf(member)))) {
      if (!sums.includes(movement.amount)) throw new Error(`${member.name} is not told of ${movement.amount} (movement of type ${movement.type})`)
    }
    const mustAct = (from: Step[]) => from.filter(({ by, leadsOn, isFree }) => leadsOn && !isFree && by === member).map(({ label }) => label)
    const added = mustAct(steps).filter((label) => !mustAct(before).includes(label))
    if (added.length && !news.length) throw new Error(`${member.name} is not told that it is his turn: ${added.join(', ')}`)
  }
}

// The play

/** So many steps may lead anywhere; after them every step leads on. */
const WANDERING = 24
const PATIENCE = 150

export type Begin = (chance: Chance) => Trade

function play(begin: Begin, seed: number): void {
  const chance = createChance(seed)
  const story: string[] = []
  try {
    const trade = begin(chance)
    story.push(trade.title)
    let steps = trade.steps()
    for (let turn = 0; ; turn++) {
      const outcome = trade.outcome()
      if (outcome) return checkEnd(trade, outcome)
      const onward = steps.filter(({ leadsOn }) => leadsOn)
      if (!onward.length) throw new Error('nobody has a step that leads on')
      if (turn > PATIENCE) throw new Error('it never ends')
      const step = chance.pick(turn < WANDERING && chance.once(3) ? steps : onward)

      const money = allMoney()
      const first = movements.length
      const read = new Set(trade.sides.flatMap(({ userId }) => inboxOf(userId)))
      const line = `${step.by.name}: ${step.label}`
      try {
        story.push(`${line} ${JSON.stringify(step.take()) ?? ''}`)
      } catch (refusal) {
        if (!(refusal instanceof Refusal)) throw refusal
        story.push(`${line} (refused: ${refusal.mess})`)
      }
      const since = movements.slice(first)
      checkMoney(money, since)
      const before = steps
      steps = trade.steps()
      checkNews(trade, step.by, since, read, steps, before)
    }
  } catch (failure) {
    if (failure instanceof Error) failure.message += `\nTrade ${seed}:\n${story.join('\n')}`
    throw failure
  }
}

/** What went wrong, without the figures, names and numbers of the one trade. */
const kindOf = ({ message }: Error): string => message.split('\n')[0]!.replaceAll(/[\d.-]+/g, '…').replace(/^\p{Script=Han}+/u, '…')

/** Plays them all, and fails with the shortest story of each thing that went wrong. */
export function playAll(begin: Begin, seeds: readonly number[]): void {
  const failures = seeds.flatMap((seed) => {
    try {
      play(begin, seed)
      return []
    } catch (failure) {
      return failure as Error
    }
  })
  if (!failures.length) return
  const kinds = new Map<string, Error[]>()
  for (const failure of failures) kinds.set(kindOf(failure), [...(kinds.get(kindOf(failure)) ?? []), failure])
  const stories = [...kinds.values()].map((alike) => {
    const [shortest] = alike.toSorted((one, other) => one.message.length - other.message.length)
    return `${alike.length} ×: ${shortest!.message}`
  })
  throw new Error(`${failures.length} of ${seeds.length} trades fail:\n\n${stories.join('\n\n')}`, { cause: failures[0] })
}
