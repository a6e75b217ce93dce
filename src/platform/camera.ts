import { onPhone, platformName } from './device'
import { pictureShape } from './pictureShape'
import type { Picture } from './types'
import { patch } from '@/util/fields'
import { checkImgType } from '@/util/files'

/**
 * Rejects when no pictures may be taken, with a text where asking again can help. Elsewhere the system asks at the first use, and an
 * album's own picker hands out pictures without a permission.
 */
export async function cameraAuthority(): Promise<void> {
  if (!onPhone || platformName !== 'android') return
  const answer = await (await import('./phoneCamera')).askForCamera()
  if (answer !== 'granted') throw answer === 'denied' ? undefined : '请同时开启相机和相册的使用权限'
}

const MEGABYTE = 1024 * 1024

/** What every phone shows, if its name says so. */
const endings: Record<string, string> = { 'image/jpeg': 'jpg', 'image/png': 'png', 'image/webp': 'webp', 'image/svg+xml': 'svg' }

/** A browser hands over a phone's photo in full, often too large to be taken, or of a kind that only this phone shows. */
async function redraw(file: File): Promise<Blob | undefined> {
  if (file.type === 'image/svg+xml') return file
  const isKnown = file.type in endings
  try {
    const photo = await createImageBitmap(file)
    if (isKnown && (file.type !== 'image/jpeg' || file.size < MEGABYTE)) return file
    const scale = Math.min(1, pictureShape.side / Math.max(photo.width, photo.height))
    const [width, height] = [Math.round(photo.width * scale), Math.round(photo.height * scale)]
    const canvas = patch(document.createElement('canvas'), { width, height })
    canvas.getContext('2d')!.drawImage(photo, 0, 0, width, height)
    const small = await new Promise<Blob | null>((take) => canvas.toBlob(take, 'image/jpeg', pictureShape.quality / 100))
    if (!isKnown) return small ?? undefined
    return small && small.size < file.size ? small : file
  } catch (failure) {
    // A browser without these tools takes it as it is.
    return failure instanceof DOMException ? undefined : file
  }
}

async function toPicture(file: File): Promise<Picture> {
  const photo = await redraw(file)
  const { type, size } = photo ?? file
  const ending = photo !== file || !checkImgType(file) ? endings[type] : undefined
  const name = ending ? file.name.replace(/(\.\w+)?$/, `.${ending}`) : file.name
  return { url: URL.createObjectURL(photo ?? file), name, size, isBroken: !photo }
}

/** They are for whoever asks next. */
let late: Picture[] = []

/** `ask` asks again for what the user had asked for when the phone closed the app. */
export function giveLatePhotos(photos: Picture[], ask: () => void): void {
  late = photos
  if (photos.length) ask()
}

/** From the album or the camera; none when the user cancels, a text when it fails. A browser's picker knows no limit but one. */
export async function pickPictures(limit: number): Promise<Picture[]> {
  if (late.length) return late.splice(0)
  if (onPhone) return (await import('./phoneCamera')).pickPictures(limit)
  const input = patch(document.createElement('input'), { type: 'file', accept: 'image/*', multiple: limit > 1 })
  // Safari forgets one that hangs nowhere, and what was picked in it.
  input.hidden = true
  document.body.append(input)
  const files = await new Promise<File[]>((resolve) => {
    input.addEventListener('cancel', () => resolve([]))
    input.addEventListener('change', () => resolve([...(input.files ?? [])]))
    input.click()
  })
  input.remove()
  return Promise.all(files.map(toPicture))
}

/** On Android: the photo that was taken while the app was closed, after the next start; none when the user took none. */
export async function onLatePhoto(handler: (photos: Picture[]) => unknown): Promise<void> {
  const { App } = await import('@capacitor/app')
  await App.addListener('appRestoredResult', async ({ pluginId, success, data }) => {
    if (pluginId === 'Camera') handler(success ? [await (await import('./phoneCamera')).readPicture(data)] : [])
  })
}
