import { Capacitor } from '@capacitor/core'
import { Filesystem } from '@capacitor/filesystem'
import { FileOpener } from '@capacitor-community/file-opener'
import { LiveUpdate } from '@capawesome/capacitor-live-update'
import { download, locateFile, place } from './phoneFiles'
import type { Packages } from './types'

export const packages: Packages = {
  download,

  has: (name) =>
    Filesystem.stat(place(name)).then(
      () => true,
      () => false,
    ),

  read: async (name) => (await fetch(Capacitor.convertFileSrc(await locateFile(name)))).arrayBuffer(),

  remove: (name) => Filesystem.deleteFile(place(name)),

  async install(name) {
    await FileOpener.open({ filePath: await locateFile(name), contentType: 'application/vnd.android.package-archive' })
  },

  async installHot(url, digest) {
    let arrived = false
    const progress = await LiveUpdate.addListener('downloadBundleProgress', ({ downloadedBytes, totalBytes }) => {
      arrived = downloadedBytes >= totalBytes
    })
    try {
      // One that did not start was taken back: it is as good as none, and nobody is told again at every start.
      const { bundleIds: broken } = await LiveUpdate.getBlockedBundles()
      if (broken.includes(digest)) return 'unreachable'
      const { bundleIds: known } = await LiveUpdate.getDownloadedBundles()
      if (!known.includes(digest)) await LiveUpdate.downloadBundle({ url, bundleId: digest, checksum: digest })
      await LiveUpdate.setNextBundle({ bundleId: digest })
      return 'installed'
    } catch (reason) {
      console.error('Hot update', reason)
      return arrived ? 'refused' : 'unreachable'
    } finally {
      await progress.remove()
    }
  },

  restart: () => LiveUpdate.reload(),
}
