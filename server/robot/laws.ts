// What must hold of the books, whatever the sides of a trade choose.
import type { InboxMessage } from '../../src/commands/messageRecords'
import { isAmong, ORDER } from '../../src/util/statuses'
import type { Member } from '../accounts'
import { accountOf, accounts, movements, type Account, type Movement } from '../bank'
import { inboxOf } from '../inbox'
import { resources, type Resource } from '../market'
import { orders, publisherOf, type Order } from '../orders'
import { total } from '../records'
import type { Step, Trade } from './play'

/** In fen, so that it adds up. */
export const allMoney = (): number => accounts.reduce((sum, { purses }) => Object.values(purses).reduce((all, one) => all + Math.round(one * 100), sum), 0)

/** Money leaves the members' accounts as a fee, or to somebody without one, and comes to them from red packets and other banks. */
const crossesBorder = ({ from, to, type }: Movement): boolean => (!to && type !== 49 && type !== 45) || (!from && type !== 45 && type !== 3)

export function checkMoney(before: number, since: Movement[]): void {
  const wrong = since.find(crossesBorder)
  if (wrong) throw new Error(`${wrong.amount} ${wrong.from ? 'vanish' : 'appear'} (movement of type ${wrong.type})`)
  const expected = since.reduce((sum, { amount, from, to }) => sum + Math.round(((from ? 0 : amount) - (to ? 0 : amount)) * 100), before)
  if (allMoney() !== expected) throw new Error(`${(allMoney() - expected) / 100} came from nowhere`)
  const short = accounts.find(({ purses }) => Object.values(purses).some((sum) => sum < 0))
  if (short) throw new Error(`${short.name} has less than nothing: ${JSON.stringify(short.purses)}`)
}

/** An order that came to nothing has given its goods back, unless their owner himself broke it. */
const cameToNothing = (order: Order): boolean =>
  isAmong(order.orderStatus, ORDER.withdrawn, ORDER.void) || (order.orderStatus === ORDER.broken && order.breach?.side === publisherOf(order))

/** Of goods that were published under one record after the other, no more is sold and left than there was, and each record that is still there keeps count. */
export function checkGoods(records: readonly Resource[], all: Record<'weight' | 'num', number>): void {
  const lines = orders.filter((order) => !cameToNothing(order)).flatMap((order) => order.lines)
  const sold = (what: 'weight' | 'num', { id }: Resource) =>
    total(
      lines.filter(({ resourceId }) => resourceId === id),
      (line) => line[what] ?? 0,
    )
  for (const what of ['weight', 'num'] as const) {
    const sum = total(records, (record) => sold(what, record) + Number(record[what]))
    if (sum > all[what] + 0.00005) throw new Error(`${sum} are sold and left of a ${what} of ${all[what]}`)
    const wrong = records.find((record) => resources.includes(record) && Math.abs(sold(what, record) - record[what === 'num' ? 'lockNum' : 'lockWeight']) > 0.00005)
    if (wrong) throw new Error(`${wrong.resourceCode} forgets what was sold`)
  }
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

export function checkEnd(trade: Trade, outcome: readonly number[]): void {
  trade.sides.forEach((member, side) => {
    const { gained, held } = balance(trade, member)
    if (Math.abs(held) > 0.005) throw new Error(`${held} of ${member.name} stay held`)
    if (Math.abs(gained - outcome[side]!) > 0.005) throw new Error(`${member.name} has got ${gained} instead of ${outcome[side]}`)
  })
}

const touches = ({ from, to }: Movement, account: Account): boolean => [from, to].some((place) => place?.account === account && place.purse === 'usable')

/** Whoever didn't take the step himself reads of it. */
export function checkNews(trade: Trade, actor: Member, since: Movement[], read: Set<InboxMessage>, steps: Step[], before: Step[]): void {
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
