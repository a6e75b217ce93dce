/** The user looks at another app or tab. */
export const isHidden = (): boolean => document.visibilityState === 'hidden'

/** Each return of the app to the front, until the returned function is called; the start itself does not count. */
export function onForeground(handler: () => void): () => void {
  const look = () => void (isHidden() || handler())
  document.addEventListener('visibilitychange', look)
  return () => document.removeEventListener('visibilitychange', look)
}
