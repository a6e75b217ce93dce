import { test } from 'vitest'
import type { PagePath } from '@/shell/pageTable'
import { startApp, type App } from '../../tests/memory'
import { replace } from '../../tests/simulated'

const [buyer, seller, carrier] = ['13800000001', '13800000002', '13800000004']

const orders = async () => (await import('../../server/order/seeds')).seededOrders
const demands = async () => (await import('../../server/freight/seeds')).seededDemands
const transports = async () => (await import('../../server/freight/seeds')).seededTransports

/** No reply repeats the id that it was asked by. */
function leaveOut(id: number): void {
  const { fetch } = globalThis
  replace(globalThis, 'fetch', async (address, options) => {
    const reply = await fetch(address, options)
    if (!options?.body) return reply
    const { data, ...rest } = await reply.json()
    for (const name of ['id', 'quoteId']) if (data?.[name] === id) delete data[name]
    return Response.json({ ...rest, data })
  })
}

const taps =
  (...buttons: string[]) =>
  async (app: App) => {
    for (const button of buttons) await app.tap(button)
  }

async function applyForTruck(app: App): Promise<void> {
  await taps('选择物资1', '选择车牌号', '苏E8K356', '选择司机姓名', '张伟')(app)
  await app.fill('申请重量：', '12.5')
  await app.choose('提货时间：', '时间')
  await taps('申请提货', '确定')(app)
}

async function buy(app: App): Promise<void> {
  await app.fill('重量', '12.5')
  await app.choose('选择买家料场', '恒澄胥口堆场')
  await taps('立即下单', '确定')(app)
}

async function dispatch(app: App): Promise<void> {
  await app.tap('新增明细')
  await app.choose('车牌号：', '苏B8Y173')
  await app.choose('司机姓名：', '李大勇')
  await app.tap('提交')
}

async function endDemand(app: App): Promise<void> {
  await app.tap('通过并完成')
  await app.fill('请输入内容', '改走水路')
  await app.tap('确定')
}

test.each<[page: PagePath, as: string, id: () => Promise<number>, send: (app: App) => Promise<void>, done: string]>([
  ['pages/market/DeliveryRequest', buyer, async () => (await orders()).mixedGoods.orderId, applyForTruck, '申请提货成功'],
  ['pages/market/UpdateSignForOrder', buyer, async () => (await orders()).severalReceipts.receipts[0]!.transportId, taps('确认', '确定'), '修改成功'],
  ['pages/myLogistics/add', buyer, async () => (await demands()).published.id, taps('提交'), '物流需求提交成功'],
  ['pages/myLogistics/confirm', buyer, async () => (await demands()).quotedTwice.id, endDemand, '报价确认成功'],
  ['pages/managementLogistics/logisticsInfoSubmit', carrier, async () => (await transports()).noTrucks.quoteId, dispatch, '运单派车成功'],
  ['pages/managementLogistics/receiptUpload', carrier, async () => (await transports()).underWay.quoteId, taps('提交'), '回单上传成功'],
  ['pages/waybill/settle', carrier, async () => Object.assign((await transports()).paidPast, { payments: [] }).quoteId, taps('提交'), '结算变更成功'],
  ['pages/ShopCenter/resourceDetail', buyer, async () => 1002, taps('加入购物车'), '加入购物车成功'],
  ['pages/market/ImmediateOrder', buyer, async () => 1002, buy, '提交成功'],
  ['pages/sellerCenter/shopManage/detail', seller, async () => 501, taps('取消关注', '确定'), '关注店铺'],
])('%s sends the id that it was opened with, though the reply lacks it', async (page, as, find, send, done) => {
  const app = await startApp(as)
  const id = await find()
  leaveOut(id)
  await app.open(page, { id, type: 2 })
  await send(app)
  await app.sees(done)
})
