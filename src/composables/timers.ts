import { onScopeDispose, ref, type Ref } from 'vue'

/** Waits; what comes after the wait never runs once the page is gone. */
export function usePause(): (milliseconds: number) => Promise<void> {
  const timers = new Set<ReturnType<typeof setTimeout>>()
  let ended = false
  onScopeDispose(() => {
    ended = true
    timers.forEach(clearTimeout)
  })
  return (milliseconds) =>
    new Promise((resolve) => {
      if (ended) return
      const timer = setTimeout(() => {
        timers.delete(timer)
        resolve()
      }, milliseconds)
      timers.add(timer)
    })
}

export interface Countdown {
  seconds: Ref<number>
  start: (from?: number) => void
  stop: () => void
}

/** Counts whole seconds down to 0 and ends with its page. A new start takes the place of a running one. */
export function useCountdown(): Countdown {
  const seconds = ref(0)
  let timer: ReturnType<typeof setInterval> | undefined
  let ended = false

  function stop(): void {
    clearInterval(timer)
    seconds.value = 0
  }
  function start(from = 60): void {
    stop()
    // The reply that starts it may come after the page has gone.
    if (ended) return
    seconds.value = from
    // By the clock: a phone stops timers while its user is away, reading the message with the code.
    const end = Date.now() + from * 1000
    timer = setInterval(() => {
      seconds.value = Math.max(0, Math.round((end - Date.now()) / 1000))
      if (!seconds.value) stop()
    }, 1000)
  }
  onScopeDispose(() => {
    ended = true
    stop()
  })
  return { seconds, start, stop }
}
