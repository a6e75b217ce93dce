import { expect, test } from 'vitest'
import { openApp } from './app'
import { logIn } from './browser.mjs'
import { nativeShell } from './nativeShell'

const app = openApp()
const tell = (path: string) => fetch(new URL(`/stand-in/${path}`, app.address()))

/** Pushes the first message of the buyer's inbox as soon as a phone listens, and gives the page that it leads to. */
async function push(): Promise<string> {
  const send = async () => (await (await tell('push?id=1000')).json()) as { phones: number; message: { orderId: number } }
  let sent = await send()
  while (!sent.phones) sent = await send()
  return `#/pages/sellerCenter/orderManage/detail?id=${sent.message.orderId}&orderUserType=0`
}

type Phone = Awaited<ReturnType<typeof app.phone>>

const isCalled = (phone: Phone, name: string) => phone.waitForFunction((wanted) => (window as { calls?: string[] }).calls?.includes(wanted), name)

/** An installed app, logged in. */
async function openInstalled(mobile: string): Promise<Phone> {
  const phone = await app.phone()
  await phone.addInitScript({ content: nativeShell })
  await phone.reload()
  await phone.getByRole('button', { name: '同意' }).last().click()
  await logIn(phone, mobile)
  return phone
}

/** The phone has closed the app, which its user opens again. */
async function restart(phone: Phone): Promise<void> {
  await phone.evaluate(() => history.replaceState(null, '', '/'))
  await phone.reload()
  await isCalled(phone, 'App.appRestoredResult')
}

/** What was taken while the app was closed. */
async function bringPhoto(phone: Phone): Promise<void> {
  const data = { path: 'file:///storage/files/Pictures/1.jpg', webPath: '/static/icon/avatar.png' }
  await phone.evaluate(`emit('App.appRestoredResult', ${JSON.stringify({ pluginId: 'Camera', success: true, data })})`)
}

test('as an installed app: the session stays in the secure store, a tapped notification starts at its page, the back key leaves', async () => {
  const phone = await openInstalled('13800000001')
  const emit = (event: string, data: object) => phone.evaluate(`emit('${event}', ${JSON.stringify(data)})`)
  await isCalled(phone, 'PostOnce.post')
  expect(await phone.evaluate(() => Object.keys(localStorage).toSorted())).toEqual(['consent'])

  // The system has cleared the web view's storage.
  await phone.evaluate(() => localStorage.clear())
  await phone.evaluate(() => history.replaceState(null, '', '/'))
  await phone.reload()
  await phone.getByRole('button', { name: '同意' }).last().click()
  await isCalled(phone, 'PushNotifications.register')
  const todoMessage = JSON.stringify({ id: 1000, readerStatus: 1, jumpType: 'ORDER_ALL', orderId: 3101 })
  await emit('PushNotifications.pushNotificationActionPerformed', { actionId: 'tap', notification: { data: { todoMessage } } })
  await phone.waitForFunction(() => location.hash.startsWith('#/pages/sellerCenter/orderManage/detail'))

  await emit('App.backButton', {})
  await phone.waitForFunction(() => location.hash === '#/pages/Home/index')
  await emit('App.backButton', {})
  await isCalled(phone, 'App.minimizeApp')

  // With the session goes what was opened in it.
  await phone.evaluate(() => (location.hash = '/pages/Home/Setting'))
  await phone.getByText('退出登录').click()
  await phone.getByRole('button', { name: '确定' }).click()
  await isCalled(phone, 'Filesystem.rmdir')
})

test('a driver whose phone closes the app behind a call or the camera finds his form again, with the photo', async () => {
  const phone = await openInstalled('13800000009')
  await phone.getByRole('button', { name: '开始运输' }).first().click()
  const openCamera = async () => {
    await phone.getByRole('button', { name: '上传发货磅单', exact: true }).click()
    await isCalled(phone, 'Camera.getPhoto')
  }
  const photos = phone.locator('.u-m-upload .stored')
  // The photo is the first that he does there.
  await openCamera()
  await restart(phone)
  await bringPhoto(phone)
  await photos.waitFor()

  const weight = phone.getByLabel('发货磅单净重')
  await weight.fill('32.36')
  await phone.getByText('请选择').click()
  await phone.getByText('下一步').click()
  await phone.getByText('确认').click()
  const isBack = async () => {
    await phone.getByText('已恢复刚才填写的内容').waitFor()
    expect(await weight.inputValue()).toBe('32.36')
    expect(await photos.count()).toBe(1)
  }
  const hide = () =>
    phone.evaluate(() => {
      Object.defineProperty(document, 'visibilityState', { value: 'hidden' })
      document.dispatchEvent(new Event('visibilitychange'))
    })
  await hide()
  await restart(phone)
  await isBack()

  await openCamera()
  // From the album, or on an iPhone, nothing comes back but the form.
  await restart(phone)
  await isBack()
  await openCamera()
  await restart(phone)
  await bringPhoto(phone)
  await photos.nth(1).waitFor()
  expect(await weight.inputValue()).toBe('32.36')
  await isCalled(phone, 'Filesystem.rmdir')
  await phone.getByRole('button', { name: '开始运输' }).locator('visible=true').click()
  await phone.getByText('开始运输成功').waitFor()
  // What is done doesn't come back, to be done again.
  await hide()
  await phone.goto(app.address())
  await phone.waitForFunction(() => location.hash === '#/pages/driverPage/waitTransport/index')
})

test('the first photo of an account is found again behind the question that comes before the camera', async () => {
  const phone = await openInstalled('13800000010')
  await phone.evaluate(() => (location.hash = '/pages/Home/BusinessAuthSet?ifOpen=true'))
  await phone.getByRole('button', { name: '确定' }).tap()
  await phone.getByRole('button', { name: '上传营业执照' }).tap()
  await phone.getByRole('button', { name: '确定' }).tap()
  await isCalled(phone, 'Camera.getPhoto')
  await restart(phone)
  await bringPhoto(phone)
  await phone.getByText('请确保上传文件为原件').waitFor()
  await phone.getByRole('button', { name: '确定' }).last().tap()
  await phone.getByRole('button', { name: '查看营业执照' }).waitFor()
})

test('on Android: agree to the privacy policy, follow a pushed message, get the new version', async () => {
  const phone = await app.phone(undefined, '?platform=android')
  await phone.getByRole('button', { name: '暂不同意' }).click()
  await phone.getByRole('button', { name: '同意并继续' }).click()
  await logIn(phone, '13800000001')

  const address = await push()
  await phone.waitForFunction((hash) => location.hash === hash, address)

  // Nothing is left of a version that another one replaces.
  await tell('release?version=1.1.99&updateType=wgt')
  await tell('release?version=1.2.0')
  await phone.reload()
  await phone.getByText('检测到新版本，是否下载？').waitFor()
  const saved = phone.waitForEvent('download')
  await phone.getByRole('button', { name: '确定' }).click()
  expect((await saved).suggestedFilename()).toMatch(/^[0-9a-f]{64}\.apk$/)
})

test('on iOS: a message that reaches the running app stands as a notification, which opens it', async () => {
  const phone = await app.phone(undefined, '?platform=ios')
  await phone.context().grantPermissions(['notifications'])
  // Nobody is reached before he has agreed to the privacy policy, here by the box above the login.
  expect(await (await tell('push?id=1000')).json()).toMatchObject({ phones: 0 })
  await logIn(phone, '13800000001')
  const address = await push()
  await phone.waitForFunction((hash) => location.hash === hash, address)
})
