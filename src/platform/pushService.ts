// The push service of the phones' makers. Where it doesn't reach the users, another one's client takes its place here.
import { PushNotifications, type PushNotificationSchema } from '@capacitor/push-notifications'
import type { PushEvent, StartPush } from './types'

const readEvent = ({ title, body, data }: PushNotificationSchema): PushEvent => ({
  payload: data,
  title,
  content: body,
  aps: data?.aps,
})

export const startPush: StartPush = async (listener) => {
  await PushNotifications.addListener('pushNotificationActionPerformed', ({ notification }) =>
    listener({ ...readEvent(notification), tapped: true }),
  )
  // Apple's service has shown nothing of what reaches the running app.
  await PushNotifications.addListener('pushNotificationReceived', (notification) =>
    listener({ ...readEvent(notification), aps: undefined }),
  )
  const id = new Promise<string>((resolve) => {
    void PushNotifications.addListener('registration', ({ value }) => resolve(value))
    void PushNotifications.addListener('registrationError', () => resolve(''))
  })
  await PushNotifications.register()
  // The id comes before the user has answered: his first login carries it.
  void PushNotifications.requestPermissions().catch(() => {})
  return id
}
