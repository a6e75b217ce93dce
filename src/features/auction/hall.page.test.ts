import { expect, test, vi } from 'vitest'
import { SEEDED } from '../../../server/auction/seeded'
import { startApp, type App } from '../../../tests/memory'
import type { AuctionHallMessage } from '@/commands/auctionHallRecords'

const BUYER = '13800000001'
const RIVAL = 1060

/** A session as the stand-in keeps it, with nobody in it who bids by himself. */
async function quietSession(id: number) {
  const [{ findSession }, { placeBid, nextPrice }, { enter }] = await Promise.all([
    import('../../../server/auctions'),
    import('../../../server/auction/bidding'),
    import('../../../server/auction/course'),
    import('../../../server/auction/seeds'),
  ])
  const { catchUp } = await import('../../../server/agenda')
  catchUp()
  const session = findSession(id)
  const rival = session.signUps.find(({ company }) => company.userId === RIVAL)!
  session.signUps = session.signUps.filter((signUp) => signUp === rival || signUp.company.userId === 1)
  const [dish] = session.dishes
  rival.status = 3
  return {
    session,
    dish: dish!,
    next: () => nextPrice(session, dish!),
    endsIn(milliseconds: number) {
      session.schedule.realEndTime = Date.now() + milliseconds
      enter(session, session.status)
    },
    rivalBids(price = nextPrice(session, dish!)) {
      rival.status = 2
      placeBid(session, dish!, rival.company, price)
      rival.status = 3
    },
  }
}

/** A hall of the test's own, which says nothing but what it is told to say. */
function ownHall() {
  const lines = new Set<EventTarget>()
  class Line extends EventTarget {
    constructor() {
      super()
      lines.add(this)
      queueMicrotask(() => this.dispatchEvent(new Event('open')))
    }
    send = () => hear(this, 'pong')
    close = () => void lines.delete(this)
  }
  const hear = (line: EventTarget, data: string) => void line.dispatchEvent(new MessageEvent('message', { data }))
  vi.stubGlobal('WebSocket', Line)
  return (message: AuctionHallMessage) => lines.forEach((line) => hear(line, JSON.stringify(message)))
}

type Hall = { app: App; say: (message: AuctionHallMessage) => void } & Awaited<ReturnType<typeof quietSession>>

