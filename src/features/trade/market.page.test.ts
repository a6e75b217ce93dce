/*
 * Checks how the market's lists follow the city, the keyword and the sorting, and what of these
 * survives a change of page. Each test starts the app afresh and reads the rows as text, so a
 * filter is proved by what the rows contain. Several tests change the server's records, its
 * replies or the store's city first, to bring about cases that the plain data lacks.
 */
import { expect, test } from 'vitest'
import { startApp, type App } from '../../../tests/memory'

/**
 * Repeats until the list has settled. Too few rows make it scroll for more, so a count of 20 also
 * proves that later rows keep to the same place. The count must match exactly.
 */
const rowsFrom = (app: App, place: string, count = 10) =>
  app.until(() => {
    if (app.rows().length < count) app.scrollToEnd()
    expect(app.rows()).toHaveLength(count)
    for (const row of app.rows()) expect(row).toContain(place)
  })

test('the city that a buyer picks stays while he looks at goods, until he comes from another tab', async () => {
  const app = await startApp('13800000001')
  await app.open('pages/Shop/index')
  await rowsFrom(app, '苏州市')
  await app.choose('苏州市', '唐山市')
  await rowsFrom(app, '唐山市')
  await app.tap('立即购买')
  await app.shows('pages/market/ImmediateOrder')
  app.back()
  // Looking at an order form and going back is no new visit: the picked city stays, also for the
  // rows loaded after it.
  await rowsFrom(app, '唐山市', 20)

  await app.open('pages/ShopCenter/index')
  await app.open('pages/Shop/index')
  // Coming from another tab starts over with the user's own city.
  await rowsFrom(app, '苏州市')
})

test('a shop is searched for by the name that was typed, and the way back from there empties the search', async () => {
  const app = await startApp('13800000001')
  const { findShop } = await import('../../../server/shops')
  findShop(502).attachment = { id: 0, name: '', path: '' }
  await app.open('pages/Shop/index')
  await app.choose('商品', '店铺')
  await app.fill('请输入公司名称、简称', '瑞丰')
  await app.tap('搜索')
  await app.shows('pages/Shop/shopList')
  await app.until(() => expect(app.rows()).toHaveLength(1))
  expect(document.querySelector<HTMLImageElement>('.shop img')!.src).toContain('/img/product')
  app.back()
  await app.shows('pages/Shop/index')
  // Going back by app.back() leaves the typed name in the field. The page's own 返回 button, tapped
  // further down, empties it.
  await app.until(() => expect(app.value('请输入商品名称、规格')).toBe('瑞丰'))

  await app.choose('商品', '店铺')
  await app.tap('搜索')
  await app.tap('返回')
  await app.shows('pages/Shop/index')
  await rowsFrom(app, '苏州市')
  expect(app.value('请输入商品名称、规格')).toBe('')
})

test("a user's city that becomes known late is for him who only waits", async () => {
  const app = await startApp('13800000001')
  const { useAppStore } = await import('@/store')
  const store = useAppStore()
  const learn = (city: string) => store.SET_USER_IP_ADDRESS({ province: '', city })
  // An empty city stands for one that is not known yet; the list is filled all the same.
  learn('')
  await app.open('pages/Shop/index')
  await app.until(() => expect(app.rows()).toHaveLength(10))
  learn('唐山市')
  await rowsFrom(app, '唐山市')
  // Typing is enough to count as doing something, even without a search. The city learned next
  // must therefore leave the list alone.
  await app.fill('请输入商品名称、规格', '重')
  learn('苏州市')
  await rowsFrom(app, '唐山市', 20)
})

test('a buyer finds scrap by name, city and price, and the keyword follows him to the demands', async () => {
  const app = await startApp('13800000001')
  await app.open('pages/Shop/index')
  await rowsFrom(app, '苏州市')
  await app.fill('请输入商品名称、规格', '重型')
  await app.tap('搜索')
  await app.choose('苏州市', '唐山市')
  await app.tap('价格')
  await rowsFrom(app, '唐山市')
  await app.until(() => {
    // Prices are shown with a comma between thousands, which has to go before the text becomes a
    // number.
    const prices = app.rows().map((row) => Number(/￥ ([\d,.]+)/.exec(row)?.[1]?.replace(',', '')))
    // toSorted returns a new array, so the order on the page is compared with a sorted copy and
    // not with itself.
    expect(prices).toEqual(prices.toSorted((one, other) => one - other))
  })
  for (const row of app.rows()) expect(row).toContain('重型')

  await app.choose('商品', '求购')
  await app.fill('请输入商品名称、规格', '重型')
  await app.tap('搜索')
  await app.shows('pages/ShopCenter/index')
  expect(app.value('请输入商品名称、规格')).toBe('重型')
  await app.until(() => expect(app.rows()).not.toHaveLength(0))
  for (const row of app.rows()) expect(row).toContain('重型')
})

test.each([
  ['pages/Shop/index', '发货地：'],
  ['pages/ShopCenter/index', '收货地：'],
] as const)('the cards of %s tell the %s, though the server may not name their type', async (page, place) => {
  const app = await startApp('13800000001')
  const { resources } = await import('../../../server/market')
  // The type is removed from a copy; the server's record keeps its own.
  const list = [{ ...resources[0]!, type: undefined as never }]
  app.disturb('hot_resource_list', { code: 200, data: { list } })
  await app.open(page)
  // Without a type in the record, the page itself has to decide between place of dispatch and
  // place of receipt.
  await app.until(() => expect(app.rows()).toEqual([expect.stringContaining(place)]))
})
