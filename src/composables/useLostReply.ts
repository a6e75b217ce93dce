import { watchReplies } from '@/commands/client'

/** For what is sent once: when its reply was lost, only the server knows whether it was done. */
export function useLostReply() {
  let isLost = false

  async function send<Reply>(command: () => Promise<Reply>): Promise<Reply> {
    const wasLost = watchReplies()
    try {
      return await command()
    } catch (failure) {
      isLost ||= wasLost()
      throw failure
    }
  }

  return { send, mayBeDone: () => isLost }
}