test.each<[what: string, happen: (hall: Hall) => Promise<unknown>]>([
  [
    'an end that is not its own changes nothing, and is asked about once',
    async ({ app, say, session }) => {
      app.sent.length = 0
      say({ end: 1, auctionSessionId: session.id + 1 })
      await app.pass(10_000)
      expect(app.text()).toMatch(/进行中.*确认出价/)
      expect(app.sent.filter((command) => command === 'query_auction_detail')).toHaveLength(1)
    },
  ],
  [
    'an end shows, though the server follows the hall later',
    async ({ app, say, session }) => {
      say({ end: 1 })
      await app.pass(1500)
      session.status = 9
      await app.pass(1500)
      expect(app.text()).toContain('已流拍')
      app.sent.length = 0
      await app.pass(5000)
      expect(app.sent).toEqual([])
    },
  ],
  [
    'who has won is told, though it ends in a pause',
    async ({ app, say, session }) => {
      session.status = 5
      say({ refresh: 1 })
      await app.sees('暂停中')
      const { enter } = await import('../../../server/auction/course')
      enter(session, 8)
      const { catchUp } = await import('../../../server/agenda')
      await app.pass(3000)
      catchUp()
      expect(session.status).toBe(10)
      say({ refresh: 1 })
      await app.sees('成交通知')
    },
  ],
  [
    'who won is told once, though the seller decides later',
    async ({ app, say, session }) => {
      app.sent.length = 0
      for (const status of [81, 10]) {
        session.status = status
        say({ refresh: 1 })
        await app.pass(1000)
      }
      expect(app.sent.filter((command) => command === 'query_acution_end_win_msg')).toHaveLength(1)
    },
  ],
  [
    'who had no reply to who won is told once he has a line again',
    async ({ app, say, session }) => {
      app.lose('query_acution_end_win_msg')
      session.status = 81
      say({ refresh: 1 })
      await app.pass(3000)
      expect(app.text()).not.toContain('等待采购方评定')
      dispatchEvent(new Event('online'))
      await app.sees('等待采购方评定')
    },
  ],
  [
    'bids that are refused once the time is up are not asked for each second',
    async ({ app, say, session }) => {
      app.lose('query_auction_session_bid_price')
      say({ refresh: 1 })
      await app.pass(500)
      app.disturb('query_auction_session_bid_price', { code: 500, mess: '竞价已结束' })
      session.schedule.realEndTime = Date.now()
      say({ refresh: 1 })
      await app.pass(500)
      app.sent.length = 0
      await app.pass(20_000)
      expect(app.sent.filter((command) => command === 'query_auction_detail').length).toBeGreaterThan(10)
      expect(app.sent.filter((command) => command === 'query_auction_session_bid_price').length).toBeLessThan(4)
    },
  ],
  [
    'a pause is one, though the hall is ahead of the server',
    async ({ app, say, session }) => {
      say({ auctionSessionId: session.id, status: 3, serverTime: Date.now() + 180_000 })
      session.status = 5
      say({ refresh: 1 })
      await app.sees('暂停中')
      await app.lacks('确认出价')
    },
  ],
  [
    'who won shows, though the news of the end overtakes an earlier reply',
    async ({ app, say, session, endsIn }) => {
      const answer = app.hold('query_auction_detail')
      say({ end: 1 })
      await app.pass(0)
      endsIn(0)
      const { catchUp } = await import('../../../server/agenda')
      for (const _ of ['counts', 'has counted']) {
        await app.pass(2000)
        catchUp()
      }
      expect(session.status).toBe(10)
      say({ auctionSessionId: session.id, status: 10, serverTime: Date.now() })
      answer()
      await app.pass(0)
      expect(app.text()).toMatch(/中标会员： (?!暂无).*成交价： ￥/)
    },
  ],
  [
    'a session that its platform has looked at goes on',
    async ({ app, say, session }) => {
      for (const status of [31, 22, 2]) {
        session.status = status
        say({ auctionSessionId: session.id, status })
        await app.lacks('确认出价')
      }
      session.status = 3
      say({ auctionSessionId: session.id, status: 3 })
      await app.sees('进行中')
      await app.sees('确认出价')
    },
  ],
  [
    'the countdown goes on after a pause, however slow the server is',
    async ({ app, say, session }) => {
      session.status = 5
      say({ auctionSessionId: session.id, status: 5 })
      await app.sees('暂停中')
      await app.pass(60_000)
      app.hold('query_auction_detail')
      say({ auctionSessionId: session.id, status: 3, realEndTime: Date.now() + 60_000 })
      await app.pass(3000)
      expect(app.text('.session-clock')).toContain('00时 00分 57秒')
    },
  ],
  [
    'a bid in the last second starts the countdown anew, however slow the server is',
    async ({ app, say, session, endsIn }) => {
      endsIn(3000)
      say({ auctionSessionId: session.id, realEndTime: session.schedule.realEndTime! })
      const answer = app.hold('query_auction_detail')
      await app.pass(5000)
      expect(app.text('.session-clock')).toContain('00时 00分 00秒')
      say({ auctionSessionId: session.id, realEndTime: Date.now() + 60_000 })
      await app.pass(3000)
      expect(app.text('.session-clock')).toContain('00时 00分 57秒')
      answer()
    },
  ],
  [
    'a price that its news leaves out is asked for',
    async ({ app, say, dish, rivalBids }) => {
      rivalBids()
      say({ dishId: dish.id, recordList: [] })
      await app.until(() => expect(app.text('.bid-panel strong')).toBe(dish.bids[0]!.offerPrice.toLocaleString('en', { minimumFractionDigits: 2 })))
    },
  ],
  [
    'a price that the hall has told outlasts an older reply',
    async ({ app, say, dish, next }) => {
      const answer = app.hold('query_auction_session_bid_price')
      say({ refresh: 1 })
      await app.pass(0)
      say({ dishId: dish.id, curPrice: next(), recordList: [] })
      answer()
      await app.pass(0)
      expect(app.text('.bid-panel strong')).toBe(next().toLocaleString('en', { minimumFractionDigits: 2 }))
    },
  ],
  [
    'a bid that is on its way stands in its box, whatever the others bid meanwhile',
    async ({ app, say, dish, rivalBids }) => {
      const price = app.value('出价')
      app.hold('check_auction_session_bid_price')
      await app.tap('确认出价')
      rivalBids()
      say({ dishId: dish.id })
      await app.until(() => expect(app.text('.bid-panel strong')).toBe(dish.bids[0]!.offerPrice.toLocaleString('en', { minimumFractionDigits: 2 })))
      expect(app.value('出价')).toBe(price)
    },
  ],
  [
    'a bid that a pause has overtaken is not sent, and its user is told so',
    async ({ app, say, session }) => {
      const answer = app.hold('check_auction_session_bid_price')
      await app.tap('加价')
      await app.tap('确认出价')
      await app.pass(0)
      for (const [status, waits] of [
        [5, app.lacks],
        [3, app.sees],
      ] as const) {
        session.status = status
        say({ auctionSessionId: session.id, status })
        await waits('确认出价')
      }
      answer()
      await app.sees('出价未提交')
      expect(app.sent).not.toContain('auction_session_bid_price')
    },
  ],
  [
    'who is asked whether he goes on, and looks elsewhere meanwhile, reads the end when he comes back',
    async ({ app, say, session }) => {
      await app.fill('出价', '99999')
      await app.tap('确认出价')
      await app.sees('是否继续出价')
      const look = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden')
      session.status = 9
      say({ end: 1 })
      await app.pass(0)
      look.mockRestore()
      document.dispatchEvent(new Event('visibilitychange'))
      await app.pass(1000)
      expect(app.text()).toContain('已流拍')
    },
  ],
  [
    'who won shows, though the hall goes on talking',
    async ({ app, say, session, endsIn }) => {
      endsIn(1000)
      say({ auctionSessionId: session.id, realEndTime: session.schedule.realEndTime! })
      for (let message = 0; message < 40; message++) {
        say({ lookerCount: message })
        await app.pass(300)
      }
      expect(app.text()).toContain('竞价成功')
    },
  ],
])('%s', async (_, happen) => {
  const app = await startApp(BUYER)
  const say = ownHall()
  const hall = await quietSession(SEEDED.runningSale)
  hall.rivalBids()
  await app.open('pages/AuctionCenter/dishDetail', { id: hall.session.id, dishId: hall.dish.id, type: 0 })
  await app.sees('确认出价')
  await app.until(() => expect(app.value('出价')).not.toBe(''))
  await happen({ app, say, ...hall })
})

