import { FileTransfer } from '@capacitor/file-transfer'
import { Directory, Filesystem } from '@capacitor/filesystem'
import { FileOpener } from '@capacitor-community/file-opener'

const folder = { path: 'documents', directory: Directory.Cache, recursive: true }

/** Downloads a file and shows it in the phone's own viewer. */
export async function showFile(url: string, name: string): Promise<void> {
  // It may be there already.
  await Filesystem.mkdir(folder).catch(() => {})
  const { uri } = await Filesystem.getUri({ ...folder, path: `${folder.path}/${name}` })
  await FileTransfer.downloadFile({ url, path: uri })
  await FileOpener.open({ filePath: uri })
}

/** None may be there. */
export const forgetFiles = (): Promise<void> => Filesystem.rmdir(folder).catch(() => {})
