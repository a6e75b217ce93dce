import { execFileSync } from 'node:child_process'
import { chromium } from 'playwright-core'

const PASSWORD = 'Fegang2026'

function findChromium() {
  if (process.env.CHROMIUM) return process.env.CHROMIUM
  for (const name of ['chromium', 'google-chrome']) {
    try {
      return execFileSync('which', [name], { encoding: 'utf8' }).trim()
    } catch {
      // The next name.
    }
  }
  throw new Error('No Chromium found: install it, or name its file in the variable CHROMIUM.')
}

export const openBrowser = () =>
  chromium.launch({
    executablePath: findChromium(),
    args: ['--disable-background-networking', '--disable-component-update', '--disable-sync', '--no-first-run', '--disable-quic'],
  })

/**
 * A phone's screen with the app on it, logged in when a number is given. `complaints` gathers what the console says.
 * @param {import('playwright-core').Browser} browser
 * @param {string} server
 * @param {string} [mobile]
 */
export async function openPhone(browser, server, mobile) {
  const context = await browser.newContext({
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 2,
    hasTouch: true,
    isMobile: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
  })
  context.setDefaultTimeout(60_000)
  const phone = await context.newPage()
  /** @type {string[]} */
  const complaints = []
  phone.on('console', (message) => {
    if (['error', 'warning'].includes(message.type())) complaints.push(message.text())
  })
  phone.on('pageerror', (error) => complaints.push(String(error)))
  await phone.goto(server)
  if (mobile) await logIn(phone, mobile)
  return Object.assign(phone, { complaints })
}

/**
 * @param {import('playwright-core').Page} phone
 * @param {string} mobile
 */
export async function logIn(phone, mobile, password = PASSWORD) {
  await phone.getByPlaceholder('请输入手机号码').fill(mobile)
  await phone.getByPlaceholder('请输入登录密码').fill(password)
  await phone.getByRole('checkbox').click()
  await phone.getByRole('button', { name: '登录', exact: true }).click()
  await phone.waitForFunction(() => !location.hash.startsWith('#/pages/Login/'))
}