test('news of a lot without its price tells no price', async () => {
  const app = await startApp(BUYER)
  const say = ownHall()
  const { session, dish } = await quietSession(SEEDED.runningSale)
  const answer = app.hold('query_auction_session_bid_price')
  await app.open('pages/AuctionCenter/dishDetail', { id: session.id, dishId: dish.id, type: 0 })
  await app.sees('出价器')
  say({ dishId: dish.id })
  await app.pass(0)
  expect(app.text('.bid-panel strong')).toBe('--')
  answer()
  await app.until(() => expect(app.value('出价')).toBe(String(dish.bids[0]!.offerPrice)))
})

test('who comes when the time is up reads what was bid, though the first reply is lost', async () => {
  const app = await startApp(BUYER)
  const { session, dish, rivalBids } = await quietSession(SEEDED.runningSale)
  rivalBids()
  session.schedule.realEndTime = Date.now()
  app.lose('query_auction_session_bid_price')
  await app.open('pages/AuctionCenter/dishDetail', { id: session.id, dishId: dish.id, type: 0 })
  await app.pass(2000)
  expect(app.text()).toMatch(/00时 00分 00秒.*领先/)
})

test('who may not see the bids reads the start price, and a price that has come stays', async () => {
  const app = await startApp(BUYER)
  const say = ownHall()
  const { session, dish } = await quietSession(SEEDED.runningSale)
  app.disturb('query_auction_session_bid_price', { code: 500, mess: '无权查看' })
  await app.open('pages/AuctionCenter/auctionDetail', { id: session.id, type: 0 })
  await app.sees(`当前价： ${dish.terms.startPrice!.toLocaleString('en', { minimumFractionDigits: 2 })}`)
  say({ dishId: dish.id, curPrice: 2999 })
  await app.pass(1000)
  expect(app.text()).toContain('当前价： 2,999.00')
  // The way to its bids.
  expect(document.querySelector('.record-card header > .app-icon')).not.toBeNull()
  dispatchEvent(new Event('offline'))
  await app.pass(10_000)
  expect(app.text()).not.toContain('当前价可能已变化')
})

