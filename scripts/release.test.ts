import { execFileSync } from 'node:child_process'
import { mkdirSync, mkdtempSync, rmSync, utimesSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, expect, it } from 'vitest'
import { lastOtherPackage, versionCode } from './release.mjs'

it('the code grows with every version', () => {
  const codes = ['1.1.44', '1.1.99', '1.1.100', '1.2.0', '1.10.0', '2.0.0', '2.0.1'].map(versionCode)
  expect(codes).toEqual([...new Set(codes)].toSorted((a, b) => a - b))
  // Packages under the old numbering are out there: 1.1.44 was 1144.
  expect(codes[0]).toBeGreaterThan(1144)
  expect(() => versionCode('1.1.1000')).toThrow('1.1.1000')
  expect(() => versionCode('1.1')).toThrow('1.1')
})

const folder = mkdtempSync(join(tmpdir(), 'release-'))
afterAll(() => rmSync(folder, { recursive: true }))

it('names the last version whose packages lack what a hot update needs', () => {
  const git = (...args: string[]) => execFileSync('git', ['-c', 'user.name=t', '-c', 'user.email=t@t', ...args], { cwd: folder })
  const write = (file: string, text: string) => writeFileSync(join(folder, file), text)
  const commit = (version: string, camera: string, pages: string) => {
    write('package.json', JSON.stringify({ version }))
    write('package-lock.json', JSON.stringify({ packages: { '': {}, 'node_modules/@capacitor/camera': { version: camera }, 'node_modules/vue': { version: pages } } }))
    git('add', '.')
    git('commit', '-qm', version)
  }
  git('init', '-q')
  mkdirSync(join(folder, 'phone'))
  write('phone/manifest', 'one')
  write('capacitor.config.ts', '')

  commit('1.0.0', '8.0.0', '3.4')
  commit('1.0.1', '8.0.0', '3.5')
  utimesSync(join(folder, 'phone/manifest'), 0, 0)
  expect(lastOtherPackage(folder)).toBeUndefined()
  commit('1.1.0', '9.0.0', '3.5')
  commit('1.1.1', '9.0.0', '3.6')
  expect(lastOtherPackage(folder)).toEqual({ version: '1.0.1', changed: ['@capacitor/camera'] })
  write('phone/manifest', 'two')
  expect(lastOtherPackage(folder)).toEqual({ version: '1.1.1', changed: ['phone'] })
})
