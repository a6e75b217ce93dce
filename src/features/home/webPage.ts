import { fileAddress } from '@/platform/files'
import { isWebAddress } from '@/platform/open'
import { give, openPage, pageKey } from '@/shell/stack'
import { readObject } from '@/util/json'

/** The address with what only the opened web page may know: it never stands in the app's own address. */
export const privateAddress = pageKey<{ address: string }>('privateAddress')

/** Opens a web page inside the app; what is no web address opens nothing. */
export function openWebPage(url: string | null, name: string, withPrivate = url): void {
  if (!url || !withPrivate || !isWebAddress(url)) return
  void openPage('pages/Webview/index', { params: JSON.stringify({ url, name }) }, give(privateAddress, { address: withPrivate }))
}

interface WebPage {
  /** Empty when nothing may be opened. */
  url: string
  name: string
}

/** Reads what the page was opened with; anybody can write an address by hand. */
export function readWebPage(params = ''): WebPage {
  const { url, name } = readObject<Partial<Record<keyof WebPage, unknown>>>(params) ?? {}
  return {
    url: typeof url === 'string' && url && isWebAddress(url) ? fileAddress(url) : '',
    name: typeof name === 'string' ? name : '',
  }
}