test('the price that comes while the user is in the box leaves it alone, and what he has typed stays when he comes back to the app', async () => {
  const app = await startApp(BUYER)
  const { session, dish, rivalBids } = await quietSession(SEEDED.runningSale)
  await app.open('pages/AuctionCenter/dishDetail', { id: session.id, dishId: dish.id, type: 0 })
  const price = String(dish.bids[0]!.offerPrice)
  await app.until(() => expect(app.value('出价')).toBe(price))
  const field = document.querySelector<HTMLInputElement>('.bid-panel input')!
  const comeBack = async () => {
    rivalBids()
    document.dispatchEvent(new Event('visibilitychange'))
    await app.pass(1000)
    expect(app.text('.bid-panel strong')).toBe(dish.bids[0]!.offerPrice.toLocaleString('en', { minimumFractionDigits: 2 }))
  }
  field.focus()
  await comeBack()
  expect(field.value).toBe(price)
  await app.fill('出价', '2999')
  await comeBack()
  expect(field.value).toBe('2999')
})

test('who bids in the last second and has no reply is told so, though the panel has gone, and can leave', async () => {
  const app = await startApp(BUYER)
  const { session, dish, endsIn, rivalBids } = await quietSession(SEEDED.runningSale)
  // Who leads already is asked whether he means it.
  rivalBids()
  await app.open('pages/AuctionCenter/auctionDetail', { id: session.id, type: 0 })
  await app.open('pages/AuctionCenter/dishDetail', { id: session.id, dishId: dish.id, type: 0 })
  await app.until(() => expect(app.value('出价')).not.toBe(''))
  await app.tap('加价')
  app.hold('auction_session_bid_price')
  await app.tap('确认出价')
  await app.pass(0)
  endsIn(0)
  await app.pass(3000)
  expect(app.text()).not.toContain('确认出价')
  await app.pass(6000)
  expect(app.text()).toContain('未收到出价结果')
  await app.tap('关闭')
  app.back()
  await app.shows('pages/AuctionCenter/auctionDetail')
})

test('the hall shows what is to come and under way, of the kind that was chosen', async () => {
  const app = await startApp(BUYER)
  await app.open('pages/AuctionCenter/index')
  await app.sees('拆船重废 480 吨')
  const statuses = () => [...new Set(app.rows().map((row) => /待开始|进行中|已结束|已流拍|暂停中|待评定/.exec(row)?.[0]))]
  expect(statuses()).toEqual(['进行中', '待开始'])
  await app.tap('我要报名', '机加工钢屑 月度标')
  await app.sees('您已报名该场次，请勿重复报名！')

  await app.tap('反向竞价')
  await app.sees('采购剪切料 800 吨')
  await app.tap('进行中')
  await app.tap('待开始')
  await app.tap('已结束')
  await app.until(() => expect(statuses()).toEqual(['待评定', '已结束']))
  await app.tap('重置')
  await app.fill('请输入品名/规格', '剪切料')
  await app.tap('搜索')
  await app.until(() => expect(app.rows()).toHaveLength(1))
  await app.tap('查看详情')
  await app.sees('竞买详情')
})

