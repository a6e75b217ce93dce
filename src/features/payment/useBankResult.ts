import { onScopeDispose } from 'vue'
import { get_payment_flow_result } from '@/commands/payment'
import type { InstructionId, PaymentFlowResult } from '@/commands/paymentRecords'
import { usePausesSeen } from '@/composables/usePausesSeen'
import { INSTRUCTION } from '@/util/statuses'

export interface Rhythm {
  /** Milliseconds from the instruction to the first question, and from an answer to the next one. */
  firstPoll?: number
  nextPoll?: number
  /** What does not end the questions, besides "in work": a status that is none of the three, or a failed question too. */
  pollsOn?: 'otherStatus' | 'always'
}

/**
 * Asks for the result of an instruction until the bank has one; undefined when the questions ended without it. At most one
 * question is out, a later instruction takes the place of an earlier one, and what comes after the page has gone is not heard.
 */
export function useBankResult({ firstPoll = 5000, nextPoll = 5000, pollsOn }: Rhythm = {}) {
  const pause = usePausesSeen()
  let newest = 0
  onScopeDispose(() => (newest = NaN))

  async function ask(orderId: InstructionId): Promise<PaymentFlowResult | null | undefined> {
    try {
      return (await get_payment_flow_result({ orderId, platType: 1 })).data
    } catch (failure) {
      if (failure instanceof Error) throw failure
      return undefined
    }
  }

  return async function follow(orderId: InstructionId): Promise<PaymentFlowResult | undefined> {
    const number = ++newest
    for (let wait = firstPoll; ; wait = nextPoll) {
      if (wait) await pause(wait)
      const answer = number === newest ? await ask(orderId) : undefined
      if (number !== newest) return new Promise(() => {})
      if (answer && (answer.status === INSTRUCTION.done || answer.status === INSTRUCTION.failed)) return answer
      const goesOn = answer?.status === INSTRUCTION.underWay || pollsOn === 'always' || (pollsOn === 'otherStatus' && answer !== undefined)
      if (!goesOn) return undefined
    }
  }
}
