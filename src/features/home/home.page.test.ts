/*
 * Drives the whole app through the home tab, first as a buyer filling the cart and searching, then
 * with one request disturbed. Steps build on each other, so their order matters.
 */
import { expect, test } from 'vitest'
import { startApp } from '../../../tests/memory'

test('a buyer puts goods of the home tab into the cart, and searches from there', async () => {
  const app = await startApp('13800000001')
  await app.sees('热门资源')
  app.scrollToEnd()
  await app.tap('加入购物车')
  await app.sees('加入购物车成功')
  await app.until(() => expect(app.text('[aria-label=购物车]')).toBe('1'))
  await app.tap('请输入商品名称、规格')
  await app.shows('pages/Home/searchIndex')
  await app.choose('商品', '求购')
  await app.fill('请输入商品名称、规格', '重型')
  await app.tap('搜索')
  await app.shows('pages/ShopCenter/index')
  await app.until(() => expect(app.rows()).not.toHaveLength(0))
  for (const row of app.rows()) expect(row).toContain('重型')
  await app.tap('首页')
  await app.until(() => expect(app.text()).toMatch(/^苏州市 重型 搜索/))
})

test('a section that a bad connection has left out comes when the user is back', async () => {
  const app = await startApp()
  const mend = app.disturb('hot_resource_list')
  await app.logIn('13800000001')
  await app.sees('热门拍卖')
  await app.sees('网络错误')
  mend()
  // The mended connection alone brings nothing back; returning to the tab does, since showing it
  // loads again the feeds marked as missed.
  expect(app.text()).not.toContain('热门资源')
  await app.tap('资源商城')
  await app.tap('首页')
  await app.sees('热门资源')
})
