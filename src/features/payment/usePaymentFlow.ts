import { computed, onScopeDispose, ref, shallowRef } from 'vue'
import { watchReplies, type CommandReply } from '@/commands/client'
import { get_payment_flow_result } from '@/commands/payment'
import type { BankInstruction, PaymentFlowResult } from '@/commands/paymentRecords'
import { usePause } from '@/composables/timers'
import { useSubmit } from '@/composables/useSubmit'
import { ask } from '@/shell/feedback'

/**
 * `form`: nothing has been sent. `pending`: the bank works on it. `unknown`: the command's reply was lost, and whether the
 * money moves, only the account's movements tell. The page leaves the last three by the way back only.
 */
export type PaymentState = 'form' | 'pending' | 'unknown' | 'success' | 'failure'

interface PaymentOptions {
  question?: string
  /** Milliseconds from the accepted command to the first poll, and from one poll to the next. */
  firstPoll?: number
  nextPoll?: number
  /** A status that is none of the three is asked again instead of ending the polls. */
  pollsOn?: boolean
  /** A refused command leaves the form as it is. */
  refusalStays?: boolean
}

type Sent = CommandReply<BankInstruction> | CommandReply<PaymentFlowResult>

const isInstruction = (data: BankInstruction | PaymentFlowResult): data is BankInstruction => 'orderId' in data

/** One payment: asked about once, sent once, and followed until the bank has an answer. */
export function usePaymentFlow({
  question = '是否确认提交信息?',
  firstPoll = 5000,
  nextPoll = 5000,
  pollsOn,
  refusalStays,
}: PaymentOptions = {}) {
  const state = ref<PaymentState>('form')
  const reason = ref('')
  const result = shallowRef<PaymentFlowResult>()
  const { busy, submit } = useSubmit()
  const pause = usePause()
  let gone = false
  onScopeDispose(() => (gone = true))

  function take(reply: PaymentFlowResult): void {
    result.value = reply
    state.value = 'success'
  }

  /** At most one poll is out. What a poll can't tell, the account's movements will. */
  async function follow(orderId: number, wait = firstPoll): Promise<void> {
    state.value = 'pending'
    if (wait) await pause(wait)
    const { data } = await get_payment_flow_result({ orderId, platType: 1 })
    if (gone) return
    const status = Number(data.status)
    if (status === 2) take(data)
    else if (status === 3) {
      reason.value = data.result ?? ''
      state.value = 'failure'
    } else if (status === 1 || pollsOn) await follow(orderId, nextPoll)
  }

  /** Sends the payment once the user has confirmed it. */
  const pay = (send: () => Promise<Sent>) =>
    submit(async () => {
      if (state.value !== 'form' || !(await ask(question))) return
      const wasLost = watchReplies()
      let sent: Sent
      try {
        sent = await send()
      } catch (refusal) {
        if (refusal instanceof Error) throw refusal
        if (wasLost()) state.value = 'unknown'
        else if (!refusalStays) {
          reason.value = typeof refusal === 'string' ? refusal : ((refusal as CommandReply | undefined)?.mess ?? '')
          state.value = 'failure'
        }
        return
      }
      if (isInstruction(sent.data)) void follow(sent.data.orderId).catch(() => {})
      else take(sent.data)
    })

  const isOpen = computed(() => state.value === 'form' || state.value === 'pending')

  return { state, reason, result, busy, isOpen, pay, follow }
}
