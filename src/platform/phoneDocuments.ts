import { FileTransfer } from '@capacitor/file-transfer'
import { Directory, Filesystem } from '@capacitor/filesystem'
import { FileOpener } from '@capacitor-community/file-opener'

/** Downloads a file and shows it in the phone's own viewer. */
export async function showFile(url: string, name: string): Promise<void> {
  const { uri } = await Filesystem.getUri({ path: name, directory: Directory.Cache })
  await FileTransfer.downloadFile({ url, path: uri })
  await FileOpener.open({ filePath: uri })
}
