// Trades at random, to find where they stop or lose money. At each step one side does something that its pages offer, with odd
// but possible amounts. Whatever the sides choose:
// 1. no yuan appears or vanishes, and no account falls below 0;
// 2. once a trade has ended, nothing of it is held any more, and both sides have what was agreed last;
// 3. until it has ended, one of its sides finds a step in a list that leads on;
// 4. who must act, and whose money moved, is told, with the right sum;
// 5. nothing is sold twice;
// 6. a payment moves just the sum that its payer has read, or nothing, whatever happens while the bank works on it.
import { movements } from '../bank'
import { Refusal } from '../handler'
import { inboxOf } from '../inbox'
import { allMoney, checkEnd, checkMoney, checkNews } from './laws'
import { atBank, bankSteps, type Begin, type Chance } from './play'

/** The same for the same seed. */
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

/** So many steps may lead anywhere; after them every step leads on. */
const WANDERING = 24
const PATIENCE = 200

function play(begin: Begin, seed: number): void {
  const chance = createChance(seed)
  const story: string[] = []
  try {
    // What was before is in nobody's way.
    movements.length = 0
    atBank.length = 0
    const trade = begin(chance)
    const stepsNow = () => [...trade.steps(), ...bankSteps()]
    for (const { userId } of trade.sides) inboxOf(userId).length = 0
    story.push(trade.title)
    let steps = stepsNow()
    for (let turn = 0; ; turn++) {
      const outcome = trade.outcome()
      if (outcome && !bankSteps().length) return checkEnd(trade, outcome)
      const onward = steps.filter(({ leadsOn }) => leadsOn)
      if (!onward.length) throw new Error('nobody has a step that leads on')
      if (turn > PATIENCE) throw new Error('it never ends')
      // While the bank works on something, the others may well change their minds.
      const wanders = turn < WANDERING && (atBank.length ? !chance.once(3) : chance.once(3))
      const step = chance.pick(wanders ? steps : onward)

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
      trade.check?.()
      const before = steps
      steps = stepsNow()
      checkNews(trade, step.by, since, read, steps, before)
    }
  } catch (failure) {
    if (failure instanceof Error) failure.message += `\nTrade ${seed}:\n${story.join('\n')}`
    throw failure
  }
}

/** What went wrong, without the figures, names and numbers of the one trade. */
const kindOf = ({ message }: Error): string =>
  message
    .split('\n')[0]!
    .replaceAll(/[\d.-]+/g, '…')
    .replace(/^\p{Script=Han}+/u, '…')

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
