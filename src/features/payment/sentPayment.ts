// Payments that were sent, as long as the server has not said how they ended. Each belongs to its user, and outlasts a logout.
import type { InstructionId } from '@/commands/paymentRecords'
import { readRecord, storage } from '@/platform/storage'
import { SENT_PAYMENTS, readUser } from '@/store/session'

interface SentPayment {
  time: number
  /** What the bank is asked by; none as long as the command has no reply. */
  orderId?: InstructionId
}

export function sentPayment(name: string) {
  const key = `${readUser().userId} ${name}`
  const all = (): Record<string, SentPayment | undefined> => readRecord(SENT_PAYMENTS) ?? {}
  const write = (payment?: SentPayment) => storage.set(SENT_PAYMENTS, JSON.stringify({ ...all(), [key]: payment }))

  return {
    find: () => all()[key],
    keep: (orderId?: InstructionId) => write({ time: Date.now(), orderId }),
    forget: () => write(),
  }
}
