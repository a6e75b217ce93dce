// A stored file in the phone's own viewer; a browser shows it in another tab.
import { onPhone } from './device'
import { fileAddress } from './files'
import { isWebAddress, openBrowser } from './open'

/** A name is a name, never a path: what the server calls a file may have been called so by anybody. */
export const plainName = (name: string): string => name.split(/[\\/]/).at(-1)?.replace(/^\.+/, '') || 'file'

export async function openDocument({ path, name }: { path: string; name: string }): Promise<void> {
  if (!path || !isWebAddress(path)) return
  if (!onPhone) return openBrowser(path)
  const [{ FileTransfer }, { Directory, Filesystem }, { FileOpener }] = await Promise.all([
    import('@capacitor/file-transfer'),
    import('@capacitor/filesystem'),
    import('@capacitor-community/file-opener'),
  ])
  const { uri } = await Filesystem.getUri({ path: plainName(name), directory: Directory.Cache })
  await FileTransfer.downloadFile({ url: fileAddress(path), path: uri })
  await FileOpener.open({ filePath: uri })
}
