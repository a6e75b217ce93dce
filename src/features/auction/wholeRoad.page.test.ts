import { expect, test } from 'vitest'
import { SEEDED } from '../../../server/auction/seeded'
import { startApp } from '../../../tests/memory'

const [BUYER, SELLER] = ['13800000001', '13800000002']
const name = '采购剪切料 月度招标'
const tenders = 'pages/buyerCenter/biddingManage/index'

test('a tender goes all the way from its draft to the order that came of it, on both sides', async () => {
  const app = await startApp(BUYER)
  const [{ findSession }, { catchUp }] = await Promise.all([import('../../../server/auctions'), import('../../../server/agenda'), import('../../../server/auction/seeds')])
  const session = findSession(SEEDED.draftPurchase)
  async function waitFor(status: number) {
    for (let minutes = 0; minutes < 30 && session.status !== status; minutes += 1) {
      await app.pass(60_000)
      catchUp()
    }
    expect(session.status).toBe(status)
  }
  async function confirmed(step: string, told: string) {
    await app.tap(step)
    await app.tap('确定')
    await app.sees(told)
  }

  await app.open(tenders)
  await app.tap('场次变更', name)
  await app.fill('起拍报名数', '1')
  await confirmed('确认', '场次变更成功')
  await app.shows(tenders)
  await app.tap('场次提交', name)
  await app.tap('确定')
  await app.shows('pages/buyerCenter/biddingManage/securityDepositpayment')
  await confirmed('提交', '缴纳成功')
  await waitFor(2)

  await app.logIn(SELLER)
  await app.open('pages/AuctionCenter/index')
  await app.tap('反向竞价')
  await app.tap('我要报名', name)
  await app.tap('立即报名')
  await app.tap('确定')
  await app.tap('同意并继续')
  await app.shows('pages/buyerCenter/biddingManage/securityDepositpayment')
  await confirmed('提交', '缴纳成功')

  await app.logIn(BUYER)
  await app.open('pages/Home/MsgList')
  await app.tap('竞拍企业已报名')
  await app.tap('常州瑞丰废旧物资有限公司')
  await app.tap('通过')
  await app.fill('请输入内容', '资料齐全')
  await app.tap('确定')
  await app.sees('报名审核成功')
  await waitFor(3)

  await app.logIn(SELLER)
  await app.open('pages/sellerCenter/biddingManage/index')
  await app.tap('查看', name)
  await app.tap('中型折旧废钢')
  await app.tap('减价')
  await app.tap('确认出价')
  await app.sees('出价成功')
  await waitFor(10)
  const order = session.dishes[0]!.order!
  expect(order.lines).toMatchObject([{ breed: '中型折旧废钢', price: 2590, weight: 800 }])

  for (const [side, account] of [
    [0, BUYER],
    [1, SELLER],
  ] as const) {
    await app.logIn(account)
    await app.open('pages/sellerCenter/orderManage/index', { orderUserType: side })
    await app.until(() => expect(app.rows()[0]).toContain(order.orderCode))
  }
})
