/*
 * Walks through the session pages of both sides of an auction: reading the parts, following a
 * winner to his order, choosing a sealed bid, and auditing sign-ups and entrusted sessions. Each
 * test starts an app for one account, opens a page on a seeded session, then taps and waits for
 * texts. What happened is judged by the page, by the commands that were sent, or by the session
 * that the server holds. Steps within a test build on each other, so their order matters.
 */
import { expect, test } from 'vitest'
import { SEEDED } from '../../../server/auction/seeded'
import { startApp } from '../../../tests/memory'

const [ZHOU, SHEN, LU] = ['13800000001', '13800000002', '13800000005']
const selling = 'pages/sellerCenter/auctionManage'
const buying = 'pages/buyerCenter/biddingManage'

/**
 * Gives the server's own object and no copy, so its status can be read again after later taps. The
 * tests call it once the app has started. An unknown id gives undefined in spite of the
 * exclamation mark, and fails at its first use.
 */
const sessionOf = async (id: number) => (await import('../../../server/auctions')).sessions.find((session) => session.id === id)!

test('who sells by auction reads every part of a session, and what was bid', async () => {
  const app = await startApp(SHEN)
  await app.open(`${selling}/auctionDetail`, { id: SEEDED.directedSale })
  await app.sees('瑞丰打包块 450 吨')
  await app.tap('拼盘信息')
  await app.sees('卖家料场：')
  await app.tap('出价信息')
  await app.sees('竞买方：')
  // Back closes the bids and returns to the session, where the bidder's label must be gone.
  app.back()
  await app.lacks('竞买方：')
  // 附件信息 is visited twice, with the log in between, for the count of requests below.
  for (const [tab, text] of [
    ['中标信息', '暂无数据'],
    ['定向会员', '定向会员数量： 5'],
    ['报名信息', '保证金状态： 已缴纳'],
    ['附件信息', '附件类型： 场次附件'],
    ['操作日志', '竞价开始'],
    ['附件信息', '附件类型： 场次附件'],
  ] as const) {
    await app.tap(tab)
    await app.sees(text)
  }
  // Two visits make two requests: the files are asked for again when their tab is opened again.
  expect(app.sent.filter((command) => command === 'query_auction_session_attach')).toHaveLength(2)
})

test('who buys by auction goes from a winner to his order', async () => {
  const app = await startApp(ZHOU)
  const { orderCode, orderId, auctionSession } = (await import('../../../server/order/seeds')).seededOrders.boughtByAuction
  await app.open(`${buying}/auctionDetail`, { id: auctionSession!.id })
  await app.tap('中标信息')
  await app.sees('中标方：')
  await app.tap(orderCode)
  // A page's address carries texts, so the numeric id is compared as a string.
  expect(await app.shows('pages/sellerCenter/orderManage/detail')).toMatchObject({ id: String(orderId), orderUserType: '0' })
})

test('an auction company reads which order came of a lot, and is not led to what it may not see', async () => {
  const app = await startApp(LU)
  const { orderCode } = (await sessionOf(SEEDED.endedSale)).dishes[0]!.order!
  await app.open(`${selling}/auctionDetail`, { id: SEEDED.endedSale })
  await app.tap('中标信息')
  await app.sees(orderCode)
  // The code has been seen as text; here no button may bear it.
  expect([...document.querySelectorAll('button')].map(({ textContent }) => textContent)).not.toContain(orderCode)
})

test('a tab that comes with the session moves nothing', async () => {
  const app = await startApp(SHEN)
  // Keeps the reply back until release is called, so that the tab is tapped while the session is
  // still unknown.
  const release = app.hold('query_auction_session')
  await app.open(`${selling}/auctionDetail`, { id: SEEDED.directedSale })
  await app.tap('报名信息')
  release()
  // partsOf shows this tab only once the session is known to be directed. A choice remembered by
  // position could then fall on another part, which the last check rules out.
  await app.sees('定向会员')
  await app.sees('保证金状态：')
  expect(app.text('.van-tab--active')).toBe('报名信息')
})

