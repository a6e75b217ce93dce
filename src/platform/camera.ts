import { onPhone, platformName } from './device'
import { requestPermission } from './permissions'
import type { Picture, PictureSource } from './types'

/** Rejects when pictures may not be taken or picked, with a text where asking again can help. */
export async function cameraAuthority(): Promise<void> {
  // There the system asks at the first use.
  if (platformName === 'ios') return
  const answers = [await requestPermission('camera'), await requestPermission('album')]
  if (answers.includes('denied')) throw '请同时开启相机和相册的使用权限'
  if (answers.includes('never')) throw undefined
}

/** From the album or the camera; none when the user cancels, a text when it fails. A browser's picker knows no limit but one. */
export async function pickPictures(limit: number, source?: PictureSource): Promise<Picture[]> {
  if (onPhone) return (await import('./phoneCamera')).pickPictures(limit, source)
  const input = Object.assign(document.createElement('input'), { type: 'file', accept: 'image/*', multiple: limit > 1 })
  if (source === 'camera') input.capture = 'environment'
  return new Promise((resolve) => {
    input.addEventListener('cancel', () => resolve([]))
    input.addEventListener('change', () =>
      resolve(Array.from(input.files ?? [], (file) => ({ url: URL.createObjectURL(file), name: file.name, size: file.size }))),
    )
    input.click()
  })
}
