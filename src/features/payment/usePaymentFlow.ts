import { onScopeDispose, ref, shallowRef } from 'vue'
import { findPayment } from './findPayment'
import { toFen } from './money'
import { useBankResult, type Rhythm } from './useBankResult'
import { CommandFailure, type CommandReply } from '@/commands/reply'
import type { BankInstruction, PaymentFlowResult } from '@/commands/paymentRecords'
import { usePause } from '@/composables/timers'
import { mayRepeat } from '@/composables/useCreation'
import { useSubmit } from '@/composables/useSubmit'
import { ask, tell } from '@/shell/feedback'
import { engagesUser, holdsEntries, leavePage, pagePath } from '@/shell/page'
import { keptSent } from '@/store/sent'
import type { NumberLike } from '@/util/filters'

/**
 * `form`: nothing has been sent. `pending`: the bank works on it. `silent`: it was asked in vain, and may be asked again.
 * `unknown`: the command's reply was lost, and whether money moves, only the account's movements tell. From the last two the
 * user comes back to the form only when he says so, and is warned before he pays again.
 */
type PaymentState = 'form' | 'pending' | 'silent' | 'unknown' | 'success' | 'failure'

export interface PaymentOptions extends Rhythm {
  /**
   * What is paid for, several codes with commas between. Until the server has said how it ended, the page finds the payment again,
   * however it was left.
   */
  relationCode?: string
  /** It is paid for once, in a sum that is set. */
  once?: boolean
  /** Keeps the payment under this name, not under its page's. */
  keptAs?: string
  /** Null where the tap itself is enough. */
  question?: string | null
  /** Of its confirm button. */
  color?: string
  /** A refused command leaves the form as it is. */
  refusalStays?: boolean
  /** The wait begins with the command, not with its acceptance. */
  waitsAtOnce?: boolean
  /** Once it is accepted, it is paid: the bank is not asked. */
  endsAtOnce?: boolean
  /** The bank is not asked: this many milliseconds after its acceptance, the page is left. */
  leavesAfter?: number
  /** The bank is not asked: the user reads this, then the page is left. */
  told?: string
}

type PaymentReply = BankInstruction | PaymentFlowResult | number | null | undefined

/** After that long, the figures of the page and the account's movements tell what has become of a payment. */
const RECENT = 10 * 60_000
/** Either way: the phone's clock may have been moved. */
const isRecent = (time: number | null | undefined): boolean => !time || Math.abs(Date.now() - time) < RECENT

/** What was sent for some codes: what the bank works on, and what has no reply so far. There may be one of each. */
export function sentPayments(keptAs: string, relationCode = '') {
  const names = relationCode.split(',').map((code) => `${keptAs} ${code}`)
  return { instruction: keptSent(...names), unanswered: keptSent(...names.map((name) => `${name} ?`)) }
}

