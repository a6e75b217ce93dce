import { expect, test } from 'vitest'
import { startApp } from './memory'

test('news come page by page and are searched by channel', async () => {
  const app = await startApp('13800000001')
  await app.open('pages/Home/NewsList')
  for (const shown of [10, 20, 25]) {
    await app.until(() => expect(app.rows()).toHaveLength(shown))
    app.scrollToEnd()
  }
  await app.sees('-- 到底啦 --')

  await app.fill('搜索资讯标题', '上调')
  await app.tap('搜索')
  await app.sees('未找到结果')
  await app.tap('钢厂调价')
  await app.until(() => expect(app.rows()).toHaveLength(4))
  await app.tap('查看', '苏州沙澄特钢')
  await app.shows('pages/Home/NewsDetail')
  await app.sees('特级重废')
})
