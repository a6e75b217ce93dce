import { ref } from 'vue'
import { wasLost } from '@/commands/reply'

/**
 * Remembers that a reply was lost, for a page that can find out itself whether its command was done. Where only the user can,
 * `useCreation` asks him.
 */
export function useLostReply() {
  const isLost = ref(false)

  async function send<Reply>(command: () => Promise<Reply>): Promise<Reply> {
    try {
      return await command()
    } catch (failure) {
      isLost.value ||= wasLost(failure)
      throw failure
    }
  }

  return { send, mayBeDone: () => isLost.value }
}