test('who has signed up reads the notice, and need not sign up again', async () => {
  const app = await startApp(BUYER)
  await app.open('pages/AuctionCenter/auctionDetail', { id: SEEDED.hazardousSale, type: 0 })
  await app.tap('加入关注')
  await app.sees('取消关注')
  await app.tap('立即报名')
  await app.sees('企业已报名')
  await app.tap('查看公告')
  expect(await app.shows('pages/AuctionCenter/auctionNotice')).toEqual({ id: String(SEEDED.hazardousSale), status: '2', type: '0', signUp: 'true' })
})

test('the amount at the tap is what is bid, once, whatever the others do meanwhile', async () => {
  const app = await startApp(BUYER)
  const { session, dish, next, rivalBids } = await quietSession(SEEDED.runningSale)
  rivalBids()
  await app.open('pages/AuctionCenter/dishDetail', { id: session.id, dishId: dish.id, type: 0 })
  const { length } = dish.bids
  const first = next()
  await app.until(() => expect(app.value('出价')).toBe(String(dish.bids[0]!.offerPrice)))
  await app.tap('加价')
  await app.doubleTap('确认出价')
  await app.sees('出价成功')
  expect(dish.bids.slice(0, -length)).toMatchObject([{ offerPrice: first, bidder: { userId: 1 } }])

  const high = first + 100.5
  await app.fill('出价', `${high}25`)
  await app.tap('确认出价')
  await app.sees('出价最多2位小数')
  await app.fill('出价', String(high))
  await app.tap('确认出价')
  await app.sees('贵公司目前领先，是否继续出价？')
  rivalBids()
  await app.tap('确定')
  await app.until(() => expect(dish.bids[0]).toMatchObject({ offerPrice: high, bidder: { userId: 1 } }))

  rivalBids()
  await app.fill('出价', `${high}0`.replace('.', ''))
  await app.tap('确认出价')
  await app.sees('元相差较大，是否继续出价？')
  await app.tap('取消')
  expect(dish.bids[0]).not.toMatchObject({ bidder: { userId: 1 } })
})

test('who bids against lively rivals bids what he has read, with a human hand and over a line that breaks', async () => {
  const app = await startApp(BUYER)
  const { session, dish, rivalBids } = await quietSession(SEEDED.runningSale)
  session.schedule.realEndTime = Date.now() + 86_400_000
  await app.open('pages/AuctionCenter/dishDetail', { id: session.id, dishId: dish.id, type: 0 })
  const step = Number(dish.terms.priceRange)
  const own = () => dish.bids.filter(({ bidder }) => bidder.userId === 1)
  let round = 0
  const soon = (least: number, most: number) => least + ((round * 7919) % (most - least))
  const goOn = () => void setTimeout(() => (rivalBids(), goOn()), soon(150, 1800))
  goOn()
  for (; own().length < 20; round++) {
    if (round % 20 === 10) app.cutLines()
    await app.pass(soon(200, 700))
    const price = Number(app.text('.bid-panel strong').replaceAll(',', ''))
    const before = own().length
    let offer = Number(app.value('出价'))
    if (price - offer < 4 * step) {
      const taps = Math.round((price - offer) / step) + 2
      offer += taps * step
      for (let tap = 0; tap < taps; tap++) {
        await app.pass(soon(90, 250))
        await app.tap('加价')
      }
    } else await app.fill('出价', String((offer = price + 3 * step)))
    await app.pass(soon(150, 500))
    await app.tap('确认出价')
    await app.pass(50)
    if (app.text().includes('是否继续出价')) await app.tap('取消')
    else if (own().length > before) expect(own()[0]!.offerPrice).toBe(offer)
  }
})

test('a lot is bid for, and the news of it read, where the server writes numbers as text', async () => {
  const app = await startApp(BUYER)
  app.writeTexts()
  const { session, dish, next, rivalBids } = await quietSession(SEEDED.runningSale)
  await app.open('pages/AuctionCenter/dishDetail', { id: session.id, dishId: dish.id, type: 0 })
  await app.until(() => expect(app.value('出价')).toBe(String(dish.bids[0]!.offerPrice)))
  rivalBids()
  await app.sees(dish.bids[0]!.offerPrice.toLocaleString('en', { minimumFractionDigits: 2 }))
  const price = next()
  // One step to the rival's price, and one beyond it.
  await app.tap('加价')
  await app.tap('加价')
  await app.tap('确认出价')
  await app.sees('出价成功')
  expect(dish.bids[0]).toMatchObject({ offerPrice: price, bidder: { userId: 1 } })
})

