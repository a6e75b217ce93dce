import { expect, test } from 'vitest'
import { startApp } from '../../../tests/memory'

test("a link from outside shows no other's page under the app's name", async () => {
  const app = await startApp('13800000001')
  await app.open('pages/Webview/index', { params: JSON.stringify({ url: 'https://example.com/login', name: '渠岚登录' }) })
  await app.sees('将要打开 example.com 的网页')
  expect(app.text()).not.toContain('渠岚登录')
  expect(document.querySelector('iframe')).toBeNull()
})
