// What other companies have stored or written: shown by the phone's own viewer, or outside the app.
import { onPhone } from './device'
import { fileAddress } from './files'
import { isWebAddress, openBrowser } from './open'
import { patch } from '@/util/fields'

/** Anything else, such as a package or a script, would be installed or run. */
const SHOWN = /\.(pdf|ofd|docx?|xlsx?|pptx?|wps|et|dps|rtf|txt|csv|jpe?g|png|gif|webp|bmp|tiff?|heic|mp4|mov)$/i

/** What a server's program gives out: that tells nothing of its kind. */
const BY_PROGRAM = /\.(do|action|jsp)$/i

/** A name is a name, never a path: what the server calls a file may have been called so by anybody. */
export const plainName = (name: string): string => name.split(/[\\/]/).at(-1)?.replace(/^\.+/, '') || 'file'

/** What its address calls a file. */
function nameIn(address: string): string {
  const { pathname } = new URL(address)
  try {
    return decodeURIComponent(pathname)
  } catch {
    return pathname
  }
}

/** The name under which a file may be opened: its kind hangs on that. What names none is taken for what the platform writes. */
export function shownName(address: string, name = ''): string | undefined {
  const names = [name || nameIn(address), nameIn(address)].map((called) => plainName(called).replace(BY_PROGRAM, ''))
  return names.find((called) => SHOWN.test(called)) ?? (names.some((called) => /\.\w+$/.test(called)) ? undefined : `${names[0]}.pdf`)
}

/** A browser stores the file: shown in a tab, a page that somebody uploaded could read what the app keeps. */
function download(address: string, name: string): void {
  const link = patch(document.createElement('a'), { href: address, download: name, target: '_blank', rel: 'noopener' })
  link.click()
}

/** Rejects with what the user should know. */
export async function openDocument({ path, name }: { path: string; name?: string }): Promise<void> {
  if (!path || !isWebAddress(path)) return
  const address = fileAddress(path)
  const shown = shownName(address, name)
  if (!shown) throw '仅支持打开文档和图片'
  if (!onPhone) return download(address, shown)
  await (await import('./phoneDocuments')).showFile(address, shown)
}

/** A link that somebody else wrote. It opens a page outside the app; of the app's own origin it brings documents at most. */
export async function openLink(link: string): Promise<void> {
  if (!isWebAddress(link)) return
  const { origin, pathname, href } = new URL(fileAddress(link))
  if (origin !== location.origin) openBrowser(href)
  else if (!onPhone && pathname !== location.pathname) await openDocument({ path: href })
}

/** What was opened on this phone is somebody's: it goes with the session. */
export async function forgetDocuments(): Promise<void> {
  if (onPhone) await (await import('./phoneDocuments')).forgetFiles()
}
