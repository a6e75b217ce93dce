// What was sent, as long as the user has not been told how it ended: payments, orders, whatever is made anew. Each belongs to
// its user, and outlasts a logout.
import { readUser, SENT } from './session'
import type { InstructionId, PaymentFlowResult } from '@/commands/paymentRecords'
import { readRecord, storage } from '@/platform/storage'
import { ofApp, tell } from '@/shell/feedback'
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
  /** What the bank is asked by; none as long as the command has no reply. */
  orderId?: InstructionId
  /** Yuan, of a payment. */
  amount?: NumberLike
  /** A payment has ended so, and its page has not been left since. */
  result?: PaymentFlowResult
}

/** What was sent for several things at once is found by each of them. */
export function keptSent(...names: string[]) {
  const keys = names.map((name) => `${readUser().userId} ${name}`)
  const all = (): Record<string, Sent | undefined> => readRecord(SENT) ?? {}
  const write = (valueOf: (key: string) => Sent | undefined) =>
    storage.set(SENT, JSON.stringify({ ...all(), ...Object.fromEntries(keys.map((key) => [key, valueOf(key)])) }))

  return {
    find: () => keys.map((key) => all()[key]).find(Boolean),
    /** Gives what takes it back: of something refused, nothing is kept but what was there before. */
    keep(more?: Omit<Sent, 'time'>): () => void {
      const before = all()
      const sent = { time: Date.now(), ...more }
      write(() => sent)
      tellOfRoom()
      return () => write((key) => before[key])
    },
    forget: () => write(() => undefined),
  }
}
