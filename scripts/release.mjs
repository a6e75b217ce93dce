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

/** @type {(folder: string, ...args: string[]) => string} */
const git = (folder, ...args) => execFileSync('git', args, { cwd: folder, encoding: 'utf8', maxBuffer: 2 ** 28 }).trim()

/** What a package holds and no hot update changes. */
const nativeParts = ['phone', 'capacitor.config.ts']

/**
 * The versions whose packages are out there, the newest first: their commits bear a tag, such as v1.1.44.
 * @param {string} [folder] the repository
 */
export const publishedVersions = (folder = '.') =>
  git(folder, 'tag', '--list', 'v[0-9]*', '--sort=-version:refname')
    .split('\n')
    .flatMap((tag) => tag.slice(1) || [])

/**
 * The newest published version whose packages lack something that today's app relies on, and what: phones that have it or an
 * older one need a whole package. Undefined when all of them will do.
 * @param {string} [folder] the repository
 * @returns {{ version: string, changed: string[] } | undefined}
 */
export function lastOtherPackage(folder = '.') {
  /** @returns {Record<string, string>} each native part with its state */
  const partsAt = (/** @type {string} */ commit) => {
    const files = git(folder, 'ls-tree', commit, ...nativeParts)
      .split('\n')
      .map((line) => {
        const [, , state, path] = line.split(/\s/)
        return [path, state]
      })
    const { packages } = JSON.parse(git(folder, 'show', `${commit}:package-lock.json`))
    const plugins = Object.entries(packages).map(([path, { version }]) => [path.replace('node_modules/', ''), version])
    return Object.fromEntries([...files, ...plugins.filter(([name]) => /^@[\w-]+\/[\w-]+$/.test(name) && name.includes('capacitor'))])
  }

  // What is not committed yet counts too. A stash of nothing fails when a file was touched.
  const today = partsAt(git(folder, 'status', '--porcelain', '--untracked-files=no') ? git(folder, 'stash', 'create') : 'HEAD')
  for (const version of publishedVersions(folder)) {
    const then = partsAt(`v${version}`)
    const changed = Object.keys(today).filter((part) => today[part] !== then[part])
    if (changed.length) return { version, changed }
  }
  return undefined
}
