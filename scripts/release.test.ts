/*
 * Checks the arithmetic of version codes and the search for the last published version whose
 * packages no longer suffice. The second part builds a small git repository in a temporary folder
 * and asks after each step what the functions make of it. Its commits, tags and edits build on one
 * another, so their order matters to each expectation.
 */
import { execFileSync } from 'node:child_process'
import { mkdirSync, mkdtempSync, rmSync, utimesSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, expect, it } from 'vitest'
import { lastOtherPackage, publishedVersions, versionCode } from './release.mjs'

it('the code grows with every version', () => {
  const codes = ['1.1.44', '1.1.99', '1.1.100', '1.2.0', '1.10.0', '2.0.0', '2.0.1'].map(versionCode)
  // Comparing with a sorted copy without duplicates proves strict growth: two equal codes would
  // make the copy shorter. For example, 1.1.100 gives 1001100 and 1.2.0 gives 1002000.
  expect(codes).toEqual([...new Set(codes)].toSorted((a, b) => a - b))
  // Packages under the old numbering are out there: 1.1.44 was 1144.
  expect(codes[0]).toBeGreaterThan(1144)
  expect(() => versionCode('1.1.1000')).toThrow('1.1.1000')
  // Here the third number is undefined, and undefined < 1000 is false, so the check refuses it.
  expect(() => versionCode('1.1')).toThrow('1.1')
})

const folder = mkdtempSync(join(tmpdir(), 'release-'))
afterAll(() => rmSync(folder, { recursive: true }))

it('names the last published version whose packages lack what a hot update needs', () => {
  // The identity goes along with each call, so commits work on a machine where git has none
  // configured.
  const git = (...args: string[]) => execFileSync('git', ['-c', 'user.name=t', '-c', 'user.email=t@t', ...args], { cwd: folder })
  const write = (file: string, text: string) => writeFileSync(join(folder, file), text)
  // The version of vue stands for a change that a hot update can deliver, as only plugins with
  // capacitor in their name are compared.
  const commit = (message: string, camera: string, pages: string) => {
    write('package-lock.json', JSON.stringify({ packages: { '': {}, 'node_modules/@capacitor/camera': { version: camera }, 'node_modules/vue': { version: pages } } }))
    git('add', '.')
    git('commit', '-qm', message)
  }
  git('init', '-q')
  mkdirSync(join(folder, 'phone'))
  write('phone/manifest', 'one')
  write('capacitor.config.ts', '')

  commit('Before the first package', '7.0.0', '3.4')
  expect(publishedVersions(folder)).toEqual([])
  commit('The first package', '8.0.0', '3.4')
  git('tag', 'v1.0.9')
  commit('Pages', '8.0.0', '3.5')
  git('tag', 'v1.0.10')
  // This alters the file's time but not its content, so the comparison must still find nothing
  // changed.
  utimesSync(join(folder, 'phone/manifest'), 0, 0)
  expect(lastOtherPackage(folder)).toBeUndefined()
  commit('A newer camera', '9.0.0', '3.5')
  // The search stops at the newest version that differs, so 1.0.10 is named although 1.0.9 has the
  // older camera too.
  expect(lastOtherPackage(folder)).toEqual({ version: '1.0.10', changed: ['@capacitor/camera'] })
  git('tag', 'v1.1.0')
  // Sorted as text, 1.0.9 would come before 1.0.10; the tags have to be sorted as versions.
  expect(publishedVersions(folder)).toEqual(['1.1.0', '1.0.10', '1.0.9'])
  // This edit stays uncommitted and has to count all the same. It is reported as phone, since the
  // folder is compared as one entry.
  write('phone/manifest', 'two')
  expect(lastOtherPackage(folder)).toEqual({ version: '1.1.0', changed: ['phone'] })
})
