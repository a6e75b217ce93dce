import { CapacitorHttp, registerPlugin } from '@capacitor/core'
import { platformName } from './device'
import type { NetworkReply } from './network'

interface PostOnce {
  post(request: { url: string; headers: Record<string, string>; body: string; timeOut: number }): Promise<NetworkReply>
}

/** The app's own plugin for Android, in `phone/android`. */
const android = registerPlugin<PostOnce>('PostOnce')

const ios: PostOnce = {
  async post({ url, headers, body, timeOut }) {
    // Only a request that follows no redirects gets a connection of its own.
    const { status, data } = await CapacitorHttp.post({ url, headers, data: body, connectTimeout: timeOut, disableRedirects: true })
    return { status, body: typeof data === 'string' ? data : JSON.stringify(data) }
  },
}

export const { post } = platformName === 'ios' ? ios : android
