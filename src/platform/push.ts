import type { LocalNotificationSchema } from '@capacitor/local-notifications'
import { consent } from './consent'
import { onPhone, platformName } from './device'
import type { PushEvent, PushListener } from './types'

let settleId: (id: string) => void
const clientId = new Promise<string>((resolve) => (settleId = resolve))

/** The id by which the server reaches this device; empty where there is no push service, or where it is slow to tell. */
export const getClientId = (): Promise<string> => Promise.race([clientId, new Promise<string>((resolve) => setTimeout(resolve, 1000, ''))])

export async function listenForPush(listener: PushListener): Promise<void> {
  if (platformName === 'web') return settleId('')
  // Nothing makes this phone known to a push service before.
  await consent()
  await listenForOwn(listener)
  const service = onPhone ? import('./pushService') : import('./browserPush')
  settleId(await service.then(({ startPush }) => startPush(listener)).catch(() => ''))
}

async function listenForOwn(listener: PushListener): Promise<void> {
  const { LocalNotifications } = await import('@capacitor/local-notifications')
  const comeBack = ({ extra }: LocalNotificationSchema, tapped = false) => listener({ ...(extra as PushEvent), tapped })
  if (platformName === 'ios') await LocalNotifications.addListener('localNotificationReceived', (notification) => comeBack(notification))
  await LocalNotifications.addListener('localNotificationActionPerformed', ({ notification }) => comeBack(notification, true))
}

let lastNotification = Math.floor(Date.now() / 1000)

/** A notification of the app's own, beside those that stand there already. */
export async function notify(title: string, body: string, payload: object): Promise<void> {
  const { LocalNotifications } = await import('@capacitor/local-notifications')
  // A phone has been asked at the start: no question of its own comes between a bidder and his bid.
  if (!onPhone) await LocalNotifications.requestPermissions()
  // As a text, for iOS takes no record with empty fields.
  const extra = { payload: JSON.stringify(payload) }
  // Who allows none finds the message in his inbox.
  await LocalNotifications.schedule({ notifications: [{ id: ++lastNotification, title, body, extra }] }).catch(() => {})
}

/** The number on the app's icon. */
export function setBadge(count: number): void {
  if (onPhone) void import('@capawesome/capacitor-badge').then(({ Badge }) => Badge.set({ count })).catch(() => {})
  else if ('setAppBadge' in navigator) void navigator.setAppBadge(count).catch(() => {})
}
