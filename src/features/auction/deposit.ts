import type { AuctionSide } from './sides'
import type { AuctionDepositInfo } from '@/commands/auctionRecords'
import type { InstructionId } from '@/commands/paymentRecords'
import { paymentDue } from '@/features/payment/due'
import { readRecord, storage } from '@/platform/storage'
import { give, openPage } from '@/shell/stack'
import { readUser } from '@/store/session'

/** Both kinds of auction keep it under one name. */
const INSTRUCTION = 'securityDepositpaymentOrderId'

/** As long as a bank may need. */
const RECENT = 10 * 60_000

interface Instruction {
  orderId: InstructionId
  /** Several people use one phone. */
  of: string
  time: number
}

const ownName = (sessionCode: string) => `${readUser().userId} ${sessionCode}`

/** What the bank works on for a session, in case the app ends meanwhile. */
export const instruction = {
  keep: (orderId: InstructionId, sessionCode: string): void =>
    storage.set(INSTRUCTION, JSON.stringify({ orderId, of: ownName(sessionCode), time: Date.now() } satisfies Instruction)),
  find(sessionCode: string): Instruction | undefined {
    const kept = readRecord<Instruction>(INSTRUCTION)
    return kept?.of === ownName(sessionCode) && Date.now() - kept.time < RECENT ? kept : undefined
  },
  forget: (): void => storage.remove(INSTRUCTION),
}

/** Pays what the server asks of who signs up, or of who holds the session. */
export const openDeposit = (
  side: AuctionSide,
  { amt, auctionSessionCode }: AuctionDepositInfo,
  type: 'signUp' | 'publish',
): Promise<void> =>
  openPage(`${side.folder}/securityDepositpayment`, { type }, give(paymentDue, { amt, resourceCodeList: [auctionSessionCode] }))
