// What leaves the app: calls, web addresses, the clipboard.
import { onPhone } from './device'
import { fileAddress } from './files'

/** Only web addresses are opened, whoever sent them. */
export const isWebAddress = (address: string): boolean => /^https?:/.test(fileAddress(address))

/** False when nothing opened: Safari opens pages at a tap, not once a server has replied. */
export function openBrowser(address: string): boolean {
  if (!address || !isWebAddress(address)) return false
  const url = fileAddress(address)
  // A phone hands every address that is not the app's own to its browser.
  if (onPhone) {
    location.href = url
    return true
  }
  // With `noopener` no browser would tell.
  const page = window.open(url, '_blank')
  if (page) page.opener = null
  return page !== null
}

/** On a phone: a web page over the app, in a view of its own that knows nothing of the app. Gives the way to close it. */
export async function openWebView(address: string, name: string, closed: () => void): Promise<() => void> {
  const { DefaultWebViewOptions, InAppBrowser } = await import('@capacitor/inappbrowser')
  const listener = await InAppBrowser.addListener('browserClosed', () => {
    void listener.remove()
    closed()
  })
  await InAppBrowser.openInWebView({
    url: address,
    // The view's bar holds no title: the button that closes the page bears its name, as far as there is room.
    options: { ...DefaultWebViewOptions, showURL: false, closeButtonText: `✕ ${name.slice(0, 12)}`.trim() },
  })
  return () => void InAppBrowser.close().catch(() => {})
}

/** Others write their numbers themselves, and a phone obeys codes in them, such as one that diverts all calls. */
export const phoneAddress = (number: string): string => `tel:${number.replace(/[^\d+]/g, '')}`

export function callPhone(number: string): void {
  location.href = phoneAddress(number)
}

export async function copyText(text: string): Promise<void> {
  if (onPhone) await (await import('@capacitor/clipboard')).Clipboard.write({ string: text })
  else await navigator.clipboard.writeText(text)
}