test('the best sealed bid is chosen, once', async () => {
  const app = await startApp(ZHOU)
  const session = await sessionOf(SEEDED.undecidedPurchase)
  await app.open(`${buying}/auctionAccess`, { id: SEEDED.undecidedPurchase })
  await app.tap('提交')
  await app.sees('请勾选一家会员作为本场次的中标方！')
  // The lowest offer is the best, as bids fall in a purchase. toSorted makes a new array, so the
  // server's list keeps its order.
  const [first, second] = session.dishes[0]!.bids.toSorted((one, other) => one.offerPrice - other.offerPrice)
  // The second best is ticked first, so the tick has to move: the confirmation must name the best
  // bidder.
  await app.tap(second!.bidder.name)
  await app.tap(first!.bidder.name)
  await app.tap('提交')
  await app.sees(`提交后${first!.bidder.name}将作为本场次的中标方且不可变更`)
  await app.tap('取消')
  // Cancelling has to leave the session undecided on the server.
  expect(session.status).toBe(81)
  // Tapped twice, and yet the command may be sent just once, as counted below.
  await app.doubleTap('提交')
  await app.tap('确定')
  await app.sees('场次评定成功')
  expect(app.sent.filter((command) => command === 'adjudicate_auction_session_buyer')).toHaveLength(1)
  expect(session).toMatchObject({ status: 10, dishes: [{ winner: { bidder: first!.bidder }, order: { orderType: 6 } }] })
})

test('what was decided, though the reply got lost, is not up for decision again', async () => {
  const app = await startApp(ZHOU)
  const session = await sessionOf(SEEDED.undecidedPurchase)
  await app.open(`${buying}/auctionAccess`, { id: SEEDED.undecidedPurchase })
  await app.tap(session.dishes[0]!.bids[0]!.bidder.name)
  // The command still reaches the server, as the status shows below; only its reply does not come
  // back.
  app.lose('adjudicate_auction_session_buyer')
  await app.tap('提交')
  await app.tap('确定')
  // Waits for the server to have decided, so that the second submission surely meets a session
  // that has changed.
  await app.until(() => expect(session.status).toBe(10))
  await app.tap('提交')
  await app.tap('确定')
  // The second attempt does not report a plain failure: it says that the first may have succeeded,
  // and names what has changed since the page was loaded.
  await app.sees('可能已经成功。内容已变更：状态 已结束、是否中标 是')
  await app.tap('确定')
  // The old tick has to be gone by now, so that submitting asks for a choice and decides nothing
  // again.
  await app.tap('提交')
  await app.sees('请勾选一家会员作为本场次的中标方！')
})

test('sign-ups are passed and rejected together, with an opinion that survives a refusal', async () => {
  const app = await startApp(LU)
  const session = await sessionOf(SEEDED.comingSale)
  await app.open(`${selling}/signUpAucntionAuditPage`, { id: SEEDED.comingSale })
  await app.tap('驳回')
  await app.sees('请至少勾选一条报名信息')
  // Taken before the rejection, since no sign-up would match the filter afterwards. The list is
  // new but its entries are the server's, so their later status can be read from it.
  const waiting = session.signUps.filter(({ status }) => status === 1)
  for (const { company } of waiting) await app.tap(company.name)
  // The ticks have to outlast a look at another tab: rejecting works right after it, with nothing
  // ticked again.
  await app.tap('拼盘信息')
  await app.sees('旧塔吊标准节')
  await app.tap('驳回')
  await app.sees('确定驳回吗？')
  await app.tap('确定')
  // An empty opinion is refused, and the dialog stays open to be filled in.
  await app.sees('请输入1-200字')
  await app.fill('请输入内容', '未提供拆卸资质')
  const accept = app.disturb('auction_session_sign_up_confirm', { code: 500, mess: '服务繁忙' })
  await app.tap('确定')
  await app.sees('服务繁忙')
  accept()
  await app.lacks('确定驳回吗？')
  // The refusal has closed the dialog. Nothing is typed this time, so the opinion that is sent
  // must be the one kept from before.
  await app.tap('驳回')
  await app.doubleTap('确定')
  await app.sees('报名审核成功')
  // Both that were waiting are rejected by one submission, with the same opinion, and each gets
  // its deposit back.
  expect(waiting.map(({ status, opinion, payment }) => [status, opinion, payment!.state])).toEqual([
    [3, '未提供拆卸资质', 'returned'],
    [3, '未提供拆卸资质', 'returned'],
  ])
})

test('an auction company takes on what it was entrusted with', async () => {
  const app = await startApp(LU)
  await app.open(`${selling}/aucntionAuditPage`, { id: SEEDED.entrustedSale })
  await app.sees('委托公司： 常州瑞丰废旧物资有限公司')
  await app.tap('通过')
  await app.sees('确定审核通过吗？')
  await app.doubleTap('确定')
  await app.sees('审核成功')
  // The double tap on 确定 may send one audit and no more.
  await app.until(() => expect(app.sent.filter((command) => command === 'auction_session_company_audit')).toHaveLength(1))
  expect((await sessionOf(SEEDED.entrustedSale)).status).toBe(42)
})
