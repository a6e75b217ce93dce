// What was sent, as long as the user has not been told how it ended: payments, orders, whatever is made anew. Each belongs to
// its user, and outlasts a logout.
import { readUser, SENT } from './session'
import { readRecord, storage } from '@/platform/storage'
import { ask, ofApp, tell, type Question } from '@/shell/feedback'
import { DAY, timestampToString } from '@/util/dates'
import { yuan } from '@/util/facts'
import type { NumberLike } from '@/util/filters'

let isToldOfRoom = false

/** Sending doesn't wait for room, but who closes the app then has nothing that reminds him. */
function tellOfRoom(): void {
  if (isToldOfRoom || storage.isKept(SENT)) return
  isToldOfRoom = true
  void tell('手机存储空间不足，收到提交结果前请勿关闭渠岚', ofApp)
}

interface Sent {
  time: number
  /** Yuan, of a payment. */
  amount?: NumberLike
}

/** After a day the server's own figures and lists tell, and nobody takes what he finds there for something else. */
const readSent = (): Record<string, Sent | undefined> => {
  const all = Object.entries(readRecord<Record<string, Sent>>(SENT) ?? {})
  return Object.fromEntries(all.filter(([, { time }]) => Date.now() - time < DAY))
}

/** What was sent for several things at once is found by each of them. */
export function keptSent(...names: string[]) {
  const keys = names.map((name) => `${readUser().userId} ${name}`)
  const write = (valueOf: (key: string) => Sent | undefined) =>
    storage.set(SENT, JSON.stringify({ ...readSent(), ...Object.fromEntries(keys.map((key) => [key, valueOf(key)])) }))

  const last = () => {
    const all = readSent()
    return keys.map((key) => all[key]).find(Boolean)
  }

  return {
    isKept: () => last() !== undefined,
    /** The question before it is sent. Who hasn't seen how the last time ended reads that first, with `advice` how to find out. */
    async ask(question: string, advice: string, options?: Partial<Pick<Question, 'color'>>): Promise<boolean> {
      const sent = last()
      if (!sent) return !question || ask(question, options)
      const what = `${timestampToString(sent.time, 'M月D日 HH:mm')} 已提交${sent.amount === undefined ? '' : yuan(sent.amount)}`
      return ask(`${what}，未看到结果，可能已经成功。${advice}${question || '确定要再次提交吗？'}`, { ...options, confirmText: '再次提交' })
    },
    /** Gives what takes it back: of something refused, nothing is kept but what was there before. */
    keep(more?: Omit<Sent, 'time'>): () => void {
      const before = readSent()
      const sent = { time: Date.now(), ...more }
      write(() => sent)
      tellOfRoom()
      return () => write((key) => before[key])
    },
    forget: () => write(() => undefined),
  }
}
