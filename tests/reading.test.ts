/*
 * Walks a phone through the message list and the news list of the running app. Both tests take the
 * app from the one call of openApp, and each opens a phone of its own. The first is a single
 * chain: the unread count read at its start is the base for every later number, so its steps can't
 * be reordered.
 */
import { expect, test } from 'vitest'
import { openApp } from './app'

const app = openApp()

test('messages are marked read, followed to their page and kept in place', async () => {
  const phone = await app.phone('13800000001')
  await phone.goto(`${app.address()}#/pages/Home/MsgList`)
  const unread = phone.getByRole('tab', { name: '未读' })
  const message = (title: string) => phone.locator('.message', { hasText: title }).first()
  // Takes the first digits of the tab's label. A label without digits gives NaN, which is not
  // above 3, so the poll below goes on until the count has come.
  const left = async () => Number(/\d+/.exec(await unread.innerText())?.[0])
  await expect.poll(left).toBeGreaterThan(3)
  const before = await left()

  await message('运单已派车待我确认').click()
  await phone.getByRole('heading', { name: '派车确认' }).waitFor()
  expect(phone.url()).toMatch(/pages\/myLogistics\/carConfirm\?type=audit&id=4101$/)
  await phone.goBack()
  await message('运单已派车待我确认').getByText('已读').waitFor()
  await expect.poll(left).toBe(before - 1)

  await message('竞价场次即将开始').click()
  await phone.getByRole('heading', { name: '场次详情' }).waitFor()
  expect(phone.url()).toMatch(/auctionDetail\?id=452&activeTab=3$/)
  await phone.goBack()

  await message('卖家已撤销订单').click()
  await phone.getByText('该订单已撤销，无法查看').waitFor()
  expect(phone.url()).toContain('pages/Home/MsgList')

  // The rows stay where they are until the next load.
  await unread.click()
  // Three messages have been opened by now. With 12 unread at the start 9 rows are due, with 20
  // the limit of 10 holds.
  const rows = Math.min(10, before - 3)
  await expect.poll(() => phone.locator('.message').count()).toBe(rows)
  await phone.getByText('全标已读').click()
  // At zero the label loses its number altogether.
  await expect.poll(() => unread.innerText()).toBe('未读')
  expect(await phone.locator('.message', { hasText: '已读' }).count()).toBe(rows)
  await unread.click()
  await phone.getByText('未找到结果').waitFor()
})

test('news come page by page and are searched by channel', async () => {
  const phone = await app.phone('13800000001')
  await phone.goto(`${app.address()}#/pages/Home/NewsList`)
  const news = phone.getByRole('article')
  await news.nth(9).waitFor()
  const end = phone.getByText('-- 到底啦 --')
  await expect
    .poll(async () => {
      // Bringing the last article into view makes the list load on, so each round of the poll
      // moves one step nearer to the closing line.
      await news.last().scrollIntoViewIfNeeded()
      return end.count()
    })
    .toBe(1)
  expect(await news.count()).toBe(25)

  await phone.getByRole('searchbox').fill('上调')
  await phone.getByRole('button', { name: '搜索' }).click()
  await phone.getByText('未找到结果').waitFor()
  // The word is not typed again: four hits are due from the change of channel alone.
  await phone.getByRole('tab', { name: '钢厂调价' }).click()
  await expect.poll(() => news.count()).toBe(4)

  await news.filter({ hasText: '苏州沙澄特钢' }).getByText('查看').click()
  await phone.getByRole('heading', { name: '苏州沙澄特钢' }).waitFor()
  await phone.getByRole('cell', { name: '特级重废' }).waitFor()
})
