import { settings } from '@/util/settings'

/** The server names its files with or without its own host; the empty text for what is no address. */
export function fileAddress(path: string): string {
  try {
    return path && new URL(path, settings.server).href
  } catch {
    return ''
  }
}

export const goodsPlaceholder = fileAddress('/img/product.fc48990b.png')
export const shopPlaceholder = fileAddress('/img/product.49f7d98b.png')

/** In the app itself. User records name it by this text. */
export const defaultPortrait = '../../static/icon/avatar.png'
