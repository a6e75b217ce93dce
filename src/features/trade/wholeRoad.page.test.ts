import { expect, test } from 'vitest'
import { photo, startApp } from '../../../tests/memory'
import type { PagePath } from '@/shell/pageTable'

const accounts = ['13800000001', '13800000002'] as const
const orderList = 'pages/sellerCenter/orderManage/index'

test('a load goes all the way from the listing to the last cent, and both sides see the same', async () => {
  const app = await startApp(accounts[0])
  const [{ orders }, { seededResources }] = await Promise.all([import('../../../server/orders'), import('../../../server/publishing')])
  const { onMarket: listing } = seededResources.listing
  listing.price = 2240

  /** The side finds its next step in a list of its own and takes it. */
  async function next(side: 0 | 1, step: string, list: PagePath = orderList) {
    await app.logIn(accounts[side])
    await app.open(list, { orderUserType: side })
    await app.tap(step, order.orderCode)
  }
  async function confirmed(step: string, told: string) {
    await app.tap(step)
    await app.tap('确定')
    await app.sees(told)
  }

  await app.open('pages/market/ImmediateOrder', { id: listing.id })
  await app.fill('重量', '100')
  await app.choose('选择买家料场', '恒澄胥口堆场')
  await app.tap('立即下单')
  await app.tap('确定')
  await app.shows('pages/sellerCenter/shopManage/performancePayment')
  await confirmed('提交', '缴纳成功')
  const order = orders[0]!

  await next(1, '订单确认')
  await confirmed('卖家订单确认', '订单确认成功')
  await app.shows('pages/sellerCenter/shopManage/performancePayment')
  await confirmed('提交', '缴纳成功')
  await next(1, '上传合同')
  await app.shows('pages/sellerCenter/orderManage/contractUpload')
  await app.pick('上传合同', photo('合同'))
  await app.tap('提交')
  await app.sees('提交成功')
  await next(0, '合同确认')
  await app.tap('同意')
  await app.tap('确定')
  await app.until(() => expect(order.orderStatus).toBe(3))

  await next(0, '申请提货')
  await app.tap('选择物资1')
  await app.tap('选择车牌号')
  await app.tap('苏E8K356')
  await app.fill('申请重量：', '32')
  await app.choose('提货时间：', '时间')
  await app.tap('申请提货')
  await app.tap('确定')
  await app.shows('pages/buyerCenter/pickUpManage/index')

  await next(1, '发货', 'pages/sellerCenter/pickUpManage/index')
  await app.fill('皮重：', '15.2')
  await app.fill('毛重：', '46.7')
  await app.choose('起始运输时间：', '下一步')
  await confirmed('发货', '操作成功')

  await next(0, '签收', 'pages/buyerCenter/pickUpManage/index')
  await app.fill('皮重：', '15.2', '扣罚金额')
  await app.fill('毛重：', '46.7', '扣罚金额')
  await app.fill('扣渣：', '0.5')
  await app.pick('上传图片', photo('磅单'))
  await app.choose('送达时间：', '下一步')
  await app.tap('签收')
  await app.tap('确定')
  await app.shows('pages/buyerCenter/pickUpManage/index')
  await next(0, '提货完成')
  await app.tap('确定')
  await app.tap('订单结算', order.orderCode)
  await app.tap('全选')
  await confirmed('确认', '订单结算成功')
  await next(1, '结算确认')
  await app.tap('通过')
  await app.fill('请输入内容', '同意')
  await app.tap('确定')
  await app.sees('结算确认成功')
  await next(1, '订单开票')
  await app.pick('上传发票', photo('发票'))
  await app.fill('发票号码', '25322000000067586746')
  await app.fill('数量', '31')
  await app.fill('发票金额', '69440')
  await confirmed('开票完成', '开票成功')
  await next(0, '订单验票')
  await app.shows('pages/market/OrderInvoiceCheck')
  await confirmed('确认', '验票成功')
  await next(0, '发起付款')
  await app.sees('69509.44')
  await app.fill('短信验证码', await app.smsCode())
  await confirmed('提交', '支付成功')
  // The platform takes the seller's fee of what he got.
  expect(order.orderStatus).toBe(10)
  expect(order.payments.filter(({ state }) => state === 'held')).toEqual([])

  for (const [side, money] of [
    [0, '付款信息'],
    [1, '收款信息'],
  ] as const) {
    await app.logIn(accounts[side])
    await app.open('pages/sellerCenter/orderManage/detail', { id: order.orderId, orderUserType: side })
    await app.tap('结算信息')
    await app.sees('31.0000')
    await app.tap(money)
    await app.sees('69,440.00')
  }
})
