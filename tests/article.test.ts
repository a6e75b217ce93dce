import { expect, test } from 'vitest'
import { openApp } from './app'

const app = openApp()

test('runs nothing that an article brings along, and ticks the box of whoever asked for the agreement', async () => {
  const phone = await app.phone()
  await phone.route('**/platform/api', async (route) => {
    if (!route.request().postData()?.includes('query_article_channel_detail')) return route.continue()
    const content = `<p onclick="hacked = 1">正文</p><img src="data:," onerror="hacked = 1"><script>hacked = 1</script>
      <a href="javascript:hacked = 1">一</a><a href="/files/1">二</a><a href="/#/pages/Login/aboutUs">三</a>
      <a href="#/pages/Login/aboutUs">四</a>
      <img usemap="#places" alt="图" width="90" height="90" src="data:image/gif;base64,R0lGODlhAQABAAAAACw="><map name="places">
      <area shape="default" href="#/pages/Login/aboutUs"></map><style>.page { display: none }</style>`
    await route.fulfill({ json: { code: 200, data: { title: '协议', articleContent: { content } } } })
  })
  await phone.getByRole('link', { name: '《用户协议》' }).click()
  await phone.getByText('正文').click()
  await phone.getByText('一', { exact: true }).click()
  // A page that somebody stored would open on the app's own origin.
  const [stored] = await Promise.all([phone.waitForEvent('download'), phone.getByText('二', { exact: true }).click()])
  expect(stored.url()).toContain('/files/1')
  for (const link of ['三', '四']) await phone.getByText(link, { exact: true }).click()
  await phone.getByAltText('图').click()
  expect(phone.context().pages()).toHaveLength(1)
  expect(phone.url()).toContain('#/pages/Login/Agreement')
  expect(await phone.evaluate(() => 'hacked' in window)).toBe(false)

  await phone.getByRole('button', { name: '同意并继续', exact: true }).click()
  await phone.getByRole('checkbox', { checked: true }).waitFor()

  // What the article brings is refused a second time by the page's own policy, which says so.
  for (const complaint of phone.complaints.splice(0)) expect(complaint).toContain('Content Security Policy')
})