/** One payment: asked about once, sent once, and followed until the bank has an answer. */
export function usePaymentFlow({
  question = '是否确认提交信息?',
  color,
  refusalStays,
  waitsAtOnce,
  endsAtOnce,
  leavesAfter,
  told,
  relationCode,
  once,
  keptAs = pagePath(),
  ...rhythm
}: PaymentOptions = {}) {
  const state = ref<PaymentState>('form')
  const reason = ref('')
  const result = shallowRef<PaymentFlowResult>()
  const { busy, submit } = useSubmit()
  const askBank = useBankResult(rhythm)
  const pause = usePause()
  const leave = leavePage()
  const { instruction, unanswered } = sentPayments(keptAs, relationCode)
  let isRepeated = false
  engagesUser(() => !result.value)
  // Some payments can't be found again: who has to log in meanwhile comes back to his.
  holdsEntries(() => busy.value || state.value === 'form')

  /** It shows until the page is left, also when the page is loaded anew meanwhile. */
  function end(answer: PaymentFlowResult, amount: NumberLike): void {
    result.value = { ...answer, costAmount: answer.costAmount ?? amount }
    instruction.keep({ result: result.value })
    reason.value = answer.result ?? ''
    state.value = answer.status === 3 ? 'failure' : 'success'
  }
  function forgetResult(): void {
    result.value = undefined
    if (instruction.find()?.result) instruction.forget()
  }
  onScopeDispose(forgetResult)

  /** Of a later payment the reply was lost: that comes first. */
  const isInDoubt = () => state.value === 'unknown'

  /** What can be paid only once has been paid where the account says so: the first of two tries, whose reply was lost. */
  async function isPaid(sent: ReturnType<typeof unanswered.find>): Promise<boolean> {
    const answer = once && relationCode && sent && (await findPayment(relationCode, sent))
    if (!answer) return false
    unanswered.forget()
    end(answer, sent.amount)
    return true
  }

  /** Again: the user wants to know now, and hears it when there is no answer. */
  async function follow(again = false): Promise<void> {
    state.value = 'pending'
    const sent = instruction.find()
    const { orderId, time, amount } = sent ?? {}
    const answer = orderId ? await askBank(orderId, again ? 0 : undefined, !again) : undefined
    if (answer) instruction.forget()
    if (isInDoubt() || (answer?.status === 3 && (await isPaid(sent)))) return
    // What was paid for one thing is told, however long ago, and so is a failure; a mere transfer only while it is news.
    const isNews = !again || relationCode || answer?.status === 3 || isRecent(time) || isRecent(answer?.finishTime)
    if (answer && isNews) end(answer, amount)
    else if (state.value === 'pending') state.value = answer ? 'form' : 'silent'
  }

  async function accept(data: PaymentReply, amount: NumberLike): Promise<void> {
    const orderId = typeof data === 'object' && data !== null && 'orderId' in data ? data.orderId : undefined
    if (leavesAfter) {
      state.value = 'pending'
      void pause(leavesAfter).then(leave)
    } else if (told) {
      await tell(told)
      await leave()
    } else if (endsAtOnce) {
      end({ status: 2, ...(data as PaymentFlowResult | null) }, amount)
    } else {
      instruction.keep({ orderId, amount })
      void follow()
    }
  }

  async function refuse(failure: unknown, takeBack: () => void): Promise<void> {
    if (!(failure instanceof CommandFailure)) throw failure
    reason.value = failure.mess
    if (failure.kind === 'lost') {
      state.value = 'unknown'
      return
    }
    takeBack()
    const isExpired = failure.kind === 'expired'
    if (!isExpired && (await isPaid(unanswered.find()))) return
    if (!refusalStays && !isExpired) state.value = 'failure'
    // The result of an earlier payment may have come meanwhile.
    else if (state.value === 'pending') state.value = 'form'
  }

  function isMeant(): boolean | Promise<boolean> {
    const sent = unanswered.find() ?? (isRepeated ? instruction.find() : undefined)
    if (sent) return mayRepeat(sent.time, '请先到交易明细中核对，', question ?? undefined)
    return !question || ask(question, { color })
  }

  /** Sends the payment once the user has confirmed it: the sum is in yuan, and the bank is told whole fen. */
  const pay = (amount: NumberLike, send: (transamt: number) => Promise<CommandReply<PaymentReply>>) =>
    submit(async () => {
      if (state.value !== 'form' || !(await isMeant())) return
      if (waitsAtOnce) state.value = 'pending'
      const takeBack = unanswered.keep({ amount })
      try {
        const { data } = await send(toFen(amount))
        unanswered.forget()
        await accept(data, amount)
      } catch (failure) {
        await refuse(failure, takeBack)
      }
    })

  const { result: ended } = instruction.find() ?? {}
  if (unanswered.find()) state.value = 'unknown'
  else if (ended) end(ended, ended.costAmount)
  else if (instruction.find()) void follow(true)

  return {
    state,
    reason,
    result,
    busy,
    pay,
    askAgain: () => follow(true),
    /** Back to the form, while the bank is still asked. */
    hide: () => void (state.value = 'form'),
    /** Back to the form, for another try. */
    async repeat() {
      forgetResult()
      if (await isPaid(unanswered.find())) return
      isRepeated = true
      state.value = 'form'
    },
    relationCode,
    /** The payment that has no reply. */
    sent: () => unanswered.find(),
    canAsk: () => Boolean(instruction.find()?.orderId),
    /** The bank has had its time: nobody is kept from paying because it never answers. */
    isOverdue: () => !isRecent(instruction.find()?.time),
    leaves: leavesAfter !== undefined,
  }
}
