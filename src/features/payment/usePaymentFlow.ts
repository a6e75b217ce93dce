import { onScopeDispose, ref, shallowRef } from 'vue'
import { useBankResult, type Rhythm } from './useBankResult'
import { CommandFailure, type CommandReply } from '@/commands/client'
import type { BankInstruction, PaymentFlowResult } from '@/commands/paymentRecords'
import { usePause } from '@/composables/timers'
import { useSubmit } from '@/composables/useSubmit'
import { storage } from '@/platform/storage'
import { ask, tell } from '@/shell/feedback'
import { leavePage, pagePath } from '@/shell/page'
import { readUser } from '@/store/session'

/**
 * `form`: nothing has been sent. `pending`: the bank works on it. `silent`: it was asked in vain, and may be asked again.
 * `unknown`: the command's reply was lost, and whether money moves, only the account's movements tell. There is no way from
 * the last three back to the form.
 */
export type PaymentState = 'form' | 'pending' | 'silent' | 'unknown' | 'success' | 'failure'

export interface PaymentOptions extends Rhythm {
  /** What is paid for. As long as the bank works on it, the page finds the instruction again, however it was left. */
  relationCode?: string
  /** Keeps the instruction under this name, the newest one only. */
  keptAs?: string
  /** Null where the tap itself is enough. */
  question?: string | null
  /** A refused command leaves the form as it is. */
  refusalStays?: boolean
  /** The wait begins with the command, not with its acceptance. */
  waitsAtOnce?: boolean
  /** The bank is not asked: this many milliseconds after its acceptance, the page is left. */
  leavesAfter?: number
  /** The bank is not asked: the user reads this, then the page is left. */
  told?: string
}

/** After that long, the figures of the page tell what has become of a payment. */
const RECENT = 10 * 60_000

/** Several payments may be kept under one name, and several people use one phone: each finds only his own. */
const ownerOf = (relationCode = '') => `${readUser().userId} ${relationCode}`

const keepPayment = (key: string, relationCode?: string, orderId = 0): void =>
  storage.set(key, [orderId, Date.now(), ownerOf(relationCode)].join())

function findPayment(key: string, relationCode?: string): { orderId: number; isRecent: boolean } | undefined {
  const [orderId, time, ...owner] = storage.get(key).split(',')
  return owner.join() === ownerOf(relationCode) ? { orderId: Number(orderId), isRecent: Date.now() - Number(time) < RECENT } : undefined
}

/** One payment: asked about once, sent once, and followed until the bank has an answer. */
export function usePaymentFlow({ question = '是否确认提交信息?', refusalStays, waitsAtOnce, leavesAfter, told, ...kept }: PaymentOptions = {}) {
  const state = ref<PaymentState>('form')
  const reason = ref('')
  const result = shallowRef<PaymentFlowResult>()
  const { busy, submit } = useSubmit()
  const askBank = useBankResult(kept)
  const pause = usePause()
  const leave = leavePage()
  const key = kept.keptAs ?? `payment:${pagePath()}:${kept.relationCode ?? ''}`
  const underWay = `${key}:sent`
  const found = findPayment(key, kept.relationCode)
  let orderId = found?.orderId ?? 0

  function end(answer: PaymentFlowResult): void {
    storage.remove(key)
    // Of a later payment the reply was lost: that comes first.
    if (state.value === 'unknown') return
    result.value = answer
    reason.value = answer.result ?? ''
    state.value = Number(answer.status) === 3 ? 'failure' : 'success'
  }

  async function follow(wait?: number, patient?: boolean): Promise<void> {
    state.value = 'pending'
    const answer = await askBank(orderId, wait, patient)
    if (answer) end(answer)
    else state.value = 'silent'
  }

  /** The app was closed, or the page left, while the bank was at work. */
  async function resume(isRecent: boolean): Promise<void> {
    await follow(0, isRecent)
    const isNews = state.value === 'silent' ? isRecent : Date.now() - (result.value?.finishTime ?? Date.now()) < RECENT
    if (isNews) return
    storage.remove(key)
    state.value = 'form'
  }

  async function accept(data: BankInstruction | PaymentFlowResult | number | null | undefined): Promise<void> {
    if (leavesAfter) {
      state.value = 'pending'
      void pause(leavesAfter).then(leave)
    } else if (told) {
      await tell(told)
      await leave()
    } else if (typeof data !== 'object' || data === null) {
      state.value = 'unknown'
    } else if ('orderId' in data) {
      orderId = data.orderId
      keepPayment(key, kept.relationCode, orderId)
      void follow()
    } else end(data)
  }

  function refuse(failure: unknown): void {
    if (!(failure instanceof CommandFailure)) throw failure
    reason.value = failure.mess
    if (failure.kind === 'lost') {
      state.value = 'unknown'
      return
    }
    storage.remove(underWay)
    if (!refusalStays) state.value = 'failure'
    // The result of an earlier payment may have come meanwhile.
    else if (state.value === 'pending') state.value = 'form'
  }

  /** Sends the payment once the user has confirmed it. */
  const pay = (send: () => Promise<CommandReply<BankInstruction | PaymentFlowResult | number | null>>) =>
    submit(async () => {
      if (state.value !== 'form' || (question && !(await ask(question)))) return
      if (waitsAtOnce) state.value = 'pending'
      keepPayment(underWay, kept.relationCode)
      try {
        const { data } = await send()
        storage.remove(underWay)
        await accept(data)
      } catch (failure) {
        refuse(failure)
      }
    })

  // The app was closed, or loaded anew, before there was a reply. Whoever leaves the page has been told.
  onScopeDispose(() => state.value === 'unknown' && storage.remove(underWay))
  if (findPayment(underWay, kept.relationCode)?.isRecent) state.value = 'unknown'
  else if (found) void resume(found.isRecent)

  return {
    state,
    reason,
    result,
    busy,
    pay,
    askAgain: () => follow(0),
    /** Back to the form, while the bank is still asked. */
    hide: () => void (state.value = 'form'),
    leaves: leavesAfter !== undefined,
  }
}
