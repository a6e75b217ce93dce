// What happens by itself at its time. It is made up for when somebody asks; as long as somebody follows, it happens on the dot.
import { Refusal } from './handler'
import { at, DAY } from './records'
import { today } from '../src/util/dates'

interface Entry {
  time: number
  happen: () => void
}

/** The soonest first. */
const entries: Entry[] = []
let followers = 0
let timer: ReturnType<typeof setTimeout> | undefined

/** What the platform's people take for anything. */
export const DESK_TIME = 20_000

const LONGEST = 2 ** 31 - 1

function wind(): void {
  clearTimeout(timer)
  const [next] = entries
  if (followers && next) timer = setTimeout(catchUp, Math.min(Math.max(0, next.time - Date.now()), LONGEST))
}

export function plan(time: number, happen: () => void): void {
  const place = entries.findIndex((entry) => entry.time > time)
  entries.splice(place < 0 ? entries.length : place, 0, { time, happen })
  wind()
}

/** What can't happen now, as when money is short, stays due; it isn't the fault of who asks for something else. */
function attempt({ time, happen }: Entry): void {
  try {
    at(time, happen)
  } catch (refusal) {
    if (!(refusal instanceof Refusal)) throw refusal
    plan(Date.now() + DESK_TIME, happen)
  }
}

/** Now, and then at the beginning of each day. */
export function daily(happen: () => void): void {
  happen()
  plan(today() + DAY, () => daily(happen))
}

/** Every command begins with it. What is late happens as at its own time, and may plan more. */
export function catchUp(): void {
  while (entries[0] && entries[0].time <= Date.now()) attempt(entries.shift()!)
  wind()
}

/** Returns what ends it. */
export function follow(): () => void {
  followers += 1
  catchUp()
  return () => {
    followers -= 1
    wind()
  }
}
