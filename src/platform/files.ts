import { settings } from '@/util/settings'

/** The server names its files with or without its own host. */
export const fileAddress = (path: string): string => new URL(path, settings.server).href

export const goodsPlaceholder = fileAddress('/img/product.fc48990b.png')
