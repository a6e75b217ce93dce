// @vitest-environment happy-dom
import { beforeEach, expect, it, vi } from 'vitest'
import { nextTick } from 'vue'
import type { Packages } from '@/platform/types'
import { openPage, switchTab, topPage } from '@/shell/stack'
import { sha256 } from '@/util/digest'
import { update, type AppVersionInfo } from './update'
import { isNewer } from './version'

const { phone, story } = vi.hoisted(() => ({
  phone: { platformName: 'android', files: new Map<string, string>(), answers: [] as boolean[] },
  /** What the user is asked and told, and what is done. */
  story: [] as string[],
}))

vi.mock('@/platform/device', () => ({
  getVersion: async () => '1.1.44',
  onPhone: false,
  get platformName() {
    return phone.platformName
  },
}))

vi.mock('@/util/settings', () => ({ settings: { server: 'https://server', appStore: { id: '7', lookup: '/lookup', page: '/app/' } } }))

vi.mock('@/platform/open', () => ({ openBrowser: (address: string) => story.push(address) }))

vi.mock('@/shell/feedback', () => {
  const ask = async (text: string) => {
    story.push(text)
    return phone.answers.shift() ?? true
  }
  return { ask, tell: ask, ofApp: {}, toast: (text: string) => story.push(text) }
})

const bytes = (text: string): ArrayBuffer => new TextEncoder().encode(text).buffer as ArrayBuffer

vi.mock('@/platform/packages', () => {
  const packages: Packages = {
    async download(url, name) {
      story.push('download')
      if (url.includes('broken')) throw new Error('disk full')
      phone.files.set(name, url.includes('changed') ? 'changed' : 'app')
    },
    has: async (name) => phone.files.has(name),
    read: async (name) => bytes(phone.files.get(name)!),
    remove: async (name) => void phone.files.delete(name),
    install: async () => void story.push('install'),
    async installHot(url) {
      if (url.includes('broken')) return 'unreachable'
      if (url.includes('changed')) return 'refused'
      story.push('install')
      return 'installed'
    },
    restart: async () => void story.push('restart'),
  }
  return { openPackages: async () => packages }
})

let remote: string
vi.stubGlobal('fetch', async (url: string) => new Response(url.includes('/app/version.json?t=') ? remote : '{"results":[{"version":"1.2.0"}]}'))
vi.spyOn(console, 'warn').mockImplementation(() => {})

const digest = await sha256(bytes('app'))
const app = (more: Partial<AppVersionInfo> = {}) => ({ updateType: 'app', version: '1.1.45', appUrl: '/app.apk', appSha256: digest, ...more })
const hot = (more: Partial<AppVersionInfo> = {}) => ({ updateType: 'wgt', version: '1.1.45', wgtUrl: '/app.zip', wgtSha256: digest, ...more })

beforeEach(() => {
  localStorage.clear()
  phone.files.clear()
  story.length = 0
})

async function check(info: unknown, platform = 'android', answers: boolean[] = []): Promise<string[]> {
  remote = typeof info === 'string' ? info : JSON.stringify(info)
  phone.platformName = platform
  phone.answers = answers
  await update()
  return story.splice(0)
}

it.each([
  ['1.1.45', true],
  ['1.2.0', true],
  ['2.0.0', true],
  ['1.1.100', true],
  ['1.1.44', false],
  ['1.1.44.9', false],
  ['1.0.99', false],
  ['1.1', false],
  ['1.1.x', false],
  ['', false],
])('%s against 1.1.44 is newer: %s', (version, newer) => {
  expect(isNewer(version, '1.1.44')).toBe(newer)
})

const download = '检测到新版本，是否下载？'
const restart = '热更新成功，点击重新启动'

it.each([
  ['a new package', app(), 'android', [], [download, 'download', 'install']],
  ['a package that is not wanted', app(), 'android', [false], [download]],
  ['the installed version', app({ version: '1.1.44' }), 'android', [], []],
  ['a download that breaks', app({ appUrl: '/broken' }), 'android', [], [download, 'download', '下载任务已暂停! ']],
  ['a package that is not the published one', app({ appUrl: '/changed' }), 'android', [], [download, 'download', '安装失败! ']],
  ['a package without a digest', app({ appSha256: undefined }), 'android', [], [download, '安装失败! ']],
  ["a newer version in Apple's store", app({ version: '1.1.44' }), 'ios', [], ['检测到新版本，是否更新？', '/app/7']],
  ['a hot update', hot(), 'ios', [], ['install', restart, 'restart']],
  ['a hot update that is not the published one', hot({ wgtUrl: '/changed' }), 'android', [], ['热更新失败']],
  ['a hot update without a digest', hot({ wgtSha256: '' }), 'android', [], ['热更新失败']],
  ['a hot update that does not come', hot({ wgtUrl: '/broken' }), 'android', [], []],
  ['no JSON', '<html>', 'android', [], []],
  ['an unknown kind', app({ updateType: 'other' as 'app' }), 'android', [], []],
] as const)('%s', async (_, info, platform, answers, told) => {
  expect(await check(info, platform, [...answers])).toEqual(told)
})

it('offers a downloaded package again, without a new download, until it turns out to be damaged', async () => {
  await check(app())
  expect(await check(app())).toEqual(['检测到已经下载的新版本，是否安装？', 'install'])
  for (const name of phone.files.keys()) phone.files.set(name, 'damaged')
  expect(await check(app())).toEqual(['检测到已经下载的新版本，是否安装？', '安装失败! '])
  expect(await check(app())).toEqual([download, 'download', 'install'])
})

it('asks for the restart when the user has left his form', async () => {
  void openPage('pages/carManage/add')
  topPage.value!.isDirty = () => true
  const checked = check(hot())
  await vi.waitFor(() => expect(story).toEqual(['install']))
  void openPage('pages/carManage/index')
  await nextTick()
  expect(story.splice(0)).toEqual(['install'])
  void switchTab('pages/Home/index')
  expect(await checked).toEqual([restart, 'restart'])
})
