import { ref } from 'vue'
import { watchReplies } from '@/commands/client'

/**
 * For a command that must not be sent twice: `unsure` turns true when its reply was lost, and the page shows
 * `<PaymentUnsure>` in place of its form.
 */
export function useSureReply() {
  const unsure = ref(false)

  async function sendOnce<Reply>(send: () => Promise<Reply>): Promise<Reply> {
    const wasLost = watchReplies()
    try {
      return await send()
    } catch (refusal) {
      unsure.value = wasLost()
      throw refusal
    }
  }

  return { unsure, sendOnce }
}
