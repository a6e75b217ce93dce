import { Filesystem } from '@capacitor/filesystem'
import { FileOpener } from '@capacitor-community/file-opener'
import { download, locateFile, place } from './phoneFiles'

const FOLDER = 'documents'
const folder = { ...place(FOLDER), recursive: true }

/** Downloads a file and shows it in the phone's own viewer. */
export async function showFile(url: string, name: string): Promise<void> {
  // It may be there already.
  await Filesystem.mkdir(folder).catch(() => {})
  const path = `${FOLDER}/${name}`
  await download(url, path)
  await FileOpener.open({ filePath: await locateFile(path) })
}

/** None may be there. */
export const forgetFiles = (): Promise<void> => Filesystem.rmdir(folder).catch(() => {})
