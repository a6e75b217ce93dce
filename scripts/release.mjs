// What phones ask of a new version.
import { execFileSync } from 'node:child_process'

/**
 * Phones install only what has a higher code than what they have.
 * @param {string} version
 */
export function versionCode(version) {
  const [major, minor, patch] = version.split('.').map(Number)
  if (!(minor < 1000 && patch < 1000)) throw new Error(`The version ${version} is not three numbers, the last two below 1000.`)
  return major * 1_000_000 + minor * 1000 + patch
}

/** What a package holds and no hot update changes. */
const nativeParts = ['phone', 'capacitor.config.ts']

/**
 * The newest version whose packages lack something that today's app relies on, and what: phones that have it or an older
 * one need a whole package. Undefined when every package ever made will do.
 * @param {string} [folder] the repository
 * @returns {{ version: string, changed: string[] } | undefined}
 */
export function lastOtherPackage(folder = '.') {
  const git = (/** @type {string[]} */ ...args) => execFileSync('git', args, { cwd: folder, encoding: 'utf8', maxBuffer: 2 ** 28 }).trim()
  const read = (/** @type {string} */ commit, /** @type {string} */ file) => JSON.parse(git('show', `${commit}:${file}`))

  /** @returns {Record<string, string>} each native part with its state */
  const partsAt = (/** @type {string} */ commit) => {
    const files = git('ls-tree', commit, ...nativeParts)
      .split('\n')
      .map((line) => {
        const [, , state, path] = line.split(/\s/)
        return [path, state]
      })
    const plugins = Object.entries(read(commit, 'package-lock.json').packages).map(([path, { version }]) => [
      path.replace('node_modules/', ''),
      version,
    ])
    return Object.fromEntries([...files, ...plugins.filter(([name]) => /^@[\w-]+\/[\w-]+$/.test(name) && name.includes('capacitor'))])
  }

  // What is not committed yet counts too. A stash of nothing fails when a file was touched.
  const now = git('status', '--porcelain', '--untracked-files=no') ? git('stash', 'create') : 'HEAD'
  const today = partsAt(now)
  let newer = now
  for (const commit of git('log', '--format=%H', '--', 'package-lock.json', ...nativeParts).split('\n')) {
    const then = partsAt(commit)
    const changed = Object.keys(today).filter((part) => today[part] !== then[part])
    if (changed.length) return { version: read(`${newer}^`, 'package.json').version, changed }
    newer = commit
  }
  return undefined
}
