import { expect, test } from 'vitest'
import { openApp } from './app'
import { logIn } from './browser.mjs'

const app = openApp()
const tell = (path: string) => fetch(new URL(`/stand-in/${path}`, app.address()))

test('on Android: agree to the privacy policy, follow a pushed message, get the new version', async () => {
  const phone = await app.phone(undefined, '?platform=android')
  await phone.getByRole('button', { name: '暂不同意' }).click()
  await phone.getByRole('button', { name: '同意并继续' }).click()
  await logIn(phone, '13800000001')

  await tell('push?id=1000')
  await phone.waitForFunction(() => location.hash === '#/pages/sellerCenter/orderManage/detail?id=3101&orderUserType=0')

  await tell('release?version=1.2.0')
  await phone.reload()
  await phone.getByText('检测到新版本，是否下载？').waitFor()
  const saved = phone.waitForEvent('download')
  await phone.getByRole('button', { name: '确定' }).click()
  expect((await saved).suggestedFilename()).toMatch(/^[0-9a-f]{64}\.apk$/)
})
