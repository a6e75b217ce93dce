import { Directory, Filesystem } from '@capacitor/filesystem'
import { TIME_OUT } from './network'

/** A place of the app's own, where the phone makes room by itself. */
export const place = (path: string) => ({ path, directory: Directory.Cache })

export const locateFile = async (path: string): Promise<string> => (await Filesystem.getUri(place(path))).uri

/** The plugin that is to replace this function demands the user's whole storage on Android 10 and older. */
export async function download(url: string, path: string): Promise<void> {
  await Filesystem.downloadFile({ url, ...place(path), connectTimeout: TIME_OUT, readTimeout: TIME_OUT })
}
