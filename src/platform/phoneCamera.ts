import { ActionSheet, ActionSheetButtonStyle } from '@capacitor/action-sheet'
import { Camera, CameraResultType, CameraSource } from '@capacitor/camera'
import { Directory, Filesystem } from '@capacitor/filesystem'
import { pictureShape } from './pictureShape'
import type { Picture } from './types'

const { side, quality } = pictureShape
const shape = { quality, width: side, height: side, correctOrientation: true }

/** Where Android's camera leaves its photos. */
const outerFolder = { path: 'Pictures', directory: Directory.External, recursive: true }

/** The phone would keep a file of each for good, an identity card's, too. */
async function forget(path: string): Promise<void> {
  await (path.includes('/files/Pictures/') ? Filesystem.rmdir(outerFolder) : Filesystem.deleteFile({ path }))
}

export async function readPicture({ path = '', webPath = '' }: { path?: string; webPath?: string }): Promise<Picture> {
  const photo = await (await fetch(webPath)).blob()
  await forget(path).catch((reason: unknown) => console.warn('A photo stays on the phone:', reason))
  // Android's uploads spoil every letter of a name that is not plain.
  return { url: URL.createObjectURL(photo), name: webPath.slice(webPath.lastIndexOf('/') + 1).replace(/[^\w.-]/g, '_'), size: photo.size }
}

export const askForCamera = async () => (await Camera.requestPermissions({ permissions: ['camera'] })).camera

async function askSource(): Promise<'camera' | 'album' | undefined> {
  const { index } = await ActionSheet.showActions({
    cancelable: true,
    options: [{ title: '拍照' }, { title: '从相册选择' }, { title: '取消', style: ActionSheetButtonStyle.Cancel }],
  })
  return (['camera', 'album'] as const)[index]
}

export async function pickPictures(limit: number): Promise<Picture[]> {
  try {
    const from = await askSource()
    if (!from) return []
    // Where several can be picked, Android does not know the limit 1.
    if (from === 'camera' || limit === 1) {
      const source = from === 'camera' ? CameraSource.Camera : CameraSource.Photos
      const photo = await Camera.getPhoto({ ...shape, resultType: CameraResultType.Uri, source })
      return [await readPicture(photo)]
    }
    const { photos } = await Camera.pickImages({ ...shape, limit })
    return await Promise.all(photos.map(readPicture))
  } catch (reason) {
    // So the plugins tell that the user has closed the camera or the album, or keeps them shut.
    if (/cancelled|denied/i.test(String(reason))) return []
    throw '图片读取失败，请重试'
  }
}
