import { ref, shallowRef } from 'vue'
import { toFen } from './money'
import { useBankResult, type Rhythm } from './useBankResult'
import type { AccountKind } from '@/commands/fundsRecords'
import type { BankInstruction, PaymentFlowResult } from '@/commands/paymentRecords'
import { CommandFailure, type CommandReply } from '@/commands/reply'
import type { Judged } from '@/composables/reading'
import { useSubmit } from '@/composables/useSubmit'
import { pagePath, tellsIfDirty } from '@/shell/page'
import { keptSent } from '@/store/sent'
import type { NumberLike } from '@/util/filters'
import { INSTRUCTION } from '@/util/statuses'

interface PaymentOptions extends Rhythm {
  /** What is paid for, several codes with commas between. */
  relationCode?: string
  /** The account that pays. */
  kind?: AccountKind
  /** Empty where the tap itself is enough. */
  question?: string
  /** Of its confirm button. */
  color?: string
  /** A refused command leaves the form as it is. */
  refusalStays?: boolean
  /** It is due once, as a whole: after a lost reply, a no may be the first news that it is paid. */
  once?: boolean
  /** Called once it is paid. */
  settle?: () => void
  /** Looked at again before anything is sent. */
  judged?: Judged<unknown>
}

/** `unknown`: the command's reply was lost, and only the account tells whether money moves. */
type PaymentState = 'form' | 'pending' | 'success' | 'failure' | 'unknown'

/** One payment, from the form to its end. Who pays again and hasn't seen how the last time ended is asked whether he means it. */
export function usePaymentFlow({
  relationCode = '',
  kind = 0,
  question = '是否确认提交信息?',
  color,
  refusalStays,
  once,
  settle,
  judged,
  ...rhythm
}: PaymentOptions = {}) {
  const state = ref<PaymentState>('form')
  const reason = ref('')
  const result = shallowRef<PaymentFlowResult>()
  const { busy, submit, carryOut } = useSubmit()
  const askBank = useBankResult(rhythm)
  // A bond says nothing of the balance of the same order.
  const place = once || !relationCode ? `${pagePath()} ` : ''
  const unseen = keptSent(...(relationCode || String(kind)).split(',').map((name) => place + name))
  // Some payments can't be found again: who has to log in meanwhile comes back to his.
  tellsIfDirty(() => state.value !== 'success')

  /** `takeBack`: that it failed says nothing of the one before it. */
  function fail(mess: string, takeBack: () => void): void {
    takeBack()
    reason.value = mess
    state.value = once && unseen.isKept() ? 'unknown' : 'failure'
  }

  function end(answer: Partial<PaymentFlowResult> | null, takeBack = unseen.forget): void {
    result.value = { status: INSTRUCTION.done, ...answer }
    if (answer?.status === INSTRUCTION.failed) return fail(answer.result ?? '', takeBack)
    unseen.forget()
    state.value = 'success'
    settle?.()
  }

  async function follow(instruction: BankInstruction | null, takeBack?: () => void): Promise<void> {
    state.value = 'pending'
    let answer
    // The next one may be under way: the result waits until that has been taken back, or gives way to it.
    do answer = instruction && (await askBank(instruction.orderId))
    while (answer && busy.value)
    if (answer && (state.value as PaymentState) !== 'unknown') end(answer, takeBack)
  }

  /** In yuan; the bank is told whole fen. `accepted`: how the page goes on where it doesn't ask the bank. */
  const pay = <Data>(amount: NumberLike, send: (transamt: number) => Promise<CommandReply<Data>>, accepted?: (data: Data) => unknown) =>
    submit(() =>
      carryOut({
        ask: () => unseen.ask(question, '请先到交易明细中核对。', { color }),
        judged,
        mask: null,
        async send() {
          const takeBack = unseen.keep({ amount })
          try {
            const { data } = await send(toFen(amount))
            if (!accepted) return void follow(data as BankInstruction | null, once ? takeBack : undefined)
            unseen.forget()
            await accepted(data)
          } catch (failure) {
            if (!(failure instanceof CommandFailure)) throw failure
            if (failure.kind === 'refused' && !refusalStays) return fail(failure.mess, takeBack)
            if (failure.kind !== 'lost') takeBack()
            reason.value = ''
            state.value = failure.kind === 'lost' ? 'unknown' : 'form'
          }
        },
      }),
    )

  return { state, reason, result, busy, relationCode, kind, isUnseen: unseen.isKept, pay, follow, end }
}
