// Installs what is missing: the packages, and for `browser` the Chromium and the Chinese font that the journeys need.
import { execFileSync, spawnSync } from 'node:child_process'
import { existsSync, statSync } from 'node:fs'
import { fileURLToPath } from 'node:url'

// The path resolves against this module, so the working directory becomes the folder above
// scripts/ wherever the command was started; the relative paths below and npm ci depend on it.
process.chdir(fileURLToPath(new URL('..', import.meta.url)))

const installed = 'node_modules/.package-lock.json'
/**
 * A missing install record means not current, and is tested first because statSync throws on a
 * missing file. A package-lock.json changed after the last install is newer than the record and
 * brings a new install.
 */
const isCurrent = () => existsSync(installed) && statSync(installed).mtimeMs >= statSync('package-lock.json').mtimeMs

if (!isCurrent()) {
  console.log('Installing packages …')
  // On Windows npm is a command script, which only a shell can start. A failed install throws and
  // ends the script here.
  execFileSync('npm', ['ci', '--ignore-scripts', '--no-audit', '--no-fund', '--loglevel=error'], {
    stdio: 'inherit',
    shell: process.platform === 'win32',
  })
}

/**
 * A command that does not exist gives no exception but a status of null, hence false. The output
 * counts too, because fc-list can succeed while listing no font.
 */
const found = (command, ...args) => {
  const { status, stdout } = spawnSync(command, args, { encoding: 'utf8' })
  return status === 0 && stdout.trim() !== ''
}
const hasBrowser = () => Boolean(process.env.CHROMIUM) || found('which', 'chromium') || found('which', 'google-chrome')
const hasFont = () => found('fc-list', ':lang=zh')

if (process.argv.includes('browser') && !(hasBrowser() && hasFont())) {
  if (process.getuid?.() === 0 && found('which', 'apt-get')) {
    console.log('Installing Chromium and a Chinese font …')
    const apt = (...args) => spawnSync('apt-get', ['-qq', ...args], { stdio: ['ignore', 'ignore', 'inherit'] })
    apt('update')
    apt('install', '-y', '--no-install-recommends', 'chromium', 'fonts-noto-cjk')
  }
  // The result of apt-get is not looked at; the browser is searched for again instead. Only a
  // missing browser ends the script with an error, a missing font does not.
  if (!hasBrowser()) {
    console.error('The journeys need Chromium: install it, or name its file in the variable CHROMIUM.')
    process.exit(1)
  }
}
