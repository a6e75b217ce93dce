import { onScopeDispose } from 'vue'
import { wasLost } from '@/commands/reply'

/** Hands on a reply; where none came, all is asked for `again` a little later. */
export function useRetry(again: () => unknown): <Reply>(question: Promise<Reply>) => Promise<Reply> {
  let timer: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(timer))
  return async (question) => {
    try {
      return await question
    } catch (failure) {
      clearTimeout(timer)
      if (wasLost(failure)) timer = setTimeout(again, 5000)
      throw failure
    }
  }
}
