/*
 * Opens the web page with an outside address and a made-up name, expecting the host to be named
 * instead and no frame yet.
 */
import { expect, test } from 'vitest'
import { startApp } from '../../../tests/memory'

test("a link from outside shows no other's page under the app's name", async () => {
  const app = await startApp('13800000001')
  await app.open('pages/Webview/index', { params: JSON.stringify({ url: 'https://example.com/login', name: '渠岚登录' }) })
  await app.sees('即将打开外部网页example.com')
  expect(app.text()).not.toContain('渠岚登录')
  expect(document.querySelector('iframe')).toBeNull()
})
