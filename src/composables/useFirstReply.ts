import { onScopeDispose } from 'vue'

const PATIENCE = 8000

/**
 * For a question that others don't wait for, such as who leads. On a line that has died no reply comes for a minute: it is asked
 * again meanwhile, after longer and longer pauses, and the first reply counts, however late it comes. One question at a time.
 */
export function useFirstReply(): <Reply>(ask: () => Promise<Reply>) => Promise<Reply> {
  let timer: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(timer))
  return (ask) =>
    new Promise((resolve, reject) => {
      function send(patience: number): void {
        timer = setTimeout(send, patience, 2 * patience)
        ask()
          .finally(() => clearTimeout(timer))
          .then(resolve, reject)
      }
      send(PATIENCE)
    })
}
