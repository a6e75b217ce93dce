// Newer versions: the server's version file says which kind of update is current and where its package lies.
import { watch } from 'vue'
import { getVersion, platformName } from '@/platform/device'
import { getText, postJson } from '@/platform/network'
import { openBrowser } from '@/platform/open'
import { openPackages } from '@/platform/packages'
import { readRecord, storage } from '@/platform/storage'
import { ask, ofApp, tell, toast } from '@/shell/feedback'
import { alivePages, isEngaged, topPage } from '@/shell/stack'
import { isTabPath } from '@/shell/tabBar'
import { sha256 } from '@/util/digest'
import { settings } from '@/util/settings'
import { isNewer } from './version'

export interface AppVersionInfo {
  /** "wgt": a hot update of the app's pages; "app": a whole package. */
  updateType: 'wgt' | 'app'
  version: string
  wgtUrl?: string
  wgtSha256?: string
  appUrl?: string
  appSha256?: string
}

interface Package {
  url: string
  digest: string
}

let running: Promise<void> | undefined

/** One check at a time: what still waits for its answer is not asked again. */
export function update(): Promise<void> {
  running ??= check()
    .catch((reason: unknown) => console.warn('No update check:', reason))
    .finally(() => (running = undefined))
  return running
}

async function check(): Promise<void> {
  const info = await getRemoteInfo()
  const hot = info.updateType === 'wgt'
  if (!hot && info.updateType !== 'app') return
  if (!hot && platformName === 'ios') return iosUpdate()
  if (!isNewer(info.version, await getVersion())) return
  if (hot) await hotUpdate(readPackage(info.wgtUrl, info.wgtSha256))
  else await androidUpdate(info.version, readPackage(info.appUrl, info.appSha256))
}

async function getRemoteInfo(): Promise<AppVersionInfo> {
  const { status, body } = await getText(`${settings.server}/app/version.json?t=${Date.now()}`)
  if (status !== 200) throw new Error(`Status ${status}`)
  return JSON.parse(body) as AppVersionInfo
}

/** Without an address and a digest to check it by there is nothing to install. */
function readPackage(address = '', digest = ''): Package | null {
  if (!address || !/^[0-9a-f]{64}$/i.test(digest)) return null
  const url = new URL(address, settings.server)
  url.searchParams.set('t', String(Date.now()))
  return { url: url.href, digest: digest.toLowerCase() }
}

/** A restart would take what its user has entered, or a bid or a payment from him: then it waits until he is back on a tab without them. */
async function untilFree(): Promise<void> {
  const isFree = () => !alivePages.some(isEngaged)
  if (isFree()) return
  await new Promise<void>((resolve) => {
    const { stop } = watch(topPage, (page) => {
      if (!page || !isTabPath(page.path) || !isFree()) return
      stop()
      resolve()
    })
  })
}

async function hotUpdate(bundle: Package | null): Promise<void> {
  const packages = await openPackages()
  const result = bundle ? await packages.installHot(bundle.url, bundle.digest) : 'refused'
  if (result === 'refused') toast('热更新失败')
  if (result !== 'installed') return
  await untilFree()
  if (await tell('热更新成功，点击重新启动', ofApp)) await packages.restart()
}

const DOWNLOADED = 'appFileInfo'

async function androidUpdate(version: string, app: Package | null): Promise<void> {
  const packages = await openPackages()
  const names = readRecord<Record<string, string>>(DOWNLOADED) ?? {}
  const known = names[version]
  const isDownloaded = known !== undefined && (await packages.has(known))
  if (!(await ask(isDownloaded ? '检测到已经下载的新版本，是否安装？' : '检测到新版本，是否下载？', ofApp))) return
  if (!app) return toast('安装失败! ')

  const name = isDownloaded ? known : `${app.digest}.apk`
  if (!isDownloaded) {
    try {
      await packages.download(app.url, name)
    } catch (reason) {
      console.warn('Download failed:', reason)
      return toast('下载任务已暂停! ')
    }
  }
  try {
    if ((await sha256(await packages.read(name))) !== app.digest) {
      // Kept, it would be refused again at every start.
      storage.set(DOWNLOADED, JSON.stringify({ ...names, [version]: undefined }))
      await packages.remove(name)
      throw new Error('The package is not the published one.')
    }
    storage.set(DOWNLOADED, JSON.stringify({ ...names, [version]: name }))
    await packages.install(name)
  } catch (reason) {
    console.warn('Installation failed:', reason)
    toast('安装失败! ')
  }
}

/** Whole packages come from Apple's store there, which also knows the newest version. */
async function iosUpdate(): Promise<void> {
  const { id, lookup, page } = settings.appStore
  if (!id) return
  const { body } = await postJson(`${lookup}?id=${id}&country=cn`, '{}')
  const { results } = JSON.parse(body) as { results?: { version: string }[] }
  const newest = results?.[0]?.version
  if (newest && isNewer(newest, await getVersion()) && (await ask('检测到新版本，是否更新？', ofApp))) openBrowser(page + id)
}
