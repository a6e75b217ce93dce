// A stored file in the phone's own viewer; a browser shows it in another tab.
import { onPhone } from './device'
import { fileAddress } from './files'
import { isWebAddress, openBrowser } from './open'

/** A name is a name, never a path: what the server calls a file may have been called so by anybody. */
export const plainName = (name: string): string => name.split(/[\\/]/).at(-1)?.replace(/^\.+/, '') || 'file'

export async function openDocument({ path, name }: { path: string; name: string }): Promise<void> {
  if (!path || !isWebAddress(path)) return
  if (onPhone) await (await import('./phoneDocuments')).showFile(fileAddress(path), plainName(name))
  else openBrowser(path)
}
