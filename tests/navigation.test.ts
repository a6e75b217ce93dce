import { expect, test } from 'vitest'
import { arrive, open, openApp } from './app'

const app = openApp()

test('the browser and the page stack stay in step', async () => {
  const phone = await app.phone('13800000001')
  const travel = (steps: number) => phone.evaluate((by) => history.go(by), steps)
  const back = phone.getByRole('button', { name: '返回' }).locator('visible=true')

  await open(phone, 'pages/carManage/index')
  await open(phone, 'pages/carManage/detail', '?id=7')
  await travel(-2)
  await arrive(phone, 'pages/Home/index')
  await travel(2)
  await arrive(phone, 'pages/carManage/detail')
  await back.click()
  await arrive(phone, 'pages/carManage/index')

  // After a reload the app still knows what lies below.
  await travel(1)
  await arrive(phone, 'pages/carManage/detail')
  await phone.reload()
  await back.click()
  await arrive(phone, 'pages/carManage/index')

  await phone.evaluate(() => (location.hash = '/pages/Nowhere'))
  await arrive(phone, 'pages/carManage/index')

  await phone.evaluate(() => (location.hash = '/pages/sellerCenter/breach?id=1&type=order'))
  await phone.getByText('请从订单或运单中发起违约').waitFor()

  // A tab closes the pages above it, in the browser's history too.
  await open(phone, 'pages/Home/My')
  await open(phone, 'pages/Home/Setting')
  await travel(-1)
  await arrive(phone, 'pages/Home/My')
})

test('a list that has begun anew below a form is the same after a reload', async () => {
  const phone = await app.phone('13800000001')
  await open(phone, 'pages/myLogistics/index', '?tabIndex=1')
  await phone.getByRole('button', { name: '修改' }).first().click()
  await arrive(phone, 'pages/myLogistics/add')
  const answerAgain = app.loseReplies()
  await phone.getByRole('button', { name: '提交' }).click()
  await phone.getByText('网络错误').waitFor()
  expect(answerAgain()).toBe(1)
  expect(phone.complaints.splice(0)).toEqual([expect.stringContaining('ERR_EMPTY_RESPONSE')])
  await phone.reload()
  await phone.getByRole('button', { name: '返回' }).click()
  await arrive(phone, 'pages/myLogistics/index')
  await phone.getByRole('tab', { name: '全部', selected: true }).waitFor()
})

test('a question that back was taken for leaves the page its own entry', async () => {
  const phone = await app.phone('13800000001')
  await open(phone, 'pages/storeManage/add')
  await phone.getByPlaceholder('请输入').first().fill('沙坪')
  // Safari passes over entries that no tap has made.
  await phone.evaluate(() => history.replaceState({ ...history.state, own: true }, ''))
  for (const answer of ['继续填写', '离开']) {
    await phone.evaluate(() => history.back())
    await phone.getByRole('button', { name: answer }).waitFor()
    await phone.waitForFunction(() => history.state.own)
    await phone.getByRole('button', { name: answer }).click()
  }
  await arrive(phone, 'pages/Home/index')
})

test('a page whose file cannot be had comes with a fresh start, and the way back stays', async () => {
  const phone = await app.phone('13800000001')
  await phone.route('**/assets/Setting-*.js', (route) => route.fulfill({ contentType: 'text/javascript', body: 'throw 0' }), { times: 1 })
  await phone.evaluate(() => (location.hash = '/pages/Home/Setting'))
  await phone.getByRole('button', { name: '重试' }).click()
  await phone.getByText('退出登录').waitFor()
  await phone.getByRole('button', { name: '返回' }).click()
  await arrive(phone, 'pages/Home/index')
})

test('a form outlives a release that has taken a file of its away', async () => {
  const phone = await app.phone('13800000002')
  const regions = '**/assets/region-*.js'
  await phone.route(regions, (route) => route.fulfill({ contentType: 'text/javascript', body: 'throw 0' }))
  await open(phone, 'pages/storeManage/add')
  const name = phone.getByLabel('料场名称')
  await name.fill('二号料场')
  await phone.getByText('所在地').click()
  const anew = phone.getByRole('button', { name: '重新打开' })
  await anew.waitFor()
  await phone.unroute(regions)
  await anew.click()
  await phone.getByText('已恢复').waitFor()
  expect(await name.inputValue()).toBe('二号料场')
})

test('a form outlives a connection that fails while its page is loaded anew', async () => {
  const phone = await app.phone('13800000002')
  await open(phone, 'pages/storeManage/add')
  const name = phone.getByLabel('料场名称')
  await name.fill('二号料场')
  const isBack = async () => {
    await phone.getByText('已恢复').waitFor()
    expect(await name.inputValue()).toBe('二号料场')
  }
  await phone.context().setOffline(true)
  await phone.reload().catch(() => {})
  await phone.context().setOffline(false)
  await phone.reload()
  await isBack()

  const file = '**/assets/shared-*.js'
  await phone.route(file, (route) => route.abort())
  await phone.reload()
  await phone.getByText('网络错误').waitFor()
  await phone.unroute(file)
  await phone.getByRole('button', { name: '重试' }).click()
  await isBack()
  await phone.getByRole('button', { name: '返回' }).click()
  await phone.getByRole('button', { name: '离开' }).click()
  await arrive(phone, 'pages/Home/index')
  phone.complaints.length = 0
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
  await phone.getByRole('button', { name: '重试' }).click()
  await phone.getByRole('button', { name: '登录', exact: true }).waitFor()
  expect(phone.complaints.splice(0)).toHaveLength(1)
})

test("the app doesn't start in another site's frame", async () => {
  const phone = await app.phone('13800000001')
  // Nor where the server lets it.
  await phone.route(app.address(), async (route) => {
    const response = await route.fetch()
    const { 'content-security-policy': policy, ...headers } = response.headers()
    expect(policy).toBe("frame-ancestors 'none'")
    await route.fulfill({ response, headers })
  })
  await phone.setContent(`<iframe src="${app.address()}#/pages/Home/Setting"></iframe>`)
  await phone.frameLocator('iframe').getByText('请直接在浏览器中打开渠岚').waitFor()
})
