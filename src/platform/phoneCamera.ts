import { ActionSheet, ActionSheetButtonStyle } from '@capacitor/action-sheet'
import { Camera, CameraResultType, CameraSource } from '@capacitor/camera'
import type { Picture } from './camera'

/** Sharp enough to read a weighbridge ticket, small enough for a yard's connection. */
const shape = { quality: 85, width: 2560, height: 2560, correctOrientation: true }

async function readPicture(url: string): Promise<Picture> {
  const { size } = await (await fetch(url)).blob()
  return { url, name: url.slice(url.lastIndexOf('/') + 1), size }
}

export async function pickPictures(limit: number): Promise<Picture[]> {
  try {
    const { index } = await ActionSheet.showActions({
      options: [{ title: '拍照' }, { title: '从相册选择' }, { title: '取消', style: ActionSheetButtonStyle.Cancel }],
    })
    if (index === 0) {
      const photo = await Camera.getPhoto({ ...shape, resultType: CameraResultType.Uri, source: CameraSource.Camera })
      return [await readPicture(photo.webPath!)]
    }
    if (index !== 1) return []
    const { photos } = await Camera.pickImages({ ...shape, limit })
    return await Promise.all(photos.map(({ webPath }) => readPicture(webPath)))
  } catch {
    // So the plugins tell that the user has closed the sheet, the camera or the album.
    return []
  }
}