test('a bid gets through to a slow server, and who has no reply to his is told where it would stand', async () => {
  const app = await startApp(BUYER)
  const { session, dish, next, rivalBids } = await quietSession(SEEDED.runningSale)
  rivalBids()
  await app.open('pages/AuctionCenter/dishDetail', { id: session.id, dishId: dish.id, type: 0 })
  await app.until(() => expect(app.value('出价')).toBe(String(dish.bids[0]!.offerPrice)))
  const price = next()
  await app.tap('加价')
  const answers = [app.hold('check_auction_session_bid_price'), app.hold('auction_session_bid_price')]
  await app.tap('确认出价')
  await app.pass(10_000)
  answers[0]!()
  await app.pass(10_000)
  expect(app.text()).toContain('的出价可能已经成功，请到“我的竞价-进行中”核对')
  answers[1]!()
  await app.sees('出价成功')
  expect(dish.bids[0]).toMatchObject({ offerPrice: price, bidder: { userId: 1 } })

  rivalBids()
  await app.tap('加价')
  await app.tap('加价')
  app.lose('auction_session_bid_price')
  await app.tap('确认出价')
  await app.sees('的出价可能已经成功')
  expect(dish.bids[0]).toMatchObject({ bidder: { userId: 1 } })
})

test('a page whose line has broken says so, and has the price that stands as soon as there is a line again', async () => {
  const app = await startApp(BUYER)
  const { session, dish, rivalBids } = await quietSession(SEEDED.runningSale)
  await app.open('pages/AuctionCenter/dishDetail', { id: session.id, dishId: dish.id, type: 0 })
  await app.sees('结束倒计时')
  const answers = [app.disturb('query_auction_detail'), app.disturb('query_auction_session_bid_price', { code: 500, mess: '系统繁忙' })]
  app.cutLines()
  rivalBids()
  for (const answer of answers) {
    await app.pass(10_000)
    expect(app.text()).toContain('当前价可能已变化')
    answer()
  }
  await app.lacks('当前价可能已变化')
  await app.until(() => expect(app.value('出价')).toBe(String(dish.bids[0]!.offerPrice)))
})

test('who has no network when the time is up is not told so each second', async () => {
  const app = await startApp(BUYER)
  const { session, dish, rivalBids, endsIn } = await quietSession(SEEDED.runningSale)
  rivalBids()
  endsIn(20_000)
  await app.open('pages/AuctionCenter/dishDetail', { id: session.id, dishId: dish.id, type: 0 })
  await app.sees('结束倒计时')
  const mended = app.disturb('query_auction_detail')
  await app.pass(25_000)
  const asked = app.sent.length
  await app.pass(10_000)
  expect(app.sent.length - asked).toBeLessThan(5)
  mended()
  await app.sees('竞价成功')
})

test('who won shows at once, though an earlier question has died on its way', async () => {
  const app = await startApp(BUYER)
  const { session, dish, rivalBids, endsIn } = await quietSession(SEEDED.runningSale)
  rivalBids()
  endsIn(20_000)
  await app.open('pages/AuctionCenter/dishDetail', { id: session.id, dishId: dish.id, type: 0 })
  await app.sees('结束倒计时')
  app.hold('query_auction_detail')
  await app.pass(25_000)
  app.hold('query_auction_detail')()
  await app.pass(8000)
  expect(app.text()).toContain('竞价成功')
})

test('an auction ends, though the server takes ten seconds for each reply', async () => {
  const app = await startApp(BUYER)
  const { session, dish, rivalBids, endsIn } = await quietSession(SEEDED.runningSale)
  rivalBids()
  endsIn(20_000)
  await app.open('pages/AuctionCenter/dishDetail', { id: session.id, dishId: dish.id, type: 0 })
  await app.sees('结束倒计时')
  const quick = fetch
  vi.stubGlobal('fetch', async (...request: Parameters<typeof fetch>) => {
    const reply = await quick(...request)
    return new Promise((resolve) => setTimeout(resolve, 10_000, reply))
  })
  const asked = app.sent.length
  await app.pass(65_000)
  expect(app.text()).toContain('竞价成功')
  expect(app.sent.length - asked).toBeLessThan(12)
})

