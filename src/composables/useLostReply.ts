import { ref } from 'vue'
import { wasLost } from '@/commands/reply'

/** For what is sent once: when its reply was lost, only the server knows whether it was done. */
export function useLostReply() {
  const isOpen = ref(false)

  async function send<Reply>(command: () => Promise<Reply>): Promise<Reply> {
    try {
      return await command()
    } catch (failure) {
      isOpen.value ||= wasLost(failure)
      throw failure
    }
  }

  return { send, mayBeDone: () => isOpen.value }
}
