// A stored file in the phone's own viewer; a browser shows it in another tab.
import { onPhone } from './device'
import { fileAddress } from './files'
import { isWebAddress, openBrowser } from './open'

/** A name is a name, never a path: what the server calls a file may have been called so by anybody. */
export const plainName = (name: string): string => name.split(/[\\/]/).at(-1)?.replace(/^\.+/, '') || 'file'

/** What its address calls a file. */
export function nameIn(address: string): string {
  const { pathname } = new URL(address)
  try {
    return decodeURIComponent(pathname)
  } catch {
    return pathname
  }
}

export async function openDocument({ path, name }: { path: string; name?: string }): Promise<void> {
  if (!path || !isWebAddress(path)) return
  const address = fileAddress(path)
  if (onPhone) await (await import('./phoneDocuments')).showFile(address, plainName(name ?? nameIn(address)))
  else openBrowser(path)
}
