import { version } from '../../package.json'

export type PlatformName = 'android' | 'ios' | 'web'

const asked = new URLSearchParams(location.search).get('platform')

/** `?platform=android` or `?platform=ios` before the `#` makes a browser act as that phone. */
export const platformName: PlatformName = asked === 'android' || asked === 'ios' ? asked : 'web'

/** The installed version's name. */
export const getVersion = async (): Promise<string> => version

/** Leaves the app, from a root page's back key. */
export const leaveApp = (): void => {}

export const closeSplash = (): void => {}

/** Each return of the app to the front; the start itself does not count. */
export function onForeground(handler: () => void): void {
  document.addEventListener('visibilitychange', () => {
    if (document.visibilityState === 'visible') handler()
  })
}
