import { expect, test } from 'vitest'
import { SEEDED } from '../../server/auction/seeded'
import { startApp, type App } from '../../tests/memory'
import type { AttachmentRecord } from '@/commands/records'

type Files = readonly AttachmentRecord[]

const pages: Record<string, (app: App) => Promise<() => Files>> = {
  async 合同(app) {
    const { unsigned: order } = (await import('../../server/order/seeds')).seededOrders
    await app.open('pages/sellerCenter/orderManage/contractUpload', { id: order.orderId, orderUserType: 0 })
    return () => [order.contract?.file ?? [], ...order.files].flat()
  },
  async 结算(app) {
    const { unsettled: order } = (await import('../../server/order/seeds')).seededOrders
    await app.open('pages/market/OrderSettlement', { id: order.orderId, orderUserType: 0 })
    await app.tap('全选')
    return () => order.settlements.at(-1)?.files ?? []
  },
  async 资质(app) {
    const session = (await import('../../server/auctions')).findSession(SEEDED.hazardousSale)
    await app.open('pages/AuctionCenter/auctionDangerUpload', { id: SEEDED.hazardousSale })
    return () => session.signUps.find(({ company }) => company.userId === 3)?.licences ?? []
  },
}

test.each([
  ['合同', '13800000001', '上传合同', ['提交'], '重新上传', [1, 2, 3]],
  ['合同', '13800000001', '上传合同', ['提交'], '删除', [1, 3]],
  ['结算', '13800000001', '上传图片', ['确认', '确定'], '重新上传', [1, 2, 3]],
  ['资质', '13800000003', '上传图片', ['提交'], '删除', [1, 3]],
] as const)('%s of %s: nothing goes out beside a file that failed', async (page, mobile, tile, [button, ...more], remedy, sent) => {
  const app = await startApp(mobile)
  const stored = await pages[page]!(app)
  const picture = (size: number) => new File(['x'.repeat(size)], `${size}.png`, { type: 'image/png' })
  await app.pick(tile, picture(1))
  await app.lacks('上传中')
  const mend = app.disturb('attachment')
  await app.pick(tile, picture(2))
  await app.sees('点击重试')
  mend()
  await app.pick(tile, picture(3))
  await app.lacks('上传中')
  await app.tap(button)
  await app.sees('有文件上传失败，请重试或删除')
  await app.tap(`${remedy}2.png`)
  await app.lacks('上传中')
  expect(stored()).toEqual([])
  for (const tap of [button, ...more]) await app.tap(tap)
  await app.until(() => expect(stored().map(({ size }) => size)).toEqual(sent))
})

test.each([
  ['pages/carManage/add', '13800000004', '上传行驶证(主页)'],
  ['pages/sellerCenter/publishResource/add', '13800000002', '上传图片'],
] as const)('%s of %s is not left without a word about a photo that failed, its only entry', async (page, mobile, tile) => {
  const app = await startApp(mobile)
  await app.open(page)
  app.disturb('attachment')
  await app.pick(tile, new File(['x'], '1.png', { type: 'image/png' }))
  await app.sees('点击重试')
  app.back()
  await app.sees('填写的内容尚未提交，确定离开？')
  await app.tap('继续填写')
  await app.tap('删除1.png')
  app.back()
  await app.shows('pages/Home/index')
})
