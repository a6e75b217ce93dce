import { onPhone } from './device'

/** `denied`: for now, and it can be asked again. `never`: only the phone's settings can change it. */
export type PermissionAnswer = 'granted' | 'denied' | 'never'

/** Browsers ask by themselves, when a picker opens; an album's own picker hands out pictures without a permission. */
export async function requestPermission(thing: 'camera' | 'album'): Promise<PermissionAnswer> {
  if (!onPhone || thing === 'album') return 'granted'
  const camera = await (await import('./phoneCamera')).askForCamera()
  return camera === 'granted' ? 'granted' : camera === 'denied' ? 'never' : 'denied'
}
