import { onScopeDispose } from 'vue'

/** What pages tell one another across the app, with what each event carries. */
interface AppEvents {
  /** The bidding centre's tab to select. */
  auctionClick: '0' | '1'
}

const listeners: { [E in keyof AppEvents]?: Set<(payload: AppEvents[E]) => void> } = {}

export function emitEvent<E extends keyof AppEvents>(event: E, payload: AppEvents[E]): void {
  listeners[event]?.forEach((listener) => listener(payload))
}

export function onEvent<E extends keyof AppEvents>(event: E, listener: (payload: AppEvents[E]) => void): void {
  const all = (listeners[event] ??= new Set())
  all.add(listener)
  onScopeDispose(() => all.delete(listener))
}
