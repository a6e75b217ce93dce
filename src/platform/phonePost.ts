import { Capacitor, registerPlugin } from '@capacitor/core'
import type { NetworkReply } from './network'

interface PostOnce {
  post(request: { url: string; headers: Record<string, string>; body: string }): Promise<NetworkReply>
}

/** The app's own plugin for Android, in `phone/android`. Packages made before it, and iOS, have none. */
export const plugin = Capacitor.isPluginAvailable('PostOnce') ? registerPlugin<PostOnce>('PostOnce') : undefined
