/*
 * Checks that a half-filled form is still there after the user had to leave it for a login, a
 * signature or a certification. Each test starts the app as one member, fills a field, takes the
 * detour through the pages and reads the field again. After a login the form returns for the same
 * member only.
 */
import { expect, test } from 'vitest'
import { startApp, type App } from '../../tests/memory'

const shop = 'pages/sellerCenter/shopManage'

async function book(app: App, weight: string): Promise<void> {
  await app.open(`${shop}/detail`, { id: 501 })
  await app.tap('收货价格表')
  await app.tap('预约供货', '明细1')
  await app.fill('预约重量', weight)
}

test.each([
  ['13800000002', `${shop}/bookSupply`],
  ['13800000001', 'pages/Home/index'],
] as const)('a session expires while a seller fills a form: after a login %s is at %s', async (mobile, page) => {
  const app = await startApp('13800000002')
  await book(app, '32.5')
  // The search below asks for `user_page`, and the 401 sends the seller to the login. `renewed` is
  // called before he logs in, so that the search at the end gets a real answer.
  const renewed = app.disturb('user_page', { code: 401 })
  await app.fill('联系方式', '13800000001')
  await app.tap('搜索')
  await app.shows('pages/Login/index')
  renewed()

  await app.fill('手机号码', mobile)
  await app.fill('登录密码', 'Fegang2026')
  await app.tap('我已阅读并同意遵守')
  await app.tap('登录')
  await app.shows(page)
  // For another member no form may be left in the document, not even a hidden one.
  expect(document.querySelectorAll('.booking')).toHaveLength(page.endsWith('bookSupply') ? 1 : 0)
  if (!page.endsWith('bookSupply')) return
  // The field shows weights with four decimals, so 32.5 reads 32.5000.
  expect(app.value('预约重量')).toBe('32.5000')
  await app.choose('搜索', '13800000001(周建国)')
})

test('who signs with a company that he supplies through, comes back to his booking', async () => {
  const app = await startApp('13800000007')
  await book(app, '8')
  await app.tap('请选择我的公司')
  await app.tap('金坛区老周废钢经营部')
  await app.tap('去签署')
  await app.tap('发起电子签章')
  await app.tap('提交')
  await app.tap('确定')
  await app.shows(`${shop}/bookSupply`)
  expect(app.value('预约重量')).toBe('8.0000')
})

test('a company that must be certified first finds its form again', async () => {
  const app = await startApp('13800000010')
  await app.open('pages/sellerCenter/publishResource/add')
  await app.fill('规格', '厚度≥10mm')
  const { create_bill_check } = await import('@/commands/waybill')
  // The empty request is refused, and the rejection is dropped here: what counts is the page that
  // the refusal leads to.
  await create_bill_check({}).catch(() => {})
  await app.shows('pages/Home/BusinessAuth')
  await app.sees('营业执照')
  app.back()
  await app.shows('pages/sellerCenter/publishResource/add')
  expect(app.value('规格')).toBe('厚度≥10mm')
})
