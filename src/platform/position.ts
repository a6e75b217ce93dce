import { onPhone, platformName } from './device'

/** On the globe, as satellites tell it. */
export interface Position {
  longitude: number
  latitude: number
}

const options = { enableHighAccuracy: true, timeout: 10_000, maximumAge: 60_000 }

const askWebView = () =>
  new Promise<{ coords: Position }>((resolve, reject) => navigator.geolocation.getCurrentPosition(resolve, reject, options))

/** Asks for the permission, too. Rejects with words for the user. */
export async function findPosition(): Promise<Position> {
  try {
    // On Android the plugin needs Google's services, the web view doesn't.
    const { coords } =
      onPhone && platformName === 'ios'
        ? await (await import('@capacitor/geolocation')).Geolocation.getCurrentPosition(options)
        : await askWebView()
    return coords
  } catch {
    throw '无法获取您的位置，请搜索地点，或在手机设置中开启定位'
  }
}
