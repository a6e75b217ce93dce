import { expect, test } from 'vitest'
import { openApp } from './app'

const app = openApp()

test('the browser and the page stack stay in step', async () => {
  const phone = await app.phone('13800000001')
  const shown = () => phone.locator('.page:visible').getAttribute('data-page')
  const open = (address: string) => phone.evaluate((hash) => (location.hash = hash), address)
  const travel = (steps: number) => phone.evaluate((by) => history.go(by), steps)
  const back = phone.getByRole('button', { name: '返回' }).locator('visible=true')

  await open('/pages/carManage/index')
  await open('/pages/carManage/detail?id=7')
  await expect.poll(shown).toBe('pages/carManage/detail')
  await travel(-2)
  await expect.poll(shown).toBe('pages/Home/index')
  await travel(2)
  await expect.poll(shown).toBe('pages/carManage/detail')
  await back.click()
  await expect.poll(shown).toBe('pages/carManage/index')
  await expect.poll(() => phone.url()).toContain('#/pages/carManage/index')

  // After a reload the app still knows what lies below.
  await phone.goForward()
  await phone.reload()
  await back.click()
  await expect.poll(shown).toBe('pages/carManage/index')

  await open('/pages/Nowhere')
  await expect.poll(() => phone.url()).toContain('#/pages/carManage/index')
  expect(await shown()).toBe('pages/carManage/index')

  // A tab closes the pages above it, in the browser's history too.
  await open('/pages/Home/My')
  await open('/pages/Home/Setting')
  await expect.poll(shown).toBe('pages/Home/Setting')
  await phone.goBack()
  await expect.poll(shown).toBe('pages/Home/My')
})

test('a page whose file cannot be had comes with a fresh start, and the way back stays', async () => {
  const phone = await app.phone('13800000001')
  await phone.route('**/assets/Setting-*.js', (route) => route.fulfill({ contentType: 'text/javascript', body: 'throw 0' }), { times: 1 })
  await phone.evaluate(() => (location.hash = '/pages/Home/Setting'))
  await phone.getByRole('button', { name: '重试' }).click()
  await phone.getByText('退出登录').waitFor()
  await phone.getByRole('button', { name: '返回' }).click()
  await expect.poll(() => phone.url()).toContain('#/pages/Home/index')
})

test('a late tap on a popup whose page has been left covers no other page', async () => {
  const phone = await app.phone('13800000001')
  await phone.evaluate(() => (location.hash = '/pages/Home/UpdatePwd'))
  await phone.getByRole('button', { name: '获取验证码' }).click()
  const another = phone.getByRole('button', { name: '换一张' })
  await another.click({ trial: true })
  // The first step back closes the popup, the second one leaves the page while it fades.
  await another.evaluate(async (button: HTMLElement) => {
    for (const _ of [1, 2]) {
      history.back()
      await new Promise((resolve) => setTimeout(resolve, 60))
    }
    button.click()
  })
  await phone.waitForTimeout(500)
  await phone.getByRole('button', { name: '采购中心' }).click({ timeout: 3000 })
})

test('storage that cannot be read ends in the login page', async () => {
  const phone = await app.phone()
  await phone.evaluate(() => localStorage.setItem('userInfo', '{broken'))
  await phone.reload()
  await phone.getByRole('button', { name: '登录', exact: true }).waitFor()
})

test('an app whose own file does not come says so', async () => {
  const phone = await app.phone()
  await phone.route('**/assets/*.js', (route) => route.fulfill({ status: 404 }))
  await phone.reload()
  await phone.getByText('网络错误').waitFor()
  await phone.unroute('**/assets/*.js')
  await phone.getByRole('link', { name: '重试' }).click()
  await phone.getByRole('button', { name: '登录', exact: true }).waitFor()
  expect(phone.complaints.splice(0)).toHaveLength(1)
})
