import { getCurrentScope, onScopeDispose } from 'vue'

const PATIENCE = 8000
const MOST_PATIENCE = 16_000

/**
 * For a question that others don't wait for, such as who leads. On a line that has died no reply comes for a minute: it is asked
 * again meanwhile, and the first reply counts, however late it comes.
 */
export function useFirstReply(): <Reply>(ask: () => Promise<Reply>) => Promise<Reply> {
  const page = getCurrentScope()!
  const timers = new Set<ReturnType<typeof setTimeout>>()
  onScopeDispose(() => timers.forEach(clearTimeout))
  return (ask) =>
    new Promise((resolve, reject) => {
      // A reply that comes late may ask once more: for nobody.
      if (!page.active) return
      let timer: ReturnType<typeof setTimeout>
      function stop(): void {
        clearTimeout(timer)
        timers.delete(timer)
      }
      function send(patience: number): void {
        stop()
        timer = setTimeout(send, patience, MOST_PATIENCE)
        timers.add(timer)
        ask().finally(stop).then(resolve, reject)
      }
      send(PATIENCE)
    })
}