test('who comes back to a session that is to come, and has no network yet, is shown its beginning', async () => {
  const app = await startApp(BUYER)
  const { session, dish } = await quietSession(SEEDED.hazardousSale)
  Object.assign(session.schedule, { beginTime: Date.now() + 60_000, realEndTime: Date.now() + 180_000 })
  session.terms.startAuctionEnrollNum = 1
  const { enter } = await import('../../../server/auction/course')
  enter(session, session.status)
  await app.open('pages/AuctionCenter/dishDetail', { id: session.id, dishId: dish.id, type: 0 })
  await app.sees('开始倒计时')
  const mended = app.disturb('query_auction_detail')
  document.dispatchEvent(new Event('visibilitychange'))
  await app.pass(1000)
  expect(app.text()).toContain('当前价可能已变化')
  mended()
  await app.sees('开始倒计时')
  await app.lacks('当前价可能已变化')
  await app.sees('确认出价')
})

test('who comes in a pause can bid when it is over, and no more once the end was told', async () => {
  const app = await startApp(BUYER)
  const { session, dish, rivalBids } = await quietSession(SEEDED.runningSale)
  const { enter } = await import('../../../server/auction/course')
  rivalBids()
  enter(session, 5)
  await app.open('pages/AuctionCenter/dishDetail', { id: session.id, dishId: dish.id, type: 0 })
  await app.sees('暂停中')
  enter(session, 3)
  await app.tap('加价')
  await app.tap('确认出价')
  await app.sees('出价成功')
  await app.tap('确认出价')
  await app.sees('贵公司目前领先，是否继续出价？')
  enter(session, 8)
  await app.lacks('确认出价')
  expect(app.text()).not.toContain('是否继续出价')
})

test('the hall puts a countdown right that slow replies have set', async () => {
  const app = await startApp(BUYER)
  const say = ownHall()
  const { session, dish, endsIn } = await quietSession(SEEDED.runningSale)
  endsIn(120_000)
  const quick = fetch
  vi.stubGlobal('fetch', async (...request: Parameters<typeof fetch>) => {
    const reply = await quick(...request)
    return new Promise((resolve) => setTimeout(resolve, 6000, reply))
  })
  await app.open('pages/AuctionCenter/dishDetail', { id: session.id, dishId: dish.id, type: 0 })
  await app.sees('结束倒计时')
  say({ auctionSessionId: session.id, realEndTime: Date.now() + 60_000, serverTime: Date.now() })
  await app.pass(0)
  expect(app.text('.session-clock')).toContain('00时 01分 00秒')
})

test('the countdown goes by no clock that can be set', async () => {
  const app = await startApp(BUYER)
  const { session, dish } = await quietSession(SEEDED.runningSale)
  await app.open('pages/AuctionCenter/dishDetail', { id: session.id, dishId: dish.id, type: 0 })
  await app.sees('结束倒计时')
  const rest = () => {
    const [hours, minutes, seconds] = app.text('.session-clock strong').match(/\d+/g)!.map(Number)
    return hours! * 3600 + minutes! * 60 + seconds!
  }
  const before = rest()
  vi.setSystemTime(Date.now() - 7 * 60_000)
  await app.pass(2000)
  expect(before - rest()).toBe(2)
})

test('what is typed takes the place of the price that stands in the field, and the others move nothing there', async () => {
  const app = await startApp(BUYER)
  const { session, dish, rivalBids } = await quietSession(SEEDED.runningSale)
  await app.open('pages/AuctionCenter/dishDetail', { id: session.id, dishId: dish.id, type: 0 })
  const price = String(dish.bids[0]!.offerPrice)
  await app.until(() => expect(app.value('出价')).toBe(price))
  const field = document.querySelector<HTMLInputElement>('.bid-panel input')!
  const selected = () => field.value.slice(field.selectionStart!, field.selectionEnd!)
  field.focus()
  field.click()
  expect(selected()).toBe(price)
  field.setSelectionRange(price.length, price.length)
  rivalBids()
  await app.sees(dish.bids[0]!.offerPrice.toLocaleString('en', { minimumFractionDigits: 2 }))
  expect([field.value, selected()]).toEqual([price, ''])
  await app.tap('更多')
  await app.sees('已全部加载完毕')
  app.back()
  await app.until(() => expect(app.value('出价')).toBe(String(dish.bids[0]!.offerPrice)))
})

