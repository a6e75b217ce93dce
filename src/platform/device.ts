import { version } from '../../package.json'

export type PlatformName = 'android' | 'ios' | 'web'

/** What a phone puts into the page before the app's own scripts. */
const shell = (window as { Capacitor?: { isNativePlatform(): boolean; getPlatform(): PlatformName } }).Capacitor

/** The app runs as an app on a phone, with a phone's means. */
export const onPhone = shell?.isNativePlatform() ?? false

const asked = new URLSearchParams(location.search).get('platform')

/** `?platform=android` or `?platform=ios` before the `#` makes a browser act as that phone. */
export const platformName: PlatformName = onPhone ? shell!.getPlatform() : asked === 'android' || asked === 'ios' ? asked : 'web'

/** The installed version's name. */
export const getVersion = async (): Promise<string> => version

/** Leaves the app, from a root page's back key. */
export const leaveApp = async (): Promise<void> => (await import('@capacitor/app')).App.minimizeApp()

/** A phone's own back key; a browser's is told by its history. */
export async function onBackButton(handler: () => void): Promise<void> {
  if (onPhone) await (await import('@capacitor/app')).App.addListener('backButton', handler)
}

/** The first screen stands. With it a hot update has proved itself; one that never gets here is taken back. */
export async function closeSplash(): Promise<void> {
  if (!onPhone) return
  void import('@capawesome/capacitor-live-update').then(({ LiveUpdate }) => LiveUpdate.ready())
  await (await import('@capacitor/splash-screen')).SplashScreen.hide()
}
