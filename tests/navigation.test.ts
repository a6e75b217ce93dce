import { expect, test } from 'vitest'
import { openApp } from './app'

const app = openApp()

test('the browser and the page stack stay in step', async () => {
  const phone = await app.phone('13800000001')
  const shown = () => phone.locator('.page:visible').getAttribute('data-page')
  const open = (address: string) => phone.evaluate((hash) => (location.hash = hash), address)

  await open('/pages/carManage/index')
  await open('/pages/carManage/detail?id=7')
  await expect.poll(shown).toBe('pages/carManage/detail')
  await phone.goBack()
  await expect.poll(shown).toBe('pages/carManage/index')
  await phone.goForward()
  await expect.poll(shown).toBe('pages/carManage/detail')
  await phone.getByRole('button', { name: '返回' }).locator('visible=true').click()
  await expect.poll(shown).toBe('pages/carManage/index')
  await expect.poll(() => phone.url()).toContain('#/pages/carManage/index')

  // After a reload the browser still knows the way back.
  await phone.reload()
  await phone.goBack()
  await expect.poll(shown).toBe('pages/Home/index')

  // An address that names no page leads to where the entry page sends the user.
  await open('/pages/Nowhere')
  await expect.poll(shown).toBe('pages/Home/index')
  await expect.poll(() => phone.url()).toContain('#/pages/Home/index')
})

test('storage that cannot be read ends in the login page', async () => {
  const phone = await app.phone()
  await phone.evaluate(() => localStorage.setItem('userInfo', '{broken'))
  await phone.reload()
  await phone.getByRole('button', { name: '登录', exact: true }).waitFor()
})