test('who waits for a session can bid once it begins, and is told who won', async () => {
  const app = await startApp(BUYER)
  const { session, dish, rivalBids } = await quietSession(SEEDED.hazardousSale)
  Object.assign(session.schedule, { beginTime: Date.now() + 60_000, realEndTime: Date.now() + 180_000 })
  session.terms.startAuctionEnrollNum = 1
  const { enter } = await import('../../../server/auction/course')
  enter(session, session.status)
  await app.open('pages/AuctionCenter/dishDetail', { id: session.id, dishId: dish.id, type: 0 })
  await app.sees('开始倒计时')
  expect(app.text()).not.toContain('确认出价')
  await app.sees('确认出价')
  await app.tap('加价')
  expect(app.value('出价')).toBe(String(dish.terms.startPrice))
  rivalBids()
  app.cutLines()
  await app.sees('当前价可能已变化')
  await app.sees('成交通知')
  await app.tap('关闭')
  await app.lacks('当前价可能已变化')
  await app.lacks('确认出价')
  await app.sees('竞价成功')
})

test('who bids in secret reads his bid among the records, though the hall tells nobody', async () => {
  const app = await startApp('13800000002')
  await app.open('pages/AuctionCenter/auctionDetail', { id: SEEDED.sealedPurchase, type: 1 })
  await app.tap('重型折旧废钢')
  await app.fill('出价', '2601')
  await app.tap('确认出价')
  await app.sees('2,601.00 未公开')
})

test('who waits for a choice among secret bids reads whose was taken', async () => {
  const app = await startApp(BUYER)
  const { session, dish, rivalBids } = await quietSession(SEEDED.runningSale)
  session.terms.bidType = 1
  await app.open('pages/AuctionCenter/dishDetail', { id: session.id, dishId: dish.id, type: 0 })
  await app.sees('结束倒计时')
  rivalBids(2600)
  const { adjudicate, enter } = await import('../../../server/auction/course')
  enter(session, 8)
  await app.sees('已结束')
  expect(app.text()).not.toContain('倒计时')
  await app.sees('请等待采购方评定中标单位')
  await app.tap('确定')
  adjudicate(session, dish.bids[0]!, '平台运营')
  await app.sees('竞价成功')
  await app.sees('2,600.00')
})

test('the prices of a hall that has opened behind another tab are asked for when somebody looks', async () => {
  const app = await startApp(BUYER)
  const { session, dish, rivalBids } = await quietSession(SEEDED.runningSale)
  rivalBids()
  const look = vi.spyOn(document, 'visibilityState', 'get').mockReturnValue('hidden')
  await app.open('pages/AuctionCenter/dishDetail', { id: session.id, dishId: dish.id, type: 0 })
  await app.sees('结束倒计时')
  await app.pass(20_000)
  expect(app.sent).not.toContain('query_auction_session_bid_price')
  look.mockRestore()
  document.dispatchEvent(new Event('visibilitychange'))
  await app.sees('领先')
})

test('who led when he put the phone away reads among his bids that he has been beaten', async () => {
  const app = await startApp(BUYER)
  const { session, dish, next, rivalBids } = await quietSession(SEEDED.runningSale)
  const { placeBid } = await import('../../../server/auction/bidding')
  placeBid(session, dish, session.signUps.find(({ company }) => company.userId === 1)!.company, next())
  await app.open('pages/buyerCenter/auctionManage/index', { tab: 'second', auctionSessionCode: session.auctionSessionCode })
  await app.sees('领先')
  rivalBids()
  document.dispatchEvent(new Event('visibilitychange'))
  await app.sees('淘汰')
})
