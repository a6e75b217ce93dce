import { watch } from 'vue'
import { cameraAuthority, pickPictures } from '@/platform/camera'
import { openDocument } from '@/platform/documents'
import type { Picture } from '@/platform/types'
import { toast, withMask } from '@/shell/feedback'
import { part } from '@/shell/parts'
import { topPage } from '@/shell/stack'

const MEGABYTE = 1024 * 1024

/**
 * At most 10 pictures at once; none when the user cancels or refuses. What is too large or can't be shown is left out, or the
 * whole pick with it, and he is told.
 */
export async function chooseFile(maxCount = 1, maxMegabytes = Infinity, wholePick = false): Promise<Picture[]> {
  const count = Math.min(maxCount, 10)
  let picked: Picture[]
  try {
    await cameraAuthority()
    picked = await pickPictures(count)
  } catch (refusal) {
    if (typeof refusal === 'string') toast(refusal)
    return []
  }
  const shown = picked.filter(({ isBroken }) => !isBroken)
  const taken = shown.filter(({ size }) => size <= maxMegabytes * MEGABYTE)
  if (shown.length < picked.length) toast('图片无法显示，请换成JPG或PNG格式的图片')
  else if (taken.length < shown.length) toast(`文件不可大于${maxMegabytes}M`)
  else if (picked.length > count) toast(`本次最多可选${count}张`)
  return wholePick && taken.length < picked.length ? [] : taken.slice(0, count)
}

/** Shows a stored file that is no picture. */
export async function viewDocument(file: { path: string; name?: string }): Promise<void> {
  try {
    await withMask(openDocument(file))
  } catch (refusal) {
    toast(typeof refusal === 'string' ? refusal : '文件打开失败')
  }
}

const imagePreview = part(() => Promise.all([import('vant/es/image-preview'), import('vant/es/image-preview/style')]))

/** Shows pictures in full size until a tap or the back key. */
export async function previewPictures(images: string[], startPosition = 0): Promise<void> {
  const page = topPage.value
  const [{ showImagePreview }] = await imagePreview()
  if (!page || topPage.value !== page) return
  const close = () => {
    preview?.close()
    return true
  }
  const preview = showImagePreview({
    images,
    startPosition,
    teleport: '#app',
    overlayStyle: { background: '#000' },
    closeOnPopstate: false,
    closeable: true,
    onClose: () => {
      page.backKey.splice(page.backKey.indexOf(close), 1)
      unwatch()
    },
  })
  page.backKey.unshift(close)
  const unwatch = watch(topPage, close)
}
