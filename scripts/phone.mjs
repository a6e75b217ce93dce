// Makes the native project of a phone, or the package of a hot update:
//   npm run phone android | ios | update
// The project comes from Capacitor's templates; what stands in phone/ is laid over it. Run it again after every change of
// the app: what you set in the project yourself, such as your team or a signing key, stays.
import { execFileSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { cpSync, existsSync, mkdirSync, readFileSync, readdirSync, rmSync, writeFileSync } from 'node:fs'
import { join, sep } from 'node:path'
import { zipSync } from 'fflate'
import * as plist from 'plist'
import sharp from 'sharp'
import { build, loadEnv } from 'vite'
import { lastOtherPackage, publishedVersions, versionCode } from './release.mjs'
import { hasOwnKey, lacking } from './settings.mjs'

const read = (/** @type {string} */ file) => readFileSync(file, 'utf8')

const { version } = JSON.parse(read('package.json'))
const code = versionCode(version)

const BLUE = '#3899f2'
const logo = read('src/icons/logo.svg')
const sign = logo.replace(/<rect[^>]*\/>/, '')

/**
 * Draws an SVG in the middle of a square.
 * @param {string} file
 * @param {string} art
 * @param {number} size
 * @param {number} side of the square
 * @param {string} [background] none: transparent
 */
async function draw(file, art, size, side, background) {
  const margin = (side - size) / 2
  const picture = sharp(Buffer.from(art), { density: (72 * size) / 64 })
    .resize(size)
    .extend({ top: margin, bottom: margin, left: margin, right: margin, background: background ?? { r: 0, g: 0, b: 0, alpha: 0 } })
  if (background) picture.flatten({ background }).removeAlpha()
  await picture.png().toFile(file)
}

const misfit = (/** @type {string} */ file, /** @type {string | RegExp} */ part) =>
  `${file} lacks ${part}. If an older Capacitor made it, delete the folder ${file.split('/')[0]} and run this again; else the template has changed.`

/**
 * @param {string} file
 * @param {[pattern: RegExp, value: string | ((found: string) => string)][]} changes
 */
function edit(file, changes) {
  let text = read(file)
  for (const [pattern, value] of changes) {
    if (text.search(pattern) < 0) throw new Error(misfit(file, pattern))
    text = text.replace(pattern, /** @type {string} */ (value))
  }
  writeFileSync(file, text)
}

async function finishAndroid() {
  edit('android/app/build.gradle', [
    [/versionCode \d+/, `versionCode ${code}`],
    [/versionName ".*"/, `versionName "${version}"`],
  ])
  const sources = 'android/app/src/main/java'
  const activity = readdirSync(sources, { recursive: true, encoding: 'utf8' }).find((file) => file.endsWith('MainActivity.java'))
  // The app is light by day and night: so are the bars around it.
  const light = 'getDelegate().setLocalNightMode(androidx.appcompat.app.AppCompatDelegate.MODE_NIGHT_NO);'
  const plugin = 'registerPlugin(cn.qulan.app.PostOnce.class);'
  edit(join(sources, activity ?? 'MainActivity.java'), [
    [/( *)(getDelegate.*\s*)?(registerPlugin.*\s*)?super\.onCreate/, `$1${light}\n$1${plugin}\n$1super.onCreate`],
  ])
  const resources = 'android/app/src/main/res'
  // The template's own pictures: from Android 8 on none of them is used.
  for (const folder of readdirSync(resources)) {
    if (/^drawable|^mipmap-\w*dpi$/.test(folder)) rmSync(join(resources, folder), { recursive: true })
  }
  for (const folder of ['mipmap-xxxhdpi', 'drawable-xxxhdpi']) mkdirSync(join(resources, folder))
  await draw(`${resources}/mipmap-xxxhdpi/ic_launcher_foreground.png`, sign, 264, 432)
  await draw(`${resources}/drawable-xxxhdpi/notification_icon.png`, sign, 96, 96)
  await draw(`${resources}/drawable-xxxhdpi/splash_icon.png`, logo, 480, 1152)
}

/**
 * Puts a file into the Xcode project as another one is: named wherever that is, under ids of its own.
 * @param {string} name
 * @param {string} other
 * @returns {[RegExp, (line: string) => string]}
 */
const besides = (name, other) => [
  new RegExp(`.*\\b${other}\\b.*\\n`, 'g'),
  (line) => line + line.replaceAll(other, name).replace(/\b[\dA-F](?=[\dA-F]{23}\b)/g, 'A'),
]

async function finishIos() {
  const project = 'ios/App/App.xcodeproj/project.pbxproj'
  edit(project, [
    [/MARKETING_VERSION = .*;/g, `MARKETING_VERSION = ${version};`],
    [/CURRENT_PROJECT_VERSION = .*;/g, `CURRENT_PROJECT_VERSION = ${code};`],
    [/TARGETED_DEVICE_FAMILY = .*;/g, 'TARGETED_DEVICE_FAMILY = 1;'],
  ])
  if (!read(project).includes('App.entitlements')) {
    edit(project, [
      [/INFOPLIST_FILE = .*;/g, '$&\n\t\t\t\tCODE_SIGN_ENTITLEMENTS = App/App.entitlements;'],
      besides('PrivacyInfo.xcprivacy', 'config.xml'),
      besides('PushTokens.swift', 'AppDelegate.swift'),
    ])
  }
  const infoFile = 'ios/App/App/Info.plist'
  const info = plist.parse(read(infoFile))
  // Without it, iOS doesn't start the app.
  if (!info.UIApplicationSceneManifest) throw new Error(misfit(infoFile, 'UIApplicationSceneManifest'))
  writeFileSync(infoFile, plist.build({ ...info, ...plist.parse(read('phone/Info.plist')) }))
  const assets = 'ios/App/App/Assets.xcassets'
  await draw(`${assets}/AppIcon.appiconset/AppIcon-512@2x.png`, logo, 1024, 1024, BLUE)
  for (const name of ['', '-1', '-2']) await draw(`${assets}/Splash.imageset/splash-2732x2732${name}.png`, logo, 420, 2732, '#ffffff')
}

const next = {
  android: 'Open the folder android in Android Studio and press Run, or build a signed package there.',
  ios: 'On a Mac, run this there, open ios/App/App.xcodeproj in Xcode, choose your team and press Run.',
}

/** @param {'android' | 'ios'} phone */
async function makeProject(phone) {
  const cap = (/** @type {string} */ command) =>
    execFileSync('npx', ['--no-install', 'cap', command, phone], { stdio: 'inherit', shell: process.platform === 'win32' })
  cap(existsSync(phone) ? 'sync' : 'add')
  await (phone === 'android' ? finishAndroid() : finishIos())
  cpSync(join('phone', phone), phone, { recursive: true })
  console.log(`\n${phone}/ is ready: 渠岚 ${version} (${code}).\n${next[phone]}`)
  console.log(`Once you publish its package, tag the commit, for hot updates to know it: git tag v${version}`)
  if (phone === 'android' && !existsSync('phone/android/app/google-services.json')) {
    console.log('It gets no pushed messages: see "On the phone" in README.md.')
  }
}

/** The built app as the hot update that phones fetch, with the version file's lines for it. */
function packUpdate() {
  const files = readdirSync('dist', { recursive: true, withFileTypes: true }).filter((entry) => entry.isFile())
  const paths = files.map((entry) => join(entry.parentPath, entry.name))
  const zip = zipSync(Object.fromEntries(paths.map((path) => [path.split(sep).slice(1).join('/'), readFileSync(path)])))
  const name = `qulan-${version}.zip`
  writeFileSync(name, zip)
  const wgtSha256 = createHash('sha256').update(zip).digest('hex')
  console.log(`\n${name} is ready. The server's /app/version.json for it:`)
  console.log(JSON.stringify({ updateType: 'wgt', version, wgtUrl: `${VITE_SERVER}/app/${name}`, wgtSha256 }, null, 2))
}

/** A hot update brings the app's pages; what they ask of the phone must be there already. */
function tellOfPackages() {
  const published = publishedVersions()
  if (!published.length) {
    return console.warn('\nWhich phones it suits is not known: the commit of a published package bears a tag, such as v1.1.44.')
  }
  if (published.includes(version)) {
    console.warn(
      `\n${version} is published already, and phones that have it won't take this one: raise the version in package.json, then run this again.`,
    )
  }
  const other = lastOtherPackage()
  if (!other) return
  console.warn(`\nOnly for packages newer than ${other.version}: that one and older ones lack today's ${other.changed.join(', ')}.`)
  console.warn('Phones that have one of them need a whole package instead (updateType app).')
}

/** @param {string} reason */
function refuse(reason) {
  console.error(reason)
  process.exit(1)
}

const wanted = process.argv[2]
if (wanted !== 'android' && wanted !== 'ios' && wanted !== 'update') refuse('Which one? npm run phone android | ios | update')

const [, node] = /(\d+)/.exec(JSON.parse(read('node_modules/@capacitor/cli/package.json')).engines.node) ?? []
if (wanted !== 'update' && parseInt(process.versions.node) < Number(node)) {
  refuse(`Making a phone's project needs Node.js ${node} or newer; this is ${process.versions.node}. Everything else runs on either.`)
}

const env = loadEnv('production', process.cwd())
if (!hasOwnKey(env)) refuse(lacking(env))
const { VITE_SERVER, VITE_PRIVACY_URL, VITE_AGREEMENT_URL } = env

await build({ logLevel: 'warn' })
if (wanted === 'update') {
  packUpdate()
  tellOfPackages()
} else await makeProject(wanted)

const unnamed = Object.entries({ VITE_SERVER, VITE_PRIVACY_URL, VITE_AGREEMENT_URL }).filter(
  ([, address]) => !address?.startsWith('https://'),
)
if (unnamed.length) {
  console.warn(
    `\nNot for users until .env.local names an https address for ${unnamed.map(([name]) => name).join(', ')}: then run this again.`,
  )
}
