/*
 * Covers the agreement shown before login, and the portrait and logout behind the settings. Both
 * tests put their own reply in place of one of the server's: an article full of active content,
 * then an upload answer that is no JSON. What the user sees afterwards, and what is left in the
 * window or in local storage, decides.
 */
import { expect, it } from 'vitest'
import { openApp } from './app'

const app = openApp()

it('runs nothing that an article brings along, and ticks the box of whoever asked for the agreement', async () => {
  const phone = await app.phone()
  await phone.route('**/platform/api', async (route) => {
    // Other commands share this address, so they pass on to the server; a request without a body
    // does, too.
    if (!route.request().postData()?.includes('query_article_channel_detail')) return route.continue()
    // Every script in here would leave a global named hacked if it ran. The style would hide the
    // page, and the clicks below, which wait for something visible, would time out.
    const content = `<p onclick="hacked = 1">正文</p><img src="data:," onerror="hacked = 1"><script>hacked = 1</script>
      <a href="javascript:hacked = 1">一</a><a href="/files/1">二</a><style>.page { display: none }</style>`
    await route.fulfill({ json: { code: 200, data: { title: '协议', articleContent: { content } } } })
  })
  await phone.getByRole('link', { name: '《用户协议》' }).click()
  await phone.getByText('正文').click()
  await phone.getByText('一', { exact: true }).click()
  // The wait for the popup begins before the click, or a quick window could open unnoticed.
  const [outside] = await Promise.all([phone.waitForEvent('popup'), phone.getByText('二', { exact: true }).click()])
  expect(outside.url()).toContain('/files/1')
  await outside.close()
  expect(await phone.evaluate(() => 'hacked' in window)).toBe(false)

  // The click itself waits up to ten seconds until the button can be pressed.
  await phone.getByRole('button', { name: '同意并继续', exact: true }).click({ timeout: 10_000 })
  await phone.getByRole('checkbox', { checked: true }).waitFor()
})

it('changes the portrait once its picture is stored, and logs out', async () => {
  const phone = await app.phone('13800000002')
  await phone.goto(`${app.address()}#/pages/Home/My`)
  await phone.getByText('设置').click()
  const drawing = '<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"/>'
  const picture = { name: '头像.svg', mimeType: 'image/svg+xml', buffer: Buffer.from(drawing) }
  const change = async () => {
    const [chooser] = await Promise.all([phone.waitForEvent('filechooser'), phone.getByText('修改头像').click()])
    await chooser.setFiles(picture)
  }

  // Holds for one upload only: the first change fails, the second reaches the server.
  await phone.route('**/platform/api/attachment', (route) => route.fulfill({ body: '<html>' }), { times: 1 })
  await change()
  await phone.getByText('上传失败').waitFor()
  await change()
  await phone.getByText('更换头像成功!').waitFor()

  await phone.getByRole('button', { name: '返回' }).click()
  await phone.locator('.user-portrait[src*="/files/"]').waitFor()

  await phone.getByText('设置').click()
  await phone.getByText('退出登录').click()
  await phone.getByRole('button', { name: '确定' }).click()
  await phone.getByPlaceholder('请输入手机号码').waitFor()
  expect(await phone.evaluate(() => localStorage.length)).toBe(0)
})
