/*
 * Plays a user who returns to the app and checks what that may and may not change. New records are
 * fetched, without a second request while one is under way; typed text, ticks and an emptied field
 * stay. Where requests are checked, `app.sent` is emptied before the return, so that older ones
 * don't count.
 */
import { expect, test } from 'vitest'
import { startApp } from '../../tests/memory'

/**
 * Sends only the event; the visibility state of the document is not touched.
 */
const comeBack = () => void document.dispatchEvent(new Event('visibilitychange'))

test('who comes back to the app is shown what has happened meanwhile, and what is on its way is not asked for twice', async () => {
  const app = await startApp('13800000009')
  const { dispatch, missions } = await import('../../server/missions')
  await app.until(() => expect(app.rows()).toHaveLength(2))
  dispatch(missions.find(({ phone }) => phone === '13800000009')!)
  // Holding back the answer keeps the first request under way during both returns, which is the
  // case that must not lead to a second one.
  const answer = app.hold('page_mission')
  app.sent.length = 0
  comeBack()
  comeBack()
  await app.pass(0)
  expect(app.sent.filter((command) => command === 'page_mission')).toHaveLength(1)
  answer()
  await app.until(() => expect(app.rows()).toHaveLength(3))
})

test('who comes back to the app finds what he had typed, ticked and chosen', async () => {
  const app = await startApp('13800000001')
  await app.open('pages/Shop/index')
  await app.until(() => expect(app.rows()).toHaveLength(10))
  await app.fill('请输入商品名称、规格', '重')
  comeBack()
  await app.pass(1000)
  expect(app.value('请输入商品名称、规格')).toBe('重')

  await app.open('pages/market/indexSelectBill')
  await app.until(() => expect(app.rows().length).toBeGreaterThan(0))
  const ticked = () => document.querySelectorAll('[data-page="pages/market/indexSelectBill"] [aria-checked=true]').length
  document.querySelector<HTMLElement>('[data-page="pages/market/indexSelectBill"] .tick-box')!.click()
  await app.until(() => expect(ticked()).toBe(1))
  app.sent.length = 0
  comeBack()
  // Waits until the list has been asked for again; a tick checked before that would prove nothing.
  await app.until(() => expect(app.sent).toContain('page_dlvy_quote_vehicle_list'))
  await app.pass(1000)
  expect(ticked()).toBe(1)

  await app.tap('筛选')
  await app.fill('车牌号', '苏')
  app.sent.length = 0
  comeBack()
  await app.pass(1000)
  expect(app.value('车牌号')).toBe('苏')
  // While the filter is open, the list behind it is not fetched.
  expect(app.sent).not.toContain('page_dlvy_quote_vehicle_list')
})

test('who has emptied the number that he last logged in with finds it empty when he comes back to the app', async () => {
  const app = await startApp()
  const { writePhone } = await import('@/store/session')
  writePhone('13800000001')
  await app.fill('手机号码', '')
  comeBack()
  await app.pass(1000)
  expect(app.value('手机号码')).toBe('')
})
